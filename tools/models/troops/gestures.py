"""The first-person clips, as the eye at the origin sees them. A left hand is given as its mirror image."""
import collections

import numpy as np

import bomb
from shapes import block, step, turn, vec
from troops import hand

MIRROR = np.diag([-1, 1, 1])
# As the weapon sees it: where the palm lies, where fingers and thumb's side point, and how all are bent.
Grasp = collections.namedtuple("Grasp", "palm fingers side bends thumb")
# The weapon's place and angles, both hands, where the elbows are, and where the left hand expects a fore end.
Hold = collections.namedtuple("Hold", "at angles right left elbows support", defaults=[(0, 0, 0)])


def _wrist(palm, rotation):
    return vec(*palm) - rotation @ hand.PALM


def _around(shape, palm, fingers, side, thumb, index=None):
    rotation = hand.frame(fingers, side)
    bends = hand.closed_around(shape, _wrist(palm, rotation), rotation)
    if index:
        bends[0] = index
    return Grasp(vec(*palm), vec(*fingers), vec(*side), bends, np.float32(thumb))


def _pistol_grip(more):
    return lambda p: block(p @ turn(x=18), (0, -0.01, -0.008), (0.015 + more, 0.08, 0.023 + more), 0.012 + more)


def _blended(first, second, share):
    return Grasp(*[a + (b - a) * share for a, b in zip(first, second)])


ON_GRIP = _around(
    _pistol_grip(0),
    (-0.014, -0.012, -0.022),
    (-0.2, -0.05, 1),
    (0, 1, 0.1),
    ((0.8, 0.4, 0.45), (0.35, 0.1, 1), (0, -0.1, 1)),
    index=(14, 42, 30),
)
OVER_GRIP = _around(
    _pistol_grip(0.017),
    (-0.026, -0.034, -0.002),
    (0.05, -0.35, 1),
    (0, 1, 0.35),
    ((0.15, 0.6, 0.8), (0.15, 0.3, 1), (0.05, 0.1, 1)),
)
UNDER_FORE_END = _around(
    lambda p: block(p, (0, 0.066, 0.26), (0.023, 0.026, 0.3), 0.012),
    (-0.004, 0.038, 0.26),
    (0.62, 0.3, 0.72),
    (-0.7, 0.3, 0.65),
    ((-0.1, 0.75, 0.65), (0.2, 0.6, 0.8), (0.2, 0.25, 1)),
)
ON_HANDLE = _around(
    lambda p: block(p, (0, 0, 0), (0.01, 0.014, 0.2), 0.009),
    (-0.008, 0.014, -0.012),
    (0, -1, 0.3),
    (0, 0.3, 1),
    ((0.55, -0.3, 0.75), (0.45, -0.7, 0.5), (0.1, -1, 0.2)),
)
ON_BOMB = _around(
    lambda p: block(p, (0, bomb.HALF[1], 0), bomb.HALF, 0.008),
    (-0.108, 0, -0.02),
    (0.55, -0.35, 0.75),
    (-0.3, 0.8, 0.5),
    ((0.3, 0.85, 0.35), (0.75, 0.4, 0.5), (0.85, -0.1, 0.5)),
)
LOOSE = np.float32([(12, 16, 10), (18, 22, 12), (24, 26, 14), (30, 30, 16)])
POINTING = np.float32([(22, 18, 10), (72, 90, 50), (78, 90, 50), (80, 90, 50)])

RIFLE = Hold(
    (-0.19, -0.195, 0.39),
    (-2, 8, -5),
    ON_GRIP,
    UNDER_FORE_END,
    ((-0.3, -0.36, 0.05), (-0.1, -0.44, 0.32)),
    (0, 0.04, 0.26),
)
PISTOL = Hold(
    (-0.13, -0.118, 0.4),
    (-1, 11, -3),
    ON_GRIP,
    OVER_GRIP,
    ((-0.24, -0.3, 0.08), (-0.13, -0.3, 0.12)),
    (0, -0.036, -0.008),
)
KNIFE = Hold((-0.16, -0.115, 0.42), (-44, 62, 16), ON_HANDLE, None, ((-0.3, -0.36, 0.22), (-0.3, -0.34, 0.18)))
BOMB = Hold((0, -0.125, 0.44), (-52, 0, 0), ON_BOMB, ON_BOMB, ((-0.26, -0.38, 0.22), (-0.26, -0.38, 0.22)))
HOLDS = {"Rifle": RIFLE, "Pistol": PISTOL, "Knife": KNIFE, "Bomb": BOMB}
GUNS = "Rifle", "Pistol"
# The hand beside the knife, as the eye sees it.
FREE = Grasp(
    vec(-0.19, -0.15, 0.44),
    vec(0.35, 0.45, 1),
    vec(1, 0.55, -0.3),
    LOOSE,
    vec((0.8, 0.2, 0.6), (0.6, 0.1, 0.8), (0.3, 0, 1)),
)


def _hand_channels(side, grasp, at, rotation, elbow):
    flip = MIRROR if side == "Left" else np.eye(3)
    own = hand.frame(grasp.fingers, grasp.side)
    wrist, palm = at + rotation @ _wrist(grasp.palm, own), rotation @ own
    turns = hand.bone_turns(grasp.bends, grasp.thumb @ own)
    turns |= {"Hand": np.eye(3), "ForeArm": hand.swing((0, 0, -1), (vec(*elbow) - wrist) @ palm)}
    channels = {(side + "Hand", "translation"): flip @ wrist}
    for bone, (parent, _) in hand.BONES.items():
        channels[side + bone, "rotation"] = flip @ (turns[parent].T @ turns[bone] if parent else palm) @ flip
    return channels


def _pose(hold, shift=(0, 0, 0), angles=(0, 0, 0), toss=(0, 0, 0), spin=0):
    """All is moved by `shift` and turned about the grip by `angles`; `toss` and `spin` move the weapon alone."""
    at, rotation = vec(*hold.at) + shift, turn(*angles) @ turn(*hold.angles)
    right, left = (vec(*elbow) + flip @ shift for elbow, flip in zip(hold.elbows, (np.eye(3), MIRROR)))
    channels = _hand_channels("Right", hold.right, at, rotation, right)
    if hold.left:
        channels |= _hand_channels("Left", hold.left, MIRROR @ at, MIRROR @ rotation @ MIRROR, left)
    else:
        channels |= _hand_channels("Left", FREE, vec(*shift) * vec(-0.6, 1, 1), np.eye(3), left)
    from_hand = at + rotation @ vec(*hold.support) - channels["LeftHand", "translation"]
    return channels | {
        ("Grip", "translation"): at + toss,
        ("Grip", "rotation"): rotation @ turn(x=spin),
        ("Support", "translation"): from_hand @ channels["LeftHand", "rotation"],
    }


def _wave(share):
    return np.sin(2 * np.pi * share)


def _during(time, begin, end, ease):
    return step(begin, begin + ease, time) * step(end, end - ease, time)


def _idle(hold, time):
    return _pose(hold, vec(0, 0.002, 0) * _wave(time / 4), vec(0.4, 0, 0) * _wave(time / 4 + 0.2))


def _walking(hold, time):
    side, bob = _wave(time / 0.8), _wave(time / 0.4 + 0.25)
    return _pose(hold, vec(0.008 * side, 0.004 * bob - 0.006, -0.008), (0.7 * bob, 0.9 * side, 1.4 * side))


def _crouching(hold, time):
    return _pose(hold, vec(0.012, 0.002 * _wave(time / 4), -0.018), (0, 0, 0 if hold is BOMB else -8))


def _shot(hold, time):
    kick = np.interp(time, (0, 0.033, 0.2), (0.5, 1, 0)) ** 2
    return _pose(hold, vec(0, 0.003, -0.03) * kick, vec(-8 if hold is PISTOL else -2, 0, 1) * kick)


def _twirl(time):
    """He brings the knife in, flips it twice through the air, catches it, and shows its other side."""
    flight = np.clip((time - 0.3) / 0.65, 0, 1)
    raised, opened = _during(time, 0, 1.8, 0.3), _during(time, 0.24, 1.02, 0.1)
    dip = _during(time, 0.08, 0.34, 0.13) + _during(time, 0.92, 1.2, 0.14)
    grasp = ON_HANDLE._replace(bends=ON_HANDLE.bends + (LOOSE - ON_HANDLE.bends) * opened)
    shift = vec(0.05, 0.012, 0.02) * raised - vec(0, 0.02, 0) * dip
    angles = (0, -24 * _during(time, 1.1, 1.8, 0.3), 10 * dip)
    return _pose(KNIFE._replace(right=grasp), shift, angles, vec(0, 0.56, 0.12) * flight * (1 - flight), -720 * flight)


def _arming(time):
    """The left hand holds the bomb while the right one types a code."""
    code = [bomb.key_at(number) for number in (3, 7, 1, 8, 4, 11)]
    beat = np.clip((time - 0.45) / 0.38, 0, len(code) - 1)
    done = min(int(beat), len(code) - 2)
    tip = code[done] + (code[done + 1] - code[done]) * step(0.1, 0.8, beat - done)
    tip = tip + vec(0, 0.01 + 0.028 * np.sin(np.pi * (beat - done)), 0)
    fingers, side = vec(0.62, -0.12, 0.75), vec(0.78, 0.2, -0.6)
    palm = tip + hand.frame(fingers, side) @ (hand.PALM - hand.finger_joints("Index", POINTING[0])[-1])
    typing = Grasp(palm, fingers, side, POINTING, vec((0.7, -0.5, 0.4), (0.4, -0.5, 0.8), (0, -0.4, 1)))
    busy = _during(time, 0, 2.85, 0.42)
    grasp = _blended(ON_BOMB, typing, busy)
    grasp = grasp._replace(palm=grasp.palm + vec(-0.05, 0.04, 0) * np.sin(np.pi * busy))
    return _pose(BOMB._replace(right=grasp), vec(0.01, 0.05, 0) * busy + vec(0, -0.1, 0.1) * step(2.7, 3.1, time))


def clips():
    """Name, seconds, keys a second, whether it loops, and the pose by time."""
    for name, hold in HOLDS.items():
        yield name + "Lowered", 0.15, 10, False, lambda time: _pose(hold, vec(0, -0.3, -0.08), (30, 0, 0))
        yield name + "Idle", 4, 3, True, lambda time: _idle(hold, time)
        yield name + "Walk", 0.8, 20, True, lambda time: _walking(hold, time)
        yield name + "Crouch", 4, 3, True, lambda time: _crouching(hold, time)
        if name in GUNS:
            yield name + "Shot", 0.2, 30, False, lambda time: _shot(hold, time)
    yield "KnifeFlourish", 1.8, 40, False, _twirl
    yield "BombFlourish", 3.1, 20, False, _arming
