"""assets/Handshake: the negotiation's hands, its boardroom, and all that pops up there."""

import random
import subprocess

from kit import *
from portrait.pen import INK, Pen, cast, edge, lit, piece, shaded
from sponsors import star

PEN = Pen()
NEGOTIATOR, PLAYER = "#EDB891", "#B9774E"
SUIT, JACKET = "#566080", "#2A56B0"

# An open hand that points right. Its origin is the place that the game moves, 200 behind the fingertips.
HAND = PEN.shape("-90 -38!, -48 -40, -14 -58, 20 -82, 52 -102, 74 -104, 80 -90, 66 -72, 52 -50!, 100 -49, 150 -44, 178 -40, "
                 "187 -29, 178 -18!, 193 -14, 200 -3, 194 8, 180 12!, 188 22, 182 34, 152 39!, 159 49, 150 60, 104 63, 50 64, "
                 "0 60, -46 44, -90 42!")
SLEEVE = "M-280 -68H-230Q-160 -68 -104 -56V60Q-160 72 -230 72H-280Z"
CUFF = "M-108 -48H-72Q-66 2 -72 52H-108Z"


def skin(outline, color, *details):
    return piece(outline, color, edge(outline, 0, -15, shaded(color, 0.36), 0.8, 4), edge(outline, -2, 7, lit(color, 0.55), 0.9, 2),
                 *details, weight=7)


def sleeve(color, *details):
    return piece(SLEEVE, color, rect(-280, 34, 180, 40, 0, down((shaded(color, 0.6), 0), shaded(color, 0.6))),
                 rect(-280, -68, 180, 22, 0, down(lit(color, 0.35), (color, 0))), *details,
                 PEN.stroke("-204 -40, -180 -8, -186 30", 6, shaded(color, 0.6), 0.7),
                 PEN.stroke("-160 -44, -146 -24, -146 4", 4, shaded(color, 0.6), 0.6), weight=7)


def suit():
    pinstripes = (rect(-280, y, 180, 1.3, 0, lit(SUIT, 0.5), opacity=0.4) for y in range(-54, 70, 18))
    buttons = (circle(x, 40, 5.5, "#20243A", stroke=lit(SUIT, 0.3), stroke_width=1.2) for x in (-122, -138, -154))
    return (piece(CUFF, down(WHITE, "#B9C2DC"), weight=7) + circle(-87, 24, 7, COLOR["gold"], stroke=INK, stroke_width=2.5)
            + sleeve(SUIT, *pinstripes, *buttons))


def track_jacket():
    ribs = (line(f"M-108 {y}H-66", "#A83A00", 2, opacity=0.6) for y in range(-40, 50, 10))
    return (piece(CUFF, down(COLOR["accent-light"], COLOR["accent"], "#C24A00"), *ribs, weight=7)
            + sleeve(JACKET, rect(-280, -36, 180, 11, 0, COLOR["accent"]), rect(-280, -20, 180, 5, 0, "#E8EEFA")))


def fingers():
    return "".join(PEN.stroke(gap, 4.4, INK, peak=0.9) for gap in ("84 -21, 130 -21, 184 -18", "90 9, 136 11, 186 12", "84 36, 120 38, 158 39"))


def back_of_hand():
    dark = shaded(NEGOTIATOR, 0.4)
    nails = (rect(x, y, 19, 14, 6.5, lit(NEGOTIATOR, 0.55), stroke=dark, stroke_width=1.4) for x, y in ((161, -37), (174, -10), (162, 16), (133, 43)))
    joints = (PEN.stroke(f"{x} {y - 7}, {x + 3} {y}, {x} {y + 7}", 2.4, dark) for x, y in ((122, -34), (130, -5), (124, 24), (108, 50)))
    tendons = (PEN.stroke(f"-14 {y * 0.4}, 30 {y * 0.8}, 70 {y}", 4, dark, 0.4, 1.2, 0.8) for y in (-32, -5, 22))
    return skin(HAND, NEGOTIATOR, fingers(), *nails, *joints, *tendons, PEN.stroke("54 -52, 38 -44, 20 -44", 4, INK, peak=0.1),
                placed(64, -92, 1, rect(-10, -7, 20, 14, 6.5, lit(NEGOTIATOR, 0.55), stroke=dark, stroke_width=1.4), turn=-36))


def palm():
    dark = shaded(PLAYER, 0.5)
    joints = (PEN.stroke(f"{x} {y - 9}, {x + 2} {y}, {x} {y + 9}", 2.2, dark)
              for x, y in ((118, -34), (152, -31), (126, -5), (164, -3), (122, 24), (156, 24), (106, 50), (132, 50)))
    return skin(HAND, PLAYER, blurred(12, ellipse(30, 2, 62, 34, lit(PLAYER, 0.4))), fingers(), *joints,
                PEN.stroke("54 -52, 30 -20, -4 2, -40 6", 4.4, dark, peak=0.2), PEN.stroke("66 -36, 44 4, 14 36", 3.2, dark),
                PEN.stroke("76 -14, 62 20, 58 54", 3.2, dark), PEN.stroke("32 -84, 44 -78, 52 -66", 2.6, dark))


def mirrored(*parts):
    return group(*parts, transform="scale(-1 1)")


def silhouette(width):
    return "".join(path(part, stroke=WHITE, stroke_width=width, stroke_linejoin="round") for part in (HAND, CUFF, SLEEVE))


def clasp():
    """The negotiator's hand lies in front. Of the player's, the thumb comes over it and the fingertips from below."""
    behind = PEN.shape("170 -38!, 110 -42, 60 -62, 0 -66, -60 -40, -60 40, 30 66, 90 56, 126 44, 170 42!")
    front = PEN.shape("-170 -38!, -124 -42, -84 -62, -40 -72, 0 -56, 44 -34, 88 -4, 112 20, 110 36, 96 38!, 98 54, 88 63, 74 60!, "
                      "72 76, 60 83, 46 77!, 40 90, 26 93, -10 74, -70 60, -124 44, -170 42!")
    thumb = PEN.shape("112 -42!, 70 -66, 24 -84, -20 -82, -54 -62, -70 -40, -60 -26, -40 -30, -12 -44, 18 -40, 50 -22, 84 -14!")
    gaps = (PEN.stroke(gap, 4.6, INK, peak=0.9) for gap in ("30 -10, 68 14, 100 41", "12 14, 46 36, 78 63", "-6 40, 22 58, 50 80"))
    tips = (placed(x, y, 1, skin(PEN.shape("-13 -14, 0 -27, 13 -14, 14 14, 0 26, -14 14"), PLAYER,
                                 rect(-7, -21, 14, 17, 6, lit(PLAYER, 0.5))), turn=28)
            for x, y in ((-98, 52), (-70, 62), (-42, 71), (-14, 80)))
    thumb_rim = PEN.wire("112 -42, 70 -66, 24 -84, -20 -82, -54 -62, -70 -40, -60 -26, -40 -30, -12 -44, 18 -40, 46 -26", 3.6, INK)
    return (skin(behind, PLAYER), skin(front, NEGOTIATOR, *gaps, cast(thumb, shaded(NEGOTIATOR, 0.5), -2, 9)), *tips,
            clipped(rect(-100, -120, 200, 88) + rect(-100, -40, 130, 30),
                    path(thumb, PLAYER), edge(thumb, -2, 7, lit(PLAYER, 0.55), 0.9, 2)), thumb_rim,
            placed(-50, -45, 1, rect(-12, -8, 24, 16, 7, lit(PLAYER, 0.5)), turn=-38),
            placed(-80, 0, 1, suit()), mirrored(placed(-80, 0, 1, track_jacket())))


def boardroom():
    """1760 by 760: a long table that runs towards a window over the city at night."""
    dice, city = random.Random(8), ""
    for paint, low, high, lights in (("#26336A", 150, 270, 0.16), ("#141C40", 215, 350, 0.34)):
        x = 300
        while x < 1460:
            width, top = dice.randint(44, 92), dice.randint(low, high)
            city += rect(x, top, width, 470 - top, 0, paint)
            city += "".join(rect(wx, wy, 5, 7, 0, dice.choice(("#FFD08A", "#FFD08A", "#8FCBFF")), opacity=dice.uniform(0.3, 0.9))
                            for wx in range(x + 7, x + width - 8, 11) for wy in range(top + 10, 450, 15) if dice.random() < lights)
            x += width + dice.randint(-6, 10)
    window = rect(330, 110, 1100, 340, 0, down("#101A48", "#34408C", "#C0668A"))

    def chair(x, y, scale):
        return placed(x, y, scale, rect(-8, 60, 16, 130, 0, "#080B18"), rect(-52, -110, 104, 190, 30, across("#0C1124", "#232C50")),
                      rect(-34, -146, 68, 46, 18, across("#0C1124", "#232C50")), line("M50 -84V40M32 -132V-114", "#5A74C0", 3, opacity=0.7),
                      line("M-34 -60H34M-34 -20H34M-34 20H34", "#080B18", 2.5), rect(-56, 62, 150, 34, 16, "#161D3A"))

    side = (path("M0 0L330 110V480L0 640Z", across("#141B38", "#2E3A68"))
            + "".join(line(f"M{x} {x / 3}V{640 - x * 0.485}", "#070A18", 3) for x in (70, 150, 215, 270, 310))
            + path("M165 190L255 205V345L165 360Z", "#0E2A4A", stroke="#B8913A", stroke_width=3)
            + line("M177 330L198 290L214 304L243 232", COLOR["win"], 4, opacity=0.8)
            + "".join(placed(372, 452, 1, ellipse(0, -62, 13, 58, shade), turn=turn)
                      for turn, shade in ((-42, "#0E3A34"), (40, "#0E3A34"), (-20, "#15544A"), (20, "#15544A"), (0, "#1C6A58")))
            + path("M344 446H400L392 512H352Z", "#2A3358") + chair(640, 440, 0.52) + chair(520, 490, 0.72) + chair(330, 580, 1.05)
            + path("M520 20L640 84H700L610 20Z", "#FFE2B0", opacity=0.55))
    table = "M690 440H1070L1560 760H200Z"
    return (rect(0, 0, 1760, 760, 0, down("#121A38", "#26325E", "#121830")), window,
            clipped(window, circle(1180, 180, 120, soft("#BFD4FF", 0.5)), circle(1180, 180, 22, "#E8EEFF"), city),
            *(rect(325 + 220 * pane, 106, 10, 348, 0, "#080B18") for pane in range(6)), rect(325, 102, 1110, 10, 0, "#080B18"),
            rect(330, 450, 1100, 32, 0, "#10162E"), side, placed(1760, 0, 1, mirrored(side)), chair(880, 420, 0.5),
            path(table, down("#7A4E3C", "#46292A", "#2A181C")),
            clipped(path(table), ellipse(880, 470, 330, 150, soft("#C9A0D8", 0.5)),
                    *(line(f"M{880 + 38 * board} 440L{880 + 136 * board} 760", "#120A10", 1.5, opacity=0.5) for board in range(-4, 5))),
            line("M200 760L690 440H1070L1560 760", "#A8744E", 3, opacity=0.8),
            rect(0, 0, 1760, 760, 0, radial(("#060914", 0), ("#060914", 0.08), ("#060914", 0.45))))


def inked(outline, paint, *details):
    return piece(outline, paint, *details, weight=6)


def disc(x, y, radius):
    return f"M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0Z"


def distractions():
    """Each within 96 units square."""
    dice = random.Random(2)
    phone = (placed(48, 48, 1, inked("M-15 -38H15Q22 -38 22 -31V31Q22 38 15 38H-15Q-22 38 -22 31V-31Q-22 -38 -15 -38Z", "#C9D2E8"),
                    rect(-18, -32, 36, 62, 4, down("#3C9BFF", "#6A3CE0")), circle(0, -15, 7), path("M-11 4Q0 -14 11 4Z"),
                    circle(-9, 19, 6, "#FF4A4A"), circle(9, 19, 6, "#3CE07A"), turn=12),
             line("M15 28Q8 42 11 56M81 68Q88 54 85 40", "#FFE07A", 4))
    coffee = (line("M66 48C90 44 88 72 62 72", INK, 13), line("M66 48C90 44 88 72 62 72", "#E8EEFA", 6.5),
              inked("M10 80H80Q74 90 60 90H30Q16 90 10 80Z", "#C9D2E8"),
              inked("M18 40H70V58Q70 82 44 82Q18 82 18 58Z", across(WHITE, "#B9C4DC"), rect(10, 54, 70, 9, 0, COLOR["accent"])),
              ellipse(44, 40, 26, 7, "#5A2E14", stroke=INK, stroke_width=3), line("M34 28C26 20 42 16 34 7M54 28C46 20 62 16 54 7", WHITE, 3.6, opacity=0.85))
    clock = (line("M30 76L22 89M66 76L74 89M48 24V12M41 11H55", "#C9D2E8", 5), inked("M10 32A17 17 0 0 1 36 13Z", COLOR["gold"]),
             inked("M86 32A17 17 0 0 0 60 13Z", COLOR["gold"]), inked(disc(48, 53, 32), down("#FF6A5A", "#C4202A")),
             circle(48, 53, 24, "#FFF8E8", stroke=INK, stroke_width=2), line("M48 36V53L60 61", INK, 4))
    wasp = (inked("M46 44C20 30 28 2 44 10C54 16 52 32 46 44Z", "#CFE8FF"), inked("M48 44C50 14 78 8 78 24C77 34 62 42 48 44Z", "#E8F4FF"),
            inked("M30 46C50 34 78 44 82 62L92 72L78 74C62 86 34 78 28 62Z", down("#FFE04A", "#F0A010"), line("M52 36Q58 58 46 84M72 42Q76 62 66 86", INK, 8)),
            line("M18 42Q14 30 6 28M26 41Q26 30 21 24", "#C9D2E8", 2.6), inked(disc(23, 56, 15), "#FFD03A"), ellipse(19, 54, 5, 7, INK), circle(17.5, 51, 2))
    sprinkles = (placed(48, 48, 1, placed(0, -dice.uniform(20, 28), 1, line("M-3 0H3", dice.choice((WHITE, "#FFE04A", "#5AD0FF")), 3),
                                          turn=dice.uniform(0, 180)), turn=24 * place) for place in range(15))
    icing = path(star(48, 46, 33, 29, 9), "#FF6FAE", stroke="#FF6FAE", stroke_width=6, stroke_linejoin="round")
    doughnut = (masked(rect(0, 0, 96, 96) + circle(48, 47, 10, "#000000"), inked(disc(48, 49, 39), down("#F0B868", "#B8702A"), icing, *sprinkles),
                       circle(48, 47, 13, INK)),)
    return {"phone": phone, "coffee": coffee, "clock": clock, "wasp": wasp, "doughnut": doughnut}


def money_bag():
    sack = "M36 32C14 48 6 70 12 82C18 94 78 94 84 82C90 70 82 48 60 32Z"
    return (inked("M37 32L27 9Q38 14 42 7Q48 13 55 7Q60 14 69 9L59 32Z", "#D9A85E"),
            inked(sack, diagonal("#EDC47E", "#B87C36"), edge(sack, -7, -6, "#7A4A1E", 0.5, 2)), inked("M33 29H63V36H33Z", "#C4262E"),
            circle(48, 64, 17, COLOR["gold"], stroke="#7A4A1E", stroke_width=2.5), path(star(48, 65, 12, 5, 5), "#A8620C"))


def make():
    with Folder("Handshake") as folder:
        # Only a sliver of each sleeve stretches, as far as the screen is wide.
        left, right = dict(border=(2, 0, 480, 0)), dict(border=(480, 0, 2, 0))
        folder.add("negotiator", 490, 240, placed(270, 120, 1, back_of_hand(), suit()), **left)
        folder.add("player", 490, 240, placed(220, 120, 1, mirrored(palm(), track_jacket())), **right)
        folder.add("outline", 490, 240, placed(270, 120, 1, silhouette(17)), **left)
        folder.add("silhouette", 320, 240, placed(220, 120, 1, mirrored(path(HAND, opacity=0.25), line(HAND, WHITE, 4, stroke_dasharray="10 10"))))
        folder.add("clasp", 680, 240, placed(340, 120, 1, *clasp()))
        folder.add("sleeve-negotiator", 8, 240, placed(270, 120, 1, suit()))
        folder.add("sleeve-player", 8, 240, placed(270, 120, 1, track_jacket()))
        for name, parts in distractions().items():
            folder.add(name, 96, 96, *parts)
        folder.add("money-bag", 96, 96, *money_bag())
        folder.add("lightning", 64, 96, inked("M40 5L8 54H28L20 91L57 38H35Z", down("#FFF6B0", "#FFB01E")))
        folder.add("arrow", 96, 64, inked("M6 21H52V6L90 32L52 58V43H6Z", down(WHITE, "#C9CFDC")))
        folder.add("arrow-head", 56, 72, inked("M6 6L50 36L6 66Z", down(WHITE, "#C9CFDC")))
        folder.add("start-sign", 240, 160, group(inked(star(0, 0, 76, 56, 14), radial("#FFC04A", "#F04E00")), transform="translate(120 80) scale(1.5 1)"))
    with Folder("Handshake/room", density=1) as folder:
        folder.add("boardroom", 1760, 760, blurred(1.1, *boardroom()))
    room = folder.directory / "boardroom.png"
    Image.open(room).convert("RGB").save(room)
    subprocess.run(["pngquant", "--force", "--speed=1", "--output", room, room], check=True)
