"""What several weapons are made of. Places are (z, y) in millimetres, as seen from the side with the muzzle right."""
import collections

import numpy as np

from machined import MILLIMETRE, bar, moulded, plate, strip, turned
from paint import between, inside
from shapes import arc, step, turn

# `relief(z, y)` is the height of fine details in millimetres. `shown` makes the whole model of the painted surface.
Weapon = collections.namedtuple("Weapon", "parts relief muzzle left_hand shown", defaults=[None, None, None])


def trigger(z, y, length=62):
    """The trigger in its guard, hanging from height y."""
    front = z + length
    return [
        strip(
            "polymer",
            12,
            5.5,
            (front, y + 2),
            *arc((front, y - 18), (front, y - 33), (front - 15, y - 33), 5),
            (z + 12, y - 33),
            (z - 12, y - 28)
        ),
        strip("chrome", 6, 5, (z + 18, y + 2), (z + 18, y - 11), (z + 23, y - 20), (z + 31, y - 25)),
    ]


def pistol_grip(finish):
    return moulded(
        finish,
        30,
        6,
        (26, 44),
        (18, 4),
        (14, -10),
        (16, -18),
        (6, -26),
        (-6, -68),
        (-56, -56),
        (-24, 18, 14),
        (-40, 44),
    )


def rail(back, front, y):
    """A toothed rail that lies on height y."""
    teeth = [
        (z + along, y + up)
        for z in np.arange(back, front - 10, 16)
        for along, up in ((0, 9), (10, 9), (10, 5), (16, 5))
    ]
    return plate("black", 20, 0.6, (teeth[-3][0], y - 2), (back, y - 2), *teeth[:-2])


def curved_magazine(back, front, y, drop, sweep, finish="magazine"):
    """Hangs from height y and bends forwards by `sweep`; with its floor plate."""
    rear = arc((back, y), (back, y - drop * 0.6), (back + sweep, y - drop), 7)
    along = (rear[-1] - rear[-2]) / np.linalg.norm(rear[-1] - rear[-2])
    across = np.float32((-along[1], along[0]))
    toe = rear[-1] + across * (front - back)
    fore = arc((front, y), (front, (y + toe[1]) / 2), toe, 7)
    heel, toe = rear[-1] - across * 3, toe + across * 3
    floor = plate("black", 29, 1.5, heel - along * 3, toe - along * 3, toe + along * 6, heel + along * 6)
    return [plate(finish, 25, 3, *rear, *fore[::-1]), floor]


def barrel(y, back, front, radius=8):
    """Ends in a flash hider."""
    hider = radius + 3
    profile = (back, radius), (front - 48, radius), (front - 46, hider), (front, hider), (front + 1, 6), (front - 12, 5)
    return turned("black", y, *profile)


def silencer(y, back, front, radius):
    return [
        turned("steel", y, (back + 10, radius), (front - 10, radius), sides=16),
        turned("black", y, (back, radius * 0.6), (back + 4, radius * 0.9), (back + 11, radius * 0.9), sides=16),
        turned("black", y, (front - 11, radius * 0.94), (front, radius * 0.9), (front, 5), (front - 8, 4), sides=16),
    ]


def scope(y, back, front, radius, mounts):
    """A sight on height y with a bell of that radius, turrets, and a ring at each z of `mounts`."""
    middle, tube = np.mean(mounts), radius * 0.58
    eyepiece = (back + 3, tube), (back, tube + 5), (back + 46, tube + 5), (back + 62, tube)
    bell = (front - 84, tube), (front - 46, radius), (front, radius), (front - 4, radius - 4)
    knob = turned("black", 0, (0, 9), (20, 9), (21, 11), (30, 11))
    return [
        turned("steel", y, *eyepiece, *bell, sides=16),
        turned("glass", y, (front - 8, radius - 3), (front - 2, radius - 3), (front + 2, 8), sides=16),
        turned("glass", y, (back - 1, 6), (back + 1, tube), (back + 6, tube)),
        *[knob.placed(np.float32((0, y, middle)) * MILLIMETRE, rotation=way) for way in (turn(x=-90), turn(y=-90))],
        *[turned("black", y, (z - 9, tube + 4), (z + 9, tube + 4)) for z in mounts],
        *[bar("black", 22, 2, (z - 8, z + 8), (y - 42, y - 8)) for z in mounts],
    ]


def studs(z, y, places, radius=2.6):
    return np.max([inside(np.hypot(z - a, y - b) - radius, 1.2) for a, b in places], 0)


def ribs(along, spacing):
    return step(-0.6, 0.6, np.sin(along * 2 * np.pi / spacing))


def area(z, y, z_range, y_range):
    return between(z, *z_range, 0.8) * between(y, *y_range, 0.8)


def slots(z, y, z_range, y_range, spacing):
    return ribs(z - z_range[0], spacing) * area(z, y, z_range, y_range)


def chequering(z, y, z_range, y_range, spacing=7, rake=0.35):
    """A field of small diamonds that leans as a grip does."""
    return 0.4 * ribs(z + y, spacing) * ribs(z - y, spacing) * area(z - y * rake, y, z_range, y_range)
