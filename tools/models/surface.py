"""Triangle surfaces as arrays, and the steps that Blender does for them: thinning, cutting, unwrapping, shading."""
import contextlib

import bmesh
import bpy
import numpy as np

from shapes import skin_of, slope, unit, vec


class Surface:
    """`points` and `normals` by vertex; `uv` by corner of a triangle; `slots` (materials) and `tags` by triangle."""

    def __init__(self, points, triangles, tags=None):
        self.points = np.array(points, np.float32)
        self.triangles = np.array(triangles, int)
        self.normals = self.normals_at(self.points)
        self.uv = np.zeros((len(self.triangles), 3, 2), np.float32)
        self.slots = np.zeros(len(self.triangles), int)
        self.tags = self.slots.copy() if tags is None else np.array(tags)

    def normals_at(self, points):
        """Normals weighted by area, were the vertices at `points`."""
        a, b, c = points[self.triangles].transpose(1, 0, 2)
        sums = np.zeros_like(points)
        np.add.at(sums, self.triangles, np.cross(b - a, c - a)[:, None])
        return unit(sums)

    def centres(self):
        return self.points[self.triangles].mean(axis=1)

    def only(self, kept):
        used, corners = np.unique(self.triangles[kept], return_inverse=True)
        part = Surface(self.points[used], corners.reshape(-1, 3), self.tags[kept])
        part.normals, part.uv, part.slots = self.normals[used], self.uv[kept], self.slots[kept]
        return part

    def placed(self, offset=(0, 0, 0), scale=1, rotation=np.eye(3)):
        moved = together(self)
        moved.points = np.float32(self.points @ rotation.T * scale + vec(*offset))
        moved.normals = np.float32(self.normals @ rotation.T)
        return moved

    def with_mirror_image(self):
        other = self.placed(rotation=np.diag([-1, 1, 1]))
        other.triangles, other.uv = other.triangles[:, ::-1], other.uv[:, ::-1]
        return together(self, other)

    def in_slot(self, slot):
        self.slots[:] = slot
        return self

    def shaded_like(self, shape, reach):
        self.normals = slope(shape, self.points, reach)
        return self


def together(*parts):
    starts = np.cumsum([0] + [len(part.points) for part in parts])
    whole = Surface(
        np.concatenate([part.points for part in parts]),
        np.concatenate([part.triangles + start for part, start in zip(parts, starts)]),
    )
    for channel in ("normals", "uv", "slots", "tags"):
        setattr(whole, channel, np.concatenate([getattr(part, channel) for part in parts]))
    return whole


@contextlib.contextmanager
def _in_blender(surface):
    """The surface as the only object of Blender's scene."""
    bpy.ops.wm.read_factory_settings(use_empty=True)
    mesh = bpy.data.meshes.new("surface")
    mesh.from_pydata(surface.points.tolist(), [], surface.triangles.tolist())
    mesh.uv_layers.new().data.foreach_set("uv", surface.uv.ravel())
    thing = bpy.data.objects.new("surface", mesh)
    bpy.context.collection.objects.link(thing)
    bpy.context.view_layer.objects.active = thing
    thing.select_set(True)
    yield thing


def from_bmesh(mesh):
    """Tags are the faces' material numbers."""
    bmesh.ops.triangulate(mesh, faces=mesh.faces)
    mesh.verts.index_update()
    return Surface(
        [v.co[:] for v in mesh.verts],
        [[v.index for v in face.verts] for face in mesh.faces],
        [face.material_index for face in mesh.faces],
    )


def _straighten_rim(surface, fixed):
    """An edge cut along the grid is a staircase, on which thinning would spend its vertices."""
    edges = np.sort(surface.triangles[:, [[0, 1], [1, 2], [2, 0]]].reshape(-1, 2))
    edges, uses = np.unique(edges, axis=0, return_counts=True)
    rim = edges[uses == 1]
    neighbours = np.bincount(rim.ravel(), minlength=len(surface.points))
    moving = (neighbours > 0) & ~fixed
    for _ in range(6):
        sums = np.zeros_like(surface.points)
        np.add.at(sums, rim, surface.points[rim[:, ::-1]])
        surface.points[moving] = (surface.points[moving] + sums[moving] / neighbours[moving, None]) / 2


def sculpt(shape, low, high, cell, vertices, keep=None, cuts=(), symmetric=False):
    """The shape's surface with about that many vertices. `keep` tells by their centres which triangles can be seen.
    `cuts` are planes (point, normal) along which edges are laid, for joints and seams."""
    if symmetric:
        low = (-1.5 * cell, *low[1:])  # puts a row of vertices on x = 0
    dense = Surface(*skin_of(shape, low, high, cell))
    centres = dense.centres()
    dense = dense.only((keep(centres) if keep else True) & ((centres[:, 0] > 0) | (not symmetric)))
    if keep:
        _straighten_rim(dense, fixed=symmetric & (dense.points[:, 0] < cell))
    # Thinning works in units of one cell: its tolerances are absolute.
    with _in_blender(dense.placed(scale=1 / cell)) as thing:
        thing.modifiers.new("thin", "DECIMATE").ratio = vertices / len(dense.points) / (2 if symmetric else 1)
        mesh = bmesh.new()
        mesh.from_object(thing, bpy.context.evaluated_depsgraph_get())
    for point, normal in cuts:
        everything = mesh.verts[:] + mesh.edges[:] + mesh.faces[:]
        bmesh.ops.bisect_plane(mesh, geom=everything, dist=1, plane_co=vec(*point) / cell, plane_no=tuple(normal))
    for vertex in mesh.verts:
        if symmetric and vertex.is_boundary and vertex.co.x < 1:
            vertex.co.x = 0
    surface = from_bmesh(mesh).placed(scale=cell)
    return (_completed(surface) if symmetric else surface).shaded_like(shape, cell * 1.5)


def _completed(half):
    both = half.with_mirror_image()
    points, welded = np.unique(both.points + 0.0, axis=0, return_inverse=True)
    return Surface(points, welded[both.triangles])


def _unwrapped(surface, operation):
    with _in_blender(surface) as thing:
        bpy.ops.object.mode_set(mode="EDIT")
        bpy.ops.mesh.select_all(action="SELECT")
        operation()
        bpy.ops.object.mode_set(mode="OBJECT")
        uv = np.zeros(surface.uv.size, np.float32)
        thing.data.uv_layers[0].data.foreach_get("uv", uv)
    return uv.reshape(-1, 3, 2)


def unwrap(surface):
    """Lays the surface out in islands that fill the picture."""
    surface.uv = _unwrapped(surface, lambda: bpy.ops.uv.smart_project(angle_limit=1.25, island_margin=0.006))
    return surface


def flatten(panel, right, up):
    """The uv of one piece of cloth laid flat, in metres around its middle, turned as seen along `right` and `up`."""
    flat = _unwrapped(panel, bpy.ops.uv.unwrap) @ (1, 1j)
    seen = panel.points[panel.triangles] @ (vec(*right) + 1j * vec(*up))
    flat -= flat.mean()
    rotation = np.vdot(flat, seen - seen.mean())
    a, b, c = panel.points[panel.triangles].transpose(1, 0, 2)
    flat_area = np.abs(((flat[:, 1] - flat[:, 0]).conj() * (flat[:, 2] - flat[:, 0])).imag).sum()
    flat *= rotation / abs(rotation) * np.sqrt(np.linalg.norm(np.cross(b - a, c - a), axis=1).sum() / flat_area)
    uv = np.stack([flat.real, flat.imag], -1)
    return uv - (uv.min(axis=(0, 1)) + uv.max(axis=(0, 1))) / 2
