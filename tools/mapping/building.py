"""Walls, floors, stairs and roofs, measured for a person who is 1.8 m high and has a camera over his shoulder."""
import math
from collections import namedtuple

from .plane import moved
from .thing import TINT, Thing

STOREY, WALL, SLAB = 3.2, 0.24, 0.2
GROUND = 0.15  # the lowest floor lies one small step above the land
FLIGHT, FLIGHT_WIDTH = 4.8, 1.5

Opening = namedtuple("Opening", "at width bottom top kind")


def windows(*places, width=1.4):
    return [Opening(at, width, 1, 2.3, "window") for at in places]


def door(at):
    return [Opening(at, 1.4, 0, 2.3, "door")]


def arch(at, width=1.6, height=2.3):
    return [Opening(at, width, 0, height, "arch")]


def level(storey):
    return GROUND + storey * STOREY


def around(middle, width):
    return middle - width / 2, middle + width / 2


def footprint(solid):
    """Of what is in a person's way on the ground floor; None of all else."""
    step, head = GROUND + 0.35, GROUND + 1.8
    (width, height, depth), (x, y, z) = next(iter(solid.values())), solid["at"]
    if not solid.get("solid") or y + height / 2 < step or y - height / 2 > head:
        return None
    if solid.get("turn", (0, 0, 0))[1] % 180:
        width, depth = depth, width
    return tuple(round(part, 2) for part in (x - width / 2, z - depth / 2, x + width / 2, z + depth / 2))


def surrounds(box, other):
    return box[0] <= other[0] and box[1] <= other[1] and box[2] >= other[2] and box[3] >= other[3]


class Building(Thing):
    def __init__(self, name, size, walls, tint="tile", frames="plaster", shutters=False):
        super().__init__("Houses/" + name, size, tint)
        self.walls, self.frames, self.shutters = walls, frames, shutters

    def wall(self, facing, at, span, y, openings=(), height=STOREY, colour=None, inner=False):
        """Its outer side lies at `at` and faces that yaw. It runs along x or z, as the openings' places do."""
        outward, along_x = 1 if facing in (0, 90) else -1, facing in (0, 180)

        def piece(along, ys, depth=(-WALL, 0), paint=colour or self.walls, **more):
            across = [at + outward * each for each in depth]
            self.box(along if along_x else across, [y + each for each in ys], across if along_x else along, paint,
                     **more)

        def band(ys, gaps):
            ends = [span[0], *(end for gap in sorted(gaps) for end in around(gap.at, gap.width)), span[1]]
            for along in zip(ends[::2], ends[1::2]):
                piece(along, ys)

        heights = sorted({0, height, *(end for each in openings for end in (each.bottom, each.top))})
        for low, high in zip(heights, heights[1:]):
            band((low, high), [each for each in openings if each.bottom <= low < each.top])

        for each in () if inner else openings:
            if each.kind == "window":
                piece(around(each.at, each.width + 0.3), (0.9, 1.03), (-WALL - 0.03, 0.1), self.frames, solid=False)
                for side in (-1, 1) if self.shutters and along_x else ():
                    piece(around(each.at + side * (each.width / 2 + 0.24), 0.46), (1.05, 2.3), (0, 0.06), TINT,
                          solid=False)
            else:
                piece(around(each.at, each.width + 0.5), (each.top - 0.02, each.top + 0.22), (-WALL - 0.03, 0.12),
                      self.frames, solid=False)
            if each.kind == "door":
                middle = at - outward * WALL / 2
                x, z = moved((each.at, middle) if along_x else (middle, each.at), (0, -0.7), facing - 90)
                self.doors.append(((x, y, z), (facing - 90) % 360))

    def storey(self, xs, zs, y, front=(), back=(), left=(), right=(), height=STOREY, colour=None):
        """Four walls, but for those that are None."""
        between = zs[0] + (0 if back is None else WALL), zs[1] - (0 if front is None else WALL)
        for facing, at, span, openings in ((0, zs[1], xs, front), (180, zs[0], xs, back),
                                           (90, xs[1], between, right), (270, xs[0], between, left)):
            if openings is not None:
                self.wall(facing, at, span, y, openings, height, colour)
        self.stand_in(xs, (y - (1 if y == GROUND else 0), y + height), zs, colour or self.walls)
        for each in front or ():  # one dark box through the whole house makes two windows
            self.stand_in(around(each.at, each.width), (y + each.bottom, y + each.top), (zs[0] - 0.05, zs[1] + 0.05),
                          "pane")
        for each in right or left or ():
            self.stand_in((xs[0] - 0.05, xs[1] + 0.05), (y + each.bottom, y + each.top), around(each.at, each.width),
                          "pane")

    def ground_floor(self):
        """What a server needs to lead somebody through it. A box is (left, back, right, front)."""
        walls = {box for box in map(footprint, self.solids) if box}
        return {
            "name": self.name,
            "rooms": [(left, back, right, front) for left, right, back, front, _ in self.bulk],
            "walls": sorted(box for box in walls if not any(surrounds(other, box) for other in walls - {box})),
            # Number, middle, and the yaw at which it leads out.
            "doors": [(number, *moved((x, z), (0, 0.7), yaw), (yaw + 90) % 360)
                      for number, ((x, y, z), yaw) in enumerate(self.doors) if y == GROUND],
        }

    def partition(self, facing, at, span, y, gap):
        self.wall(facing, at, span, y, arch(gap), STOREY - SLAB, "plaster", inner=True)

    def footing(self, xs, zs, height, floor="boards"):
        """Deep enough for uneven land. The height is that of the whole house on it."""
        self.box((xs[0] - 0.12, xs[1] + 0.12), (-1.5, GROUND - 0.03), (zs[0] - 0.12, zs[1] + 0.12), "stone")
        self.box(xs, (0, GROUND), zs, floor)
        self.fills(xs, zs, height)

    def floor(self, xs, zs, y, colour="boards", hole=None):
        """Between the walls of a storey."""
        xs, zs, ys = (xs[0] + WALL, xs[1] - WALL), (zs[0] + WALL, zs[1] - WALL), (y - SLAB, y)
        if not hole:
            return self.box(xs, ys, zs, colour)
        across, along = hole
        for part in (((xs[0], across[0]), zs), ((across[1], xs[1]), zs), (across, (zs[0], along[0])),
                     (across, (along[1], zs[1]))):
            self.box(part[0], ys, part[1], colour)

    def stairs(self, foot, y, yaw, rise=STOREY, run=FLIGHT, width=FLIGHT_WIDTH, colour="timber"):
        """Feet walk on a ramp inside the steps, so that the camera does not hop. Answers the hole that they need."""
        def at(ahead, up):
            x, z = moved(foot, (0, ahead), yaw)
            return x, y + up, z
        turn, steps = (0, yaw, 0) if yaw else None, round(rise / 0.3)
        self.add("wedge", (width, rise, run), at(run / 2, rise / 2), colour, turn=turn)
        for step in range(steps):
            self.add("box", (width - 0.04, rise / steps, run / steps),
                     at(run * (step + 0.5) / steps, rise * (step + 0.5) / steps), colour, solid=False, turn=turn)
        corners = moved(foot, (-width / 2, 0), yaw), moved(foot, (width / 2, run), yaw)
        return tuple(sorted(corner[axis] for corner in corners) for axis in (0, 1))

    def outer_stairs(self, x, top, y, yaw=0, colour="stone"):
        """From the land up to a landing that begins at z = `top`, beside a wall. Answers the landing's span."""
        way = 1 if yaw == 0 else -1
        self.stairs((x, top - way * (y + 0.2) * 1.45), -0.2, yaw, y + 0.2, (y + 0.2) * 1.45, colour=colour)
        self.box(around(x, FLIGHT_WIDTH), (-0.5, y), (top, top + way * 1.8), colour)
        return sorted((top, top + way * 1.8))

    def flat_roof(self, xs, zs, y, hole=None, left=None, right=None, open_side=None):
        """With a parapet to crouch behind, which may have a gap on the left or the right."""
        self.floor(xs, zs, y, "felt", hole)
        self.stand_in(xs, (y, y + 0.8), zs, TINT)
        ys, (x0, x1), (z0, z1), out = (y, y + 0.85), xs, zs, 0.1
        for side, across in (("back", (z0 - out, z0 + WALL)), ("front", (z1 - WALL, z1 + out))):
            if side != open_side:
                self.box((x0 - out, x1 + out), ys, across, TINT)
        for gap, across in ((left, (x0 - out, x0 + WALL)), (right, (x1 - WALL, x1 + out))):
            ends = [z0 + WALL, *(gap or ()), z1 - WALL]
            for along in zip(ends[::2], ends[1::2]):
                self.box(across, ys, along, TINT)

    def gable_roof(self, xs, zs, y, ridge="z", slope=32, eaves=0.5):
        across, along = (xs, zs) if ridge == "z" else (zs, xs)
        half, angle = (across[1] - across[0]) / 2, math.radians(slope)
        rise, top = half * math.tan(angle), (0, 1) if ridge == "z" else (1, 0)
        self.box(xs, (y, y + rise), zs, self.walls, "taper", top=top)
        self.stand_in((xs[0] - eaves, xs[1] + eaves), (y, y + rise + 0.2), (zs[0] - eaves, zs[1] + eaves), TINT,
                      shape="taper", top=top)
        width, length = (half + eaves) / math.cos(angle), along[1] - along[0] + 2 * eaves
        up = y + rise - (half + eaves) / 2 * math.tan(angle) + 0.08
        for side in (-1, 1):
            out = sum(across) / 2 + side * (half + eaves) / 2
            if ridge == "z":
                self.add("box", (width, 0.18, length), (out, up, sum(along) / 2), TINT, turn=(0, 0, -side * slope))
            else:
                self.add("box", (length, 0.18, width), (sum(along) / 2, up, out), TINT, turn=(side * slope, 0, 0))
        cap, long = around(sum(across) / 2, 0.34), around(sum(along) / 2, length + 0.1)
        self.trim(cap if ridge == "z" else long, (y + rise, y + rise + 0.24), long if ridge == "z" else cap, "felt")

    def hip_roof(self, xs, zs, y, rise, top=(0, 0), eaves=0.6):
        self.box((xs[0] - eaves, xs[1] + eaves), (y, y + rise), (zs[0] - eaves, zs[1] + eaves), TINT, "taper", top=top,
                 far=True)

    def chimney(self, x, z, ys):
        self.box(around(x, 0.7), ys, around(z, 0.7), "brick")

    def table(self, x, y, z):
        self.box(around(x, 1.5), (y + 0.7, y + 0.8), around(z, 0.9), "timber")
        self.box(around(x, 0.9), (y, y + 0.7), around(z, 0.3), "bark")

    def bed(self, x, y, z):
        self.box(around(x, 1.1), (y, y + 0.5), around(z, 2), TINT)
        self.trim(around(x, 0.8), (y + 0.5, y + 0.62), around(z - 0.7, 0.4), "white")

    def crate(self, x, y, z, side=1.1):
        self.box(around(x, side), (y, y + side), around(z, side), "crate")
