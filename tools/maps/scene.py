"""What a map is built into: quads, lamps and the plainer quads that collide, and the shapes that add them.

Shapes are given in the frame of the innermost `at`: x to the right, y up, z away from who looks at a thing's front.
A shape stands on its point: x and z are its middle, y is its foot.
"""

import math
from contextlib import contextmanager
from dataclasses import dataclass, field, replace
from random import Random

import numpy as np

from rays import unit

# Of a box's corners, numbered 4x + 2y + z, as a quad wants them: lower left, lower right, upper right, upper left.
SIDES = {"front": (0, 4, 6, 2), "back": (5, 1, 3, 7), "left": (1, 0, 2, 3), "right": (4, 5, 7, 6),
         "top": (2, 6, 7, 3), "bottom": (1, 5, 4, 0)}
CUBE = np.array([(x, y, z) for x in (-0.5, 0.5) for y in (0, 1) for z in (-0.5, 0.5)])
SMALLEST_SOLID, MARGIN = 0.4, 0.1  # of shapes that collide: the least size, and how much wider they do


def rgb(color):
    return np.array([int(color[i:i + 2], 16) for i in (1, 3, 5)]) / 255 if isinstance(color, str) else np.asarray(color)


def cross(a, b):
    return np.array([a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]])


def turned(degrees, first, second):
    matrix, cosine, sine = np.eye(4), math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
    matrix[[first, first, second, second], [first, second, first, second]] = cosine, sine, -sine, cosine
    return matrix


@dataclass(frozen=True)
class Paint:
    """A material, and the colour that it is multiplied by."""

    material: str
    metres: float = 2  # across the tiling picture
    tint: tuple = (1, 1, 1)
    glows: bool = False
    region: tuple = None  # left, top, right, bottom of a picture that is fitted to each quad and doesn't tile

    def __call__(self, color):
        return replace(self, tint=tuple(rgb(color)))

    def shaded(self, share):
        return self(np.clip(np.array(self.tint) * share, 0, 1))

    @property
    def lit(self):
        return replace(self, glows=True)

    @property
    def is_see_through(self):
        return self.material == "decals"


@dataclass
class Quad:
    corners: np.ndarray
    normals: np.ndarray
    uv: np.ndarray
    paint: Paint
    density: float  # of the baked light, in samples a metre


@dataclass
class Lamp:
    place: np.ndarray
    color: np.ndarray
    reach: float


@dataclass
class Scene:
    random: Random
    quads: list = field(default_factory=list)
    solid: list = field(default_factory=list)
    lamps: list = field(default_factory=list)
    halos: list = field(default_factory=list)
    frame: np.ndarray = field(default_factory=lambda: np.eye(4))
    density: float = 4
    collides: bool = False  # whether bulky shapes also go into `solid`

    @contextmanager
    def using(self, **settings):
        before = {name: getattr(self, name) for name in settings}
        vars(self).update(settings)
        yield
        vars(self).update(before)

    def at(self, x=0, y=0, z=0, turn=0, tilt=0, roll=0, scale=1):
        """`turn` is clockwise from above, `tilt` leans the top to the front, and `roll` leans it to the right."""
        step = turned(turn, 0, 2) @ turned(tilt, 1, 2) @ turned(roll, 0, 1) @ np.diag([scale, scale, scale, 1])
        step[:3, 3] = x, y, z
        return self.using(frame=self.frame @ step)

    def world(self, points):
        return np.asarray(points, float) @ self.frame[:3, :3].T + self.frame[:3, 3]

    def quad(self, corners, paint, normals=None, uv=None):
        corners = self.world(corners)
        normal = cross(corners[3] - corners[1], corners[2] - corners[0])
        if normal @ normal < 1e-10:
            return
        normal /= math.sqrt(normal @ normal)
        if paint.region:
            left, top, right, bottom = paint.region
            uv = np.array([(left, bottom), (right, bottom), (right, top), (left, top)])
        else:
            if uv is None:
                across = corners[1] - corners[0] + corners[2] - corners[3]
                across /= math.sqrt(across @ across)
                uv = np.stack([corners @ across, corners @ cross(normal, across)], 1)
            uv = np.asarray(uv) / paint.metres
        normals = np.tile(normal, (4, 1)) if normals is None else unit(normals @ self.frame[:3, :3].T)
        self.quads.append(Quad(corners, normals, uv, paint, self.density))

    def sheet(self, corners, paint):
        """A quad that is seen from both sides."""
        corners = np.asarray(corners, float)
        lift = unit(cross(corners[3] - corners[1], corners[2] - corners[0])) * 0.004
        self.quad(corners + lift, paint)
        self.quad((corners - lift)[[1, 0, 3, 2]], paint)

    def panel(self, x, y, z, width, height, paint):
        left, right = x - width / 2, x + width / 2
        self.quad([(left, y, z), (right, y, z), (right, y + height, z), (left, y + height, z)], paint)

    def patch(self, x, y, z, width, depth, paint, turn=0):
        """A quad that faces up."""
        with self.at(x, y, z, turn, tilt=-90):
            self.panel(0, -depth / 2, 0, width, depth, paint)

    def hull(self, corners, paint, without=(), **paints):
        for side, indices in SIDES.items():
            if side not in without:
                self.quad(corners[list(indices)], paints.get(side, paint))

    def block(self, x, y, z, width, height, depth):
        """A box that collides and isn't seen."""
        corners = self.world(CUBE * (width, height, depth) + (x, y, z))
        self.solid += [corners[list(indices)] for indices in SIDES.values()]

    def _bulk(self, x, y, z, *size):
        if self.collides and min(size) >= SMALLEST_SOLID and self.world((x, y, z))[1] < 5:
            self.block(x, y, z, size[0] + 2 * MARGIN, size[1], size[2] + 2 * MARGIN)

    def box(self, x, y, z, width, height, depth, paint, taper=(1, 1), without=(), **paints):
        """`taper` shrinks the top in width and depth. A side may have its own paint: `top=…`."""
        corners = CUBE * (width, height, depth)
        corners[CUBE[:, 1] == 1] *= (taper[0], 1, taper[1])
        self.hull(corners + (x, y, z), paint, without, **paints)
        self._bulk(x, y, z, width, height, depth)

    def relief(self, x, y, width, height, depth, paint, **paints):
        """A box on the wall at z = 0."""
        self.box(x, y, -depth / 2, width, height, depth, paint, without=["back"], **paints)

    def lathe(self, x, y, z, profile, paint, sides=10):
        """Turns (radius, height) points, from the bottom up, about an upright. `paint` may be a list, one a stretch."""
        angles = (np.arange(sides + 1) + 0.5) * 2 * math.pi / sides
        outwards = np.stack([np.sin(angles), np.zeros(sides + 1), -np.cos(angles)], 1)
        widest, along = max(radius for radius, _ in profile), 0
        for stretch, ((r0, y0), (r1, y1)) in enumerate(zip(profile, profile[1:])):
            low, high = outwards * r0 + (x, y + y0, z), outwards * r1 + (x, y + y1, z)
            normals, length = outwards * (y1 - y0) + (0, r0 - r1, 0), math.hypot(r1 - r0, y1 - y0)
            for a in range(sides):
                u0, u1 = angles[a:a + 2] * widest
                uv = [(u0, -along), (u1, -along), (u1, -along - length), (u0, -along - length)]
                self.quad([low[a], low[a + 1], high[a + 1], high[a]], paint[stretch] if isinstance(paint, list) else paint,
                          normals[[a, a + 1, a + 1, a]] if sides > 5 else None, uv if abs(y1 - y0) > 0.01 else None)
            along += length
        heights = [height for radius, height in profile if radius > 0.7 * widest]
        self._bulk(x, y + min(heights), z, 1.7 * widest, max(heights) - min(heights), 1.7 * widest)

    def drum(self, x, y, z, radius, height, paint, sides=10, ends=None):
        self.lathe(x, y, z, [(0, 0), (radius, 0), (radius, height), (0, height)], [ends or paint, paint, ends or paint], sides)

    def ball(self, x, y, z, radius, paint, sides=8, rings=4):
        """About its point."""
        angles = np.linspace(0, math.pi, rings + 1)
        self.lathe(x, y, z, list(zip(radius * np.sin(angles), -radius * np.cos(angles))), paint, sides)

    def along(self, start, end):
        """A frame whose y axis leads from one point to the other."""
        up = unit(np.subtract(end, start))
        away = unit(cross(up, (0, 1, 0))) if abs(up[1]) < 0.999 else np.array([0.0, 0, 1])
        step = np.eye(4)
        step[:3] = np.stack([cross(up, away), up, away, start], 1)
        return self.using(frame=self.frame @ step, collides=False)

    def beam(self, start, end, width, paint, depth=None):
        """`width` is measured in the upright plane through it."""
        with self.along(start, end):
            self.box(0, 0, 0, width, math.dist(start, end), depth or width, paint,
                     without=("top", "bottom") if width < 0.13 else ())

    def pipe(self, points, radius, paint, sides=6):
        for start, end in zip(points, points[1:]):
            with self.along(start, end):
                self.lathe(0, 0, 0, [(radius, -radius / 2), (radius, math.dist(start, end) + radius / 2)], paint, sides)

    def prism(self, outline, z, depth, paint, ends=None):
        """A convex outline of (x, y), anticlockwise from the front, `depth` thick about z."""
        front, back = (np.array([(x, y, z + side * depth / 2) for x, y in outline]) for side in (-1, 1))
        count = len(outline)
        for a in range(count):
            b = (a + 1) % count
            self.quad([front[b], front[a], back[a], back[b]], paint)
        ends = ends or paint
        for a in range(1, count - 1, 2):
            fan = [0, a, a + 1, min(a + 2, count - 1)]
            self.quad(front[fan], ends, uv=front[fan, :2] * (1, -1))
            self.quad(back[fan[::-1]], ends, uv=back[fan[::-1], :2] * (1, -1))
        (left, low), (right, high) = np.min(outline, 0), np.max(outline, 0)
        self._bulk((left + right) / 2, low, z, right - left, high - low, depth)

    def lump(self, x, y, z, width, height, depth, paint, rough=0.18, sides=6):
        """A boulder, a heap or a bush."""
        jitter = lambda: 1 + self.random.uniform(-rough, rough)
        angles = (np.arange(sides) + self.random.random()) * 2 * math.pi / sides
        rings = [np.array([(math.sin(a) * radius * jitter(), rise * jitter(), -math.cos(a) * radius * jitter())
                           for a in angles]) * (width / 2, height, depth / 2) + (x, y, z)
                 for radius, rise in ((0.85, 0), (1, 0.36), (0.62, 0.8))]
        rings.append(np.tile((x, y + height, z), (sides, 1)))
        rings.insert(0, np.tile((x, y, z), (sides, 1)))
        for low, high in zip(rings, rings[1:]):
            for a in range(sides):
                self.quad([low[a - 1], low[a], high[a], high[a - 1]], paint)
        self._bulk(x, y, z, 0.85 * width, 0.8 * height, 0.85 * depth)

    def lamp(self, x, y, z, color, power, reach=11, halo=0):
        self.lamps.append(Lamp(self.world((x, y, z)), rgb(color) ** 2.2 * power, reach))
        if halo:
            self.halo(x, y, z, color, halo)

    def halo(self, x, y, z, color, radius):
        self.halos.append((self.world((x, y, z)), rgb(color), radius))
