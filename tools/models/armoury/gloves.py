"""The four pairs of gloves. One right glove is sculpted and painted: fingers along +z, thumb up, back towards -x."""
import numpy as np

from armoury.parts import Weapon, area, ribs, studs
from machined import MILLIMETRE, pin, tagged
from paint import between
from shapes import block, carve, common, egg, join, limb, turn, vec
from surface import sculpt, together

# The knuckle's y and z, the finger's length, and by how many degrees it points away from +z.
FINGERS = [(31, 86, 84, 10), (10, 91, 92, 2), (-11, 88, 86, -6), (-31, 80, 68, -16)]
THUMB = vec((6, 20, 16), (12, 52, 46), (16, 70, 72), (18, 80, 96))


def _along(finger, share):
    """A place on a finger's axis; it curls towards the palm."""
    y, z, reach, spread = finger
    sine, cosine = np.sin(np.radians(spread)), np.cos(np.radians(spread))
    return vec(reach * 0.26 * share**2, y + reach * share * sine, z + reach * share * cosine)


def _limb(p, points, radii):
    return limb(p * MILLIMETRE, np.float32(points) * MILLIMETRE, np.float32(radii) * MILLIMETRE) / MILLIMETRE


def _hand(girth, cuff, finger_share=1):
    """The glove's own shape, in millimetres. Fingers cut short are hollow, as is the cuff."""

    def shape(p):
        narrowed = p / np.column_stack([np.ones(len(p)), np.interp(p[:, 2], (-10, 60), (0.72, 1)), np.ones(len(p))])
        palm = join(
            block(narrowed, (1, 0, 42), (girth + 3, 42, 50), girth + 2), egg(p, (-3, 0, 46), (girth + 6, 36, 48)), 6
        )
        flare = np.interp(p[:, 2], (-cuff, -14), (1.16, 1))
        tube = (np.hypot(p[:, 0] / 21, p[:, 1] / 30) - flare) * 22
        palm = join(palm, common(tube, np.abs(p[:, 2] + cuff / 2 - 4) - cuff / 2 - 4, 4), 10)
        digits = np.full(len(p), 999.0)
        for finger in FINGERS:
            joints = [_along(finger, share) for share in (-0.1, 0.42, 0.72, 0.94)]
            digit = _limb(p, joints, girth * vec(1.02, 0.98, 0.9, 0.82))
            if finger_share < 1:
                end, way = _along(finger, finger_share), _along(finger, finger_share + 0.02) - _along(
                    finger, finger_share - 0.02
                )
                digit = common(digit, (p - end) @ (way / np.linalg.norm(way)), 2)
            digits = np.minimum(digits, digit)
        joints = 4 if finger_share == 1 else 3
        thumb = _limb(p, THUMB[:joints], girth * vec(1.6, 1.2, 1.04, 0.92)[:joints])
        whole = join(join(palm, digits, 5), thumb, 10)
        return carve(whole, np.maximum(tube + 4, p[:, 2] + cuff - 14), 2)

    return shape


def _sculpted(finish, shape, vertices, keep=None):
    surface = sculpt(shape, (-44, -84, -104), (52, 108, 204), 1.5, vertices, keep)
    return tagged(surface, finish).placed(scale=MILLIMETRE)


def _patch(finish, hand, outline, height, vertices):
    """A pad on the back of the glove, where `outline(z, y)` is negative."""

    def shape(p):
        return common(
            hand(p) - height, np.maximum(outline(p[:, 2], p[:, 1]), p[:, 0] - np.maximum(p[:, 2] - 110, 0) * 0.3), 2.5
        )

    return _sculpted(finish, shape, vertices, keep=lambda centres: hand(centres) > -1.5)


def _strap(finish, hand, z_range, height):
    def shape(p):
        return common(hand(p) - height, np.maximum(z_range[0] - p[:, 2], p[:, 2] - z_range[1]), 2.5)

    return _sculpted(finish, shape, 130, keep=lambda centres: hand(centres) > -1.5)


def _oblong(z, y, middle, half, rounding, degrees=0):
    p = np.column_stack([np.zeros_like(z), y - middle[1], z - middle[0]]) @ turn(x=-degrees)
    return block(p, (0, 0, 0), (99, half[1], half[0]), rounding)


def _on_fingers(z, y, shares, half):
    return np.min(
        [_oblong(z, y, _along(finger, share)[:0:-1], half, 3.5, finger[3]) for finger in FINGERS for share in shares], 0
    )


def _stitches(z, y):
    """Seams from between the fingers towards the wrist, and creases over the joints."""
    seams = sum(between(y - lane * (0.55 + z / 190), -0.7, 0.7, 0.6) for lane in (-21, 0, 21)) * between(z, 14, 74, 2)
    return -0.7 * seams - 0.3 * ribs(z + np.abs(y) * 0.3, 5) * between(z, 122, 138, 3)


def _pair(glove):
    """Both gloves, backs towards -x, fanned out from cuffs that cross."""
    right = glove.placed((-0.018, 0, 0.034), rotation=turn(x=-27))
    left = glove.placed((0.024, 0, 0.034), rotation=turn(x=-27)).placed(rotation=np.diag([1, 1, -1]))
    left.triangles, left.uv = left.triangles[:, ::-1], left.uv[:, ::-1]
    both = together(right, left)
    return both.placed(-(both.points.min(0) + both.points.max(0)) / 2)


def elite():
    hand = _hand(11.5, 52)

    def knuckles(z, y):
        return _oblong(z + y**2 * 0.006 - y * 0.08, y, (82, 0), (14, 41), 10)

    parts = [
        _sculpted("cloth", hand, 800),
        _patch("tan", hand, knuckles, 5.5, 220),
        _patch("tan", hand, lambda z, y: _on_fingers(z, y, (0.3, 0.64), (9, 6.5)), 2.8, 260),
        _patch("polymer", hand, lambda z, y: _oblong(z, y * (1.3 - z / 110), (35, 0), (24, 24), 8), 2.6, 140),
        _strap("tan", hand, (-38, -12), 3.2),
        pin("black", -25, -4, 8, 6, x=-25),
    ]

    def relief(z, y):
        vents = studs(z, y, [(knuckle_z - 8, knuckle_y) for knuckle_y, knuckle_z, *_ in FINGERS], 4)
        return -1.2 * vents - 0.7 * ribs(z + np.abs(y) * 0.6, 10) * area(z, y, (18, 54), (-18, 18))

    return Weapon(parts, relief, shown=_pair)


def viper():
    hand = _hand(10.8, 84)

    def spine(z, y):
        chevrons = np.abs((z + np.abs(y) * 0.7) % 22 - 11) - 8.6
        return np.max(
            [chevrons, np.abs(y) - np.interp(z, (-70, 0, 70), (20, 17, 36)), np.abs(z + np.abs(y) * 0.7 - 22) - 88], 0
        )

    parts = [
        _sculpted("cloth", hand, 800),
        _patch("scales", hand, spine, 3.6, 420),
        _patch("scales", hand, lambda z, y: _on_fingers(z, y, (0.26, 0.52, 0.78), (7.5, 6)), 2.6, 340),
        _strap("scales", hand, (-83, -74), 2.4),
    ]
    return Weapon(parts, lambda z, y: 0.2 * ribs(z + y, 6) * ribs(z - y, 6), shown=_pair)


def goalkeeper():
    hand = _hand(13.6, 66)

    def punch_zone(z, y):
        return np.maximum(_oblong(z, y, (54, 0), (34, 38), 14), np.abs((z - y * 0.5) % 24 - 12) - 9.5)

    parts = [
        _sculpted("foam", hand, 800),
        _patch("padding", hand, punch_zone, 4, 320),
        _patch("padding", hand, lambda z, y: _on_fingers(z, y, (0.54,), (27, 6)), 3, 300),
        _strap("black", hand, (-56, -8), 4),
        _strap("padding", hand, (-40, -24), 6.5),
    ]
    return Weapon(parts, lambda z, y: -0.6 * ribs(z, 9) * (z > 104) - 0.4 * ribs(y, 4) * (z < -8), shown=_pair)


def driving():
    hand = _hand(10.6, 34, finger_share=0.56)

    def openings(z, y):
        holes = [np.hypot((z - knuckle_z + 4) / 1.25, y - knuckle_y) - 6 for knuckle_y, knuckle_z, *_ in FINGERS]
        return np.min([*holes, _oblong(z, y, (20, 0), (20, 12), 11)], 0)

    parts = [
        _sculpted("leather", hand, 900),
        _patch("lining", hand, openings, 0.9, 260),
        _strap("leather", hand, (-22, -5), 3),
        pin("brass", -13.5, 0, 6, 6, x=-24),
    ]

    def relief(z, y):
        holes = ribs(z, 6) * ribs(y, 6) * (z > 100)
        return -0.7 * holes + _stitches(z, y) * (z > 44) + 0.8 * between(openings(z, y), 0.5, 3.5, 0.8)

    return Weapon(parts, relief, shown=_pair)
