"""The streaming corner: one person in the middle, between two dark walls on which the page writes."""

import furniture
import hangings
import living
import pictures
import stations
from model import Paint, arc, glow
from pictures import CYAN, PINK, VIOLET
from room import Room
from stations import BLACK, STEEL

BACK = 1.3


def _foam(size, pixels):
    return pictures.courses(size, (0.4, 0.4), ("3A3660", "2A2848"), "14142A", 0.025, 0, (0.7, 0.7), pixels)


def _floor(size, pixels):
    return pictures.courses(size, (1.5, 0.2), ("6A4C3A", "54382C"), "241810", stagger=0.37, streaks=(20, 0.5), pixels=pixels)


def build():
    room = Room("StreamingCorner", "streaming-corner", ("66608E", "50405E"), ("A09080", "D04898", "30A0C8"))
    room.enclose(4.4, BACK, 3.6, _floor, _foam, _foam, "20203A", gloss=0.3)
    p = room.shell
    p.drum((0, 0, -0.7), 0.75, 0.015, Paint("5A38A8", gloss=0), 24)
    with p.at(0, 0.02, -0.7, pitch=90):
        p.neon(arc((0, 0, 0), 0.75, count=24), CYAN, 0.12, 0.008)
    with p.at(0.9, 2.05, BACK, scale=0.85):
        hangings.framed(p, 0, 0, (1.2, 0.34), glow(picture=pictures.sign((1.2, 0.34), "ON AIR", "FF3048", "2A0810")), BLACK)
        p.lamp((0, 0, -0.3), "FF3048", 0.5, 1.6)
    with p.at(-0.8, 0, 0.35, yaw=170):
        stations.desk(p, 3, 0)
        stations.computer(p, 3, 1)
        stations.monitor(p, 3, 0)
        p.tube([(-0.2, 0.74, -0.9), (-0.25, 1.3, -0.7), (-0.1, 1.25, -0.35)], 0.012, BLACK)
        p.ball((-0.1, 1.19, -0.33), (0.04, 0.075, 0.04), STEEL)
    with p.at(0.9, 1.45, BACK - 0.15, scale=0.75):
        furniture.vornix_storage(p, 1)
    with p.at(-0.9, 1.8, BACK, scale=0.6):
        hangings.presentation(p, 3)
    with p.at(0.7, 0, 0.8, yaw=15, scale=0.78):
        living.mascot(p, 2)
    with p.at(-1.75, 0, 0.95, scale=0.8):
        living.floor_plant(p, 2)
    with p.at(1.12, 0, -0.6, yaw=45, scale=0.72):
        for leg in (0, 120, 240):
            with p.at(yaw=leg):
                p.tube([(0, 0, 0.3), (0, 0.5, 0)], 0.012, BLACK)
        p.tube([(0, 0.5, 0), (0, 1.35, 0)], 0.014, BLACK)
        p.neon(arc((0, 1.57, 0), 0.22, count=14), "FFF0E0", 0, 0.028)
    for side, color in ((-1, PINK), (1, CYAN)):
        p.neon(
            [(side * 1.85, 0.1, BACK - 0.05), (side * 1.85, 2.2, BACK - 0.05), (side * 1.3, 2.8, BACK - 0.05)],
            color,
            1.6,
            0.018,
            1.6,
        )
    p.lamp((0, 1.4, 0.8), VIOLET, 1.2, 2.5)
    p.lamp((0.3, 2.9, -2), "FFE0C8", 9, 6.5, 0.3, aim=(0, -0.7, 1), angle=48)
    # Here these things are no upgrades: nothing lands on them, and nothing outlines them.
    p.marks, p.outline = [], None
    return room
