"""The range on which a new player learns. He walks north along x = 119, where TutorialInfo has its points."""
from . import country
from .building import around
from .land import Land
from .plane import Noise, curve, fade, moved, rectangle
from .props import landmark
from .site import Site
from .town import Town

SIZE, MIDDLE, FLOOR = 238, 119, 30
HILLS, WOODS = Noise("range hills", 80), Noise("range woods", 45)


def outside(x, z):
    return max(abs(x - MIDDLE), abs(z - MIDDLE))


def height_at(x, z):
    return FLOOR + fade(128, 240, outside(x, z)) * (32 + 18 * HILLS(x, z))


def woods(x, z):
    return fade(0.2, 0.6, 0.5 * WOODS(x, z) + fade(70, 125, outside(x, z)) * 0.65)


def stockade(site):
    wall = landmark("Stockade", 29.5, 0.6, 3.6)
    wall.box((-14.75, 14.75), (-0.5, 3.6), (-0.2, 0.2), "logs")
    wall.trim((-14.75, 14.75), (2.5, 2.8), (-0.3, 0.3), "bark")
    for post in range(6):
        wall.trim(around(post * 4.92 - 12.3, 0.5), (0, 4.1), (-0.35, 0.35), "bark")
    for turn in range(0, 360, 90):
        for piece in range(8):
            site.place("Stockade", moved((MIDDLE, MIDDLE), ((piece - 3.5) * 29.5, -117.5), turn), turn)


def lanes(camp):
    """Targets at 15, 30, 50 and 75 m."""
    camp.yard(-34, 4, 40, 92, "burlap", keep_free=True)
    camp.site.paint.add(rectangle(camp.at(-34, -36), 40, 0.4), "marking")
    for lane, distance in enumerate((15, 30, 50, 75)):
        x = -19 - lane * 10
        camp.put("Sandbags", x, -34.5)
        camp.site.spot("outdoorLoot", camp.at(x + 3, -38))
        camp.site.paint.add(rectangle(camp.at(x - 5, 4), 0.25, 80), "marking")
        for side in (-2, 2):
            camp.put("Target", x + side, distance - 36, 180)
    for x in range(-52, -12, 6):
        camp.put("BlastWall", x, 48)


def make():
    site = Site("jiaoxue", SIZE, Land(512, 128, height_at, MIDDLE - 256))
    camp = Town(site, None, (MIDDLE, MIDDLE), 72, roofs=("olive",), bank=1)
    site.land.cover(lambda x, z: fade(-0.3, 0.7, HILLS(z, x)), woods)
    stockade(site)
    site.track(curve([camp.at(0, -100), camp.at(0, 100)], 10))
    site.track(curve([camp.at(0, -12), camp.at(30, -10), camp.at(62, 0), camp.at(70, 40), camp.at(0, 70)], 6))
    site.take(rectangle(camp.middle, 12, 130))
    lanes(camp)
    for each in (("Barracks", 20, -52, -90), ("Cottage", 22, 8, -90, "thatch"), ("Shop", 24, 32, -90, "olive"),
                 ("Barn", 48, 20, 180, "slateRoof"), ("Watchtower", -18, -60), ("Watchtower", -14, 66, 180),
                 ("Flag", 7, -40, 90), ("Flag", -7, -40, -90), ("Tent", 40, -36), ("Tent", 47, -36), ("Tent", 54, -36),
                 ("Crates", 7, -30, 90), ("Barrier", -6, 6), ("Sandbags", 6, 18), ("Wreck", -7, 28, 25),
                 ("Barrier", 6, 36), ("WaterTower", 44, -60), ("Container", 30, -24, 90, "olive")):
        camp.put(*each)
    site.spot("team1", camp.at(0, -50))
    site.spot("team2", camp.at(0, 40), 180)
    site.spot("vehicles", camp.at(30, -10), 85)
    site.spot("drops", camp.at(0, 55))
    camp.furnish(("Crates", "Barrels", "Logs"))
    country.wilderness(site, woods, 12)
    return site
