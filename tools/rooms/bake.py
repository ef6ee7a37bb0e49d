"""Paints light and shadow into a patch for each quad.

Upgrades come and go, so none of them is part of the shell's light. Each brings its own shadow and glow instead, as
see-through patches that lie on the floor and the walls.
"""

import numpy as np
from scipy import ndimage

from model import Paint, Quad, rgb
from rays import Obstacles, unit

EYE = np.array([0, 2.8, -7])
# The game's camera, and the two with which the character tools look at a person in front of the desks.
EYES = np.array([EYE, (0, 1.2, -7.2), (0, 1.6, -3.6)])
AMBIENT_RAYS, AMBIENT_REACH, SHADOW_RAYS = 20, 1.1, 6
CAST_DENSITY, CAST_LEAST = 16, 0.02


class Solids:
    """What stops light."""

    def __init__(self, quads):
        quads = [quad for quad in quads if not quad.paint.glows or quad.paint.picture is not None]
        self.corners = np.array([quad.corners for quad in quads])
        self.backs = unit([quad.normals.sum(0) for quad in quads]) * [[not quad.paint.two_sided] for quad in quads]
        self.obstacles = Obstacles(self.corners)


def _grid(values, columns, rows, inset=(0, 0)):
    across = np.clip(np.linspace(0, 1, columns), inset[0], 1 - inset[0])[None, :, None]
    up = np.clip(np.linspace(0, 1, rows), inset[1], 1 - inset[1])[:, None, None]
    a, b, c, d = values
    return ((a + (b - a) * across) * (1 - up) + (d + (c - d) * across) * up).reshape(-1, 3)


def _sizes(corners):
    edges = np.linalg.norm(corners - np.roll(corners, -1, 0), axis=1)
    return np.maximum(np.maximum(edges[:2], edges[2:]), 1e-4)


def _ambient(points, normals, solids, mood):
    """The light that comes from all around, and whether a point lies inside something."""
    right = unit(np.cross(normals, np.where(abs(normals[:, 1:2]) < 0.9, (0, 1, 0), (1, 0, 0))))
    up, light, inside = np.cross(normals, right), 0, 0
    twist, rise = np.random.default_rng(1).random((2, len(points), 1))
    for ray in range(AMBIENT_RAYS):
        spread, angle = np.sqrt((ray + rise) / AMBIENT_RAYS), ray * 2.39996 + twist * 2 * np.pi
        rays = (right * np.cos(angle) + up * np.sin(angle)) * spread + normals * np.sqrt(np.maximum(1 - spread**2, 0.01))
        hit, places = solids.obstacles.hits(points, rays)
        a, b, _, d = solids.corners[hit].swapaxes(0, 1)
        distance = np.where(hit < 0, 99, np.linalg.norm(a + (b - a) * places[:, :1] + (d - a) * places[:, 1:] - points, axis=1))
        inside += (hit >= 0) & ((solids.backs[hit] * rays).sum(1) > 0)
        height = rays[:, 1:2] * 0.5 + 0.5
        light += (rgb(mood[0]) ** 2.2 * height + rgb(mood[1]) ** 2.2 * (1 - height)) * np.clip(distance / AMBIENT_REACH, 0.14, 1)[
            :, None
        ]
    return light / AMBIENT_RAYS, inside > 0.7 * AMBIENT_RAYS


def _direct(points, normals, solids, lamps):
    """The lamps' light, and their highlights, which can be painted in since the camera stays where it is."""
    light, shine, to_eye = np.zeros_like(points), np.zeros_like(points), unit(EYE - points)
    for number, lamp in enumerate(lamps):
        near = np.nonzero((abs(points - lamp.place) < lamp.reach).all(1))[0]
        towards = lamp.place - points[near]
        distance, towards = np.linalg.norm(towards, axis=1), unit(towards)
        strength = np.maximum(1 - (distance / lamp.reach) ** 2, 0) ** 2 / (distance**2 + 0.05 * lamp.reach + 0.02)
        if lamp.aim is not None:
            strength *= np.clip((-towards @ lamp.aim - lamp.spread) / (0.6 * (1 - lamp.spread)), 0, 1) ** 1.5
        facing = (normals[near] * towards).sum(1)
        lit = (strength > 0) & (facing > 0)
        near, towards, strength, facing = near[lit], towards[lit], strength[lit], facing[lit]
        if not len(near):
            continue
        shifts = unit(np.random.default_rng(number).normal(size=(SHADOW_RAYS if lamp.radius else 1, len(near), 3))) * lamp.radius
        strength *= solids.obstacles.is_clear(points[near], lamp.place + shifts).mean(0)
        light[near] += (strength * (0.15 + 0.85 * facing) * np.minimum(facing * 12, 1))[:, None] * lamp.color
        shine[near] += (strength * np.maximum((unit(towards + to_eye[near]) * normals[near]).sum(1), 0) ** 36)[
            :, None
        ] * lamp.color
    return light, shine


def _shown(linear):
    """Bright colours run to white, as on film."""
    linear = np.maximum(linear, 0)
    linear = linear + 0.1 * np.maximum(linear.max(-1, keepdims=True) - 0.8, 0)
    return (1 - np.exp(-1.25 * linear)) ** (1 / 2.2)


def _resized(patch, rows, columns):
    return ndimage.zoom(patch, (rows / patch.shape[0], columns / patch.shape[1], 1), order=1, mode="nearest")


def _is_seen(quad):
    if quad.paint.two_sided and quad.normals[0] @ (EYE - quad.corners[0]) < 0:
        quad.corners, quad.normals = quad.corners[::-1], -quad.normals[::-1]
    a, b, c, d = quad.corners
    across = np.cross(d - b, c - a)
    return ((EYES - a) @ across > 1e-9).any()


def patches(quads, solids, lamps, mood, moves=False):
    """The quads that can be seen, each with its patch, whose first row is the quad's lower edge."""
    quads = [quad for quad in quads if moves or _is_seen(quad)]
    done = [
        (
            quad,
            None
            if quad.paint.material
            else np.full((2, 2, 3), rgb(quad.paint.color))
            if quad.paint.picture is None
            else quad.paint.picture[::-1] * rgb(quad.paint.color),
        )
        for quad in quads
        if quad.paint.glows
    ]
    quads = [quad for quad in quads if not quad.paint.glows]
    if not quads:
        return done
    counts = [np.maximum(np.round(_sizes(quad.corners) * quad.paint.density).astype(int) + 1, 2) for quad in quads]
    normals = unit(np.vstack([_grid(quad.normals, *count) for quad, count in zip(quads, counts)]))
    points = np.vstack(
        [_grid(quad.corners, *count, np.minimum(0.012 / _sizes(quad.corners), 0.12)) for quad, count in zip(quads, counts)]
    )
    points += 0.004 * normals
    ambient, inside = _ambient(points, normals, solids, mood)
    light, shine = _direct(points, normals, solids, lamps)
    samples, first = np.hstack([ambient, light, shine, inside[:, None]]), 0
    for quad, (columns, rows) in zip(quads, counts):
        patch, first = samples[first : first + rows * columns].reshape(rows, columns, -1), first + rows * columns
        buried = patch[..., -1] > 0
        if buried.all() and buried.size > 8 and not moves:
            continue
        if buried.any() and not buried.all():
            patch = patch[tuple(ndimage.distance_transform_edt(buried, return_distances=False, return_indices=True))]
        blurred = lambda values, sigma: ndimage.gaussian_filter(values, (sigma, sigma, 0), mode="nearest")
        patch = np.dstack([blurred(patch[..., :3], 1.3), blurred(patch[..., 3:9], 0.7 if buried.size > 16 else 0)])
        albedo = rgb(quad.paint.color)
        if quad.paint.picture is not None:
            albedo = albedo * quad.paint.picture[::-1]
            patch = _resized(patch, *albedo.shape[:2])
        done.append((quad, _shown(albedo**2.2 * (patch[..., :3] + patch[..., 3:6]) + quad.paint.gloss * patch[..., 6:9])))
    return done


def sphere_map(key, left_rim, right_rim):
    """The light on a room's people, as a lit ball in which mid grey leaves a colour as it is."""
    x, y = np.meshgrid(np.linspace(-1, 1, 64), np.linspace(1, -1, 64))
    normals = unit(np.dstack([x, y, np.sqrt(np.maximum(1 - x * x - y * y, 0))]))
    facing = lambda direction, first, full: np.clip((normals @ unit(direction) - first) / (full - first), 0, 1)[..., None]
    light = rgb("78707C") + rgb(key) * facing((-0.35, 0.6, 0.7), -0.2, 1.05)
    return (light + rgb(left_rim) * facing((-1, 0.35, -0.5), 0.1, 0.8) + rgb(right_rim) * facing((1, 0.35, -0.5), 0.1, 0.8)) / 2


def _cast_on(receiver, piece, without, solids, lamps, mood, lift):
    origin, normal = receiver.corners[0], receiver.normals[0]
    axes, size = unit(receiver.corners[[1, 3]] - origin), _sizes(receiver.corners)
    points = np.vstack([quad.corners for quad in piece.all_quads()]) - origin
    reached = [((point @ axes.T), 0.9) for point in points[abs(points @ normal - 0.6) < 0.65]]
    reached += [
        ((lamp.place - origin) @ axes.T, lamp.reach) for lamp in piece.lamps if 0 < (lamp.place - origin) @ normal < lamp.reach
    ]
    if not reached:
        return None
    wanted = np.min([at - margin for at, margin in reached], 0), np.max([at + margin for at, margin in reached], 0)
    low, high = np.maximum(wanted[0], 0), np.minimum(wanted[1], size)
    if (high - low < 0.2).any():
        return None
    columns, rows = ((high - low) * CAST_DENSITY).astype(int) + 2
    flat = np.stack(np.meshgrid(np.linspace(low[0], high[0], columns), np.linspace(low[1], high[1], rows)), -1)
    points = origin + np.clip(flat, 0.02, size - 0.02).reshape(-1, 2) @ axes + 0.02 * normal
    normals = np.tile(normal, (len(points), 1))
    albedo = (rgb(receiver.paint.color) * (1 if receiver.paint.picture is None else receiver.paint.picture.mean((0, 1)))) ** 2.2

    def shown(solids, lamps):
        light, shine = _direct(points, normals, solids, lamps)
        linear = albedo * (light + _ambient(points, normals, solids, mood)[0]) + receiver.paint.gloss * shine
        return ndimage.gaussian_filter(_shown(linear).reshape(rows, columns, 3), (0.9, 0.9, 0), mode="nearest")

    before, after = shown(without, lamps), shown(solids, lamps + piece.lamps)
    darkening = np.clip(1 - (after / np.maximum(before, 0.02)).min(-1, keepdims=True), 0, 0.85)
    patch = np.dstack([np.maximum(after - before * (1 - darkening), 0), darkening])
    patch *= np.clip(np.minimum(flat - wanted[0], wanted[1] - flat).min(-1, keepdims=True) / 0.35, 0, 1)
    patch = np.maximum(patch - CAST_LEAST, 0)
    matters = patch.max(-1) > 0.004
    if patch.max() < 0.05:
        return None
    kept = tuple(slice(max(found.min() - 1, 0), found.max() + 2) for found in np.nonzero(matters))
    corners = origin + flat[kept][[0, 0, -1, -1], [0, -1, -1, 0]] @ axes + lift * normal
    return Quad(corners, receiver.normals, Paint(material="cast")), patch[kept]


def casts(piece, shell, without, solids, mood):
    """What a piece adds to the shell's light and takes from it: colours to add, and in alpha the share that is lost."""
    found = (_cast_on(quad, piece, without, solids, shell.lamps, mood, lift=0.012) for quad in shell.quads if quad.paint.receives)
    return [cast for cast in found if cast]
