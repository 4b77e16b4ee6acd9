"""The titans, after their portraits: seven metres on the skeleton of a pilot."""
from .skeleton import TITAN, bones, on_show
from .solids import *

POINTS = {
    "Hips": [point("LeftWaist", (-1.4, 0, 0), rotation=(90, 0, 0)),
             point("RightWaist", (1.4, 0, 0), rotation=(90, 0, 0))],
    "Chest": [point("LeftBack", (-0.7, -0.3, -1.4), rotation=(-90, 0, 0)),
              point("RightBack", (0.7, -0.3, -1.4), rotation=(-90, 0, 0))],
    "HandL": [point("LeftHand", (0, 0, 0))],
    "HandR": [point("RightHand", (0, 0, 0), children=[point("ShowMuzzle", (0, 0.6, 2.8))])],
}
HIT_PARTS = {
    "Head": ("Head", (1.1, 0.9, 1.2), (0, 0.4, 0.2)),
    "Chest": ("Body", (2.7, 2.9, 2), (0, 0.6, 0)),
    "Arm": ("Arm", (1.2, 1.9, 1.3), (0, -0.3, 0)),
    "Forearm": ("Arm", (0.95, 1.9, 0.95), (0, -0.95, 0)),
    "Thigh": ("Leg", (0.9, 1.5, 1), (0, -0.7, 0)),
    "Shin": ("Foot", (1.15, 1.9, 1.3), (0, -0.95, 0.1)),
}
SLOTS = ["LeftHand", "RightHand", "LeftBack", "RightBack", "LeftWaist", "RightWaist", "Body", "ShowMuzzle"]


def frame(thick):
    """The joints and struts under the armour."""
    return [
        *on("Hips", taper("slate", (0.7, 0.8, 0.9), (0, -0.15, 0), top=(2.1, 1.35)),
            disc("dark", 0.7, 1.7, (0, -0.15, 0), sides=8)),
        *on("Chest", cylinder("dark", (1.25 * thick, 0.9, 1.05), (0, 0.1, 0), sides=8),
            disc("dark", 0.7, 3.6, (0, 1.6, 0), sides=6)),
        *both(*on("ArmR", box("slate", (0.62 * thick, 1.3, 0.68 * thick), (0, -0.65, 0))),
              *on("ForearmR", disc("dark", 0.72 * thick, 0.78 * thick, sides=8)),
              *on("HandR", box("dark", (0.62, 0.62, 0.62)), box("grey", (0.66, 0.5, 0.2), (0, -0.02, 0.36)),
                  box("grey", (0.18, 0.2, 0.45), (-0.36, 0.2, 0.15))),
              *on("ThighR", taper("slate", (0.7 * thick, 1.4, 0.8 * thick), (0, -0.7, 0), top=(1.2, 1.25))),
              *on("ShinR", disc("dark", 0.85 * thick, 0.86 * thick, sides=8)),
              *on("FootR", disc("dark", 0.55, 0.7, sides=6))),
    ]


def anvil():
    """Broad and heavy."""
    return [
        *frame(1),
        *on("Chest", taper("orange", (2, 1.1, 1.6), (0, 0.8, 0.05), top=(1.35, 1.35)),
            taper("orange", (2.7, 0.75, 2.16), (0, 1.725, 0.05), top=(0.9, 0.78)),
            box("dark", (1.6, 0.75, 0.4), (0, 0.98, 0.92), turn=(14, 0, 0)),
            *[box("gold", (0.16, 0.45, 0.06), (x, 0.93, 1.12), turn=(14, 0, 0), glow=True)
              for x in (-0.48, -0.16, 0.16, 0.48)],
            box("white", (0.5, 0.16, 0.05), (0.8, 1.7, 1.03), turn=(-17, 0, 0)),
            box("slate", (1.9, 1.4, 0.5), (0, 1.25, -1.05)),
            *both(cylinder("grey", (0.36, 1.1, 0.36), (0.85, 2.3, -0.85), sides=6))),
        *on("Head", taper("slate", (1.15, 0.8, 1.15), (0, 0.38, 0.2), top=(0.82, 0.8)),
            box("dark", (0.7, 0.22, 0.2), (0, 0.1, 0.76)),
            box("sky", (0.82, 0.2, 0.12), (0, 0.46, 0.69), glow=True),
            box("steel", (0.05, 0.8, 0.05), (-0.5, 1, -0.1))),
        *on("Hips", taper("orange", (0.45, 0.7, 0.2), (0, -0.2, 0.6), top=(1.8, 1))),
        *both(*on("ArmR", box("orange", (1.25, 0.8, 1.5), (0.15, 0, 0)),
                  taper("orange", (1.25, 0.35, 1.5), (0.15, 0.575, 0), top=(0.7, 0.75)),
                  box("gold", (1.29, 0.2, 1.54), (0.15, 0.1, 0))),
              *on("ForearmR", taper("orange", (1, 1.05, 1.05), (0, -0.72, 0), top=(0.82, 0.82)),
                  box("dark", (1.04, 0.14, 1.09), (0, -1.15, 0))),
              *on("ShinR", taper("orange", (1.25, 1.2, 1.35), (0, -0.8, 0), top=(0.76, 0.75)),
                  taper("gold", (0.7, 0.6, 0.3), (0, -0.05, 0.52), top=(0.8, 0.6))),
              *on("FootR", taper("slate", (1.3, 0.45, 2), (0, -0.225, 0.25), top=(0.9, 0.7), shift=(0, -0.15)),
                  taper("orange", (1.1, 0.36, 0.6), (0, -0.26, 1.1), top=(0.9, 0.4), shift=(0, -0.15)))),
    ]


def kestrel():
    """Slim, with wings."""
    return [
        *frame(0.72),
        *on("Chest", taper("blue", (1, 1.25, 1), (0, 0.9, 0.05), top=(2.6, 1.7)),
            taper("blue", (2.6, 0.5, 1.7), (0, 1.775, 0.05), top=(0.75, 0.6)),
            taper("white", (0.06, 0.95, 0.2), (0, 1.05, 0.74), top=(17, 1), turn=(15, 0, 0)),
            *both(taper("sky", (1.35, 2.9, 0.16), (1.75, 2.45, -0.95), top=(0.12, 1), turn=(-10, 0, -30)),
                  taper("white", (0.8, 2, 0.12), (2.25, 1.45, -1.05), top=(0.1, 1), turn=(-8, 0, -68)),
                  cylinder("slate", (0.65, 1.3, 0.65), (0.55, 1.05, -0.95), sides=6, top=(0.7, 0.7)),
                  cylinder("teal", (0.45, 0.12, 0.45), (0.55, 0.36, -0.95), sides=6, glow=True))),
        *on("Head", taper("slate", (0.4, 0.4, 0.6), (0, 0.15, 0.25), top=(2.1, 1.7)),
            taper("slate", (0.84, 0.5, 1.02), (0, 0.6, 0.25), top=(0.75, 0.7)),
            box("gold", (0.74, 0.15, 0.14), (0, 0.48, 0.69), glow=True),
            taper("white", (0.1, 0.5, 0.8), (0, 1.05, 0.15), top=(1, 0.2), shift=(0, -0.55))),
        *both(*on("ArmR", taper("blue", (0.95, 0.7, 1.1), (0, 0.1, 0), top=(0.7, 0.6), shift=(0.3, 0))),
              *on("ForearmR", taper("blue", (0.55, 1.15, 0.6), (0, -0.72, 0), top=(1.35, 1.35))),
              *on("ThighR", taper("blue", (0.6, 1, 0.4), (0.03, -0.6, 0.28), top=(1.35, 1.3))),
              *on("ShinR", taper("slate", (0.42, 1.4, 0.45), (0, -0.72, 0), top=(1.4, 1.7)),
                  taper("white", (0.2, 1.2, 0.22), (0, -0.3, 0.38), top=(2.6, 1.2), turn=(8, 0, 0))),
              *on("FootR", taper("blue", (0.85, 0.45, 1.9), (0, -0.225, 0.3), top=(0.7, 0.35), shift=(0, -0.3)))),
    ]


def harrow():
    """On four feet, with two cannons on its back. Each leg forks at the knee."""
    green = "#3DB88D"
    return [
        *frame(0.85),
        *on("Chest", taper(green, (2, 0.9, 1.7), (0, 0.65, 0.1), top=(1.6, 1.5)),
            taper(green, (3.2, 0.95, 2.55), (0, 1.575, 0.1), top=(0.68, 0.65)),
            box("dark", (1.9, 0.62, 0.5), (0, 1.2, 1.2)),
            *[tube("red", 0.34, 0.1, (x, 1.2, 1.46), sides=8, glow=True) for x in (-0.55, 0, 0.55)],
            box("gold", (1, 0.16, 0.12), (0, 0.5, 1.08), turn=(25, 0, 0)),
            *both(cylinder("grey", (0.58, 2, 0.58), (1.1, 2.5, -0.35), sides=8, turn=(22, 0, 0)),
                  cylinder("dark", (0.76, 0.45, 0.76), (1.1, 3.4, 0.015), sides=8, turn=(22, 0, 0)),
                  box("slate", (0.9, 0.9, 1), (1.1, 1.65, -0.75)))),
        *on("Head", cylinder("slate", (1.1, 0.55, 1.2), (0, 0.22, 0.2), sides=8, top=(0.7, 0.7)),
            box("red", (0.4, 0.12, 0.12), (0, 0.28, 0.68), glow=True)),
        *both(*on("ArmR", ball(green, (1.15, 1.15, 1.15), (0.1, 0, 0), sides=8)),
              *on("ForearmR", cylinder(green, (0.9, 1.05, 0.9), (0, -0.75, 0), sides=6, top=(0.75, 0.75))),
              *on("ShinR", box("slate", (0.5, 1.4, 0.6), (-0.2, -0.72, 0)),
                  rod("slate", 0.45, (0, 0, 0), (1.05, 0.1, 0)), rod("slate", 0.45, (1.05, 0.1, 0), (1.3, -1.45, 0)),
                  ball(green, (0.9, 0.9, 0.9), (1.05, 0.1, 0), sides=6),
                  taper(green, (0.6, 0.8, 0.3), (-0.1, -0.25, 0.42), top=(1.2, 1))),
              *on("FootR", *[taper(green, (0.9, 0.55, 1.5), (x, -0.175, 0.1), top=(0.7, 0.55)) for x in (-0.2, 1.3)])),
    ]


# On show, a glow around the head can point out where it is weak, and the hand has a flash to fire with.
WEAK_SPOT = {"name": "WeakSpot", "components": [model([ball("white", (2.1, 1.9, 2.1), (0, 0.45, 0.15), tinted=True)],
                                                      material={"_Color": "#00000000"})]}
FLASH = {"name": "RightHand", "children": [{"name": "ShowMuzzle", "components": [{"ParticleSystem": {
    "loop": True, "playOnAwake": False,
    "sprays": [{"rate": 6, "life": 0.1, "size": (0.9, 1.3), "colors": ("blaze", "flame"), "glow": 1}]}}]}]}
ON_SHOW = {
    "name": "Body",
    "components": [{"TFTitanShowReplaceMaterials": {"renderer": "WeakSpot",
                                                    "material": {"_Color": "#FF3040A0", "_Glow": 1}}}],
    "children": [on_show(bones(TITAN, {}, HIT_PARTS), {"Head": [WEAK_SPOT], "HandR": [FLASH]})]}

TEMPLATES = {"Titans/Titan": {
    "slots": SLOTS,
    "components": [{"Animator": {"controller": "Titan"}},
                   {"AimSolver": {"bone": "Chest", "aimWeight": 0, "mostTurn": 55}}],
    "children": [{"name": "Body", "children": [bones(TITAN, POINTS, HIT_PARTS)]}, point("CameraAttach", (0, 6.5, 0))],
}}
for look in (anvil, kestrel, harrow):
    path = f"Titans/Looks/{look.__name__}"
    solids = [solid | {"tinted": True} for solid in look()]
    TEMPLATES[path] = {"use": "Titans/Titan", "children": [{"name": "Body", "components": [model(solids, shadow=2.6)]}]}
    TEMPLATES[f"Titans/{look.__name__}_show"] = {"use": path, "children": [ON_SHOW]}
