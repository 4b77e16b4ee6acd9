"""Pilots from the shoulders up, and titans from head to foot."""
from .palette import *
from .shapes import *

HEAD = curve(50, 16, 66, 22, 70, 40, 66, 58, 50, 68, 34, 58, 30, 40, 34, 22)
SHOULDERS = common(curve(50, 66, 70, 70, 88, 80, 93, 110, 7, 110, 12, 80, 30, 70), box(0, 0, 100, 94))


def face(skin, coat, collar):
    return [(coat, SHOULDERS), (collar, poly(36, 66, 64, 66, 50, 84, radius=3)), (skin, box(41, 54, 59, 74, 5)),
            (skin, HEAD)]


def eyes(colour=DARK, y=44):
    return [(colour, circle(42, y, 2.8)), (colour, circle(58, y, 2.8))]


def marlo():
    beard = common(grown(HEAD, 1.5), lambda x, y: 50 - y + abs(x - 50) * 0.35)
    return [*face("#C98A5E", SLATE, DARK), ("#5A3A28", cut(beard, box(43, 53, 57, 57, 2))), *eyes(),
            ("#5A3A28", common(grown(HEAD, 2), box(0, 0, 100, 27))), (GOLD, box(14, 80, 30, 94, 2)),
            (GOLD, box(70, 80, 86, 94, 2)),
            (RED, poly(28, 27, 72, 27, 72, 34, 28, 34))]


def ines():
    hair = curve(50, 8, 74, 18, 80, 44, 78, 72, 70, 82, 30, 82, 22, 72, 20, 44, 26, 18)
    return [("#3B2A3F", hair), *face("#E8B48C", GREEN, WHITE), *eyes(),
            ("#3B2A3F", common(grown(HEAD, 3), lambda x, y: y - 40 + abs(x - 42) * 0.8, box(0, 0, 100, 44))),
            (GREEN, common(curve(50, 4, 72, 12, 76, 32, 24, 32, 28, 12), box(0, 0, 100, 27))),
            (DARK, box(22, 24, 84, 30, 3))]


def quill():
    return [*face("#F0CDB0", VIOLET, WHITE), (GOLD, poly(46, 74, 54, 74, 57, 93, 43, 93)),
            (PALE, cut(curve(46, 6, 72, 12, 76, 36, 70, 40, 62, 30, 42, 32, 32, 44, 27, 38, 28, 16),
                       box(0, 44, 100, 100))),
            (DARK, union(ring(41, 45, 8, 3), ring(59, 45, 8, 3), box(48, 43, 52, 46))), *eyes(y=45)]


def sable():
    hood = curve(50, 4, 76, 14, 84, 46, 80, 78, 50, 90, 20, 78, 16, 46, 24, 14)
    return [("#4A3F7A", SHOULDERS), ("#7A6BC2", hood),
            (DARK, curve(50, 18, 67, 26, 70, 46, 62, 68, 50, 74, 38, 68, 30, 46, 33, 26)),
            ("#B98563", common(box(33, 36, 67, 50, 4), HEAD)), *eyes(y=43), (RED, line(4, 34, 56, 50, 62, 66, 56)),
            (RED, line(4, 37, 65, 50, 70, 63, 65))]


def anvil():
    """Broad and heavy."""
    half = [(SLATE, box(24, 62, 44, 80, 3)), (ORANGE, box(16, 76, 46, 94, 4)), (SLATE, box(4, 44, 20, 66, 4)),
            (ORANGE, box(2, 60, 22, 80, 5)), (ORANGE, box(2, 18, 30, 46, 8)), (GOLD, box(6, 24, 26, 30, 2))]
    return [*[(colour, mirrored(shape)) for colour, shape in half], (SLATE, box(30, 54, 70, 68, 4)),
            (ORANGE, box(24, 20, 76, 58, 6)),
            (DARK, box(32, 38, 68, 52, 3)), (SLATE, box(36, 8, 64, 28, 5)), (SKY, box(40, 14, 60, 20, 3))]


def kestrel():
    """Slim, with wings."""
    half = [(SKY, poly(30, 32, 6, 6, 4, 30, 16, 52, 30, 46, radius=1)), (SLATE, line(8, 40, 60, 32, 76, 38, 88)),
            (BLUE, poly(28, 60, 42, 58, 38, 76, 27, 76, radius=2)),
            (BLUE, poly(28, 88, 42, 88, 44, 95, 18, 95, radius=1)),
            (SLATE, line(7, 30, 36, 20, 56, 26, 70)), (BLUE, poly(17, 54, 29, 54, 30, 74, 24, 78, radius=2))]
    return [*[(colour, mirrored(shape)) for colour, shape in half],
            (BLUE, poly(28, 26, 72, 26, 62, 50, 58, 64, 42, 64, 38, 50, radius=2)),
            (WHITE, poly(42, 30, 58, 30, 50, 46)), (SLATE, poly(42, 8, 58, 8, 60, 22, 50, 28, 40, 22, radius=2)),
            (GOLD, box(41, 14, 59, 19, 2))]


def harrow():
    """On four legs, with two cannons on its back."""
    half = [(GREY, box(12, 8, 26, 40, 3)), (DARK, box(10, 4, 28, 14, 2)), (SLATE, line(9, 34, 58, 12, 62, 8, 88)),
            (SLATE, line(9, 40, 62, 30, 74, 32, 90)), (GREEN, box(2, 84, 17, 95, 3)), (GREEN, box(25, 84, 41, 95, 3)),
            (GREEN, circle(13, 62, 8))]
    return [*[(colour, mirrored(shape)) for colour, shape in half],
            (GREEN, poly(28, 26, 72, 26, 84, 46, 70, 68, 30, 68, 16, 46, radius=3)),
            (DARK, box(32, 40, 68, 54, 6)), *[(RED, circle(x, 47, 4)) for x in (41, 50, 59)],
            (GOLD, box(40, 60, 60, 65, 1))]
