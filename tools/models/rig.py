"""The person's skeleton, how skin hangs on it, and how it is posed. Bones rest unturned, the arms a little spread."""
import numpy as np

from shapes import length, limb, step, turn, unit, vec

HEAD_AT, HEAD_SCALE = vec(0, 1.614, 0.016), 1.25
SHOULDER, HIP, KNEE, ANKLE = (
    vec(0.168, 1.385, -0.012),
    vec(0.085, 0.9, 0),
    vec(0.1, 0.5, 0.012),
    vec(0.112, 0.095, -0.016),
)
# The left arm is shaped hanging down from the origin, palm inwards and thumb ahead, and then spread.
SPREAD = turn(z=38)
ELBOW, WRIST = vec(0, -0.275, -0.006), vec(0, -0.52, 0)
FINGERS = {
    name: WRIST + vec(*joints)
    for name, joints in {
        "Thumb": ((-0.006, -0.028, 0.022), (-0.017, -0.062, 0.056), (-0.024, -0.103, 0.074)),
        "Index": ((0, -0.098, 0.031), (-0.004, -0.141, 0.039), (-0.014, -0.183, 0.045)),
        "Middle": ((0.002, -0.101, 0.010), (-0.002, -0.148, 0.012), (-0.013, -0.194, 0.014)),
        "Ring": ((0.001, -0.098, -0.011), (-0.003, -0.142, -0.015), (-0.014, -0.184, -0.018)),
        "Pinky": ((-0.002, -0.091, -0.030), (-0.005, -0.125, -0.039), (-0.014, -0.158, -0.046)),
    }.items()
}
SIDES = {"Left": vec(1, 1, 1), "Right": vec(-1, 1, 1)}


def from_arm(p):
    return p @ SPREAD.T + SHOULDER


def to_arm(p):
    return (p - SHOULDER) @ SPREAD


def _bones():
    bones = {
        "Hips": (None, vec(0, 0.94, 0)),
        "Spine": ("Hips", vec(0, 1.05, -0.005)),
        "Chest": ("Spine", vec(0, 1.2, -0.01)),
        "Neck": ("Chest", vec(0, 1.45, -0.018)),
        "Head": ("Neck", vec(0, 1.535, -0.002)),
    }
    for side, flip in SIDES.items():
        chains = [
            (
                "Chest",
                {
                    "Shoulder": vec(0.04, 1.4, -0.012),
                    "Arm": SHOULDER,
                    "ForeArm": from_arm(ELBOW),
                    "Hand": from_arm(WRIST),
                },
            ),
            ("Hips", {"UpLeg": HIP, "Leg": KNEE, "Foot": ANKLE}),
        ]
        chains += [
            (side + "Hand", {f"Hand{name}{i + 1}": from_arm(joints[i]) for i in (0, 1)})
            for name, joints in FINGERS.items()
        ]
        for parent, chain in chains:
            for name, position in chain.items():
                bones[side + name], parent = (parent, position * flip), side + name
    return bones


BONES = _bones()


class Weights:
    """All weight begins at one bone and is handed down the skeleton."""

    def __init__(self, points, root):
        self.table = np.zeros((len(points), len(BONES)), np.float32)
        self.table[:, list(BONES).index(root)] = 1

    def hand(self, giver, taker, share):
        moved = self.table[:, list(BONES).index(giver)] * share
        self.table[:, list(BONES).index(giver)] -= moved
        self.table[:, list(BONES).index(taker)] += moved


def head_weights(p):
    weights = Weights(p, "Chest")
    weights.hand("Chest", "Neck", step(1.43, 1.47, p[:, 1]))
    weights.hand("Neck", "Head", step(1.475, 1.52, p[:, 1] + 0.75 * np.maximum(p[:, 2], 0)))
    return weights.table


def _hand_down_arm(weights, side, arm):
    weights.hand(side + "Arm", side + "ForeArm", step(0.04, -0.04, arm[:, 1] - ELBOW[1]))
    weights.hand(side + "ForeArm", side + "Hand", step(0.03, -0.02, arm[:, 1] - WRIST[1]))
    nearest = np.argmin([limb(arm, joints, [0, 0, 0]) for joints in FINGERS.values()], 0)
    for index, (name, joints) in enumerate(FINGERS.items()):
        past = [(arm - joints[i]) @ unit(joints[i + 1] - joints[i]) for i in (0, 1)]
        first, second = f"{side}Hand{name}1", f"{side}Hand{name}2"
        reach = step(0.028, 0.016, limb(arm, joints, [0, 0, 0]))
        weights.hand(side + "Hand", first, (nearest == index) * reach * step(-0.012, 0.014, past[0]))
        weights.hand(first, second, step(-0.01, 0.01, past[1]))


def body_weights(p, bare):
    """`bare` tells the points of the arms from those of the clothes."""
    weights = Weights(p, "Hips")
    weights.hand("Hips", "Spine", np.maximum(step(0.95, 1.12, p[:, 1]), bare))
    weights.hand("Spine", "Chest", np.maximum(step(1.1, 1.27, p[:, 1]), bare))
    for side, flip in SIDES.items():
        q = p * flip
        arm = to_arm(q)
        sleeve = step(-0.045, 0.045, (q - SHOULDER) @ unit(vec(1, -0.12, 0))) * step(-0.115, -0.06, arm[:, 0])
        weights.hand("Chest", side + "Arm", np.maximum(sleeve, bare * (q[:, 0] > 0)))
        weights.hand("Chest", side + "Shoulder", step(0.05, 0.15, q[:, 0]) * step(1.26, 1.38, q[:, 1]))
        _hand_down_arm(weights, side, arm)
        own = step(-0.02, 0.02, q[:, 0]) if side == "Left" else step(-0.03, 0, q[:, 0])
        own = np.where(q[:, 1] < 0.76, q[:, 0] > 0, own)
        weights.hand("Hips", side + "UpLeg", own * step(0.96, 0.8, q[:, 1] - 0.25 * q[:, 2]))
        weights.hand(side + "UpLeg", side + "Leg", step(0.06, -0.06, q[:, 1] - KNEE[1]))
        weights.hand(side + "Leg", side + "Foot", step(0.17, 0.12, q[:, 1]))
    return weights.table


def _frame(along, ahead):
    along = unit(vec(*along))
    across = unit(np.cross(along, ahead))
    return np.column_stack([along, across, np.cross(along, across)])


def _bent(start, end, first, second, towards):
    """Where the joint lies between two bones of these lengths."""
    reach, ahead = length(end - start), unit(end - start)
    along = min((first**2 - second**2 + reach**2) / (2 * reach), first)
    return start + ahead * along + unit(towards - ahead * (towards @ ahead)) * np.sqrt(first**2 - along**2)


class Pose:
    """Rotations in the model's space; a bone that is not told follows its parent. Limbs are given as the left one."""

    def __init__(self, hips):
        self.hips, self.turns = vec(*hips), {}

    def _set(self, side, bone, rotation):
        self.turns[side + bone] = np.diag(SIDES[side]) @ rotation @ np.diag(SIDES[side])

    def arm(self, side, wrist, elbow, hand, thumb, curl, shrug=0):
        """Bends the elbow towards `elbow` so that the hand begins at `wrist`. `hand` and `thumb` are the directions of
        the fingers and of the thumb's side; `curl` gives each finger's bend in degrees."""
        flip = np.diag(SIDES[side])
        self.turns[side + "Shoulder"] = self.rotation("Chest") @ flip @ turn(z=shrug - 4) @ flip
        shoulder = self.position(side + "Arm") * SIDES[side]
        joint = _bent(shoulder, vec(*wrist), length(ELBOW), length(WRIST - ELBOW), vec(*elbow))
        upper, fore = joint - shoulder, vec(*wrist) - joint
        hinge = unit(np.cross(vec(*wrist) - shoulder, elbow))
        rest = _frame(SPREAD @ vec(0, -1, 0), (0, 0, 1)).T
        palm = _frame(hand, thumb) @ rest
        self._set(side, "Arm", _frame(upper, np.cross(upper, hinge)) @ rest)
        self._set(side, "ForeArm", _frame(fore, unit(vec(*thumb)) + unit(np.cross(fore, hinge))) @ rest)
        self._set(side, "Hand", palm)
        # A thumb that is bent back stands up; one that is curled lies over the fingers.
        thumb_spread = np.interp(curl[0], (-12, 0, 6, 30), (-52, 8, 16, 46))
        for spread, name, bend in zip((thumb_spread, 8, 2, -4, -10), FINGERS, curl):
            for joint in (1, 2):
                self._set(side, f"Hand{name}{joint}", palm @ SPREAD @ turn(z=-bend * joint) @ turn(x=spread) @ SPREAD.T)

    def leg(self, side, ankle, toes_out):
        """Bends the knee so that the foot stands flat at `ankle`."""
        hip = self.position(side + "UpLeg") * SIDES[side]
        down, ahead = unit(vec(*ankle) - hip), turn(y=toes_out) @ vec(0, 0.4, 1)
        knee = _bent(hip, vec(*ankle), length(KNEE - HIP), length(ANKLE - KNEE), ahead)
        hinge = np.cross(ahead, down)
        self._set(side, "UpLeg", _frame(knee - hip, hinge) @ _frame(KNEE - HIP, (1, 0, 0)).T)
        self._set(side, "Leg", _frame(vec(*ankle) - knee, hinge) @ _frame(ANKLE - KNEE, (1, 0, 0)).T)
        self._set(side, "Foot", turn(y=toes_out))

    def rotation(self, bone):
        return np.eye(3) if bone is None else self.turns.get(bone, self.rotation(BONES[bone][0]))

    def position(self, bone):
        parent, rest = BONES[bone]
        return self.position(parent) + self.rotation(parent) @ (rest - BONES[parent][1]) if parent else self.hips

    def channels(self):
        local = {
            (bone, "rotation"): self.rotation(parent).T @ self.rotation(bone) for bone, (parent, _) in BONES.items()
        }
        return {("Hips", "translation"): self.hips, **local}
