"""What crates are made of, in millimetres. A part has a role, by which each kind of crate colours it."""
import numpy as np

from machined import MILLIMETRE, chamfered, turned
from shapes import turn

ROLES = ["paint", "frame", "trim", "dark", "white", "glow"]


def _as(role, part):
    """Tags: twice the role, plus 1 on a bevel."""
    part.tags = ROLES.index(role) * 2 + part.tags % 2
    return part


def box(role, x, y, z, bevel=6):
    """Between two values of each coordinate; one number stands for itself and its negative."""
    x, y, z = (sorted(span) if np.ndim(span) else (-span, span) for span in (x, y, z))
    return across(role, x, [(z[0], y[0]), (z[1], y[0]), (z[1], y[1]), (z[0], y[1])], bevel)


def across(role, x, outline, bevel=8):
    """An outline of (z, y), between two values of x."""
    return _as(role, chamfered([[(side, y, z) for z, y in outline] for side in x], bevel))


def facing(role, z, outline, bevel=2.9):
    """An outline of (x, y) as seen from the front, between two values of z."""
    return across(role, (-z[0], -z[1]), outline, bevel).placed(rotation=turn(y=90))


def post(role, x, z, *profile, sides=12):
    """An upright round part from pairs of y and radius."""
    part = _as(role, turned("steel", 0, *profile, sides=sides))
    return part.placed(np.float32((x, 0, z)) * MILLIMETRE, rotation=turn(x=-90))


def gem(x, y, z, radius, height):
    """A crystal with a point above and below."""
    around = np.arange(6) * np.pi / 3
    girths = ((-0.5, 0.3), (-0.12, 1), (0.12, 1), (0.5, 0.06))
    rings = [
        [(x + radius * r * np.cos(a), y + height * up, z + radius * r * np.sin(a)) for a in around] for up, r in girths
    ]
    return _as("glow", chamfered(rings, 0.4, 10))


def mirrored(part, axis):
    other = part.placed(rotation=np.diag(np.where(np.arange(3) == axis, -1, 1)))
    other.triangles, other.uv = other.triangles[:, ::-1], other.uv[:, ::-1]
    return other


def on_both_sides(*parts):
    return [*parts, *[mirrored(part, 0) for part in parts]]


def front_and_back(*parts):
    return [*parts, *[mirrored(part, 2) for part in parts]]


def at_each_corner(*parts):
    return front_and_back(*on_both_sides(*parts))


def symmetric(*half):
    """The outline whose right half that is."""
    return [*half, *[(-x, y) for x, y in half[::-1] if x != 0]]
