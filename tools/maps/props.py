"""Props that several maps have. Each function makes a prop: a function of the scene and of the length (along x) and
depth of the cells that it stands on. Its front is towards -z."""

import math

import numpy as np

from parts import HAZARD, IRON, LEAVES, RIBBED, RUBBER, SKIN, SMOOTH, STEEL, STONE, TIMBER, WOOD, ZINC

GLASS = SMOOTH("#2C4250")


def each_cell(build):
    """A prop that repeats `build(s)` along its length."""
    def prop(s, length, depth):
        for x in np.arange(1 - length / 2, length / 2, 2):
            with s.at(x):
                build(s)
    return prop


def crates(signs, *colors):
    def build(s):
        stacks = s.random.choice([[(0, 0, 0, 1.5), (0.1, 1.5, 0.1, 0.9)], [(0, 0, 0, 1.25)],
                                  [(-0.4, 0, 0.3, 1.05), (0.55, 0, -0.3, 0.75), (-0.35, 1.05, 0.3, 0.95)]])
        for x, y, z, size in stacks:
            with s.at(x, y, z, s.random.uniform(-9, 9) * (1 + 2 * (y > 0))):
                s.box(0, 0, 0, size, size, size, signs.crate()(s.random.choice(colors)))
    return each_cell(build)


def pallet(s, y=0, width=1.6, depth=1.4):
    for z in (0.06 - depth / 2, 0, depth / 2 - 0.06):
        s.box(0, y, z, width, 0.1, 0.12, TIMBER.shaded(0.7))
    s.box(0, y + 0.1, 0, width, 0.04, depth, TIMBER)


def barrel(s, x, y, z, paint, band=None):
    profile = [(0.3, 0), (0.3, 0.28), (0.325, 0.31), (0.3, 0.34), (0.3, 0.6), (0.325, 0.63), (0.3, 0.66), (0.3, 0.92), (0, 0.9)]
    dark = paint.shaded(0.7)
    s.lathe(x, y, z, profile, [paint, dark, dark, band or paint, dark, dark, paint, paint.shaded(0.85)], 8)


def barrels(*colors, band=None):
    def build(s):
        pallet(s)
        for x, z in s.random.sample([(-0.38, -0.34), (0.36, -0.32), (-0.34, 0.34), (0.38, 0.36)], 3):
            barrel(s, x, 0.14, z, STEEL(s.random.choice(colors)), band and STEEL(band))
    return each_cell(build)


def container(signs, name, *colors):
    def prop(s, length, depth):
        color, length = s.random.choice(colors), length - 0.2
        s.box(0, 0.1, 0, length - 0.1, 2.4, 1.8, RIBBED(color))
        for z in (-0.87, 0.87):
            for y in (0, 2.42):
                s.box(0, y, z, length, 0.16, 0.14, STEEL(color).shaded(0.75))
            for x in (0.08 - length / 2, length / 2 - 0.08):
                s.box(x, 0, z, 0.18, 2.6, 0.18, STEEL(color).shaded(0.75))
                s.beam((x * 1.02, 0.1, z * 0.3), (x * 1.02, 2.5, z * 0.3), 0.05, ZINC)
        for turn in (0, 180):
            with s.at(turn=turn):
                s.panel(0, 1.1, -0.9 - SKIN, 3.4, 0.85, signs.stencil(name, "#F0F0E8"))
    return prop


def rack(signs, color):
    def build(s):
        for x in (-0.9, 0.9):
            for z in (-0.55, 0.55):
                s.beam((x, 0, z), (x, 3.1, z), 0.08, STEEL("#2C5A9A"))
        for y in (0.1, 1.2, 2.3):
            s.box(0, y, 0, 1.85, 0.1, 1.2, STEEL(color))
            for x in (-0.43, 0.43):
                size = s.random.uniform(0.6, 0.82)
                s.box(x, y + 0.1, 0, size, size, 0.95, signs.crate()(s.random.choice(["#C8A070", "#A88860", "#8A9078"])))
    return each_cell(build)


def wheel(s, x, z, radius, width=0.35, hub=ZINC, tyre=RUBBER):
    with s.at(x, radius, z + width / 2, tilt=90), s.using(collides=False):
        profile = [(0, 0.04), (radius * 0.58, 0.06), (radius * 0.66, 0), (radius, 0.03), (radius, width - 0.03),
                   (radius * 0.66, width), (radius * 0.58, width - 0.06), (0, width - 0.04)]
        s.lathe(0, 0, 0, profile, [hub, tyre, tyre, tyre, tyre, tyre, hub], 10)


def wheels(s, xs, gauge, radius, **look):
    for x in xs:
        for z in (-gauge / 2, gauge / 2):
            wheel(s, x, z, radius, **look)


def cab(s, x, y, length, height, width, paint):
    """Glazed above its waist; it looks towards -x."""
    waist = height * 0.5
    s.box(x, y, 0, length, waist, width, paint)
    s.box(x, y + waist, 0, length - 0.06, height - waist - 0.12, width - 0.06, GLASS, (0.84, 0.94))
    s.box(x, y + height - 0.12, 0, length * 0.88, 0.12, width * 0.97, paint)
    for along in (-1, 1):
        for side in (-1, 1):
            s.beam((x + along * (length / 2 - 0.05), y + waist, side * (width / 2 - 0.04)),
                   (x + along * (length * 0.42 - 0.04), y + height - 0.1, side * (width * 0.47 - 0.04)), 0.1, paint)


def lorry(s, signs, length, width, paint, radius=0.55):
    """Chassis and cab; gives the middle and length of the bed that is left."""
    front, deck = -length / 2, radius * 1.7
    s.box(0, radius * 0.8, 0, length - 0.2, radius * 0.9, width * 0.7, IRON)
    wheels(s, (front + 1.1, length / 2 - 1.1), width - 0.4, radius, width=radius * 0.8, hub=paint)
    cab(s, front + 0.95, deck + 0.15, 1.7, 1.7, width, paint)
    with s.at(front + 0.1, turn=90):
        s.relief(0, radius * 0.8, width, 0.35, 0.25, HAZARD)
        s.panel(0, deck + 0.2, -SKIN, width * 0.5, 0.65, signs.slats()("#505054"))
        for side in (-1, 1):
            s.relief(side * width * 0.37, deck + 0.3, 0.32, 0.22, 0.05, SMOOTH("#FFF0C8").lit)
    return 0.95, deck + 0.15, length - 2


def forklift(color):
    def build(s):
        paint = STEEL(color)
        s.box(0.25, 0.22, 0, 1.3, 0.75, 1.0, paint, (0.92, 0.95))
        wheels(s, (-0.15, 0.62), 0.98, 0.28, width=0.2)
        s.box(0.45, 0.97, 0, 0.16, 0.5, 0.5, RUBBER)
        s.box(0.25, 2.0, 0, 1.1, 0.06, 0.95, IRON)
        for z in (-0.42, 0.42):
            for x in (-0.25, 0.75):
                s.beam((x, 0.95, z), (x, 2.0, z), 0.06, IRON)
            s.beam((-0.48, 0.1, z * 0.7), (-0.48, 2.3, z * 0.7), 0.11, IRON)
            s.beam((-0.5, 0.12, z * 0.7), (-1, 0.1, z * 0.7), 0.05, ZINC, 0.12)
    return each_cell(build)


def machine(signs, color):
    """A generator on skids."""
    def build(s):
        s.box(0, 0, 0, 1.8, 0.18, 1.1, IRON)
        s.box(0, 0.18, 0, 1.7, 1.1, 1.0, STEEL(color), (0.97, 0.9))
        with s.at(0, 0.18, -0.5, tilt=-2.6):
            s.panel(-0.38, 0.2, -SKIN, 0.7, 0.7, signs.slats()("#606060"))
            s.panel(0.42, 0.45, -SKIN, 0.6, 0.45, signs.instruments("#70F090"))
        s.pipe([(-0.5, 1.25, 0.2), (-0.5, 1.8, 0.2), (-0.65, 1.92, 0.2)], 0.06, IRON)
    return each_cell(build)


def bottles(*colors):
    def build(s):
        s.box(0, 0, 0, 1.6, 0.12, 1.0, IRON)
        for x in (-0.5, 0, 0.5):
            paint = STEEL(s.random.choice(colors))
            s.lathe(x, 0.12, 0, [(0.235, 0), (0.235, 1.25), (0.16, 1.45), (0.05, 1.5), (0.05, 1.65), (0, 1.65)], [paint, SMOOTH, SMOOTH, ZINC, ZINC], 8)
        s.box(0, 0.9, 0, 1.55, 0.06, 0.52, IRON)
    return each_cell(build)


def bench(wood, iron=IRON):
    def build(s):
        for z in (-0.17, 0, 0.17):
            s.box(0, 0.44, z, 1.8, 0.04, 0.13, wood)
        for y in (0.6, 0.78):
            s.box(0, y, 0.29, 1.8, 0.13, 0.04, wood)
        for x in (-0.75, 0.75):
            s.beam((x, 0, 0.36), (x, 0.92, 0.33), 0.06, iron)
            s.beam((x, 0, -0.22), (x, 0.44, -0.2), 0.06, iron)
            s.beam((x, 0.41, -0.22), (x, 0.41, 0.34), 0.06, iron)
    return each_cell(build)


def tank(s, x, y, z, radius, length, paint):
    """Lying along x, about its point."""
    with s.at(x - length / 2, y, z, roll=90):
        s.lathe(0, 0, 0, [(0, 0), (radius * 0.7, 0.12), (radius, 0.4), (radius, length - 0.4), (radius * 0.7, length - 0.12), (0, length)], paint, 14)


def chimney(s, x, z, height, paint, band, radius=1.5):
    marks = [0, 0.7, 0.78, 0.86, 0.94, 1]
    with s.using(density=1):
        s.lathe(x, 0, z, [(radius * (1 - 0.4 * mark), height * mark) for mark in marks], [paint, band, paint, band, paint], 10)


def pine(s, height, paint, tips=None):
    s.lathe(0, 0, 0, [(height / 36, 0), (height / 60, height * 0.4)], WOOD("#6A5040"), 5)
    for tier in range(4):
        radius, y = height * (0.2 - 0.04 * tier), height * (0.3 + 0.16 * tier)
        with s.at(turn=tier * 25), s.using(collides=False):
            s.lathe(0, y, 0, [(0, 0.2), (radius, 0), (radius * 0.62, height * 0.09), (0, height * 0.24)], [paint, paint, tips or paint], 7)


def tree(color, tub=STONE("#A09890")):
    def build(s):
        s.box(0, 0, 0, 1.5, 0.6, 1.5, tub, top=STONE("#4A3C30"))
        s.pipe([(0, 0.5, 0), (0.08, 2.2, 0.05), (-0.15, 3.6, 0)], 0.11, WOOD("#6A5646"))
        with s.using(collides=False):
            for _ in range(8):
                s.lump(s.random.uniform(-0.9, 0.9), s.random.uniform(2.6, 4), s.random.uniform(-0.9, 0.9), 1.7, 1.3, 1.7, LEAVES(color).shaded(s.random.uniform(0.8, 1.1)))
    return each_cell(build)


def palm(s, height, color="#6A9A48"):
    lean = np.array([s.random.uniform(-0.6, 0.6), 0, s.random.uniform(-0.6, 0.6)])
    trunk = [lean * share ** 2 + (0, height * share, 0) for share in np.linspace(0, 1, 5)]
    s.pipe(trunk, 0.08 + height / 70, WOOD("#A88A68"))
    for frond in range(13):
        with s.at(*trunk[-1], frond * 137.5, tilt=55 - frond * 6, scale=1.4 + height / 7):
            spine = [np.array([0, -0.55 * far ** 2, far]) for far in np.linspace(0, 1, 5)]
            for a, b, near, far in zip(spine, spine[1:], (0.02, 0.14, 0.16, 0.11), (0.14, 0.16, 0.11, 0.0)):
                for side in (-1, 1):
                    s.sheet([a, b, b + (side * far, -far * 0.6, -0.05), a + (side * near, -near * 0.6, 0.03)], LEAVES(color).shaded(1.1 - frond / 30))


def street_lamp(s, color, power=26, height=5.2):
    s.lathe(0, 0, 0, [(0.15, 0), (0.13, 0.9), (0.07, 1.0), (0.05, height)], IRON, 6)
    s.beam((0, height - 0.05, 0), (0, height + 0.15, -1.0), 0.07, IRON)
    s.box(0, height + 0.05, -1.15, 0.32, 0.14, 0.7, IRON, bottom=SMOOTH(color).lit)
    s.lamp(0, height - 0.35, -1.15, color, power, 14)
    s.halo(0, height - 0.05, -1.15, color, 1.1)


def ring(s, radius, y, count, build):
    """Calls `build(s)` in frames around a circle, their fronts outwards."""
    for number in range(count):
        with s.at(y=y, turn=360 * number / count), s.at(z=-radius):
            build(s)


def rounded(width, low, high, shoulder):
    """The outline of a coach's body, for a prism."""
    roof = [(math.cos(angle) * width / 2, high - shoulder + math.sin(angle) * shoulder) for angle in np.linspace(0, math.pi, 6)]
    return [(-width / 2, low), (width / 2, low), *roof]
