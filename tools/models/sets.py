"""The showroom in which a new team picks its star, the stage on which it is presented, and the player page's dais.
People stand where the pages' templates put them: the platforms here and the spawn points there go together."""
import numpy as np

from paint import between, emblem, inside, rgb, save, square
from scenery import Spot, Tube, bar, box, build, frame, material, plain, quad, ruled, surface_of, turned
from shapes import step
from surface import together

ORANGE, BLUE, MINT, WARM = rgb("FF7A1A"), rgb("3F96FF"), rgb("38E0B4"), rgb("FFE9D0")
STEEL, DARK, BLACK = plain("66749A"), plain("323C58"), plain("10141F")


def shining(colour, white=0.1):
    return lambda p: np.tile(colour + white, (len(p), 1))


def seams(along, pitch, width=0.008):
    return inside(np.abs((along + pitch / 2) % pitch - pitch / 2) - width, 0.012)


def tiles(code, pitch):
    return lambda p: rgb(code) * (1 - 0.45 * np.maximum(seams(p[:, 0], pitch), seams(p[:, 2], pitch)))[:, None]


def star(x, y, size):
    """Five points, as a distance."""
    angle = np.abs((np.arctan2(x, y) + np.pi / 5) % (2 * np.pi / 5) - np.pi / 5)
    return np.hypot(x, y) * np.sin(angle + 0.42) - size * np.sin(0.42)


def sheen(lights, wall):
    """What a polished floor shows of upright lights, each an x, a width and a colour, that stand at that depth."""

    def glow(p):
        away = np.maximum(p[:, 2] - wall, 0)
        streaks = (np.exp(-(((p[:, 0] - x) / (wide + 0.1 * away)) ** 2))[:, None] * colour for x, wide, colour in lights)
        return sum(streaks) * (0.3 * np.exp(-away / 1.5))[:, None]

    return glow


def platform(x, z, radius, height, colour):
    """Round, with a lit rim, and the shadow of who stands on it."""
    middle = (x, 0, z)

    def top(p):
        out = np.hypot(p[:, 0] - x, (p[:, 2] - z) * 1.25)
        return rgb("59668A") * (0.3 + 0.7 * step(0.08, 0.42, out))[:, None]

    return [
        turned(middle, (radius, 0), (radius, height - 0.035), DARK, detail=24),
        turned(middle, (radius, height - 0.035), (radius, height - 0.012), BLACK, shining(colour), 8),
        turned(middle, (radius, height - 0.012), (radius - 0.03, height), STEEL, detail=24),
        turned(middle, (radius - 0.03, height), (0.001, height), top),
    ]


def lamp(x, y, z, colour):
    middle = (x, y, z)
    return [
        turned(middle, (0.12, -0.26), (0.08, 0), DARK, detail=12, sides=10),
        turned(middle, (0.001, -0.32), (0.11, -0.26), BLACK, shining(colour, 0.5), 8, 10),
    ]


def truss(left, right, y, z):
    posts = np.linspace(left, right, round((right - left) / 0.4) + 1)
    braces = [((a, y + 0.34 * (i % 2), z), (b, y + 0.34 * (1 - i % 2), z)) for i, (a, b) in enumerate(zip(posts, posts[1:]))]
    chords = [bar((left, y + rise, z), (right, y + rise, z), 0.06, STEEL) for rise in (0, 0.34)]
    return sum(chords + [bar(*ends, 0.03, STEEL) for ends in braces], [])


def gate(x, z, colour):
    """A lit frame with cut corners around a screen with a star: its patches and its light."""
    corners = [(x + dx, y, z) for dx, y in ((-0.72, 0), (-0.72, 1.9), (-0.46, 2.16), (0.46, 2.16), (0.72, 1.9), (0.72, 0))]

    def screen(p):
        across, up = p[:, 0] - x, p[:, 1]
        outline = star(across, up - 1.45, 0.62)
        figure = 0.55 * inside(np.abs(outline) - 0.008, 0.008) + 0.14 * inside(outline, 0.008)
        stripes = 0.03 * seams(up + np.abs(across), 0.16, 0.03)
        within = inside(np.abs(across) + up - 2.62, 0.01)
        return colour * ((0.05 + 0.3 * step(2.2, 0.2, up) + figure + stripes) * within)[:, None]

    back = [(a, b, z - 0.06) for a, b, _ in corners]
    patches = [quad(back[0], (1.44, 0, 0), (0, 1.9, 0), BLACK, screen, 170)]
    patches += [ruled((back[1], back[4]), (back[2], back[3]), BLACK, screen, 170, (8, 4))]
    patches += frame(corners, 0.12, DARK, detail=16)
    patches += frame([(a, b, z + 0.06) for a, b, _ in corners], 0.028, BLACK, shining(colour))
    return patches, [Tube(start, end, colour * 0.8, 0.3) for start, end in zip(corners, corners[1:])]


def star_pick():
    places = [(-1.37, ORANGE), (0, BLUE), (1.37, MINT)]
    gates_at, wall = -1.5, -2.1
    gates = [(x * 1.33, 0.5, colour) for x, colour in places]
    patches = [
        quad((-6, 0, 3), (12, 0, 0), (0, 0, wall - 3), tiles("3C4868", 0.685), sheen(gates, gates_at), 70),
        quad((-6, 0, wall), (12, 0, 0), (0, 4.4, 0), lambda p: rgb("39456A") * (1 - 0.5 * seams(p[:, 1], 0.9))[:, None], None, 50),
    ]
    spots, tubes = [], []
    for x in np.arange(-5.8, 5.9, 0.305):
        patches += box((x, 2.2, wall + 0.07), (0.1, 4.4, 0.14), STEEL, detail=14)[:3]
    for x in (-4.1, -3.2, 3.2, 4.1):
        patches += bar((x, 0.15, wall + 0.2), (x, 3.6, wall + 0.2), 0.03, BLACK, shining(BLUE, 0))
        tubes.append(Tube((x, 0.15, wall + 0.2), (x, 3.6, wall + 0.2), BLUE * 0.9, 0.3))
    for (x, colour), (gate_x, _, _) in zip(places, gates):
        screen, light = gate(gate_x, gates_at, colour)
        patches += screen + platform(x, 0, 0.52, 0.1, colour) + lamp(x, 3.0, -0.6, WARM)
        tubes += light + [Tube((x - 0.2, 0.08, 0), (x + 0.2, 0.08, 0), colour * 1.6, 0.4)]
        spots.append(Spot((x, 3.4, 0.6), (x, 0, 0), WARM * 0.9, 17))
    patches += truss(-6, 6, 3.03, -0.6)
    build("star-pick", patches, spots, tubes, 1024).save("sets/star-pick")


def beams(lights):
    """Flat cones from a lamp to a place, which face the viewer."""
    x, y = square(128)
    down = (1 - y) / 2
    light = step(1, 0.2, np.abs(x) / (0.08 + 0.92 * down)) * (1 - down) ** 1.4
    save("sets/beam", np.repeat(light[..., None], 3, 2))
    material("sets/beam", "models/sets/beam", "Additive", "#6E86B4")
    planes = [quad((to[0] - 0.65, *to[1:]), (1.3, 0, 0), np.subtract(at, to), None) for at, to in lights]
    return together(*map(surface_of, planes))


def intro_stage():
    wall, edge, hall = -2.4, 1.1, -0.7
    places = [-2.5, -1.3, 1.3, 2.5]

    def led_wall(p):
        across, up = np.abs(p[:, 0]), p[:, 1]
        rays = step(0.2, 0.8, np.sin(np.arctan2(across, up - 3.05) * 13)) * np.exp(-np.hypot(across, up - 3.05) / 2.2)
        chevrons = between((across - np.abs(up - 1.5) * 0.6) % 0.9, 0.1, 0.26, 0.015) * step(1.2, 3.6, across)
        halo = np.exp(-((np.hypot(across, up - 3.05) / 1.5) ** 2))
        glow = BLUE * (0.05 + 0.3 * rays + 0.2 * chevrons + 0.35 * halo)[:, None] + ORANGE * (0.4 * step(0.9, -0.3, up))[:, None]
        return glow * (1 - 0.35 * np.maximum(seams(p[:, 0], 0.5, 0.002), seams(up, 0.5, 0.002)))[:, None]

    def tower(x):
        return lambda p: ORANGE * (0.06 + 0.3 * step(4, 0, p[:, 1]) + 0.75 * inside(emblem(p[:, 0] - x, p[:, 1] % 1.1 - 0.55, 0.32), 0.01))[:, None]

    def deck(p):
        shadows = np.prod([0.3 + 0.7 * step(0.08, 0.45, np.hypot(p[:, 0] - x, p[:, 2])) for x in places], 0)
        return tiles("4A577C", 1.0)(p) * shadows[:, None]

    towers = [(x, 0.35, ORANGE) for x in (-4.7, 4.7)]
    patches = [
        quad((-4, 0, wall), (8, 0, 0), (0, 4.9, 0), BLACK, led_wall, 126),
        quad((-7, 0, edge), (14, 0, 0), (0, 0, wall - 0.6 - edge), deck, sheen([(0, 2.2, BLUE * 0.7), *towers], wall), 72),
        quad((-7, hall, edge), (14, 0, 0), (0, -hall, 0), lambda p: rgb("323C58") * (1 - 0.6 * seams(p[:, 0], 0.25, 0.02))[:, None]),
        quad((-10, hall, 8), (20, 0, 0), (0, 0, -11), tiles("262E46", 1.0), None, 16),
        quad((-11, hall, wall - 0.6), (22, 0, 0), (0, 8, 0), lambda p: rgb("2C3654") * (0.75 + 0.25 * np.sin(p[:, :1] * 9)), None, 20),
        *platform(0, 0.25, 0.62, 0.16, ORANGE),
        *bar((-7, -0.03, edge), (7, -0.03, edge), 0.035, BLACK, shining(ORANGE)),
        *truss(-7, 7, 4.35, -1.3),
    ]
    tubes = [Tube((-7, -0.03, edge), (7, -0.03, edge), ORANGE * 1.3, 0.25), Tube((-0.3, 0.1, 0.25), (0.3, 0.1, 0.25), ORANGE * 1.5, 0.4)]
    for x in (-4.03, 4.03):
        patches += bar((x, 0, wall + 0.05), (x, 4.9, wall + 0.05), 0.06, BLACK, shining(BLUE))
        tubes.append(Tube((x, 0, wall), (x, 4.9, wall), BLUE * 1.2, 0.5))
    for x, _, colour in towers:
        patches += box((x, 2.2, wall + 0.3), (0.9, 4.4, 0.4), DARK)
        patches.append(quad((x - 0.38, 0.06, wall + 0.51), (0.76, 0, 0), (0, 4.28, 0), BLACK, tower(x), 100))
        tubes.append(Tube((x, 0, wall + 0.8), (x, 4.4, wall + 0.8), colour * 0.9, 0.7))
    for side in (-1, 1):
        for level in range(3):
            middle = (side * 5.9, 0.32 + 0.66 * level, -1.0)
            patches += box(middle, (0.9, 0.62, 0.7), lambda p: rgb("46527A") * (1 - 0.6 * seams(p[:, 1], 0.11, 0.02))[:, None], None, 40, -side * 20)
        patches += box((side * 3.5, 0.12, 0.7), (0.6, 0.24, 0.36), STEEL, turn=side * 18)

    lamps = [((x, 4.35, -1.3), (x * 0.62, 0, -0.7)) for x in (-4.0, -2.1, 2.1, 4.0)]
    for at, _ in lamps:
        patches += lamp(*at, WARM)
    spots = [Spot((x, 5, 1.5), (x, 0, 0.1), WARM * 0.85, 10) for x in (0, *places)]

    file = build("intro-stage", patches, spots, tubes, 1024)
    material("sets/logo", "UI/brand/emblem", "Alpha")
    screen = quad((-0.85, 2.2, wall + 0.05), (1.7, 0, 0), (0, 1.7, 0), None)
    file.node("logoScreen", mesh=file.mesh("logoScreen", surface_of(screen), ["logo"]))
    file.node("beams", mesh=file.mesh("beams", beams([((x, y - 0.3, z), to) for (x, y, z), to in lamps]), ["beam"]))
    file.save("sets/intro-stage")


def dais():
    """Under a player and his two soldiers."""
    feet = [(0, 0.3), (-0.76, -0.3), (0.76, -0.3)]

    def top(p):
        shadows = np.prod([0.25 + 0.75 * step(0.06, 0.36, np.hypot(p[:, 0] - x, p[:, 2] - z)) for x, z in feet], 0)
        return rgb("59668A") * (shadows * (1 - 0.4 * seams(np.hypot(p[:, 0], p[:, 2]), 0.5)))[:, None]

    patches = platform(0, 0, 1.12, 0.08, ORANGE)
    patches[-1] = patches[-1]._replace(paint=top)
    build("dais", patches, [Spot((0, 3.5, 0.5), (0, 0, 0), WARM * 0.6, 24)], [], 512).save("sets/dais")


def make():
    dais()
    star_pick()
    intro_stage()
