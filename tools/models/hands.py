"""The first-person hands: gloves in slot 0 and sleeves in slot 1, with their pictures, clips and states.
ONLY="motion" in the environment makes just the last two."""
import os

import numpy as np

import gltf
from paint import MODELS
from surface import together
from troops import gestures, hand, sheet
from troops.kit import Part

SIDES = {"Right": np.float32((1, 1, 1)), "Left": np.float32((-1, 1, 1))}
HELD = {
    "Bomb": "WeaponId == 1",
    "Knife": "WeaponId > 1, WeaponId &lt; 10",
    "Pistol": "WeaponId >= 10, !LongGun",
    "Rifle": "WeaponId >= 10, LongGun",
}
# When each is shown, its clip, and that clip's speed.
MOVEMENTS = {
    "Idle": ("!Crouching, Velocity &lt; 0.1", "Idle", 1),
    "Walk": ("!Crouching, Velocity >= 0.1, Velocity &lt; 2.9", "Walk", 0.9),
    "Run": ("!Crouching, Velocity >= 2.9", "Walk", 1.3),
    "Crouch": ("Crouching", "Crouch", 1),
}


def _skeleton():
    file = gltf.File()
    for side, flip in SIDES.items():
        for name, (parent, position) in hand.BONES.items():
            file.node(
                side + name, parent and side + parent, (position - (hand.BONES[parent][1] if parent else 0)) * flip
            )
    file.node("Grip")
    file.node("Support", "LeftHand")
    return file


def _model():
    glove, sleeve = hand.glove(), hand.sleeve().in_slot(1)
    for surface, paints in ((glove, hand.GLOVES), (sleeve, hand.SLEEVES)):
        sheet.lay_out([Part(surface, None, None)])
        for name, paint in paints.items():
            sheet.paint(f"soldiers/{name}", [Part(surface, paint, None)], together(glove, sleeve), 512)
    right = together(glove, sleeve)
    file = _skeleton()
    skin = file.skin({side + name: at * flip for side, flip in SIDES.items() for name, (_, at) in hand.BONES.items()})
    weights = np.kron(np.eye(2), hand.weights(right.points))
    mesh = file.mesh("gloves", right.with_mirror_image(), ["gloves", "sleeves-defender"], weights)
    file.node("gloves", mesh=mesh, skin=skin)
    file.save("soldiers/hands")


def _state(name, clip, transitions, speed=1):
    pace = f' speed="{speed}"' if speed != 1 else ""
    return [
        f'  <state name="{name}" clip="models/soldiers/gestures#{clip}"{pace}>',
        *[f"    <transition {transition}/>" for transition in transitions],
        "  </state>",
    ]


def _states():
    lines = [
        "<!-- Made by tools/models/hands.py. Code plays the first two states, which hide the hands, by name. -->",
        "<animator>",
        '  <float name="Velocity"/> <bool name="Crouching"/> <int name="WeaponId"/> <bool name="LongGun"/>',
        '  <trigger name="WeaponFlourish"/> <trigger name="Shot"/>',
        '  <state name="empty" clip="models/soldiers/gestures#BombLowered"/>',
        *_state(
            "changing", "RifleLowered", [f'to="{hold}Lowered" when="{when}" exit="1"' for hold, when in HELD.items()]
        ),
    ]
    for hold in HELD:
        action, trigger, fade = ("Shot", "Shot", 0) if hold in gestures.GUNS else ("Flourish", "WeaponFlourish", 0.1)
        act, rest = f'to="{hold}{action}" when="{trigger}" fade="{fade}"', f'to="{hold}Idle" fade="0.2"'
        lines += _state(hold + "Lowered", hold + "Lowered", [rest + ' exit="0.1"'])
        lines += _state(hold + action, hold + action, [act, rest] if action == "Shot" else [rest])
        for movement, (_, clip, speed) in MOVEMENTS.items():
            others = [
                f'to="{hold}{to}" when="{when}" fade="0.2"' for to, (when, *_) in MOVEMENTS.items() if to != movement
            ]
            lines += _state(hold + movement, hold + clip, [act, *others], speed)
    (MODELS / "soldiers/hands-states.xml").write_text("\n".join([*lines, "</animator>", ""]))


def make():
    if os.environ.get("ONLY") != "motion":
        _model()
    file = _skeleton()
    for name, seconds, rate, loops, pose in gestures.clips():
        file.clip(name, seconds, pose, rate, loops)
    file.save("soldiers/gestures")
    _states()
