"""The head with eyes, blend shapes, decals and hair. Its origin lies between the ears, at the height of the eyes."""
import numpy as np

from paint import Texels, gradient, inside, mix, noise, rgb, save, square
from shapes import (
    arc,
    ball,
    carve,
    common,
    egg,
    join,
    length,
    limb,
    mirrored,
    near,
    openness,
    slope,
    step,
    turn,
    unit,
    vec,
)
from surface import Surface, sculpt, together, unwrap

EYE, EYE_RADIUS = (0.0315, 0, 0.0575), 0.0205


def eye_opening(q):
    """The almond between the lids, seen from the front."""
    x = (q[:, 0] - 0.0325) / 0.0165
    y = q[:, 1] - 0.0011 * x + 0.0008
    return np.maximum(y - 0.0080 * (1 - x * x) * (1 - 0.18 * x), -y - 0.0058 * (1 - x * x) * (1 + 0.15 * x)) * 0.8


def above_mouth(q):
    """Height above the line between the lips, which smiles a little."""
    return q[:, 1] + 0.0655 - 6.0 * np.minimum(q[:, 0], 0.03) ** 2


def skull(q):
    return egg(q, (0, 0.028, -0.008), (0.074, 0.084, 0.093))


def ear(q):
    tilt = turn(-14, -24, -9)
    shell = join(
        egg(q, (0.0765, -0.006, -0.006), (0.0068, 0.021, 0.0155), tilt),
        egg(q, (0.0725, -0.026, 0), (0.0055, 0.011, 0.009), tilt),
        0.008,
    )
    return carve(shell, egg(q, (0.083, -0.008, -0.002), (0.0062, 0.0145, 0.0095), tilt), 0.004)


def shape(p):
    """In this order: face, jaw, chin, cheekbones, muzzle, sockets, brow, lids, nose, lips, ears, neck."""
    q = mirrored(p)
    d = join(skull(q), egg(q, (0, -0.028, 0.020), (0.063, 0.070, 0.066)), 0.016)
    d = join(
        d,
        limb(q, [(0.050, -0.03, -0.002), (0.042, -0.063, 0.01), (0.008, -0.094, 0.066)], [0.012, 0.013, 0.016]),
        0.024,
    )
    d = join(d, egg(q, (0, -0.096, 0.066), (0.02, 0.0165, 0.018)), 0.005)
    d = join(d, egg(q, (0.040, -0.026, 0.052), (0.02, 0.018, 0.02)), 0.018)
    d = join(d, egg(q, (0, -0.062, 0.060), (0.031, 0.028, 0.026)), 0.012)
    d = carve(d, egg(q, (0.034, 0.002, 0.091), (0.021, 0.013, 0.018)), 0.014)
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
    skin.normals = unit(mix(slope(shape, p, 0.011), slope(shape, p, 0.003), step(0.15, 0.6, features)))
    return together(wrap(skin), eyeball().with_mirror_image())


def blend_shapes(p):
    """How far each point moves at full weight. Appearance records list their weights in this order."""
    q = mirrored(p)

    def push(centre, radii, by):
        return near(q, centre, radii)[:, None] * vec(*by)

    def swell(centre, radii, by):
        return near(q, centre, radii)[:, None] * (q - vec(*centre)) * vec(*by)

    mouth, lips = (0, -0.0655, 0.084), (0.03, 0.013, 0.025)
    moves = {
        "sad": push((0.025, -0.063, 0.077), (0.014, 0.014, 0.03), (0, -0.0065, 0))
        + push((0.014, 0.022, 0.08), (0.016, 0.011, 0.03), (0, 0.005, 0)),
        "slim": push((0.055, -0.055, 0.04), (0.026, 0.035, 0.05), (-0.008, 0, -0.002))
        + push((0.045, -0.115, -0.02), (0.025, 0.03, 0.06), (-0.004, 0, 0)),
        "eyebrows": push((0.03, 0.024, 0.078), (0.03, 0.011, 0.03), (0, -0.003, 0.005)),
        "puffyCheeks": push((0.048, -0.052, 0.058), (0.024, 0.026, 0.035), (0.009, -0.001, 0.005)),
        "jaw": push((0.052, -0.078, 0.015), (0.026, 0.026, 0.04), (0.007, -0.003, 0))
        + push((0, -0.106, 0.07), (0.035, 0.022, 0.035), (0, -0.005, 0.005)),
        "tightLips": swell(mouth, lips, (-0.15, -0.45, 0)) + push(mouth, lips, (0, 0, -0.002)),
        "noseUp": push((0, -0.033, 0.104), (0.016, 0.016, 0.018), (0, 0.006, 0.001)),
        "noseDown": push((0, -0.033, 0.104), (0.014, 0.016, 0.016), (0, -0.005, 0.002))
        + push((0, -0.01, 0.093), (0.01, 0.012, 0.014), (0, 0, 0.004)),
        "highCheeks": push((0.053, -0.022, 0.06), (0.018, 0.014, 0.028), (0.005, 0.003, 0.004)),
        "bigLips": swell(mouth, lips, (0.1, 0.6, 0)) + push(mouth, lips, (0, 0, 0.003)),
        "asianEyes": swell((0.0325, -0.001, 0.078), (0.026, 0.015, 0.03), (0, -0.3, 0))
        + push((0.048, 0, 0.07), (0.012, 0.014, 0.03), (0, 0.002, 0)),
        "boyishness": swell((0.0325, 0, 0.076), (0.022, 0.02, 0.03), (0.1, 0.16, 0))
        + push((0, -0.108, 0.06), (0.05, 0.026, 0.05), (0, 0.007, -0.002))
        + push((0, -0.03, 0.105), (0.018, 0.022, 0.018), (0, 0.001, -0.004)),
    }
    return {
        name: move * np.column_stack([np.tanh(p[:, 0] / 0.006), np.ones((len(p), 2))]) for name, move in moves.items()
    }


def scalp(q):
    """Negative where hair grows."""
    around = np.degrees(np.arctan2(q[:, 0], q[:, 2]))
    line = np.interp(
        around,
        (0, 30, 43, 56, 68, 72, 80, 85, 104, 118, 145, 180),
        (0.068, 0.070, 0.066, 0.036, 0.02, -0.014, -0.016, 0.018, 0.018, -0.02, -0.046, -0.05),
    )
    return line - q[:, 1]


def stroke(q, points, widths):
    """The distance from a line drawn on the face from the front."""
    return np.where(q[:, 2] > 0.03, limb(q * vec(1, 1, 0), [(x, y, 0) for x, y, *_ in points], widths), 1)


def paint_skin(texels):
    """Skin is painted in greys, which a ramp turns into a complexion; a tint, as on the lips, stays."""
    p = texels.points
    q, front = mirrored(p), step(0.04, 0.06, p[:, 2])
    light = 0.50 + 0.32 * openness(shape, p, slope(shape, p, 0.002), 0.012)
    light -= 0.16 * near(q, (0, -0.112, 0.012), (0.055, 0.022, 0.036)) + 0.07 * near(
        q, (0.028, 0.008, 0.076), (0.022, 0.011, 0.02)
    )
    colour = light[:, None] * np.ones(3)
    flush = (
        near(q, (0.043, -0.032, 0.068), (0.02, 0.017, 0.03))
        + near(q, (0, -0.033, 0.103), 0.015)
        + near(q, (0.085, -0.008, -0.005), 0.022)
    )
    colour = mix(colour, colour * vec(1.02, 0.89, 0.89), np.minimum(flush, 1) * 0.8)
    height, width = above_mouth(q), np.clip(1 - (q[:, 0] / 0.0245) ** 2, -1, 1)
    bow = 0.0058 - 0.0012 * np.exp(-((q[:, 0] / 0.003) ** 2))
    lips = inside(np.maximum(height - bow * width, -height - 0.009 * width), 0.001) * front
    colour = mix(colour, mix(vec(0.80, 0.66, 0.68), vec(0.68, 0.53, 0.55), step(-0.002, 0.001, height)), lips)
    colour = mix(colour, vec(0.24, 0.17, 0.17), inside(np.abs(height) - 0.0006) * step(0.0275, 0.024, q[:, 0]) * front)
    colour = mix(
        colour, vec(0.25, 0.2, 0.2), step(0.3, 0.7, near(q, (0.0085, -0.0425, 0.0925), (0.0045, 0.002, 0.006))) * 0.8
    )
    lid, upper = eye_opening(q), step(-0.003, 0.002, q[:, 1])
    colour = mix(
        colour, colour * 0.78, inside(np.abs(lid - 0.0046) - 0.0002, 0.0008) * step(0.002, 0.007, q[:, 1]) * front
    )
    colour = mix(
        colour, mix(vec(0.5, 0.42, 0.42), vec(0.04, 0.04, 0.04), upper), inside(lid - 0.0006 - 0.001 * upper) * front
    )
    texels.save("person/face/skin", colour)


def paint_decals(texels):
    p = texels.points
    q, grey = mirrored(p), np.ones(3)
    hairs = noise(q @ turn(z=25), (260, 1100, 100))
    brows = {
        "straight": (
            arc((0.013, 0.0195, 0), (0.038, 0.028, 0), (0.054, 0.0195, 0), 5),
            [0.0034, 0.004, 0.0038, 0.003, 0.001],
        ),
        "arched": (
            arc((0.014, 0.019, 0), (0.042, 0.033, 0), (0.054, 0.019, 0), 5),
            [0.0026, 0.003, 0.0028, 0.002, 0.0007],
        ),
    }
    for name, (line, widths) in brows.items():
        cover = np.maximum(
            inside(stroke(q, line, widths) + (hairs - 0.5) * 0.0012), inside(scalp(q) - 0.001, 0.003) * 0.85
        )
        texels.save(f"person/face/eyebrows-{name}", grey * (0.16 + 0.22 * hairs[:, None]), cover)

    cheek_line = np.interp(q[:, 0], (0, 0.018, 0.032, 0.05, 0.07), (-0.048, -0.049, -0.058, -0.05, -0.02))
    lips = near(q * vec(1, 1, 0), (0, -0.068, 0), (0.026, 0.011, 1))
    beard = step(0.004, -0.006, q[:, 1] - cheek_line) * step(-0.004, 0.012, q[:, 2]) * step(0.5, 0.25, lips)
    beard *= step(-0.095, -0.08, q[:, 1] + 0.42 * q[:, 2]) * step(0.07, 0.066, q[:, 0])  # neither neck nor ears
    texels.save("person/face/beard-stubble", grey * 0.2, beard * (0.16 + 0.3 * noise(p, 1100)))
    texels.save(
        "person/face/beard-full", grey * (0.15 + 0.3 * noise(p, (900, 200, 900))[:, None]), step(0.2, 0.7, beard) * 0.92
    )

    def crease(name, *lines):
        distance = np.min(
            [stroke(q, arc(*[(x, y, 0) for x, y in line], 5), [-0.001, 0, 0.0002, 0, -0.001]) for line in lines], 0
        )
        texels.save(f"person/face/{name}", grey * 0.45, inside(distance, 0.002) * 0.6)

    crease("eyes-tired", [(0.017, -0.008), (0.03, -0.019), (0.049, -0.01)])
    crease("nose-lines", [(0.018, -0.036), (0.03, -0.046), (0.032, -0.064)])
    crease("chin-cleft", [(0, -0.092), (0, -0.1), (0, -0.11)], [(-0.014, -0.085), (0, -0.079), (0.014, -0.085)])
    spots = step(0.72, 0.85, noise(p, 520)) * np.minimum(1.5 * near(q, (0.024, -0.022, 0.082), (0.032, 0.014, 0.04)), 1)
    texels.save("person/face/freckles", vec(0.46, 0.42, 0.38), spots * 0.8)


def paint_eyes():
    x, y = square(256)
    radius, around = np.hypot(x, y - 0.04) / 0.395, np.arctan2(y, x)
    fibres = noise(np.column_stack([np.cos(around).ravel(), np.sin(around).ravel(), radius.ravel() * 0.1]), 11).reshape(
        x.shape
    )
    for name, tones in {
        "brown": ("2A150A", "6B3C1A", "B07636"),
        "blue": ("10284A", "2F6AA8", "8CC4E8"),
        "green": ("14290F", "46753A", "A9BC62"),
    }.items():
        iris = gradient(0.5 - y * 0.9 + (fibres - 0.5) * 0.45 - step(0.72, 1, radius) * 0.8, *tones)
        colour = mix(mix(rgb("FAF7F4"), rgb("DDB9B2"), step(0.5, 0.95, np.abs(x))), iris, inside(radius - 1, 0.04))
        colour = mix(colour, rgb("08070A"), inside(radius - 0.44, 0.04)) * (1 - 0.45 * step(0.1, 0.42, y))[..., None]
        save(f"person/eyes/{name}", mix(colour, np.ones(3), inside(np.hypot(x, y - 0.17) - 0.055, 0.02) * 0.9))


def paint_ramps():
    ramps = {
        "skin-fair": ("1C0E0C", "6E3A30", "C47F66", "EDB99A", "FFE2CC"),
        "skin-tan": ("190C08", "5A2C1E", "A96644", "D69A6E", "F2C49C"),
        "skin-brown": ("120806", "3E1F14", "774429", "A36A43", "C9946A"),
        "skin-dark": ("0C0504", "26130D", "4A2919", "6E4229", "966444"),
        "hair-black": ("050508", "121218", "24242E", "3C3E4C", "666A7E"),
        "hair-brown": ("0E0705", "301B10", "573420", "805232", "B58352"),
        "hair-blond": ("2B1A0B", "76521F", "B88C42", "E0BC6E", "FAE6AC"),
        "hair-red": ("1C0703", "5E1E0B", "A04018", "CF6C2C", "F2A45C"),
    }
    for name, tones in ramps.items():
        save(f"person/ramps/{name}", np.tile(gradient(np.linspace(0, 1, 128), *tones), (4, 1, 1)))


def _locks():
    """A fringe swept up and to one side, and rows of shorter locks that run towards it from the crown."""
    jitter = np.random.RandomState(4)
    locks = []
    for x in np.linspace(-0.044, 0.044, 6):
        root = vec(x, 0.074 - 3 * x * x, 0.066 - 9 * x * x)
        lift = 1 - abs(x + 0.008) * 6
        locks.append(
            (arc(root, root + vec(0.002, 0.036 * lift, 0.034 * lift), root + vec(0.026, 0.064 * lift, 0.004)), 0.0155)
        )
    for pitch, count in ((24, 5), (0, 6), (-24, 5), (-46, 4)):
        for roll in np.linspace(-7.5 * count + 4, 7.5 * count - 4, count) + jitter.uniform(-4, 4, count):

            def on_skull(ahead, height):
                return (
                    vec(0, 0.028, -0.008)
                    + turn(z=roll - ahead * 0.28)
                    @ turn(x=pitch + ahead)
                    @ vec(0, 1, 0)
                    * vec(0.074, 0.084, 0.093)
                    * height
                )

            locks.append(
                (arc(on_skull(-22, 0.97), on_skull(0, 1.17), on_skull(20, jitter.uniform(1.27, 1.38))), 0.0145)
            )
    return locks


_LOCKS = _locks()


def hair_shape(p):
    q = mirrored(p)
    base = join(skull(q), egg(q, (0, -0.028, 0.020), (0.063, 0.070, 0.066)), 0.016)
    d = common(base - 0.003 - 0.007 * step(0.01, 0.075, p[:, 1]), scalp(q) * 0.7, 0.005)
    for line, thickness in _LOCKS:
        d = join(d, limb(p, line, thickness * vec(0.8, 1, 1, 0.88, 0.68, 0.42, 0.12)), 0.004)
    return d


def hair():
    surface = unwrap(
        sculpt(hair_shape, (-0.11, -0.07, -0.13), (0.11, 0.17, 0.13), 0.0018, 520, keep=lambda p: shape(p) > -0.002)
    )
    surface.normals = unit(slope(hair_shape, surface.points, 0.004) + surface.normals_at(surface.points))
    texels = Texels(surface, 512)
    p = texels.points
    top = step(0.045, 0.085, p[:, 1])
    strands = noise(p @ turn(y=16), (420, 45, 45), 2) * top + noise(p, (420, 110, 420), 2) * (1 - top)
    light = 0.1 + 0.3 * openness(hair_shape, p, slope(hair_shape, p, 0.002), 0.01) + 0.2 * step(0.005, 0.04, skull(p))
    texels.save("person/hair", (light + (strands - 0.5) * 0.3)[:, None])
    return surface


def paint(surface):
    texels = Texels(surface.only(surface.slots == 0), 512)
    paint_skin(texels)
    paint_decals(texels)
    paint_eyes()
    paint_ramps()
