"""Sets whose light is painted on. A set is a list of patches, each a function of u and v; all share one picture, in
which every texel is lit by where it lies. The viewer stands at +z."""
import collections

import numpy as np

import gltf
from paint import MODELS, rgb, save
from shapes import step, unit, vec
from surface import Surface, together

# `place(u, v)` gives points, the front being where u runs right and v up. `paint(points)` gives a colour to be lit,
# `glow(points)` one that shines by itself. `detail` is in texels a metre.
Patch = collections.namedtuple("Patch", "place paint glow detail steps", defaults=[None, 48, (1, 1)])
# `cone` is half its angle, in degrees.
Spot = collections.namedtuple("Spot", "at aim colour cone")
# A strip of light, which colours what lies within `reach` of it.
Tube = collections.namedtuple("Tube", "start end colour reach")

MARGIN = 3


def plain(code, strength=1.0):
    return lambda p: np.tile(rgb(code) * strength, (len(p), 1))


def quad(corner, right, up, paint, glow=None, detail=48):
    corner, right, up = vec(*corner), vec(*right), vec(*up)
    return Patch(lambda u, v: corner + u[:, None] * right + v[:, None] * up, paint, glow, detail)


def ruled(lower, upper, paint, glow=None, detail=48, steps=(1, 1)):
    """What lies between two lines, each a start and an end."""
    (a, b), (c, d) = np.float32(lower), np.float32(upper)

    def place(u, v):
        u, v = u[:, None], v[:, None]
        return (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v

    return Patch(place, paint, glow, detail, steps)


def box(middle, size, paint, glow=None, detail=24, turn=0, roll=0):
    """Without its back. It is rolled about z, then turned about y, in degrees."""
    (c, s), (cr, sr) = ((np.cos(a), np.sin(a)) for a in np.radians([turn, roll]))
    axes = np.array([[cr, sr, 0], [-sr, cr, 0], [0, 0, 1]]) @ np.array([[c, 0, -s], [0, 1, 0], [s, 0, c]])
    x, y, z = axes * vec(*size)[:, None]
    sides = [(z, x, y), (x, -z, y), (-x, z, y), (y, x, -z), (-y, x, z)]
    return [quad(vec(*middle) + (out - right - up) / 2, right, up, paint, glow, detail) for out, right, up in sides]


def bar(start, end, thickness, paint, glow=None, detail=8):
    """A box between two points of one depth."""
    start, end = vec(*start), vec(*end)
    roll = np.degrees(np.arctan2(*(end - start)[1::-1]))
    return box((start + end) / 2, (np.linalg.norm(end - start), thickness, thickness), paint, glow, detail, roll=roll)


def frame(corners, thickness, paint, glow=None, detail=8):
    """A bar bent at each corner, all of one depth, with mitred joints. Without its back and ends."""
    points = np.float32(corners)
    along = unit(np.diff(points, axis=0))
    left = np.stack([-along[:, 1], along[:, 0], along[:, 2]], -1)
    before, after = left[[0, *range(len(left))]], left[[*range(len(left)), -1]]
    mitres = (before + after) / (1 + (before * after).sum(1, keepdims=True)) * thickness / 2
    depth = vec(0, 0, thickness / 2)
    # Seen from the front, from one edge round to the other.
    rails = [points - mitres - depth, points - mitres + depth, points + mitres + depth, points + mitres - depth]
    sides = [(low[i : i + 2], high[i : i + 2]) for low, high in zip(rails, rails[1:]) for i in range(len(along))]
    return [ruled(low, high, paint, glow, detail) for low, high in sides]


def turned(middle, lower, upper, paint, glow=None, detail=64, sides=36):
    """The line from `lower` to `upper`, each a radius and a height, swept about an upright axis."""

    def place(u, v):
        radius, height = (np.interp(v, (0, 1), ends) for ends in zip(lower, upper))
        return vec(*middle) + np.stack([-radius * np.sin(u * 2 * np.pi), height, -radius * np.cos(u * 2 * np.pi)], -1)

    return Patch(place, paint, glow, detail, (sides, 1))


def _grid(columns, rows):
    return (values.ravel() for values in np.meshgrid(columns, rows))


def _texels(patch):
    points = patch.place(*_grid(*[np.linspace(0, 1, 25)] * 2)).reshape(25, 25, 3)
    lengths = [np.linalg.norm(np.diff(points, axis=axis), axis=2).sum(axis).max() for axis in (1, 0)]
    return [max(2, round(length * patch.detail)) for length in lengths]


def _shelve(sizes, width):
    """A place for each size, row by row from the tallest, and the height that they take."""
    places, x, y, row = [None] * len(sizes), 0, 0, 0
    for index in sorted(range(len(sizes)), key=lambda i: -sizes[i][1]):
        wide, high = (length + 2 * MARGIN for length in sizes[index])
        if x + wide > width:
            x, y, row = 0, y + row, 0
        places[index], x, row = (x, y), x + wide, max(row, high)
    return places, y + row


def _light(points, normals, spots, tubes):
    light = np.zeros_like(points) + rgb("2C3A66") * (0.75 + 0.25 * normals[:, 1:2])
    for spot in spots:
        towards = unit(vec(*spot.at) - points)
        angle = np.degrees(np.arccos(np.clip(towards @ unit(vec(*spot.at) - vec(*spot.aim)), -1, 1)))
        share = step(spot.cone, spot.cone * 0.45, angle) * np.clip((towards * normals).sum(1) * 0.85 + 0.15, 0, 1)
        light += share[:, None] * spot.colour
    for tube in tubes:
        start, along = vec(*tube.start), vec(*tube.end) - vec(*tube.start)
        nearest = start + np.clip((points - start) @ along / (along @ along), 0, 1)[:, None] * along
        light += np.exp(-np.linalg.norm(points - nearest, axis=1) / tube.reach)[:, None] * tube.colour
    return light


def _painted(patch, size, spots, tubes):
    """With a margin, which repeats its edge."""
    u, v = _grid(*[(np.arange(length) + 0.5) / length for length in size])
    points = patch.place(u, v)
    normals = unit(np.cross(patch.place(u + 1e-3, v) - points, patch.place(u, v + 1e-3) - points) * 1e6)
    colour = patch.paint(points) * _light(points, normals, spots, tubes)
    if patch.glow:
        colour = colour + patch.glow(points)
    # Light that is too strong for its colour turns white.
    colour = colour + np.maximum(colour.max(1, keepdims=True) - 1, 0) * 0.35
    return np.pad(colour.reshape(size[1], size[0], 3), [(MARGIN, MARGIN)] * 2 + [(0, 0)], "edge")


def surface_of(patch, corner=(0, 0), size=(1, 1)):
    """Its uv fill that part of the picture."""
    across, high = patch.steps
    u, v = _grid(np.linspace(0, 1, across + 1), np.linspace(0, 1, high + 1))
    cells = [row * (across + 1) + column for row in range(high) for column in range(across)]
    triangles = [t for a in cells for t in ((a, a + 1, a + across + 2), (a, a + across + 2, a + across + 1))]
    surface = Surface(patch.place(u, v), triangles)
    surface.uv = np.float32(np.column_stack([u, v]) * size + corner)[surface.triangles]
    return surface


def material(path, picture, blend="Opaque", colour="#FFFFFF"):
    (MODELS / (path + ".material")).write_text(
        f'<material shader="unlit" blend="{blend}">\n  <texture name="_MainTex" value="{picture}"/>\n'
        f'  <color name="_Color" value="{colour}"/>\n</material>\n'
    )


def build(name, patches, spots, tubes, width):
    """Saves the picture and its material, and gives the file with the set in it, for more to be added."""
    sizes = [_texels(patch) for patch in patches]
    places, height = _shelve(sizes, width)
    picture = np.zeros((height, width, 3), np.float32)
    surfaces = []
    for patch, size, (x, y) in zip(patches, sizes, places):
        painted = _painted(patch, size, spots, tubes)
        picture[y : y + painted.shape[0], x : x + painted.shape[1]] = painted
        surfaces.append(surface_of(patch, (np.float32([x, y]) + MARGIN) / (width, height), np.float32(size) / (width, height)))
    save(f"sets/{name}", picture)
    material(f"sets/{name}", f"models/sets/{name}")
    file = gltf.File()
    file.node("set", mesh=file.mesh("set", together(*surfaces), [name]))
    return file
