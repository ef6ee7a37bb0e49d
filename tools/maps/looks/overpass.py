"""A market under a motorway, at dusk."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

CAST, BRICK, RENDER = Paint("cast", 6), Paint("brick", 2.6), Paint("render", 5)
ASPHALT, PAVERS, TILED = Paint("asphalt", 6), Paint("pavers", 3.4), Paint("tiled", 2.6)
BULB, ROAD = "#FFD898", 9.6  # the height of the motorway's underside
CLOTHS = ("#E04838", "#28A078", "#F0A828", "#3878D0")


def lantern(s, number):
    color = ("#FF6040", "#FFC860")[number % 2]
    s.lathe(0, -0.42, 0, [(0, 0), (0.17, 0.12), (0.17, 0.28), (0, 0.4)], SMOOTH(color).lit, 5)
    if number % 3 == 0:
        s.lamp(0, -0.8, 0, color, 5, 9, halo=0)
        s.halo(0, -0.22, 0, "#803818", 0.8)


class Look(PlainLook):
    daylight = Daylight((280, 22), "#FF9C78", 1.0, "#8C98E0", 1.0, "#484060")
    haze, sight, letters, boards = "#8878A8", 170, "#F8E040", ("#186848", "#F4F4F0")
    floors = {".": ASPHALT, ",": PAVERS, ":": PAVERS, ";": PAVERS}
    ledge, steps = CAST, STONE("#B8B4B0")
    views = {"A": ((11, 4.5, 3.2), (17, 3.5, 3.4)), "M": ((18.3, 14.3, 1.8), (14.5, 14.5, 3.6)), "B": ((12.5, 25.3, 1.8), (17.5, 26.5, 2))}

    def __init__(self):
        super().__init__()
        signs, brick = self.signs, tilings.masonry(10, 32, ["#B08868", "#A07858", "#987060"], "#8C8478")
        self.pictures = {"cast": tilings.concrete("#B0ACA8", 2, 2, 1.6), "brick": brick, "render": tilings.plaster("#E0DCD4", brick),
                         "asphalt": tilings.cracked(tilings.ground("#74747C", "#60606C", ["#94949C"], 0.12), 0.5),
                         "pavers": tilings.masonry(8, 16, ["#A89088", "#988C8C", "#B4A094"], "#504848", 1.3, streaks=0),
                         "tiled": tilings.masonry(10, 20, ["#68A8A0", "#589890", "#78B4A8"], "#C8C8C0", 1, 0)}
        pale, panes, lit = STONE("#D0CCC4"), signs.window("#C8C8C8", "#384068", 2, 2), signs.window("#584838", "#FFC878", 2, 2)
        shops = [shop(signs, name, color, IRON) for name, color in (("Noodles", "#FF6858"), ("Phones", "#48C8FF"), ("Grocer", "#60E080"), ("Records", "#F070E0"))]
        tags = [hung(signs.graffiti(word, color), 2.6, 1.3, 0.9, 0) for word, color in (("ZOOM", "#F048A0"), ("KRAK", "#40C8F0"), ("OYO", "#F0C030"))]
        common = [*tags, posters(signs.poster("Live", "#482888", "#F8D848"), signs.poster("Derby", "#C83838", "#F8F0E0")), switchbox(signs), cooler(signs)]
        above = [window(panes, pale), window(lit.lit, pale), lambda s: (window(panes, pale)(s), cooler(signs, -0.85)(s))]
        shutter = door(signs.slats()("#A0A8B0"), IRON, BULB, 2.5, 2.6)
        self.styles = {
            "#": Style(BRICK, BRICK, pale, (7.4, 8.2), cornice(pale), CAST, outdoors=[*shops[:3], shutter, drainpipe(IRON, 7), *common], indoors=common, upstairs=above, lamp=tube("#D8FFF0", 13)),
            "%": Style(RENDER("#F0C8A0"), TILED, pale, (7.2, 8), cornice(pale), TILED, outdoors=[*shops, *shops, shutter, *tags], indoors=[shops[0], *common], upstairs=above, lamp=tube("#FFE0F0", 14)),
            "&": Style(CAST, CAST, pale, (ROAD,), lambda s, wall: moulding(s, wall, wall.height - 1, 1, 0.4, CAST), HAZARD, outdoors=[*tags, wall_lamp(BULB, 3.2, 12), common[3]], indoors=tags, lamp=tube(BULB)),
            "=": Style(CAST, CAST, pale, (3,), wire(pale), outdoors=[*tags, wall_lamp(BULB, 2.5, 9)])}
        self.edge = kerb(pale, STEEL("#38886C"))
        self.litter = [papers, mark(signs.blot("#202038", 0.5, 0.05), 2.6), mark(signs.crack(), 2.2), mark(signs.manhole(), 1.1)]
        self.things = {"1": crates(signs, "#C8A070", "#88B078", "#D08868"), "2": each_cell(self.skip), "3": each_cell(self.stall), "4": each_cell(self.vending_machine),
                       "5": each_cell(self.lit_tree), "6": each_cell(self.pier), "A": self.food_van, "M": self.clock_kiosk, "B": self.bus}

    def skip(self, s):
        paint = STEEL(s.random.choice(["#388060", "#3868A8"]))
        s.box(0, 0.15, 0, 1.5, 1.05, 0.95, paint, (1.12, 1.2))
        s.box(0, 1.2, 0, 1.76, 0.2, 1.2, RUBBER, (0.95, 0.7))
        wheels(s, (-0.55, 0.55), 0.8, 0.1, width=0.08)
        s.lump(0.5, 0, -0.7, 0.6, 0.6, 0.5, RUBBER)

    def stall(self, s):
        s.box(0, 0, 0, 1.85, 0.9, 1.4, TIMBER)
        for x in (-0.6, 0, 0.6):
            s.box(x, 0.9, 0, 0.54, 0.14, 1.25, TIMBER.shaded(0.8))
            s.lump(x, 0.98, 0, 0.56, 0.3, 1.25, LEAVES(s.random.choice(["#FF8020", "#E83828", "#88D040", "#F8D830"])), 0.08, 5)
        cloths = [s.random.choice(CLOTHS), "#F4ECDC"]
        for turn in (0, 180):
            with s.at(turn=turn):
                awning(s, 1.96, 2.95, 1.15, cloths, 0.45)
                s.beam((0.9, 0.9, 0), (0.9, 2.95, 0), 0.06, IRON)
        s.ball(0, 2.4, 0, 0.09, SMOOTH(BULB).lit, 5, 2)
        s.lamp(0, 2.1, 0, BULB, 5, 7, halo=0)
        s.halo(0, 2.4, 0, BULB, 0.6)

    def vending_machine(self, s):
        for x, color in ((-0.48, "#D83038"), (0.48, "#2868C8")):
            s.box(x, 0, 0, 0.92, 2, 0.95, STEEL(color))
            s.panel(x, 0.75, -0.475 - SKIN, 0.76, 1.1, self.signs.shelves("#E0F4FF").lit)
            s.panel(x, 0.25, -0.475 - SKIN, 0.6, 0.25, RUBBER)
        s.lamp(0, 1.3, -1.1, "#C0E0FF", 4, 6)

    def lit_tree(self, s):
        tree("#78A058")(s, 2, 2)
        with s.at(0.7, 0, -0.8):
            street_lamp(s, BULB, 20)

    def pier(self, s):
        s.lathe(0, 0, 0, [(0.9, 0), (0.9, 0.9), (0.75, 0.95), (0.75, ROAD - 1.6), (1.6, ROAD)], [HAZARD, CAST, CAST, CAST], 10)
        with s.at(z=-0.72):
            wall_lamp("#FFB860", 4.4, 16)(s)

    def food_van(self, s, length, depth):
        mint = STEEL("#58C8B8")
        x, y, bed = lorry(s, self.signs, length - 0.4, 2.3, mint, 0.45)
        s.box(x, y - 0.2, 0, bed, 2.3, 2.3, STEEL("#F4ECDC"))
        for turn in (0, 180):
            with s.at(x, y, 0, turn), s.at(z=-1.15):
                s.panel(0, 0.5, -SKIN, 2.6, 1.1, self.signs.shelves(BULB).lit)
                s.relief(0, -0.2, bed, 0.6, 0.12, mint)
                awning(s, 3.2, 2, 0.8, ["#F06858", "#F4ECDC"], 0.2)
                s.lamp(0, 1.1, -0.9, BULB, 7, 8)
        board = self.signs.board("Dumplings", "#1A1420", "#FFD040").lit
        s.box(x, y + 2.15, 0, 3.2, 0.8, 0.16, IRON, front=board, back=board)

    def clock_kiosk(self, s, length, depth):
        green = STEEL("#287058")
        s.box(0, 0, 0, 3.1, 2.9, 3.1, green)

        def side(s):
            s.panel(0, 0.9, -SKIN, 2.5, 1.4, self.signs.shelves(BULB).lit)
            s.panel(0, 2.35, -SKIN, 2, 0.5, self.signs.board("Market", "#1A1420", "#FF78C8").lit)
            s.lamp(0, 1.9, -1, BULB, 6, 8)
            s.panel(0, 4.55, 0.85 - SKIN, 1.2, 1.2, self.signs.clock().lit)
        ring(s, 1.55, 0, 4, side)
        s.box(0, 2.9, 0, 4, 1.2, 4, RIBBED("#C85040"), (0.3, 0.3))
        s.box(0, 4.1, 0, 1.4, 1.9, 1.4, green)
        s.box(0, 6, 0, 1.8, 1, 1.8, RIBBED("#C85040"), (0.02, 0.02))

    def bus(self, s, length, depth):
        orange, length = STEEL("#F09028"), length - 0.4
        with s.at(turn=90):
            s.prism(rounded(2.5, 0.4, 3.1, 0.35), 0, length, orange)
        wheels(s, (-2.4, 2.3), 2.25, 0.52)
        for turn in (0, 180):
            with s.at(turn=turn):
                for x in np.linspace(-3, 3, 6):
                    s.panel(x, 1.6, -1.25 - SKIN, 1.08, 1, self.signs.window("#282828", "#FFE0A0", 1, 2).lit)
                s.panel(0, 1.15, -1.25 - SKIN, length, 0.25, SMOOTH)
                s.lamp(0, 2, -2.2, BULB, 6, 8)
            with s.at(turn=turn + 90), s.at(z=-length / 2 - SKIN):
                s.panel(0, 1.45, 0, 2.2, 1.05, GLASS)
                s.panel(0, 2.52, 0, 1.5, 0.38, self.signs.board("9 Market", "#101010", "#FFC040").lit)
                for x in (-0.85, 0.85):
                    s.relief(x, 0.8, 0.35, 0.22, 0.05, SMOOTH("#FFF0C8").lit)

    def sky(self):
        picture = skies.sky("#283078", "#7868B8", "#FF9C78", (280, 6), "#FFC088", "#F8A0A0", "#584888", 0.36, 0.4)
        return skies.with_city(picture, 13, "#383460", self.haze, "#FFD890", 2)

    def finish(self, s, site):
        for row in (12.2, 16.3):
            with s.at(*spot(14.5, row, ROAD)), s.using(density=1.2):
                for x in np.arange(-60, 61, 20):
                    s.box(x, 0.7, 0, 20, 0.5, 6.6, CAST)
                    for z in (-1.9, 0, 1.9):
                        s.box(x, 0, z, 20, 0.7, 0.7, STEEL("#508078"), without=("left", "right", "top"))
                    for z in (-3.2, 3.2):
                        s.box(x, 1.2, z, 20, 0.9, 0.25, CAST)
                    s.box(x, -0.3, 0, 1, 1, 6.2, CAST)
                    with s.at(x + 6, 1.2, 2.9):
                        street_lamp(s, "#FFB860", 6, 6)
                for x in (-52, -38, 38, 52):
                    s.drum(x, -ROAD, 0, 0.9, ROAD, CAST)
                for turn in (0, 180):
                    with s.at(turn=turn):
                        s.box(5, 2.1, -3.3, 7, 1.75, 0.12, IRON, front=self.signs.board("Ring Road 7", *self.boards))
        for a, b in (((9, 11), (20, 17.4)), ((9, 17.4), (20, 11)), ((9.5, 22), (14, 28)), ((22, 23), (17, 28)), ((9.5, 1), (15, 7)), ((21, 1), (19, 6.6))):
            lift = 4.8 + (a[1] < 5) * 1.2
            cable(s, spot(*a, lift), spot(*b, lift), hung=lantern)
