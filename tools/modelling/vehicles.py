"""Cars, the motorcycle, the plane and parachutes. A wheel stands at its hub, a seat at its pilot's origin."""
import math

from .solids import *

GLASS = "#A8D4F070"


def scorchable(solids, **more):
    """A model that its tint darkens all over, as a wreck."""
    return model([solid | {"tinted": True} for solid in solids], **more)


def wheel(radius, width):
    return {"components": [model([disc("black", 2 * radius, width, sides=12),
                                  disc("steel", radius * 1.1, width + 0.02, sides=6),
                                  box("dark", (width + 0.04, radius * 0.9, radius * 0.2))], seenTo=300)]}


def wheels(kind, x, radius, front, rear):
    return [{"use": f"Vehicles/Looks/{kind}", **point(f"Wheel{end}{side}", (sign * x, radius, z))}
            for end, z in (("F", front), ("R", rear)) for side, sign in (("L", -1), ("R", 1))]


def seats(places):
    """Their objects, and their solids."""
    solids = [solid for place in places for solid in moved(
        [box("leather", (0.55, 0.16, 0.55), (0, 0.26, 0.08)),
         box("leather", (0.55, 0.65, 0.12), (0, 0.6, -0.24), turn=(-8, 0, 0))], place)]
    helm = moved([cylinder("black", (0.38, 0.04, 0.38), (0, 0.76, 0.47), turn=(-65, 0, 0), sides=8),
                  rod("black", 0.05, (0, 0.76, 0.47), (0, 0.6, 0.8))], places[0])
    return [point(f"Seat{i}", place) for i, place in enumerate(places)], solids + helm


def scout_car():
    paint = "#D9A441"
    points, inside = seats([(x, 0.55, z) for z in (-0.1, -1.15) for x in (-0.42, 0.42)])
    solids = [
        *inside, box("dark", (1.55, 0.22, 3.7), (0, 0.5, 0)),
        taper(paint, (1.55, 0.55, 1.25), (0, 0.875, 1.3), top=(0.9, 0.92), shift=(0, -0.05)),
        box("white", (0.3, 0.02, 1.14), (0, 1.155, 1.25)), box(paint, (1.6, 0.55, 0.3), (0, 0.875, -1.72)),
        box("black", (0.7, 0.32, 0.1), (0, 0.85, 1.86)),
        box("grey", (1.85, 0.16, 0.2), (0, 0.52, 2)), box("grey", (1.75, 0.14, 0.15), (0, 0.52, -1.92)),
        tube("black", 0.72, 0.22, (0, 1, -1.98), sides=10),
        box(GLASS, (1.4, 0.55, 0.02), (0, 1.44, 0.63), turn=(-14, 0, 0)),
        box("dark", (1.54, 0.07, 0.07), (0, 1.73, 0.56)), box("dark", (1.54, 0.08, 0.08), (0, 2, -0.6)),
        *both(box(paint, (0.1, 0.42, 2.3), (0.77, 0.8, -0.45)),
              tube("#FFF3C4", 0.22, 0.1, (0.53, 0.92, 1.86), sides=8, glow=True),
              box("red", (0.18, 0.1, 0.04), (0.64, 1, -1.88), glow=True),
              box("dark", (0.22, 0.06, 1.2), (0.9, 0.48, 0)),
              *[taper("slate", (0.36, 0.2, 1.25), (0.9, 0.98, z), top=(1, 0.65)) for z in (1.25, -1.25)],
              rod("dark", 0.07, (0.74, 1.12, 0.71), (0.74, 1.73, 0.56)),
              rod("dark", 0.08, (0.76, 1, -0.6), (0.74, 2, -0.6)),
              rod("dark", 0.07, (0.74, 1.73, 0.56), (0.74, 2, -0.6)),
              rod("dark", 0.07, (0.74, 2, -0.6), (0.74, 1.9, -1.5)),
              rod("dark", 0.07, (0.74, 1.9, -1.5), (0.74, 1.1, -1.78))),
    ]
    return {"components": [scorchable(solids, shadow=1.9, seenTo=500)],
            "children": [*wheels("car_wheel", 0.88, 0.42, 1.25, -1.25), *points]}


def hauler():
    paint = "#3F9BA8"
    points, inside = seats([(x, 0.8, z) for z in (0.5, -1) for x in (-0.48, 0.48)])
    solids = [
        *inside, box("dark", (1.7, 0.3, 5), (0, 0.7, 0)),
        taper(paint, (1.85, 0.7, 1.3), (0, 1.2, 1.95), top=(0.9, 0.9), shift=(0, -0.06)),
        box(paint, (2, 0.75, 0.12), (0, 1.22, 0.05)),
        taper("white", (2.05, 0.14, 1.35), (0, 2.36, 0.6), top=(0.9, 0.85)),
        box(GLASS, (1.8, 0.75, 0.02), (0, 1.92, 1.26), turn=(-10, 0, 0)),
        box("black", (0.9, 0.45, 0.1), (0, 1.15, 2.54)), box("steel", (2.15, 0.22, 0.22), (0, 0.72, 2.65)),
        box("wood", (2, 0.1, 2.5), (0, 0.9, -1.3)), box("wood", (2, 0.5, 0.08), (0, 1.2, -2.52)),
        box("olive", (0.7, 0.6, 0.7), (0.45, 1.25, -2.05)),
        cylinder("red", (0.55, 0.8, 0.55), (-0.5, 1.35, -2.05), sides=8),
        cylinder("steel", (0.13, 1.6, 0.13), (1.02, 1.8, -0.1), sides=6),
        *both(box(paint, (0.1, 0.7, 1.3), (0.95, 1.2, 0.68)), rod("white", 0.09, (0.93, 1.5, 1.32), (0.93, 2.3, 1.19)),
              box("white", (0.1, 0.8, 0.14), (0.95, 1.92, 0.06)),
              *[box("wood", (0.07, 0.17, 2.5), (1, y, -1.3)) for y in (1.1, 1.36)],
              *[box("dark", (0.1, 0.62, 0.1), (1.01, 1.2, z)) for z in (-0.2, -1.3, -2.5)],
              taper("night", (0.42, 0.24, 1.4), (1, 1.14, 1.75), top=(1, 0.65)),
              tube("#FFF3C4", 0.26, 0.1, (0.66, 1.22, 2.54), sides=8, glow=True),
              box("red", (0.22, 0.12, 0.04), (0.7, 0.75, -2.52), glow=True)),
    ]
    return {"components": [scorchable(solids, shadow=2.4, seenTo=500)],
            "children": [*wheels("truck_wheel", 1, 0.5, 1.7, -1.6), *points]}


def motorcycle():
    solids = [
        taper("red", (0.34, 0.24, 0.55), (0, 0.86, 0.24), top=(0.7, 0.7)),
        box("white", (0.08, 0.02, 0.38), (0, 0.985, 0.24)), box("black", (0.28, 0.1, 0.85), (0, 0.79, -0.42)),
        nose("red", (0.22, 0.08, 1), (0, 0.71, -0.52), top=(1.3, 2)),
        box("red", (0.16, 0.07, 0.04), (0, 0.76, -1.02), glow=True), box("grey", (0.3, 0.34, 0.48), (0, 0.46, 0.05)),
        box("dark", (0.36, 0.14, 0.26), (0, 0.62, 0.12)),
        taper("red", (0.28, 0.3, 0.16), (0, 1, 0.6), top=(0.7, 0.4), shift=(0, -0.07)),
        tube("#FFF3C4", 0.16, 0.08, (0, 0.95, 0.68), sides=8, glow=True),
        tube("steel", 0.09, 0.85, (0.19, 0.4, -0.5), top=(0.6, 0.6)), box("dark", (0.62, 0.04, 0.08), (0, 0.27, -0.12)),
        *both(rod("dark", 0.055, (0.11, 0.34, -0.7), (0.11, 0.42, -0.1)),
              rod("gold", 0.05, (0.11, 0.36, -0.62), (0.11, 0.72, -0.42))),
    ]
    ends = [{"use": "Vehicles/Looks/motorcycle_wheel", **point(name, (0, 0.34, z))} for name,
            z in (("WheelF", 0.75), ("WheelR", -0.7))]
    # These turn with the front wheel, about its upright.
    upright = (0, 0.34, 0.75)
    handlebar = [box("dark", (0.74, 0.04, 0.04), (0, 1.1, 0.46)),
                 *both(rod("steel", 0.045, (0.1, 0.34, 0.75), (0.1, 1.1, 0.47)))]
    turning = [{**point(name, upright), "components": [scorchable(moved(parts, [-x for x in upright]), seenTo=400)]}
               for name, parts in (("SteeringHandlebar", handlebar), ("Fender", [box("red", (0.17, 0.04, 0.5), (0, 0.73, 0.74))]))]
    return {"components": [scorchable(solids, shadow=0.8, seenTo=400)],
            "children": [*ends, *turning, point("Seat0", (0, 0.48, -0.2)), point("Seat1", (0, 0.5, -0.66))]}


def plane():
    paint, engines = "pale", [(sign * x, 1.35, 3.9) for sign in (-1, 1) for x in (5, 9.5)]
    solids = [
        tube(paint, 4.4, 14, (0, 0, 1), sides=8),
        tube(paint, 4.4, 3, (0, 0, 9.5), sides=8, top=(0.6, 0.55), shift=(0, 0.45)),
        cylinder("night", (2.64, 1.2, 2.42), (0, -0.45, 11.6), turn=(90, 0, 0), sides=8, top=(0.35, 0.35)),
        tube("orange", 4.46, 1, (0, 0, 6), sides=8),
        cylinder(paint, (4.4, 9, 4.4), (0, 0, -10.5), turn=(-90, 0, 0), sides=8, top=(0.25, 0.22), shift=(0, 1.5)),
        box("night", (2.1, 0.6, 1.3), (0, 1.35, 9.2), turn=(24, 0, 0)),
        taper("orange", (0.4, 5, 4.4), (0, 4.2, -12.6), top=(0.5, 0.45), shift=(0, -1.3)),
        box("slate", (4.4, 0.6, 4.8), (0, 2.05, 1.2)),
        *both(taper(paint, (0.55, 13, 4.8), (8.5, 2.05, 1.2), turn=(0, 0, -90), top=(0.5, 0.55)),
              taper("orange", (0.28, 2, 2.64), (16, 2.05, 1.2), turn=(0, 0, -90), top=(0.5, 0.7)),
              taper("slate", (0.3, 5.5, 3), (3, 1.7, -13.3), turn=(0, 0, -90), top=(0.5, 0.5), shift=(0, -0.6)),
              tube("slate", 1.7, 6, (1.8, -1.3, 0.5)),
              *[box("night", (0.1, 0.45, 0.6), (2.05, 0.4, z)) for z in (-4, -2, 0, 2, 4)]),
        *[tube("slate", 1.4, 4, (x, y, z - 2), sides=8) for x, y, z in engines],
    ]
    spin = {"loop": True, "keys": [{"at": i * 0.08, "self": (0, 0, i * 120)} for i in range(4)]}
    blades = [box("dark", (0.28, 3.8, 0.06)), box("dark", (3.8, 0.28, 0.06)),
              tube("gold", 0.6, 0.7, (0, 0, 0.2), top=(0.1, 0.1))]
    propeller = {"components": [model(blades), {"ClipPlayer": {"playsAtOnce": True, "clip": spin}}]}
    return propeller, {"components": [model(solids)],
                       "children": [{"use": "Vehicles/Looks/propeller", **point("Propeller", at)} for at in engines]}


def canopy():
    """A wing of nine cells above the hands, which are at the origin. Every other one takes the colour of the cloth."""
    solids = []
    for cell in range(-4, 5):
        angle = math.radians(cell * 11.5)
        at = (3.6 * math.sin(angle), 3.6 * math.cos(angle) - 0.2, 0)
        cloth = {"color": "orange"} if cell % 2 else {"tinted": True}
        solids.append(taper("white", (0.72, 0.24, 2.3 - 0.04 * cell ** 2), at, top=(1.07, 0.45), shift=(0, 0.3),
                            turn=(0, 0, -cell * 11.5)) | cloth)
        if cell and cell % 2 == 0:
            solids += [rod("pale", 0.015, (math.copysign(0.36, cell), 0, 0.05), (at[0], at[1], z)) for z in (-0.7, 0.7)]
    return solids + both(rod("dark", 0.035, (0.36, 0, 0.05), (0.17, -0.42, -0.03)))


PROPELLER, PLANE = plane()
TEMPLATES = {
    "Vehicles/Looks/car_wheel": wheel(0.42, 0.32), "Vehicles/Looks/truck_wheel": wheel(0.5, 0.38),
    "Vehicles/Looks/motorcycle_wheel": wheel(0.34, 0.14),
    "Vehicles/Looks/scout_car": scout_car(), "Vehicles/Looks/hauler": hauler(),
    "Vehicles/Looks/motorcycle": motorcycle(),
    "Vehicles/Looks/propeller": PROPELLER, "Exporter/Common/SharedPrefab/feiji": PLANE,
    # Whoever wears it turns it by a quarter.
    "Exporter/Common/other/jiangluosan_1104": {"children": [{"name": "jiangluosan_B1104", "rotation": (0, -90, 0),
                                                             "components": [model(canopy())]}]},
}
# The textures of parachutes, 32 pixels square.
CLOTHS = {
    "Parachutes/cloth_37001": lambda x, y: [255 - 14 * ((x + y) % 2)] * 3 + [255],
    "Parachutes/cloth_37002": lambda x, y: [255 - 20 * (x % 8 == 0 or y % 8 == 0)] * 3 + [255],
    "Parachutes/pattern_38001": lambda x, y: [240, 96, 106, 255 * (x // 4 % 2)],
    "Parachutes/pattern_38032": lambda x, y: [242, 140, 69, 255],
}
