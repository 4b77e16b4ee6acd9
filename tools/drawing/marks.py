"""What is drawn on the maps and the compass: white, to be tinted, with a dark edge that sets it off from any land."""
from .glyphs import GLYPHS
from .shapes import *
from .signs import small

SOLE = union(box(24, 14, 44, 50, 10), box(27, 56, 42, 72, 7))

MARKS = {
    "Arrow": poly(50, 14, 78, 84, 50, 68, 22, 84, radius=2),
    "Tip": poly(50, 30, 78, 68, 22, 68, radius=2),
    "Dot": circle(50, 50, 40),
    "Pin": cut(union(circle(50, 36, 28), poly(28, 52, 72, 52, 50, 92)), circle(50, 36, 12)),
    "Centre": union(ring(50, 50, 33, 14), circle(50, 50, 11)),
    "Steps": union(SOLE, moved(SOLE, 32, 14)),
    "Shot": star(50, 50, 44, 20, 7),
    "Grenade": union(circle(48, 60, 29), box(38, 14, 58, 36, 3), line(8, 56, 18, 74, 22, 84, 44)),
    "Car": union(cut(poly(24, 28, 66, 28, 78, 48, 88, 52, 88, 66, 12, 66, 12, 50, radius=3), box(30, 34, 62, 47, 2)),
                 circle(30, 70, 11), circle(70, 70, 11)),
    "Drop": union(common(circle(50, 44, 36), box(0, 0, 100, 38)), line(4, 18, 38, 42, 68), line(4, 82, 38, 58, 68),
                  box(34, 62, 66, 92, 3)),
    "Titan": union(box(26, 26, 74, 60, 8), box(40, 10, 60, 28, 4), box(8, 26, 22, 66, 5), box(78, 26, 92, 66, 5),
                   box(30, 58, 46, 92, 4), box(54, 58, 70, 92, 4)),
    **{name: small(GLYPHS[name], 0, 0, 0.86) for name in ("Skull", "Flag", "Run", "Plus")},
}
