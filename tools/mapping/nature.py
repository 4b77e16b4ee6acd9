"""What is scattered over the land by the thousand, and so has few triangles."""
from .building import around
from .thing import Thing


def wild(name, size, seen_to, far_from=110):
    return Thing("Nature/" + name, (size, size), far_from=far_from, seen_to=seen_to)


def trunk(tree, height, colour="bark", width=0.55):
    tree.add("box", (width, height + 1, width), (0, height / 2 - 0.5, 0), colour)


def leafy(name, colour, lighter, bark="bark"):
    tree = wild(name, 6, 1200)
    trunk(tree, 4, bark)
    tree.add("ball", (6, 5.4, 5.6), (0, 5.2, 0), colour, solid=False, sides=5, turn=(38, 0, 14))
    tree.add("ball", (3.8, 3.2, 3.8), (1.3, 6.9, 0.6), lighter, solid=False, sides=5, turn=(20, 40, 0))
    tree.add("ball", (6.2, 8.4, 6.2), (0, 4, 0), colour, near=False, far=True, sides=5)


def make():
    pine = wild("Pine", 5, 1200)
    trunk(pine, 2.6)
    for width, ys, colour in ((5.4, (2.1, 6.6), "needles"), (4.2, (4.6, 8.8), "needles"), (2.8, (7.2, 11), "ivy")):
        pine.round(0, 0, width, ys, colour, sides=6, top=0, solid=False)
    pine.round(0, 0, 5.8, (1, 11), "needles", sides=4, top=0, near=False, far=True)

    leafy("Oak", "leaves", "shoots")
    leafy("Maple", "autumn", "hay")
    leafy("Birch", "shoots", "sprouts", "plaster")

    poplar = wild("Poplar", 3, 1200)
    trunk(poplar, 2.4, width=0.45)
    poplar.add("ball", (3, 10.5, 3), (0, 7, 0), "ivy", solid=False, sides=6)
    poplar.round(0, 0, 3.4, (1, 13), "ivy", sides=4, top=0, near=False, far=True)

    bush = wild("Bush", 2.4, 170)
    bush.add("ball", (2.6, 2, 2.3), (0, 0.55, 0), "leaves", solid=False, sides=5)

    flowers = wild("Flowers", 1.6, 90)
    flowers.add("ball", (1.8, 1.3, 1.8), (0, 0.3, 0), "ivy", solid=False, sides=5)
    for at in ((0.5, 0.65, 0.2), (-0.35, 0.7, 0.4), (-0.1, 0.68, -0.5)):
        flowers.add("taper", (0.4, 0.3, 0.4), at, "rose", solid=False, top=(0, 0), turn=(180, 0, 0))

    rock = wild("Rock", 3.4, 350)
    rock.add("taper", (3.2, 2.6, 2.4), (0, 0.4, 0), "rock", top=(0.55, 0.5), shift=(0.3, 0), turn=(6, 0, 8))
    rock.add("taper", (1.8, 1.8, 1.9), (1.2, 0, 0.9), "stone", top=(0.5, 0.6), turn=(-8, 35, 0))

    bale = wild("Bale", 2, 250)
    bale.add("cylinder", (1.6, 1.4, 1.6), (0, 0.68, 0), "hay", sides=8, turn=(0, 0, 90))

    fence = wild("Fence", 1, 130)
    fence.trim(around(0, 0.14), (-0.5, 1.15), around(0, 0.14), "bark")
    for y in (0.45, 0.9):
        fence.trim(around(0, 0.06), around(y, 0.13), around(0, 3.05), "boards")

    lamp = wild("Lamp", 1, 170)
    lamp.box(around(0, 0.16), (-0.3, 5), around(0, 0.16), "dark")
    lamp.trim(around(0, 0.3), (4.95, 5.1), (-0.1, 1.3), "dark")
    lamp.trim(around(0, 0.24), (4.86, 4.95), (0.6, 1.25), "#FFF3C4", glow=True)
