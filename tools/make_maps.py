#!/usr/bin/env python3
"""Makes the maps: their scenes, land, pictures and ground points, and the templates of content/templates/World.

The same code makes the same maps. Run it after changing something in mapping/, and commit what it wrote. With words
it makes only those maps: tools/make_maps.py arena range
"""
import sys

from mapping import arena, backdrop, chart, export, houses, island, nature, props, shooting_range
from mapping.thing import THINGS

# What makes it, and the pixels along its picture.
MAPS = {"island": (island, 1536), "arena": (arena, 640), "range": (shooting_range, 640)}

if __name__ == "__main__":
    wanted = sys.argv[1:] or [*MAPS, "backdrop"]
    for kit in (houses, props, nature):
        kit.make()
    for word, (plan, pixels) in MAPS.items():
        if word in wanted:
            site = plan.make()
            export.write_map(site)
            chart.draw(site, pixels)
            print(f"{site.name}: {len(site.placed)} things placed, {len(site.scattered)} scattered")
    if "backdrop" in wanted:
        export.write_view(backdrop.make(), "World/Backdrop", backdrop.CAMERA)
    for thing in THINGS.values():
        thing.write()
