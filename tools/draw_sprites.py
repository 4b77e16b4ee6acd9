#!/usr/bin/env python3
"""Draws the plain sprites of content/sprites and the icons among content/templates.

Run it after changing a shape or a line of drawing/icons.py, and commit the pictures. With words it draws only the
icons that have one of them in their path: tools/draw_sprites.py Weapons gold
"""
import math
import multiprocessing
import pathlib
import sys

from drawing import picture
from drawing.glyphs import GLYPHS
from drawing.icons import ICONS, PICTURES
from drawing.login import FIRST_SIGHT
from drawing.marks import MARKS
from drawing.shapes import *

CONTENT = pathlib.Path(__file__).parent.parent / "content"
SAMPLES = CONTENT.parent / "samples" / "content"
ONLY_IN_SAMPLES = {"Coin", "Plate", "Stripes"}


def save(name, width, height, color_at):
    """Rows run from the top, colours from 0 to 1."""
    pixels = [[round(255 * part) for part in color_at(x, y)] for y in range(height) for x in range(width)]
    content = SAMPLES if name in ONLY_IN_SAMPLES else CONTENT
    picture.save(content / "sprites" / f"{name}.png", width, height, pixels)


def coverage(shape, x, y):
    return picture.clamp(0.5 - shape(x + 0.5, y + 0.5))


def white(name, width, height, shape):
    """A white shape, to be tinted."""
    save(name, width, height, lambda x, y: (1, 1, 1, coverage(shape, x, y)))


def edged(name, size, shape):
    """A white shape with a dark edge."""
    small = moved(shape, scale=size / 100, center=(0, 0))
    edge = grown(small, size / 20)
    save(name, size, size, lambda x, y: (0.08 + 0.92 * coverage(small, x, y),) * 3 + (coverage(edge, x, y),))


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


def raised(name, size, radius, lip):
    """A key with a darker lower edge, to be tinted."""
    whole, top = box(0, 0, size, size, radius), box(0, 0, size, size - lip, radius)
    save(name, size, size, lambda x, y: (0.68 + 0.32 * coverage(top, x, y),) * 3 + (coverage(whole, x, y),))


def scope_shade(radius):
    """The glass darkens towards its edge."""
    return max(picture.clamp(radius - 247), 0.55 * picture.clamp((radius - 205) / 42) ** 2)


def draw_plain():
    white("Card", 56, 56, box(0, 0, 56, 56, 20))
    white("CardFrame", 56, 56, cut(box(0, 0, 56, 56, 20), box(5, 5, 51, 51, 15)))
    raised("Key", 64, 20, 8)
    white("Plain", 4, 4, box(-1, -1, 5, 5))
    white("Disc", 128, 128, circle(64, 64, 63.5))
    save("Hud/Shine", 4, 32, lambda x, y: (1, 1, 1, 1 - 0.75 * (y / 31) ** 2))
    save("Fade", 4, 64, lambda x, y: (1, 1, 1, (y / 63) ** 2 * (3 - 2 * y / 63)))
    save("Glow", 128, 128, lambda x, y: (1, 1, 1, picture.clamp(1 - ((x - 63.5) ** 2 + (y - 63.5) ** 2) / 63 ** 2) ** 2))
    for name, shape in GLYPHS.items():
        white(f"Signs/{name}", 80, 80, moved(shape, scale=0.8, center=(0, 0)))
    for name, shape in MARKS.items():
        edged(f"Hud/Marks/{name}", 64, shape)
    for name, icon in PICTURES.items():
        picture.save(CONTENT / "sprites" / "Pictures" / f"{name}.png", icon.width, icon.height,
                     picture.paint(icon.motif, icon.width, icon.height))
    white("Panel", 32, 32, box(0, 0, 32, 32, 8))
    white("Frame", 32, 32, cut(box(0, 0, 32, 32, 8), box(2, 2, 30, 30, 6)))
    white("Circle", 64, 64, circle(32, 32, 32))
    white("Ring", 64, 64, ring(32, 32, 28, 8))
    white("ThinRing", 128, 128, ring(64, 64, 61, 4))
    save("ScopeRim", 512, 512, lambda x, y: (1, 1, 1, scope_shade(math.hypot(x - 255.5, y - 255.5))))
    white("Hud/Ring", 192, 192, ring(96, 96, 89, 12))
    white("Hud/Bar", 120, 12, box(-1, -1, 121, 13))
    hit = union(arc(128, 226, 180, 234, 306, 12), poly(108, 44, 148, 44, 128, 12, radius=2))
    save("Hud/Hit", 256, 80, lambda x, y: (1, 0.16, 0.14, coverage(hit, x, y) * picture.clamp((106 - abs(x - 127.5)) / 60)))
    white("Check", 32, 32, line(4, 7, 17, 13, 23, 25, 9))
    white("Arrow", 32, 32, line(4, 8, 12, 16, 21, 24, 12))
    white("Cross", 32, 32, union(line(4, 9, 9, 23, 23), line(4, 23, 9, 9, 23)))
    for name, (motif, width, height) in FIRST_SIGHT.items():
        picture.save(CONTENT / "sprites" / f"{name}.png", width, height, picture.paint(motif, width, height))
    save("Stripes", 16, 16, lambda x, y: (1, 1, 1, 1 if (x + y) % 16 < 8 else 0.6))
    split("Coin", 64, ring(32, 32, 21, 22))
    split("Plate", 32, box(0, 0, 32, 32, 8), upright=True)


def draw_icon(path):
    icon = ICONS[path]
    paint = picture.paint_white if icon.white else picture.paint
    picture.save(CONTENT / "templates" / f"{path}.png", icon.width, icon.height,
                 paint(icon.motif, icon.width, icon.height))


if __name__ == "__main__":
    words = sys.argv[1:]
    if not words:
        draw_plain()
    with multiprocessing.Pool() as workers:
        workers.map(draw_icon, [path for path in ICONS if not words or any(word in path for word in words)],
                    chunksize=1)
