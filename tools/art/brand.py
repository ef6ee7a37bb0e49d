"""assets/UI/brand: the wordmark, the emblem and the pictures for mishaps."""

from kit import *

STEEL = down(WHITE, (WHITE, 1, 0.45), "#AEBEDD")
FLAME = down("#FFB25E", "#FF7A1A", "#F04E00")
SHIELD = "M100 6L184 30V112Q184 124 175 133L100 204L25 133Q16 124 16 112V30Z"
# The emblem's V in the shield's 200 x 210: a short blade and a long one.
SHORT_BLADE = "M40 56H76L96 101L78 141Z"
LONG_BLADE = "M130 44H168L108 172H92L83 151Z"


def wordmark():
    """Letters 100 high that lean like the slanted buttons; the X's rising stroke cuts through."""
    v = "M0 0H30L56 66L82 0H112L70 100H42Z"
    e = "M120 0H206L198 23H147V39H192L184 61H147V77H206L198 100H134L120 86Z"
    x_falling = "M214 0H247L263 23L246 47ZM285 53L318 100H285L268 77Z"
    x_rising = "M299 -20H331L232 120H200Z"
    a = "M370 0H398L440 100H410L384 34L358 100H328ZM384 68L396.5 100H371.5Z"
    return group(path(v + e + x_falling + a, STEEL), path(x_rising, FLAME), transform="translate(8 24) skewX(-12)")


def emblem():
    return (path(SHIELD, down("#25365E", "#0C1326"))
            + clipped(path(SHIELD), path("M0 0H150L52 210H0Z", WHITE, opacity=0.05),
                      line(SHIELD, COLOR["ground"], 20), line(SHIELD, diagonal(WHITE, "#8CA2CE", "#44577F"), 12),
                      blurred(9, path(LONG_BLADE, COLOR["accent"], opacity=0.55)))
            + path(SHORT_BLADE, STEEL) + path(LONG_BLADE, FLAME))


def monitor(*picture):
    """A broadcast monitor, 280 x 200, that shows the picture."""
    screen = rect(44, 24, 192, 120, 6, down("#0A1226", "#131F3D"))
    scan_lines = (rect(44, y, 192, 1, 0, "#9DBBFF", opacity=0.05) for y in range(25, 144, 4))
    return (ellipse(140, 100, 140, 100, soft("#3566D6", 0.55)) + ellipse(140, 184, 100, 10, soft("#000", 0.9))
            + path("M126 150H154L158 178H122Z", down("#121B30", "#34466E")) + rect(98, 176, 84, 8, 4, "#4A5E8C")
            + rect(36, 16, 208, 140, 12, down("#5E74A0", "#2B3B5E")) + rect(37.5, 17.5, 205, 137, 11, "#1F2D4C")
            + screen + clipped(screen, *scan_lines, *picture, path("M44 24H130L80 144H44Z", opacity=0.035))
            + circle(226, 150, 2, COLOR["alert"]))


def error_picture():
    tears = (rect(x, y, width, height, 0, COLOR[color], opacity=alpha) for x, y, width, height, color, alpha in (
        (44, 48, 46, 5, "info", 0.5), (60, 56, 40, 2, "text", 0.3), (188, 66, 48, 7, "alert", 0.5),
        (176, 78, 34, 2, "text", 0.3), (44, 108, 30, 3, "alert", 0.5), (198, 118, 38, 4, "info", 0.45)))
    sign = path("M140 50L178 116H102Z", FLAME, stroke=FLAME, stroke_width=10, stroke_linejoin="round")
    return monitor(*tears, circle(140, 90, 80, soft(COLOR["accent"], 0.5)), sign,
                   line("M140 72V94M140 108v0.1", COLOR["ink"], 8))


def offline_picture():
    waves = "M98 72A60 60 0 0 1 182 72M112 88A40 40 0 0 1 168 88M126 103A20 20 0 0 1 154 103M140 120v0.1"
    slash = "M106 46L174 124"
    return monitor(line(waves, COLOR["text-muted"], 9), line(slash, "#0E1830", 18), line(slash, FLAME, 8))


def maintenance_picture():
    def cog(x, y, scale, paint):
        teeth = (rect(-7, -38, 14, 16, 3, paint, transform=f"rotate({angle})") for angle in range(0, 360, 45))
        return group(*teeth, circle(0, 0, 20, "none", stroke=paint, stroke_width=17),
                     transform=f"translate({x} {y}) scale({scale})")

    return monitor(cog(120, 78, 1, COLOR["accent"]), cog(172, 104, 0.62, COLOR["text-muted"]))


def notification_face():
    """A player with a headset, 48 x 48. A phone's status bar takes only its outline."""
    cut_out = circle(19, 24, 2.2, "#000") + circle(29, 24, 2.2, "#000") + line("M19.5 30.5Q24 34.5 28.5 30.5", "#000", 2.2)
    face = masked(rect(0, 0, 48, 48) + cut_out, ellipse(24, 25, 12, 13.5))
    return (face + line("M7 23A17 17.5 0 0 1 41 23", WHITE, 3) + rect(3, 19, 7, 13, 3) + rect(38, 19, 7, 13, 3)
            + line("M41.5 31Q41 43 28 43", WHITE, 2.4) + rect(21, 40.5, 8, 5, 2.5))


def make():
    with Folder("Notifications") as notifications:
        notifications.add("icon_face", 48, 48, notification_face())
    with Folder("UI/brand") as brand:
        brand.add("wordmark", 440, 148, wordmark())
        brand.add("wordmark-small", 132, 44, group(wordmark(), transform="scale(0.3)"))
        brand.add("emblem", 200, 210, emblem())
        brand.add("mark", 140, 140, path(SHORT_BLADE + LONG_BLADE, transform="translate(-34 -38)"))
        brand.add("error", 280, 200, error_picture())
        brand.add("offline", 280, 200, offline_picture())
        brand.add("maintenance", 280, 200, maintenance_picture())
