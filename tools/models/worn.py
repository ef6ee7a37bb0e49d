"""What all accessories share. They are shaped in the head's space and saved around the point at which they hang."""
import os

import numpy as np

import gltf
from paint import MODELS
from rig import HEAD_SCALE
from shapes import length, unit, vec

TOP, NOSE, CHIN = "head_anim_end_attach", "c_nose_bridge_crease_attach", "c_chin_balge_attach"
ATTACH_POINTS = {TOP: vec(0, 0.112, -0.008), NOSE: vec(0, 0.006, 0.083), CHIN: vec(0, -0.098, 0.079)}


def chosen(makers):
    """The makers by name: all, or those that the environment's ONLY lists."""
    only = os.environ.get("ONLY", "").split()
    return {maker.__name__: maker for maker in makers if not only or maker.__name__ in only}.items()


def save_material(path, gloss, picture=True, ramp=False):
    """Its picture lies beside it under the same name."""
    textures = {"_MatcapTexture": "lights/portrait"}
    if picture:
        textures["_Diffuse"] = f"person/{path}"
    if ramp:
        textures["_ColorRamp"] = "person/ramps/hair-brown"
    lines = [f'<material shader="{"matcap-ramp" if ramp else "matcap"}">']
    lines += [f'  <texture name="{name}" value="models/{value}"/>' for name, value in textures.items()]
    lines += [f'  <float name="_Gloss" value="{gloss}"/>', "</material>", ""]
    (MODELS / f"person/{path}.material").write_text("\n".join(lines))


def save(path, attach_point, surface, materials, colours=None):
    name = path.split("/")[-1]
    placed = surface.placed(-ATTACH_POINTS[attach_point]).placed(scale=HEAD_SCALE)
    file = gltf.File()
    file.node(name, mesh=file.mesh(name, placed, materials, colours=colours))
    file.save(f"person/{path}")


def project(surface, centre, rotation):
    """uv without seams, which would cost vertices: a map of the sky around `centre`, with the turned y in its middle.
    Where layers overlap they share texels, so the outermost triangles come last, and win when it is painted."""
    away = unit((surface.points - vec(*centre)) @ rotation)
    uv = unit(away[:, [0, 2]]) * np.arccos(np.clip(away[:, 1:2], -1, 1))
    uv = 0.02 + 0.96 * (uv - uv.min(0)) / np.ptp(uv, axis=0)
    surface.uv = np.float32(uv[surface.triangles])
    return surface.only(np.argsort(length(surface.centres() - vec(*centre))))
