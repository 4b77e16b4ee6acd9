"""What is thrown and shot. Each has its collider on its top object; the game gives it a body."""
from .solids import ball, box, cylinder, model, tube

# Lit from within while it lies on the ground, so that it is found in a dark room.
ON_GROUND = {"_Glow": 0.45}


def grenade(*body):
    """Its collider is a box, or it would roll on for ever."""
    head = [box("grey", (0.06, 0.06, 0.06), (0, 0.2, 0)),
            box("steel", (0.03, 0.17, 0.016), (0, 0.14, 0.082), turn=(-18, 0, 0))]
    return {"layer": "PickableItem",
            "components": [model([*body, *head], seenTo=70, material=ON_GROUND),
                           {"BoxCollider": {"size": (0.15, 0.21, 0.15), "center": (0, 0.08, 0)}},
                           {"JovMaterialChange": {"mMats": [ON_GROUND, {"_Glow": 0}], "mRendererLod0": "."}},
                           {"TrailRenderer": {"enabled": False, "time": 0.45, "width": (0.09, 0.01),
                                              "startColor": "#F4F7FCB0", "endColor": "#F4F7FC00"}}]}


def canister(color, band):
    return grenade(cylinder(color, (0.13, 0.21, 0.13), (0, 0.08, 0), sides=6),
                   cylinder(band, (0.138, 0.06, 0.138), (0, 0.08, 0), sides=6))


def shot(solids, collider, wake):
    return {"components": [model(solids), collider], "children": [{"use": f"Effects/{wake}"}]}


def sphere(radius):
    return {"SphereCollider": {"radius": radius}}


TEMPLATES = {
    "Items/Grenades/frag": grenade(ball("olive", (0.17, 0.21, 0.17), (0, 0.08, 0), sides=6)),
    "Items/Grenades/flash": canister("pale", "gold"),
    "Items/Grenades/smoke": canister("slate", "white"),
    "Projectiles/slug": shot([tube("gold", 0.16, 0.9, (0, 0, 0), top=(0.4, 0.4), glow=True)],
                             sphere(0.08), "tracer"),
    "Projectiles/missile": shot(
        [tube("pale", 0.24, 0.8, (0, 0, 0)), tube("red", 0.24, 0.3, (0, 0, 0.55), top=(0, 0)),
         box("slate", (0.55, 0.03, 0.22), (0, 0, -0.3)), box("slate", (0.03, 0.55, 0.22), (0, 0, -0.3))],
        # Longer than its way in one step, or it would pass through a leg unnoticed.
        {"BoxCollider": {"size": (0.5, 0.5, 1.4)}}, "missile_trail"),
    "Projectiles/rocket": shot(
        [tube("olive", 0.13, 0.5, (0, 0, 0)), tube("red", 0.16, 0.22, (0, 0, 0.36), top=(0.1, 0.1)),
         box("slate", (0.34, 0.02, 0.14), (0, 0, -0.2)), box("slate", (0.02, 0.34, 0.14), (0, 0, -0.2))],
        {"BoxCollider": {"size": (0.2, 0.2, 1.3)}}, "missile_trail"),
    "Projectiles/flame": shot([ball("#F28C45B0", (0.9, 0.9, 1.4), sides=6, glow=True),
                               ball("gold", (0.5, 0.5, 0.9), sides=5, glow=True)], sphere(0.3), "flame"),
    "Projectiles/charge": shot([ball("dark", (0.45, 0.45, 0.45), sides=6),
                                cylinder("red", (0.48, 0.1, 0.48), sides=6, glow=True)], sphere(0.22), "tracer"),
}
