"""Firearms, after their icons. The hand closes around the origin, and they point along z."""
import math

from .loot import ON_GROUND, lure
from .solids import *


def grip(color="dark"):
    return box(color, (0.04, 0.13, 0.055), (0, -0.005, 0), turn=(16, 0, 0))


def rook():
    return [grip(), box("slate", (0.06, 0.095, 0.32), (0, 0.085, 0.08)),
            box("dark", (0.066, 0.08, 0.19), (0, 0.09, 0.32)),
            nose("dark", (0.045, 0.135, 0.19), (0, 0.065, -0.17), top=(1, 0.5)),
            tube("grey", 0.028, 0.17, (0, 0.095, 0.49)),
            box("dark", (0.042, 0.046, 0.06), (0, 0.095, 0.58)),
            box("gold", (0.04, 0.17, 0.07), (0, -0.03, 0.15), turn=(-18, 0, 0)),
            box("grey", (0.03, 0.03, 0.16), (0, 0.145, 0.06)),
            box("slate", (0.015, 0.05, 0.025), (0, 0.15, 0.4))], (0.095, 0.61)


def longwatch():
    return [grip("olive"), box("olive", (0.058, 0.07, 0.5), (0, 0.06, 0.17)),
            nose("olive", (0.05, 0.15, 0.22), (0, 0.04, -0.18), top=(1, 0.5)),
            tube("grey", 0.03, 0.82, (0, 0.1, 0.42)), box("dark", (0.05, 0.045, 0.09), (0, 0.1, 0.85)),
            box("dark", (0.04, 0.07, 0.07), (0, 0, 0.13)),
            tube("slate", 0.05, 0.28, (0, 0.175, 0.11), top=(1.5, 1.5)),
            tube("sky", 0.06, 0.012, (0, 0.175, 0.255), glow=True),
            box("dark", (0.02, 0.05, 0.13), (0, 0.135, 0.1)),
            *both(rod("dark", 0.016, (0.01, 0.08, 0.5), (0.06, -0.07, 0.57)))], (0.1, 0.9)


def gatecrasher():
    return [box("wood", (0.045, 0.07, 0.14), (0, 0.035, -0.02), turn=(-22, 0, 0)),
            nose("wood", (0.05, 0.14, 0.2), (0, 0.005, -0.17), top=(0.9, 0.5)),
            box("dark", (0.062, 0.1, 0.2), (0, 0.08, 0.12)), box("red", (0.066, 0.03, 0.08), (0, 0.095, 0.11)),
            tube("grey", 0.048, 0.4, (0, 0.108, 0.41)), tube("slate", 0.036, 0.32, (0, 0.06, 0.37)),
            box("wood", (0.074, 0.065, 0.17), (0, 0.05, 0.31))], (0.108, 0.61)


def wasp():
    return [grip(), box("gold", (0.062, 0.1, 0.31), (0, 0.09, 0.09)),
            box("dark", (0.066, 0.024, 0.2), (0, 0.095, 0.09)),
            tube("grey", 0.03, 0.13, (0, 0.09, 0.3)), box("grey", (0.034, 0.17, 0.05), (0, -0.04, 0.11)),
            box("dark", (0.036, 0.08, 0.04), (0, 0.005, 0.21)),
            box("dark", (0.022, 0.022, 0.14), (0, 0.12, -0.13)), box("dark", (0.03, 0.12, 0.022), (0, 0.07, -0.2)),
            box("dark", (0.02, 0.03, 0.03), (0, 0.152, 0.21))], (0.09, 0.365)


def keeper():
    return [grip("wood"), box("pale", (0.046, 0.055, 0.25), (0, 0.098, 0.075)),
            box("dark", (0.04, 0.03, 0.21), (0, 0.06, 0.07)),
            box("dark", (0.016, 0.04, 0.05), (0, 0.03, 0.06)), tube("grey", 0.024, 0.03, (0, 0.1, 0.21))], (0.1, 0.225)


# Those of titans lie on the fist.
def cannon():
    return [box("slate", (0.85, 0.9, 1.4), (0, 0, -0.1)), box("orange", (0.7, 0.72, 1), (0, 0, 1.05)),
            box("gold", (0.74, 0.12, 0.65), (0, 0.1, 1.05)),
            tube("grey", 0.42, 1.1, (0, 0, 2), sides=8), box("dark", (0.62, 0.58, 0.42), (0, 0, 2.6)),
            tube("black", 0.34, 0.02, (0, 0, 2.82), sides=8),
            *[box("dark", (0.89, 0.14, 0.7), (0, y, -0.2)) for y in (-0.15, 0.15)]], 2.85


def pile_driver():
    return [box("slate", (0.75, 0.75, 1), (0, 0, -0.3)), box("gold", (1, 1.05, 1.2), (0, 0, 0.75)),
            tube("grey", 0.4, 0.9, (0, 0, 1.75), sides=8),
            *[box("dark", (1.04, 1.09, 0.2), (0, 0, z)) for z in (0.5, 1)],
            tube("pale", 0.62, 0.9, (0, 0, 2.55), top=(0, 0)),
            cylinder("grey", (0.4, 0.45, 0.4), (0, 0.55, -0.35), sides=6)], 3


def starfall():
    return [nose("dark", (0.6, 0.6, 1.1), (0, 0, -0.2), top=(1.6, 1.6)), box("blue", (1.3, 1.3, 1.5), (0, 0.15, 1.1)),
            box("night", (1.16, 1.16, 0.06), (0, 0.15, 1.86)),
            box("white", (1.34, 1.34, 0.14), (0, 0.15, 1.4)),
            *[tube("red", 0.3, 0.3, (x, y + 0.15, 2.02), top=(0.2, 0.2)) for x in (-0.37, 0, 0.37)
              for y in (-0.37, 0, 0.37)]], 2.2


def furnace():
    return [box("slate", (0.75, 0.75, 1), (0, 0, 0.6)), tube("grey", 0.32, 1, (0, 0, 1.55)),
            tube("dark", 0.4, 0.55, (0, 0, 2.25), sides=8, top=(1.7, 1.7)),
            tube("orange", 0.45, 0.35, (0, 0, 2.68), top=(0, 0), glow=True),
            disc("gold", 0.36, 0.82, (0, 0, 0.6), sides=8),
            *both(tube("red", 0.6, 1.2, (0.31, 0.1, -0.45), sides=8),
                  tube("white", 0.63, 0.16, (0.31, 0.1, -0.55), sides=8))], 2.55


def long_lance():
    return [box("slate", (0.72, 0.85, 1.4), (0, 0, -0.05)), disc("teal", 0.52, 0.78, (0, 0, 0.1), sides=8, glow=True),
            box("teal", (0.14, 0.16, 2.9), (0, 0, 2.05), glow=True),
            *[nose("pale", (0.4, 0.22, 3.1), (0, y, 2.15), top=(0.5, 0.5)) for y in (-0.25, 0.25)],
            *[box("dark", (0.48, 0.8, 0.16), (0, 0, z)) for z in (1.3, 2.1)]], 3.7


def paperboy():
    chambers = [(0.42 * math.cos(math.radians(a)), 0.42 * math.sin(math.radians(a))) for a in range(30, 360, 60)]
    return [box("slate", (0.8, 0.85, 1.2), (0, 0, -0.25)), tube("green", 1.5, 0.95, (0, 0, 0.75), sides=12),
            tube("pale", 1.56, 0.16, (0, 0, 0.4), sides=12),
            *[tube("night", 0.3, 0.04, (x, y, 1.23)) for x, y in chambers],
            tube("dark", 0.82, 1.1, (0, 0, 1.7), sides=8), tube("grey", 0.86, 0.3, (0, 0, 2.2), sides=8, top=(1.2, 1.2)),
            tube("black", 0.8, 0.02, (0, 0, 2.36), sides=8)], 2.4


def lighthouse():
    return [box("slate", (0.75, 0.85, 1.3), (0, 0, -0.15)), box("violet", (0.95, 0.5, 0.8), (0, 0, 0)),
            tube("plasma", 0.24, 1.7, (0, 0, 1.3), glow=True),
            *[tube("pale", width, 0.14, (0, 0, z), sides=10)
              for width, z in ((1, 0.7), (0.86, 1.05), (0.72, 1.4), (0.58, 1.75))],
            tube("violet", 0.4, 0.4, (0, 0, 2.1), sides=10, top=(1.9, 1.9)),
            tube("plasma", 0.62, 0.04, (0, 0, 2.32), sides=10, glow=True),
            *both(box("dark", (0.1, 0.14, 1.5), (0.42, -0.2, 1.2), turn=(0, -8, 0)))], 2.4


def tin_opener():
    return [tube("olive", 0.66, 2.8, (0, 0, 0.6), sides=8),
            tube("dark", 0.95, 0.5, (0, 0, -1), sides=8, top=(0.7, 0.7)),
            tube("dark", 0.8, 0.25, (0, 0, 1.95), sides=8),
            tube("red", 0.7, 0.8, (0, 0, 2.45), sides=8, top=(0.1, 0.1)),
            tube("gold", 0.7, 0.18, (0, 0, -0.3), sides=8),
            box("slate", (0.26, 0.32, 0.7), (0, 0.47, 0.7)),
            box("sky", (0.2, 0.2, 0.04), (0, 0.5, 1.06), glow=True)], 2.85


def firearm(solids, height, length, seen_to, *more):
    points = [point(name, (0, height, length)) for name in ("firepoint", "muzzlepoint", "smokepoint")]
    return {"components": [model(solids, seenTo=seen_to)],
            "children": [*points, point("shellpoint", (0.04, height, 0.1)), *more]}


def kick(way, seconds):
    return {"keys": [{"at": 0, "Gun": (0, 0, 0), "Gun.move": (0, 0, 0)},
                     {"at": 0.02, "Gun": (-way * 70, 0, 0), "Gun.move": (0, 0, -way)},
                     {"at": seconds, "Gun": (0, 0, 0), "Gun.move": (0, 0, 0)}]}


def small_arm(solids, height, length, recoil):
    """It jumps back in the hands with each shot, and glows while it lies about."""
    gun = firearm(solids, height, length, 90, point("scopepoint", (0, height + 0.05, 0.07)))
    gun["components"][0]["Model"] = {"material": ON_GROUND, **gun["components"][0]["Model"]}
    points = {"mFirePoint": "firepoint", "mMuzzlePoint": "muzzlepoint", "mSmokePoint": "smokepoint",
              "mShellPoint": "shellpoint", "mScope": "scopepoint", "mSliencer": "muzzlepoint"}
    return {"layer": "PickableItem",
            "components": [{"SphereCollider": {"radius": 0.35, "center": (0.15, 0, 0.15), "trigger": True}},
                           {"JovMaterialChange": {"mMats": [ON_GROUND, {}], "mRendererLod0": "Gun"}},
                           {"ClipPlayer": {"clips": [{"name": "Attack", "clip": kick(*recoil)}]}},
                           {"JovWeaponBaseView": {"lure": "Lure",
                                                  **{field: f"Gun/{name}" for field, name in points.items()}}}],
            # On the ground it lies on its side.
            "children": [{"name": "Gun", **gun}, lure(1.1, position=(-0.07, 0, 0.15), rotation=(0, 0, -90), active=False)]}


TEMPLATES = {}
for look, recoil in ((rook, (0.04, 0.1)), (longwatch, (0.1, 0.35)), (gatecrasher, (0.11, 0.3)), (wasp, (0.025, 0.07)),
                     (keeper, (0.05, 0.15))):
    solids, (height, length) = look()
    TEMPLATES[f"Weapons/{look.__name__}"] = small_arm(solids, height, length, recoil)
for look in (cannon, pile_driver, starfall, furnace, long_lance, paperboy, lighthouse, tin_opener):
    solids, length = look()
    TEMPLATES[f"TitanWeapons/{look.__name__}"] = firearm(moved(solids, (0, 0.6, 0.35)), 0.6, length + 0.35, 400)

# This one is for pilots to carry, at a quarter of the size.
LAUNCHER = TEMPLATES["TitanWeapons/tin_opener"]
LAUNCHER["children"] = [{"name": "Gun", "scale": (0.25, 0.25, 0.25), "components": LAUNCHER.pop("components")},
                        *(point(each["name"], [x / 4 for x in each["position"]]) for each in LAUNCHER["children"])]
LAUNCHER["components"] = [{"JovWeaponBaseView": {"mFirePoint": "firepoint", "mMuzzlePoint": "muzzlepoint",
                                                 "mSmokePoint": "smokepoint", "mShellPoint": "shellpoint"}}]
