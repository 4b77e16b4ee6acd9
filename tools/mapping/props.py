"""Cover and landmarks. Low cover hides who crouches, high cover who stands."""
from .building import Building, around
from .plane import moved
from .thing import THINGS, TINT, Thing

LOW, HIGH = 1.15, 2.6
BRIDGE_LENGTH = 110


def prop(name, width, depth, height, tint=None, seen_to=220):
    thing = Thing("Props/" + name, (width, depth), tint, seen_to=seen_to)
    if height:
        thing.fills(around(0, width), around(0, depth), height)
    return thing


def landmark(name, width, depth, height, tint=None):
    return prop(name, width, depth, height, tint, seen_to=None)


def crate(thing, x, y, z, side):
    thing.box(around(x, side), (y - 0.2, y + side), around(z, side), "crate")
    for up in (0.08, side - 0.07):
        thing.trim(around(x, side + 0.06), around(y + up, 0.16), around(z, side + 0.06), "timber")


def cover():
    crates = prop("Crates", 3.8, 1.4, 1.8)
    for x, y in ((-1.25, 0), (0, 0), (1.25, 0), (0, LOW)):
        crate(crates, x, y, 0, LOW)

    barrels = prop("Barrels", 1.6, 1.5, LOW, "rust", 140)
    for x, z in ((-0.42, -0.3), (0.42, -0.3), (0, 0.42)):
        barrels.round(x, z, 0.78, (-0.2, LOW), TINT, sides=7)

    barrier = prop("Barrier", 4, 0.8, LOW)
    barrier.box((-2, 2), (-0.2, LOW), (-0.45, 0.45), "concrete", "taper", top=(1, 0.4))
    barrier.trim((-2.01, 2.01), (0.75, 0.95), (-0.3, 0.3), "hazard", shape="taper", top=(1, 0.87))

    sandbags = prop("Sandbags", 4.4, 1, LOW, seen_to=160)
    for row, count in enumerate((4, 3, 3)):
        for bag in range(count):
            sandbags.box(around((bag - (count - 1) / 2) * (1.08, 1.3, 1.1)[row], (1.08, 1.3, 1.1)[row]),
                         (row * 0.38 - (0.2 if row == 0 else 0), row * 0.38 + 0.39), (-0.42, 0.42),
                         ("burlap", "khaki")[(row + bag) % 2], "taper", top=(0.92, 0.8))

    wall = prop("BlastWall", 6, 0.8, HIGH, "hazard")
    wall.box((-3, 3), (-0.2, HIGH), (-0.3, 0.3), "concrete")
    wall.trim((-3.02, 3.02), (1.9, 2.25), (-0.32, 0.32), TINT)
    for x in (-2.4, 2.4):
        wall.box(around(x, 0.5), (-0.2, 1.6), (-0.7, 0.7), "stone", "taper", top=(1, 0.45))

    container = prop("Container", 2.6, 7, HIGH, "rust", 600)
    container.box((-1.25, 1.25), (0, HIGH - 0.05), (-3.45, 3.45), TINT, far=True)
    for z in range(-2, 3):
        container.trim((-1.31, 1.31), (0.15, HIGH - 0.02), around(z * 1.1, 0.4), TINT)
    for z in (-3.4, 3.4):
        container.trim((-1.33, 1.33), (-0.1, HIGH), around(z, 0.06), "dark")

    # Rusty and without wheels, so that nobody runs there to drive it.
    wreck = prop("Wreck", 2, 4.4, 1.3, seen_to=180)
    wreck.box((-0.95, 0.95), (-0.1, 0.75), (-2.2, 2.2), "#7D5238", "taper", top=(0.96, 0.95))
    wreck.box((-0.85, 0.85), (0.75, 1.3), (-1.5, 0.9), "black", "taper", top=(0.85, 0.62))
    wreck.trim((-0.75, 0.75), (1.3, 1.36), (-1.08, 0.48), "rust")
    wreck.add("box", (1.6, 0.06, 1.2), (0, 1.1, 1.45), "felt", solid=False, turn=(-35, 0, 0))
    for z in (-1.4, 1.4):
        wreck.trim((-0.97, 0.97), (0, 0.42), around(z, 0.9), "black", shape="taper", top=(1, 0.5))

    planter = prop("Planter", 3.6, 1, LOW, seen_to=140)
    planter.box((-1.8, 1.8), (-0.2, 0.6), (-0.5, 0.5), "brick")
    planter.box((-1.7, 1.7), (0.6, LOW), (-0.42, 0.42), "leaves", "taper", top=(0.94, 0.7))

    logs = prop("Logs", 1.8, 4.4, LOW, seen_to=160)
    for x, y in ((-0.36, 0.3), (0.36, 0.3), (0, 0.88)):
        logs.add("cylinder", (0.74, 4.4, 0.74), (x, y, x / 2), "logs", sides=6, turn=(90, 0, 0))

    stall = prop("Stall", 3.6, 2.4, 2.6, "tile", 160)
    stall.box((-1.6, 1.6), (0, 0.95), (-0.6, 0.6), "timber")
    stall.trim((-1.9, 1.9), (2.3, 2.9), (-1.2, 1.2), TINT, shape="taper", top=(1, 0))
    for x, fruit in ((-1, "autumn"), (0, "sprouts"), (1, "barn")):
        stall.trim(around(x, 0.8), (0.95, 1.15), (-0.4, 0.4), fruit, shape="taper", top=(0.7, 0.7))
    for x in (-1.55, 1.55):
        stall.trim(around(x, 0.1), (0.9, 2.4), around(0, 0.1), "bark")

    tent = prop("Tent", 4.4, 5, 1.8)
    tent.box((-2.2, 2.2), (-0.1, 2.5), (-2.5, 2.5), "olive", "taper", top=(0.04, 1))
    tent.trim((-0.8, 0.8), (0, 1.8), (-2.53, 2.53), "pane", shape="taper", top=(0, 1))

    ruin = prop("Ruin", 10, 1.2, 3.4, seen_to=700)
    for xs, ys in (((-5, -3), (-1, 2.6)), ((-3, -1), (-1, 5.2)), ((-1, 1), (2.8, 4.6)), ((1, 3), (-1, 4)),
                   ((3, 5), (-1, LOW))):
        ruin.box(xs, ys, (-0.6, 0.6), "stone" if ys[1] > 3 else "rock")

    target = prop("Target", 1.6, 0.3, 2)
    target.box((-0.08, 0.08), (-0.2, 1.2), (-0.2, -0.05), "timber")
    for ring, (width, colour) in enumerate(((1.5, "white"), (1.1, "red"), (0.7, "white"), (0.3, "red"))):
        target.add("cylinder", (width, 0.08 + ring * 0.03, width), (0, 1.6, 0), colour, solid=ring == 0, sides=12,
                   turn=(90, 0, 0))

    flag = prop("Flag", 0.3, 0.3, 7, "orange", 400)
    flag.round(0, 0, 0.16, (-0.3, 8), "steel", sides=5)
    flag.trim((-0.03, 0.03), (6.3, 7.8), (0.08, 2.5), TINT)


def towers():
    tower = Building("Watchtower", (8, 20), "timber", "olive")
    tower.fills((-2.5, 2.5), (3, 8), 8)
    tower.stairs((0, -6.3), -0.2, 0, 6.2, 9.3)
    tower.box((-2.5, 2.5), (5.8, 6), (3, 8), "boards")
    for xs, zs in (((-2.5, -2.38), (3, 8)), ((2.38, 2.5), (3, 8)), ((-2.38, 2.38), (7.88, 8))):
        tower.box(xs, (6, 7), zs, "timber")
    for x in (-2.2, 2.2):
        for z in (3.3, 7.7):
            tower.box(around(x, 0.3), (-1, 8.7), around(z, 0.3), "bark", far=True)
        tower.beam((x, 0.3, 3.3), (x, 5.6, 7.7), 0.18, "bark", solid=False)
    tower.stand_in((-2.5, 2.5), (5.8, 7), (3, 8), "timber")
    tower.stand_in((-0.75, 0.75), (-0.2, 6), (-6.3, 3), "timber", shape="wedge")
    tower.hip_roof((-2.5, 2.5), (3, 8), 8.7, 1.4)
    tower.loot = [(0, 6, 5.6)]

    light = landmark("Lighthouse", 7, 7, 24)
    light.round(0, 0, 9, (-4, 1), "stone", sides=10)
    for band in range(5):
        width = 6.4 - band * 0.5
        light.round(0, 0, width, (1 + band * 4.4, 5.4 + band * 4.4), "tile" if band % 2 else "white", sides=10,
                    top=(width - 0.5) / width)
    light.round(0, 0, 5.8, (23, 23.6), "dark", sides=10)
    light.round(0, 0, 2.8, (23.6, 26), "#FFF3C4", glow=True)
    light.round(0, 0, 4, (26, 28), "tile", top=0)

    mill = landmark("Windmill", 7, 7, 13)
    mill.round(0, 0, 8, (-2, 12), "plaster", top=0.6)
    mill.round(0, 0, 6, (12, 15.4), "tile", top=0)
    mill.trim((-0.7, 0.7), (0, 2.3), (3, 3.75), "bark")
    mill.beam((0, 11.6, 0), (0, 11.6, 4.3), 0.6, "bark")
    for angle in (25, 115, 205, 295):
        for size, offset, colour in (((0.3, 9.4, 0.3), (0, 4.7), "bark"), ((1.8, 7, 0.1), (1, 5.8), "cream")):
            x, y = moved((0, 11.6), offset, angle)
            mill.add("box", size, (x, y, 4.1), colour, solid=False, turn=(0, 0, -angle))

    mast = landmark("Mast", 5, 5, 0)
    mast.box((-3.5, 3.5), (-3, 0.3), (-3.5, 3.5), "concrete")
    for band in range(6):
        width = 3.6 - band * 0.55
        mast.box(around(0, width), (band * 8, band * 8 + 8), around(0, width), "white" if band % 2 else "tile", "taper",
                 top=((width - 0.55) / width,) * 2)
    for y, z in ((22, 1.5), (31, -1.2)):
        mast.add("cylinder", (3.4, 0.7, 3.4), (0, y, z), "steel", solid=False, turn=(90, 0, 0))

    water = landmark("WaterTower", 5, 5, 17)
    for yaw in (45, 135, 225, 315):
        (x, z), (top_x, top_z) = moved((0, 0), (0, 3.4), yaw), moved((0, 0), (0, 2.2), yaw)
        water.beam((x, -1, z), (top_x, 13, top_z), 0.4, "dark")
    water.round(0, 0, 7, (13, 17.5), "duckEgg", sides=10)
    water.round(0, 0, 7.6, (17.5, 19.4), "slateRoof", sides=10, top=0)

    keep = landmark("Keep", 9, 9, 16)
    keep.round(0, 0, 11, (-3, 14), "stone", top=0.88)
    keep.round(0, 0, 11.2, (14, 15.6), "rock")
    for yaw in range(0, 270, 45):
        x, z = moved((0, 0), (0, 4.7), yaw)
        keep.add("box", (2, 1.4, 0.8), (x, 16.3, z), "stone", turn=(0, yaw, 0))

    silo = landmark("Silo", 5, 5, 12)
    silo.round(0, 0, 5.4, (-1, 11), "steel", sides=10)
    silo.round(0, 0, 5.8, (11, 13), "rust", sides=10, top=0.1)

    fountain = prop("Fountain", 6, 6, 0)
    fountain.round(0, 0, 6.4, (-0.3, 0.75), "stone", sides=10)
    fountain.round(0, 0, 5.5, (0.7, 0.78), "glass", sides=10, solid=False)
    fountain.box((-0.7, 0.7), (0.7, 5.4), (-0.7, 0.7), "limestone", "taper", top=(0.45, 0.45))
    fountain.add("ball", (1, 1, 1), (0, 5.8, 0), "hazard", solid=False, sides=6)


def industry():
    stack = landmark("Smokestack", 4, 4, 36)
    stack.box((-2.6, 2.6), (-1, 4), (-2.6, 2.6), "stone")
    stack.round(0, 0, 4.4, (4, 30), "brick", top=0.68)
    for band, colour in enumerate(("white", "tile", "white", "dark")):
        stack.round(0, 0, 3, (30 + band * 1.8, 31.8 + band * 1.8), colour)

    # The camera of a titan who stands before it looks over it, and its roof must not fill that view.
    tank = landmark("Tank", 11, 11, 6, "rust")
    tank.round(0, 0, 12, (-1, 5.6), "plaster", sides=12)
    tank.round(0, 0, 12.12, (3.4, 4.6), TINT, sides=12, solid=False)
    tank.round(0, 0, 12.3, (5.6, 6.4), "steel", sides=12, top=0.15)

    crane = landmark("Crane", 14, 8, 0)
    for x in (-6.5, 6.5):
        for z in (-3.5, 3.5):
            crane.beam((x, -1, z), (x * 0.8, 16, z * 0.5), 0.8, "hazard")
        crane.box(around(x * 0.8, 1), (15.4, 16.6), (-3, 3), "hazard")
        crane.beam((0, 24, 0), (0, 18, 12 + x * 1.6 if x > 0 else -9), 0.2, "dark", solid=False)
    crane.box((-6, 6), (16, 17), (-2, 2), "hazard")
    crane.box((-0.9, 0.9), (17, 18.2), (-10, 24), "hazard")
    crane.box((-0.5, 0.5), (18, 24), (-0.5, 0.5), "hazard")
    crane.box((-1.6, 1.6), (15, 18.6), (-10.4, -7), "concrete")
    crane.box((1, 3.6), (17, 19.6), (-1, 2), "duckEgg")
    crane.trim(around(0, 0.12), (9, 17), around(19, 0.12), "dark")


def waterside():
    """These are placed by their height: a boat by its waterline, the others by their decks."""
    pier = landmark("Pier", 6, 60, 0)
    pier.box((-3, 3), (-0.35, 0), (-30, 30), "boards")
    for z in range(-24, 31, 9):
        for x in (-3, 3):
            pier.box(around(x, 0.4), (-9, 0.7), around(z, 0.4), "bark")

    quay = landmark("Quay", 20, 136, 0)
    quay.box((-10, 10), (-9, 0), (-68, 68), "concrete")
    quay.trim((-10.1, -9.4), (-0.4, 0.03), (-68, 68), "hazard")
    for z in range(-60, 61, 12):
        quay.round(-8.8, z, 0.5, (0, 0.6), "dark", sides=5)

    boat = prop("Boat", 3.4, 11, 0, "tile", 700)
    boat.add("taper", (3.4, 1.8, 7), (0, 0.2, -1), TINT, top=(0.6, 0.9), turn=(0, 0, 180))
    boat.add("taper", (3.4, 3, 1.4), (0, 0.4, 4), TINT, top=(0.05, 0.4), shift=(0, -0.42), turn=(90, 0, 0))
    boat.trim((-1.45, 1.45), (1.1, 1.14), (-4.3, 2.5), "boards")
    boat.box((-1, 1), (1.1, 3.1), (-3, -0.6), "white")
    boat.trim((-1.03, 1.03), (2.2, 2.8), (-2.2, -0.57), "pane")
    boat.trim(around(0, 0.14), (1.1, 6.4), around(1.2, 0.14), "bark")

    bridge, half = landmark("Bridge", 11, BRIDGE_LENGTH, 0), BRIDGE_LENGTH / 2
    bridge.box((-5.4, 5.4), (-1.2, 0), (-half, half), "asphalt")
    for z in range(-48, 49, 12):
        bridge.trim((-0.1, 0.1), (0, 0.02), around(z, 3.5), "marking")
    for z in (-30, 30):
        bridge.box((-6, 6), (-14, -0.6), around(z, 3), "stone")
    arc = [(z, 11 * (1 - (z / 30) ** 2)) for z in range(-30, 31, 10)]
    for x in (-5.3, 5.3):
        bridge.box(around(x, 0.5), (-1.3, 0.9), (-half + 8, half - 8), "concrete")
        for (z, y), (next_z, next_y) in zip(arc, arc[1:]):
            bridge.beam((x, y, z), (x, next_y, next_z), 0.8, "tile")
            bridge.box(around(x, 0.25), (0, y), around(z, 0.25), "tile")
    for z, y in arc[2:5]:
        bridge.box((-5.3, 5.3), around(y, 0.4), around(z, 0.4), "tile")


def make():
    for group in (cover, towers, industry, waterside):
        group()
    for name in ("Barrels", "Lighthouse", "Windmill", "WaterTower", "Keep", "Silo", "Smokestack", "Tank"):
        THINGS[name].is_round = True
