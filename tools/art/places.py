"""Painted views of the seven maps, for their cards. Things are placed in metres: x right, y up, z away."""

import math
from random import Random

from kit import *

WIDTH, HEIGHT = 640, 360
# A card shows only the middle of the upper half, so the horizon lies high and the subject right above it.
HORIZON, EYE, FOCUS = 168, 2.2, 300


def seen(x, y, z):
    return WIDTH / 2 + FOCUS * x / z, HORIZON - FOCUS * (y - EYE) / z


def arc(radius, steps=14):
    """Half a circle from left over the top to right, as (x, y)."""
    return [(-radius * math.cos(math.pi * i / steps), radius * math.sin(math.pi * i / steps)) for i in range(steps + 1)]


class View:
    """A picture painted from far to near; haze swallows what lies `sight` metres away."""

    def __init__(self, sky, haze, ground, sight):
        self.haze, self.sight, self.random = haze, sight, Random(7)
        self.parts = [rect(0, 0, WIDTH, HORIZON + 1, 0, down(*sky, haze)),
                      rect(0, HORIZON, WIDTH, HEIGHT - HORIZON, 0,
                           down(haze, (ground, 1, 0.22), mix(ground, COLOR["ground"], 0.5)))]

    def add(self, *parts):
        self.parts += parts

    def hazy(self, color, z):
        return mix(color, self.haze, min(0.92, z / self.sight))

    def face(self, color, *corners, **attributes):
        paint = self.hazy(color, sum(z for _, _, z in corners) / len(corners))
        self.add(path(polygon(seen(*corner) for corner in corners), paint, stroke=paint, stroke_width=0.4,
                      **attributes))

    def front(self, color, z, *corners, **attributes):
        self.face(color, *((x, y, z) for x, y in corners), **attributes)

    def panel(self, color, xs, ys, z, **attributes):
        self.front(color, z, (xs[0], ys[0]), (xs[1], ys[0]), (xs[1], ys[1]), (xs[0], ys[1]), **attributes)

    def wall(self, color, x, ys, zs, **attributes):
        self.face(color, (x, ys[0], zs[0]), (x, ys[0], zs[1]), (x, ys[1], zs[1]), (x, ys[1], zs[0]), **attributes)

    def floor(self, color, xs, y, zs, **attributes):
        self.face(color, (xs[0], y, zs[0]), (xs[1], y, zs[0]), (xs[1], y, zs[1]), (xs[0], y, zs[1]), **attributes)

    def rod(self, color, thickness, *points):
        z = sum(z for _, _, z in points) / len(points)
        self.add(line(polygon(seen(*point) for point in points)[:-1], self.hazy(color, z), FOCUS * thickness / z))

    def box(self, color, xs, ys, zs, top=None, ribs=0):
        """The sun stands on the left: faces that look that way are lit."""
        left, right = sorted(xs)
        if ys[0] == 0:
            self.floor("#000000", (left - 0.15, right + 0.5), 0, (zs[0] - 0.5, zs[1]), opacity=0.22)
        if left > 0:
            self.wall(mix(color, WHITE, 0.16), left, ys, zs)
        if right < 0:
            self.wall(mix(color, COLOR["ground"], 0.42), right, ys, zs)
        if ys[1] < EYE:
            self.floor(top or mix(color, WHITE, 0.3), xs, ys[1], zs)
        if ys[0] > EYE:
            self.floor(mix(color, COLOR["ground"], 0.55), xs, ys[0], zs)
        self.panel(color, xs, ys, zs[0])
        for x in np.linspace(left, right, ribs + 2)[1:-1]:
            self.rod(mix(color, COLOR["ground"], 0.3), 0.06, (x, ys[0] + 0.15, zs[0]), (x, ys[1] - 0.15, zs[0]))

    def crate(self, x, z, size=1.2, y=0, color="#A9743F"):
        self.box(color, (x, x + size), (y, y + size), (z, z + size))
        low, high, left, right = y + 0.07, y + size - 0.07, x + 0.07, x + size - 0.07
        self.rod(mix(color, COLOR["ground"], 0.35), 0.09, (left, low, z), (right, low, z), (right, high, z),
                 (left, high, z), (left, low, z), (right, high, z))

    def disc(self, color, x, y, z, radius):
        self.add(circle(*seen(x, y, z), FOCUS * radius / z, self.hazy(color, z)))

    def glow(self, color, x, y, z, radius, strength=0.8, flat=1):
        self.add(ellipse(*seen(x, y, z), FOCUS * radius / z, FOCUS * radius * flat / z, soft(color, strength)))

    def lamp(self, color, x, y, z, size=0.16):
        self.glow(color, x, y, z, size * 10)
        self.add(circle(*seen(x, y, z), FOCUS * size / z, mix(color, WHITE, 0.7)))

    def beam(self, color, source, foot, spread, strength=0.3):
        (x, y), (foot_x, foot_y), half = seen(*source), seen(*foot), FOCUS * spread / foot[2]
        corners = (x - half / 5, y), (x + half / 5, y), (foot_x + half, foot_y), (foot_x - half, foot_y)
        self.add(blurred(1.5, path(polygon(corners), down((color, strength), (color, 0.02)))))
        self.glow(color, *foot, spread * 1.6, 0.5, flat=0.2)

    def ridge(self, color, z, height, roughness):
        self.front(color, z, (-z * 1.2, 0), *((x, height + self.random.uniform(-1, 1) * roughness)
                                              for x in np.linspace(-z * 1.2, z * 1.2, 26)), (z * 1.2, 0))

    def specks(self, color, count, size, region=(0, 0, WIDTH, HEIGHT)):
        for _ in range(count):
            x, y = self.random.uniform(*region[::2]), self.random.uniform(*region[1::2])
            self.add(circle(x, y, self.random.uniform(0.3, 1) * size, color, opacity=self.random.uniform(0.3, 0.9)))

    def picture(self):
        vignette = radial((COLOR["ground"], 0, 0.45), (COLOR["ground"], 0.65, 1))
        return render(WIDTH, HEIGHT, "".join(self.parts) + rect(-90, -110, WIDTH + 180, HEIGHT + 180, 0, vignette))


def depot():
    snow = "#EEF5FF"
    view = View(("#28487C", "#6E97C6"), "#C5DAEE", "#C2D4EC", 110)
    view.ridge("#5475A6", 80, 21, 7)
    for x in range(-62, 64, 3):
        view.front("#12324A", 52, (x - 2.2, 0), (x, view.random.uniform(7, 13)), (x + 2.2, 0))
    view.front("#33506B", 27, (-8, 0), (-8, 6.5), (0, 10), (8, 6.5), (8, 0))
    for x in np.arange(-7.5, 8, 0.75):
        view.rod("#243B54", 0.08, (x, 0, 27), (x, 9.8 - abs(x) * 0.44, 27))
    view.rod(snow, 0.8, (-8.6, 6.5, 26), (0, 10.1, 26), (8.6, 6.5, 26))
    view.add(path(polygon(seen(x, y, 26) for x, y in ((-3, 0), (-3, 4.8), (3, 4.8), (3, 0))),
                  down("#FFB648", "#FFE7A8")))
    view.panel("#4A627A", (-3, 3), (3.5, 4.9), 26)
    view.crate(-2.4, 25, 1.6, color="#6B4522")
    view.crate(0.9, 25, 1.3, color="#6B4522")
    view.face("#FFD88A", (-3, 0, 25), (3, 0, 25), (4, 0, 11), (-4, 0, 11), opacity=0.35)
    view.lamp("#FFC66B", 0, 6.2, 26, 0.3)
    for x in (-0.9, 0.9):
        view.floor("#7F9AC2", (x - 0.14, x + 0.14), 0, (3, 24), opacity=0.55)
    for color, x, y, z in (("#2F7F86", 5.2, 0, 18), ("#D9962B", 5.6, 2.6, 18), ("#2D5FA8", -8.2, 0, 17),
                           ("#B5382F", -7.8, 2.6, 17),
                           ("#C7452F", 4.6, 0, 10.5), ("#2F7F86", -8, 0, 9)):
        view.box(color, (x, x + 2.6), (y, y + 2.6), (z, z + 6), ribs=8)
        view.box(snow, (x - 0.08, x + 2.68), (y + 2.6, y + 2.85), (z - 0.1, z + 6))
        view.front("#C9D9EF", z - 0.2, (x - 0.5, 0), (x + 0.2, 0.55), (x + 1.3, 0.25), (x + 2.4, 0.45), (x + 3.1, 0))
    view.crate(-4, 12.5)
    view.box(snow, (-4.05, -2.75), (1.2, 1.4), (12.4, 13.7))
    view.specks(WHITE, 320, 1.5)
    return view


def quarry():
    view = View(("#2B78B8", "#8CC3DC"), "#F6DCA8", "#D9A560", 170)
    view.glow("#FFF4D0", -26, 34, 90, 44, 1)
    for step in range(5, 0, -1):
        z, top = 30 + step * 7, step * 3.6
        edge = [(x, top + abs(x) * 0.11 + view.random.uniform(-0.3, 0.3)) for x in range(-78, 79, 3)]
        view.front(mix("#C9803F", "#8F4F2C", step % 2 * 0.6), z, (-78, 0), *edge, (78, 0))
        for x, y in edge:
            view.front("#5E3220", z, (x, y), (x + view.random.uniform(0.6, 2), y), (x + 0.4, y - 4), opacity=0.3)
        view.rod("#FBE0A6", 0.55, *((x, y, z) for x, y in edge))
    view.front("#EBC488", 26, (-10, 0), (-5, 4.2), (1, 0))
    view.front("#B98249", 26, (-4, 0), (-5, 4.2), (1, 0))
    # A conveyor feeds the heap, and an excavator stands before it.
    view.rod("#4A3B38", 0.55, (-18, 1, 25), (-5, 6, 25))
    view.rod("#4A3B38", 0.16, (-14, 0, 25), (-12, 3.3, 25), (-10, 0, 25), (-8, 4.8, 25), (-8, 0, 25))
    view.glow("#4A2812", 3.6, 0, 16, 5, 0.9, flat=0.12)
    view.rod("#2A2528", 1, (2, 0.5, 17), (5.6, 0.5, 17))
    for x in np.arange(2, 5.7, 0.9):
        view.disc("#75696A", x, 0.5, 17, 0.28)
    view.rod("#B87408", 0.75, (3, 1.8, 17), (1.2, 6, 17))
    view.rod("#F7B21B", 0.62, (3, 1.9, 16.9), (1.2, 6.1, 16.9), (-1.3, 6.5, 16.9))
    view.rod("#E09A10", 0.42, (-1, 6.9, 16.8), (-2.2, 3.3, 16.8))
    view.rod("#3A3335", 0.14, (2.2, 2, 16.7), (1.2, 5, 16.7))
    view.front("#3A3335", 16.7, (-2.2, 3.6), (-2.9, 2.9), (-2.6, 2), (-1.6, 1.7), (-0.7, 2.2), (-1.6, 2.5))
    view.box("#F2A814", (2.2, 6.2), (1.1, 2.4), (16.6, 18))
    view.box("#F7B21B", (2.3, 4.1), (2.4, 3.9), (16.6, 18))
    view.panel("#1F4560", (2.5, 3.9), (2.4, 3.7), 16.5)
    for x, y, z, size in ((-7.5, 0, 14, 2), (-5.3, 0, 13, 1.6), (-6.8, 2, 14, 1.5), (6, 0, 10, 2), (-7, 0, 7, 1.7),
                          (4.6, 0, 6.5, 1)):
        view.box("#D7A66A", (x, x + size * 1.3), (y, y + size), (z, z + size))
    view.glow("#FFE8BC", -2, 0.4, 15, 6, 0.5, flat=0.25)
    view.specks("#7A4A26", 160, 1.6, (0, 200, WIDTH, HEIGHT))
    return view


def foundry():
    iron, melt = "#1B1622", "#FF8A1E"
    view = View(("#0A0B22", "#2A1330"), "#A8391C", "#3A1A1C", 95)
    view.specks(WHITE, 50, 0.8, (0, 0, WIDTH, 70))
    for x, height in ((-40, 20), (-27, 26), (-15, 19), (-10, 23), (13, 24), (18, 18), (33, 25)):
        view.glow("#7A4450", x + 3, height + 3, 50, 9, 0.7, flat=0.5)
        view.front(iron, 50, (x - 1.5, 0), (x - 0.9, height), (x + 0.9, height), (x + 1.5, 0))
        view.lamp("#FF4030", x, height - 1, 50, 0.2)
    view.ridge(iron, 42, 7, 1.6)
    view.glow(melt, 0, 3, 24, 15, 0.85)
    for side in (-1, 1):
        for z in (24, 16, 9):
            view.box("#3B2429", (side * 6.6, side * 12), (0, 6.5), (z, z + 5), ribs=9)
            view.rod("#6B3A2C", 0.3, (side * 12, 1.6, z), (side * 7.2, 1.6, z), (side * 7.2, 7.5, z))
            view.lamp(melt, side * 8.4, 3.6, z, 0.1)
            for along in (0.8, 2.8):
                view.wall("#FFB347", side * 6.55, (2.6, 5), (z + along, z + along + 1.1))
        view.rod(iron, 0.5, (side * 4.6, 0, 18), (side * 4.6, 8.2, 18))
        view.rod(iron, 0.16, (side * 1.7, 5.4, 18), (side * 1.2, 8, 18))
    for y in (7.4, 8.3):
        view.rod(iron, 0.25, (-7, y, 18), (7, y, 18))
    view.rod(iron, 0.12, *((x, 7.4 + x % 2 * 0.9, 18) for x in range(-7, 8)))
    # The ladle tips its melt into the channel.
    ladle = path("M-30 -24H30L24 22Q0 32 -24 22Z", across("#8A3A22", iron, iron)) + rect(-32, -8, 64, 6, 2, "#4A2A2A")
    view.add(placed(*seen(1, 5.2, 18), 1, ladle, ellipse(0, -24, 31, 6, "#FFE9A0", stroke=melt, stroke_width=3),
                    turn=-38))
    channel = polygon(seen(*p) for p in ((-1.9, 0, 18), (-0.6, 0, 18), (0.7, 0, 3), (-0.7, 0, 3)))
    pour = "M{} {}Q{} {} {} {}".format(*seen(-1.1, 5.4, 18), *seen(-1.5, 4, 18), *seen(-1.25, 0, 18))
    view.add(blurred(9, line(pour, melt, 22), line(channel, melt, 16)), line(channel, iron, 5),
             path(channel, down("#FFF2B0", "#FFA526", "#F0500F")), line(pour, "#FFC247", 8), line(pour, "#FFF8D6", 4))
    view.glow("#FFE08A", -1.25, 0.3, 18, 3.4, 1)
    view.crate(2.4, 13, 1.4, color="#5A3226")
    view.crate(-5, 11, 1.3, color="#5A3226")
    view.specks("#FFC566", 110, 1.2, (210, 80, 400, 230))
    return view


def spa():
    stone, tile = "#EBCBB0", "#37A9B4"
    view = View(("#3F6F86", "#C9A79A"), "#F4D9C0", "#C79C86", 75)
    view.panel("#C98F7C", (-9, 9), (0, 14), 26)
    view.panel("#2C8C99", (-9, 9), (0, 1.6), 26)
    for x, radius, height in ((-5, 1.3, 5), (0, 2.5, 7), (5, 1.3, 5)):
        for color, grown in ((stone, 0.4), ("#8FE6F0", 0)):
            view.front(color, 25, (x - radius - grown, 2), *((x + u, height + v) for u, v in arc(radius + grown)),
                       (x + radius + grown, 2))
        view.rod("#3D6670", 0.12, (x, 2, 25), (x, height + radius, 25))
        view.rod("#3D6670", 0.12, (x - radius, height, 25), (x + radius, height, 25))
    view.glow(WHITE, 0, 6, 25, 7, 0.7)
    # The empty pool, its lanes and a last puddle.
    rim = polygon(seen(x, 0, z) for x, z in ((-4, 21), (4, 21), (4, 3), (-4, 3)))
    first = len(view.parts)
    view.floor("#63C6C6", (-4, 4), -1.6, (2, 21))
    view.panel(tile, (-4, 4), (-1.6, 0), 21)
    for side in (-1, 1):
        view.wall(mix(tile, WHITE if side > 0 else COLOR["ground"], 0.25), side * 4, (-1.6, 0), (2, 21))
        for z in range(3, 21):
            view.rod("#1E7785", 0.025, (side * 4, 0, z), (side * 4, -1.6, z), (0, -1.6, z))
    for x in (-2.4, 0, 2.4):
        view.floor("#175A7A", (x - 0.15, x + 0.15), -1.6, (2, 20))
    for x, z in ((-2.5, 9), (2.6, 14), (-1, 17), (2, 7.5)):
        view.glow("#8A6A3C", x, -1.6, z, 3, 0.95, flat=0.3)
    view.rod("#17434D", 0.04, (3.8, -1.6, 11), (2, -1.6, 10), (1.4, -1.6, 8.6), (-0.6, -1.6, 8), (-1, -1.6, 6.5))
    view.glow("#E4FFFF", 1, -1.6, 12, 3, 0.9, flat=0.2)
    for x, z, size in ((-3.2, 17, 1.5), (-1.5, 15.5, 1.1), (2.2, 10.5, 1)):
        view.crate(x, z, size, y=-1.6)
    view.parts[first:] = [clipped(path(rim), *view.parts[first:]), line(rim, stone, 3)]
    for x in (1.6, 2.4):
        view.rod("#F4F8FA", 0.09, (x, -1.5, 20.5), (x, 0.8, 20.5), (x, 1, 21.5), (x, 0, 22))
    for side in (-1, 1):
        view.wall("#7C5460", side * 9, (0, 14), (5, 26))
    for z in (22, 17, 12.5, 8):
        view.rod("#B67C6E", 0.9, *((u, 6.2 + v * 0.7, z) for u, v in arc(6)))
        view.rod(stone, 0.35, *((u, 6.2 + v * 0.7, z) for u, v in arc(5.6)))
        for side in (-1, 1):
            for color, half, ys in ((tile, 0.55, (0, 1.2)), (stone, 0.42, (1.2, 5.8)), ("#D9A441", 0.6, (5.8, 6.2))):
                view.box(color, (side * 5.9 - half, side * 5.9 + half), ys, (z - half, z + half))
    view.beam("#FFF6DC", (-4, 11, 16), (1, -1.6, 13), 2.2, 0.5)
    return view


def bunker():
    concrete, hazard = "#55686A", "#F5C518"
    view = View(("#0C181C", "#16282C"), "#2E6A5E", "#34464A", 60)
    view.panel(concrete, (-8, 8), (0, 10), 20)
    # The blast door stands ajar on the test chamber.
    for color, radius in (("#1B2A2E", 4), (hazard, 3.7)):
        view.disc(color, 0, 3.9, 19, radius)
    view.add(circle(*seen(0, 3.9, 19), 54, "none", stroke="#1B2A2E", stroke_width=9, stroke_dasharray=10.6))
    view.add(circle(*seen(0, 3.9, 19), 49, radial("#F0FFD8", "#8CF57A", "#1FA565")))
    view.front("#12332C", 19, (-2.2, 1.5), (-1.8, 2.6), (-1.8, 4.6), (-1.3, 6), (-0.8, 4.6), (-0.8, 2.6), (-0.4, 1.5))
    for color, radius in (("#1B2A2E", 3.2), ("#8CA0A2", 3), ("#63797C", 2.4), ("#A9BABA", 0.6)):
        view.disc(color, 2.9, 3.9, 18, radius)
    for angle in np.radians(range(0, 360, 30)):
        view.disc("#26383C", 2.9 + 2.7 * np.cos(angle), 3.9 + 2.7 * np.sin(angle), 18, 0.13)
    for angle in np.radians(range(20, 360, 60)):
        view.rod("#C9D6D4", 0.18, (2.9, 3.9, 18), (2.9 + 1.5 * np.cos(angle), 3.9 + 1.5 * np.sin(angle), 18))
    view.glow("#8CF57A", -1, 3.6, 18, 7, 0.5)
    view.glow("#8CF57A", -0.8, 0, 12, 5, 0.7, flat=0.3)
    profile = [(-7, 0), (-7, 6), (-4.5, 8.6), (4.5, 8.6), (7, 6), (7, 0)]
    for near, far in ((15, 20), (11, 15), (7.5, 11), (4, 7.5)):
        for index, (a, b) in enumerate(zip(profile, profile[1:])):
            view.face(mix(concrete, COLOR["ground"], (0.3, 0.5, 0.65, 0.45, 0.2)[index]), (*a, near), (*b, near),
                      (*b, far), (*a, far))
        view.rod("#27393E", 0.6, *((x, y, near) for x, y in profile))
        for side in (-1, 1):
            view.lamp("#FF4A38", side * 6.3, 5.4, near, 0.13)
            view.floor(hazard, (side * 3.2, side * 3.45), 0, (near + 0.8, far - 0.4))
    for color, y in (("#B8532A", 3), ("#7F9598", 3.7)):
        for side in (-1, 1):
            view.rod(color, 0.3, (side * 6.5, y, 19), (side * 6.5, y, 5))
    for x, z in ((-5.2, 14), (-4.2, 13), (4.2, 11), (-5.4, 8)):
        view.box(hazard, (x, x + 0.9), (0, 1.3), (z, z + 0.9))
        view.panel("#1B2A2E", (x, x + 0.9), (0.5, 0.8), z)
    return view


def market():
    concrete = "#77748F"
    view = View(("#2B2A6B", "#B0558C"), "#FFA877", "#4B3B58", 130)
    for x in range(-84, 84, 7):
        height = view.random.uniform(8, 24)
        view.panel("#3A2F66", (x, x + 6), (0, height), 75)
        (left, top), (right, bottom) = seen(x + 0.7, height - 1, 75), seen(x + 5.3, 2, 75)
        view.specks("#FFE9B0", 9, 1, (left, top, right, bottom))
    # The motorway crosses overhead, aslant.
    for x, z in ((15, 32), (5.5, 26), (-5, 20), (-14, 15)):
        view.box(concrete, (x - 0.8, x + 0.8), (0, 6.6), (z + 1, z + 2.5))
        view.box(concrete, (x - 1.7, x + 1.7), (6.2, 7), (z + 0.6, z + 3))
    view.face("#2B2840", (-24, 7, 9), (50, 7, 50), (60, 7, 62), (-24, 7, 16))
    view.face("#9A8FA8", (-24, 7, 9), (50, 7, 50), (50, 8.2, 50), (-24, 8.2, 9))
    view.rod("#E6D2D2", 0.2, (-24, 8.6, 9), (50, 8.6, 50))
    view.glow("#FFB25E", 0, 0, 13, 7, 0.7, flat=0.35)
    awnings = ["#E23E4E", "#1FA6A0", "#F2A11E", "#3B78E0"]
    for row, z in enumerate((19, 14.5, 10.5, 6.5)):
        for side in (-1, 1):
            inner, outer = side * 2.9, side * 5.9
            view.panel("#3A2436", (inner, outer), (0, 2.7), z + 2.4)
            view.glow("#FFC46B", side * 4.2, 1.9, z + 1, 2.4, 0.95)
            view.box("#8A5433", (inner, outer), (0, 0.95), (z, z + 2.4), ribs=6)
            for index, x in enumerate(np.linspace(inner, outer, 12)[1:-1]):
                view.disc(("#F5562E", "#FFD04A", "#7BC943")[(index // 3 + row) % 3], x, 1.08, z + 0.1, 0.16)
            for x in (inner, outer):
                view.rod("#2A1E2C", 0.08, (x, 0, z), (x, 2.7, z))
            edges = np.linspace(inner - side * 0.25, outer + side * 0.25, 9)
            for index, (a, b) in enumerate(zip(edges, edges[1:])):
                color = "#FBEBD6" if index % 2 else awnings[(row + side + 1) % 4]
                view.disc(mix(color, COLOR["ground"], 0.2), (a + b) / 2, 2.65, z - 0.2, 0.22)
                view.face(color, (a, 2.65, z - 0.2), (b, 2.65, z - 0.2), (b, 3.6, z + 1.2), (a, 3.6, z + 1.2))
    for z in (18, 12):
        string = [(x, 3.7 + x * x * 0.05, z) for x in np.linspace(-4.5, 4.5, 11)]
        view.rod("#2A1E2C", 0.03, *string)
        for x, y, _ in string:
            view.lamp("#FFD27A", x, y - 0.1, z, 0.08)
    return view


def terminus():
    iron = "#1D3140"
    view = View(("#3E86B8", "#A5D2E4"), "#FBE9C4", "#4A4C58", 130)
    for radius in (3, 6, 9):
        view.rod(iron, 0.2, *((u, 5 + v * 0.85, 48) for u, v in arc(radius)))
    for u, v in arc(12):
        view.rod(iron, 0.16, (0, 5, 48), (u, 5 + v * 0.85, 48))
        view.rod(iron, 0.12, (u, 5 + v * 0.85, 48), (u, 5 + v * 0.85, 7))
    for side in (-1, 1):
        view.wall("#9A5340", side * 12, (0, 5), (6, 48))
        for z in range(8, 46, 4):
            view.wall("#FFE0A0", side * 12, (1.8, 4.2), (z, z + 1.6))
    for z in (48, 38, 30, 23, 17, 12):
        view.rod(iron, 0.42, (-12, 0, z), *((u, 5 + v * 0.85, z) for u, v in arc(12, 24)), (12, 0, z))
    for track in (-2.3, 2.3):
        for z in np.arange(3, 40, 0.9):
            view.floor("#2E2626", (track - 1.2, track + 1.2), 0, (z, z + 0.3))
        for x in (track - 0.75, track + 0.75):
            view.floor("#DCE4EC", (x - 0.05, x + 0.05), 0.1, (2, 48))
    for side in (-1, 1):
        view.box("#A79C92", (side * 4.3, side * 12), (0, 0.8), (2, 48))
        view.floor("#F5C518", (side * 4.4, side * 4.7), 0.8, (2, 48))
    for color, x, z in (("#1F6F8C", -2.3, 22), ("#D23A2E", 2.3, 13)):
        flank = x - math.copysign(1.45, x)
        view.box(color, (x - 1.45, x + 1.45), (0.5, 3.7), (z, 46))
        for along in np.arange(z + 1.5, 44, 2.4):
            view.wall("#16283A", flank, (2.2, 3.2), (along, along + 1.6))
        view.front("#C4CCD6", z, *((x + u, 3.7 + v * 0.35) for u, v in arc(1.45)))
        for paint, half, ys in (("#16283A", 1.2, (2.3, 3.45)), ("#F4EBDC", 1.45, (1.7, 2)),
                                ("#1B1C24", 1.35, (0.1, 0.8))):
            view.panel(paint, (x - half, x + half), ys, z)
        view.front(WHITE, z, (x - 0.6, 2.3), (x, 3.45), (x + 0.5, 3.45), (x - 0.1, 2.3), opacity=0.16)
        for offset in (-0.9, 0.9):
            view.lamp("#FFE9A8", x + offset, 1.25, z, 0.17)
    view.rod(iron, 0.1, (-2.2, 15, 17), (-2.2, 7, 17))
    view.disc(iron, -2.2, 6.6, 17, 1)
    view.disc("#FFF6E0", -2.2, 6.6, 17, 0.82)
    view.rod(iron, 0.09, (-2.2, 7.25, 17), (-2.2, 6.6, 17), (-1.8, 6.4, 17))
    view.beam("#FFF6DC", (-9, 13, 16), (-3, 0, 12), 2, 0.4)
    return view


PLACES = {"cache": depot, "dust2": quarry, "inferno": foundry, "mirage": spa, "nuke": bunker, "overpass": market,
          "train": terminus}


def views():
    """Each map's key and its picture, at twice the size."""
    return ((key, paint().picture()) for key, paint in PLACES.items())
