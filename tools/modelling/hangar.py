"""The hangar, seen from z = -13 towards its open gate. The middle is kept clear for a titan and a pilot."""
from .solids import *

WALL, BEAM, FLOOR, LAMP = "#5A6C92", "#39466A", "#76839C", "#FFF1C9"


def floor():
    tiles = [box(FLOOR if (x + z) % 2 else "#707C96", (3.94, 0.2, 3.94), (x * 4, -0.1, z * 4)) for x in range(-5, 6)
             for z in range(-4, 4)]
    # Shadow spots fall on what is solid.
    return [box(BEAM, (46, 0.2, 34), (0, -0.105, -2), solid=True), *tiles,
            cylinder("gold", (9.2, 0.04, 9.2), (0.9, 0.02, 1.5), sides=24),
            cylinder("night", (8.7, 0.06, 8.7), (0.9, 0.03, 1.5), sides=24),
            cylinder("teal", (7.5, 0.07, 7.5), (0.9, 0.035, 1.5), sides=24, glow=True),
            cylinder("slate", (7.3, 0.08, 7.3), (0.9, 0.04, 1.5), sides=24, solid=True),
            *both(*[box("gold", (0.22, 0.02, 1.5), (5.8, 0.01, z)) for z in range(-10, 13, 3)])]


def walls():
    ribs = [solid for z in (-6, 0, 6, 12) for solid in (
        box(BEAM, (1, 12, 0.8), (17.4, 6, z)), rod(BEAM, 0.8, (17.4, 10, z), (11, 14.2, z)),
        box(BEAM, (11.4, 0.8, 0.8), (5.6, 14.2, z)),
        box("teal", (0.12, 3.5, 0.3), (16.86, 7.5, z), glow=True), box(LAMP, (3, 0.15, 0.6), (6, 13.7, z), glow=True))]
    gate = [box(WALL, (10, 15, 0.6), (13.4, 7.5, 13.5)), box("night", (1, 13, 1.2), (8.4, 6.5, 13.2)),
            box(BEAM, (9, 2.2, 0.2), (13.4, 1.1, 13.1)),
            *[box("gold", (1.02, 0.6, 1.22), (8.4, 0.6 + 1.3 * i, 13.2)) for i in range(10)],
            box("orange", (9, 0.35, 0.1), (13.4, 2.5, 13.15))]
    walkway = [box("night", (8.4, 0.25, 2), (13.3, 5, 12.1)), box("gold", (8.4, 0.08, 0.08), (13.3, 6.1, 11.15)),
               box("night", (2, 0.25, 26), (16.6, 5, 0)),
               box("gold", (0.08, 0.08, 24), (15.65, 6.1, -1)),
               *[box("gold", (0.07, 1, 0.07), (9.2 + 1.6 * i, 5.6, 11.15)) for i in range(5)],
               *[box("gold", (0.07, 1, 0.07), (15.65, 5.6, z)) for z in range(-7, 11, 2)]]
    return [*both(box(WALL, (0.4, 15, 32), (18, 7.5, -2)), *ribs, *gate, *walkway),
            box("night", (37, 0.3, 32), (0, 14.8, -2)),
            box(WALL, (16.8, 2, 0.6), (0, 14.2, 13.5)), box("night", (17.8, 0.9, 1.2), (0, 13.3, 13.2)),
            *[box(LAMP, (1.2, 0.2, 0.1), (x, 13.3, 12.58), glow=True) for x in (-6, -3, 0, 3, 6)]]


def outside():
    """Painted, so that it looks the same under any sky. It needs no light and gives none."""
    low, high = (0xFF, 0xEC, 0xCC), (0x74, 0xB2, 0xEE)
    sky = [box("#" + "".join(f"{round(a + (b - a) * (i / 23) ** 0.7):02X}" for a, b in zip(low, high)), (120, 2, 0.1),
               (0, 2 * i + 1, 80)) for i in range(24)]
    hills = [taper(color, (width, height, 1), (x, height / 2, z), top=(0.08, 1)) for color, z, row in (
        ("#B3C4DC", 76, ((-26, 44, 15), (2, 36, 9), (27, 46, 18))),
        ("#93B2B4", 70, ((-14, 40, 7), (16, 44, 6), (-36, 30, 9)))) for x, width, height in row]
    clouds = [ball("white", (width * size, 2.4 * size, 1), (x + shift, y + lift, 78), sides=8)
              for x, y, width in ((-19, 24, 11), (21, 28, 9)) for shift, lift,
              size in ((0, 0, 1), (-1.2, 1, 0.6), (4, -0.4, 0.7))]
    trees = [cylinder("#5E8F68", (2.6, 4.5 + x % 3, 2.6), (x, 2.2, 56 + x % 5), sides=6, top=(0, 0))
             for x in (-23, -20, -18, -14, 15, 19, 22, 24)]
    windows = both(*[box("#BFDDF2", (1.7, 1.5, 0.1), (x, 9.2, 13.15)) for x in (10.8, 12.9, 15)])
    return [*windows, *sky, *hills, *clouds, *trees, box("#9DB877", (120, 0.1, 66), (0, -0.1, 47)),
            box("#C2C2BE", (15, 0.1, 30), (0, -0.05, 29))]


def crate(color, size, x, z, y=0, yaw=0):
    at, turn = (x, y + size / 2, z), (0, yaw, 0)
    return [box(color, (size, size, size), at, turn=turn),
            box("dark", (size * 1.03, size * 1.02, size * 0.12), at, turn=turn),
            box("dark", (size * 0.12, size * 1.02, size * 1.03), at, turn=turn)]


def barrel(color, x, z):
    return [cylinder(color, (0.75, 1.1, 0.75), (x, 0.55, z), sides=10),
            cylinder("white", (0.77, 0.18, 0.77), (x, 0.6, z), sides=10)]


def scaffold(x, z):
    """From where titans are mended."""
    posts = [box("gold", (0.16, 6.6, 0.16), (x + dx, 3.3, z + dz)) for dx in (-0.9, 0.9) for dz in (-0.9, 0.9)]
    decks = [box("night", (2.1, 0.16, 2.1), (x, y, z)) for y in (1.9, 3.8, 5.7)]
    braces = [rod("gold", 0.09, (x - 0.9 * sign, y, z - 0.9), (x + 0.9 * sign, y + 1.9, z - 0.9)) for y,
              sign in ((0, 1), (1.9, -1), (3.8, 1))]
    return [*posts, *decks, *braces, box("gold", (1.96, 0.1, 0.1), (x, 6.6, z - 0.9)),
            box("red", (0.25, 0.3, 0.25), (x - 0.9, 6.8, z - 0.9), glow=True)]


def stores():
    return [*crate("olive", 1.7, 9.6, 3, yaw=12), *crate("wood", 1.2, 9.7, 3, 1.7, 35),
            *crate("wood", 1.3, 11.6, 2.2, yaw=-15), *crate("blue", 0.9, 7.4, -1.2, yaw=25),
            *crate("olive", 2, -16, 8), *crate("wood", 1.3, -15.9, 8, 2, 30),
            *barrel("red", 8.8, -1.6), *barrel("teal", 9.5, -0.9), *barrel("red", -7.2, 9), *barrel("red", -8.1, 9.4),
            *scaffold(7.2, 6.5)]


TEMPLATES = {"Hangar/Hangar": {"children": [
    {"name": "Light", "rotation": (38, 28, 0), "components": [{"Light": {"color": "#FFF0D8", "ambient": "#9AA8C8"}}]},
    *[{"name": part.__name__.capitalize(), "components": [model(part())]} for part in (floor, walls, stores)],
    {"name": "Outside", "components": [model(outside(), material={"_Glow": 1})]},
    {"use": "Vehicles/Looks/scout_car", "name": "Car", "position": (-9.6, 0, 5), "rotation": (0, 112, 0)},
    {"use": "Vehicles/Looks/motorcycle", "name": "Motorcycle", "position": (-5.6, 0, 1.2), "rotation": (0, 104, 6)},
]}}
