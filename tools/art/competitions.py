"""assets/Competitions: the six competitions' logos, each drawn 96 units square, and the symbols of a match's state."""

from kit import *

DARK = "#080C1A"
GOLD = down("#FFF3BE", ("#FFD04A", 1, 0.45), "#E08A12")
STEEL = down(WHITE, (WHITE, 1, 0.4), "#B9C8E6")


def edged(outline, paint):
    """A dark edge, so that a logo stands on a row of any colour."""
    return path(outline, DARK, stroke=DARK, stroke_width=7, stroke_linejoin="round") + path(outline, paint)


def mirrored(*parts):
    return "".join(parts) + group(*parts, transform="translate(96 0) scale(-1 1)")


def gloss(outline):
    return clipped(path(outline), path("M0 0H70L26 96H0Z", opacity=0.1))


def ladder():
    plate = "M48 5L82 29V91L48 74L14 91V29Z"
    chevrons = (path(f"M48 {y}L72 {y + 16}V{y + 27}L48 {y + 11}L24 {y + 27}V{y + 16}Z", paint)
                for y, paint in ((16, GOLD), (33, STEEL), (50, down("#F5BE8E", "#B8692F"))))
    return (edged(plate, down("#2C3F6E", "#131D3A")) + clipped(path(plate), line(plate, GOLD, 7))
            + "".join(chevrons) + gloss(plate))


def major():
    wing = "M36 30L4 14Q4 28 14 35L6 34Q9 46 21 50L15 51Q22 62 40 60Z"
    cup = "M27 20H69Q70 56 53 63V72L63 77V81H69V91H27V81H33V77L43 72V63Q26 56 27 20Z"
    crown = "M30 21L27 7L39 14L48 4L57 14L69 7L66 21Z"
    star = "M48 28L51.6 37.2L61.3 37.7L53.7 43.9L56.2 53.3L48 48L39.8 53.3L42.3 43.9L34.7 37.7L44.4 37.2Z"
    shine = across("#E08A12", ("#FFF3BE", 1, 0.28), ("#FFD04A", 1, 0.55), "#C8720C")
    return (mirrored(edged(wing, STEEL), line("M14 35L32 41M21 50L36 51", "#7C8FBA", 1.5))
            + edged(crown, down("#FFB25E", "#F04E00")) + edged(cup, shine) + path(star, "#A84A04")
            + rect(27, 81, 42, 10, 0, down("#FF8A2A", "#C23E00")))


def vuverozivar():
    """A planet in its orbit."""
    def orbit(arc, ends):
        return placed(48, 48, 1, path(arc, "none", stroke=DARK, stroke_width=12, stroke_linecap=ends),
                      line(arc, "#DFF1FF", 5.5), turn=-27)

    globe = circle(48, 48, 32, diagonal("#8FDBFF", "#2478F0", "#123A9E"))
    return (orbit("M-44 0A44 15 0 0 1 44 0", "round") + circle(48, 48, 35.5, DARK) + globe
            + clipped(globe, circle(36, 34, 38, "none", stroke="#0B2470", stroke_width=14, opacity=0.35))
            + path("M30 28H40L46 43L54 22H64L50 55H42Z", STEEL) + orbit("M-44 0A44 15 0 0 0 44 0", "butt")
            + circle(79, 17, 8.5, DARK) + circle(79, 17, 5.5, "#8FDBFF"))


def doz():
    """A die whose faces spell the name."""
    def face(matrix, paint, letter, ink):
        return group(rect(0, 0, 40, 40, 0, paint), path(letter, ink, fill_rule="evenodd"), transform=f"matrix({matrix})")

    d = "M8 7H25L33 15V25L25 33H8ZM16 14V26H22L25 23V17L22 14Z"
    o = "M14 8H26L32 14V26L26 32H14L8 26V14ZM16 16V24H24V16Z"
    z = "M7 7H33V14L19 26H33V33H7V26L21 14H7Z"
    return (edged("M48 5L86 26V70L48 91L10 70V26Z", DARK)
            + face("0.95 -0.525 0.95 0.525 10 26", diagonal("#C6FFE9", "#5CF0C8"), o, "#06634A")
            + face("0.95 0.525 0 1.1 10 26", down("#19C895", "#0B9C74"), d, WHITE)
            + face("0.95 -0.525 0 1.1 48 47", down("#087C5C", "#05513D"), z, "#C6FFE9"))


def zavez():
    """A bolt that breaks out of a gem."""
    gem = "M48 4L92 48L48 92L4 48Z"
    bolt = "M25 23H80L50 55H76L66 73H15L46 40H17Z"
    return (edged(gem, down("#C79BFF", "#9150F5", "#5321B5")) + path("M48 4L92 48L48 92Z", "#24085E", opacity=0.3)
            + path("M48 15L81 48L48 81L15 48Z", "#2A0F66", opacity=0.55) + edged(bolt, down(WHITE, "#F3D9FF", "#FF9BE8")))


def vureduruv():
    """A horned mask."""
    mask = "M48 92L21 52L7 34L5 5L24 27L39 30L48 20L57 30L72 27L91 5L89 34L75 52Z"
    return (edged(mask, down("#FF8A94", "#E8304F", "#A5102E")) + path("M48 92V20L57 30L72 27L91 5L89 34L75 52Z", "#4A0214", opacity=0.28)
            + mirrored(path("M21 38L45 50V61L29 54Z", DARK), path("M27 44L42 52V56.5L31.5 52Z", "#FFF3BE"))
            + line("M40 67L48 78L56 67", DARK, 3.5))


def hourglass():
    glass = "M14 8H34V13Q34 19 27 24Q34 29 34 35V40H14V35Q14 29 21 24Q14 19 14 13Z"
    return (line(glass, WHITE, 3.2) + rect(9, 4, 30, 5, 2.5) + rect(9, 39, 30, 5, 2.5)
            + path("M19 15H29Q28 18 24 21Q20 18 19 15ZM24 29Q30 33 30 38H18Q18 33 24 29Z"))


def cog():
    teeth = (rect(-4.5, -22, 9, 10, 2, transform=f"rotate({angle})") for angle in range(0, 360, 45))
    return placed(24, 24, 1, *teeth, circle(0, 0, 11.5, "none", stroke=WHITE, stroke_width=9.5))


def make():
    logos = (ladder, major, vuverozivar, doz, zavez, vureduruv)
    with Folder("Competitions") as small, Folder("Competitions/large") as large:
        for draw in logos:
            small.add(draw.__name__, 48, 48, placed(0, 0, 0.5, draw()))
            large.add(draw.__name__, 160, 160, placed(0, 0, 160 / 96, draw()))
    with Folder("Competitions/symbols") as symbols:
        symbols.add("hourglass", 48, 48, hourglass())
        symbols.add("cog", 48, 48, cog())
