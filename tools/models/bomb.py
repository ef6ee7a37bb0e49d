"""The bomb: three charges under a keypad. It lies on y = 0, and is read from -z."""
import numpy as np

import gltf
from paint import between, inside, lettering, mix, rgb
from shapes import arc, length, limb, vec
from surface import sculpt, together
from troops import sheet
from troops.kit import Part, box, darker, plain

HALF = vec(0.11, 0.025, 0.084)  # of the charges
TOP = 0.074


def key_at(number):
    """Counted from 0, in rows of three."""
    return vec(0.005 - 0.024 * (number % 3), TOP + 0.003, 0.008 - 0.018 * (number // 3))


def _charge(z):
    def paint(p, n):
        colours = mix(plain("C9B083", 0.18)(p, n), rgb("B8302A"), between(p[:, 1], 0.018, 0.032))
        return mix(colours, plain("2A2C33")(p, n), between(np.abs(p[:, 0]), 0.07, 0.094))

    return Part(box((0, HALF[1], z), (HALF[0], HALF[1], 0.0275), 0.008), paint, None)


def _case():
    def paint(p, n):
        x, y, z = p.T
        on_top = y > TOP - 0.001
        window = between(x, -0.054, 0.054, 0.0003) * between(z, 0.025, 0.059, 0.0003) * on_top
        colours = mix(plain("4A5466")(p, n), rgb("101A14"), window)
        colours = mix(colours, rgb("FF5A3C"), window * lettering("00:40", -x, z - 0.042, 0.024))
        hazard = between(x, 0.026, 0.054) * between(z, -0.056, -0.012) * on_top
        colours = mix(colours, mix(rgb("FFC857"), rgb("1C1E24"), between((x + z) % 0.014, 0, 0.007, 0.0003)), hazard)
        return darker(colours, inside(length(np.abs(p[:, ::2]) - (0.058, 0.063)) - 0.002))

    return Part(box((0, TOP - 0.014, 0), (0.066, 0.014, 0.071), 0.004), paint, None, detail=2.2)


def _key(number, sign):
    at = key_at(number)

    def paint(p, n):
        face = rgb({"C": "D8483C", "E": "48B868"}.get(sign, "D4D8E0"))
        return mix(face, rgb("14161C"), lettering(sign, at[0] - p[:, 0], p[:, 2] - at[2], 0.009) * (n[:, 1] > 0.7))

    return Part(box(at - vec(0, 0.002, 0), (0.01, 0.003, 0.007), 0.001), paint, None, detail=2.2)


def _wire(code, x):
    line = arc((x, 0.062, 0.066), (x * 1.6, 0.085, 0.125), (x * 2.2 + 0.01, 0.03, 0.08), 9)
    surface = sculpt(lambda p: limb(p, line, [0.003] * 9), (-0.12, 0.01, 0.05), (0.12, 0.1, 0.13), 0.001, 44)
    return Part(surface, plain(code), None, detail=0.4)


def make():
    parts = [_charge(z) for z in (-0.056, 0, 0.056)] + [_case()]
    parts += [_key(number, sign) for number, sign in enumerate("123456789C0E")]
    parts += [_wire(code, x) for code, x in (("E03A2E", 0.03), ("FFC857", 0.008), ("3F8FF5", -0.03))]
    parts.append(Part(box((0.04, TOP + 0.002, 0.006), (0.008, 0.004, 0.008), 0.0035), plain("FF3A2A"), None))
    sheet.lay_out(parts)
    figure = together(*[part.surface for part in parts])
    sheet.paint("soldiers/bomb", parts, figure, 512)
    file = gltf.File()
    file.node("bomb", mesh=file.mesh("bomb", figure, ["bomb"]))
    file.save("soldiers/bomb")
