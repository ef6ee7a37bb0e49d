"""assets/Sponsors: eight invented sponsors' logos, and the paper that is signed with them."""

import math
import random

from kit import *
from portrait.pen import Pen

INK, FAINT, PAPER = "#423F36", "#908A78", "#F4EFDF"


def wordmark(name, color, size=50, font="Roboto Condensed", **attributes):
    return tag("text", name, x=112, y=52 + size * 0.355, font_size=size, fill=color, font_family=font,
               font_weight="bold", **attributes)


def star(x, y, outer, inner, tips):
    angles = (math.pi * corner / tips for corner in range(2 * tips))
    return polygon((x + math.sin(angle) * reach, y - math.cos(angle) * reach)
                   for angle, reach in zip(angles, (outer, inner) * tips))


# An emblem lies within 100 units square, and the name to its right.
LOGOS = {
    "zorvolt": (path("M22 6H96L80 98H6Z", diagonal("#27303A", "#0D1116")),
                path("M62 12L26 58H47L38 93L78 42H55Z", down("#E6FF4A", "#62D012")),
                wordmark("ZORVOLT", "#1B222B", 56, font_style="italic")),
    "brumwell": (circle(52, 52, 47, "#16305E"), circle(52, 52, 41, "none", stroke="#D9B25A", stroke_width=2.5),
                 path("M52 21L78 39H26ZM26 70H78V77H26Z", "#E8C874"), *(rect(x, 43, 7, 24, 1, "#E8C874") for x in (30, 42.3, 54.6, 67)),
                 wordmark("BRUMWELL", "#16305E", 44, letter_spacing=2), rect(114, 76, 214, 3, 0, "#B8913A")),
    "nimbrelo": (path("M26 82A22 22 0 0 1 23 38A29 29 0 0 1 78 34A24 24 0 0 1 77 82Z", diagonal("#4CC8FF", "#1666E0")),
                 line("M36 55Q51 41 66 55M44 63Q51 57 58 63", WHITE, 5.5), circle(51, 72, 3.8),
                 wordmark("nimbrelo", "#1666E0", 54, "Roboto")),
    "krunchoro": (path(star(52, 52, 50, 40, 12), "#D8261C"), path("M52 17L84 74Q52 84 20 74Z", down("#FFD84A", "#F59A12")),
                  *(circle(x, y, 3, "#B84A08") for x, y in ((52, 40), (42, 60), (61, 56), (54, 69), (70, 69))),
                  wordmark("Krunchoro", "#D8261C", 52, font_style="italic")),
    "ombrafon": (rect(6, 6, 92, 92, 26, diagonal("#A45CFF", "#4A1CB0")),
                 *(line(f"M{24 + 14 * bar} {52 - height}V{52 + height}", WHITE, 8) for bar, height in enumerate((6, 18, 29, 13, 5))),
                 wordmark("ombrafon", "#4A1CB0", 50, "Roboto")),
    "tavvik": (path("M6 12H98L86 36H64V96L40 82V36H18Z", down("#FF7A1E", "#D43A00")), path("M52 12H98L86 36H64V96L52 89Z", "#000000", opacity=0.16),
               wordmark("TAVVIK", "#2A2622", 58, letter_spacing=7)),
    "skyvaro": (circle(52, 54, 42, down("#19B8B0", "#086A7C")), path("M2 66L100 10L68 88L52 66L40 80L38 60Z", "#063E4C"),
                path("M12 63L94 16L66 80L48 57L84 24L38 56Z"), wordmark("Skyvaro", "#086A7C", 58, "Roboto", font_style="italic")),
    "hexavane": (path(star(52, 52, 50, 50, 3), "#22262E"),
                 *(placed(52, 52, 1, path("M0 -9L-4 -36L27 -23Z", "#FF3D7A"), turn=60 * blade) for blade in range(6)), circle(52, 52, 6),
                 wordmark("HEXA" + tag("tspan", "VANE", fill="#D81858"), "#22262E", 50)),
}


def paper():
    """520 by 584, with 24 around it for its shadow. The small print is only lines, so it reads in every language."""
    dice = random.Random(3)
    sheet = "M24 24H544V572L508 608H24Z"
    print_ = ""
    for row in range(4):
        x, end = 68, 500 if row < 3 else 360
        while x < end - 14:
            width = min(dice.randint(16, 58), end - x)
            print_ += rect(x, 404 + 14 * row, width, 4, 2, FAINT, opacity=0.42)
            x += width + 6
    return (blurred(9, path(sheet, "#000000", opacity=0.6, transform="translate(0 6)")),
            path(sheet, diagonal("#FBF8EE", PAPER, "#E6DFC8")),
            line("M40 40H528V564M500 592H40V40", FAINT, 1.2, opacity=0.6),
            path("M544 572L508 608L511 575Z", "#CFC6A8"), line("M68 100H500M68 236H500", FAINT, 1.2, opacity=0.7), print_,
            line("M68 570H316", INK, 1.4))


def signature():
    pen, blue = Pen(), "#1C3A94"
    name = ("8 30, 20 16, 28 22, 32 70!, 52 24, 66 8, 70 16, 56 46, 58 60, 74 54, 86 42, 80 38, 74 52, 86 60, 102 40!, 102 60!, "
            "116 42, 120 58, 134 46, 148 12, 142 8, 136 40, 142 60, 158 44, 168 40!, 156 52, 162 60, 172 42!, 176 60, 196 48, 230 30")
    return pen.wire(name, 2.8, blue), pen.stroke("44 78, 120 70, 226 66", 3.6, blue, peak=0.7)


def stamp():
    dice, red = random.Random(5), "#C4262E"
    wear = (circle(dice.uniform(0, 150), dice.uniform(0, 150), dice.uniform(0.4, 1.7), "#000000") for _ in range(420))
    rings = (circle(75, 75, radius, "none", stroke=red, stroke_width=width) for radius, width in ((70, 6), (62, 1.6), (42, 2.6)))
    stars = (placed(75, 75, 1, path(star(0, -52, 7, 3, 5), red), turn=30 * place) for place in range(12))
    return masked(rect(0, 0, 150, 150) + "".join(wear), *rings, *stars, line("M53 76L69 92L98 58", red, 12))


def burst():
    return (circle(100, 100, 100, soft("#FFC83A", 0.9)), path(star(100, 100, 98, 40, 14), radial("#FFE98A", ("#FF9A12", 0.75))),
            path(star(100, 100, 66, 36, 14), "#FFF6C8", transform="rotate(13 100 100)"))


def make():
    with Folder("Sponsors") as folder:
        for name, parts in LOGOS.items():
            left, _, right, _ = render(344, 104, "".join(parts), density=1).getbbox()
            folder.add(f"logo-{name}", 344, 104, placed((344 - left - right) / 2, 0, 1, *parts))
        folder.add("paper", 568, 632, *paper())
        folder.add("signature", 238, 86, *signature())
        folder.add("stamp", 150, 150, stamp())
        folder.add("burst", 200, 200, *burst())
