"""White silhouettes that several pictures share. People have their origin in the middle of the head."""

from kit import *

RIFLE = ("M0 14H62L74 20H96V10H104V4H112V-12H168V4H176V10H330V0H338V16H392V14H416V28H392V26H330V36H226"
         "L222 46H212Q214 80 230 108L202 118Q184 84 182 46H170Q168 62 144 60L130 96L106 88L118 46L96 38H70L16 70H0Z")
TORSO = ("M-19 30H19L22 52Q40 62 66 69Q88 76 93 110L104 210Q104 236 84 246L80 600H-80L-84 246"
         "Q-104 236 -104 210L-93 110Q-88 76 -66 69Q-40 62 -22 52Z")
HEAD = "M0 -42C22 -42 31 -26 31 -6C31 22 18 44 0 44S-31 22 -31 -6C-31 -26 -22 -42 0 -42Z"


def gamer():
    return (path(TORSO) + path(HEAD) + line("M-37 -4C-42 -66 42 -66 37 -4", width=6)
            + rect(-44, -16, 16, 36, 7) + rect(28, -16, 16, 36, 7) + line("M-38 16Q-36 36 -20 36", width=3))


def operator():
    helmet = "M-42 6C-48 -68 48 -68 42 6L36 22H-36Z"
    rifle = path("M-5 60V-20H-3V-70H-7V-78H-3V-96H3V-20H7V60Z", transform="translate(-84 66) rotate(-14)")
    return (path(TORSO, transform="scale(1.08 1)") + path(HEAD) + path(helmet) + rect(-9, -58, 18, 16, 3)
            + rect(-34, 36, 68, 30, 10) + rect(42, 56, 24, 30, 5) + rect(-66, 56, 24, 30, 5)
            + line("M58 60L64 -6", width=2.5) + rifle)
