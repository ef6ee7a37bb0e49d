"""assets/Achievements and assets/Trade: the achievements' frames and medals, the trade offers' icons, the trade-up's case."""

import math
import subprocess

from kit import *
from items import DARK, glint

METALS = {"bronze": COLOR["bronze"], "silver": COLOR["silver"], "gold": COLOR["gold"]}


def around(corners, radius, x=48, y=48):
    turns = (2 * math.pi * corner / corners for corner in range(corners))
    return [(x + radius * math.sin(turn), y - radius * math.cos(turn)) for turn in turns]


def star(x, y, size, fill, **attributes):
    points = (around(10, size * (1, 0.46)[corner % 2], x, y)[corner] for corner in range(10))
    return path(polygon(points), fill, stroke_linejoin="round", **attributes)


def sheen(metal):
    return diagonal(mix(metal, WHITE, 0.65), metal, mix(metal, DARK, 0.55))


def frame(level):
    """A hexagon around an icon. Its stars count the levels reached."""
    metal = [COLOR["line-strong"], *METALS.values()][level]

    def plate(radius, paint):
        return path(polygon(around(6, radius, y=46)), paint, stroke=paint, stroke_width=5, stroke_linejoin="round")

    stars = (star(48 + 17 * place - 8.5 * (level - 1), 85, 8.5, mix(metal, WHITE, 0.35), stroke=DARK, stroke_width=4,
                  paint_order="stroke") for place in range(level))
    return [plate(43, sheen(metal)), plate(37, down(COLOR["well"], mix(metal, COLOR["well"], 0.72))), *stars]


def medal(metal):
    ribbon = path("M22 2H42L58 40L42 48Z", COLOR["button-blue"]) + path("M74 2H54L38 40L54 48Z", COLOR["button-orange"])
    return [ribbon, circle(48, 64, 30, mix(metal, DARK, 0.7)), circle(48, 62, 30, sheen(metal)),
            circle(48, 62, 22, down(mix(metal, DARK, 0.5), mix(metal, DARK, 0.15))),
            star(48, 63, 17, mix(metal, WHITE, 0.7)), glint(28, 44, 7)]


def foam_case(width, height):
    """The open case in which ten weapons lie."""
    return [rect(0, 0, width, height, 14, down("#4A587C", "#1B2440")), rect(2, 2, width - 4, height - 4, 12, "#0C1224"),
            rect(7, 7, width - 14, height - 14, 8, down("#232C49", "#171E36"))]


def recess(width, height):
    """One weapon's place in it."""
    size = (width, height - 1.5)
    return [rect(0, 1.5, *size, 12, "#46537A"),
            rect(0, 0, *size, 12, down(("#05080F", 1, 0), ("#182040", 1, 0.2), ("#2A3560", 1, 1)))]


def in_green(picture):
    """One picture stands for crates of all rarities, so it has the trade offers' colour and none of theirs."""
    _, saturation, value = picture.convert("RGB").convert("HSV").split()
    green = Image.merge("HSV", [Image.new("L", picture.size, 117), saturation, value.point(lambda light: light * 0.8)])
    return Image.merge("RGBA", [*green.convert("RGB").split(), picture.getchannel("A")])


def offer_icons(folder):
    """Cut from the pictures of the things themselves."""
    sources = {"crate": "Crates/crate_trade_offer", "tactic_crate": "Crates/crate_tactics_uncommon",
               "skin_crate": "Crates/crate_skin_uncommon", "tactic_card": "Icons/large/card"}
    for name, source in sources.items():
        picture = Image.open(ASSETS / f"{source}.png").convert("RGBA").resize((256, 256), Image.LANCZOS)
        if name in ("tactic_crate", "skin_crate"):
            picture = in_green(picture)
        save(picture, folder.directory / f"trade_offers_{name}.png")
    rifle = ("M2 52L22 46H30L33 42H62L64 44H80V39H83V44H95V48H82L79 52H58Q59 64 67 71L59 76Q50 66 49 54H44L43 58H37"
             "L33 69H25L29 54H23L5 66Z")
    stripes = (path(f"M{x} 30l-14 52h7l14 -52Z", COLOR["gold"]) for x in (18, 46, 74))
    painted = clipped(path(rifle), rect(0, 30, 96, 52, 0, across(COLOR["credits"], "#FF4FA0", COLOR["accent"])), *stripes,
                      rect(0, 30, 96, 52, 0, down((WHITE, 0.55, 0.2), (WHITE, 0, 0.4), (DARK, 0.5, 1))))
    folder.add("trade_offers_skin", 128, 128,
               placed(-14, 29, 1.26, path(rifle, DARK, stroke=DARK, stroke_width=4, stroke_linejoin="round"), painted,
                      turn=-24), glint(34, 38, 11), glint(104, 84, 7))


def make():
    with Folder("Achievements") as folder:
        for level in range(4):
            folder.add(f"frame_{level}", 96, 96, *frame(level))
        for name, metal in METALS.items():
            folder.add(f"medal_{name}", 96, 96, *medal(metal))
    with Folder("Trade") as folder:
        offer_icons(folder)
    with Folder("Trade/stand", density=1.5) as folder:
        folder.add("case", 48, 272, *foam_case(48, 272), border=(16, 0, 16, 0))
        folder.add("recess", 48, 118, *recess(48, 118), border=(16, 0, 16, 0))
    subprocess.run(["pngquant", "--force", "--ext", ".png", "--strip", *(ASSETS / "Trade").rglob("*.png")], check=True)
