"""What models are made of (see src/engine/model/Model.h): colour, size and middle, in metres; z is forward."""
import math


def shape(kind):
    def solid(color, size, at=(0, 0, 0), **more):
        return {kind: size, "at": at, **more, "color": color}
    return solid


box, taper, wedge, cylinder, ball = map(shape, ("box", "taper", "wedge", "cylinder", "ball"))


def tube(color, width, length, at, sides=6, **more):
    """A cylinder that lies along z; its `top` is in front."""
    return cylinder(color, (width, length, width), at, turn=(90, 0, 0), sides=sides, **more)


def disc(color, width, thickness, at=(0, 0, 0), sides=10, **more):
    """A cylinder that lies along x, like a wheel."""
    return cylinder(color, (width, thickness, width), at, turn=(0, 0, 90), sides=sides, **more)


def nose(color, size, at, **more):
    """A taper that narrows towards the front."""
    width, height, length = size
    return taper(color, (width, length, height), at, turn=(90, 0, 0), **more)


def rod(color, width, start, end, **more):
    x, y, z = (b - a for a, b in zip(start, end))
    turn = (round(math.degrees(math.atan2(-y, math.hypot(x, z))), 1), round(math.degrees(math.atan2(x, z)), 1), 0)
    middle = tuple((a + b) / 2 for a, b in zip(start, end))
    return box(color, (width, width, math.dist(start, end)), middle, turn=turn, **more)


def both(*solids):
    """On either side."""
    return [{**solid, "mirror": True} for solid in solids]


def on(bone, *solids):
    return [{**solid, "bone": bone} for solid in solids]


def moved(solids, way):
    return [{**solid, "at": tuple(a + b for a, b in zip(solid["at"], way))} for solid in solids]


def model(solids, **more):
    return {"Model": {**more, "solids": solids}}


def point(name, position, **more):
    return {"name": name, "position": position, **more}
