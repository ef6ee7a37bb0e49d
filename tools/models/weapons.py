"""Weapons point along +z with the origin in the grip. Each gets its model, its material, its three default pictures
and its artworks. ONLY="ak47 awp" in the environment makes just those."""
import os

import numpy as np

import gltf
from armoury import gloves, knives, pistols, rifles, short_guns
from armoury.artworks import ARTWORKS
from armoury.easel import Easel
from armoury.side_view import SideView
from baking import clouds, daylight, save_small
from machined import FINISHES, MILLIMETRE, crowned
from paint import MODELS, mix, rgb
from shapes import step
from surface import together

GUNS = [pistols.glock, pistols.usp_s, pistols.p250, pistols.deagle]
GUNS += [short_guns.mac10, short_guns.ump, short_guns.p90, short_guns.nova]
GUNS += [rifles.galil, rifles.famas, rifles.ak47, rifles.m4a4, rifles.m4a1_s, rifles.aug, rifles.scout, rifles.awp]
KNIVES = [knives.bayonet, knives.karambit, knives.butterfly]
GLOVES = [gloves.elite, gloves.viper, gloves.goalkeeper, gloves.driving]

SMALLER = (768, 384)  # of the normal map and the mask, which keeps a weapon's pictures under 6 MB with their mipmaps
FULL_SHADE = 0.8  # the mask's green that leaves a colour as it is; see worn-paint.glsl

MATERIAL = """<material shader="weapon-skin">
  <texture name="_MatcapTexture" value="models/lights/{light}"/>
  <texture name="_Diffuse" value="skins/{name}_default_diff"/>
  <texture name="_Normals" value="skins/{name}_default_normals"/>
  <texture name="_Mask" value="skins/{name}_default_wear"/>
  <float name="_Gloss" value="{gloss}"/>
</material>
"""


def _of_finish(view, value):
    return np.array([value(finish) for finish in FINISHES.values()])[view.finish]


def _bare(view, edges, reach):
    colour, rubbed = _of_finish(view, lambda finish: rgb(finish.colour)), _of_finish(
        view, lambda finish: rgb(finish.bare)
    )
    z, y = view.z, view.y + view.points[:, 0] / MILLIMETRE * 0.5
    wood = 0.62 + 0.8 * clouds(z / 14, y + 9 * clouds(z, y, 70), 4, 2)
    grain = np.where(view.made_of("wood"), wood, 0.94 + 0.12 * clouds(z / 3, y, reach / 30))
    return mix(colour * grain[:, None], rubbed, edges * 0.4)


def _lasting(view, edges, reach):
    """At which wear the paint goes: edges and scratches first; 0 where there is never any. The values are spread so
    that each wear class bares a like share of every weapon's side."""
    z, y = view.z, view.y + view.points[:, 0] / MILLIMETRE * 0.5
    scratches = 0
    for seed, angle in enumerate((0.3, 1.1, 2.7)):
        along, across = z * np.cos(angle) + y * np.sin(angle), y * np.cos(angle) - z * np.sin(angle)
        scratches = np.maximum(scratches, step(0.82, 0.95, clouds(along / 14, across, reach / 330, seed=seed)))
    toughness = clouds(z, y, reach / 20, 4, seed=5) - 0.25 * view.softened(edges, 6) - 0.35 * scratches
    painted = _of_finish(view, lambda finish: finish.painted)
    shares_gone = np.quantile(toughness[painted & (view.normals[:, 0] < -0.9)], (0, 0.05, 0.14, 0.27, 0.43, 0.6))
    return np.interp(toughness, shares_gone, (0.14, 0.38, 0.53, 0.65, 0.8, 1)) * painted


def _paint(name, weapon, view):
    reach = np.ptp(view.z)
    height = weapon.relief(view.z, view.y)
    edges = view.softened(view.on_bevel, 1)
    sky = view.softened(daylight(view.surface, view.points, view.normals), 3)
    shade = (0.28 + 0.68 * sky) * (1 + 0.3 * np.clip(height, -1.6, 0.4)) * (1 + 0.12 * edges)
    gloss = _of_finish(view, lambda finish: finish.gloss)
    mask = np.column_stack([_lasting(view, edges, reach), shade * FULL_SHADE, gloss])
    save_small(f"../skins/{name}_default_diff", view.picture(_bare(view, edges, reach)))
    save_small(f"../skins/{name}_default_normals", view.normal_map(height), SMALLER)
    save_small(f"../skins/{name}_default_wear", view.picture(mask), SMALLER, levels=(24, 41, 6))
    for picture, artwork in ARTWORKS.get(name, {}).items():
        easel = Easel(view)
        artwork(easel)
        save_small(f"../skins/{picture}", view.picture(easel.colours))


def _save_model(name, weapon, surface):
    file = gltf.File()
    shown = weapon.shown(surface) if weapon.shown else surface
    file.node(name, mesh=file.mesh(name, shown.in_slot(0), [name], tangents=True))
    for node, place in (("muzzle", weapon.muzzle), ("leftHand", weapon.left_hand)):
        if place:
            file.node(node, name, (0, place[1] * MILLIMETRE, place[0] * MILLIMETRE))
    file.save(f"weapons/{name}")


def make():
    for build in GUNS + KNIVES + GLOVES:
        name = build.__name__.replace("_", "-")
        if name not in os.environ.get("ONLY", name).split():
            continue
        weapon, is_hard = build(), build not in GLOVES
        parts = [crowned(part, 0, (0, 0.5, 0.3)) if is_hard else part for part in weapon.parts]
        surface = together(*[part.in_slot(number) for number, part in enumerate(parts)])
        _paint(name, weapon, SideView(surface, two_sided=is_hard))
        _save_model(name, weapon, surface)
        look = {"light": "metal", "gloss": 0.34} if is_hard else {"light": "studio", "gloss": 0.3}
        (MODELS / f"weapons/{name}.material").write_text(MATERIAL.format(name=name, **look))
