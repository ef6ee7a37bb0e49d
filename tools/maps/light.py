"""Bakes sun, sky, lamps and what bounces between the quads into one picture, in which each quad has a patch."""

from dataclasses import dataclass

import numpy as np
from scipy import ndimage

import tilings
from rays import Obstacles, unit
from scene import rgb
from skies import direction

WIDTH = 1024
BRIGHTEST = 1.6  # what white in the picture multiplies by; scenery.glsl has the same figure
RAYS, BOUNCES = 28, 3
SKY, INSIDE = -1, -2  # in place of the sample that a ray meets


@dataclass
class Daylight:
    sun: tuple  # bearing and elevation
    sun_color: str
    sun_power: float
    sky_color: str
    sky_power: float
    least: str  # the light that reaches even the darkest corner


class Samples:
    """A grid of points on each quad, its edges included, so that patches need no margin."""

    def __init__(self, quads):
        self.corners = np.array([quad.corners for quad in quads], np.float32)
        edges = np.linalg.norm(self.corners - np.roll(self.corners, -1, 1), axis=2)
        sizes = np.maximum(edges[:, :2], edges[:, 2:])
        densities = np.array([[0 if quad.paint.glows else quad.density] for quad in quads])
        self.counts = np.clip(np.round(sizes * densities).astype(int) + 1, 2, 512)
        self.first = np.concatenate([[0], np.cumsum(self.counts.prod(1))])
        self.quad = np.repeat(np.arange(len(quads)), self.counts.prod(1))
        row, column = np.divmod(np.arange(len(self.quad)) - self.first[self.quad], self.counts[self.quad, 0])
        self.grid = np.stack([column, row], 1)
        self.inset = np.minimum(0.04 / sizes, 0.25)[self.quad]
        self.normals = unit(self._blend(np.array([quad.normals for quad in quads], np.float32), 0)).astype(np.float32)
        self.faces = unit([quad.normals.sum(0) for quad in quads]).astype(np.float32)
        self.points = self.shifted(0)

    def _blend(self, values, shift):
        across, up = np.clip((self.grid + shift) / (self.counts[self.quad] - 1), self.inset, 1 - self.inset).T[..., None]
        a, b, c, d = (values[self.quad, corner] for corner in range(4))
        return (a + (b - a) * across) * (1 - up) + (d + (c - d) * across) * up

    def shifted(self, shift):
        """The points, moved by a share of the grid's step, a little above their quads."""
        return (self._blend(self.corners, np.asarray(shift)) + 0.025 * self.faces[self.quad]).astype(np.float32)

    def patch(self, values, quad):
        columns, rows = self.counts[quad]
        return values[self.first[quad]:self.first[quad + 1]].reshape(rows, columns, -1)


def _sunlight(samples, obstacles, daylight):
    sun = direction(*daylight.sun)
    facing = np.nonzero(samples.normals @ sun > 0)[0]
    seen = np.zeros(len(samples.points))
    for across, up in ((-0.5, -0.17), (0.17, -0.5), (0.5, 0.17), (-0.17, 0.5), (0, 0)):
        points = samples.shifted((across, up))[facing]
        seen[facing] += obstacles.is_clear(points, points + 200 * direction(*np.add(daylight.sun, (up, across)))) / 5
    return (seen * np.maximum(samples.normals @ sun, 0))[:, None] * rgb(daylight.sun_color) ** 2.2 * daylight.sun_power


def _lamplight(samples, obstacles, lamps):
    light, random = np.zeros(samples.points.shape), np.random.default_rng(0)
    for lamp in lamps:
        near = np.nonzero(abs(samples.points[:, 0] - lamp.place[0]) < lamp.reach)[0]
        towards = lamp.place - samples.points[near]
        distance = np.linalg.norm(towards, axis=1)
        strength = (samples.normals[near] * towards).sum(1) / distance / (distance ** 2 + 2)
        strength *= np.maximum(1 - (distance / lamp.reach) ** 3, 0)
        near, strength = near[strength > 0], strength[strength > 0]
        seen = obstacles.is_clear(samples.points[near], lamp.place + random.uniform(-0.05, 0.05, (len(near), 3)))
        light[near] += (strength * seen)[:, None] * lamp.color
    return light


def _surroundings(samples, obstacles, opaque):
    """For each of a sample's rays the sample that it meets, SKY, or INSIDE for the back of a quad."""
    normals = samples.normals
    right = unit(np.cross(normals, np.where(abs(normals[:, 1:2]) < 0.9, (0, 1, 0), (1, 0, 0)))).astype(np.float32)
    up = np.cross(normals, right)
    # Neighbours look in directions that complete each other, so that a small blur hides the grain.
    turn, rise = ((samples.grid @ steps % 1).astype(np.float32)[:, None] for steps in ((0.7549, 0.5698), (0.382, 0.8566)))
    met = np.empty((RAYS, len(normals)), np.int32)
    for ray in range(RAYS):
        spread, angle = np.sqrt((ray + rise) / RAYS), ray * 2.39996 + turn * 2 * np.pi
        rays = (right * np.cos(angle) + up * np.sin(angle)) * spread + normals * np.sqrt(np.maximum(1 - spread ** 2, 0.002))
        hit, places = obstacles.hits(samples.points, rays)
        quad = opaque[hit]
        column, row = np.round(np.clip(places, 0, 1) * (samples.counts[quad] - 1)).astype(int).T
        met[ray] = samples.first[quad] + row * samples.counts[quad, 0] + column
        met[ray, np.einsum("ij,ij->i", samples.faces[quad], rays) > 0] = INSIDE
        met[ray, hit < 0] = np.where(rays[hit < 0, 1] > -0.1, SKY, INSIDE)
    return met


def _grime(samples):
    """Large blots and streaks, which hide how the pictures repeat."""
    field, (x, y, z) = tilings.noise(12, 30, roughness=0.8), samples.points.T
    at = lambda rows, columns: ndimage.map_coordinates(field, [rows, columns], order=1, mode="grid-wrap")
    upright = 1 - abs(samples.normals[:, 1])
    blots, streaks = at(7 * (z + y), 7 * (x - 0.6 * y)), at(3 * y, 22 * (x + z))
    return 1 + blots[:, None] * (0.07, 0.08, 0.095) + (0.06 * streaks * upright)[:, None]


def _smoothed(values, weights, sigma):
    """Blurs what is known, and spreads it over the samples that are buried."""
    known = weights[..., 0] > 0
    if not known.all():
        values = values[tuple(ndimage.distance_transform_edt(~known, return_distances=False, return_indices=True))]
    return ndimage.gaussian_filter(values, (sigma, sigma, 0), mode="nearest")


def _pack(sizes):
    """Shelves, the tallest first. Gives each patch's corner, and the height of all."""
    places, x, y, shelf = np.zeros_like(sizes), 0, 0, 0
    for index in np.lexsort((-sizes[:, 0], -sizes[:, 1])):
        if x + sizes[index, 0] > WIDTH:
            x, y, shelf = 0, y + shelf, 0
        places[index] = x, y
        x, shelf = x + sizes[index, 0], max(shelf, sizes[index, 1])
    return places, y + shelf


def bake(scene, daylight, albedo_of):
    """The quads that aren't buried, their corners' places in the picture, and the picture."""
    quads, samples = scene.quads, Samples(scene.quads)
    opaque = np.array([index for index, quad in enumerate(quads) if not quad.paint.is_see_through])
    obstacles = Obstacles(samples.corners[opaque])
    direct = _sunlight(samples, obstacles, daylight) + _lamplight(samples, obstacles, scene.lamps)
    met = _surroundings(samples, obstacles, opaque)
    outside = (met != INSIDE).sum(0)[:, None]
    is_open = outside > 0.6 * RAYS

    albedo = np.array([albedo_of(quad.paint) ** 2.2 for quad in quads])[samples.quad]
    glows = np.array([[quad.paint.glows] for quad in quads])[samples.quad]
    sky, indirect = rgb(daylight.sky_color) ** 2.2 * daylight.sky_power, 0
    for _ in range(BOUNCES):
        leaving = np.minimum(albedo * np.where(glows, 1.5, direct + indirect), 1.2)
        leaving = np.vstack([leaving, np.zeros(3), sky]).astype(np.float32)
        indirect = sum(leaving.take(rays, 0) for rays in met) / np.maximum(outside, 1)
    indirect += rgb(daylight.least) ** 2.2
    grime = _grime(samples)

    kept = [index for index in range(len(quads)) if samples.patch(is_open, index).any()]
    patches = []
    for index in kept:
        weights = samples.patch(is_open, index)
        light = _smoothed(samples.patch(direct, index), weights, 0.45) + _smoothed(samples.patch(indirect, index), weights, 1.25)
        light = np.maximum(light * samples.patch(grime, index), 0)
        shown = (light / (1 + light / 5.5)) ** (1 / 2.2) * 1.06
        patches.append(np.full_like(shown, 1.2) if quads[index].paint.glows else shown)

    # A tall patch is laid on its side.
    lying = [patch.swapaxes(0, 1) if len(patch) > patch.shape[1] else patch for patch in patches]
    places, height = _pack(np.array([patch.shape[1::-1] for patch in lying]))
    picture, uv = np.zeros((height, WIDTH, 3)), []
    for patch, laid, (x, y) in zip(patches, lying, places):
        picture[y:y + len(laid), x:x + laid.shape[1]] = laid / BRIGHTEST
        corners = np.array([(0, 0), (1, 0), (1, 1), (0, 1)]) * (np.array(patch.shape[1::-1]) - 1)
        uv.append(((corners if laid is patch else corners[:, ::-1]) + (x + 0.5, y + 0.5)) / (WIDTH, height))
    return [quads[index] for index in kept], np.array(uv), picture
