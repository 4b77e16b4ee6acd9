"""A fishing village to be looked at from one place, behind the screens that come before the lobby."""
import math

from . import country
from .island import COTTAGES, TERRACES, dryness
from .land import SEA, Land
from .plane import Noise, fade
from .site import Site
from .town import Town

HILLS, WOODS = Noise("backdrop hills", 110), Noise("backdrop woods", 80)
CAMERA = {"name": "Camera", "tag": "MainCamera", "position": (286, SEA + 12, 120), "rotation": (3, 14, 0),
          "components": [{"Camera": {"fieldOfView": 45}}]}


def height_at(x, z):
    inland = min(z - 195 + 70 * fade(60, 170, abs(x - 300)) + 12 * HILLS(x, z), x - 20, 620 - x, 630 - z)
    peak = 46 * fade(190, 0, math.dist((x, z), (470, 490)))
    return SEA + max(-9, min(inland * 0.12, 3)) + fade(70, 230, inland) * (22 + 12 * HILLS(z, x) + peak)


def woods(x, z):
    return fade(0, 0.4, WOODS(x, z) + 0.2)


def make():
    site = Site("backdrop", 640, Land(640, 128, height_at))
    site.has_sea = True
    town = Town(site, None, (300, 252), 66, 0, ("tile", "tile", "rust", "seaRoof"), SEA + 2.6, 22)
    site.land.level((384, 212), 8, 18, SEA + 4)
    site.land.level((290, 385), 8, 25)
    site.land.cover(dryness, woods)
    site.place("Lighthouse", (384, 212))
    site.place("Windmill", (290, 385), 170)
    town.street((-58, -40), (58, -40))
    town.street((-6, -40), (-6, 66))
    town.street((-6, 2), (60, 2))
    town.site.take([town.at(-60, -70), town.at(60, -70), town.at(60, -46), town.at(-60, -46)])
    town.put("Church", 20, 26, 180)
    for x, name, roof in ((-46, "Cottage", "seaRoof"), (-32, "RoseHouse", "rust"), (-20, "TownHouse", "tile"),
                          (8, "BlueHouse", "tile"), (23, "Shop", "seaRoof"), (38, "RoseHouse", "slateRoof")):
        town.put(name, x, -25, 180, roof)
    town.put("Pier", -22, -76, y=SEA + 2.64)  # LoginScene has its figures on it
    for x, z, yaw, colour in ((-29, -88, 175, "tile"), (2, -88, 60, "seaRoof"), (26, -84, 115, "hazard")):
        town.put("Boat", x, z, yaw, colour, SEA)
    for x, colour in ((-4, "tile"), (3, "seaRoof")):
        town.put("Stall", x, -51, 0, colour)
    town.build(TERRACES + ("Shop",), TERRACES + COTTAGES, (0, 0.3), 9)
    town.furnish()
    country.fields(site, (350, 380), 130, 20, 36, 50)
    country.wilderness(site, woods, 14)
    return site
