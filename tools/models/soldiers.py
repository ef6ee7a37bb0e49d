"""The defender and the attacker: two meshes on one skeleton, each with its picture; and their clips and states.
ONLY="motion" in the environment makes just the last two."""
import os

import numpy as np

import gltf
import rig
from paint import MODELS
from shapes import vec
from surface import together
from troops import drill, kit, outfits, sheet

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


def _add_soldier(file, name, mesh_name, parts):
    sheet.lay_out(parts)
    surfaces = [part.surface.with_mirror_image() if part.paired else part.surface for part in parts]
    figure = together(*surfaces)
    sheet.paint(f"soldiers/{name}", parts, figure, 1024)
    weights = np.concatenate([part.weights(surface.points) for part, surface in zip(parts, surfaces)])
    file.node(mesh_name, mesh=file.mesh(mesh_name, figure, [name], weights), skin=0)


def _model():
    file = _skeleton()
    file.skin({bone: position for bone, (_, position) in rig.BONES.items()}, TURNS)
    _add_soldier(file, "defender", "CT_geo1", outfits.defender())
    _add_soldier(file, "attacker", "T_geo1", outfits.attacker())
    file.save("soldiers/soldier")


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
    if os.environ.get("ONLY") != "motion":
        _model()
    file = _skeleton()
    for name, seconds, rate, pose in drill.clips():
        file.clip(name, seconds, _turned(pose), rate, loops=True)
    file.save("soldiers/motion")
    _states()
