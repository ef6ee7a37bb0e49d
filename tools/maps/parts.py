"""The kit that all maps are built from.

A *fitting* is a function of the scene that puts something on the wall at z = 0, about x = 0; most here make one.
A *crown* finishes a wall's top, an *edge* a ledge, a *portal* a doorway, and a *lamp* hangs from a ceiling at y = 0.
"""

import math

import numpy as np

from layout import CELL, HALF, HIGH
from scene import Paint

STEEL, WOOD, RIBBED, STONE = Paint("steel", 3), Paint("wood", 1.8), Paint("ribbed", 3.6), Paint("stone", 4)
LEAVES, SMOOTH, HAZARD = Paint("leaves", 2), Paint("smooth", 3), Paint("hazard", 1.6)
IRON, ZINC, RUBBER, RUST, TIMBER = STEEL("#484C52"), STEEL("#A8AEB2"), SMOOTH("#26262A"), STEEL("#9A5A3A"), WOOD("#B8946A")
SKIN = 0.012  # by which a picture lies before what it is on


def moulding(s, wall, y, height, depth, paint):
    reach = depth * wall.turns_away
    s.relief((wall.length - reach) / 2, y, wall.length + reach, height, depth, paint)


def stairs(s, width, paint):
    """They rise along z; underfoot they are a ramp."""
    count = 7
    for step in range(count):
        with s.using(density=7):
            s.box(0, 0, (step + 0.5) * CELL / count - CELL / 2, width, (step + 1) * HIGH / count - 0.05, CELL / count, paint.shaded(0.8), without=("back", "top"))
            s.box(0, (step + 1) * HIGH / count - 0.05, (step + 0.5) * CELL / count - CELL / 2 - 0.02, width, 0.05, CELL / count + 0.04, paint, without=["back"])
    left, right, near, far = -width / 2, width / 2, -CELL / 2, CELL / 2
    s.solid += [s.world(quad) for quad in ([(left, 0, near), (right, 0, near), (right, HIGH, far), (left, HIGH, far)],
                                           *([(x, 0, near), (x, 0, far), (x, HIGH, far), (x, HIGH, far)] for x in (left, right)))]


def railing(s, start, end, paint, height=1.0):
    start, end = np.array(start, float), np.array(end, float)
    for foot in np.linspace(start, end, max(2, round(math.dist(start, end) / 1.6) + 1)):
        s.beam(foot, foot + (0, height, 0), 0.05, paint)
    for share, width in ((1, 0.06), (0.52, 0.035)):
        s.beam(start + (0, height * share, 0), end + (0, height * share, 0), width, paint)


def ladder(s, x, y, z, height, paint):
    for side in (-0.22, 0.22):
        s.beam((x + side, y, z), (x + side, y + height, z), 0.045, paint)
    for rung in np.arange(y + 0.3, y + height, 0.36):
        s.sheet([(x - 0.22, rung, z), (x + 0.22, rung, z), (x + 0.22, rung + 0.04, z), (x - 0.22, rung + 0.04, z)], paint)


def truss(s, start, end, size, paint, sides=2):
    """A lattice girder: flat with two sides, a mast with four."""
    length = math.dist(start, end)
    bays, half = max(2, round(length / size / 1.2)), size / 2
    chords = [(-half, 0), (half, 0)] if sides == 2 else [(-half, -half), (half, -half), (half, half), (-half, half)]
    with s.along(start, end):
        for number, (x, z) in enumerate(chords):
            s.beam((x, 0, z), (x, length, z), 0.06 + size / 20, paint)
            for bay in range(bays * (sides == 4 or number == 0)):
                ends = [(x, z), chords[(number + 1) % sides]][::1 if bay % 2 else -1]
                s.beam(*((end_x, length * (bay + rise) / bays, end_z) for rise, (end_x, end_z) in enumerate(ends)), 0.04 + size / 40, paint)


def sagging(start, end, sag, count=6):
    return [np.add(start, np.subtract(end, start) * share) - (0, 4 * sag * share * (1 - share), 0) for share in np.linspace(0, 1, count + 1)]


def cable(s, start, end, sag=0.6, hung=None):
    """`hung(s, number)` is called at every joint, for flags or bulbs."""
    points = sagging(start, end, sag, max(5, round(math.dist(start, end) / (0.9 if hung else 2.5))))
    for number, (a, b) in enumerate(zip(points, points[1:])):
        s.sheet([a, b, b + (0.01, 0.03, 0.01), a + (0.01, 0.03, 0.01)], RUBBER)
        if hung and number:
            with s.at(*a, math.degrees(math.atan2(a[2] - b[2], b[0] - a[0]))):
                hung(s, number)


def frame(s, width, height, paint):
    for side in (-1, 1):
        s.box(side * (width / 2 + 0.07), 0, 0.04, 0.34, height, 0.32, paint)
    s.box(0, height - 0.1, 0.03, width + 0.7, 0.42, 0.38, paint)


def arch(s, width, height, paint, rise=0.8):
    xs = -np.cos(np.linspace(0, math.pi, 9)) * (width / 2 - 0.12)
    ys = height - rise + np.sin(np.linspace(0, math.pi, 9)) * (rise - 0.04)
    for a in range(8):
        s.prism([(xs[a], ys[a]), (xs[a + 1], ys[a + 1]), (xs[a + 1], height + 0.35), (xs[a], height + 0.35)], 0.15, 0.56, paint)
    for side in (-1, 1):
        s.box(side * (width / 2 + 0.1), 0, 0.15, 0.44, height + 0.35, 0.56, paint)
        s.box(side * (width / 2 + 0.1), height - rise - 0.16, 0.15, 0.56, 0.16, 0.68, paint.shaded(0.9))
    s.box(0, height + 0.35, 0.1, width + 0.9, 0.14, 0.62, paint.shaded(0.9))


def bulkhead(s, width, height, paint):
    frame(s, width, height, HAZARD)
    for side in (-1, 1):
        corner = [(side * width / 2, height - 0.7), (side * width / 2, height), (side * (width / 2 - 0.7), height)]
        s.prism(corner[::side], 0.05, 0.26, paint)
    s.relief(0, height + 0.36, 0.4, 0.14, 0.2, SMOOTH("#FF5038").lit)
    s.halo(0, height + 0.43, -0.3, "#A02010", 0.6)


def kerb(paint, rail=None, stripe=None):
    def edge(s, wall, is_jumped):
        s.box(wall.length / 2, wall.height - 0.14, 0.14, wall.length, 0.16 + 0.004 * abs(wall.frame[0, 0]), 0.44, paint)
        if stripe:
            s.patch(wall.length / 2, wall.height + 0.012, 0.62, wall.length, 0.16, stripe)
        if rail and not is_jumped:
            railing(s, (0.1, wall.height, 0.1), (wall.length - 0.1, wall.height, 0.1), rail)
    return edge


def cornice(paint):
    def crown(s, wall):
        moulding(s, wall, wall.height - 0.55, 0.25, 0.12, paint)
        moulding(s, wall, wall.height - 0.3, 0.34, 0.3, paint)
    return crown


def eaves(paint, fascia, chimney=None):
    def crown(s, wall):
        moulding(s, wall, wall.height - 0.22, 0.22, 0.4, fascia)
        with s.at(wall.length / 2, wall.height, 0, 90), s.using(density=1.5):
            s.prism([(-1.7, 0), (0.5, 0), (-1.1, 1.15), (-1.7, 1.15)], 0, wall.length + 0.02, paint)
        if chimney and wall.length > 5:
            s.box(wall.length * 0.3, wall.height, 1.2, 0.9, 2.3, 0.7, chimney)
            s.box(wall.length * 0.3, wall.height + 2.3, 1.2, 1.1, 0.15, 0.9, fascia)
    return crown


def wire(paint):
    def crown(s, wall):
        moulding(s, wall, wall.height - 0.12, 0.16, 0.1, paint)
        for x in np.arange(0, wall.length + 0.1, CELL):
            s.beam((x, wall.height, 0.1), (x, wall.height + 0.8, -0.25), 0.05, IRON)
        for share in (0.35, 0.65, 0.95):
            y, z = wall.height + 0.8 * share, 0.1 - 0.35 * share
            s.panel(wall.length / 2, y, z, wall.length, 0.022, IRON)
    return crown


def window(picture, trim, width=1.2, height=1.6, y=0.0, shutters=None, light=None):
    def fitting(s):
        s.panel(0, y, -SKIN, width, height, picture.lit if light else picture)
        s.relief(0, y - 0.12, width + 0.3, 0.12, 0.18, trim)
        s.relief(0, y + height, width + 0.2, 0.18, 0.09, trim)
        for side in (-1, 1) * bool(shutters):
            s.relief(side * (width / 2 + 0.26), y, 0.48, height, 0.05, shutters)
        if light:
            s.lamp(0, y + height / 2, -0.7, light, 2.2, 6)
    return fitting


def door(picture, trim, light=None, width=1.1, height=2.2):
    def fitting(s):
        s.panel(0, 0, -0.1, width, height, picture)
        for side in (-1, 1):
            s.relief(side * (width / 2 + 0.07), 0, 0.14, height, 0.18, trim)
        s.relief(0, height, width + 0.5, 0.16, 0.3, trim)
        if light:
            wall_lamp(light, height + 0.5)(s)
    return fitting


def hung(picture, width, height, y=1.3, depth=0.03):
    """A poster, a board, a vent; without `depth`, paint on the wall."""
    def fitting(s):
        if depth:
            s.relief(0, y, width, height, depth, IRON, front=picture)
        else:
            with s.using(density=6):
                s.panel(0, y, -2 * SKIN, width, height, picture)
    return fitting


def posters(*pictures):
    def fitting(s):
        for x, picture in zip((-0.42, 0.42), s.random.sample(pictures, 2)):
            with s.at(x, 1.35 + s.random.uniform(0, 0.15), roll=s.random.uniform(-3, 3)):
                s.panel(0, 0, -SKIN, 0.72, 1.0, picture)
    return fitting


def wall_lamp(color, y=2.8, power=9):
    def fitting(s):
        s.beam((0, y + 0.1, 0), (0, y + 0.26, -0.45), 0.04, IRON)
        s.lathe(0, y, -0.45, [(0, -0.05), (0.17, 0.03), (0.21, 0.03), (0, 0.24)], [SMOOTH(color).lit, IRON, IRON], 6)
        s.lamp(0, y - 0.22, -0.55, color, power, halo=0.7)
    return fitting


def drainpipe(paint, height=5):
    def fitting(s):
        s.pipe([(0.9, 0.1, -0.26), (0.9, 0.35, -0.14), (0.9, height, -0.14), (0.9, height + 0.2, 0.05)], 0.07, paint)
        s.relief(0.9, 2, 0.24, 0.06, 0.23, IRON)
    return fitting


def switchbox(signs, paint=ZINC):
    def fitting(s):
        s.relief(0, 1.15, 0.7, 0.9, 0.22, paint)
        s.panel(0, 1.5, -0.23, 0.3, 0.38, signs.warning())
        s.relief(0.62, 1.4, 0.3, 0.4, 0.14, paint.shaded(0.7))
        for x in (-0.2, 0.0, 0.62):
            s.beam((x, 1.7, -0.04), (x, 2.95, -0.04), 0.045, IRON)
    return fitting


def cooler(signs, y=2.4):
    def fitting(s):
        s.relief(0, y, 1.0, 0.65, 0.42, SMOOTH("#C8C8C0"))
        s.panel(-0.12, y + 0.07, -0.43, 0.62, 0.5, signs.slats()("#707070"))
    return fitting


def valves(paint):
    def fitting(s):
        for x, radius in ((-0.3, 0.12), (0.15, 0.08)):
            s.pipe([(x, 0, -0.17), (x, 2.7, -0.17), (x, 2.85, 0.1)], radius, paint)
            s.drum(x, 1.15, -0.17, radius + 0.05, 0.22, IRON, 6)
        with s.at(-0.3, 1.3, -0.33, tilt=90):
            s.drum(0, 0, 0, 0.17, 0.03, STEEL("#C83828"), 8)
    return fitting


def awning(s, width, y, reach, colors, drop=0.5):
    edges = np.linspace(-width / 2, width / 2, round(width / 0.42) + 1)
    for number, (a, b) in enumerate(zip(edges, edges[1:])):
        cloth = SMOOTH(colors[number % len(colors)])
        s.sheet([(a, y - drop, -reach), (b, y - drop, -reach), (b, y, 0), (a, y, 0)], cloth)
        s.sheet([(a, y - drop - 0.2, -reach), (b, y - drop - 0.2, -reach), (b, y - drop, -reach), (a, y - drop, -reach)], cloth)


def shop(signs, name, color, trim, light="#FFD9A0"):
    def fitting(s):
        s.relief(0, 0, 2.8, 2.6, 0.1, trim)
        s.panel(0, 0.7, -0.11, 2.4, 1.7, signs.shelves(light).lit)
        awning(s, 2.9, 3.05, 0.9, [color, "#F0E8DC"], 0.4)
        s.relief(0, 3.15, 2.4, 0.6, 0.14, IRON, front=signs.board(name, "#1A1420", color).lit)
        s.lamp(0, 1.9, -0.9, light, 6, 8)
        s.lamp(0, 3.7, -0.8, color, 4, 6)
    return fitting


def ivy(color):
    def fitting(s):
        for _ in range(6):
            size = s.random.uniform(0.8, 1.4)
            s.lump(s.random.uniform(-0.7, 0.7), s.random.uniform(0, 2.6), 0, size, size, 0.5, LEAVES(color), 0.25, 5)
    return fitting


def nothing(s):
    pass


def pipework(*paints):
    """What runs along a whole wall, overhead."""
    def run(s, wall):
        y = min(wall.height - 0.65, 3.3)
        for number, paint in enumerate(paints):
            s.pipe([(0, y - 0.24 * number, -0.2), (wall.length, y - 0.24 * number, -0.2)], 0.1 - 0.03 * number, paint)
        for x in wall.bays:
            s.relief(x + 0.8, y - 0.24 * len(paints) + 0.1, 0.06, 0.24 * len(paints) + 0.05, 0.32, IRON)
    return run


def pendant(color, power=16, shade=IRON):
    def lamp(s, headroom):
        drop = max(0.45, headroom - 4.6)
        s.beam((0, 0, 0), (0, 0.2 - drop, 0), 0.03, IRON)
        s.lathe(0, -drop, 0, [(0, -0.1), (0.28, 0), (0.4, 0), (0.08, 0.28)], [SMOOTH(color).lit, shade, shade], 8)
        s.lamp(0, -drop - 0.35, 0, color, power * (1.35 if headroom > 5.5 else 0.8), halo=0.9)
    return lamp


def tube(color, power=16):
    def lamp(s, headroom):
        drop = max(0.16, headroom - 4.8)
        for x in (-0.6, 0.6):
            s.beam((x, 0, 0), (x, -drop, 0), 0.03, IRON)
        s.box(0, -drop, 0, 1.6, 0.1, 0.34, ZINC)
        s.box(0, -drop - 0.07, 0, 1.45, 0.07, 0.22, SMOOTH(color).lit)
        s.lamp(0, -drop - 0.6, 0, color, power * (1.35 if headroom > 5.5 else 0.8))
        s.halo(0, -drop - 0.15, 0, color, 0.9)
    return lamp


def mark(picture, size):
    """Litter that lies flat."""
    return lambda s: s.patch(0, 0.012, 0, size, size, picture)


def rubble(paint, size=0.22):
    def litter(s):
        for _ in range(3):
            wide = size * s.random.uniform(0.6, 1.4)
            s.lump(s.random.uniform(-0.6, 0.6), 0, s.random.uniform(-0.6, 0.6), wide, wide * 0.45, wide, paint, 0.25, 4)
    return litter


def papers(s):
    for _ in range(3):
        s.patch(s.random.uniform(-0.6, 0.6), s.random.uniform(0.01, 0.02), s.random.uniform(-0.6, 0.6), 0.2, 0.28, SMOOTH("#D0CABC"), s.random.uniform(0, 180))


def track(s, start, end, gauge=1.44):
    length = math.dist(start, end)
    with s.at(start[0], 0, start[1], math.degrees(math.atan2(end[0] - start[0], end[1] - start[1]))):
        for z in np.arange(0.4, length, 0.8):
            s.box(0, 0, z, gauge + 0.7, 0.05, 0.24, WOOD("#6A5646"), without=("bottom", "left", "right"))
        for side in (-1, 1):
            s.box(side * gauge / 2, 0.02, length / 2, 0.07, 0.12, length, RUST.shaded(0.7), top=ZINC)


def outskirts(s, paint):
    """The land around the map."""
    for turn in range(0, 360, 90):
        with s.at(turn=turn):
            s.patch(20, 0, HALF + 20, 2 * HALF + 40, 40, paint)
