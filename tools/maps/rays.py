"""Casts rays at triangles, by Embree."""

import ctypes

import numpy as np

_embree = ctypes.CDLL("libembree3.so.3")
for _name in ("rtcNewDevice", "rtcNewScene", "rtcNewGeometry", "rtcSetNewGeometryBuffer"):
    getattr(_embree, _name).restype = ctypes.c_void_p
_pointer, _size = ctypes.c_void_p, ctypes.c_size_t
_device = _pointer(_embree.rtcNewDevice(b"threads=1"))

_TRIANGLES, _INDICES, _VERTICES, _THREE_WHOLE, _THREE_FLOATS = 0, 0, 1, 0x5003, 0x9003
# A ray and its hit are twenty words.
_ORIGIN, _DIRECTION, _FAR, _MASK, _UV, _TRIANGLE, _GEOMETRY, _WORDS = slice(0, 3), slice(4, 7), 8, 9, slice(15, 17), 17, 18, 20
_BATCH = 1 << 15


def unit(vectors):
    vectors = np.asarray(vectors, float)
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)


class Obstacles:
    """Quads, each of two triangles that stop rays from either side."""

    def __init__(self, quads):
        corners = np.ascontiguousarray(quads, np.float32).reshape(-1, 3)
        indices = (4 * np.arange(len(quads))[:, None] + [0, 1, 3, 2, 3, 1]).astype(np.uint32).reshape(-1, 3)
        self._scene = _pointer(_embree.rtcNewScene(_device))
        geometry = _pointer(_embree.rtcNewGeometry(_device, _TRIANGLES))
        for kind, form, values in ((_VERTICES, _THREE_FLOATS, corners), (_INDICES, _THREE_WHOLE, indices)):
            buffer = _embree.rtcSetNewGeometryBuffer(geometry, kind, 0, form, _size(12), _size(len(values)))
            ctypes.memmove(buffer, values.ctypes.data, values.nbytes)
        _embree.rtcCommitGeometry(geometry)
        _embree.rtcAttachGeometry(self._scene, geometry)
        _embree.rtcCommitScene(self._scene)

    def _cast(self, function, origins, directions, reach):
        context = np.array([0, 0, 0, 0, -1, 0], np.int32)
        for first in range(0, len(origins), _BATCH):
            part = slice(first, first + _BATCH)
            rays = np.zeros((len(origins[part]), _WORDS), np.float32)
            rays[:, _ORIGIN], rays[:, _DIRECTION], rays[:, _FAR] = origins[part], directions[part], reach
            rays.view(np.int32)[:, [_MASK, _TRIANGLE, _GEOMETRY]] = -1
            function(self._scene, _pointer(context.ctypes.data), _pointer(rays.ctypes.data), len(rays), _size(4 * _WORDS))
            yield part, rays

    def hits(self, origins, directions):
        """For each ray the quad that it meets first, or -1, and where on it: 0 to 1 across and upwards."""
        quads, places = np.empty(len(origins), np.int32), np.empty((len(origins), 2), np.float32)
        for part, rays in self._cast(_embree.rtcIntersect1M, origins, directions, np.inf):
            triangles = rays.view(np.int32)[:, _TRIANGLE]
            quads[part] = triangles >> 1
            places[part] = np.where(triangles[:, None] & 1, 1 - rays[:, _UV], rays[:, _UV])
        return quads, places

    def is_clear(self, starts, ends):
        """Whether nothing stands between the points; the two arrays are broadcast."""
        starts, ends = np.broadcast_arrays(starts, ends)
        clear = np.empty(starts.shape[:-1], bool)
        for part, rays in self._cast(_embree.rtcOccluded1M, starts.reshape(-1, 3), (ends - starts).reshape(-1, 3), 1):
            clear.reshape(-1)[part] = rays[:, _FAR] > 0
        return clear
