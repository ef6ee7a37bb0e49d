"""Hair styles. Each is a mass on the scalp, with locks combed over it; the picture's strands follow the locks.
Between the ears a style stays within 0.024 of the skull, under a headset's band, or its template asks for more room."""
import numpy as np

import head
import worn
from head import SKULL, SKULL_RADII
from paint import Texels, noise
from shapes import arc, ball, common, egg, join, length, limb, mirrored, openness, slope, step, turn, unit, vec
from surface import sculpt

# A lock's radius from root to tip.
POINTED, BLUNT, ROPE = vec(0.8, 1, 1, 0.9, 0.72, 0.48, 0.16), vec(0.7, 0.95, 1, 1, 0.95, 0.8, 0.45), np.ones(7)


def on_skull(around, up, lift=0):
    """A point `lift` above the skull: `around` degrees from the front towards the left ear, `up` from its equator."""
    direction = turn(y=around) @ turn(x=-up) @ vec(0, 0, 1)
    return SKULL + direction * (SKULL_RADII + lift)


def along_skull(side, back, lift=0):
    """The same by other angles: `back` degrees from the brow over the top, leaning by `side` towards the left ear."""
    return SKULL + turn(x=-back) @ turn(y=side) @ vec(0, 0, 1) * (SKULL_RADII + lift)


def comb(root, middle, tip):
    """Seven points through the three that keep to the skull's curve."""
    relative = [(point - SKULL) / SKULL_RADII for point in (root, middle, tip)]
    a, b, c = (unit(point) for point in relative)
    low, mid, high = (length(point) for point in relative)
    heights = arc([low], [2 * mid - (low + high) / 2], [high])
    return SKULL + unit(arc(a, 2 * b - (a + c) / 2, c)) * heights * SKULL_RADII


def hairline(p, front=0.068, temple=0.036, sideburn=-0.014, nape=-0.048):
    """Negative where hair grows."""
    around = np.degrees(np.arctan2(np.abs(p[:, 0]), p[:, 2]))
    heights = (front, front + 0.001, front - 0.004, temple, 0.02, sideburn, sideburn, 0.019, 0.019, -0.018, nape, nape)
    return (np.interp(around, (0, 28, 42, 55, 66, 71, 80, 86, 106, 120, 148, 180), heights) - p[:, 1]) * 0.7


def scalp(p, top=0.009, sides=0.004, **line):
    thickness = sides + (top - sides) * step(0.02, 0.085, p[:, 1])
    return common(head.cranium(mirrored(p)) - thickness, hairline(p, **line), 0.004)


class Hair:
    """`mass` is a shape, `locks` are (points, radii), and `curl` is the frequency of a grain without strands."""

    def __init__(self, mass, locks=(), soft=0.004, curl=None, vertices=640):
        self.mass, self.locks, self.soft, self.curl, self.vertices = mass, list(locks), soft, curl, vertices

    def _near_locks(self, p):
        for points, radii in self.locks:
            reach = max(radii) + 0.016
            close = np.flatnonzero(((p > points.min(0) - reach) & (p < points.max(0) + reach)).all(1))
            yield close, points, radii

    def shape(self, p):
        d = self.mass(p)
        for close, points, radii in self._near_locks(p):
            d[close] = join(d[close], limb(p[close], points, radii), self.soft)
        return d

    def strands(self, p):
        """Light and dark around 0.5, drawn out along the nearest lock, or else away from the crown."""
        if self.curl:
            return noise(p, self.curl, 2)
        from_crown = (p - SKULL) @ turn(x=-25)
        grain = unit(from_crown * vec(1, 0, 1)) * 26 + from_crown * vec(0, 50, 0)
        nearest = self.mass(p) + 0.001
        for number, (close, points, radii) in enumerate(self._near_locks(p)):
            for a, b, *ends in zip(points, points[1:], radii, radii[1:]):
                distance = limb(p[close], [a, b], ends)
                won = close[distance < nearest[close]]
                nearest[close] = np.minimum(nearest[close], distance)
                across = (p[won] - a) @ unit(np.cross(b - a, a - SKULL))
                grain[won] = np.column_stack([across * 260, length(p[won] - points[0]) * 22, across * 0 + number])
        return noise(grain, 1, 2)

    def painted(self, path, keep=lambda p: True):
        """The surface. Picture and material are saved under `path`."""
        low, high = (-0.15, -0.15, -0.18), (0.15, 0.22, 0.16)
        surface = sculpt(self.shape, low, high, 0.002, self.vertices, keep=lambda p: (head.shape(p) > -0.003) & keep(p))
        surface.normals = unit(slope(self.shape, surface.points, 0.005) + 0.6 * surface.normals_at(surface.points))
        surface = worn.project(surface, (0, 0.01, -0.005), turn(x=-30))
        self.paint(Texels(surface, 320), path, lift=lambda p: step(0.002, 0.035, head.skull(p)))
        return surface

    def paint(self, texels, path, lift):
        p = texels.points
        normals = slope(self.shape, p, 0.002)
        # The fine shape's light from above is painted in where the thinned mesh has lost it.
        relief = (normals - texels.normals) @ vec(-0.2, 0.8, 0.4)
        light = 0.12 + 0.33 * openness(self.shape, p, normals, 0.009) + 0.15 * lift(p) + 0.16 * relief
        texels.save(f"person/{path}", (light + (self.strands(p) - 0.5) * 0.34)[:, None])
        worn.save_material(path, 0.32 if self.curl else 0.45, ramp=True)


def scattered(count, seed, where):
    """Directions spread about evenly over that part of the skull on which `where` is negative."""
    index = np.arange(count)
    height, around = 1 - 2 * (index + 0.5) / count, index * 2.39996
    ring = np.sqrt(1 - height**2)
    directions = np.column_stack([ring * np.cos(around), height, ring * np.sin(around)])
    directions = np.float32(unit(directions + np.random.RandomState(seed).normal(0, 0.035, (count, 3))))
    return directions[where(SKULL + directions * SKULL_RADII) < 0]


def swept_forwards(rows, radius, lift, seed, drift=0):
    """Rows (degrees back, count) of short locks that run from the crown towards the brow."""
    jitter = np.random.RandomState(seed)
    for back, count in rows:
        for side in np.linspace(-7 * count + 5, 7 * count - 5, count) + jitter.uniform(-3, 3, count):
            tip = along_skull(side + drift, back - 22, lift * jitter.uniform(0.75, 1.15))
            middle = along_skull(side + drift / 2, back, lift * 0.4)
            yield comb(along_skull(side, back + 22, -0.004), middle, tip), radius * POINTED


def quiff():
    locks = list(swept_forwards([(66, 5), (90, 6), (114, 5), (136, 4)], 0.0135, 0.022, 4, drift=8))
    for x in np.linspace(-0.044, 0.044, 6):
        root, lift = vec(x, 0.074 - 3 * x * x, 0.066 - 9 * x * x), 1 - abs(x + 0.008) * 6
        bend, tip = root + vec(0.002, 0.036 * lift, 0.036 * lift), root + vec(0.026, 0.068 * lift, 0.004)
        locks.append((arc(root, bend, tip), 0.0155 * POINTED))
    return Hair(scalp, locks)


def buzz():
    return Hair(lambda p: scalp(p, 0.0045, 0.0035, front=0.066, temple=0.042, sideburn=-0.006), curl=520, vertices=520)


def crop():
    rows = swept_forwards([(48, 6), (72, 7), (98, 7), (124, 5)], 0.0105, 0.015, 2)
    fringe = [
        (
            comb(
                along_skull(side, 60, 0.004),
                along_skull(side, 38, 0.007),
                along_skull(side * 1.1 - 4, 21 + 2 * np.sin(side), 0.003),
            ),
            0.0095 * BLUNT,
        )
        for side in np.linspace(-33, 33, 9)
    ]
    return Hair(lambda p: scalp(p, 0.01, 0.0035, front=0.062, sideburn=-0.004), [*rows, *fringe])


def parted():
    locks = []
    for back, lift in ((40, 0.017), (54, 0.016), (72, 0.011), (92, 0.008), (112, 0.008), (132, 0.006)):
        over = comb(along_skull(30, back, 0), along_skull(-10, back - 3, lift), along_skull(-66, back + 8, 0.005))
        down = comb(along_skull(42, back + 5, 0), along_skull(55, back + 12, 0.003), along_skull(72, back + 34, 0.002))
        locks += [(over, 0.0145 * BLUNT), (down, 0.0095 * BLUNT)]
    return Hair(lambda p: scalp(p, 0.005), locks)


def slick():
    locks = []
    for side in np.linspace(-48, 48, 9):
        front = comb(along_skull(side * 0.75, 35, 0), along_skull(side * 0.9, 62, 0.015), along_skull(side, 120, 0.006))
        back = comb(along_skull(side, 90, 0.004), along_skull(side, 150, 0.008), along_skull(side * 0.7, 215, 0.01))
        locks += [(front, (0.013 - abs(side) * 8e-5) * BLUNT), (back, 0.011 * POINTED)]
    return Hair(lambda p: scalp(p, 0.008, 0.005, front=0.071, temple=0.05, sideburn=-0.022), locks)


def spiky():
    locks = []
    for number, direction in enumerate(scattered(92, 3, lambda p: np.maximum(hairline(p) + 0.003, 0.04 - p[:, 1]))):
        root, reach = SKULL + direction * SKULL_RADII, 0.026 + 0.022 * direction[1] + 0.006 * np.sin(number * 5)
        tip = root + unit(direction + vec(0, 0.6, 0.15)) * reach * 1.15
        locks.append((np.linspace(root, tip, 3), vec(0.018, 0.011, 0.0018)))
    return Hair(scalp, locks, vertices=620)


def curly():
    locks, jitter = [], np.random.RandomState(5)
    for direction in scattered(170, 1, lambda p: np.maximum(hairline(p, front=0.056), 0.018 + 0.4 * p[:, 2] - p[:, 1])):
        size = 0.0095 + 0.005 * max(direction[1], 0) + jitter.uniform(0, 0.002)
        middle = SKULL + direction * (SKULL_RADII + size * jitter.uniform(0.5, 1.15))
        twist = unit(np.cross(direction, jitter.normal(size=3))) * 0.004
        locks.append((np.float32([middle - twist, middle + twist]), vec(size, size)))
    return Hair(lambda p: scalp(p, 0.012, 0.005), locks, soft=0.003, vertices=660)


def afro():
    def mass(p):
        cloud = (
            egg(p, (0, 0.066, -0.018), (0.116, 0.112, 0.122))
            + 0.007 * (0.5 - noise(p, 45))
            + 0.005 * (0.5 - noise(p, 130))
        )
        funnel = hairline(p, front=0.064) - 0.05 * np.maximum(head.skull(p), 0)
        return join(scalp(p, front=0.064), common(cloud, funnel, 0.014), 0.008)

    return Hair(mass, curl=230)


def flattop():
    def mass(p):
        wall = egg(p * vec(1, 0, 1), (0, 0, -0.008), (0.076, 1, 0.089)) - 0.05 * (p[:, 1] - 0.06)
        wall += 0.5 * np.maximum(0.03 - p[:, 1], 0)
        tower = common(common(wall, p[:, 1] - 0.134 - 0.08 * p[:, 2], 0.014), hairline(p, 0.066, 0.044), 0.004)
        return join(scalp(p, 0.005, 0.0035, front=0.066, temple=0.044), tower + 0.004 * (0.5 - noise(p, 90)), 0.003)

    return Hair(mass, curl=340, vertices=560)


def mohawk():
    def strip(p):
        return common(scalp(p, 0.012, 0.008, front=0.064), np.abs(p[:, 0]) - 0.022, 0.006)

    locks = []
    for back in range(38, 205, 18):
        height = 0.066 - abs(back - 85) * 0.00026
        for side in (-4, 4):
            line = arc(
                along_skull(side, back), along_skull(side, back - 6, height * 0.6), along_skull(0, back + 3, height)
            )
            locks.append((line, 0.0145 * POINTED))
    return Hair(strip, locks, vertices=520)


def falling(around, end, radius, flare, lift):
    """A lock from near the crown over the skull's side, which then hangs down to the height `end`."""
    widest = on_skull(around, 4, lift)
    over = comb(on_skull(around, 84, lift * 0.7), on_skull(around, 40, lift * 1.2), widest)
    tip = vec(widest[0] * (1 + flare), end, (widest[2] - SKULL[2]) * (1 + flare) + SKULL[2])
    points = np.concatenate([over, np.linspace(widest, tip, 4)[1:]])
    return points, np.concatenate([np.interp(np.arange(7) / 2, range(7), radius), radius[4:]])


def at_back(around):
    """1 at the back of the head, and next to 0 at the ears."""
    return np.sin(np.radians(around / 2)) ** 7


def fringe():
    locks = [falling(at, -0.012 - 0.03 * at_back(at), 0.0125 * POINTED, -0.05, 0.005) for at in range(68, 295, 17)]
    for around, end in ((-52, 0), (-36, 1), (-20, 5), (-4, 9), (12, 15), (30, 18), (48, 8)):
        line = comb(
            on_skull(around * 0.5 + 55, 70, 0.006), on_skull(around + 14, 38, 0.012), on_skull(around - 6, end, 0.008)
        )
        locks.append((line, 0.0135 * POINTED))
    return Hair(lambda p: scalp(p, 0.012, 0.005, front=0.062), locks)


def middle_parting(ends, lift=0.01):
    """Locks that fall to both sides from the middle of the brow, each given as where it ends."""
    for side in (-1, 1):
        for index, (around, up) in enumerate(ends):
            back = 40 + 15 * index
            middle = along_skull(side * (27 + 4 * index), back - 4, lift + (0.005 if index == 0 else 0))
            yield comb(along_skull(side * 6, back, 0.001), middle, on_skull(side * around, up, 0.007)), 0.013 * BLUNT


def curtains():
    locks = list(middle_parting([(47, 2), (62, -4), (78, 2), (96, 2), (114, -8)]))
    locks += [falling(around, -0.022, 0.012 * POINTED, -0.14, 0.005) for around in range(126, 240, 18)]
    return Hair(lambda p: scalp(p, 0.006, front=0.072, sideburn=-0.004), locks)


def long():
    locks = list(middle_parting([(58, 0), (70, 0), (86, 4), (104, 4)], 0.007))
    for around in range(68, 295, 16):
        end = -0.098 + 0.008 * np.sin(around * 0.7)
        locks.append(falling(around, end, 0.0135 * BLUNT, -0.04 - 0.2 * at_back(around), 0.007))

    def mass(p):
        behind_neck = common(egg(p, (0, -0.03, -0.03), (0.072, 0.07, 0.06)), p[:, 2] + 0.012, 0.01)
        return join(scalp(p, 0.006, front=0.072), behind_neck, 0.01)

    return Hair(mass, locks, soft=0.006, vertices=640)


def bun():
    knot = along_skull(0, 112, 0.029)
    locks = []
    for around, up in ((7, 33), (22, 34), (38, 32), (60, 15), (90, 4), (125, -12), (160, -25)):
        for root in (on_skull(around, up, -0.001), on_skull(-around, up, -0.001)):
            middle = SKULL + unit(root - SKULL + (knot - SKULL) * 0.75) * (SKULL_RADII + 0.003)
            locks.append((comb(root, middle, along_skull(0, 112, 0.002)), 0.009 * BLUNT))
    for around in range(0, 360, 60):
        out = turn(x=-22) @ turn(y=around)
        locks.append((knot + arc((0, -0.022, 0.006), (0.018, 0, 0.03), (0.004, 0.016, -0.002)) @ out.T, 0.012 * BLUNT))
    return Hair(lambda p: join(scalp(p, 0.005, front=0.07), ball(p, knot, 0.021), 0.006), locks)


def dreadlocks():
    locks = [
        falling(around, -0.062 + 0.02 * np.sin(around * 1.3), 0.0102 * ROPE, 0.08 + 0.08 * np.sin(around), 0.012)
        for around in (60, 77, *range(104, 260, 19), 283, 300)
    ]
    for number, (points, _) in enumerate(locks):
        points[-3:] += 0.005 * np.sin(number * 2.1 + vec((0, 1, 2), (2, 3, 4), (4, 5, 6)))
    for around, up in ((-44, 10), (-26, 20), (-9, 27), (10, 24), (28, 16), (45, 8)):
        line = comb(on_skull(around, 80, 0.004), on_skull(around * 0.8, 52, 0.02), on_skull(around, up, 0.017))
        locks.append((line, 0.0088 * ROPE))
    return Hair(lambda p: scalp(p, 0.012, 0.006), locks, soft=0.002, curl=300, vertices=660)


def cornrows():
    locks = []
    for side in np.linspace(-57, 57, 7):
        backs = np.linspace(33 + abs(side) * 0.1, 222, 25)
        row = np.float32(
            [along_skull(side * (0.8 + 0.2 * np.sin(np.radians(back - 33))), back, 0.002) for back in backs]
        )
        tail = row[-1] + np.outer(np.arange(1, 7), vec(0, -0.008, 0.001))
        locks.append((np.concatenate([row, tail]) if abs(side) < 45 else row, 0.0074 + 0.001 * (-1) ** np.arange(31)))
    return Hair(
        lambda p: scalp(p, 0.003, 0.003, front=0.07, sideburn=-0.002), locks, soft=0.002, curl=300, vertices=660
    )


STYLES = [
    quiff,
    buzz,
    crop,
    parted,
    slick,
    spiky,
    curly,
    afro,
    flattop,
    mohawk,
    fringe,
    curtains,
    long,
    bun,
    dreadlocks,
    cornrows,
]


def make():
    for name, style in worn.chosen(STYLES):
        worn.save(f"hair/{name}", worn.TOP, style().painted(f"hair/{name}"), [name])
