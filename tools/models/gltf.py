"""Writes binary glTF. Models stand on y = 0 and face +z, their left is +x, and they are measured in metres."""
import json
import struct

import numpy as np

from paint import MODELS
from shapes import unit

_COMPONENTS = {"uint8": 5121, "uint16": 5123, "float32": 5126}
_KINDS = {1: "SCALAR", 2: "VEC2", 3: "VEC3", 4: "VEC4", 16: "MAT4"}


def quaternion(m):
    """x, y, z, w of a rotation matrix."""
    symmetric = np.empty((4, 4))
    symmetric[:3, :3] = m + m.T - np.eye(3) * np.trace(m)
    symmetric[3] = symmetric[:, 3] = (m[2, 1] - m[1, 2], m[0, 2] - m[2, 0], m[1, 0] - m[0, 1], np.trace(m))
    q = np.linalg.eigh(symmetric)[1][:, -1]
    return q if q[3] >= 0 else -q


def _tangents(points, normals, uv, triangles):
    """The direction of u at each vertex, and on which side of it v runs."""
    edges, strides = (values[triangles[:, 1:]] - values[triangles[:, :1]] for values in (points, uv))
    along = np.zeros((len(points), 2, 3))
    np.add.at(
        along, triangles, (np.linalg.pinv(strides) @ edges * np.abs(np.linalg.det(strides))[:, None, None])[:, None]
    )
    u = unit(np.cross(np.cross(normals, along[:, 0] + 1e-10 * np.array([1, 2, 3])), normals))
    return np.column_stack([u, np.where((np.cross(normals, u) * along[:, 1]).sum(1) < 0, -1, 1)])


class File:
    def __init__(self):
        self.data = bytearray()
        self.json = {"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": []}]}
        self.nodes = {}

    def _add(self, kind, entry):
        self.json.setdefault(kind, []).append(entry)
        return len(self.json[kind]) - 1

    def _array(self, values, dtype="float32"):
        values = np.ascontiguousarray(values, dtype).reshape(len(values), -1)
        view = self._add("bufferViews", {"buffer": 0, "byteOffset": len(self.data), "byteLength": values.nbytes})
        self.data += values.tobytes() + bytes(-values.nbytes % 4)
        return self._add(
            "accessors",
            {
                "bufferView": view,
                "componentType": _COMPONENTS[dtype],
                "count": len(values),
                "type": _KINDS[values.shape[1]],
                "min": values.min(0).tolist(),
                "max": values.max(0).tolist(),
            },
        )

    def _material(self, name):
        known = [material["name"] for material in self.json.get("materials", [])]
        return known.index(name) if name in known else self._add("materials", {"name": name})

    def node(self, name, parent=None, at=(0, 0, 0), **parts):
        self.nodes[name] = self._add("nodes", {"name": name, "translation": [float(x) for x in at], **parts})
        siblings = self.json["nodes"][self.nodes[parent]].setdefault("children", []) if parent else None
        (self.json["scenes"][0]["nodes"] if siblings is None else siblings).append(self.nodes[name])

    def skin(self, positions, turns=None):
        """`positions`: where each bone rests, by name. Bones rest unturned, but for those in `turns`."""
        matrices = np.tile(np.eye(4), (len(positions), 1, 1))
        for matrix, (name, position) in zip(matrices, positions.items()):
            matrix[:3, :3] = (turns or {}).get(name, np.eye(3))
            matrix[3, :3] = -np.array(position) @ matrix[:3, :3]
        return self._add(
            "skins", {"joints": [self.nodes[name] for name in positions], "inverseBindMatrices": self._array(matrices)}
        )

    def mesh(self, name, surface, materials, weights=None, shapes=None, tangents=False, colours=None, bends=None):
        """`weights`: a row a vertex, a column a bone. `shapes`: by name, how far each vertex moves.
        `tangents` are what a normal map needs. `colours`, a row a vertex, multiply the material's.
        `bends`: by name, how each shape turns the normals, where the triangles tell it too roughly."""
        bends = bends or {
            key: surface.normals_at(surface.points + moves) - surface.normals_at(surface.points)
            for key, moves in (shapes or {}).items()
        }
        primitives = []
        for slot, material in enumerate(materials):
            chosen = surface.slots == slot
            corners = np.column_stack([surface.triangles[chosen].ravel(), surface.uv[chosen].reshape(-1, 2).round(5)])
            distinct, indices = np.unique(corners, axis=0, return_inverse=True)
            source = distinct[:, 0].astype(int)
            attributes = {
                "POSITION": self._array(surface.points[source]),
                "NORMAL": self._array(unit(surface.normals[source])),
                "TEXCOORD_0": self._array(distinct[:, 1:] * (1, -1) + (0, 1)),
            }
            if tangents:
                attributes["TANGENT"] = self._array(
                    _tangents(surface.points[source], surface.normals[source], distinct[:, 1:], indices.reshape(-1, 3))
                )
            if colours is not None:
                attributes["COLOR_0"] = self._array(colours[source].round(3))
            if weights is not None:
                bones = np.argsort(-weights[source], axis=1, kind="stable")[:, :4]
                shares = np.take_along_axis(weights[source], bones, 1)
                shares[shares < 0.01] = 0
                attributes["JOINTS_0"] = self._array(bones * (shares > 0), "uint8")
                attributes["WEIGHTS_0"] = self._array(shares / shares.sum(1, keepdims=True))
            primitives.append(
                {
                    "attributes": attributes,
                    "indices": self._array(indices, "uint16"),
                    "material": self._material(material),
                }
            )
            if shapes:
                primitives[-1]["targets"] = [
                    {
                        "POSITION": self._array(shapes[key][source].round(5)),
                        "NORMAL": self._array(bends[key][source].round(3)),
                    }
                    for key in shapes
                ]
            print(f"  {name}, {material}: {len(source)} vertices, {chosen.sum()} triangles")
        names = {"extras": {"targetNames": list(shapes)}} if shapes else {}
        return self._add("meshes", {"name": name, "primitives": primitives, **names})

    def clip(self, name, seconds, pose, rate, loops):
        """`pose(time)` gives {(node, "translation" | "rotation" | "scale"): value}, rotations as matrices."""
        times = np.linspace(0, seconds, round(seconds * rate) + 1)
        poses = [pose(time) for time in times]
        samplers, channels = [], []
        for node, path in poses[0]:
            keys = np.array([quaternion(p[node, path]) if path == "rotation" else p[node, path] for p in poses])
            kept = [0, -1] if np.allclose(keys, keys[0]) else slice(None)
            channels.append({"sampler": len(samplers), "target": {"node": self.nodes[node], "path": path}})
            samplers.append({"input": self._array(times[kept]), "output": self._array(keys[kept])})
        self._add("animations", {"name": name, "samplers": samplers, "channels": channels, "extras": {"loop": loops}})

    def save(self, path):
        text = json.dumps({**self.json, "buffers": [{"byteLength": len(self.data)}]}, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        body = struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(self.data), b"BIN") + self.data
        file = MODELS / (path + ".glb")
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_bytes(struct.pack("<4sII", b"glTF", 2, 12 + len(body)) + body)
