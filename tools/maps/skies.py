"""A map's sky: a picture that goes once round, from just below the horizon to the zenith."""

import numpy as np
from scipy import ndimage

from rays import unit
from scene import rgb
from tilings import noise, over, ramp

WIDTH, HEIGHT, LOWEST = 2048, 512, -4
ELEVATION = np.linspace(90, LOWEST, HEIGHT)[:, None] * np.ones(WIDTH)
BEARING = np.ones((HEIGHT, 1)) * np.arange(WIDTH) * 360 / WIDTH


def direction(bearing, elevation):
    """From degrees east of north, and above the horizon."""
    bearing, elevation = np.radians(bearing), np.radians(elevation)
    return np.stack([np.sin(bearing) * np.cos(elevation), np.sin(elevation), np.cos(bearing) * np.cos(elevation)], -1)


def sky(zenith, middle, horizon, sun, glow, cloud, cloud_shade, cover=0.4, stars=0):
    """`sun` is a bearing and an elevation; at night it is the moon."""
    picture = over(over(np.ones((HEIGHT, WIDTH, 3)) * rgb(horizon), middle, ramp(ELEVATION, 0, 24)), zenith, ramp(ELEVATION, 14, 62))
    rays = direction(BEARING, ELEVATION)
    away = np.degrees(np.arccos(np.clip(rays @ direction(*sun), -1, 1)))
    picture = over(picture, glow, 0.7 * np.exp(-away / 17))
    twinkle = np.random.default_rng(0).random(away.shape) ** 2
    picture = over(picture, "#FFFFFF", stars * (noise(600, 1, shape=away.shape) > 3.1) * twinkle * ramp(ELEVATION, 15, 35))
    picture = over(picture, "#FFFDF0", ramp(away, 2.0, 1.6))

    # Clouds lie on a plane overhead, so they crowd towards the horizon.
    field, plane = noise(4, 2, roughness=0.95), rays[..., [0, 2]] / (rays[..., 1:2] + 0.22) * 62
    sample = lambda places: ndimage.map_coordinates(field, np.moveaxis(places, -1, 0), order=1, mode="grid-wrap")
    thickness, sunwards = sample(plane), sample(plane + 3 * unit(direction(*sun)[[0, 2]]))
    clouds = over(np.ones_like(picture) * rgb(cloud_shade), cloud, ramp(thickness - sunwards - 0.25 * thickness, -0.9, 0.3))
    share = 0.92 * ramp(thickness, 1.3 - 2.4 * cover, 2.4 - 2.4 * cover) * ramp(ELEVATION, 2, 14)
    return picture + (clouds - picture) * share[..., None]


def with_mountains(picture, degrees, color, haze, peaks=None, seed=0):
    ridge = degrees * (1 + 0.26 * noise(5, seed, roughness=0.5, shape=(2, WIDTH))[0])
    slopes = noise(60, seed, 1.6, shape=ELEVATION.shape)
    body = np.ones_like(picture) * rgb(color) * (1 + 0.045 * slopes)[..., None]
    if peaks:
        body = over(body, peaks, ramp(ELEVATION / ridge + 0.16 * slopes, 0.6, 0.8))
    body = over(body, haze, ramp(ELEVATION, degrees, 0))
    return picture + (body - picture) * ramp(ELEVATION - ridge, 0.12, -0.12)[..., None]


def with_city(picture, degrees, color, haze, windows=None, seed=0):
    random = np.random.default_rng(seed)
    widths = random.integers(14, 44, WIDTH)
    number = np.repeat(np.arange(WIDTH), widths)[:WIDTH]
    roofs = (degrees * (0.45 + random.random(WIDTH) ** 2))[number]
    body = np.ones_like(picture) * rgb(color) * random.normal(1, 0.06, WIDTH)[number][:, None]
    if windows:
        rows, columns = np.indices(ELEVATION.shape)
        lit = (random.random((HEIGHT, WIDTH)) < 0.3)[rows // 3, columns // 4] & (rows % 3 == 0) & (columns % 4 < 2)
        body = over(body, windows, 0.7 * lit)
    return np.where((ELEVATION < roofs)[..., None], over(body, haze, ramp(ELEVATION, degrees, 0)), picture)
