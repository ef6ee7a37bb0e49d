"""assets/Youth: the academy's slot machine, and the alcove in which the youth stands."""

from kit import *

WIDE, HIGH = 116, 106
TEAL, GROUND = COLOR["youth"], COLOR["ground"]
# The rarities' own colours are too pale to be darkened: these keep their hue under white letters.
DEEP = {1: "#46536F", 2: "#1565D8", 3: "#7438D6", 4: "#CC2F68", 5: "#C77A00"}
FACE = polygon([(12, 2), (WIDE - 2, 2), (WIDE - 2, HIGH - 12), (WIDE - 12, HIGH - 2), (2, HIGH - 2), (2, 12)])


def chip(rarity, color):
    """The higher its rarity, the more it shines. Pips count it, so that it isn't told by colour alone."""
    deep = DEEP[rarity]
    rays = (placed(84, 26, 1, path("M0 0L-9 -130H9Z", opacity=0.035 * (rarity - 2)), turn=turn)
            for turn in range(0, 360, 24) if rarity > 2)
    pips = (path(f"M{WIDE / 2 - 5 * rarity + 10 * pip + 2} 2h8l-2 4h-8Z", color) for pip in range(rarity))
    return (clipped(path(FACE), path(FACE, down(deep, mix(deep, GROUND, 0.62))),
                    ellipse(84, 20, 70, 52, soft(color, 0.5)), *rays,
                    path(f"M0 0H{WIDE}V14L0 44Z", down((WHITE, 0.16), (WHITE, 0.02))),
                    rect(0, HIGH - 20, WIDE, 20, 0, down(mix(color, WHITE, 0.25), color)), *pips),
            line(FACE, diagonal(mix(color, WHITE, 0.6), color, deep, color), 2))


def empty_chip():
    star = [(WIDE / 2 + (17 if i % 2 == 0 else 7.5) * np.sin(i * np.pi / 5),
             HIGH / 2 + 1 - (17 if i % 2 == 0 else 7.5) * np.cos(i * np.pi / 5)) for i in range(10)]
    return (path(FACE, down(COLOR["glass-light"], COLOR["glass"])), line(FACE, COLOR["line"], 2),
            line(polygon([(WIDE / 2 + 31 * np.sin(i * np.pi / 3), HIGH / 2 - 31 * np.cos(i * np.pi / 3))
                          for i in range(6)]), COLOR["line"], 3), path(polygon(star), COLOR["line"]))


def streak(rarity, color):
    """A chip with strokes where its texts stand, smeared along its way."""
    writing = (circle(28, 26, 13), rect(66, 13, 14, 26, 3), rect(86, 13, 17, 26, 3),
               *(rect(17 + 14 * letter, 56, 9, 12 + letter % 3 * 4, 2, opacity=0.7) for letter in range(6)))
    picture = render(WIDE, HIGH + 80, placed(0, 40, 1, *chip(rarity, color), *writing), 1)
    pixels = np.array(picture.convert("RGBa"), float)
    shifts = np.arange(-38, 39)
    weights = np.cos(shifts / 39 * np.pi / 2) ** 2
    smeared = sum(weight * np.roll(pixels, shift, 0) for shift, weight in zip(shifts, weights)) / weights.sum()
    return Image.fromarray(smeared.astype(np.uint8), "RGBa").convert("RGBA")


def bezel():
    """The frame around the reels' window, 14 thick at the sides and 24 above and below, where the lamps sit."""
    ring = ("M20 1H100Q119 1 119 20V358Q119 377 100 377H20Q1 377 1 358V20Q1 1 20 1Z"
            "M20 24Q14 24 14 30V348Q14 354 20 354H100Q106 354 106 348V30Q106 24 100 24Z")
    steel = down(("#53689A", 1, 0), ("#222F52", 1, 0.07), ("#3A4C78", 1, 0.5), ("#1A2542", 1, 0.93), ("#2E3E66", 1, 1))
    return (path(ring, steel, fill_rule="evenodd"),
            rect(1, 1, 118, 376, 19, "none", stroke=down(mix(TEAL, WHITE, 0.6), TEAL, mix(TEAL, GROUND, 0.4)),
                 stroke_width=2),
            rect(13, 23, 94, 332, 7, "none", stroke=GROUND, stroke_width=2))


def lamps(lit):
    """Four sockets, or the light of every second one."""
    places = [15.25 + 30.5 * lamp for lamp in range(4)]
    if not lit:
        return (circle(x, 14, 5, down("#8A6A3A", "#3B2E22"), stroke=GROUND, stroke_width=1.5) for x in places)
    return (circle(x, 14, 14, soft("#FFB030", 1)) + circle(x, 14, 4.6, radial(WHITE, "#FFE9A8", "#FFC040"))
            for x in places[::2])


def pay_line():
    """Lies around the middle row, with a pointer at either end."""
    gold = down("#FFF3C4", COLOR["gold"], COLOR["accent"])
    frame = dict(x=22, y=14, width=96, height=112, radius=8, fill="none")
    return (blurred(5, rect(**frame, stroke=COLOR["accent"], stroke_width=7)),
            rect(**frame, stroke=gold, stroke_width=3),
            *(path(outline, gold, stroke=GROUND, stroke_width=1.5, stroke_linejoin="round")
              for outline in ("M6 55L27 70L6 85Z", "M134 55L113 70L134 85Z")))


def plate():
    """A sign that hangs before the reels, with 16 of shadow around it."""
    sign = polygon([(30, 17), (143, 17), (143, 113), (130, 127), (17, 127), (17, 30)])
    return (blurred(7, path(sign, "#000", opacity=0.8, transform="translate(0 3)")),
            path(sign, down("#17405E", "#0E2140", "#0A1630")),
            line(sign, down(mix(TEAL, WHITE, 0.5), mix(TEAL, GROUND, 0.3)), 2))


def cabinet():
    """Its chevrons point at the middle row; a wider machine covers them."""
    body = polygon([(20, 1), (620, 1), (639, 20), (639, 475), (1, 475), (1, 20)])
    chevrons = "".join(path(f"M{22 + 30 * step} 187h16l22 32l-22 32h-16l22 -32Z", TEAL, opacity=0.12 + 0.16 * step)
                       for step in range(3))
    grille = "".join(circle(24 + 12 * column + 6 * (row % 2), top + 11 * row, 2.2, GROUND, opacity=0.7)
                     for top in (62, 292) for row in range(9) for column in range(7))
    side = chevrons + grille
    return (clipped(path(body), path(body, down("#1A2A4E", "#101A34", "#0C1428")),
                    ellipse(320, 219, 420, 300, soft(TEAL, 0.55)), side,
                    group(side, transform="translate(640 0) scale(-1 1)"),
                    rect(0, 402, 640, 74, 0, down("#070B16", "#111B33")), rect(0, 402, 640, 1, 0, COLOR["line"])),
            line(body, down(COLOR["line-strong"], COLOR["line"]), 1.5))


def alcove():
    """A wall with the academy's star, under a spotlight."""
    wall = rect(0, 0, 256, 476, 8)
    rings = (line(polygon([(128 + size * np.sin(i * np.pi / 3), 170 - size * np.cos(i * np.pi / 3)) for i in range(6)]),
                  TEAL, width, opacity=alpha) for size, width, alpha in ((104, 4, 0.6), (132, 2, 0.26), (164, 1.5, 0.14),
                                                                         (200, 1, 0.09)))
    return (clipped(wall, rect(0, 0, 256, 476, 0, down("#11304C", "#0F1F3C", "#0A1020")),
                    ellipse(128, 170, 210, 230, soft(TEAL, 0.6)), *rings,
                    blurred(9, path("M100 -10H156L250 476H6Z", down((WHITE, 0.2), (WHITE, 0))))),
            rect(0.5, 0.5, 255, 475, 8, "none", stroke=COLOR["line"]))


def vacancy():
    """The outline of whoever comes next."""
    figure = ("M100 8C128 8 140 30 139 56C138 78 130 92 120 102V116C150 126 180 130 188 160L198 300H2L12 160"
              "C20 130 50 126 80 116V102C70 92 62 78 61 56C60 30 72 8 100 8Z")
    return (path(figure, down((GROUND, 0.85, 0), (GROUND, 0.7, 0.6), (GROUND, 0, 1))),
            line(figure, down((TEAL, 0.9, 0), (TEAL, 0, 0.95)), 2), text(100, 80, 60, "?", TEAL))


def make():
    with Folder("Youth/chips") as chips:
        chips.add("slot_chip_rarity_0", WIDE, HIGH, *empty_chip())
        for rarity, color in RARITIES.items():
            chips.add(f"slot_chip_rarity_{rarity}", WIDE, HIGH, *chip(rarity, color))
            save(streak(rarity, color), chips.directory / f"slot_chip_rarity_blur_{rarity}.png")
    with Folder("Youth/machine") as machine:
        machine.add("bezel", 120, 378, *bezel(), border=(28, 32, 28, 32))
        machine.add("sockets", 122, 28, *lamps(False))
        machine.add("lamps", 122, 28, *lamps(True))
        machine.add("pay-line", 140, 140, *pay_line(), border=(44, 0, 44, 0))
        machine.add("drum-shade", 8, 104, rect(0, 0, 8, 104, 0, down((GROUND, 0.92), (GROUND, 0.5), (GROUND, 0.34),
                                                                     (GROUND, 0.2))))
        machine.add("plate", 160, 144, *plate(), border=(40, 0, 40, 0))
        machine.add("cabinet", 640, 476, *cabinet(), border=(125, 0, 125, 0))
        machine.add("alcove", 256, 476, *alcove())
        machine.add("vacancy", 200, 300, *vacancy())
    large = [ASSETS / f"Youth/machine/{name}.png" for name in ("cabinet", "alcove")]
    subprocess.run(["pngquant", "--force", "--ext", ".png", "256", *large], check=True)
