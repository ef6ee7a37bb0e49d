"""Quick shade, noise and small files for things with many texels."""
import numpy as np
from PIL import Image

from paint import MODELS
from shapes import length, step, unit


def daylight(surface, points, normals, cells=220):
    """How much of the sky each place sees past the surface, from 0 to 1: depth pictures taken from all around."""
    random = np.random.RandomState(0)
    corners = surface.points[surface.triangles]
    areas = length(np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])).astype(float)
    chosen = random.choice(len(areas), 120_000, p=areas / areas.sum())
    cloud = np.float32((corners[chosen] * random.dirichlet((1, 1, 1), len(chosen))[..., None]).sum(1))
    middle, extent = (cloud.min(0) + cloud.max(0)) / 2, np.ptp(cloud, axis=0)
    cell = length(extent) / cells
    cloud, places = (cloud - middle) / cell, np.float32((points - middle) / cell + normals * 0.9)
    seen, possible = 0, 1e-6
    for index in range(28):
        height, around = 1 - (index + 0.5) / 14, index * 2.39996
        way = np.float32([np.cos(around) * np.sqrt(1 - height**2), height, np.sin(around) * np.sqrt(1 - height**2)])
        right = unit(np.cross(way, random.randn(3)))
        across = np.float32([right, np.cross(way, right)]).T

        def cell_of(p):
            column, row = (p @ across + cells / 2 + 3).astype(np.int32).T
            return row * (cells + 6) + column

        depth = np.full((cells + 6) ** 2, -cells, np.float32)
        np.maximum.at(depth, cell_of(cloud), cloud @ way)
        weight = np.maximum(normals @ way, 0) * (1 + 0.5 * height)
        seen, possible = seen + weight * (depth[cell_of(places)] < places @ way + 1), possible + weight
    return seen / possible


def clouds(x, y, size, octaves=1, seed=0):
    """Smooth noise around 0.5 in a plane, with lumps of about that size."""
    table = np.random.RandomState(seed).rand(64, 64).astype(np.float32)
    total = 0
    for octave in range(octaves):
        u, v = (np.float32(along * 2**octave / size + 7.3 * octave) for along in (x, y))
        column, row = np.floor(u).astype(int), np.floor(v).astype(int)
        across, up = step(0, 1, u % 1), step(0, 1, v % 1)
        low, high = (
            table[r & 63, column & 63] * (1 - across) + table[r & 63, column + 1 & 63] * across for r in (row, row + 1)
        )
        total = total + (low + (high - low) * up) / 2**octave
    return total / (2 - 2 ** (1 - octaves))


def save_small(path, picture, size=None, levels=None):
    """As `paint.save`, but to a size, and with a palette or with that many `levels` in each channel."""
    image = Image.fromarray(np.uint8(np.clip(picture[::-1], 0, 1) * 255 + 0.5))
    image = image.resize(size or image.size, Image.BOX)
    if levels:
        steps = 255 / (np.float32(levels) - 1)
        image = Image.fromarray(np.uint8(np.round(np.asarray(image) / steps) * steps + 0.5))
    else:
        image = image.quantize(256, Image.MEDIANCUT, kmeans=1, dither=Image.NONE)
    file = MODELS / (path + ".png")
    file.parent.mkdir(parents=True, exist_ok=True)
    image.save(file, optimize=True)
