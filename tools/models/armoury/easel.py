"""Painting on a weapon's side view, in millimetres. A mask says for each texel how far something covers it."""
import numpy as np
from PIL import Image, ImageDraw, ImageFilter

from baking import clouds
from machined import MILLIMETRE
from paint import gradient, mix, rgb
from shapes import step


class Easel:
    def __init__(self, view):
        self.z, self.y, self.made_of = view.z, view.y, view.made_of
        self.texel = 1 / (view.texels_a_metre * MILLIMETRE)
        self.colours = np.zeros((len(view.z), 3), np.float32)
        self.random = np.random.RandomState(1)

    def paint(self, colour, mask=1):
        """`colour` is a code, or a row a texel."""
        self.colours = mix(self.colours, rgb(colour) if isinstance(colour, str) else colour, np.clip(mask, 0, 1))

    def inlay(self, colour, mask, rim, width=1.6):
        """Paints what `mask(grown)` covers, with a rim of another colour."""
        self.paint(rim, mask(width))
        self.paint(colour, mask(0))

    def below(self, distance):
        """Where the distance is negative."""
        return step(self.texel * 0.7, -self.texel * 0.7, distance)

    def line(self, distance, width):
        return self.below(np.abs(distance) - width / 2)

    def polar(self, z, y):
        """The distance from that place and the angle around it."""
        return np.hypot(self.z - z, self.y - y), np.arctan2(self.y - y, self.z - z)

    def clouds(self, size, octaves=1, seed=0, stretch=1):
        return clouds(self.z / stretch, self.y, size, octaves, seed)

    def gold(self, size):
        sheen = 0.5 + 0.5 * np.sin((self.z * 0.5 + self.y) / size * 6 + 3 * self.clouds(size, seed=9))
        return gradient(sheen, "B07414", "E0A828", "F6CE52", "FFF0A8")

    def scattered(self, count):
        return self.random.uniform((self.z.min(), self.y.min()), (self.z.max(), self.y.max()), (count, 2))

    def cells(self, count, slant=0, stretch=1):
        """Splinters: each texel's own number from 0 to 1, and its distance from the nearest crack and from the seed."""
        squeeze = np.float32([(1 / stretch, 0), (slant / stretch, 1)])
        places, seeds = np.column_stack([self.z, self.y]) @ squeeze, np.float32(self.scattered(count) @ squeeze)
        squares = (seeds**2).sum(1) - 2 * np.float32(places) @ seeds.T
        nearest = squares.argmin(1)
        apart = np.linalg.norm(seeds[:, None] - seeds, axis=2)[nearest]
        gaps = (squares - squares.min(1, keepdims=True)) / np.maximum(2 * apart, 1e-6)
        crack = np.where(apart > 0, gaps, 999).min(1)
        return self.random.rand(count)[nearest], crack, places - seeds[nearest]

    def shapes(self, polygons=(), strokes=(), width=1, grown=0):
        """The mask of filled outlines and of lines of that width, each a list of (z, y)."""
        low, pixel = np.float32((self.z.min(), self.y.min())) - 2, self.texel / 3
        sheet = Image.new("L", (int((np.ptp(self.z) + 4) / pixel), int((np.ptp(self.y) + 4) / pixel)))
        pen = ImageDraw.Draw(sheet)

        def placed(points):
            return [tuple(point) for point in (np.float32(points) - low) / pixel]

        for polygon in map(placed, polygons):
            pen.polygon(polygon, 255)
            if grown:
                pen.line(polygon + polygon[:2], 255, round(2 * grown / pixel), "curve")
        for stroke in map(placed, strokes):
            pen.line(stroke, 255, max(1, round((width + 2 * grown) / pixel)), "curve")
        rows, columns = (np.int32((along - start) / pixel) for along, start in ((self.y, low[1]), (self.z, low[0])))
        return np.asarray(sheet.filter(ImageFilter.BoxBlur(1)))[rows, columns] / 255

    def glow(self, colour, strokes, width):
        for spread in (1, 0.7, 0.45, 0.25):
            self.paint(colour, 0.24 * self.shapes(strokes=strokes, width=width * spread))


def moved(points, to, size=1, degrees=0):
    turned = (np.float32(points) @ (1, 1j)) * size * np.exp(1j * np.radians(degrees))
    return np.column_stack([turned.real, turned.imag]) + to


def star(at, radius, points=4, waist=0.28, degrees=90):
    corners = np.arange(points * 2)
    around, reach = corners * np.pi / points, np.where(corners % 2, waist, 1)
    return moved(np.column_stack([np.cos(around), np.sin(around)]) * reach[:, None], at, radius, degrees)


def leaf(at, size, degrees, girth=0.2):
    along = np.linspace(0, 1, 9)
    side = np.column_stack([along, girth * np.sin(along**0.8 * np.pi)])
    return moved([*side, *side[::-1] * (1, -1)], at, size, degrees)


def curl(at, radius, degrees, hand=1):
    """A tendril that winds into `at`."""
    turns = np.linspace(0, 1, 48)
    reach, around = 0.08 + turns**1.7 * 1.25, hand * (turns - 1) * 12
    return moved(np.column_stack([np.cos(around), np.sin(around)]) * reach[:, None], at, radius, degrees)


def lightning(random, start, end, forks=2):
    """A jagged line and its branches."""
    start, way = np.float32(start), np.float32(end) - start
    line = start + np.linspace(0, 1, 9)[:, None] * way
    line[1:] += random.uniform(-0.06, 0.06, (8, 1)) * (-way[1], way[0])
    lines = [line]
    for side in (1, -1) * bool(forks):
        fork = line[random.randint(2, 7)]
        lines += lightning(random, fork, moved([way], fork, 0.38, side * 36)[0], forks - 1)
    return lines
