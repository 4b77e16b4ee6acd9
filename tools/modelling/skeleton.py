"""The one skeleton of pilots and titans, and poses of it that are given by where hands and feet are."""
import math
from dataclasses import dataclass

SIDES = {"L": -1, "R": 1}
ARMS = [part + side for side in SIDES for part in ("Arm", "Forearm", "Hand")]


@dataclass
class Build:
    """Where each joint is from the one above it, on the right side. At rest all limbs hang straight down."""
    hips: float
    chest: float
    head: float
    shoulder: tuple
    arm: float
    forearm: float
    hip: tuple
    thigh: float
    shin: float

    @property
    def ankle(self):
        return self.hips + self.hip[1] - self.thigh - self.shin


PILOT = Build(0.95, 0.08, 0.47, (0.245, 0.38), 0.3, 0.31, (0.105, -0.04), 0.42, 0.41)
TITAN = Build(3.5, 0.45, 2.05, (1.9, 1.6), 1.35, 1.55, (0.85, -0.15), 1.45, 1.45)


def bones(build, points, hit_parts):
    """The objects from the hips down. `points` hang on bones, `hit_parts` are (tag, size, middle) by bone or limb."""
    def bone(name, position, *below):
        made = {"name": name, "position": position}
        if part := hit_parts.get(name.rstrip("LR")):
            tag, size, middle = part
            made["layer"] = "RemoteCollider"
            made["tag"] = "bodypart_" + (f"{name[-1]}_{tag}" if name[-1] in SIDES else tag)
            made["components"] = [{"BoxCollider": {"size": size, "center": middle, "trigger": True}}]
        children = [*below, *points.get(name, ())]
        return {**made, "children": children} if children else made

    def limb(names, side, start, upper, lower):
        first, second, third = (name + side for name in names)
        return bone(first, (SIDES[side] * start[0], start[1], 0),
                    bone(second, (0, -upper, 0), bone(third, (0, -lower, 0))))

    arms = [limb(("Arm", "Forearm", "Hand"), side, build.shoulder, build.arm, build.forearm) for side in SIDES]
    legs = [limb(("Thigh", "Shin", "Foot"), side, build.hip, build.thigh, build.shin) for side in SIDES]
    hips = bone("Hips", (0, build.hips, 0),
                bone("Chest", (0, build.chest, 0), bone("Head", (0, build.head, 0)), *arms), *legs)
    if not hit_parts:
        return hips
    reach = math.ceil(hit_radius(hips) * 10) / 10
    return {"name": "Hips", "position": hips["position"], "components": [{"HitParts": {"reach": reach}}], **hips}


def hit_radius(bone):
    """How far from this bone the hit parts can get, however it and those below turn."""
    boxes = [part["BoxCollider"] for part in bone.get("components", ())]
    corners = [[abs(middle) + size / 2 for middle, size in zip(box["center"], box["size"])] for box in boxes]
    return max([math.hypot(*corner) for corner in corners] +
               [math.hypot(*child["position"]) + hit_radius(child) for child in bone.get("children", ())],
               default=-math.inf)


def on_show(bone, extra={}):
    """Switches the hit parts of such bones off: nobody shoots in the hangar, and they would keep the physics busy.

    `extra` are more children by bone."""
    made = {"name": bone["name"]}
    if "tag" in bone:
        made["components"] = [{"BoxCollider": {"enabled": False}}]
    children = [on_show(child, extra) for child in bone.get("children", ())] + extra.get(bone["name"], [])
    return {**made, "children": children} if children else made


def add(a, b, times=1):
    return tuple(x + y * times for x, y in zip(a, b))


def cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def unit(a):
    return add((0, 0, 0), a, 1 / math.hypot(*a))


def turned(point, angles):
    x, y, z = point
    pitch, yaw, roll = map(math.radians, angles)
    x, y = x * math.cos(roll) - y * math.sin(roll), x * math.sin(roll) + y * math.cos(roll)
    y, z = y * math.cos(pitch) - z * math.sin(pitch), y * math.sin(pitch) + z * math.cos(pitch)
    return x * math.cos(yaw) + z * math.sin(yaw), y, z * math.cos(yaw) - x * math.sin(yaw)


def angles_of(right, down):
    up = add((0, 0, 0), down, -1)
    forward = cross(right, up)
    if abs(forward[1]) > 0.99999:
        radians = math.copysign(math.pi / 2, -forward[1]), math.atan2(-right[2], right[0]), 0
    else:
        radians = math.asin(-forward[1]), math.atan2(forward[0], forward[2]), math.atan2(right[1], up[1])
    return tuple(map(math.degrees, radians))


def reach(way, upper, lower, joint, bends):
    """The angles of two bones that span `way`, with the joint towards `joint`: a knee `bends` 1, an elbow -1."""
    along = unit(way)
    span = min(max(math.hypot(*way), abs(upper - lower) + 0.01), (upper + lower) * 0.999)
    hinge = unit(cross(joint, along))
    to_joint = (upper ** 2 - lower ** 2 + span ** 2) / (2 * span)
    middle = add(add((0, 0, 0), along, to_joint), cross(along, hinge), math.sqrt(upper ** 2 - to_joint ** 2))
    right = add((0, 0, 0), hinge, bends)
    return angles_of(right, unit(middle)), angles_of(right, unit(add(add((0, 0, 0), along, span), middle, -1)))


def pair(x, y, z):
    """Left and right alike."""
    return (-x, y, z), (x, y, z)


def pose(build, feet, hands, move=(0, 0, 0), hips=(0, 0, 0), chest=(0, 0, 0), head=(0, 0, 0), toes=pair(0, 0, 0),
         grips=pair(0, 0, 0), knees=pair(0.12, 0, 1), elbows=pair(0.45, -0.5, -0.6)):
    """Feet are where the soles are, hands count from between the shoulders; all angles are against the figure."""
    made = {"Hips": hips, "Chest": chest, "Head": head}
    middle = add((0, build.hips, 0), move)
    for i, (side, sign) in enumerate(SIDES.items()):
        to_hand = add(hands[i], turned((sign * build.shoulder[0], 0, 0), chest), -1)
        made["Arm" + side], made["Forearm" + side] = reach(to_hand, build.arm, build.forearm, elbows[i], -1)
        made["Hand" + side] = grips[i]
        hip = add(middle, turned((sign * build.hip[0], build.hip[1], 0), hips))
        to_foot = add(add(feet[i], (0, build.ankle, 0)), hip, -1)
        made["Thigh" + side], made["Shin" + side] = reach(to_foot, build.thigh, build.shin, knees[i], 1)
        made["Foot" + side] = toes[i]
    return {"Hips.move": move, **{bone: tuple(map(round, angles)) for bone, angles in made.items()}}


def arms_only(whole):
    return {bone: whole[bone] for bone in ARMS}


def clip(poses, events=(), **more):
    """`poses` by their times."""
    made = {**(more or {"smooth": True}), "keys": [{"at": at, **each} for at, each in poses.items()]}
    return {**made, "events": list(events)} if events else made


def sway(seconds, *poses):
    """From one pose to the next and back to the first, for ever."""
    return clip({seconds * i / len(poses): each for i, each in enumerate([*poses, poses[0]])}, smooth=True, loop=True)


def cycle(pose_at, seconds=1, keys=12, **more):
    """A loop of the poses for 0 to 1."""
    return clip({seconds * i / keys: pose_at(i % keys / keys) for i in range(keys + 1)}, loop=True, **more)


def wave(part):
    return math.cos(2 * math.pi * part)


def gait(build, stride, down, lift, sink, bob, lean, swing, bent, wide=1):
    """A foot is `down` for that part of a round, and meanwhile moves back just as fast as the figure goes on."""
    half = stride * down / 2
    arm = build.arm + build.forearm

    def foot(part, sign):
        x = sign * build.hip[0] * wide
        if part < down:
            return (x, 0, half * (1 - 2 * part / down)), (0, 0, 0)
        flown = (part - down) / (1 - down)
        height = lift * math.sin(math.pi * flown ** 0.75)
        # The toes trail after the push, and rise a little before the heel comes down.
        roll = 40 * math.sin(2 * math.pi * flown ** 0.6)
        return (x, height, -half * math.cos(math.pi * flown) * 1.15), (max(roll, roll * 0.3), 0, 0)

    def pose_at(part):
        feet, toes = zip(foot(part, -1), foot((part + 0.5) % 1, 1))
        # A walker is highest over the standing leg, a runner in flight.
        height = wave(2 * part - down) * (bob if down > 0.5 else -bob) - sink
        hands = [(sign * build.shoulder[0] * 1.15, -arm * (1 - bent) + max(0, sign * wave(part)) * swing * 0.45,
                  arm * bent * 0.3 + sign * swing * wave(part)) for sign in SIDES.values()]
        return pose(build, feet, hands, move=(0, height, 0), toes=toes, hips=(lean / 2, 7 * wave(part), 0),
                    chest=(lean, -5 * wave(part), 0), head=(lean / 4, 0, 0), elbows=pair(0.2, -0.3, -1))

    return cycle(pose_at, stride=stride)
