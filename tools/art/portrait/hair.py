"""Hair and beards. A style takes the head's pen and the colour."""

import random
from dataclasses import dataclass

from kit import circle, down, ellipse, group, mix, soft

from .face import Skin
from .pen import cast, edge, lit, piece, shaded


@dataclass
class Hair:
    outline: str  # of what throws a shadow on the face
    front: str
    back: str = ""  # behind neck and ears


def strands(pen, curves, width, color, opacity=1):
    return group(*(pen.stroke(curve, width, color, opacity) for curve in curves))


def curls(pen, color):
    """Tight curls on top, faded sides."""
    dice = random.Random(4)
    sides = group(*(side.fill("62 -78!, 80 -74!, 81 -30, 78 12!, 71 12!, 70 -22, 62 -44!", down(color, (color, 0.85), (color, 0.45)))
                    for side in pen.sides()))
    mass = "-77 -58!, -83 -90, -68 -126, -26 -144, 24 -145, 66 -128, 83 -92, 77 -58!, 63 -58!, 58 -73!, 0 -77, -58 -73!, -63 -58!"
    outline = pen.shape(mass)
    tufts = [circle(x, y + 3, dice.uniform(6, 9), color, stroke="#140F1E", stroke_width=1.8)
             for x, y in pen.points(mass, closed=True)[9:77:2] * (0.97, 0.985)]
    rings = []
    for _ in range(230):
        x, y, size = dice.uniform(-82, 82), dice.uniform(-146, -68), dice.uniform(3, 5)
        light = max(0.05, 0.42 - ((x - 28) ** 2 / 16000 + (y + 116) ** 2 / 3600))
        rings.append(pen.stroke(f"{x - size} {y + dice.uniform(0, 3)}, {x} {y - size * 0.8}, {x + size} {y + dice.uniform(0, 4)}",
                                2.2, mix(color, "#C9A48C", light)))
    return Hair(outline, sides + group(*tufts) + piece(outline, color, ellipse(34, -116, 62, 32, soft("#8A6A5C", 0.5)), *rings,
                                                      ink=color, weight=1))


def swept(pen, color):
    """Combed back from a side parting, and receding."""
    outline = pen.shape("-79 6!, -87 -34, -86 -80, -68 -110, -48 -119!, -30 -137, 14 -144, 58 -130, 82 -98, 87 -50, 79 4!, "
                        "72 2!, 70 -30, 60 -56, 58 -80!, 34 -82, 2 -76, -26 -82, -48 -88!, -60 -66, -62 -48, -71 -26, -71 6!")
    dark, light = shaded(color, 0.5), lit(color, 0.75)
    return Hair(outline, piece(
        outline, color,
        pen.fill("-100 20!, -100 -130!, -48 -122!, -46 -88!, -60 20!", shaded(color, 0.3)),
        edge(outline, 0, -13, shaded(color, 0.36), blur=3),
        pen.stroke("-30 -112, 6 -122, 46 -114, 72 -92", 17, light, 0.8, blur=3),
        strands(pen, ["-47 -86, -49 -104, -47 -121", "-42 -86, -30 -114, 4 -132, 46 -130", "-24 -82, -8 -106, 26 -120, 66 -114",
                      "-2 -77, 14 -97, 44 -107, 78 -98", "24 -80, 42 -92, 66 -92, 84 -76", "60 -72, 74 -68, 86 -52",
                      "66 -46, 77 -40, 85 -26", "-52 -88, -68 -94, -84 -80", "-59 -68, -73 -72, -87 -56",
                      "-64 -46, -76 -48, -87 -32", "-71 -22, -78 -22, -84 -10"], 2.8, dark),
        strands(pen, ["-36 -92, -18 -116, 14 -128", "-12 -86, 6 -105, 38 -115", "14 -85, 34 -99, 62 -102", "-30 -124, -4 -138, 30 -139",
                      "64 -82, 76 -78, 83 -66"], 2.6, light),
        strands(pen, ["-56 -80, -70 -84, -82 -72", "-63 -58, -74 -60, -84 -48", "-54 -100, -66 -104, -76 -96"], 2.2, color)))


def bob(pen, color):
    """To the chin, with a fringe that sweeps to the right. The near ear stays free."""
    dark, light = shaded(color, 0.55), mix(color, "#FFC48A", 0.55)
    behind = pen.shape("0 -126, 70 -100, 100 -20, 106 60, 94 122, 60 146!, 0 120!, -56 140!, -90 116, -103 56, -99 -24, -72 -98")
    back = piece(behind, shaded(color, 0.42), ellipse(0, 90, 110, 110, soft("#140F1E", 1)),
                 strands(pen, ["-94 10, -96 66, -78 122", "-84 50, -80 96, -64 132", "74 70, 72 110, 62 140"], 3, shaded(color, 0.75)),
                 strands(pen, ["-98 30, -96 76, -86 110", "-88 54, -85 92, -73 122"], 2.6, color, 0.7))
    outline = pen.shape("-75 16!, -80 -12, -92 -14, -100 4!, -99 -50, -80 -102, -42 -126!, -12 -138, 38 -132, 82 -100, 103 -36, 110 40, "
                        "103 104, 68 152!, 74 104, 73 48, 68 -4, 52 -36!, 56 -24!, 22 -48, -12 -68, -36 -92!, -50 -60, -68 -28")
    return Hair(outline, piece(
        outline, color,
        pen.fill("-110 30!, -110 -140!, -42 -128!, -35 -92!, -60 30!", shaded(color, 0.28)),
        edge(outline, 7, -8, dark, 0.7, blur=3), pen.fill("60 60!, 120 40!, 120 160!, 60 160!", dark, 0.45, blur=14),
        pen.stroke("-20 -112, 22 -106, 62 -78, 88 -30", 22, light, 0.75, blur=5),
        strands(pen, ["-36 -90, -40 -110, -42 -128", "-36 -98, -2 -78, 36 -56, 66 -18", "-36 -106, 8 -94, 56 -60, 82 4, 86 80",
                      "-38 -116, 14 -116, 66 -82, 94 -12, 97 70, 80 132", "-30 -126, 22 -128, 66 -104", "-42 -100, -60 -66, -82 -22",
                      "-44 -112, -72 -84, -91 -30", "78 30, 84 90, 74 138"], 3, dark),
        strands(pen, ["-22 -98, 12 -84, 44 -60", "-18 -109, 24 -99, 60 -68, 78 -26", "0 -122, 44 -109, 78 -72", "88 -52, 100 -4, 103 50",
                      "86 -10, 91 36, 90 84"], 3, lit(light, 0.3), 0.85),
        strands(pen, ["-48 -102, -66 -74, -80 -42", "-56 -112, -78 -88, -90 -54"], 2.6, color)), back)


def full_beard(pen, person):
    color, jaw, length = person.hair_color, person.jaw, person.length
    outline = pen.whole(f"0 57!, 8 54.5, 26 56, 42 60!, 58 48, 70 26, 72 6!, 80 6!, 81 40, {jaw + 8} 80, "
                        f"{person.chin + 18} {length - 2}, 20 {length + 12}, 0 {length + 14}")
    dice, hairs = random.Random(2), []
    for _ in range(260):
        x, y = dice.uniform(-80, 80), dice.uniform(20, length + 10)
        light = max(0.06, 0.34 - abs(x - 30) / 300 - abs(y - 88) / 400)
        hairs.append(pen.stroke(f"{x} {y}, {x * 0.995} {y + 4}, {x * 0.96} {y + 8}", 1.7, mix(color, "#C9A48C", light)))
    return group(cast(outline, color, 0, -3, 0.45, blur=2.5),
                 piece(outline, color, *hairs, edge(outline, 5, -9, "#140F1E", 0.5, blur=3),
                       pen.fill("-36 66, -14 64, 0 64, 14 63, 38 63, 32 88, 14 101, 0 98, -14 102, -30 90",
                                Skin(person.skin).shade, blur=1.4), ink=color, weight=1.5))


def moustache(pen, person):
    color = person.hair_color
    outline = pen.raised(0.1).whole("0 55!, 10 52, 24 56, 35 63, 45 61!, 37 71, 20 71, 7 68, 0 64!")
    hairs = [strands(side, ["5 56, 11 63, 20 69", "12 55, 21 62, 31 68", "22 58, 31 64, 40 66"], 1.6, shaded(color, 0.45))
             for side in pen.raised(0.1).sides()]
    return cast(outline, Skin(person.skin).deep, -1, 3) + piece(
        outline, color, edge(outline, 0, -5, shaded(color, 0.35), blur=1.5), *hairs, ink=shaded(color, 0.75), weight=2.4)


def crop(pen, color):
    """Short all over, with a ragged fringe."""
    outline = pen.shape("-78 4!, -85 -40, -84 -84, -66 -116!, -70 -126!, -40 -134!, -36 -146!, -6 -141!, 8 -152!, 30 -139!, 52 -143!, "
                        "58 -126!, 80 -100, 86 -48, 78 2!, 71 0!, 69 -34, 60 -58!, 56 -46!, 42 -68!, 34 -52!, 16 -72!, 6 -56!, -12 -74!, "
                        "-24 -60!, -38 -76!, -58 -62, -69 -32, -71 4!")
    dark, light = shaded(color, 0.5), lit(color, 0.4)
    return Hair(outline, piece(
        outline, color, pen.fill("-100 20!, -100 -130!, -50 -122!, -46 -78!, -60 20!", shaded(color, 0.28), blur=5),
        edge(outline, 3, -9, dark, 0.6, blur=3), pen.stroke("-30 -116, 10 -122, 48 -112, 70 -88", 18, light, 0.7, blur=5),
        strands(pen, ["-38 -76, -44 -100, -40 -132", "-12 -74, -16 -104, -6 -138", "16 -72, 14 -104, 28 -136", "42 -68, 46 -96, 56 -124",
                      "60 -58, 72 -76, 74 -100", "-60 -62, -68 -88, -64 -114", "-72 -20, -78 -44, -78 -70"], 2.8, dark),
        strands(pen, ["-24 -70, -28 -98, -22 -126", "4 -68, 0 -100, 10 -134", "32 -64, 31 -96, 42 -126", "54 -62, 60 -86, 62 -108"],
                2.6, light, 0.8)))


def _drawn_back(pen, color, back):
    """Parted in the middle and pulled tight, into whatever `back` is."""
    outline = pen.whole("0 -128, 44 -120, 76 -88, 86 -36, 79 10!, 72 6!, 67 -28, 48 -58, 20 -74, 0 -86!")
    dark, light = shaded(color, 0.55), lit(color, 0.35)
    combed = [strands(side, ["2 -92, 40 -80, 68 -48, 78 -8", "2 -104, 44 -94, 72 -64, 84 -26", "2 -116, 42 -108, 76 -76"], 2.6, dark) +
              strands(side, ["10 -96, 44 -86, 68 -58", "10 -110, 46 -100, 70 -76"], 2.4, light, 0.7) for side in pen.sides()]
    return Hair(outline, piece(outline, color, pen.fill("-100 20!, -100 -130!, -30 -130!, -60 20!", shaded(color, 0.28), blur=8),
                               pen.stroke("8 -108, 44 -96, 72 -58", 18, light, 0.7, blur=5), *combed,
                               pen.stroke("0 -84, 0 -106, -1 -128", 3.4, dark)), back)


def bun(pen, color):
    knot = pen.whole("0 -170, 30 -162, 43 -136, 30 -108, 0 -100")
    return _drawn_back(pen, color, piece(
        knot, shaded(color, 0.12), ellipse(22, -152, 30, 18, soft(lit(color, 0.4), 0.7)),
        strands(pen, ["-36 -128, -22 -154, 10 -166", "-22 -124, -2 -148, 30 -156", "0 -124, 20 -140, 42 -138"], 3, shaded(color, 0.6))))


def ponytail(pen, color):
    tail = pen.shape("-20 -124, -62 -142, -104 -116, -122 -50, -116 30, -128 110!, -92 70, -80 10, -60 -60")
    return _drawn_back(pen, color, piece(
        tail, shaded(color, 0.15), edge(tail, -12, 0, shaded(color, 0.6), 0.7, blur=5),
        strands(pen, ["-56 -132, -98 -100, -108 -20, -118 90", "-70 -110, -94 -50, -98 50"], 3, shaded(color, 0.6)),
        strands(pen, ["-70 -134, -106 -98, -115 -36", "-102 -60, -103 0, -108 60"], 2.6, lit(color, 0.4), 0.8)))


def bald(pen, color):
    """But for a close-cut rim over the ears."""
    return Hair("M0 0Z", group(*(side.fill("68 -52!, 79 -46!, 80 -20, 78 12!, 71 12!, 70 -22", down((color, 0.1), color, (color, 0.7)))
                                 for side in pen.sides()), ellipse(30, -82, 34, 18, soft("#FFF3DC", 0.45))))
