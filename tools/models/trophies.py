"""The six trophies, 1.25 high on their plinths, and the podium that they stand on."""
import numpy as np

import gltf
from shapes import turn, unit
from surface import Surface, together

# The light and the colour of each material. A trophy's "brand" is its competition's.
FINISHES = {"gold": ("metal", "E0A030"), "silver": ("metal", "AEB9CE"), "stone": ("studio", "1E2742")}
BRANDS = dict(ladder="FFE066", major="FF6A10", vuverozivar="2F8BFF", doz="12C48F", zavez="A060FF", vureduruv="FF3A58")


def lofted(rings, smooth=True):
    """A closed solid through rings of as many points each."""
    rings = np.float32(rings)
    count, sides = rings.shape[:2]
    ring, side = (grid.ravel() for grid in np.mgrid[: count - 1, :sides])
    a, b = ring * sides + side, ring * sides + (side + 1) % sides
    ends = np.arange(sides)
    first, last = np.full(sides, count * sides), np.full(sides, count * sides + 1)
    top = (count - 1) * sides
    triangles = np.concatenate(
        [
            np.c_[a, b, b + sides],
            np.c_[a, b + sides, a + sides],
            np.c_[first, (ends + 1) % sides, ends],
            np.c_[last, top + ends, top + (ends + 1) % sides],
        ]
    )
    points = np.concatenate([rings.reshape(-1, 3), rings[[0, -1]].mean(axis=1)])
    if np.linalg.det(points[triangles]).sum() < 0:
        triangles = triangles[:, ::-1]
    if smooth:
        return Surface(points, triangles)
    return Surface(points[triangles].reshape(-1, 3), np.arange(triangles.size).reshape(-1, 3))


def turned(*profile, sides=40, smooth=True, twist=0):
    """Around y, from pairs of height and radius. `twist` is in degrees a metre."""
    around = (np.arange(sides) + 0.5) * 2 * np.pi / sides
    return lofted(
        [[(r * np.cos(a), y, r * np.sin(a)) for a in around + np.radians(twist * y)] for y, r in profile], smooth
    )


def ball(y, radius):
    return turned(*[(y - radius * np.cos(a), radius * np.sin(a)) for a in np.linspace(0.05, np.pi - 0.05, 18)])


def tube(line, widths, depth=None, sides=12):
    """Along a line of (x, y). `depth` flattens it to a blade."""
    line = np.float32(line)
    along = unit(np.gradient(line, axis=0))
    around = np.arange(sides) * 2 * np.pi / sides
    rings = [
        [(x - dy * w * np.cos(a), y + dx * w * np.cos(a), (depth or 1) * w * np.sin(a)) for a in around]
        for (x, y), (dx, dy), w in zip(line, along, np.broadcast_to(widths, len(line)))
    ]
    return lofted(rings, smooth=sides > 4)


def curve(*handles):
    t = np.linspace(0, 1, 24)[:, None]
    a, b, c, d = np.float32(handles)
    return (1 - t) ** 3 * a + 3 * t * (1 - t) ** 2 * b + 3 * t**2 * (1 - t) * c + t**3 * d


def hoop(radius, thickness):
    angles = np.linspace(0, 2 * np.pi, 56)
    return tube(np.c_[np.cos(angles), np.sin(angles)] * radius, thickness)


def star(y, radius):
    angles = np.arange(10) * np.pi / 5
    outline = np.c_[np.sin(angles), np.cos(angles)] * np.where(np.arange(10) % 2, 0.45, 1)[:, None] * radius
    layers = ((0.01, -0.3 * radius), (1, 0), (0.01, 0.3 * radius))
    return lofted([[(px * size, y + py * size, z) for px, py in outline] for size, z in layers], smooth=False)


def plinth(sides):
    cut = dict(sides=sides, smooth=False)
    yield "stone", turned((0, 0.29), (0.03, 0.29), (0.05, 0.26), (0.17, 0.23), **cut)
    yield "brand", turned((0.085, 0.258), (0.125, 0.248), **cut)
    yield "gold", turned((0.17, 0.245), (0.19, 0.245), (0.21, 0.2), **cut)


def major():
    """A great cup with two handles."""
    yield from plinth(40)
    stem = [(0.2, 0.18), (0.23, 0.16), (0.27, 0.07), (0.36, 0.04), (0.4, 0.075), (0.43, 0.075), (0.46, 0.04)]
    bowl = curve((0.5, 0.05), (0.56, 0.3), (0.85, 0.22), (1.06, 0.29))
    yield "gold", turned(*stem, *bowl, (1.08, 0.305), (1.1, 0.29), (1.08, 0.26), (1.0, 0.22))
    yield "brand", turned((0.93, 0.262), (0.94, 0.27), (0.99, 0.28), (1.0, 0.275))
    yield "gold", tube(curve((0.25, 0.98), (0.62, 1.22), (0.52, 0.66), (0.16, 0.6)), 0.026).with_mirror_image()
    yield "silver", star(0.78, 0.1).placed((0, 0, 0.245))
    yield "silver", star(1.17, 0.13)


def ladder():
    """Steps that wind up to a star."""
    yield from plinth(6)
    yield "silver", turned((0.2, 0.04), (1.0, 0.022))
    for step in range(11):
        tread = turned((0, 0.07), (0.008, 0.085), (0.032, 0.085), (0.04, 0.07), sides=4, smooth=False)
        tread = tread.placed((0.085, 0, 0), scale=np.float32((1.9 - step * 0.06, 1, 1))).placed((0.04, 0, 0))
        yield ("gold" if step % 2 else "silver"), tread.placed((0, 0.24 + step * 0.068, 0), rotation=turn(y=step * 50))
    yield "gold", star(1.1, 0.19)


def vuverozivar():
    """A ringed planet on a crescent."""
    yield from plinth(40)
    yield "silver", turned((0.2, 0.15), (0.25, 0.06), (0.36, 0.03), (0.48, 0.045))
    angles = np.linspace(-2.9, 1.3, 40)
    crescent = np.c_[np.cos(angles), np.sin(angles)] * 0.38 + (0, 0.85)
    yield "silver", tube(crescent, 0.004 + 0.05 * np.sin(np.linspace(0, np.pi, 40)))
    yield "brand", ball(0.85, 0.21)
    for radius in (0.28, 0.315):
        yield "gold", hoop(radius, 0.013).placed(rotation=turn(x=-72)).placed((0, 0.85, 0), rotation=turn(z=18))
    yield "gold", star(1.16, 0.08).placed((-0.14, 0, 0))


def doz():
    """A cut gem in claws."""
    yield from plinth(8)
    yield "silver", turned((0.2, 0.17), (0.28, 0.07), (0.46, 0.04), (0.56, 0.09), sides=8, smooth=False)
    yield "brand", turned((0.56, 0.02), (0.98, 0.34), (1.02, 0.34), (1.18, 0.2), sides=8, smooth=False)
    claw = tube(curve((0.05, 0.42), (0.2, 0.6), (0.46, 0.96), (0.29, 1.09)), np.linspace(0.035, 0.012, 24))
    for quarter in range(4):
        yield "silver", claw.placed(rotation=turn(y=45 + 90 * quarter))


def zavez():
    """A crystal Z in a frame that stands on its corner."""
    yield from plinth(4)
    yield "gold", turned((0.2, 0.15), (0.27, 0.05), (0.36, 0.03), sides=4, smooth=False)
    edge = tube(np.linspace((-0.02, 0.45), (0.45, -0.02), 3), 0.036, sides=4)
    for quarter in range(4):
        yield "gold", edge.placed((0, 0.79, 0), rotation=turn(z=90 * quarter))
    for ends in (((-0.3, 0.15), (0.22, 0.15)), ((0.2, 0.17), (-0.2, -0.17)), ((-0.22, -0.15), (0.3, -0.15))):
        yield "brand", tube(np.linspace(*ends, 4), (0.01, 0.07, 0.07, 0.01), depth=1.4, sides=4).placed((0, 0.79, 0))


def vureduruv():
    """Two wings around a flame."""
    yield from plinth(3)
    yield "gold", turned((0.2, 0.12), (0.28, 0.05), (0.44, 0.035), (0.52, 0.1), (0.54, 0.09))
    yield "brand", turned(*curve((0.52, 0.05), (0.62, 0.3), (0.9, 0.06), (1.14, 0.003)), sides=7, smooth=False, twist=160)
    widths = 0.004 + 0.05 * np.sin(np.linspace(0.15, np.pi, 24))
    for feather, tip in enumerate(((0.2, 1.28), (0.38, 1.14), (0.48, 0.94), (0.48, 0.72))):
        line = curve((0.03, 0.42 - 0.03 * feather), (0.24, 0.46), (tip[0] + 0.12, tip[1] - 0.3), tip)
        yield ("silver" if feather % 2 else "gold"), tube(line, widths, depth=0.5, sides=4).with_mirror_image()


def podium():
    for radius, top in ((0.62, 0), (0.95, -0.12), (1.35, -0.24)):
        yield "stone", turned((top - 0.3, radius), (top - 0.015, radius), (top, radius - 0.02), sides=64, smooth=False)
        yield "gold", hoop(radius, 0.01).placed((0, top - 0.02, 0), rotation=turn(x=90))


def _write_material(name, light, colour):
    (gltf.MODELS / "trophies" / f"{name}.material").write_text(
        f'<material shader="matcap">\n  <texture name="_MatcapTexture" value="models/lights/{light}"/>\n'
        f'  <color name="_Color" value="#{colour}"/>\n</material>\n'
    )


def make():
    for build in (ladder, major, vuverozivar, doz, zavez, vureduruv, podium):
        name = build.__name__
        parts = [(name if finish == "brand" else finish, part) for finish, part in build()]
        materials = list(dict.fromkeys(finish for finish, _ in parts))
        whole = together(*[part.in_slot(materials.index(finish)) for finish, part in parts])
        file = gltf.File()
        file.node(name, mesh=file.mesh(name, whole, materials))
        file.save(f"trophies/{name}")
    for name, (light, colour) in {**FINISHES, **{name: ("metal", colour) for name, colour in BRANDS.items()}}.items():
        _write_material(name, light, colour)
