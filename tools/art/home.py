"""assets/Home: the pictures of the news cards, the key crate's alcove and the three token banners.

A card is dark on the left, where its words stand, and lit on the right, where its motif does. Cards and alcove are higher
than a 16:9 screen shows: a 4:3 screen uncovers a card's sky, and more on both ends of the alcove. They end in plain night,
which still wider and higher screens go on with.
"""

import base64
import io
import math
import random
import subprocess

import items
import menu
from brand import FLAME
from figures import gamer
from items import glint
from kit import *
from portrait import clothes, extras, face, hair
from portraits import STAFF, Person, bust

WIDTH, HEIGHT, SKY = 780, 296, 104
MOTIF_X = 596
ALCOVE_MORE = 70
NIGHT = "#0B1226"


def embedded(picture, x, y, width, turn=0, **attributes):
    """A finished picture with its middle at x, y."""
    data = io.BytesIO()
    picture.save(data, "PNG")
    height = width * picture.height / picture.width
    href = "data:image/png;base64," + base64.b64encode(data.getvalue()).decode()
    return placed(x, y, 1, tag("image", href=href, x=-width / 2, y=-height / 2, width=width, height=height, **attributes), turn=turn)


def asset(name, x, y, width, turn=0, **attributes):
    return embedded(Image.open(ASSETS / f"{name}.png").convert("RGBA"), x, y, width, turn, **attributes)


def item(draw, x, y, size, turn=0):
    return placed(x, y, size / 96, placed(-48, -48, 1, draw()), turn=turn)


def tile(draw, x, y, scale):
    """A picture of the main menu's."""
    return placed(x - 130 * scale, y - 90 * scale, scale, draw())


def halftone(x, y, reach, color):
    dots = ((column, row, 1 - math.hypot(column - x, (row - y) * 1.3) / reach)
            for column in range(int(x - reach), int(x + reach), 11) for row in range(int(y - reach), int(y + reach), 11))
    return group(*(circle(column, row, round(3.4 * share, 2), color) for column, row, share in dots if share > 0.12), opacity=0.3)


def beam(x, y, degrees, color, length=360):
    return placed(x, y, 1, blurred(3, path(f"M-4 0H4L52 {length}H-52Z", down((color, 0.5), (color, 0)))), turn=degrees)


def slash(x, width, height, paint, sky=0):
    """Leans like the wordmark's X, and begins as far above the top as told."""
    return path(f"M{x + 0.36 * sky} {-sky}h{width}l{-0.36 * (height + sky)} {height + sky}h{-width}Z", paint)


def crowd(y, size, color):
    pick = random.Random(y).uniform
    arms = lambda: [line(f"M{side * 15} 24L{side * pick(24, 32)} -2L{side * pick(16, 38)} -34", color, 8)
                    for side in (-1, 1) if pick(0, 1) < 0.25]
    return "".join(placed(x + pick(-6, 6), y + pick(-5, 5), size, ellipse(0, 0, 10, 12, color),
                          path("M-6 8H6V14Q22 17 23 32V120H-23V32Q-22 17 -6 14Z", color), *arms())
                   for x in range(0, WIDTH + 20, int(34 * size)))


def sparks(width, height, left, color, count):
    pick = random.Random(color).uniform
    return "".join(circle(pick(left, width), pick(0, height), pick(0.6, 2), mix(color, WHITE, 0.6), opacity=pick(0.2, 0.8))
                   for _ in range(count))


def card(color, *motif):
    light = mix(color, WHITE, 0.45)
    ground = across(NIGHT, (mix(NIGHT, color, 0.16), 1, 0.5), mix(NIGHT, color, 0.42))
    return placed(
        0, SKY, 1, rect(0, -SKY, WIDTH, HEIGHT + SKY, 0, ground),
        slash(548, 400, HEIGHT, down((color, 0.42), (color, 0.1)), SKY),
        slash(540, 3, HEIGHT, down((light, 0.9), (light, 0)), SKY),
        slash(512, 18, HEIGHT, down((color, 0.22), (color, 0)), SKY),
        halftone(740, 40, 250, light), ellipse(MOTIF_X, 140, 250, 220, soft(color, 0.95)),
        beam(465, -116, -20, light, 460), beam(783, -116, 24, light, 460), sparks(WIDTH, HEIGHT, 440, color, 46),
        placed(0, -SKY, 1, sparks(WIDTH, SKY, 440, light, 14)),
        rect(0, -SKY, WIDTH, 60, 0, down(NIGHT, (NIGHT, 0))), crowd(262, 0.5, mix(NIGHT, color, 0.1)), crowd(280, 0.72, "#070C1B"),
        rect(0, 200, 100, 96, 0, across(NIGHT, (NIGHT, 0))), *motif,
        rect(0, HEIGHT - 56, WIDTH, 56, 0, down((NIGHT, 0), (NIGHT, 0.75))))


def frame():
    """A panel's line over a picture. Night covers the picture's corners: one that is opaque draws faster."""
    corners = path("M0 0H24V24H0ZM8 0Q0 0 0 8V16Q0 24 8 24H16Q24 24 24 16V8Q24 0 16 0Z", NIGHT, fill_rule="evenodd")
    return corners + rect(0.5, 0.5, 23, 23, 7.5, "none", stroke=WHITE, stroke_width=1, stroke_opacity=0.28)


def shadow(x, y, width):
    return ellipse(x, y, width / 2, width / 11, soft("#000", 0.9))


def standing(person, x, size):
    return embedded(bust(person), x, HEIGHT - size / 2 + 6, size)


def recruit(skin, hair_color, cut, jacket, **traits):
    return Person(skin=skin, eyes="#4A7FB8", hair_color=hair_color, hair=cut, outfit=clothes.track_jacket(jacket),
                  backdrop=jacket, age=0, jaw=59, chin=21, neck=40, nose=14.5, shoulders=196, length=114, eye_height=1.1, **traits)


def youth():
    return card("#16B4D8",
                standing(recruit("#8A5636", "#1A1218", hair.curls, "#1C7C96", mouth=face.grin, tilt=-5), 520, 216),
                standing(recruit("#F3C8A8", "#E0B04A", hair.swept, "#1C7C96", tilt=5, turn=-6), 690, 216),
                standing(recruit("#DDA47C", "#3B2350", hair.bob, "#24407E", mouth=face.grin, lashes=True, lips="#C8506A",
                                 extras=(extras.headset,), turn=-4), 606, 262),
                item(items.youth_token, 716, 52, 56, 14), glint(520, 62, 10), glint(676, 34, 6))


def training():
    return card("#F2552C", item(items.training_token, 706, 66, 74, 12), item(items.training_token, 492, 118, 48, -14),
                standing(STAFF["coach"], MOTIF_X + 4, 300), glint(506, 60, 9), glint(744, 132, 6))


def transfer():
    def stranger(x):
        return placed(x, 146, 0.8, masked(group(gamer()), rect(-130, -90, 260, 400, 0, down("#123E55", "#071426"))),
                      text(0, 16, 50, "?", COLOR["win"]))

    return card("#14B28C", stranger(506), stranger(704), standing(STAFF["sports-director"], MOTIF_X + 6, 296),
                item(items.cash, 722, 56, 60, 14), glint(520, 56, 9))


def talents():
    nodes = ((500, 70), (470, 150), (708, 56), (738, 128), (700, 190))
    hexagon = polygon(items.regular(6, 25))
    tree = line("M470 150L500 70L596 110L708 56L738 128L700 190", "#C9A8FF", 3, opacity=0.7)
    cells = (placed(x - 48, y - 48, 1, path(hexagon, down("#B88CFF", "#5A2BC0"), stroke="#E6D6FF", stroke_width=2),
                    path(items.star(13, 6), COLOR["gold"] if lit % 2 == 0 else WHITE)) for lit, (x, y) in enumerate(nodes))
    return card("#7B52F0", tree, *cells, standing(STAFF["finance"], MOTIF_X + 4, 292))


def ladder():
    def step(x, height, emblem, size):
        top = HEIGHT - height
        return (rect(x - 46, top, 92, height, 0, down("#34508F", "#101A36")) + rect(x - 49, top - 4, 98, 7, 2, "#9CC4FF")
                + line(f"M{x - 14} {top + 34}l14 -12l14 12M{x - 14} {top + 48}l14 -12l14 12", "#9CC4FF", 4, opacity=0.4)
                + asset(f"Ladder/{emblem}", x, top - size * 0.48, size))

    return card("#2F7BFF", step(500, 62, "silver", 96), step(700, 84, "gold", 106), step(600, 122, "elite", 146),
                glint(660, 44, 10), glint(520, 104, 6))


def trade():
    return card("#12B89A", shadow(MOTIF_X, 244, 280), asset("Crates/crate_trade_offer", MOTIF_X, 152, 226),
                item(items.key, 716, 74, 88, 8), item(items.key, 490, 84, 60, -30), glint(648, 40, 8))


def cards():
    fan = (asset(f"Cards/tactic_card_back_{rarity}", x, y, width, turn) for rarity, x, y, width, turn in (
        (2, 520, 156, 124, -17), (3, 680, 156, 124, 17), (5, 600, 138, 152, 0)))
    return card("#3F6BFF", shadow(600, 256, 300), *fan, glint(668, 44, 11), glint(496, 72, 6))


def tactics():
    return card("#1C9CE0", tile(menu.tactics, MOTIF_X, 136, 1.42))


def skins():
    return card("#A23DF0", tile(menu.skins, MOTIF_X - 4, 140, 1.36))


def prize():
    pick = random.Random(3).uniform
    confetti = (placed(pick(450, WIDTH), pick(8, 220), pick(0.7, 1.3), rect(-2, -4, 4, 8, 1, COLOR[color]), turn=pick(0, 180))
                for color in ("accent", "gold", "text", "info") * 9)
    podium = (rect(MOTIF_X - 104, 236, 208, 70, 0, across("#15203E", "#33477A", "#15203E"))
              + ellipse(MOTIF_X, 236, 104, 15, down("#5E74A0", "#2B3B5E"), stroke=COLOR["gold"], stroke_width=2.5))
    return card("#F29A1A", asset("UI/rays", 596, 124, 260, opacity=0.4), *confetti, podium)


def update():
    phone = (rect(-66, -118, 132, 236, 20, down("#5E74A0", "#1C2945")), rect(-60, -112, 120, 224, 15, down("#1A3570", NIGHT)),
             rect(-18, -105, 36, 6, 3, "#070B16"), ellipse(0, -26, 60, 60, soft(COLOR["accent"], 0.6)), menu.mark(0, -26, 0.56, FLAME),
             rect(-42, 56, 84, 10, 5, "#070B16"), rect(-42, 56, 62, 10, 5, COLOR["win"]))
    arrow = (circle(0, 0, 40, down(COLOR["win"], "#0B9C74"), stroke=WHITE, stroke_width=3),
             line("M0 -19V13M-14 0L0 15L14 0", WHITE, 7))
    return card("#10B07E", placed(MOTIF_X - 10, 152, 1.05, *phone, turn=-9), placed(680, 92, 1, *arrow), glint(496, 84, 10), glint(720, 176, 7))


def forum():
    def thread(x, y, color, turn):
        return placed(x, y, 1, rect(-112, -28, 224, 64, 10, "#000", opacity=0.3), rect(-112, -32, 224, 64, 10, down(WHITE, "#D3DDF0")),
                      circle(-80, 0, 20, color), circle(-80, -5, 7), path("M-93 13Q-80 -5 -67 13Q-80 24 -93 13Z"),
                      rect(-50, -16, 104, 10, 5, "#2B3B5E"), rect(-50, 4, 76, 8, 4, "#94A3C2"),
                      path("M84 12C60 -4 72 -20 84 -8C96 -20 108 -4 84 12Z", COLOR["alert"]), turn=turn)

    return card("#2488F0", thread(620, 66, COLOR["button-orange"], 4), thread(574, 138, COLOR["button-green"], -3),
                thread(612, 210, COLOR["button-purple"], 3), glint(488, 70, 9))


def chat():
    def bubble(x, y, scale, paint, *inside, side=1):
        outline = f"M-50 -44H50Q72 -44 72 -22V18Q72 40 50 40H{-14 * side}L{-46 * side} 66L{-40 * side} 40H-50Q-72 40 -72 18V-22Q-72 -44 -50 -44Z"
        return placed(x, y, scale, path(outline, "#000", opacity=0.3, transform="translate(0 5)"), path(outline, paint), *inside)

    voice = (rect(-45 + 14 * bar, -2 - height / 2, 7, height, 3.5, "#7B52F0") for bar, height in enumerate((12, 30, 48, 26, 40, 20, 10)))
    return card("#8A4DF5", bubble(664, 178, 0.95, down(WHITE, "#D3DDF0"), *voice, side=-1),
                bubble(558, 100, 1.2, down("#FFA552", "#F2600A"), menu.mark(0, -2, 0.4, WHITE)),
                bubble(704, 66, 0.46, down(COLOR["win"], "#0B9C74"), *(circle(x, -2, 10) for x in (-32, 0, 32)), side=-1), glint(492, 196, 8))


def alcove():
    """The key crate stands on its disc."""
    width, height, color = 244, 292, "#8A4DF5"
    light, dusk = mix(color, WHITE, 0.5), mix(NIGHT, color, 0.36)
    return placed(0, ALCOVE_MORE, 1, rect(0, -ALCOVE_MORE, width, height, 0, dusk), rect(0, height, width, ALCOVE_MORE, 0, NIGHT),
                  rect(0, 0, width, height, 0, down(dusk, (NIGHT, 1, 0.75), NIGHT)),
                  halftone(226, 10, 170, light), ellipse(122, 104, 170, 130, soft(color, 0.8)),
                  beam(-9, -100, -26, light, 324), beam(253, -100, 26, light, 324), sparks(width, 170, 0, color, 24),
                  ellipse(122, 150, 96, 19, "#0A0F22"), ellipse(122, 145, 96, 19, down("#3A3480", "#1B1C48"), stroke=light, stroke_width=2),
                  shadow(122, 145, 180), rect(0, -ALCOVE_MORE, width, 60, 0, down(NIGHT, (NIGHT, 0))))


def banner(color):
    """Its right part stretches. The token is a picture of its own, to keep its shape."""
    width, height = 160, 92
    return (rect(0, 0, width, height, 0, across(mix(NIGHT, color, 0.26), (mix(NIGHT, color, 0.1), 1, 0.7), NIGHT))
            + path(f"M0 0H98l{-0.36 * height} {height}H0Z", down((color, 0.6), (color, 0.2)))
            + slash(102, 2, height, down((color, 0.9), (color, 0.1))) + halftone(0, 0, 110, mix(color, WHITE, 0.5)))


def make():
    with Folder("Home/cards", density=1.3) as news, Folder("Home", density=1.5) as home:
        for draw in (youth, training, transfer, talents, ladder, trade, cards, tactics, skins, prize, update, forum, chat):
            news.add(draw.__name__, WIDTH, HEIGHT + SKY, draw())
        home.add("alcove", 244, 292 + 2 * ALCOVE_MORE, alcove())
        home.add("frame", 24, 24, frame(), border=9)
        home.add("training", 160, 92, banner("#F2552C"), border=(110, 4, 4, 4))
        home.add("youth", 160, 92, banner("#16B4D8"), border=(110, 4, 4, 4))
        home.add("ladder", 160, 92, banner("#F2A81A"), border=(110, 4, 4, 4))
        home.add("trophy", 200, 240, placed(-82, -2, 1.4, menu.cup()))
    for file in sorted((ASSETS / "Home").rglob("*.png")):
        subprocess.run(["pngquant", "--force", "--speed=1", "--strip", "--output", file, file], check=True)
