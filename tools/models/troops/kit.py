"""What both soldiers are made of. They stand on the person's skeleton; of a pair, only the left one is shaped."""
import collections

import numpy as np

import head
import rig
from machined import chamfered
from paint import between, inside, mix, noise, rgb
from rig import ANKLE, ELBOW, FINGERS, HIP, KNEE, SPREAD, WRIST, from_arm, to_arm
from shapes import block, common, egg, join, limb, mirrored, step, vec
from surface import sculpt

HEAD_AT, HEAD_SCALE = vec(0, 1.635, 0.016), 1.14
FOOT = ANKLE * vec(1, 0, 1)
TOE = 0.205  # from the ankle to where the boot rolls off

# `paint(points, normals)` gives colours, `weights(points)` the bones' shares; `detail` multiplies its texels.
Part = collections.namedtuple("Part", "surface paint weights paired detail", defaults=[False, 1])


def on_trunk(p):
    weights = rig.Weights(p, "Hips")
    weights.hand("Hips", "Spine", step(0.97, 1.1, p[:, 1]))
    weights.hand("Spine", "Chest", step(1.08, 1.25, p[:, 1]))
    return weights.table


def on_arm(p):
    return rig.body_weights(p, np.ones(len(p)))


def on_legs(p):
    return rig.body_weights(p, np.zeros(len(p)))


def on_head(p):
    return rig.Weights(p, "Head").table


def to_head(p):
    return (p - HEAD_AT) / HEAD_SCALE


def plain(code, grain=0.1):
    return lambda p, n: rgb(code) * (1 - grain / 2 + grain * noise(p, 70, 2))[:, None]


def camouflage(*codes, size=13):
    def paint(p, n):
        colours = plain(codes[0])(p, n)
        for seed, code in enumerate(codes[1:]):
            colours = mix(colours, rgb(code), step(0.56, 0.58, noise(p, (size, size * 1.5, size), 2, seed + 1)))
        return colours

    return paint


def darker(colours, share, by=0.45):
    return colours * (1 - by * np.clip(share, 0, 1))[:, None]


def box(centre, half, bevel, rotation=np.eye(3)):
    x, y, z = np.float32(half) * 1000
    rings = [[(side * x, -y, -z), (side * x, y, -z), (side * x, y, z), (side * x, -y, z)] for side in (-1, 1)]
    return chamfered(rings, bevel * 1000).placed(centre, rotation=rotation)


def pouch(code, centre, half, weights, rotation=np.eye(3), paired=False, clasp="1C1E24"):
    """A box with a flap and a strap on its +z side."""

    def paint(p, n):
        x, y, z = ((p - vec(*centre)) @ rotation / vec(*half)).T
        colours = darker(plain(code)(p, n) * (1 + 0.16 * (y > 0.25))[:, None], between(y, 0.13, 0.25, 0.03), 0.6)
        return mix(colours, rgb(clasp), between(x, -0.2, 0.2, 0.04) * between(y, -0.25, 0.45, 0.04) * (z > 0))

    return Part(box(centre, half, min(half) * 0.4, rotation), paint, weights, paired)


def trunk_shape(p):
    q = mirrored(p)
    d = join(egg(q, (0, 1.29, 0), (0.172, 0.17, 0.12)), block(q, (0, 1.08, 0.002), (0.156, 0.2, 0.108), 0.1), 0.04)
    return join(d, limb(q, [(0.03, 1.43, -0.024), (0.15, 1.392, -0.014)], [0.052, 0.05]), 0.04)


def shell(shape, vertices, low, high, paint, weights, keep=None, cell=0.004, detail=1):
    """A part that is alike on both sides."""
    return Part(sculpt(shape, low, high, cell, vertices, keep, symmetric=True), paint, weights, False, detail)


def belt(code, buckle):
    def shape(p):
        return common(block(p, (0, 0.97, 0), (0.172, 0.3, 0.124), 0.112), np.abs(p[:, 1] - 0.975) - 0.026, 0.008)

    def paint(p, n):
        return mix(plain(code)(p, n), rgb(buckle), between(p[:, 0], -0.028, 0.028) * (p[:, 2] > 0))

    return shell(shape, 56, (-0.2, 0.92, -0.16), (0.2, 1.03, 0.16), paint, on_trunk)


def trousers(paint):
    def shape(p):
        q = mirrored(p)
        y = q[:, 1]
        line = [HIP * vec(0.92, 1, 1), (0.097, 0.72, 0.008), KNEE, (0.108, 0.36, -0.01), (0.111, 0.265, -0.012)]
        leg = limb(q, line, [0.092, 0.089, 0.069, 0.072, 0.062])
        leg += 0.004 * np.sin(y * 85 + q[:, 2] * 50) * (step(0.4, 0.3, y) + np.exp(-(((y - 0.57) / 0.07) ** 2)))
        return join(leg, egg(q, (0, 0.92, -0.006), (0.16, 0.125, 0.114)), 0.025)

    def with_folds(p, n):
        creases = np.sin(p[:, 1] * 85 + p[:, 2] * 50 + 5 * noise(p, 14)) * step(0.72, 0.55, p[:, 1])
        seam = between(p[:, 2], -0.003, 0.003) * (np.abs(p[:, 0]) > 0.12)
        return darker(darker(paint(p, n), creases, 0.16), seam, 0.3)

    cuts = [((0, y, 0), (0, 1, 0)) for y in (0.46, 0.54, 0.83)]
    surface = sculpt(
        shape, (-0.22, 0.16, -0.15), (0.22, 1.07, 0.15), 0.005, 250, lambda p: p[:, 1] < 0.98, cuts, symmetric=True
    )
    return Part(surface, with_folds, on_legs)


def boot(leather, sole, laces):
    def shape(p):
        f = p - FOOT
        d = join(egg(f, (0, 0.04, 0.115), (0.054, 0.05, 0.092)), egg(f, (0, 0.06, -0.008), (0.05, 0.08, 0.062)), 0.04)
        d = join(d, limb(f, [(0, 0.25, 0.002), (0, 0.12, 0.006), (0, 0.05, 0.1)], [0.054, 0.049, 0.036]), 0.02)
        flat = f * vec(1, 0, 1)
        outline = join(egg(flat, (0, 0, 0.115), (0.06, 1, 0.1)), egg(flat, (0, 0, -0.012), (0.054, 1, 0.066)), 0.04)
        return common(join(d, common(outline, f[:, 1] - 0.03, 0.008), 0.003), -f[:, 1], 0.008)

    def paint(p, n):
        x, y, z = (p - FOOT).T
        colours = plain(leather, 0.2)(p, n) * (1 + 0.2 * step(0.14, 0.145, z))[:, None]
        front = between(x, -0.02, 0.02) * (z > 0.02) * (z < 0.125) * (y > 0.06)
        colours = mix(darker(colours, front), rgb(laces), front * between((y - z + np.abs(x) * 0.5) % 0.024, 0, 0.007))
        return mix(colours, rgb(sole), inside(y - 0.03))

    surface = sculpt(shape, (0.03, -0.01, -0.11), (0.19, 0.32, 0.22), 0.003, 110, lambda p: p[:, 1] < 0.25)
    return Part(surface, paint, on_legs, paired=True)


def knee_pad(code):
    def shape(p):
        return common(egg(p, KNEE + vec(0, 0, 0.03), (0.062, 0.085, 0.062)), KNEE[2] + 0.03 - p[:, 2], 0.012)

    def paint(p, n):
        return darker(plain(code)(p, n), between(np.hypot(p[:, 0] - KNEE[0], (p[:, 1] - 0.5) * 0.7), 0.034, 0.039))

    return Part(sculpt(shape, (0.02, 0.4, 0), (0.18, 0.6, 0.12), 0.003, 34), paint, on_legs, paired=True)


def _spread(surface):
    return surface.placed(from_arm(vec(0, 0, 0)), rotation=SPREAD)


def sleeve(paint, rolled_at=None):
    """`paint` is given the places on the arm as it hangs down from the origin. Below a roll the arm is bare."""

    def shape(p):
        y = p[:, 1]
        line = [(0, -0.012, 0), (0, -0.14, 0.002), ELBOW, (0, -0.35, -0.002), WRIST + vec(0, 0.02, 0)]
        d = limb(p, line, [0.068, 0.06, 0.05, 0.052, 0.034])
        d += 0.003 * np.sin(y * 110 + p[:, 2] * 60) * step(-0.14, -0.22, y)
        if rolled_at is None:
            return d
        cloth = common(d - 0.008 * step(rolled_at + 0.05, rolled_at + 0.04, y), rolled_at - y, 0.008)
        return np.minimum(cloth, limb(p, line[2:], [0.04, 0.043, 0.028]))

    def with_folds(p, n):
        arm = to_arm(p)
        creases = np.sin(arm[:, 1] * 110 + arm[:, 2] * 60) * step(-0.14, -0.22, arm[:, 1])
        return darker(paint(arm, n), creases * (arm[:, 1] > (rolled_at or -1)), 0.16)

    cuts = [(ELBOW + vec(0, dy, 0), (0, 1, 0)) for dy in (-0.025, 0.025)]
    surface = sculpt(shape, (-0.09, -0.56, -0.09), (0.09, 0.08, 0.09), 0.003, 140, cuts=cuts)
    return Part(_spread(surface), with_folds, on_arm, paired=True)


def glove(code, pad, fingertips=None):
    def shape(p):
        palm = join(
            block(p, WRIST + vec(0, -0.058, 0), (0.017, 0.048, 0.043), 0.016),
            limb(p, [WRIST + vec(0, 0.03, 0), WRIST], [0.037, 0.031]),
            0.012,
        )
        fingers = [
            limb(p, joints, (0.018, 0.014, 0.012) if name == "Thumb" else (0.012, 0.0112, 0.01))
            for name, joints in FINGERS.items()
        ]
        return join(palm, np.min(fingers, 0), 0.006)

    def paint(p, n):
        hand = to_arm(p) - WRIST
        knuckles = between(hand[:, 1], -0.108, -0.08) * (hand[:, 0] > 0.006) * (np.abs(hand[:, 2]) < 0.04)
        colours = mix(plain(code)(p, n), rgb(pad), np.maximum(knuckles, between(hand[:, 1], 0.005, 0.02)))
        return mix(colours, rgb(fingertips), inside(hand[:, 1] + 0.14)) if fingertips else colours

    cuts = [(WRIST + vec(0, -0.143, 0), (0, 1, 0))]
    surface = sculpt(shape, (-0.06, -0.74, -0.08), (0.06, -0.44, 0.11), 0.002, 130, cuts=cuts)
    return Part(_spread(surface), paint, on_arm, paired=True, detail=1.2)


def head_part(shape, vertices, paint, keep=None, weights=on_head):
    """Shape and paint are in the head's own measures, from between the ears."""
    surface = sculpt(shape, (-0.15, -0.24, -0.17), (0.15, 0.18, 0.17), 0.0025, vertices, keep, symmetric=True)
    return Part(surface.placed(HEAD_AT, HEAD_SCALE), lambda p, n: paint(to_head(p), n), weights, detail=1.7)


def face_shape(p):
    """Head and neck with a nose, as they show through cloth."""
    q = mirrored(p)
    d = join(head.featureless(q), limb(q, [(0, 0.004, 0.078), (0, -0.031, 0.095)], [0.007, 0.011]), 0.016)
    return join(d, limb(q, [(0, -0.04, -0.018), (0, -0.2, -0.03)], [0.052, 0.056]), 0.015)


def lens(top, bottom, glint):
    """Glass that mirrors a sky, by the place across and up it, each from -1 to 1."""

    def paint(across, up):
        colours = mix(rgb(bottom), rgb(top), step(-1, 1, up))
        return mix(colours, rgb(glint), 0.7 * between(across * 2.4 - up * 0.5, 0.7, 1.05, 0.06))

    return paint
