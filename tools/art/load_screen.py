"""assets/UI/load: the bomb with its digits and light, and the versus mark."""

from brand import FLAME, LONG_BLADE, SHORT_BLADE, STEEL
from kit import *

WIDTH, HEIGHT = 520, 380
SLOTS = [(260 + 44 * slot, 120) for slot in range(-2, 3)]
LAMP = (340, 196)
DIGIT_WIDTH, DIGIT_HEIGHT = 48, 72
ACCENT = COLOR["accent"]

# Seven segments, clockwise from the top and then the middle one: centre, and whether it stands upright.
SEGMENTS = dict(a=(0, -23, False), b=(12, -11.5, True), c=(12, 11.5, True), d=(0, 23, False),
                e=(-12, 11.5, True), f=(-12, -11.5, True), g=(0, 0, False))
DIGITS = "abcdef bc abdeg abcdg bcfg acdfg acdefg abc abcdefg abcdfg".split()


def digit(value, x, y, paint):
    bars = (path("M-10.8 0L-7.8 -3H7.8L10.8 0L7.8 3H-7.8Z", paint, transform=f"translate({dx} {dy}) rotate({90 * upright})")
            for dx, dy, upright in map(SEGMENTS.get, DIGITS[value]))
    return group(*bars, transform=f"translate({x} {y}) skewX(-6)")


def charges():
    body = down("#4E6394", ("#6A82B8", 1, 0.14), ("#35476F", 1, 0.45), ("#1B2643", 1, 0.88), "#263557")
    parts = []
    for y in (92, 170, 248):
        parts += [rect(22, y + 24, 476, 28, 6, down("#C9D4E6", "#5E74A0", "#2B3B5E")), rect(32, y, 456, 76, 18, body),
                  line(f"M52 {y + 10}H468", WHITE, 1.5, opacity=0.2)]
        parts += [rect(x, y + 1, 2, 74, 0, "#0B1122", opacity=0.45) for x in (50, 468)]
    return "".join(parts)


def strap(x):
    band = rect(x, 88, 38, 240, 5, ACCENT)
    stripes = (path(f"M{x} {y}l38 -24v15l-38 24Z", "#171A26") for y in range(92, 360, 32))
    roundness = (rect(x, y, 38, 80, 0, down(("#000", 0.2), (WHITE, 0.28, 0.16), ("#000", 0.05, 0.45), ("#000", 0.55)))
                 for y in (88, 168, 248))
    return blurred(3, rect(x - 2, 92, 42, 232, 0, "#000", opacity=0.5)) + clipped(band, band, *stripes, *roundness)


def wires():
    def wire(course, color):
        return (line(course, mix(color, "#000000", 0.55), 8) + line(course, color, 5)
                + line(course, WHITE, 1.2, opacity=0.5, transform="translate(-0.6 -1.2)"))

    return (wire("M196 60C196 10 120 14 78 40S-4 126 26 130", COLOR["button-red"])
            + wire("M222 60C226 18 170 30 130 50S70 66 60 100", "#D5DEEF")
            + wire("M324 60C324 4 420 14 458 44S524 126 494 130", "#3D8EFF")
            + wire("M298 60C296 24 350 28 390 48S452 62 460 100", COLOR["gold"])
            + "".join(rect(x - 8, 50, 16, 18, 3, across("#5E74A0", "#C9D4E6", "#44577F")) for x in (196, 222, 298, 324)))


def display():
    glass = rect(142, 82, 236, 76, 7, down("#120703", "#2C1205"))
    return (rect(138, 78, 244, 84, 10, down("#04060C", "#4A5E8C")) + glass
            + clipped(glass, ellipse(260, 128, 170, 60, soft(ACCENT, 0.25)),
                      *(digit(8, x, y, "#3A1A08") for x, y in SLOTS), path("M142 82H250L222 158H142Z", opacity=0.04)))


def keypad():
    parts = [rect(138, 174, 162, 158, 9, "#090E1C")]
    for index, label in enumerate("123456789<0>"):
        x, y = 144 + index % 3 * 52, 180 + index // 3 * 38
        color = {"<": "#D8344F", ">": "#12A47C"}.get(label, "#3A4C76")
        parts += [rect(x, y + 3, 46, 30, 6, mix(color, "#000000", 0.55)),
                  rect(x, y, 46, 29, 6, down(mix(color, WHITE, 0.3), (color, 1, 0.1), mix(color, "#000000", 0.2)))]
        sign = {"<": "m-5 -5l10 10m0 -10l-10 10", ">": "m-7 0l5 5l9 -10"}.get(label)
        parts.append(line(f"M{x + 23} {y + 14.5}{sign}", WHITE, 2.6) if sign else text(x + 23, y + 21.5, 19, label, "#E4EBF8"))
    return "".join(parts)


def side_panel():
    x, y = LAMP
    grille = (rect(316, top, 48, 4, 2, "#070B16") + rect(318, top + 4, 44, 1, 0, opacity=0.12) for top in range(232, 272, 9))
    return (circle(x, y, 18, down("#05080F", "#5E74A0")) + circle(x, y, 14, radial("#8E1A2B", "#400A14"))
            + ellipse(x - 3, y - 6, 6, 3.5, opacity=0.3) + "".join(grille)
            + group(path(SHORT_BLADE, "#C3CEE3"), path(LONG_BLADE, ACCENT), transform="translate(304 265) scale(0.35)"))


def bomb():
    case = "M140 62H380L398 80V330L380 348H140L122 330V80Z"
    screws = (circle(x, y, 3.2, down("#C9D4E6", "#44577F")) + line(f"M{x - 1.6} {y + 1.6}l3.2 -3.2", "#121B30", 1)
              for x in (130.5, 389.5) for y in (90, 320))
    return (ellipse(260, 346, 256, 32, soft("#000", 0.95)) + wires() + charges() + strap(68) + strap(414)
            + blurred(9, path(case, "#000", transform="translate(0 6)", stroke="#000", stroke_width=10, opacity=0.75))
            + path(case, "#0B1122", transform="translate(0 6)") + path(case, down("#2C3C62", "#161F38"))
            + clipped(path(case), line(case, down("#A9BEEA", ("#4A5E8C", 1, 0.1), "#2B3B5E"), 3.5))
            + display() + keypad() + side_panel() + "".join(screws))


def lamp_light():
    return (circle(64, 64, 64, soft("#FF3348", 0.95)) + circle(64, 64, 14, radial("#FFF1E6", "#FF8A7A", "#FF3348"))
            + ellipse(64, 64, 60, 3, soft("#FFC9C0")))


def versus():
    v = "M0 0H28L47 66L66 0H94L61 100H33Z"
    s = "M136 0H198L191 24H147L144 27V35L147 38H180L196 54V84L180 100H112L119 76H166L169 73V65L166 62H133L117 46V19Z"
    slash = "M186 0L165 132L134 260L155 128Z"
    letters = dict(transform="translate(68 80) skewX(-12)")
    return (ellipse(160, 130, 160, 130, soft(ACCENT, 0.45)) + blurred(5, path(slash, ACCENT))
            + path(slash, down(ACCENT, "#FFF1DC", ACCENT))
            + blurred(4, group(path(v + s, "#000", opacity=0.5), transform="translate(68 85) skewX(-12)"))
            + group(path(v, STEEL), path(s, FLAME), **letters))


def make():
    with Folder("UI/load") as load:
        load.add("bomb", WIDTH, HEIGHT, bomb())
        load.add("bomb-light", 128, 128, lamp_light())
        load.add("versus", 320, 260, versus())
        centre = (DIGIT_WIDTH / 2, DIGIT_HEIGHT / 2)
        for value in range(10):
            load.add(f"digit-{value}", DIGIT_WIDTH, DIGIT_HEIGHT, blurred(2.6, digit(value, *centre, "#FF6A00")),
                     digit(value, *centre, "#FFC078"))
