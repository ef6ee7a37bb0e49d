"""What is bolted onto a body: each rarity adds to those below it. And the badges that tell what is inside."""
import numpy as np

from armoury.easel import moved, star
from cratery.parts import across, at_each_corner, box, facing, gem, on_both_sides, post, symmetric


def _latches(body):
    x, z, rim = body.strap_x, body.z, body.rim
    return on_both_sides(
        box("trim", (x - 34, x + 34), (rim - 96, rim + 2), (z - 14, z + 22)),
        box("dark", (x - 16, x + 16), (rim - 76, rim - 36), (z + 10, z + 27), 2.9),
        box("trim", (x - 34, x + 34), (rim + 10, rim + 60), (z - 14, z + 22)),
    )


def _guards_and_handles(body):
    radius, rim, y = body.post_radius + 14, body.rim, body.middle
    foot = post("trim", *body.corner, (0, radius - 8), (10, radius), (78, radius), (104, radius - 16))
    cap = post("trim", *body.corner, (rim + 10, radius), (rim + 66, radius), (rim + 92, radius - 26))
    grip = box("trim", (body.x + 22, body.x + 48), (y - 14, y + 14), 104, 8)
    lug = box("dark", (body.x - 16, body.x + 40), (y - 26, y + 26), (70, 96), 2.9)
    lamp = box("glow", body.badge[0] * 0.7, (rim + 25, rim + 41), (body.z, body.z + 9), 2.9)
    return [*at_each_corner(foot, cap, lug), *on_both_sides(grip), lamp]


def _straps(body):
    x = body.strap_x
    return [
        *on_both_sides(across("trim", (x - 32, x + 32), body.lid_grown(20), 6)),
        *on_both_sides(across("glow", (x - 9, x + 9), body.lid_grown(26), 2)),
        *at_each_corner(
            box("trim", (x - 28, x + 28), (14, body.rim - 90), (body.z - 14, body.z + 12)),
            box("glow", (x - 7, x + 7), (70, body.rim - 110), (body.z, body.z + 16), 2),
        ),
    ]


def _crystals(body):
    radius, rim = body.post_radius, body.rim
    collars = [
        post("trim", *body.corner, (y, radius + 2), (y + 6, radius + 12), (y + 20, radius + 12), (y + 26, radius + 2))
        for y in (120, rim - 76)
    ]
    tube = post("glow", *body.corner, (140, radius + 3), (rim - 70, radius + 3))
    x, z = body.corner
    return at_each_corner(gem(x + 4, rim + 132, z + 4, 38, 150), tube, *collars)


def _winged_crown(body):
    z = body.z - 84
    y = np.interp(z, *np.transpose(sorted(corner for corner in body.lid if corner[1] > body.rim + 40))) - 6
    feather = [(0, -26), (0.8, -30), (1, 22), (0.1, 30)]
    wing = [
        facing(
            "trim",
            (z - 34 + 7 * index, z - 14 + 7 * index),
            moved([(x * reach, up) for x, up in feather], (70, y + 74 - 22 * index), 1, degrees),
            7,
        )
        for index, (reach, degrees) in enumerate(((300, 34), (250, 20), (190, 7)))
    ]
    crown = moved(symmetric((0, 210), (50, 104), (126, 170), (100, 10)), (0, y))
    return [
        *on_both_sides(*wing, gem(126, y + 182, z + 8, 17, 44)),
        facing("trim", (z - 10, z + 26), crown, 9),
        box("frame", 112, (y, y + 34), (z - 20, z + 36), 8),
        gem(0, y + 98, z + 26, 32, 96),
    ]


def fittings(body, rarity):
    ranks = (_latches, _guards_and_handles, _straps, _crystals, _winged_crown)
    return [part for rank in ranks[:rarity] for part in rank(body)]


def badge(body, sign):
    """A framed plate on the front. `sign` lists roles and outlines 200 high, from the lowest layer up."""
    (x, y), z = body.badge, body.z

    def plate(grown):
        return moved(
            symmetric(
                (x - 34 + grown / 2, y + grown),
                (x + grown, y - 34 + grown / 2),
                (x + grown, 34 - y - grown / 2),
                (x - 34 + grown / 2, -y - grown),
            ),
            (0, body.middle),
        )

    size = min(x, y * 1.1) / 118
    return [
        facing("trim", (z - 14, z + 16), plate(14), 7),
        facing("dark", (z, z + 21), plate(0)),
        *[
            facing(role, (z + 16, z + 30 + layer * 1.5), moved(outline, (0, body.middle), size), 1.5)
            for layer, (role, outline) in enumerate(sign)
        ],
    ]


def _disc(x, y, radius):
    return star((x, y), radius, 7, 1)


def _card(x, y, degrees, size=1):
    return moved(symmetric((46, 84), (56, 74), (56, -74), (46, -84)), (x, y), size, degrees)


_ARROW = [(-86, 16), (22, 16), (22, 46), (90, 0), (22, -46), (22, -16), (-86, -16)]
_RIFLE = [
    (-100, 12),
    (-56, 14),
    (-46, 22),
    (40, 22),
    (44, 16),
    (78, 16),
    (82, 26),
    (86, 26),
    (86, 16),
    (104, 16),
    (104, 9),
]
_RIFLE += [
    (58, 9),
    (56, 2),
    (16, 0),
    (20, -14),
    (30, -26),
    (16, -33),
    (4, -18),
    (-1, 0),
    (-24, 0),
    (-32, -23),
    (-45, -21),
]
_RIFLE += [(-40, 1), (-54, 2), (-100, -15)]
_HOOK = [(np.cos(a), np.sin(a)) for a in np.radians(np.linspace(170, -50, 10))]

SIGNS = {
    "chevron": [("glow", symmetric((0, -88), (104, 74), (56, 74), (0, -14))), ("white", symmetric((0, 22), (34, 74)))],
    "rifle": [("glow", moved(_RIFLE, (0, 9), 2.9))],
    "cards": [
        ("trim", _card(-44, 4, 17)),
        ("trim", _card(44, 4, -17)),
        ("dark", _card(0, 2, 0, 1.18)),
        ("glow", _card(0, 2, 0, 1.08)),
        ("dark", moved(_ARROW, (4, 22), 0.66, 58)),
        ("dark", _disc(-26, -52, 17)),
    ],
    "cup": [
        ("trim", symmetric((92, 66), (86, 14), (44, -12))),
        ("dark", symmetric((74, 50), (71, 24), (44, 8))),
        ("glow", symmetric((58, 84), (54, 20), (36, -14), (12, -30), (12, -56), (44, -66), (44, -86))),
        ("dark", star((0, 36), 32, 5, 0.45)),
    ],
    "shield": [
        ("glow", symmetric((0, 94), (76, 70), (72, -10), (44, -60), (0, -96))),
        ("dark", star((0, 4), 58, 5, 0.42)),
    ],
    "mask": [
        ("glow", symmetric((0, 30), (50, 54), (108, 60), (94, -6), (58, -46), (24, -38), (0, -14))),
        *[("dark", [(side * x, y) for x, y in ((24, -2), (48, 20), (80, 18), (58, -16))]) for side in (1, -1)],
    ],
    "volcano": [
        ("white", symmetric((26, 16), (96, -84))),
        (
            "glow",
            [
                (-28, 18),
                (-66, 76),
                (-22, 50),
                (0, 98),
                (22, 50),
                (66, 76),
                (28, 18),
                (40, -22),
                (16, -8),
                (2, -52),
                (-14, -10),
                (-40, -24),
            ],
        ),
    ],
    "skull": [
        ("glow", symmetric((0, 88), (48, 78), (76, 40), (76, -14), (62, -38), (40, -46), (38, -88))),
        *[
            ("dark", [(side * x, y) for x, y in ((10, 6), (58, 26), (56, -10), (34, -22), (14, -14))])
            for side in (1, -1)
        ],
        ("dark", symmetric((0, -22), (11, -46))),
        *[("dark", [(x - 4, -62), (x + 4, -62), (x + 4, -90), (x - 4, -90)]) for x in (-14, 14)],
    ],
    "arrows": [("glow", moved(_ARROW, (4, 44))), ("white", moved(_ARROW, (-4, -44), 1, 180))],
    "question": [
        (
            "white",
            [*moved(_HOOK, (0, 34), 60), (15, -22), (15, -38), (-15, -38), (-15, -6), *moved(_HOOK, (0, 34), 29)[::-1]],
        ),
        ("white", _disc(0, -72, 19)),
    ],
}
