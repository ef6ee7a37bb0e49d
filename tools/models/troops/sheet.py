"""One picture and one material for many parts, each of which paints itself."""
import numpy as np

from baking import daylight, save_small
from paint import MODELS, Texels
from surface import together, unwrap

MATERIAL = """<material shader="matcap">
  <texture name="_MatcapTexture" value="models/lights/portrait"/>
  <texture name="_Diffuse" value="models/{path}"/>
  <float name="_Gloss" value="0.22"/>
</material>
"""


def lay_out(parts):
    """Gives all parts their places in one picture, and their number as tag."""
    for number, part in enumerate(parts):
        part.surface.tags[:] = number
    sheet = unwrap(together(*[part.surface.placed(scale=part.detail) for part in parts]))
    for number, part in enumerate(parts):
        part.surface.uv = sheet.uv[sheet.tags == number]


def paint(path, parts, figure, size):
    """`figure` is all that casts shade on them."""
    texels = Texels(together(*[part.surface for part in parts]), size)
    colours = np.zeros_like(texels.points)
    for number, part in enumerate(parts):
        own = texels.tags == number
        colours[own] = part.paint(texels.points[own], texels.normals[own])
    shade = 0.42 + 0.68 * daylight(figure, texels.points, texels.normals)
    save_small(path, texels.picture(colours * shade[:, None]))
    (MODELS / f"{path}.material").write_text(MATERIAL.format(path=path))
