"""What people wear. An outfit gives what lies behind the neck, and what lies over it."""

from kit import COLOR, WHITE, across, down, ellipse, group, path, placed, rect, soft

from .pen import INK, Pen, cast, edge, lit, piece, shaded

BODY = Pen(turn=9, half_width=200, shift=-9)
GOLD = "#F2C25A"


def cloth(outline, color, *details):
    return piece(outline, across(shaded(color, 0.3), color, lit(color, 0.07)), *details,
                 edge(outline, -2, 4, lit(color, 0.4), 0.55, blur=0.8))


def torso(color, breadth, neckline, *details):
    """`neckline` runs from the middle of the chest up to the neck's right side."""
    outline = BODY.whole(f"{neckline}, {breadth - 76} 172, {breadth - 28} 193, {breadth - 6} 240, {breadth + 4} 330!, 0 330")
    folds = []
    for side in BODY.sides():
        folds += [side.stroke(f"{breadth - 44} 186, {breadth - 56} 240, {breadth - 58} 330", 3.4, shaded(color, 0.75)),
                  side.stroke(f"{breadth - 48} 215, {breadth - 52} 290, {breadth - 50} 400", 18, shaded(color, 0.7), 0.45),
                  side.stroke(f"{breadth - 60} 290, {breadth - 76} 268, {breadth - 84} 240", 4, shaded(color, 0.6), 0.6)]
    return cloth(outline, color, ellipse(110, 215, 110, 60, soft(lit(color, 0.5), 0.4)), *details, *folds,
                 ellipse(-50, 180, 100, 60, soft(INK, 0.5)))


def emblem(x, y, scale, color):
    """The V of the game's mark."""
    return placed(*BODY.place(x, y), scale, path("M-15 -12H-5L0 2L5 -12H15L5 12H-5Z", color))


def track_jacket(color, trim=COLOR["accent"]):
    def outfit(breadth):
        stripes = [side.wire(f"60 {162 + drop}, {breadth - 80} {184 + drop}, {breadth - 38 - drop / 2} {204 + drop}, "
                             f"{breadth - 18 - drop} 252, {breadth - 9 - drop} 330", width, paint)
                   for side in BODY.sides() for drop, width, paint in ((0, 11, trim), (14, 5, WHITE))]
        shirt = cloth(BODY.whole("0 186, 30 178, 52 152!, 70 260!, 0 260"), "#E9EDF6")
        collars = []
        for side in BODY.sides():
            collar = side.shape("51 116!, 70 120, 82 158!, 52 200, 2 244!, 30 190, 47 150")
            collars += [cast(collar, INK), cloth(collar, lit(color, 0.06), side.wire("51 116, 47 150, 30 190, 2 244", 12, trim))]
        zipper = group(BODY.wire("0 240, 0 330", 8, INK), BODY.wire("0 240, 0 330", 4, "#9AA8C4"),
                       rect(BODY.place(0, 0)[0] - 5, 238, 10, 24, 3, down(WHITE, "#8794B3"), stroke=INK, stroke_width=2))
        return (cloth(BODY.whole("0 104, 60 110, 74 150!, 0 160"), shaded(color, 0.55)),
                group(shirt, torso(color, breadth, "0 240!, 60 150!", *stripes, emblem(92, 262, 1.25, trim)), *collars, zipper))
    return outfit


def lapels(color, reach):
    drawn = []
    for side in BODY.sides():
        lapel = side.shape(f"{reach} 132!, {reach + 22} 148, {reach + 46} 196!, {reach + 28} 208!, {reach + 50} 222!, "
                           f"{reach + 12} 290, 14 350!, {reach - 8} 230")
        drawn += [cast(lapel, INK, side.side * 3 - 2, 5), cloth(lapel, lit(color, 0.08),
                  side.stroke(f"{reach + 28} 208, {reach + 12} 198, {reach - 4} 190", 2.4, shaded(color, 0.7)))]
    return drawn


def suit(color, tie, shirt="#EEF1F8"):
    def outfit(breadth):
        front = cloth(BODY.whole("0 180!, 46 146!, 74 170!, 70 330!, 0 330"), shirt)
        blade, knot = BODY.whole("0 196, 9 198!, 22 300!, 20 330!, 0 330"), BODY.whole("0 174, 16 180!, 9 205!, 0 206")
        stripes = [BODY.wire(f"-30 {y}, 30 {y - 30}", 4, lit(tie, 0.5)) for y in range(226, 360, 22)]
        wings = [side.shape("45 126!, 54 140, 52 176, 37 208!, 0 173!, 26 154") for side in BODY.sides()]
        pinstripes = [BODY.wire(f"{x} 150, {x * 1.06} 330", 1, lit(color, 0.3), opacity=0.35) for x in range(-210, 211, 15)]
        square = cloth(BODY.shape("112 282!, 120 258!, 131 270!, 141 256!, 152 279!"), tie)
        return (cloth(BODY.whole("0 112, 48 118, 60 150!, 0 160"), shaded(shirt, 0.4)),
                group(front, cast(blade, INK, -3, 2, 0.35), cloth(blade, tie, *stripes, cast(knot, INK, 0, 5)), cloth(knot, tie),
                      *(cast(wing, INK, -1, 5, 0.3) + cloth(wing, shirt) for wing in wings),
                      torso(color, breadth, "0 329!, 30 300!, 54 142!", *pinstripes), square,
                      BODY.wire("106 284, 158 279", 5, shaded(color, 0.6)), *lapels(color, 52)))
    return outfit


def blazer(color, top, lanyard=COLOR["accent"]):
    def outfit(breadth):
        front = cloth(BODY.whole("0 214, 30 202, 50 156!, 80 180!, 70 330!, 0 330"), top)
        straps = [side.wire("40 146, 36 206, 5 286", width, paint)
                  for side in BODY.sides() for width, paint in ((11, INK), (7.5, lanyard))]
        x = BODY.place(0, 0)[0]
        badge = group(rect(x - 24, 292, 48, 50, 5, "#F3F6FC", stroke=INK, stroke_width=2.4),
                      rect(x - 6, 280, 12, 18, 3, down(WHITE, "#8794B3"), stroke=INK, stroke_width=2))
        return (cloth(BODY.whole("0 124, 44 130, 56 160!, 0 170"), shaded(color, 0.5)),
                group(front, *straps, badge, torso(color, breadth, "0 329!, 30 320!, 48 146!"), *lapels(color, 45),
                      emblem(72, 240, 0.6, GOLD)))
    return outfit
