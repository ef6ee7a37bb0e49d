"""The body: trousers and trainers in slot 0, the bare arms in slot 1, the jersey in slot 2."""
import numpy as np

from paint import NIGHT, ORANGE, WHITE, Texels, between, emblem, inside, lettering, mix, noise, rgb
from rig import ANKLE, ELBOW, FINGERS, HIP, KNEE, SPREAD, WRIST, from_arm, to_arm
from shapes import ball, block, carve, common, egg, join, limb, mirrored, near, openness, slope, step, turn, unit, vec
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


def paint_jersey(texels, name, cloth, trim, letters):
    p = texels.points
    q, x, y = mirrored(p), p[:, 0], p[:, 1]
    arm, front = to_arm(q), p[:, 2] > -0.012
    sleeve = step(-0.002, 0.002, (q - vec(0.07, 1.45, 0)) @ unit(vec(1, 0.62, 0))) * (y > 1.17) * (arm[:, 0] > -0.085)
    colour = mix(cloth * 0.8, cloth * 1.25, step(0.9, 1.35, y))
    sweep = y - 1.0 - 0.75 * q[:, 0]
    colour = mix(colour, trim, (between(sweep, 0, 0.035, 0.001) + between(sweep, -0.022, -0.014, 0.001)) * (y < 1.16))
    colour = mix(colour, trim, sleeve)
    colour = mix(colour, cloth, sleeve * between(arm[:, 1], -1, CUFF + 0.03))
    colour = mix(colour, letters, sleeve * between(arm[:, 1], CUFF + 0.03, CUFF + 0.038))
    colour = mix(colour, letters, inside(neckline(q) - 0.016))
    colour = mix(colour, trim, inside(emblem(x - 0.068, y - 1.335, 0.026)) * front)
    printed = np.where(
        front,
        lettering("VEXA", x, y - 1.235, 0.066),
        lettering("7", -x, y - 1.225, 0.15) + lettering("VEXA", -x, y - 1.35, 0.036),
    )
    shade = 0.55 + 0.45 * openness(jersey_shape, p, slope(jersey_shape, p, 0.004), 0.03)
    texels.save(f"person/{name}", mix(colour, letters, printed) * shade[:, None])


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


def arms():
    cuts = [(ELBOW + vec(0, dy, 0), (0, 1, 0)) for dy in (-0.018, 0.018)] + [(WRIST + vec(0, -0.143, 0), (0, 1, 0))]
    surface = unwrap(
        sculpt(
            arm_shape, (-0.07, -0.74, -0.08), (0.07, -0.1, 0.11), 0.0016, 250, cuts=cuts, keep=lambda p: p[:, 1] < -0.13
        )
    )
    texels = Texels(surface, 256)
    p = texels.points
    light = 0.52 + 0.28 * openness(arm_shape, p, texels.normals, 0.012) - 0.22 * step(CUFF - 0.035, CUFF, p[:, 1])
    colour = light[:, None] * mix(np.ones(3), vec(1.02, 0.94, 0.94), step(-0.58, -0.68, p[:, 1]))
    for joints in FINGERS.values():
        colour = mix(colour, vec(0.92, 0.86, 0.86), inside(ball(p, joints[2] + vec(0.009, 0, 0), 0.0068), 0.001))
    texels.save("person/arms", colour)
    return surface.placed(from_arm(vec(0, 0, 0)), rotation=SPREAD).with_mirror_image().in_slot(1)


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


def _sole_line(f):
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
    sole = common(outline, f[:, 1] - _sole_line(f), 0.008)
    return common(join(upper, sole, 0.003), 0.014 * step(0.12, 0.22, f[:, 2]) - f[:, 1], 0.008)


def _trousers_colour(p, normals):
    q = mirrored(p)
    seam = q[:, 2] - np.interp(q[:, 1], (0.2, 0.36, 0.5, 0.72, 0.9), (-0.012, -0.008, 0.012, 0.008, 0))
    colour = mix(rgb("343A4A"), rgb("454C60"), noise(p, (14, 6, 14)) * step(-0.5, 1, normals[:, 2]))
    colour = mix(colour, ORANGE, between(np.abs(seam), 0.003, 0.013, 0.001) * (q[:, 0] > 0.12))
    colour = mix(colour, rgb("20242F"), step(0.168, 0.162, q[:, 1]))
    return (
        colour
        * (0.5 + 0.5 * openness(trousers_shape, p, normals, 0.03) - 0.3 * step(HEM - 0.05, HEM, q[:, 1]))[:, None]
    )


def _trainer_colour(p, normals):
    f = mirrored(p) - FOOT
    x, y, z = np.abs(f[:, 0]), f[:, 1], f[:, 2]
    colour = mix(
        WHITE * 0.94, NIGHT * 1.3, np.maximum(inside(z + 0.028 + 0.25 * (0.08 - y)), inside(0.108 + 0.15 * z - y))
    )
    colour = mix(colour, ORANGE, between(z + y * 0.9, 0.075, 0.112) * step(0.029, 0.031, x))
    tongue = inside(x - 0.019) * between(z, 0.035, 0.13) * (y > 0.055)
    colour = mix(colour, mix(NIGHT * 1.3, WHITE, between((z - y) % 0.026, 0.004, 0.015)), tongue)
    colour = mix(colour, rgb("9098A8"), between(y - _sole_line(f), -0.001, 0.003))
    colour = mix(
        colour, mix(WHITE, ORANGE, inside(y - 0.009 - 0.014 * step(0.12, 0.22, z))), inside(y - _sole_line(f) + 0.001)
    )
    return colour * (0.65 + 0.35 * openness(trainer_shape, p, normals, 0.015))[:, None]


def legs():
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
    texels = Texels(together(trousers, trainer), 512)
    p, normals = texels.points, texels.normals
    texels.save("person/trousers", mix(_trousers_colour(p, normals), _trainer_colour(p, normals), texels.tags))
    return together(trousers, trainer.with_mirror_image())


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


def model():
    shirt = jersey()
    texels = Texels(shirt, 1024)
    paint_jersey(texels, "jersey", NIGHT * 1.25, ORANGE, WHITE)
    paint_jersey(texels, "jersey-away", WHITE * 0.78, rgb("2F7BFF"), NIGHT)
    return together(legs(), arms(), shirt)
