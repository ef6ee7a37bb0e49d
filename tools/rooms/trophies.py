"""Five trophies, 0.4 high: on the rooms' shelves, and each as a model of its own."""

import numpy as np

from export import MODELS, File
from model import Piece, arc, rgb, shiny, star

GOLD, SILVER, BRONZE, STONE = shiny("FFC53A", 1), shiny("CFD8E8", 1), shiny("E08A48", 1), shiny("2A2E3E")


def cup(p):
    p.lathe((0, 0.06, 0), [(0, 0.055), (0.03, 0.018), (0.11, 0.018), (0.17, 0.075), (0.33, 0.1)], GOLD, top="8A5A10")
    for side in (-1, 1):
        p.tube([(side * x, y, 0) for x, y in ((0.09, 0.36), (0.15, 0.35), (0.14, 0.27), (0.07, 0.23))], 0.011, GOLD)


def rising_star(p):
    p.lathe((0, 0.06, 0), [(0, 0.045), (0.16, 0.012)], SILVER, 6)
    p.slab((0, 0.285, 0), star(0.12), 0.035, GOLD)


def crosshair(p):
    p.drum((0, 0.06, 0), 0.018, 0.11, SILVER, 6)
    p.tube(arc((0, 0.27, 0), 0.1), 0.015, SILVER)
    for x, y in ((1, 0), (-1, 0), (0, 1), (0, -1)):
        p.tube([(0.05 * x, 0.27 + 0.05 * y, 0), (0.135 * x, 0.27 + 0.135 * y, 0)], 0.011, SILVER)
    p.ball((0, 0.27, 0), 0.026, shiny("FF3A48"), 6)


def shield(p):
    outline = np.array([(0, -0.17), (0.1, -0.07), (0.12, 0.13), (0, 0.17), (-0.12, 0.13), (-0.1, -0.07)])
    p.slab((0, 0.23, 0), outline, 0.03, BRONZE)
    p.slab((0, 0.23, -0.012), outline * 0.75, 0.02, shiny("2F6BE0"))
    p.slab((0, 0.24, -0.022), star(0.06), 0.012, SILVER)


def crown(p):
    p.lathe((0, 0.06, 0), [(0, 0.05), (0.12, 0.03), (0.15, 0.085), (0.22, 0.095)], GOLD, top="B0203A")
    for point in range(6):
        with p.at(yaw=60 * point):
            p.slab((0, 0.27, -0.088), [(-0.048, 0), (0.048, 0), (0, 0.13)], 0.012, GOLD)


TROPHIES = {"Cup": cup, "Star": rising_star, "Crosshair": crosshair, "Shield": shield, "Crown": crown}


def trophy(p, number):
    p.box((0, 0, 0), (0.15, 0.06, 0.13), STONE)
    p.panel((0, 0.03, -0.067), (0.09, 0.028), GOLD)
    list(TROPHIES.values())[number % len(TROPHIES)](p)


def save_trophies():
    for number, name in enumerate(TROPHIES):
        piece, file = Piece(name), File()
        trophy(piece, number)
        colors = [[rgb(quad.paint.color)] * 4 for quad in piece.quads]
        primitive = file.primitive([quad.corners for quad in piece.quads], "trophy", colors=colors)
        file.below(None, "trophy", [file.with_normals(primitive, [quad.normals for quad in piece.quads])])
        file.save(MODELS / f"trophy-{name.lower()}.glb")
