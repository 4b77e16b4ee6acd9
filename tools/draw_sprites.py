#!/usr/bin/env python3
"""Draws the plain sprites of content/sprites: run it after changing a shape here, and commit the pictures.

Each shape is a function that says how far a point lies outside it, in pixels; its edge is smoothed over one pixel.
"""
import math
import pathlib
import struct
import zlib

FOLDER = pathlib.Path(__file__).parent.parent / "content" / "sprites"


def box(width, height, radius):
    def distance(x, y):
        dx = abs(x - width / 2) - width / 2 + radius
        dy = abs(y - height / 2) - height / 2 + radius
        return math.hypot(max(dx, 0), max(dy, 0)) + min(max(dx, dy), 0) - radius
    return distance


def line(x0, y0, x1, y1, thickness):
    def distance(x, y):
        wx, wy = x1 - x0, y1 - y0
        along = max(0, min(1, ((x - x0) * wx + (y - y0) * wy) / (wx * wx + wy * wy)))
        return math.hypot(x - x0 - wx * along, y - y0 - wy * along) - thickness / 2
    return distance


def union(*shapes):
    return lambda x, y: min(shape(x, y) for shape in shapes)


def ring(shape, thickness):
    return lambda x, y: max(shape(x, y), -thickness - shape(x, y))


def coverage(shape, x, y):
    return max(0, min(1, 0.5 - shape(x + 0.5, y + 0.5)))


def save(name, width, height, color_at):
    """Rows run from the top, colours from 0 to 1."""
    rows = b""
    for y in range(height):
        rows += b"\0" + bytes(round(255 * part) for x in range(width) for part in color_at(x, y))

    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
    header = struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)
    (FOLDER / f"{name}.png").write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) +
                                         chunk(b"IDAT", zlib.compress(rows, 9)) + chunk(b"IEND", b""))


def white(name, width, height, shape):
    """A white shape, to be tinted."""
    save(name, width, height, lambda x, y: (1, 1, 1, coverage(shape, x, y)))


def split(name, size, shape, upright=False):
    """The colours in the left or the lower half, what is to be seen of them in the other one."""
    def color_at(x, y):
        if x >= size or y < 0:
            return (coverage(shape, x % size, y % size),) * 3 + (1,)
        # Dark where nothing is to be seen, or it would shine through at the edge between the halves.
        light = 1 - 0.5 * y / size if shape(x + 0.5, y + 0.5) < 2 else 0
        return (light, 0.75 * light, 0.3 * light, 1)
    if upright:
        save(name, size, size * 2, lambda x, y: color_at(x, y - size))
    else:
        save(name, size * 2, size, color_at)


FOLDER.mkdir(exist_ok=True)
white("Panel", 32, 32, box(32, 32, 8))
white("Frame", 32, 32, ring(box(32, 32, 8), 2))
white("Circle", 64, 64, box(64, 64, 32))
white("Ring", 64, 64, ring(box(64, 64, 32), 8))
white("Check", 32, 32, union(line(7, 17, 13, 23, 4), line(13, 23, 25, 9, 4)))
white("Arrow", 32, 32, union(line(8, 12, 16, 21, 4), line(16, 21, 24, 12, 4)))
white("Cross", 32, 32, union(line(9, 9, 23, 23, 4), line(23, 9, 9, 23, 4)))
save("Stripes", 16, 16, lambda x, y: (1, 1, 1, 1 if (x + y) % 16 < 8 else 0.6))
split("Coin", 64, ring(box(64, 64, 32), 22))
split("Plate", 32, box(32, 32, 8), upright=True)
