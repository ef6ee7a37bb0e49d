"""The body: trousers and trainers in slot 0, the bare arms in slot 1, the jersey in slot 2."""
import numpy as np

from rig import ANKLE, ELBOW, FINGERS, HIP, KNEE, SPREAD, WRIST, from_arm, to_arm
from shapes import block, carve, common, egg, join, limb, mirrored, near, step, turn, unit, vec
from surface import flatten, sculpt, together, unwrap

HEM, CUFF = 0.905, -0.175
ARMHOLE = (vec(0.165, 1.26, 0), unit(vec(1, -0.06, 0)))
SIDE_SEAM = (vec(0, 0, -0.012), vec(0, 0, 1))


def neckline(q):
    """Negative within the opening for the neck."""
    return egg(q, (0, 1.49, 0.002), (0.066, 0.1, 0.078), turn(x=-12))


def jersey_shape(p):
    q = mirrored(p)
    arm = to_arm(q)
    y = q[:, 1]
    d = join(
        egg(q, (0, 1.285, 0.002), (0.162, 0.17, 0.114)), block(q, (0, 1.03, 0.004), (0.152, 0.26, 0.103), 0.095), 0.04
    )
    d = join(d, egg(q, (0, 0.9, 0), (0.172, 0.14, 0.12)), 0.03)
    d = join(d, egg(q, (0.066, 1.305, 0.058), (0.075, 0.062, 0.054)), 0.03)
    d = join(d, limb(q, [(0.03, 1.425, -0.024), (0.16, 1.385, -0.014)], [0.048, 0.046]), 0.04)
    sleeve = common(limb(arm, [(0, -0.015, 0), (0, -0.25, -0.003)], [0.059, 0.05]), CUFF - arm[:, 1], 0.006)
    d = join(d, sleeve, 0.018)
    d += 0.003 * np.sin(y * 75 + q[:, 0] * 42 + p[:, 0] * 12) * step(1.16, 1.04, y) * step(0.02, 0.12, q[:, 0])
    d = common(d, HEM - y, 0.008) - 0.005 * step(0.022, 0.012, neckline(q))
    return carve(d, np.maximum(neckline(q), 1.425 - 0.3 * q[:, 2] - y), 0.006)


def jersey():
    """Front and back lie upright side by side in the picture, one metre across; the sleeves' halves lie below them."""
    surface = sculpt(
        jersey_shape, (-0.36, 0.88, -0.16), (0.36, 1.52, 0.16), 0.003, 560, symmetric=True, cuts=[ARMHOLE, SIDE_SEAM]
    )
    centres = surface.centres()
    sleeve = ((mirrored(centres) - ARMHOLE[0]) @ ARMHOLE[1] > 0) & (centres[:, 1] > 1.15)
    for back, facing in enumerate((1, -1)):
        half = (centres[:, 2] - SIDE_SEAM[0][2]) * facing > 0
        panels = [(half & ~sleeve, (0.25 + 0.5 * back, 0.63), 0.9)]
        panels += [
            (half & sleeve & (centres[:, 0] * side * facing > 0), (0.25 + 0.5 * back + 0.125 * side, 0.14), 0.8)
            for side in (-1, 1)
        ]
        for chosen, middle, scale in panels:
            uv = flatten(surface.only(chosen), (facing, 0, 0), (0, 1, 0))
            surface.uv[chosen] = (
                uv * min(scale, (0.245 if middle[1] > 0.5 else 0.12) / np.abs(uv[..., 0]).max()) + middle
            )
    return surface.in_slot(2)


def arm_shape(p):
    d = limb(p, [(0, -0.08, 0), (0, -0.17, 0.002), ELBOW], [0.042, 0.0425, 0.034])
    d = join(
        d,
        limb(p * vec(1.08, 1, 1), [ELBOW, (0, -0.335, -0.002), (0, -0.43, 0), WRIST], [0.034, 0.04, 0.031, 0.024]),
        0.008,
    )
    hand = join(
        block(p, WRIST + vec(0, -0.06, 0), (0.0135, 0.046, 0.04), 0.013),
        egg(p, WRIST + vec(-0.011, -0.042, 0.018), (0.015, 0.03, 0.02)),
        0.012,
    )
    fingers = [
        limb(
            p,
            joints,
            vec(0.016, 0.0125, 0.0105)
            if name == "Thumb"
            else vec(0.0112, 0.0102, 0.0088) * (0.9 if name == "Pinky" else 1),
        )
        for name, joints in FINGERS.items()
    ]
    return join(d, join(hand, np.min(fingers, 0), 0.008), 0.014)


def arm():
    """The left one, hanging down from the origin."""
    cuts = [(ELBOW + vec(0, dy, 0), (0, 1, 0)) for dy in (-0.018, 0.018)] + [(WRIST + vec(0, -0.143, 0), (0, 1, 0))]
    return unwrap(
        sculpt(
            arm_shape, (-0.07, -0.74, -0.08), (0.07, -0.1, 0.11), 0.0016, 250, cuts=cuts, keep=lambda p: p[:, 1] < -0.13
        )
    )


def trousers_shape(p):
    q = mirrored(p)
    y = q[:, 1]
    leg = limb(
        q,
        [HIP * vec(0.9, 1, 1), (0.091, 0.72, 0.008), KNEE, (0.106, 0.36, -0.008), (0.111, 0.2, -0.012)],
        [0.083, 0.08, 0.061, 0.061, 0.05],
    )
    leg += 0.0028 * np.sin(y * 95 + q[:, 2] * 55) * (step(0.32, 0.22, y) + np.exp(-(((y - 0.5) / 0.06) ** 2)))
    leg = join(leg, limb(q, [(0.111, 0.2, -0.012), ANKLE], [0.04, 0.037]), 0.008)
    return join(leg, egg(q, (0, 0.9, -0.006), (0.148, 0.115, 0.1)), 0.025)


FOOT = ANKLE * vec(1, 0, 1)


def sole_line(f):
    return 0.034 - 0.05 * np.minimum(f[:, 2], 0.12) + 0.012 * step(0.12, 0.22, f[:, 2])


def trainer_shape(p):
    f = mirrored(p) - FOOT
    upper = join(
        egg(f, (0, 0.03, 0.115), (0.051, 0.043, 0.092)), egg(f, (0, 0.05, -0.012), (0.046, 0.075, 0.058)), 0.04
    )
    upper = join(upper, limb(f, [(0, 0.09, 0.012), (0, 0.042, 0.11)], [0.04, 0.03]), 0.02)
    upper = join(upper, egg(f, (0, 0.11, -0.002), (0.048, 0.022, 0.056), turn(x=-10)), 0.012)
    flat = f * vec(1, 0, 1)
    outline = join(egg(flat, (0, 0, 0.115), (0.056, 1, 0.098)), egg(flat, (0, 0, -0.012), (0.05, 1, 0.064)), 0.04)
    sole = common(outline, f[:, 1] - sole_line(f), 0.008)
    return common(join(upper, sole, 0.003), 0.014 * step(0.12, 0.22, f[:, 2]) - f[:, 1], 0.008)


def legs():
    """The trousers and the left trainer, which share a picture."""
    cuts = [((0, y, 0), (0, 1, 0)) for y in (0.47, 0.53, 0.83)]
    trousers = sculpt(
        trousers_shape,
        (-0.2, 0.04, -0.14),
        (0.2, 1.04, 0.14),
        0.004,
        300,
        cuts=cuts,
        symmetric=True,
        keep=lambda p: (p[:, 1] > 0.1) & (p[:, 1] < 0.97),
    )
    trainer = sculpt(trainer_shape, (0.03, -0.01, -0.11), (0.19, 0.16, 0.22), 0.002, 120)
    trainer.tags[:] = 1
    both = unwrap(together(trousers, trainer.placed(scale=2)))  # the trainers get twice the texels
    trainer.uv, trousers.uv = both.uv[both.tags == 1], both.uv[both.tags == 0]
    return trousers, trainer


def heavy(surface):
    """The body's one blend shape: more belly, hips and limbs; neck, hands and feet stay."""
    p = surface.points
    q = mirrored(p)
    thicker = 0.008 * step(0.2, 0.5, p[:, 1]) * step(0.02, 0.1, neckline(q)) * step(0.5, 0.3, q[:, 0])
    belly = np.exp(-(((p[:, 1] - 1.04) / 0.15) ** 2)) * step(0.26, 0.2, q[:, 0])
    return (
        surface.normals * thicker[:, None]
        + p * vec(0.1, 0, 0.1) * belly[:, None]
        + near(p, (0, 1.05, 0.11), 0.13)[:, None] * vec(0, 0, 0.025)
    )


def assembled(trousers, trainer, left_arm, shirt):
    arms = left_arm.placed(from_arm(vec(0, 0, 0)), rotation=SPREAD).with_mirror_image().in_slot(1)
    return together(trousers, trainer.with_mirror_image(), arms, shirt)
