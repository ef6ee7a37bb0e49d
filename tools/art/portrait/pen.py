"""Drawing through points, on a surface that may be turned.

A curve is written as the points that it passes: "0 -112, 45 -102, 72 -68!". It is smooth but at the points marked
with "!". The origin lies between the eyes, y runs downwards, and a head is about 160 wide and 232 high. Everything is
drawn as seen straight from the front; the pen turns it. The light comes from the upper right.
"""

import numpy as np

from cel import swollen
from kit import blurred, clipped, group, line, masked, mix, path, polygon

INK = "#140F1E"
NIGHT = "#2A1848"  # what shadows lean towards
STEPS = np.linspace(0, 1, 12, endpoint=False)[:, None]


def shaded(color, depth):
    return mix(color, NIGHT, depth)


def lit(color, strength):
    return mix(color, "#FFF3DC", strength)


def _knots(curve):
    return [(np.array(word.strip(" !").split(), float), word.strip().endswith("!")) for word in curve.split(",")]


def _spline(knots, closed):
    points = np.array([point for point, _ in knots])
    count = len(points)

    def pull(index, chord):
        """The curve's heading at a knot, as long as the piece that it shapes."""
        if knots[index][1] or (not closed and index in (0, count - 1)):
            return chord
        heading = points[(index + 1) % count] - points[index - 1]
        return heading / np.hypot(*heading) * np.hypot(*chord)

    pieces = []
    for index in range(count if closed else count - 1):
        following = (index + 1) % count
        start, end, t = points[index], points[following], STEPS
        first, second = start + pull(index, end - start) / 3, end - pull(following, end - start) / 3
        pieces.append((1 - t) ** 3 * start + 3 * t * (1 - t) * ((1 - t) * first + t * second) + t ** 3 * end)
    return np.vstack(pieces + ([] if closed else [points[-1:]]))


class Pen:
    """Draws on a round body of half this width whose middle has turned `turn` to the right."""

    def __init__(self, turn=0, half_width=82, side=1, shift=0):
        self.turn, self.half_width, self.side, self.shift = turn, half_width, side, shift

    def sides(self):
        """A pen for the left, which mirrors what it is given, and one for the right."""
        return [Pen(self.turn, self.half_width, side, self.shift) for side in (-1, 1)]

    def raised(self, share):
        """For what stands off the surface, and so turns further."""
        return Pen(self.turn, self.half_width, self.side, self.shift + self.turn * share)

    def place(self, x, y):
        x = x * self.side
        return x + self.shift + self.turn * np.clip(1 - (x / self.half_width) ** 2, 0, 1), y

    def points(self, curve, closed=False):
        return np.stack(self.place(*_spline(_knots(curve), closed).T), 1)

    def shape(self, curve):
        return polygon(self.points(curve, closed=True))

    def whole(self, half):
        """A shape from its right half, which begins and ends at x = 0."""
        knots = _knots(half)
        knots += [(point * (-1, 1), corner) for point, corner in knots[-2:0:-1]]
        return polygon(np.stack(self.place(*_spline(knots, True).T), 1))

    def fill(self, curve, color, opacity=1, blur=0):
        drawn = path(self.shape(curve), color, opacity=opacity)
        return blurred(blur, drawn) if blur else drawn

    def stroke(self, curve, width, color=INK, opacity=1, blur=0, peak=0.5):
        """A brush stroke: pointed at both ends, and widest at the share `peak` of its length."""
        def profile(t):
            return np.sin(np.pi / 2 * np.clip(np.minimum(t / peak, (1 - t) / (1 - peak)), 0, 1)) ** 0.8

        drawn = path(polygon(swollen(self.points(curve), width, profile)), color, opacity=opacity)
        return blurred(blur, drawn) if blur else drawn

    def wire(self, curve, width, color, **attributes):
        """A line of even width."""
        return line(polygon(self.points(curve))[:-1], color, width, **attributes)


def edge(outline, x, y, color, opacity=1, blur=0):
    """The sliver of a shape that a copy moved by (x, y) leaves uncovered: a rim of light or of shadow."""
    moved = path(outline, "#000000", transform=f"translate({x} {y})")
    return masked(path(outline) + (blurred(blur, moved) if blur else moved), path(outline, color, opacity=opacity))


def piece(outline, paint, *details, ink=INK, weight=3.6):
    """A shape with an ink line around it, and details that are cut to it."""
    return group(line(outline, ink, weight), path(outline, paint), clipped(path(outline), *details))


def cast(outline, color, x=-4, y=7, opacity=0.5, blur=1.5):
    """The shadow that a shape throws on what lies under it."""
    return blurred(blur, path(outline, color, opacity=opacity, transform=f"translate({x} {y})"))
