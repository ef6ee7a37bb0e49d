"""A glass-roofed terminus on a bright morning."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

ASHLAR, BRICK, METRO = Paint("ashlar", 4.4), Paint("brick", 2.6), Paint("metro", 2.4)
BALLAST, FLAGS, CHEQUERS = Paint("ballast", 4), Paint("flags", 4), Paint("chequers", 4)
GREEN, BRASS, PALE, BLACK = STEEL("#387868"), STEEL("#D8B058"), STONE("#F0E4CC"), STEEL("#34363C")
WARM, SPRING = "#FFE0B0", 8.2  # the height from which the roofs' arches rise
SHEDS = ((4.5, 14.5), (24, 14.5))  # their middles


class Look(PlainLook):
    daylight = Daylight((165, 52), "#FFF0D0", 1.9, "#B0CCF0", 1.0, "#484848")
    haze, sight, letters, boards = "#E0DCD0", 150, "#D83828", ("#1C3868", "#F4F0E0")
    floors = {".": BALLAST, ",": BALLAST, ":": FLAGS, ";": CHEQUERS}
    ledge, steps = BRICK, STONE("#C8C0B0")
    views = {"A": ((8, 21, 3.2), (3.5, 14, 3.4)), "M": ((17.5, 11, 3.2), (14.5, 14.5, 4.4)), "B": ((21, 21.5, 3.2), (26.5, 15, 3.4))}

    def __init__(self):
        super().__init__()
        signs = self.signs
        self.pictures = {"ashlar": tilings.masonry(4, 10, ["#E0D0B0", "#D8C4A0", "#E4D8BC"], "#988868", 1.2, streaks=1),
                         "brick": tilings.masonry(10, 32, ["#C09858", "#B08848", "#A87850"], "#786C5C", streaks=1.2),
                         "metro": tilings.masonry(10, 20, ["#F0ECDC", "#E8E0CC"], "#A09C8C", 1, chipped=0.1, streaks=0.2),
                         "ballast": tilings.ground("#8C847C", "#787068", ["#A8A098", "#686460", "#988C80"], share=0.75),
                         "flags": tilings.masonry(5, 7, ["#BCB8B0", "#B0ACA4", "#C4BCB0"], "#706C64", 1.1, streaks=0),
                         "chequers": tilings.chequered(8, "#E0D4BC", "#985040", "#887C6C")}
        tall, panes = signs.window("#E8E0CC", "#487090", 3, 5, True), signs.window("#E8E0CC", "#405868", 2, 3)
        bills = posters(signs.poster("Seaside", "#2888B8", "#FFF0C8"), signs.poster("Alps", "#388058", "#F8F0E0"), signs.poster("Sleeper", "#382868", "#F8D060"))
        times, clock = hung(signs.timetable().lit, 2.2, 1.3, 1.6, 0.1), hung(signs.clock(), 1.1, 1.1, 2.1, 0)
        buffet, tickets = shop(signs, "Buffet", "#C84838", GREEN), shop(signs, "Tickets", "#3888C8", GREEN)
        self.styles = {
            "#": Style(BRICK, METRO, PALE, (SPRING,), cornice(PALE), STONE("#888078"), METRO("#58A088"), METRO, BRICK.shaded(0.85), portal=arch,
                       outdoors=[window(tall, PALE, 1.4, 2.2, 1.1), door(signs.door("#286050"), PALE), bills, bills, drainpipe(GREEN, 6)], indoors=[bills, switchbox(signs)],
                       upstairs=[window(panes, PALE, 1.2, 1.3)], lamp=pendant(WARM, 14, GREEN)),
            "%": Style(ASHLAR, METRO, PALE, (SPRING,), cornice(PALE), STONE("#A09078"), METRO("#A85848"), PALE, PALE, portal=arch,
                       outdoors=[window(tall, PALE, 1.5, 2.3, 1), times, clock, bills, buffet], indoors=[bills, times], upstairs=[window(panes, PALE, 1.2, 1.3)], lamp=pendant(WARM, 14, BRASS)),
            "&": Style(ASHLAR, ASHLAR, PALE, (9.4,), cornice(PALE), STONE("#A09078"), ceiling=PALE, pilaster=PALE, portal=arch,
                       outdoors=[tickets, tickets, times, clock, bills], indoors=[bills], upstairs=[window(tall, PALE, 1.4, 2)], lamp=pendant(WARM, 14, BRASS)),
            "=": Style(BRICK, BRICK, PALE, (3,), cornice(PALE), pilaster=BRICK.shaded(0.85), outdoors=[nothing, bills])}
        self.edge = kerb(PALE, None, signs.fill("#F0C828"))
        self.litter = [papers, mark(signs.blot("#302820", 0.35), 2.4), mark(signs.crack(), 2)]
        self.things = {"1": crates(signs, "#C8A070", "#A88058"), "2": barrels("#34363C", "#387868"), "3": self.coach, "4": each_cell(self.luggage),
                       "5": each_cell(self.lamp_bench), "6": self.buffers, "A": self.steam_engine, "M": self.clock_tower, "B": self.diesel}

    def coach(self, s, length, depth):
        paint, length = STEEL(s.random.choice(["#98303C", "#285890"])), length - 0.3
        wheels(s, (0.9 - length / 2, 1.9 - length / 2, length / 2 - 1.9, length / 2 - 0.9), 1.5, 0.45, width=0.14, tyre=BLACK, hub=IRON)
        s.box(0, 0.25, 0, length - 0.6, 0.8, 1.3, BLACK)
        s.box(0, 1.05, 0, length, 1.05, 3.1, paint)
        s.box(0, 2.1, 0, length, 1.25, 3.1, STEEL("#F0E4C8"))
        with s.at(turn=90):
            s.prism(rounded(3.24, 3.35, 4, 0.6), 0, length + 0.2, STEEL("#888C94"))
        for turn in (0, 180):
            with s.at(turn=turn):
                for x in np.linspace(0.8 - length / 2, length / 2 - 0.8, round(length / 1.3)):
                    s.panel(x, 2.25, -1.55 - SKIN, 0.95, 0.9, self.signs.window("#584030", "#486878", 1, 2))
                s.panel(0, 1.3, -1.55 - SKIN, 2.4, 0.6, self.signs.stencil("Coast Line", "#F0D078"))
            with s.at(turn=turn + 90), s.at(z=-length / 2):
                s.relief(0, 1.1, 1.1, 2.1, 0.12, BLACK, front=self.signs.door("#584038"))

    def luggage(self, s):
        s.box(0, 0.3, 0, 1.8, 0.1, 1.1, GREEN)
        wheels(s, (-0.6, 0.6), 0.9, 0.16, width=0.08)
        y = 0.4
        for length in (1.6, 1.35, 1.05):
            height = s.random.uniform(0.35, 0.5)
            with s.at(0, y, 0, s.random.uniform(-10, 10)):
                s.box(0, 0, 0, length, height, 0.85, SMOOTH(s.random.choice(["#985830", "#384868", "#B88848", "#783038"])))
                for x in (-0.3, 0.3):
                    s.box(x * length, 0, 0, 0.07, height + 0.01, 0.87, RUBBER)
            y += height
        s.block(0, 0, 0, 1.5, y, 0.9)

    def lamp_bench(self, s):
        with s.at(z=-0.3):
            bench(WOOD("#B87840"), GREEN)(s, 2, 2)
        s.lathe(0, 0, 0.5, [(0.22, 0), (0.16, 0.8), (0.07, 1), (0.05, 3.2), (0.2, 3.3)], GREEN, 6)
        s.ball(0, 3.5, 0.5, 0.26, SMOOTH(WARM).lit)

    def buffers(self, s, length, depth):
        s.box(0, 0, 0, length - 0.6, 0.9, 1.2, STONE("#989088"))
        s.box(0, 0.9, 0, length - 0.4, 0.5, 1.3, STEEL("#C83828"), front=HAZARD, back=HAZARD)
        s.drum(0, 1.4, 0, 0.14, 0.3, SMOOTH("#FF4830").lit, 6)
        s.halo(0, 1.55, 0, "#A02010", 0.6)

    def _underframe(self, s, length, radius, hub):
        wheels(s, np.linspace(1.3 - length / 2, length / 2 - 1.3, 4), 2.1, radius, width=0.16, tyre=BLACK, hub=hub)
        s.box(0, 0.3, 0, length - 0.8, 1.1, 1.8, BLACK)
        s.box(0, 1.4, 0, length - 0.4, 0.16, 3, BLACK)
        for x in (0.3 - length / 2, length / 2 - 0.3):
            s.box(x, 0.8, 0, 0.24, 0.6, 2.9, STEEL("#C83828"))

    def steam_engine(self, s, length, depth):
        green = STEEL("#288058")
        self._underframe(s, length, 0.72, STEEL("#C83828"))
        tank(s, -0.9, 2.55, 0, 1, 5.2, green)
        tank(s, -3.05, 2.55, 0, 1.04, 1.3, BLACK)
        for x in (-1.7, -0.5, 0.7):
            with s.at(x, 2.55, 0, roll=90), s.using(collides=False):
                s.lathe(0, 0, 0, [(1.02, 0), (1.02, 0.1)], BRASS, 14)
        s.lathe(-3, 3.45, 0, [(0.42, 0), (0.28, 0.25), (0.3, 1), (0.44, 1.15), (0, 1.15)], [BLACK, BLACK, BRASS, BLACK], 10)
        s.lathe(-1, 3.4, 0, [(0.5, 0), (0.42, 0.5), (0.25, 0.72), (0, 0.8)], BRASS, 10)
        cab(s, 2.5, 1.56, 2.2, 2.7, 2.8, green)
        for z in (-1.2, 1.2):
            s.beam((-2.7, 0.55, z), (2.7, 0.55, z), 0.13, ZINC)
            s.ball(-3.6, 1.8, z * 0.8, 0.17, SMOOTH("#FFF0C8").lit, 6)

    def diesel(self, s, length, depth):
        yellow = STEEL("#F0B828")
        self._underframe(s, length, 0.5, IRON)
        s.box(-0.8, 1.56, 0, 3.6, 1.8, 2.1, yellow, (0.98, 0.85), left=HAZARD)
        cab(s, 1.85, 1.56, 1.8, 2.6, 2.8, STEEL("#2860A8"))
        s.drum(-1.4, 3.36, 0, 0.2, 0.6, BLACK, 8)
        for turn, way in ((0, -1), (180, 1)):
            with s.at(turn=turn):
                with s.at(0, 1.56, -1.05, tilt=-5):
                    for x in (0.1, 1.7):
                        s.panel(way * x, 0.45, -SKIN, 1.2, 1, self.signs.slats()("#A88020"))
                railing(s, (way * 2.6, 1.56, -1.42), (-way * 0.8, 1.56, -1.42), ZINC)

    def clock_tower(self, s, length, depth):
        s.box(0, 0, 0, 3.3, 2.9, 3.3, WOOD("#985838"))

        def side(s):
            s.panel(0, 1.1, -SKIN, 2.5, 1.5, self.signs.timetable().lit)
            s.relief(0, 0.85, 2.9, 0.1, 0.25, BRASS)
            s.panel(0, 5.1, 0.8 - SKIN, 1.55, 1.55, self.signs.clock().lit)
        ring(s, 1.65, 0, 4, side)
        s.box(0, 2.9, 0, 3.8, 0.6, 3.8, GREEN, (0.5, 0.5))
        s.lathe(0, 3.5, 0, [(0.7, 0), (0.3, 0.5), (0.3, 1.1), (0.8, 1.5)], BRASS, 8)
        s.box(0, 5, 0, 1.7, 1.75, 1.7, GREEN)
        s.lathe(0, 6.75, 0, [(0.9, 0), (0.6, 0.5), (0.1, 0.8), (0, 1.4)], BRASS, 8)

    def sky(self):
        picture = skies.sky("#3C78C8", "#90BCE8", "#F0E8D8", self.daylight.sun, "#FFF8E0", "#FFFFFF", "#C0C8DC", 0.4)
        return skies.with_city(picture, 9, "#A09CA8", self.haze, seed=5)

    def _glass_roof(self, s, width, length):
        angles = np.linspace(0, math.pi, 9)
        curve = np.stack([-np.cos(angles) * width / 2, np.sin(angles) * width * 0.3], 1)
        ribs = np.linspace(-length / 2, length / 2, round(length / 5) + 1)
        for (x0, y0), (x1, y1) in zip(curve, curve[1:]):
            s.beam((x1, y1, ribs[0]), (x1, y1, ribs[-1]), 0.14, GREEN)
            for z in ribs:
                s.beam((x0, y0, z), (x1, y1, z), 0.45, GREEN, 0.2)
            for near, far in zip(ribs, ribs[1:]):
                s.quad([(x0, y0, far), (x1, y1, far), (x1, y1, near), (x0, y0, near)], self.signs.glazing("#C8ECE8").lit)

    def finish(self, s, site):
        for middle, width, length in ((SHEDS[0], 18, 30), (SHEDS[1], 18, 30), ((14.5, 13.5), 16, 18)):
            with s.at(*spot(*middle, SPRING)), s.using(density=1):
                self._glass_roof(s, width, length)
        for column, first, last in ((3.5, 7.6, 19.5), (6, 7.6, 19.4), (22.5, 7.6, 11.5), (26.5, 12.6, 20.5)):
            track(s, spot(column, first)[[0, 2]], spot(column, last)[[0, 2]])
        for row in (1.6, 3.5):
            track(s, spot(3.6, row)[[0, 2]], spot(24.4, row)[[0, 2]])
        for column in (7, 21):
            with s.at(*spot(column, -1)):
                truss(s, (0, 0, 0), (0, 9, 0), 0.6, BLACK, 4)
                s.box(0.9, 8, 0, 1.8, 0.35, 0.08, STEEL("#C83828"))
