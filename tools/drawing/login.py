"""What a player sees first: the game's name, and the two faces to choose from. Each is (motif, width, height)."""
from . import figures
from .palette import *
from .shapes import *

# From 0 to the right, between 14 and 84.
V = poly(0, 14, 23, 14, 35, 56, 47, 14, 70, 14, 47, 84, 23, 84)
A = cut(poly(0, 84, 23, 14, 47, 14, 70, 84), poly(35, 35, 40.5, 55, 29.5, 55), poly(26, 70, 44, 70, 53, 102, 17, 102))
R = union(cut(poly(0, 14, 46, 14, 59, 27, 59, 48, 46, 60, 21, 60, 21, 84, 0, 84), box(21, 30, 38, 45, 2)),
          poly(24, 56, 46, 56, 63, 84, 39, 84))
N = poly(0, 14, 21, 14, 42, 48, 42, 14, 62, 14, 62, 84, 41, 84, 20, 50, 20, 84, 0, 84)
# A sight.
O = union(ring(37, 49, 27.5, 18), circle(37, 47, 6))


def slanted(shape, left):
    return lambda x, y: shape(x - left + 0.16 * (y - 49), y)


LETTERS = [slanted(letter, left) for letter, left in ((V, 12), (A, 66), (R, 142), (N, 211), (O, 278))]
LOGO = [*[(NIGHT, moved(letter, 0, 7)) for letter in LETTERS], *[(WHITE, letter) for letter in LETTERS[:-1]],
        ("#FFB63D", LETTERS[-1])]

FIRST_SIGHT = {"Login/Logo": (LOGO, 864, 240), "Login/Male": (figures.marlo(), 200, 200),
               "Login/Female": (figures.ines(), 200, 200)}
