"""Views of the seven maps for their cards, taken from the maps themselves. The game must have been built."""

import subprocess
import tempfile

from PIL import Image

from kit import ASSETS

WIDTH, HEIGHT = 640, 360
# In the order of the tour, and which of each map's idle cameras shows it best.
CAMERAS = {"cache": 0, "dust2": 0, "inferno": 0, "mirage": 1, "nuke": 2, "overpass": 1, "train": 0}
# A card shows only the middle of the upper half, so the top is cut off until the subject stands there.
FRAME = (192, 216, 1728, 1080)
TOGGLE_CONTROLS = "tap 960,900"


def views():
    """Each map's key and its picture, at twice the size."""
    with tempfile.TemporaryDirectory() as folder:
        script = ["wait 2 frames"]
        for key, camera in CAMERAS.items():
            script += ["tap nextView; wait 1"] * camera + [TOGGLE_CONTROLS, f"picture {folder}/{key}.png", TOGGLE_CONTROLS, "tap nextMap; wait 1"]
        subprocess.run([ASSETS.parent / "build/release/vexa", "--size", "1920x1080", "--show", "Clips/MapTour", "--do", ";".join(script)],
                       check=True)
        for key in CAMERAS:
            yield key, Image.open(f"{folder}/{key}.png").convert("RGBA").resize((2 * WIDTH, 2 * HEIGHT), Image.LANCZOS, FRAME)
