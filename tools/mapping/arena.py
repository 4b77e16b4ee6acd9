"""The factory yard of the titan matches. One team's half is the mirror image of the other's."""
import math

from . import country
from .building import Building, around
from .colours import blend
from .land import Land
from .plane import Noise, disc, fade, moved, rectangle
from .props import landmark
from .site import Site
from .thing import TINT
from .town import PAINTS

SIZE, MIDDLE, FLOOR = 160, 80, 30
HILLS, WOODS = Noise("arena hills", 90), Noise("arena woods", 70)
# Neither is blue or red, which tell friend from foe whatever side one is on.
HALVES = (1, "copperRoof", "team1"), (-1, "rust", "team2")

# The southern half: what, x, z, yaw. Each piece is the same on its left as on its right.
HALF = (
    ("Furnace", 80, 38, 0), ("Deck", 34, 46, 0), ("Deck", 126, 46, 0), ("Tank", 14, 16, 0), ("Tank", 146, 16, 0),
    ("Press", 56, 62, 0), ("Press", 104, 62, 0), ("Press", 10, 58, 90), ("Press", 150, 58, 90),
    ("BlastWall", 58, 24, 0), ("BlastWall", 102, 24, 0), ("BlastWall", 80, 62, 0), ("BlastWall", 20, 70, 30),
    ("BlastWall", 140, 70, -30), ("Barrier", 70, 71, 40), ("Barrier", 90, 71, -40), ("Barrier", 36, 70, -20),
    ("Barrier", 124, 70, 20), ("Barrier", 68, 50, 0), ("Barrier", 92, 50, 0), ("Barrier", 18, 36, 0),
    ("Barrier", 142, 36, 0), ("Crates", 46, 33, 90), ("Crates", 114, 33, 90), ("Crates", 46, 72, 0),
    ("Crates", 114, 72, 0), ("Crates", 68, 26, 0), ("Crates", 92, 26, 0), ("Barrels", 72, 34, 0),
    ("Barrels", 88, 34, 0), ("Barrels", 24, 9, 0), ("Barrels", 136, 9, 0), ("Barrels", 6, 44, 0),
    ("Barrels", 154, 44, 0),
)
STACKS = (55, 43, 0, 2), (105, 43, 0, 2), (36, 18, 90, 1), (124, 18, 90, 1), (6, 32, 0, 2), (154, 32, 0, 2)


def pieces():
    wall = landmark("FactoryWall", 40, 3, 11, "rust")
    wall.box((-20, 20), (-1, 3), (-1.5, 1.5), "concrete")
    wall.box((-20, 20), (3, 11), (-1.5, 1.3), "brick")
    wall.trim((-20, 20), (10.6, 11.6), (-1.7, 1.7), TINT)
    wall.add("cylinder", (0.8, 40, 0.8), (0, 3.7, 1.7), "steel", solid=False, sides=6, turn=(0, 0, 90))
    for x in (-15, -5, 5, 15):
        wall.trim(around(x, 6), (5.4, 9.4), (1.3, 1.36), "glass")
        wall.trim(around(x, 0.2), (5.4, 9.4), (1.3, 1.44), "dark")
        wall.trim(around(x, 6.3), (7.3, 7.5), (1.3, 1.42), "dark")
        # No deeper, or they would hide half the view of a camera that is held up by the bricks beside them.
        wall.trim(around(x + 5, 1.2), (3, 10.6), (1.3, 1.47), "sheet")

    gate = landmark("FactoryGate", 22, 1, 0, "rust")
    gate.box((-11, 11), (0, 14), (-3, 0.6), TINT)
    for slat in range(8):
        gate.trim((-8, 8), (slat * 1.3, slat * 1.3 + 1.15), (0.6, 0.75), "sheet" if slat else "hazard")
    gate.trim((-7, 7), (11.4, 12), (0.6, 0.8), "#FFF3C4", glow=True)

    furnace = landmark("Furnace", 12, 9, 9, "rust")
    furnace.box((-6, 6), (0, 7), (-4.5, 4.5), TINT, "taper", top=(0.9, 0.85))
    furnace.box((-6.2, 6.2), (0, 1), (-4.7, 4.7), "dark")
    furnace.box((-5, 5), (7, 9), (-3.4, 3.4), "dark", "taper", top=(0.8, 0.5))
    furnace.trim((-3, 3), (1.4, 3.8), (-4.5, 4.5), "#FFA63D", glow=True)
    for x in (-3, -1.5, 0, 1.5, 3):
        furnace.trim(around(x, 0.35), (1, 4.1), (-4.6, 4.6), "dark")
    for x in (-2.6, 2.6):
        furnace.round(x, 0, 1.8, (8, 17), "steel")

    press = landmark("Press", 9, 4, 6.5, "rust")
    press.box((-4.5, 4.5), (0, 1.15), (-2, 2), "dark")
    press.box((-4.7, 4.7), (5, 6.8), (-2, 2), TINT)
    press.box((-3, 3), (1.15, 5), (-1, 1), "sheet")
    press.trim((-3.05, 3.05), (2.6, 3.3), (-1.3, 1.3), "hazard")
    for x in (-3.7, 3.7):
        press.round(x, 0, 1.3, (1.15, 5), "steel")

    deck = Building("Deck", (10, 24), "concrete", "rust")
    deck.fills((-5, 5), (-5, 5), 4.6)
    deck.box((-5, 5), (0, 4), (-5, 5), "concrete")
    for side in (-1, 1):
        deck.stairs((0, side * 11), 0, 90 + side * 90, 4, 6, 3, "sheet")
        deck.box(sorted((side * 4.8, side * 5.1)), (3.4, 5.1), (-5.1, 5.1), TINT)
        deck.trim(sorted((side * 5, side * 5.06)), (1, 2.4), (-3.5, 3.5), "pane")
        for end in (-1, 1):
            deck.box(sorted((side * 1.6, side * 4.8)), (3.4, 5.1), sorted((end * 4.8, end * 5.1)), TINT)
    deck.loot = [(0, 4, 0)]

    gantry = landmark("Gantry", 1, 1, 0)
    for x in (-17, 17):
        for z in (-4, 4):
            gantry.beam((x, -0.5, z * 1.5), (x, 17, z), 1.2, "hazard")
            gantry.box(around(x, 2), (0, 1.15), around(z * 1.5, 2), "dark")
        gantry.box(around(x, 1), (11, 12), (-4.6, 4.6), "hazard")
    for z in (-4, 4):
        gantry.box((-19, 19), (16.4, 18.2), around(z, 1.3), "hazard")
    gantry.box((9, 15), (18.2, 20.6), (-4.8, 4.8), "dark")
    gantry.trim(around(12, 0.2), (15, 18.2), around(0, 0.2), "dark")
    gantry.round(12, 0, 3, (14, 15), "dark", top=0.4, solid=False)


def height_at(x, z):
    outside = max(abs(x - MIDDLE), abs(z - MIDDLE))
    return FLOOR + fade(135, 250, outside) * (28 + 18 * HILLS(x, z))


def woods(x, z):
    return fade(125, 145, max(abs(x - MIDDLE), abs(z - MIDDLE))) * fade(-0.5, 0.1, WOODS(x, z))


def floor(site):
    site.yard(rectangle((MIDDLE, MIDDLE), 230, 230), "felt", coat=0)
    site.take(rectangle((MIDDLE, MIDDLE), 230, 230))
    for column in range(10):
        for row in range(5):
            shade = site.dice.choice(("#A9A79F", "#B1AEA5", "#A3A29C", "#B4AFA2"))
            for z in (8 + row * 16, 152 - row * 16):
                site.paint.add(rectangle((8 + column * 16, z), 15.85, 15.85), shade, coat=1)
    for middle, width, depth in (((MIDDLE, MIDDLE), SIZE, 13), ((19, MIDDLE), 9, 110), ((141, MIDDLE), 9, 110)):
        site.paint.add(rectangle(middle, width, depth), "#7D7F83")
    for x in range(6, SIZE, 6):
        for z in (MIDDLE - 6, MIDDLE + 6):
            site.paint.add(rectangle((x - 1, z), 3.4, 0.35), "hazard")


def half(site, way, colour, team):
    def at(x, z):
        return x, MIDDLE + way * (z - MIDDLE)

    def facing(yaw):
        return yaw if way > 0 else 180 - yaw

    for name, x, z, yaw in HALF:
        site.place(name, at(x, z), facing(yaw), colour)
    for index, (x, z, yaw, storeys) in enumerate(STACKS):
        for storey in range(storeys):
            for side in (-1, 1):
                site.place("Container", at(*moved((x, z), (side * 1.35, 0), yaw)), facing(yaw),
                           PAINTS[(index + storey * 2 + side) % len(PAINTS)], FLOOR + storey * 2.55)
    for along in (20, 60, 100, 140):
        site.place("FactoryWall", at(along, 0.5), facing(0), colour)
    for along in (20, 60):
        site.place("FactoryWall", at(0.5, along), 90, colour)
        site.place("FactoryWall", at(SIZE - 0.5, along), 270, colour)
    site.place("FactoryGate", at(MIDDLE, 2), facing(0), colour)
    # On its roof, or their poles would stand between titans and the cameras behind them.
    for x in (71, 89):
        site.place("Flag", at(x, 1), facing(0), colour, FLOOR + 14)
    site.paint.add(rectangle(at(MIDDLE, 11), 68, 18), "marking")
    site.paint.add(rectangle(at(MIDDLE, 11), 67, 17), blend(colour, "felt", 0.55))
    for x in range(56, 105, 12):
        site.paint.add([at(x - 2.4, 16), at(x + 2.4, 16), at(x, 18.6)], "marking")
    for x in range(52, 109, 8):
        site.spot(team, at(x, 13), facing(0))
    for x, z in ((22, 26), (138, 26), (48, 14), (112, 14), (20, 52), (140, 52), (67, 42), (93, 42)):
        site.spot("spawns", at(x, z), facing(math.degrees(math.atan2(MIDDLE - x, MIDDLE - z))))
        site.spot("drops", at(x, z), facing(0))
    for x, z in ((46, 54), (114, 54), (80, 54), (28, 30), (132, 30)):
        site.spot("outdoorLoot", at(x, z))
    for name, x, z in (("Smokestack", 30, -14), ("Smokestack", 44, -14), ("Smokestack", 128, -16), ("Crane", -16, 50),
                       ("WaterTower", 178, 30), ("Mast", 180, -16)):
        site.place(name, at(x, z), facing(70))


def make():
    pieces()
    site = Site("titan_factory", SIZE, Land(512, 64, height_at, MIDDLE - 256))
    site.titan_mode = True
    site.land.cover(lambda x, z: 0.4, woods)
    floor(site)
    for each in HALVES:
        half(site, *each)
    site.place("Gantry", (MIDDLE, MIDDLE))
    # All that is fought over lies on the middle line.
    site.strongholds = {1: ((28, MIDDLE), 8), 2: ((MIDDLE, MIDDLE), 9), 3: ((132, MIDDLE), 8)}
    site.supplies = {90001: (52, MIDDLE), 90002: (108, MIDDLE), 90003: (MIDDLE, MIDDLE)}
    for point, radius in site.strongholds.values():
        site.paint.add(disc(point, radius, 24), "hazard")
        site.paint.add(disc(point, radius - 0.5, 24), "asphalt")
    country.wilderness(site, woods, 15)
    return site
