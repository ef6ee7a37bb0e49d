"""assets/Cards/details: what each tactic card does on its map, to be laid over the map's outline."""

import subprocess

import numpy as np

import layout
from kit import *
from plans import SIZE, at

# Card ids count from 1 through these maps, with the plays in the order of PLAYS on each.
MAPS = ["dust2", "mirage", "nuke", "train", "inferno", "cache", "overpass"]
INK = COLOR["ground"]


def lengths(way):
    return np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(way, axis=0), axis=1))])


def point_on(way, share):
    run = lengths(way)
    return np.array([np.interp(share * run[-1], run, way[:, axis]) for axis in (0, 1)])


def until(way, share):
    run = lengths(way)
    return np.vstack([way[run < share * run[-1]], point_on(way, share)])


def heading(start, end):
    """In degrees, as pictures turn."""
    return np.degrees(np.arctan2(start[1] - end[1], end[0] - start[0]))


def rounded(way):
    """The outline along a way, with its corners eased."""
    points = np.array([at(point) for point in way])
    outline = "M{:.1f} {:.1f}".format(*points[0])
    for before, corner, after in zip(points, points[1:], points[2:]):
        ends = (corner + (far - corner) * min(0.5, 10 / max(np.linalg.norm(far - corner), 1)) for far in (before, after))
        (x1, y1), (x2, y2) = ends
        outline += f"L{x1:.1f} {y1:.1f}Q{corner[0]:.1f} {corner[1]:.1f} {x2:.1f} {y2:.1f}"
    return outline + "L{:.1f} {:.1f}".format(*points[-1])


class Board:
    """One picture in the making: zones and sight lie under the routes, grenades and players over them."""

    def __init__(self, place, side):
        self.place, self.side = place, side
        self.color = COLOR["side-attack" if side == "t" else "side-defence"]
        self.below, self.routes, self.above, self.taken = [], [], [], []

    def parts(self):
        return [*self.below, *self.routes, self.spawn(), *self.above]

    def spawn(self):
        x, y = at(self.place.spots[self.side])
        return circle(x, y, 7, INK, stroke=self.color, stroke_width=2.5) + circle(x, y, 2.5, self.color)

    def lane(self, area, side=None):
        """The way from a side's start to an area."""
        side = side or self.side
        lane = self.place.lanes[area, side]
        legs = [self.place.way(side, lane.points[0])]
        for index, leg in enumerate(zip(lane.points, lane.points[1:])):
            legs.append(np.array(leg) if index in lane.jumps else self.place.way(*leg))
        way = np.vstack(legs)
        way = way[np.concatenate([[True], np.diff(lengths(way)) > 0.1])]
        if area != "M":
            return way
        # The two sides' lanes pass each other in the middle.
        shares = np.linspace(0.1, 1, 90)
        return until(way, min(shares, key=lambda share: np.linalg.norm(point_on(way, share) - self.place.spots["M"])))

    def before(self, area, side, metres):
        """Where a side is this far from the area."""
        way = self.lane(area, side)
        return point_on(way, max(0, 1 - metres / lengths(way)[-1]))

    def zone(self, area):
        x, y = at(self.place.spots[area])
        self.below.append(circle(x, y, 46, self.color, opacity=0.14)
                          + circle(x, y, 46, "none", stroke=self.color, stroke_width=1.2, stroke_dasharray="3 4"))

    def route(self, way, width=3.5, **style):
        tip = placed(*at(way[-1]), 0.7 + width / 8, path("M7 0L-5 6.5L-2.5 0L-5 -6.5Z", self.color, stroke=INK,
                     stroke_width=2.5, stroke_linejoin="round", paint_order="stroke"),
                     turn=heading(point_on(way, 0.97), way[-1]))
        self.routes.append(line(rounded(way), INK, width + 3, opacity=0.75)
                           + line(rounded(way), self.color, width, **style) + tip)

    def free_spot(self, near):
        """Standing room as near as can be, clear of the other signs and the sites' letters."""
        spots = layout.fine_point(*np.nonzero(self.place.clearance >= 0.9))
        for other in [*self.taken, self.place.spots["A"], self.place.spots["B"]]:
            spots = spots[np.linalg.norm(spots - other, axis=1) > 3.1]
        self.taken.append(spots[np.linalg.norm(spots - near, axis=1).argmin()])
        return self.taken[-1]

    def player(self, near, watching=None, reach=34):
        spot = self.free_spot(near)
        x, y = at(spot)
        if watching is not None:
            sight = path(f"M0 0L{reach} -14Q{reach + 5} 0 {reach} 14Z", across((self.color, 0.75), (self.color, 0.05)))
            self.below.append(placed(x, y, 1, sight, turn=heading(spot, watching)))
        number = 1 + sum("<text" in part for part in self.above)
        self.above.append(circle(x, y, 8, self.color, stroke=INK, stroke_width=2) + text(x, y + 4.2, 12, str(number), INK))

    def squad(self, area, count, watching):
        for turn in np.linspace(0.6, 0.6 + 2 * np.pi, count, endpoint=False):
            self.player(self.place.spots[area] + 4.6 * np.array([np.cos(turn), np.sin(turn)]), watching)

    def guard(self, area, share, reach=34):
        """One player, who stops this far along a lane and watches the rest."""
        way = self.lane(area)
        self.route(until(way, share - 2.5 / lengths(way)[-1]), 2)
        self.player(point_on(way, share), point_on(way, min(1, share + 0.2)), reach)

    def grenade(self, sign, thrown_from, near):
        (x1, y1), (x2, y2) = at(thrown_from), at(self.free_spot(near))
        arc = f"M{x1} {y1}Q{(x1 + x2) / 2 + (y2 - y1) / 4} {(y1 + y2) / 2 - (x2 - x1) / 4} {x2} {y2}"
        self.above.insert(0, line(arc, WHITE, 1.3, stroke_dasharray="0.5 4"))
        self.above.append(placed(x2, y2, 1, sign()))


def burst(rays, outer, inner):
    turns = np.linspace(0, 2 * np.pi, 2 * rays, endpoint=False)
    return polygon((radius * np.sin(turn), -radius * np.cos(turn)) for turn, radius in zip(turns, [outer, inner] * rays))


def smoke():
    puffs = ((-6, 3, 7), (6, 3, 7), (0, -4, 8), (0, 5, 6))
    return ("".join(circle(x, y, radius + 1.5, INK) for x, y, radius in puffs)
            + "".join(circle(x, y, radius, COLOR["text-soft"]) for x, y, radius in puffs))


def flash():
    return circle(0, 0, 13, WHITE, opacity=0.2) + path(burst(4, 13, 3.6), WHITE, stroke=INK, stroke_width=2,
                                                       paint_order="stroke")


def blast():
    return (path(burst(9, 12, 6.5), COLOR["alert"], stroke=INK, stroke_width=2.5, paint_order="stroke")
            + circle(0, 0, 3.5, WHITE))


def fire():
    flame = "M1 -13Q2 -6 7 -1Q11 8 3 11H-3Q-11 8 -7 -2L-4 1Q-5 -8 1 -13Z"
    return (path(flame, COLOR["accent"], stroke=INK, stroke_width=2.5, paint_order="stroke")
            + placed(0, 5, 0.45, path(flame, COLOR["warning"])))


def rush(area):
    def play(board):
        board.zone(area)
        board.route(until(board.lane(area), 0.93), 6)
        board.squad(area, 5, board.before(area, "ct", 12))
        board.grenade(flash, board.before(area, "t", 14), board.before(area, "ct", 10))
    return "t", play


def mid_control(board):
    board.zone("M")
    board.route(until(board.lane("M"), 0.92), 4.5)
    board.squad("M", 3, board.before("M", "ct", 10))
    board.guard("A", 0.5)
    board.guard("B", 0.6)
    board.grenade(smoke, board.before("M", "t", 10), board.before("M", "ct", 11))


def a_split(board):
    board.zone("A")
    board.route(until(board.lane("A"), 0.92), 4.5)
    flank = np.vstack([board.lane("M"), board.place.way(board.lane("M")[-1], "A")[1:]])
    board.route(until(flank, 0.94))
    board.squad("A", 5, board.before("A", "ct", 14))
    board.grenade(flash, board.before("A", "t", 14), board.before("A", "ct", 9))
    board.grenade(flash, point_on(flank, 0.68), board.before("A", "ct", 17))


def b_execute(board):
    board.zone("B")
    board.route(until(board.lane("B"), 0.93), 5)
    board.squad("B", 4, board.before("B", "ct", 12))
    board.guard("M", 0.7)
    for metres in (10, 17):
        board.grenade(smoke, board.before("B", "t", metres + 4), board.before("B", "ct", metres))
    board.grenade(flash, board.before("B", "t", 10), board.place.spots["B"])


def mid_pick(board):
    board.zone("M")
    board.guard("M", 0.78, reach=80)
    board.player(board.before("M", "t", 15))
    board.player(board.before("M", "t", 20))
    board.guard("A", 0.4)
    board.guard("B", 0.45)
    board.grenade(flash, board.before("M", "t", 15), board.before("M", "ct", 4))
    board.grenade(blast, board.before("M", "t", 20), board.before("M", "ct", 12))


def fake_and_rotate(board):
    board.zone("A")
    feint = until(board.lane("B"), 0.68)
    board.route(feint, 2.5, stroke_dasharray="1 7")
    board.route(until(board.lane("A"), 0.92), 5)
    board.squad("A", 3, board.before("A", "ct", 12))
    for share in (0.75, 0.82):
        board.player(point_on(board.lane("B"), share), board.place.spots["B"])
    board.grenade(smoke, feint[-1], board.before("B", "ct", 9))
    board.grenade(fire, feint[-1], board.place.spots["B"])


def hold(area, sign):
    def play(board):
        board.zone(area)
        board.route(until(board.lane(area), 0.9), 4.5)
        board.squad(area, 3, board.before(area, "t", 12))
        for other in layout.AREAS.replace(area, ""):
            board.guard(other, 0.8)
        board.grenade(sign, board.place.spots[area], board.before(area, "t", 13))
    return "ct", play


PLAYS = [rush("A"), rush("B"), ("t", mid_control), ("t", a_split), ("t", b_execute), ("t", mid_pick),
         ("t", fake_and_rotate), hold("A", fire), hold("M", smoke), hold("B", blast)]


def make(keys):
    with Folder("Cards/details", density=1.5) as folder:
        for key in keys:
            for number, (side, play) in enumerate(PLAYS, 1 + MAPS.index(key) * len(PLAYS)):
                board = Board(layout.load(key), side)
                play(board)
                folder.add(f"tactic_details_{number}", SIZE, SIZE, *board.parts())
                file = folder.directory / f"tactic_details_{number}.png"
                subprocess.run(["pngquant", "--force", "--nofs", "--strip", "--output", file, "128", file], check=True)
