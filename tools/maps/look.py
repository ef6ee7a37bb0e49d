"""What makes a layout one particular place. Each map's is the class `Look` in looks/<key>.py."""

from dataclasses import dataclass, field
from typing import Callable

import numpy as np

import parts
from layout import CELL, centre
from scene import Paint
from signs import Signs

STOREYS = (4.7, 7.7, 10.7)  # the heights of the upper windows' sills


def spot(column, row, height=0):
    x, z = centre(column, row)
    return np.array([x, height, z])


@dataclass
class Style:
    """How one kind of building is made. Fittings are drawn at random, one for each bay of a wall."""

    outer: Paint
    inner: Paint
    trim: Paint
    heights: tuple
    crown: Callable
    plinth: Paint = None
    dado: Paint = None
    ceiling: Paint = parts.STONE("#B0ACA4")
    pilaster: Paint = None
    outdoors: list = field(default_factory=lambda: [parts.nothing])
    indoors: list = field(default_factory=lambda: [parts.nothing])
    upstairs: list = field(default_factory=lambda: [parts.nothing])
    clerestory: Callable = parts.nothing
    overhead: Callable = None
    portal: Callable = parts.frame
    lamp: Callable = parts.pendant("#FFE0B0")

    def dress(self, s, wall, written, look):
        face = wall.face
        if face.kind == "wall":
            self._dress_foot(s, wall)
            for x in wall.bays:
                with s.at(x):
                    if x in written:
                        look.write(s, written[x], wall.height)
                    elif wall.length > CELL or s.random.random() < 0.4:
                        s.random.choice(self.indoors if face.indoors else self.outdoors)(s)
        if face.indoors:
            return self._dress_hall(s, wall)
        self.crown(s, wall)
        for sill in STOREYS:
            if face.low + (3.2 if face.kind in ("wall", "reveal") else 0.9) < sill < face.high - 2.1:
                for x in wall.bays:
                    with s.at(x, sill - face.low):
                        s.random.choice(self.upstairs)(s)

    def _dress_foot(self, s, wall):
        foot, height = (self.dado, 1.15) if wall.face.indoors else (self.plinth, 0.75)
        if foot:
            with s.using(density=6):
                parts.moulding(s, wall, 0, height, 0.05, foot)
            parts.moulding(s, wall, height, 0.07, 0.08, self.trim)
        if self.pilaster:
            for x in np.linspace(0.2, wall.length - 0.2, len(wall.bays) + 1)[wall.length <= CELL:]:
                s.relief(x, 0, 0.4, wall.height - 0.02, 0.16, self.pilaster)
        if not wall.face.indoors and wall.face.high > 6.5 and self.plinth:
            parts.moulding(s, wall, max(3.9 - wall.face.low, 3), 0.18, 0.1, self.trim)
        if self.overhead and wall.length > CELL and wall.height > 3.2:
            self.overhead(s, wall)

    def _dress_hall(self, s, wall):
        if wall.face.kind == "wall" and wall.height > 5.5:
            for x in wall.bays:
                with s.at(x, wall.height - 2.1):
                    self.clerestory(s)


class PlainLook:
    """A look sets these:

    pictures   its own tiling pictures by name        floors   a paint for each of the layout's four floors
    styles     a `Style` for each kind of wall        things   a prop for each digit, a landmark for each area
    ledge, steps   paints                             edge     what finishes a ledge
    litter     what is strewn over the floors         letters, boards   the colours of what is written
    daylight, haze, sight (metres)                    views    idle cameras: eye and aim as (column, row, height)

    and has `sky()`, and `finish(scene, site)` for all that stands outside the grid's order.
    """

    def __init__(self):
        self.signs = Signs()

    def floor(self, place, cell):
        return self.floors[".,:;"[2 * (place.level[cell] > 0) + (cell in place.roofed)]]

    def write(self, s, name, headroom):
        if len(name) == 1:
            return parts.hung(self.signs.site_mark(name, self.letters), 1.9, 1.9, min(1.3, headroom - 2), 0)(s)
        parts.hung(self.signs.board(name, *self.boards), 2.2, 0.55, 2.1, 0.06)(s)
