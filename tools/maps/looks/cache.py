"""A snowed-in depot under a low winter sun."""

import skies
import tilings
from light import Daylight
from look import PlainLook, Style, spot
from parts import *
from props import *

SNOW, BRICK, PANELS = Paint("snow", 5), Paint("brick", 2.6), Paint("panels", 5)
SHEETING, SCREED, TRODDEN, RENDER = Paint("sheeting", 4), Paint("screed", 6), Paint("trodden", 7), Paint("render", 5)
ORANGE, FIR = STEEL("#F07820"), LEAVES("#3E6450")


class Look(PlainLook):
    daylight = Daylight((205, 34), "#FFE2B8", 1.35, "#A8C4F4", 0.85, "#3A4050")
    haze, sight, letters, boards = "#C4D6EC", 170, "#E84A28", ("#1E4C8C", "#F4F4F0")
    floors = {".": TRODDEN, ",": SCREED, ":": TRODDEN, ";": SCREED}
    ledge, steps = PANELS, STONE("#B8BCC0")
    views = {"A": ((9.6, 7.6, 1.8), (3, 3, 4.2)), "M": ((12, 16, 1.8), (16, 12, 3)), "B": ((22, 3, 1.8), (26, 5.5, 2))}

    def __init__(self):
        super().__init__()
        signs, brick = self.signs, tilings.masonry(10, 32, ["#9A4E3C", "#8A4436", "#A85C44", "#74403A"], "#B4ACA4")
        snow = tilings.ground("#DEE4EE", "#D0DAE8", bumps=0.16)
        slush = tilings.ramp(tilings.noise(3, 50, roughness=1.2), 0.5, 2.4)
        self.pictures = {"snow": snow, "trodden": snow + (tilings.ground("#8890A0", "#A0A8B4", ["#70747C"]) - snow) * 0.75 * slush[..., None],
                         "brick": brick, "panels": tilings.concrete("#A8AAA8", 2, 3), "sheeting": tilings.ribbed("#4C7CA8", 18, 1.1),
                         "screed": tilings.concrete("#8E9090", streaks=0), "render": tilings.plaster("#C4B484", brick, 2.1)}
        pale, lamp = STONE("#C4C2BC"), "#FFD090"
        panes, lit = signs.window("#D8DCDC", "#3C5874", 3, 4), signs.window("#50483C", "#FFC868", 3, 4)
        common = [switchbox(signs), hung(signs.warning(), 0.6, 0.75), nothing, posters(signs.poster("Safety", "#28609C", "#F4E8C8"), signs.poster("Shift 3", "#B83828", "#F4E8C8"))]
        shutter = door(signs.slats()("#D8A030"), IRON, lamp, 2.5, 2.6)
        self.styles = {
            "#": Style(BRICK, BRICK, pale, (7.2, 8, 10), eaves(SNOW, WOOD("#5A5048"), BRICK), PANELS, pilaster=BRICK.shaded(0.85),
                       outdoors=[shutter, door(signs.door("#2C6A58"), pale, lamp), window(panes, pale, y=1.3), window(panes, pale, y=1.3), drainpipe(ZINC, 6.6), *common],
                       indoors=[valves(RUST), *common], upstairs=[window(panes, pale)] * 3 + [window(lit.lit, pale)]),
            "%": Style(SHEETING, RIBBED("#B8C4CC"), STEEL("#D8DCE0"), (8.5,), eaves(SNOW, STEEL("#D8DCE0")), PANELS, PANELS, RIBBED("#9098A0"), STEEL("#34506C"),
                       [shutter, cooler(signs), hung(signs.stencil("Depot 9", "#F0F0E8"), 2.8, 0.7, 2, 0), *common], [shutter, valves(STEEL("#C84030")), *common],
                       [window(panes, IRON, 2.4, 1.2)], window(signs.window("#606870", "#D8E8FF", 3, 4).lit, IRON, 2.4, 1.2), pipework(STEEL("#C84030")), lamp=tube("#E8F0FF", 13)),
            "&": Style(RENDER, STONE("#D8D4C4"), pale, (5.6, 7.4), cornice(pale), STONE("#707478"), STONE("#5C8878"),
                       outdoors=[door(signs.door("#8C3028"), pale, lamp), window(lit, pale, y=1.2, light=lamp), window(panes, pale, y=1.2), drainpipe(ZINC), cooler(signs), *common],
                       indoors=[door(signs.door("#8C3028"), pale), *common], upstairs=[window(panes, pale)], overhead=pipework(ZINC)),
            "=": Style(PANELS, PANELS, pale, (3.2,), wire(pale), pilaster=STONE("#909294"), outdoors=[nothing, nothing, hung(signs.warning(), 0.6, 0.75)])}
        self.edge = kerb(pale, STEEL("#E0B028"))
        self.litter = [mark(signs.blot("#6C7C98", 0.35), 2.6), mark(signs.blot("#505058", 0.5, 0.3, 22), 1.8)]
        self.things = {"1": crates(signs, "#C8A070", "#B08C60"), "2": barrels("#2C64A8", "#C03828", band="#E8E8E0"),
                       "3": container(signs, "Norfrakt", "#C84030", "#2C7868", "#E09028"), "4": rack(signs, "#E87820"), "5": each_cell(self.fir), "6": forklift("#F0B820"),
                       "A": self.water_tower, "M": self.fuel_tank, "B": self.snowplough}

    def fir(self, s):
        s.lump(0, 0, 0, 1.9, 0.7, 1.9, SNOW)
        pine(s, 6.2, FIR, SNOW)

    def water_tower(self, s, length, depth):
        s.box(0, 0, 0, 3.7, 0.5, 3.7, PANELS)
        s.box(0, 0.5, 0, 2.2, 2.2, 2.2, BRICK)
        with s.at(0, 0.5, -1.02):
            door(self.signs.door("#2C6A58"), IRON, width=0.9, height=1.9)(s)

        def side(s):
            s.beam((-1.6, 0.5, 0), (-1.3, 7, 0.3), 0.2, RUST)
            for low, high in ((2.8, 4.9), (4.9, 7)):
                for way in (-1, 1):
                    s.beam((way * 1.45, low, 0.15), (-way * 1.35, high, 0.25), 0.07, RUST)
            railing(s, (-2.3, 7.1, -0.7), (2.3, 7.1, -0.7), RUST)
        ring(s, 1.6, 0, 4, side)
        s.box(0, 6.95, 0, 4.7, 0.15, 4.7, IRON)
        red, white = STEEL("#C84030"), STEEL("#F0F0EC")
        s.lathe(0, 7.1, 0, [(1.9, 0), (1.9, 1.1), (1.9, 2.2), (1.9, 3.3), (2.15, 3.3), (0, 4.6)], [red, white, red, IRON, SNOW], 14)
        s.pipe([(0, 2.7, 0), (0, 7, 0)], 0.2, ZINC)

    def fuel_tank(self, s, length, depth):
        s.box(0, 0, 0, 3.8, 0.6, 3.8, PANELS)
        white = STEEL("#E4E6E4")
        s.lathe(0, 0.6, 0, [(1.6, 0), (1.6, 2.6), (1.6, 3.3), (1.6, 5), (1.2, 5.4), (0, 5.7)], [white, ORANGE, white, SNOW, SNOW], 16)
        ladder(s, 0.3, 0.6, -1.68, 5.4, IRON)
        ring(s, 1.62, 0, 3, lambda s: s.panel(-0.3, 1.7, -SKIN, 0.55, 0.7, self.signs.warning("FUEL")))
        s.pipe([(-1.7, 0.6, -1.3), (-1.7, 4.6, -1.3), (-1.1, 4.9, -0.9)], 0.11, STEEL("#C84030"))

    def snowplough(self, s, length, depth):
        with s.at(0.4):
            x, y, bed = lorry(s, self.signs, length - 1, 2.5, ORANGE)
            s.box(x, y, 0, bed - 0.6, 1.4, 2.0, ORANGE, (1.15, 1.25))
            s.lump(x, y + 1.2, 0, bed - 0.4, 0.8, 2.2, STONE("#B0A08C"))
            s.drum(-1.5, y + 1.7, 0, 0.13, 0.2, SMOOTH("#FFB020").lit, 6)
            s.lamp(-1.5, y + 2.2, 0, "#FF9020", 5, halo=0.8)
        with s.at(-2.6, turn=90):
            s.prism([(-1.7, 0.05), (1.7, 0.05), (1.7, 1.2), (-1.7, 1.2)], 0, 0.3, HAZARD)

    def sky(self):
        picture = skies.sky("#3468B8", "#84B0E4", "#E4ECF4", self.daylight.sun, "#FFF0D0", "#FFFFFF", "#B0C0DC", 0.38)
        return skies.with_mountains(picture, 13, "#7C94B8", self.haze, "#F0F4FC")

    def finish(self, s, site):
        for quad in s.quads:
            if quad.normals[:, 1].min() > 0.75 and quad.corners[0, 1] > 0.3 and quad.paint.material not in ("trodden", "decals", "screed"):
                if not site.is_roofed(quad.corners.mean(0)):
                    quad.paint, quad.uv = SNOW, quad.corners[:, [0, 2]] / SNOW.metres
        for wall in site.walls:
            if wall.face.kind == "wall" and not wall.face.indoors:
                with s.using(frame=wall.frame):
                    for x in wall.bays:
                        s.lump(x + s.random.uniform(-0.6, 0.6), -0.1, 0, min(wall.length, 3.4), s.random.uniform(0.4, 0.7), 1.3, SNOW, 0.12, 7)
        with s.using(density=1):
            for column, row in [(c, -2 - c % 3) for c in range(-2, 13, 2)] + [(-2 - r % 3, r) for r in (0, 2, 4, 6, 15, 17, 19, 21)] \
                    + [(31 + r % 3, r) for r in range(10, 19, 2)] + [(c, 31 + c % 3) for c in range(6, 21, 2)]:
                with s.at(*spot(column, row)):
                    pine(s, s.random.uniform(9, 14), FIR, SNOW)
            truss(s, spot(8, 20, 7), spot(8, 20, 24), 1.4, STEEL("#C84030"), 4)
        for start, end in (((10.5, 15), (19.5, 14)), ((1.5, 21), (4.5, 22)), ((11.5, 23.5), (22, 26.5)), ((23, 15.5), (27, 18))):
            cable(s, spot(*start, 5.4), spot(*end, 5.4))
        track(s, spot(0.6, 17)[[0, 2]], spot(7.4, 17)[[0, 2]])
