"""How titans move: as pilots do, but wide and with weight. content/animation/Titan.yaml says when."""
from .skeleton import *


def body(**changes):
    standing = dict(feet=((-1.2, 0, 0.3), (1.2, 0, -0.25)), hands=pair(2.25, -2.2, 1), move=(0, -0.25, 0),
                    chest=(3, 0, 0),
                    toes=((0, -12, 0), (0, 12, 0)), knees=pair(0.25, 0, 1), grips=((25, 0, 0),) * 2)
    return pose(TITAN, **standing | changes)


def arms(x, y, z, pitch=0):
    """Either hand may hold the weapon."""
    return arms_only(body(hands=pair(x, y, z), grips=((pitch, 0, 0),) * 2, elbows=pair(0.25, -0.6, -1)))


def kneeling(sink=0, bow=22, **changes):
    return body(**dict(move=(0, -1.6 - sink, -0.3), hips=(bow / 2, 0, 0), chest=(bow, 0, 0), head=(bow + 8, 0, 0),
                       feet=((-1.1, 0, 1.05), (1, 0.8, -1.6)), toes=((0, -8, 0), (55, 0, 0)),
                       hands=((-1.9, -1.7, 1.4), (2.1, -2.8, 0.6)), grips=((20, 0, 0),) * 2) | changes)


def striking(twist, right, step):
    return body(chest=(8, twist, 0), hips=(0, twist / 2, 0), move=(0, -0.45, step), hands=((-2.1, -1.2, 0.6), right),
                grips=pair(0, 0, 0))


def wrecked(bow):
    return kneeling(0.15, bow, feet=pair(1.1, 0.8, -1.6), toes=((70, 0, 0),) * 2, hands=pair(2.3, -2, 1),
                    head=(bow + 20, 0, 18))


FALLING = body(move=(0, 0, 0), feet=((-1.1, 0.7, 0.5), (1.1, 0.3, -0.5)), toes=((20, 0, 0),) * 2,
               hands=pair(3.3, -1.4, 0.3))
AIM = arms(1.85, -0.85, 2.2)
HOLD = arms(2.2, -1.75, 1.25, 14)

CLIPS = {
    "idle": sway(7, body(), body(move=(0, -0.33, 0), chest=(5, 2, 0), head=(4, 14, 0)), body(),
                 body(move=(0, -0.33, 0), chest=(5, -2, 0), head=(4, -12, 0))),
    "walk": gait(TITAN, stride=4.4, down=0.58, lift=0.55, sink=0.38, bob=0.09, lean=6, swing=0.5, bent=0.25, wide=1.2),
    "run": gait(TITAN, stride=6, down=0.52, lift=0.85, sink=0.52, bob=0.13, lean=12, swing=0.7, bent=0.35, wide=1.2),
    "slide": clip({0: body(move=(0, -0.85, 0), hips=(10, 0, 0), chest=(20, 0, 0),
                           feet=((-1.1, 0, 1.2), (1.1, 0.6, -1.7)),
                           toes=((0, 0, 0), (30, 0, 0)))}),
    "fall": clip({0: FALLING}),
    "kneel": clip({0: kneeling()}),
    "summon": clip({0: FALLING, 0.15: kneeling(0.15, 36), 0.9: kneeling(0, 28), 1.2: kneeling(0, 20, head=(-8, 0, 0)),
                    2: body(hands=pair(2.2, -1.75, 1.25), grips=((14, 0, 0),) * 2)}),
    "strike": clip({0: body(), 0.25: striking(28, (2.2, -0.6, -0.6), -0.2), 0.4: striking(-30, (0.8, -0.4, 3.6), 0.5),
                    0.55: striking(-26, (0.9, -0.6, 3.4), 0.45), 0.9: body()}),
    "death": clip({0: body(), 0.3: body(chest=(-16, 8, 0), head=(-28, 0, 0), hands=pair(3.2, -1.2, 0.4)),
                   0.9: wrecked(18), 1.4: wrecked(58), 1.6: wrecked(52)}),

    # Arms alone
    "hold": sway(3.5, HOLD, arms(2.22, -1.8, 1.2, 17)),
    "aim": clip({0: AIM}),
    "fire": clip({0: AIM, 0.04: arms(1.85, -0.8, 1.85, -5), 0.25: AIM}, smooth=True, loop=True),
    "charge": sway(0.12, arms(1.85, -0.9, 1.9, -1), arms(1.87, -0.87, 1.88, 1)),
    "reload": sway(0.9, arms(1.5, -0.7, 1.5, -50), arms(1.5, -1, 1.4, -38)),
    "equip": clip({0: HOLD, 0.35: arms(2, 0.6, 0.9, -95), 0.8: HOLD}),
}
