"""Each collection's own paint. The easel's z runs around the chest and its y up the front and on over the lid."""
import numpy as np

from armoury.easel import lightning, star
from paint import gradient
from shapes import step


def vanguard(easel):
    """Field camouflage under golden chevrons."""
    easel.paint("5C7840")
    for seed, colour in enumerate(("8C9C5C", "34502C", "22341F")):
        easel.paint(colour, step(0.58, 0.595, easel.clouds(64, 3, seed, stretch=1.7)))
    for height in (440, 540, 640):
        chevron = easel.y - height - np.abs(easel.z) * 0.5
        easel.inlay(
            easel.gold(200),
            lambda grown: easel.line(chevron, 50 + 2 * grown) * easel.below(np.abs(easel.z) - 190 - grown),
            "1A2814",
            8,
        )


def false_flag(easel):
    """Dazzle stripes, in two colours that swap at the middle."""
    own, crack, offset = easel.cells(46)
    stripes = (offset[:, 0] * np.cos(own * 9) + offset[:, 1] * np.sin(own * 9)) % 70 - 35
    easel.paint(gradient((easel.z + 40) / 80, "14B8A8", "E8ECF4"))
    easel.paint(gradient((easel.z + 40) / 80, "101830", "4A28A0"), easel.line(stripes, 36))
    easel.paint("101830", easel.line(crack, 7))


def cataclysm(easel):
    """Crust over lava, which breaks open towards the floor."""
    _, crack, _ = easel.cells(170)
    heat = np.exp(-crack / (6 + 16 * step(600, 60, easel.y))) + 0.3 * (easel.clouds(22, 2) - 0.5)
    easel.paint(gradient(heat, "2A2028", "48201C", "B01C10", "FF5A0C", "FFB828", "FFF0A8"))


def renegade(easel):
    """Sprayed over, and the paint has run."""
    easel.paint(gradient(easel.clouds(160, 3), "28104C", "6420B0"))
    scrawls = [line for start in easel.scattered(26) for line in lightning(easel.random, start, start + (260, 150), 0)]
    easel.inlay("28F0D0", lambda grown: easel.shapes(strokes=scrawls, width=12, grown=grown), "140824", 6)
    drips = [
        [(z, 620), (z, easel.random.uniform(430, 580) if z % 3 else easel.random.uniform(120, 300))]
        for z in range(-900, 900, 58)
    ]
    ends = [star(line[1], 19, 8, 1) for line in drips]
    easel.paint("FF2C94", np.maximum(easel.shapes(ends, drips, 28), easel.below(590 - easel.y)))
    easel.paint(
        "E8FF3C", easel.shapes([star(at, easel.random.uniform(10, 34), 5, 0.45, at[0]) for at in easel.scattered(60)])
    )
