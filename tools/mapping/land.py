"""The ground of a map: heights on a grid, and what covers each cell of it."""
import math
import struct

from .colours import colour
from .plane import fade, lerp, squares

SEA = 26.6  # FightConfig's swimHeight
UNIT = 1 / 128  # heights are whole numbers of this
# Name, colour and how much grass grows there. Steps sound by the name of the strongest.
TEXTURES = (("grass", "grass", 1), ("meadow", "meadow", 1), ("moss", "moss", 0.5), ("sand", "sand", 0),
            ("rock", "rock", 0), ("road", "verge", 0.5))
ROAD = bytes((0, 0, 0, 0, 0, 255))


class Land:
    def __init__(self, extent, cells, height_at, corner=0):
        """A square that begins at x = z = `corner`."""
        self.extent, self.cells, self.corner, self.side = extent, cells, corner, extent / cells
        places = [corner + i * self.side for i in range(cells + 1)]
        self.heights = [[height_at(x, z) for x in places] for z in places]
        self.levelled = set()
        self.weights = []

    def cell(self, point):
        return tuple(max(0, min(self.cells - 1, int((each - self.corner) / self.side))) for each in point)

    def height(self, point):
        """On the same two triangles a cell that the game walks on."""
        column, row = self.cell(point)
        right, ahead = (point[0] - self.corner) / self.side - column, (point[1] - self.corner) / self.side - row
        (near, to_right), (to_far, opposite) = (self.heights[z][column:column + 2] for z in (row, row + 1))
        if right + ahead <= 1:
            return near + right * (to_right - near) + ahead * (to_far - near)
        return opposite + (1 - right) * (to_far - opposite) + (1 - ahead) * (to_right - opposite)

    def slope(self, column, row):
        """The rise per metre along x and z."""
        (a, b), (c, d) = (self.heights[z][column:column + 2] for z in (row, row + 1))
        return (b - a + d - c) / 2 / self.side, (c - a + d - b) / 2 / self.side

    def steepness(self, point):
        return math.hypot(*self.slope(*self.cell(point)))

    def around(self, point, reach):
        """Yields column, row and distance of the grid's points."""
        (left, near), (right, far) = (self.cell((point[0] + by, point[1] + by)) for by in (-reach, reach))
        for row in range(near, far + 2):
            for column in range(left, right + 2):
                distance = math.dist(point, (self.corner + column * self.side, self.corner + row * self.side))
                if distance < reach:
                    yield column, row, distance

    def pull(self, column, row, height, share):
        if (column, row) not in self.levelled:
            self.heights[row][column] = lerp(self.heights[row][column], height, share)

    def level(self, middle, radius, bank=60, height=None):
        """Flat from now on, whatever is dug nearby."""
        height = round((self.height(middle) if height is None else height) / UNIT) * UNIT
        for column, row, distance in self.around(middle, radius + bank):
            self.pull(column, row, height, fade(radius + bank, radius, distance))
            if distance <= radius:
                self.levelled.add((column, row))

    def grade(self, line, width):
        """Cuts and fills, so that a road along the line neither leans nor bumps."""
        profile = [max(self.height(point), SEA + 1.5) for point in line]
        free = [i for i in range(1, len(line) - 1) if self.cell(line[i]) not in self.levelled]
        for _ in range(14):
            for i in free:
                profile[i] = (profile[i - 1] + profile[i + 1]) / 2
        bed, nearest = width / 2 + 4, {}
        for a, b, low, high in zip(line, line[1:], profile, profile[1:]):
            for step in range(6):
                point = lerp(a[0], b[0], step / 6), lerp(a[1], b[1], step / 6)
                for column, row, distance in self.around(point, bed + 22):
                    if distance < nearest.get((column, row), (math.inf,))[0]:
                        nearest[column, row] = distance, lerp(low, high, step / 6)
        for (column, row), (distance, height) in nearest.items():
            self.pull(column, row, height, fade(bed + 22, bed, distance))

    def cover(self, dryness, woods):
        """Ends the shaping. Both are asked at (x, z), and answer from 0 to 1."""
        self.heights = [[round(height / UNIT) * UNIT for height in row] for row in self.heights]
        places = [self.corner + (i + 0.5) * self.side for i in range(self.cells)]
        self.weights = [[self.mixture(column, row, x, z, dryness, woods) for column, x in enumerate(places)]
                        for row, z in enumerate(places)]

    def mixture(self, column, row, x, z, dryness, woods):
        height, shares = self.height((x, z)), [1, 0, 0, 0, 0, 0]
        if height < SEA:
            return bytes((0, 0, 0, 255, 0, 0))
        bare = max(fade(0.5, 0.72, math.hypot(*self.slope(column, row))), fade(150, 185, height))
        for texture, share in enumerate((dryness(x, z), woods(x, z), fade(SEA + 2.3, SEA + 1.3, height), bare), 1):
            shares = [each * (1 - share) for each in shares]
            shares[texture] = share
        return bytes(round(share * 15) * 17 for share in shares)  # few values pack well

    def pave(self, polygon):
        for column, row in squares([(x - self.corner, z - self.corner) for x, z in polygon], self.side):
            self.weights[row][column] = ROAD

    def colour(self, column, row):
        weights = self.weights[row][column]
        parts = [(weight, colour(name)) for weight, (_, name, _) in zip(weights, TEXTURES) if weight]
        return tuple(round(sum(weight * rgb[i] for weight, rgb in parts) / sum(weights)) for i in range(3))

    def height_file(self):
        heights = [round(height / UNIT) for row in self.heights for height in row]
        return struct.pack(f"<IIf{len(heights)}H", self.cells + 1, self.cells + 1, UNIT, *heights)

    def texture_file(self):
        return struct.pack("<II", self.cells, self.cells) + b"".join(b"".join(row) for row in self.weights)
