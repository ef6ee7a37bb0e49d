"""Sphere maps: pictures of a lit ball. Mid grey shows a colour as it is painted; what is brighter also shines."""
import numpy as np

from paint import rgb, save, square
from shapes import step, unit, vec


def sphere_map(name, key, fill, left_rim, right_rim, shine):
    """`shine` is a list of (direction, sharpness, strength)."""
    x, y = square(128)
    normal = unit(np.stack([x, y, np.sqrt(np.maximum(1 - x * x - y * y, 0))], -1))

    def facing(*direction):
        return (normal @ unit(vec(*direction)))[..., None]

    light = rgb(fill) * (0.85 + 0.25 * facing(0.5, 0.6, 0.6)) + rgb(key) * step(-0.25, 1.1, facing(-0.5, 0.55, 0.7))
    light += rgb(left_rim) * step(0.25, 0.8, facing(-1, 0.35, -0.6)) + rgb(right_rim) * 1.3 * step(
        0.15, 0.8, facing(1, 0.3, -0.55)
    )
    for direction, sharpness, strength in shine:
        light += strength * np.maximum(facing(*direction), 0) ** sharpness
    save(f"lights/{name}", light / 2)


def make():
    sphere_map("studio", "A8A08E", "70747F", "584028", "86A8DC", [((-0.3, 0.34, 0.9), 22, 0.14)])
    # From further ahead and with a warm fill, in which skin doesn't turn grey.
    sphere_map("portrait", "8C8678", "908480", "584434", "86A8DC", [((-0.25, 0.3, 0.9), 22, 0.12)])
    sphere_map("arena", "98948C", "545C78", "FF7A1A", "5C9CFF", [((-0.3, 0.34, 0.9), 22, 0.14)])
    sphere_map(
        "metal",
        "B0ACA4",
        "747C8C",
        "B06428",
        "7CA4E0",
        [((-0.34, 0.3, 0.9), 26, 0.34), ((0, 0.85, 0.5), 14, 0.62), ((0.55, -0.1, 0.8), 30, 0.4)],
    )
