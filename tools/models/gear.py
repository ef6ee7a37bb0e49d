"""Glasses, headsets, jewellery and the scarf: tubes and turned parts, coloured at their vertices."""
import numpy as np

import worn
from paint import rgb
from shapes import arc, step, turn, unit, vec
from surface import Surface, together

BLACK, CHARCOAL, STEEL, GOLD, IVORY = "1E1F26", "3C3F4A", "C4CAD6", "F0BE48", "E8EAF0"


def skinned(rings, colour, closed=False):
    """The surface over rings of equally many points. Its tags are its colour."""
    count, sides = np.shape(rings)[:2]
    triangles = []
    for ring in range(count if closed else count - 1):
        here, ahead = ring * sides, (ring + 1) % count * sides
        for a, b in zip(range(sides), np.roll(range(sides), -1)):
            triangles += [(here + a, here + b, ahead + b), (here + a, ahead + b, ahead + a)]
    if not closed:
        last = (count - 1) * sides
        triangles += [t for i in range(1, sides - 1) for t in ((0, i + 1, i), (last, last + i, last + i + 1))]
    return Surface(np.reshape(rings, (-1, 3)), triangles, [int(colour, 16)] * len(triangles))


def circle(count, phase=0):
    angles = (np.arange(count) + phase) * 2 * np.pi / count
    return np.cos(angles), np.sin(angles)


def tube(points, radii, colour, across=(0, 0, 1), width=None, sides=4, closed=False):
    """`width` is the radius in the direction `across`, for a band."""
    points = np.float32(points)
    along = unit(np.roll(points, -1, 0) - np.roll(points, 1, 0) if closed else np.gradient(points, axis=0))
    second = unit(np.cross(along, across))
    first = np.cross(second, along) * np.reshape(radii if width is None else width, (-1, 1))
    x, y = circle(sides, 0.5)
    rings = points[:, None] + first[:, None] * x[:, None] + (second * np.reshape(radii, (-1, 1)))[:, None] * y[:, None]
    return skinned(rings, colour, closed)


def turned(centre, profile, colour, sides=10, tall=1):
    """About x. The profile is a list of (x, radius)."""
    y, z = circle(sides)
    return skinned([vec(*centre) + np.column_stack([y * 0 + x, y * r * tall, z * r]) for x, r in profile], colour)


def bead(centre, radius, colour):
    return turned(centre, [(-radius, radius * 0.3), (0, radius), (radius, radius * 0.3)], colour, sides=5)


def pair(*parts):
    return together(*parts).with_mirror_image()


def on_front(x, y):
    """The curved plane of the lenses, clear of brow and cheeks."""
    x, y = np.broadcast_arrays(x, y)
    return np.column_stack([x, y, 0.094 - 3.2 * x * x])


def lens_outline(width, height, squareness, taper=0):
    x, y = (np.sign(t) * np.abs(t) ** squareness for t in circle(12, 0.5))
    return on_front(0.0345 + width * x * (1 + taper * y), -0.002 + height * y)


def frame(outline, radius, colour):
    """Bridge and temples for lenses of that outline."""
    inner, outer = outline[:, 0].min(), outline[:, 0].max()
    bridge = tube(on_front(vec(-inner - 0.001, 0, inner + 0.001), vec(0.004, 0.007, 0.004)), radius, colour)
    temple = [on_front(outer - 0.001, 0.007)[0], (0.066, 0.008, 0.07), (0.078, 0.013, 0.012), (0.076, 0.012, -0.014)]
    return together(bridge, pair(tube(temple, radius * 0.9, colour, across=(0, 1, 0))))


def rimmed(outline, radius, colour):
    return together(pair(tube(outline, radius, colour, closed=True)), frame(outline, radius, colour))


def square():
    return rimmed(lens_outline(0.0245, 0.016, 0.45, 0.05), 0.0034, BLACK)


def round():
    return rimmed(lens_outline(0.0225, 0.0215, 1), 0.0026, "B8862C")


def browline():
    outline = lens_outline(0.024, 0.0165, 0.65, 0.1)
    brow = tube(outline[:6], vec(0.004, 0.0052, 0.0046, 0.0044, 0.004, 0.003), "A8281E")
    return together(pair(brow, tube(outline[[*range(5, 12), 0]], 0.0015, STEEL)), frame(outline, 0.0028, "A8281E"))


def shades():
    outline = lens_outline(0.0265, 0.018, 0.6, 0.12)
    middle = outline.mean(0) + vec(0, 0, 0.004)
    lens = skinned([outline, middle + (outline - middle) * 0.5], "1C2C48")
    upper_rim = tube(outline[[11, *range(7)]], 0.003, BLACK)
    return together(pair(lens, upper_rim), frame(outline, 0.003, BLACK))


EAR = vec(0, -0.008, -0.004)


def headband(colour, width):
    """It clears the hair; its thick cushion reaches down to a bald head."""

    def bow(degrees, x, y):
        return np.column_stack(
            [np.sin(np.radians(degrees)) * x, 0.024 + np.cos(np.radians(degrees)) * y, degrees * 0 - 0.006]
        )

    band = tube(bow(np.linspace(-96, 96, 13), 0.102, 0.113), 0.0042, colour, width=width)
    cushion = tube(
        bow(np.linspace(-48, 48, 5), 0.088, 0.099),
        vec(0.008, 0.014, 0.014, 0.014, 0.008),
        BLACK,
        width=width * 0.8,
        sides=6,
    )
    return together(band, cushion)


def ear_cups(radius, reach, shell, badge, tall=1.15):
    cushion = turned(EAR, [(0.066, radius * 0.85), (0.084, radius * 1.04), (0.096, radius * 0.95)], BLACK, tall=tall)
    cup = turned(EAR, [(0.094, radius), (reach - 0.006, radius * 0.95), (reach, radius * 0.66)], shell, tall=tall)
    return pair(
        cushion, cup, turned(EAR, [(reach - 0.001, radius * 0.56), (reach + 0.002, radius * 0.46)], badge, tall=tall)
    )


def microphone(tip):
    boom = arc((0.104, -0.024, 0.012), (0.098, -0.066, 0.088), (0.046, -0.07, 0.104), 5)
    foam = tube(
        [boom[-1] + vec(-0.007, 0, 0.002) * i for i in range(4)],
        vec(0.003, 0.0068, 0.0068, 0.003),
        tip,
        (0, 1, 0),
        sides=5,
    )
    return together(tube(boom, 0.0028, CHARCOAL, (0, 1, 0)), foam)


def pro():
    return together(headband(CHARCOAL, 0.016), ear_cups(0.03, 0.114, CHARCOAL, "FF7A1A"), microphone(BLACK))


def studio():
    return together(headband(IVORY, 0.019), ear_cups(0.034, 0.12, IVORY, "2F7BFF", tall=1.05))


def neckband():
    angles = np.radians(np.linspace(-84, 84, 9))
    band = np.column_stack([0.102 * np.sin(angles), -0.008 - 0.034 * np.cos(angles), -0.008 - 0.085 * np.cos(angles)])
    return together(
        tube(band, 0.004, BLACK, (0, 1, 0), width=0.008), ear_cups(0.024, 0.11, "38C860", BLACK), microphone("38C860")
    )


def hoop(centre, radius, thickness, colour, facing):
    x, y = circle(8)
    rotation = turn(y=facing)
    points = vec(*centre) + np.column_stack([x, y, x * 0]) * radius @ rotation.T
    return tube(points, thickness, colour, rotation @ vec(0, 0, 1), sides=3, closed=True)


def studs():
    return pair(bead((0.077, -0.029, 0.005), 0.0048, IVORY))


def hoops():
    return pair(hoop((0.077, -0.04, 0.003), 0.0095, 0.0022, GOLD, 25))


def nose():
    """A ring through the septum, large enough to stay in a nose that is turned up or down."""
    return hoop((0, -0.0435, 0.0915), 0.0072, 0.0016, STEEL, 0)


def eyebrow():
    ends = vec((0.047, 0.033, 0.067), (0.05, 0.016, 0.066))
    bar = tube([ends[0], ends.mean(0) - vec(0.004, 0, 0.008), ends[1]], 0.0016, STEEL, (1, 0, 0), sides=3)
    return together(bar, *(bead(end, 0.004, STEEL) for end in ends))


def scarf():
    """Two coils, the lower one hanging onto the chest. It turns with the head, so it has no loose ends."""
    z, x = circle(12)

    def coil(height, radius, thickness, hang, colour):
        front = step(-0.6, 1, z)
        points = np.column_stack([x * radius, height - hang * front, -0.016 + z * (radius + 0.3 * hang * front)])
        return tube(points, thickness * 0.8, colour, (0, 1, 0), width=thickness, sides=5, closed=True)

    return together(coil(-0.102, 0.05, 0.017, 0.026, "C8303A"), coil(-0.119, 0.068, 0.02, 0.036, "8C1E2C"))


# Folder, attach point, gloss, and what lies there.
KINDS = [
    ("glasses", worn.NOSE, 0.7, [square, round, browline, shades]),
    ("headsets", worn.TOP, 0.45, [pro, studio, neckband]),
    ("earrings", worn.TOP, 1, [studs, hoops]),
    ("piercings", worn.CHIN, 1, [nose]),
    ("piercings", worn.NOSE, 1, [eyebrow]),
    ("scarves", worn.CHIN, 0.1, [scarf]),
]


def make():
    for folder, attach_point, gloss, makers in KINDS:
        for name, maker in worn.chosen(makers):
            surface = maker()
            colours = np.zeros_like(surface.points)
            colours[surface.triangles] = np.array([rgb(f"{tag:06X}") for tag in surface.tags])[:, None]
            worn.save(f"{folder}/{name}", attach_point, surface, [folder], colours)
            worn.save_material(f"{folder}/{folder}", gloss, picture=False)
