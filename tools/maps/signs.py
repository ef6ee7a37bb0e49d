"""What is painted once and fitted to a quad: windows, doors, boards, posters, stains. A map's share one sheet."""

import math
from functools import cache
from random import Random

import numpy as np

from kit import blurred, circle, down, ellipse, line, mix, path, placed, polygon, radial, rect, render, text
from scene import Paint, rgb
from tilings import noise, ramp

SHEET, MARGIN, SQUARE = 1024, 3, 8
BLACK, WHITE = "#101214", "#FFFFFF"


class Signs:
    def __init__(self):
        self.sheet = np.zeros((SHEET, SHEET, 4))
        self.taken = np.zeros((SHEET // SQUARE,) * 2, bool)

    def picture(self):
        return self.sheet

    def _add(self, pixels, material):
        pixels = np.pad(pixels, ((MARGIN, MARGIN), (MARGIN, MARGIN), (0, 0)), "edge")
        height, width = pixels.shape[:2]
        needed = math.ceil(height / SQUARE), math.ceil(width / SQUARE)
        free = np.argwhere(~np.lib.stride_tricks.sliding_window_view(self.taken, needed).any((2, 3)))
        if not len(free):
            raise ValueError("the sheet of signs is full")
        row, column = free[0]
        self.taken[row:row + needed[0], column:column + needed[1]] = True
        y, x = row * SQUARE, column * SQUARE
        self.sheet[y:y + height, x:x + width] = pixels
        return Paint(material, region=tuple(np.array([x + MARGIN, y + MARGIN, x + width - MARGIN, y + height - MARGIN]) / SHEET))

    def _drawn(self, width, height, *shapes, worn=None):
        """With `worn`, 0 to 1, it is see-through where it has no paint, and flakes."""
        pixels = np.array(render(width, height, "".join(shapes), 1)) / 255
        pixels[..., :3] *= 1 + 0.04 * noise(6, 40, 3, shape=(height, width))[..., None]
        if worn:
            pixels[..., 3] *= 1 - worn * ramp(noise(14, 41, shape=(height, width)), 0.3, 1.8)
        return self._add(pixels, "signs" if worn is None else "decals")

    @cache
    def window(self, frame, glass, columns=2, rows=3, arched=False):
        random, wide, high = Random(glass), 84 / columns, 116 / rows
        panes = [rect(7.5 + c * wide, 7.5 + r * high, wide - 3, high - 3, 0,
                      down(mix(glass, WHITE, random.uniform(0.05, 0.3) * (1 - r / rows)), mix(glass, BLACK, random.uniform(0.1, 0.4))))
                 for c in range(columns) for r in range(rows)]
        shapes = [rect(0, 0, 96, 128, 0, frame), *panes, path("M6 70L70 6H84L6 84Z", opacity=0.07), rect(0, 0, 96, 11, 0, BLACK, opacity=0.3)]
        corners = [path("M0 0H96V48A48 48 0 0 0 0 48Z", frame), line("M3 48A45 45 0 0 1 93 48", mix(frame, BLACK, 0.35), 3)]
        return self._drawn(96, 128, *shapes, *corners * arched)

    @cache
    def door(self, color):
        edge = mix(color, BLACK, 0.45)
        return self._drawn(72, 144, rect(0, 0, 72, 144, 0, down(color, mix(color, BLACK, 0.25)), stroke=edge, stroke_width=5),
                           rect(13, 14, 46, 44, 1, "#27323A", stroke=edge, stroke_width=2), path("M14 44L42 15H52L14 55Z", opacity=0.12),
                           rect(13, 80, 46, 42, 1, mix(color, BLACK, 0.12), stroke=edge, stroke_width=1.5),
                           rect(54, 67, 12, 3.5, 1, "#D8D8D0"), rect(3, 130, 66, 11, 0, "#8C8C88"))

    @cache
    def slats(self):
        """White, to be tinted: a roller shutter or a vent."""
        bars = (rect(3, y, 122, 8, 0, down("#F4F4F4", "#D0D0D0", "#707070")) for y in range(3, 122, 8))
        return self._drawn(128, 128, rect(0, 0, 128, 128, 0, "#808080"), *bars, rect(0, 0, 128, 128, 0, down((BLACK, 0.2), (BLACK, 0), (BLACK, 0.2))))

    @cache
    def board(self, words, ground, ink):
        size = min(36, 350 / len(words))
        return self._drawn(200, 50, rect(0, 0, 200, 50, 0, ground), rect(3.5, 3.5, 193, 43, 3, "none", stroke=ink, stroke_width=1.6),
                           text(100, 25 + size * 0.36, size, words.upper(), ink))

    @cache
    def stencil(self, words, ink):
        size = min(48, 360 / len(words))
        return self._drawn(200, 50, text(100, 25 + size * 0.36, size, words.upper(), ink), worn=0.6)

    @cache
    def site_mark(self, letter, ink):
        return self._drawn(176, 176, circle(88, 88, 78, "none", stroke=ink, stroke_width=11, stroke_dasharray="108 14.5"),
                           text(88, 131, 122, letter, ink), worn=0.55)

    @cache
    def poster(self, words, ground, ink):
        rays = (placed(36, 38, 1, path("M0 0L-5 -34H5Z", ink, opacity=0.3), turn=turn) for turn in range(0, 360, 36))
        return self._drawn(72, 100, rect(0, 0, 72, 100, 0, "#E8E2D4"), rect(3, 3, 66, 94, 0, ground), *rays, circle(36, 38, 15, ink),
                           path("M3 66L24 44L38 58L52 48L69 66Z", mix(ground, BLACK, 0.5)),
                           text(36, 83, min(16, 118 / len(words)), words.upper(), ink), rect(14, 88, 44, 2.5, 0, ink, opacity=0.6))

    @cache
    def warning(self, words="DANGER"):
        return self._drawn(64, 80, rect(0, 0, 64, 80, 0, "#E8E4D8"), path("M32 7L58 52H6Z", "#F0C020", stroke=BLACK, stroke_width=4, stroke_linejoin="round"),
                           text(32, 47, 30, "!", BLACK), rect(3, 59, 58, 18, 0, "#C02A20"), text(32, 73, 14, words))

    @cache
    def crate(self):
        boards = (rect(0, y, 128, 20, 0, mix("#DCD2C4", "#B0A494", Random(y).random()), stroke="#5A5046", stroke_width=1.4) for y in range(4, 128, 20))
        battens = "M7 7H121V121H7ZM10 118L118 10"
        nails = (circle(x, y, 1.5, "#403830") for x in (7, 121) for y in (7, 44, 84, 121))
        return self._drawn(128, 128, rect(0, 0, 128, 128, 0, "#C8BCAC"), *boards, line(battens, "#4A4036", 19, opacity=0.7), line(battens, "#EAE0D0", 14),
                           rect(0.5, 0.5, 127, 127, 0, "none", stroke="#8A7C6C"), *nails, text(42, 40, 17, "07-K", "#3A342E", opacity=0.7))

    @cache
    def instruments(self, light):
        random = Random(3)
        lamps = (rect(8 + 9 * c, 58 + 9 * r, 6, 5, 1, random.choice([light, "#F05030", "#F0C040", "#404848", "#404848"])) for c in range(13) for r in range(3))
        trace = line("M" + "L".join(f"{12 + 4 * i} {28 + random.uniform(-11, 11):.0f}" for i in range(13)), light, 1.5)
        dials = (circle(x, y, 9, "#E0DCC8", stroke=BLACK) + line(f"M{x} {y}l4 -6", "#C02A20", 1.3) for x in (82, 108) for y in (16, 39))
        return self._drawn(128, 96, rect(0, 0, 128, 96, 0, "#5A625E", stroke="#2A302E", stroke_width=4), rect(8, 8, 56, 40, 4, mix(light, BLACK, 0.85)), trace, *dials, *lamps)

    @cache
    def shelves(self, ground):
        """Wares behind a shop's window, or in a machine."""
        random = Random(5)
        wares = (rect(7 + 11.6 * c, y - high, 9, high, 2, random.choice(["#E04838", "#F0C040", "#48A858", "#3878C8", "#F4F0E8", "#C86828"]))
                 for y in (30, 58, 86) for c in range(10) for high in [random.randint(10, 21)])
        return self._drawn(128, 96, rect(0, 0, 128, 96, 0, radial(ground, mix(ground, BLACK, 0.35))), *wares,
                           line("M0 31H128M0 59H128M0 87H128", "#50402E", 2.5), line("M0 0H128V96H0ZM64 0V96", "#24282C", 5))

    @cache
    def timetable(self):
        places = ["NORDHAVN", "ST ALBIN", "KESTREL BAY", "OSTMARK", "LYNNE"]
        rows = (text(22, 38 + 13 * i, 11, f"1{i + 2}:{(i * 17 + 5) % 60:02}", "#FFC040") + text(88, 38 + 13 * i, 11, name, "#FFE8B0")
                + text(146, 38 + 13 * i, 11, str(i % 4 + 1), "#FFC040") for i, name in enumerate(places))
        return self._drawn(160, 96, rect(0, 0, 160, 96, 0, "#14161C"), rect(0, 0, 160, 22, 0, "#1C4078"), text(80, 17, 15, "DEPARTURES"), *rows)

    @cache
    def clock(self):
        marks = (placed(64, 64, 1, rect(-2, -52, 4, 11, 0, BLACK), turn=turn) for turn in range(0, 360, 30))
        return self._drawn(128, 128, circle(64, 64, 60, "#F6F0DC", stroke="#B8903A", stroke_width=6), *marks, line("M40 48L64 64L94 32", BLACK, 5), worn=0)

    @cache
    def trefoil(self):
        blades = (placed(64, 64, 2.1, path("M-4 -7L-12 -21A24 24 0 0 1 12 -21L4 -7Z", BLACK), turn=turn) for turn in (60, 180, 300))
        return self._drawn(128, 128, circle(64, 64, 60, "#E8C020", stroke=BLACK, stroke_width=4), *blades, circle(64, 64, 9, BLACK), worn=0.4)

    @cache
    def graffiti(self, words, color):
        lettering = lambda **style: text(0, 0, 46, words, font_style="italic", stroke_linejoin="round", **style)
        return self._drawn(160, 80, blurred(5, ellipse(80, 42, 64, 22, mix(color, BLACK, 0.6), opacity=0.7)),
                           placed(82, 56, 1, lettering(stroke=WHITE, stroke_width=10), lettering(stroke=BLACK, stroke_width=6),
                                  lettering(fill=down(mix(color, WHITE, 0.6), color)), turn=-6), worn=0.3)

    @cache
    def manhole(self):
        grid = "".join(f"M{18 + 10 * i} 22V74M22 {18 + 10 * i}H74" for i in range(1, 6))
        return self._drawn(96, 96, circle(48, 48, 45, "#3C3A38", stroke="#6A6660", stroke_width=4), circle(48, 48, 38, "#55504A", stroke="#242220", stroke_width=2),
                           line(grid, "#2A2826", 3), worn=0.15)

    @cache
    def crack(self):
        random = Random(8)
        branches = (polygon([(64 + math.cos(turn) * far + random.uniform(-4, 4), 64 + math.sin(turn) * far + random.uniform(-4, 4))
                             for far in range(0, reach, 7)])[:-1] for turn, reach in ((0.2, 58), (2.9, 58), (1.7, 36), (4.4, 44)))
        return self._drawn(128, 128, *(line(branch, BLACK, 1.3, opacity=0.6) for branch in branches), worn=0.6)

    @cache
    def blot(self, color, strength=0.5, edge=0.5, grain=3):
        """A stain, a puddle with a sharp `edge`, or with a fine `grain` scattered leaves and grit."""
        distance = np.hypot(*(np.indices((112, 112)) / 56 - 1))
        share = ramp(1 - distance * 1.7 + (0.2 + grain / 60) * noise(grain, 42, shape=(112, 112)), grain / 40, grain / 40 + edge) * ramp(distance, 1, 0.8)
        return self._add(np.dstack([np.ones((112, 112, 3)) * rgb(color), share * strength]), "decals")

    @cache
    def fill(self, color, opacity=1):
        return self._drawn(64, 16, rect(0, 0, 64, 16, 0, color, opacity=opacity), worn=0.5)

    @cache
    def glazing(self, color):
        panes = (rect(16 * i, 0, 16, 64, 0, color, opacity=Random(i).uniform(0.15, 0.45)) for i in range(8))
        return self._drawn(128, 64, *panes, line("".join(f"M{16 * i} 0V64" for i in range(9)), "#26302E", 1.6), worn=0)
