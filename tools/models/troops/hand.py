"""A gloved right hand with its forearm, for the first-person view, and how it is posed.
It rests with the wrist at the origin, the fingers along +z, the thumb up and the palm towards +x."""
import numpy as np

from paint import between, emblem, inside, mix, noise, rgb
from shapes import block, common, egg, join, length, limb, step, turn, unit, vec
from surface import sculpt
from troops.kit import camouflage, darker, plain

PALM = vec(0.018, 0, 0.07)  # what touches a thing that is held
# The knuckle's y and z, the length, and the degrees by which it rests spread.
_FINGERS = {
    "Index": (0.031, 0.088, 0.084, 10),
    "Middle": (0.01, 0.093, 0.092, 2),
    "Ring": (-0.011, 0.09, 0.086, -6),
    "Pinky": (-0.031, 0.082, 0.068, -16),
}
JOINTS = {
    name: np.float32([vec(0, y, z) + turn(x=-spread) @ vec(0, 0, reach * share) for share in (0, 0.45, 0.74, 0.96)])
    for name, (y, z, reach, spread) in _FINGERS.items()
} | {"Thumb": vec((0.008, 0.018, 0.018), (0.014, 0.05, 0.044), (0.018, 0.068, 0.07), (0.02, 0.078, 0.094))}
GIRTH = 0.0105
BONES = {"Hand": (None, vec(0, 0, 0)), "ForeArm": ("Hand", vec(0, 0, 0))} | {
    f"{name}{i + 1}": (f"{name}{i}" if i else "Hand", joints[i]) for name, joints in JOINTS.items() for i in range(3)
}


def _guard(p):
    """The outline of the plate over the knuckles."""
    return block(p * vec(0, 1, 1), (0, 0.001, 0.078), (1, 0.038, 0.014), 0.01)


def _glove_shape(p):
    x, y, z = p.T
    narrowed = np.column_stack([x, y / np.interp(z, (-0.01, 0.06), (0.72, 1)), z])
    d = join(
        block(narrowed, (0.001, 0, 0.046), (0.014, 0.042, 0.05), 0.013),
        egg(p, (-0.002, 0, 0.046), (0.018, 0.036, 0.048)),
        0.006,
    )
    tube = (np.hypot(x / 0.022, y / 0.03) - np.interp(z, (-0.06, -0.014), (1.14, 1))) * 0.022
    d = join(d, common(tube - 0.002 * between(z, -0.04, -0.018, 0.002), np.abs(z + 0.026) - 0.036, 0.004), 0.01)
    fingers = [limb(p, JOINTS[name], GIRTH * vec(1.06, 1, 0.93, 0.86)) for name in _FINGERS]
    d = join(join(d, np.min(fingers, 0), 0.005), limb(p, JOINTS["Thumb"], GIRTH * vec(1.7, 1.3, 1.1, 0.98)), 0.01)
    return d - 0.0035 * step(0.002, -0.002, _guard(p)) * step(0, -0.006, x)


def _sleeve_shape(p):
    x, y, z = p.T
    radius = np.interp(z, (-0.45, -0.22, -0.1, -0.05), (0.054, 0.049, 0.04, 0.034))
    folds = 0.003 * np.sin(z * 95 + y * 45 + 2 * np.sin(x * 60)) * step(-0.085, -0.12, z)
    return common(np.hypot(x * 1.12, y) - radius + folds, np.abs(z + 0.25) - 0.198, 0.005)


def glove():
    return sculpt(_glove_shape, (-0.04, -0.07, -0.075), (0.045, 0.1, 0.2), 0.0012, 1100)


def sleeve():
    return sculpt(_sleeve_shape, (-0.07, -0.07, -0.47), (0.07, 0.07, -0.04), 0.0025, 260)


def glove_paint(cloth, leather, trim):
    def paint(p, n):
        x, y, z = p.T
        weave = 1 + 0.07 * np.sin(y * 1900) * np.sin(z * 1900)
        inner = x - 0.003 - 0.016 * step(0.035, 0.06, y) * step(0.11, 0.09, z)
        colours = mix(plain(cloth)(p, n) * weave[:, None], plain(leather, 0.25)(p, n), inside(-inner))
        colours = mix(colours, rgb(trim), 0.55 * between(inner, -0.0024, -0.0014, 0.0003) * (np.sin(z * 1100) > -0.4))
        back = inner < 0
        for joints in JOINTS.values():
            for first, second in zip(joints[1:3], joints[2:]):
                along = (p - first) @ unit(second - first)
                colours = darker(colours, between(np.abs(along), 0.001, 0.0024) * (length(p - first) < 0.016), 0.35)
            pad = egg(p, (joints[0] * 0.4 + joints[1] * 0.6) - vec(0.011, 0, 0), (0.008, 0.0065, 0.011))
            colours = mix(colours, rgb(leather), inside(pad) * (joints[0][2] > 0.05))
        guard = darker(plain(trim)(p, n), between((y + 0.041) % 0.021, 0, 0.002))
        colours = mix(darker(colours, inside(_guard(p) - 0.003) * back), guard, inside(_guard(p)) * back)
        colours = mix(colours, rgb(trim), inside(emblem(y, z - 0.034, 0.018), 0.0003) * back)
        colours = mix(colours, plain(leather)(p, n), between(z, -0.042, -0.016))
        return mix(colours, rgb(trim), between(z, -0.031, -0.027))

    return paint


def sleeve_paint(cloth, cuff):
    def paint(p, n):
        x, y, z = p.T
        folds = np.sin(z * 95 + y * 45 + 2 * np.sin(x * 60)) * step(-0.085, -0.12, z)
        ribbed = darker(plain(cuff)(p, n), np.sin(np.arctan2(x, y) * 40), 0.2)
        return mix(
            darker(cloth(p, n), folds, 0.22) * (0.92 + 0.16 * noise(p, 500))[:, None], ribbed, inside(-0.085 - z)
        )

    return paint


# The first is what a match's clips show.
GLOVES = {
    "gloves": glove_paint("5C6576", "3E424E", "F07A20"),
    "gloves-desert": glove_paint("B09A6E", "5E4630", "E8DCC0"),
    "gloves-jungle": glove_paint("55703F", "26301F", "B8D860"),
    "gloves-crimson": glove_paint("A82830", "24242A", "F2F4F8"),
}
SLEEVES = {
    "sleeves-defender": sleeve_paint(camouflage("35558C", "263E6A", "5578AE", size=22), "222C44"),
    "sleeves-attacker": sleeve_paint(plain("D88C26", 0.2), "3A2C24"),
}


def weights(p):
    names = list(BONES)
    table = np.zeros((len(p), len(names)), np.float32)
    table[:, 0] = 1

    def hand_on(bone, share):
        moved = table[:, names.index(BONES[bone][0])] * share
        table[:, names.index(BONES[bone][0])] -= moved
        table[:, names.index(bone)] += moved

    hand_on("ForeArm", step(0.012, -0.03, p[:, 2]))
    distances = np.array([limb(p, joints, [0] * 4) for joints in JOINTS.values()])
    # Between two fingers the web belongs to both.
    shares = np.exp((distances.min(0) - distances) / 0.0012)
    for (name, joints), distance, share in zip(JOINTS.items(), distances, shares / shares.sum(0)):
        past = [(p - joints[i]) @ unit(joints[i + 1] - joints[i]) for i in range(3)]
        if name == "Thumb":
            hand_on(
                "Thumb1",
                step(0.032, 0.014, distance)
                * step(-0.004, 0.03, past[0])
                * step(0.1, 0.5, share + step(0.06, 0.045, p[:, 2])),
            )
        else:
            hand_on(name + "1", share * step(-0.014, 0.012, past[0]))
        hand_on(name + "2", step(-0.007, 0.007, past[1]))
        hand_on(name + "3", step(-0.006, 0.006, past[2]))
    return table


def frame(fingers, thumb):
    """The hand's turn, by where its fingers and its thumb's side point."""
    ahead = unit(vec(*fingers))
    palm = unit(np.cross(vec(*thumb), ahead))
    return np.column_stack([palm, np.cross(ahead, palm), ahead])


def swing(start, end):
    """The shortest turn from one direction to another."""
    start, end = unit(np.float32(start)), unit(np.float32(end))
    x, y, z = np.cross(start, end)
    cross = vec((0, -z, y), (z, 0, -x), (-y, x, 0))
    return np.eye(3) + cross + cross @ cross / (1 + start @ end)


def finger_turns(name, bends):
    """Of its three bones, within the hand. A finger that bends also closes up to its neighbours."""
    return [turn(y=angle) @ turn(x=_FINGERS[name][3] * 0.8) for angle in np.cumsum(bends)]


def finger_joints(name, bends):
    steps = [rotation @ bone for rotation, bone in zip(finger_turns(name, bends), np.diff(JOINTS[name], axis=0))]
    return np.cumsum([JOINTS[name][0], *steps], axis=0)


def closed_around(shape, wrist, rotation):
    """Each finger's three bends, with which it lies on the shape."""
    all_bends = []
    for name in _FINGERS:
        bends = [0, 0, 0]
        for joint, most in enumerate((80, 95, 60)):
            while bends[joint] < most:
                first, second = finger_joints(name, bends)[joint : joint + 2]
                if shape(np.float32([(first + second) / 2, second]) @ rotation.T + wrist).min() < GIRTH * 0.9:
                    break
                bends[joint] += 2
        all_bends.append(bends)
    return np.float32(all_bends)


def bone_turns(bends, thumb):
    """Each finger bone's turn within the hand; `thumb` has the directions of its three bones."""
    turns = {}
    for name, angles in zip(_FINGERS, bends):
        turns |= {f"{name}{i + 1}": rotation for i, rotation in enumerate(finger_turns(name, angles))}
    rotation = np.eye(3)
    for i, (bone, direction) in enumerate(zip(np.diff(JOINTS["Thumb"], axis=0), thumb)):
        rotation = turns[f"Thumb{i + 1}"] = swing(rotation @ bone, direction) @ rotation
    return turns
