"""The person's clips. A stance is a table of numbers from which a pose is solved, so two stances can be blended.
Limbs are given as the left one, in the model's space. Seats are 0.45 high, desks 0.74."""
import numpy as np

from rig import ANKLE, SIDES, Pose
from shapes import step, turn, vec

LOOP_SECONDS = 8
LOOSE, FLAT, FIST, THUMB_UP = (6, 14, 20, 25, 30), (2, 5, 6, 7, 8), (30, 78, 82, 84, 84), (-12, 78, 82, 84, 84)


def wave(time, passes, lag=0):
    """Swings that often in one loop."""
    return np.sin(2 * np.pi * (time / LOOP_SECONDS * passes - lag))


def during(time, begin, end, ease=0.5):
    """Rises to 1 after `begin` and is back at 0 by `end`."""
    return step(begin, begin + ease, time) * step(end, end - ease, time)


def arm(side, wrist, elbow, hand, thumb, curl, shrug=0):
    parts = {"wrist": wrist, "elbow": elbow, "hand": hand, "thumb": thumb, "curl": curl, "shrug": shrug}
    return {side + name: value for name, value in parts.items()}


def both_arms(*parts):
    return arm("Left", *parts) | arm("Right", *parts)


def blended(stance, changes, share):
    return stance | {key: np.float32(stance[key]) * (1 - share) + np.float32(to) * share for key, to in changes.items()}


def solved(stance):
    """`pelvis`, `chest` and `head` are angles: forwards, to the left, and tilted to the right."""
    pose = Pose(stance["hips"])
    pelvis, chest, head = (np.float32(stance[part]) for part in ("pelvis", "chest", "head"))
    angles = {
        "Hips": pelvis,
        "Spine": chest * 0.75 + pelvis * 0.15,
        "Chest": chest,
        "Neck": (chest + head) / 2,
        "Head": head,
    }
    pose.turns |= {bone: turn(*degrees) for bone, degrees in angles.items()}
    for side in SIDES:
        pose.arm(side, *(stance[side + part] for part in ("wrist", "elbow", "hand", "thumb", "curl", "shrug")))
        x, z, toes_out = stance[side + "foot"]
        pose.leg(side, (x, ANKLE[1], z), toes_out)
    return pose.channels()


def alive(stance, time, look):
    """Breathes, and looks about by that many degrees."""
    breath = wave(time, 2)
    return stance | {
        "chest": stance["chest"] + vec(-1.4 * breath, 1.5 * wave(time, 1, 0.1), -0.8 * wave(time, 1)),
        "head": stance["head"] + vec(wave(time, 2, 0.15), look * wave(time, 1), 1.5 * wave(time, 1, 0.2)),
        **{side + "shrug": stance[side + "shrug"] + 1.4 * breath for side in SIDES},
    }


STANDING = {
    "hips": (0, 0.933, 0),
    "pelvis": (0, 0, 0),
    "chest": (0, 0, 0),
    "head": (0, 0, 0),
    "Leftfoot": (0.135, 0.009, 11),
    "Rightfoot": (0.135, -0.041, 11),
    **both_arms((0.255, 0.878, 0.04), (0.35, 0, -1), (-0.04, -1, 0.25), (-0.45, 0.2, 1), LOOSE),
}


def swaying(time):
    sway = wave(time, 1)
    stance = STANDING | {"hips": (0.012 * sway, 0.933, 0), "pelvis": (0, 0, 1.3 * sway)}
    for side, flip in SIDES.items():
        stance[side + "wrist"] += flip[0] * vec(0.012 * sway, 0, 0.008 * wave(time, 1, 0.2))
    return stance


def at_ease(time):
    return alive(swaying(time), time, 7)


def hand_on_hip(time):
    stance = STANDING | {"hips": (0.03 + 0.005 * wave(time, 1), 0.927, 0), "pelvis": (0, -3, 4), "chest": (-1, 0, -1.5)}
    stance |= {"Leftfoot": (0.11, -0.02, 8), "Rightfoot": (0.17, 0.07, 22), "Rightwrist": (0.225, 0.885, 0.03)}
    stance |= arm("Left", (0.25, 1.03, -0.005), (1, 0, -0.45), (-0.45, -0.6, 0.75), (-0.6, -0.1, -0.7), LOOSE, 1)
    return alive(stance, time, 6)


def arms_crossed(time):
    stance = swaying(time) | {
        "chest": (-2, 0, 0),
        "head": (-2, 0, 0),
        "Leftfoot": (0.165, 0, 14),
        "Rightfoot": (0.165, -0.02, 14),
    }
    shift = vec(0.012 * wave(time, 1), 0, 0)
    stance |= arm(
        "Left", vec(-0.055, 1.19, 0.185) + shift, (1, -0.9, 0.35), (-1, 0.15, -0.42), (0, 1, 0), (5, 22, 26, 28, 30), 1
    )
    stance |= arm(
        "Right", vec(-0.05, 1.125, 0.165) - shift, (1, -0.7, 0.3), (-1, 0.15, -0.6), (0, 1, 0), (20, 45, 50, 50, 50), 1
    )
    return alive(stance, time, 5)


def looking_around(time):
    stance = blended(STANDING, {"head": (-3, 38, 2), "chest": (0, 9, 0)}, during(time, 0, 2, 0.7))
    return blended(stance, {"head": (2, -34, -2), "chest": (0, -8, 0)}, during(time, 1.4, 3.6, 0.8))


def loosening_up(time):
    """Shakes out the hands and tips the head to either side."""
    shake = np.sin(time * 19)
    hands = both_arms((0.23, 1.04, 0.19), (0.5, -0.4, -1), (0.5 * shake, -0.6, 1), (-1, 0.5 + 0.5 * shake, 0), LOOSE, 3)
    stance = blended(STANDING, hands | {"head": (9, 0, 0)}, during(time, 0, 1.9))
    tilt = 13 * np.sin((time - 1.6) * 2 * np.pi / 1.9)
    return blended(stance, {"head": (0, 0, tilt), "Leftshrug": 4, "Rightshrug": 4}, during(time, 1.5, 3.6, 0.4))


def thumbs_up(time):
    nod = 6 * np.sin((time - 0.5) * 8) * during(time, 0.5, 1.5, 0.2)
    gesture = arm(
        "Right", (0.22, 1.27 + 0.002 * nod, 0.26), (0.5, -1, -0.2), (-0.55, 0.15, 1), (0, 1, -0.1), THUMB_UP, 3
    )
    return blended(STANDING, gesture | {"chest": (-3, 6, 0), "head": (nod - 3, -3, 4)}, during(time, 0, 2.6))


SITTING = STANDING | {
    "hips": (0, 0.585, -0.02),
    "pelvis": (-10, 0, 0),
    "Leftfoot": (0.17, 0.43, 12),
    "Rightfoot": (0.17, 0.35, 12),
}
ON_THIGH = (0.15, 0.672, 0.17), (0.6, -0.3, -1), (-0.1, -0.2, 1), (-1, 0.15, 0), FLAT


def on_keys(side, time, x, lag=0):
    fingers = [14 + 9 * wave(time, 13 + 3 * finger, finger * 0.3 + lag) for finger in range(5)]
    return arm(side, (x, 0.79, 0.33), (0.7, -1, -0.2), (-0.15, 0.06, 1), (-1, 0.15, 0), fingers)


def on_mouse(time, z):
    aim = 0.018 * wave(time, 3) + 0.01 * wave(time, 7)
    fingers = (8, 14 + 7 * wave(time, 16), 14, 18, 20)
    return arm("Right", (0.24 + aim, 0.785, z), (0.6, -1, -0.2), (aim * 7, 0.06, 1), (-1, 0.25, 0), fingers)


def playing(time):
    stance = SITTING | {"chest": (11, 0, 0), "head": (2, 0, 0)}
    return alive(stance | on_keys("Left", time, 0.15) | on_mouse(time, 0.33), time, 2)


def relaxed(time):
    stance = SITTING | {"hips": (0, 0.58, 0.03), "pelvis": (-22, 0, 0), "chest": (-13, 0, 2), "head": (-2, 0, -4)}
    stance |= {"Leftfoot": (0.2, 0.62, 20), "Rightfoot": (0.16, 0.52, 16)}
    stance |= arm("Left", (0.16, 0.67, 0.14), *ON_THIGH[1:])
    stance |= arm("Right", (0.1, 0.735, 0.135), (1, -0.4, -0.5), (-1, 0, 0.25), (0, 1, -0.3), LOOSE)
    return alive(stance, time, 9)


def straight(time):
    return alive(SITTING | {"chest": (2, 0, 0)} | both_arms(*ON_THIGH), time, 8)


def watching(time):
    """Leans on the desk with folded hands."""
    stance = SITTING | {"pelvis": (0, 0, 0), "chest": (22, 0, 0), "head": (0, 0, 3)}
    stance |= {"Leftfoot": (0.16, 0.24, 10), "Rightfoot": (0.16, 0.2, 10)}
    stance |= arm("Left", (0.07, 0.89, 0.43), (0.6, -1, 0), (-0.6, 0.7, 0.4), (-0.1, 0.5, -1), (10, 35, 38, 40, 42), 3)
    stance |= arm("Right", (0.06, 0.88, 0.41), (0.6, -1, 0), (-0.5, 0.7, 0.4), (-0.1, 0.5, -1), FIST, 3)
    return alive(stance, time, 5)


def typing(time):
    stance = SITTING | {"chest": (7, 0, 0), "head": (9 + 6 * wave(time, 2), 0, 0)}
    for lag, side in enumerate(SIDES):
        stance |= on_keys(side, time, 0.115 + 0.012 * wave(time, 5, lag * 0.3), lag * 0.4)
        stance[side + "wrist"] += vec(0, 0.006 * wave(time, 20, lag / 2), 0)
    return alive(stance, time, 3)


def cheering(time):
    """From the keys, both fists go up and pump."""
    pump = np.sin((time - 0.4) * 10)
    fists = both_arms(
        (0.31, 1.37 + 0.07 * pump, 0.1), (0.8, -1, 0.5), (0.1, 1, 0.15), (-0.9, 0, -0.4), FIST, 11 + 3 * pump
    )
    fists |= {"chest": (-7 - 2 * pump, 0, 0), "head": (-11 - 3 * pump, 0, 0), "hips": (0, 0.592 + 0.005 * pump, -0.02)}
    return blended(playing(0), fists, during(time, 0, 3, 0.45))


def _clip(stance, seconds=None):
    return lambda time: solved(stance(time)), seconds or LOOP_SECONDS, seconds is None


# By name: the pose at a time, the seconds, and whether it loops.
CLIPS = {
    "Still": _clip(lambda time: STANDING, 1),
    "AtEase": _clip(at_ease),
    "HandOnHip": _clip(hand_on_hip),
    "ArmsCrossed": _clip(arms_crossed),
    "LookingAround": _clip(looking_around, 3.6),
    "LooseningUp": _clip(loosening_up, 3.6),
    "ThumbsUp": _clip(thumbs_up, 2.6),
    "Playing": _clip(playing),
    "Relaxed": _clip(relaxed),
    "Straight": _clip(straight),
    "Watching": _clip(watching),
    "Typing": _clip(typing),
    "Cheering": _clip(cheering, 3),
}
