"""assets/models/maps/<key>/: a map's model, with its pictures and materials."""

import importlib
import subprocess
from functools import cache

import numpy as np
from PIL import Image

import glb
import layout
import light
import skies
import tilings
from architecture import Site
from kit import ASSETS

MAPS = ASSETS / "models" / "maps"
PIECE = 15  # metres across a piece that is culled as one
MOST_TILES = 32  # across a quad; uv is stored as a share of it, which scenery.glsl undoes
MOST_TRIANGLES, MOST_BYTES = 40_000, 4_000_000


@cache
def built(key):
    return Site(layout.load(key), importlib.import_module(f"looks.{key}").Look())


def save(pixels, file, colors=0):
    Image.fromarray((np.clip(pixels, 0, 1) * 255).round().astype(np.uint8)).save(file, optimize=not colors)
    if colors:
        subprocess.run(["pngquant", "--force", "--strip", "--floyd=0.6" if colors == 256 else "--nofs", "--output", file, str(colors), file], check=True)


@cache
def shared_pictures():
    pictures = tilings.shared()
    (MAPS / "kit").mkdir(parents=True, exist_ok=True)
    for name, picture in pictures.items():
        save(picture, MAPS / "kit" / f"{name}.png", 32)
    return pictures


def write_materials(key, look, names):
    def write(name, settings, *lines):
        (MAPS / key / f"{name}.material").write_text("\n  ".join([f"<material {settings}>", *lines]) + "\n</material>\n")

    for name in names:
        picture = f"{key}/signs" if name in ("signs", "decals") else f"{key}/{name}" if name in look.pictures else f"kit/{name}"
        write(name, 'shader="scenery" blend="Alpha" queue="2600"' if name == "decals" else 'shader="scenery"',
              f'<texture name="_Diffuse" value="models/maps/{picture}" wrap="Repeat"/>',
              f'<texture name="_Light" value="models/maps/{key}/light"/>',
              f'<color name="_Haze" value="{look.haze}"/>', f'<float name="_Sight" value="{look.sight}"/>')
    write("sky", 'shader="scenery-sky" queue="2400" cull="None"', f'<texture name="_Diffuse" value="models/maps/{key}/sky"/>')
    write("halos", 'shader="scenery-halo" blend="Additive" cull="None"')


def add_pieces(file, quads, light_uv):
    """Each stands at its own middle, by which cameras sort from near to far."""
    middles = np.array([quad.corners.mean(0) for quad in quads])
    squares = np.clip(middles[:, [0, 2]] // PIECE, -2, 1).astype(int)
    for square in np.unique(squares, axis=0):
        members, origin = np.nonzero((squares == square).all(1))[0], np.insert((square + 0.5) * PIECE, 1, 0)
        primitives = []
        for material in sorted({quads[index].paint.material for index in members}):
            chosen = [index for index in members if quads[index].paint.material == material]
            primitives.append(file.primitive([quads[index].corners - origin for index in chosen], material,
                                             [(quads[index].uv - np.floor(quads[index].uv.min(0))) / MOST_TILES for index in chosen], light_uv[chosen],
                                             [[quads[index].paint.tint] * 4 for index in chosen]))
        file.node(f"piece {square[0] + 2} {square[1] + 2}", primitives, origin)


def add_sky(file):
    corners = np.array([(0, 0), (1, 0), (1, 1), (0, 1)])
    elevations = np.array([-90, skies.LOWEST, 8, 20, 35, 50, 65, 78, 90])
    grid = np.array([corners + step for step in np.ndindex(24, len(elevations) - 1)])
    bearing, elevation = grid[..., 0] * 15, elevations[grid[..., 1]]
    uv = np.stack([bearing / 360, (90 - elevation) / (90 - skies.LOWEST)], -1)
    file.node("sky", [file.primitive(100 * skies.direction(bearing, elevation), "sky", uv)])


def add_halos(file, halos):
    """Four corners in one place, which the shader draws apart by their uv."""
    corners = np.array([(-1, -1), (1, -1), (1, 1), (-1, 1)])
    file.node("halos", [file.primitive([place + np.pad(corners, ((0, 0), (0, 1))) / 100 for place, _, _ in halos], "halos",
                                       [corners * radius for _, _, radius in halos], colors=[[color] * 4 for _, color, _ in halos])])


def make(keys):
    for key in keys:
        site, folder = built(key), MAPS / key
        look, scene, signs = site.look, site.scene, site.look.signs.picture()
        means = {name: picture.mean((0, 1)) for name, picture in (shared_pictures() | look.pictures).items()}
        quads, light_uv, baked = light.bake(scene, look.daylight, lambda paint: means.get(paint.material, 0.5) * np.array(paint.tint))

        folder.mkdir(exist_ok=True)
        for file in [*folder.glob("*.png"), *folder.glob("*.material")]:
            file.unlink()
        names = {quad.paint.material for quad in quads}
        write_materials(key, look, names)
        for name in names & set(look.pictures):
            save(look.pictures[name], folder / f"{name}.png", 28)
        save(signs, folder / "signs.png", 256)
        save(look.sky(), folder / "sky.png", 256)
        # The coarser steps are lost under the tiling pictures, and pack far better.
        save((baked * 85).round() / 85, folder / "light.png")

        model = glb.File()
        add_pieces(model, quads, light_uv)
        add_sky(model)
        add_halos(model, scene.halos)
        model.save(folder / f"{key}.glb")

        triangles, size = 2 * len(quads), sum(file.stat().st_size for file in folder.iterdir())
        print(f"  {key}: {triangles} triangles, light {len(baked)} high, {size / 1e6:.1f} MB", flush=True)
        if triangles > MOST_TRIANGLES or size > MOST_BYTES:
            raise ValueError(f"{key} is over its budget")
