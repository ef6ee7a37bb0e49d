"""assets/Tiles: what a skin's tile is made of."""

from kit import *


def header(rarity, color):
    """A band for a white name. Its pips count the rarity, so that it isn't told by colour alone."""
    band = "M0 28V8Q0 0 8 0H152Q160 0 160 8V28Z"
    deep = mix(color, COLOR["ground"], 0.68)
    pips = (path(f"M{149 - 7 * pip} 8h4l-4 11h-4Z", color) for pip in range(rarity))
    return clipped(path(band), path(band, across((deep, 1, 0), (deep, 1, 0.1),
                                                 (mix(color, COLOR["glass"], 0.86), 1, 0.7))),
                   rect(0, 0, 160, 13, 0, down((WHITE, 0.1), (WHITE, 0))), rect(0, 26, 160, 2, 0, color), *pips)


def steps(tiles):
    outlines = {"start": (24, 10, "M3 1H23.5L20 9H3Q0.5 9 0.5 6.5V3.5Q0.5 1 3 1Z"),
                "mid": (24, 10, "M4 1H23.5L20 9H0.5Z"),
                "star": (20, 20, "M10 0.8L12.9 6.7L19.4 7.6L14.7 12.2L15.8 18.6L10 15.6L4.2 18.6L5.3 12.2L0.6 7.6L7.1 6.7Z")}
    for name, (width, height, outline) in outlines.items():
        tiles.add(f"step_{name}_empty", width, height, path(outline, opacity=0.22))
        tiles.add(f"step_{name}_filled", width, height, path(outline, down(WHITE, grey(0.8))))


def make():
    with Folder("Tiles") as tiles:
        for rarity, color in RARITIES.items():
            tiles.add(f"header_{rarity}", 160, 28, header(rarity, color), border=(10, 0, 46, 0))
        steps(tiles)
        for name, width, height in (("shadow", 160, 24), ("shadow_small", 88, 20), ("shadow_blob", 64, 64)):
            fading = radial(*(("#000", (1 - (step / 10) ** 2) ** 2) for step in range(11)))
            tiles.add(name, width, height, ellipse(width / 2, height / 2, width / 2, height / 2, fading))
        tiles.add("glow", 160, 96, ellipse(80, 48, 80, 48, soft(WHITE)))
