"""Where every club begins: under the stairs, between the washing machine and the boiler."""

import numpy as np

import living
import pictures
from model import Paint, arc, glow, shiny
from pictures import CYAN, GOLD, LIME, ORANGE, PINK, Sheet
from room import Room
from stations import BLACK, STEEL

BACK, HALF, HEIGHT = 3, 5.5, 3.35
START = "Desks_01 Chairs_01 Computers_01 Monitors_01"
LEVELS = {
    0: START,
    1: START,
    2: "TeamPoster_01",
    3: "Snacks_01 MousePads_01",
    4: "Plant_A_01",
    5: "Couch_01",
    6: "Beverages_01",
    7: "TeamNameBanner_01",
    8: "VornixStorage_01",
    9: "Mascot_01",
    10: "Chairs_02",
    11: "Presentation_01",
    12: "Coffee_01 PictureFrame_01",
    13: "SponsorPoster_01 Plant_B_01",
    14: "Aquarium_01 Plant_C_01",
    15: "Monitors_02",
}
PLACES = {
    "TeamPoster": (0, 1.95, BACK),
    "TeamNameBanner": (0, 2.73, BACK),
    "SponsorPoster": (1.15, 1.95, BACK),
    "PictureFrame": (-3.15, 2.3, BACK),
    "Presentation": (-1.6, 1.92, BACK),
    "VornixStorage": (2.55, 1.6, BACK - 0.15),
    "Beverages": (-3, 0, 2.6),
    "Snacks": (-1.05, 0, 2.55),
    "Coffee": (-2.3, 0.0, 2.65),
    "Couch": (0.75, 0, 2.5),
    "Aquarium": (2.85, 0, 2.6),
    "Plant_A": (3.85, 0, 2.45),
    "Plant_B": (3.6, 2.45, 2.7),
    "Plant_C": (2.05, 0, 2.75),
    "Mascot": (4.45, 0, 1.5, 20),
}


def _wall(size, pixels):
    bricks = pictures.courses(size, (0.3, 0.11), ("A85A3E", "7E4434"), "6A5A50", 0.016, pixels=pixels)
    painted = int(1.05 * pixels[1])
    bricks[-painted:] = bricks[-painted:].mean(-1, keepdims=True) ** 0.5 * (0.42, 0.66, 0.66)
    return bricks


def _floor(size, pixels):
    return pictures.courses(size, (1.6, 0.2), ("94683F", "74502F"), "3A281A", stagger=0.37, streaks=(22, 0.5), pixels=pixels)


def _stairs(p):
    for step in range(10):
        p.box((-3.5 - step * 0.21, 0.95 + step * 0.2, 2.6), (0.27, 0.045, 0.8), "B8864E")
        p.box((-3.5 - step * 0.21, 0.95 + step * 0.2, 2.22), (0.03, 0.8, 0.03), "E0D8C0")
    p.slab((0, 0, 2.2), [(-3.36, 0.72), (-3.36, 0.95), (-5.5, 2.98), (-5.5, 2.75)], 0.04, "6E4A2C")
    p.tube([(-3.4, 1.68, 2.22), (-5.5, 3.68, 2.22)], 0.03, "8A5A34")
    p.box((-3.42, 0, 2.22), (0.09, 1.8, 0.09), "6E4A2C")
    for step in range(4):
        p.box((-3.8, 0, 2.05 - step * 0.22), (0.72, 0.8 - step * 0.2, 0.22), "6E4A2C", top="B8864E")
    p.lamp((-5, 3.1, 2.5), "FFC880", 1.2, 2.6)


def _laundry(p):
    p.box((0, 0, 0), (0.72, 0.95, 0.62), shiny("E8E8E0", 0.3), 0.02)
    p.panel(
        (0, 0.85, -0.313),
        (0.64, 0.11),
        Sheet((0.64, 0.11), "C0C8D0").dot(0.2, 0.5, 0.35, "50586A").box(0.55, 0.3, 0.85, 0.7, LIME).done(),
    )
    p.disc((0, 0.45, -0.31), 0.26, STEEL, 0.02, 14)
    p.disc((0, 0.45, -0.31), 0.21, glow("24507A"), 0.025, 14)
    drum = p.part("Tumble", 0, 0.45, -0.34)
    for x, y, color in ((0.09, 0.04, "C86428"), (-0.08, 0.06, "B8C4D8"), (0, -0.1, "A83060")):
        drum.ball((x, y, 0), (0.09, 0.075, 0.01), glow(color), 6)
    p.lamp((0, 1.4, -0.9), "9AC8FF", 0.45, 2)


def _boiler(p):
    p.lathe((0, 0.1, 0), [(0, 0.36), (1.75, 0.36), (1.9, 0.26), (1.95, 0.08)], shiny("B8C0B8", 0.4), 14)
    for y in (0.45, 1.6):
        p.drum((0, y, 0), 0.37, 0.04, shiny("C8783A"), 14)
    p.tube([(0, 2, 0), (0, HEIGHT, 0)], 0.07, STEEL, 8)
    p.disc((-0.1, 1.35, -0.34), 0.09, STEEL, 0.04, face="F4F0E0")
    p.tube([(-0.1, 1.35, -0.385), (-0.05, 1.4, -0.385)], 0.006, "D02020")
    p.tube([(-0.3, 1.1, 0), (-0.55, 1.1, 0), (-0.58, 1.2, 0.2), (-0.58, 3.1, 0.3)], 0.025, shiny("D08A4A"), 6)
    p.tube(arc((-0.58, 1.75, 0.15), 0.08, count=8), 0.012, "D8302A")


def _box(p, x, y, z, size, yaw, words=""):
    with p.at(x, y, z, yaw):
        front = Sheet(size[:2], "C09860").box(0.43, 0, 0.57, 0.3, "E0C898").text(0.5, 0.62, words, 0.3, "40301C")
        p.box((0, 0, 0), size, "B88E58", front=front.done())


def _odds_and_ends(p):
    with p.at(-2.72, 1.75, BACK):
        p.disc((0, 0, 0), 0.17, "C8402E", 0.04, face="F0E8D4")
        p.tube([(0.07, 0.04, -0.045), (0, 0, -0.045), (-0.03, 0.12, -0.045)], 0.008, BLACK)
    with p.at(-5.1, 1.42, BACK - 0.15):
        p.box((0, 0, 0), (0.8, 0.035, 0.28), "B8864E")
        for x, color, height in ((-0.22, "3A8CD8", 0.26), (0, "E8C83A", 0.18), (0.22, "E8E8E0", 0.22)):
            p.drum((x, 0.035, 0), 0.075, height, shiny(color), 8, top=STEEL)
    with p.at(-4.25, 0, 1.75, yaw=20, pitch=14):
        p.box((0, 0.03, 0), (0.2, 0.8, 0.02), "D8602A", 0.008)
        for x, y in ((-0.07, 0.16), (0.07, 0.16), (-0.07, 0.68), (0.07, 0.68)):
            p.disc((x, y, -0.01), 0.03, "F0E8C0", 0.04, 6)
    with p.at(4.15, 0, 0.1, yaw=25):
        p.box((0, 0, 0), (0.42, 0.05, 0.42), "E8DCC0", top=Sheet((0.42, 0.42), "E8DCC0").dot(0.5, 0.5, 0.3, "D8402A", 0.1).done())
        p.drum((0.05, 0.05, 0.05), 0.033, 0.12, shiny(LIME), 6)
    p.ball((-3.75, 0.12, -0.75), 0.12, "E07828", 10)
    with p.at(0.75, 0.012, -1.35, yaw=-15):
        p.box((0, 0, 0), (0.4, 0.045, 0.1), "E8E8E0", top=Sheet((0.4, 0.1), "E8E8E0").box(0.05, 0.2, 0.15, 0.8, "F03030").done())


def _fairy_lights(p):
    for first in (-3.9, -2.6, 1.3, 2.6, 3.9):
        wire = [(first + 1.3 * share, 3.08 - 0.9 * share * (1 - share), BACK - 0.1) for share in np.linspace(0, 1, 6)]
        p.tube(wire, 0.005, BLACK, 3)
        for index, (x, y, z) in enumerate(wire[1:]):
            color = (GOLD, PINK, CYAN, ORANGE, LIME)[(index + int(first * 2)) % 5]
            p.ball((x, y - 0.04, z), (0.024, 0.034, 0.024), glow(pictures.rgb(color) * 0.6 + 0.4), 6)
            p.lamp((x, y - 0.04, z - 0.04), color, 0.1, 0.7, radius=0)


def build():
    room = Room(
        "Basement",
        "basement",
        ("686490", "5A4846"),
        ("A88C60", "A06428", "4A6CC0"),
        LEVELS,
        PLACES,
        last_level=16,
        shelf=(-4.75, 0.95, 2.45, 0.85),
        poses=("Playing", "Typing", "Playing", "Watching", "Playing"),
    )
    room.enclose(HALF, BACK, HEIGHT, _floor, _wall, _wall, "5A4434")
    p = room.shell
    p.mat((0, 0.006, -0.9), (7.4, 3.4), Paint(picture=pictures.rug((7.4, 3.4), ("7A2830", "D8B070", "24485A")), gloss=0))
    for x in np.arange(-4.8, 5, 1.2):
        p.box((x, HEIGHT - 0.16, -0.5), (0.12, 0.16, 7), Paint("7A5638", density=5))
    p.tube([(-3.4, 3.14, 2.88), (HALF, 3.14, 2.88)], 0.04, shiny("9AA0A8"), 6)
    p.box((0, 1.03, BACK - 0.015), (2 * HALF, 0.045, 0.03), "D8CCB0")
    _stairs(p)
    _odds_and_ends(p)
    _fairy_lights(p)
    with p.at(-4.75, 0, 2.55):
        _laundry(p)
    with p.at(4.95, 0, 2.55):
        _boiler(p)
    _box(p, -4.75, 0, 1.1, (0.6, 0.45, 0.5), -12, "STUFF")
    _box(p, -4.72, 0.45, 1.1, (0.45, 0.3, 0.4), 10, "CABLES")
    with p.at(-3.72, 0.8, 2.05, scale=0.95):
        living.cat(p)

    with p.at(2.55, 2.5, BACK):
        p.box((0, -0.29, -0.02), (1.2, 0.58, 0.04), "D8D0B8")
        night = Sheet((1.1, 0.48), "16245A", "3A5AA8").dot(0.72, 0.35, 0.16, "F4F4E0")
        for blade in range(44):
            night.shape(
                [blade / 42 - 0.02, 1, blade / 42 + 0.02, 1, blade / 42 + 0.01 * (blade % 3), 0.8 - 0.04 * (blade * 7 % 4)],
                "0C1C20",
            )
        p.panel((0, 0, -0.045), (1.1, 0.48), glow(picture=night.box(0.485, 0, 0.515, 1, "8A8478").done()))
        p.lamp((0, 0, -0.35), "6A96FF", 3, 5, aim=(0, -0.8, -1), angle=55)
    with p.at(HALF, 1.9, 1.9, yaw=90):
        for radius, color in ((0.26, BLACK), (0.2, "E8D8B0"), (0.13, "C8302A"), (0.11, "2A7A44"), (0.03, "C8302A")):
            p.disc((0, 0, 0), radius, color, 0.06 - radius / 10)

    for x in (-2.25, 2.0):
        p.tube([(x, HEIGHT, 0.8), (x, 2.98, 0.8)], 0.007, BLACK, 3)
        p.lathe((x, 2.86, 0.8), [(0, 0.2), (0.08, 0.14), (0.14, 0.03)], shiny("2E7A5A"), caps=False)
        p.ball((x, 2.84, 0.8), 0.06, glow("FFF2C8"))
        p.lamp((x, 2.72, 0.8), "FFC488", 4.2, 6, 0.12)
        p.lamp((x, 2.72, 0.8), "FFCC94", 7, 6, 0.1, aim=(0, -1, 0.25), angle=72)
    p.lamp((0, 2.3, 1.7), "FFD0A0", 1.6, 4, 0.2)
    p.lamp((-1, 2.9, -2.6), "FFD8B0", 8, 7.5, 0.35)
    p.lamp((4.2, 1.8, -1.2), "6A84FF", 4, 6, 0.3)
    p.lamp((0, 0.9, 1.3), "5A9CFF", 0.5, 3, 0.3)
    return room
