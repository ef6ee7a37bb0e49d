"""Sculpting with distance fields: a shape is a function from points (n, 3) to their distance, negative inside."""
import numpy as np


def vec(*values):
    return np.array(values, np.float32)


def length(v):
    return np.sqrt(np.einsum("...i,...i", v, v))


def unit(v):
    return v / np.maximum(length(v), 1e-12)[..., None]


def step(low, high, x):
    """0 at `low`, 1 at `high`, smooth between; `low` may be the greater."""
    t = np.clip((x - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def near(p, centre, radii):
    """1 at the centre, fading like a bell."""
    return np.exp(-length((p - vec(*centre)) / np.float32(radii)) ** 2)


def mirrored(p):
    """Folds the points onto +x, so that one side shapes both."""
    return np.column_stack([np.abs(p[:, 0]), p[:, 1], p[:, 2]])


def turn(x=0, y=0, z=0):
    """The matrix that turns by degrees about z, then x, then y."""
    (cx, cy, cz), (sx, sy, sz) = np.cos(np.radians([x, y, z])), np.sin(np.radians([x, y, z]))
    about_x = vec((1, 0, 0), (0, cx, -sx), (0, sx, cx))
    about_y = vec((cy, 0, sy), (0, 1, 0), (-sy, 0, cy))
    return about_y @ about_x @ vec((cz, -sz, 0), (sz, cz, 0), (0, 0, 1))


def ball(p, centre, radius):
    return length(p - vec(*centre)) - radius


def egg(p, centre, radii, rotation=None):
    q = p - vec(*centre)
    q = (q if rotation is None else q @ rotation) / vec(*radii)
    scaled = length(q)
    return scaled * (scaled - 1) / np.maximum(length(q / vec(*radii)), 1e-9)


def block(p, centre, half, rounding):
    q = np.abs(p - vec(*centre)) - vec(*half) + rounding
    return length(np.maximum(q, 0)) + np.minimum(q.max(axis=1), 0) - rounding


def limb(p, points, radii):
    """A tube through the points, as thick as `radii` says at each."""
    points = np.asarray(points, np.float32)
    distance = np.full(len(p), 9, np.float32)
    for a, b, radius_a, radius_b in zip(points, points[1:], radii, radii[1:]):
        t = np.clip((p - a) @ (b - a) / ((b - a) @ (b - a)), 0, 1)
        distance = np.minimum(distance, length(p - a - t[:, None] * (b - a)) - radius_a - t * (radius_b - radius_a))
    return distance


def arc(a, b, c, count=7):
    """Points from a to c, bent towards b."""
    t = np.linspace(0, 1, count)[:, None]
    return (1 - t) ** 2 * vec(*a) + 2 * t * (1 - t) * vec(*b) + t * t * vec(*c)


def join(a, b, soft):
    overlap = np.maximum(soft - np.abs(a - b), 0) / soft
    return np.minimum(a, b) - overlap * overlap * soft / 4


def common(a, b, soft):
    return -join(-a, -b, soft)


def carve(a, b, soft):
    return common(a, -b, soft)


def slope(shape, p, reach):
    """The direction away from the surface; details smaller than `reach` are smoothed over."""
    return unit(np.column_stack([shape(p + d) - shape(p - d) for d in np.eye(3, dtype=np.float32) * reach]))


def openness(shape, p, normals, reach):
    """1 where nothing stands above the surface within `reach`, less in folds and hollows."""
    here = shape(p)
    steps = (0.25, 0.5, 1)
    return sum(np.clip((shape(p + normals * reach * s) - here) / (reach * s), 0, 1) for s in steps) / len(steps)


def _sample(shape, low, high, cell):
    """The shape on a grid; only cells near the surface are worked out finely."""
    counts = np.ceil((high - low) / cell / 4).astype(int)
    coarse = shape(np.float32(low + (np.indices(counts).reshape(3, -1).T * 4 + 1.5) * cell)).reshape(counts)
    field = coarse.repeat(4, 0).repeat(4, 1).repeat(4, 2)
    close = np.abs(field) < cell * 6
    field[close] = shape(np.float32(low + np.argwhere(close) * cell))
    return field


def skin_of(shape, low, high, cell):
    """Points and triangles of the surface: one point in every cell it passes, one quad around every edge it cuts."""
    low = vec(*low)
    field = _sample(shape, low, vec(*high), cell)
    cells, crossings = [], []
    for axis in range(3):
        along, right, up = np.roll(np.eye(3, dtype=int), -axis, axis=0)
        at = np.argwhere(np.diff(field < 0, axis=axis))
        a, b = field[tuple(at.T)], field[tuple((at + along).T)]
        around = np.stack([at - right - up, at - up, at, at - right], 1)
        around[a >= 0] = around[a >= 0, ::-1]
        cells.append(np.ravel_multi_index(tuple((around + 1).reshape(-1, 3).T), np.add(field.shape, 1)))
        crossings.append(np.repeat(at + along * (a / (a - b))[:, None], 4, 0))
    _, corners = np.unique(np.concatenate(cells), return_inverse=True)
    sums = np.column_stack([np.bincount(corners, column) for column in np.concatenate(crossings).T])
    quads = corners.reshape(-1, 4)
    return low + sums / np.bincount(corners)[:, None] * cell, np.concatenate([quads[:, :3], quads[:, [0, 2, 3]]])
