"""The soldiers' clips. A pose is solved from where the weapon is and where the feet are.
`Grip`, below the right hand, carries the weapon; `Support`, below the left, marks where it expects the fore end."""
import collections

import numpy as np

from rig import ANKLE, SIDES, Pose
from shapes import step, turn, unit, vec
from troops.kit import TOE

# A hand as the weapon sees it. `curl` is each finger's bend, from the thumb on.
Hand = collections.namedtuple("Hand", "wrist fingers thumb curl")
Hold = collections.namedtuple("Hold", "right left support")

ON_GRIP = Hand((-0.042, -0.016, -0.102), (0, 0, 1), (0, 1, 0.1), (24, 40, 66, 68, 70))
PISTOL = Hold(
    ON_GRIP, Hand((0.062, -0.045, -0.08), (-0.1, -0.1, 1), (0, 1, 0), (4, 58, 60, 62, 64)), (0, -0.036, -0.008)
)
KNIFE = Hold(Hand((-0.03, 0.078, -0.034), (0, -1, 0.4), (0, 0.4, 1), (30, 70, 76, 80, 82)), None, (0, 0, 0))


def long_gun(fore_end):
    left = Hand((0.058, -0.012, fore_end - 0.05), (-0.68, 0.3, 0.67), (0.6, 0.3, 0.75), (2, 42, 46, 50, 52))
    return Hold(ON_GRIP, left, (0, 0.04, fore_end))


RIFLE = long_gun(0.26)
# A gait's metres a second, seconds a cycle, share of it on the ground, lift of the foot, and height of the hips.
Gait = collections.namedtuple("Gait", "speed seconds grounded lift hips")
GAITS = {
    "Walk": Gait(2, 0.7, 0.52, 0.09, 0.87),
    "Run": Gait(4.2, 0.62, 0.29, 0.24, 0.86),
    "Back": Gait(-2, 0.6, 0.52, 0.08, 0.86),
    "Sneak": Gait(1.2, 0.8, 0.55, 0.06, 0.56),
    "SneakBack": Gait(-1.2, 0.7, 0.55, 0.06, 0.56),
}
LOOP_SECONDS = 4


def _wave(share):
    return np.sin(2 * np.pi * share)


def _trunk(hips, pelvis, chest, head):
    """Angles are forwards, to the left, and tilted to the right."""
    pose = Pose(hips)
    pelvis, chest, head = np.float32([pelvis, chest, head])
    angles = {"Hips": pelvis, "Spine": (pelvis + chest) / 2, "Chest": chest, "Neck": (chest + head) / 2, "Head": head}
    pose.turns |= {bone: turn(*degrees) for bone, degrees in angles.items()}
    return pose


def _foot(pose, side, x, z, toes_out, lift=0, heel=0):
    """`heel` is the angle by which the boot rolls over its toe."""
    sine, cosine = np.sin(np.radians(heel)), np.cos(np.radians(heel))
    pose.leg(side, (x, ANKLE[1] * cosine + TOE * sine + lift, z + TOE * (1 - cosine) + ANKLE[1] * sine), toes_out)
    pose.turns[side + "Foot"] = pose.turns[side + "Foot"] @ turn(x=heel)


def _armed(pose, hold, at, rotation, elbows=((0.5, -1, 0), (0.8, -1, -0.3))):
    """The channels of the pose, with both hands on a weapon that lies there."""
    at = vec(*at)
    for (side, flip), hand, elbow in zip(SIDES.items(), (hold.left, hold.right), elbows):
        if hand:
            wrist, fingers, thumb = (rotation @ vec(*part) for part in hand[:3])
            pose.arm(side, (at + wrist) * flip, elbow, fingers * flip, unit(thumb * flip), hand.curl, shrug=4)
    right, left = pose.rotation("RightHand").T, pose.rotation("LeftHand").T
    return pose.channels() | {
        ("Grip", "rotation"): right @ rotation,
        ("Grip", "translation"): right @ (at - pose.position("RightHand")),
        ("Support", "translation"): left @ (at + rotation @ vec(*hold.support) - pose.position("LeftHand")),
    }


def _aiming(hold, hips, pelvis, lean, feet):
    """A rifle is held side-on, against the shoulder; a pistol squarely, at arm's length."""
    is_long = hold is RIFLE
    head = (6, -4, 9) if is_long else (3, 0, 2)
    pose = _trunk(hips, pelvis, (lean, -36 if is_long else -8, 0), head)
    for side, foot in zip(SIDES, feet):
        _foot(pose, side, *foot)
    offset = vec(0.035, 0.025, 0.345) if is_long else vec(0.13, 0.085, 0.52)
    return _armed(pose, hold, pose.position("RightArm") + offset, np.eye(3))


def standing(hold, time):
    breath = _wave(time / LOOP_SECONDS)
    return _aiming(hold, (0, 0.905 + 0.003 * breath, 0), (0, -24, 0), 7 + breath, [(0.14, 0.15, 2), (0.17, -0.16, 38)])


def crouching(hold, time):
    feet = [(0.15, 0.2, 4), (0.14, -0.26, 20, 0, 48)]
    return _aiming(hold, (0, 0.49, -0.09), (10, -20, 0), 19 + _wave(time / LOOP_SECONDS), feet)


def shuffling(hold, time):
    """Quick steps on the spot, for one who dodges from side to side."""
    share = time / 0.5
    feet = [(0.19, 0.07, 6, 0.07 * max(_wave(share), 0)), (0.2, -0.09, 24, 0.07 * max(-_wave(share), 0))]
    return _aiming(hold, (-0.025 * _wave(share), 0.865 + 0.01 * _wave(share * 2), 0), (4, -16, 0), 11, feet)


def _stride(gait, share):
    """A foot's place ahead, its lift and its heel. On the ground it goes back exactly as fast as the body goes on."""
    reach = gait.speed * gait.seconds * gait.grounded
    roll = 34 if gait.speed > 0 else 0
    if share < gait.grounded:
        along = share / gait.grounded
        return reach * (0.42 - along), 0, roll * step(0.55, 1, along)
    along = (share - gait.grounded) / (1 - gait.grounded)
    lift = gait.lift * np.sin(np.pi * along**0.75)
    return (
        reach * (step(0.05, 0.95, along) - 0.58),
        lift,
        roll * (1 + 0.8 * np.sin(np.pi * along)) * step(0.9, 0.3, along),
    )


def going(hold, gait, time):
    share = time / gait.seconds
    strides = [_stride(gait, (share + lag) % 1) for lag in (0, 0.5)]
    # A walker is highest over his foot, a runner between two steps.
    bob = np.cos(4 * np.pi * (share - gait.grounded / 2)) * (0.018 if gait.grounded > 0.5 else -0.022)
    is_low = gait.hips < 0.7
    hips = (0.012 * _wave(share), gait.hips + bob, -0.08 if is_low else 0)
    pelvis = (12 if is_low else 4, -10 - 7 * np.cos(2 * np.pi * share) * np.sign(gait.speed), 0)
    feet = [(0.125 if is_low else 0.095, z, 5, lift, heel) for z, lift, heel in strides]
    return _aiming(hold, hips, pelvis, 26 if is_low else 6 + 2.2 * abs(gait.speed), feet)


# For the player's page, where the weapon shows its side: hold, place, turn, the trunk's turn, and the head's angles.
SHOWN = {
    "ShowKnife": (KNIFE, (-0.12, 1.15, 0.3), (-58, 80, 0), -6, (4, 4, 0)),
    "ShowPistol": (PISTOL, (-0.05, 1.27, 0.32), (-38, 52, 0), 16, (2, -4, 2)),
    "ShowRifle": (RIFLE, (-0.08, 1.15, 0.245), (24, 68, 0), -8, (2, -3, 0)),
    "ShowSmg": (long_gun(0.16), (-0.09, 1.17, 0.27), (4, 58, 0), -4, (4, 6, -3)),
    "ShowSniper": (RIFLE, (-0.11, 1.06, 0.245), (-36, 76, 0), -4, (-3, -6, 2)),
}


def showing(hold, at, angles, twist, head, time):
    breath, sway = _wave(time / LOOP_SECONDS), _wave(time / LOOP_SECONDS + 0.3)
    pose = _trunk(
        (0.006 * sway, 0.925, 0), (0, twist / 2, sway), (1 - breath, twist, 0), head + vec(breath, 4 * sway, 0)
    )
    _foot(pose, "Left", 0.16, 0.04, 12)
    _foot(pose, "Right", 0.17, -0.04, 18)
    if not hold.left:
        pose.arm("Left", (0.27, 0.91, 0.06), (0.5, 0, -1), (-0.05, -1, 0.3), (-0.45, 0.2, 1), (28, 66, 72, 76, 78))
    at = at + vec(0.004 * sway, 0.005 * breath, 0)
    return _armed(pose, hold, at, turn(*angles) @ turn(x=breath), ((0.7, -1, -0.3), (0.8, -0.8, -0.6)))


def clips():
    """Name, seconds, keys a second, and the pose by time."""
    for prefix, hold in (("Rifle", RIFLE), ("Pistol", PISTOL)):
        yield prefix + "Stand", LOOP_SECONDS, 3, lambda time: standing(hold, time)
        yield prefix + "Crouch", LOOP_SECONDS, 3, lambda time: crouching(hold, time)
        yield prefix + "Shuffle", 0.5, 24, lambda time: shuffling(hold, time)
        for name, gait in GAITS.items():
            yield prefix + name, gait.seconds, 40, lambda time: going(hold, gait, time)
    for name, shown in SHOWN.items():
        yield name, LOOP_SECONDS, 3, lambda time: showing(*shown, time)
