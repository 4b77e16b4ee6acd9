"""What is painted flat on the land: roads, fields, markings."""
import struct
from collections import defaultdict, namedtuple

from .colours import colour
from .plane import headings, hull, moved

Patch = namedtuple("Patch", "polygon colour seen_to")


class Paint:
    def __init__(self):
        self.coats = defaultdict(list)

    def add(self, polygon, name, seen_to=0, coat=2):
        """A higher coat covers a lower one, so that no verge cuts through a crossing."""
        self.coats[coat].append(Patch(polygon, colour(name), seen_to))

    def ribbon(self, line, width, name, offset=0, **more):
        sides = [[moved(point, (offset + side * width / 2, 0), yaw) for side in (-1, 1)]
                 for point, yaw in zip(line, headings(line))]
        pieces = [hull(near + far) for near, far in zip(sides, sides[1:])]
        for piece in pieces:
            self.add(piece, name, **more)
        return pieces

    def patches(self):
        return [patch for coat in sorted(self.coats) for patch in self.coats[coat]]


def patch_file(patches, corner):
    def packed(patch):
        places = [round((each - corner) * 64) / 64 for point in patch.polygon for each in point]
        return struct.pack(f"<4Bf{len(places)}f", *patch.colour, len(patch.polygon), patch.seen_to, *places)
    return struct.pack("<I", len(patches)) + b"".join(map(packed, patches))
