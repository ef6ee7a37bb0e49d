"""Caps and hats, each with the hair that shows below it: slot 0 is the hair, slot 1 the hat."""
import numpy as np

import head
import worn
from hair import POINTED, Hair, comb, on_skull, scalp
from paint import ORANGE, WHITE, Texels, between, emblem, inside, mix, noise, rgb
from shapes import ball, common, egg, join, openness, slope, step, turn, vec
from surface import sculpt, together, unwrap


def above_rim(p):
    """A hat sits higher on the brow than on the back of the head."""
    return p[:, 1] - 0.036 - 0.17 * p[:, 2]


def around(p):
    return np.arctan2(p[:, 0], p[:, 2] + 0.008)


def peaked_crown(p):
    dome = join(
        egg(p, (0, 0.034, -0.008), (0.083, 0.091, 0.102)), egg(p, (0, 0.074, 0.03), (0.058, 0.046, 0.056)), 0.02
    )
    return join(common(dome, -above_rim(p), 0.003), ball(p, (0, 0.125, -0.006), 0.006), 0.002)


def peak(p, height, rise, curve):
    outline = egg(p * vec(1, 0, 1), (0, 0, 0.074), (0.073, 1, 0.084))
    sheet = np.abs(p[:, 1] - height - rise * (p[:, 2] - 0.09) + curve * p[:, 0] ** 2) - 0.0032
    return common(common(outline, 0.035 - p[:, 2], 0.01), sheet, 0.003)


def panels(p, colour):
    seam = np.abs((around(p) / np.pi * 3) % 1 - 0.5) * np.hypot(p[:, 0], p[:, 2])
    return mix(colour, colour * 0.65, inside(seam - 0.0008, 0.001))


def cap():
    def colour(p):
        cloth = mix(panels(p, rgb("C8282E")), WHITE, inside(emblem(p[:, 0], p[:, 1] - 0.084, 0.024)) * (p[:, 2] > 0))
        return mix(cloth, rgb("2A2C36"), step(0.001, 0.003, peaked_crown(p)))

    return lambda p: join(peaked_crown(p), peak(p, 0.057, 0.1, 3.2), 0.003), colour, []


def snapback():
    def shape(p):
        return join(peaked_crown(p), peak(p * vec(1, 1, -1) - vec(0, 0, 0.014), 0.023, -0.14, 0.3), 0.003)

    def colour(p):
        height, front = above_rim(p), p[:, 2] > 0
        cloth = mix(panels(p, rgb("E4E8F0")), rgb("2468D8"), step(0.001, 0.003, peaked_crown(p)))
        opening = np.hypot(p[:, 0], height - 0.006) - 0.029
        cloth = mix(mix(cloth, rgb("2468D8"), inside(opening - 0.003) * front), rgb("18161A"), inside(opening) * front)
        strap = inside(height - 0.012) * inside(np.abs(p[:, 0]) - 0.038) * front
        studs = inside(np.hypot(p[:, 0] % 0.009 - 0.0045, height - 0.006) - 0.0016)
        return mix(cloth, mix(rgb("2468D8"), WHITE, studs), strap)

    return shape, colour, []


def beanie():
    def shape(p):
        dome = join(
            egg(p, (0, 0.03, -0.008), (0.084, 0.094, 0.102)), egg(p, (0, 0.086, -0.056), (0.062, 0.046, 0.06)), 0.03
        )
        cuff = 0.006 * step(0.03, 0.025, above_rim(p))
        return common(dome - cuff, -0.006 - above_rim(p), 0.006)

    def colour(p):
        height = above_rim(p)
        wool = rgb("E0A028") * (0.86 + 0.09 * np.sin(around(p) * 44) + 0.1 * noise(p, 300))[:, None]
        wool = mix(wool, wool * 0.6, between(height, 0.028, 0.032, 0.002))
        label = between(p[:, 0], 0.012, 0.036) * between(height, 0.002, 0.02) * (p[:, 2] > 0)
        return mix(wool, mix(rgb("24262E"), ORANGE, inside(emblem(p[:, 0] - 0.024, height - 0.011, 0.008))), label)

    fringe = [
        (comb(on_skull(at + 10, 30), on_skull(at + 4, 14, 0.003), on_skull(at - 8, 2, 0.003)), 0.008 * POINTED)
        for at in (-50, -36, 58)
    ]
    return shape, colour, fringe


def bucket():
    def level(p):
        return (p - vec(0, 0.046, -0.008)) @ turn(x=-9)

    def shape(p):
        h = level(p)
        out = egg(h * vec(1, 0, 1), (0, 0, -0.002), (0.082, 1, 0.099))
        crown = common(common(out + 0.2 * h[:, 1], h[:, 1] - 0.079, 0.04), -h[:, 1], 0.003)
        brim = common((np.abs(h[:, 1] - 0.003 + 0.6 * out) - 0.004) * 0.85, np.abs(out - 0.011) - 0.018, 0.003)
        return join(crown, brim, 0.004)

    def colour(p):
        height = level(p)[:, 1]
        cloth = mix(rgb("6E8450"), rgb("425636"), step(0.48, 0.52, noise(p, 42, 2)))
        cloth = mix(cloth, rgb("B0A878"), step(0.6, 0.64, noise(p, 48, 2, seed=2)))
        return mix(cloth, rgb("2A3024"), between(height, 0.005, 0.019))

    return shape, colour, []


def make():
    for name, maker in worn.chosen([cap, snapback, beanie, bucket]):
        shape, colour, locks = maker()
        hair = Hair(lambda p: scalp(p, 0.005, 0.005), locks, vertices=140)
        below = hair.painted(f"hats/{name}-hair", keep=lambda p: above_rim(p) < 0.012)
        low, high = (-0.13, -0.02, -0.19), (0.13, 0.18, 0.18)
        hat = sculpt(shape, low, high, 0.0016, 270, keep=lambda p: head.skull(p) > -0.003, symmetric=True)
        texels = Texels(unwrap(hat.shaded_like(shape, 0.003)), 384)
        shade = 0.6 + 0.4 * openness(shape, texels.points, slope(shape, texels.points, 0.002), 0.012)
        texels.save(f"person/hats/{name}", colour(texels.points) * shade[:, None])
        worn.save_material(f"hats/{name}", 0.15)
        worn.save(f"hats/{name}", worn.TOP, together(below, hat.in_slot(1)), [f"{name}-hair", name])
