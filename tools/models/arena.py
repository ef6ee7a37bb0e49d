"""The stage on which a match is played, and one player's station. Both are coloured by vertex, in millimetres."""
import numpy as np

import gltf
from machined import chamfered
from paint import MODELS, rgb
from shapes import turn
from surface import together

MATERIALS = {
    "lit": """<material shader="matcap">
  <texture name="_MatcapTexture" value="models/lights/arena"/>
  <float name="_Gloss" value="0.2"/>
</material>
""",
    # Without a sphere map a colour shows as it is, which is how a lamp looks.
    "lamp": '<material shader="matcap"/>\n',
}
CARBON, STEEL, CLOTH, DESK = "1B2133", "4A5573", "2A3350", "35426A"
ORANGE, BLUE, ICE = "FF7A1A", "2F7BFF", "BFE0FF"


class Build:
    """Parts with their colours. A pair of colours runs from a part's foot to its top."""

    def __init__(self):
        self.parts, self.colours = [], []

    def add(self, part, colour, lamp=False):
        low, high = (colour, colour) if isinstance(colour, str) else colour
        heights = part.points[:, 1]
        share = ((heights - heights.min()) / max(np.ptp(heights), 1e-6))[:, None]
        self.parts.append(part.in_slot(int(lamp)))
        self.colours.append(rgb(low) * (1 - share) + rgb(high) * share)

    def box(self, colour, centre, size, bevel=6, lamp=False, **degrees):
        width, height, depth = np.divide(size, 2)
        self.slab(colour, centre, [(-width, -height), (width, -height), (width, height), (-width, height)], size[2],
                  min(bevel, width / 2, height / 2, depth / 2), lamp, **degrees)

    def slab(self, colour, centre, outline, depth, bevel=6, lamp=False, **degrees):
        """An outline of (x, y) as seen from the front."""
        # Only a wide bevel that catches light is worth its triangles.
        bevelled_from = 180 if lamp or bevel < 5 else 28
        part = chamfered([[(x, y, side * depth / 2) for x, y in outline] for side in (-1, 1)], bevel, bevelled_from)
        self.add(part.placed(np.divide(centre, 1000), rotation=turn(**degrees)), colour, lamp)

    def save(self, name):
        file = gltf.File()
        file.node(name, mesh=file.mesh(name, together(*self.parts), list(MATERIALS), colours=np.concatenate(self.colours)))
        file.save(f"arena/{name}")


def both_sides(*half):
    return [*half, *((-x, y) for x, y in reversed(half))]


def chair(build):
    """A racing chair whose seat is 450 high, under the origin."""
    for leg in range(5):
        way = turn(y=leg * 72)
        build.box(CARBON, way @ (0, 70, 160), (46, 34, 320), y=leg * 72)
        build.box(STEEL, way @ (0, 27, 300), (44, 54, 54), 14, y=leg * 72)
    build.box(STEEL, (0, 230, 0), (56, 300, 56), 14)
    build.box(CLOTH, (0, 410, 50), (480, 90, 500), 26)
    lean = turn(x=-9)
    foot = np.array((0, 440, -215))
    back = both_sides((220, 0), (245, 250), (225, 420), (290, 580), (270, 670), (160, 740), (140, 900), (90, 950))
    build.slab(CARBON, foot, back, 80, 22, x=-9)
    build.slab(CLOTH, foot + lean @ (0, 0, 36), both_sides((130, 40), (140, 480), (105, 690)), 30, 10, x=-9)
    build.box(CLOTH, foot + lean @ (0, 830, 50), (200, 120, 60), 22, x=-9)
    for side in (-1, 1):
        wing = [(side * x, y) for x, y in ((175, 60), (205, 60), (226, 250), (206, 425), (266, 582), (250, 650),
                                           (165, 705), (215, 590), (172, 440))]
        build.slab(ORANGE, foot + lean @ (0, 0, 42), wing, 16, 4, x=-9)
        build.box(CARBON, (side * 290, 520, 0), (36, 230, 60), 10)
        build.box(CARBON, (side * 290, 645, 20), (80, 34, 250), 12)


def desk(build):
    """Its top is 740 high, and its front faces the hall."""
    build.box(DESK, (0, 722, 600), (1120, 36, 620), 10)
    build.box(("0B1122", "1A2544"), (0, 352, 880), (1080, 704, 36), 8)
    build.box(BLUE, (0, 694, 902), (1084, 14, 10), lamp=True)
    for side in (-1, 1):
        build.box(("0B1122", "1A2544"), (side * 530, 352, 620), (36, 704, 520), 8)
        build.box(BLUE, (side * 551, 694, 630), (10, 14, 550), lamp=True)


def gear(build):
    """The player's left hand rests near x 150, his right near x -240."""
    build.box("10141F", (-40, 743, 450), (780, 6, 300), 2)
    build.box(CARBON, (110, 754, 460), (370, 18, 140), 5)
    for column in range(12):
        hue = "".join(f"{round(level * 255):02X}" for level in rgb(BLUE) + (rgb(ORANGE) - rgb(BLUE)) * column / 11)
        for row in range(4):
            build.box(hue, (110 + (column - 5.5) * 29, 765, 460 + (row - 1.5) * 30), (21, 6, 21), 1, lamp=True)
    build.box("C9D4E6", (-240, 758, 420), (62, 28, 112), 13)

    build.box(CARBON, (0, 748, 790), (260, 14, 170), 5)
    build.box(STEEL, (0, 860, 830), (56, 230, 34), 8)
    build.box(CARBON, (0, 985, 780), (540, 320, 26), 8)
    build.box(CLOTH, (0, 980, 800), (300, 190, 30), 12)
    build.box(("1A4FB8", ICE), (0, 988, 766), (516, 290, 4), lamp=True)
    chevron = [(0, -52), (58, 46), (30, 46), (0, -6), (-30, 46), (-58, 46)]
    build.slab((ORANGE, "FFB066"), (0, 1030, 818), [(x * 0.8, y * 0.7) for x, y in chevron], 6, 1, lamp=True)
    for side in (-1, 1):
        build.box(BLUE, (side * 205, 985, 795), (8, 220, 4), lamp=True)


def station():
    build = Build()
    for piece in (chair, desk, gear):
        piece(build)
    build.save("station")


def tower(build, x, z):
    """A truss with a lamp at every other joint."""
    for side in (-1, 1):
        build.box(STEEL, (x + side * 110, 1300, z), (30, 2600, 30), 3)
    for joint in range(10):
        build.box(STEEL, (x, 130 + joint * 260, z), (16, 330, 16), 3, z=40 if joint % 2 else -40)
        if joint % 2:
            build.box(CARBON, (x, joint * 260, z - 60), (130, 100, 100), 14)
            build.box(ICE, (x, joint * 260, z - 114), (92, 62, 8), 12, lamp=True)


def stage():
    """The players sit near z 0 and are seen from -z. The floor, like the hall beyond the rail, is painted behind it."""
    build = Build()
    build.box(("0A1020", "14214A"), (0, 130, 2000), (12000, 260, 80), lamp=True)
    build.box(BLUE, (0, 268, 1990), (12000, 16, 100), lamp=True)
    for side in (-1, 1):
        for x, width, colours in ((2150, 210, ("0E1E52", "2158D8")), (2440, 90, ("0E1E52", "3F8CFF")),
                                  (2610, 34, ("5A2408", ORANGE)), (1990, 22, ("16306E", ICE))):
            blade = [(side * across, up) for across, up in ((0, 0), (width, 0), (width + 800, 2600), (800, 2600))]
            build.slab(colours, (side * (x - 420), 0, 1500), blade, 40, 2, lamp=True)
        tower(build, side * 3500, 1600)
    build.save("stage")


def make():
    station()
    stage()
    for name, material in MATERIALS.items():
        (MODELS / f"arena/{name}.material").write_text(material)
