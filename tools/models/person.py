"""Puts head, hair, body, skeleton and clips into one file, under the names by which the game looks them up."""
import numpy as np

import body
import gltf
import head
import rig
from shapes import vec

# Where accessories hang, in the head's own space.
ATTACH_POINTS = {
    "head_anim_end_attach": vec(0, 0.112, -0.008),
    "c_nose_bridge_crease_attach": vec(0, 0.006, 0.083),
    "c_chin_balge_attach": vec(0, -0.098, 0.079),
}


def make():
    file = gltf.File()
    for name, (parent, position) in rig.BONES.items():
        file.node(name, parent, position - (rig.BONES[parent][1] if parent else 0))
    for name, position in ATTACH_POINTS.items():
        file.node(name, "Head", rig.HEAD_AT + position * rig.HEAD_SCALE - rig.BONES["Head"][1])
    skin = file.skin({name: position for name, (_, position) in rig.BONES.items()})
    file.node("man_UVs_BlShapes")

    face = head.model()
    head.paint(face)
    shapes = {name: moves * rig.HEAD_SCALE for name, moves in head.blend_shapes(face.points).items()}
    face = face.placed(rig.HEAD_AT, rig.HEAD_SCALE)
    mesh = file.mesh("head_lp_base", face, ["face", "eyes"], rig.head_weights(face.points), shapes)
    file.node("head_lp_base", "man_UVs_BlShapes", mesh=mesh, skin=skin)

    hair = head.hair().placed(-ATTACH_POINTS["head_anim_end_attach"]).placed(scale=rig.HEAD_SCALE)
    file.node("hair", "head_anim_end_attach", mesh=file.mesh("hair", hair, ["hair"]))

    figure = body.model()
    bare = np.isin(np.arange(len(figure.points)), figure.triangles[figure.slots == 1])
    mesh = file.mesh(
        "body_base",
        figure,
        ["trousers", "arms", "jersey"],
        rig.body_weights(figure.points, bare),
        {"heavy": body.heavy(figure)},
    )
    file.node("body_base", "man_UVs_BlShapes", mesh=mesh, skin=skin)

    for name, pose in rig.CLIPS.items():
        file.clip(name, rig.CLIP_SECONDS, pose, rate=10, loops=True)
    file.save("person/person")
