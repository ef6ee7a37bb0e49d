"""A sandstone quarry at noon."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

ROCK, ASHLAR, GRIT = Paint("rock", 7), Paint("ashlar", 4), Paint("grit", 5)
BENCH, TIN, SAWN = Paint("bench", 6), Paint("tin", 3.6), Paint("sawn", 3)
YELLOW, SCRUB, PROP = STEEL("#F4B818"), LEAVES("#8C9A50"), WOOD("#8A6844")


def cut_face(s, wall):
    """Slabs that the saws left standing, and boulders on top."""
    x, is_low = 0, wall.face.kind == "wall"
    while x < wall.length - 0.3:
        width, y = min(s.random.uniform(1.6, 3.4), wall.length - x), 3.3 * is_low
        while y < wall.height - 0.6:
            height = s.random.uniform(1.4, 3)
            with s.at(x + width / 2, y, 0.5, s.random.uniform(-5, 5), roll=s.random.uniform(-2, 2)), s.using(density=3):
                s.box(0, 0, 0, width + 0.2, height, s.random.uniform(1.2, 2.1), ROCK.shaded(s.random.uniform(0.86, 1)), (0.92, 0.75), ["back"])
            y += height
        with s.using(density=1):
            s.lump(x + width / 2, wall.height - 0.3, 1.8, width + 1.5, s.random.uniform(1.2, 3), 3.4, ROCK, sides=5)
            if s.random.random() < 0.3:
                s.lump(x + width / 2, y - 0.3, 0, 1.3, 0.9, 1.3, SCRUB, 0.3, 5)
        x += width


def outcrop(s):
    for _ in range(2):
        with s.at(s.random.uniform(-0.6, 0.6), 0, 0.1, s.random.uniform(-4, 4)):
            s.box(0, 0, 0, s.random.uniform(1.2, 2), s.random.uniform(1.4, 3.6), s.random.uniform(0.5, 0.8), ROCK.shaded(s.random.uniform(0.88, 1)), (0.85, 0.5), ["back"])
    s.lump(s.random.uniform(-1, 1), 0, -0.1, 1, 0.45, 0.7, s.random.choice([ROCK, ROCK, SCRUB]), sides=5)


def pit_props(s):
    for x in (-1.2, 1.2):
        s.relief(x, 0, 0.26, 3.5, 0.26, PROP)
    s.relief(0, 3.2, 3, 0.28, 0.3, PROP)


class Look(PlainLook):
    daylight = Daylight((140, 50), "#FFF0D4", 1.75, "#A8C8F4", 0.85, "#48403C")
    haze, sight, letters, boards = "#E8D8BC", 220, "#C83020", ("#F0C020", "#24221F")
    floors = {".": GRIT, ",": GRIT, ":": BENCH, ";": BENCH}
    ledge, steps = ROCK, SAWN
    views = {"A": ((3, 5.4, 3.0), (7.5, 2.8, 4.2)), "M": ((19.5, 13, 1.8), (14, 13.4, 4)), "B": ((22.5, 24.5, 1.7), (26.5, 22, 2.4))}

    def __init__(self):
        super().__init__()
        signs = self.signs
        self.pictures = {"rock": tilings.rock(["#CCA474", "#E0C49C", "#B07C54"]), "sawn": tilings.rock(["#E0C8A0", "#E8D8B8", "#D0B088"], 1, 0.06),
                         "ashlar": tilings.masonry(4, 8, ["#D8BC8C", "#CCAC7C", "#E0C89C"], "#8C7050", 1.6, chipped=1.4, relief=0.4),
                         "grit": tilings.ground("#C8A878", "#B49264", ["#DCC8A4", "#A08464", "#C0A484"]),
                         "bench": tilings.cracked(tilings.masonry(2, 3, ["#D4B888", "#C8AA7C"], "#A08458", 1, chipped=1.6, streaks=0)),
                         "tin": tilings.ribbed("#5C9898", 20, 2.1)}
        lamp, panes = "#FFD490", signs.window("#E0D8C4", "#38505C")
        common = [switchbox(signs), hung(signs.warning("BLASTING"), 0.7, 0.88), nothing]
        self.styles = {
            "#": Style(ROCK, ROCK, PROP, (6, 7.5, 9.5), cut_face, ceiling=ROCK, outdoors=[outcrop], indoors=[pit_props]),
            "%": Style(ASHLAR, ASHLAR, SAWN, (5.4, 7.4, 7.8), cornice(SAWN), ROCK, ceiling=WOOD("#A08058"),
                       outdoors=[door(signs.door("#2C7890"), PROP), door(signs.slats()("#4888A0"), PROP, None, 2.3, 2.5), window(panes, PROP, 1, 1.3, 1.4, WOOD("#3888A0")),
                                 lambda s: (window(panes, PROP, 1.6, 1.2, 1.2)(s), awning(s, 2.4, 3, 0.9, ["#C84830", "#F0E0C0"])), drainpipe(RUST), cooler(signs),
                                 hung(signs.stencil("Pit 2", "#8C3020"), 2.8, 0.7, 1.8, 0), *common],
                       indoors=[pit_props, pit_props, *common], upstairs=[window(panes, PROP, 1, 1.3, 0, WOOD("#3888A0")), nothing], lamp=pendant(lamp, 13)),
            "&": Style(TIN, TIN, PROP, (5,), eaves(RIBBED("#B87850"), PROP), ASHLAR, ceiling=RIBBED("#A89888"), pilaster=PROP,
                       outdoors=[window(panes, PROP, 1.5, 1.1, 1.4), *common], indoors=common, lamp=pendant(lamp, 13))}
        self.edge = kerb(SAWN, PROP)
        self.litter = [rubble(ROCK), rubble(SAWN, 0.16), mark(signs.blot("#6C5030", 0.35), 2.8), mark(signs.blot("#F4E8D0", 0.5), 2.6), mark(signs.crack(), 2.2)]
        self.things = {"1": each_cell(self.blocks), "2": barrels("#C84028", "#3078A0"), "3": each_cell(self.tub), "4": each_cell(self.boulders),
                       "5": crates(signs, "#C87858", "#C8A070"), "6": machine(signs, "#E88820"), "A": self.excavator, "M": self.derrick, "B": self.dumper}

    def blocks(self, s):
        for z in (-0.5, 0.5):
            s.box(0, 0, z, 1.9, 0.12, 0.16, PROP)
        s.box(0, 0.12, 0, 1.75, 1.1, 1.5, SAWN, (0.98, 0.97))
        s.panel(0, 0.5, -0.76, 1.3, 0.33, self.signs.stencil(s.random.choice(["No 14", "No 52"]), "#B03020"))
        if s.random.random() < 0.6:
            with s.at(0.1, 1.22, 0, s.random.uniform(-14, 14)):
                s.box(0, 0, 0, 1.35, 0.9, 1.1, SAWN.shaded(0.93), (0.96, 0.96))

    def boulders(self, s):
        s.lump(0, 0, 0.1, 1.9, 2.1, 1.7, ROCK)
        s.lump(0.55, 0, -0.55, 0.9, 0.7, 0.8, ROCK)
        s.lump(-0.6, 0, -0.6, 0.7, 0.6, 0.7, SCRUB, 0.3)

    def tub(self, s):
        track(s, (-1, 0), (1, 0), 0.8)
        wheels(s, (-0.45, 0.45), 0.8, 0.24, width=0.1, tyre=IRON, hub=RUST)
        s.box(0, 0.4, 0, 1.3, 0.8, 0.8, RUST, (1.3, 1.5))
        s.box(0, 1.14, 0, 1.78, 0.08, 1.28, IRON)
        s.lump(0, 1.15, 0, 1.5, 0.45, 1.05, SAWN)

    def excavator(self, s, length, depth):
        for z in (-1.15, 1.15):
            s.prism([(-0.6, 0), (2.4, 0), (2.85, 0.4), (2.5, 0.9), (-0.7, 0.9), (-1.05, 0.4)], z, 0.7, RIBBED("#48443E"), IRON)
        wheels(s, (-0.45, 0.45, 1.35, 2.25), 2.9, 0.36, width=0.14, hub=YELLOW, tyre=IRON)
        s.drum(0.9, 0.6, 0, 0.9, 0.5, IRON)
        s.box(1.5, 1.1, 0, 2.6, 1.2, 2.7, YELLOW, (0.95, 0.95))
        s.panel(1.9, 1.3, -1.36, 1.1, 0.7, self.signs.slats()("#484440"))
        with s.at(z=-0.7):
            cab(s, -0.2, 1.1, 1.5, 2.0, 1.3, YELLOW)
        s.pipe([(2.2, 2.3, 0.7), (2.2, 3.2, 0.7)], 0.08, IRON)
        with s.at(z=0.5):
            joints = [(0.4, 1.6, 0), (-0.6, 4.9, 0), (-2.6, 5.6, 0), (-2.6, 1.5, 0)]
            for start, end, width in zip(joints, joints[1:], (0.7, 0.62, 0.45)):
                s.beam(start, end, width, YELLOW, width * 0.8)
            s.ball(*joints[1], 0.42, YELLOW)
            s.pipe([(-0.5, 1.5, 0), (-0.75, 4.2, 0)], 0.09, ZINC)
            s.pipe([(-0.7, 5.4, 0), (-2.7, 6.1, 0), (-2.6, 5.6, 0)], 0.09, ZINC)
            s.prism([(-2.7, 0), (-1.5, 0.1), (-2.3, 1.6), (-2.9, 1.4), (-3, 0.6)], 0, 1.4, IRON)

    def derrick(self, s, length, depth):
        red = STEEL("#C84828")
        s.box(0, 0, 0, 3.7, 1.0, 3.7, ASHLAR, top=SAWN)
        s.box(0, 1.0, 0, 2.4, 1.9, 2.4, TIN, top=RUST)
        ring(s, 1.2, 1.9, 4, window(self.signs.window("#E0D8C4", "#38505C"), PROP, 1.2, 0.7))
        truss(s, (0, 2.9, 0), (0, 12, 0), 0.9, red, 4)
        tip = (-5.5, 10, -4)
        truss(s, (0, 3.6, 0), tip, 0.6, red, 4)
        s.beam((0, 12, 0), tip, 0.05, IRON)
        s.beam(tip, (-5.5, 6.6, -4), 0.05, IRON)
        with s.using(collides=False):
            s.box(-5.5, 4.9, -4, 1.9, 1.0, 1.2, SAWN)
        for x in (-6.3, -4.7):
            s.beam((x, 5.9, -4), (-5.5, 6.6, -4), 0.04, IRON)

    def dumper(self, s, length, depth):
        x, y, bed = lorry(s, self.signs, length - 0.4, 3.2, YELLOW, 0.9)
        s.prism([(-0.8, y), (2.4, y), (2.9, y + 1.5), (-0.9, y + 2)], 0, 3.3, YELLOW)
        s.box(-1.6, y + 1.85, 0, 1.9, 0.14, 3.3, YELLOW)
        for rib in (-0.3, 0.6, 1.5, 2.3):
            s.box(rib, y + 0.05, 0, 0.16, 1.5, 3.5, YELLOW.shaded(0.85))
        for rib in (0, 1, 2):
            s.lump(rib, y + 1.4, s.random.uniform(-0.6, 0.6), 1.8, 1.2, 1.9, SAWN)

    def sky(self):
        picture = skies.sky("#2464C0", "#6CA8E4", "#F0E4CC", self.daylight.sun, "#FFF8E0", "#FFFFFF", "#C8CCDC", 0.24)
        return skies.with_mountains(picture, 10, "#C09468", self.haze)

    def finish(self, s, site):
        with s.using(density=0.6):
            def bench(s):
                for tier in range(3):
                    s.box(0, 0, -5 * tier, 20, 11 + 4.5 * tier + s.random.uniform(-1.5, 1.5), 9, ROCK.shaded(1 - 0.04 * tier), (0.93, 0.8))
            ring(s, 49, 0, 17, bench)
        start, end = spot(8, 13, 7.5), spot(22.5, 9, 9)
        truss(s, start, end, 0.9, RUST, 4)
        s.beam(start + (0, 0.55, 0), end + (0, 0.55, 0), 0.12, RUBBER, 1.0)
        for a, b in (((0.5, 14), (5.5, 16)), ((24, 12.5), (28.6, 10)), ((2, 20.5), (10.5, 26.5))):
            cable(s, spot(*a, 5.2), spot(*b, 5.2), hung=lambda s, n: s.sheet([(0, -0.4, 0), (0, -0.4, 0), (0.17, 0, 0), (-0.17, 0, 0)], SMOOTH(("#E04028", "#F4ECDC")[n % 2])))
