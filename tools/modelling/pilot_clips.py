"""How pilots move. content/animation/AnimatorControllerMan.yaml says when."""
from .skeleton import *


def body(**changes):
    standing = dict(feet=((-0.15, 0, 0.07), (0.15, 0, -0.06)), hands=pair(0.32, -0.57, 0.05), move=(0, -0.02, 0),
                    toes=((0, -8, 0), (0, 14, 0)))
    return pose(PILOT, **standing | changes)


def arms(left, right, grip=(0, 0, 0)):
    return arms_only(body(hands=(left, right), grips=(grip, grip), elbows=((-0.4, -1, -0.1), (0.8, -0.8, -0.3))))


def gun(right, grip=(0, 0, 0), left=(-0.02, 0.02, 0.2)):
    """The left hand is at a place of the weapon."""
    return arms(add(right, turned(left, grip)), right, grip)


def crouched(breath=0, **changes):
    return body(**dict(move=(0, -0.5 + breath, -0.1), hips=(20, 0, 0), chest=(24, 0, 0), hands=pair(0.24, -0.36, 0.26),
                       feet=((-0.17, 0, 0.2), (0.16, 0.1, -0.3)), toes=((0, -8, 0), (50, 0, 0))) | changes)


def lying(part=None):
    pull = 0 if part is None else wave(part)
    return body(move=(0, -0.82, -0.1), hips=(88, 6 * pull, 0), chest=(66, -5 * pull, 0), head=(8, 0, 0),
                feet=((-0.22, 0.06, -0.88 + 0.3 * max(0, pull)), (0.22, 0.06, -0.88 + 0.3 * max(0, -pull))),
                toes=((115, 0, 0),) * 2, knees=pair(1, -0.12, 0), elbows=pair(0.7, -0.6, -0.2),
                hands=((-0.14, -0.25, 0.36 - 0.14 * pull), (0.14, -0.25, 0.36 + 0.14 * pull)))


def on_all_fours(part=None, hang=0):
    pull, lift = (0, 0) if part is None else (wave(part), wave(part + 0.25))
    return body(move=(0, -0.47, -0.22), hips=(72, 0, 0), chest=(78, 0, 3 * pull), head=(35 + hang, 0, 0),
                feet=((-0.14, 0.06, -0.62 + 0.14 * pull), (0.14, 0.06, -0.62 - 0.14 * pull)), toes=((120, 0, 0),) * 2,
                knees=pair(0, -1, 0.5),
                hands=((-0.25, -0.54 + 0.07 * max(0, -lift), 0.1 - 0.14 * pull),
                       (0.25, -0.54 + 0.07 * max(0, lift), 0.1 + 0.14 * pull)))


def swimming(part):
    """The water stands at the shoulders of one who is upright, 1.4 m above the soles."""
    kick = 0.14 * wave(2 * part)
    hands = [(sign * 0.3, -0.1 + 0.32 * wave(turn + 0.25), 0.12 + 0.46 * wave(turn)) for sign,
             turn in ((-1, part), (1, part + 0.5))]
    return body(move=(0, 0.3, -0.3), hips=(76, 0, 0), chest=(68, 0, 0), head=(10, 0, 0), hands=hands,
                feet=((-0.12, 0.95 + kick, -1.08), (0.12, 0.95 - kick, -1.08)), toes=((140, 0, 0),) * 2,
                knees=pair(0, -1, 0), elbows=pair(1, 0.3, -0.2))


def treading(part):
    return body(move=(0, 0.03 * wave(part), 0), chest=(8, 0, 0), toes=((35, 0, 0),) * 2,
                hands=pair(0.5 + 0.14 * wave(part), -0.14, 0.28 - 0.12 * wave(part)),
                feet=[(sign * 0.16, 0.2 + sign * 0.12 * wave(part), sign * 0.14 * wave(part + 0.25))
                      for sign in (-1, 1)])


def hanging(swing):
    return body(hands=pair(0.36, 0.42, 0.08), elbows=pair(1, -0.3, 0.3), head=(14, 0, 0), hips=(-8, 0, 0),
                feet=((-0.11, 0.1, 0.16 + swing), (0.11, 0.12, 0.16 - swing)), toes=((25, 0, 0),) * 2)


def seated(hands, feet=pair(0.16, 0.06, 0.62), lean=-6, knees=pair(0.1, 1, 0.5)):
    """The seat is 0.35 m above the soles' level."""
    return clip({0: body(move=(0, -0.5, 0), hips=(lean / 2, 0, 0), chest=(lean, 0, 0), hands=hands, feet=feet,
                         knees=knees,
                         toes=((-15, 0, 0),) * 2)})


def airborne(tuck, spread):
    return body(feet=((-0.13, 0.1 + tuck, 0.2), (0.13, 0.08 + tuck / 2, -0.24)), toes=((10, 0, 0), (45, 0, 0)),
                chest=(8, 0, 0), hands=((-0.4 - spread, -0.36 + spread * 2, -0.1),
                                        (0.4 + spread, -0.3 + spread * 2, 0.2)))


def on_the_back(drop, tilt):
    return body(move=(0, -0.83 + drop, -0.35), hips=(tilt, 0, 0), chest=(tilt, 0, 0), head=(tilt, 0, 20),
                feet=((-0.26, 0, 0.45), (0.18, 0, 0.28)), toes=((-65, -20, 0), (-30, 10, 0)), knees=pair(0.3, 1, 0.2),
                hands=((-0.68, -0.05, -0.25), (0.6, -0.05, 0.35)), elbows=pair(0.3, 0, 1))


def calling(right, look):
    return body(hands=((-0.32, -0.55, 0), right), head=(look, 0, 0), chest=(look / 5, 0, 0), feet=pair(0.2, 0, 0),
                elbows=((-0.4, 0, -1), (1, -0.5, 0)))


def on_show(breath, look):
    return body(feet=((-0.2, 0, 0.08), (0.19, 0, -0.04)), toes=((0, -16, 0), (0, 18, 0)), head=(-2, look, 0),
                move=(0.015 * look / 14, -0.025 - breath, 0), chest=(-3 + breath * 150, look / 5, 0))


def event(at, call, **more):
    return {"at": at, "call": call, **more}


# Out to the right, where the player sees it past his own shoulder.
HOLD = gun((0.19, -0.14, 0.22), (-14, 6, 0))
AIM = gun((0.17, -0.02, 0.25))
TILTED = ((0.1, -0.2, 0.25), (-18, -24, -20))
AT_MAGAZINE, AT_BELT = gun(*TILTED, left=(0, -0.1, 0.14)), arms((-0.2, -0.47, 0.12), *TILTED)
AT_SHOULDER = arms((-0.26, -0.42, 0.16), (0.26, 0.16, 0.02), (-120, 0, 0))
PISTOL_AIMED = gun((0.13, 0.04, 0.46), left=(-0.06, -0.03, 0))
WOUND_UP = arms((-0.2, -0.02, 0.5), (0.4, 0.22, -0.2))

CLIPS = {
    "idle": sway(3.2, body(), body(move=(0, -0.032, 0), chest=(2, 0, 0), hands=pair(0.33, -0.56, 0.07))),
    "show": sway(9, on_show(0, 0), on_show(0.012, 14), on_show(0, 10), on_show(0.012, -12)),
    "walk": gait(PILOT, stride=1.35, down=0.54, lift=0.12, sink=0.06, bob=0.025, lean=4, swing=0.18, bent=0.1),
    "run": gait(PILOT, stride=2.8, down=0.3, lift=0.32, sink=0.08, bob=0.035, lean=11, swing=0.24, bent=0.36),
    "sprint": gait(PILOT, stride=3.6, down=0.25, lift=0.42, sink=0.1, bob=0.04, lean=22, swing=0.32, bent=0.42),
    "sneak": gait(PILOT, stride=1.35, down=0.54, lift=0.1, sink=0.38, bob=0.015, lean=34, swing=0.08, bent=0.4,
                  wide=1.4),
    "crouch": sway(3, crouched(), crouched(0.012)),
    "kneel": sway(1.6, crouched(head=(30, 0, 0)), crouched(0.01, head=(36, -8, 0))),
    "prone": clip({0: lying()}),
    "crawl": cycle(lying, keys=8, stride=0.9),
    "downed": sway(1.6, on_all_fours(), on_all_fours(hang=18)),
    "downed_crawl": cycle(on_all_fours, keys=8, stride=0.6),
    "swim": cycle(swimming, seconds=1.4),
    "tread": cycle(treading, seconds=1.6, keys=6),
    "jump": clip({0: airborne(0, 0), 0.2: airborne(0.3, 0.04)}),
    "fall": sway(0.7, airborne(0.1, 0.14), airborne(0.02, 0.2)),
    "land": clip({0: body(), 0.07: body(move=(0, -0.22, -0.04), chest=(18, 0, 0)), 0.18: body(move=(0, -0.08, 0))},
                 [event(0, "ExecuteEvent", **{"with": "OnAnimatorLand"})]),
    "parachute": sway(2.4, hanging(0.08), hanging(-0.08)),
    "drive": seated(pair(0.16, -0.16, 0.48)),
    "sit": seated(pair(0.2, -0.42, 0.3)),
    "ride": seated(pair(0.33, -0.2, 0.46), pair(0.27, -0.14, 0.05), 26, pair(0.4, 0.2, 1)),
    "pillion": seated(pair(0.24, -0.34, 0.3), pair(0.3, -0.1, 0.05), 8, pair(0.7, 0.2, 1)),
    "death": clip({0: body(), 0.2: body(move=(0, -0.16, -0.1), chest=(-22, 0, 0), head=(-30, 0, 0),
                                        hands=pair(0.45, -0.2, 0.3)),
                   0.45: on_the_back(0.22, -55), 0.6: on_the_back(0, -90), 0.7: on_the_back(0.03, -85),
                   0.85: on_the_back(0, -90)}, smooth=False),
    "summon": clip({0: body(), 0.35: calling((0.05, -0.05, 0.3), 22), 0.8: calling((0.03, -0.03, 0.3), 25),
                    1.1: calling((0.32, 0.58, 0.12), -35), 1.7: calling((0.32, 0.56, 0.14), -30), 2: body()}),

    # Arms alone
    "hold": sway(3.2, HOLD, gun((0.19, -0.15, 0.22), (-12, 6, 0))),
    "hold_prone": clip({0: AIM}),
    "carry": sway(3.2, gun((0.15, -0.3, 0.22), (-24, -66, 0), (0, 0.01, 0.27)),
                  gun((0.15, -0.31, 0.22), (-21, -66, 0), (0, 0.01, 0.27))),
    "aim": clip({0: AIM, 0.1: AIM}, [event(0.1, "StartAim", **{"with": "Aim"})]),
    # Heavy guns are cocked after each shot; the game stretches these 1.5 s over the pause between two.
    "fire": clip({0: AIM, 0.08: gun((0.17, 0, 0.18), (-9, 0, 0)), 0.45: AIM,
                  0.8: gun((0.17, -0.05, 0.24), (-4, 0, 0), (-0.02, 0.02, 0.08)),
                  1.15: AIM, 1.5: AIM}),
    "hold_pistol": clip({0: gun((0.07, -0.24, 0.38), (18, 0, 0), (-0.06, -0.03, 0))}),
    "show_pistol": clip({0: arms((-0.32, -0.56, 0.04), (0.3, -0.02, 0.24), (-72, 0, 0))}),
    "aim_pistol": clip({0: PISTOL_AIMED, 0.1: PISTOL_AIMED}, [event(0.1, "StartAim", **{"with": "Aim"})]),
    "fire_pistol": clip({0: PISTOL_AIMED, 0.05: gun((0.13, 0.09, 0.41), (-18, 0, 0), (-0.06, -0.03, 0)),
                         0.25: PISTOL_AIMED}),
    "reload": sway(1.1, AT_MAGAZINE, AT_BELT),
    "reload_end": clip({0: AT_BELT, 0.45: gun(*TILTED, left=(0, -0.2, 0.14)), 0.6: AT_MAGAZINE,
                        0.9: gun(*TILTED, left=(-0.05, 0.12, 0.16)), 1.1: gun(*TILTED, left=(-0.05, 0.12, 0.03)),
                        1.5: HOLD}),
    "reload_shell": sway(0.444, AT_MAGAZINE, AT_BELT),
    "reload_pistol": sway(1, gun((0.08, -0.14, 0.32), (-35, -15, 0), (0, -0.12, 0)),
                          arms((-0.2, -0.47, 0.12), (0.08, -0.14, 0.32), (-35, -15, 0))),
    # The game plays 0.1333 s of these in a weapon's deploy time: half of it for putting away, half for drawing.
    "unequip": clip({0: HOLD, 0.066: AT_SHOULDER}, [event(0.066, "UnEquipWeapon")]),
    "equip": clip({0: AT_SHOULDER, 0.066: HOLD}, [event(0.01, "EquipWeapon")]),
    "aim_grenade": clip({0: WOUND_UP}),
    "throw": clip({0: WOUND_UP, 0.12: arms((-0.32, -0.3, 0.2), (0.28, 0.42, 0.3)),
                   0.28: arms((-0.34, -0.45, -0.1), (0.08, -0.2, 0.5)),
                   0.55: arms(*pair(0.32, -0.55, 0.05))}, smooth=False),
    "aid": cycle(lambda part: arms((-0.04, -0.24, 0.34),
                                   (0.0, -0.22 + 0.1 * wave(part), 0.27 + 0.1 * wave(part + 0.25)), (50, -60, 0)),
                 seconds=0.7, keys=6),
    "skill": clip({0: HOLD, 0.2: arms((-0.2, 0.08, 0.58), (0.26, -0.4, 0.2), (25, 0, 0)),
                   0.45: arms((-0.2, 0.1, 0.58), (0.26, -0.4, 0.2), (25, 0, 0)), 0.7: HOLD}),
}
