"""assets/Ladder: the emblems of the seven leagues, each drawn 96 units square, and the search's radar."""

import math

from kit import *

DARK = "#080C1A"
SHIELD = "M48 14L72 23V52Q72 68 48 84Q24 68 24 52V23Z"
GEM = "M48 12L74 30V62L48 86L22 62V30Z"
STAR = "M48 30L52.7 41.5L65 42.4L55.6 50.5L58.6 62.6L48 56L37.4 62.6L40.4 50.5L31 42.4L43.3 41.5Z"
CHEVRON = "M48 36L63 47V58L48 47L33 58V47Z"
CHEVRONS = "M48 28L63 39V49L48 38L33 49V39ZM48 45L61 54.5V63L48 54.5L35 63V54.5Z"
BRILLIANT = "M39 34H57L65 45L48 66L31 45Z"
CROWN = "M32 21L29 5L40 12L48 1L56 12L67 5L64 21Z"


def emblem(color, deep, outline, mark, feathers=0, crowned=False):
    """Each league adds something to the one below, so that none is told by colour alone."""
    metal = diagonal(mix(color, WHITE, 0.8), color, mix(color, deep, 0.6))

    def edged(shape, paint):
        return path(shape, DARK, stroke=DARK, stroke_width=3, stroke_linejoin="round") + path(shape, paint)

    wing = "".join(edged(f"M34 {56 - 11 * step + 4 * feathers}L{14 - 4 * step} {46 - 14 * step + 4 * feathers}"
                         f"Q{15 - 4 * step} {61 - 14 * step + 4 * feathers} 34 {67 - 11 * step + 4 * feathers}Z", metal)
                   for step in range(feathers))
    field = placed(48 * 0.22, 48 * 0.22, 0.78, path(outline, down(mix(deep, DARK, 0.45), mix(color, deep, 0.65))))
    return (wing + group(wing, transform="translate(96 0) scale(-1 1)") + (edged(CROWN, metal) if crowned else "")
            + edged(outline, metal) + field + path(mark, DARK, opacity=0.5, transform="translate(0 2)")
            + path(mark, down(WHITE, mix(color, WHITE, 0.25)))
            + clipped(path(outline), path("M0 0H66L30 96H0Z", opacity=0.09)))


def radar():
    rings = (circle(48, 48, radius, "none", stroke=WHITE, stroke_width=1, opacity=0.4) for radius in (16, 31))
    return (circle(48, 48, 46, radial((WHITE, 0.04), (WHITE, 0.2)), stroke=WHITE, stroke_width=2) + "".join(rings)
            + line("M48 3V93M3 48H93", WHITE, 1, opacity=0.25))


def sweep():
    """Its bright edge leads when it turns clockwise."""
    def rim(degrees):
        return 48 + 45 * math.sin(math.radians(degrees)), 48 - 45 * math.cos(math.radians(degrees))

    trail = (path(polygon([(48, 48)] + [rim(-angle) for angle in range(0, reach + 1, 2)]), opacity=0.028)
             for reach in range(4, 120, 4))
    return "".join(trail) + line("M48 48V3", WHITE, 2) + circle(48, 48, 3)


def make():
    leagues = {"bronze": emblem(COLOR["bronze"], "#5C2A0C", SHIELD, CHEVRON),
               "silver": emblem(COLOR["silver"], "#3C4A6B", SHIELD, CHEVRONS, 1),
               "gold": emblem(COLOR["gold"], "#8A4A00", SHIELD, STAR, 2),
               "platinum": emblem("#7FF0DC", "#0A5560", GEM, STAR, 2),
               "diamond": emblem("#7CC4FF", "#1634A0", GEM, BRILLIANT, 3),
               "master": emblem(COLOR["rarity-rare"], "#43158F", GEM, BRILLIANT, 3, crowned=True),
               "elite": emblem("#FFB84A", "#B3200A", GEM, STAR, 4, crowned=True)}
    with Folder("Ladder") as folder:
        for name, picture in leagues.items():
            folder.add(name, 96, 96, placed(0, 3, 1, picture))
        folder.add("radar", 96, 96, radar())
        folder.add("sweep", 96, 96, sweep())
