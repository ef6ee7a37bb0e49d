"""assets/Icons: currencies and rewards in full colour, each drawn 96 units square."""

import math
from functools import partial

from kit import *
from icons import glyph

DARK = "#060914"


def regular(corners, radius, turn=0):
    angles = (math.radians(turn + 360 * corner / corners) for corner in range(corners))
    return [(48 + radius * math.sin(a), 46 - radius * math.cos(a)) for a in angles]


def star(outer, inner):
    return polygon(point for pair in zip(regular(5, outer), regular(5, inner, 36)) for point in pair)


def glint(x, y, size):
    return path("M0 -8Q1 -1 8 0Q1 1 0 8Q-1 1 -8 0Q-1 -1 0 -8Z", transform=f"translate({x} {y}) scale({size / 8})")


def token(color, deep, corners, turn, radius, mark):
    """A thick coin. Each kind has its own outline, so that none is told by colour alone."""
    def plate(size, paint, **attributes):
        return path(polygon(regular(corners, size, turn)), paint, stroke=paint, stroke_width=6,
                    stroke_linejoin="round", **attributes)

    return (plate(radius, mix(color, deep, 0.85), transform="translate(0 5)")
            + plate(radius, diagonal(mix(color, WHITE, 0.7), color, mix(color, deep, 0.35)))
            + plate(radius - 8, down(deep, mix(color, deep, 0.5)))
            + group(mark(mix(deep, DARK, 0.3)), transform="translate(0 2.5)")
            + mark(mix(color, WHITE, 0.72)) + glint(23, 19, 8))


def youth_token():
    return token(COLOR["youth"], "#04527A", 6, 0, 42, lambda paint: path(
        star(22, 10.5), paint, stroke=paint, stroke_width=3, stroke_linejoin="round"))


def ladder_token():
    return token(COLOR["ladder"], "#9A4A00", 48, 0, 41, lambda paint: path(
        "M48 22L68 38V49L48 33L28 49V38ZM48 41L68 57V68L48 52L28 68V57Z", paint))


def training_token():
    return token(COLOR["training"], "#9C1A12", 8, 22.5, 43,
                 lambda paint: path("M54 19L31 50H45L41 73L65 41H51Z", paint))


def ranked_token(rarity, corners, turn, radius, mark):
    """A token in a rarity's colour, which its pips count."""
    color = RARITIES[rarity]
    pips = (path(f"M{48 + 12 * pip - 6 * (rarity - 1)} 77l6 7l-6 7l-6 -7Z", mix(color, WHITE, 0.7), stroke=DARK,
                 stroke_width=4, stroke_linejoin="round", paint_order="stroke") for pip in range(rarity))
    return token(color, mix(color, DARK, 0.72), corners, turn, radius, mark) + "".join(pips)


def skin_token(rarity):
    return ranked_token(rarity, 5, 0, 43, lambda paint: path(
        "M27 33H31V31H34V33H64V31H67V33H70V43H56V51H44L41 64H29L33 45L27 41ZM46 43L45 48H53V43Z", paint,
        fill_rule="evenodd"))


def card_token(rarity):
    return ranked_token(rarity, 4, 45, 48, lambda paint: (
        path("M28 31L37 29V64L35 65Z", paint, opacity=0.65)
        + path("M44 25H64L68 29V63L64 67H44L40 63V29ZM54 35L46 46L54 57L62 46Z", paint, fill_rule="evenodd")))


def cash():
    green = COLOR["cash"]

    def note(paint):
        return rect(6, 24, 84, 46, 5, paint)

    ink = mix(green, DARK, 0.62)
    face = (note(diagonal(mix(green, WHITE, 0.55), green, mix(green, DARK, 0.2)))
            + line("M19 30H77Q77 37 84 37V57Q77 57 77 64H19Q19 57 12 57V37Q19 37 19 30Z", ink, 2.2)
            + circle(48, 47, 19, ink) + circle(21, 47, 3, ink) + circle(75, 47, 3, ink)
            + text(48, 57.5, 30, "$", mix(green, WHITE, 0.7)))
    under = (group(note(mix(green, DARK, shade)), transform=f"translate(0 {drop})")
             for drop, shade in ((13, 0.55), (9.5, 0.25), (7, 0.6), (3.5, 0.3)))
    return group(*under, face, transform="translate(1 -1) scale(0.94) rotate(-14 48 52)") + glint(78, 18, 8)


def credits():
    violet = "#A366FF"
    facets = (("M26 14H70L92 39L48 88L4 39Z", violet), ("M26 14L31 39H4Z", mix(violet, WHITE, 0.45)),
              ("M26 14H48L31 39Z", mix(violet, WHITE, 0.7)), ("M48 14L65 39H31Z", mix(violet, WHITE, 0.4)),
              ("M48 14H70L65 39Z", mix(violet, WHITE, 0.58)), ("M70 14L92 39H65Z", mix(violet, WHITE, 0.12)),
              ("M4 39H31L48 88Z", down(violet, mix(violet, DARK, 0.3))),
              ("M31 39H65L48 88Z", down(mix(violet, WHITE, 0.18), mix(violet, DARK, 0.15))),
              ("M65 39H92L48 88Z", down(mix(violet, DARK, 0.35), mix(violet, DARK, 0.5))))
    return "".join(path(*facet) for facet in facets) + line("M6 39H90", WHITE, 1, opacity=0.5) + glint(25, 15, 10)


def crate():
    orange = down("#FFA552", "#F2600A")
    ribs = (rect(x, 52, 3, 22, 1.5, "#18233D") for x in (11, 82))
    straps = (path(f"M{x + lean} 17h8L{x + 9} 32h-9Z", "#FFBC7D") + rect(x, 32, 9, 52, 0, orange)
              + rect(x - 2, 39, 13, 15, 2.5, down(WHITE, "#8FA0C2")) + rect(x + 2, 46, 5, 4, 1, "#27344F")
              for x, lean in ((20, 6), (67, -5)))
    return (rect(6, 42, 84, 42, 5, down("#3C5080", "#222F4F")) + "".join(ribs) + rect(6, 77, 84, 7, 3, "#1A2542")
            + path("M17 17H79Q81 17 82 19L93 34H3L14 19Q15 17 17 17Z", down("#6F87BA", "#8AA1D0"))
            + rect(3, 32, 90, 14, 3, down("#566D9F", "#3A4D7A")) + rect(7, 46, 82, 2.5, 0, "#FFD9A0")
            + rect(7, 48, 82, 10, 0, down((COLOR["accent"], 0.55), (COLOR["accent"], 0))) + "".join(straps)
            + path("M37 56h7l4 9l4 -9h7l-8 17h-6Z", COLOR["text"]))


def key():
    gold = COLOR["gold"]
    outline = ("M48 -4L68 7V30L55 38V91L48 99L41 91V86H31V78H41V73H27V64H41V38L28 30V7Z"
               "M48 9L39.5 14V23L48 28L56.5 23V14Z")

    def body(paint, drop):
        return group(path(outline, paint, fill_rule="evenodd"), transform=f"translate(0 {drop}) rotate(45 48 48)")

    return (body(mix(gold, "#7A3000", 0.7), 5) + body(across("#FFF3C2", gold, "#F0A11C"), 0)
            + line("M49 44V86", "#B8720E", 2.5, transform="rotate(45 48 48)") + glint(60, 9, 8))


def card():
    def sheet(edge, face):
        return rect(21, 9, 54, 76, 7, edge) + rect(24.5, 12.5, 47, 69, 4, face)

    front = (sheet(diagonal(WHITE, "#8FC4FF"), down("#2F7DF0", "#15337A"))
             + group(glyph("strategy", "bold"), fill=WHITE, transform="translate(27.5 18) scale(0.16)")
             + rect(31, 65, 34, 4, 2, COLOR["accent"]) + rect(37, 72, 22, 3, 1.5, "#8FC4FF"))
    return (group(sheet("#5E74A0", "#1C2945"), transform="translate(-7 2) rotate(-13 48 48)")
            + group(front, transform="translate(7 1) rotate(8 48 48)"))


ITEMS = {"cash": cash, "credits": credits, "youth-token": youth_token, "ladder-token": ladder_token,
         "training-token": training_token, "crate": crate, "key": key, "card": card}
ITEMS |= {f"{kind}-token-{rarity}": partial(draw, rarity)
          for kind, draw in (("skin", skin_token), ("card", card_token)) for rarity in RARITIES}
# By the number in a text's <sprite=n>.
INLINE = [ladder_token, credits, youth_token, training_token, cash]


def add(folder, name, size, draw):
    folder.add(name, size, size, group(draw(), transform=f"scale({size / 96})"))


def make():
    with Folder("Icons") as small, Folder("Icons/large") as large, Folder("Icons/inline") as inline:
        for name, draw in ITEMS.items():
            add(small, name, 48, draw)
            add(large, name, 160, draw)
        for number, draw in enumerate(INLINE):
            add(inline, number, 32, draw)
