"""Plans a map's six encounters from its lanes: the routes, the enemies' posts, and where smoke and fire stand.

The posts are searched, by rays against all that is drawn, so that every route of the lane comes into sight of them in
one order, and so that none is out of sight for good while an earlier fight can still carry the viewpoint on.
"""

import math
from dataclasses import dataclass, field

import numpy as np
from scipy import ndimage

from layout import AREAS, HIGH, SIDES, fine_index, fine_point
from rays import Obstacles, unit

EYE, CROUCHED_EYE, RUNNING = 1.66, 1.15, 5.2
CHEST, HALF_CHEST = 0.4, 0.18  # how far below the eyes a chest lies, and half its width
POSTS = 7
SIDESTEPS = (0, 0.3, -0.3, 0.55, -0.55)  # of the five routes, from the lane's middle
STRIDE = 2.4  # the most between two waypoints, and so about the most that a fight carries one along the route
LOOK = 0.2  # how often sight is tested along a route
SWERVE = 0.16  # of who walks a route, to either side
FARTHEST = 18  # from which one still makes out on a phone who falls
POST_CLEARANCE = 0.95


@dataclass
class Step:
    kind: str  # Run, Walk or Crouch towards a waypoint; Wait; Jump
    point: np.ndarray
    aim: np.ndarray = None
    scope: bool = False
    bomb: np.ndarray = None
    landing: np.ndarray = None
    seconds: tuple = None


@dataclass
class Encounter:
    area: str
    side: str
    lanes: list = field(default_factory=list)
    posts: list = field(default_factory=list)
    latecomers: list = field(default_factory=list)
    smoke: np.ndarray = None
    fire: np.ndarray = None


def lengths(points):
    return np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(points[:, [0, -1]], axis=0), axis=1))])


def at(points, distances):
    return np.stack([np.interp(distances, lengths(points), axis) for axis in points.T], -1)


def raised(points, height):
    return np.asarray(points) + (0, height, 0)


def apart(first, second):
    """Over the ground; the arrays are broadcast."""
    return np.linalg.norm((first - second)[..., [0, 2]], axis=-1)


def off_line(points, start, end):
    along = (end - start)[[0, 2]]
    share = np.clip((points - start)[..., [0, 2]] @ along / (along @ along), 0, 1)
    return apart(points, start + share[..., None] * (end - start))


class Planner:
    def __init__(self, place, solid, drawn, area, side):
        self.place, self.obstacles, self.area, self.side = place, drawn, area, side
        self.random = np.random.default_rng([AREAS.index(area), SIDES.index(side)])
        self.routes, self.takeoffs = zip(*(self._route(number) for number in range(len(SIDESTEPS))))
        self.eyes = [self._eyes(route, takeoff) for route, takeoff in zip(self.routes, self.takeoffs)]
        self.trodden = np.vstack([eyes[::3] for eyes in self.eyes])
        rows, columns = np.nonzero(place.clearance[::2, ::2] >= POST_CLEARANCE)
        free = self._grounded(fine_point(2 * rows, 2 * columns))
        # The baked ground follows the floor only roughly near stairs.
        slopes = ndimage.binary_dilation((place.heights > 0) & (place.heights < HIGH), np.ones((3, 3)), 5)
        stairs = slopes[2 * rows, 2 * columns]
        around = [(0.78 * math.sin(turn), 0, 0.78 * math.cos(turn)) for turn in np.radians(range(0, 360, 15))]
        knees = raised(free, 0.5)[:, None]
        self.free = free[~stairs & solid.is_clear(knees, knees + around).all(1)]
        self.off_lane = apart(self.free[:, None], self.trodden).min(1)

    def _grounded(self, points):
        points = np.asarray(points)
        return np.stack([points[..., 0], self.place.heights[fine_index(points)], points[..., 1]], -1)

    def _route(self, number):
        """Its waypoints, and the index of the one from which it jumps."""
        place, lane = self.place, self.place.lanes[self.area, self.side]
        cut = [0, *(index + 1 for index in lane.jumps), len(lane.points)]
        stretches = []
        for first, last in zip(cut, cut[1:]):
            corners = place.way(*lane.points[first:last]) if last - first > 1 else np.array([place.nearest_free(lane.points[first])])
            marks = np.concatenate([np.linspace(a, b, math.ceil((b - a) / STRIDE), endpoint=False)
                                    for a, b in zip(lengths(corners), lengths(corners)[1:])] + [lengths(corners)[-1:]])
            stretches.append(self._thinned(at(corners, marks)))
        middle = np.vstack(stretches)
        heading = unit(np.gradient(middle, axis=0))
        aside = np.stack([heading[:, 1], -heading[:, 0]], 1)
        room = np.clip(place.clearance[fine_index(middle)] - 0.95, 0, 0.55)
        points = middle + aside * np.clip(SIDESTEPS[number], -room, room)[:, None]
        # Five men need more room where they start and where they stop.
        for end, back in ((0, 0.7), (-1, 0.5)):
            wish = middle[end] + aside[end] * SIDESTEPS[number] * 2.4 - heading[end] * back * ((number + 1) // 2 % 2)
            if place.is_clear(wish, points[1 if end == 0 else -2], 0.8):
                points[end] = wish
        return self._grounded(points), len(stretches[0]) - 1 if lane.jumps else None

    def _thinned(self, points):
        kept = [points[0]]
        for point, following in zip(points[1:], points[2:]):
            if math.dist(kept[-1], following) > STRIDE or not self.place.is_clear(kept[-1], following, 0.75):
                kept.append(point)
        return np.array(kept + [points[-1]] * (len(points) > 1))

    def _eyes(self, route, takeoff):
        marks = np.arange(0, lengths(route)[-1], LOOK)
        points = at(route, marks)
        eyes = raised(self._grounded(points[:, [0, 2]]), EYE)
        if takeoff is not None:
            start, end = lengths(route)[takeoff:takeoff + 2]
            heights = route[takeoff, 1], route[takeoff:takeoff + 2, 1].max() + 0.4, route[takeoff + 1, 1]
            flying = (marks > start) & (marks < end)
            eyes[flying, 1] = np.interp(marks[flying], (start, (start + end) / 2, end), heights) + EYE
        return eyes

    def _sight(self, eyes, feet, height):
        """For each pair: whether the two may see each other's head and chest, and whether they do however one swerves."""
        heads = raised(feet, height)[:, None]
        aside = unit(np.cross(heads - eyes, (0, 1, 0)))
        chests = [aside * edge - (0, CHEST, 0) for edge in (-HALF_CHEST, HALF_CHEST)]
        seen = [np.all([self.obstacles.is_clear(swerved, heads), *(self.obstacles.is_clear(swerved, heads + chest) for chest in chests),
                        *(self.obstacles.is_clear(swerved + chest, heads) for chest in chests)], 0)
                for swerved in (eyes - aside * SWERVE, eyes, eyes + aside * SWERVE)]
        return np.any(seen, 0), np.all(seen, 0)

    def _candidates(self):
        """Places that come into sight ahead, at a range that shows a man well."""
        eyes = self.eyes[0][::4]
        feet = self.free[(self.off_lane > 1.3) & (self.off_lane < 16)]
        seen = self.obstacles.is_clear(eyes, raised(feet, EYE)[:, None])
        first = seen.argmax(1)
        distance = apart(feet, eyes[first])
        ahead = (unit(feet - eyes[first]) * unit(eyes[np.minimum(first + 3, len(eyes) - 1)] - eyes[first - 1])).sum(1)
        merit = (np.minimum(ahead, 0.75) * 2 - np.maximum(abs(distance - 10) - 4, 0) / 4
                 + 0.7 * self.place.areas[self.area].holds(feet[:, [0, 2]], 2)
                 + 0.4 * (self.place.clearance[fine_index(feet[:, [0, 2]])] < 1.6))
        chosen = [index for mark in range(3, len(eyes))
                  for group in [np.nonzero((first == mark) & (distance > 4) & (seen.sum(1) > 2))[0]]
                  for index in group[np.argsort(-merit[group] + 0.3 * self.random.random(len(group)))[:40]]]
        return feet[chosen], merit[chosen]

    def _windows(self, feet):
        """For each place and route, in metres: the first glimpse, the first lasting sight, and the last."""
        windows = []
        for eyes in self.eyes:
            glimpse, certain = self._sight(eyes, feet, EYE)
            lasting = np.all([np.pad(certain, ((0, 0), (0, ahead)), "edge")[:, ahead:] for ahead in range(6)], 0)
            last = np.where(lasting[:, -1], 1e3, len(eyes) - lasting[:, ::-1].argmax(1))
            windows.append([glimpse.argmax(1), np.where(lasting.any(1), lasting.argmax(1), 1e4), last])
        return np.array(windows).transpose(1, 2, 0) * LOOK

    def _choose_posts(self):
        feet, merit = self._candidates()
        glimpse, sight, last = self._windows(feet)
        ranges = np.stack([apart(feet, at(eyes, marks)) for eyes, marks in zip(self.eyes, glimpse.T)], 1)
        usable = np.nonzero((sight - glimpse < 3).all(1) & (glimpse > 2).all(1) & (ranges < FARTHEST).all(1))[0]
        feet, merit, glimpse, sight, last = (values[usable] for values in (feet, merit, glimpse, sight, last))
        merit = merit - (sight - glimpse).mean(1) / 2
        lookouts = at(self.eyes[0], sight[:, 0])
        chains = [(0, [], np.zeros(len(SIDESTEPS)))]
        for _ in range(POSTS):
            longer = []
            for score, chain, carried in chains:
                before = sight[chain[-1]] if chain else np.zeros(len(SIDESTEPS))
                fits = (glimpse >= before + LOOK).all(1) & (last >= carried).all(1)
                for post in chain:
                    fits &= (apart(feet, feet[post]) > 1.9) & (off_line(feet, lookouts[post], feet[post]) > 0.8)
                gap = (glimpse - before).mean(1)
                gains = merit - np.maximum(2 - gap, 0) / 2 - np.maximum(gap - 6, 0) / 4
                longer += [(score + gains[post], chain + [post], np.maximum(carried, sight[post]) + STRIDE / 2 + 0.6)
                           for post in np.nonzero(fits)[0]]
            # The best few for each last post, since those that hurried may find no further one.
            best = {}
            for entry in sorted(longer, key=lambda entry: -entry[0]):
                best.setdefault(entry[1][-1], []).append(entry)
            chains = [entry for entries in best.values() for entry in entries[:2]]
        if not chains:
            raise ValueError(f"{self.place.key}: lane {self.area} {self.side} comes into sight of too few places in turn")
        chain = max(chains, key=lambda entry: entry[0])[1]
        return feet[chain], sight[chain]

    def _approach(self, post, unseen_by):
        """Where a man starts who walks to this place."""
        distance = apart(self.free, post)
        near = self.free[(distance > 1.2) & (distance < 4.5) & (self.free[:, 1] == post[1])]
        near = [start for start in near if self.place.is_clear(start[[0, 2]], post[[0, 2]], 0.8)]
        exposed = lambda start: self.obstacles.is_clear(unseen_by, raised(start, EYE)).sum()
        return min(near, key=lambda start: (exposed(start), abs(apart(start, post) - 2)), default=post)

    def _post_route(self, number, post, sights):
        lookout = at(self.eyes[0], sights[0] + 1)
        start = self._approach(post, np.vstack([eyes[:round(sight / LOOK)] for eyes, sight in zip(self.eyes, sights)]))
        # He crouches only where that changes nothing about when he is seen.
        crouches = number % 2 and all((self._sight(eyes, post[None], CROUCHED_EYE)[1] == self._sight(eyes, post[None], EYE)[1]).all()
                                      for eyes in self.eyes)
        steps = [Step("Run", start, lookout), Step("Run", post, lookout)]
        return steps + [Step("Wait", post, lookout, seconds=(0.2, 0.6)), Step("Crouch", post, lookout)] * bool(crouches)

    def _onwards(self, route, mark):
        """Towards the farthest point ahead that isn't hidden, or he would stare at the wall that he has to pass."""
        steps = at(route, mark + np.arange(2.5, 7, 0.5)) - at(route, mark)
        seen = self.obstacles.is_clear(raised(at(route, mark), EYE), raised(at(route, mark) + steps, EYE))
        return unit(steps[max(np.argmin(np.append(seen, False)) - 1, 0)])

    def _lane_route(self, number, posts, sights):
        route, takeoff = self.routes[number], self.takeoffs[number]
        marks, steps = lengths(route), []
        ranges = apart(posts, at(route, sights))
        scoped = np.searchsorted(marks, sights[ranges.argmax()]) - 1 if number % 2 and ranges.max() > 14 else None
        for index, (point, mark) in enumerate(zip(route, marks)):
            # He looks where he goes, and half towards the corner behind which the next man stands.
            onwards = self._onwards(route, min(mark, marks[-1] - 4))
            coming = [unit(post - point) for post, sight in zip(posts, sights) if mark < sight < mark + 5]
            heading = unit((onwards + 0.5 * sum(coming[:1])) * (1, 0.5, 1))
            aim = raised(at(route, mark + 1) + 12 * heading, EYE)
            steps.append(Step("Walk" if index - 1 == scoped else "Run", point, aim, index == scoped))
            if index == 0 and number:
                steps.append(Step("Wait", point, aim, seconds=(0.1 * number, 0.1 * number + 0.15)))
            if index == takeoff:
                steps.append(Step("Jump", point, aim, landing=route[index + 1]))
        if self.area != "M":
            ahead = [route[-1] + unit(np.cos(turn) * heading * (1, 0, 1) + np.sin(turn) * np.cross(heading, (0, 1, 0)))
                     for turn in (0, 0.7, -0.7, 1.4, -1.4)]
            steps[-1].bomb = next((spot for spot in ahead if self.place.clearance[fine_index(spot[[0, 2]])] > 0.8), ahead[0])
        return steps

    def _latecomers(self, posts):
        """Two who wait out of sight, and step out about when the viewpoint can reach the bomb spot."""
        ends = np.array([route[-1] for route in self.routes])
        distance = apart(self.free, ends[0])
        feet = self.free[(distance > 5) & (distance < 18) & (self.off_lane > 1.3) & (apart(self.free[:, None], posts).min(1) > 1.5)]
        # He must see the head of who is at the bomb, and better his chest too, or he has to walk on for that.
        lookouts = np.vstack([raised(ends, EYE), raised(ends, CROUCHED_EYE), [eyes[-3] for eyes in self.eyes]])
        feet = feet[self.obstacles.is_clear(lookouts, raised(feet, EYE)[:, None]).all(1)]
        feet = feet[[off_line(posts, ends[0], foot).min() > 0.9 for foot in feet]]
        sees_all = self._sight(lookouts, feet, EYE)[1].all(1)
        exposure = self.obstacles.is_clear(self.trodden, raised(feet, EYE)[:, None]).mean(1)
        routes = []
        for index in np.argsort(exposure + abs(apart(feet, ends[0]) - 9) / 40 - sees_all):
            if len(routes) == 2 or any(apart(feet[index], route[-1].point) < 2.5 for route in routes):
                continue
            start, aim = self._approach(feet[index], self.trodden), raised(ends[0], EYE - 0.3)
            wait = lengths(self.routes[0])[-1] / RUNNING - 3.5
            routes.append([Step("Run", start, aim), Step("Wait", start, aim, seconds=(wait - 0.5, wait)), Step("Run", feet[index], aim)])
        return routes

    def _effect_spot(self, lines, taken, share, margin):
        """In view from the lane around `share` of its length, and `margin` beside all lines of fire if there is room."""
        eyes = self.eyes[0][::5]
        towards = self.free[:, None] - eyes
        ahead = (unit(towards) * unit(np.gradient(eyes, axis=0))).sum(-1) > 0.7
        seen = self.obstacles.is_clear(eyes, raised(self.free, 0.8)[:, None]) & ahead & (apart(self.free[:, None], eyes) < 18)
        view = seen @ np.exp(-(np.linspace(0, 1, len(eyes)) - share) ** 2 * 3)
        room = np.min([off_line(self.free, *line) for line in lines] + [self.off_lane] + [apart(self.free, spot) - 2 for spot in taken], 0)
        return self.free[np.argmax(4 * np.minimum(room, margin) + np.minimum(view, 7) / 2 - 6 * (view < 0.5))]

    def plan(self):
        posts, sights = self._choose_posts()
        encounter = Encounter(self.area, self.side)
        encounter.lanes = [self._lane_route(number, posts, sights[:, number]) for number in range(len(SIDESTEPS))]
        encounter.posts = [self._post_route(number, post, sights[number]) for number, post in enumerate(posts)]
        lines = [(at(route, sight + further), post) for post, row in zip(posts, sights)
                 for route, sight in zip(self.routes, row) for further in (0, 2)]
        if self.area != "M":
            encounter.latecomers = self._latecomers(posts)
            lines += [(self.routes[0][-1], route[-1].point) for route in encounter.latecomers]
        encounter.smoke = self._effect_spot(lines, [], 0.6, 2.8)
        encounter.fire = self._effect_spot(lines, [encounter.smoke], 0.25, 2.0)
        return encounter


def plan(place, scene):
    solid = Obstacles(np.array(scene.solid))
    drawn = Obstacles(np.array([quad.corners for quad in scene.quads if not quad.paint.is_see_through]))
    return [Planner(place, solid, drawn, area, side).plan() for area in AREAS for side in SIDES]
