"""A foundry at night."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

SOOTY, PLATES, SHEETING = Paint("sooty", 2.6), Paint("plates", 4), Paint("sheeting", 4)
SETTS, SAND, FIREBRICK = Paint("setts", 4), Paint("sand", 6), Paint("firebrick", 2.4)
MELT, EMBERS, COAL = SMOOTH("#FFC850").lit, SMOOTH("#FF6418").lit, STONE("#38363C")
FIRE, SODIUM, CRANE = "#FF7828", "#FFB868", STEEL("#D8A028")


def hatch(s):
    """A furnace's door, left ajar."""
    s.relief(0, 0.5, 1.5, 1.4, 0.2, IRON)
    s.panel(0, 0.7, -0.21, 1.1, 0.9, EMBERS)
    s.panel(0, 0.7, -0.22, 0.8, 0.45, MELT)
    for x in (-0.36, -0.12, 0.12, 0.36):
        s.beam((x, 0.65, -0.25), (x, 1.65, -0.25), 0.05, IRON)
    s.lamp(0, 1.1, -0.9, FIRE, 7, 8, halo=1.1)


class Look(PlainLook):
    daylight = Daylight((235, 42), "#9CB4F0", 0.85, "#7888C0", 1.0, "#585068")
    haze, sight, letters, boards = "#40283C", 130, "#F4E4C0", ("#24282C", "#F8B040")
    floors = {".": SETTS, ",": SAND, ":": PLATES, ";": PLATES}
    ledge, steps = FIREBRICK, STEEL("#8C9098")
    views = {"A": ((19, 5.4, 1.8), (14, 2, 2.6)), "M": ((19.5, 15.5, 1.8), (14, 13, 4.2)), "B": ((8.5, 23, 1.8), (14, 24.6, 2.4))}

    def __init__(self):
        super().__init__()
        signs = self.signs
        self.pictures = {"sooty": tilings.masonry(10, 32, ["#7C5448", "#6A4840", "#88604C", "#504040"], "#484240", streaks=1.6),
                         "firebrick": tilings.masonry(8, 24, ["#C8A070", "#B88C5C", "#9C7450"], "#584838", streaks=1.4),
                         "plates": tilings.plates("#80848C", 2, 1.5), "sheeting": tilings.ribbed("#8C7868", 18, 2.2),
                         "setts": tilings.masonry(14, 22, ["#84848C", "#74747C", "#908C8C"], "#383438", 1.8, chipped=1.4, streaks=0, relief=0.5),
                         "sand": tilings.ground("#8C8078", "#6C6460", ["#504C4C", "#A09488"])}
        stone, glow, dark = STONE("#948C84"), signs.window("#30282C", "#FF9C40", 4, 5, True), signs.window("#30282C", "#28304C", 4, 5, True)
        common = [switchbox(signs), hung(signs.warning("HOT"), 0.6, 0.75), valves(RUST)]
        lamp = wall_lamp(SODIUM, 3.2, 15)
        self.styles = {
            "#": Style(SOOTY, SOOTY, stone, (7.4, 8.4, 10.4), cornice(SOOTY.shaded(0.8)), stone, pilaster=SOOTY.shaded(0.85), portal=arch,
                       outdoors=[lamp, lamp, door(signs.door("#3C5468"), stone, SODIUM), window(glow, stone, 1.4, 1.9, 1.2, light=FIRE), drainpipe(IRON, 7), *common],
                       indoors=common, upstairs=[window(glow.lit, stone, 1.4, 1.9), window(dark, stone, 1.4, 1.9)], lamp=pendant(SODIUM)),
            "%": Style(SHEETING, SHEETING, STEEL("#585058"), (10,), eaves(RIBBED("#585460"), IRON), FIREBRICK, FIREBRICK, RIBBED("#706864"), RUST.shaded(0.8),
                       [lamp, door(signs.slats()("#A85030"), IRON, SODIUM, 2.5, 2.6), hung(signs.stencil("Casting", "#F0E8D8"), 2.8, 0.7, 2, 0), *common],
                       [hatch, hatch, *common], [window(glow.lit, IRON, 2.2, 1.4)], window(dark, IRON, 2.2, 1.2), pipework(RUST, ZINC), lamp=pendant("#FFD8A8", 15)),
            "&": Style(FIREBRICK, FIREBRICK, stone, (5.6, 6.4), eaves(RIBBED("#585460"), IRON, SOOTY), SOOTY, portal=arch,
                       outdoors=[lamp, hatch, *common], indoors=[hatch, *common], lamp=pendant(SODIUM, 13)),
            "=": Style(SOOTY, SOOTY, stone, (3.2,), wire(stone), pilaster=stone, outdoors=[wall_lamp("#C8E0FF", 2.6, 14), nothing])}
        self.edge = kerb(HAZARD, CRANE)
        self.litter = [rubble(COAL), mark(signs.blot("#141018", 0.55), 2.8), mark(signs.blot("#A85828", 0.4, 0.3, 22), 2), mark(signs.manhole(), 1.1)]
        self.things = {"1": each_cell(self.ingots), "2": barrels("#3C5468", "#8C3C28"), "3": each_cell(self.moulds), "4": bottles("#2C7850", "#B83828", "#3060A8"),
                       "5": each_cell(self.brazier), "6": each_cell(self.coal), "A": self.ladle, "M": self.furnace, "B": self.slag_wagon}

    def ingots(self, s):
        pallet(s)
        for layer in range(s.random.randint(4, 6)):
            with s.at(y=0.14 + 0.26 * layer, turn=90 * layer):
                for z in (-0.46, 0, 0.46):
                    s.box(0, 0, z, 1.36, 0.26, 0.42, STEEL("#C8CCD8").shaded(s.random.uniform(0.75, 1)), (0.92, 0.72))
        s.block(0, 0, 0, 1.4, 1.2, 1.4)

    def moulds(self, s):
        s.box(0, 0, 0, 1.9, 0.85, 1.4, IRON, (1, 0.9), top=SAND)
        for x in (-0.6, 0, 0.6):
            s.patch(x, 0.86, 0, 0.42, 0.95, EMBERS)
            s.patch(x, 0.87, 0, 0.26, 0.75, MELT)
        s.lamp(0, 1.5, 0, FIRE, 4, 7)
        s.halo(0, 1, 0, "#A04010", 1.1)

    def brazier(self, s):
        s.lathe(0, 0, 0, [(0.6, 0), (0.45, 0.25), (0.62, 0.6), (0.66, 0.7), (0.68, 0.78), (0.72, 1.2), (0, 1.1)], [IRON, RUST, RUST, EMBERS, RUST, EMBERS], 9)
        s.lump(0, 1.1, 0, 0.9, 0.4, 0.9, MELT, 0.3)
        s.lamp(0, 2, 0, FIRE, 13, halo=0)
        s.halo(0, 1.45, 0, FIRE, 1.3)

    def coal(self, s):
        s.lump(0, 0, 0.05, 1.8, 1.7, 1.7, COAL, 0.12, 8)
        for x, z, width, depth in ((0, 0.85, 1.9, 0.1), (-0.9, 0, 0.1, 1.8), (0.9, 0, 0.1, 1.8)):
            s.box(x, 0, z, width, 1.0, depth, WOOD("#7A6450"))
        with s.at(0.6, 0, 0.7):
            street_lamp(s, SODIUM, 30)

    def ladle(self, s, length, depth):
        for x in (-2.5, 2.5):
            s.box(x, 0, 0.4, 0.55, 5.6, 0.7, CRANE, front=HAZARD)
        s.box(0, 5.0, 0.4, 5.9, 0.7, 0.9, CRANE)
        for x in (-1.35, 1.35):
            s.beam((x * 0.6, 5, 0.4), (x, 3.3, 0.5), 0.14, IRON)
        with s.at(0, 2.3, 0.9, tilt=32), s.using(collides=False):
            s.lathe(0, 0, 0, [(0, 0), (0.95, 0), (1.15, 0.9), (1.28, 0.95), (1.28, 1.2), (1.2, 1.25), (1.3, 2), (1.12, 2), (0, 1.85)], [IRON, RUST, IRON, IRON, IRON, RUST, EMBERS, MELT], 12)
        s.pipe([(0, 3.35, -1.1), (0, 2.7, -1.35), (0, 0.9, -1.4)], 0.11, MELT)
        s.box(0, 0, -0.3, 4.2, 0.9, 3.1, FIREBRICK)
        s.patch(0, 0.91, -0.3, 3.7, 2.6, EMBERS)
        s.patch(0, 0.92, -0.8, 2.4, 1.5, MELT)
        s.lamp(0, 2, -2.2, FIRE, 24, 14)
        s.lamp(0, 4.6, -0.9, FIRE, 12)
        s.halo(0, 1.3, -1.5, FIRE, 2.2)
        s.halo(0, 3.6, -0.9, FIRE, 1.6)

    def furnace(self, s, length, depth):
        s.box(0, 0, 0, 3.6, 2.6, 3.6, FIREBRICK)
        ring(s, 1.8, 0, 4, hatch)
        s.lathe(0, 2.6, 0, [(1.4, 0), (1.9, 1.8), (1.9, 2.4), (1.2, 8), (1.45, 8.2), (1.45, 8.8), (0, 8.8)], [PLATES, RUST, PLATES, IRON, IRON, EMBERS], 12)
        s.pipe([(2.2 * math.sin(a), 3.5, 2.2 * math.cos(a)) for a in np.linspace(0, 2 * math.pi, 9)], 0.28, RUST)
        s.pipe([(0, 9.5, 0), (2.8, 11, 2), (9, 9, 7)], 0.45, RUST)
        ladder(s, 0, 4.4, -1.98, 4, CRANE)
        s.lathe(0, 11.4, 0, [(0.7, 0), (0.85, 0.7), (0.4, 1.8), (0, 3)], [MELT, EMBERS, EMBERS], 7)
        s.halo(0, 12.4, 0, FIRE, 4)
        ring(s, 3.2, 5.5, 3, lambda s: s.lamp(0, 0, 0, FIRE, 9))

    def slag_wagon(self, s, length, depth):
        track(s, (-length / 2, 0), (length / 2, 0))
        wheels(s, (-2.1, -1.2, 1.2, 2.1), 1.5, 0.42, width=0.14, tyre=IRON, hub=RUST)
        s.box(0, 0.65, 0, 5.6, 0.4, 2.3, IRON, front=HAZARD, back=HAZARD)
        for x in (-1.4, 1.4):
            s.lathe(x, 1.05, 0, [(0.6, 0), (1.05, 0.6), (1.25, 1.4), (1.36, 1.45), (1.36, 1.7), (1.15, 1.7), (0, 2)], [RUST, RUST, IRON, IRON, EMBERS, MELT], 12)
            s.beam((x + 0.3, 2.76, -1.36), (x + 0.25, 1.7, -1.13), 0.1, EMBERS)
            s.lamp(x, 3.8, 0, FIRE, 18, 13)
            s.halo(x, 3, 0, FIRE, 2)
        for z in (-2.4, 2.4):
            s.lamp(0, 1.8, z, FIRE, 5)

    def sky(self):
        picture = skies.sky("#080C24", "#1C1C44", "#A04428", self.daylight.sun, "#48588C", "#8C4C40", "#201C34", 0.4, 1)
        return skies.with_city(picture, 8, "#181424", self.haze, "#FFA850")

    def finish(self, s, site):
        for column, row, height in ((3, 0, 30), (6, -1, 26), (22, 0, 32), (27, 26, 28), (3, 27, 27), (15, 32, 24), (32, 13, 30), (-3, 15, 26)):
            x, _, z = spot(column, row)
            chimney(s, x, z, height, SOOTY, STONE("#C8C0B8"))
            s.halo(x, height + 0.4, z, "#FF3020", 2)
            s.lamp(x * 0.85, 12, z * 0.85, FIRE, 70, 24)
        for start, end in (((0.5, 11), (6, 11)), ((23.5, 16), (29, 16)), ((8, 21), (6.5, 28)), ((22, 5.5), (28, 5.5))):
            for lift, radius, paint in ((5.4, 0.34, RUST), (6.1, 0.2, ZINC)):
                s.pipe([spot(*start, lift), spot(*end, lift)], radius, paint, 8)
