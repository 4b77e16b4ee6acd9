"""Simple signs in one colour: for attributes, skills and effects."""
from .palette import *
from .shapes import *

HEART = curve(50, 86, 26, 64, 12, 44, 16, 24, 32, 18, 44, 24, 50, 34, 56, 24, 68, 18, 84, 24, 88, 44, 74, 64)
SHIELD = poly(50, 12, 82, 22, 81, 50, 72, 70, 50, 88, 28, 70, 19, 50, 18, 22, radius=2)
BOLT = poly(58, 8, 24, 56, 46, 56, 40, 92, 78, 40, 54, 40, radius=1)
FLAME = curve(50, 8, 62, 26, 76, 42, 80, 62, 70, 82, 50, 90, 30, 82, 20, 64, 26, 46, 36, 50, 38, 30)
DROP = curve(50, 10, 62, 34, 76, 56, 74, 76, 60, 88, 50, 90, 40, 88, 26, 76, 24, 56, 38, 34)
BURST = star(50, 50, 44, 21, 9)
STAR = star(50, 53, 42, 18, 5)
SPARK = union(star(44, 54, 38, 10, 4), star(78, 22, 16, 5, 4))
PLUS = union(box(40, 16, 60, 84, 3), box(16, 40, 84, 60, 3))
SNOW = union(*[moved(union(line(7, 50, 10, 50, 50), line(6, 38, 14, 50, 24, 62, 14)), angle=60 * i) for i in range(6)])
TARGET = union(ring(50, 50, 30, 8), circle(50, 50, 8),
               *[moved(line(8, 50, 8, 50, 24), angle=90 * i) for i in range(4)])
ROUND = cut(poly(36, 88, 36, 40, 42, 22, 50, 10, 58, 22, 64, 40, 64, 88, radius=1), box(30, 72, 70, 77))
MAGAZINE = union(poly(34, 24, 36, 12, 56, 12, 64, 20, 62, 24),
                 cut(poly(30, 30, 64, 30, 72, 62, 84, 84, 50, 94, 38, 66, radius=2),
                     line(4, 42, 48, 68, 48), line(4, 46, 64, 74, 62)))
CLOCK = union(ring(50, 56, 30, 9), line(7, 50, 56, 50, 40), line(7, 50, 56, 62, 62), box(42, 10, 58, 20, 2),
              line(7, 76, 26, 81, 31))
TURNING = union(arc(50, 50, 32, -50, 200, 10), poly(50, 3, 50, 33, 76, 18, radius=1))
GAUGE = union(arc(50, 62, 36, 180, 360, 10), line(8, 50, 62, 70, 38), circle(50, 62, 9))
HOURGLASS = union(box(22, 10, 78, 20, 3), box(22, 80, 78, 90, 3), poly(30, 22, 70, 22, 54, 50, 70, 78, 30, 78, 46, 50))
FAST = union(*[line(11, x, 22, x + 26, 50, x, 78) for x in (18, 42)])
SLOW = union(*[line(11, 22, y, 50, y + 26, 78, y) for y in (18, 42)])
SWORD = union(moved(union(poly(43, 62, 43, 16, 50, 4, 57, 16, 57, 62), box(30, 64, 70, 72, 3), box(45, 72, 55, 94, 3)),
                    angle=40))
PERSON = union(circle(50, 30, 18),
               common(curve(50, 54, 76, 60, 86, 84, 84, 104, 16, 104, 14, 84, 24, 60), box(0, 0, 100, 90)))
ROCKET = union(poly(41, 72, 41, 32, 50, 10, 59, 32, 59, 72), poly(38, 52, 28, 78, 38, 74), poly(62, 52, 72, 78, 62, 74),
               box(45, 76, 55, 92, 2))
MISSILES = union(moved(ROCKET, -22, 10, 20, 0.8), moved(ROCKET, 20, -8, 20, 0.8))
FEATHER = union(curve(80, 12, 82, 38, 62, 62, 34, 72, 30, 56, 44, 30), line(6, 18, 88, 38, 64))
WRENCH = moved(union(box(42, 34, 58, 92, 8), cut(circle(50, 24, 20), box(42, 0, 58, 24, 2))), angle=40)
TOOTH = poly(42, 8, 58, 8, 62, 28, 38, 28, radius=1)
GEAR = cut(union(circle(50, 50, 28), *[moved(TOOTH, angle=45 * i) for i in range(8)]), circle(50, 50, 12))
SKULL = cut(union(circle(50, 42, 32), box(34, 60, 66, 86, 5)), circle(38, 46, 8), circle(62, 46, 8),
            box(45, 74, 48, 90), box(52, 74, 55, 90))


def sign(shape, colour=WHITE):
    return [(colour, shape)]


def small(shape, x=0, y=0, scale=0.5):
    return moved(shape, x, y, scale=scale)


def marked(shape, mark, colour, main=WHITE):
    """With a smaller sign in the lower right corner."""
    return [(main, small(shape, -8, -8, 0.84)), (colour, small(mark, 24, 24, 0.5))]


def of_pilot(motif):
    """The same attribute, but of the pilot and not of the titan."""
    return [(colour, small(shape, 7, -7, 0.84)) for colour, shape in motif] + [(SKY, small(PERSON, -24, 24, 0.5))]


def badge(shape, colour, scale=0.66):
    """On a round ground."""
    return [(colour, circle(50, 50, 44)), (WHITE, small(shape, scale=scale))]


def tile(shape, colour, scale=0.78):
    """On a square ground with cut corners."""
    return [(colour, poly(22, 6, 94, 6, 94, 78, 78, 94, 6, 94, 6, 22)), (WHITE, small(shape, scale=scale))]
