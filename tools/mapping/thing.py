"""What stands on a map, put together from solids and written as a template. Its front looks along z."""
import math

from .colours import CONTENT

NOTICE = "Made by tools/make_maps.py: change it there."
TINT = None  # in place of a colour: the one that each copy is given
THINGS = {}


def written(value):
    """In YAML, on one line."""
    if isinstance(value, dict):
        return "{ " + ", ".join(f"{key}: {written(each)}" for key, each in value.items()) + " }"
    if isinstance(value, (list, tuple)):
        return "[" + ", ".join(map(written, value)) + "]"
    if isinstance(value, bool):
        return str(value).lower()
    if isinstance(value, str):
        return f'"{value}"' if value.startswith("#") else value
    return f"{round(value, 2) + 0:.2f}".rstrip("0").rstrip(".")


def save(path, data):
    file = CONTENT / path
    file.parent.mkdir(parents=True, exist_ok=True)
    data = data.encode() if isinstance(data, str) else data
    # What is left alone is not packed again.
    if not file.exists() or file.read_bytes() != data:
        file.write_bytes(data)


class Thing:
    def __init__(self, path, size, tint=None, far_from=110, seen_to=None):
        """The size is that of the ground that it keeps for itself, around its origin."""
        self.path, self.name, self.size = "World/" + path, path.split("/")[-1], size
        self.tint, self.far_from, self.seen_to = tint, far_from, seen_to
        self.solids, self.far = [], []
        self.doors = []  # hinge and yaw
        self.loot = []
        self.bulk = []  # what shows on the picture of a map: (left, right, back, front, height)
        self.is_round = False
        THINGS[self.name] = self

    def add(self, shape, size, at, colour, solid=True, near=True, far=False, **more):
        entry = {shape: size, "at": at, **{key: value for key, value in more.items() if value is not None}}
        entry.update({"color": colour} if colour else {"color": "#FFFFFF", "tinted": True})
        if far:
            self.far.append(entry)
        if near:
            self.solids.append({**entry, "solid": True} if solid else entry)

    def box(self, xs, ys, zs, colour, shape="box", **more):
        """From where to where along each axis."""
        spans = xs, ys, zs
        if all(abs(b - a) > 0.005 for a, b in spans):
            self.add(shape, [abs(b - a) for a, b in spans], [(a + b) / 2 for a, b in spans], colour, **more)

    def trim(self, xs, ys, zs, colour, **more):
        """Only for the eye."""
        self.box(xs, ys, zs, colour, solid=False, **more)

    def stand_in(self, xs, ys, zs, colour, **more):
        """Only seen from afar."""
        self.box(xs, ys, zs, colour, near=False, far=True, **more)

    def round(self, x, z, diameter, ys, colour, sides=8, top=None, **more):
        self.add("cylinder", (diameter, ys[1] - ys[0], diameter), (x, sum(ys) / 2, z), colour, sides=sides,
                 top=None if top is None else (top, top), **more)

    def beam(self, start, end, thickness, colour, **more):
        x, y, z = (b - a for a, b in zip(start, end))
        turn = -math.degrees(math.atan2(y, math.hypot(x, z))), math.degrees(math.atan2(x, z)), 0
        self.add("box", (thickness, thickness, math.dist(start, end)), [(a + b) / 2 for a, b in zip(start, end)],
                 colour, turn=turn, **more)

    def fills(self, xs, zs, height):
        self.bulk.append((*xs, *zs, height))

    def write(self):
        lines = [f"# {NOTICE}", "components:", "  - Model:"]
        settings = {"tint": self.tint, "farFrom": self.far and self.far_from, "seenTo": self.seen_to}
        lines += [f"      {key}: {written(value)}" for key, value in settings.items() if value]
        for key, solids in (("solids", self.solids), ("far", self.far)):
            if solids:
                lines += [f"      {key}:"] + [f"        - {written(solid)}" for solid in solids]
        if self.doors:
            lines += ["children:", "  - name: Loot"]
        for number, (hinge, yaw) in enumerate(self.doors, 1):
            door = {"use": "World/Door", "name": f"Door {number}", "position": hinge, "rotation": (0, yaw, 0)}
            lines.append(f"  - {written(door)}")
        save(f"templates/{self.path}.yaml", "\n".join(lines) + "\n")
