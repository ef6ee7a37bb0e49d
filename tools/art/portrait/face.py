"""Head, neck and features."""

from kit import WHITE, circle, clipped, down, ellipse, group, mix, path, soft

from .pen import INK, Pen, cast, edge, lit, piece, shaded


class Skin:
    def __init__(self, color):
        self.base = color
        self.light = lit(color, 0.42)
        self.shade = shaded(mix(color, "#B03A3A", 0.26), 0.24)
        self.deep = shaded(mix(color, "#7A1F2B", 0.5), 0.42)
        self.blush = mix(color, "#F0484F", 0.5)


def head_outline(pen, person):
    jaw, chin, length = person.jaw, person.chin, person.length
    return pen.whole(f"0 -114, 46 -103, 72 -68, 78 -22, 78 16, {(jaw + 80) / 2} 46, {jaw} 73, "
                     f"{chin + 8} {length - 11}, {chin / 2} {length - 1}, 0 {length}")


def neck(person):
    skin, width, pen = Skin(person.skin), person.neck, Pen(shift=-3)
    outline = pen.whole(f"0 40, {width} 40!, {width - 2} 105, {width + 5} 142, {width + 44} 172!, 60 300!, 0 300")
    return piece(outline, skin.base,
                 pen.fill(f"-90 30!, 90 30!, 60 92, 30 {person.length + 16}, 2 {person.length + 30}, -20 172, -34 240!, -90 240!",
                          skin.shade, blur=2),
                 pen.fill(f"-90 30!, 90 30!, 50 92, 16 {person.length + 11}, -34 112, -70 70!", skin.deep, 0.6, blur=4),
                 pen.stroke(f"{width - 12} 130, 24 164, 14 186", 5, skin.shade, 0.6, blur=1.5),
                 pen.stroke("16 194, 36 186, 64 186", 3, skin.shade), pen.stroke("-2 194, -24 187, -52 187", 3, skin.deep, 0.5))


def ears(person, turn):
    skin, drawn = Skin(person.skin), []
    for pen in (Pen(side=-1, shift=turn * 0.12), Pen(shift=-turn * 0.5)):
        color = skin.shade if pen.side < 0 else skin.base
        drawn.append(piece(pen.shape("72 0, 84 -12, 95 -5, 96 14, 89 35, 81 46, 72 40"), mix(color, skin.blush, 0.2),
                           pen.fill("78 10, 84 4, 88 14, 84 29, 78 28", skin.deep, 0.6, blur=1),
                           pen.stroke("79 3, 85 -5, 91 2, 90 20", 2.6, skin.deep)))
    return group(*drawn)


def modelling(pen, person, skin):
    """Light and shade on the bare face."""
    hollow = 52 + (person.jaw - 58) / 3
    yield pen.fill(f"-100 -120!, -44 -112!, -58 -66, -62 -30, -70 -2, -66 20, -{hollow + 4} 44, -{hollow} 70, "
                   f"-{person.chin + 8} {person.length - 19}, 0 {person.length - 6}, 30 {person.length - 6}!, 0 150!, -100 130!",
                   skin.shade, blur=2.2)
    yield pen.fill("-100 -90!, -40 -80, -36 20, -30 110, -100 110!", skin.shade, 0.35, blur=12)
    yield pen.stroke("80 22, 66 44, 57 72", 12, skin.shade, 0.4, blur=4)
    for side in pen.sides():
        yield ellipse(*side.place(45, 32), 34, 24, soft(skin.blush, 0.62))
        yield side.fill("10 -12, 30 -21, 56 -15, 58 -2, 36 -3, 15 6", skin.shade, 0.85 if side.side < 0 else 0.55, blur=2.5)
    yield ellipse(*pen.place(20, -54), 52, 30, soft(skin.light, 0.95))
    yield pen.stroke("26 22, 46 21, 66 11", 10, skin.light, 0.6, blur=3)
    yield ellipse(*pen.place(6, person.length - 19), 20, 11, soft(skin.light, 0.8))


def wrinkles(pen, person, skin):
    for side in pen.sides():
        yield side.stroke("22 43, 35 55, 41 72", 2.8, skin.deep, 0.7 * person.age ** 0.5, blur=0.4)
        yield side.stroke("22 13, 36 17, 50 13", 1.8, skin.deep, 0.55 * person.age)
        for curve in ("56 -1, 62 -3, 67 -7", "56 3, 62 5, 66 9"):
            yield side.stroke(curve, 1.5, skin.deep, 0.6 * person.age)
    for curve in ("-38 -50, -12 -53, 12 -52, 40 -54", "-28 -63, 0 -65, 32 -66"):
        yield pen.stroke(curve, 2, skin.deep, 0.45 * person.age ** 2)


def eye(pen, person, skin):
    top, low = -9.5 * person.eye_height, 6 * person.eye_height
    lid = f"17 3, 23 {top * 0.62}, 35 {top}, 46 {top * 0.72}, 53 -1"
    white = pen.shape(f"17 3!, 23 {top * 0.62}, 35 {top}, 46 {top * 0.72}, 53 -1!, 45 {low * 0.8}, 33 {low}")
    x, y = pen.place(34, -1.8)
    x -= pen.turn * 0.16  # The head is turned, but the eyes stay on the player.
    yield path(white, "#F6F1F0" if pen.side > 0 else "#E4DCE6")
    yield clipped(path(white), circle(x, y, 9.2, shaded(person.eyes, 0.75)),
                  circle(x, y, 7.8, down(shaded(person.eyes, 0.6), person.eyes, lit(person.eyes, 0.35))),
                  circle(x, y, 4.1, INK), edge(white, 0, 4.5, "#3A2350", 0.4, blur=1),
                  circle(x + 3.4, y - 2.8, 2.2, WHITE), circle(x - 3.4, y + 3.8, 1, WHITE, opacity=0.6))
    yield pen.stroke(lid, 4.2, peak=0.65)
    yield pen.stroke(f"22 {low * 0.85}, 34 {low + 0.6}, 46 {low * 0.8}, 53 -1", 1.7, skin.deep, peak=0.7)
    yield pen.stroke(f"19 {top * 0.6}, 27 {top - 4}, 41 {top - 5}, 54 {top * 0.75}", 1.8, skin.deep, 0.8)
    if person.lashes:
        yield pen.stroke(f"26 {top * 0.85}, 39 {top - 0.5}, 51 {top * 0.55}, 62 {top * 0.85}", 5, peak=0.62)


def brow(pen, person):
    lift = person.brow_lift if pen.side > 0 else 0
    curve = f"11 {-23 - lift / 2}, 26 {-27 - lift * 0.9}, 45 {-28 - lift}, 63 {-19 - lift / 2}"
    return pen.stroke(curve, person.brow_width, shaded(person.brows or person.hair_color, 0.35), peak=0.22)


def nose(pen, person, skin):
    tip, wing = pen.raised(0.42), person.nose
    yield pen.raised(0.2).fill(f"-12 -10!, -6 6, -6 28, -6 41, 6 48!, -2 54, -{wing} 50, -{wing + 1} 38, -14 22",
                               skin.shade, 0.9, blur=1.6)
    yield ellipse(*tip.place(0, 38), 20, 14, soft(skin.blush, 0.7))
    yield pen.raised(0.28).stroke("2 -6, 3 16, 5 34", 5.5, skin.light, 0.8, blur=1.2, peak=0.7)
    yield ellipse(*tip.place(2.5, 36), 4.2, 3, lit(skin.light, 0.5), opacity=0.75)
    for side in pen.raised(0.18).sides():
        yield side.stroke(f"{wing - 3} 33, {wing + 1} 41, {wing - 3} 48", 2.6, skin.deep)
        yield side.stroke(f"{wing - 3} 47, {wing - 8} 45.5, 3 49", 4, shaded(skin.deep, 0.5), peak=0.4)
    yield tip.stroke("-8 47, -1 50.5, 8 46", 2.2, skin.deep)


def lip_color(person):
    return person.lips or mix(person.skin, "#A8323F", 0.38)


def grin(pen, person):
    skin, lips = Skin(person.skin), lip_color(person)
    opening = pen.shape("-31 66!, -15 69.5, 0 70.5, 16 68.5, 33 63!, 22 80, 1 87, -19 81")
    yield pen.stroke("-16 98, 1 101, 17 97", 6, skin.deep, 0.5, blur=1.5)
    yield pen.fill("-33 66!, -9 63.5, 0 65!, 9 63, 35 63!, 23 86, 1 95, -20 87", lips)
    yield pen.fill("-33 66!, -9 63.5, 0 65!, 9 63, 35 63!, 0 78", shaded(lips, 0.25))
    yield piece(opening, "#40121F", pen.fill("-30 55!, 32 55!, 27 73, 1 80, -26 75", "#FBF7F2"),
                edge(opening, 5, 2, "#3A2350", 0.35, blur=1.5), ink=shaded(lips, 0.7), weight=1.8)
    yield pen.stroke("-5 90.5, 5 90.5, 14 87.5", 2.8, lit(lips, 0.45), 0.8)


def smile(pen, person):
    skin, lips = Skin(person.skin), lip_color(person)
    yield pen.stroke("-15 91, 0 93, 15 90", 7, skin.shade, 0.9, blur=1.5)
    yield pen.fill("-27 70!, 0 72, 29 67!, 17 82, 1 87, -15 83", lips)
    yield pen.fill("-28 70!, -16 68, -7 65, 0 67!, 7 64.5, 17 66.5, 30 67!, 14 73.5, 0 76, -14 74", shaded(lips, 0.3))
    yield pen.stroke("-31 68.5, -16 73.5, 0 75.5, 16 72.5, 33 65", 2.8, shaded(lips, 0.8))
    yield pen.stroke("-3 80.5, 5 80.5, 14 77.5", 3.2, lit(lips, 0.55), 0.85)
    yield pen.stroke("31 61, 34.5 64.5, 35 69", 1.8, skin.deep, 0.7)


def head(pen, person, hair_outline):
    """The bare head with its eyes and brows, under the shadow of the hair."""
    skin = Skin(person.skin)
    return group(piece(head_outline(pen, person), skin.base, *modelling(pen, person, skin), *wrinkles(pen, person, skin),
                       cast(hair_outline, skin.shade, opacity=0.9)),
                 *(part for side in pen.sides() for part in (*eye(side, person, skin), brow(side, person))))
