"""A map while it is made: its land, what is painted on it and stands on it, and the points that a server needs."""
import math
import random
from collections import namedtuple

from .land import SEA
from .paint import Paint
from .plane import disc, headings, lerp, moved, rectangle, squares
from .thing import THINGS

Placed = namedtuple("Placed", "thing point y yaw tint")
Scattered = namedtuple("Scattered", "thing point y yaw scale brightness")
Spot = namedtuple("Spot", "point y yaw")


class Site:
    def __init__(self, name, size, land):
        self.name, self.size, self.land = name, size, land
        self.dice = random.Random(name)
        self.paint, self.placed, self.scattered = Paint(), [], []
        self.taken = set()  # squares of a metre
        self.places = []  # name, middle, radius
        self.spots = {kind: [] for kind in ("indoorLoot", "outdoorLoot", "vehicles", "drops", "spawns", "team1",
                                            "team2")}
        self.strongholds, self.supplies = {}, {}  # by id: point and radius, point
        self.titan_mode = False
        self.has_sea = False

    def take(self, polygon):
        self.taken.update(squares(polygon, 1))

    def is_free(self, polygon, uneven=math.inf):
        heights = [self.land.height(point) for point in polygon]
        return (min(heights) > SEA + 0.8 and max(heights) - min(heights) <= uneven
                and self.taken.isdisjoint(squares(polygon, 1)))

    def place(self, name, point, yaw=0, tint=None, y=None):
        thing = THINGS[name]
        y = self.land.height(point) if y is None else y
        self.placed.append(Placed(thing, point, y, yaw % 360, tint))
        self.take(rectangle(point, thing.size[0] + 1.5, thing.size[1] + 1.5, yaw))
        self.spots["indoorLoot"] += [Spot(moved(point, (x, z), yaw), y + up, 0) for x, up, z in thing.loot]

    def try_place(self, name, point, yaw=0, tint=None):
        """Where there is room on even ground."""
        thing = THINGS[name]
        fits = self.is_free(rectangle(point, thing.size[0] + 1, thing.size[1] + 1, yaw), 0.05 if thing.loot else 0.3)
        if fits:
            self.place(name, point, yaw, tint)
        return fits

    def scatter(self, name, point, yaw=None, scale=1):
        yaw = self.dice.uniform(0, 360) if yaw is None else yaw
        self.scattered.append(Scattered(THINGS[name], point, self.land.height(point), yaw, scale,
                                        self.dice.uniform(0.88, 1.12)))
        self.take(rectangle(point, *(min(each, 3.6) * scale for each in THINGS[name].size)))

    def try_scatter(self, name, point, scales=(0.8, 1.35)):
        scale = self.dice.uniform(*scales)
        if self.is_free(rectangle(point, 3.4 * scale, 3.4 * scale), 2.2 * scale):
            self.scatter(name, point, scale=scale)

    def fence(self, start, end):
        pieces = round(math.dist(start, end) / 3)
        yaw = headings([start, end])[0]
        points = [tuple(lerp(a, b, (i + 0.5) / pieces) for a, b in zip(start, end)) for i in range(pieces)]
        for point in [each for each in points if self.is_free(rectangle(each, 1.2, 3, yaw), 0.3)]:
            self.scatter("Fence", point, yaw)

    def spot(self, kind, point, yaw=0):
        self.spots[kind].append(Spot(point, self.land.height(point), yaw % 360))

    def try_spot(self, kind, point, room, yaw=0):
        """Nothing is put into its room later."""
        polygon = rectangle(point, room, room)
        fits = self.is_free(polygon, 0.25 * room)
        if fits:
            self.spot(kind, point, yaw)
            self.take(polygon)
        return fits

    def anywhere(self, middle, radius):
        return moved(middle, (0, radius * math.sqrt(self.dice.random())), self.dice.uniform(0, 360))

    def yard(self, polygon, colour, coat=1):
        self.paint.add(polygon, colour, coat=coat)
        self.land.pave(polygon)

    def road(self, line, pavement=False):
        for piece in self.paint.ribbon(line, 12 if pavement else 9, "paving" if pavement else "dirt", coat=3,
                                       seen_to=0 if pavement else 300):
            self.take(piece)
            self.land.pave(piece)
        self.paint.ribbon(line, 7.4, "asphalt", coat=5)
        for point, yaw in list(zip(line, headings(line)))[1:-1]:
            self.paint.add(rectangle(point, 0.22, 3, yaw), "marking", 130, coat=6)

    def track(self, line):
        for piece in self.paint.ribbon(line, 5, "dirt", coat=4):
            self.take(piece)
            self.land.pave(piece)
        self.paint.ribbon(line, 0.7, "verge", coat=4, seen_to=110)

    def outlines(self):
        """Yields what is placed, with the outline and the height of each of its bulks."""
        for each in self.placed:
            for left, right, back, front, height in each.thing.bulk:
                corners = (left, back), (right, back), (right, front), (left, front)
                if each.thing.is_round:
                    corners = disc((0, 0), right * 1.08, 10)
                yield each, [moved(each.point, corner, each.yaw) for corner in corners], height
