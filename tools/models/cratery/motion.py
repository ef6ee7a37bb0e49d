"""The clips that fit every crate, and the nodes that they move."""
import numpy as np

from shapes import step, turn, vec

# What flies apart: where each piece turns about, and which way it goes.
WALLS = {"front": vec(0, 0, 1), "back": vec(0, 0, -1), "left": vec(1, 0, 0), "right": vec(-1, 0, 0)}
PIVOTS = {name: way * vec(0.42, 0, 0.26) + vec(0, 0.2, 0) for name, way in WALLS.items()}
PIVOTS["core"] = vec(0, 0.2, 0)
BURST = 0.4


def _pose(lift=0, squash=0, roll=0, lid=0, swell=0, flown=0):
    """`flown`: the seconds since it burst."""
    gone, out = step(0.6, 0.22, flown), 1 - np.exp(-flown * 5)
    pose = {
        ("body", "translation"): (0, lift, 0),
        ("body", "rotation"): turn(z=roll),
        ("body", "scale"): vec(1 + squash / 2, 1 - squash, 1 + squash / 2),
        ("lid", "translation"): (0, swell + 1.3 * out, 0),
        ("lid", "rotation"): turn(x=-lid - 260 * flown, z=70 * flown),
        ("lid", "scale"): [gone] * 3,
        ("core", "scale"): [(1 + swell + 5 * flown) * step(0.14, 0.02, flown)] * 3,
    }
    for name, way in WALLS.items():
        pose[name, "translation"] = (
            PIVOTS[name] + way * (swell * 0.6 + 1.25 * out) + vec(0, 2 * flown - 4.5 * flown**2, 0)
        )
        pose[name, "rotation"] = turn(x=way[2] * 420 * flown, y=90 * flown, z=-way[0] * 420 * flown)
        pose[name, "scale"] = [gone] * 3
    return pose


def _settling(time, frequency, damping):
    return np.sin(max(time, 0) * frequency) * np.exp(-max(time, 0) * damping)


def fall(time):
    landed = time - 0.4
    if landed < 0:
        return _pose(lift=3 * (1 - (time / 0.4) ** 2), squash=-0.08 * time / 0.4, roll=-20 * landed)
    hop = max(0, 0.07 - 4 * (landed - 0.24) ** 2)
    return _pose(hop, 0.3 * _settling(landed, 22, 9), hop * 30, 14 * abs(_settling(landed - 0.1, 12, 8)))


def idle(time):
    """Something inside wants out."""
    rattle = step(1.2, 1.4, time) * step(2, 1.6, time)
    roll = 1.6 * rattle * np.sin(time * 34)
    return _pose(abs(roll) * 0.008, 0.012 * np.sin(time * np.pi / 1.2), roll, 4 * rattle * abs(np.sin(time * 17)))


def explode(time):
    """It strains at the seams, ducks, and flies apart."""
    strain = min(time / BURST, 1)
    shaking = 4 * strain * np.sin(time * 62) * (time < BURST)
    squash = 0.16 * step(0.2, BURST - 0.04, time) * step(BURST + 0.04, BURST - 0.04, time)
    return _pose(abs(shaking) * 0.008, squash, shaking, swell=0.05 * strain**2, flown=max(time - BURST, 0))


def open_(time):
    burst = time - 0.3
    squash = 0.14 * step(0, 0.26, time) * step(0.36, 0.28, time) - 0.14 * _settling(burst, 16, 6)
    lid = 122 * step(0, 0.2, burst) + 20 * _settling(burst - 0.14, 15, 6)
    return _pose(max(0, 0.06 - 2.6 * (burst - 0.152) ** 2), squash, 0, lid)


def close(time):
    return _pose(squash=0.1 * _settling(time - 0.25, 25, 14), lid=122 * max(0, 1 - (time / 0.25) ** 2))


CLIPS = [("Fall", 1.1, fall), ("Idle", 2.4, idle), ("Explode", 1, explode), ("Open", 1.3, open_), ("Close", 0.5, close)]
