"""The six continents in rough outline, in white, for the dividers of the country picker."""

import math

from kit import WHITE, Folder, line, path, polygon

WIDTH, HEIGHT = 64, 56

# Each land mass by its corners, as longitude and latitude.
CONTINENTS = {
    "europe": ["-9 37, -9 43, -1 44, -4 48, 4 52, 8 54, 9 57, 12 54, 20 55, 24 59, 30 60, 22 61, 25 65, 21 65, 17 61, 18 59, 14 56, "
               "11 59, 6 58, 5 62, 14 68, 26 71, 41 67, 46 66, 46 52, 39 47, 31 46, 28 41, 23 40, 23 37, 19 42, 13 46, 14 42, 18 40, "
               "16 38, 9 44, 3 43, -1 38, -5 36",
               "-5 50, 1 51, 1 53, -3 58, -6 58, -3 54"],
    "north-america": ["-166 68, -156 71, -128 70, -96 68, -84 69, -94 60, -82 54, -79 52, -77 62, -64 60, -56 52, -66 45, -75 38, "
                      "-81 31, -80 25, -84 30, -96 29, -97 21, -92 18, -87 21, -83 12, -78 8, -86 11, -105 19, -117 32, -124 40, "
                      "-124 49, -138 59, -150 60, -164 55"],
    "south-america": ["-77 8, -72 12, -61 10, -51 4, -49 -1, -35 -6, -39 -14, -41 -22, -48 -26, -57 -38, -65 -41, -69 -51, -65 -55, "
                      "-74 -52, -73 -38, -70 -19, -76 -14, -81 -5"],
    "asia": ["27 38, 41 41, 50 47, 60 55, 62 68, 80 73, 104 77, 130 71, 170 69, 172 61, 157 51, 156 61, 141 58, 140 48, 129 41, "
             "128 35, 119 39, 122 29, 116 23, 106 20, 109 12, 105 9, 100 13, 103 2, 97 16, 91 22, 81 16, 78 8, 72 21, 66 25, 50 29, "
             "59 22, 44 13, 35 28, 36 36",
             "131 32, 141 36, 144 44, 138 38"],
    "oceania": ["114 -22, 122 -18, 127 -14, 132 -11, 137 -12, 136 -15, 141 -17, 142 -11, 147 -19, 153 -26, 150 -37, 144 -39, 138 -35, "
                "131 -31, 116 -35",
                "132 -1, 144 -4, 150 -9, 139 -7", "167 -46, 173 -41, 173 -35, 178 -38, 170 -46"],
    "africa": ["-6 36, 10 37, 11 33, 19 30, 22 33, 33 31, 43 12, 51 12, 47 4, 39 -5, 41 -15, 35 -21, 32 -29, 26 -34, 19 -35, 12 -17, "
               "13 -10, 9 -1, 9 4, 3 6, -8 4, -17 14, -17 22, -10 30",
               "49 -12, 50 -16, 47 -25, 44 -24, 45 -17"],
}


def outlines(masses):
    """Flattened about their middle latitude, and as large as the picture allows."""
    masses = [[tuple(map(float, corner.split())) for corner in mass.split(",")] for mass in masses]
    longitudes, latitudes = zip(*(corner for mass in masses for corner in mass))
    middle = (min(longitudes) + max(longitudes)) / 2, (min(latitudes) + max(latitudes)) / 2
    squeeze = math.cos(math.radians(middle[1]))
    scale = min((WIDTH - 4) / squeeze / (max(longitudes) - min(longitudes)), (HEIGHT - 4) / (max(latitudes) - min(latitudes)))
    return [polygon([(WIDTH / 2 + (x - middle[0]) * squeeze * scale, HEIGHT / 2 - (y - middle[1]) * scale) for x, y in mass])
            for mass in masses]


def make():
    with Folder("Icons/continents") as folder:
        for name, masses in CONTINENTS.items():
            folder.add(name, WIDTH, HEIGHT, *(path(outline) + line(outline, WHITE, 1) for outline in outlines(masses)))
