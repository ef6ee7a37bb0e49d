"""The pictures of the body: shirts, arms with their tattoos, and trousers with trainers."""
import numpy as np

import body
from body import CUFF, FOOT, HEM, sole_line
from paint import NIGHT, ORANGE, WHITE, Texels, between, emblem, inside, lettering, mix, noise, rgb
from rig import FINGERS, to_arm
from shapes import ball, mirrored, openness, slope, step, unit, vec
from surface import together

# Where the trim's colour lies on a shirt's trunk, by x and y.
PATTERNS = {
    "plain": lambda x, y: 0 * y,
    "chevron": lambda x, y: (y < 1.16)
    * (between(y - 0.75 * np.abs(x), 1, 1.035, 0.001) + between(y - 0.75 * np.abs(x), 0.978, 0.986, 0.001)),
    "band": lambda x, y: between(y, 1.27, 1.335, 0.001) + between(y, 1.245, 1.255, 0.001),
    "sash": lambda x, y: between(y - 1.3 * x, 1.17, 1.29, 0.001),
    "hoops": lambda x, y: between(y % 0.09, 0.02, 0.055, 0.001),
    "stripes": lambda x, y: between((x + 0.03) % 0.06, 0.022, 0.038, 0.001),
    "halves": lambda x, y: inside(x, 0.001),
    "yoke": lambda x, y: inside(1.29 + 0.4 * np.abs(x) - y, 0.001),
    "dots": lambda x, y: inside(np.hypot(x % 0.03 - 0.015, y % 0.03 - 0.015) - (1.36 - y) * 0.045, 0.001),
}
# What players without a team wear: cloth, trim, collar, pattern, and whether the sleeves are of the trim.
STOCK_SHIRTS = {
    "ash": ("8A909C", "30343E", "30343E", "plain", True),
    "cobalt": ("2458D0", "F2F4F8", "F2F4F8", "band", False),
    "crimson": ("B81E30", "22242C", "22242C", "stripes", False),
    "forest": ("22623E", "E6D8A8", "E6D8A8", "sash", False),
    "gold": ("E8B020", "26262C", "26262C", "yoke", True),
    "ice": ("DCE8F0", "58A8E0", "24486C", "dots", True),
    "lime": ("2C3038", "9CDC30", "9CDC30", "chevron", True),
    "midnight": ("222C54", "DCE0EC", "DCE0EC", "hoops", False),
    "plum": ("6C34A0", "3A1C5C", "F0C040", "halves", False),
    "rose": ("E8789C", "F6EEF0", "5C2440", "yoke", False),
    "sand": ("CCB288", "80482C", "80482C", "band", True),
    "teal": ("149C9C", "0C4450", "F2F4F8", "dots", False),
}


class Shirt:
    def __init__(self, surface, size):
        self.texels = Texels(surface, size)
        p = self.texels.points
        self.shade = 0.55 + 0.45 * openness(body.jersey_shape, p, slope(body.jersey_shape, p, 0.004), 0.03)

    def coloured(self, cloth, trim, collar, pattern, trim_sleeves):
        p = self.texels.points
        q, y = mirrored(p), p[:, 1]
        arm = to_arm(q)
        raglan = step(-0.002, 0.002, (q - vec(0.07, 1.45, 0)) @ unit(vec(1, 0.62, 0)))
        sleeve = raglan * (y > 1.17) * (arm[:, 0] > -0.085)
        colour = mix(mix(cloth * 0.72, cloth, step(0.9, 1.35, y)), trim, PATTERNS[pattern](p[:, 0], y))
        colour = mix(colour, trim if trim_sleeves else cloth, sleeve)
        colour = mix(colour, cloth * 0.8 if trim_sleeves else trim, sleeve * between(arm[:, 1], -1, CUFF + 0.03))
        colour = mix(colour, collar, sleeve * between(arm[:, 1], CUFF + 0.03, CUFF + 0.038))
        return mix(colour, collar, inside(body.neckline(q) - 0.016))

    def save(self, path, colour):
        self.texels.save(path, colour * self.shade[:, None])

    def save_printed(self, path, cloth, trim, letters):
        x, y, z = self.texels.points.T
        front = z > -0.012
        colour = self.coloured(cloth, trim, letters, "chevron", True)
        colour = mix(colour, trim, inside(emblem(x - 0.068, y - 1.335, 0.026)) * front)
        on_back = lettering("7", -x, y - 1.225, 0.15) + lettering("VEXA", -x, y - 1.35, 0.036)
        self.save(path, mix(colour, letters, np.where(front, lettering("VEXA", x, y - 1.235, 0.066), on_back)))


def paint_shirts(surface):
    large, small = Shirt(surface, 1024), Shirt(surface, 512)
    large.save_printed("person/jersey", NIGHT * 1.55, ORANGE, WHITE)
    large.save_printed("person/jersey-away", WHITE * 0.97, rgb("2F7BFF"), NIGHT)
    for name, (*colours, pattern, trim_sleeves) in STOCK_SHIRTS.items():
        small.save(f"../RandomShirts/{name}", small.coloured(*map(rgb, colours), pattern, trim_sleeves))


def tattoos(p):
    """How far ink covers the arm, by name."""
    y, around = p[:, 1], np.arctan2(p[:, 2], p[:, 0]) / (2 * np.pi)
    zigzag = np.abs(around * 8 % 1 - 0.5) * 0.04
    scales = np.hypot(((around * 4 + np.floor(y / 0.04) / 2) % 1 - 0.5) * 0.056, y % 0.04)
    track = (around * 7 + 0.5 * step(-0.33, -0.35, y) - 0.5 * step(-0.42, -0.44, y)) % 1
    pads = np.hypot((track - 0.5) * 0.028, np.abs(y + 0.37) - 0.115)
    row = np.floor(y / 0.07)
    across, up = ((around * 3 + row / 2) % 1 - 0.5) * 0.07, y % 0.07 - 0.035
    ray = np.abs((np.arctan2(across, up) * 5 / (2 * np.pi) + 0.5) % 1 - 0.5)
    star = np.hypot(across, up) * (1 + 2.6 * ray) - 0.027
    return {
        "bands": between(y, -0.365, -0.335) + between(y, -0.387, -0.377) + between(y + zigzag, -0.41, -0.392),
        "sleeve": between(y + zigzag, -0.48, 0) * (1 - 0.6 * between(scales, 0.026, 0.036, 0.002)),
        "circuit": np.maximum(between(track, 0.38, 0.62, 0.04) * between(y, -0.485, -0.255), inside(pads - 0.008)),
        "stars": inside(star, 0.001) * between(y, -0.49, -0.21),
    }


def paint_arms(surface):
    texels = Texels(surface, 256)
    p = texels.points
    light = 0.52 + 0.28 * openness(body.arm_shape, p, texels.normals, 0.012) - 0.22 * step(CUFF - 0.035, CUFF, p[:, 1])
    colour = light[:, None] * mix(np.ones(3), vec(1.02, 0.94, 0.94), step(-0.58, -0.68, p[:, 1]))
    for joints in FINGERS.values():
        colour = mix(colour, vec(0.92, 0.86, 0.86), inside(ball(p, joints[2] + vec(0.009, 0, 0), 0.0068), 0.001))
    texels.save("person/arms", colour)
    for name, ink in tattoos(p).items():
        # Blue, so that the ramp's brown comes out as slate.
        texels.save(f"person/arms-{name}", mix(colour, vec(0.06, 0.16, 0.26), ink * 0.92))


# Cloth, the stripe down its side, and the trainers' leather, heel and flash.
TROUSERS = {
    "trousers": ("454C60", "FF7A1A", "E4E5E9", "233053", "FF7A1A"),
    "trousers-jeans": ("4A72A8", None, "C42C30", "F2F4F8", "F2F4F8"),
    "trousers-black": ("2A2C34", "F2F4F8", "30323A", "1A1A20", "F2F4F8"),
    "trousers-grey": ("A2A6B0", "3A3E4A", "E4E5E9", "2F7BFF", "2F7BFF"),
    "trousers-cargo": ("66704A", None, "B88848", "4A3420", "4A3420"),
    "trousers-chinos": ("C4A678", None, "2C3C68", "E4E5E9", "3CC08C"),
}


def _trousers_colour(p, normals, cloth, stripe, has_pockets):
    q = mirrored(p)
    y, outside = q[:, 1], q[:, 0] > 0.12
    seam = np.abs(q[:, 2] - np.interp(y, (0.2, 0.36, 0.5, 0.72, 0.9), (-0.012, -0.008, 0.012, 0.008, 0)))
    colour = mix(cloth * 0.76, cloth, noise(p, (14, 6, 14)) * step(-0.5, 1, normals[:, 2]))
    if stripe:
        colour = mix(colour, rgb(stripe), between(seam, 0.003, 0.013, 0.001) * outside)
    else:
        hip_pocket = np.abs(np.hypot(q[:, 0] - 0.16, y - 0.91) - 0.085) + (q[:, 2] < 0)
        colour = mix(colour, cloth * 0.5, inside(np.minimum(seam + ~outside, hip_pocket) - 0.002, 0.002))
    if has_pockets:
        pocket = np.maximum(seam - 0.055, np.abs(y - 0.66) - 0.065)
        stitches = np.maximum(pocket, np.minimum(-pocket, np.abs(y - 0.69)) - 0.005)
        colour = mix(colour, cloth * 0.5, inside(stitches, 0.002) * outside)
    colour = mix(colour, cloth * 0.5, step(0.168, 0.162, y))
    return (
        colour * (0.5 + 0.5 * openness(body.trousers_shape, p, normals, 0.03) - 0.3 * step(HEM - 0.05, HEM, y))[:, None]
    )


def _trainer_colour(p, normals, leather, heel, flash):
    f = mirrored(p) - FOOT
    x, y, z = np.abs(f[:, 0]), f[:, 1], f[:, 2]
    colour = mix(leather, heel, np.maximum(inside(z + 0.028 + 0.25 * (0.08 - y)), inside(0.108 + 0.15 * z - y)))
    colour = mix(colour, flash, between(z + y * 0.9, 0.075, 0.112) * step(0.029, 0.031, x))
    tongue = inside(x - 0.019) * between(z, 0.035, 0.13) * (y > 0.055)
    colour = mix(colour, mix(NIGHT * 1.3, WHITE, between((z - y) % 0.026, 0.004, 0.015)), tongue)
    colour = mix(colour, rgb("9098A8"), between(y - sole_line(f), -0.001, 0.003))
    sole = mix(WHITE, flash, inside(y - 0.009 - 0.014 * step(0.12, 0.22, z)))
    colour = mix(colour, sole, inside(y - sole_line(f) + 0.001))
    return colour * (0.65 + 0.35 * openness(body.trainer_shape, p, normals, 0.015))[:, None]


def paint_trousers(surface):
    texels = Texels(surface, 512)
    p, normals = texels.points, texels.normals
    for name, (cloth, stripe, *trainer) in TROUSERS.items():
        legs = _trousers_colour(p, normals, rgb(cloth), stripe, has_pockets=name.endswith("cargo"))
        texels.save(f"person/{name}", mix(legs, _trainer_colour(p, normals, *map(rgb, trainer)), texels.tags))


def paint(trousers, trainer, left_arm, shirt):
    paint_shirts(shirt)
    paint_arms(left_arm)
    paint_trousers(together(trousers, trainer))
