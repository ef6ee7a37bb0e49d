"""What the game needs to paint a team's shirt in the jersey's layout: where each texel lies, and the bare cloth."""
import numpy as np
from PIL import Image
from scipy.ndimage import distance_transform_edt

from body import CUFF, SIDE_SEAM, jersey, jersey_shape, neckline
from paint import MODELS, Texels, between, inside
from rig import to_arm
from shapes import mirrored, openness, slope, step

# The designs in assets/TShirt show the person from the front: a square of this side, in metres, around this height.
DESIGN_SIDE, DESIGN_MIDDLE = 0.72, 1.2


def save(texels, name, channels):
    """Beyond the seams every texel repeats the nearest one within, so that small mip levels show no rim."""
    nearest = distance_transform_edt(~texels.covered, return_distances=False, return_indices=True)
    picture = texels.picture(np.column_stack(channels))[tuple(nearest)]
    Image.fromarray(np.uint8(picture[::-1] + 0.5)).save(MODELS.parent / f"TShirt/{name}.png", optimize=True)


def make():
    texels = Texels(jersey(), 1024)
    p = texels.points
    q = mirrored(p)

    # Twelve bits for each coordinate: red and green hold the upper eight, blue the lower four of both.
    x, y = (np.int32(np.clip(0.5 + v / DESIGN_SIDE, 0, 1) * 4095) for v in (p[:, 0], DESIGN_MIDDLE - p[:, 1]))
    save(texels, "place", [x >> 4, y >> 4, (x & 15) << 4 | y & 15])

    shade = 0.55 + 0.45 * openness(jersey_shape, p, slope(jersey_shape, p, 0.004), 0.03)
    shade *= 0.84 + 0.16 * step(0.9, 1.35, p[:, 1])
    arm = to_arm(q)
    cuffs = between(arm[:, 1], -1, CUFF + 0.02) * (p[:, 1] > 1.17) * (q[:, 0] > 0.19)
    trim = np.maximum(inside(neckline(q) - 0.016), cuffs)
    save(texels, "cloth", [np.clip(shade, 0, 1) * 255, trim * 255, (p[:, 2] > SIDE_SEAM[0][2]) * 255])
