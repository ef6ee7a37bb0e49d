"""The badges of the seven rarities that profile frames know, and the crates that the game's five don't give."""

import math
import subprocess

from PIL import Image, ImageOps

from kit import ASSETS, COLOR, WHITE, Folder, circle, down, line, mix, path, polygon, save

COLORS = {"common": COLOR["rarity-common"], "uncommon": COLOR["rarity-uncommon"], "rare": COLOR["rarity-rare"],
          "super-rare": COLOR["rarity-exceptional"], "epic": COLOR["rarity-epic"], "legendary": COLOR["rarity-legendary"],
          "mythical": COLOR["rarity-mythical"]}
SIZE = 48


def gem(color, corners, radius):
    """Each rarity has one corner more."""
    def ring(reach):
        turns = (2 * math.pi * corner / corners for corner in range(corners))
        return [(SIZE / 2 + reach * math.sin(turn), SIZE / 2 - reach * math.cos(turn)) for turn in turns]

    outer, inner = ring(radius), ring(radius * 0.55)
    facets = "".join(f"M{x} {y}L{to_x} {to_y}" for (x, y), (to_x, to_y) in zip(outer, inner))
    return (line(polygon(outer), COLOR["ground"], 3), path(polygon(outer), down(color, mix(color, COLOR["ground"], 0.45))),
            line(facets, WHITE, 0.8, opacity=0.5), path(polygon(inner), down(mix(color, WHITE, 0.6), color)))


def dyed_crate(name, color):
    crate = Image.open(ASSETS / "Crates/crate_standard_legendary.png").convert("RGBA")
    dyed = ImageOps.colorize(crate.convert("L"), COLOR["ground"], mix(color, WHITE, 0.7), mid=color, midpoint=150)
    dyed.putalpha(crate.getchannel("A"))
    file = ASSETS / "Rarities" / f"{name}.png"
    save(dyed, file)
    subprocess.run(["pngquant", "--force", "--quality=70-95", "--output", file, file], check=True)


def make():
    with Folder("Rarities") as folder:
        for corners, (name, color) in enumerate(COLORS.items(), 3):
            folder.add(name, SIZE, SIZE, *gem(color, corners, 22))
            folder.add(f"{name}-framed", SIZE, SIZE, circle(SIZE / 2, SIZE / 2, 22, COLOR["well"], stroke=color, stroke_width=3),
                       *gem(color, corners, 15))
        for name, color in (("epic", COLORS["epic"]), ("mythical", COLORS["mythical"]), ("empty", COLOR["line"])):
            dyed_crate(f"crate-{name}", color)
