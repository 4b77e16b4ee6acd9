"""The island of the survival matches. North is z."""
import math

from . import country
from .land import SEA, Land
from .plane import Noise, curve, fade, heading, headings, moved, rectangle
from .props import BRIDGE_LENGTH
from .site import Site
from .town import Town

SIZE = 3000
COAST, COVES, HILLS, KNOLLS, CRAGS, WOODS, GROVES, DRYNESS = (
    Noise(name, size) for name, size in (("coast", 520), ("coves", 150), ("hills", 380), ("knolls", 120), ("crags", 55),
                                         ("woods", 330), ("groves", 90), ("dryness", 170)))
# Middle and radius
BAYS = (((130, 1250), 290), ((2900, 2250), 380), ((1130, 2900), 330), ((2830, 820), 260),
        ((1870, 1390), 95), ((1930, 1490), 70))  # the last two are the lake
CAPES = ((470, 640), 190), ((2560, 1380), 170), ((2200, 2560), 200), ((560, 1250), 160), ((2200, 680), 300)
FORESTS = ((860, 2130), 380), ((1950, 2330), 220), ((2280, 1130), 170), ((2250, 400), 110)
# Middle, radius and height
MOUNTAINS = ((1600, 2280), 480, 135), ((1330, 2130), 300, 50), ((980, 1640), 250, 48), ((2300, 1120), 230, 36)
FARMLAND = ((1150, 740), 400, 12), ((2260, 1560), 260, -20), ((1080, 1230), 240, 30), ((1760, 1760), 170, 60)
RIVER = curve([(1880, 1400), (1850, 1230), (1790, 1090), (1670, 920), (1680, 700), (1650, 520), (1500, 400),
               (1530, 220), (1500, 0)], 12)

COTTAGES = "Cottage", "YellowCottage", "Cottage", "Villa", "TownHouse"
TERRACES = "TownHouse", "RoseHouse", "BlueHouse"
FARMS = "Cottage", "Barn", "YellowCottage", "Cabin", "Villa"
ARMY_JUNK = "Sandbags", "Barrier", "Crates", "BlastWall", "Tent"


def inland(x, z):
    """How far it is to the water, roughly. Below 0 in it."""
    edge, rough = min(x, z, SIZE - x, SIZE - z), 32 * COVES(x, z)
    distance = 1230 - (abs(x - 1500) ** 2.6 + abs(z - 1500) ** 2.6) ** (1 / 2.6) + 150 * COAST(x, z) + rough
    bent = x + 45 * COVES(z, x), z + 45 * COVES(x + 900, -z)  # no shore is drawn with a compass
    distance = max(distance, *(radius - math.dist(middle, bent) + rough for middle, radius in CAPES))
    distance = min(distance, *(math.dist(middle, bent) - radius + rough for middle, radius in BAYS))
    if 1100 < x < 2300 and z < 1800:
        distance = min(distance, min(math.dist(point, (x, z)) for point in RIVER) * 1.3 - 42)
    return min(distance, edge - 110)


def height_at(x, z):
    distance = inland(x, z)
    if distance < 0:
        return SEA + max(distance * 0.1, -11)
    hills = 17 + 17 * HILLS(x, z) + 5 * KNOLLS(x, z)
    peaks = sum(height * fade(radius, 0, math.dist(middle, (x, z))) ** 1.3 for middle, radius, height in MOUNTAINS)
    peaks *= 1 + 0.13 * KNOLLS(x, z) + 0.07 * CRAGS(x, z)
    return SEA + min(distance * 0.09, 4) + max(hills + peaks, 0) * fade(15, 240, distance) + 0.6 * CRAGS(x, z)


def woods(x, z):
    forest = max(fade(radius * 1.3, radius * 0.6, math.dist(middle, (x, z))) for middle, radius in FORESTS)
    return fade(0.3, 0.5, 0.55 * WOODS(x, z) + 0.62 * GROVES(x, z) + 0.75 * forest)


def dryness(x, z):
    return fade(-0.2, 0.8, DRYNESS(x, z) + 0.3 * CRAGS(x, z))


class Bridge:
    def __init__(self, site, near):
        middle, yaw = min(zip(RIVER, headings(RIVER)), key=lambda each: math.dist(each[0], near))
        self.east, self.west = ([moved(middle, (side * (BRIDGE_LENGTH / 2 + more), 0), yaw) for more in (-1, 40)]
                                for side in (-1, 1))
        for end in (self.east, self.west):
            site.land.level(end[0], 13, 16, SEA + 5)
        site.place("Bridge", middle, yaw + 90, y=SEA + 5.04)


def capital(town):
    town.crossroads()
    for side in (-1, 1):
        town.street((-110, side * 72), (110, side * 72))
        town.street((side * 78, -72), (side * 78, 72))
    town.yard(27, 21, 42, 30, "paving", keep_free=True)
    town.put("Church", 27, 50, 180)
    town.put("Fountain", 27, 20)
    for x, z, colour in ((13, 14, "tile"), (13, 24, "seaRoof"), (42, 14, "hazard"), (42, 24, "copperRoof")):
        town.put("Stall", x, z, 90, colour)
    town.put("WaterTower", -104, -100)
    town.build(TERRACES + ("Flats", "BrickFlats", "Shop", "Shop"), TERRACES + COTTAGES, (1, 5), 62)
    town.furnish()


def harbour(town):
    town.street((0, -town.radius), (0, town.radius))
    town.street((0, 0), (town.radius, 0))
    town.yard(-50, 0, 88, 136, "concrete")
    for z in (-42, 42):
        town.put("Warehouse", -26, z, 0, "seaRoof")
        town.put("Crane", -102, z, -90, y=town.site.land.height(town.middle))
    town.containers(-80, -52, 8, 4)
    town.containers(-80, 20, 8, 4)
    deck = town.site.land.height(town.middle) + 0.04
    town.put("Quay", -102, 0, y=deck)
    for z in (-16, 16):
        town.put("Pier", -142, z, 90, y=deck)
        town.put("Boat", -140, z + 7, -90, "tile" if z > 0 else "seaRoof", SEA)
    town.site.take(rectangle(town.at(-50, 0), 110, 8, town.yaw))
    town.build(TERRACES + ("Shop",), TERRACES + ("Cottage",), most=15)
    town.furnish(trees=())


def works(town):
    town.crossroads()
    town.yard(0, 0, 160, 150, "concrete")
    for x, z in ((-24, 28), (-54, 28), (26, -28), (-26, -28)):
        town.put("Warehouse", x, z, 0 if z < 0 else 180, "rust")
    for index in range(3):
        town.put("Smokestack", -66 + index * 18, 60)
        town.put("Tank", 24 + index * 18, 58)
    town.put("Crane", 40, 26, 90)
    town.containers(18, 16, 4, 3)
    town.containers(50, -56, 6, 4)
    town.build(("BrickFlats", "Shop", "Barracks"), gaps=(4, 9), most=6)
    town.furnish(("Barrels", "Crates", "Barrier", "Wreck"), ())


def fort(town):
    town.crossroads()
    town.yard(0, 0, 150, 150, "burlap")
    for turn in range(0, 360, 90):
        town.put("Watchtower", *moved((0, 0), (64, 60), turn), turn)
        for along in (*range(-69, -9, 6), *range(15, 75, 6)):
            if abs(along) != 45:
                town.put("BlastWall", *moved((0, 0), (along, 75), turn), turn, "olive")
    town.put("Warehouse", 34, -36, 0, "olive")
    town.put("Warehouse", 36, 42, 90, "olive")
    town.put("Mast", -26, -52)
    for z in (-46, -36, -26):
        for x in (-58, -46):
            town.put("Tent", x, z, 90)
    town.put("Flag", 9, 9)
    town.containers(-50, 36, 4, 2)
    town.build(("Barracks",), gaps=(2, 4), most=8)
    town.furnish(ARMY_JUNK, ())


def village(kinds, most, *landmarks, paved=False):
    def plan(town):
        town.crossroads(paved)
        for landmark in landmarks:
            town.put(*landmark)
        town.build(kinds, gaps=(2, 8), most=most)
        town.furnish()
    return plan


def ruins(town):
    town.yard(0, 0, 44, 44, "dirt")
    town.put("Keep", -12, 12)
    for turn in range(0, 360, 90):
        for along in (-16, 0, 16) if turn != 180 else (-16, 16):
            town.put("Ruin", *moved((0, 0), (along, 23), turn), turn + 180 * (along > 0))
    for x, z in ((6, 12), (-10, -6), (12, -8), (0, 0)):
        town.site.try_spot("outdoorLoot", town.at(x, z), 2)
    town.furnish(("Crates", "Tent", "Logs"), ("Bush",))


def outpost(landmark):
    def plan(town):
        town.put(landmark, 0, 14)
        town.put("Cabin", -15, -4, 90, town.roofs[0])
        town.put("Watchtower", 16, -2)
        town.furnish(trees=("Bush",))
    return plan


def settle(site):
    """Answers the towns with their plans, the roads and the tracks."""
    varno = Town(site, "Varno", (1440, 1480), 135, 10, ("tile", "tile", "rust", "barn"), bank=110)
    for z in range(1210, 1291, 10):  # the basin of the harbour
        site.land.level((395, z), 45, 1, SEA - 5)
    port = Town(site, "Port Selka", (540, 1250), 100, 0, ("seaRoof", "slateRoof"), SEA + 2.6)
    iron = Town(site, "Ironworks", (2200, 1950), 112, -15, ("rust", "felt"))
    ash = Town(site, "Fort Ash", (2160, 690), 108, 8, ("olive",))
    mill = Town(site, "Millbrook", (1150, 740), 78, 12, ("thatch", "thatch", "barn"))
    pine = Town(site, "Pinecrest", (850, 2150), 66, 25, ("copperRoof", "olive"))
    dune = Town(site, "Dunewick", (2580, 1380), 76, -8, ("seaRoof", "copperRoof", "tile"), SEA + 3.4)
    keep = Town(site, "Old Keep", (980, 1640), 36, 20, bank=30)
    horn = Town(site, "Greyhorn", (1600, 2280), 28, 0, ("slateRoof",), bank=25)
    gull = Town(site, "Gull Point", (420, 590), 30, 225, height=SEA + 8, bank=35)
    north = Town(site, "Northwatch", (2200, 2560), 58, 20, ("slateRoof", "barn"))
    towns = [
        (varno, capital), (port, harbour), (iron, works), (ash, fort), (keep, ruins), (horn, outpost("Mast")),
        (gull, outpost("Lighthouse")), (pine, village(("Cabin", "Cabin", "Barn"), 10, ("Watchtower", 34, 34))),
        (mill, village(FARMS, 12, ("Windmill", 44, 44, 220), ("Silo", -40, 42), ("Silo", -47, 42), paved=True)),
        (dune, village(("Villa", "Cottage", "BlueHouse", "Shop"), 14, ("WaterTower", -42, 42), paved=True)),
        (north, village(COTTAGES, 7, ("Lighthouse", 32, 42))),
    ]
    upper, lower = Bridge(site, (1790, 1090)), Bridge(site, (1680, 700))
    roads = [
        (varno.gate("W"), [(1080, 1420), (850, 1290)], port.gate("E")),
        (varno.gate("S"), [(1330, 1120), (1200, 950)], mill.gate("N")),
        (varno.gate("E"), [(1680, 1330), (1650, 1190)], upper.west),
        (upper.east, [(2020, 960), (2150, 900)], ash.gate("N")),
        (varno.gate("N"), [(1600, 1780), (1880, 1830)], iron.gate("W")),
        (mill.gate("E"), [(1440, 690)], lower.west),
        (lower.east, [(1900, 740)], ash.gate("W")),
        (mill.gate("W"), [(850, 760), (620, 930)], port.gate("S")),
        (iron.gate("S"), [(2330, 1650), (2400, 1420)], dune.gate("W")),
        (dune.gate("S"), [(2520, 1050), (2440, 760)], ash.gate("E")),
        (port.gate("N"), [(590, 1600), (660, 1860)], pine.gate("S")),
        (iron.gate("N"), [(2120, 2280)], north.gate("S")),
    ]
    tracks = [
        (pine.gate("E"), [(1090, 1940), (1300, 1800)], [varno.gate("N")[1]]),
        (pine.gate("N"), [(1080, 2400), (1400, 2560), (1800, 2620)], north.gate("W")),
        ([(1080, 1420)], [(1010, 1500)], keep.gate("S")),
        ([(1880, 1830)], [(1930, 2060), (1880, 2300), (1720, 2440), (1500, 2400), (1480, 2220)], horn.gate("S")),
        ([(850, 760)], [(660, 700)], gull.gate("S")),
        (mill.gate("S"), [(1040, 480), (820, 500)], [(660, 700)]),
        ([(2020, 960)], [(2090, 1250), (2080, 1520)], [(2330, 1650)]),
        (ash.gate("S"), [(1950, 470), (1830, 560)], [(1900, 740)]),
    ]
    return towns, lines(roads), lines(tracks)


def lines(ways):
    """Both ends of a way are written outwards, from their gates."""
    return [curve(start + between + end[::-1], 11) for start, between, end in ways]


def hamlets(site, ways):
    """A few houses wherever it is far to the next ones, and the land allows it."""
    found, land = [], site.land
    for line in ways:
        for index in range(14, len(line) - 14):
            point = line[index]
            others = [(middle, radius) for _, middle, radius in site.places] + [(each.middle, 70) for each in found]
            heights = [land.height(corner) for corner in rectangle(point, 90, 90)]
            if (all(math.dist(point, middle) > radius + 190 for middle, radius in others)
                    and min(heights) > SEA + 2.5 and max(heights) - min(heights) < 13):
                roofs = [site.dice.choice(("tile", "thatch", "slateRoof", "barn", "copperRoof"))]
                found.append(Town(site, None, point, 34, 0, roofs, bank=55))
                found[-1].streets.append((line[index - 2], line[index + 2], 5))
    return found


def make():
    site = Site("varno_town", SIZE, Land(SIZE, 512, height_at))
    site.has_sea = True
    towns, roads, tracks = settle(site)
    small = hamlets(site, roads + tracks)
    for line in tracks + roads:
        site.land.grade(line, 8)
    site.land.cover(dryness, woods)

    for line in tracks:
        site.track(line)
    for line in roads:
        site.road(line)
    for line in roads + tracks:
        for index in range(8, len(line) - 4, 24):
            if site.land.steepness(line[index]) < 0.1:
                site.spot("vehicles", line[index], heading(line[index], line[index + 1]))
    for town, plan in towns:
        plan(town)
    for hamlet in small:
        hamlet.build(FARMS, gaps=(2, 6), most=site.dice.randint(2, 4))
        hamlet.streets.clear()
        hamlet.furnish()
    for _ in range(260):
        site.try_spot("drops", site.anywhere((1500, 1500), 1150), 14, site.dice.uniform(0, 360))
        site.try_spot("spawns", site.anywhere((1500, 1500), 1200), 3, site.dice.uniform(0, 360))
    for middle, radius, yaw in FARMLAND:
        country.fields(site, middle, radius, yaw)
    country.wilderness(site, woods, 14)
    return site
