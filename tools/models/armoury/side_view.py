"""A weapon's pictures are twice as wide as high and show it from the side, muzzle right, so a pattern that knows
nothing of the weapon still runs on from stock to muzzle. Both sides share these texels. Tops, ends and what is never
painted lie in the room around, as near to their own place along the weapon as they can."""
import numpy as np
from PIL import Image, ImageDraw, ImageFilter

from machined import FINISHES, MILLIMETRE
from paint import blurred
from shapes import unit

WIDTH, HEIGHT = 1024, 512
_CELL = 4  # texels; islands are packed on this grid
_PAINTED = np.array([finish.painted for finish in FINISHES.values()])
# By the axis that a face looks along: which coordinates become u and v.
_PLANES = np.array([(2, 1), (2, 0), (0, 1)])


class SideView:
    """Lays out `surface`, whose `slots` number its parts, and knows the covered texels: their `points` in metres, `z`
    and `y` in millimetres and their `finish` by number, a row each. If not `two_sided`, only -x is seen in place."""

    def __init__(self, surface, two_sided):
        self.surface = surface
        corners = surface.points[surface.triangles]
        facing = unit(np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0]))
        axis = np.abs(facing * (2.2 if two_sided else 3, 1, 1)).argmax(1)
        sign = np.sign(facing[np.arange(len(axis)), axis])
        shared = (axis == 0) & (two_sided | (sign < 0))
        islands = surface.slots * 6 + axis * 2 + ((sign > 0) & ~shared)
        flat = np.take_along_axis(corners, _PLANES[axis][:, None], 2)
        pixels = self._packed(flat, corners[..., [2, 1]], islands, shared & _PAINTED[surface.tags // 2])
        surface.uv = np.float32(pixels / (WIDTH, HEIGHT))
        outwards = np.take_along_axis(corners, axis[:, None, None], 2)[..., 0] * sign[:, None]
        self._rasterize(pixels - 0.5, outwards - 1e-4 * sign[:, None])

    def _packed(self, flat, side, islands, in_place):
        low, high = side.min((0, 1)), side.max((0, 1))
        self.texels_a_metre = np.min(np.float32((WIDTH - 16, HEIGHT - 40)) / (high - low))
        home = (side - (low + high) / 2) * self.texels_a_metre + (WIDTH / 2, HEIGHT / 2)
        outline = Image.new("L", (WIDTH // _CELL, HEIGHT // _CELL))
        for triangle in home[in_place] / _CELL:
            ImageDraw.Draw(outline).polygon([tuple(corner) for corner in triangle], 1, 1)
        taken = np.array(outline.filter(ImageFilter.MaxFilter(3)))
        groups = [(islands == island) & ~in_place for island in np.unique(islands[~in_place])]
        groups.sort(key=lambda group: -np.ptp(flat[group], axis=(0, 1)).prod())
        for density in 0.88 ** np.arange(20):
            pixels = _around(taken.copy(), home, flat * self.texels_a_metre * density, groups)
            if pixels is not None:
                return pixels
        raise ValueError("The islands find no room")

    def _rasterize(self, triangles, outwards):
        """Where faces share a texel, the outermost has it."""
        owner, top = np.full((HEIGHT, WIDTH), -1), np.full((HEIGHT, WIDTH), -9.0)
        shares = np.full((HEIGHT, WIDTH, 3), 1 / 3, np.float32)
        for index, corners in enumerate(triangles):
            plane = np.column_stack([corners, np.ones(3)])
            if abs(np.linalg.det(plane)) < 1e-6:
                continue
            low, high = np.ceil(corners.min(0)).astype(int), corners.max(0).astype(int) + 1
            y, x = np.mgrid[low[1] : high[1], low[0] : high[0]]
            weights = np.stack([x, y, np.ones_like(x)], -1) @ np.linalg.inv(plane)
            depth = weights @ outwards[index]
            hit = (weights > -1e-5).all(-1) & (depth > top[y, x])
            at = y[hit], x[hit]
            owner[at], shares[at], top[at] = index, weights[hit], depth[hit]
        source = np.where(owner >= 0, np.arange(owner.size).reshape(owner.shape), -1)
        for shift, axis in [(1, 0), (-1, 0), (1, 1), (-1, 1)] * 5:
            source = np.where(source < 0, np.roll(source, shift, axis), source)
        self.covered = source >= 0
        owner, shares = owner.ravel()[source[self.covered]], shares.reshape(-1, 3)[source[self.covered]][..., None]
        corners = self.surface.triangles[owner]
        self.points = (self.surface.points[corners] * shares).sum(1)
        self.normals = unit((self.surface.normals[corners] * shares).sum(1))
        self.z, self.y = self.points[:, 2] / MILLIMETRE, self.points[:, 1] / MILLIMETRE
        self.finish, self.on_bevel = np.divmod(self.surface.tags[owner], 2)

    def made_of(self, *finishes):
        return np.isin(self.finish, [list(FINISHES).index(finish) for finish in finishes])

    def picture(self, values):
        """What no triangle covers gets the mean, so that small mip levels keep their colour."""
        picture = np.empty((HEIGHT, WIDTH) + values.shape[1:], np.float32)
        picture[:] = values.mean(0)
        picture[self.covered] = values
        return picture

    def softened(self, values, passes):
        return blurred(self.picture(np.float32(values)), passes)[self.covered]

    def normal_map(self, height):
        """From heights in millimetres, a row a texel."""
        rise_v, rise_u = np.gradient(self.picture(np.float32(height)) * MILLIMETRE * self.texels_a_metre)
        return unit(np.stack([-rise_u, -rise_v, np.ones_like(rise_u)], -1)) / 2 + 0.5


def _around(taken, home, flat, groups):
    """Every corner's place once each group of triangles has found free room; none if one doesn't."""
    pixels = home.copy()
    for group in groups:
        island = flat[group] - flat[group].min((0, 1))
        columns, rows = np.ceil((island.max((0, 1)) + 3) / _CELL).astype(int)
        sums = np.pad(taken.cumsum(0).cumsum(1), ((1, 0), (1, 0))).astype(int)
        free = np.argwhere(
            sums[rows:, columns:] - sums[:-rows, columns:] - sums[rows:, :-columns] + sums[:-rows, :-columns] == 0
        )
        if len(free) == 0:
            return None
        wanted = home[group].min((0, 1))[::-1] / _CELL
        row, column = free[(np.abs(free - wanted) @ (1, 4)).argmin()]
        taken[row : row + rows, column : column + columns] = 1
        pixels[group] = island + np.float32((column, row)) * _CELL + 1.5
    return pixels
