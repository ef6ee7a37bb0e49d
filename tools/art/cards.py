"""assets/Cards: the frames and backs of tactic cards, and the maps' pictures behind them."""

import subprocess

from PIL import ImageChops

import places
from brand import LONG_BLADE, SHORT_BLADE
from kit import *
from shapes import inner_edge

WIDTH, HEIGHT = 168, 216
OUTLINE = "M12 0H156L168 12V204L156 216H12L0 204V12Z"
PLATE = 128  # where the window ends and the plate for the name begins
GROUND, ATTACK, DEFENCE = COLOR["ground"], COLOR["side-attack"], COLOR["side-defence"]


def both(*parts):
    return "".join(parts) + group(*parts, transform=f"translate({WIDTH} 0) scale(-1 1)")


def metal(color):
    return diagonal(mix(color, WHITE, 0.65), color, mix(color, GROUND, 0.35), color, mix(color, GROUND, 0.2))


def fitting(outline, color):
    return path(outline, down(mix(color, WHITE, 0.55), color, mix(color, GROUND, 0.25)), stroke=GROUND,
                stroke_width=1.4, paint_order="stroke")


def rim(rarity, color):
    """The card's edge. Every rarity adds a fitting to those of the one before."""
    fittings = ["M0 186L5 191V201L15 211H25L30 216H12L0 204Z", "M0 12L12 0H32L27 5H15L6 14V30L0 36Z",
                "M0 58L7 65V97L0 104Z", "M0 106L9 115V121L22 128L9 135V141L0 150ZM54 0H80L76 5H59Z"]
    glow = blurred(3, line(OUTLINE, color, 4 + 2 * rarity), opacity=0.16 * (rarity - 1))
    return clipped(path(OUTLINE), glow, inner_edge(OUTLINE, GROUND, 3.6), inner_edge(OUTLINE, metal(color), 2.6),
                   both(*(fitting(outline, color) for outline in fittings[:rarity - 1])))


def panels(color, side):
    """The band for the map's name, in the side's colour, and the plate for the card's; between them the map shows."""
    deep = mix(color, GROUND, 0.84)
    hatching = (path(f"M{x} {HEIGHT}l40 -88h5l-40 88Z", color, opacity=0.035) for x in range(-40, WIDTH, 14))
    return clipped(path(OUTLINE), rect(0, 92, WIDTH, 37, 0, down((GROUND, 0), (GROUND, 0.6))),
                   path("M0 0H168V24H150L144 30H24L18 24H0Z", down(mix(side, GROUND, 0.8), mix(side, GROUND, 0.62))),
                   line("M0 24H18L24 30H144L150 24H168", side, 1.4),
                   rect(0, PLATE, WIDTH, HEIGHT - PLATE, 0, down(deep, mix(deep, GROUND, 0.75))), *hatching,
                   rect(0, PLATE - 0.75, WIDTH, 1.5, 0, color))


def tab(half_width, color):
    return path(f"M{84 - half_width} {PLATE}l6 -6H{78 + half_width}l6 6l-6 6H{90 - half_width}Z", GROUND, stroke=color)


def pips(rarity, y, color):
    return "".join(path(f"M{84 + 10 * pip - 5 * (rarity - 1)} {y - 4}l4 4l-4 4l-4 -4Z", mix(color, WHITE, 0.25))
                   for pip in range(rarity))


def attack_frame(rarity, color):
    return panels(color, ATTACK) + rim(rarity, color) + tab(7 + 5 * rarity, color) + pips(rarity, PLATE, color)


def defence_frame():
    """The defenders' cards have no rarity: a shield stands where the pips would."""
    return (panels(DEFENCE, DEFENCE) + rim(1, DEFENCE) + both(fitting("M0 40L5 45V112L0 117Z", DEFENCE))
            + tab(24, DEFENCE) + fitting("M84 119L92 122V128Q92 134 84 137Q76 134 76 128V122Z",
                                         mix(DEFENCE, WHITE, 0.4)))


def back(rarity, color):
    rays = (path("M84 104L76 -60H92Z", color, opacity=0.02 + 0.02 * rarity, transform=f"rotate({angle} 84 104)")
            for angle in range(0, 360, 15))
    badge = "M84 52L130 78V130L84 156L38 130V78Z"
    return (clipped(path(OUTLINE), path(OUTLINE, radial(mix(color, GROUND, 0.55), mix(color, GROUND, 0.9))), *rays)
            + line("M19 12H149L156 19V197L149 204H19L12 197V19Z", color, 0.8, opacity=0.6)
            + blurred(6, path(badge, color), opacity=0.7) + path(badge, down(mix(color, GROUND, 0.8), GROUND))
            + inner_edge(badge, metal(color), 3.5)
            + placed(84 - 104 * 0.46, 58, 0.46, path(SHORT_BLADE, COLOR["text"]), path(LONG_BLADE, metal(color)))
            + pips(rarity, 178, color) + rim(rarity, color))


def cut_to_card(view, side_color):
    """The middle of a view in the card's outline, with a cast of the side's colour."""
    outline = render(WIDTH, HEIGHT, path(OUTLINE))
    half = view.height * WIDTH / HEIGHT / 2
    card = view.resize(outline.size, Image.LANCZOS, (view.width / 2 - half, 0, view.width / 2 + half, view.height))
    card = ImageChops.multiply(card, Image.new("RGBA", card.size, mix(side_color, WHITE, 0.85)))
    card.putalpha(outline.getchannel("A"))
    return card


def make():
    with Folder("Cards") as cards, Folder("Cards/maps", density=1) as maps:
        cards.add("mask", WIDTH, HEIGHT, path(OUTLINE))
        cards.add("frame_ct", WIDTH, HEIGHT, defence_frame())
        for rarity, color in RARITIES.items():
            cards.add(f"frame_t_{rarity}", WIDTH, HEIGHT, attack_frame(rarity, color))
            cards.add(f"tactic_card_frame_{rarity}", WIDTH, HEIGHT, panels(color, color), rim(rarity, color))
            cards.add(f"tactic_card_back_{rarity}", WIDTH, HEIGHT, back(rarity, color))
        cards.add("skill_holder", 36, 36, rect(1, 1, 34, 34, 7, GROUND, fill_opacity=0.86, stroke=COLOR["line-strong"]))
        cards.add("risk_passed", 24, 24, circle(12, 12, 7))
        cards.add("risk_current", 24, 24, circle(12, 12, 7), circle(12, 12, 10.5, "none", stroke=WHITE, stroke_width=2))
        cards.add("risk_ahead", 24, 24, circle(12, 12, 6, "none", stroke=WHITE, stroke_width=2, opacity=0.4))

        for key, view in places.views():
            save(view.resize((places.WIDTH, places.HEIGHT), Image.LANCZOS),
                 maps.directory / f"modal_bg_blurred_{key}.png")
            for side, color in (("t", ATTACK), ("ct", DEFENCE)):
                save(cut_to_card(view, color), cards.directory / f"tactic_card_bg_{side}_{key}.png")
    views = [*maps.directory.glob("*.png"), *cards.directory.glob("tactic_card_bg_*.png")]
    subprocess.run(["pngquant", "--force", "--ext", ".png", "--speed=1", "--strip", *views], check=True)
