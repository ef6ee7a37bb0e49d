"""What is worn on the head, over the hair. Each takes the head's pen."""

from kit import COLOR, WHITE, circle, clipped, down, ellipse, line, path, soft

from .clothes import GOLD
from .pen import INK, Pen, edge, lit, piece

PLASTIC = "#252C42"


def headset(pen):
    flat, accent = Pen(), COLOR["accent"]
    band = "-92 -10, -94 -76, -62 -128, 0 -146, 60 -130, 88 -78, 87 -10"
    yield flat.wire(band, 16, INK) + flat.wire(band, 12, PLASTIC)
    yield flat.stroke("-30 -145, 10 -149, 58 -134, 84 -98", 3.5, lit(PLASTIC, 0.5))
    for side, cushion, shell in ((Pen(shift=-pen.turn * 0.3), "80 -22, 92 -26, 97 12, 90 50, 79 46, 83 12", "92 -18, 106 -8, 108 28, 91 44"),
                                 (Pen(side=-1), "70 -20, 88 -30, 100 12, 88 56, 70 46, 66 12", "84 -18, 104 -22, 116 12, 104 48, 84 44, 79 12")):
        yield piece(side.shape(cushion), "#171B2C", edge(side.shape(cushion), -3, 3, lit(PLASTIC, 0.25), blur=1))
        yield piece(side.shape(shell), down(lit(PLASTIC, 0.16), PLASTIC), edge(side.shape(shell), -2, 3, lit(PLASTIC, 0.5), 0.7))
    yield ellipse(-99, 13, 22, 34, soft(accent, 0.7)) + ellipse(-99, 13, 8.5, 19, "none", stroke=accent, stroke_width=3.6)
    boom = "-98 36, -84 74, -58 92, -40 95"
    yield flat.wire(boom, 8, INK) + flat.wire(boom, 4, lit(PLASTIC, 0.3))
    yield flat.wire("-50 94, -34 95", 18, INK)
    yield flat.wire("-50 94, -34 95", 14, "#3A4462") + flat.wire("-52 88, -53 100", 3, accent)


def glasses(pen):
    front = pen.raised(0.14)
    for side in front.sides():
        lens = side.shape("11 -4, 18 -17, 38 -20, 59 -16, 64 0, 56 19, 36 24, 17 17")
        x = side.place(38, 0)[0]
        yield line(lens, "#3A2350", 4, opacity=0.22, transform="translate(-2 5)")
        yield clipped(path(lens), path(lens, "#BFE0FF", opacity=0.12),
                      line(f"M{x + 26} -24L{x + 2} 28", WHITE, 8, opacity=0.2), line(f"M{x + 35} -22L{x + 12} 28", WHITE, 3, opacity=0.2))
        arm = "63 -8, 80 -12" if side.side < 0 else "63 -8, 75 -11"
        yield side.wire(arm, 5.6, INK) + side.wire(arm, 3, GOLD)
        yield line(lens, INK, 5.2) + line(lens, down(lit(GOLD, 0.4), "#B9822E"), 2.8)
    yield front.wire("-11 -6, 0 -10, 11 -6", 5.2, INK) + front.wire("-11 -6, 0 -10, 11 -6", 2.8, GOLD)


def earring(pen):
    x = -81 + pen.turn * 0.12
    yield ellipse(x, 57, 8, 15, "none", stroke=INK, stroke_width=6.4) + ellipse(x, 57, 8, 15, "none", stroke=GOLD, stroke_width=3.6)
    yield circle(x + 6, 64, 1.6, WHITE)
