"""What lies on the ground, in a backpack or in the shop."""
from .palette import *
from .shapes import *
from .signs import GEAR, PERSON, STAR, WRENCH, small

# ---- Money and boxes


def coin(colour, shape=STAR, x=0, y=0, scale=1.0):
    layers = [(colour, circle(50, 50, 42)), (colour, circle(50, 50, 31)), (WHITE, small(shape, scale=0.46))]
    return [(tone, moved(part, x, y, scale=scale)) for tone, part in layers]


def coins(colour, *heights):
    """Stacks beside each other."""
    layers, width = [], 42 if len(heights) < 3 else 30
    for i, height in enumerate(heights):
        left = 50 + (i - len(heights) / 2) * width
        layers += [(colour, box(left + 1, 80 - 13 * k, left + width - 1, 92 - 13 * k, 5)) for k in range(height)]
    return layers


def chest(body, metal, lock=GOLD):
    lid = common(curve(8, 48, 8, 30, 22, 16, 50, 14, 78, 16, 92, 30, 92, 48, 50, 48), box(8, 0, 92, 46))
    return [(body, lid), (body, box(8, 48, 92, 88, 4)), *[(metal, box(x, 18, x + 10, 88, 1)) for x in (18, 72)],
            (metal, box(6, 44, 94, 54, 2)), (lock, box(40, 40, 60, 64, 4)), (DARK, circle(50, 51, 4))]


def crate():
    return [(WOOD, box(14, 34, 86, 92, 3)), *[(SAND, box(18, y, 82, y + 14, 1)) for y in (38, 56, 74)],
            (WOOD, line(9, 22, 84, 78, 42))]


def dropped_crate():
    canopy = common(curve(50, 4, 76, 10, 92, 34, 92, 48, 50, 44, 8, 48, 8, 34, 24, 10), box(0, 0, 100, 40))
    lines = [(MIST, line(3, x, 38, 50 + (x - 50) * 0.4, 66)) for x in (10, 36, 64, 90)]
    return [*lines, (RED, canopy), (WHITE, common(canopy, curve(50, 2, 64, 20, 66, 44, 34, 44, 36, 20))),
            *[(colour, moved(shape, 0, 17, scale=0.56)) for colour, shape in crate()]]


def duffel():
    return [(DARK, arc(50, 46, 20, 180, 360, 7)), (OLIVE, box(6, 42, 94, 86, 18)),
            (LEATHER, box(24, 42, 34, 86)), (LEATHER, box(66, 42, 76, 86)), (GOLD, box(42, 48, 58, 54, 2))]


# ---- Ammunition, accessories and supplies


def rounds(length, width, tip, count=3):
    layers, top = [], 88 - length
    for i in range(count):
        x = 50 + (i - (count - 1) / 2) * (width + 6)
        nose = curve(x - width / 2, top + 24, x - width / 3, top + 8, x, top, x + width / 3, top + 8, x + width / 2,
                     top + 24, x + width / 2, top + 34, x - width / 2, top + 34)
        layers += [(tip, nose), (GOLD, box(x - width / 2, top + 26, x + width / 2, 84, 1)),
                   (GOLD, box(x - width / 2 - 2, 83, x + width / 2 + 2, 90, 1))]
    return layers


def shells():
    return [layer for x in (30, 70) for layer in
            [(RED, box(x - 14, 14, x + 14, 74, 4)), (WHITE, box(x - 14, 36, x + 14, 42)),
             (GOLD, box(x - 16, 64, x + 16, 90, 3))]]


def barrel_end(colour, slots):
    """Screwed on a muzzle."""
    layers = [(SLATE, box(2, 42, 26, 58, 1)), (colour, box(20, 30, 97, 70, 6)),
              *[(DARK, box(x, 40, x + 7, 60, 3)) for x in slots]]
    return [(tone, moved(shape, angle=-30)) for tone, shape in layers]


def scope(length, lens):
    left, right = 50 - length / 2, 50 + length / 2
    return [(SLATE, box(28, 68, 72, 82, 2)), (SLATE, box(34, 56, 44, 70)), (SLATE, box(56, 56, 66, 70)),
            (MIST, box(left, 34, right, 60, 4)), (MIST, poly(right - 18, 34, right, 22, right, 72, right - 18, 60)),
            (MIST, box(left - 2, 29, left + 12, 65, 3)), (SLATE, box(40, 20, 56, 36, 2)),
            (lens, box(right - 3, 21, right + 6, 73, 3))]


def stock():
    shape = cut(poly(8, 28, 70, 30, 70, 50, 44, 54, 26, 80, 8, 80, radius=3), poly(22, 44, 44, 44, 26, 66, 20, 66))
    return [(GREY, box(62, 34, 94, 46, 2)), (OLIVE, shape), (DARK, box(5, 26, 14, 84, 3))]


def magazine():
    return [(GOLD, poly(32, 22, 34, 8, 54, 6, 62, 18)),
            (MIST, poly(26, 20, 62, 20, 69, 56, 84, 82, 50, 94, 34, 62, radius=2)),
            (SLATE, line(5, 38, 38, 58, 37)), (SLATE, line(5, 43, 56, 64, 54)), (SLATE, line(5, 52, 74, 71, 69))]


def grip():
    return [(SLATE, box(10, 14, 90, 30, 2)), (MIST, poly(36, 32, 70, 32, 60, 62, 44, 90, 20, 82, 34, 56, radius=3)),
            *[(SLATE, line(4, 42 - 6 * i, 46 + 11 * i, 56 - 6 * i, 50 + 11 * i)) for i in range(3)]]


def bandage():
    return [(WHITE, box(40, 52, 94, 84, 3)), (PALE, circle(38, 50, 34)), (WHITE, circle(38, 50, 24)),
            (PALE, circle(38, 50, 13)),
            (RED, union(box(66, 58, 74, 78), box(60, 64, 80, 72)))]


def medical_kit():
    return [(DARK, ring(50, 28, 14, 7)), (RED, box(6, 28, 94, 88, 9)), (WHITE, circle(50, 58, 22)),
            (RED, union(box(45, 43, 55, 73, 1), box(35, 53, 65, 63, 1)))]


def can(colour, mark):
    return [(PALE, box(30, 6, 70, 94, 7)), (colour, box(26, 14, 74, 86, 4)), (WHITE, small(mark, 0, 2, 0.42))]


def cell(colour, mark):
    """A power cell for titans."""
    return [(GREY, box(36, 4, 64, 18, 3)), (SLATE, box(18, 14, 82, 94, 8)), (colour, box(26, 26, 74, 84, 5)),
            (WHITE, small(mark, 0, 5, 0.5))]


def fuel():
    return [(DARK, poly(66, 20, 76, 6, 88, 12, 80, 26)),
            (RED, poly(14, 30, 26, 16, 74, 16, 86, 28, 86, 92, 14, 92, radius=3)),
            (DARK, box(30, 24, 62, 32, 4)), (ORANGE, line(7, 26, 44, 74, 82)), (ORANGE, line(7, 74, 44, 26, 82))]


def grenade(kind):
    if kind == "frag":
        body = [(OLIVE, curve(50, 30, 74, 38, 82, 60, 72, 84, 50, 92, 28, 84, 18, 60, 26, 38)),
                *[("#56663A", line(4, 24, y, 76, y)) for y in (52, 68)],
                *[("#56663A", line(4, x, 38, x, 86)) for x in (40, 60)]]
    else:
        colour = SKY if kind == "flash" else GREY
        holes = [(DARK, circle(x, y, 4.5)) for x in (38, 50, 62) for y in (44, 80)] if kind == "flash" else []
        body = [(colour, box(26, 32, 74, 92, 6)), (WHITE, box(26, 54, 74, 70)), *holes]
        if kind == "smoke":
            body += [(SLATE, union(circle(40, 64, 6), circle(50, 59, 8), circle(61, 64, 6), box(40, 62, 61, 70, 3)))]
    return [(GOLD, ring(26, 22, 9, 4)), (DARK, box(40, 16, 62, 34, 2)),
            (GREY, poly(46, 8, 72, 8, 88, 44, 80, 48, 66, 18, 46, 18))] + body


# ---- What pilots wear


def helmet(colour, visor=None, crest=False):
    return [*([(RED, curve(26, 26, 50, 2, 78, 12, 88, 40, 74, 36, 50, 18))] if crest else []),
            (DARK, line(6, 24, 60, 40, 88, 62, 86)),
            (colour, union(common(curve(50, 12, 80, 22, 90, 54, 90, 70, 10, 70, 10, 54, 20, 22), box(0, 0, 100, 60)),
                           box(6, 54, 94, 64, 4))),
            (DARK, box(20, 50, 36, 78, 4)),
            *([(visor, box(42, 40, 94, 58, 6))] if visor else [])]


def vest(colour, plates=0, pockets=DARK):
    body = mirrored(poly(28, 10, 38, 10, 42, 26, 52, 30, 52, 90, 18, 90, 16, 50, 24, 42, radius=2))
    return [(colour, body), (pockets, box(28, 68, 46, 84, 2)), (pockets, box(54, 68, 72, 84, 2)),
            *([(PALE, box(30, 38, 70, 60, 4))] if plates else []),
            *([(GOLD, small(STAR, 0, -1, 0.2))] if plates > 1 else []),
            (pockets, box(47, 62 if plates else 32, 53, 90))]


def leg_guards():
    one = [(SLATE, box(14, 10, 42, 92, 6)), (MIST, poly(12, 14, 44, 14, 40, 42, 16, 42, radius=2)),
           (PALE, circle(28, 49, 12)),
           (MIST, poly(16, 60, 40, 60, 37, 88, 19, 88, radius=2))]
    return one + [(colour, moved(shape, 44)) for colour, shape in one]


def boots():
    one = [(LEATHER, poly(38, 12, 64, 12, 64, 48, 76, 58, 90, 64, 91, 78, 38, 78, radius=2)),
           (DARK, box(34, 78, 95, 89, 3)),
           (SAND, line(4, 56, 26, 66, 24)), (SAND, line(4, 56, 36, 66, 34)), (SAND, line(4, 57, 46, 68, 43)),
           (WOOD, box(36, 9, 66, 18, 3))]
    return [(colour, moved(shape, x, y, scale=0.92)) for x, y in ((-26, -5), (3, 4)) for colour, shape in one]


def cap():
    return [(OLIVE, common(curve(44, 20, 72, 28, 82, 56, 78, 74, 10, 74, 8, 52, 20, 28), box(0, 0, 100, 66))),
            (DARK, curve(40, 62, 66, 58, 90, 64, 97, 74, 78, 76, 44, 72)), (GOLD, small(STAR, -4, -4, 0.24)),
            (OLIVE, circle(43, 20, 5))]


def woolly_hat():
    return [(WHITE, circle(50, 16, 12)),
            (RED, common(curve(50, 20, 76, 30, 86, 66, 80, 84, 20, 84, 14, 66, 24, 30), box(0, 0, 100, 70))),
            (WHITE, line(7, 19, 53, 27, 46, 38, 53, 50, 46, 62, 53, 73, 46, 81, 53)),
            (BLUE, box(10, 64, 90, 86, 8)), *[(SKY, line(3, x, 69, x, 81)) for x in range(22, 84, 14)]]


def captains_hat():
    return [(WHITE, curve(50, 12, 82, 18, 95, 36, 80, 56, 20, 56, 5, 36, 18, 18)), (NIGHT, box(18, 48, 82, 66, 3)),
            (DARK, curve(16, 66, 50, 62, 84, 66, 74, 82, 50, 86, 26, 82)), (GOLD, line(4, 22, 64, 78, 64)),
            (GOLD, small(STAR, 0, -10, 0.34))]


def satchel():
    return [(LEATHER, line(6, 14, 48, 36, 8, 64, 8, 86, 48)), (WOOD, box(10, 40, 90, 88, 6)),
            (LEATHER, common(box(8, 38, 92, 70, 8), curve(50, 30, 96, 38, 90, 66, 50, 74, 10, 66, 4, 38))),
            *[(GOLD, box(x, 58, x + 10, 74, 2)) for x in (26, 64)]]


def backpack(colour, flap, bedroll=None):
    return [(DARK, ring(50, 14, 9, 5)), *([(bedroll, box(10, 6, 90, 26, 10))] if bedroll else []),
            (flap, box(6, 52, 22, 84, 5)), (flap, box(78, 52, 94, 84, 5)), (colour, box(18, 16, 82, 94, 14)),
            (flap, common(box(16, 14, 84, 48, 14), box(0, 0, 100, 46))), (GOLD, box(45, 40, 55, 54, 2)),
            (flap, box(28, 60, 72, 86, 5)),
            (colour, line(4, 32, 67, 68, 67))]


def parachute(colour, stripes=None):
    canopy = common(curve(50, 8, 80, 16, 95, 44, 94, 62, 6, 62, 5, 44, 20, 16),
                    lambda x, y: y - 52 + 5 * abs((x - 5) % 22.5 - 11.25) / 11.25)
    layers = [*[(MIST, line(2.5, x, 50, 50, 90)) for x in (7, 28, 50, 72, 93)], (colour, canopy)]
    for x in (16, 61) if stripes else ():
        left, right = 50 + (x - 50) * 0.7, 50 + (x - 27) * 0.7
        layers.append((stripes, common(canopy, curve(x, 60, left, 26, 50, 6, right, 26, x + 22, 60))))
    return layers + [(DARK, circle(50, 91, 5))]


def cloth(colour, edge):
    """A roll of it."""
    return [(colour, poly(30, 36, 88, 36, 88, 84, 80, 90, 72, 84, 64, 90, 56, 84, 48, 90, 40, 84, 30, 90)),
            (colour, box(8, 12, 92, 46, 17)), (edge, circle(25, 29, 17)), (colour, circle(25, 29, 12)),
            (edge, circle(25, 29, 6))]


# ---- Upgrades


def wrench(colour, clock):
    """With the small hand of a clock pointing there."""
    return [(colour, small(WRENCH, -6, -4, 0.95)), (WHITE, circle(70, 70, 21)), (DARK, line(5, 70, 70, 70, 57)),
            (DARK, line(5, 70, 70, *clock))]


def crew():
    return [(SKY, small(PERSON, -10, 4, 0.92)), (GOLD, common(circle(40, 24, 21), box(0, 0, 100, 22))),
            (GOLD, box(16, 20, 64, 26, 2)),
            (ORANGE, small(GEAR, 24, 22, 0.54))]


def parts():
    return [(MIST, small(GEAR, -14, -14, 0.72)), (ORANGE, small(GEAR, 20, 18, 0.62)), (SLATE, line(9, 18, 84, 38, 70)),
            (SLATE, circle(17, 85, 9))]


def piece(motif, colour):
    """One of many that make up a whole."""
    whole = union(box(14, 26, 74, 86, 3), circle(44, 22, 12), circle(78, 56, 12))
    shape = cut(whole, circle(14, 56, 10), circle(44, 87, 10))
    return [(colour, shape)] + [(tone, common(moved(part, -6, 4, scale=0.52), shape)) for tone, part in motif]


# ---- What killed somebody


def struck_by(thing, sign, x=62, y=-16, size=0.62):
    """200 units wide, with a sign above its right end."""
    return [*thing, (WHITE, moved(sign, x + 50, y, scale=size))]


def car():
    return [(WHITE, poly(14, 62, 36, 56, 54, 36, 100, 36, 122, 56, 152, 60, 156, 82, 12, 82, radius=4)),
            (WHITE, poly(58, 42, 74, 42, 74, 54, 48, 54)), (WHITE, poly(80, 42, 97, 42, 110, 54, 80, 54)),
            (WHITE, circle(44, 82, 13)), (WHITE, circle(124, 82, 13))]
