"""The head with its eyes and blend shapes. Its origin lies between the ears, at the height of the eyes."""
import numpy as np

from paint import mix
from shapes import arc, ball, carve, egg, join, length, limb, mirrored, near, slope, step, turn, unit, vec
from surface import Surface, sculpt, together

EYE, EYE_RADIUS = (0.0315, 0, 0.0575), 0.0205
SKULL, SKULL_RADII = vec(0, 0.028, -0.008), vec(0.074, 0.084, 0.093)


def eye_opening(q):
    """The almond between the lids, seen from the front."""
    x = (q[:, 0] - 0.0325) / 0.0165
    y = q[:, 1] - 0.0011 * x + 0.0008
    return np.maximum(y - 0.0086 * (1 - x * x) * (1 - 0.18 * x), -y - 0.0062 * (1 - x * x) * (1 + 0.15 * x)) * 0.8


def above_mouth(q):
    """Height above the line between the lips, which smiles a little."""
    return q[:, 1] + 0.0655 - 6.0 * np.minimum(q[:, 0], 0.03) ** 2


def skull(q):
    return egg(q, SKULL, SKULL_RADII)


def cranium(q):
    """Skull and face as two plain eggs: what hair and hats lie on."""
    return join(skull(q), egg(q, (0, -0.028, 0.020), (0.063, 0.070, 0.066)), 0.016)


def ear(q):
    tilt = turn(-14, -24, -9)
    shell = join(
        egg(q, (0.0765, -0.006, -0.006), (0.0068, 0.021, 0.0155), tilt),
        egg(q, (0.0725, -0.026, 0), (0.0055, 0.011, 0.009), tilt),
        0.008,
    )
    return carve(shell, egg(q, (0.083, -0.008, -0.002), (0.0062, 0.0145, 0.0095), tilt), 0.004)


def featureless(q):
    """The cranium with jaw, chin, cheekbones and muzzle: what a beard lies on."""
    jaw = limb(q, [(0.050, -0.03, -0.002), (0.042, -0.063, 0.01), (0.008, -0.092, 0.064)], [0.012, 0.013, 0.016])
    d = join(cranium(q), jaw, 0.024)
    d = join(d, egg(q, (0, -0.093, 0.064), (0.02, 0.016, 0.018)), 0.009)
    d = join(d, egg(q, (0.034, -0.04, 0.048), (0.022, 0.034, 0.022)), 0.016)
    return join(d, egg(q, (0, -0.062, 0.060), (0.031, 0.028, 0.026)), 0.012)


def shape(p):
    """In this order: sockets, brow, lids, nose, lips, ears, neck."""
    q = mirrored(p)
    d = carve(featureless(q), egg(q, (0.034, 0.002, 0.091), (0.021, 0.013, 0.018)), 0.014)
    d = join(
        d, limb(q, [(0.013, 0.021, 0.075), (0.033, 0.024, 0.070), (0.050, 0.021, 0.056)], [0.007, 0.007, 0.003]), 0.015
    )
    d = join(d, ball(q, EYE, EYE_RADIUS + 0.0022), 0.006)
    d = carve(
        d, np.maximum(eye_opening(q), np.maximum(EYE_RADIUS - 0.003 - length(q - vec(*EYE)), 0.06 - q[:, 2])), 0.002
    )
    nose = limb(q, [(0, 0.008, 0.077), (0, -0.012, 0.087), (0, -0.031, 0.097)], [0.0055, 0.006, 0.0088])
    d = join(d, join(nose, ball(q, (0.0108, -0.0365, 0.0875), 0.0072), 0.006), 0.008)
    d = join(
        d,
        limb(
            q,
            arc((0, -0.0622, 0.0848), (0.012, -0.0605, 0.0852), (0.023, -0.0618, 0.0765), 4),
            [0.004, 0.004, 0.003, 0.001],
        ),
        0.005,
    )
    d = join(
        d,
        limb(
            q,
            arc((0, -0.0702, 0.0828), (0.012, -0.0702, 0.0825), (0.021, -0.0648, 0.076), 4),
            [0.005, 0.0048, 0.0036, 0.001],
        ),
        0.004,
    )
    d = join(d, ear(q), 0.005)
    neck = join(
        limb(q, [(0, -0.04, -0.016), (0, -0.17, -0.026)], [0.042, 0.043]),
        egg(q, (0, -0.195, -0.02), (0.08, 0.055, 0.06)),
        0.025,
    )
    return join(d, neck, 0.012)


def wrap(surface):
    """uv around the upright axis, with most of the picture given to the face."""
    corners = surface.points[surface.triangles]
    angle = np.arctan2(corners[..., 0], corners[..., 2] + 0.01) / np.pi
    side = np.sign(surface.centres()[:, :1])
    angle = np.where((np.abs(angle) > 0.5) & (angle * side < 0), angle + 2 * side, angle)
    u = 0.5 + 0.495 * np.tanh(np.clip(angle, -1, 1) * 2) / np.tanh(2)
    # The underside of the chin needs room of its own between face and neck.
    radius = np.hypot(corners[..., 0], corners[..., 2] + 0.01)
    height = corners[..., 1] + 0.6 * (radius - 0.09) * step(-0.06, -0.1, corners[..., 1])
    v = np.interp(height, (-0.23, -0.115, 0.06, 0.12), (0.01, 0.14, 0.88, 0.99))
    surface.uv = np.float32(np.stack([u, v], -1))
    return surface


def eyeball():
    """The front of the left eye; its picture is laid on from straight ahead."""
    sides, rings = 12, np.radians([18, 36, 56, 84])
    around = np.arange(sides) * 2 * np.pi / sides
    points = [(0, 0, 1)] + [(np.sin(r) * np.cos(a), np.sin(r) * np.sin(a), np.cos(r)) for r in rings for a in around]
    triangles = [(0, 1 + i, 1 + (i + 1) % sides) for i in range(sides)]
    for first in range(1, len(points) - sides, sides):
        for i in range(sides):
            a, b = first + i, first + (i + 1) % sides
            triangles += [(a, a + sides, b + sides), (a, b + sides, b)]
    eye = Surface(points, triangles)
    eye.normals, eye.uv = eye.points, eye.points[eye.triangles][..., :2] / 2 + 0.5
    return eye.placed(EYE, EYE_RADIUS + 0.0003).in_slot(1)


def model():
    """Slot 0 is the skin, slot 1 the eyes."""
    skin = sculpt(
        shape,
        (-0.11, -0.2, -0.12),
        (0.11, 0.125, 0.125),
        0.0012,
        1300,
        symmetric=True,
        keep=lambda p: length(p - vec(0, -0.11, 0)) * step(-0.1, -0.14, p[:, 1]) < 0.085,
    )
    # Eyes, nose, mouth and ears keep their detail; cheeks, brow and jaw are shaded broadly, which hides the triangles.
    p, q = skin.points, mirrored(skin.points)
    features = (
        near(q, (0.03, 0, 0.078), (0.02, 0.012, 0.03))
        + near(q, (0, -0.04, 0.09), (0.024, 0.04, 0.03))
        + step(0.068, 0.075, q[:, 0])
    )
    skin.normals = unit(mix(slope(shape, p, 0.014), slope(shape, p, 0.003), step(0.15, 0.6, features)))
    # Turned a little to the front, the nose's underside doesn't read as a dark blot in a small photo.
    skin.normals = unit(skin.normals + near(q, (0, -0.042, 0.094), (0.02, 0.012, 0.02))[:, None] * vec(0, 0.35, 0.6))
    return together(wrap(skin), eyeball().with_mirror_image())


# The share of a blend shape at which the face is as sculpted. So the middle of each range is a pleasant face, and both
# ends differ from it: no `sad` at all is a broad smile.
SCULPTED_AT = {
    "sad": 0.7,
    "slim": 0.1,
    "puffyCheeks": 0.35,
    "eyebrows": 0.65,
    "jaw": 0.5,
    "highCheeks": 0.5,
    "asianEyes": 0.5,
    "boyishness": 0.35,
}


def blend_shapes(p):
    """How far each point moves at full weight. Appearance records list their weights in this order.
    Skull and ears stay, and the jaw line moves least, since hair and beards don't follow."""
    q = mirrored(p)

    def push(centre, radii, by):
        return near(q, centre, radii)[:, None] * vec(*by)

    def swell(centre, radii, by):
        return near(q, centre, radii)[:, None] * (q - vec(*centre)) * vec(*by)

    def widen(height, reach, share):
        """The whole face at that height, which makes no lumps; the mouth and the ears stay."""
        beside_mouth = (q[:, 0] - 0.02 * np.tanh(q[:, 0] / 0.02)) * step(0.002, 0.03, q[:, 2])
        return np.outer(beside_mouth * near(q, (0, height, 0), (9, reach, 9)), vec(share, 0, 0))

    mouth, lips = (0, -0.0655, 0.084), (0.032, 0.013, 0.025)
    eye, nose = (0.0325, -0.001, 0.078), (0, -0.034, 0.092)
    inner_brow, outer_brow, brow = (0.014, 0.023, 0.08), (0.05, 0.023, 0.064), (0.018, 0.012, 0.03)
    moves = {
        "sad": push((0.029, -0.063, 0.076), (0.019, 0.015, 0.03), (-0.004, -0.0085, 0.003))
        + push(inner_brow, brow, (0, 0.003, 0))
        + push(outer_brow, brow, (0, -0.004, 0))
        + push((0.049, 0, 0.07), (0.013, 0.014, 0.03), (0, -0.003, 0)),
        "slim": widen(-0.058, 0.04, -0.26)
        + push((0.045, -0.115, -0.02), (0.025, 0.025, 0.05), (-0.007, 0, 0))
        + swell(nose, (0.022, 0.022, 0.02), (-0.26, 0, 0)),
        "eyebrows": push((0.03, 0.026, 0.078), (0.034, 0.014, 0.03), (0, -0.009, 0.005))
        + push(inner_brow, brow, (-0.002, -0.003, 0.001)),
        "puffyCheeks": widen(-0.062, 0.038, 0.28) + swell(nose, (0.022, 0.018, 0.02), (0.3, 0.1, 0)),
        "jaw": push((0.052, -0.08, 0.02), (0.03, 0.028, 0.044), (0.012, -0.005, 0))
        + push((0.022, -0.102, 0.068), (0.024, 0.02, 0.035), (0.009, -0.008, 0.005)),
        "tightLips": swell(mouth, lips, (-0.24, -0.55, 0)) + push(mouth, lips, (0, 0, -0.003)),
        "noseUp": push((0, -0.032, 0.102), (0.019, 0.017, 0.02), (0, 0.009, -0.002))
        + push((0, -0.008, 0.09), (0.01, 0.014, 0.014), (0, 0, -0.003)),
        "noseDown": push((0, -0.033, 0.104), (0.016, 0.016, 0.018), (0, -0.008, 0.006))
        + push((0, -0.012, 0.093), (0.011, 0.013, 0.014), (0, 0, 0.006)),
        "highCheeks": push((0.05, -0.02, 0.06), (0.026, 0.022, 0.03), (0.005, 0.005, 0.004))
        + push(eye, (0.026, 0.03, 0.04), (0.005, 0, 0)),
        "bigLips": swell(mouth, lips, (0.3, 0.7, 0))
        + push((0, -0.07, 0.084), (0.024, 0.01, 0.025), (0, -0.001, 0.005)),
        "asianEyes": swell(eye, (0.028, 0.016, 0.03), (0, -0.44, 0))
        + push((0.049, 0, 0.07), (0.013, 0.014, 0.03), (0, 0.004, 0)),
        "boyishness": swell(eye, (0.024, 0.02, 0.03), (0.28, 0.3, 0))
        + push((0, -0.108, 0.06), (0.05, 0.026, 0.05), (0, 0.01, -0.003))
        + swell(nose, (0.022, 0.02, 0.024), (-0.2, -0.15, -0.35)),
    }
    outwards = np.column_stack([np.tanh(p[:, 0] / 0.008), np.ones((len(p), 2))])
    return {name: move * outwards for name, move in moves.items()}


def bends(surface):
    """How each blend shape turns the normals: by the slope of its rise, which is smoother than the triangles are."""
    p, normals, reach = surface.points, surface.normals, 0.005
    probes = [(blend_shapes(p + d), blend_shapes(p - d)) for d in np.eye(3, dtype=np.float32) * reach]
    turned = {}
    for name in probes[0][0]:
        rise = (
            np.column_stack([((ahead[name] - behind[name]) * normals).sum(1) for ahead, behind in probes]) / reach / 2
        )
        turned[name] = 0.7 * (normals * (rise * normals).sum(1, keepdims=True) - rise)
    return turned


def at_weights_zero(surface):
    moves, turns = blend_shapes(surface.points), bends(surface)
    moved = together(surface)
    moved.points = np.float32(surface.points - sum(moves[name] * share for name, share in SCULPTED_AT.items()))
    moved.normals = unit(surface.normals - sum(turns[name] * share for name, share in SCULPTED_AT.items()))
    return moved


def swelling(p, outwards):
    """How far the worst mix of blend shapes moves the sculpted skin at these points in that direction."""
    total = 0
    for name, move in blend_shapes(p).items():
        rise, sculpted = (move * outwards).sum(1), SCULPTED_AT.get(name, 0)
        total = total + np.maximum(rise * (1 - sculpted), -rise * sculpted)
    return total
