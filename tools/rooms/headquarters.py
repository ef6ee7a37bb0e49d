"""The top floor of a tower, over the city at dusk."""

import living
import pictures
from model import Paint, glow
from pictures import CYAN, ORANGE
from room import Room
from stations import BLACK, WHITE

BACK, HALF, HEIGHT, STEP = 4.2, 6.5, 4, 0.45
LEVELS = {
    32: "Desks_02 Chairs_02 Monitors_02 Computers_02 MousePads_02 TeamPoster_02 Couch_02 Snacks_02 Coffee_02 Beverages_02 "
    "VornixStorage_02 Plant_A_02 Mascot_02 Presentation_02 Aquarium_02",
    33: "Desks_03",
    34: "TeamPoster_03",
    35: "Chairs_03",
    36: "Plant_A_03 Plant_C_03",
    37: "Computers_03",
    38: "Coffee_03",
    39: "Monitors_03 MousePads_03",
    40: "TeamNameBanner_03",
    41: "Snacks_03 Beverages_03",
    42: "VornixStorage_03",
    43: "Barrier_02",
    44: "SponsorPoster_03 PictureFrame_03",
    45: "Presentation_03",
    46: "Mascot_03",
    47: "LoungeAreaLamp_01 Plant_B_03",
    48: "Aquarium_03",
    49: "TrainingEquipment_01 LoungeAreaVRSet_01",
    # After the last monitors, whose list would switch these off.
    50: "FloatingMonitors_01",
    51: "BetterLighting_01",
}
PLACES = {
    "TeamPoster": (0, 1.87, BACK),
    "TeamNameBanner": (0, 2.8, BACK),
    "SponsorPoster": (-4.05, 2.74, BACK),
    "PictureFrame": (2.75, 2.76, BACK),
    "Presentation": (-2, 2.02, BACK),
    "VornixStorage": (2.75, STEP, 3.9),
    "Beverages": (-4.55, STEP, 3.85),
    "Snacks": (-3.6, STEP, 3.85),
    "Coffee": (-2.5, STEP - 0.1, 3.5),
    "Couch": (5, STEP, 3.5),
    "Aquarium": (-1.1, STEP, 3.3),
    "Aquarium_02": (-1.1, STEP - 0.2, 3.3),
    "Mascot": (1.25, STEP, 3.3, 10),
    "Plant_A": (3.8, STEP, 3.6),
    "Plant_B": (4.45, 2.45, 3.9),
    "Plant_C": (3.05, STEP - 0.25, 2.2),
    "Barrier": (0, STEP, 1.7),
    "TrainingEquipment": (-5.05, STEP, 2.9),
    "LoungeAreaLamp": (6.15, STEP, 3.6),
    "LoungeAreaVRSet": (4.7, STEP, 2.3),
    "BetterLighting": (0, 0, 0),
}


def _wall(size, pixels):
    wall = pictures.courses(size, (1.3, 0.8), ("39456E", "2E3860"), "151A30", 0.018, 0, pixels=pixels)
    slats = pictures.courses(size, (0.11, 9), ("C08A50", "9E6C3C"), "20160F", 0.035, 0, (0.5, 20), pixels)
    middle = slice(int((HALF - 0.9) * pixels[0]), int((HALF + 1.95) * pixels[0]))
    wall[:, middle] = slats[:, middle]
    return wall


def _sides(size, pixels):
    return pictures.courses(size, (1.2, 0.8), ("39456E", "2E3860"), "151A30", 0.03, 0, pixels=pixels)


def _floor(size, pixels):
    return pictures.courses(size, (1.3, 1.3), ("434C6C", "39415E"), "1A1E30", 0.016, 0, (9, 5), pixels)


def _boards(size, pixels):
    return pictures.courses(size, (1.8, 0.26), ("C8A070", "B08858"), "60482C", stagger=0.37, streaks=(20, 0.5), pixels=pixels)


def _window(p, width, seed):
    size = width, HEIGHT - STEP - 0.1
    p.panel((0, STEP + size[1] / 2, -0.02), size, glow(picture=pictures.skyline(size, seed, 0.3, ("141C58", "FF9058"))))
    count = round(width / 0.95)
    for post in range(count + 1):
        p.box((width * (post / count - 0.5), STEP, -0.05), (0.05, size[1], 0.08), BLACK)
    p.lamp((0, 1.9, -0.7), "C890E0", 1.1, 3.5, 0.4)


def build():
    room = Room(
        "Headquarters",
        "headquarters",
        ("6C74A4", "505074"),
        ("9C9480", "D87020", "4A9CE8"),
        LEVELS,
        PLACES,
        last_level=999,
        shelf=(2.75, STEP + 0.6, 3.8, 0.95),
        poses=("Playing", "Playing", "Watching", "Typing", "Playing"),
    )
    room.enclose(HALF, BACK, HEIGHT, _floor, _wall, _sides, "20263E", gloss=0.5)
    room.raise_floor(HALF, 1.6, BACK, STEP, _boards, "222842")
    p = room.shell
    for x, width, seed in ((5.05, 2.9, 7), (-5.8, 1.4, 2)):
        with p.at(x, 0, BACK):
            _window(p, width, seed)
    for side in (-1, 1):
        with p.at(side * HALF, 0, 2.3, yaw=90 * side):
            _window(p, 3.7, 5 + side)
    p.box((-0.75, 3.2, BACK - 0.2), (8.7, 0.8, 0.4), Paint("20263E", gloss=0))
    p.neon([(-5.1, 3.18, BACK - 0.25), (3.6, 3.18, BACK - 0.25)], "4A8CFF", 1.2, 0.016, 1.5)
    p.neon([(-HALF, 0.05, 1.58), (HALF, 0.05, 1.58)], "4A8CFF", 0.6, 0.012)
    p.neon(
        [(-4.2, 0.004, 0.9), (-4.2, 0.004, -1.1), (-2.6, 0.004, -1.9), (2.6, 0.004, -1.9), (4.2, 0.004, -1.1), (4.2, 0.004, 0.9)],
        ORANGE,
        0,
        0.014,
    )
    with p.at(5.5, STEP + 0.47, 3.35, scale=0.9):
        living.cat(p)

    cleaner = p.part("Patrol", 0, 0, -1.55)
    cleaner.drum((0, 0.01, 0), 0.19, 0.07, WHITE, 12, top=BLACK)
    cleaner.drum((0.07, 0.08, 0), 0.05, 0.02, glow(CYAN), 8)

    for x in (-4, -1.3, 1.3, 4):
        p.lamp((x, 3.3, 1.9), "FFD8B0", 3.2, 5.5, 0.2)
    for x, color in ((-2.6, "FFE0C0"), (2.6, "D0E0FF")):
        p.lamp((x, 3.3, -2.2), color, 8, 7.5, 0.35)
    return room
