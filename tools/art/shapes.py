"""assets/UI: the shapes from which screens and controls are put together."""

import math

from kit import *

ACCENT, ACCENT_LIGHT = COLOR["accent"], COLOR["accent-light"]
SKY = "#9DBBFF"  # the cold light that catches the edges of glass
HALO = 24  # how far glows and shadows reach beyond their shape


def frame(width, height, radius, paint, thickness=1, **attributes):
    """An outline that lies just inside the rectangle."""
    half = thickness / 2
    return rect(half, half, width - thickness, height - thickness, radius - half, "none", stroke=paint,
                stroke_width=thickness, **attributes)


def inner_edge(outline, paint, thickness):
    return clipped(path(outline), line(outline, paint, thickness * 2))


def halo(outline, width, height, overlap=0):
    """Light around a shape and none inside it, so that it can lie over or under glass.

    Where two smoothed edges only meet, the ground shows through: under a slanted face, let the light overlap it.
    """
    outside = rect(-HALO, -HALO, width + 2 * HALO, height + 2 * HALO) + path(outline, "#000")
    if overlap:
        outside += line(outline, WHITE, overlap * 2)
    light = blurred(8, line(outline, WHITE, 5), path(outline), opacity=0.75) + blurred(2, path(outline))
    return group(masked(outside, light), transform=f"translate({HALO} {HALO})")


def rounded(width, height, r):
    arc = f"a{r} {r} 0 0 1"
    return f"M{r} 0H{width - r}{arc} {r} {r}V{height - r}{arc} {-r} {r}H{r}{arc} {-r} {-r}V{r}{arc} {r} {-r}Z"


def plain_shapes(ui):
    ui.add("white", 4, 4, rect(0, 0, 4, 4))
    ui.add("black", 4, 4, rect(0, 0, 4, 4, 0, "#000"))
    ui.add("rounded", 24, 24, rect(0, 0, 24, 24, 8), border=10)
    ui.add("rounded-small", 12, 12, rect(0, 0, 12, 12, 4), border=5)
    ui.add("outline", 24, 24, frame(24, 24, 8, WHITE, 2), border=10)
    ui.add("outline-thin", 24, 24, frame(24, 24, 8, WHITE), border=10)
    ui.add("pill", 40, 32, rect(0, 0, 40, 32, 16), border=(16, 0, 16, 0))
    ui.add("badge", 32, 24, path("M6 0H32L26 24H0Z"), border=(8, 0, 8, 0))
    ui.add("slant", 48, 64, path("M16 0H48L32 64H0Z"), border=(18, 0, 18, 0))
    ui.add("bar", 16, 8, rect(0, 0, 16, 8, 4), border=(4, 3, 4, 3))
    ui.add("circle", 128, 128, circle(64, 64, 63.5))
    ui.add("ring", 128, 128, circle(64, 64, 58.5, "none", stroke=WHITE, stroke_width=10))
    ui.add("ring-thin", 128, 128, circle(64, 64, 62, "none", stroke=WHITE, stroke_width=3))
    ui.add("hexagon", 112, 128, path("M56 1L111 32V96L56 127L1 96V32Z"))
    ui.add("pointer", 24, 12, path("M0 0H24L12 12Z"))
    ui.add("dot", 12, 12, circle(6, 6, 5.5))
    ui.add("dot-active", 28, 12, rect(0.5, 0.5, 27, 11, 5.5))


def surfaces(ui):
    def glass(name, top, bottom, edge):
        ui.add(name, 48, 96, rect(0, 0, 48, 96, 8, down(top, bottom)), edge, border=10)

    def lit_edge(top, bottom):
        return frame(48, 96, 8, down((SKY, top), (SKY, bottom * 1.3, 0.12), (SKY, bottom)))

    # The large surfaces are one colour inside their border, which the canvas draws faster.
    ui.add("panel", 48, 96, rect(0, 0, 48, 96, 8, down("#18243F", ("#131D34", 1, 0.15), (COLOR["glass"], 1, 0.36)), opacity=0.92),
           lit_edge(0.26, 0.11), border=(10, 38, 10, 10))
    glass("card", "#1F2D4C", "#16213A", lit_edge(0.34, 0.13))
    glass("card-selected", "#262B42", "#46291F", frame(48, 96, 8, down(ACCENT_LIGHT, ACCENT), 2))
    glass("well", ("#050913", 0.7), ("#050913", 0.7), lit_edge(0.04, 0.1))
    glass("input", "#070C18", "#0C1427", frame(48, 96, 8, COLOR["line-strong"], 1.5, opacity=0.8))
    glass("input-focused", "#070C18", "#101A30", frame(48, 96, 8, ACCENT, 2))

    cut = "M0 0H232L256 24V192H24L0 168Z"
    ui.add("dialog", 256, 192, path(cut, down("#1C2A4A", ("#152038", 1, 0.22), (COLOR["glass"], 1, 0.48))),
           inner_edge(cut, down((SKY, 0.36), (SKY, 0.14)), 1),
           path("M0 0H132L128 4H0ZM138 0h12l-4 4h-12ZM156 0h6l-4 4h-6Z", ACCENT),
           path("M256 172V192H236V190H254V172Z", COLOR["line-strong"]), border=(168, 96, 32, 32))
    ui.add("topbar", 256, 88, rect(0, 72, 256, 16, 0, down(("#000", 0.45), ("#000", 0.12), ("#000", 0))),
           rect(0, 0, 256, 72, 0, down(("#080D1B", 0.97), ("#101A31", 0.97))),
           rect(0, 71, 256, 1, 0, across((SKY, 0.14), (SKY, 0.4), (SKY, 0.14))))
    ui.add("topbar-plate", 96, 72, path("M18 0H96L78 72H0Z", down(("#1C2945", 0.35), "#202F50")), border=(20, 0, 20, 0))
    ui.add("topbar-middle", 96, 72, path("M0.75 69H78.75L78 72H0Z", ACCENT), border=(20, 0, 20, 0))


def buttons(ui):
    """Each shape with its outline and glow; the halves meet along a straight edge."""
    face = down(grey(1), (grey(0.88), 1, 0.3), (grey(0.8), 1, 0.62), grey(0.76))

    def button(name, outline, border):
        bevel = clipped(path(outline), rect(0, 60.5, 96, 4, 0, grey(0.52)))
        rim = inner_edge(outline, down(WHITE, (WHITE, 0.7, 0.5), (WHITE, 0.3, 0.93), (WHITE, 0, 0.95)), 1.5)
        ui.add(name, 96, 64, path(outline, face), bevel, rim, border=border)

    slanted = "M18 0H93Q96 0 95.3 3L81.2 60Q80.2 64 76 64H3Q0 64 0.7 61L14.8 3Q15.6 0 18 0Z"
    for name, outline, side, top in (("button", rounded(96, 64, 8), 10, 10), ("button-slanted", slanted, 22, 0)):
        # With a border on both axes the slant is as wide at any height, and so fits its glow.
        border = (side, max(top, 1), side, max(top, 1))
        button(name, outline, border)
        ui.add(f"{name}-glass", 96, 64, path(outline, down("#2C3D63", "#1A2742")),
               clipped(path(outline), rect(0, 60.5, 96, 4, 0, "#111A2F")),
               inner_edge(outline, down("#7489B4", ("#4A5E88", 1, 0.5), "#2B3B5E"), 1.5), border=border)
        ui.add(f"{name}-lit", 96, 64, path(outline, down((WHITE, 0.05), (WHITE, 0.1, 0.45), (WHITE, 0.32))),
               inner_edge(outline, down((WHITE, 0.55), (WHITE, 0.9)), 1.5), clipped(path(outline), rect(0, 60, 96, 4)),
               border=border)
        ui.add(f"{name}-outline", 96, 64, inner_edge(outline, WHITE, 2), border=border)
        ui.add(f"{name}-glow", 96 + 2 * HALO, 64 + 2 * HALO, halo(outline, 96, 64, overlap=2),
               border=(HALO + 32, HALO + top, HALO + 32, HALO + top))
    mark = rect(0, 0, 80, 32, 0, across((WHITE, 0.3), (WHITE, 0))) + rect(0, 0, 4, 32)
    ui.add("row-mark", 96, 32, clipped(rect(0, 0, 96, 32, 8), mark), border=(82, 10, 10, 10))
    button("button-left", "M8 0H96V64H8Q0 64 0 56V8Q0 0 8 0Z", 10)
    button("button-right", "M0 0H88Q96 0 96 8V56Q96 64 88 64H0Z", 10)
    button("button-slanted-left", "M18 0H96V64H3Q0 64 0.7 61L14.8 3Q15.6 0 18 0Z", (22, 1, 10, 1))
    ui.add("button-round", 64, 64, circle(32, 32, 31.5, face),
           circle(32, 32, 30.8, "none", stroke=down(WHITE, grey(0.55)), stroke_width=1.5))


def tabs(ui):
    outline = "M0 64V8Q0 0 8 0H40Q48 0 48 8V64Z"

    def tab(name, top, bottom, underline, thickness):
        ui.add(name, 48, 64, path(outline, down(top, bottom)), inner_edge(outline, down((SKY, 0.2), (SKY, 0.04)), 1),
               rect(0, 64 - thickness, 48, thickness, 0, underline), border=(10, 10, 10, 6))

    tab("tab", ("#15203A", 0.85), ("#0E1628", 0.85), COLOR["line"], 2)
    tab("tab-active", "#222F4E", "#5C3220", ACCENT, 4)
    tab("tab-locked", ("#0A1020", 0.6), ("#0A1020", 0.6), COLOR["glass-light"], 2)
    tab("tab-highlighted", "#222F4E", "#15564F", COLOR["win"], 4)
    tab("tab-highlighted-inactive", "#121B30", "#11333A", "#2E8F7C", 2)


def controls(ui):
    edge, well = COLOR["line-strong"], COLOR["well"]
    hot = down("#FF9440", "#F2600A")

    def knob(centre, radius):
        return (blurred(1.3, circle(centre, centre + 1, radius, "#000", opacity=0.55))
                + circle(centre, centre, radius, down(WHITE, "#D2DBEC")))

    ui.add("switch-off", 56, 36, rect(0, 0, 56, 36, 18, well), frame(56, 36, 18, edge, 2), border=(18, 0, 18, 0))
    ui.add("switch-on", 56, 36, rect(0, 0, 56, 36, 18, hot), border=(18, 0, 18, 0))
    ui.add("switch-knob", 36, 36, knob(18, 13.5))
    ui.add("checkbox", 36, 36, rect(0, 0, 36, 36, 7, well), frame(36, 36, 7, edge, 2))
    ui.add("checkbox-on", 36, 36, rect(0, 0, 36, 36, 7, hot), line("M9.5 18.5l6 6l11 -12.5", COLOR["ink"], 4))
    ui.add("radio", 36, 36, circle(18, 18, 16.5, well, stroke=edge, stroke_width=2))
    ui.add("radio-on", 36, 36, circle(18, 18, 16.5, well, stroke=ACCENT, stroke_width=2.5), circle(18, 18, 9.5, hot))
    ui.add("slider-track", 16, 8, rect(0, 0, 16, 8, 4, COLOR["line"]), border=(4, 3, 4, 3))
    ui.add("slider-step", 16, 16, circle(8, 8, 6, well, stroke=edge, stroke_width=2.5))
    ui.add("slider-handle", 44, 44, knob(22, 17), circle(22, 22, 7, hot))
    ui.add("scrollbar", 6, 16, rect(0, 0, 6, 16, 3), border=(0, 4, 0, 4))
    ui.add("alert", 32, 32, circle(16, 16, 16, soft(ACCENT)), circle(16, 16, 12.5, COLOR["ground"]),
           circle(16, 16, 10.5, hot), line("M16 10.5V16.5M16 21.2v0.1", COLOR["ink"], 3))

    # SVG has no conic gradient: the tail is a fan of wedges, each a little lighter than the last.
    def wedge(step):
        rim = ((48 + 70 * math.sin(a), 48 - 70 * math.cos(a)) for a in (step * 0.05, step * 0.05 + 0.1))
        return path(polygon([(48, 48), *rim]), grey((1 - step / 112) ** 1.4))

    tail = "".join(map(wedge, range(112)))
    ui.add("spinner", 96, 96, masked(tail, circle(48, 48, 42, "none", stroke=WHITE, stroke_width=8)), circle(48, 6, 4))


def lights(ui):
    fading = [(WHITE, 1 - t * t * (3 - 2 * t)) for t in (step / 16 for step in range(17))]
    rising = fading[::-1]
    ui.add("fade-down", 4, 128, rect(0, 0, 4, 128, 0, down(*fading)))
    ui.add("fade-up", 4, 128, rect(0, 0, 4, 128, 0, down(*rising)))
    ui.add("fade-right", 128, 4, rect(0, 0, 128, 4, 0, across(*fading)))
    ui.add("fade-sides", 128, 4, rect(0, 0, 128, 4, 0, across(*rising, *fading[1:])))
    ui.add("card-light", 48, 96, rect(0, 0, 48, 96, 8, down((WHITE, 0), (WHITE, 0.06, 0.45), (WHITE, 0.42))),
           clipped(rect(0, 0, 48, 96, 8), rect(0, 92, 48, 4)), border=10)
    ui.add("glow", 112, 112, halo(rounded(64, 64, 8), 64, 64), border=HALO + 24)
    ui.add("shadow", 112, 112, blurred(8, rect(HALO, HALO, 64, 64, 8)), border=HALO + 24)
    ui.add("glow-round", 128, 128, circle(64, 64, 64, soft(WHITE)))
    wave = radial((WHITE, 0), (WHITE, 0, 0.55), (WHITE, 0.08, 0.78), (WHITE, 0.4, 0.93), (WHITE, 1, 0.97), (WHITE, 0))
    ui.add("shockwave", 192, 192, circle(96, 96, 96, wave))
    rays = (path("M128 128L116 0H140Z", transform=f"rotate({angle} 128 128)") for angle in range(0, 360, 24))
    ui.add("rays", 256, 256, masked(circle(128, 128, 128, radial(WHITE, grey(0.4), "#000")), blurred(1, *rays)))


def particles(ui):
    ui.add("particle-dot", 32, 32, circle(16, 16, 16, soft(WHITE)), circle(16, 16, 7, soft(WHITE)))
    ui.add("particle-spark", 32, 32, circle(16, 16, 12, soft(WHITE, 0.8)),
           path("M16 0Q17.5 14.5 32 16Q17.5 17.5 16 32Q14.5 17.5 0 16Q14.5 14.5 16 0Z"))
    ui.add("particle-confetti", 12, 20, path("M2 1H11Q8 10 10 19H1Q-0.5 10 2 1Z", down(WHITE, grey(0.72), WHITE)))


def make():
    with Folder("UI") as ui:
        for draw in (plain_shapes, surfaces, buttons, tabs, controls, lights, particles):
            draw(ui)
