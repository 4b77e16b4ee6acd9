"""Geometry on the ground. A point is (x, z), a polygon a list of them, and a yaw turns z towards x, in degrees."""
import math
import random


def lerp(a, b, share):
    return a + (b - a) * share


def fade(start, end, value):
    """0 at the start, 1 at the end, and smooth in between."""
    share = max(0, min(1, (value - start) / (end - start)))
    return share * share * (3 - 2 * share)


def moved(point, by, yaw=0):
    """The point that lies `by` to the right of and ahead of somebody who looks along the yaw."""
    sin, cos = math.sin(math.radians(yaw)), math.cos(math.radians(yaw))
    return point[0] + by[0] * cos + by[1] * sin, point[1] - by[0] * sin + by[1] * cos


def heading(start, end):
    return math.degrees(math.atan2(end[0] - start[0], end[1] - start[1]))


def rectangle(middle, width, depth, yaw=0):
    return [moved(middle, (x * width / 2, z * depth / 2), yaw) for x, z in ((-1, -1), (1, -1), (1, 1), (-1, 1))]


def disc(middle, radius, corners=12):
    return [moved(middle, (0, radius), -360 * i / corners) for i in range(corners)]


def edges(polygon):
    return zip(polygon, polygon[1:] + polygon[:1])


def leftness(a, b, point):
    return (b[0] - a[0]) * (point[1] - a[1]) - (b[1] - a[1]) * (point[0] - a[0])


def hull(points):
    """The convex polygon around them, anticlockwise."""
    def half(ordered):
        chain = []
        for point in ordered:
            while len(chain) > 1 and leftness(chain[-2], chain[-1], point) <= 1e-6:
                chain.pop()
            chain.append(point)
        return chain[:-1]
    return half(sorted(points)) + half(sorted(points, reverse=True))


def squares(polygon, side):
    """Yields (column, row) of the squares of a grid whose middles lie in a convex polygon."""
    lowest, highest = min(z for _, z in polygon), max(z for _, z in polygon)
    for row in range(math.ceil(lowest / side - 0.5), math.ceil(highest / side - 0.5)):
        z = (row + 0.5) * side
        xs = [lerp(a[0], b[0], (z - a[1]) / (b[1] - a[1])) for a, b in edges(polygon) if (a[1] <= z) != (b[1] <= z)]
        if xs:
            for column in range(math.ceil(min(xs) / side - 0.5), math.ceil(max(xs) / side - 0.5)):
                yield column, row


def curve(points, step):
    """A smooth line through the points, in pieces about a step long."""
    padded, line = points[:1] + points + points[-1:], []
    for a, b, c, d in zip(padded, padded[1:], padded[2:], padded[3:]):
        pieces = max(1, round(math.dist(b, c) / step))
        reach = math.dist(b, c) / 3
        leaving, arriving = moved(b, (0, reach), heading(a, c)), moved(c, (0, -reach), heading(b, d))
        for t in (i / pieces for i in range(pieces)):
            weights = (1 - t) ** 3, 3 * (1 - t) ** 2 * t, 3 * (1 - t) * t * t, t ** 3
            line.append(tuple(sum(w * p[axis] for w, p in zip(weights, (b, leaving, arriving, c))) for axis in (0, 1)))
    return line + points[-1:]


def headings(line):
    return [heading(line[max(i - 1, 0)], line[min(i + 1, len(line) - 1)]) for i in range(len(line))]


class Noise:
    """Rolls between -1 and 1, with a hill or a hollow about every `size` metres."""

    def __init__(self, seed, size):
        dice = random.Random(seed)
        self.size, self.values = size, [[dice.uniform(-1, 1) for _ in range(64)] for _ in range(64)]

    def __call__(self, x, z):
        # Askew, or all hills would line up with the edges of the map.
        column, right = divmod((0.8 * x + 0.6 * z) / self.size, 1)
        row, ahead = divmod((0.8 * z - 0.6 * x) / self.size, 1)
        near, far = self.values[int(row) & 63], self.values[int(row + 1) & 63]
        a, b, right = int(column) & 63, int(column + 1) & 63, right * right * (3 - 2 * right)
        return lerp(lerp(near[a], near[b], right), lerp(far[a], far[b], right), ahead * ahead * (3 - 2 * ahead))
