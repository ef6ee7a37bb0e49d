"""The six bodies: four walls between corner posts, and a lid."""
import dataclasses

import numpy as np

from cratery.parts import across, at_each_corner, box, facing, front_and_back, on_both_sides, post, symmetric


@dataclasses.dataclass
class Body:
    name: str
    x: int  # half the width
    z: int  # half the depth
    rim: int  # the height at which the lid lies
    lid: list  # its outline from the side, (z, y)
    post_radius: int
    badge: tuple  # half the width and half the height of the plate on the front
    strap_x: int

    @property
    def top(self):
        return max(y for _, y in self.lid)

    @property
    def corner(self):
        return self.x - self.post_radius * 0.62, self.z - self.post_radius * 0.62

    @property
    def middle(self):
        return self.rim / 2 + 14

    def lid_grown(self, by):
        """The lid's outline with a layer of that thickness on its sides and top."""
        return [
            (z * (1 + by / self.z), self.rim + 12 + (y - self.rim - 12) * (1 + by / (self.top - self.rim)))
            for z, y in self.lid
        ]

    def shell(self):
        x, z = self.corner
        return [
            box("dark", x, (14, 50), z),
            *front_and_back(
                box("paint", x, (30, self.rim - 10), (self.z - 46, self.z - 12)),
                box("frame", x, (self.rim - 44, self.rim), (self.z - 52, self.z + 4)),
                box("frame", x, (16, 66), (self.z - 40, self.z + 4)),
            ),
            *on_both_sides(
                box("paint", (self.x - 46, self.x - 12), (30, self.rim - 10), z),
                box("frame", (self.x - 52, self.x + 4), (self.rim - 44, self.rim), z),
                box("frame", (self.x - 40, self.x + 4), (16, 66), z),
            ),
            *at_each_corner(self._post(0, self.rim + 1), self._post(self.rim + 11, self.rim + 66)),
            box("frame", self.x + 4, (self.rim + 12, self.rim + 54), z),
            box("frame", x, (self.rim + 12, self.rim + 53), self.z + 4),
            across("paint", (14 - self.x, self.x - 14), self.lid, 10),
        ]

    def _post(self, low, high):
        radius = self.post_radius
        return post("frame", *self.corner, (low, radius - 8), (low + 8, radius), (high - 8, radius), (high, radius - 8))


def _sloped(z, rim, shoulder, top, flat):
    return symmetric((z - 12, rim + 20), (z - 12, shoulder), (flat, top))


def standard():
    """A padded case."""
    body = Body("standard", 430, 270, 380, _sloped(270, 380, 466, 536, 186), 52, (128, 104), 252)
    vents = [box("dark", (318, 344), (y, y + 26), (250, 263), 2.9) for y in range(110, 290, 46)]
    return body, [
        *on_both_sides(across("frame", (350, 424), body.lid_grown(12), 12)),
        *at_each_corner(*vents),
        box("dark", 170, (520, 548), 136, 8),
        *[box("frame", 140, (540, 558), (z - 16, z + 16), 2.9) for z in (-84, -28, 28, 84)],
    ]


def skin():
    """A long gun case."""
    body = Body("skin", 560, 210, 310, _sloped(210, 310, 376, 416, 150), 50, (270, 84), 390)
    handle = [
        (-150, 410),
        (-150, 470),
        (-116, 500),
        (116, 500),
        (150, 470),
        (150, 410),
        (118, 410),
        (118, 456),
        (104, 468),
    ]
    handle += [(-104, 468), (-118, 456), (-118, 410)]
    return body, [
        *on_both_sides(across("frame", (486, 554), body.lid_grown(12), 12)),
        *on_both_sides(*[across("paint", (x, x + 34), body.lid_grown(13)) for x in (200, 266)]),
        facing("dark", (40, 92), handle, 6),
        box("frame", 172, (404, 426), (20, 112)),
    ]


def tactics():
    """A tall box for cards, with their tabs showing."""
    lid = [(198, 540), (198, 590), (150, 616), (-198, 664), (-198, 540)]
    body = Body("tactics", 310, 210, 520, lid, 46, (150, 180), 206)
    tabs = [
        box(role, (x - 52, x + 52), (600, 690 - z * 0.3), (z - 7, z + 7), 5)
        for role, x, z in (("white", -84, -130), ("paint", 0, -96), ("white", 84, -62))
    ]
    ribs = [box("dark", (292, 306), (y, y + 34), 118, 2.9) for y in (110, 170, 350, 410)]
    return body, [
        across("dark", (-156, 156), [(110, 600), (110, 634), (-170, 674), (-170, 600)]),
        *tabs,
        *on_both_sides(*ribs),
    ]


def ladder():
    """A winners' podium between four towers."""
    body = Body("ladder", 410, 280, 380, _sloped(280, 380, 440, 466, 230), 92, (132, 108), 208)
    steps = [((-300, -100), 570), ((-100, 100), 660), ((100, 300), 524)]
    return body, [
        *[box("paint", x, (450, top), 140, 8) for x, top in steps],
        *[box("white", (x[0] - 6, x[1] + 6), (top - 4, top + 22), 152) for x, top in steps],
        *[box("white", (x - 8, x + 8), (y, y + 56), (134, 146), 2.9) for x, y in ((0, 566), (-216, 492), (-184, 492))],
        *at_each_corner(post("paint", *body.corner, (130, 92), (136, 98), (270, 98), (276, 92))),
    ]


def collection():
    """A chest with a vaulted lid."""
    vault = [(258 * np.cos(a), 410 + 220 * np.sin(a)) for a in np.linspace(0, np.pi, 13)]
    body = Body("collection", 450, 270, 370, [(258, 390), *vault, (-258, 390)], 54, (116, 104), 290)
    return body, on_both_sides(across("frame", (384, 446), body.lid_grown(16), 10))


def trade_offer():
    """A braced shipping box."""
    body = Body("trade_offer", 370, 290, 470, _sloped(290, 470, 540, 552, 262), 40, (138, 128), 236)
    brace = [(-250, 66), (-186, 66), (250, 372), (250, 426), (186, 426), (-250, 120)]
    return body, [
        *on_both_sides(across("frame", (350, 372), brace, 4)),
        *front_and_back(*[box("paint", 330, (y, y + 82), (270, 286), 5) for y in range(68, 400, 90)]),
        *[box("paint", 344, (540, 566), (z, z + 98), 5) for z in range(-261, 200, 106)],
    ]
