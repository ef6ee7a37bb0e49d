"""The reward crate: a padded case, 0.9 wide, whose lid swings back from a glowing inside."""
import numpy as np

import gltf
from machined import MILLIMETRE, Finished, bar, plate, turned
from paint import ORANGE, WHITE, Texels, between, emblem, gradient, inside, lettering, mix
from shapes import step, turn, vec
from surface import together, unwrap

HINGE = vec(0, 0.4, -0.285)
LIFT = vec(0, 0.5, 0)  # how far the lid is held off while shadows are traced


def _base():
    half = [
        bar("navy", 50, 10, (-260, 260), (30, 390), x=405),
        bar("steel", 64, 8, (-282, 282), (350, 400), x=418),
        bar("black", 30, 8, (-130, 130), (170, 290), x=430),
        bar("chrome", 24, 8, (-100, 100), (205, 232), x=458),
        bar("orange", 84, 10, (270, 304), (270, 392), x=250),
        bar("chrome", 50, 5, (296, 312), (290, 330), x=250),
        turned("chrome", 0, (-60, 18), (60, 18)).placed(HINGE + vec(0.25, 0, 0), rotation=turn(y=90)),
    ]
    for z in (-232, 232):
        half += [
            bar("steel", 100, 16, (z - 50, z + 50), (30, 356), x=400),
            bar("rubber", 132, 20, (z - 64, z + 64), (0, 110), x=398),
        ]
    parts = [
        together(*half).with_mirror_image(),
        bar("steel", 800, 8, (-274, 274), (16, 70)),
        plate("black", 300, 10, (250, 110), (284, 122), (284, 312), (250, 324)),
    ]
    for side in (-1, 1):
        parts += [
            bar("navy", 780, 10, sorted((210 * side, 260 * side)), (30, 390)),
            bar("steel", 780, 8, sorted((222 * side, 282 * side)), (350, 400)),
        ]
    return together(*parts, bar("light", 770, 2, (-214, 214), (300, 340)).in_slot(1))


def _lid():
    half = [
        plate(
            "orange",
            84,
            8,
            (-292, 410),
            (-292, 490),
            (-218, 562),
            (218, 562),
            (292, 490),
            (304, 400),
            (270, 400),
            (250, 440),
            (-250, 440),
            x=250,
        ),
        plate("rubber", 112, 18, (-296, 409), (-296, 490), (-222, 568), (222, 568), (296, 490), (296, 409), x=408),
    ]
    return together(
        together(*half).with_mirror_image(),
        bar("steel", 880, 8, (-282, 282), (404, 450)),
        plate("navy", 840, 12, (-268, 440), (-268, 480), (-204, 544), (204, 544), (268, 480), (268, 440)),
        bar("black", 330, 8, (-160, 160), (530, 556)),
        bar("light", 300, 3, (276, 287), (418, 436)).in_slot(1),
        bar("light", 640, 3, (-170, 170), (398, 410)).in_slot(1),
    )


def _height(p):
    x, y, z = np.abs(p[:, 0]), p[:, 1], np.abs(p[:, 2])
    vents = between(x, 0.18, 0.32, 0.003) * between(y, 0.11, 0.23, 0.003) * step(-0.4, 0.4, np.sin(y * 210))
    bolts = np.max([inside(np.hypot(x - 0.4, y - height) - 0.011, 0.003) for height in (0.16, 0.3)], 0)
    return (bolts - vents) * (z > 0.25) * 4 * MILLIMETRE


def _paint(both):
    texels = Texels(both, 1024)
    look = Finished(both, texels, 0.09)
    x, y, z = texels.points.T
    front, top = look.made_of("black") * (z > 0.28), look.made_of("black") * (y > 0.55 + LIFT[1])
    colour = mix(
        look.colour,
        ORANGE,
        inside(emblem(x, y - 0.245, 0.07), 0.001) * front + inside(emblem(x, -z, 0.135), 0.001) * top,
    )
    colour = mix(colour, WHITE, lettering("VEXA", x, y - 0.157, 0.036) * front)
    colour *= (look.shade * 0.88 + 80 * np.minimum(_height(texels.points), 0))[:, None]
    glow = gradient(np.hypot(x / 0.42, z / 0.34), "FFFBE8", "FFE08A", "FF9A2A")
    texels.save("crate/crate", mix(colour, glow, look.made_of("light")))
    texels.save_relief("crate/normals", _height)


def _pose(lift=0, squash=0, roll=0, lid=0):
    return {
        ("body", "translation"): (0, lift, 0),
        ("body", "rotation"): turn(z=roll),
        ("body", "scale"): (1 + squash / 2, 1 - squash, 1 + squash / 2),
        ("lid", "rotation"): turn(x=-lid),
    }


def _settling(time, frequency, damping):
    return np.sin(max(time, 0) * frequency) * np.exp(-max(time, 0) * damping)


def fall(time):
    landed = time - 0.4
    if landed < 0:
        return _pose(lift=3 * (1 - (time / 0.4) ** 2), squash=-0.08 * time / 0.4, roll=-20 * landed)
    hop = max(0, 0.07 - 4 * (landed - 0.24) ** 2)
    return _pose(hop, 0.3 * _settling(landed, 22, 9), hop * 30, 14 * abs(_settling(landed - 0.1, 12, 8)))


def idle(time):
    """Something inside wants out."""
    rattle = step(1.2, 1.4, time) * step(2, 1.6, time)
    roll = 1.6 * rattle * np.sin(time * 34)
    return _pose(abs(roll) * 0.008, 0.012 * np.sin(time * np.pi / 1.2), roll, 4 * rattle * abs(np.sin(time * 17)))


def open_(time):
    burst = time - 0.3
    squash = 0.14 * step(0, 0.26, time) * step(0.36, 0.28, time) - 0.14 * _settling(burst, 16, 6)
    return _pose(
        max(0, 0.06 - 2.6 * (burst - 0.152) ** 2),
        squash,
        0,
        122 * step(0, 0.2, burst) + 20 * _settling(burst - 0.14, 15, 6),
    )


def make():
    base, lid = _base(), _lid()
    both = unwrap(together(base, lid.placed(LIFT)))
    base.uv, lid.uv = np.split(both.uv, [len(base.uv)])
    _paint(both)
    file = gltf.File()
    file.node("body", mesh=file.mesh("body", base, ["crate", "glow"], tangents=True))
    file.node("lid", "body", HINGE, mesh=file.mesh("lid", lid.placed(-HINGE), ["crate", "glow"], tangents=True))
    for name, seconds, pose in (("Fall", 1.1, fall), ("Idle", 2.4, idle), ("Open", 1.3, open_)):
        file.clip(name, seconds, pose, rate=30, loops=pose is idle)
    file.save("crate/crate")
