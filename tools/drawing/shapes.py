"""Shapes: functions that say how far a point lies outside them. Pictures are 100 units high, and y grows downwards."""
import math


def circle(x, y, radius):
    return lambda px, py: math.hypot(px - x, py - y) - radius


def ring(x, y, radius, thickness):
    return lambda px, py: abs(math.hypot(px - x, py - y) - radius) - thickness / 2


def box(left, top, right, bottom, radius=0):
    x, y = (left + right) / 2, (top + bottom) / 2
    w, h = (right - left) / 2 - radius, (bottom - top) / 2 - radius

    def distance(px, py):
        dx, dy = abs(px - x) - w, abs(py - y) - h
        if dx > 0 and dy > 0:
            return math.hypot(dx, dy) - radius
        return max(dx, dy) - radius
    return distance


def line(thickness, *points):
    """Round at its ends, through points given as x, y, x, y..."""
    parts = []
    for i in range(0, len(points) - 2, 2):
        x, y, wx, wy = points[i], points[i + 1], points[i + 2] - points[i], points[i + 3] - points[i + 1]
        parts.append((x, y, wx, wy, wx * wx + wy * wy or 1))

    def distance(px, py):
        nearest = 1e9
        for x, y, wx, wy, square in parts:
            dx, dy = px - x, py - y
            along = max(0, min(1, (dx * wx + dy * wy) / square))
            nearest = min(nearest, math.hypot(dx - wx * along, dy - wy * along))
        return nearest - thickness / 2
    return distance


def arc(x, y, radius, start, end, thickness):
    """From one angle to another: degrees, clockwise from the right."""
    middle, half = math.radians(start + end) / 2, math.radians(end - start) / 2
    ends = [(x + radius * math.cos(a), y + radius * math.sin(a)) for a in (middle - half, middle + half)]

    def distance(px, py):
        turn = (math.atan2(py - y, px - x) - middle + math.pi) % (2 * math.pi) - math.pi
        if abs(turn) <= half:
            return abs(math.hypot(px - x, py - y) - radius) - thickness / 2
        return min(math.hypot(px - ex, py - ey) for ex, ey in ends) - thickness / 2
    return distance


def poly(*points, radius=0):
    """Corners are rounded outwards by the radius."""
    corners = list(zip(points[::2], points[1::2]))
    edges = [(x, y, x0 - x, y0 - y, (x0 - x) ** 2 + (y0 - y) ** 2 or 1)
             for (x, y), (x0, y0) in zip(corners, corners[-1:] + corners[:-1])]

    def distance(px, py):
        nearest, inside = 1e9, False
        for x, y, wx, wy, square in edges:
            dx, dy = px - x, py - y
            along = (dx * wx + dy * wy) / square
            if along < 0:
                along = 0
            elif along > 1:
                along = 1
            ox, oy = dx - wx * along, dy - wy * along
            nearest = min(nearest, ox * ox + oy * oy)
            if (dy >= 0) != (dy >= wy) and (dx < wx * dy / wy):
                inside = not inside
        return (-1 if inside else 1) * math.sqrt(nearest) - radius
    return distance


def curve(*points):
    """A soft outline through the points."""
    corners = list(zip(points[::2], points[1::2]))
    count, soft = len(corners), []
    for i in range(count):
        a, b, c, d = (corners[(i + k) % count] for k in (-1, 0, 1, 2))
        for t in (0, 0.25, 0.5, 0.75):
            soft += [0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t
                            + (3 * q - p - 3 * r + s) * t ** 3) for p, q, r, s in zip(a, b, c, d)]
    return poly(*soft)


def star(x, y, radius, inner, tips, turn=-90):
    points = []
    for i in range(2 * tips):
        angle, far = math.radians(turn + 180 * i / tips), inner if i % 2 else radius
        points += [x + far * math.cos(angle), y + far * math.sin(angle)]
    return poly(*points)


def regular(x, y, radius, corners, turn=-90):
    angles = [math.radians(turn + 360 * i / corners) for i in range(corners)]
    return poly(*[part for a in angles for part in (x + radius * math.cos(a), y + radius * math.sin(a))])


def union(*shapes):
    return lambda x, y: min(shape(x, y) for shape in shapes)


def common(*shapes):
    return lambda x, y: max(shape(x, y) for shape in shapes)


def cut(shape, *holes):
    return lambda x, y: max(shape(x, y), *(-hole(x, y) for hole in holes))


def grown(shape, by):
    return lambda x, y: shape(x, y) - by


def mirrored(shape, x=50):
    """What is left of x, on both sides."""
    return lambda px, py: shape(x - abs(px - x), py)


def moved(shape, x=0, y=0, angle=0, scale=1, center=(50, 50)):
    """Turned clockwise and scaled about its center, then moved."""
    cos, sin = math.cos(math.radians(angle)) / scale, math.sin(math.radians(angle)) / scale
    cx, cy = center

    def distance(px, py):
        dx, dy = px - x - cx, py - y - cy
        return shape(dx * cos + dy * sin + cx, dy * cos - dx * sin + cy) * scale
    return distance
