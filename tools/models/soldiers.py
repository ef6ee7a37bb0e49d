"""The defender and the attacker, each with his picture, and the clips and the states that both share.
ONLY="motion" in the environment makes just the last two."""
import os

import numpy as np

import gltf
import rig
from baking import daylight, save_small
from paint import MODELS, Texels
from shapes import vec
from surface import together, unwrap
from troops import drill, kit, outfits

MATERIAL = """<material shader="matcap">
  <texture name="_MatcapTexture" value="models/lights/portrait"/>
  <texture name="_Diffuse" value="models/soldiers/{name}"/>
  <float name="_Gloss" value="0.22"/>
</material>
"""
# When each movement is shown. "Heading" is 0 forwards, 1 backwards and 2 from side to side.
MOVEMENTS = {
    "Stand": "!Crouching, Velocity &lt; 0.1",
    "Walk": "!Crouching, Velocity >= 0.1, Velocity &lt; 2.9, Heading == 0",
    "Run": "!Crouching, Velocity >= 2.9, Heading == 0",
    "Back": "!Crouching, Velocity >= 0.1, Heading == 1",
    "Shuffle": "!Crouching, Velocity >= 0.1, Heading == 2",
    "Crouch": "Crouching, Velocity &lt; 0.1",
    "Sneak": "Crouching, Velocity >= 0.1, Heading != 1",
    "SneakBack": "Crouching, Velocity >= 0.1, Heading == 1",
}
# The arms' bones rest turned along the arm, since the ragdoll's capsules and joints go by a bone's own axes.
TURNS = {
    side + bone: np.diag(flip) @ rig.SPREAD @ np.diag(flip)
    for side, flip in rig.SIDES.items()
    for bone in ("Arm", "ForeArm")
}


def _local(bone, rotation):
    """A rotation within the parent, from one that counts both as resting unturned."""
    return TURNS.get(rig.BONES[bone][0], np.eye(3)).T @ rotation @ TURNS.get(bone, np.eye(3))


def _turned(pose):
    return lambda time: {
        (node, path): _local(node, value) if path == "rotation" and node in rig.BONES else value
        for (node, path), value in pose(time).items()
    }


def _skeleton():
    file = gltf.File()
    for name, (parent, position) in rig.BONES.items():
        at = (position - (rig.BONES[parent][1] if parent else 0)) @ TURNS.get(parent, np.eye(3))
        file.node(name, parent, at, rotation=gltf.quaternion(_local(name, np.eye(3))).tolist())
    file.node("Grip", "RightHand")
    file.node("Support", "LeftHand")
    file.node("Eyes", "Head", kit.HEAD_AT + vec(0, 0, 0.02) - rig.BONES["Head"][1])
    return file


def _lay_out(parts):
    """Gives all parts their places in one picture, and their number as tag."""
    for number, part in enumerate(parts):
        part.surface.tags[:] = number
    sheet = unwrap(together(*[part.surface.placed(scale=part.detail) for part in parts]))
    for number, part in enumerate(parts):
        part.surface.uv = sheet.uv[sheet.tags == number]


def _paint(name, parts, figure):
    texels = Texels(together(*[part.surface for part in parts]), 1024)
    colours = np.zeros_like(texels.points)
    for number, part in enumerate(parts):
        own = texels.tags == number
        colours[own] = part.paint(texels.points[own], texels.normals[own])
    shade = 0.42 + 0.68 * daylight(figure, texels.points, texels.normals)
    save_small(f"soldiers/{name}", texels.picture(colours * shade[:, None]))


def _soldier(name, mesh_name, parts):
    _lay_out(parts)
    surfaces = [part.surface.with_mirror_image() if part.paired else part.surface for part in parts]
    figure = together(*surfaces)
    _paint(name, parts, figure)
    weights = np.concatenate([part.weights(surface.points) for part, surface in zip(parts, surfaces)])
    file = _skeleton()
    skin = file.skin({bone: position for bone, (_, position) in rig.BONES.items()}, TURNS)
    file.node(mesh_name, mesh=file.mesh(mesh_name, figure, [name], weights), skin=skin)
    file.save(f"soldiers/{name}")
    (MODELS / f"soldiers/{name}.material").write_text(MATERIAL.format(name=name))


def _states():
    lines = [
        "<!-- Made by tools/models/soldiers.py. A gait plays as fast as he goes, so that his feet don't slide. -->",
        "<animator>",
        '  <float name="Velocity"/> <bool name="Crouching"/> <int name="Heading"/>',
        '  <int name="WeaponId"/> <bool name="LongGun" value="true"/>',
    ]
    for hold, held in (("Rifle", "LongGun"), ("Pistol", "!LongGun")):
        for movement, when in MOVEMENTS.items():
            gait = drill.GAITS.get(movement)
            pace = f' speed="{1 / abs(gait.speed):.4f}" speedBy="Velocity"' if gait else ""
            lines.append(f'  <any to="{hold}{movement}" when="{held}, {when}" fade="0.16"/>')
            lines.append(f'  <state name="{hold}{movement}" clip="models/soldiers/motion#{hold}{movement}"{pace}/>')
    (MODELS / "soldiers/states.xml").write_text("\n".join([*lines, "</animator>", ""]))


def make():
    chosen = os.environ.get("ONLY", "defender attacker motion").split()
    if "defender" in chosen:
        _soldier("defender", "CT_geo1", outfits.defender())
    if "attacker" in chosen:
        _soldier("attacker", "T_geo1", outfits.attacker())
    if "motion" in chosen:
        file = _skeleton()
        for name, seconds, rate, pose in drill.clips():
            file.clip(name, seconds, _turned(pose), rate, loops=True)
        file.save("soldiers/motion")
        _states()
