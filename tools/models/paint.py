"""Painting in space: every texel knows where on the model it lies, so patterns run on across the seams of the uv."""
import pathlib

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont

from shapes import step, unit, vec

MODELS = pathlib.Path(__file__).resolve().parents[2] / "assets" / "models"
FONT = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"


def rgb(code):
    return vec(*bytes.fromhex(code)) / 255


ORANGE, NIGHT, WHITE = rgb("FF7A1A"), rgb("1B2540"), rgb("F2F4F8")


def mix(a, b, share):
    return a + (b - a) * np.asarray(share, np.float32)[..., None]


def gradient(t, *codes):
    colours = np.array([rgb(code) for code in codes])
    return np.stack([np.interp(t, np.linspace(0, 1, len(codes)), channel) for channel in colours.T], -1)


def inside(distance, soft=0.0006):
    """1 where the distance is negative, with a soft edge."""
    return step(soft, -soft, distance)


def between(x, low, high, soft=0.0006):
    return inside(np.maximum(low - x, x - high), soft)


def noise(p, frequency, octaves=1, seed=0):
    """Smooth noise around 0.5; `frequency` may differ by axis."""
    table = np.random.RandomState(seed).rand(32, 32, 32).astype(np.float32)
    total = 0
    for octave in range(octaves):
        q = p * np.float32(frequency) * 2**octave + 7.3 * octave
        cell = np.floor(q).astype(int)
        t = step(0, 1, q - cell)
        for corner in np.ndindex(2, 2, 2):
            total = total + table[tuple(((cell + corner) & 31).T)] * np.where(corner, t, 1 - t).prod(1) / 2**octave
    return total / (2 - 2 ** (1 - octaves))


def lettering(text, x, y, height):
    """How far letters of that height, centred on x = y = 0, cover the places."""
    sheet = Image.new("L", (1024, 256))
    ImageDraw.Draw(sheet).text((512, 128), text, 255, ImageFont.truetype(FONT, 180), anchor="mm")
    columns, rows = np.clip(512 + x / height * 128, 0, 1023), np.clip(128 - y / height * 128, 0, 255)
    return np.asarray(sheet.filter(ImageFilter.GaussianBlur(1.2)))[rows.astype(int), columns.astype(int)] / 255


def emblem(x, y, size):
    """The game's double chevron, as a distance."""
    x, y = np.abs(x) / size, y / size
    wide = np.maximum(np.abs(y + 0.62 - x * 1.45) - 0.36, y - 0.62)
    narrow = np.maximum(0.08 + x * 1.45 - y, y - 0.62)
    return np.minimum(wide, narrow) * size * 0.6


def save(path, picture):
    """Rows run upwards, as v does."""
    file = MODELS / (path + ".png")
    file.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray(np.uint8(np.clip(picture[::-1], 0, 1) * 255 + 0.5)).save(file, optimize=True)


def blurred(picture, passes):
    for _ in range(passes):
        for axis in (0, 1):
            picture = (np.roll(picture, 1, axis) + picture + np.roll(picture, -1, axis)) / 3
    return picture


def square(size):
    """x and y from -1 to 1 for every pixel of a picture."""
    return np.meshgrid(*[(np.arange(size) + 0.5) / size * 2 - 1] * 2)


class Texels:
    """The texels that a surface covers, and a margin: `points`, `normals` and `tags`, one row each."""

    def __init__(self, surface, size):
        self.size = size
        owner, shares = self._rasterize(surface.uv * size - 0.5)
        self.covered = owner >= 0
        corners, shares = surface.triangles[owner[self.covered]], shares[self.covered][..., None]
        self.points = (surface.points[corners] * shares).sum(1)
        self.normals = unit((surface.normals[corners] * shares).sum(1))
        self.tags = surface.tags[owner[self.covered]]

    def _rasterize(self, triangles):
        owner = np.full((self.size, self.size), -1)
        shares = np.zeros((self.size, self.size, 3), np.float32)
        for index, corners in enumerate(triangles):
            plane = np.column_stack([corners, np.ones(3)])
            if abs(np.linalg.det(plane)) < 1e-6:
                continue
            low, high = np.clip([np.ceil(corners.min(0)), corners.max(0) + 1], 0, self.size).astype(int)
            y, x = np.mgrid[low[1] : high[1], low[0] : high[0]]
            weights = np.stack([x, y, np.ones_like(x)], -1) @ np.linalg.inv(plane)
            hit = (weights > -1e-5).all(-1)
            owner[y[hit], x[hit]], shares[y[hit], x[hit]] = index, weights[hit]
        for shift, axis in [(1, 0), (-1, 0), (1, 1), (-1, 1)] * 6:
            empty = owner < 0
            owner[empty], shares[empty] = np.roll(owner, shift, axis)[empty], np.roll(shares, shift, axis)[empty]
        return owner, shares

    def picture(self, values):
        """What no triangle covers gets the mean, so that small mip levels keep their colour."""
        picture = np.empty((self.size, self.size) + values.shape[1:], np.float32)
        picture[:] = values.mean(0)
        picture[self.covered] = values
        return picture

    def save(self, path, colours, alpha=None):
        colours = np.broadcast_to(colours, (len(self.points), 3))
        save(path, self.picture(colours if alpha is None else np.column_stack([colours, alpha])))
