"""Reads a map's text layout, from which its 3D map, its encounters and its flat pictures are all made.

A layout is a line of title, a grid of 30 x 30 cells of 2 m, and lines that name places by `column,row`.

    # % &    buildings, in the map's three styles      =        a wall low enough to see the sky over
    . ,      low floor, open and roofed                : ;      high floor, open and roofed
    ^ v < >  stairs that rise that way                 D W      a doorway; a wall with a window
    1 to 6   the map's props; a block of one is one    A M B    the landmark of that area

    area A CORNER CORNER     spots NAME PLACE ...     markers SIDE PLACE x 5
    lane AREA SIDE PLACE ...   where a place may be a spot's name, and `jump` stands between take-off and landing

Points are (x, z) in metres from the map's middle, x to the east and z to the north, as in the game.
"""

from collections import Counter
from dataclasses import dataclass
from functools import cache, cached_property
from pathlib import Path

import numpy as np
from scipy import ndimage, sparse

KEYS = ["cache", "dust2", "inferno", "mirage", "nuke", "overpass", "train"]
AREAS, SIDES = "AMB", ("t", "ct")
CELLS, CELL = 30, 2.0
HALF = CELLS * CELL / 2
HIGH = 1.4
WALLS, FLOORS, THINGS = "#%&=", ".,:;", "123456AMB"
STAIRS = {"^": (0, 1), "v": (0, -1), "<": (-1, 0), ">": (1, 0)}
STEP = 0.25  # of the fine grid on which ways are found
FINE = round(CELLS * CELL / STEP)


def centre(column, row):
    return np.array([(column + 0.5) * CELL - HALF, HALF - (row + 0.5) * CELL])


def cell_of(point):
    return int((point[0] + HALF) // CELL), int((HALF - point[1]) // CELL)


def fine_index(points):
    """Rows and columns of the fine grid."""
    points = np.asarray(points)
    return tuple(np.clip(v // STEP, 0, FINE - 1).astype(int) for v in (HALF - points[..., 1], points[..., 0] + HALF))


def fine_point(rows, columns):
    return np.stack([(columns + 0.5) * STEP - HALF, HALF - (rows + 0.5) * STEP], -1)


@dataclass
class Block:
    """A rectangle of cells that hold the same sign."""

    sign: str
    column: int
    row: int
    columns: int
    rows: int

    @property
    def centre(self):
        return centre(self.column + (self.columns - 1) / 2, self.row + (self.rows - 1) / 2)

    @property
    def size(self):
        return np.array([self.columns, self.rows]) * CELL

    @property
    def cells(self):
        return [(self.column + c, self.row + r) for r in range(self.rows) for c in range(self.columns)]

    def holds(self, point, margin=0):
        return (np.abs(np.asarray(point) - self.centre) <= self.size / 2 + margin).all(-1)


@dataclass
class Lane:
    points: list
    jumps: set  # indices of the points from which the next is reached by a jump


class Layout:
    def __init__(self, key):
        title, grid, lines = (Path(__file__).parent / "layouts" / f"{key}.txt").read_text().split("\n\n")
        self.key, self.title, self.grid = key, title, grid.split()
        if [len(row) for row in self.grid] != [CELLS] * CELLS:
            raise ValueError(f"{key}: the grid must be {CELLS} x {CELLS}")
        self.areas, self.spots, self.markers, self.lanes = {}, {}, {}, {}
        for line in lines.splitlines():
            kind, *words = line.split()
            getattr(self, f"_read_{kind}")(*words)
        self.things = self.blocks(THINGS)
        self._find_levels()

    def _place(self, word):
        return self.spots[word] if word in self.spots else centre(*map(float, word.split(",")))

    def _read_area(self, name, first, last):
        (left, top), (right, bottom) = (map(int, corner.split(",")) for corner in (first, last))
        self.areas[name] = Block(name, left, top, right - left + 1, bottom - top + 1)

    def _read_spots(self, *words):
        self.spots.update({name: self._place(place) for name, place in zip(words[::2], words[1::2])})

    def _read_markers(self, side, *places):
        self.markers[side] = [self._place(place) for place in places]

    def _read_lane(self, area, side, *words):
        lane = self.lanes[area, side] = Lane([], set())
        for word in words:
            if word == "jump":
                lane.jumps.add(len(lane.points) - 1)
            else:
                lane.points.append(self._place(word))

    def sign(self, column, row):
        return self.grid[row][column] if 0 <= column < CELLS and 0 <= row < CELLS else " "

    def cells(self, signs):
        return [(column, row) for row in range(CELLS) for column in range(CELLS) if self.grid[row][column] in signs]

    def blocks(self, signs):
        """The rectangles that these signs form."""
        grid = np.array([list(row) for row in self.grid])
        return [Block(sign, across.start, down.start, across.stop - across.start, down.stop - down.start)
                for sign in signs for down, across in ndimage.find_objects(ndimage.label(grid == sign)[0])]

    def _find_levels(self):
        """What isn't plain floor takes after the floor around it; stairs count from their foot."""
        floors = {cell: self.sign(*cell) for cell in self.cells(FLOORS)}
        self.level = {cell: HIGH * (sign in ":;") for cell, sign in floors.items()}
        self.roofed = {cell for cell, sign in floors.items() if sign in ",;"}
        for block in self.things + self.blocks("DW" + "".join(STAIRS)):
            around = [floors[near] for c, r in block.cells
                      for near in ((c - 1, r), (c + 1, r), (c, r - 1), (c, r + 1)) if near in floors]
            high = Counter(sign in ":;" for sign in around).most_common(1)[0][0] and block.sign not in STAIRS
            self.level.update({cell: HIGH * high for cell in block.cells})
            if block.sign in "DW" or 2 * sum(sign in ",;" for sign in around) > len(around):
                self.roofed.update(block.cells)

    def height(self, point):
        """Of the floor under a point."""
        cell = cell_of(point)
        rise = STAIRS.get(self.sign(*cell))
        return HIGH * (0.5 + np.dot(point - centre(*cell), rise) / CELL) if rise else self.level.get(cell, 0.0)

    @cached_property
    def heights(self):
        return np.array([[self.height(point) for point in row] for row in fine_point(*np.indices((FINE, FINE)))])

    @cached_property
    def clearance(self):
        """For each point of the fine grid, how far it is to the nearest wall, thing, door post or ledge."""
        per_cell = round(CELL / STEP)
        free = np.kron([[sign not in WALLS + THINGS + "W" for sign in row] for row in self.grid],
                       np.ones((per_cell, per_cell), bool))
        free &= ndimage.maximum_filter(self.heights, 3) - self.heights < 0.3
        return np.maximum(ndimage.distance_transform_edt(free) * STEP - STEP / 2, 0)

    @cached_property
    def _graph(self):
        number = np.arange(FINE * FINE).reshape(FINE, FINE)
        cost = np.where(self.clearance > 0.55, 1 + 2 * np.maximum(1.5 - self.clearance, 0), np.inf).ravel()
        links = []
        for down, across in ((0, 1), (1, 0), (1, 1), (1, -1), (1, 2), (2, 1), (1, -2), (2, -1)):
            first = number[2:-2, 2:-2].ravel()
            second = first + down * FINE + across
            weight = (cost[first] + cost[second]) / 2 * np.hypot(down, across) * STEP
            links.append(np.stack([weight, first, second])[:, np.isfinite(weight)])
        weight, first, second = np.hstack(links)
        return sparse.csr_matrix((weight, (first.astype(int), second.astype(int))), (FINE * FINE,) * 2)

    def nearest_free(self, point, clearance=0.8):
        free = fine_point(*np.nonzero(self.clearance >= clearance))
        return free[np.linalg.norm(free - point, axis=1).argmin()]

    def is_clear(self, start, end, clearance=0.6):
        """Whether one can walk straight from one point to the other."""
        return self.clearance[fine_index(np.linspace(start, end, 80))].min() >= clearance

    def way(self, *places):
        """The corners of a way on foot through these points or spots' names."""
        points = [self.nearest_free(self.spots[place] if isinstance(place, str) else place) for place in places]
        corners = points[:1]
        for start, end in zip(points, points[1:]):
            corners += self._straightened(self._steps(start, end))[1:]
        return np.array(corners)

    def _steps(self, start, end):
        first, last = (np.ravel_multi_index(fine_index(point), (FINE, FINE)) for point in (start, end))
        _, before = sparse.csgraph.dijkstra(self._graph, False, last, return_predecessors=True)
        steps = [first]
        while steps[-1] != last:
            if before[steps[-1]] < 0:
                raise ValueError(f"{self.key}: no way from {cell_of(start)} to {cell_of(end)}")
            steps.append(before[steps[-1]])
        return fine_point(*np.divmod(np.array(steps), FINE))

    def _straightened(self, steps):
        room = self.clearance[fine_index(steps)]
        corners, at = [steps[0]], 0
        while at < len(steps) - 1:
            at = next((far for far in range(len(steps) - 1, at + 1, -1)
                       if self.is_clear(steps[at], steps[far], min(1.1, room[at:far + 1].min()))), at + 1)
            corners.append(steps[at])
        return corners


@cache
def load(key):
    return Layout(key)
