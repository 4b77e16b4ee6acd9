"""What lies between the towns: fields, woods and rocks."""
import math

from .colours import blend
from .land import SEA
from .plane import Noise, moved, rectangle

CROPS = "hay", "hay", "soil", "sprouts", "sprouts", "hay", "soil", "lavender", "shoots"
KIND_OF_WOOD = Noise("kind of wood", 330)


def fields(site, middle, radius, yaw, width=56, depth=82):
    reach = int(radius / width) + 1
    for column in range(-reach, reach + 1):
        for row in range(-reach, reach + 1):
            point = moved(middle, (column * (width + 9), (row + column % 2 * 0.4) * (depth + 9)), yaw)
            if math.dist(point, middle) > radius:
                continue
            # Half a field, where a whole one has no room.
            for shift, share in ((0, 1), (-0.26, 0.48), (0.26, 0.48)):
                here = moved(point, (0, shift * depth), yaw)
                outline = rectangle(here, width, depth * share, yaw)
                if site.is_free(outline, 13) and min(map(site.land.height, outline + [here])) > SEA + 2.5:
                    field(site, here, width, depth * share, yaw)


def field(site, middle, width, depth, yaw):
    dice = site.dice
    crop, outline = dice.choice(CROPS), rectangle(middle, width, depth, yaw)
    site.paint.add(outline, crop, coat=0)
    for furrow in range(int(width / 4)):
        site.paint.add(rectangle(moved(middle, (furrow * 4 + 2 - width / 2, 0), yaw), 1.3, depth - 2, yaw),
                       blend(crop, "bark", 0.16), 170, coat=0)
    for _ in range(int(depth / 16) if crop == "hay" else 0):
        site.scatter("Bale", moved(middle, (dice.uniform(-0.4, 0.4) * width, dice.uniform(-0.4, 0.4) * depth), yaw))
    site.take(outline)
    hedge = dice.choice((("Bush",) * 4 + ("Oak",), ("Poplar",), ("Bush", "Bush", "Birch"), ()))
    for along in range(4, int(depth), 9) if hedge else ():
        site.try_scatter(dice.choice(hedge), moved(middle, (width / 2 + 4, along - depth / 2), yaw), (0.9, 1.2))
    if dice.random() < 0.5:
        site.fence(*(moved(middle, (side * width / 2, depth / 2 + 2), yaw) for side in (-1, 1)))


def wilderness(site, woods, spacing):
    """Trees where the woods are, and a little cover everywhere."""
    land, dice = site.land, site.dice
    places = [land.corner + spacing * (i + 0.5) for i in range(int(land.extent / spacing))]
    for z in places:
        for x in places:
            point = x + dice.uniform(-0.45, 0.45) * spacing, z + dice.uniform(-0.45, 0.45) * spacing
            height, luck = land.height(point), dice.random()
            if height < SEA + 0.8 or land.cell(point) in land.levelled:
                continue
            fertile = SEA + 2.6 < height < 160
            if fertile and luck < 0.04 + 0.7 * woods(*point):
                conifers = KIND_OF_WOOD(*point) + (height - 62) / 45 + dice.uniform(-0.3, 0.3) > 0
                site.try_scatter("Pine" if conifers else dice.choice(("Oak",) * 5 + ("Birch",) * 3 + ("Maple",)), point,
                                 (0.9, 1.55))
            elif luck > 0.975 - 0.15 * land.steepness(point):
                site.try_scatter("Rock", point, (0.7, 2.3))
            elif fertile and luck > 0.9:
                site.try_scatter("Bush", point)
