"""Upgrades that stand on the floor."""

import numpy as np

import pictures
from living import stool
from model import Paint, arc, glow, shiny
from pictures import CYAN, GOLD, LIME, ORANGE, PINK, SLANTED, VIOLET, Sheet
from stations import BLACK, STEEL, WHITE
from trophies import trophy

WARM = "FFD29A"


def table(p, width, height, color, depth=0.45):
    p.box((0, height - 0.04, 0), (width, 0.04, depth), color)
    p.box((0, height * 0.4, 0), (width - 0.06, 0.025, depth - 0.06), color)
    for x in (-1, 1):
        for z in (-1, 1):
            p.box((x * (width / 2 - 0.04), 0, z * (depth / 2 - 0.04)), (0.045, height - 0.04, 0.045), color)


def bag(p, x, y, z, color, yaw=0):
    with p.at(x, y, z, yaw, pitch=10):
        p.loft(
            [
                [(-0.08, up, -half), (0.08, up, -half), (0.08, up, half), (-0.08, up, half)]
                for up, half in ((0, 0.01), (0.06, 0.04), (0.17, 0.04), (0.24, 0.004))
            ],
            shiny(color),
        )
        p.disc((0, 0.115, -0.04), 0.045, "FFF0C0", 0.003, 6)


def _machine(p, width, height, paint, window, words, color):
    p.box((0, 0, 0), (width, height, 0.58), paint, 0.02)
    p.panel(
        (0, height - 0.14, -0.295),
        (width - 0.08, 0.19),
        glow(picture=pictures.sign((width - 0.08, 0.19), words, color, height=0.75)),
    )
    size = window.shape[1] / pictures.PIXELS, window.shape[0] / pictures.PIXELS
    p.panel(((size[0] - width) / 2 + 0.05, height - 0.27 - size[1] / 2, -0.295), size, glow("D0D0D0", window))
    p.lamp((0, height * 0.55, -0.65), color, 0.45, 1.6)


def snacks(p, version):
    p.mark(0, 1.1, -0.2)
    if version == 1:
        table(p, 0.8, 0.85, "9A6A40")
        for level in range(4):
            with p.at(-0.17, 0.85 + level * 0.05, 0, yaw=level * 37 % 25 - 10):
                p.box(
                    (0, 0, 0),
                    (0.38, 0.045, 0.38),
                    "F0E4C8",
                    front="D8402A",
                    top=Sheet((0.38, 0.38), "F0E4C8").dot(0.5, 0.5, 0.33, "D8402A", 0.1).done(),
                )
        bag(p, 0.14, 0.85, 0.05, GOLD, -12)
        bag(p, 0.3, 0.85, -0.05, "38A84A", 15)
    elif version == 2:
        p.box((0, 0, 0.16), (0.74, 1.55, 0.04), "C8342E")
        p.panel(
            (0, 1.45, 0.135),
            (0.7, 0.18),
            glow(picture=Sheet((0.7, 0.18), GOLD).text(0.5, 0.5, "SNACKS", 0.85, "A01818", SLANTED).done()),
        )
        for row in range(4):
            p.box((0, 0.12 + row * 0.31, 0), (0.74, 0.025, 0.32), WHITE)
            for column in range(4):
                bag(
                    p,
                    -0.27 + column * 0.18,
                    0.145 + row * 0.31,
                    -0.04,
                    (GOLD, "38A84A", "2F7BFF", ORANGE, VIOLET)[(row * 2 + column) % 5],
                )
    else:
        _machine(
            p, 0.85, 1.85, shiny("E0452A"), pictures.goods((0.56, 1.15), ("FFF2D0", "FFC880"), 5, 4, False), "SNACKS", ORANGE
        )
        p.panel(
            (0.3, 1.3, -0.295),
            (0.13, 0.4),
            glow(picture=pictures.courses((0.13, 0.4), (0.065, 0.08), (CYAN, "FFFFFF"), "14161E", 0.03, 0)),
        )
        p.panel((-0.09, 0.25, -0.295), (0.56, 0.18), BLACK)


def beverages(p, version):
    p.mark(0, 1.1, -0.2)
    if version == 1:
        p.box((0, 0, 0), (0.55, 0.95, 0.5), shiny("7AC8C0"), 0.035)
        p.box((0.19, 0.55, -0.27), (0.03, 0.25, 0.03), STEEL)
        for x, y, color in ((-0.12, 0.75, GOLD), (0.02, 0.62, PINK)):
            p.panel((x, y, -0.253), (0.1, 0.11), color)
        for row in range(3):
            for column in range(3 - row):
                p.drum(
                    (-0.1 + column * 0.1 + row * 0.05, 0.95 + row * 0.13, -0.08),
                    0.042,
                    0.13,
                    shiny(("E0303A", LIME)[(row + column) % 2]),
                    6,
                    top=STEEL,
                )
    elif version == 2:
        _machine(p, 0.7, 1.7, shiny("2A5AC8"), pictures.goods((0.6, 1.25), ("E8FAFF", "9AD8FF"), 4, 6, True), "COLD", CYAN)
    else:
        _machine(p, 0.95, 1.95, BLACK, pictures.goods((0.85, 1.5), ("E8FFE0", "70E8B0"), 5, 10, True, 3), "ZYRP BAR", LIME)
        p.box((0, 0.15, -0.3), (0.035, 1.53, 0.02), STEEL)
        for side in (-1, 1):
            p.neon([(side * 0.46, 0.05, -0.3), (side * 0.46, 1.92, -0.3)], LIME, 0.2, 0.009)


def _cups(p, x, y, count):
    for index in range(count):
        p.lathe((x + index * 0.11, y, -0.1), [(0, 0.03), (0.09, 0.045)], ("F4F0E4", ORANGE, "3AA8C8")[index % 3], 6, top="3A2014")


def coffee(p, version):
    p.mark(0, 1.1, 0)
    if version == 1:
        table(p, 0.65, 0.85, "D8D2C0")
        p.box((-0.1, 0.85, 0.1), (0.22, 0.34, 0.1), BLACK)
        p.box((-0.1, 1.11, 0.02), (0.22, 0.1, 0.24), "C8342E", 0.015)
        p.lathe((-0.1, 0.85, -0.03), [(0, 0.07), (0.08, 0.09), (0.18, 0.055)], shiny("5A2E14", 1), 8)
        _cups(p, 0.1, 0.85, 2)
        return
    slats = pictures.courses((1.1, 0.85), (0.07, 0.9), ("B8824A", "96623A"), "3A2618", stagger=0, streaks=(0.6, 12))
    p.box((0, 0, 0), (1.1, 0.85, 0.5), "96623A" if version == 2 else WHITE, front=slats)
    p.box((0, 0.85, 0), (1.16, 0.04, 0.56), BLACK if version == 2 else WHITE)
    width, paint = (0.42, shiny("D8402E")) if version == 2 else (0.68, shiny("E89A58", 1))
    with p.at(-0.17, 0.89):
        p.box((0, 0, 0.1), (width, 0.22, 0.2), STEEL)
        p.box((0, 0.2, 0.02), (width, 0.17, 0.38), paint, 0.025)
        for x in np.linspace(-width / 4, width / 4, version):
            p.drum((x, 0.13, -0.1), 0.035, 0.07, BLACK, 6)
            p.disc((x, 0.29, -0.17), 0.028, glow("FFFFFF" if version == 2 else CYAN), sides=6)
        _cups(p, -0.11, 0, version)
        _cups(p, -0.11, 0.37, 3)
    p.box((0.38, 0.89, 0.05), (0.14, 0.24, 0.16), BLACK)
    p.lathe((0.38, 1.13, 0.05), [(0, 0.03), (0.16, 0.09)], shiny("6A3818"), 8)
    if version == 3:
        p.neon([(-0.53, 0.83, -0.27), (0.53, 0.83, -0.27)], ORANGE, 0.35, 0.01)


def couch(p, version):
    p.mark(0, 0.7, 0)
    width, cover, seats = (1.8, Paint("B8792E"), 2) if version == 1 else (2.1, shiny("6A45C8", 0.2), 3)
    p.box((0, 0.08, 0), (width, 0.24, 0.75), cover, 0.03)
    each = (width - 0.36) / seats
    for seat in range(seats):
        x = (seat - (seats - 1) / 2) * each
        p.box((x, 0.32, -0.06), (each, 0.15, 0.66), cover, 0.045)
        with p.at(x, 0.42, 0.22, pitch=10):
            p.box((0, 0, 0), (each, 0.58, 0.22), cover, 0.06)
    for side in (-1, 1):
        p.box((side * (width / 2 - 0.09), 0.08, 0), (0.2, 0.6, 0.78), cover, 0.055)
        with p.at(side * (width / 2 - 0.4), 0.46, 0.03, yaw=side * 22, pitch=18, roll=side * 8):
            p.box((0, 0, 0), (0.36, 0.36, 0.12), ("3A8A8A", "C8452E", GOLD, CYAN)[2 * version - 2 + (side > 0)], 0.045)
    if version == 1:
        with p.at(0.2, 0.8, 0.17, pitch=10, roll=12):
            p.panel((0, 0, 0), (0.2, 0.15), "6A7A4A")
    else:
        p.neon([(-1, 0.06, -0.38), (1, 0.06, -0.38)], PINK, 0.4)


def vornix_storage(p, version):
    """The first is a board on the wall, at the height of its origin."""
    if version == 1:
        p.mark(0, 0.2, 0)
        p.box((0, -0.04, 0), (1.3, 0.04, 0.28), "B98A55")
        for x in (-0.45, 0.45):
            p.tube([(x, -0.04, -0.1), (x, -0.24, 0.13)], 0.014, BLACK)
        for number, x in ((0, -0.42), (3, 0.42)):
            with p.at(x):
                trophy(p, number)
        return
    width, rows, count, paint = (1.0, 2, 2, Paint("6A4228")) if version == 2 else (1.4, 3, 4, shiny("2A3050"))
    base, step = (0.6, 0.62) if version == 2 else (0.6, 0.47)
    p.mark(0, 1.3, -0.2)
    p.box((0, 0, 0), (width, base, 0.42), paint, 0.015)
    p.panel((0, base + rows * step / 2, 0.19), (width, rows * step), Paint("7A2030" if version == 2 else "1E3478"))
    for side in (-1, 1):
        p.box((side * (width / 2 - 0.02), base, 0), (0.04, rows * step, 0.4), paint)
        if version == 3:
            p.neon([(side * 0.68, base, -0.21), (side * 0.68, base + rows * step, -0.21)], GOLD, 0.1, 0.009)
    for row in range(rows):
        y = base + row * step
        p.box((0, y + step - 0.03, 0), (width, 0.03, 0.4), paint)
        p.neon(
            [(0.06 - width / 2, y + step - 0.045, -0.19), (width / 2 - 0.06, y + step - 0.045, -0.19)],
            WARM,
            0.7 if version == 2 else 0.4,
            0.007,
            0.8,
        )
        for index in range(count if row else 0):
            with p.at((index - (count - 1) / 2) * (width - 0.1) / count, y, 0, yaw=index * 23 % 30 - 15):
                trophy(p, row * 3 + index + 2)
    # The lowest shelf is kept free for trophies that the game puts there; medals hang behind it.
    for index, x in enumerate(np.linspace(-0.33, 0.33, count + 1) * width):
        p.slab((x, base + step - 0.2, 0.18), [(0, 0), (0.06, 0.16), (-0.06, 0.16)], 0.004, ("D8303A", "3A8CFF")[index % 2])
        p.disc((x, base + step - 0.24, 0.17), 0.06, shiny((GOLD, "D8E0F0")[index % 2], 1), sides=8)


def barrier(p, version):
    """Along the edge of the raised floor, on either side of its steps."""
    for side in (-1, 1):
        p.mark(side * 3, 0.6, 0)
        posts = side * np.linspace(0.95, 5.3, 5)
        for x in posts:
            if version == 1:
                p.lathe((x, 0, 0), [(0, 0.12), (0.04, 0.025), (0.72, 0.022)], shiny(GOLD, 1), 6)
                p.ball((x, 0.75, 0), 0.045, shiny(GOLD, 1), 6)
            else:
                p.box((x, 0, 0), (0.035, 0.62, 0.035), STEEL)
        for start, end in zip(posts, posts[1:]):
            if version == 1:
                p.tube(
                    [(start + (end - start) * share, 0.68 - 0.8 * share * (1 - share), 0) for share in np.linspace(0, 1, 7)],
                    0.02,
                    "D0283C",
                )
            else:
                p.panel(((start + end) / 2, 0.32, 0), (1, 0.5), Paint("0C2434", glows=True, material="glass"))
        if version == 2:
            p.tube([(posts[0], 0.63, 0), (posts[-1], 0.63, 0)], 0.022, shiny(GOLD, 1), 6)
            p.neon([(posts[0], 0.05, 0), (posts[-1], 0.05, 0)], CYAN, 0.3, 0.012)


def training_equipment(p, version):
    p.mark(0, 1, 0)
    with p.at(0.12, 0, -0.35, yaw=-118):
        p.box((0, 0.04, 0), (1.3, 0.13, 0.6), STEEL, 0.025, top="1A1C24")
        for z in (-0.28, 0.28):
            p.tube([(0.6, 0.1, z), (0.48, 1.1, z)], 0.03, shiny(ORANGE), 6)
            p.tube([(0.49, 1, z), (0, 0.95, z)], 0.022, BLACK)
        with p.at(0.48, 1.08, 0, yaw=90, pitch=20):
            p.box((0, 0, 0), (0.58, 0.3, 0.05), BLACK, front=glow(picture=pictures.radar_screen((0.58, 0.3))))
    with p.at(-0.55, 3.45, 0.85):
        punch_bag = p.part("Swing")
        punch_bag.tube([(0, 0.6, 0), (0, -0.9, 0)], 0.008, STEEL)
        punch_bag.lathe((0, -1.75, 0), [(0, 0.1), (0.06, 0.17), (0.78, 0.17), (0.86, 0.06)], shiny("D8303A", 0.4))
        punch_bag.drum((0, -1.35, 0), 0.175, 0.12, WHITE)


def lounge_lamp(p, version):
    p.mark(-0.8, 1.9, -0.2)
    p.drum((0, 0, 0), 0.2, 0.06, WHITE)
    p.tube([(0, 0, 0), *arc((-0.55, 1.7, 0), 0.55, 0, 150, 7)], 0.018, shiny(GOLD, 1))
    p.lathe((-1.03, 1.74, 0), [(0, 0.27), (0.14, 0.22), (0.24, 0.06)], glow("FFC070"), 12, caps=False)
    p.ball((-1.03, 1.73, 0), 0.08, glow("FFF8E0"))
    p.lamp((-1.03, 1.6, 0), "FFB060", 1.6, 2.4)


def vr_set(p, version):
    p.mark(0, 1.1, 0)
    p.drum((0, 0, 0), 0.42, 0.05, glow(VIOLET), 12, top=BLACK)
    stool(p, 0.85, 0.26, WHITE)
    p.drum((0, 0.85, 0), 0.22, 0.015, glow(CYAN), 12)
    p.lamp((0, 1.3, -0.6), "B0C8FF", 0.5, 1.5)
    goggles = p.part("Turn", 0, 1.15, 0)
    goggles.box((0, 0, -0.1), (0.36, 0.18, 0.16), WHITE, 0.04)
    goggles.panel((0, 0.09, -0.183), (0.27, 0.08), glow(PINK))
    with goggles.at(0, 0.1, 0, pitch=90):
        goggles.tube(arc((0, 0, 0), 0.16, -20, 200, 6), 0.022, BLACK)
    for side in (-1, 1):
        goggles.tube([(side * 0.27, -0.2, -0.05), (side * 0.3, -0.07, -0.05)], 0.024, WHITE)
        goggles.neon(arc((side * 0.31, -0.03, -0.05), 0.05, count=6), CYAN, 0, 0.009)


def better_lighting(p, version):
    """A truss over the team, with coloured spots and their beams."""
    for y in (3.32, 3.5):
        p.tube([(-6, y, 1.2), (6, y, 1.2)], 0.022, STEEL)
    p.tube([(x, 3.32 + 0.18 * (index % 2), 1.2) for index, x in enumerate(np.linspace(-6, 6, 49))], 0.011, STEEL, 3)
    for index, x in enumerate((-4.1, -2, 2, 4.1)):
        color = (CYAN, ORANGE, ORANGE, CYAN)[index]
        p.mark(x, 3, 1.2)
        with p.at(x, 3.3, 1.2, roll=-5 * x):
            p.lathe((0, -0.28, 0), [(0, 0.12), (0.22, 0.09), (0.3, 0.03)], BLACK, 8)
            p.ball((0, -0.28, 0), (0.11, 0.05, 0.11), glow(np.add(pictures.rgb(color), 0.45).clip(0, 1)))
            for half, length in ((0.62, 2.9), (0.46, 2.9), (0.3, 2.9)):
                beam = Paint(pictures.rgb(color) * 0.12, glows=True, material="beam")
                p.quad([(-half, -length, 0), (half, -length, 0), (half / 5, -0.28, 0), (-half / 5, -0.28, 0)], beam)
        p.lamp((x * 0.9, 2.8, -0.8), color, 14, 4.2, aim=(0, -1, -0.25), angle=26)
    p.neon([(-6.4, 0.4, 1.56), (6.4, 0.4, 1.56)], PINK, 0.7, 0.016)
