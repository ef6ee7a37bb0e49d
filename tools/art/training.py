"""assets/GameRoom/Art: the level-up show's digits and badge."""

import subprocess

from kit import *

DIGIT_WIDTH, DIGIT_HEIGHT = 132, 200
GOLD = down("#FFFFFF", ("#FFF1C2", 1, 0.3), ("#FFC44D", 1, 0.55), ("#FF8A1F", 1, 0.8))
RIM = diagonal("#FFE9A8", "#FFB43A", "#E0620E", "#FFCF66")


def digit(value):
    """One cell of the strip that the shader `digit` picks from."""
    x = DIGIT_WIDTH * (value + 0.5)
    edge = dict(stroke_linejoin="round", stroke_width=11)
    return (text(x, 177, 210, value, "#3A1403", stroke="#3A1403", **edge)
            + text(x, 170, 210, value, "#8F3A06", stroke="#8F3A06", **edge) + text(x, 170, 210, value, GOLD))


def hexagon(radius):
    return polygon((190 + radius * np.sin(turn), 200 - radius * np.cos(turn)) for turn in np.arange(6) * np.pi / 3)


def badge():
    face = path(hexagon(168), down("#24365F", "#0B1226"))
    stripes = (path(f"M{x} 400l150 -400h18l-150 400Z", opacity=0.035) for x in range(-120, 400, 44))
    return (path(hexagon(182), RIM, stroke=RIM, stroke_width=14, stroke_linejoin="round") + face
            + clipped(face, *stripes, circle(190, 290, 210, soft(COLOR["accent"], 0.7)))
            + line(hexagon(156), "#FFC44D", 2, opacity=0.55)
            + line("M164 92l26 -16l26 16", "#FFC44D", 8) + line("M164 324l26 -16l26 16", "#FFC44D", 8))


def wing():
    """Points to the right, from behind the badge."""
    feathers = ((8, 210), (56, 168), (104, 126))
    return "".join(path(f"M0 {y + 22}L{length} {y}l-26 38L0 {y + 58}Z", across("#B8480A", "#FF9A26", "#FFE08F"))
                   for y, length in feathers)


def make():
    with Folder("GameRoom/Art", density=1.5) as art:
        art.add("digits", DIGIT_WIDTH * 10, DIGIT_HEIGHT, *map(digit, range(10)))
        art.add("level-badge", 380, 400, badge())
        art.add("level-wing", 216, 168, wing())
    pictures = art.directory.glob("*.png")
    subprocess.run(["pngquant", "--force", "--ext", ".png", "--quality=70-95", *pictures], check=True)
