"""The three knives."""
import numpy as np

from armoury.parts import Weapon, area, chequering, ribs, studs
from machined import bar, lofted, moulded, pin, plate, turned
from paint import between
from shapes import arc, length


def _blade(spine, edge, thickness):
    """Between two lines of (z, y) that meet in the point: a flat, a ground slope, and a bright honed edge."""
    spine, edge = np.float32(spine), np.float32(edge)
    halves = thickness / 2 * np.clip(length(spine - edge) / 22, 0.12, 1)

    def solid(finish, section):
        """`section`: pairs of the share of the way to the edge and the share of the thickness."""
        around = [(share, side * thick) for side in (1, -1) for share, thick in section[::side]]
        rings = [
            [(half * thick, *(a + (b - a) * share)[::-1]) for share, thick in around]
            for a, b, half in zip(spine, edge, halves)
        ]
        return lofted(finish, rings, 0.1, 9)

    return [solid("blade", [(0, 0.6), (0.1, 1), (0.45, 1), (0.88, 0.36)]), solid("honed", [(0.87, 0.36), (1, 0.03)])]


def _ring(finish, z, y, radius, thickness, width, joint):
    """Its two ends meet `joint` degrees around from +z, where the handle hides them."""
    section = [(-width / 2, -0.3), (-width / 4, -0.5), (width / 4, -0.5), (width / 2, -0.3)]
    section = [(x * side, radius + out * side * thickness) for side in (1, -1) for x, out in section]
    around = np.radians(joint + np.linspace(0, 360, 25))
    return lofted(finish, [[(x, y + r * np.sin(a), z + r * np.cos(a)) for x, r in section] for a in around], 0.1, 80)


def bayonet():
    spine = [(62, 17), (110, 17), (150, 17), (176, 17), *arc((192, 17), (218, 6), (252, 5), 7)]
    edge = [(62, -19), (110, -19), (150, -19), (176, -19), *arc((192, -18.6), (232, -17), (252, 3.6), 7)]
    teeth = [(z + along, up) for z in range(84, 160, 9) for along, up in ((0, 17), (2, 22))]
    parts = [
        *_blade(spine, edge, 6),
        plate("steel", 3.4, 0.3, (165, 14), (84, 14), *teeth, (165, 17)),
        moulded("steel", 16, 1.5, (54, 24), (54, -26), (58, -36), (66, -36), (63, -22), (63, 24)),
        _ring("steel", 58.5, 32, 9.5, 5, 9, -90),
        turned("olive", 0, (-54, 14), (-40, 15.5), (0, 17), (40, 15.5), (54, 14), sides=16),
        *[
            turned("black", 0, (z, radius), (z + 3, radius), sides=16)
            for z, radius in ((-34, 16.2), (-13, 17), (10, 17), (31, 16.2))
        ],
        plate("steel", 24, 3, (-52, 17), (-52, -17), (-66, -20), (-74, -12), (-74, 17)),
        pin("brass", -63, 3, 4.5, 27),
    ]

    def relief(z, y):
        fuller = between(y, 4, 10, 1.5) * between(z, 80, 172, 4)
        return -0.9 * fuller + 0.6 * chequering(z, y, (-50, 50), (-20, 20), 4, 0)

    return Weapon(parts, relief)


def karambit():
    spine, edge = arc((44, 22), (128, 24), (146, -62), 14), arc((40, -13), (106, 0), (144.6, -61.6), 14)
    back = [(50, 24), (-8, 24, 30), (-62, -2)]
    fingers = [(-50, -24), (-34, -11, 7), (-22, -16), (-8, -5, 7), (6, -12), (24, -3, 9), (42, -20), (50, -16)]
    parts = [
        *_blade(spine, edge, 5.5),
        moulded("steel", 7, 1, *[(z, y + (2 if y > -3 else -2), *rest) for z, y, *rest in back + fingers]),
        moulded("polymer", 18, 3, *back, *fingers),
        _ring("blade", -70, -22, 17, 8, 9, 34),
        *[pin("brass", z, y, 3.2, 19.5) for z, y in ((36, 9), (-4, 9), (-44, -4))],
    ]

    def relief(z, y):
        return -0.5 * ribs(z + y * 0.7, 7) * area(z, y, (-38, 30), (-30, 30)) - 0.6 * ribs(z, 4) * area(
            z, y, (54, 76), (17, 30)
        )

    return Weapon(parts, relief)


def butterfly():
    spine = [(62, 9), (76, 9), *arc((86, 12), (112, 9), (134, 15), 5), *arc((144, 14), (166, 9), (190, 14), 6)]
    edge = [
        (62, -9),
        (76, -8),
        *arc((86, -14), (112, -10), (134, -14), 5),
        *arc((144, -14.6), (174, -13), (190, 12.8), 6),
    ]

    def handle(side):
        """The two stand a little apart at their ends, like wings."""

        def at(z, y):
            return z, side * (y + (60 - z) * 0.11)

        rails = [[(40, low), (-52, low), (-52, low + 4.5), (40, low + 4.5)] for low in (1, 11.5)]
        blocks = [[(z, 1), (z + 9, 1), (z + 7, 16), (z - 2, 16)] for z in (-32, -10, 12)]
        head = [(32, 1), (66, 1), (70, 8), (68, 21), (60, 17), (32, 16)]
        tail = [(-48, 1), (-48, 16), (-66, 17), (-72, 10), (-68, 1)]
        return [
            *[plate("slate", 11, 1, *[at(*corner) for corner in outline]) for outline in rails],
            *[plate("slate", 10, 0.8, *[at(*corner) for corner in outline]) for outline in blocks],
            *[plate("steel", 13, 1.6, *[at(*corner) for corner in outline]) for outline in (head, tail)],
            *[pin("brass", *at(z, 8.5), 3, 14.5) for z in (59, -60)],
        ]

    latch = [bar("black", 5, 0.8, (-86, -66), (-25, -21)), pin("black", -87, -23, 4, 8)]
    parts = [*_blade(spine, edge, 4.5), *handle(1), *handle(-1), *latch]
    return Weapon(parts, lambda z, y: -studs(z, y, [(92, 4), (102, 4), (112, 4)], 2.4))
