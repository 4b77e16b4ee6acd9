"""The picture of a map for the HUD: north is up, and it covers the map's size exactly."""
import functools
import math

from drawing import picture, shapes

from .colours import CONTENT, blend, colour
from .land import SEA
from .plane import disc, rectangle, squares

TREES = "Pine", "Oak", "Maple", "Birch", "Poplar"
# Strokes on a grid 4 wide and 6 high, each point as its two digits, x then y from the top.
LETTERS = {
    "A": "062046 1434", "B": "063645443303 003041423303 0006", "C": "4130100105163645", "D": "00063645413000",
    "E": "40000646 0333", "F": "400006 0333", "G": "41301001051636454323", "H": "0006 4046 0343",
    "I": "2026 1030 1636", "J": "4045361605", "K": "0006 400346", "L": "000646", "M": "0600244046", "N": "06004640",
    "O": "100105163645413010", "P": "06003041423303", "Q": "100105163645413010 2446", "R": "06003041423303 2346",
    "S": "413010010213334445361605", "T": "0040 2026", "U": "000516364540", "V": "002640", "W": "0016223640",
    "X": "0046 4006", "Y": "002340 2326", "Z": "00400646", " ": "",
}


class Chart:
    def __init__(self, site, pixels):
        self.site, self.pixels, self.metres = site, pixels, site.size / pixels
        places = [(i + 0.5) * self.metres for i in range(pixels)]
        cells = [site.land.cell((place, 0))[0] for place in places]
        self.rows = [[self.ground(column, row) or self.shore((x, z), column, row) for x, column in zip(places, cells)]
                     for z, row in zip(places, cells)]

    @functools.cache
    def ground(self, column, row):
        """None near the water's edge, which is drawn pixel by pixel."""
        height = self.site.land.heights[row][column]
        if SEA - 9 < height < SEA + 1.5:
            return None
        return self.lit(column, row) if height > SEA else colour("#3F7FA8")

    @functools.cache
    def lit(self, column, row):
        along_x, along_z = self.site.land.slope(column, row)
        light = max(-0.36, min(0.24, round((along_x - along_z) * 14) * 0.03))
        return blend(self.site.land.colour(column, row), "#FFF8DC" if light > 0 else "#1F3540", abs(light))

    def shore(self, point, column, row):
        depth = SEA - self.site.land.height(point)
        return self.lit(column, row) if depth < 0 else shallows(min(3, int(depth / 2)))

    def fill(self, polygon, name):
        paint = colour(name)
        for x, z in squares(polygon, self.metres):
            if 0 <= x < self.pixels and 0 <= z < self.pixels:
                self.rows[z][x] = paint

    def write(self, text, middle, unit):
        left, top = middle[0] / self.metres - (len(text) * 6.4 - 2.4) * unit / 2, middle[1] / self.metres + 3 * unit
        for paint, width in ((picture.INK, 2.5), (colour("white"), 1.05)):
            for index, letter in enumerate(text.upper()):
                for stroke in LETTERS[letter].split():
                    self.stroke(shapes.line(width, *map(int, stroke)), left + index * 6.4 * unit, top, unit, paint)

    def stroke(self, shape, left, top, unit, paint):
        for z in range(int(top - 8 * unit), int(top + 2 * unit)):
            for x in range(int(left - 2 * unit), int(left + 6 * unit)):
                if covered := picture.clamp(0.5 - unit * shape((x - left) / unit, (top - z) / unit)):
                    self.rows[z][x] = blend(self.rows[z][x], paint, covered)


@functools.cache
def shallows(step):
    return blend("#86C5CC", "#3F7FA8", step / 3)


def draw(site, pixels):
    chart = Chart(site, pixels)
    for patch in site.paint.patches():
        if not patch.seen_to:
            chart.fill(patch.polygon, patch.colour)
    for each in site.scattered:
        if each.thing.name in TREES:
            chart.fill(disc(each.point, each.thing.size[0] / 2 * each.scale + chart.metres / 2), "ivy")
    for each in site.placed:
        if each.thing.name in ("Bridge", "Pier", "Quay"):
            chart.fill(rectangle(each.point, *each.thing.size, each.yaw), "felt")
    for each, outline, height in site.outlines():
        rim = max(0.3, chart.metres * 0.6)
        if height > 2 or chart.metres < 1:
            chart.fill([(x + rim, z - rim) for x, z in outline], "night")
            chart.fill(outline, each.tint or each.thing.tint or "plaster")
    # On the mini-map a name would cover half of what is shown.
    if site.places:
        save(chart, f"{site.name}_plain", pixels)
    for name, (x, z), radius in site.places:
        chart.write(name, (x, z + radius + 18 * chart.metres), math.sqrt(pixels) / 10)
    save(chart, site.name, pixels)


def save(chart, name, pixels):
    picture.save(CONTENT / "sprites" / "Maps" / f"{name}.png", pixels, pixels,
                 [(*pixel, 255) for row in reversed(chart.rows) for pixel in row])
