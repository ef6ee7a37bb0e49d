"""Upgrades that hang on a wall, which is at z = 0, about their middle."""

import numpy as np

import pictures
from model import arc, glow, shiny
from pictures import CYAN, GOLD, LIME, NAVY, ORANGE, PINK, SLANTED, VIOLET, Sheet
from stations import BLACK, SCREEN, STEEL, WHITE


def framed(p, x, y, size, picture, frame, border=0.035, roll=0):
    with p.at(x, y, roll=roll):
        outer = size[0] + 2 * border, size[1] + 2 * border
        p.box((0, -outer[1] / 2, -0.025), (*outer, 0.04), frame)
        p.panel((0, 0, -0.048), size, picture)


def taped(p, x, y, size, picture, roll=0):
    with p.at(x, y, -0.02, roll=roll):
        p.panel((0, 0, 0), size, picture)
        for across in (-1, 1):
            for up in (-1, 1):
                with p.at(across * size[0] / 2, up * size[1] / 2, -0.004, roll=-40 * across * up):
                    p.panel((0, 0, 0), (0.11, 0.035), "E8DDB0")


def team_poster(p, version):
    p.mark()
    if version == 1:
        size = 0.9, 1.1
        sheet = (
            Sheet(size, "5A9AE8", "2E58B0")
            .rays(0.5, 0.42, "FFFFFF28")
            .box(0, 0.84, 1, 1, ORANGE)
            .text(0.5, 0.92, "OUR TEAM", 0.13, NAVY)
        )
        taped(p, 0, 0, size, sheet.done(), roll=-2)
        p.logo((0, 0.09, -0.035), 0.8, 0.88)
    elif version == 2:
        size = 1.1, 1.15
        framed(p, 0, 0, size, glow(picture=Sheet(size, "28408A", NAVY).rays(0.5, 0.5, "FFFFFF16", 16).done()), shiny(GOLD), 0.05)
        p.logo((0, 0, -0.06), 1.02)
        p.lamp((0, 0.7, -0.3), "FFD9A0", 0.5, 1.5)
    else:
        size = 1.4, 1.4
        p.slab((0, 0, -0.05), arc((0, 0, 0), 0.8, 0, 300, 5)[:, :2], 0.1, BLACK, face=glow("16224A"))
        p.neon(arc((0, 0, -0.11), 0.8, 0, 360, 6), ORANGE, 1.3, 0.022, 1.2)
        p.neon(arc((0, 0, -0.11), 0.72, 0, 360, 6), CYAN, 0, 0.007)
        p.logo((0, 0, -0.14), 1.22, 1)
    p.outlined((0, 0, -0.06), np.add(size, 0.1 * (version - 1)))


def team_name_banner(p, version):
    p.mark()
    size = 2.5, 0.36
    if version == 1:
        sheet = (
            Sheet(size, "E8E0CC")
            .text(0.5, 0.5, "GO TEAM GO!", 0.72, "D8402A", SLANTED)
            .line([0.2, 0.9, 0.8, 0.86], "2E68B8", 0.05)
        )
        taped(p, 0, 0, size, sheet.done(), roll=1.5)
    elif version == 2:
        sheet = Sheet(size, "FF8A2A", "E0541A").box(0, 0.06, 1, 0.1, "FFFFFF").box(0, 0.9, 1, 0.94, "FFFFFF")
        p.panel((0, 0, -0.03), size, glow("E0E0E0", sheet.text(0.5, 0.5, "HOME OF THE TEAM", 0.56, "FFFFFF").done()))
        p.tube([(-1.35, 0.19, -0.04), (1.35, 0.19, -0.04)], 0.018, shiny(GOLD))
        for side in (-1, 1):
            p.slab((side * 1.08, 0, -0.04), [(-0.17, 0.18), (-0.17, -0.3), (0, -0.44), (0.17, -0.3), (0.17, 0.18)], 0.01, NAVY)
    else:
        size = 3.1, 0.36
        framed(p, 0, 0, size, glow(picture=pictures.sign(size, "HOME OF CHAMPIONS", ORANGE, height=0.62)), BLACK, 0.02)
        for y in (-0.2, 0.2):
            p.neon([(-1.57, y, -0.06), (1.57, y, -0.06)], CYAN, 0.3, 0.009)
    for side in (-1, 1):
        p.logo((side * (size[0] / 2 - 0.17), -0.06 * (version == 2), -0.06), 0.3)
    p.outlined((0, 0, -0.05), size)


def sponsor_poster(p, version):
    p.mark()
    size = ((0.62, 0.88), (1.1, 0.58), (1.5, 0.56))[version - 1]
    if version == 1:
        sheet = (
            Sheet(size, "FFD84A", "FF9A2A")
            .shape([0.2, 0.3, 0.8, 0.3, 0.5, 0.78], "FFF0B0")
            .line([0.18, 0.3, 0.82, 0.3], "B8642A", 0.07)
        )
        for x, y in ((0.4, 0.42), (0.6, 0.44), (0.5, 0.58)):
            sheet.dot(x, y, 0.04, "D8302A")
        taped(
            p,
            0,
            0,
            size,
            sheet.text(0.5, 0.13, "PIZZA", 0.2, "B0201A", SLANTED).text(0.5, 0.88, "2 FOR 1", 0.14, "40200A").done(),
            3,
        )
    elif version == 2:
        sheet = (
            Sheet(size, "123A1C", "06140C")
            .rays(0.2, 0.5, "8CF04A20")
            .shape([0.24, 0.08, 0.1, 0.56, 0.19, 0.56, 0.15, 0.92, 0.31, 0.4, 0.21, 0.4], LIME)
        )
        framed(
            p,
            0,
            0,
            size,
            glow(picture=sheet.text(0.65, 0.4, "ZYRP", 0.42, "FFFFFF", SLANTED).text(0.65, 0.74, "ENERGY", 0.22, LIME).done()),
            STEEL,
        )
    else:
        sheet = Sheet(size, "2A1868", "0C1030").text(0.5, 0.13, "OFFICIAL PARTNERS", 0.16, GOLD)
        for index, name in enumerate(("doz", "zavez", "vureduruv")):
            sheet.paste(f"Competitions/{name}", 0.18 + 0.32 * index, 0.6, 0.64)
        framed(p, 0, 0, size, glow(picture=sheet.done()), BLACK, 0.03)
        p.neon([(x * 0.78, y * 0.31, -0.06) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1), (-1, -1))], VIOLET, 0.7, 0.011)
    p.outlined((0, 0, -0.05), np.add(size, 0.06 * (version > 1)))


def picture_frame(p, version):
    p.mark()
    photo = pictures.team_photo
    if version == 1:
        framed(p, 0, 0, (0.62, 0.4), photo((0.62, 0.4), ("7AB8E8", "BFE0A0"), "3A5AA8"), "8A5A30", roll=-5)
    elif version == 2:
        framed(p, -0.25, 0, (0.6, 0.4), photo((0.6, 0.4), (VIOLET, PINK), NAVY), WHITE)
        framed(p, 0.33, 0, (0.34, 0.4), Sheet((0.34, 0.4), "F0E8D0").paste("Competitions/ladder", 0.5, 0.5, 0.8).done(), BLACK)
    else:
        shirt = Sheet((0.44, 0.52), "E8ECF5").shape(
            [0.35, 0.12, 0.65, 0.12, 0.95, 0.3, 0.85, 0.46, 0.74, 0.4, 0.74, 0.9, 0.26, 0.9, 0.26, 0.4, 0.15, 0.46, 0.05, 0.3],
            ORANGE,
        )
        framed(p, -0.42, 0, (0.44, 0.52), glow("D8D8D8", shirt.text(0.5, 0.52, "1", 0.42, "FFFFFF").done()), shiny(GOLD), 0.04)
        framed(p, 0.28, 0, (0.74, 0.52), glow("E0E0E0", photo((0.74, 0.52), (GOLD, ORANGE), NAVY)), shiny(GOLD), 0.04)
        p.lamp((0, 0.4, -0.3), "FFD9A0", 0.3, 1.2)
    p.outlined((0, 0, -0.05), ((0.72, 0.52), (1.16, 0.48), (1.38, 0.6))[version - 1])


def presentation(p, version):
    p.mark()
    size = ((1.35, 0.85), (1.5, 0.85), (2.0, 1.05))[version - 1]
    if version == 1:
        sheet = (
            Sheet(size, "F2F2EA")
            .text(0.26, 0.13, "THE PLAN", 0.17, "22304A")
            .line(
                [0.08, 0.3, 0.4, 0.3, 0.4, 0.55, 0.62, 0.55, 0.62, 0.25, 0.92, 0.25, 0.92, 0.88, 0.08, 0.88, 0.08, 0.3],
                "22304A",
                0.014,
            )
        )
        sheet.line([0.16, 0.76, 0.5, 0.72, 0.74, 0.52], "D8302A").text(0.78, 0.42, "B", 0.2, "D8302A").dot(
            0.78, 0.42, 0.13, "D8302A", 0.016
        )
        for x, y in ((0.15, 0.45), (0.24, 0.55), (0.3, 0.42)):
            sheet.dot(x, y, 0.035, "2E68D8")
        framed(p, 0, 0, size, sheet.box(0.8, 0.04, 0.9, 0.19, "FFE45A").done(), STEEL, 0.025)
        p.box((0, -0.47, -0.06), (0.7, 0.02, 0.1), STEEL)
    elif version == 2:
        framed(p, 0, 0, size, SCREEN, BLACK, 0.03)
        p.lamp((0, 0, -0.4), "8AC0FF", 0.5, 1.8)
    else:
        framed(p, 0, 0, size, BLACK, BLACK, 0.02)
        p.panel((-0.32, 0.15, -0.055), (1.34, 0.74), SCREEN)
        p.panel((0.68, 0.34, -0.055), (0.62, 0.36), glow(picture=pictures.radar_screen((0.62, 0.36))))
        p.panel((0.68, -0.04, -0.055), (0.62, 0.36), glow(picture=pictures.stream_screen((0.62, 0.36))))
        chart = Sheet((1.98, 0.27), "0E1E3E")
        for bar in range(28):
            chart.box(
                0.015 + bar * 0.035,
                0.8 - 0.02 * bar - 0.05 * (bar * 5 % 4),
                0.038 + bar * 0.035,
                0.92,
                ORANGE if bar > 21 else CYAN,
            )
        p.panel((0, -0.38, -0.055), (1.98, 0.27), glow(picture=chart.done()))
        for y in (-0.56, 0.56):
            p.neon([(-1.02, y, -0.04), (1.02, y, -0.04)], "3A7BFF", 0.9, 0.008)
    p.outlined((0, 0, -0.05), np.add(size, 0.06))
