"""Beards. Blend shapes don't move them, so each is solid: from above the fullest face down into the leanest."""
import numpy as np

import head
import worn
from hair import Hair
from paint import Texels, noise
from shapes import arc, carve, common, egg, join, limb, mirrored, slope, step, turn, unit, vec
from surface import sculpt


class Beard(Hair):
    def strands(self, p):
        return noise(p + np.outer(p[:, 0] * p[:, 1], vec(-3, 0, 0)), (330, 60, 200), 2)


def over_face(q, thickness):
    swelling = head.swelling(q, slope(head.featureless, q, 0.004))
    return head.featureless(q) - swelling * step(-0.01, -0.04, q[:, 1]) - thickness * step(0.03, -0.04, q[:, 1]) - 0.001


def along_jaw(q, upper_edge):
    """Negative below the edge, which is given from the chin round to the ear, and ahead of ear and throat."""
    around = np.degrees(np.arctan2(q[:, 0], q[:, 2]))
    below = (q[:, 1] - np.interp(around, (0, 18, 32, 48, 62, 71, 90), upper_edge)) * 0.7
    behind = np.maximum(0.008 - q[:, 2] + 0.3 * np.minimum(q[:, 1] + 0.04, 0), -0.104 - q[:, 1] - 0.62 * q[:, 2])
    return np.maximum(below, behind)


def mouth(q):
    return egg(q * vec(1, 1, 0), (0, -0.0685, 0), (0.029, 0.012, 1))


def upper_lip(q, end, radii):
    line = arc((0.003, -0.0515, 0.0895), (0.021, -0.048, 0.089), end, 5)
    return np.min([limb(q + vec(0, 0, depth), line, radii) for depth in (0, 0.003, 0.006)], 0)


def drooping(q, size=1):
    return upper_lip(q, (0.033, -0.066, 0.076), vec(0.0052, 0.006, 0.0058, 0.0052, 0.0046) * size)


def short(q):
    region = along_jaw(q, (-0.07, -0.066, -0.058, -0.056, -0.038, 0.002, 0.004))
    return join(carve(common(over_face(q, 0.002), region, 0.007), mouth(q), 0.005), drooping(q), 0.004)


def full(q):
    mass = join(over_face(q, 0.003), egg(q, (0, -0.101, 0.059), (0.054, 0.042, 0.04), turn(x=-14)), 0.025)
    mass += 0.0018 * np.sin(q[:, 0] * 330 / (1.9 + 8 * q[:, 1].clip(-0.15, 0))) * step(-0.07, -0.11, q[:, 1])
    region = along_jaw(q, (-0.068, -0.062, -0.052, -0.048, -0.03, 0.002, 0.004))
    region = np.minimum(region, np.maximum(q[:, 1] + 0.09, 0.034 - q[:, 2]))
    return join(carve(common(mass, region, 0.008), mouth(q), 0.006), drooping(q, 1.2), 0.004)


def goatee(q):
    mass = join(over_face(q, 0.003), egg(q, (0, -0.109, 0.072), (0.02, 0.018, 0.016)), 0.012)
    region = np.maximum(
        egg(q * vec(1, 1, 0), (0, -0.084, 0), (0.037, 0.052, 1)), np.maximum(q[:, 1] + 0.062, 0.046 - q[:, 2])
    )
    opening = egg(q * vec(1, 1, 0), (0, -0.072, 0), (0.028, 0.019, 1))
    soul_patch = limb(q, [(0, -0.081, 0.082), (0, -0.094, 0.083)], [0.005, 0.0035])
    chin = join(carve(common(mass, region, 0.006), opening, 0.005), soul_patch, 0.004)
    return join(chin, drooping(q, 0.8), 0.004)


def moustache(q):
    brush = upper_lip(q, (0.03, -0.058, 0.08), vec(0.006, 0.0074, 0.0074, 0.0062, 0.0046))
    tip = arc((0.03, -0.058, 0.08), (0.039, -0.061, 0.079), (0.043, -0.052, 0.077), 4)
    return join(brush, limb(q, tip, (0.0046, 0.004, 0.003, 0.0016)), 0.002)


def chinstrap(q):
    return common(over_face(q, 0.0015), along_jaw(q, (-0.086, -0.091, -0.088, -0.076, -0.056, 0.002, 0.004)), 0.006)


VERTICES = {"short": 270, "full": 280, "goatee": 220, "moustache": 120, "chinstrap": 220}


def make():
    for name, half in worn.chosen([short, full, goatee, moustache, chinstrap]):
        beard = Beard(lambda p: half(mirrored(p)))

        def shows_on_a_lean_face(p):
            return head.featureless(mirrored(p)) > -0.003 - head.swelling(p, -slope(head.shape, p, 0.004))

        low, high = (-0.1, -0.17, -0.03), (0.1, 0.02, 0.125)
        surface = sculpt(beard.shape, low, high, 0.0015, VERTICES[name], keep=shows_on_a_lean_face, symmetric=True)
        surface.normals = unit(slope(beard.shape, surface.points, 0.004) + slope(head.shape, surface.points, 0.02))
        surface = worn.project(surface, (0, -0.04, 0.01), turn(x=125))
        beard.paint(Texels(surface, 256), f"beards/{name}", lift=lambda p: 0.1)
        worn.save(f"beards/{name}", worn.CHIN, surface, [name])
