"""A flat picture of every crate, as the built game draws it: once on black and once on white, which tells its opacity."""
import subprocess
import tempfile

import numpy as np
from PIL import Image

from crates import CRATES
from paint import MODELS

ASSETS = MODELS.parent
NAMES = [crate.name for crates in CRATES.values() for crate in crates]
COLUMNS, CELL, PIXELS_A_UNIT = 6, 180, 3
SIZE = 256


def _drawn_on(ground):
    stands = "".join(
        f"""<object anchor="top-left" size="0" at="{(index % COLUMNS + 0.5) * CELL} {-(index // COLUMNS + 0.78) * CELL}"
                    rotation="-18 0 0"><model file="models/crates/{name}" scale="124" rotation="0 202 0"/></object>"""
        for index, name in enumerate(NAMES)
    )
    with tempfile.TemporaryDirectory(dir=ASSETS) as folder:
        with open(f"{folder}/Sheet.xml", "w") as template:
            template.write(f'<object fill="0"><image color="{ground}" fill="0"/>'
                           f'<object fill="0"><Stage3D/>{stands}</object></object>')
        game = [ASSETS.parent / "build/release/vexa", "--size", f"{1280 * PIXELS_A_UNIT}x{720 * PIXELS_A_UNIT}"]
        show = ["--show", f"{folder.rsplit('/')[-1]}/Sheet", "--do", f"wait 2 frames; picture {folder}/sheet.png"]
        subprocess.run(game + show, check=True)
        return np.float32(Image.open(f"{folder}/sheet.png").convert("RGB"))


def make():
    on_black, on_white = _drawn_on("#000000"), _drawn_on("#FFFFFF")
    opacity = np.clip(255 - (on_white - on_black).max(-1, keepdims=True), 0, 255)
    sheet = Image.fromarray(np.uint8(np.dstack([np.minimum(on_black, opacity), opacity])), "RGBa")
    (ASSETS / "Crates").mkdir(exist_ok=True)
    for index, name in enumerate(NAMES):
        corner = np.array([index % COLUMNS, index // COLUMNS]) * CELL * PIXELS_A_UNIT
        cell = sheet.crop((*corner, *corner + CELL * PIXELS_A_UNIT))
        low, high = np.reshape(cell.getbbox(), (2, 2))
        middle, half = (low + high) // 2, int((high - low).max() * 0.52)
        picture = cell.crop((*middle - half, *middle + half)).resize((SIZE, SIZE), Image.LANCZOS)
        picture.convert("RGBA").save(ASSETS / f"Crates/{name}.png", optimize=True)
