"""A drained spa in the evening sun."""

import skies
import tilings
from layout import HIGH
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

POOL, DECK, CHEQUERS = Paint("pool", 3), Paint("deck", 4), Paint("chequers", 4)
STUCCO, GLAZED, CEDAR = Paint("stucco", 6), Paint("glazed", 2.4), Paint("cedar", 2.6)
MARBLE, BRASS, CLAY, TEAL = STONE("#FCF4E8"), STEEL("#D8B058"), STONE("#D88458"), WOOD("#38A8A8")
ROOF, WARM = RIBBED("#D87850"), "#FFE0B0"


def balustrade(s, wall):
    moulding(s, wall, wall.height - 0.16, 0.2, 0.16, MARBLE)
    for x in np.arange(0.25, wall.length, 0.65):
        s.box(x, wall.height, 0.05, 0.2, 0.6, 0.2, MARBLE, (0.55, 0.55), ("top", "bottom"))
    s.box(wall.length / 2, wall.height + 0.6, 0.05, wall.length, 0.14, 0.32, MARBLE)


def pool_edge(s, wall, is_jumped):
    kerb(MARBLE)(s, wall, is_jumped)
    s.panel(wall.length / 2, wall.height - 0.5, -SKIN, wall.length, 0.22, POOL("#3860B8"))
    if wall.length > 7 and not is_jumped:
        ladder(s, wall.length * 0.3, 0.2, -0.14, wall.height + 0.3, ZINC)


def shower(s):
    s.pipe([(0, 1, -0.08), (0, 2.5, -0.08), (0, 2.6, -0.5)], 0.03, BRASS)
    s.lathe(0, 2.42, -0.52, [(0, 0), (0.17, 0), (0, 0.16)], BRASS, 6)
    s.relief(0, 1.1, 0.36, 0.08, 0.14, BRASS)


def lifebuoy(s):
    points = [(0.3 * math.sin(a), 1.7 + 0.3 * math.cos(a), -0.1) for a in np.linspace(0, 2 * math.pi, 9)]
    for number, stretch in enumerate(zip(points, points[1:])):
        s.pipe(stretch, 0.08, SMOOTH(("#E84830", "#FFFFFF")[number % 2]), 5)


class Look(PlainLook):
    daylight = Daylight((255, 36), "#FFD8A8", 1.8, "#B8C0F0", 0.95, "#504858")
    haze, sight, letters, boards = "#F4CCB8", 200, "#D83858", ("#F8F0E0", "#187888")
    floors = {".": POOL, ",": POOL, ":": DECK, ";": CHEQUERS}
    ledge, steps = POOL, MARBLE
    views = {"A": ((5, 10, 3.2), (3.5, 20, 3.6)), "M": ((11, 9, 3.2), (14.5, 12.5, 2.4)), "B": ((27.5, 14.5, 3.2), (24.5, 18.5, 3.4))}

    def __init__(self):
        super().__init__()
        signs = self.signs
        self.pictures = {"pool": tilings.cracked(tilings.masonry(16, 16, ["#78D0D8", "#68C0D0", "#90DCDC", "#58B0C8"], "#D8E4DC", 1, 0, chipped=0.3), 0.3),
                         "deck": tilings.masonry(5, 5, ["#E4CCB0", "#DCC0A0", "#E8D4BC"], "#A08C74", 1, 0, streaks=0),
                         "chequers": tilings.chequered(8, "#E8E0D0", "#388088", "#A8A498"), "cedar": tilings.planks(["#C89058", "#B87C48"], 14),
                         "stucco": tilings.plaster("#F0B8A0", tilings.masonry(20, 60, ["#C08060"], "#D8C8B8"), 1.9),
                         "glazed": tilings.masonry(12, 24, ["#F0F0E8", "#E4E8E0"], "#A8B0A8", 0.9, chipped=0.2)}
        panes, lead = signs.window("#F8F0E0", "#3C7888", 2, 4, True), signs.window("#F0F0E8", "#58B8B0", 3, 4, True)
        bills = posters(signs.poster("Thermae", "#2898A8", "#FFF0D0"), signs.poster("Sun deck", "#E87858", "#FFF0D0"))
        cabin = lambda s: [door(signs.slats()(color), MARBLE, None, 0.9, 2.1)(s) for color in [s.random.choice(["#48B8B8", "#F0C868", "#F08878"])]]
        self.styles = {
            "#": Style(STUCCO, STUCCO, MARBLE, (7, 8.6), eaves(ROOF, MARBLE), MARBLE, GLAZED("#70C8C8"), MARBLE, MARBLE, portal=arch,
                       outdoors=[window(panes, MARBLE, 1.2, 1.9, 1.1, TEAL)] * 2 + [door(signs.door("#2890A0"), MARBLE), ivy("#E060A0"), ivy("#68A050"), bills],
                       indoors=[bills, wall_lamp(WARM, 2.4, 5)], upstairs=[window(panes, MARBLE, 1.1, 1.6, 0, TEAL)], lamp=pendant(WARM, 13, BRASS)),
            "%": Style(MARBLE, GLAZED, MARBLE, (6.4, 7.4), cornice(MARBLE), POOL("#5888D0"), POOL, MARBLE, GLAZED("#60B8B8"), portal=arch,
                       outdoors=[window(lead, MARBLE, 1.5, 2.2, 1.1)] * 2 + [lifebuoy, shower, ivy("#68A050"), hung(signs.board("No diving", "#F8F0E0", "#C83838"), 1.8, 0.45, 1.8)],
                       indoors=[cabin, cabin, shower, lifebuoy], upstairs=[window(lead, MARBLE, 1, 1.2)], clerestory=window(lead.lit, MARBLE, 1.2, 1.4), lamp=pendant(WARM, 13, BRASS)),
            "&": Style(STUCCO("#FFF8C8"), CEDAR, WOOD("#986038"), (6, 7.2), eaves(ROOF, WOOD("#986038")), MARBLE, ceiling=CEDAR, portal=arch,
                       outdoors=[cabin, window(panes, MARBLE, 1.2, 1.7, 1.2, TEAL), ivy("#E060A0"), bills], indoors=[shower, wall_lamp("#FFC880", 2.3, 5), nothing], lamp=pendant(WARM, 12, BRASS)),
            "=": Style(STUCCO, STUCCO, MARBLE, (3.3,), balustrade, pilaster=MARBLE, outdoors=[nothing])}
        self.edge = pool_edge
        self.litter = [mark(signs.blot("#A87838", 0.9, 0.1, 22), 2.2), mark(signs.blot("#587048", 0.35), 2.6), mark(signs.crack(), 2)]
        self.things = {"1": crates(signs, "#E8D8B8", "#88C8C0"), "2": each_cell(self.potted_palm), "3": each_cell(self.lounger), "4": each_cell(self.cabin),
                       "5": each_cell(self.urn), "6": each_cell(self.column), "A": self.diving_tower, "M": self.fountain, "B": self.slide}

    def potted_palm(self, s):
        s.lathe(0, 0, 0, [(0.55, 0), (0.8, 0.85), (0.88, 0.9), (0.88, 1.05), (0.7, 1.05), (0, 0.95)], [CLAY] * 4 + [STONE("#584030")], 8)
        palm(s, s.random.uniform(2.6, 3.2))

    def lounger(self, s):
        cloth = s.random.choice(["#F07860", "#38A8B8", "#F0C050"])
        s.box(-0.3, 0, -0.3, 1.2, 0.4, 0.7, WOOD("#F8F0E0"), top=SMOOTH(cloth))
        with s.at(0.3, 0.34, -0.3, roll=48):
            s.box(0, 0, 0, 0.07, 0.85, 0.7, SMOOTH(cloth))
        s.pipe([(0, 0, 0.5), (0, 2.9, 0.5)], 0.035, ZINC)
        for gore in range(10):
            with s.at(0, 2.5, 0.5, 36 * gore):
                s.sheet([(-0.45, 0, -1.38), (0.45, 0, -1.38), (0, 0.5, 0), (0, 0.5, 0)], SMOOTH((cloth, "#FFF8EC")[gore % 2]))

    def cabin(self, s):
        color = s.random.choice(["#48B8B8", "#F0C868", "#F08878"])
        s.box(0, 0, 0.1, 1.7, 2.2, 1.5, RIBBED("#FFF8EC"))
        s.prism([(-1, 2.2), (1, 2.2), (0, 2.95)], 0.1, 1.75, SMOOTH(color), WOOD("#FFF8EC"))
        s.panel(0, 0.15, -0.65 - SKIN, 0.9, 1.85, self.signs.slats()(color))

    def urn(self, s):
        s.box(0, 0, 0, 1.2, 1.1, 1.2, MARBLE, (0.88, 0.88))
        s.lathe(0, 1.1, 0, [(0.3, 0), (0.12, 0.2), (0.48, 0.55), (0.4, 0.9), (0.56, 1.05)], POOL("#6898E0"), 8)
        s.lump(0, 2, 0, 1.3, 0.8, 1.3, LEAVES("#E060A0"), 0.3)

    def column(self, s):
        s.box(0, 0, 0, 1.3, 0.5, 1.3, MARBLE)
        s.lathe(0, 0.5, 0, [(0.55, 0), (0.45, 0.2), (0.45, 1.1), (0.4, 2.8), (0.7, 3.3)], [MARBLE, POOL, MARBLE, BRASS], 10)

    def diving_tower(self, s, length, depth):
        s.box(0, 0, 0.7, 2.6, 0.5, 2.2, MARBLE)
        s.box(0, 0.5, 0.9, 1.5, 7.3, 1.2, MARBLE, (0.7, 0.7), front=POOL)
        for y, reach, x in ((2.9, 3.2, -1.1), (5.4, 4.2, 1.0), (7.8, 5, 0)):
            s.box(x, y, 1.5 - reach / 2, 1.6, 0.26, reach, MARBLE, top=SMOOTH("#F07860"), front=SMOOTH("#F07860"))
            s.beam((x / 2, y - 1.2, 0.6), (x, y, 2.2 - reach), 0.3, MARBLE)
            for side in (-0.75, 0.75):
                railing(s, (x + side, y + 0.26, 1.4), (x + side, y + 0.26, 2.6 - reach), STEEL("#2890A0"))
        ladder(s, 0, 0.5, 1.6, 7.6, ZINC)

    def fountain(self, s, length, depth):
        s.lathe(0, 0, 0, [(1.9, 0), (1.9, 0.7), (2, 0.75), (2, 0.95), (1.7, 0.95), (1.6, 0.6), (0, 0.6)], [POOL("#5888D0")] + [MARBLE] * 4 + [POOL], 12)
        s.lathe(0, 0.6, 0, [(0.8, 0), (0.55, 0.4), (0.5, 1.7), (1.4, 2.2), (1.45, 2.4), (0.3, 2.3), (0.25, 3.4), (0.8, 3.8), (0.82, 3.95), (0, 3.9)], MARBLE, 12)
        s.ball(0, 5.05, 0, 0.5, BRASS, 10, 6)
        ring(s, 0.55, 5.05, 4, lambda s: s.beam((0, 0, 0.2), (0, 0.35, -0.35), 0.08, BRASS))
        ring(s, 1.3, 2.2, 5, lambda s: s.lump(0, 0, 0, 0.7, s.random.uniform(0.7, 1.1), 0.5, LEAVES("#68A050"), 0.3, 5))

    def slide(self, s, length, depth):
        s.drum(0, 0, 0, 0.6, 7.4, MARBLE)
        s.drum(0, 7.4, 0, 1.5, 0.2, MARBLE)
        ring(s, 1.3, 7.6, 6, lambda s: s.beam((0, 0, 0), (0, 2, 0), 0.06, ZINC))
        s.lathe(0, 9.6, 0, [(0, 0), (1.8, 0), (0, 1.1)], SMOOTH("#F07860"), 8)
        turns = [(1.35 * math.sin(a), 0.55 + 0.5 * a, -1.35 * math.cos(a)) for a in np.linspace(0, 4.2 * math.pi, 22)]
        for number, stretch in enumerate(zip(turns, turns[1:])):
            s.pipe(stretch, 0.5, SMOOTH(("#F8C038", "#F07838")[number // 3 % 2]), 8)
        s.block(0, 0, 0, 2.8, 4, 2.8)

    def sky(self):
        picture = skies.sky("#4C68B8", "#B0A8D8", "#FFD0A0", self.daylight.sun, "#FFE4B0", "#FFE0C8", "#C898B0", 0.32)
        return skies.with_mountains(picture, 8, "#A080A8", self.haze)

    def finish(self, s, site):
        for column, row in [(-1.5, r) for r in (9, 12, 16, 20)] + [(30.5, r) for r in (14, 17, 21)] + [(c, -1.5) for c in (11, 15, 18)] + [(13, 31), (17, 31)]:
            with s.at(*spot(column, row)), s.using(density=1):
                palm(s, s.random.uniform(8, 12))
        for column, row in ((24.5, 10.5), (15, 19)):
            with s.at(*spot(column, row, 7.6)), s.using(density=1):
                s.lathe(0, 0, 0, [(3.6, 0), (3.6, 2), (3.9, 2.2), (3.4, 3.8), (2, 5.2), (0.3, 5.9), (0, 7.4)], [MARBLE, MARBLE] + [POOL] * 3 + [BRASS], 14)
        for column in (3, 5, 7):
            x, _, z = spot(column - 0.5, 15)
            s.patch(x, 0.01, z, 0.36, 13, POOL("#284890"))
        for a, b in (((0.5, 13), (9, 13)), ((3, 2.5), (12, 4)), ((20.5, 15), (29, 16))):
            cable(s, spot(*a, 3.4 + HIGH), spot(*b, 4.6 + HIGH), hung=lambda s, n: s.sheet([(0, -0.4, 0), (0, -0.4, 0), (0.17, 0, 0), (-0.17, 0, 0)], SMOOTH(("#38A8B8", "#FFF8EC", "#F07860")[n % 3])))
