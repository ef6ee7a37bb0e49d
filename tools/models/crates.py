"""The reward crates. Those of one body share a grey picture, which the colours of their vertices tint; a collection's
has its own paint. ONLY="skin ladder" in the environment makes just the crates of those bodies."""
import collections
import os
import types

import numpy as np

import gltf
from armoury.easel import Easel
from baking import clouds, daylight, save_small
from cratery import bodies, liveries, motion
from cratery.fittings import SIGNS, badge, fittings
from cratery.parts import ROLES, box
from machined import MILLIMETRE, crowned
from paint import MODELS, Texels, blurred, mix, rgb, save, square
from shapes import step, vec
from surface import together, unwrap

# `colours`: of paint, frame, trim and glow.
Crate = collections.namedtuple("Crate", "name rarity sign colours livery", defaults=[None])

RARITIES = {
    "common": ("8492AE", "59627A", "B8C2D4", "A0B0D4"),
    "uncommon": ("2474DC", "44527C", "A8B8D0", "30B4FF"),
    "rare": ("7C40D8", "4C3E80", "C0B8DC", "B868FF"),
    "exceptional": ("D82C5C", "642C50", "E8A898", "FF5C90"),
    "legendary": ("40344C", "D08C18", "F8C030", "FFC838"),
}


def _by_rarity(kind, sign, count=5):
    ranks = enumerate(list(RARITIES.items())[:count], 1)
    return [Crate(f"crate_{kind}_{name}", rarity, sign, colours) for rarity, (name, colours) in ranks]


def _collection(livery, sign, *colours):
    return Crate(f"crate_collection_{livery.__name__}", 4, sign, ("FFFFFF", *colours), livery)


CRATES = {
    bodies.standard: [
        *_by_rarity("standard", "chevron"),
        Crate("unknown", 1, "question", ("5C667C", "464E60", "7C869C", "707C98")),
    ],
    bodies.skin: _by_rarity("skin", "rifle"),
    bodies.tactics: _by_rarity("tactics", "cards"),
    bodies.ladder: _by_rarity("ladder", "cup", 3),
    bodies.collection: [
        _collection(liveries.vanguard, "shield", "4A4430", "C8A850", "98E838"),
        _collection(liveries.false_flag, "mask", "283050", "B8C4D8", "18E0C0"),
        _collection(liveries.cataclysm, "volcano", "3C3438", "8C6050", "FF7010"),
        _collection(liveries.renegade, "skull", "30283C", "D8D030", "FF3098"),
    ],
    bodies.trade_offer: [Crate("crate_trade_offer", 2, "arrows", ("C08C50", "7C5430", "28A888", "28E898"))],
}

PICTURE_SIZE = 1024
GREY_SIZE = (640, 640)
BODY, FITTING, GLOW = range(3)  # material slots
MATERIAL = """<material shader="matcap">
  <texture name="_MatcapTexture" value="models/lights/metal"/>
  <texture name="_Diffuse" value="models/crates/{0}"/>
  <float name="_Gloss" value="0.2"/>
</material>
"""


def _piece_of(body, part):
    """With which piece the part flies off."""
    x, y, z = (part.points.min(0) + part.points.max(0)) / 2 / MILLIMETRE
    if part.points[:, 1].min() > (body.rim + 5) * MILLIMETRE:
        return "lid"
    if max(abs(x), abs(z)) < 1:
        return "core"
    if abs(x) > body.corner[0] - 5:
        return "left" if x > 0 else "right"
    return "front" if z > 0 else "back"


def _paint(name, body, surface, texels, livery):
    x, y, z = texels.points.T / MILLIMETRE
    sky = blurred(texels.picture(np.float32(daylight(surface, texels.points, texels.normals))), 4)[texels.covered]
    facing_in = (texels.normals * (texels.points - vec(0, body.middle * MILLIMETRE, 0))).sum(1) < -0.1
    sky = np.where(facing_in & (sky < 0.36), 0.9, sky)  # the inside is lit by what it holds
    edges = blurred(texels.picture(np.float32(texels.tags % 2)), 1)[texels.covered]
    streaks = (
        clouds((x + z) / 9, y + z, 7, 2) if body.name == "trade_offer" else clouds(x + z, y + z, 90, 2) * 0.4 + 0.3
    )
    shade = (0.26 + 0.64 * sky) * (0.76 + 0.24 * step(0, body.top, y)) * (0.75 + 0.5 * streaks) + 0.22 * edges
    colour = np.ones((len(shade), 3))
    if livery:
        behind = body.z - np.abs(z)
        around, up = x + np.sign(x) * behind * (np.abs(texels.normals[:, 0]) > 0.7), y + behind * 0.6 * (y > body.rim)
        easel = Easel(types.SimpleNamespace(z=around, y=up, made_of=None, texels_a_metre=300))
        livery(easel)
        colour = mix(colour, easel.colours, texels.tags // 2 == ROLES.index("paint"))
    save_small(f"crates/{name}", texels.picture(np.float32(colour * shade[:, None])), None if livery else GREY_SIZE)
    (MODELS / f"crates/{name}.material").write_text(MATERIAL.format(name))


def _colours(crate, surface):
    """By vertex. Fittings have no picture, so they get their shade here."""
    paint, frame, trim, glow = crate.colours
    colours, slots = np.zeros((len(surface.points), 3)), np.zeros(len(surface.points), int)
    by_role = np.array([rgb(code) for code in (paint, frame, trim, "242834", "C8CEDC", glow)])
    colours[surface.triangles], slots[surface.triangles] = by_role[surface.tags // 2, None], surface.slots[:, None]
    colours[slots == FITTING] *= (0.8 + 0.2 * step(0, 0.5, surface.points[slots == FITTING, 1]))[:, None]
    return colours


def _nodes(file, hinge, mesh_of):
    file.node("body")
    for name, pivot in motion.PIVOTS.items():
        file.node(name, "body", pivot, **mesh_of(name, pivot))
    file.node("hinge", "body", hinge)
    file.node("lid", "hinge", **mesh_of("lid", hinge))


def _save(crate, body, shell, picture):
    core = box("glow", body.x - 50, (56, body.rim + 11), body.z - 50)
    lining = box("glow", body.x - 110, (body.rim + 7, body.rim + 20), body.z - 90, 3)
    extras = [*fittings(body, crate.rarity), *badge(body, SIGNS[crate.sign]), core, lining]
    extras = [crowned(part, 2, (0.3, 0.7, 0)) for part in extras]
    parts = shell + [part.in_slot(GLOW if part.tags[0] // 2 == ROLES.index("glow") else FITTING) for part in extras]
    file = gltf.File()

    def mesh_of(name, pivot):
        piece = together(*[part for part in parts if _piece_of(body, part) == name])
        colours = _colours(crate, piece)
        used, piece.slots = np.unique(piece.slots, return_inverse=True)
        materials = [(picture, "fitting", "glow")[slot] for slot in used]
        return {"mesh": file.mesh(name, piece.placed(-pivot), materials, colours=colours)}

    _nodes(file, vec(0, body.rim + 6, -body.z) * MILLIMETRE, mesh_of)
    file.save(f"crates/{crate.name}")


def _save_sphere_maps():
    """Polished metal mirrors a dark floor and two lamps; what glows is white-hot in its middle and deep at its rim."""
    x, y = square(128)
    lamps = 0.95 * np.exp(-(((x + 0.3) / 0.2) ** 2)) + 0.75 * np.exp(-(((x - 0.62) / 0.16) ** 2))
    sky = np.interp(y, (-1, -0.5, -0.3, 0.05, 0.45, 0.75, 1), (0.6, 0.4, 0.72, 0.95, 1.5, 1.25, 0.85))
    save("crates/polished", (sky * (0.86 + 0.5 * lamps))[..., None] * vec(1, 1, 1.04) / 2)
    heat = 0.66 + 1.25 * np.exp(-((x / 0.5) ** 2) - (y / 0.9) ** 2)
    save("crates/glowing", heat[..., None] * np.ones(3) / 2)


def make():
    _save_sphere_maps()
    for build, crates in CRATES.items():
        if build.__name__ not in os.environ.get("ONLY", build.__name__).split():
            continue
        body, details = build()
        shell = body.shell() + details
        surface = unwrap(together(*shell))
        for part, uv in zip(shell, np.split(surface.uv, np.cumsum([len(part.uv) for part in shell]))):
            part.uv = uv
        texels = Texels(surface, PICTURE_SIZE)
        pictures = [crate.livery.__name__ if crate.livery else body.name for crate in crates]
        for picture, livery in dict(zip(pictures, [crate.livery for crate in crates])).items():
            _paint(picture, body, surface, texels, livery)
        for crate, picture in zip(crates, pictures):
            _save(crate, body, shell, picture)

    file = gltf.File()
    _nodes(file, (0, 0, 0), lambda name, pivot: {})
    for name, seconds, pose in motion.CLIPS:
        file.clip(name, seconds, pose, rate=30, loops=pose is motion.idle)
    file.save("crates/motion")
