"""assets/UI/menu: the pictures on the main menu's four large tiles, 260 x 180 units each."""

from brand import FLAME, LONG_BLADE, SHORT_BLADE
from figures import HEAD, RIFLE, TORSO
from items import glint
from kit import *

WIDTH, HEIGHT = 260, 180
ACCENT = COLOR["accent"]


def backlight(color):
    return ellipse(130, 90, 130, 90, soft(color, 0.95))


def mark(x, y, scale, paint):
    return placed(x - 104 * scale, y - 108 * scale, scale, path(SHORT_BLADE + LONG_BLADE, paint))


def team():
    def player(jersey, trim, skin, hair):
        sleeves = path("M-110 70H-58L-70 250H-110ZM110 70H58L70 250H110Z", trim)
        shade = rect(-110, 20, 220, 240, 0, across((WHITE, 0.12), ("#000", 0), ("#000", 0.35)))
        return (path(TORSO, jersey) + clipped(path(TORSO), sleeves, shade)
                + path("M-30 56L0 86L30 56L22 50H-22Z", trim) + path("M-19 28H19L22 52L0 74L-22 52Z", mix(skin, "#301020", 0.35))
                + path(HEAD, across(skin, skin, mix(skin, "#301020", 0.3)))
                + path("M-32 -2C-42 -62 42 -62 32 -2L25 -20Q4 -14 -18 -26Z", hair)
                + line("M-37 -4C-42 -68 42 -68 37 -4", "#DCE5F7", 7) + rect(-45, -16, 17, 36, 7, "#DCE5F7")
                + rect(28, -16, 17, 36, 7, "#9FB0D2") + line("M-38 18Q-34 32 -16 31", "#DCE5F7", 4) + mark(0, 132, 0.44, WHITE))

    players = (placed(66, 68, 0.52, player("#2F66C9", "#1A3570", "#9C6442", "#14101A")),
               placed(194, 68, 0.52, player("#2F66C9", "#1A3570", "#F2C7A5", "#B5762F")),
               placed(130, 48, 0.68, player("#F2680F", "#1B2542", "#E3A77C", "#2B1C1C")))
    return backlight("#3F86FF") + masked(rect(0, 0, WIDTH, HEIGHT, 0, down(WHITE, (WHITE, 1, 0.8), "#000")), *players)


def cup():
    gold = across("#D98A12", ("#FFF3BE", 1, 0.25), ("#FFD04A", 1, 0.5), "#B8650A")
    return (line("M92 32H68Q66 76 104 86M168 32H192Q194 76 156 86", "#E8A324", 7)
            + path("M121 102H139Q138 128 154 136V142H106V136Q122 128 121 102Z", gold)
            + path("M88 18H172Q174 98 130 110Q86 98 88 18Z", gold) + rect(83, 12, 94, 9, 4, gold) + rect(117, 106, 26, 7, 3.5, gold)
            + mark(130, 58, 0.33, "#9A5206") + path("M100 141H160L166 168H94Z", down("#44577F", "#18233D"))
            + rect(114, 149, 32, 11, 2, gold) + rect(88, 166, 84, 5, 2, "#5E74A0") + glint(98, 16, 12) + glint(160, 74, 6))


def tournaments():
    confetti = (placed(x, y, 1, rect(-2, -4, 4, 8, 1, COLOR[color]), turn=turn) for x, y, turn, color in (
        (38, 40, 30, "accent"), (52, 104, -40, "info"), (26, 78, 70, "gold"), (74, 132, 20, "text"),
        (222, 34, -25, "info"), (208, 110, 50, "accent"), (236, 76, 15, "text"), (188, 136, -60, "gold")))
    return backlight("#FF9A2A") + "".join(confetti) + cup()


def tactics():
    rooms = "M14 14H66V40H96V14H166V62H140V96H166V146H100V122H72V146H14V92H38V60H14ZM62 62V98H114V62Z"
    grid = "".join(f"M{step} 0V160M0 {step}H180" for step in range(10, 180, 20))
    slab = rect(0, 0, 180, 160, 10, "#0E2547", stroke="#55ACFF", stroke_width=2)
    plan = (slab + clipped(slab, line(grid, "#55ACFF", 0.7, opacity=0.25))
            + path(rooms, "#235399", fill_rule="evenodd", stroke="#8FC8FF", stroke_width=2, stroke_linejoin="round")
            + line("M34 126L50 110V51H118", ACCENT, 5) + path("M114 41L132 51L114 61Z", ACCENT)
            + line("M146 126L127 108V76", COLOR["win"], 4, stroke_dasharray="1 9"))

    def laid(*parts, drop=0):
        return group(*parts, transform=f"translate(130 {98 + drop}) scale(1 0.6) rotate(-24) translate(-90 -80)")

    def pin(x, y, paint):
        return placed(x, y, 1, ellipse(0, 0, 9, 4, "#000", opacity=0.4),
                      path("M0 0C-6 -9 -12 -15 -12 -23A12 12 0 0 1 12 -23C12 -15 6 -9 0 0Z", paint), circle(0, -23, 4.5))

    return (backlight("#25B6E8") + laid(rect(-1, -1, 182, 162, 10, "#1B4A8A"), drop=8) + laid(plan)
            + pin(97, 137, FLAME) + pin(200, 110, down(COLOR["win"], "#0B9C74")) + pin(160, 58, down("#FF8A94", "#E8304F")))


def skins():
    stripes = (path(f"M{x} -20l{width} 0l-34 50l14 0l-50 96l8 -76l-16 0Z", color) for x, width, color in (
        (60, 26, "#FFE066"), (150, 18, "#1A1038"), (232, 24, "#FFE066"), (280, 14, "#1A1038"), (318, 20, WHITE)))
    steel = path("M330 -10H420V40H330ZM100 -14H176V9H100ZM96 50H172V100H96Z", "#5A6C96")
    finish = clipped(path(RIFLE), rect(0, -20, 420, 140, 0, across("#9150F5", "#FF3D8B", "#FF8A1A", "#FFD04A")), *stripes, steel,
                     rect(0, 10, 420, 40, 0, down((WHITE, 0.4), (WHITE, 0, 0.3), ("#000", 0.3, 0.65), ("#000", 0))))
    vents = (rect(x, 19, 13, 5, 2.5, "#1A1038") for x in range(238, 322, 21))
    rifle = (path(RIFLE, "#120A2C", transform="translate(0 7)"), finish, *vents, rect(140, 18, 34, 9, 2, "#1A1038"),
             path("M148 48H166Q164 56 146 55Z", "#241A4A"), line(RIFLE, WHITE, 1.5, opacity=0.35))
    return backlight("#A04DFF") + placed(10, 112, 0.58, *rifle, turn=-20) + glint(196, 44, 11) + glint(52, 62, 6) + glint(196, 124, 7)


def make():
    with Folder("UI/menu") as menu:
        for draw in (team, tournaments, tactics, skins):
            menu.add(draw.__name__, WIDTH, HEIGHT, draw())
