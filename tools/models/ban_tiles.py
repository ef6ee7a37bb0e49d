"""The tiles of the ban board, plain and crossed out: a clipboard, on which the page lays a map's picture. In millimetres."""
from arena import CARBON, ORANGE, STEEL, Build

RED = ("B3202E", "FF5060")


def clipboard(frame, clip):
    build = Build()
    build.box(frame, (0, 0, 0), (1340, 2040, 160), 45)
    build.box(STEEL, (0, 960, 70), (560, 200, 140), 40)
    build.box(clip, (0, 965, 140), (400, 56, 24), 8, lamp=True)
    return build


def make():
    clipboard(("5A6A94", "A9BBE4"), ORANGE).save("ban_tile")
    crossed = clipboard((CARBON, STEEL), RED)
    for degrees in (-32, 32):
        crossed.box(RED, (0, -20, 140), (110, 1800, 50), 18, lamp=True, z=degrees)
    crossed.save("ban_tile_crossed")
