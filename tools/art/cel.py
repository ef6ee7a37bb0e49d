"""Cel-shaded drawings in greys, read from the short text files in mascots/.

A drawing reaches from -100 to 100 both ways, y downwards. Each line is one stroke, later ones on top. An outline
is written like an SVG path of absolute M, L and Q; the first M may be left out.

    mirror | single          what follows is drawn on both sides (a half from x = 0 to x = 0 is joined), or once
    plate TONE outline       a piece with an ink line, a lit and a shaded edge, that casts a shadow
    limb TONE WIDTH curve    a plate that tapers along the curve: a horn, a leg, a tentacle
    fill TONE outline        paint on the last plate
    shade outline            a shadow on the last plate
    flat TONE outline        paint across all plates
    cut WIDTH curve          an ink line that is pointed at both ends
    gleam TONE WIDTH curve   the same in another tone
    fang WIDTH curve         a tooth from its root to its tip
    disc TONE X Y RADIUS     a round plate
    eye X Y SIZE TURN        a scowling eye from its inner corner outwards; a negative size looks the other way
"""

import re

from kit import *

# The ramps turn these greys into a team's colours.
TONES = {"ink": 0, "field": 0.16, "dark": 0.3, "main": 0.5, "bright": 0.63, "light": 0.75, "pale": 0.87, "white": 1}
TONE = {name: grey(level) for name, level in TONES.items()}
INK = TONE["ink"]
LINE, CONTOUR, KEYLINE = 2.6, 5.5, 2.4
SHADOW = 0.27  # how much a shadow darkens
MITRE = 2.3  # how far a line's corner may reach, in line widths
FLIP = np.array([-1, 1])


def curves(outline):
    """The points of each run of an outline."""
    runs = []
    for command, numbers in re.findall(r"([MLQ])([^MLQ]+)", outline if outline[0] == "M" else "M" + outline):
        points = np.array(numbers.split(), float).reshape(-1, 2)
        if command == "M":
            runs.append(list(points))
        elif command == "L":
            runs[-1] += list(points)
        else:
            for pull, end in points.reshape(-1, 2, 2):
                start, t = runs[-1][-1], np.linspace(0, 1, 15)[1:, None]
                runs[-1] += list((1 - t) ** 2 * start + 2 * t * (1 - t) * pull + t ** 2 * end)
    return [np.array(run) for run in runs]


def swollen(curve, width, profile):
    """The outline of a stroke whose width follows `profile` from 0 to 1 along the curve."""
    travelled = np.r_[0, np.cumsum(np.hypot(*np.diff(curve, axis=0).T))]
    t = np.linspace(0, 1, 60)
    spine = np.stack([np.interp(t * travelled[-1], travelled, axis) for axis in curve.T], 1)
    heading = np.gradient(spine, axis=0)
    side = heading[:, ::-1] * FLIP / np.hypot(*heading.T)[:, None] * (profile(t) * width / 2)[:, None]
    return np.vstack([spine + side, (spine - side)[::-1]])


def pointed(t):
    return 4 * t * (1 - t)


def tapering(t):
    return 1 - t ** 1.7


def needle_tips(run, reach):
    """Points for the corners that are too sharp for a mitre, which SVG would cut off square."""
    run = run[np.hypot(*(run - np.roll(run, 1, 0)).T) > 0.05]
    arriving = run - np.roll(run, 1, 0)
    arriving /= np.hypot(*arriving.T)[:, None]
    for corner, before, after in zip(run, arriving, np.roll(arriving, -1, 0)):
        if np.hypot(*(before + after)) < 2 / MITRE:
            ahead = (before - after) / np.hypot(*(before - after))
            left, right = (side * np.sign(side @ ahead) for side in (before[::-1] * FLIP, after[::-1] * FLIP))
            yield polygon(corner + reach * step for step in (-0.1 * ahead, left, MITRE * ahead, right))


def stroked(outline, paint, reach):
    """The shape grown by `reach`, its corners kept sharp."""
    tips = "".join(tip for run in curves(outline.replace("Z", "")) for tip in needle_tips(run, reach))
    return path(outline, paint, stroke=paint, stroke_width=2 * reach, stroke_miterlimit=MITRE) + path(tips, paint)


def shifted(outline, x, y, paint=WHITE, **attributes):
    return path(outline, paint, transform=f"translate({x} {y})", **attributes)


class Drawing:
    """Follows a drawing's lines; each word of the file is the method of that name."""

    def __init__(self, file):
        self.parts, self.plates, self.reach, self.mirrored = [], [], [], True
        for row in file.read_text().splitlines():
            if row and not row.startswith("#"):
                word, _, rest = row.partition(" ")
                stroke = getattr(self, word)
                stroke(*rest.split(None, stroke.__code__.co_argcount - 2))

    def svg(self):
        """The drawing with its contour, as large as fits from -100 to 100."""
        points = np.vstack(self.reach)
        low, high = points.min(0), points.max(0)
        scale = 170 / (high - low).max()
        x, y = -(low + high) / 2 * scale
        rims = (stroked(plate, paint, reach) for paint, reach in ((TONE["light"], CONTOUR + KEYLINE), (INK, CONTOUR))
                for plate in self.plates)
        body = masked("".join(map(path, self.plates)), *self.parts)
        return placed(x, y, scale, *rims, body)

    def _sides(self, runs):
        if not self.mirrored:
            return runs
        sides = []
        for run in runs:
            joined = run[0, 0] == 0 and run[-1, 0] == 0
            sides += [np.vstack([run, (run * FLIP)[-2:0:-1]])] if joined else [run, (run * FLIP)[::-1]]
        return sides

    def _outline(self, runs):
        return "".join(map(polygon, self._sides(runs)))

    def _plate(self, tone, runs):
        outline, level = self._outline(runs), TONES[tone]
        self.plates.append(outline)
        self.reach += self._sides(runs)
        lit = clipped(shifted(outline, -3, -3.5), path(outline, grey(min(1, level + 0.17) if level else 0)),
                      shifted(outline, 1.2, 2.6, grey(level)))
        self.parts += [shifted(outline, 1.5, 7, INK, opacity=SHADOW), stroked(outline, INK, LINE),
                       clipped(path(outline), path(outline, grey(level * (1 - SHADOW))), lit)]

    def mirror(self):
        self.mirrored = True

    def single(self):
        self.mirrored = False

    def plate(self, tone, outline):
        self._plate(tone, curves(outline))

    def limb(self, tone, width, curve):
        self._plate(tone, [swollen(run, float(width), tapering) for run in curves(curve)])

    def disc(self, tone, x, y, radius):
        angles = np.linspace(0, 2 * np.pi, 48, endpoint=False)
        self._plate(tone, [np.stack([np.cos(angles), np.sin(angles)], 1) * float(radius) + (float(x), float(y))])

    def fill(self, tone, outline):
        self.parts.append(clipped(path(self.plates[-1]), path(self._outline(curves(outline)), TONE[tone])))

    def shade(self, outline):
        self.parts.append(clipped(path(self.plates[-1]), path(self._outline(curves(outline)), INK, opacity=SHADOW)))

    def flat(self, tone, outline):
        self.parts.append(path(self._outline(curves(outline)), TONE[tone]))

    def gleam(self, tone, width, curve):
        strokes = [swollen(run, float(width), pointed) for run in curves(curve)]
        self.parts.append(path(self._outline(strokes), TONE[tone]))

    def cut(self, width, curve):
        self.gleam("ink", width, curve)

    def fang(self, width, curve):
        outline = self._outline([swollen(run, float(width), tapering) for run in curves(curve)])
        self.plates.append(outline)
        self.parts += [stroked(outline, INK, 1.3),
                       clipped(path(outline), path(outline, grey(0.8)), shifted(outline, -1.5, 0))]

    def eye(self, x, y, size, turn):
        look = (path("M-7 9L-5 -5Q10 -9 33 -22L26 -11Q24 7 7 6.5L-1 5Z", INK)
                + path("M0 0Q10 -3 22 -10Q20 3 8 3Z") + path("M8 -4L15 -7Q14.5 0.5 11 1Q8 0.5 8 -4Z", INK))
        one = group(look, transform=f"translate({x} {y}) scale({size} {abs(float(size))}) rotate({turn})")
        self.parts.append(one + (group(one, transform="scale(-1 1)") if self.mirrored else ""))
