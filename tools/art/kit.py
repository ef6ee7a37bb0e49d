"""What all art scripts share: the palette, small SVG builders, and a folder of sprites."""

import io
import re
import subprocess
import xml.etree.ElementTree as xml
from pathlib import Path

import numpy as np
from PIL import Image

HERE = Path(__file__).resolve().parent
ASSETS = HERE.parents[1] / "assets"
PACKAGES = HERE / "node_modules"
COLOR = {c.get("name"): c.get("value") for c in xml.parse(ASSETS / "styles.xml").iter("color")}
WHITE = "#FFFFFF"
RARITIES = {number: COLOR[f"rarity-{name}"]
            for number, name in enumerate(("common", "uncommon", "rare", "exceptional", "legendary"), 1)}


def tag(name, content="", **attributes):
    """An SVG element; stroke_width becomes stroke-width."""
    written = " ".join(f'{key.replace("_", "-")}="{value}"' for key, value in attributes.items())
    return f"<{name} {written}>{content}</{name}>"


def group(*parts, **attributes):
    return tag("g", "".join(parts), **attributes)


def placed(x, y, scale, *parts, turn=0):
    return group(*parts, transform=f"translate({x} {y}) rotate({turn}) scale({scale})")


def rect(x, y, width, height, radius=0, fill=WHITE, **attributes):
    return tag("rect", x=x, y=y, width=width, height=height, rx=radius, fill=fill, **attributes)


def circle(x, y, radius, fill=WHITE, **attributes):
    return tag("circle", cx=x, cy=y, r=radius, fill=fill, **attributes)


def ellipse(x, y, radius_x, radius_y, fill=WHITE, **attributes):
    return tag("ellipse", cx=x, cy=y, rx=radius_x, ry=radius_y, fill=fill, **attributes)


def path(outline, fill=WHITE, **attributes):
    return tag("path", d=outline, fill=fill, **attributes)


def line(outline, color=WHITE, width=1, **attributes):
    return path(outline, "none", stroke=color, stroke_width=width, stroke_linecap="round",
                stroke_linejoin="round", **attributes)


def polygon(points):
    """The outline through these points."""
    return "M" + "L".join(f"{x:.2f} {y:.2f}" for x, y in points) + "Z"


def text(x, y, size, words, fill=WHITE, **attributes):
    return tag("text", words, x=x, y=y, font_size=size, fill=fill, font_family="Roboto Condensed",
               font_weight="bold", text_anchor="middle", **attributes)


def grey(level):
    return "#" + f"{round(level * 255):02X}" * 3


def mix(first, second, share):
    """The colour that lies `share` of the way from the first to the second."""
    pairs = ((int(first[i:i + 2], 16), int(second[i:i + 2], 16)) for i in (1, 3, 5))
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in pairs)


_definitions = {}
REFERENCE = r"url\(#d\d+\)"


def _define(name, content, **attributes):
    """Keeps a gradient, filter or clip once, for every picture that refers to it."""
    key = (name, content, str(attributes))
    if key not in _definitions:
        identifier = f"d{len(_definitions)}"
        _definitions[key] = (f"url(#{identifier})", tag(name, content, id=identifier, **attributes))
    return _definitions[key][0]


def _stops(stops):
    """A stop is a colour, (colour, alpha) or (colour, alpha, offset); evenly spread unless told."""
    written = ""
    for index, stop in enumerate(stops):
        stop = (stop, 1) if isinstance(stop, str) else stop
        offset = stop[2] if len(stop) > 2 else index / (len(stops) - 1)
        written += tag("stop", offset=offset, stop_color=stop[0], stop_opacity=stop[1])
    return written


def down(*stops):
    return _define("linearGradient", _stops(stops), x2=0, y2=1)


def across(*stops):
    return _define("linearGradient", _stops(stops), x2=1, y2=0)


def diagonal(*stops):
    return _define("linearGradient", _stops(stops), x2=1, y2=1)


def radial(*stops):
    return _define("radialGradient", _stops(stops))


def soft(color, alpha=1):
    """A round light that dies away without a visible rim."""
    return radial(*((color, alpha * (1 - step / 12) ** 2.2) for step in range(13)))


def blurred(amount, *parts, **attributes):
    blur = _define("filter", tag("feGaussianBlur", stdDeviation=amount), filterUnits="userSpaceOnUse",
                   x="-50%", y="-50%", width="200%", height="200%", color_interpolation_filters="sRGB")
    return group(*parts, filter=blur, **attributes)


def clipped(shape, *parts):
    return group(*parts, clip_path=_define("clipPath", shape))


def masked(mask, *parts):
    """The parts, as far as the mask is white."""
    region = dict(maskUnits="userSpaceOnUse", x="-100%", y="-100%", width="250%", height="250%")
    return group(*parts, mask=_define("mask", mask, **region))


def rasterize(svg, width, height):
    command = ["rsvg-convert", "-w", str(round(width)), "-h", str(round(height))]
    png = subprocess.run(command, input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    return Image.open(io.BytesIO(png)).convert("RGBA")


def render(width, height, body, density=2):
    definitions = ""
    # A definition refers only to older ones, so one pass from the newest finds all that the picture uses.
    used = set(re.findall(REFERENCE, body))
    for reference, written in reversed(_definitions.values()):
        if reference in used:
            definitions += written
            used.update(re.findall(REFERENCE, written))
    svg = tag("svg", tag("defs", definitions) + body, xmlns="http://www.w3.org/2000/svg",
              viewBox=f"0 0 {width} {height}")
    return rasterize(svg, width * density, height * density)


def save(picture, file):
    """Writes a PNG, with two channels where the picture has no colour."""
    pixels = np.array(picture)
    seen = pixels[pixels[..., 3] > 0][:, :3]
    # Filtering mixes invisible pixels into the edges; black ones would leave a dark fringe.
    pixels[pixels[..., 3] == 0, :3] = np.median(seen, axis=0) if len(seen) else 0
    colorless = (seen == seen[:, :1]).all()
    file.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray(pixels).convert("LA" if colorless else "RGBA").save(file, optimize=True)


def save_numbered(stem, pictures, first=0, listed=True):
    """Writes assets/<stem>_000.png and so on, and their names into the list beside their folder."""
    files = []
    for number, picture in enumerate(pictures, first):
        files.append(ASSETS / f"{stem}_{number:03}.png")
        save(picture, files[-1])
    if listed:
        files[0].parent.with_suffix(".txt").write_text("".join(f"{file.stem}\n" for file in files))


class Folder:
    """A folder under assets/ whose sprites.xml is written when the `with` block ends."""

    def __init__(self, name, density=2):
        self.directory = ASSETS / name
        self.density = density
        self.entries = []

    def __enter__(self):
        return self

    def __exit__(self, *failure):
        entries = "".join(f"  {entry}\n" for entry in self.entries)
        self.directory.mkdir(parents=True, exist_ok=True)
        (self.directory / "sprites.xml").write_text(
            f'<!-- Made by tools/art/make. -->\n<sprites density="{self.density}">\n{entries}</sprites>\n')

    def add(self, name, width, height, *parts, border=None):
        """Draws a sprite. Sizes are canvas units; border is one number or (left, top, right, bottom)."""
        save(render(width, height, "".join(parts), self.density), self.directory / f"{name}.png")
        if border:
            sides = border if isinstance(border, tuple) else (border,) * 4
            self.entries.append(f'<sprite name="{name}" border="{" ".join(map(str, sides))}"/>')
