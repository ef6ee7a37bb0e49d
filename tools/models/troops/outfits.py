"""The two soldiers. From afar the defender is blue with a round helmet, the attacker amber with a hood and a pack."""
import numpy as np

import head
import rig
from paint import between, emblem, inside, lettering, mix, noise, rgb
from shapes import block, carve, common, egg, join, length, limb, mirrored, step, turn, vec
from troops import kit
from troops.kit import Part, box, camouflage, darker, on_legs, on_trunk, plain, pouch, shell, trunk_shape

TRUNK_BOX = (-0.26, 0.86, -0.22), (0.26, 1.56, 0.22)
OUTWARDS, BACKWARDS = turn(y=90), turn(y=180)


def _plate_carrier():
    def shape(p):
        q = mirrored(p)
        x, y, z = q.T
        plates = common(
            block(q, (0, 1.235, 0.002), (0.135, 0.185, 0.15), 0.04), x * 0.8 + (y - 1.43) * 0.6 - 0.06, 0.02
        )
        plates = common(plates, trunk_shape(p) - 0.045, 0.02)
        girth = common(trunk_shape(p) - 0.018, np.abs(y - 1.13) - 0.085, 0.008)
        straps = common(trunk_shape(p) - 0.016, np.maximum(np.abs(x - 0.1) - 0.03, 1.3 - y), 0.008)
        return join(join(plates, girth, 0.008), straps, 0.008)

    def paint(p, n):
        x, y, z = p.T
        webbing = between(y % 0.04, 0, 0.007) + between(np.abs(x) % 0.04, 0, 0.003) * 0.6
        colours = darker(plain("2B3448")(p, n), webbing * (y < 1.29))
        patch = between(x, -0.075, 0.075) * between(y, 1.315, 1.375) * (np.abs(z) > 0.08)
        colours = mix(colours, rgb("3F8FF5"), patch)
        return mix(colours, rgb("F2F4F8"), patch * lettering("GUARD", x * np.sign(z), y - 1.345, 0.034))

    return shell(shape, 250, *TRUNK_BOX, paint, on_trunk, keep=lambda p: trunk_shape(p) > -0.004, detail=1.2)


def _helmet():
    def rim(q):
        return 0.034 - 0.05 * step(0.055, 0.02, q[:, 2]) - 0.03 * step(-0.02, -0.07, q[:, 2]) - q[:, 1]

    def shape(p):
        q = mirrored(p)
        d = common(
            egg(q, (0, 0.034, -0.004), (0.097, 0.103, 0.116)) - 0.004 * step(-0.02, -0.01, rim(q)), rim(q), 0.005
        )
        d = join(d, block(q, (0, 0.074, 0.104), (0.018, 0.02, 0.012), 0.005), 0.003)
        return join(d, block(q, (0.094, 0.034, -0.008), (0.009, 0.009, 0.048), 0.004), 0.003)

    def paint(p, n):
        q = mirrored(p)
        colours = mix(plain("3567B8", 0.16)(p, n), rgb("DCE8F8"), between(q[:, 0], 0.012, 0.026) * (q[:, 1] > 0.02))
        fittings = inside(0.0052 - egg(q, (0, 0.034, -0.004), (0.097, 0.103, 0.116)))
        return mix(colours, rgb("1E2330"), np.maximum(fittings, inside(-0.008 - rim(q))))

    return kit.head_part(shape, 220, paint)


def _eyewear(outline, thickness, vertices, frame, glass, rim):
    """Lies on the face where `outline(x, y)` is negative."""

    def shape(p):
        q = mirrored(p)
        around = egg(q * vec(1, 0, 1), (0, 0, 0.008), (0.07 + thickness, 1, 0.08 + thickness))
        return common(around, np.maximum(outline(q[:, 0], q[:, 1]), 0.012 - q[:, 2]), 0.004)

    def paint(p, n):
        within = inside(outline(np.abs(p[:, 0]), p[:, 1]) + rim) * inside(np.abs(p[:, 0]) - 0.068)
        return mix(plain(frame)(p, n), glass(p[:, 0] / 0.07, p[:, 1] / 0.02), within)

    return kit.head_part(shape, vertices, paint, keep=lambda p: head.cranium(mirrored(p)) > -0.004)


def _goggles_outline(x, y):
    return np.maximum(y - 0.029 + 1.2 * x * x, -y - 0.027 + 0.02 * step(0.022, 0.004, x) + 0.012 * step(0.05, 0.09, x))


def _ear_defenders():
    def shape(p):
        return block(mirrored(p), (0.082, -0.028, -0.004), (0.018, 0.034, 0.028), 0.016)

    def paint(p, n):
        return mix(plain("272C38")(p, n), rgb("4D9BFF"), between(length(p[:, 1:] - (-0.03, -0.004)), 0.009, 0.013))

    return kit.head_part(shape, 56, paint)


def defender():
    uniform = camouflage("35558C", "263E6A", "5578AE")

    def sleeve(arm, n):
        colours = mix(uniform(arm, n), rgb("4D9BFF"), between(arm[:, 1], -0.15, -0.065))
        colours = mix(colours, rgb("F2F4F8"), inside(emblem(arm[:, 2], arm[:, 1] + 0.108, 0.04)) * (arm[:, 0] > 0))
        elbow = inside(egg(arm, rig.ELBOW + vec(0, 0, -0.05), (0.042, 0.06, 0.04)))
        return mix(colours, rgb("222836"), elbow)

    def balaclava(p, n):
        vents = between(p[:, 1], -0.078, -0.05) * between(np.abs(p[:, 0]) % 0.012, 0.003, 0.009) * (p[:, 2] > 0.078)
        return darker(plain("394154", 0.2)(p, n), vents)

    def collar(p):
        ring = np.hypot(np.hypot(p[:, 0], (p[:, 2] + 0.008) * 0.92) - 0.066, (p[:, 1] - 1.478 + 0.25 * p[:, 2]) * 0.6)
        return ring - 0.02

    def thigh_straps(p, n):
        return mix(uniform(p, n), rgb("1E2330"), between(p[:, 1], 0.7, 0.725) * (p[:, 0] < 0))

    return [
        shell(trunk_shape, 130, *TRUNK_BOX, uniform, on_trunk, keep=lambda p: p[:, 1] > 0.96, detail=0.7),
        _plate_carrier(),
        shell(collar, 60, *TRUNK_BOX, plain("2E4A7C"), on_trunk),
        kit.belt("1E2330", "8A93A6"),
        kit.trousers(thigh_straps),
        kit.boot("262A34", "14161C", "596274"),
        kit.knee_pad("262C3A"),
        kit.sleeve(sleeve),
        kit.glove("242832", "4A5670"),
        kit.head_part(kit.face_shape, 150, balaclava, lambda p: np.abs(p[:, 1] + 0.07) < 0.115, rig.head_weights),
        _helmet(),
        _eyewear(_goggles_outline, 0.02, 90, "171A22", kit.lens("8FE0FF", "1A56C8", "FFFFFF"), 0.007),
        _ear_defenders(),
        *[pouch("39455E", (x, 1.14, 0.158), (0.034, 0.066, 0.02), on_trunk) for x in (-0.075, 0, 0.075)],
        pouch("39455E", (0, 1.17, -0.165), (0.095, 0.09, 0.028), on_trunk, BACKWARDS),
        pouch("2B3448", (0.15, 0.97, -0.075), (0.04, 0.045, 0.024), on_trunk, turn(y=125), paired=True),
        pouch("2E4A7C", (0.186, 0.7, 0.008), (0.052, 0.066, 0.014), on_legs, OUTWARDS),
        pouch("1E2330", (-0.192, 0.745, 0.008), (0.04, 0.09, 0.02), on_legs, turn(y=-90), clasp="596274"),
        Part(box((0.115, 1.33, -0.158), (0.026, 0.055, 0.02), 0.007), plain("1E2330"), on_trunk),
        Part(box((0.125, 1.5, -0.165), (0.004, 0.13, 0.004), 0.002), plain("14161C"), on_trunk),
    ]


def _jacket(cloth):
    def shape(p):
        skirt = block(p, (0, 1.02, 0), (0.17, 0.2, 0.122), 0.11)
        return common(join(trunk_shape(p) - 0.004, skirt, 0.02), 0.93 - p[:, 1], 0.008)

    def paint(p, n):
        x, y, z = mirrored(p).T
        colours = mix(cloth(p, n), rgb("3A2C24"), inside(1.39 - 0.15 * x - y) + inside(y - 0.965))
        colours = mix(colours, rgb("2A2420"), inside(x - 0.006) * (z > 0))
        straps = between(x - 0.1 * (y - 1.2), 0.062, 0.102) * (y > 1.15) + between(y, 1.1, 1.16)
        colours = darker(colours, between(x - 0.1 * (y - 1.2), 0.056, 0.108, 0.004) * (y > 1.15), 0.4)
        colours = mix(colours, plain("5C5A38")(p, n), np.clip(straps, 0, 1))
        return mix(colours, rgb("B8B4A4"), between(x, 0.07, 0.116) * between(y, 1.3, 1.316) * (z > 0))

    return shell(shape, 230, *TRUNK_BOX, paint, on_trunk, detail=1.15)


def _hood(cloth):
    def opening(q):
        return egg(q, (0, -0.022, 0.105), (0.074, 0.098, 0.088))

    def shape(p):
        q = mirrored(p)
        d = join(egg(q, (0, 0.018, -0.002), (0.098, 0.118, 0.12)), egg(q, (0, 0.07, -0.075), (0.03, 0.05, 0.06)), 0.04)
        d = join(d, egg(q, (0, -0.11, -0.022), (0.098, 0.06, 0.1)), 0.035)
        d += 0.003 * np.sin(q[:, 1] * 120 + q[:, 2] * 90) * step(-0.02, -0.07, q[:, 1])
        return carve(d, opening(q), 0.01)

    def paint(p, n):
        colours = darker(cloth(p, n), between(p[:, 0], -0.0015, 0.0015) + between(opening(p), 0.016, 0.019), 0.35)
        return mix(colours, rgb("3A2C24"), inside(opening(p) - 0.005))

    return kit.head_part(shape, 250, paint, lambda p: kit.face_shape(p) > -0.004, rig.head_weights)


def _scarf():
    def top(q):
        return q[:, 1] + 0.02 + 2.2 * q[:, 0] ** 2

    def shape(p):
        q = mirrored(p)
        tip = limb(q * vec(0.6, 1, 1), [(0, -0.07, 0.062), (0, -0.175, 0.092)], [0.034, 0.006])
        d = join(kit.face_shape(p) - 0.005, tip, 0.025) + 0.002 * np.sin((q[:, 1] - q[:, 0] * 0.7) * 170)
        return common(d, top(q), 0.004)

    def paint(p, n):
        x, y, _ = mirrored(p).T
        zigzag = np.abs(x % 0.02 - 0.01) * 1.1
        teeth = between(y + zigzag - 2.5 * x * x, -0.075, -0.06) + between(y - x * 1.2, -0.165, -0.155)
        colours = mix(plain("A82A22")(p, n), rgb("F2E6D0"), np.clip(teeth, 0, 1))
        return darker(colours, np.sin((y - x * 0.7) * 170), 0.15)

    return kit.head_part(shape, 110, paint, lambda p: p[:, 2] > 0.015, rig.head_weights)


def _shades_outline(x, y):
    return np.maximum(y - 0.016, -y - 0.017 + 0.022 * step(0.016, 0.003, x) + 0.022 * step(0.05, 0.08, x))


def _pack():
    def shape(p):
        return block(p, (0, 1.24, -0.175), (0.125, 0.16, 0.07), 0.05)

    def paint(p, n):
        x, y, z = mirrored(p).T
        colours = darker(plain("666640", 0.25)(p, n), between(y, 1.272, 1.28))
        colours = mix(colours, rgb("FFC857"), inside(emblem(x, y - 1.33, 0.045)) * (z < -0.2))
        return mix(colours, rgb("3A2C24"), between(x, 0.058, 0.08))

    def roll(p):
        return common(np.hypot(p[:, 1] - 1.04, p[:, 2] + 0.18) - 0.05, np.abs(p[:, 0]) - 0.165, 0.015)

    def tied(p, n):
        rings = np.sin(np.hypot(p[:, 1] - 1.04, p[:, 2] + 0.18) * 420) * (np.abs(p[:, 0]) > 0.158)
        return mix(darker(plain("8E3A2A")(p, n), rings), rgb("3A2C24"), between(np.abs(p[:, 0]), 0.058, 0.08))

    room = (-0.2, 0.96, -0.28), (0.2, 1.44, -0.08)
    return [shell(shape, 70, *room, paint, on_trunk), shell(roll, 50, *room, tied, on_trunk)]


def attacker():
    skin = "C8906A"

    def cloth(p, n):
        return mix(plain("DE9228")(p, n), rgb("A8621C"), 0.55 * step(0.45, 0.8, noise(p, 11, 3)))

    def sleeve(arm, n):
        y = arm[:, 1]
        colours = mix(cloth(arm, n), rgb("3A2C24"), inside(-0.035 - y))
        colours = mix(colours, rgb("A82A22"), between(y, -0.16, -0.115))
        colours = mix(colours, rgb("F0C880"), inside(y + 0.305))
        bare = mix(plain(skin)(arm, n), rgb("3C4450"), between(y + np.abs(arm[:, 2] % 0.02 - 0.01), -0.42, -0.405))
        return mix(colours, bare, inside(y + 0.351))

    def face(p, n):
        x, y, _ = mirrored(p).T
        brows = between(y - 0.22 * x, 0.016, 0.025) * between(x, 0.01, 0.052)
        return mix(plain(skin)(p, n), rgb("2A1E18"), np.maximum(brows, inside(0.056 - y)))

    return [
        _jacket(cloth),
        kit.trousers(camouflage("9A8660", "6E5E40", "B8A67C", size=10)),
        kit.boot("6A4428", "2A2018", "D8C49C"),
        kit.sleeve(sleeve, rolled_at=-0.35),
        kit.glove("3A2C24", "8A5A30", fingertips=skin),
        kit.head_part(kit.face_shape, 60, face, lambda p: (p[:, 2] > 0) & (p[:, 1] > -0.045)),
        _hood(cloth),
        _scarf(),
        _eyewear(_shades_outline, 0.008, 70, "17140F", kit.lens("2A1C14", "E8761C", "FFE8B0"), 0.003),
        *_pack(),
        *[
            pouch("6E6C44", (x, 1.135, z), (0.033, 0.072, 0.022), on_trunk, turn(y=angle), True, "3A2C24")
            for x, z, angle in ((0.042, 0.136, 6), (0.115, 0.112, 34))
        ],
        pouch("8A7650", (0.186, 0.69, 0.008), (0.055, 0.07, 0.016), on_legs, OUTWARDS, True, "5A4A30"),
        pouch("6A4428", (-0.182, 0.95, -0.02), (0.04, 0.055, 0.022), on_trunk, turn(y=-95), clasp="C49A45"),
    ]
