"""The five faces by which a player rates the game, from the unhappiest on."""

from kit import WHITE, Folder, circle, clipped, down, ellipse, group, line, mix, path, placed, soft

INK = "#2A1420"
SIZE = 104
STAR = "M0 -12L3.6 -4.4L11.8 -3.6L5.7 2L7.4 10.2L0 6L-7.4 10.2L-5.7 2L-11.8 -3.6L-3.6 -4.4Z"


def both(*parts):
    """On the right, and mirrored on the left."""
    return group(*parts) + group(*parts, transform="scale(-1 1)")


def open_mouth(outline, tongue_at):
    inside = clipped(path(outline), ellipse(0, tongue_at, 15, 10, "#F0607A"), path("M-30 0H30V15H-30Z", WHITE))
    return path(outline, INK) + inside + line(outline, INK, 3)


EYES = both(ellipse(16, -7, 5, 7, INK), circle(17, -10, 1.8, WHITE))
CHEEKS = both(ellipse(31, 9, 12, 9, soft("#FF5A5A", 0.6)))
FACES = [
    ("#F0525A", EYES, both(line("M7 -13L27 -23", INK, 5)), line("M-18 27Q0 7 18 27", INK, 5)),
    ("#FF8F45", EYES, both(line("M10 -24L26 -18", INK, 4)), line("M-15 24Q0 14 15 24", INK, 5)),
    ("#FFCB47", EYES, line("M-15 20H15", INK, 5)),
    ("#AEDB54", EYES, CHEEKS, line("M-19 14Q0 34 19 14", INK, 5)),
    ("#45D69A", CHEEKS, both(placed(17, -11, 1.1, line(STAR, INK, 4), path(STAR, "#FFF0A0"))),
     open_mouth("M-23 9H23C22 40 -22 40 -23 9Z", 33)),
]


def head(color):
    skin = down(mix(color, WHITE, 0.3), color, mix(color, INK, 0.25))
    return circle(0, 0, 48, skin, stroke=mix(color, INK, 0.7), stroke_width=3) + ellipse(10, -30, 28, 14, soft(WHITE, 0.55))


def make():
    with Folder("UI/rating") as folder:
        for number, (color, *features) in enumerate(FACES, 1):
            folder.add(f"face-{number}", SIZE, SIZE, placed(SIZE / 2, SIZE / 2, 1, head(color), *features))
