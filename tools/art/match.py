"""What a match is watched with: the weapons' outlines, taken from their models; icons of what happens in a round; and the
hall behind the stage."""

import json
import math
import struct
import subprocess

from PIL import ImageDraw, ImageFilter

import backgrounds
from backgrounds import BLUE, ICE, ORANGE, VIOLET, Scene
from icons import glyph
from kit import *
from skills import CUT, pliers, stencil

# The round log's name of a weapon, where its model has another.
MODELS = {"usps": "usp-s", "deag": "deagle", "m4a1s": "m4a1-s", "bayonette": "bayonet", "kni": "bayonet"}
WEAPONS = ("glock usps kni p250 deag aug p90 ak47 m4a4 m4a1s awp bayonette butterfly famas galil karambit mac10 nova "
           "scout ump").split()
WIDTH, HEIGHT = 96, 32  # the most that an outline takes
DENSITY = 3
FINE = 12  # pixels a unit while it is drawn


def triangles_of(model):
    """Corners as (forward, up), in metres."""
    raw = (ASSETS / f"models/weapons/{model}.glb").read_bytes()
    length = struct.unpack_from("<I", raw, 12)[0]
    file, data = json.loads(raw[20:20 + length]), raw[28 + length:]

    def array(accessor, kind):
        view = file["bufferViews"][file["accessors"][accessor]["bufferView"]]
        return np.frombuffer(data[view["byteOffset"]:][:view["byteLength"]], kind)

    part = file["meshes"][0]["primitives"][0]
    points = array(part["attributes"]["POSITION"], np.float32).reshape(-1, 3)
    return points[array(part["indices"], np.uint16)][:, [2, 1]].reshape(-1, 3, 2)


def outline(weapon):
    corners = triangles_of(MODELS.get(weapon, weapon))
    if weapon == "kni":
        # The plain knife is a stubby bayonet without the ring on its guard.
        corners = np.minimum(corners, (np.inf, corners[corners[..., 0] < 0][:, 1].max() + 0.008)) * (0.7, 1.35)
    low, extent = corners.min((0, 1)), np.ptp(corners, axis=(0, 1))
    # Size tells kinds apart as well as shape does: a pistol stays smaller than a rifle, but not as much as in life.
    scale = min((WIDTH - 2) * min(1, extent[0] ** 0.42) / extent[0], (HEIGHT - 2) / extent[1]) * FINE
    width = math.ceil(extent[0] * scale / FINE) + 2
    shape = Image.new("L", (width * FINE, HEIGHT * FINE))
    pen = ImageDraw.Draw(shape)
    for triangle in (corners - low - extent / 2) * (scale, -scale) + np.divide(shape.size, 2):
        pen.polygon([tuple(corner) for corner in triangle], 255)
    # A barrel at its true thickness would vanish in a row of the feed.
    shape = shape.filter(ImageFilter.MaxFilter(5)).resize((width * DENSITY, HEIGHT * DENSITY), Image.BOX)
    picture = Image.new("RGBA", shape.size, WHITE)
    picture.putalpha(shape)
    return picture


def burst(x, y, radii):
    angles = (2 * math.pi * index / len(radii) for index in range(len(radii)))
    return polygon((x + radius * math.sin(angle), y - radius * math.cos(angle)) for radius, angle in zip(radii, angles))


def headshot():
    head = path("M13 45V36Q7 31 7 21Q8 6 23 6Q36 6 37 19L41 28L37 29V35Q37 38 33 38H29V45Z")
    return stencil(head, path(burst(22, 20, (11, 4) * 7), CUT), line("M38 11L45 5M41 17L46 16M32 5L34 1", WHITE, 2.5))


def charge():
    keys = (rect(x, y, 5, 3.6, 1, CUT) for x in (14.5, 21.5, 28.5) for y in (28, 34))
    return stencil(rect(3, 17, 42, 21, 4), rect(8.5, 11, 31, 33, 4, stroke=CUT, stroke_width=2),
                   rect(14, 16, 20, 8, 1.5, CUT), *keys, line("M18 11V7Q18 3 24 3Q30 3 30 7V11", WHITE, 2.5))


def hall():
    """Seen from the stage, whose rail hides where the crowd meets the floor."""
    scene = Scene(720, 5)
    for x, color in ((190, BLUE), (1090, BLUE + VIOLET * 0.4)):
        scene.glow(x, 210, 420, 230, color, 0.07)
    scene.glow(640, 330, 420, 120, ORANGE, 0.02)
    for top in (130, 150):
        backgrounds.stands(scene, top)
    for x, degrees, color in ((30, 24, ICE), (330, -14, BLUE), (500, 16, BLUE), (780, -16, BLUE), (950, 14, BLUE),
                              (1250, -24, ICE)):
        scene.beam(x, 20, degrees, color, 0.07, reach=460)
    scene.glow(640, 330, 900, 50, BLUE, 0.06)
    backgrounds.crowd(scene, 322, 0.45, ICE, 0.05)
    backgrounds.crowd(scene, 352, 0.7, BLUE, 0.08)
    scene.darken(scene.y > 372)
    scene.add((scene.y > 372) * scene.spot(640, 400, 1100, 300), BLUE, 0.022)
    joints = "".join(f"M{640 + joint * 125} 372L{640 + joint * 330} 720" for joint in range(-6, 7))
    scene.add(scene.mask(line(joints, width=2)) * scene.spot(640, 400, 1100, 340), BLUE, 0.04)
    return scene.picture()


def make():
    with Folder("Viewer", density=1) as viewer:
        file = viewer.directory / "hall.png"
        file.parent.mkdir(exist_ok=True)
        hall().save(file)
        subprocess.run(["pngquant", "--force", "--speed=1", "--strip", "--output", file, file], check=True)
    with Folder("Icons/weapons", DENSITY) as outlines:
        for weapon in WEAPONS:
            save(outline(weapon), outlines.directory / f"weapon_icon_{weapon}.png")
    with Folder("Icons/win_icons") as icons:
        for name, source in (("skull", "skull"), ("clock", "timer")):
            icons.add(f"icon_{name}", 48, 48, group(glyph(source), fill=WHITE, transform="scale(0.1875)"))
        rays = (23, 11, 18, 10, 24, 11, 17, 12, 23, 10, 19, 11, 24, 12, 17, 10, 22, 11)
        icons.add("icon_explosion", 48, 48, stencil(path(burst(24, 24, rays)), path(burst(24, 24, (8, 4) * 6), CUT)))
        icons.add("icon_defuse", 48, 48, pliers())
        icons.add("icon_headshot", 48, 48, headshot())
        icons.add("icon_plant", 48, 48, charge())
