"""The lattices that give skulls their shapes: assets/Characters/Lattices/.

A shape says where the head should go. The 64 control points are fitted to that by least squares, with the neck held
in its collar, since no single control point moves only the jaw or only the brow.
"""
import itertools
import math
import pathlib
from typing import NamedTuple

import numpy as np

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets/Characters/Lattices"

# In metres, around the head and all that it can wear. What reaches outside is squashed even by the neutral lattice.
LOW, HIGH = np.array([-0.21, 1.29, -0.27]), np.array([0.21, 1.95, 0.27])
CENTRE, RADII = np.array([0, 1.614, 0.016]), np.array([0.085, 0.144, 0.11])
CHIN, JAW, BROW, CROWN = 1.47, 1.52, 1.68, 1.755
INDICES = list(itertools.product(range(4), repeat=3))


class Skull(NamedTuple):
    """How much wider it is at jaw, eyes and brow, how much longer below and above the eyes, and how much deeper."""
    jaw: float = 0
    eyes: float = 0
    brow: float = 0
    below: float = 0
    above: float = 0
    depth: float = 0

    def moves(self, points):
        x, y, z = (points - CENTRE).T
        wider = np.interp(points[:, 1], [JAW, CENTRE[1], BROW], [self.jaw, self.eyes, self.brow])
        # The face grows upwards from a chin that moves less, or a long one would sink into the collar.
        rise = np.interp(points[:, 1], [CHIN, CENTRE[1], CROWN],
                         np.array([-0.4 * self.below, 0.6 * self.below, 0.6 * self.below + self.above]) * RADII[1])
        return np.stack([x * wider, rise, z * self.depth], axis=1)


SKULLS = {
    "long": Skull(jaw=0.05, eyes=-0.04, brow=-0.05, below=0.18, above=0.07),
    "round": Skull(jaw=0.11, eyes=0.14, brow=0.07, below=-0.12, above=-0.06, depth=0.03),
    "square": Skull(jaw=0.22, eyes=0.06, brow=0.11, below=0.06, above=-0.12),
    "pointed": Skull(jaw=-0.21, eyes=0.04, brow=0.11, below=0.08),
    "browed": Skull(jaw=-0.04, eyes=0.08, brow=0.17, above=0.05, depth=0.04),
    "narrow": Skull(jaw=-0.11, eyes=-0.13, brow=-0.12, below=0.03, depth=0.04),
    "broad": Skull(jaw=0.14, eyes=0.14, brow=0.13, below=0.06, above=0.02, depth=0.05),
    "pear": Skull(jaw=0.22, eyes=0.01, brow=-0.15, below=0.08, above=-0.03),
    "domed": Skull(jaw=-0.1, eyes=0.01, brow=0.12, below=-0.06, above=0.19),
}


def pulls(points):
    """For each point, the share of each control point in it."""
    s = (points - LOW) / (HIGH - LOW)
    rows = [math.comb(3, v) * s**v * (1 - s)**(3 - v) for v in range(4)]
    return np.stack([rows[i][:, 0] * rows[j][:, 1] * rows[k][:, 2] for i, j, k in INDICES], axis=1)


def ring(y, x_radius, z_radius, z_centre):
    turn = np.linspace(0, 2 * np.pi, 24, endpoint=False)
    return np.stack([x_radius * np.sin(turn), np.full_like(turn, y), z_centre + z_radius * np.cos(turn)], axis=1)


def shell(size):
    """Points on the head, or around it where hair and hats are."""
    rings = [ring(CENTRE[1] + RADII[1] * size * math.sin(up), *(RADII[[0, 2]] * size * math.cos(up)), CENTRE[2])
             for up in np.linspace(-1.2, 1.5, 14)]
    points = np.concatenate(rings)
    return points[points[:, 1] > CHIN + 0.02]


def fit(skull):
    """How far each control point moves."""
    head, hair = shell(1), np.concatenate([shell(1.35), shell(1.75)])
    chin = ring(CHIN + 0.01, 0.03, 0.02, 0.09)
    neck = np.concatenate([ring(y, 0.06, 0.06, -0.005) for y in (1.38, 1.41, 1.435, 1.455)])
    shoulders = np.concatenate([ring(y, 0.13, 0.13, -0.01) for y in (1.32, 1.40)])
    wishes = [(head, skull.moves(head), 1), (chin, skull.moves(chin), 1), (hair, skull.moves(hair), 0.15),
              (neck, 0 * neck, 1.6), (shoulders, 0 * shoulders, 0.4)]
    reluctance = 0.004 * np.eye(len(INDICES))
    shares = np.concatenate([pulls(points) * weight for points, _, weight in wishes] + [reluctance])
    wanted = np.concatenate([moves * weight for _, moves, weight in wishes] + [np.zeros((len(INDICES), 3))])
    return np.linalg.lstsq(shares, wanted, rcond=None)[0]


def joint(i, j, k):
    """Joints count along x from the other side."""
    return f"jnt_{3 - i}_{j}_{k}"


def at(vector):
    return " ".join(f"{round(value, 4) + 0:g}" for value in vector)


def write(name, lines):
    (FOLDER / f"{name}.xml").write_text("\n".join(["<!-- Made by tools/models/lattices.py. -->", *lines, ""]))


def make():
    points = [f'    <object at="{at(LOW + (HIGH - LOW) * index / 3)}"><object name="{joint(*index)}"/></object>'
              for index in np.array(INDICES)]
    write("neutral", ["<object>", '  <object name="lattice">', *points, "  </object>", "</object>"])
    for name, skull in SKULLS.items():
        moves = [f'  <set path="{joint(*index)}" at="{at(move)}"/>' for index, move in zip(INDICES, fit(skull))]
        write(name, ['<use template="Characters/Lattices/neutral">', *moves, "</use>"])
