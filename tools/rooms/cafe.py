"""A net café on a night street: brick, neon and a chequered floor."""

import numpy as np

import living
import pictures
from model import Paint, arc, glow, shiny
from pictures import CYAN, GOLD, ORANGE, PINK, Sheet
from room import Room
from stations import BLACK, STEEL

BACK, HALF, HEIGHT, STEP = 3.4, 5.8, 3.7, 0.3
LEVELS = {
    16: "Desks_02 Chairs_02 Monitors_02 Computers_01 MousePads_01 TeamPoster_01 Couch_01 Snacks_01 Coffee_01 Beverages_01 "
    "VornixStorage_01 Plant_A_01 Mascot_01",
    17: "Computers_02",
    18: "TeamPoster_02",
    19: "Coffee_02",
    20: "Plant_A_02",
    21: "TeamNameBanner_02",
    22: "Snacks_02 MousePads_02",
    23: "Beverages_02",
    24: "Mascot_02",
    25: "VornixStorage_02",
    26: "SponsorPoster_02",
    27: "Plant_B_02 PictureFrame_02",
    28: "Presentation_02",
    29: "Barrier_01 Plant_C_02",
    30: "Aquarium_02",
    31: "Couch_02",
}
PLACES = {
    "TeamPoster": (0, 1.96, BACK),
    "TeamNameBanner": (0, 2.8, BACK),
    "SponsorPoster": (1.3, 2.22, BACK),
    "PictureFrame": (5.25, 2.55, BACK),
    "Presentation": (-1.6, 2.08, BACK),
    "VornixStorage": (5.2, STEP, 3.1),
    "VornixStorage_01": (5.15, 1.75, BACK - 0.15),
    "Beverages": (-5.15, STEP, 3.05),
    "Snacks": (-2.95, STEP, 3.1),
    "Coffee": (-4.1, STEP, 3.05),
    "Couch": (3.35, STEP, 2.8),
    "Aquarium": (-1.15, STEP - 0.1, 2.9),
    "Mascot": (1, STEP, 2.75, 10),
    "Plant_A": (2.12, STEP - 0.1, 2.95),
    "Plant_B": (-2.95, 2.45, 3),
    "Plant_C": (-2.2, STEP, 2.6),
    "Barrier": (0, STEP, 1.75),
}


def _wall(size, pixels):
    wall = pictures.courses(size, (0.32, 0.11), ("4A5478", "363E5E"), "252A40", 0.014, pixels=pixels)
    bricks = pictures.courses(size, (0.32, 0.11), ("B86A44", "8E4C36"), "6A5648", 0.016, pixels=pixels)
    left = int((HALF - 2.5) * pixels[0])
    wall[:, :left] = bricks[:, :left]
    return wall


def _sides(size, pixels):
    return pictures.courses(size, (0.14, 9), ("A87442", "845630"), "2A1C14", 0.03, 0, (0.5, 20), pixels)


def _floor(size, pixels):
    tiles = pictures.courses(size, (0.58, 0.58), ("FFFFFF", "EEEEEE"), "909090", 0.012, 0, pixels=pixels)
    rows, columns = np.indices(tiles.shape[:2])
    is_dark = ((rows[::-1] / pixels[1] // 0.58 + columns / pixels[0] // 0.58) % 2)[..., None]
    return tiles * np.where(is_dark, (0.19, 0.21, 0.3), (0.58, 0.56, 0.56))


def _boards(size, pixels):
    return pictures.courses(size, (1.5, 0.22), ("B07C48", "8E6036"), "402A18", stagger=0.37, streaks=(20, 0.5), pixels=pixels)


def _window(p):
    size = 2.3, 1.5
    p.box((0, -0.81, -0.02), (2.42, 1.62, 0.04), BLACK)
    p.panel((0, 0, -0.045), size, glow(picture=pictures.skyline(size, 4, 0.12)))
    for x in (-0.39, 0.39):
        p.box((x, -0.75, -0.06), (0.035, 1.5, 0.03), BLACK)
    p.box((0, -0.83, -0.12), (2.5, 0.05, 0.24), "B07C48")
    p.box((0, 0.2, -0.1), (1, 0.36, 0.02), BLACK, front=glow(picture=pictures.sign((1, 0.36), "OPEN 24/7", PINK, "1A0C24", 0.52)))
    p.neon([(x * 0.5, 0.38 + y * 0.18, -0.12) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1), (-1, -1))], CYAN, 0, 0.011)
    p.lamp((0, 0.1, -0.6), "C070FF", 1.5, 3.5, 0.3)


def _menu(p):
    board = Sheet((1.1, 0.72), "1E2A28").text(0.5, 0.15, "NET CAFÉ", 0.22, GOLD)
    for row, (dish, price) in enumerate((("ESPRESSO", "2"), ("NOODLES", "4"), ("ALL NIGHT", "9"))):
        board.text(0.35, 0.42 + row * 0.2, dish, 0.15, "F0F0E8").text(0.85, 0.42 + row * 0.2, price, 0.15, "FF9AB8")
    p.box((0, -0.4, -0.02), (1.18, 0.8, 0.04), "B88A52")
    p.panel((0, 0, -0.045), (1.1, 0.72), board.done())
    with p.at(-1.08, 0.15, -0.06):
        p.neon([(-0.2, 0.1, 0), (0.2, 0.1, 0), (0.15, -0.15, 0), (-0.15, -0.15, 0), (-0.2, 0.1, 0)], CYAN, 0.7)
        p.neon(arc((0.2, -0.01, 0), 0.08, 90, -110, 4), CYAN, 0)
        for x in (-0.08, 0.06):
            p.neon([(x, 0.16, 0), (x + 0.04, 0.23, 0), (x - 0.02, 0.3, 0), (x + 0.02, 0.37, 0)], PINK, 0.5, 0.011)


def build():
    room = Room(
        "Cafe",
        "cafe",
        ("6E6A98", "5E4A58"),
        ("A08C70", "30A0C8", "D04898"),
        LEVELS,
        PLACES,
        last_level=32,
        shelf=(3.9, 1.37, 3.25, 1.4),
        poses=("Typing", "Playing", "Playing", "Playing", "Watching"),
    )
    room.enclose(HALF, BACK, HEIGHT, _floor, _wall, _sides, "2A2C40", gloss=0.3)
    room.raise_floor(HALF, 1.6, BACK, STEP, _boards, "3A2C28")
    p = room.shell
    p.neon([(-HALF, STEP - 0.05, 1.58), (HALF, STEP - 0.05, 1.58)], ORANGE, 0.5, 0.012)
    p.neon([(-2.45, 3.1, BACK - 0.05), (HALF, 3.1, BACK - 0.05)], PINK, 1.1, 0.016, 1.4)
    p.box((-2.5, 0, BACK - 0.06), (0.12, HEIGHT, 0.12), BLACK)
    p.tube([(-HALF, 3.42, 2.8), (HALF, 3.42, 2.8)], 0.17, Paint("8A93A5", gloss=0.5, density=6), 8)
    for side in (-1, 1):
        with p.at(side * (HALF - 0.05), 0, 0, yaw=90 * side):
            p.neon([(-3.3, 2.7, 0), (3.3, 2.7, 0)], CYAN, 0.8, 0.016, 1.3)
    with p.at(3.45, 2.15, BACK):
        _window(p)
    with p.at(-4.1, 2.35, BACK):
        _menu(p)
    with p.at(4.75, 0, 1.15):
        living.stool(p, 0.75, 0.24, shiny("D8402E"))
    with p.at(2.85, 1.37, 3.27, scale=0.9):
        living.cat(p)
    with p.at(-4.8, 0, 1.1):
        p.lathe((0, 0, 0), [(0, 0.22), (0.04, 0.03), (0.85, 0.03), (0.86, 0.36), (0.9, 0.36)], STEEL, 12, top="C8945A")
        p.lathe((0.1, 0.9, 0), [(0, 0.05), (0.1, 0.09)], "F0E8D8", 8, top="E8B850")
        p.drum((-0.12, 0.9, 0.05), 0.035, 0.16, shiny(PINK), 6)
    p.tube([(0, HEIGHT, 0.6), (0, 3.2, 0.6)], 0.02, BLACK)
    p.drum((0, 3.14, 0.6), 0.1, 0.1, shiny(GOLD))
    fan = p.part("Spin", 0, 3.18, 0.6)
    for blade in range(4):
        with fan.at(yaw=90 * blade, pitch=10):
            fan.box((0.42, 0, 0), (0.62, 0.012, 0.15), "A87442")

    for x in (-3.4, 2.2):
        p.tube([(x, HEIGHT, 2), (x, 3.1, 2)], 0.007, BLACK, 3)
        p.lathe((x, 2.92, 2), [(0, 0.19), (0.12, 0.15), (0.2, 0.03)], shiny("E8823A"), caps=False)
        p.ball((x, 2.91, 2), 0.065, glow("FFF2C8"))
        p.lamp((x, 2.78, 2), "FFC488", 3.2, 5, 0.12)
    p.lamp((-0.4, 2.7, 1.6), "FFD0A0", 3, 4.5, 0.2)
    for x, color in ((-2.6, "FFD0A8"), (2.6, "E8D0FF")):
        p.lamp((x, 3.1, -2), color, 7, 7.5, 0.35)
    return room
