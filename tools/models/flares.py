"""Flat, unlit things: the muzzle flash, 1 long along +z; the ground under a fire and a shadow, 1 wide."""
import numpy as np

import gltf
from baking import clouds
from paint import MODELS, gradient, save, square
from shapes import step
from surface import Surface, together

MATERIAL = """<material shader="matcap" blend="Alpha" cull="None">
  <texture name="_Diffuse" value="models/soldiers/{name}"/>
</material>
"""
FLOOR = [(-0.5, 0, -0.5), (0.5, 0, -0.5), (0.5, 0, 0.5), (-0.5, 0, 0.5)]


def _quad(corners, left=0, right=1):
    quad = Surface(corners, [(0, 1, 2), (0, 2, 3)])
    quad.uv = np.float32([(left, 0), (right, 0), (right, 1), (left, 1)])[quad.triangles]
    return quad


def _glowing(heat):
    return np.dstack([gradient(heat, "FF5A10", "FF9A28", "FFDC78", "FFFBE8", "FFFFFF"), step(0, 0.4, heat)])


def _flash():
    """A star that is seen from ahead and behind, and two crossed tongues."""
    x, y = square(128)
    angle, radius = np.arctan2(y, x), np.hypot(x, y)
    reach = 0.42 + 0.55 * np.abs(np.cos(angle * 2.5)) ** 5 * (0.8 + 0.2 * np.sin(angle * 2)) + 0.08 * np.cos(angle * 15)
    along = (x + 1) / 2
    width = 1e-3 + np.sin(np.pi * along**0.55) * (0.55 + 0.45 * clouds(x, y, 0.22, 2))
    heats = 1 - radius / reach, (1 - np.abs(y) / width) * (1 - along**2)
    star = _quad([(-0.4, -0.4, 0.15), (0.4, -0.4, 0.15), (0.4, 0.4, 0.15), (-0.4, 0.4, 0.15)], 0, 0.5)
    tongues = [_quad([(-a, -b, 0), (-a, -b, 1), (a, b, 1), (a, b, 0)], 0.5, 1) for a, b in ((0.26, 0), (0, 0.26))]
    return together(star, *tongues), _glowing(np.clip(np.hstack(heats), 0, 1))


def _embers():
    x, y = square(128)
    within = 1 - np.hypot(x, y) * (1 + 0.45 * clouds(x, y, 0.35, 2))
    heat = np.clip(within * 2.2, 0, 1) * step(0.25, 0.75, clouds(x, y, 0.16, 3, seed=3))
    picture = np.dstack([gradient(heat, "16100C", "6A1C08", "E85A10", "FFB040"), 0.9 * step(0, 0.22, within)])
    return _quad(FLOOR), picture


def _shadow():
    alpha = 0.45 * step(1, 0.2, np.hypot(*square(64)))
    return _quad(FLOOR), alpha[..., None] * (0, 0, 0, 1)


def make():
    for name, (surface, picture) in (("flash", _flash()), ("embers", _embers()), ("shadow", _shadow())):
        file = gltf.File()
        file.node(name, mesh=file.mesh(name, surface, [name]))
        file.save(f"soldiers/{name}")
        save(f"soldiers/{name}", picture)
        (MODELS / f"soldiers/{name}.material").write_text(MATERIAL.format(name=name))
