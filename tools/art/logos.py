"""assets/Logo and assets/TeamLogos: the layers of a team's crest, in greys for its colour ramp.

Stored logos point into these lists, so they only ever grow at the end.
"""

import math

from cel import INK, TONE, Drawing, curves, stroked
from kit import *

SIZE = 512
MASCOTS = """wolf eagle skull knight lion dragon bull cobra shark owl tiger samurai bear phoenix reaper ram spartan
kraken gorilla ninja boar robot viking spider""".split()

# Each ramp's shadow, the team's colour, and its light.
RAMPS = [
    ("#8A0F22", "#E8232F", "#FF8CA6"),  # red; shirts show its light, so that is no complexion
    ("#12369A", "#1F6BFF", "#7FD4FF"),  # blue
    ("#9C5A06", "#FFB70F", "#FFE98A"),  # gold
    ("#0B5E2E", "#17A844", "#A5EE78"),  # green
    ("#45179A", "#8B3DF5", "#DFA8FF"),  # violet
    ("#9E2E05", "#FF6A0D", "#FFCB66"),  # orange
    ("#06607F", "#10C4E8", "#A8F6FF"),  # cyan
    ("#951160", "#FF3D9E", "#FFB5DA"),  # pink
    ("#3F7008", "#9BE012", "#E8FF8C"),  # lime
    ("#39445A", "#7A89A6", "#C6D1E4"),  # steel
    ("#05504E", "#0CA38E", "#FFD98C"),  # teal and sand
    ("#4D0A24", "#921640", "#F5C35C"),  # wine and gold
    ("#171F55", "#2F3F9E", "#FFA347"),  # navy and amber
    ("#4F2C15", "#9A5E2E", "#EBC795"),  # bronze
    ("#22252C", "#41464F", "#FF5A55"),  # charcoal and red
    ("#540F72", "#B21FC9", "#7CF5D8"),  # magenta and mint
]


def ramp(shadow, color, light):
    """The 256 colours that the greys stand for."""
    stops = {0: mix("#05060C", shadow, 0.08), 0.16: mix("#0B0E1A", shadow, 0.42), 0.3: shadow, 0.5: color,
             0.66: mix(mix(color, light, 0.25), WHITE, 0.14), 0.73: light, 0.76: light,
             0.87: mix(light, "#EEF1F8", 0.72), 1: WHITE}
    channels = np.array([list(bytes.fromhex(stop[1:])) for stop in stops.values()]).T
    return np.stack([np.interp(np.linspace(0, 1, 256), list(stops), c) for c in channels], 1).round().astype(np.uint8)


def symmetric(half):
    run = curves(half)[0]
    return polygon([*run, *(run * (-1, 1))[-2:0:-1]])


def around(count, *corners):
    """An outline that repeats its corners, each (share of one turn's part, radius), so many times."""
    turns = ((2 * math.pi * (index + share) / count, radius) for index in range(count) for share, radius in corners)
    return polygon((radius * math.sin(angle), -radius * math.cos(angle)) for angle, radius in turns)


# From -100 to 100: the outline of the field with its border, and what stands behind it.
SHAPES = [
    (symmetric("0 -90 Q36 -74 76 -74 L76 8 Q72 62 0 91"), ""),
    (around(96, (0, 87)), ""),
    (around(6, (0, 91)), ""),
    (symmetric("0 -90 L90 0 L0 90"), ""),
    (symmetric("0 -70 L80 -70 L89 -54 L9 88 L0 88"), ""),
    (symmetric("0 -80 L58 -64 L58 30 Q48 68 0 90"),
     symmetric("0 -40 L56 -52 L92 -76 Q94 -50 78 -34 L92 -38 Q90 -16 74 -6 L86 -6 Q82 14 66 22 L76 26 L56 46 L0 46")),
    (symmetric("0 -76 L68 -76 L68 56 L0 90"), symmetric("0 -88 L80 -88 L88 -80 L80 -72 L0 -72")),
    (around(96, (0, 76)), around(12, (-0.3, 76), (-0.19, 91), (0.19, 91), (0.3, 76))),
    (symmetric("0 -90 Q14 -70 36 -68 Q60 -68 80 -84 Q70 -46 86 -14 Q70 -4 72 16 Q74 34 78 44 Q28 58 0 90"), ""),
    (around(8, (0.5, 76)), around(16, (0, 92), (0.5, 70))),
]
BORDER = 11


def square(*parts):
    return render(200, 200, placed(100, 100, 1, *parts), SIZE / 200)


def shape(outline, behind):
    """A bevelled border in the team's colour and a light pin line around a dark field."""
    def two_faced(outline, lit, shaded):
        return clipped(path(outline), rect(-100, -100, 200, 200, 0, lit), rect(0, -100, 100, 200, 0, shaded))

    def band(paint, depth):
        return path(outline, "none", stroke=paint, stroke_width=2 * depth, stroke_miterlimit=8)

    metal = across((TONE["bright"], 1, 0), (grey(0.54), 1, 0.5), (grey(0.44), 1, 0.5), (grey(0.4), 1, 1))
    backing = stroked(behind, INK, 3.5) + two_faced(behind, grey(0.56), grey(0.42)) if behind else ""
    return (backing + stroked(outline, INK, 3.5) + path(outline, down(grey(0.2), grey(0.1)))
            + clipped(path(outline), band(INK, BORDER), band(metal, 7.5), band(TONE["light"], 1.6)))


def mask(outline):
    return masked(path(outline) + path(outline, "none", stroke="#000", stroke_width=2 * BORDER, stroke_miterlimit=8),
                  rect(-100, -100, 200, 200))


def tiled(width, height, tile):
    return "".join(placed(x, y, 1, tile) for x in np.arange(-100 - width, 101, width)
                   for y in np.arange(-100 - height, 101, height))


def patterns():
    """Each repeats without a seam."""
    paint = grey(0.28)
    return [
        tiled(25, 200, rect(6.25, 0, 12.5, 201, 0, paint)),
        tiled(25, 25, path("M0 25L25 0H35L10 25Z", paint, stroke=paint, stroke_width=0.3)),
        tiled(50, 25, path("M0 0L25 16L50 0V10L25 26L0 10Z", paint, stroke=paint, stroke_width=0.3)),
        tiled(25, 40, line("M12.5 0L25 7V20L12.5 27L0 20V7ZM12.5 27V40", paint, 2.6)),
        tiled(25, 40, path("M12.5 0L25 20L12.5 40L0 20Z", paint)),
        tiled(20, 20, circle(5, 5, 4, paint) + circle(15, 15, 4, paint)),
    ]


def mascot(name):
    return Drawing(HERE / "mascots" / f"{name}.txt").svg()


def colored(picture, colors):
    pixels = np.array(picture)
    pixels[..., :3] = colors[pixels[..., 0]]
    return Image.fromarray(pixels)


def crest(shape_index, emblem, colors):
    return colored(square(shape(*SHAPES[shape_index]), emblem), ramp(*colors))


def fallback():
    """A plain steel shield with a star: nobody's crest."""
    star = around(5, (0, 40), (0.5, 17))
    facets = (path("M0 0V-40L10 -13.8Z", TONE["bright"], transform=f"rotate({72 * point})") for point in range(5))
    return crest(0, stroked(star, INK, 4) + path(star, TONE["pale"]) + "".join(facets), RAMPS[9])


def make():
    layers = {
        "Illustrations/illustration": [mascot(name) for name in MASCOTS],
        "Shapes/shape": [shape(*outlines) for outlines in SHAPES],
        "Masks/mask": [mask(outline) for outline, _ in SHAPES],
        "Patterns/pattern": patterns(),
    }
    for stem, drawings in layers.items():
        save_numbered(f"Logo/{stem}", [Image.new("RGBA", (4, 4)), *map(square, drawings)], listed="Masks" not in stem)
    strips = (Image.fromarray(np.tile(ramp(*colors), (16, 1, 1))).convert("RGBA") for colors in RAMPS)
    save_numbered("Logo/Colours/logo_gradient", strips, first=1)

    save(fallback(), ASSETS / "Logo/fallbackLogo.png")
    for number, (outline, name, colors) in enumerate(((0, "wolf", 1), (1, "lion", 2), (2, "dragon", 0)), 1):
        picture = crest(outline, placed(0, -2, 0.86, mascot(name)), RAMPS[colors])
        save(picture.resize((256, 256), Image.LANCZOS), ASSETS / f"TeamLogos/logo_{number}.png")
