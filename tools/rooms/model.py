"""What rooms are built from: quads, gathered in pieces. x is right, y up and z away from the viewer, in metres.

Things are modelled on the floor at the origin, facing the viewer, and `Piece.at` puts them in their place.
"""

from contextlib import contextmanager
from dataclasses import dataclass, replace

import numpy as np

from rays import unit


def rgb(color):
    return (
        np.array([int(color[at : at + 2], 16) / 255 for at in (0, 2, 4)]) if isinstance(color, str) else np.asarray(color, float)
    )


def turn(yaw=0, pitch=0, roll=0):
    """As the game turns: a positive yaw brings the right side nearer, a positive pitch tips the top away."""
    (cy, cp, cr), (sy, sp, sr) = np.cos(np.radians([yaw, pitch, roll])), np.sin(np.radians([yaw, pitch, roll]))
    return (
        np.array([[cy, 0, sy], [0, 1, 0], [-sy, 0, cy]])
        @ np.array([[1, 0, 0], [0, cp, -sp], [0, sp, cp]])
        @ np.array([[cr, -sr, 0], [sr, cr, 0], [0, 0, 1]])
    )


@dataclass(frozen=True, eq=False)
class Paint:
    color: object = "FFFFFF"
    picture: object = None
    glows: bool = False
    gloss: float = 0.12
    material: str = None  # one of its own in the game, in place of the baked picture
    two_sided: bool = False
    receives: bool = False  # takes the shadows and the glow of upgrades
    density: float = 14  # samples of light a metre


def glow(color="FFFFFF", picture=None):
    return Paint(color, picture, glows=True)


def shiny(color, gloss=0.6):
    return Paint(color, gloss=gloss)


def as_paint(paint):
    return paint if isinstance(paint, Paint) else Paint(picture=paint) if np.ndim(paint) == 3 else Paint(paint)


@dataclass(eq=False)
class Quad:
    corners: np.ndarray  # from the lower left to the right, then up, as seen from its front
    normals: np.ndarray
    paint: Paint


@dataclass
class Lamp:
    place: np.ndarray
    color: np.ndarray
    reach: float
    radius: float
    aim: np.ndarray = None
    spread: float = 0  # the cosine at which a spotlight ends


def _facing(corners):
    a, b, c, d = corners
    across = np.cross(d - b, c - a)
    return across / max(np.linalg.norm(across), 1e-12)


def _octagon(width, depth, cut, y):
    x, z = width / 2, depth / 2
    return [
        (px, y, pz)
        for px, pz in (
            (cut - x, -z),
            (x - cut, -z),
            (x, cut - z),
            (x, z - cut),
            (x - cut, z),
            (cut - x, z),
            (-x, z - cut),
            (-x, cut - z),
        )
    ]


class Piece:
    """One object of the game's scene: a room's shell, an upgrade, or a part of either that moves."""

    def __init__(self, name):
        self.name, self.quads, self.lamps, self.parts, self.marks = name, [], [], [], []
        self.origin = self.motion = self.outline = None
        self._axes, self._place = np.eye(3), np.zeros(3)

    def world(self, points):
        return np.asarray(points, float) @ self._axes.T + self._place

    @contextmanager
    def at(self, x=0, y=0, z=0, yaw=0, pitch=0, roll=0, scale=1):
        before = self._axes, self._place
        self._axes, self._place = self._axes @ turn(yaw, pitch, roll) * scale, self.world((x, y, z))
        yield
        self._axes, self._place = before

    def part(self, motion, x=0, y=0, z=0):
        """A piece that moves about this point, by the clip or the state machine of that name."""
        part = Piece(f"{motion} {'abcdefghij'[len(self.parts)]}")
        part.motion, part._axes, part._place = motion, self._axes, self.world((x, y, z))
        part.origin = part._place
        self.parts.append(part)
        return part

    def mark(self, x=0, y=0, z=0):
        """Where a particle lands when this is revealed."""
        self.marks.append(self.world((x, y, z)))

    def all_quads(self):
        return self.quads + [quad for part in self.parts for quad in part.quads]

    def lamp(self, place, color, power, reach=3, radius=0.08, aim=None, angle=50):
        aim = None if aim is None else unit(self._axes @ aim)
        self.lamps.append(Lamp(self.world(place), rgb(color) ** 2.2 * power, reach, radius, aim, np.cos(np.radians(angle))))

    def quad(self, corners, paint, normals=None):
        corners = self.world(corners)
        normals = np.tile(_facing(corners), (4, 1)) if normals is None else unit(np.asarray(normals) @ self._axes.T)
        self.quads.append(Quad(corners, normals, as_paint(paint)))

    def panel(self, middle, size, paint):
        self.quad(np.add(middle, np.array([(-1, -1, 0), (1, -1, 0), (1, 1, 0), (-1, 1, 0)]) * (*size, 0) / 2), paint)

    def mat(self, middle, size, paint):
        """A panel that lies flat."""
        with self.at(*middle, pitch=90):
            self.panel((0, 0, 0), size, paint)

    def loft(self, rings, paint, smooth=False, caps=True, top=None):
        """A skin over convex rings, which go round as a lathe's do."""
        rings = np.asarray(rings, float)
        sides = rings.shape[1]
        along = unit(np.gradient(rings, axis=0))
        normals = unit(np.cross(along, np.roll(rings, -1, 1) - np.roll(rings, 1, 1)))
        for ring in range(len(rings) - 1):
            for side in range(sides):
                index = [ring, ring, ring + 1, ring + 1], [side, (side + 1) % sides, (side + 1) % sides, side]
                self.quad(rings[index], paint, normals[index] if smooth else None)
        for ring, cap in ((rings[0, ::-1], paint), (rings[-1], paint if top is None else top)) if caps else ():
            for side in range((sides - 1) // 2):
                self.quad(ring[[side, side + 1, sides - 2 - side, sides - 1 - side]], cap)

    def box(self, foot, size, paint, bevel=0, front=None, top=None):
        """`foot` is the middle of its underside."""
        width, height, depth = size
        if bevel:
            steps = ((2 * bevel, 0), (0, bevel), (0, height - bevel), (2 * bevel, height))
            return self.loft(
                np.add([_octagon(width - less, depth - less, bevel - less / 4, y) for less, y in steps], foot), paint, top=top
            )
        corners = np.add(
            foot, np.array([(x, y, z) for y in (0, 1) for x, z in ((-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5))]) * size
        )
        for face, own in (
            ((0, 1, 5, 4), front),
            ((1, 2, 6, 5), None),
            ((2, 3, 7, 6), None),
            ((3, 0, 4, 7), None),
            ((4, 5, 6, 7), top),
            ((3, 2, 1, 0), None),
        ):
            self.quad(corners[list(face)], paint if own is None else own)

    def lathe(self, foot, profile, paint, sides=10, smooth=True, top=None, caps=True):
        """Around y, from pairs of height and radius."""
        angles = (np.arange(sides) + 0.5) * 2 * np.pi / sides
        rings = [np.stack([radius * np.cos(angles), np.full(sides, y), radius * np.sin(angles)], 1) for y, radius in profile]
        self.loft(np.add(rings, foot), paint, smooth, caps, top)

    def drum(self, foot, radius, height, paint, sides=10, top=None):
        self.lathe(foot, [(0, radius), (height, radius)], paint, sides, top=top)

    def disc(self, middle, radius, paint, depth=0.01, sides=12, face=None):
        """Faces the viewer."""
        with self.at(*middle, pitch=-90):
            self.drum((0, 0, 0), radius, depth, paint, sides, face)

    def ball(self, middle, radii, paint, sides=8):
        angles = np.linspace(0.12, np.pi - 0.12, sides // 2 + 2)
        with self.at(*middle, scale=np.broadcast_to(radii, 3)):
            self.lathe((0, 0, 0), zip(-np.cos(angles), np.sin(angles)), paint, sides, caps=sides > 6)

    def tube(self, points, radius, paint, sides=4):
        points = np.asarray(points, float)
        steps = unit(np.diff(points, axis=0))
        along = unit(np.vstack([steps[:1], steps]) + np.vstack([steps, steps[-1:]]))
        reference = np.eye(3)[abs(along).max(0).argmin()]
        right = unit(np.cross(along, reference))
        angles = ((np.arange(sides) + 0.5) * 2 * np.pi / sides)[:, None]
        radii = np.broadcast_to(radius, len(points))
        self.loft(
            [
                point + size * (side * np.cos(angles) + np.cross(side, ahead) * np.sin(angles))
                for point, side, ahead, size in zip(points, right, along, radii)
            ],
            paint,
            smooth=True,
            caps=radii.max() > 0.025,
        )

    def slab(self, middle, outline, depth, paint, face=None):
        """A shape that faces the viewer. Its outline runs against the clock, and can all be seen from its mean."""
        ring = np.array([(x, y, 0) for x, y in outline], float) + middle
        near, far = ring - (0, 0, depth / 2), ring + (0, 0, depth / 2)
        self.loft([far, near], paint, caps=False)
        for side, own in ((near, paint if face is None else face), (far[::-1], paint)):
            if len(side) <= 4:
                self.quad(side[[0, 1, 2, -1]], own)
                continue
            for index in range(0, len(side), 2):
                self.quad([side.mean(0), *side[np.minimum(index + np.arange(3), len(side)) % len(side)]], own)

    def neon(self, points, color, power=1.0, radius=0.014, reach=1.0):
        """A glowing tube that lights what is near it; `power` is for each metre."""
        self.tube(points, radius, glow(0.62 * rgb(color) + 0.38))
        for start, end in zip(np.asarray(points[:-1], float), np.asarray(points[1:], float)):
            length = np.linalg.norm(end - start)
            count = int(length / 0.22) + 1
            for share in (np.arange(count) + 0.5) / count if power else ():
                self.lamp(start + (end - start) * share + (0, 0, -0.07), color, power * length / count, reach, radius=0)

    def leaf(self, length, width, paint, droop=0.3):
        """From the origin along y, folded down its middle and bending towards the viewer."""
        paint = replace(as_paint(paint), two_sided=True, gloss=0.25)
        rib = [
            np.array([0, length * share * (1 - droop * share**2 / 2), -droop * length * share**2])
            for share in (0, 0.35, 0.7, 1)
        ]
        for side in (-1, 1):
            edge = [point + (side * width * share / 2, 0, width * share * 0.18) for point, share in zip(rib[1:3], (1, 0.85))]
            self.quad([rib[0], edge[0], edge[1], rib[1]], paint)
            self.quad([rib[1], edge[1], rib[3], rib[2]], paint)

    def logo(self, middle, size, brightness=0.95):
        """The club's logo, which the game fills in."""
        self.panel(middle, (size, size), Paint(np.full(3, brightness), glows=True, material="logo"))

    def outlined(self, middle, size):
        """Gives a flat thing the frame that shines while it is revealed."""
        signs = np.array([(-1, -1, 0), (1, -1, 0), (1, 1, 0), (-1, 1, 0)])
        self.outline = (self.outline or []) + [(self.world(np.add(middle, signs * (*size, 0) / 2)), signs @ self._axes.T)]


def arc(middle, radius, first=0, last=360, count=12):
    angles = np.radians(np.linspace(first, last, count + 1))
    return np.add(middle, np.stack([np.cos(angles), np.sin(angles), 0 * angles], 1) * radius)


def star(radius, points=5, inner=0.45):
    return [
        (
            -np.sin(step * np.pi / points) * radius * (inner if step % 2 else 1),
            np.cos(step * np.pi / points) * radius * (inner if step % 2 else 1),
        )
        for step in range(2 * points)
    ]
