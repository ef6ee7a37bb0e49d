"""A player's place in its three versions. He sits at the origin and faces the viewer, so his mouse is on the left."""

import pictures
from model import Paint, arc, glow, shiny
from pictures import CYAN, GOLD, LIME, ORANGE, PINK, VIOLET, Sheet

TOP = 0.74
BLACK, STEEL, WHITE = shiny("23262F", 0.35), shiny("8A93A5"), shiny("E6E9F0", 0.3)
ACCENTS = (CYAN, PINK, ORANGE, LIME, VIOLET)
SCREEN = Paint(glows=True, material="screen")


def desk(p, version, seat):
    p.mark(0, TOP, -0.75)
    if version == 1:
        color = ("B98A55", "D8D2C0", "8A5A38", "C9A46A", "6E8A78")[seat]
        p.box((0, TOP - 0.04, -0.62), (1.3, 0.04, 0.7), color, top=pictures.wood((1.3, 0.7), color, seat))
        for side in (-1, 1):
            if (seat + side) % 3 == 0:
                for level in range(2):
                    crate = pictures.courses(
                        (0.36, 0.35), (0.09, 0.115), ("202028", "202028"), ("C8402E", "2E68B8")[level], 0.035, 0
                    )
                    p.box((side * 0.45, level * 0.35, -0.68), (0.36, 0.35, 0.46), ("C8402E", "2E68B8")[level], front=crate)
                continue
            for z in (-0.34, -0.9):
                p.box((side * 0.58, 0, z), (0.05, TOP - 0.04, 0.05), "5A4A3C")
        p.tube([(0.3, TOP, -0.97), (0.27, 0.4, -1), (0.1, 0.02, -1.02), (-0.4, 0.015, -1.1)], 0.009, "15151A")
    elif version == 2:
        p.box(
            (0, TOP - 0.05, -0.62),
            (1.38, 0.05, 0.72),
            "A87442",
            top=Paint(picture=pictures.wood((1.38, 0.72), "C8945A", seat), gloss=0.25),
        )
        number = (
            Sheet((1.26, 0.42), "2B3040", "20242F")
            .box(0, 0.8, 1, 0.86, ACCENTS[seat])
            .text(0.5, 0.4, f"PC 0{seat + 1}", 0.5, "E8ECF5")
        )
        p.box((0, 0.26, -0.92), (1.26, 0.42, 0.02), BLACK, front=number.done())
        for side in (-1, 1):
            p.box((side * 0.65, 0, -0.62), (0.05, TOP - 0.05, 0.66), BLACK)
        p.neon([(-0.6, 0.25, -0.93), (0.6, 0.25, -0.93)], ACCENTS[seat], 0.55, 0.01)
    else:
        p.box((0, TOP - 0.06, -0.62), (1.4, 0.06, 0.74), WHITE, 0.015, top=shiny("3A4155", 0.5))
        p.slab((0, 0, -0.94), [(-0.52, 0.04), (0.52, 0.04), (0.68, 0.68), (-0.68, 0.68)], 0.05, Paint("243058", gloss=0.05))
        for side in (-1, 1):
            p.slab((0, 0, -0.64), [(side * x, y) for x, y in ((0.5, 0), (0.57, 0), (0.7, 0.68), (0.6, 0.68))][::side], 0.7, WHITE)
            p.neon([(side * 0.56, 0.62, -0.98), (side * 0.44, 0.1, -0.98)], ORANGE, 0.5, 0.012)
            p.neon([(side * 0.42, 0.56, -0.98), (side * 0.3, 0.43, -0.98), (side * 0.37, 0.3, -0.98)], CYAN, 0, 0.008)
        p.neon([(-0.66, 0.7, -1), (0.66, 0.7, -1)], CYAN, 0.25, 0.009)
        p.lamp((0, 0.25, -1.3), ORANGE, 0.2, 1.3)
        p.logo((0, 0.43, -0.97), 0.42)


def _swivel_foot(p, paint):
    p.drum((0, 0.08, 0), 0.03, 0.3, STEEL, 6)
    for spoke in range(5):
        with p.at(yaw=72 * spoke):
            p.box((0, 0.04, 0.16), (0.045, 0.04, 0.32), paint)


def chair(p, version, seat):
    p.mark(0, 1, 0.25)
    if version == 1:
        color = ("E8E4D8", "A8683A", "4A78A8", "B8442E", "7A9A58")[seat]
        p.box((0, 0.41, -0.02), (0.48, 0.04, 0.46), color)
        for x in (-0.24, 0.24):
            p.box((x, 0, -0.22), (0.035, 0.41, 0.035), color)
            p.box((x, 0, 0.22), (0.04, 1.02, 0.04), color)
        for y in (0.66, 0.88):
            p.box((0, y, 0.22), (0.54, 0.11, 0.025), color)
        return
    trim, cover = (ACCENTS[seat], "2E3240") if version == 2 else (shiny("F2F4F8", 0.3), shiny("27305A", 0.3))
    _swivel_foot(p, BLACK)
    p.box((0, 0.36, -0.02), (0.54, 0.09, 0.5), cover, 0.03)
    for side in (-1, 1):
        p.box((side * 0.3, 0.42, 0.04), (0.03, 0.2, 0.05), BLACK)
        p.box((side * 0.3, 0.62, 0), (0.07, 0.03, 0.26), BLACK)
    with p.at(0, 0.45, 0.24, pitch=7):
        half = (
            [(0.24, 0), (0.27, 0.3), (0.31, 0.58), (0.24, 0.72), (0.15, 0.76)]
            if version == 2
            else [(0.27, 0), (0.29, 0.3), (0.37, 0.62), (0.33, 0.76), (0.21, 0.84), (0.19, 1.03), (0.12, 1.09)]
        )
        outline = half + [(-x, y) for x, y in half[::-1]]
        p.slab((0, 0, 0.02), outline, 0.08, trim)
        p.slab((0, 0.01, -0.025), [(x * 0.86, y * 0.96) for x, y in outline], 0.03, cover)
        if version == 3:
            p.box((0, 0.8, -0.05), (0.25, 0.19, 0.05), "4A5A9E", 0.02)
            p.neon([(x * 1.03, y + 0.01, -0.02) for x, y in outline], ORANGE, 0, 0.008)


def _fan(p, middle, radius, color):
    p.disc(middle, radius, glow(color), 0.004, 10)
    p.disc(middle, radius * 0.72, "14161E", 0.008, 10)
    p.disc(middle, radius * 0.25, glow(color), 0.012, 6)


def computer(p, version, seat):
    p.mark(-0.52, 1, -0.72)
    keys = pictures.keyboard(version > 1)
    p.box(
        (0.06, TOP, -0.45),
        (0.42, 0.022, 0.15),
        BLACK if version > 1 else "BDB6A2",
        top=glow(picture=keys) if version > 1 else keys,
    )
    p.ball((-0.26, TOP + 0.012, -0.44), (0.033, 0.022, 0.055), WHITE if version != 2 else BLACK, 6)
    with p.at(-0.53, TOP, -0.72, yaw=-14):
        if version == 1:
            front = (
                Sheet((0.18, 0.36), "CFC8B2")
                .box(0.1, 0.08, 0.9, 0.17, "A09A86")
                .box(0.1, 0.2, 0.9, 0.29, "A09A86")
                .dot(0.5, 0.55, 0.05, "7A7464")
            )
            p.box((0, 0, 0), (0.18, 0.36, 0.38), "C4BDA6", front=front.box(0.15, 0.72, 0.6, 0.9, ACCENTS[seat]).done())
            p.panel((0.055, 0.16, -0.193), (0.018, 0.018), glow(LIME))
        elif version == 2:
            p.box((0, 0, 0), (0.2, 0.42, 0.4), BLACK, 0.012)
            for y in (0.11, 0.29):
                _fan(p, (0, y, -0.2), 0.07, ACCENTS[seat])
        else:
            p.box((0, 0.02, 0), (0.23, 0.52, 0.42), WHITE, 0.018)
            p.panel((0, 0.28, -0.212), (0.18, 0.47), BLACK)
            for y, color in ((0.13, PINK), (0.28, VIOLET), (0.43, CYAN)):
                _fan(p, (0, y, -0.214), 0.068, color)
            p.box((0, 0, 0), (0.2, 0.02, 0.4), glow(CYAN))
            inside = Sheet((0.34, 0.44), "3A1C7A", "0E2E5A").box(0.1, 0.55, 0.9, 0.66, PINK).dot(0.45, 0.28, 0.14, CYAN, 0.04)
            with p.at(0.117, 0.28, 0, yaw=-90):
                p.panel((0, 0, 0), (0.34, 0.44), glow(picture=inside.line([0.6, 0.28, 0.85, 0.3, 0.85, 0.9], CYAN, 0.04).done()))
    with p.at(-0.27, TOP, -0.88):
        if seat % 2:
            p.drum((0, 0, 0), 0.03, 0.115, shiny(ACCENTS[(seat + 2) % 5]), 8, top=STEEL)
        else:
            p.drum((0, 0, 0), 0.04, 0.085, ("F0EBDD", "D8452E", "F0B63A")[seat // 2], 8, top="3A2014")


def _display(p, width, height, paint):
    p.box((0, 0, 0), (width, height, 0.035), paint, 0.01)
    with p.at(0, height / 2, 0.02, yaw=180):
        p.panel((0, 0, 0), (width - 0.03, height - 0.03), SCREEN)


def monitor(p, version, seat):
    p.mark(0.36, 1, -0.75)
    with p.at(0.37 if version < 3 else 0.42, TOP, -0.76, yaw=-27 if version < 3 else -38):
        if version == 1:
            p.box((0, 0, 0), (0.24, 0.04, 0.22), "B0A992")
            p.box((0, 0.04, 0.07), (0.4, 0.34, 0.13), "D2CBB5", 0.015)
            vents = pictures.courses((0.28, 0.25), (0.28, 0.04), ("C4BDA6", "C4BDA6"), "77715F", 0.012, 0)
            p.box((0, 0.06, -0.08), (0.28, 0.25, 0.2), "C4BDA6", front=vents)
            p.panel((0.15, 0.33, 0.003), (0.06, 0.06), ("FFE45A", "FF9AC8")[seat % 2])
            return
        p.box((0, 0, -0.03), (0.24, 0.015, 0.17), BLACK if version == 2 else STEEL)
        p.box((0, 0, -0.04), (0.05, 0.26, 0.03), BLACK if version == 2 else STEEL)
        with p.at(y=0.1):
            if version == 2:
                _display(p, 0.56, 0.33, shiny("343948"))
                p.neon([(-0.2, 0.26, -0.02), (0, 0.19, -0.025), (0.2, 0.26, -0.02)], ACCENTS[seat], 0, 0.008)
                return
            _display(p, 0.36, 0.34, shiny("2C3454"))
            p.disc((0, 0.17, -0.02), 0.115, WHITE, 0.04, face=BLACK)
            p.neon(arc((0, 0.17, -0.062), 0.1), ORANGE, 0, 0.009)
            p.logo((0, 0.17, -0.066), 0.16)
            p.neon([(-0.39, 0.345, 0.05), (-0.18, 0.345, -0.01), (0.18, 0.345, -0.01), (0.39, 0.345, 0.05)], CYAN, 0, 0.006)
            for side in (-1, 1):
                with p.at(side * 0.28, 0, 0.03, yaw=-side * 18):
                    _display(p, 0.22, 0.34, shiny("2C3454"))
                    p.panel((0, 0.17, -0.02), (0.02, 0.2), glow(VIOLET))


def mouse_pad(p, version, seat):
    p.mark(-0.1, TOP, -0.7)
    size = ((0.36, 0.5), (0.9, 0.66), (1.2, 0.68))[version - 1]
    sheet = Sheet(size, *((ACCENTS[seat],), ("1E2A55", ACCENTS[seat]), (VIOLET, ORANGE))[version - 1], pixels=90)
    for stripe in range(2 * version):
        sheet.line([stripe * 0.3 - 0.2, 1.1, stripe * 0.3 + 0.2, -0.1], "FFFFFF38", 0.09)
    x = (-0.22, -0.02, 0)[version - 1]
    p.mat((x, TOP + 0.004, -0.62), size, glow("B0B0B0", sheet.done()) if version == 3 else sheet.done())
    if version > 1:
        edge = [
            (x + across * size[0] / 2, TOP + 0.006, -0.62 + along * size[1] / 2)
            for across, along in ((-1, 1), (-1, -1), (1, -1), (1, 1))
        ]
        p.neon(edge, GOLD if version == 3 else ACCENTS[seat], 0, 0.003 * version)


def floating_monitors(p, version, seat):
    p.mark(0.66, 1.45, -0.45)
    with p.at(0.66, 1.45, -0.45, scale=0.85):
        screen = p.part("Hover")
        picture = list(pictures.SCREENS.values())[seat % 3]((0.56, 0.32), 170)
        screen.panel((0, 0, 0), (0.56, 0.32), glow(picture=picture * 0.85 + (0.03, 0.13, 0.15)))
        for side in (-1, 1):
            screen.neon(
                [(side * 0.2, 0.18, 0), (side * 0.3, 0.18, 0), (side * 0.3, -0.18, 0), (side * 0.2, -0.18, 0)], CYAN, 0, 0.007
            )
        p.quad(
            [(-0.03, -0.34, 0), (0.03, -0.34, 0), (0.28, -0.18, 0), (-0.28, -0.18, 0)],
            Paint("104458", glows=True, material="glass"),
        )
        p.ball((0, -0.35, 0), (0.045, 0.02, 0.045), glow(CYAN), 6)
