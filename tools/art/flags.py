"""assets/Flags: one picture a country code, 48 x 36 units, and the neutral "xx"."""

from kit import *
from icons import glyph

SOURCE = PACKAGES / "flag-icons/flags/4x3"
WIDTH, HEIGHT = 48, 36
# The game knows England and Scotland, and neither the United Kingdom nor organisations.
OWN_CODES = {"en": "gb-eng", "ct": "gb-sct"}
LEFT_OUT = {"gb", "eu", "un", "xx", "xk", "cp", "dg", "ea", "ic", "pc", "ta", "ac"}


def sources():
    codes = {file.stem: file.stem for file in sorted(SOURCE.glob("??.svg")) if file.stem not in LEFT_OUT}
    return codes | OWN_CODES


def make():
    corners = render(WIDTH, HEIGHT, rect(0, 0, WIDTH, HEIGHT, 3)).getchannel("A")
    # Without a rim, black stripes vanish into the ground.
    rim = render(WIDTH, HEIGHT, rect(0, 0, WIDTH, HEIGHT, 3, "none", stroke=WHITE, stroke_width=2, opacity=0.16))
    with Folder("Flags") as flags:
        for code, source in sources().items():
            flag = Image.alpha_composite(rasterize((SOURCE / f"{source}.svg").read_text(), *rim.size), rim)
            flag.putalpha(corners)
            save(flag, flags.directory / f"{code}.png")
        flags.add("xx", WIDTH, HEIGHT, rect(0, 0, WIDTH, HEIGHT, 3, COLOR["line"]),
                  group(glyph("globe-simple", "bold"), fill=COLOR["text-soft"], transform="translate(11 5) scale(0.102)"))
