"""Pictures that tile, as arrays of red, green and blue from 0 to 1. Relief is painted in, as lit from above."""

import numpy as np
from scipy import ndimage, spatial

from scene import rgb

SIZE = 512
DOWN, ACROSS = np.indices((SIZE, SIZE)) / SIZE


def noise(cycles, seed=0, stretch=1, roughness=1.0, shape=(SIZE, SIZE)):
    """About -2 to 2, with `cycles` blots across and finer ones in them. `stretch` draws them out downwards."""
    down, across = np.meshgrid(np.fft.fftfreq(shape[0]) * shape[1], np.fft.rfftfreq(shape[1]) * shape[1], indexing="ij")
    frequency = np.hypot(down * stretch, across) / cycles
    spectrum = np.fft.rfft2(np.random.default_rng([seed, int(cycles)]).normal(size=shape))
    field = np.fft.irfft2(spectrum * frequency ** 2 / (1 + frequency ** 2) ** (2.45 - roughness / 2), shape)
    return field / field.std()


def ramp(values, low, high):
    share = np.clip((values - low) / (high - low), 0, 1)
    return share * share * (3 - 2 * share)


def over(picture, color, share):
    return picture + (rgb(color) - picture) * share[..., None]


def plain(color):
    return np.ones((SIZE, SIZE, 3)) * rgb(color)


def dimmed(picture, change):
    return picture * (1 + change)[..., None]


def embossed(picture, height, strength=1):
    slope = np.roll(height, -1, 0) - np.roll(height, 1, 0) + 0.5 * (np.roll(height, -1, 1) - np.roll(height, 1, 1))
    return dimmed(picture, np.clip(slope * strength, -0.5, 0.35))


def weathered(picture, amount=1, streaks=0):
    blots = 0.035 * noise(3, 1) + 0.025 * noise(24, 2) + 0.02 * noise(140, 3)
    return dimmed(picture, amount * blots - 0.13 * streaks * ramp(noise(18, 4, 9) + 0.6 * noise(3, 5), 0.2, 2.4))


def cracked(picture, amount=0.4, seed=0):
    distance, _ = _cells(14, seed, warp=0.012)
    return dimmed(picture, -amount * ramp(distance, 0.005, 0.001) * ramp(noise(2, seed + 6), 0, 1))


def _cells(count, seed, warp=0.003, squash=1):
    """For each texel how far the next cell's border is, and its own cell's number."""
    points = np.random.default_rng(seed).random((count, 2)) * (squash, 1)
    places = np.stack([(DOWN + warp * noise(9, seed + 7)) % 1 * squash, (ACROSS + warp * noise(9, seed + 8)) % 1], -1)
    distances, numbers = spatial.cKDTree(points, boxsize=(squash, 1)).query(places, 2)
    return distances[..., 1] - distances[..., 0], numbers[..., 0]


def _assorted(numbers, colors, spread, seed):
    random, count = np.random.default_rng(seed), numbers.max() + 1
    palette = np.array([rgb(color) for color in colors])[random.integers(len(colors), size=count)]
    return (palette * random.normal(1, spread, (count, 1)))[numbers]


def masonry(columns, rows, colors, joint, gap=1.5, stagger=0.5, spread=0.05, chipped=0.5, streaks=0.6, relief=0.3):
    """Bricks, tiles, slabs or panels. `gap` is half a joint's width in texels."""
    row = (DOWN * rows).astype(int)
    across = (ACROSS * columns + stagger * (row % 2)) % columns
    edge = SIZE * np.minimum((0.5 - abs(across % 1 - 0.5)) / columns, (0.5 - abs(DOWN * rows % 1 - 0.5)) / rows)
    edge = edge - chipped * np.maximum(noise(50, 9), 0)
    picture = over(_assorted(row * columns + across.astype(int), colors, spread, rows), joint, ramp(edge, gap + 0.6, gap - 0.6))
    return weathered(embossed(picture, ramp(edge, gap - 1, gap + 2.5) + 0.1 * chipped * noise(40, 10), relief), 1, streaks)


def chequered(count, first, second, joint):
    odd = ((DOWN * count).astype(int) + (ACROSS * count).astype(int)) % 2
    tiles = [masonry(count, count, [color], joint, 0.8, 0, 0.025, 0.2, 0, 0.15) for color in (first, second)]
    return np.where(odd[..., None], *tiles)


def stones(count, colors, joint, gap=0.004, relief=0.5):
    distance, numbers = _cells(count, 3)
    picture = over(_assorted(numbers, colors, 0.07, 3), joint, ramp(distance, gap * 1.6, gap * 0.4))
    return weathered(embossed(picture, ramp(distance, 0, gap * 5), relief))


def concrete(color, columns=0, rows=0, streaks=1):
    """With the seams and tie holes of its shuttering, if that is given."""
    if not columns:
        return cracked(weathered(embossed(plain(color), noise(60, 11), 0.025), 1.2, streaks), 0.25)
    picture = masonry(columns, rows, [color], rgb(color) * 0.6, 0.9, 0, 0.035, 0.5, streaks)
    hole = SIZE * np.hypot((ACROSS * columns * 2 % 1 - 0.5) / columns / 2, (DOWN * rows * 2 % 1 - 0.5) / rows / 2)
    return cracked(dimmed(picture, -0.4 * ramp(hole, 3.4, 2)), 0.2)


def plaster(color, under=None, worn=1.7):
    picture = concrete(color, streaks=0.7)
    if under is None:
        return picture
    bare = ramp(noise(2, 12, 0.7, 0.8), worn, worn + 0.05)
    return embossed(picture + (under - picture) * bare[..., None], -bare, 0.3)


def rock(colors, layers=5, relief=0.2):
    strata = noise(3, 13, 0.12) + 0.25 * noise(6, 14)
    picture = over(over(plain(colors[0]), colors[1], ramp(strata, -0.2, 1.2)), colors[2], ramp(strata, -0.5, -1.6))
    distance, numbers = _cells(layers * 9, 15, 0.005, 3)
    facets = np.random.default_rng(1).normal(size=numbers.max() + 1)[numbers]
    picture = dimmed(picture, 0.05 * facets - 0.22 * ramp(distance, 0.008, 0) * ramp(noise(4, 16), -1, 1))
    return weathered(embossed(picture, 0.8 * noise(6, 17, 0.5, 0.55) + 0.7 * ndimage.gaussian_filter(facets, 1, mode="wrap"), relief), 1, 0.5)


def ground(first, second, pebbles=None, bumps=0.3, share=0.12):
    picture = weathered(over(plain(first), second, ramp(noise(3, 18), -0.8, 1.6)), 0.7)
    picture = embossed(picture, 0.5 * noise(10, 19, roughness=0.7), bumps)
    if not pebbles:
        return picture
    distance, numbers = _cells(4200, 20)
    chosen = np.random.default_rng(2).random(4200)[numbers] < share * (1 + 0.8 * noise(4, 21))
    height = ramp(distance, 0.003, 0.008) * chosen
    return embossed(picture + (_assorted(numbers, pebbles, 0.1, 4) - picture) * height[..., None], height, 0.35)


def rusted(picture, amount, color="#7A4426"):
    return over(picture, color, 0.75 * ramp(noise(7, 22, 3) + 0.5 * noise(40, 23), 2.9 - amount, 3.9 - amount))


def ribbed(color, ribs=16, rust=0.8):
    wave = np.clip(2 * np.sin(ACROSS * ribs * 2 * np.pi), -1, 1)
    picture = dimmed(plain(color), 0.04 * wave + 0.5 * (np.roll(wave, 1, 1) - np.roll(wave, -1, 1)) / ribs * 5)
    return weathered(rusted(dimmed(picture, -0.3 * (DOWN < 0.006)), rust), 0.7, 0.9)


def planks(colors, count=10):
    boards = masonry(1, count, colors, rgb(colors[0]) * 0.35, 1.2, 0.37, 0.07, 0.3, 0)
    return dimmed(boards, 0.07 * noise(5, 24, 0.06))


def plates(color, count=2, rust=1.0):
    rivet = SIZE * np.hypot((ACROSS * count * 10 % 1 - 0.5) / count / 10, (DOWN * count % 1 - 0.05) / count)
    picture = masonry(count, count, [color], rgb(color) * 0.45, 1, 0.5, 0.06, 0.1, 0.8)
    return embossed(rusted(picture, rust), ramp(rivet, 4, 1), 0.5)


def leaves():
    return stones(900, ["#E8F0D8", "#B8C8A8", "#90A488", "#FFFFE0"], "#4A5A48", 0.004, 0.7)


def shared():
    """Near white, to be tinted: what the kit's parts and props are made of on every map."""
    scratches = 0.16 * ramp(noise(30, 25, 0.2) + noise(4, 26), 2.2, 3)
    return {"steel": rusted(weathered(dimmed(plain("#E6E6E6"), -scratches), 0.8, 0.6), 0.55, "#8A6A55"),
            "wood": planks(["#E8E0D6", "#D8CEC2"]), "ribbed": ribbed("#E2E2E2"), "stone": concrete("#E2E2E2"),
            "leaves": leaves(), "smooth": weathered(plain("#F4F4F4"), 0.3),
            "hazard": weathered(rusted(over(plain("#E8B820"), "#24221F", ramp(np.sin((ACROSS + DOWN) * 8 * np.pi), -0.06, 0.06)), 1))}
