"""Writes a baked room: its model, its two pictures and their materials."""

from pathlib import Path

import numpy as np
from PIL import Image

import bake
import glb

ASSETS = Path(__file__).resolve().parents[2] / "assets"
MODELS = ASSETS / "models/rooms"
WHOLE_PICTURE = [(0, 1), (1, 1), (1, 0), (0, 0)]


class File(glb.File):
    """With nodes below nodes, and normals."""

    def __init__(self):
        super().__init__()
        self.roots = []

    def with_normals(self, primitive, normals):
        primitive["attributes"]["NORMAL"] = self._array(np.reshape(normals, (-1, 3)) * (-1, 1, 1), "float32")
        return primitive

    def below(self, parent, name, primitives=(), at=(0, 0, 0)):
        node = {"name": name, "translation": (np.round(at, 4) * (-1, 1, 1)).tolist()}
        if primitives:
            node["mesh"] = self._add("meshes", {"name": name, "primitives": primitives})
        index = self._add("nodes", node)
        (self.roots if parent is None else self.lists["nodes"][parent].setdefault("children", [])).append(index)
        return index

    def root_nodes(self):
        return self.roots


def save_picture(picture, path):
    path.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray(np.uint8(np.clip(picture, 0, 1) * 255 + 0.5)).save(path, optimize=True)


def _atlas(baked, width, path):
    """Packs patches on shelves, the tallest first, and gives each quad's corners in the picture."""
    places, x, y, shelf = {}, 0, 0, 0
    for quad, patch in sorted(baked, key=lambda each: (-each[1].shape[0], -each[1].shape[1])):
        if x + patch.shape[1] > width:
            x, y, shelf = 0, y + shelf, 0
        places[quad], x, shelf = (x, y), x + patch.shape[1], max(shelf, len(patch))
    picture, uv = np.zeros((y + shelf, width, baked[0][1].shape[2])), {}
    for quad, patch in baked:
        (x, y), (rows, columns) = places[quad], patch.shape[:2]
        picture[y : y + rows, x : x + columns] = patch
        uv[quad] = (np.array([(0, 0), (1, 0), (1, 1), (0, 1)]) * (columns - 1, rows - 1) + (x + 0.5, y + 0.5)) / picture.shape[
            1::-1
        ]
    save_picture(picture, path)
    return uv


def _bake(room):
    # What moves about in the shell casts no shadow, which would stay behind.
    shell, bare = room.shell, bake.Solids(room.shell.quads)
    baked = {}

    def light(piece, solids, lamps):
        for each in (piece, *piece.parts):
            baked[each] = bake.patches(each.quads, solids, lamps, room.mood, moves=each is not piece)

    light(shell, bare, shell.lamps)
    for name, piece in room.upgrades.items():
        own = shell.quads + piece.all_quads()
        ground = room.support_of(name)
        light(piece, bake.Solids(own + (ground.quads if ground else [])), shell.lamps + piece.lamps)
        if not ground:
            baked[piece] += bake.casts(piece, shell, bare, bake.Solids(own), room.mood)
    return baked


def _write_material(name, picture, state, reading=""):
    (MODELS / f"{name}.material").write_text(
        f'<material {state}>\n  <texture name="_MainTex" value="models/rooms/{picture}"{reading}/>\n</material>\n'
    )


def save_room(room):
    baked, key, file = _bake(room), room.key, File()
    everything = [each for patches in baked.values() for each in patches]
    uv = _atlas([each for each in everything if not each[0].paint.material], 2048, MODELS / f"{key}.png")
    save_picture(bake.sphere_map(*room.people_light), MODELS / f"{key}-light.png")
    _write_material(key, key, 'shader="room"')
    # The shell is drawn after furniture and people, so that what they hide isn't shaded.
    _write_material(f"{key}-shell", key, 'shader="room" queue="2400"')
    if room.upgrades:
        _write_material(f"{key}-cast", f"{key}-cast", 'shader="room-cast" blend="Alpha" queue="2600"', ' separateAlpha="true"')
        uv |= _atlas([each for each in everything if each[0].paint.material == "cast"], 512, MODELS / f"{key}-cast.png")

    def add(piece, parent, parent_origin):
        origin = piece.origin if piece.origin is not None else np.mean(piece.marks, 0) if piece.marks else np.zeros(3)
        names = {None: f"{key}-shell" if piece is room.shell else key, "cast": f"{key}-cast", "glass": "glow", "beam": "glow"}
        primitives = []
        for material in (None, "screen", "logo", "glass", "beam", "cast"):
            quads = [quad for quad, _ in baked[piece] if quad.paint.material == material]
            if not quads:
                continue
            if not material:
                quads.sort(key=lambda quad: np.linalg.norm(quad.corners - bake.EYE, axis=1).max())
            # A beam fades out towards its lower edge.
            shares = {"logo": (1, 1, 1, 1), "glass": (1, 1, 1, 1), "beam": (0, 0, 1, 1)}.get(material)
            colors = shares and [np.outer(shares, bake.rgb(quad.paint.color)) for quad in quads]
            primitives.append(
                file.primitive(
                    np.array([quad.corners for quad in quads]) - origin,
                    names.get(material, material),
                    [uv.get(quad, WHOLE_PICTURE) for quad in quads],
                    colors=colors,
                )
            )
        node = file.below(parent, piece.name, primitives, origin - parent_origin)
        for part in piece.parts:
            # Below a pivot of its own, so that one clip moves it wherever it stands.
            add(part, file.below(node, f"{part.name} pivot", at=part.origin - origin), part.origin)
        # A marker is found by the second word of its upgrade's name.
        for letter, mark in zip("abcdefghij", piece.marks):
            file.below(node, f"{piece.name.split('_')[1]} lands {letter}", at=mark - origin)
        if piece.outline:
            sides = [[side, side, (side + 1) % 4, (side + 1) % 4] for side in range(4)]
            corners = np.array([corners[side] for corners, _ in piece.outline for side in sides]) - origin
            outwards = np.array([signs[side] * [[0], [1], [1], [0]] for _, signs in piece.outline for side in sides])
            file.below(node, "outline", [file.with_normals(file.primitive(corners + 0.001 * outwards, "outline"), outwards)])

    add(room.shell, None, np.zeros(3))
    holder = file.below(None, "modelHolder")
    for piece in room.upgrades.values():
        add(piece, holder, np.zeros(3))
    file.save(MODELS / f"{key}.glb")
    print(f"{key}: {len(baked[room.shell])} quads in the shell, {len(everything)} in all", flush=True)
