"""What lies about to be picked up: in the strong colours of its icon, and larger than life so that it is found."""
import math

from .pilots import EQUIPMENT
from .solids import *


def ammo(color, rounds, height, case="gold", tip="orange"):
    xs = [(i - (rounds - 1) / 2) * 0.3 / rounds for i in range(rounds)]
    return [box(color, (0.38, 0.16, 0.22), (0, 0.08, 0)), box("white", (0.2, 0.07, 0.226), (0, 0.08, 0)),
            *[cylinder(case, (0.06, height, 0.06), (x, 0.16 + height / 2, 0), sides=5) for x in xs],
            *[cylinder(tip, (0.06, 0.06, 0.06), (x, 0.19 + height, 0), sides=5, top=(0.2, 0.2)) for x in xs if tip]]


def red_cross(size, at, depth):
    return [box("red", (size, size / 3, depth), at), box("red", (size / 3, size, depth), at)]


def can(color, band, width=0.18, height=0.3):
    return [cylinder(color, (width, height, width), (0, height / 2, 0), sides=8),
            cylinder(band, (width + 0.01, height / 3, width + 0.01), (0, height / 2, 0), sides=8, glow=True),
            cylinder("steel", (width * 0.6, 0.04, width * 0.6), (0, height + 0.02, 0), sides=6)]


def scope(length, lens):
    return [tube("slate", 0.05, length, (0, 0.045, 0), top=(1.4, 1.4)),
            tube(lens, 0.058, 0.01, (0, 0.045, length / 2), glow=True),
            box("dark", (0.03, 0.03, length / 2), (0, 0.012, 0))]


# Lit from within, so that it is found in a dark room.
ON_GROUND = {"_Glow": 0.45}


def pickable(solids, reach=0.3, height=0.15, **more):
    """What the player's scan finds is its collider."""
    return {"layer": "PickableItem",
            "components": [model(solids, material=ON_GROUND, **more),
                           {"SphereCollider": {"radius": reach, "center": (0, height, 0), "trigger": True}}]}


def lure(width, **place):
    """A spot of light under what is slim and dark."""
    spot = cylinder("#FFE08A90", (width, width / 40, width), (0, width / 50, 0), sides=12, glow=True)
    return {"name": "Lure", **place, "components": [model([spot], seenTo=50)]}


def accessory(solids):
    template = {**pickable(solids, reach=0.14, height=0.07, seenTo=50), "children": [lure(0.34)]}
    template["components"] += [{"JovMaterialChange": {"mMats": [ON_GROUND, {"_Glow": 0}], "mRendererLod0": "."}},
                               {"JovWeaponComponentBaseView": {"lure": "Lure"}}]
    return template


def air_drop():
    """Its origin is a metre above the ground that it stands on."""
    crate = [box("red", (1.4, 1.1, 1.4), (0, 0.67, 0)), box("blue", (1.5, 0.3, 1.5), (0, 1.2, 0)),
             box("wood", (1.55, 0.12, 1.55), (0, 0.06, 0)),
             *both(box("gold", (0.1, 1.26, 1.53), (0.4, 0.74, 0))), box("gold", (1.53, 1.26, 0.1), (0, 0.74, 0))]
    rim = [(2.5 * math.sin(i * math.pi / 3), 5, 2.5 * math.cos(i * math.pi / 3)) for i in range(6)]
    chute = [cylinder("white", (5.4, 0.9, 5.4), (0, 5.45, 0), sides=12, top=(0.82, 0.82)),
             cylinder("red", (4.43, 0.7, 4.43), (0, 6.25, 0), sides=12, top=(0.58, 0.58)),
             cylinder("white", (2.57, 0.3, 2.57), (0, 6.75, 0), sides=12, top=(0.15, 0.15)),
             *[rod("pale", 0.03, (0, 1.35, 0), end) for end in rim]]
    return {**pickable(moved(crate, (0, -1, 0)), reach=1, height=-0.4, shadow=1.2),
            "children": [{"name": "jiangluosan", "components": [model(moved(chute, (0, -1, 0)))]},
                         {"name": "Bulk", "components": [{"BoxCollider": {"size": (1.4, 1.35, 1.4),
                                                                          "center": (0, -0.325, 0)}}]}]}


def worn(name):
    solids = EQUIPMENT[name]
    if name.startswith(("helmet", "vest")):
        return moved(solids, (0, 0.08 if name.startswith("helmet") else -0.03, 0))
    return both(*moved(solids, (0.11, 0.34 if name.startswith("legs") else 0.08, 0)))


ON_THE_GROUND = {
    "Ammo/shells": ammo("wood", 3, 0.12, "red", None), "Ammo/9mm": ammo("orange", 3, 0.05),
    "Ammo/45": ammo("red", 2, 0.05),
    "Ammo/556": ammo("green", 4, 0.1), "Ammo/762": ammo("blue", 3, 0.12), "Ammo/300": ammo("violet", 2, 0.15),
    "Supplies/bandage": [disc("white", 0.2, 0.22, (0, 0.1, 0), sides=8),
                         disc("red", 0.206, 0.06, (0, 0.1, 0), sides=8),
                         box("white", (0.22, 0.012, 0.26), (0, 0.01, 0.15))],
    "Supplies/medkit": [box("white", (0.44, 0.3, 0.18), (0, 0.15, 0)), *red_cross(0.2, (0, 0.15, 0), 0.19),
                        box("red", (0.18, 0.04, 0.05), (0, 0.32, 0))],
    "Supplies/drink": can("green", "gold", 0.15, 0.26), "Supplies/energy": can("blue", "sky", 0.24, 0.38),
    "Supplies/repair": can("orange", "white", 0.24, 0.38),
    "Supplies/score": [tube("gold", 0.45, 0.07, (0, 0.3, 0), glow=True), tube("orange", 0.3, 0.09, (0, 0.3, 0))],
    "fuel_can": [box("red", (0.36, 0.44, 0.17), (0, 0.22, 0)), box("dark", (0.2, 0.04, 0.04), (-0.04, 0.49, 0)),
                 cylinder("gold", (0.07, 0.12, 0.07), (0.13, 0.48, 0), sides=6, turn=(0, 0, -25)),
                 *both(box("#C94A55", (0.04, 0.4, 0.18), (0, 0.22, 0), turn=(0, 0, 35)))],
    "Packages/belongings": [disc("olive", 0.46, 0.9, (0, 0.22, 0), sides=8),
                            *both(disc("leather", 0.48, 0.07, (0.22, 0.22, 0), sides=8)),
                            box("leather", (0.44, 0.04, 0.06), (0, 0.5, 0)),
                            box("gold", (0.2, 0.14, 0.48), (0, 0.22, 0))],
    **{f"Equipment/{name}": worn(name) for name in EQUIPMENT},
}
# These keep their true size, since they go onto a weapon.
ACCESSORIES = {
    "Accessories/14001": [tube("mist", 0.055, 0.13, (0, 0, 0.06)),
                          *[tube("dark", 0.06, 0.014, (0, 0, z)) for z in (0.04, 0.07, 0.1)]],
    "Accessories/14002": [tube("grey", 0.06, 0.22, (0, 0, 0.1)), tube("dark", 0.066, 0.03, (0, 0, 0))],
    "Accessories/14003": scope(0.13, "sky"), "Accessories/14005": scope(0.24, "red"),
    "Accessories/14004": [nose("wood", (0.05, 0.16, 0.26), (0, 0.08, 0), top=(1, 0.4)),
                          box("dark", (0.056, 0.17, 0.03), (0, 0.08, -0.14))],
    "Accessories/14006": [box("slate", (0.05, 0.24, 0.09), (0, 0.12, 0), turn=(-12, 0, 0)),
                          tube("gold", 0.03, 0.08, (0, 0.25, -0.025))],
    "Accessories/14007": [cylinder("dark", (0.05, 0.15, 0.05), (0, 0.075, 0), sides=6),
                          box("orange", (0.05, 0.035, 0.13), (0, 0.165, 0))],
}

TEMPLATES = {
    **{f"Items/{name}": pickable(solids, shadow=0.3, seenTo=70) for name, solids in ON_THE_GROUND.items()},
    **{f"Items/{name}": accessory(solids) for name, solids in ACCESSORIES.items()},
    "Items/Packages/air_drop": air_drop(),
}
