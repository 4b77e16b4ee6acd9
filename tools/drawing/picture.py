"""Paints layers of colour and writes them as PNG files.

A motif is a list of layers, (colour, shape), the lowest first. Each is lit from above, and a dark line runs around all
of them, so that icons look alike and stand out on any ground.
"""
import struct
import zlib

INK = (16, 21, 31)
# In units:
LINE = 2.6  # around the motif
LIGHT, SHADE = 2, 3.5  # along the upper and the lower edges of each layer
GAP = 2.2  # between the layers of a stencil
BLOCK = 8  # in pixels


def rgb(colour):
    return tuple(int(colour[i:i + 2], 16) for i in (1, 3, 5))


def mix(a, b, share):
    return tuple(x + (y - x) * share for x, y in zip(a, b))


def clamp(x):
    return 0 if x < 0 else 1 if x > 1 else x


def visit(shape, width, height, depth=0):
    """Yields (pixel, place, covered) for what the shape covers.

    There is no place where the edge is further away than the depth. Whole blocks of pixels lie there, or outside: it is
    enough to look at their centers.
    """
    unit, reach = 100 / height, BLOCK * 0.71 + 1
    for top in range(0, height, BLOCK):
        for left in range(0, width, BLOCK):
            far = shape((left + BLOCK / 2) * unit, (top + BLOCK / 2) * unit) / unit
            if far > reach:
                continue
            inside = far < -reach - depth / unit
            for y in range(top, min(top + BLOCK, height)):
                for x in range(left, min(left + BLOCK, width)):
                    if inside:
                        yield y * width + x, None, 1
                        continue
                    place = (x + 0.5) * unit, (y + 0.5) * unit
                    covered = clamp(0.5 - shape(*place) / unit)
                    if covered:
                        yield y * width + x, place, covered


def paint(motif, width, height):
    """Pixels as (red, green, blue, alpha), from the top."""
    unit, colours, alpha = 100 / height, [INK] * (width * height), [0] * (width * height)
    for pixel, _, covered in visit(lambda x, y: min(shape(x, y) for _, shape in motif) - LINE, width, height):
        alpha[pixel] = covered
    for colour, shape in motif:
        plain = rgb(colour)
        light, dark = mix(plain, (255, 255, 255), 0.3), mix(plain, INK, 0.28)
        for pixel, place, covered in visit(shape, width, height, SHADE):
            tone = plain
            if place:
                x, y = place
                tone = mix(tone, dark, clamp(0.5 + shape(x, y + SHADE) / unit))
                tone = mix(tone, light, clamp(0.5 + shape(x, y - LIGHT) / unit))
            colours[pixel] = mix(colours[pixel], tone, covered)
    return [(*(round(part) for part in colour), round(255 * solid)) for colour, solid in zip(colours, alpha)]


def paint_white(motif, width, height):
    """A stencil of it, to be tinted."""
    unit, alpha = 100 / height, [0] * (width * height)
    for _, shape in motif:
        for pixel, place, covered in visit(lambda x, y: shape(x, y) - GAP, width, height, GAP):
            solid = clamp(0.5 - shape(*place) / unit) if place else 1
            alpha[pixel] = max(alpha[pixel] * (1 - covered), solid)
    return [(255, 255, 255, round(255 * solid)) for solid in alpha]


def save(path, width, height, pixels):
    rows = b"".join(b"\0" + bytes(part for pixel in pixels[y * width:(y + 1) * width] for part in pixel)
                    for y in range(height))

    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
    header = struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) + chunk(b"IDAT", zlib.compress(rows, 9)) +
                     chunk(b"IEND", b""))
