"""Firearms of pilots and titans, 200 units wide and pointing to the right."""
from .palette import *
from .shapes import *


def rifle():
    return [
        (GREY, box(150, 43, 192, 49, 1)), (DARK, box(180, 40, 194, 52, 2)),  # barrel
        (DARK, poly(8, 42, 44, 42, 56, 47, 56, 55, 30, 60, 24, 70, 8, 70, radius=2)),  # stock
        (DARK, poly(72, 58, 84, 58, 78, 84, 64, 84, radius=2)),  # grip
        (GOLD, poly(98, 58, 114, 58, 119, 74, 128, 88, 112, 92, 102, 76, radius=1)),  # magazine
        (SLATE, box(48, 38, 124, 60, 4)),
        (DARK, box(118, 37, 162, 57, 4)),
        (GREY, box(66, 30, 106, 38, 2)), (SLATE, poly(150, 37, 152, 27, 158, 27, 158, 37)),
        (SKY, box(74, 26, 98, 32, 2)),
    ]


def sniper():
    return [
        (GREY, box(110, 49, 190, 54, 1)), (DARK, box(176, 46, 196, 57, 2)),
        (OLIVE, poly(4, 48, 20, 46, 50, 48, 92, 48, 130, 50, 130, 60, 92, 64, 62, 64, 52, 78, 42, 78, 40, 66, 8, 74,
                     radius=2)),
        (DARK, box(76, 60, 90, 74, 2)),
        (GREY, box(56, 42, 116, 53, 2)),
        (DARK, box(66, 36, 71, 44)), (DARK, box(98, 36, 103, 44)),
        (SLATE, union(box(54, 26, 114, 37, 4), poly(104, 26, 118, 22, 118, 41, 104, 37))),
        (SKY, box(115, 23, 120, 40, 2)),
        (GREY, line(4, 84, 48, 90, 58)), (DARK, line(4, 138, 56, 128, 84)), (DARK, line(4, 140, 56, 152, 84)),
    ]


def shotgun():
    return [
        (GREY, box(84, 38, 190, 46, 2)), (SLATE, box(84, 49, 172, 56, 2)),
        (WOOD, poly(6, 46, 48, 42, 66, 42, 66, 58, 54, 60, 44, 66, 10, 76, radius=3)),
        (DARK, cut(box(60, 56, 84, 74, 7), box(66, 60, 78, 69, 4))),
        (DARK, box(58, 36, 108, 60, 4)),
        (WOOD, box(116, 46, 156, 62, 5)),
        (LEATHER, line(3, 126, 50, 126, 58)), (LEATHER, line(3, 136, 50, 136, 58)),
        (LEATHER, line(3, 146, 50, 146, 58)),
        (RED, box(70, 42, 90, 49, 2)),
    ]


def submachine_gun():
    return [
        (GREY, box(134, 44, 172, 51, 1)),
        (DARK, line(6, 34, 36, 70, 38)), (DARK, line(6, 34, 36, 34, 66)),
        (DARK, poly(72, 56, 86, 56, 82, 82, 68, 82, radius=2)),
        (GREY, box(102, 56, 117, 94, 2)),
        (GOLD, box(58, 34, 140, 60, 6)),
        (DARK, box(72, 41, 126, 47, 3)),
        (DARK, box(84, 27, 94, 35, 1)), (DARK, box(126, 27, 134, 35, 1)),
        (DARK, poly(130, 58, 142, 58, 139, 74, 131, 74, radius=2)),
    ]


def pistol():
    return [
        (GREY, box(140, 34, 152, 43, 1)),
        (WOOD, poly(60, 52, 88, 52, 80, 90, 50, 90, radius=3)),
        (DARK, cut(box(82, 46, 108, 70, 8), box(88, 52, 101, 64, 4))),
        (DARK, box(58, 44, 140, 56, 3)),
        (PALE, box(52, 26, 146, 48, 4)),
        (SLATE, line(3, 62, 31, 62, 43)), (SLATE, line(3, 69, 31, 69, 43)), (SLATE, line(3, 76, 31, 76, 43)),
        (DARK, box(100, 30, 118, 37, 2)),
    ]


# ---- Titans


def cannon():
    return [
        (GREY, box(120, 38, 184, 58, 3)), (DARK, box(172, 32, 194, 64, 4)),
        (SLATE, box(14, 26, 84, 74, 8)), (ORANGE, box(70, 30, 128, 66, 5)),
        (DARK, box(24, 36, 58, 44, 3)), (DARK, box(24, 50, 58, 58, 3)),
        (NIGHT, poly(40, 74, 70, 74, 64, 92, 46, 92, radius=2)),
        (GOLD, box(84, 40, 116, 46, 2)),
    ]


def pile_driver():
    return [
        (PALE, poly(150, 36, 176, 36, 196, 50, 176, 64, 150, 64)),
        (GREY, box(108, 40, 156, 60, 2)),
        (GOLD, box(56, 22, 116, 78, 8)), (DARK, poly(66, 78, 78, 22, 90, 22, 78, 78)),
        (DARK, poly(90, 78, 102, 22, 114, 22, 102, 78)),
        (SLATE, box(10, 30, 60, 70, 8)), (GREY, box(20, 12, 40, 32, 4)), (GREY, box(20, 68, 40, 88, 4)),
    ]


def rockets():
    tubes = [(x, y) for y in (34, 56, 78) for x in (122, 146, 170)]
    return [
        (DARK, poly(30, 40, 96, 26, 96, 90, 30, 76, radius=3)),
        (BLUE, box(84, 14, 190, 96, 8)), (SLATE, box(10, 44, 44, 72, 5)),
        *[(NIGHT, circle(x - 8, y - 1, 10)) for x, y in tubes],
        *[(RED, circle(x - 8, y - 1, 5.5)) for x, y in tubes],
    ]


def flamethrower():
    return [
        (ORANGE, curve(152, 50, 168, 34, 180, 36, 196, 24, 190, 44, 198, 54, 186, 60, 184, 74, 168, 64)),
        (GOLD, curve(154, 50, 168, 42, 182, 46, 184, 54, 168, 57)),
        (DARK, poly(134, 38, 158, 42, 158, 58, 134, 62, radius=2)), (GREY, box(92, 42, 140, 58, 3)),
        (SLATE, box(60, 32, 108, 68, 6)),
        (RED, box(8, 14, 66, 46, 15)), (RED, box(8, 52, 66, 84, 15)),
        (WHITE, box(26, 14, 34, 46)), (WHITE, box(26, 52, 34, 84)),
        (GOLD, circle(84, 50, 9)),
    ]


def lance():
    return [
        (TEAL, box(74, 45, 192, 55, 3)),
        (PALE, poly(64, 30, 176, 36, 190, 42, 64, 42)), (PALE, poly(64, 70, 176, 64, 190, 58, 64, 58)),
        (SLATE, box(10, 28, 78, 72, 8)), (TEAL, circle(50, 50, 13)), (WHITE, circle(50, 50, 6)),
        (DARK, box(100, 32, 108, 68, 2)), (DARK, box(130, 34, 138, 66, 2)),
        (DARK, box(16, 38, 28, 62, 3)),
    ]


def mortar():
    return [
        (DARK, box(124, 34, 182, 66, 4)), (GREY, poly(170, 34, 194, 28, 194, 72, 170, 66, radius=2)),
        (SLATE, box(10, 28, 66, 72, 8)), (GREEN, box(56, 10, 130, 90, 10)), (PALE, box(66, 10, 76, 90)),
        *[(NIGHT, box(88, y, 122, y + 10, 5)) for y in (20, 45, 70)],
    ]


def beam():
    return [
        (SKY, box(70, 46, 170, 54)),
        *[(PALE, box(x, 50 - half, x + 9, 50 + half, 2)) for x, half in ((80, 36), (98, 31), (116, 26), (134, 21))],
        (VIOLET, poly(148, 42, 178, 28, 178, 72, 148, 58, radius=2)), (WHITE, box(176, 30, 184, 70, 3)),
        (SLATE, box(10, 26, 78, 74, 8)), (VIOLET, box(20, 38, 66, 62, 4)), (WHITE, circle(43, 50, 7)),
    ]


def launcher():
    return [
        (RED, poly(160, 30, 178, 34, 194, 47, 178, 60, 160, 64, radius=1)),
        (OLIVE, box(30, 34, 164, 60, 4)), (DARK, poly(8, 26, 34, 34, 34, 60, 8, 68, radius=2)),
        (DARK, box(150, 30, 162, 64, 2)), (DARK, poly(84, 60, 96, 60, 92, 84, 80, 84, radius=2)),
        (DARK, poly(116, 60, 126, 60, 124, 78, 114, 78, radius=2)),
        (SLATE, box(84, 18, 116, 30, 3)), (DARK, box(94, 28, 104, 36)), (SKY, box(114, 19, 119, 29, 1)),
        (GOLD, box(52, 34, 60, 60)),
    ]


def slanted(weapon, size):
    """The whole length in a square."""
    return [(colour, moved(shape, -50, 0, -38, size, center=(100, 50))) for colour, shape in weapon]
