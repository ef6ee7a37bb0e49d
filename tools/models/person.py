"""Puts head, body, skeleton and clips into one file, under the names by which the game looks them up."""
import numpy as np

import body
import clips
import clothes
import gltf
import head
import rig
from worn import ATTACH_POINTS


def make():
    file = gltf.File()
    for name, (parent, position) in rig.BONES.items():
        file.node(name, parent, position - (rig.BONES[parent][1] if parent else 0))
    for name, position in ATTACH_POINTS.items():
        file.node(name, "Head", rig.HEAD_AT + position * rig.HEAD_SCALE - rig.BONES["Head"][1])
    skin = file.skin({name: position for name, (_, position) in rig.BONES.items()})
    file.node("man_UVs_BlShapes")

    face = head.model()
    shapes = {name: moves * rig.HEAD_SCALE for name, moves in head.blend_shapes(face.points).items()}
    bends = head.bends(face)
    face = head.at_weights_zero(face).placed(rig.HEAD_AT, rig.HEAD_SCALE)
    mesh = file.mesh("head_lp_base", face, ["face", "eyes"], rig.head_weights(face.points), shapes, bends=bends)
    file.node("head_lp_base", "man_UVs_BlShapes", mesh=mesh, skin=skin)

    parts = *body.legs(), body.arm(), body.jersey()
    clothes.paint(*parts)
    figure = body.assembled(*parts)
    bare = np.isin(np.arange(len(figure.points)), figure.triangles[figure.slots == 1])
    mesh = file.mesh(
        "body_base",
        figure,
        ["trousers", "arms", "jersey"],
        rig.body_weights(figure.points, bare),
        {"heavy": body.heavy(figure)},
    )
    file.node("body_base", "man_UVs_BlShapes", mesh=mesh, skin=skin)

    for name, (pose, seconds, loops) in clips.CLIPS.items():
        file.clip(name, seconds, pose, rate=8 if loops else 15, loops=loops)
    file.save("person/person")
