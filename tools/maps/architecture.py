"""Raises a layout into floors, stairs, walls and ceilings, and lets the map's look furnish them."""

import math
from collections import Counter
from dataclasses import dataclass
from itertools import groupby
from random import Random

import numpy as np
from scipy import ndimage

import parts
from layout import CELL, CELLS, HIGH, STAIRS, WALLS, cell_of, centre
from scene import Scene

DOOR, SILL, LINTEL, PASSAGE, HALL = 3.0, 1.0, 2.5, 3.8, 6.0  # heights above the floor
# The way one faces, as a step in the grid and as a turn.
FACINGS = {(0, -1): 0, (1, 0): 90, (0, 1): 180, (-1, 0): 270}
# Corners collide this much further out than they look, so that people go round them with room for their shoulders.
CORNER = 0.28
FLOOR_DENSITY, WALL_DENSITY, FAR_DENSITY = 8, 6, 0.4


@dataclass(frozen=True)
class Column:
    """A cell from the side: solid up to `floor`, and again from `ceiling` to `top` where it is roofed."""

    floor: float
    sign: str = "#"  # of the style it is built in
    ceiling: float = None
    top: float = None

    @property
    def rooms(self):
        return [(self.floor, math.inf)] if self.ceiling is None else [(self.floor, self.ceiling), (self.top, math.inf)]

    @property
    def masses(self):
        return [(0, self.floor)] + ([] if self.ceiling is None else [(self.ceiling, self.top)])

    def is_open(self, height):
        return any(low <= height < high for low, high in self.rooms)


@dataclass(frozen=True)
class Face:
    """What the cells of one stretch of wall have in common."""

    kind: str  # wall, reveal (beside stairs, in a door), ledge, lintel, upper (above a roof) or outer
    sign: str
    low: float
    high: float
    indoors: bool


@dataclass
class Wall:
    """A stretch, in whose frame x runs from 0 to `length`, y from 0 to `height`, and the wall's face is z = 0."""

    face: Face
    frame: np.ndarray
    length: float
    turns_away: bool  # at its left end: a corner that mouldings go round

    @property
    def height(self):
        return self.face.high - self.face.low

    @property
    def bays(self):
        count = max(1, round(self.length / 3.4))
        return [(bay + 0.5) * self.length / count for bay in range(count)]

    def point(self, x, out=0):
        return (self.frame @ (x, 0, -out, 1))[[0, 2]]


def neighbours(cell):
    return [(cell[0] + across, cell[1] + down) for across, down in FACINGS]


def rectangles(values):
    """Covers the cells with few rectangles of one value each: (value, x, z, width, depth)."""
    left = dict(values)
    for column, row in sorted(values, key=lambda cell: cell[::-1]):
        if (column, row) not in left:
            continue
        value, columns, rows = left[column, row], 1, 1
        while columns < 10 and left.get((column + columns, row)) == value:
            columns += 1
        while rows < 10 and all(left.get((column + c, row + rows)) == value for c in range(columns)):
            rows += 1
        for cell in np.ndindex(columns, rows):
            del left[column + cell[0], row + cell[1]]
        yield value, *centre(column + (columns - 1) / 2, row + (rows - 1) / 2), columns * CELL, rows * CELL


class Site:
    """One map while it is being built."""

    def __init__(self, place, look):
        self.place, self.look, self.scene = place, look, Scene(Random(place.key))
        self.columns = self._raise_columns()
        self.walls = list(self._find_walls())
        self._lay_floors()
        self._build_walls()
        for block in place.blocks(STAIRS):
            self._build_stairs(block)
        for block in place.blocks("DW"):
            self._frame_opening(block)
        self._furnish_ceilings()
        for block in place.things:
            self._set_up(block)
        self._paint_floors()
        with self.scene.using(density=FAR_DENSITY):
            parts.outskirts(self.scene, look.floors["."])
        look.finish(self.scene, self)

    def is_roofed(self, point):
        """Whether a point in space lies under a ceiling."""
        column = self.columns.get(cell_of(point[[0, 2]]))
        return bool(column and column.ceiling and point[1] < column.ceiling + 0.1)

    def _ceilings(self):
        place = self.place
        roofed = np.zeros((CELLS, CELLS), bool)
        for cell in place.roofed - set(place.cells("DW")):
            roofed[cell] = True
        halls = ndimage.binary_dilation(ndimage.binary_opening(roofed, np.ones((4, 4))), np.ones((3, 3))) & roofed
        ceilings = {cell: place.level[cell] + DOOR for cell in place.cells("D")}
        ceilings |= {cell: place.level[cell] + LINTEL for cell in place.cells("W")}
        for cells, height in ((halls, HALL), (roofed & ~halls, PASSAGE)):
            rooms, count = ndimage.label(cells)
            for room in range(1, count + 1):
                members = [(int(c), int(r)) for c, r in np.argwhere(rooms == room)]
                highest = max(HIGH if place.sign(*cell) in STAIRS else place.level[cell] for cell in members)
                ceilings |= dict.fromkeys(members, highest + height)
        return ceilings

    def _raise_columns(self):
        place, ceilings = self.place, self._ceilings()
        buildings = np.array(place.cells("#%&"))

        def top(cell, sign):
            style = self.look.styles[sign]
            lot = Random(f"{place.key}{sign}{(cell[0] + 2) // 6},{(cell[1] + 1) // 6}")
            around = [ceilings.get((cell[0] + c, cell[1] + r), 0) + 0.8 for c in (-1, 0, 1) for r in (-1, 0, 1)]
            return max(lot.choice(style.heights), *around)

        columns = {cell: Column(top(cell, place.sign(*cell)), place.sign(*cell)) for cell in place.cells(WALLS)}
        for cell, level in place.level.items():
            nearest = buildings[np.linalg.norm(buildings - cell, axis=1).argsort(kind="stable")[:7]]
            sign = Counter(place.sign(*near) for near in nearest).most_common(1)[0][0]
            roof = (ceilings[cell], top(cell, sign)) if cell in ceilings else ()
            columns[cell] = Column(level + SILL * (place.sign(*cell) == "W"), sign, *roof)
        return columns

    def _faces(self, cell, ahead):
        """What is seen from one cell of the next."""
        outside = Column(0)
        here, there = self.columns.get(cell, outside), self.columns.get(ahead, outside)
        sign, sign_ahead = self.place.sign(*cell), self.place.sign(*ahead)
        for room, (floor, ceiling) in enumerate(here.rooms):
            for mass, (low, high) in enumerate(there.masses):
                low, high = max(low, floor), min(high, ceiling)
                if high - low < 0.01:
                    continue
                if here is outside:
                    kind = "outer"
                elif room or sign in WALLS:
                    kind = "upper"
                elif mass:
                    kind = "lintel"
                elif sign in "DW^v<>" or sign_ahead == "W":
                    kind = "reveal"
                else:
                    kind = "wall" if sign_ahead in WALLS else "ledge"
                yield Face(kind, there.sign, round(low, 2), round(high, 2), ceiling < math.inf)

    def _find_walls(self):
        for (across, down), turn in FACINGS.items():
            right, found = np.array([-down, across]), {}
            for cell in ((c, r) for c in range(-1, CELLS + 1) for r in range(-1, CELLS + 1)):
                for face in self._faces(cell, (cell[0] + across, cell[1] + down)):
                    found.setdefault((face, np.dot(cell, (across, down))), []).append(cell)
            for (face, _), cells in found.items():
                cells.sort(key=lambda cell: right @ cell)
                for _, run in groupby(enumerate(cells), lambda entry: right @ entry[1] - entry[0]):
                    run = [cell for _, cell in run]
                    x, z = centre(*(run[0] + (np.array([across, down]) - right) / 2))
                    beyond = self.columns.get(tuple(run[0] - right + (across, down)))
                    with self.scene.at(x, face.low, z, turn):
                        frame = self.scene.frame
                    yield Wall(face, frame, len(run) * CELL, bool(beyond and beyond.is_open(face.high - 0.1)))

    def _lay_floors(self):
        s, look, columns = self.scene, self.look, self.columns
        floors = {cell: (columns[cell].floor, look.floor(self.place, cell)) for cell in self.place.level}
        for (level, paint), x, z, width, depth in rectangles(floors):
            with s.using(density=FLOOR_DENSITY):
                s.patch(x, level, z, width, depth, paint)
            s.solid.append(s.quads[-1].corners)
        ceilings = {cell: (column.ceiling, look.styles[column.sign].ceiling) for cell, column in columns.items() if column.ceiling}
        for (level, paint), x, z, width, depth in rectangles(ceilings):
            with s.at(x, level, z, tilt=180):
                s.patch(0, 0, 0, width, depth, paint)
            s.solid.append(s.quads[-1].corners)
        roofs = {cell: column.top or column.floor for cell, column in columns.items() if column.top or cell not in floors}
        for level, x, z, width, depth in rectangles(roofs):
            with s.using(density=FAR_DENSITY):
                s.patch(x, level, z, width, depth, parts.STONE("#8A8682"))

    def _lettering(self):
        """What is written on which bay: the sites' letters, and the names of the layout's spots."""
        bays = [(wall, x) for wall in self.walls if wall.face.kind == "wall" and wall.height > 2.6 for x in wall.bays
                if wall.length > CELL and self.place.sign(*cell_of(wall.point(x, 1))) in ".,:;"]
        written = {}
        for name, spot in self.place.spots.items():
            if name in ("M", "t", "ct"):
                continue
            free = sorted((bay for bay in bays if (id(bay[0]), bay[1]) not in written),
                          key=lambda bay: math.dist(bay[0].point(bay[1], 3), spot))
            sides = {}
            for wall, x in free[:24]:
                if len(name) > 1 or self.place.areas[name].holds(wall.point(x, 1)):
                    sides.setdefault(tuple(wall.frame[:3, 2].round()), (id(wall), x))
            written |= dict.fromkeys(list(sides.values())[:4 if len(name) == 1 else 1], name)
        return written

    def _build_walls(self):
        s, look, written = self.scene, self.look, self._lettering()
        for wall in self.walls:
            face, style = wall.face, look.styles[wall.face.sign]
            is_step = face.high <= HIGH
            paint = look.ledge if is_step else style.inner if face.indoors else style.outer
            with s.using(frame=wall.frame):
                with s.using(density={"outer": FAR_DENSITY, "upper": 2}.get(face.kind, WALL_DENSITY)):
                    s.panel(wall.length / 2, 0, 0, wall.length, wall.height, paint)
                if face.kind not in ("outer", "upper"):
                    s.solid.append(s.quads[-1].corners)
                if face.kind in ("wall", "reveal") and wall.turns_away and not is_step:
                    s.block(0, 0, 0, 2 * CORNER, wall.height, 2 * CORNER)
                if face.kind == "ledge":
                    look.edge(s, wall, self._is_jumped(wall))
                elif face.kind != "outer" and not is_step:
                    style.dress(s, wall, {x: written[id(wall), x] for x in wall.bays if (id(wall), x) in written}, look)

    def _is_jumped(self, wall):
        leaps = [(lane.points[index] + lane.points[index + 1]) / 2 for lane in self.place.lanes.values() for index in lane.jumps]
        return any(math.dist(leap, wall.point(x)) < 3 for leap in leaps for x in np.arange(0, wall.length + 1))

    def _build_stairs(self, block):
        east, north = STAIRS[block.sign]
        x, z = block.centre
        with self.scene.at(x, 0, z, math.degrees(math.atan2(east, north))):
            parts.stairs(self.scene, block.size[abs(east)], self.look.steps)

    def _frame_opening(self, block):
        first = block.cells[0]
        runs_east = self.place.sign(first[0] - 1, first[1]) in WALLS
        width, column = block.size[0 if runs_east else 1], self.columns[first]
        style = self.look.styles[column.sign]
        for turn in (0, 180):
            with self.scene.at(block.centre[0], column.floor, block.centre[1], turn + 90 * (not runs_east)), self.scene.at(z=-CELL / 2):
                (style.portal if block.sign == "D" else parts.frame)(self.scene, width, column.ceiling - column.floor, style.trim)

    def _furnish_ceilings(self):
        s, place, hung = self.scene, self.place, []
        rooms = {cell: column for cell, column in self.columns.items() if column.ceiling and place.sign(*cell) not in "DW"}
        for row in range(0, CELLS, 2):
            strip = {cell: (column.ceiling, column.sign) for cell, column in rooms.items() if cell[1] == row}
            for (level, sign), x, z, width, _ in rectangles(strip):
                s.box(x, level - 0.32, z + 0.8, width, 0.32, 0.28, self.look.styles[sign].trim, without=["top"])
        inside = lambda cell: sum((cell[0] + c, cell[1] + r) in rooms for c in (-1, 0, 1) for r in (-1, 0, 1))
        for cell in sorted(rooms, key=lambda cell: -inside(cell)):
            column = rooms[cell]
            if place.sign(*cell) in "AMB" or any(math.dist(cell, other) < 2.9 for other in hung):
                continue
            hung.append(cell)
            x, z = centre(*cell)
            with s.at(x, column.ceiling, z):
                self.look.styles[column.sign].lamp(s, column.ceiling - column.floor)

    def _set_up(self, block):
        """A prop or landmark lies along x, with its front to where there is most room."""
        s, place = self.scene, self.place
        room = lambda step: sum(place.sign(c + step[0] * far, r + step[1] * far) in ".,:;" for c, r in block.cells for far in (1, 2, 3))
        fronts = [step for step in FACINGS if block.columns == block.rows or (step[0] == 0) == (block.columns > block.rows)]
        front = max(fronts, key=room)
        with s.at(block.centre[0], place.level[block.cells[0]], block.centre[1], FACINGS[front] + 180), s.using(collides=True):
            first, length, depth = len(s.quads), max(block.size), min(block.size)
            self.look.things[block.sign](s, length, depth)
            # Nobody walks through its feet, however thin they are.
            points = (np.vstack([quad.corners for quad in s.quads[first:]]) - s.frame[:3, 3]) @ s.frame[:3, :3]
            feet = np.clip(points[points[:, 1] < 1.2], (-length / 2, 0, -depth / 2), (length / 2, 1, depth / 2))
            (x, _, z), (width, _, deep) = (feet.max(0) + feet.min(0)) / 2, np.ptp(feet, axis=0)
            s.block(x, 0, z, width, 0.6, deep)

    def _paint_floors(self):
        s, place, look = self.scene, self.place, self.look
        for name in "AB":
            x, z = place.spots[name]
            with s.using(density=FLOOR_DENSITY):
                s.patch(x, place.height(place.spots[name]) + 0.02, z, 3.4, 3.4, look.signs.site_mark(name, look.letters))
        for cell in place.cells(".,:;"):
            is_level = all(place.level.get(near, place.level[cell]) == place.level[cell] for near in neighbours(cell))
            x, z = centre(*cell) + (s.random.uniform(-0.3, 0.3), s.random.uniform(-0.3, 0.3))
            if is_level and s.random.random() < 0.2 and min(math.dist((x, z), place.spots[name]) for name in "AB") > 3:
                with s.at(x, place.level[cell], z, s.random.uniform(0, 360)), s.using(density=FLOOR_DENSITY):
                    s.random.choice(look.litter)(s)
