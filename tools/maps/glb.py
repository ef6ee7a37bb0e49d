"""Writes quads as binary glTF, in which x is mirrored."""

import json
import struct

import numpy as np

COMPONENTS = {"uint8": 5121, "uint16": 5123, "float32": 5126}


class File:
    def __init__(self):
        self.data, self.materials = bytearray(), []
        self.lists = {kind: [] for kind in ("bufferViews", "accessors", "meshes", "nodes")}

    def _add(self, kind, entry):
        self.lists[kind].append(entry)
        return len(self.lists[kind]) - 1

    def _array(self, values, dtype, **details):
        values = np.ascontiguousarray(values, dtype)
        view = self._add("bufferViews", {"buffer": 0, "byteOffset": len(self.data), "byteLength": values.nbytes})
        self.data += values.tobytes() + bytes(-values.nbytes % 4)
        kind = "SCALAR" if values.ndim == 1 else f"VEC{values.shape[1]}"
        return self._add("accessors", {"bufferView": view, "componentType": COMPONENTS[dtype], "count": len(values), "type": kind, **details})

    def _shares(self, values, dtype):
        return self._array(np.round(np.clip(values, 0, 1) * np.iinfo(dtype).max), dtype, normalized=True)

    def primitive(self, corners, material=None, uv=None, second_uv=None, colors=None):
        """Each array has a row a quad, and in it a value a corner. With a second uv, both lie within 0 and 1."""
        points = (np.reshape(corners, (-1, 3)) * (-1, 1, 1) * 1024).round() / 1024
        attributes = {"POSITION": self._array(points, "float32", min=points.min(0).tolist(), max=points.max(0).tolist())}
        if second_uv is not None:
            attributes["TEXCOORD_0"] = self._shares(np.reshape(uv, (-1, 2)), "uint16")
            attributes["TEXCOORD_1"] = self._shares(np.reshape(second_uv, (-1, 2)), "uint16")
        elif uv is not None:
            attributes["TEXCOORD_0"] = self._array(np.reshape(uv, (-1, 2)), "float32")
        if colors is not None:
            attributes["COLOR_0"] = self._shares(np.pad(np.reshape(colors, (-1, 3)), ((0, 0), (0, 1)), constant_values=1), "uint8")
        triangles = (4 * np.arange(len(corners))[:, None] + [0, 1, 3, 2, 3, 1]).reshape(-1, 3)
        has_area = (points[triangles] != points[np.roll(triangles, 1, 1)]).any(2).all(1)
        primitive = {"attributes": attributes, "indices": self._array(triangles[has_area].ravel(), "uint16")}
        if material:
            self.materials += [material] * (material not in self.materials)
            primitive["material"] = self.materials.index(material)
        return primitive

    def node(self, name, primitives, at=None):
        placement = {} if at is None else {"translation": (np.asarray(at) * (-1, 1, 1)).tolist()}
        self._add("nodes", {"name": name, "mesh": self._add("meshes", {"name": name, "primitives": primitives}), **placement})

    def root_nodes(self):
        return list(range(len(self.lists["nodes"])))

    def save(self, file):
        contents = {"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": self.root_nodes()}],
                    **self.lists, "buffers": [{"byteLength": len(self.data)}]}
        if self.materials:
            contents["materials"] = [{"name": name} for name in self.materials]
        text = json.dumps(contents, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        body = struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(self.data), b"BIN") + self.data
        file.write_bytes(struct.pack("<4sII", b"glTF", 2, 12 + len(body)) + body)
