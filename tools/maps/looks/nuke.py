"""A test bunker under a leaden sky."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

CAST, LINING, SLABS = Paint("cast", 5), Paint("lining", 4), Paint("slabs", 6)
EPOXY, DECKING, TILED = Paint("epoxy", 6), Paint("decking", 3), Paint("tiled", 3)
YELLOW, OLIVE, WHITE, RED = STEEL("#E8C030"), STEEL("#6C7C50"), STEEL("#F0F0EC"), STEEL("#C84030")
GREEN, COLD = "#70FF98", "#DCF4FF"


def beacon(s):
    s.relief(0, 2.5, 0.3, 0.08, 0.3, IRON)
    s.drum(0, 2.58, -0.16, 0.11, 0.22, SMOOTH("#FF4830").lit, 6)
    s.lamp(0, 2.6, -0.6, "#FF3820", 4, 6)
    s.halo(0, 2.7, -0.2, "#C02010", 0.7)


class Look(PlainLook):
    daylight = Daylight((110, 48), "#FFF4D0", 1.5, "#C8D8D4", 2.0, "#485450")
    haze, sight, letters, boards = "#A8B8B0", 170, "#F0C828", ("#187848", "#F4F4F0")
    floors = {".": SLABS, ",": EPOXY, ":": DECKING, ";": DECKING}
    ledge, steps = CAST, STEEL("#A0A8A8")
    views = {"A": ((7.6, 15, 1.7), (4.5, 11.5, 4.2)), "M": ((15, 11.8, 1.8), (17.5, 9.5, 2.2)), "B": ((27.6, 12.6, 1.8), (24.5, 11.5, 2.8))}

    def __init__(self):
        super().__init__()
        signs = self.signs
        self.pictures = {"cast": tilings.concrete("#B0B4AC", 2, 4, 1.5), "lining": tilings.plates("#C8D0C8", 2, 0.6),
                         "slabs": tilings.cracked(tilings.masonry(2, 2, ["#A4A8A0", "#989C94"], "#58604C", 1.6, 0, streaks=0)),
                         "epoxy": tilings.concrete("#6C9484", streaks=0), "decking": tilings.plates("#8C9498", 3, 0.7),
                         "tiled": tilings.masonry(6, 6, ["#E0E8E8", "#D4DCE0"], "#88949C", 0.9, 0, chipped=0.1, streaks=0.2)}
        trefoil, panel = hung(signs.trefoil(), 1.3, 1.3, 1.35, 0), hung(signs.instruments(GREEN).lit, 1.5, 1.1, 1.25, 0.2)
        common = [switchbox(signs), hung(signs.warning("TEST"), 0.6, 0.75), trefoil, beacon, valves(YELLOW)]
        vent, blast = hung(signs.slats()("#889090"), 1.4, 0.8, 2, 0.08), door(signs.door("#6C7C50"), HAZARD)
        slit = window(signs.window("#404848", "#78C8A8", 4, 1).lit, CAST, 2, 0.5)
        self.styles = {
            "#": Style(CAST, CAST, STONE("#989C98"), (5.6, 6.8), cornice(CAST), HAZARD, STONE("#588870"), CAST, portal=bulkhead,
                       outdoors=[vent, blast, hung(signs.stencil("Site 41", "#303830"), 2.8, 0.7, 2, 0), *common], indoors=[vent, blast, *common],
                       upstairs=[slit], overhead=pipework(YELLOW, RED), lamp=tube(COLD, 10)),
            "%": Style(CAST, LINING, STEEL("#586860"), (8.6,), cornice(HAZARD), STONE("#586860"), STEEL("#E0A830"), RIBBED("#A0A8A8"), STEEL("#586860"), portal=bulkhead,
                       outdoors=[vent, blast, *common], indoors=[panel, vent, *common], upstairs=[slit, nothing], clerestory=slit, overhead=pipework(ZINC, STEEL("#3878B8")), lamp=tube(COLD, 10)),
            "&": Style(CAST, TILED, STEEL("#8898A0"), (6,), cornice(CAST), HAZARD, STONE("#4878A0"), TILED, portal=bulkhead,
                       outdoors=[vent, trefoil], indoors=[panel, panel, hung(signs.clock(), 0.7, 0.7, 2.1, 0), beacon], lamp=tube(COLD, 7)),
            "=": Style(CAST, CAST, STONE("#989C98"), (3,), wire(CAST), HAZARD, outdoors=[nothing, trefoil, hung(signs.stencil("Keep out", "#B83020"), 2.8, 0.7, 1.5, 0)])}
        self.edge = kerb(HAZARD, YELLOW)
        self.litter = [papers, mark(signs.blot("#202820", 0.35), 2.6), mark(signs.crack(), 2.2), mark(signs.manhole(), 1.1)]
        self.things = {"1": crates(signs, "#8C9C68", "#78885C"), "2": barrels("#E8C030", "#E8C030", "#48A068", band="#303030"), "3": each_cell(self.computer),
                       "4": bottles("#3878B8", "#E8E8E0"), "5": each_cell(self.console), "6": machine(signs, "#7C8C58"), "A": self.rocket, "M": self.vault, "B": self.core}

    def computer(self, s):
        for x in (-0.47, 0.47):
            s.box(x, 0, 0, 0.9, 2.2, 1.1, STEEL("#C8C4B0"))
        for turn in (0, 180):
            with s.at(turn=turn), s.at(z=-0.55):
                for x in (-0.47, 0.47):
                    s.panel(x, 1.35, -SKIN, 0.78, 0.6, self.signs.instruments(GREEN).lit)
                    s.panel(x, 0.25, -SKIN, 0.74, 0.9, self.signs.slats()("#787C78"))

    def console(self, s):
        s.box(0, 0, 0, 1.9, 0.85, 1.2, STEEL("#8CA098"))
        s.box(0, 0.85, 0.3, 1.9, 0.75, 0.6, STEEL("#8CA098"))
        for x in (-0.46, 0.46):
            s.panel(x, 0.92, -SKIN, 0.84, 0.62, self.signs.instruments("#70D8FF").lit)
            s.patch(x, 0.86, -0.3, 0.8, 0.5, self.signs.instruments("#70F090"))
        s.lamp(0, 1.4, -0.7, "#70D8FF", 1.5, 4)

    def rocket(self, s, length, depth):
        s.box(0, 0, 0, 3.7, 0.7, 3.7, HAZARD, top=DECKING)
        s.lathe(0, 0.7, 0, [(0.85, 0), (0.45, 0.9), (1, 1), (1, 2.6), (1, 3.3), (1, 7.5), (1, 8.2), (0.95, 10), (0.6, 11.8), (0, 13)],
                [IRON, IRON, WHITE, IRON, WHITE, RED, WHITE, WHITE, RED], 14)
        with s.at(turn=45):
            ring(s, 0, 0.7, 4, lambda s: s.prism([(1, 0.9), (2.1, 0), (2.1, 1.5), (1, 3.4)], 0, 0.14, RED))
        ring(s, 1.03, 4.6, 2, lambda s: s.panel(0, 0, 0, 0.8, 0.8, self.signs.trefoil()))
        truss(s, (0, 0.7, 1.6), (0, 11, 1.6), 0.6, YELLOW, 4)

    def vault(self, s, length, depth):
        s.box(0, 0, 0.3, 5.9, 4.6, 1.3, CAST)
        with s.at(0, 2.2, -0.35, tilt=90), s.using(collides=False):
            s.lathe(0, 0, 0, [(2.15, 0), (2.15, 0.2), (1.85, 0.2), (1.8, 0.45), (0.6, 0.5), (0.5, 0.6), (0, 0.6)], [HAZARD, HAZARD, IRON, ZINC, IRON, YELLOW], 16)
        for spoke in range(8):
            with s.at(0, 2.2, -0.88, roll=45 * spoke):
                s.beam((0, 0.55, 0), (0, 2, 0.06), 0.16, IRON)
        s.panel(0, 1.75, -0.98, 0.9, 0.9, self.signs.trefoil())
        for x in (-2.55, 2.55):
            with s.at(x, 0.6, -0.35):
                beacon(s)

    def core(self, s, length, depth):
        s.lathe(0, 0, 0, [(1.9, 0), (1.9, 0.5), (1.6, 0.55), (1.6, 1.3), (1.15, 1.5), (1.15, 3.9), (1.6, 4.1), (1.6, 4.9), (0.6, 5.5), (0.6, 7.4)],
                [HAZARD, IRON, LINING, IRON, SMOOTH("#58F088").lit, IRON, LINING, ZINC, IRON], 14)
        ring(s, 1.35, 1.3, 10, lambda s: s.beam((0, 0, 0), (0, 2.9, 0), 0.16, IRON))
        ring(s, 1.5, 4.5, 4, lambda s: s.pipe([(0, 0, 0), (0, 0.3, -1.4), (0, 2.9, -2)], 0.22, YELLOW))
        ring(s, 2.3, 2.6, 4, lambda s: s.lamp(0, 0, 0, GREEN, 6, 10))
        ring(s, 1.4, 2.7, 5, lambda s: s.halo(0, 0, 0, "#186830", 1.7))

    def sky(self):
        picture = skies.sky("#486068", "#849C9C", "#D8D8B0", self.daylight.sun, "#F8F0C0", "#D8E0D8", "#60747C", 0.66)
        return skies.with_mountains(picture, 7, "#687868", self.haze, seed=3)

    def finish(self, s, site):
        with s.using(density=1):
            for column, row in ((8, 32), (21, 32)):
                with s.at(*spot(column, row)):
                    ring(s, 1.3, 0, 4, lambda s: s.beam((1.6, 0, -0.3), (1.2, 8, 0.1), 0.2, OLIVE))
                    cab(s, 0, 8, 3.4, 2.6, 3.4, OLIVE)
            with s.at(*spot(15, 35)):
                truss(s, (0, 0, 0), (0, 11, 0), 1.8, WHITE, 4)
                with s.at(0, 12, 0, 160, 50):
                    s.lathe(0, 0, 0, [(0, -0.2), (2.6, 0.3), (4.6, 1.6), (2.6, 0.45), (0, 0)], WHITE, 14)
                    s.beam((0, 0, 0), (0, 3.4, 0), 0.16, RED)
            truss(s, spot(11, 20, 6), spot(11, 20, 26), 1.2, RED, 4)
