"""A fishing village to be looked at from one place, behind the screens that come before the lobby."""
import math

from . import country
from .island import COTTAGES, TERRACES, dryness
from .land import SEA, Land
from .plane import Noise, fade
from .site import Site
from .town import Town

HILLS, WOODS = Noise("backdrop hills", 110), Noise("backdrop woods", 80)
CAMERA = {"name": "Camera", "tag": "MainCamera", "position": (286, SEA + 15, 112), "rotation": (5, 8, 0),
          "components": [{"Camera": {"fieldOfView": 45}}]}


def height_at(x, z):
    inland = min(z - 195 + 70 * fade(60, 170, abs(x - 300)) + 12 * HILLS(x, z), x - 20, 620 - x, 630 - z)
    peak = 70 * fade(220, 0, math.dist((x, z), (400, 480)))
    return SEA + max(-9, min(inland * 0.12, 3)) + fade(30, 190, inland) * (26 + 14 * HILLS(z, x) + peak)


def woods(x, z):
    return fade(0, 0.4, WOODS(x, z) + 0.2)


def make():
    site = Site("backdrop", 640, Land(640, 128, height_at))
    site.has_sea = True
    town = Town(site, None, (300, 252), 58, 0, ("tile", "tile", "rust", "seaRoof"), SEA + 2.6, 22)
    site.land.level((378, 196), 8, 18, SEA + 4)
    site.land.level((236, 372), 8, 25)
    site.land.cover(dryness, woods)
    site.place("Lighthouse", (378, 196))
    site.place("Windmill", (236, 372), 170)
    town.street((-48, -32), (48, -32))
    town.street((0, -32), (0, 58))
    town.site.take([town.at(-60, -70), town.at(60, -70), town.at(60, -38), town.at(-60, -38)])
    town.put("Church", 24, 18, 180)
    town.put("Pier", -22, -76, y=SEA + 2.64)
    for x, z, yaw, colour in ((-29, -88, 175, "tile"), (2, -84, 60, "seaRoof"), (26, -84, 115, "hazard")):
        town.put("Boat", x, z, yaw, colour, SEA)
    for x, colour in ((2, "tile"), (9, "seaRoof")):
        town.put("Stall", x, -43, 0, colour)
    town.build(TERRACES + ("Shop",), TERRACES + COTTAGES, (0, 1), 12)
    town.furnish()
    country.fields(site, (260, 360), 110, 20, 36, 50)
    country.wilderness(site, woods, 14)
    return site
