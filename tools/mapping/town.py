"""A settlement on level ground. Its plan is written in its own axes, and houses line its streets by themselves."""
import math

from .plane import curve, heading, lerp, moved, rectangle
from .thing import THINGS

GARDEN_TREES = "Oak", "Oak", "Birch", "Maple", "Poplar", "Bush", "Bush", "Bush"
JUNK = "Crates", "Barrels", "Wreck", "Logs", "Crates"
PAINTS = "rust", "seaRoof", "copperRoof", "hazard", "barn", "sheet"


class Town:
    def __init__(self, site, name, middle, radius, yaw=0, roofs=("tile",), height=None, bank=80):
        self.site, self.middle, self.radius, self.yaw, self.roofs = site, middle, radius, yaw, roofs
        self.streets = []
        site.land.level(middle, radius + 8, bank, height)
        if name:
            site.places.append((name, middle, radius))

    def at(self, x, z):
        return moved(self.middle, (x, z), self.yaw)

    def gate(self, side):
        """The first points of a road that goes on from a main street."""
        x, z = {"N": (0, 1), "E": (1, 0), "S": (0, -1), "W": (-1, 0)}[side]
        return [self.at(x * reach, z * reach) for reach in (self.radius - 1, self.radius + 45)]

    def street(self, start, end, paved=True):
        line = curve([self.at(*start), self.at(*end)], 9)
        self.streets.append((line[0], line[-1], 6 if paved else 3))
        if paved:
            self.site.road(line, pavement=True)
        else:
            self.site.track(line)
        yaw = heading(line[0], line[-1])
        self.site.spot("vehicles", moved(line[len(line) // 5], (1.8 if paved else 0, 0), yaw), yaw)

    def crossroads(self, paved=True):
        self.street((0, -self.radius), (0, self.radius), paved)
        self.street((-self.radius, 0), (self.radius, 0), paved)
        if not paved:
            return
        self.site.paint.add(rectangle(self.middle, 7.4, 22, self.yaw), "asphalt", 130, coat=7)
        self.site.paint.add(rectangle(self.middle, 22, 7.4, self.yaw), "asphalt", 130, coat=7)
        for yaw in range(self.yaw, self.yaw + 360, 90):
            for stripe in range(6):
                self.site.paint.add(rectangle(moved(self.middle, (stripe * 1.15 - 2.9, 8), yaw), 0.6, 3, yaw),
                                    "marking", 130, coat=7)

    def yard(self, x, z, width, depth, colour, keep_free=False):
        polygon = rectangle(self.at(x, z), width, depth, self.yaw)
        self.site.yard(polygon, colour)
        if keep_free:
            self.site.take(polygon)

    def put(self, name, x, z, yaw=0, tint=None, y=None):
        self.site.place(name, self.at(x, z), self.yaw + yaw, tint, y)

    def containers(self, x, z, columns, rows):
        dice = self.site.dice
        for column in range(columns):
            for row in range(rows):
                here = x + column * 2.8 + column // 2 * 3.2, z + row * 10.5
                for storey in range(dice.choice((0, 1, 1, 1, 2, 2))):
                    self.put("Container", *here, 0, dice.choice(PAINTS),
                             self.site.land.height(self.middle) + storey * 2.55)

    def build(self, inner, outer=None, gaps=(1, 6), most=99):
        """The first kinds stand around the middle. The nearest plots are built on first."""
        site, dice, plots = self.site, self.site.dice, []
        for start, end, half_width in self.streets:
            length = math.dist(start, end)
            for along in range(0, int(length), 2):
                point = lerp(start[0], end[0], along / length), lerp(start[1], end[1], along / length)
                plots += [(math.dist(point, self.middle), point, heading(start, end) + side, half_width)
                          for side in (90, -90)]
        name = None
        for distance, point, yaw, half_width in sorted(plots):
            name = name or dice.choice(outer if outer and distance > self.radius * 0.55 else inner)
            (width, depth), gap = THINGS[name].size, dice.uniform(*gaps)
            middle = moved(point, (0, -half_width - depth / 2 - 1.6), yaw)
            if most and site.is_free(rectangle(middle, width + 2 * gap, depth, yaw), 0.05):
                site.place(name, middle, yaw, dice.choice(self.roofs))
                self.plot(middle, yaw, width, depth, half_width > 3)
                name, most = None, most - 1

    def plot(self, middle, yaw, width, depth, paved):
        site = self.site
        site.paint.add(rectangle(moved(middle, (0, depth / 2), yaw), width * 0.6 if paved else 2.4, 6, yaw),
                       "paving" if paved else "dirt", 250)
        for side in (-1, 1) if paved else ():
            bed = moved(middle, (side * width * 0.42, depth / 2 + 0.3), yaw)
            if site.dice.random() < 0.5:
                site.scatter("Flowers", bed, scale=0.8)
        if site.dice.random() < 0.5:
            site.fence(*(moved(middle, (side * width / 2, -depth / 2 - 6), yaw) for side in (-1, 1)))

    def furnish(self, junk=JUNK, trees=GARDEN_TREES):
        """Lamps, cover with loot beside it, and gardens, wherever there is room left."""
        site, dice = self.site, self.site.dice
        for start, end, half_width in self.streets:
            yaw = heading(start, end)
            for index, along in enumerate(range(14, int(math.dist(start, end)), 27) if half_width > 3 else ()):
                side = 1 if index % 2 else -1
                point = moved(start, (side * 4.6, along), yaw)
                if site.is_free(rectangle(moved(point, (side * 2.3, 0), yaw), 0.9, 1.2, yaw)):
                    site.scatter("Lamp", point, yaw - side * 90)
                across = moved(start, (-side * 5, along), yaw)
                if dice.random() < 0.5 and site.is_free(rectangle(moved(across, (-side * 2, 0), yaw), 0.9, 7, yaw)):
                    name, turn = dice.choice((("Wreck", 4), ("Planter", 90), ("Planter", 90), ("Crates", 90)))
                    site.place(name, across, yaw + turn, dice.choice(PAINTS))
        for _ in range(int(self.radius ** 2 / 170) + 4):
            point, yaw = site.anywhere(self.middle, self.radius), self.yaw + dice.choice((0, 90)) + dice.uniform(-9, 9)
            if site.try_place(dice.choice(junk), point, yaw, dice.choice(PAINTS)) and dice.random() < 0.7:
                site.try_spot("outdoorLoot", moved(point, (0, 4.8), yaw), 2)
        for _ in range(int(self.radius / 12)):
            site.try_spot("spawns", site.anywhere(self.middle, self.radius), 3, dice.uniform(0, 360))
        for _ in range(int(self.radius ** 2 / 70) if trees else 0):
            site.try_scatter(dice.choice(trees), site.anywhere(self.middle, self.radius + 20), (0.75, 1.15))
