"""The hand and the arrow with which the tutorial and the hints point."""

from kit import COLOR, WHITE, Folder, blurred, clipped, down, line, mix, path

INK = COLOR["ground"]

# The fingertip is at (36, 8).
HAND = ("M28 17C28 6 44 6 44 17V46C46 38 58 39 58 49C61 42 72 44 72 54C76 48 85 51 85 60V78C85 90 80 96 77 103H38"
        "C35 95 26 90 21 81L10 63C5 54 16 47 22 56L28 65Z")
CUFF = "M35 101H80Q83 101 83 104V116Q83 119 80 119H35Q32 119 32 116V104Q32 101 35 101Z"
ARROW = "M32 8L56 36H42V56H22V36H8Z"


def outlined(outline, fill):
    return line(outline, INK, 6) + path(outline, fill)


def hand():
    shade = path("M70 40H90V105H36V97C58 99 78 92 79 72Z", "#B9C4DC")
    return (blurred(3, path(HAND, "#000000", opacity=0.5, transform="translate(2 5)")),
            outlined(HAND, down(WHITE, "#E4EAF7")), clipped(path(HAND), shade),
            line("M44 46V60M58 49V62M72 54V64M28 65V72", "#8794B3", 2.2),
            outlined(CUFF, down(COLOR["accent-light"], COLOR["accent"])))


def arrow():
    face = down(COLOR["accent-light"], COLOR["accent"])
    return (line(ARROW, INK, 10), line(ARROW, mix(COLOR["accent-light"], WHITE, 0.6), 4.5), line(ARROW, face, 1),
            path(ARROW, face))


def make():
    with Folder("UI/pointers") as folder:
        folder.add("hand", 96, 128, *hand())
        folder.add("arrow", 64, 64, *arrow())
