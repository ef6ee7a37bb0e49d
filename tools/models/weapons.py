"""Weapons point along +z with the origin in the grip. Each has default pictures and every skin pattern."""
import numpy as np

import gltf
from machined import MILLIMETRE, Finished, bar, plate, strip, turned
from paint import Texels, between, gradient, inside, mix, noise, rgb
from shapes import arc, step, turn
from surface import together, unwrap


def _trigger(z, y):
    """The trigger in its guard, hanging from height y."""
    return [
        strip("black", 11, 4, (z + 62, y + 2), (z + 62, y - 22), (z + 52, y - 33), (z + 12, y - 33), (z - 6, y - 28)),
        strip("chrome", 6, 5, (z + 18, y + 2), (z + 18, y - 11), (z + 23, y - 20), (z + 31, y - 25)),
    ]


def _studs(z, y, places, radius=2.6):
    return np.max([inside(np.hypot(z - a, y - b) - radius, 1.2) for a, b in places], 0)


def _ribs(along, spacing):
    return step(-0.6, 0.6, np.sin(along * 2 * np.pi / spacing))


def _area(z, y, z_range, y_range):
    return between(z, *z_range, 0.8) * between(y, *y_range, 0.8)


def ak47():
    back, front = arc((102, 44), (106, -80), (196, -152), 8), arc((170, 44), (174, -48), (246, -98), 8)
    parts = [
        plate("steel", 38, 2, (-52, 44), (-52, 84), (215, 84), (215, 44), (180, 36), (20, 36)),
        plate("steel", 34, 9, (-50, 70), (-50, 90), (-26, 108), (175, 108), (175, 70)),
        plate("black", 28, 2, (172, 80), (172, 112), (222, 116), (236, 106), (236, 80)),
        plate("black", 14, 1, (160, 114), (160, 123), (168, 123), (226, 119), (226, 112)),
        plate("wood", 38, 8, (-50, 86), (-50, 44), (-110, 26), (-286, -42), (-292, 62), (-150, 72), (-112, 66)),
        plate("black", 40, 2, (-284, -45), (-294, -46), (-301, 63), (-290, 65)),
        plate("wood", 30, 8, (26, 42), (16, 8), (-6, -66), (-26, -68), (-52, -56), (-24, 14), (-26, 42)),
        plate("steel", 26, 3, *back, *front[::-1]),
        plate("wood", 44, 10, (214, 82), (214, 32), (250, 40), (366, 46), (366, 82)),
        turned("wood", 99, (238, 14), (256, 16.5), (335, 16), (352, 13)),
        bar("black", 40, 3, (364, 376), (46, 86)),
        turned("black", 99, (350, 14.5), (362, 14.5), (364, 9), (440, 9)),
        plate("black", 20, 2, (430, 58), (430, 109), (450, 109), (476, 80), (476, 58)),
        turned("black", 70, (360, 9.5), (560, 8.5), (562, 11.5), (596, 11.5), (597, 6), (585, 5)),
        turned("chrome", 52, (370, 3), (556, 3), sides=6),
        plate("black", 16, 1.5, (532, 46), (532, 80), (545, 108), (545, 126), (557, 126), (560, 80), (560, 46)),
        bar("chrome", 16, 2, (80, 170), (84, 98), x=-11),
        bar("chrome", 26, 3, (150, 162), (85, 96), x=-28),
        plate("black", 3, 0.6, (-12, 62), (-12, 74), (86, 82), (92, 70), (70, 68), x=-20),
        *_trigger(24, 38),
    ]

    def relief(z, y):
        radius = np.hypot(z - 300, y - 30)
        return (
            _studs(z, y, [(-36, 54), (-36, 72), (30, 52), (56, 50), (192, 54), (204, 72)])
            - _area(z, y, (108, 160), (52, 64))
            - _ribs(z, 22) * _area(z, y, (-20, 70), (92, 112)) * 0.5
            + _ribs(radius, 17) * (y < 26) * between(radius, 136, 205, 1) * (z > 96)
            - _area(z, y, (262, 340), (58, 64)) * 1.4
            + 0.4 * _ribs(z + y, 7) * _ribs(z - y, 7) * between(z - y * 0.35, -22, 6, 1) * between(y, -50, 10, 1)
        )

    return parts, relief


def awp():
    upright, across = turn(x=-90), turn(y=90)
    knob = turned("black", 0, (0, 11), (24, 11), (25, 14), (38, 14))
    parts = [
        plate("olive", 48, 8, (-40, 66), (440, 66), (452, 40), (440, 22), (210, 8), (100, 8), (88, 32), (-40, 32)),
        plate("olive", 36, 7, (26, 40), (16, 0), (2, -62), (-44, -62), (-26, 4), (-30, 40)),
        plate("olive", 40, 7, (-20, 66), (-20, 30), (-70, 34), (-110, 26), (-110, 60), (-60, 56)),
        plate("olive", 34, 6, (-10, -62), (-16, -34), (-70, -34), (-110, -18), (-110, -52), (-70, -62)),
        plate("olive", 44, 8, (-92, 60), (-92, -56), (-150, -38), (-205, -38), (-225, -66), (-300, -66), (-300, 60)),
        bar("rubber", 46, 5, (-326, -298), (-70, 66)),
        bar("rubber", 40, 8, (-262, -120), (54, 86)),
        turned("steel", 72, (-52, 10), (-30, 12), (-26, 19), (190, 19), (204, 14), (760, 11)),
        turned("black", 72, (752, 13), (760, 17), (826, 17), (832, 12), (833, 7), (815, 6)),
        plate("black", 32, 2, (112, 12), (114, -28), (196, -20), (198, 12)),
        bar("black", 22, 1.5, (-10, 190), (88, 98)),
        bar("black", 26, 2, (16, 36), (96, 122)),
        bar("black", 26, 2, (140, 160), (96, 122)),
        turned(
            "steel",
            134,
            (-84, 17),
            (-88, 22),
            (-30, 22),
            (-6, 15),
            (180, 15),
            (232, 29),
            (296, 30),
            (291, 25),
            sides=16,
        ),
        turned("black", 134, (15, 19), (37, 19)),
        turned("black", 134, (139, 19), (161, 19)),
        turned("black", 134, (68, 20), (108, 20)),
        turned("glass", 134, (286, 25.5), (293, 25.5), (297, 12), sides=16),
        turned("glass", 134, (-88, 9), (-86, 17), (-80, 17)),
        knob.placed((0, 0.134, 0.088), rotation=upright),
        knob.placed((0, 0.134, 0.088), rotation=across),
        turned("chrome", 0, (0, 4), (44, 4), (48, 9), (58, 10), (65, 5)).placed(
            (0, 0.078, -0.006), rotation=turn(x=22, y=-90)
        ),
        bar("black", 44, 3, (392, 424), (4, 28)),
        *[
            turned("black", 8, (404, 7), (520, 7), (522, 5), (590, 5), (592, 8), (606, 8), x=x, sides=8)
            for x in (-15, 15)
        ],
        *_trigger(24, 32),
    ]

    def relief(z, y):
        return (
            -_studs(z, y, [(-270, 20), (-270, -36), (-130, 6), (50, 48), (160, 36), (410, 44)], 4.5)
            - 1.5 * _ribs(z, 36) * _area(z, y, (236, 380), (42, 51))
            - 1.5 * _ribs(z, 20) * _area(z, y, (768, 820), (64, 80))
            - _area(z, y, (470, 730), (70, 74))
            + 0.5 * _ribs(z, 8) * _area(z, y, (-76, -36), (108, 160))
            + _ribs(y, 12) * (z < -304)
            + _ribs(z, 20) * _area(z, y, (122, 188), (-16, 6))
        )

    return parts, relief


def deagle():
    parts = [
        plate("chrome", 31, 2.5, (-46, 48), (-38, 80), (70, 80), (76, 62), (212, 62), (212, 48)),
        plate("chrome", 27, 6, (66, 52), (66, 84), (218, 84), (218, 52)),
        turned("black", 71, (200, 7.5), (220, 7.5), (220.5, 5.5), (218.5, 5)),
        bar("chrome", 14, 1, (80, 196), (82, 87)),
        plate(
            "steel",
            27,
            2,
            (-62, 40),
            (-46, 49),
            (208, 49),
            (200, 32),
            (28, 30),
            (10, -66),
            (-50, -66),
            (-28, 16),
            (-36, 32),
        ),
        plate("rubber", 35, 5, (22, 26), (20, -2), (9, -60), (-54, -60), (-46, -20), (-31, 14), (-31, 26)),
        plate("black", 30, 1.5, (14, -65), (16, -73), (-50, -73), (-52, -65)),
        plate("black", 5, 0.8, (192, 84), (204, 94), (212, 94), (212, 84)),
        bar("black", 18, 1, (-34, -22), (78, 88)),
        plate("black", 8, 1, (-42, 52), (-38, 68), (-52, 76), (-59, 72), (-50, 62), (-50, 52)),
        plate("black", 37, 1, (-32, 66), (-32, 75), (-22, 75), (-6, 70), (-6, 66)),
        bar("black", 33, 1, (6, 48), (38, 44)),
        *_trigger(22, 31),
    ]

    def relief(z, y):
        slanted = z - y * 0.25
        return (
            -0.7 * _ribs(slanted, 5.5) * between(slanted, -50, 4, 0.5) * between(y, 51, 64, 0.5)
            - 0.8 * _area(z, y, (96, 200), (70, 73))
            + 0.6 * _studs(z, y, [(66, 39), (-36, 41)])
            + _studs(z, y, [(-12, -14)], 5)
            + 0.3 * _ribs(z + y, 4) * _ribs(z - y, 4) * between(z - y * 0.24, -28, 10, 1) * between(y, -50, 16, 1)
        )

    return parts, relief


def ember(p):
    """Tongues of flame that run towards the muzzle. Patterns get points scaled so that the weapon is 1 long."""
    curl = noise(p, (3, 9, 9), 2, seed=2)
    heat = 1.05 - p[:, 2] * 0.75 + (noise(p + curl[:, None] * (0, 0.07, 0), (4, 46, 7), seed=5) - 0.62) * 1.5
    bands = sum(step(edge - 0.012, edge + 0.012, heat) for edge in (0.2, 0.38, 0.6, 0.88)) / 4
    return gradient(bands * 0.85 + np.clip(heat, 0, 1) * 0.15, "1A1420", "8A1420", "E03A12", "FF8A1A", "FFDC5A")


def glacier(p):
    """Splinters of ice."""
    seeds = np.random.RandomState(3).rand(150, 3) * (1.3, 0.4, 1) - (0.15, 0.2, 0)
    distances = np.float32([np.hypot((p[:, 2] + p[:, 1] * 0.9 - z) * 0.5, p[:, 1] - y) for z, y, _ in seeds])
    nearest, second = np.partition(distances, 1, axis=0)[:2]
    colour = gradient(seeds[distances.argmin(0), 2] * 0.8 + nearest * 7, "10307A", "1F6FD8", "45C2F0", "E4FAFF")
    return mix(colour, rgb("F0FCFF"), inside(second - nearest - 0.0012) * 0.85)


def circuit(p):
    """Bright traces on violet."""
    zigzag = np.clip(np.abs((p[:, 2] * 4) % 1 - 0.5), 0.18, 0.32) / 4
    lane, across = np.divmod((p[:, 1] + zigzag) * 30, 1)
    lit = noise(np.column_stack([lane, lane, p[:, 2] * 9]), 1, seed=7)
    colour = gradient(p[:, 2] + p[:, 1], "1A0F3C", "4A1A8C", "A81E96")
    trace = between(across, 0.38, 0.62, 0.04) * step(0.42, 0.44, lit)
    return mix(colour, gradient(p[:, 2], "FF3CC8", "3CF0FF", "3CF0FF"), trace)


def _wear(p, look):
    """At which wear the paint goes: edges and scratches first; 0 where there is never any."""
    scratches = np.max(
        [step(0.8, 0.92, noise(p @ turn(x=angle), (30, 420, 26), seed=angle)) for angle in (20, 65, 150)], 0
    )
    lasting = 0.25 + 1.25 * noise(p, 22, 4, seed=1) - 0.5 * look.edges - 0.55 * scratches
    return np.clip(lasting, 0.12, 1) * look.painted


def make():
    for build in (ak47, awp, deagle):
        name = build.__name__
        parts, relief = build()
        surface = unwrap(together(*parts))
        file = gltf.File()
        file.node(name, mesh=file.mesh(name, surface, [name], tangents=True))
        file.save(f"weapons/{name}")

        def height(p):
            return relief(p[:, 2] / MILLIMETRE, p[:, 1] / MILLIMETRE) * MILLIMETRE

        texels = Texels(surface, 1024)
        reach = np.ptp(surface.points[:, 2])
        look = Finished(surface, texels, reach * 0.04)
        shade = (look.shade * (1 + 0.2 * np.clip(height(texels.points) / MILLIMETRE, -1, 0.5)))[:, None]
        p = (texels.points - (0, 0.03, surface.points[:, 2].min())) / reach
        texels.save(f"../skins/{name}_default_diff", look.colour * shade)
        texels.save_relief(f"../skins/{name}_default_normals", height)
        texels.save(f"../skins/{name}_default_wear", np.round(_wear(p, look) * 32)[:, None] / 32)
        for pattern in (ember, glacier, circuit):
            texels.save(f"../skins/{name}_{pattern.__name__}", pattern(p) * shade)
