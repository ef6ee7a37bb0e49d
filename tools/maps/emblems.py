"""assets/Maps/emblem_<key>: a badge for each map that shows its landmark."""

from kit import *
from plans import TINTS

SIZE = 128
BADGE = "M64 4L116 30V84Q116 92 109 97L64 124L19 97Q12 92 12 84V30Z"
INK, LIGHT = "#101626", "#F6F8FC"


def cache():
    arm = line("M0 0V-17M-5 -15L0 -10L5 -15", LIGHT, 2.6)
    return ("#1D3F78", "#8FC0F0",
            path("M0 84L26 56L44 72L88 66L104 52L128 80V128H0Z", "#C9DDF5"),
            *(placed(64, 36, 1, arm, turn=turn) for turn in range(0, 360, 60)),
            path("M32 74L64 58L96 74V104H32Z", "#22344F"), line("M29 74L64 57L99 74", LIGHT, 5),
            rect(52, 78, 24, 26, 1, "#FFC857"), path("M0 98Q64 92 128 98V128H0Z", LIGHT))


def dust2():
    return ("#2F7FC0", "#FFE2A8", circle(90, 40, 10, "#FFF6DC"),
            path("M0 48H26V60H40V74H92V64H106V54H128V128H0Z", "#B9743C"), rect(0, 94, 128, 34, 0, "#7A4524"),
            line("M70 72L52 38L32 60", INK, 10), line("M70 72L52 38L32 60", "#FFC21F", 6),
            path("M24 58H38L42 76Q24 78 24 58Z", INK),
            path("M60 84V60H78L82 70H98V84Z", "#FFC21F", stroke=INK, stroke_width=2), rect(64, 64, 11, 9, 1, INK),
            rect(54, 85, 48, 12, 6, INK), *(circle(x, 91, 2.6, "#C9B79C") for x in (61, 72, 84, 95)))


def inferno():
    ladle = path("M-20 -18H20L15 16Q0 22 -15 16Z", INK) + rect(-23, -21, 46, 7, 2, "#4A3038")
    return ("#2A1030", "#E8501E", circle(48, 98, 50, soft("#FFD24A")), line("M80 8V48", INK, 4),
            line("M52 54Q44 62 46 100", "#FFB020", 9), line("M52 54Q44 62 46 100", "#FFF6C8", 4),
            placed(78, 50, 1, ladle, circle(0, -2, 4, "#E8805A"), turn=-58), rect(0, 98, 128, 30, 0, INK),
            ellipse(50, 98, 20, 4, "#FFE27A"), *(circle(x, y, 1.8, "#FFF0B0") for x, y in ((32, 84), (62, 86), (27, 72))))


def mirage():
    tiles = (line(f"M{64 + x} 84L{64 + x * 2.4} 128", "#137A80", 1.5) for x in range(-36, 37, 12))
    return ("#C9707A", "#F2B8A0", path("M38 84V52A26 26 0 0 1 90 52V84Z", "#BDF0EA", stroke="#FFF1DE", stroke_width=7),
            line("M64 28V84M38 54H90", "#2A8F94", 2), rect(0, 82, 128, 46, 0, "#2FB5B0"), *tiles,
            line("M0 94H128M0 108H128", "#137A80", 1.5), rect(0, 79, 128, 5, 0, "#FFF1DE"),
            line("M54 106V72Q54 66 49 67M72 106V72Q72 66 67 67M54 88H72M54 98H72", LIGHT, 3))


def nuke():
    blade = path("M-4 -7L-12 -21A24 24 0 0 1 12 -21L4 -7Z", INK)
    return ("#16282C", "#2E5A4C", circle(64, 63, 54, soft("#7CFF8A")), circle(64, 63, 39, INK),
            circle(64, 63, 35, "none", stroke="#F5CE2A", stroke_width=6, stroke_dasharray="9.16"),
            circle(64, 63, 28, "#8CF07A"), *(placed(64, 63, 1, blade, turn=turn) for turn in (60, 180, 300)),
            circle(64, 63, 4.5, INK))


def overpass():
    awning = (path(f"M{34 + 10 * i} 68h10l{(i - 2) * 2} 14a6 5 0 0 1 -12 0Z", LIGHT if i % 2 else "#E8445A")
              for i in range(6))
    return ("#3A2478", "#FF8A7A", path("M0 30L128 46V58L0 46Z", INK), line("M0 25L128 42", "#FFD9A0", 2),
            path("M18 46H30V110H18ZM98 54H108V110H98Z", INK), rect(36, 80, 56, 20, 0, "#FFC857"), *awning,
            *(circle(x, 98, 4, color) for x, color in zip(range(44, 90, 8), ("#5CC05A", "#F2542D") * 3)),
            rect(0, 99, 128, 29, 0, INK))


def train():
    ribs = (placed(64, 70, 1, line("M0 -28V-70", INK, 1.6), turn=turn) for turn in range(-90, 91, 22))
    return ("#4A86C0", "#E6F2F4", *ribs, *(circle(64, 70, r, "none", stroke=INK, stroke_width=3) for r in (34, 48)),
            rect(0, 92, 128, 36, 0, "#2A3044"), line("M54 98L42 124M74 98L86 124", LIGHT, 3),
            path("M44 98V56Q44 44 64 44T84 56V98Z", "#E0443A", stroke=INK, stroke_width=2.5),
            rect(49, 55, 30, 16, 3, INK), rect(45, 76, 38, 4, 0, LIGHT),
            circle(53, 88, 3.6, "#FFF0B0"), circle(75, 88, 3.6, "#FFF0B0"))


def make(keys):
    with Folder("Maps") as folder:
        for key in keys:
            top, bottom, *scene = globals()[key]()
            tint = TINTS[key]
            folder.add(f"emblem_{key}", SIZE, SIZE, clipped(path(BADGE), rect(0, 0, SIZE, 100, 0, down(top, bottom)), *scene),
                       line(BADGE, INK, 7), line(BADGE, diagonal(mix(tint, WHITE, 0.7), tint, mix(tint, INK, 0.3)), 3.6))
