"""The pictures of the face: skins, decals, eyes, and the ramps that colour skin and hair."""
import numpy as np

import head
from head import above_mouth, eye_opening
from paint import Texels, gradient, inside, mix, noise, rgb, save, square
from shapes import arc, limb, mirrored, near, openness, slope, step, turn, vec

GREY = np.ones(3)
RAMPS = {
    "skin-pale": ("201212", "7A4844", "CC8E7A", "EEC0A8", "FCE0CE"),
    "skin-fair": ("1C0E0C", "6E3A30", "C47F66", "EDB99A", "FFE2CC"),
    "skin-light": ("1B0F0A", "6C3C28", "C2845E", "EAB68C", "FCDCB8"),
    "skin-olive": ("180E08", "5C341E", "AC7048", "D8A070", "F2CA9E"),
    "skin-tan": ("190C08", "5A2C1E", "A46040", "CE8E60", "EEBA90"),
    "skin-brown": ("120806", "442215", "80492A", "AC7044", "D29C6E"),
    "skin-dark": ("0E0605", "381C11", "6A3C22", "945A36", "BE8458"),
    "skin-deep": ("0A0404", "2A150F", "523020", "764830", "A06E4E"),
    "hair-black": ("060608", "18171A", "302E32", "4E4C54", "7C7A86"),
    "hair-darkbrown": ("080504", "20140E", "3A251A", "583A28", "866044"),
    "hair-brown": ("0E0705", "341D11", "5E3922", "885835", "B98756"),
    "hair-chestnut": ("120504", "42170D", "762F18", "A24C26", "CE7C48"),
    "hair-red": ("1C0703", "6E260C", "B8501A", "E27C30", "FAB066"),
    "hair-darkblond": ("1A1008", "523A1C", "8C6A38", "B89458", "E0C48A"),
    "hair-blond": ("2B1A0B", "866026", "CCA24E", "EED080", "FFF2C0"),
    "hair-grey": ("1A1A1E", "56585E", "9A9CA4", "CACCD2", "F4F5F8"),
    "hair-blue": ("040A22", "0E2C74", "1C62CC", "3C9CF4", "9CDCFF"),
    "hair-pink": ("22061A", "741850", "CC3C8C", "F470B4", "FFBCDE"),
}
IRISES = {
    "dark": ("120A06", "33200F", "634020"),
    "brown": ("2A150A", "6B3C1A", "B07636"),
    "hazel": ("26200A", "7A6424", "C8A848"),
    "green": ("14290F", "46753A", "A9BC62"),
    "blue": ("10284A", "2F6AA8", "8CC4E8"),
    "grey": ("1E262E", "62747F", "B4C4CC"),
}
# The left brow from the nose outwards: start, bend and end, and its half width along the way, in millimetres.
EYEBROWS = {
    "straight": ([(13, 21), (38, 27), (55, 21)], (3.4, 4, 3.8, 3, 1.2)),
    "arched": ([(14, 22), (36, 35), (55, 19)], (2.8, 3.3, 3.1, 2.3, 0.8)),
    "thick": ([(12, 22), (38, 30), (55, 21)], (4.8, 5.6, 5.6, 4.8, 2.6)),
    "thin": ([(15, 23), (36, 31), (54, 22)], (1.7, 2.2, 2.1, 1.7, 0.7)),
    "angled": ([(13, 21), (52, 34), (55, 22)], (2.6, 4, 4.4, 3.6, 1)),
    "slit": ([(13, 22), (38, 30), (56, 21)], (3.8, 4.4, 4.4, 3.8, 1.8)),
}


def stroke(p, line, widths=(-1, 0, 0.2, 0, -1)):
    """The distance from a bent line drawn on the face from the front, in millimetres as the eyebrows are."""
    points = arc(*[(x / 1000, y / 1000, 0) for x, y in line], 5)
    return np.where(p[:, 2] > 0.03, limb(p * vec(1, 1, 0), points, vec(*widths) / 1000), 1)


def creases(p, *lines, soft=0.002):
    return inside(np.min([stroke(p, line) for line in lines], 0), soft)


def _features(q, colour):
    """Lips, nostrils, lids and lashes over a complexion."""
    front = step(0.04, 0.06, q[:, 2])
    height, width = above_mouth(q), np.clip(1 - (q[:, 0] / 0.0245) ** 2, -1, 1)
    bow = 0.0052 - 0.001 * np.exp(-((q[:, 0] / 0.003) ** 2))
    lips = inside(np.maximum(height - bow * width, -height - 0.0082 * width), 0.0014) * front
    colour = mix(colour, mix(vec(0.77, 0.685, 0.70), vec(0.64, 0.555, 0.57), step(-0.002, 0.001, height)), lips)
    line = inside(np.abs(height) - 0.0006 - 0.0004 * step(0.018, 0.025, q[:, 0])) * step(0.0285, 0.025, q[:, 0])
    colour = mix(colour, vec(0.2, 0.16, 0.16), line * front)
    nostrils = step(0.3, 0.7, near(q, (0.0085, -0.0425, 0.0925), (0.0045, 0.002, 0.006)))
    colour = mix(colour, vec(0.25, 0.2, 0.2), nostrils * 0.7)
    lid, upper = eye_opening(q), step(-0.003, 0.002, q[:, 1])
    fold = inside(np.abs(lid - 0.0046) - 0.0002, 0.0008) * step(0.002, 0.007, q[:, 1])
    colour = mix(colour, colour * 0.8, fold * front)
    lashes = mix(vec(0.48, 0.43, 0.43), vec(0.04, 0.04, 0.04), upper)
    return mix(colour, lashes, inside(lid - 0.0006 - 0.0012 * upper) * front)


def paint_skins(texels):
    """Skin is painted in greys, which a ramp turns into a complexion; a tint, as on the lips, stays."""
    p = texels.points
    q = mirrored(p)
    # An ear shares its texels with the skull behind it, so neither may be shaded for itself.
    ear = step(0.012, 0.004, head.ear(q))
    open_sky = openness(head.shape, p, slope(head.shape, p, 0.002), 0.012) * (1 - ear) + 0.85 * ear
    light = 0.52 + 0.3 * open_sky - 0.18 * near(q, (0, -0.112, 0.012), (0.055, 0.022, 0.036))
    light -= 0.07 * near(q, (0.028, 0.008, 0.076), (0.022, 0.011, 0.02))
    light -= 0.26 * near(q, (0.078, -0.01, 0), (0.012, 0.011, 0.007))
    flush = near(q, (0.043, -0.032, 0.068), (0.02, 0.017, 0.03)) + near(q, (0, -0.033, 0.103), 0.015) + 0.5 * ear
    flush = np.minimum(flush, 1)
    forehead = creases(q, [(-30, 46), (0, 43), (36, 48)], [(-26, 55), (0, 53), (30, 57)], [(5, 13), (5, 19), (7, 27)])
    hollows = near(q, (0.048, -0.054, 0.056), (0.012, 0.016, 0.03))
    worn = 0.13 * forehead + 0.08 * hollows + 0.05 * noise(p, 260, 2)
    for name, (shade, blush) in {"skin": (0, 0.6), "skin-ruddy": (0, 1.5), "skin-weathered": (worn, 0.3)}.items():
        colour = (light - shade)[:, None] * mix(vec(1.01, 0.995, 0.995), vec(1.02, 0.9, 0.9), flush * blush)
        texels.save(f"person/face/{name}", _features(q, colour))


def paint_eyebrows(texels):
    p = texels.points
    q = mirrored(p)
    hairs = noise(q @ turn(z=25), (260, 1100, 100))
    for name, (line, widths) in EYEBROWS.items():
        cover = inside(stroke(q, line, widths) + (hairs - 0.5) * 0.0012)
        if name == "slit":
            cover *= inside(0.0014 - np.abs(p[:, 0] - 0.034 - 0.35 * p[:, 1]))
        texels.save(f"person/face/eyebrows-{name}", GREY * (0.17 + 0.2 * hairs[:, None] * (cover[:, None] > 0)), cover)


def paint_stubbles(texels):
    p = texels.points
    q = mirrored(p)
    cheek_line = np.interp(q[:, 0], (0, 0.018, 0.032, 0.05, 0.07), (-0.048, -0.049, -0.058, -0.05, -0.02))
    lips = near(q * vec(1, 1, 0), (0, -0.067, 0), (0.024, 0.0085, 1))
    beard = step(0.004, -0.006, q[:, 1] - cheek_line) * step(-0.004, 0.012, q[:, 2]) * step(0.5, 0.25, lips)
    beard *= step(-0.095, -0.08, q[:, 1] + 0.42 * q[:, 2]) * step(0.07, 0.066, q[:, 0])  # neither neck nor ears
    around_mouth = step(0.28, 0.46, near(q, (0, -0.08, 0.08), (0.034, 0.04, 0.04)))
    grain, dense = noise(p, 900), step(0.2, 0.7, beard)
    for name, cover in {
        "stubble": beard * (0.1 + 0.22 * grain),
        "shadow": beard * (0.34 + 0.22 * grain),
        "goatee": dense * around_mouth * (0.5 + 0.3 * grain),
        "full": dense * (0.66 + 0.3 * grain),
    }.items():
        texels.save(f"person/face/beard-{name}", GREY * 0.28, cover)


def paint_marks(texels):
    p = texels.points
    q = mirrored(p)
    fold, scar, mole = GREY * 0.44, vec(0.6, 0.5, 0.54), GREY * 0.24

    def spot(x, y):
        return inside(np.hypot(p[:, 0] - x / 1000, p[:, 1] - y / 1000) - 0.002) * (p[:, 2] > 0.03)

    def cut(line):
        return inside(stroke(p, line, (0, 1, 1.4, 1, 0)))

    def freckled(frequency, centre, radii):
        return step(0.68, 0.84, noise(p, frequency)) * np.minimum(1.5 * near(q, centre, radii), 1)

    bags = 0.5 * near(q, (0.032, -0.011, 0.075), (0.016, 0.005, 0.03))
    crows_feet = [(51, 1), (55, 2), (60, 6)], [(51, -3), (55, -4), (60, -8)], [(22, -11), (34, -16), (46, -10)]
    marks = {
        "eyes-tired": (fold, np.maximum(bags, 0.6 * creases(q, [(17, -8), (30, -20), (49, -10)]))),
        "eyes-lines": (fold, 0.7 * creases(q, *crows_feet, soft=0.0014)),
        "eyes-scar": (scar, 0.8 * cut([(-36, 40), (-42, 5), (-40, -28)]) * (eye_opening(q) > 0.002)),
        "nose-lines": (fold, 0.6 * creases(q, [(18, -36), (30, -46), (33, -64)])),
        "nose-scar": (scar, 0.8 * cut([(-14, -9), (0, -14), (18, -22)])),
        "nose-mole": (mole, spot(35, -36)),
        "chin-cleft": (fold, 0.6 * creases(q, [(0, -90), (0, -98), (0, -108)], [(-14, -85), (0, -79), (14, -85)])),
        "chin-dimples": (fold, 0.7 * creases(q, [(31, -53), (38, -61), (33, -72)])),
        "chin-mole": (mole, spot(-22, -79)),
        "freckles": (vec(0.5, 0.45, 0.41), 0.8 * freckled(420, (0.024, -0.022, 0.082), (0.032, 0.014, 0.04))),
        "freckles-dense": (vec(0.5, 0.44, 0.4), 0.65 * freckled(470, (0.02, -0.018, 0.082), (0.05, 0.034, 0.05))),
    }
    for name, (colour, cover) in marks.items():
        texels.save(f"person/face/{name}", colour, cover)
    save("person/face/none", np.zeros((4, 4, 4)))


def paint_eyes():
    x, y = square(256)
    radius, around = np.hypot(x, y - 0.04) / 0.395, np.arctan2(y, x)
    fibres = noise(np.column_stack([np.cos(around).ravel(), np.sin(around).ravel(), radius.ravel() * 0.1]), 11).reshape(
        x.shape
    )
    for name, tones in IRISES.items():
        iris = gradient(0.5 - y * 0.9 + (fibres - 0.5) * 0.45 - step(0.72, 1, radius) * 0.8, *tones)
        colour = mix(mix(rgb("FAF7F4"), rgb("DDB9B2"), step(0.5, 0.95, np.abs(x))), iris, inside(radius - 1, 0.04))
        colour = mix(colour, rgb("08070A"), inside(radius - 0.44, 0.04)) * (1 - 0.45 * step(0.1, 0.42, y))[..., None]
        save(f"person/eyes/{name}", mix(colour, np.ones(3), inside(np.hypot(x, y - 0.17) - 0.055, 0.02) * 0.9))


def make():
    surface = head.model()
    skin = surface.only(surface.slots == 0)
    fine, coarse = Texels(skin, 512), Texels(skin, 256)
    paint_skins(fine)
    paint_eyebrows(fine)
    paint_stubbles(coarse)
    paint_marks(coarse)
    paint_eyes()
    for name, tones in RAMPS.items():
        save(f"person/ramps/{name}", np.tile(gradient(np.linspace(0, 1, 128), *tones), (4, 1, 1)))
