"""assets/Maps: each map's plan from above, its three area overlays, its outline and its markers' places."""

import json

import numpy as np

import layout
from kit import *
from layout import CELL, HALF, HIGH, STAIRS

SIZE = 400  # canvas units across each of these pictures
SCALE = SIZE / (2 * HALF)
TINTS = {"cache": "#8FB8E8", "dust2": "#E0B070", "inferno": "#E8805A", "mirage": "#5CCFC4", "nuke": "#86CF8A",
         "overpass": "#C08AE8", "train": "#A9B6CC"}


def at(point):
    """Where a point of the map lies in the pictures."""
    return (point[0] + HALF) * SCALE, (HALF - point[1]) * SCALE


def shape(cells):
    """The outline around these cells."""
    edges = set()
    for c, r in cells:
        corners = [(c, r), (c + 1, r), (c + 1, r + 1), (c, r + 1)]
        edges |= set(zip(corners, corners[1:] + corners[:1]))
    edges = sorted((start, end) for start, end in edges if (end, start) not in edges)
    outline = ""
    while edges:
        loop = list(edges.pop())
        while loop[-1] != loop[0]:
            loop.append(edges.pop(next(i for i, edge in enumerate(edges) if edge[0] == loop[-1]))[1])
        outline += polygon(np.array(loop[:-1]) * CELL * SCALE)
    return outline


def floor_cells(place):
    return [cell for cell in place.level if place.sign(*cell) != "W"]


def box(block, inset, radius, fill, **attributes):
    left, top = at(block.centre + block.size * (-0.5, 0.5))
    width, height = block.size * SCALE - 2 * inset
    return rect(left + inset, top + inset, width, height, radius, fill, **attributes)


def steps(place, color):
    for cell in place.cells(STAIRS):
        rise = np.array(STAIRS[place.sign(*cell)])
        for along in (-0.66, 0, 0.66):
            middle = layout.centre(*cell) + rise * along
            yield line(polygon([at(middle - rise[::-1]), at(middle + rise[::-1])]), color, 1)


def site_letters(place, fill, color):
    for name in "AB":
        x, y = at(place.spots[name])
        yield circle(x, y, 14, fill, stroke=COLOR["ground"], stroke_width=2) + text(x, y + 7.5, 21, name, color)


def plan(place):
    tint, ground = TINTS[place.key], COLOR["well"]
    floor = shape(floor_cells(place))
    high = shape(cell for cell in floor_cells(place) if place.level[cell] == HIGH)
    hatching = (line(f"M{x} 0l{-SIZE} {SIZE}", ground, 1.6, opacity=0.4) for x in range(0, 2 * SIZE, 5))
    sites = (box(place.areas[name], 0, 0, COLOR["accent"], opacity=0.2) for name in "AB")
    spawns = (circle(*at(place.spots[side]), 44, soft(COLOR[color], 0.9))
              for side, color in (("t", "side-attack"), ("ct", "side-defence")))
    things = (box(thing, 2, 2, mix(tint, ground, 0.82), stroke=mix(tint, ground, 0.25), stroke_width=0.8)
              for thing in place.things)
    windows = (box(window, 4, 1, mix(tint, WHITE, 0.3)) for window in place.blocks("W"))
    x, y = at(place.spots["M"])
    middle = circle(x, y, 11, COLOR["ground"], stroke=WHITE, stroke_width=1.2) + text(x, y + 5, 14, "M")
    return [line(floor, COLOR["ground"], 9, opacity=0.7), path(floor, mix(tint, ground, 0.66)),
            path(high, mix(tint, ground, 0.46), stroke=mix(tint, ground, 0.2), stroke_width=0.8),
            clipped(path(shape(place.roofed & set(floor_cells(place)))), *hatching),
            clipped(path(floor), *sites, *spawns), *steps(place, mix(tint, WHITE, 0.2)), *things, *windows,
            line(floor, mix(tint, WHITE, 0.45), 1.6), *site_letters(place, COLOR["accent"], WHITE), middle]


def overlay(place, area):
    lit = shape(set(place.areas[area].cells) & set(floor_cells(place)))
    return [blurred(5, line(lit, COLOR["accent"], 7)), path(lit, COLOR["accent"], opacity=0.38),
            line(lit, COLOR["accent-light"], 2.4)]


def outline(place):
    """White, to be tinted, and quiet enough to draw routes on."""
    floor = shape(floor_cells(place))
    letters = (text(x, y + 10, 28, name, opacity=0.55) for name in "AB" for x, y in [at(place.spots[name])])
    return [path(floor, opacity=0.13), *(box(thing, 2, 2, WHITE, opacity=0.22) for thing in place.things),
            group(*steps(place, WHITE), opacity=0.3), line(floor, WHITE, 2), *letters]


def anchors(place):
    """As a template's anchors count: 0 to 1 from the picture's lower left."""
    def anchor(point):
        return [round((value + HALF) / (2 * HALF), 3) for value in point]

    return {side: [anchor(point) for point in points] for side, points in place.markers.items()}


def make(keys):
    with Folder("Maps") as folder:
        for place in map(layout.load, keys):
            folder.add(f"plan_{place.key}", SIZE, SIZE, *plan(place))
            folder.add(f"map_outline_{place.key}", SIZE, SIZE, *outline(place))
            for area, name in zip(layout.AREAS, ("a", "mid", "b")):
                folder.add(f"overlay_{place.key}_{name}", SIZE, SIZE, *overlay(place, area))
    lines = (f'  "{key}": {json.dumps(anchors(layout.load(key)))}' for key in layout.KEYS)
    (folder.directory / "markers.json").write_text("{\n" + ",\n".join(lines) + "\n}\n")
