"""Plants, fish, the mascot and the cat."""

import numpy as np

from model import Paint, arc, glow, shiny
from pictures import CYAN, GOLD, ORANGE, PINK, Sheet
from stations import BLACK, STEEL, WHITE

GREENS = ("4FB852", "74D058", "3A9E58")


def pot(p, radius, height, paint):
    p.lathe((0, 0, 0), [(0, radius * 0.72), (height * 0.85, radius), (height, radius * 1.05)], paint, top="34241A")


def _crown(p, count, length, width, droop, lean=(15, 70)):
    for index in range(count):
        with p.at(yaw=index * 137.5, pitch=-np.interp(index, (0, count), lean)):
            p.leaf(length * (0.8 + 0.1 * (index % 3)), width, GREENS[index % 3], droop)


def stool(p, height, radius, paint):
    p.drum((0, height - 0.04, 0), radius, 0.04, paint)
    for leg in range(3):
        with p.at(yaw=120 * leg + 60):
            p.tube([(0, 0, -radius), (0, height - 0.04, -radius * 0.6)], 0.018, paint)


def floor_plant(p, version):
    p.mark(0, 1.3, 0)
    pot(p, 0.2 + 0.02 * version, 0.3 + 0.1 * version, ("C0643A", WHITE, shiny(GOLD))[version - 1])
    for stem in range(version):
        top = (0.16 * np.sin(stem * 2.4), 1.3 + 0.12 * version - 0.36 * stem, -0.1 * stem)
        p.tube([(0, 0.3, 0), (top[0] * 0.3, top[1] * 0.6, top[2] / 2), top], 0.028, "B09A58")
        with p.at(*top, yaw=stem * 50):
            _crown(p, 9 + version, 0.68 - 0.02 * version, 0.15 + 0.02 * version, 0.4)


def hanging_plant(p, version):
    p.mark()
    for x, drop in ((0, 0), (0.36, 0.25), (-0.34, 0.32))[:version]:
        with p.at(x, drop):
            pot(p, 0.15, 0.17, ("D8C8A0", "2FA8A0", WHITE)[version - 1])
            for side in (-1, 1):
                p.tube([(side * 0.15, 0.17, 0), (0, 0.6, 0), (0, 1.5, 0)], 0.005, "C8B890", 3)
            with p.at(y=0.16):
                _crown(p, 7, 0.28, 0.12, 0.5, (25, 80))
            for vine, across in enumerate((-0.15, -0.03, 0.14)):
                for step in range(2 + version + vine % 2 * 2):
                    with p.at(across + 0.015 * np.sin(step * 2), 0.17 - step * 0.085, -0.16, roll=180 + 42 * (-1) ** step):
                        p.leaf(0.13, 0.095, GREENS[(step + vine) % 3], 0.1)


def cactus(p, version):
    p.mark(0, 1.1, 0)
    height = (0.95, 0.6, 0.35)[version - 1]
    stool(p, height, 0.2, ("A8784A", BLACK, STEEL)[version - 1])
    with p.at(y=height, scale=(0.8, 1.2, 1.65)[version - 1]):
        pot(p, 0.13, 0.17, ("E0B040", "D8506A", WHITE)[version - 1])
        p.tube([(0, 0.15, 0), (0, 0.4, 0), (0, 0.62, 0), (0, 0.67, 0)], [0.06, 0.07, 0.06, 0.03], "4FAE62", 6)
        for side, y in ((-1, 0.3), (1, 0.38))[:version]:
            p.tube(
                [(0, y, 0), (side * 0.13, y + 0.02, 0), (side * 0.16, y + 0.1, 0), (side * 0.16, y + 0.2, 0)],
                [0.04, 0.04, 0.04, 0.028],
                "4FAE62",
                6,
            )
        for x, y in ((0, 0.69), (-0.16, 0.52), (0.16, 0.6))[: 2 * version - 2]:
            p.ball((x, y, 0), 0.038, PINK, 6)


def _fish(p, color, size):
    with p.at(scale=size):
        p.slab((0, 0, 0), [(0.06, 0), (0.01, 0.032), (-0.045, 0), (0.01, -0.032)], 0.012, glow(color))
        p.slab((0, 0, 0), [(-0.035, 0), (-0.08, 0.03), (-0.08, -0.03)], 0.006, glow(color))


def aquarium(p, version):
    width, height = ((0.62, 0.38), (1.1, 0.52), (1.6, 0.66))[version - 1]
    stand = (0.8, 0.68, 0.36)[version - 1]
    p.mark(0, stand + height / 2, -0.2)
    p.box((0, 0, 0), (width + 0.08, stand, 0.46), ("7A5638", BLACK, WHITE)[version - 1], 0.015)
    for side in (-1, 1):
        p.box((side * 0.05, stand * 0.5, -0.24), (0.015, 0.12, 0.02), STEEL)
    water, random = Sheet((width, height), "5CE0F0", ("1E8A9A", "1668C0", "2A3CC8")[version - 1]), np.random.default_rng(version)
    for x in random.random(3 * version):
        water.shape([x, 0, x + 0.04, 0, x - 0.04, 1, x - 0.14, 1], "FFFFFF18")
    for index, x in enumerate(random.random(7 * version)):
        color = ("1F9A58", "58D060", PINK, ORANGE)[index % (version + 1)]
        water.line(
            [(x + 0.012 * np.sin(step * 2 + index), 0.95 - step * random.uniform(0.07, 0.11)) for step in range(6)], color, 0.045
        )
        water.dot(random.random(), 0.9, random.uniform(0.04, 0.1), "47608A").dot(
            random.random(), random.random() * 0.6, 0.015, "FFFFFF90"
        )
    p.box((0, stand, 0.02), (width, height, 0.34), glow("2490C0"), front=glow(picture=water.box(0, 0.92, 1, 1, "E8D8A0").done()))
    p.box((0, stand + height, 0), (width + 0.04, 0.04, 0.44), WHITE if version == 3 else BLACK)
    p.lamp((0, stand + height / 2, -0.45), CYAN, 0.25 * version, 1.6)
    for index in range(2 * version - 1):
        x = (index - version + 1) * 0.24
        with p.at(x, stand + height * (0.35 + 0.4 * ((index * 0.62 + 0.5) % 1)), -0.19):
            _fish(p.part(("Swim", "SwimBack")[index % 2]), (ORANGE, GOLD, "FFFFFF", PINK)[index % 4], 1 + 0.2 * (index % 3))


def mascot(p, version):
    """A fox: a soft toy on a box, a figure in a shirt, and a golden one with a headset and a cape."""
    stand, size = ((0.8, 0.62), (0.55, 0.95), (0.42, 1.25))[version - 1]
    p.mark(0, stand + size / 2, 0)
    if version == 1:
        p.box((0, 0, 0), (0.55, 0.45, 0.45), "B8905A")
        with p.at(y=0.45, yaw=14):
            p.box((0, 0, 0), (0.46, 0.35, 0.4), "C8A068")
    else:
        p.drum((0, 0, 0), 0.33, stand, WHITE if version == 2 else BLACK, 12)
        p.drum((0, stand - 0.08, 0), 0.34, 0.03, glow(CYAN if version == 2 else ORANGE), 12)
        p.lamp((0, stand + size, -0.8), "FFE8C8", 0.7, 1.8)
    fur, pale = shiny("FFBE30", 0.9) if version == 3 else "F07A22", "FFF2DE"
    with p.at(y=stand, scale=size):
        p.ball((0, 0.29, 0), (0.19, 0.25, 0.16), fur if version == 1 else "27408F")
        p.ball((0, 0.28, -0.09), (0.11, 0.15, 0.09), pale if version == 1 else ORANGE)
        p.tube([(0.1, 0.12, 0.1), (0.27, 0.18, 0.1), (0.35, 0.36, 0.08)], [0.04, 0.095, 0.08], fur, 6)
        p.tube([(0.35, 0.36, 0.08), (0.35, 0.52, 0.08)], [0.08, 0.008], pale, 6)
        for side in (-1, 1):
            p.ball((side * 0.11, 0.05, -0.07), (0.075, 0.06, 0.12), "4A2A1C", 6)
            p.tube(
                [
                    (side * 0.14, 0.43, 0),
                    (side * 0.25, 0.33 if side > 0 or version == 1 else 0.46, -0.07),
                    (side * 0.24, 0.23 if side > 0 or version == 1 else 0.6, -0.13),
                ],
                0.048,
                fur,
                6,
            )
        if version == 3:
            p.slab((0, 0, 0.16), [(-0.34, 0.04), (0.3, 0.04), (0.14, 0.52), (-0.14, 0.52)], 0.02, "D02A3A")
        head = p.part("Mascot", 0, 0.5, 0)
    head.ball((0, 0.16, 0), (0.22, 0.18, 0.18), fur, 10)
    head.tube([(0, 0.1, -0.1), (0, 0.09, -0.26)], [0.11, 0.03], pale, 6)
    head.ball((0, 0.105, -0.265), 0.03, BLACK, 6)
    for side in (-1, 1):
        head.slab((side * 0.13, 0.28, 0), [(-0.08, 0), (0.08, -0.03 * side), (side * 0.06, 0.21)], 0.05, fur)
        head.slab((side * 0.135, 0.31, -0.03), [(-0.04, 0), (0.04, 0), (side * 0.04, 0.13)], 0.01, "4A2A1C")
        head.ball((side * 0.09, 0.2, -0.155), (0.028, 0.036, 0.02), glow(CYAN) if version == 3 else BLACK, 6)
        if version > 1:
            head.ball((side * 0.22, 0.16, 0), (0.045, 0.08, 0.08), BLACK, 6)
    if version > 1:
        head.tube(arc((0, 0.16, -0.04), 0.22, 0, 180, 6), 0.018, BLACK)


def cat(p, fur="E89A4A"):
    p.ball((0, 0.11, 0), (0.22, 0.12, 0.14), fur)
    p.ball((-0.2, 0.2, -0.05), (0.095, 0.085, 0.085), fur)
    for side in (-1, 1):
        p.slab((-0.2 + side * 0.055, 0.26, -0.05), [(-0.035, 0), (0.035, 0), (side * 0.015, 0.075)], 0.025, fur)
        p.panel((-0.2 + side * 0.036, 0.215, -0.135), (0.026, 0.016), glow("C8F060"))
    p.part("Tail", 0.18, 0.08, -0.1).tube(
        [(0, 0, 0), (0.06, -0.02, -0.1), (0.07, -0.18, -0.14), (0.11, -0.3, -0.14)], 0.024, Paint(fur), 5
    )
