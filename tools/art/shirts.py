"""assets/TShirt: the shapes and details of a team's shirt, white where they cover the cloth.

They show the person from the front, from -100 to 100, and go right through to the back, so they meet at every seam
(tools/models/shirt.py). The collar ends at y = -53 and the hem lies at 82; the sides are at x = 44, the shoulder at
47 -51 and the cuff at 77 -13. Stored shirts point into these lists, so they only ever grow at the end.
"""

from kit import *

SIZE = 512


def both(*parts):
    return "".join(parts) + group(*parts, transform="scale(-1 1)")


def seam(outline, width=1.6):
    return path(outline, "none", stroke=WHITE, stroke_width=width)


def shapes():
    """Two are laid over each other, so each leaves most of the cloth free; all reach the shoulders or sleeves."""
    return {
        "stripes": both(rect(6, -100, 11, 200), rect(28, -100, 11, 200), path("M50 -100H61V-18H50ZM72 -100H83V0H72Z")),
        "hoops": "".join(rect(-100, y, 200, 12) for y in range(-58, 100, 30)),
        "sash": path("M28 -84L54 -64L-60 92L-86 72Z"),
        "yoke": both(path("M-0.5 -100H100V-44L46 -47L-0.5 -37Z")),
        "chevron": both(path("M-0.5 -20L60 -80L70 -68L-0.5 1Z")),
        "raglan": both(path("M14 -80H100V8H60L46 -22Q30 -44 14 -80Z")),
        "flanks": both(path("M46 -24Q22 20 32 100H60V10L74 2L52 -30Z"),
                       path("M18 -76L54 -74L96 -24L82 -20L50 -53L18 -60Z")),
        "half": path("M0 -100H100V100H0Z"),
        "claws": both(*(path(f"M60 {y}L8 {y + 40}L60 {y + 15}Z") for y in (0, 20, 40)),
                      *(path(f"M{x} -80L{x - 16} {x * 0.6 - 56}L{x + 15} -80Z") for x in (42, 60, 78))),
        "shards": path("M-60 100V30L-30 52L-36 14L-8 48L2 22L14 50L46 4L38 46L60 30V100Z")
        + both(path("M22 -80L30 -42L38 -54L50 -30L54 -44L70 -16L100 -10V-80Z")),
        "band": rect(-100, -36, 200, 24) + both(path("M20 -76L56 -74L62 -56L48 -55L20 -61Z")),
        "bolt": path("M-44 -80H-18L-28 -18H-12L-40 100L-32 6H-46Z") + path("M48 -80H100V8H60L48 -24Z"),
    }


def details():
    def dots(rows, columns, radius):
        return (circle(x + row % 2 * 3, y, radius(y)) for row, y in enumerate(rows) for x in columns)

    def cells(rows, columns):
        return (seam(f"M{x + row % 2 * 5} {y}l5 3v6l-5 3l-5 -3v-6Z", 0.8) for row, y in enumerate(rows)
                for x in columns)

    return {
        "piping": both(seam("M16 -76Q28 -46 46 -22"), seam("M46 -22Q32 20 38 100")),
        "shoulder bars": both(*(seam(f"M{x} -80L{x - 9} {x * 0.7 - 72}", 3) for x in (38, 46, 54)),
                              seam("M0 70H60", 2.4)),
        "pinstripes": both(*(rect(x, -100, 0.9, 200) for x in range(5, 100, 11))),
        "halftone": both(*dots(range(20, 90, 5), range(0, 56, 6), lambda y: (y - 16) / 28),
                         *dots(range(-74, -30, 5), range(30, 90, 6), lambda y: (-28 - y) / 19)),
        "darts": both(seam("M-1 53L50 22", 3.4), seam("M-1 60L50 29", 1.2), seam("M-1 -37L40 -74", 2.2)),
        "circuit": both(seam("M34 -76V-50L42 -42V-30M30 90V40L38 32V4M22 90V56L14 48M46 -70V-54L66 -34", 1.3),
                        *(circle(x, y, 2.2) for x, y in ((42, -30), (38, 4), (14, 48), (66, -34)))),
        "honeycomb": both(*cells(range(44, 90, 9), range(0, 60, 10)), *cells(range(-78, -50, 9), range(34, 80, 10))),
        "racing lines": seam("M-26 -100V100", 4) + seam("M-32 -100V100", 1.4) + both(seam("M52 -16L86 -43", 2.6)),
    }


def make():
    for stem, designs in (("Shapes/shape", shapes()), ("Details/detail", details())):
        on_black = (rect(0, 0, 200, 200, 0, "#000") + placed(100, 100, 1, design) for design in designs.values())
        save_numbered(f"TShirt/{stem}", (render(200, 200, body, SIZE / 200) for body in on_black))
