"""Hard things from bevelled plates, boxes and turned parts, measured in millimetres."""
import collections

import bmesh
import numpy as np

from shapes import arc, turn, unit
from surface import from_bmesh

MILLIMETRE = 0.001

# `bare` shows where the finish has worn through; `painted` says whether a skin covers it.
Finish = collections.namedtuple("Finish", "colour bare painted gloss", defaults=[1])
FINISHES = {
    "steel": Finish("59606E", "A4AAB6", True),
    "black": Finish("343842", "757A86", False),
    "chrome": Finish("9CA3B0", "E4E8F0", True),
    "wood": Finish("8A4A20", "C08A52", True),
    "olive": Finish("55643F", "939C7C", True),
    "rubber": Finish("2A2C33", "3C3E46", False),
    "glass": Finish("2C6FB8", "2C6FB8", False),
    "orange": Finish("F06E14", "FFB070", False),
    "polymer": Finish("404550", "7C828F", True, 0.5),
    "magazine": Finish("515763", "A4AAB6", True),
    "tan": Finish("9C865E", "D8CBAC", True, 0.5),
    "slate": Finish("4C6078", "93A4B8", True, 0.6),
    "blade": Finish("8690A2", "F4F7FC", True),
    "honed": Finish("DDE3EE", "FFFFFF", False),
    "brass": Finish("C49A45", "F4DC98", False),
    "cloth": Finish("4A505C", "7C828F", True, 0.2),
    "leather": Finish("8C5330", "C4946A", True, 0.6),
    "foam": Finish("C4C8D0", "A8A8A4", True, 0.3),
    "padding": Finish("E8701C", "F4B484", True, 0.6),
    "scales": Finish("5E9A48", "B4D4A0", True),
    "lining": Finish("16171C", "16171C", False, 0),
}


def _solid(rings, finish, bevel, sharp_degrees, round_from=3):
    """Closes rings of points into a solid and bevels its sharp edges. Tags: twice the finish, plus 1 on a bevel."""
    mesh = bmesh.new()
    rings = [[mesh.verts.new(point) for point in ring] for ring in rings]
    for a, b in zip(rings, rings[1:]):
        for i in range(len(a)):
            mesh.faces.new((a[i - 1], a[i], b[i], b[i - 1]))
    mesh.faces.new(rings[0])
    mesh.faces.new(rings[-1])
    bmesh.ops.recalc_face_normals(mesh, faces=mesh.faces)
    sharp = [edge for edge in mesh.edges if edge.calc_face_angle() > np.radians(sharp_degrees)]
    bevels = bmesh.ops.bevel(
        mesh,
        geom=sharp,
        offset=bevel,
        segments=2 if bevel >= round_from else 1,
        profile=0.5,
        affect="EDGES",
        clamp_overlap=True,
    )["faces"]
    for face in mesh.faces:
        face.material_index = list(FINISHES).index(finish) * 2 + (face in bevels)
    # Large faces decide a corner's normal, so that they look flat and the bevels round.
    normals = [
        sum(
            (face.normal * face.calc_area() * (0.05 if face in bevels else 1) for face in vertex.link_faces),
            vertex.normal * 1e-6,
        )
        for vertex in mesh.verts
    ]
    surface = from_bmesh(mesh)
    surface.normals = unit(np.float32(normals))
    return surface.placed(scale=MILLIMETRE)


def plate(finish, width, bevel, *outline, x=0):
    """An outline of (z, y) as seen from the side, `width` thick."""
    return _solid([[(x + side * width / 2, y, z) for z, y in outline] for side in (-1, 1)], finish, bevel, 28)


def bar(finish, width, bevel, z, y, x=0):
    """A box between two values of z and two of y."""
    return plate(finish, width, bevel, (z[0], y[0]), (z[1], y[0]), (z[1], y[1]), (z[0], y[1]), x=x)


def turned(finish, y, *profile, x=0, sides=12):
    """A round part along z from pairs of z and radius."""
    around = (np.arange(sides) + 0.5) * 2 * np.pi / sides
    return _solid([[(x + r * np.cos(a), y + r * np.sin(a), z) for a in around] for z, r in profile], finish, 0.8, 50)


def strip(finish, width, thickness, *line):
    """A bent band along a line of (z, y)."""
    line = np.float32(line)
    across = unit(np.gradient(line, axis=0))[:, ::-1] * (1, -1) * thickness / 2
    return plate(finish, width, min(thickness / 4, 1), *(line + across), *(line - across)[::-1])


def rounded(*corners):
    """An outline in which each corner with a third number is rounded off, from that far before it."""
    places = np.float32([corner[:2] for corner in corners])
    outline = []
    for corner, place, before, after in zip(corners, places, np.roll(places, 1, 0), np.roll(places, -1, 0)):
        if len(corner) == 2:
            outline.append(place)
            continue
        towards = unit(np.array([before, after]) - place)
        bend = np.degrees(np.arccos(np.clip(-towards[0] @ towards[1], -1, 1)))
        outline += list(arc(place + towards[0] * corner[2], place, place + towards[1] * corner[2], int(bend / 20) + 3))
    return outline


def moulded(finish, width, bevel, *corners, x=0):
    """A plate whose corners may be `rounded`."""
    return plate(finish, width, bevel, *rounded(*corners), x=x)


def lofted(finish, rings, bevel=0.3, sharp_degrees=28):
    """A solid through rings of (x, y, z) with as many points each."""
    return _solid(rings, finish, bevel, sharp_degrees)


def chamfered(rings, bevel, sharp_degrees=28):
    """As `lofted`, but even a wide bevel is one face: for large things with many parts."""
    return _solid(rings, "steel", bevel, sharp_degrees, round_from=np.inf)


def pin(finish, z, y, radius, width, x=0, sides=10):
    """A round part that lies across, along x."""
    part = turned(finish, 0, (-width / 2, radius), (width / 2, radius), sides=sides)
    return part.placed(np.float32((x, y, z)) * MILLIMETRE, rotation=turn(y=90))


def crowned(part, axis, bulge):
    """Bends the normals of the faces that look along `axis` as if they bulged, so that light runs across them."""
    low, high = part.points.min(0), part.points.max(0)
    bend = (part.points - (low + high) / 2) / (high - low) * bulge
    part.normals = np.float32(unit(part.normals + bend * np.abs(part.normals[:, [axis]])))
    return part


def tagged(surface, finish):
    """Gives a sculpted surface a finish."""
    surface.tags[:] = list(FINISHES).index(finish) * 2
    return surface
