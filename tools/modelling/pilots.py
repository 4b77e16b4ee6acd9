"""The pilots, after their portraits, and what they wear."""
from .skeleton import PILOT, bones, on_show
from .solids import *

POINTS = {
    "Hips": [point("Hip", (0, 0, 0)), point("LeftWaist", (-0.22, -0.02, 0), rotation=(90, 0, 0)),
             point("RightWaist", (0.22, -0.02, 0), rotation=(90, 0, 0))],
    "Chest": [point("LeftBack", (-0.12, 0.12, -0.19), rotation=(80, -90, 0)),
              point("RightBack", (0.12, 0.12, -0.19), rotation=(80, 90, 0)), point("Backpack", (0, 0.24, -0.13))],
    # A hat takes the place of the hair.
    "Head": [point("HeadMid", (0, 0.16, 0)), point("Hair", (0, 0, 0))],
    "HandL": [point("LeftHand", (0, 0, 0))],
    "HandR": [point("RightHand", (0, 0, 0))],
}
HIT_PARTS = {
    "Head": ("Head", (0.27, 0.3, 0.27), (0, 0.16, 0)),
    "Chest": ("Body", (0.4, 0.66, 0.27), (0, 0.13, 0)),
    "Arm": ("Arm", (0.14, 0.34, 0.14), (0, -0.12, 0)),
    "Forearm": ("Arm", (0.12, 0.36, 0.12), (0, -0.18, 0)),
    "Thigh": ("Leg", (0.19, 0.42, 0.2), (0, -0.22, 0)),
    "Shin": ("Foot", (0.16, 0.49, 0.19), (0, -0.245, 0.01)),
}
SLOTS = ["Hip", "LeftHand", "RightHand", "LeftBack", "RightBack", "Backpack", "HeadMid", "ParachuteRoot", "LeftWaist",
         "RightWaist"]


def figure(skin, coat, trousers, boots, gloves, broad, sleeves=None):
    chest = 0.32 * broad
    return [
        *on("Hips", box(trousers, (0.35, 0.18, 0.22), (0, -0.03, 0)), box(boots, (0.36, 0.06, 0.235), (0, 0.06, 0)),
            box("gold", (0.07, 0.05, 0.02), (0, 0.06, 0.12))),
        *on("Chest", taper(coat, (chest, 0.34, 0.21), (0, 0.15, 0), top=(1.28, 1.24)),
            taper(coat, (chest * 1.28, 0.12, 0.26), (0, 0.38, 0), top=(0.8, 0.7))),
        *on("Head", box(skin, (0.1, 0.1, 0.1), (0, 0, 0)),
            taper(skin, (0.17, 0.08, 0.19), (0, 0.06, 0.01), top=(1.41, 1.26)),
            box(skin, (0.24, 0.19, 0.24), (0, 0.195, 0.01)),
            *both(box("black", (0.032, 0.045, 0.01), (0.056, 0.18, 0.131)))),
        *both(*on("ArmR", taper(coat, (0.105, 0.31, 0.115), (0, -0.155, 0), top=(1.3, 1.3)),
                  taper(coat, (0.137, 0.055, 0.15), (0, 0.027, 0), top=(0.6, 0.7), shift=(-0.025, 0))),
              *on("ForearmR", taper(sleeves or coat, (0.08, 0.28, 0.085), (0, -0.115, 0), top=(1.3, 1.3))),
              *on("HandR", box(gloves, (0.085, 0.11, 0.105)), box(gloves, (0.035, 0.04, 0.07), (-0.045, 0.03, 0.04))),
              *on("ThighR", taper(trousers, (0.14, 0.46, 0.15), (0, -0.21, 0), top=(1.25, 1.35))),
              *on("ShinR", taper(trousers, (0.12, 0.22, 0.13), (0, -0.09, 0), top=(1.15, 1.15)),
                  taper(boots, (0.115, 0.24, 0.125), (0, -0.3, 0), top=(1.25, 1.25))),
              *on("FootR", taper(boots, (0.135, 0.11, 0.28), (0, -0.025, 0.055), top=(0.85, 0.6), shift=(0, -0.04)))),
    ]


def from_afar(head, coat, trousers):
    return [*on("Head", box(head, (0.26, 0.3, 0.26), (0, 0.16, 0))),
            *on("Chest", box(coat, (0.4, 0.6, 0.25), (0, 0.14, 0))),
            *both(*on("ArmR", box(coat, (0.12, 0.36, 0.12), (0, -0.13, 0))),
                  *on("ForearmR", box(coat, (0.1, 0.35, 0.1), (0, -0.17, 0))),
                  *on("ThighR", box(trousers, (0.17, 0.44, 0.18), (0, -0.21, 0))),
                  *on("ShinR", box(trousers, (0.14, 0.49, 0.15), (0, -0.245, 0))))]


def snub(skin):
    return taper(skin, (0.045, 0.055, 0.05), (0, 0.145, 0.135), top=(0.6, 0.3))


def marlo():
    skin, hair = "#C98A5E", "#5A3A28"
    return [*figure(skin, "slate", "olive", "dark", "dark", 1.08, sleeves=skin),
            *on("Head", snub("#B87A50"), taper(hair, (0.19, 0.125, 0.16), (0, 0.06, 0.05), top=(1.42, 1.2)),
                box(skin, (0.07, 0.018, 0.01), (0, 0.088, 0.142)), box("red", (0.26, 0.045, 0.26), (0, 0.25, 0.01)),
                box(hair, (0.25, 0.14, 0.09), (0, 0.16, -0.075))),
            *on("Hair", taper(hair, (0.255, 0.07, 0.255), (0, 0.305, 0.01), top=(0.8, 0.8)),
                box("red", (0.05, 0.16, 0.02), (0.03, 0.18, -0.145), turn=(20, 0, 15))),
            *on("Chest", taper("dark", (0.02, 0.17, 0.03), (0, 0.335, 0.118), top=(9, 1), turn=(-9, 0, 0)),
                *both(box("dark", (0.1, 0.11, 0.05), (0.095, 0.14, 0.125)))),
            *both(*on("ArmR", taper("gold", (0.17, 0.12, 0.18), (0.01, 0.025, 0), top=(0.75, 0.75))))], (skin, "slate",
                                                                                                         "olive")


def ines():
    hair, coat = "#3B2A3F", "#3DB88D"
    return [*figure("skin", coat, "night", "leather", "skin", 0.92),
            *on("Head", snub("#D9A078"), box("#C2605E", (0.06, 0.016, 0.01), (0, 0.088, 0.127)),
                taper(hair, (0.32, 0.33, 0.17), (0, 0.125, -0.06), top=(0.85, 1)),
                box(hair, (0.15, 0.05, 0.02), (0.05, 0.235, 0.13), turn=(0, 0, -16))),
            *on("Hair", taper(coat, (0.28, 0.11, 0.29), (0, 0.315, 0), top=(0.78, 0.75)),
                box("dark", (0.24, 0.025, 0.16), (0, 0.268, 0.17), turn=(6, 0, 0))),
            *on("Chest", taper("white", (0.02, 0.17, 0.03), (0, 0.335, 0.118), top=(8, 1), turn=(-9, 0, 0)),
                box("leather", (0.05, 0.46, 0.262), (0, 0.2, 0), turn=(0, 0, 34))),
            *on("ThighR", box("leather", (0.05, 0.15, 0.12), (0.09, -0.17, 0))),
            *both(*on("ForearmR", box("white", (0.1, 0.04, 0.105), (0, -0.23, 0))))], ("skin", coat, "night")


def quill():
    skin = "#F0CDB0"
    return [*figure(skin, "violet", "dark", "black", "white", 0.96),
            *on("Head", snub("#E0B594"), box("#A8705C", (0.06, 0.012, 0.01), (0, 0.088, 0.127)),
                box("pale", (0.26, 0.17, 0.11), (0, 0.2, -0.07)), box("dark", (0.25, 0.016, 0.012), (0, 0.2, 0.13)),
                *both(box("dark", (0.095, 0.085, 0.004), (0.058, 0.18, 0.131)),
                      box("white", (0.068, 0.06, 0.006), (0.058, 0.18, 0.131)))),
            *on("Hair", taper("pale", (0.265, 0.09, 0.28), (0, 0.315, 0.015), top=(0.8, 0.9), shift=(-0.03, 0.03))),
            *on("Chest", taper("white", (0.04, 0.22, 0.03), (0, 0.32, 0.118), top=(4.5, 1), turn=(-5, 0, 0)),
                taper("gold", (0.06, 0.25, 0.02), (0, 0.28, 0.135), top=(0.5, 1))),
            *on("Hips", taper("violet", (0.42, 0.34, 0.16), (0, -0.13, -0.085), top=(0.86, 0.8),
                              shift=(0, 0.025)))], (skin, "violet", "dark")


def sable():
    cloak, hood = "#4A3F7A", "#7A6BC2"
    return [*figure("#B98563", cloak, "night", "black", "black", 0.92, sleeves="dark"),
            *on("Head", taper("dark", (0.19, 0.13, 0.22), (0, 0.08, 0.015), top=(1.33, 1.18)),
                box("dark", (0.25, 0.075, 0.25), (0, 0.258, 0.01)),
                *both(*[box("red", (0.085, 0.016, 0.012), (0.036, y, z), turn=(9, 0, 26)) for y,
                        z in ((0.11, 0.141), (0.068, 0.134))])),
            *on("Hair", taper(hood, (0.32, 0.1, 0.33), (0, 0.325, 0.005), top=(0.45, 0.8), shift=(0, -0.02)),
                box(hood, (0.28, 0.3, 0.08), (0, 0.13, -0.125)),
                *both(box(hood, (0.035, 0.29, 0.3), (0.143, 0.135, 0.005)))),
            *on("Chest", taper(hood, (0.5, 0.15, 0.32), (0, 0.395, 0), top=(0.55, 0.7))),
            *on("Hips", box("red", (0.09, 0.3, 0.02), (-0.1, -0.1, 0.125), turn=(-5, 0, -6)))], (hood, cloak, "night")


def helmet(color, trim=None, visor=False):
    """Like hats, around the middle of the head."""
    return [taper(color, (0.31, 0.13, 0.32), (0, 0.135, 0.005), top=(0.72, 0.72)),
            box(color, (0.31, 0.15, 0.17), (0, 0, -0.07)),
            box(trim or "dark", (0.32, 0.03, 0.34), (0, 0.075, 0.015)),
            *([box("#7FB0FFB0", (0.28, 0.09, 0.02), (0, 0.02, 0.16))] if visor else [])]


def vest(color, plates):
    """Around the chest bone."""
    return [taper(color, (0.38, 0.32, 0.27), (0, 0.19, 0), top=(1.18, 1.14)),
            *both(box("dark", (0.07, 0.12, 0.27), (0.13, 0.39, 0))),
            *[box("dark", (0.09, 0.1, 0.04), (x, 0.11, 0.15)) for x in (-0.11, 0, 0.11)],
            *[box("gold", (0.2, 0.025, 0.02), (0, 0.3 - 0.05 * i, 0.152)) for i in range(plates)]]


def pack(color, flap, size, bedroll=None):
    width, height, depth = size
    return [box(color, size, (0, -0.04, -depth / 2)),
            box(flap, (width + 0.02, height * 0.35, depth + 0.02), (0, height * 0.35 - 0.04, -depth / 2)),
            box("gold", (0.05, 0.06, 0.02), (0, height * 0.17 - 0.04, -depth - 0.012)),
            *([disc(bedroll, 0.16, width + 0.12, (0, height / 2 + 0.05, -depth / 2 - 0.03), sides=6)]
              if bedroll else [])]


EQUIPMENT = {
    "helmet_1": helmet("olive"), "helmet_2": helmet("blue", "sky"), "helmet_3": helmet("violet", "gold", True),
    "vest_1": vest("olive", 0), "vest_2": vest("blue", 1), "vest_3": vest("violet", 2),
    # One of a pair, for a shin and a foot.
    "legs_1": [taper("slate", (0.13, 0.28, 0.06), (0, -0.2, 0.07), top=(1.2, 1)),
               box("orange", (0.15, 0.12, 0.08), (0, -0.01, 0.07))],
    "boots_1": [box("leather", (0.155, 0.2, 0.16), (0, 0.08, 0)), box("dark", (0.16, 0.03, 0.31), (0, -0.065, 0.055)),
                taper("leather", (0.155, 0.1, 0.3), (0, 0, 0.055), top=(0.9, 0.6), shift=(0, -0.04))],
}
WEAR = {
    "field_cap": [taper("olive", (0.28, 0.11, 0.29), (0, 0.15, 0.005), top=(0.8, 0.8)),
                  box("dark", (0.24, 0.025, 0.16), (0, 0.105, 0.18)),
                  box("gold", (0.05, 0.05, 0.02), (0, 0.155, 0.138))],
    "woolly_hat": [box("blue", (0.29, 0.06, 0.29), (0, 0.105, 0.005)),
                   taper("red", (0.27, 0.13, 0.27), (0, 0.2, 0.005), top=(0.55, 0.55)),
                   ball("white", (0.1, 0.1, 0.1), (0, 0.3, 0), sides=5)],
    "captain": [box("night", (0.275, 0.07, 0.275), (0, 0.125, 0.005)),
                taper("white", (0.27, 0.07, 0.27), (0, 0.195, 0.005), top=(1.3, 1.3)),
                box("dark", (0.24, 0.02, 0.12), (0, 0.09, 0.18), turn=(12, 0, 0)),
                box("gold", (0.06, 0.06, 0.02), (0, 0.16, 0.155))],
    "satchel": pack("wood", "leather", (0.3, 0.24, 0.12)),
    "day_pack": pack("blue", "slate", (0.3, 0.38, 0.17)),
    "expedition": pack("olive", "leather", (0.35, 0.48, 0.22), "orange"),
}


def armour(name, piece):
    return {"use": f"Characters/Equipment/{piece}", "name": name, "active": False}


def hung(bone, extra):
    """Those of the bones that lead to `extra`, which are more children by bone."""
    children = [*filter(None, (hung(child, extra) for child in bone.get("children", ()))), *extra.get(bone["name"], ())]
    return {"name": bone["name"], "children": children} if children else None


LEVELS = (1, 2, 3)
VESTS = [armour(f"Vest{level}", f"vest_{level}") for level in LEVELS]
ARMOUR = {
    "HeadMid": [armour(f"Helmet{level}", f"helmet_{level}") for level in LEVELS], "Chest": VESTS,
    **{"Shin" + side: [armour("Guard" + side, "legs_1")] for side in "LR"},
    **{"Foot" + side: [armour("Boot" + side, "boots_1")] for side in "LR"},
}
IN_BATTLE = [
    {"JovAvatarPlayer": {"parents": ["HeadMid", "Backpack"], "covered": ["Hair"]}},
    {"JovCharacterEquipmentWrapper": {
        "helmets": {"bare": "Hair", "objects": [[f"Helmet{level}"] for level in LEVELS]},
        "skirts": {"objects": [[f"Vest{level}"] for level in LEVELS]},
        "pants": {"objects": [["GuardL", "GuardR"]]}, "boots": {"objects": [["BootL", "BootR"]]}}},
    # The rims of the buffs, by the number in their art: repair, armour.
    {"JovEffectBodyPart": {"bodyParts": ["."], "effects": [
        {"color": color, "min": 0.2, "max": 0.7, "lastTime": 1} for color in ("green", "sky")]}},
    "JovPlayerInCamera",
    "CharacterFootsteps",
]

TEMPLATES = {"Characters/Pilot": {
    "slots": SLOTS,
    "children": [bones(PILOT, POINTS, HIT_PARTS), point("ParachuteRoot", (0, 1.85, 0))],
}}
for look, controller in ((marlo, "Man"), (ines, "Woman"), (quill, "Man"), (sable, "Woman")):
    solids, colors = look()
    path = f"Characters/{look.__name__}"
    TEMPLATES[path] = {"use": "Characters/Pilot", "components": [
        {"Animator": {"controller": "AnimatorController" + controller}},
        model(solids, shadow=0.5, farFrom=30, seenTo=400, far=from_afar(*colors))]}
    # On show the slots are the places of two weapons, then the armour by its level.
    TEMPLATES[path + "_show"] = {"use": path, "slots": ["RightHand", "RightBack", "Vest1", "Vest2", "Vest3"],
                                 "components": [{"Animator": {"controller": "PilotShow"}},
                                                {"JovAvatarPlayer": {"parents": ["HeadMid", "Backpack"],
                                                                     "covered": ["Hair"]}}],
                                 "children": [on_show(bones(PILOT, {}, HIT_PARTS), {"Chest": VESTS})]}
    TEMPLATES[path + "_battle"] = {"use": path, "components": IN_BATTLE,
                                   "children": [hung(bones(PILOT, POINTS, {}), ARMOUR)]}
for name, solids in EQUIPMENT.items():
    TEMPLATES[f"Characters/Equipment/{name}"] = {"components": [model(solids, seenTo=120)]}
for name, solids in WEAR.items():
    TEMPLATES[f"Characters/Wear/{name}_m"] = {"components": [model(solids, seenTo=120)]}
    TEMPLATES[f"Characters/Wear/{name}_f"] = {"use": f"Characters/Wear/{name}_m"}
