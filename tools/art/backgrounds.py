"""assets/Backgrounds: twelve corners of an arena at night.

Light is added up in floating point, shapes are SVG masks, and the result is held dark enough for text.
"""

import math
import random
import subprocess

from brand import LONG_BLADE, SHIELD, SHORT_BLADE
from figures import RIFLE, gamer, operator
from kit import *

WIDTH = 1280
STILL, SCROLLING = 720, 900  # heights; the taller ones drift behind a page that scrolls
BRIGHTEST = 0.07  # the luminance that no patch of a word's size reaches

# Linear light.
NIGHT = np.array([0.0016, 0.0026, 0.0066])
BLUE = np.array([0.06, 0.22, 1.0])
ICE = np.array([0.35, 0.6, 1.0])
TEAL = np.array([0.02, 0.5, 0.8])
VIOLET = np.array([0.32, 0.08, 1.0])
ORANGE = np.array([1.0, 0.23, 0.01])


def blur(field, amount):
    if not amount:
        return field
    margin = math.ceil(amount * 3)
    padded = np.pad(field, margin, mode="edge")
    frequency = np.fft.fftfreq(padded.shape[0])[:, None] ** 2 + np.fft.rfftfreq(padded.shape[1]) ** 2
    spectrum = np.fft.rfft2(padded) * np.exp(-2 * (math.pi * amount) ** 2 * frequency)
    return np.fft.irfft2(spectrum, padded.shape)[margin:-margin, margin:-margin].clip(0)


class Scene:
    def __init__(self, height, seed):
        self.height = height
        self.random = random.Random(seed)
        self.noise = np.random.default_rng(seed)
        self.y, self.x = np.mgrid[:height, :WIDTH].astype(float)
        self.light = np.ones((height, WIDTH, 1)) * NIGHT
        clouds = sum(self._cloud(cells) / cells ** 0.75 for cells in (4, 8, 16, 32, 64))
        self.haze = np.exp(0.3 * clouds / clouds.std())

    def _cloud(self, cells):
        coarse = Image.fromarray(self.noise.normal(size=(cells, cells)).astype(np.float32))
        return np.array(coarse.resize((WIDTH, self.height), Image.BICUBIC))

    def mask(self, *parts, softness=0):
        alpha = render(WIDTH, self.height, "".join(parts), 1).getchannel("A")
        return blur(np.array(alpha) / 255, softness)

    def spot(self, x, y, radius_x, radius_y):
        return np.exp(-((self.x - x) / radius_x) ** 2 - ((self.y - y) / radius_y) ** 2)

    def add(self, field, color, strength):
        self.light += field[..., None] * color * strength

    def darken(self, field, share=1):
        self.light += (NIGHT * 0.7 - self.light) * field[..., None] * share

    def glow(self, x, y, radius_x, radius_y, color, strength):
        self.add(self.spot(x, y, radius_x, radius_y) * self.haze ** 0.5, color, strength)

    def neon(self, field, color, strength):
        self.add(2.2 * field + 2 * blur(field, 6) + 2.5 * blur(field, 30), color, strength)

    def beam(self, x, y, degrees, color, strength, spread=0.09, reach=420):
        """A lamp and its cone in the haze; 0 degrees points down, more turns it to the right."""
        dx, dy = self.x - x, self.y - y
        distance = np.hypot(dx, dy)
        off_axis = (np.arctan2(dx, dy) - math.radians(degrees) + math.pi) % math.tau - math.pi
        cone = np.exp(-(off_axis / spread) ** 4) + 0.18 * np.exp(-(off_axis / spread / 2.5) ** 2)
        self.add(cone * self.haze * np.exp(-distance / reach) / (0.35 + distance / 200), color, strength)
        self.add(1 / (1 + (distance / 4) ** 2) ** 1.3, color + 0.35, strength * 7)

    def silhouette(self, field, color, strength, side=1):
        """A dark shape whose upper edge, and that on one side, catch the light behind it."""
        self.darken(field)
        rim = field * (1 - blur(np.roll(field, (3, 2 * side), (0, 1)), 2))
        self.add(rim, color, strength)

    def specks(self, count, field, color, strength, radius=1.5):
        """Dust, or telephones in the stands, as bright as the field is where they fall."""
        pick = self.random.uniform
        dots = (circle(pick(0, WIDTH), pick(0, self.height), radius * pick(0.5, 1.4), opacity=pick(0.3, 1) ** 3)
                for _ in range(count))
        self.add(self.mask(*dots, softness=0.7) * field, color, strength)

    def picture(self):
        light = self.light * (0.55 + 0.8 * self.spot(640, 380, 900, 640))[..., None]
        luminance = blur(light @ [0.2126, 0.7152, 0.0722], 8)
        light = (light / np.hypot(1, luminance / BRIGHTEST)[..., None]).clip(0, 1)
        encoded = np.where(light < 0.0031308, light * 12.92, 1.055 * light ** (1 / 2.4) - 0.055)
        # An ordered dither hides banding and, unlike noise, compresses.
        grain = np.tile([[-0.9, 0.3], [0.9, -0.3]], (self.height // 2, WIDTH // 2))[..., None]
        return Image.fromarray((encoded * 255 + grain).round().clip(0, 255).astype(np.uint8))


def halftone(scene, field, pitch=14):
    """The dots of a video wall, larger where the field is higher."""
    distance = np.hypot(scene.x % pitch - pitch / 2, scene.y % pitch - pitch / 2)
    return (field * pitch * 0.24 - distance + 0.5).clip(0, 1) * field


def honeycomb(scene, radius=34):
    step = radius * math.sqrt(3)
    cell = f"l{step / 2} {-radius / 2}l{step / 2} {radius / 2}v{radius}"
    cells = (f"M{(column - row % 2 / 2) * step} {row * radius * 1.5}{cell}"
             for row in range(int(scene.height / radius / 1.5) + 2) for column in range(int(WIDTH / step) + 2))
    return scene.mask(line("".join(cells), width=1.2))


def slash(scene, x, width):
    """A band from top to bottom that leans like the wordmark's X."""
    return scene.mask(path(f"M{x} 0h{width}l{-0.47 * scene.height} {scene.height}h{-width}Z"))


def floor(scene, horizon, color, strength):
    """A polished floor: it mirrors what stands above the horizon, and has joints."""
    below = (scene.y - horizon).clip(0)
    mirrored = scene.light[(2 * horizon - np.arange(scene.height)).clip(0, scene.height - 1)]
    mirrored = np.dstack([blur(mirrored[..., channel], 9) for channel in range(3)])
    reflection = NIGHT + mirrored * (0.6 * np.exp(-below / 150))[..., None]
    scene.light = np.where((below > 0)[..., None], reflection, scene.light)
    along = "".join(f"M{640 + joint * 46} {horizon}L{640 + joint * 330} {horizon + 400}" for joint in range(-14, 15))
    over = "".join(f"M0 {horizon + 9 * (1.55 ** joint - 1)}H{WIDTH}" for joint in range(1, 10))
    scene.add(scene.mask(line(along + over)) * scene.spot(640, horizon + 60, 600, 220), color, strength)


def truss(scene, y):
    braces = "".join(f"M{x} {y}l16 -26l16 26" for x in range(0, WIDTH, 32))
    steel = scene.mask(line(f"M0 {y}H{WIDTH}M0 {y - 26}H{WIDTH}", width=4), line(braces, width=2), softness=0.8)
    scene.silhouette(steel, ICE, 0.018)


def stands(scene, top):
    """Tiers that curve around the far side of the arena, sprinkled with lights."""
    curve = scene.y + ((scene.x - 640) / 640) ** 2 * 90 - top
    seats = np.exp(-((curve - 90) / 100) ** 4)
    scene.specks(9000, seats, ICE, 0.09, 1.2)
    scene.specks(700, seats, ORANGE, 0.2, 1.4)
    for tier in (0, 84, 160):
        scene.neon(np.exp(-((curve - tier) / 1.3) ** 2), BLUE, 0.05)


def crowd(scene, y, size, color, strength):
    pick = scene.random.uniform
    people = []
    for x in np.arange(-10, WIDTH + 30, size * 34):
        arms = [line(f"M{side * 15} 24L{side * pick(24, 32)} -2L{side * pick(16, 38)} -34", width=8)
                for side in (-1, 1) if pick(0, 1) < 0.2]
        people.append(placed(x + pick(-9, 9), y + pick(-9, 9) * size, size * pick(0.9, 1.1), ellipse(0, 0, 10, 12),
                             path("M-6 8H6V14Q22 17 23 32V400H-23V32Q-22 17 -6 14Z"), *arms))
    scene.silhouette(scene.mask(*people, softness=size * 0.8), color, strength)


def line_up(scene, figure, color):
    """Five figures in a wedge. Returns where they stand."""
    places = ((200, 372, 0.86), (1080, 372, 0.86), (405, 336, 1.02), (875, 336, 1.02), (640, 290, 1.22))
    for x, y, scale in places:
        scene.silhouette(scene.mask(placed(x, y, scale, figure), softness=1), color, 0.16, 1 if x > 640 else -1)
    scene.darken(((scene.y - 420) / 240).clip(0, 1))
    scene.glow(640, 800, 800, 170, BLUE, 0.025)
    return places


def background_standard(scene):
    scene.glow(420, 120, 760, 430, BLUE, 0.04)
    scene.glow(1260, 760, 420, 260, ORANGE, 0.03)
    stands(scene, 440)
    scene.darken(np.ones_like(scene.x), 0.3)
    for x, degrees in ((60, 32), (210, 22), (1070, -22), (1220, -32)):
        scene.beam(x, -24, degrees, BLUE + ICE * 0.4, 0.05, reach=520)
    scene.specks(160, scene.spot(640, 200, 700, 300), ICE, 0.06)
    scene.glow(640, 690, 760, 70, BLUE, 0.03)
    crowd(scene, 684, 0.8, BLUE, 0.04)
    crowd(scene, 760, 1.4, BLUE, 0.03)


def background_clear(scene):
    scene.glow(640, 300, 560, 340, BLUE, 0.045)
    scene.glow(640, 790, 520, 150, ORANGE, 0.035)
    scene.add(halftone(scene, scene.spot(0, 0, 480, 380) + scene.spot(1280, 720, 480, 380)), BLUE, 0.035)
    for x, degrees in ((170, 152), (1110, -152)):
        scene.beam(x, 760, degrees, BLUE, 0.06, 0.12, 600)
    scene.specks(140, scene.spot(640, 620, 600, 260), ORANGE, 0.3)


def dark_blue(scene):
    scene.glow(640, 60, 860, 520, BLUE, 0.035)
    scene.add(honeycomb(scene) * (scene.spot(1280, 60, 460, 400) + scene.spot(0, 720, 460, 360)), BLUE + ICE, 0.016)


def standard_two_colored(scene):
    right = slash(scene, 1080, 900)
    scene.glow(200, 160, 700, 500, BLUE, 0.045)
    scene.darken(right, 0.7)
    scene.add(right * scene.spot(1200, 620, 520, 520) * scene.haze ** 0.5, ORANGE + VIOLET * 0.12, 0.045)
    scene.add(right * halftone(scene, scene.spot(1280, 720, 460, 460)), ORANGE, 0.04)
    scene.add(halftone(scene, scene.spot(0, 0, 460, 400)), BLUE, 0.04)
    scene.add(slash(scene, 1000, 56) * scene.spot(1000, 0, 600, 520), BLUE, 0.025)
    scene.neon(slash(scene, 1079, 2) * scene.spot(800, 640, 600, 460), ORANGE, 0.2)


def skins_background(scene):
    scene.glow(640, 380, 620, 320, VIOLET, 0.045)
    scene.glow(100, 120, 500, 400, BLUE, 0.025)
    for radius, color, strength in ((400, VIOLET, 0.16), (530, VIOLET + BLUE, 0.045), (660, BLUE, 0.06)):
        corners = ((640 + radius * math.cos(a), 380 + radius * math.sin(a)) for a in np.arange(6) * math.tau / 6)
        scene.neon(scene.mask(line(polygon(corners), width=2.5), softness=0.8), color, strength)
    floor(scene, 560, VIOLET, 0.03)
    scene.beam(640, -140, 0, VIOLET + ICE, 0.04, 0.3, 700)
    scene.glow(640, 590, 380, 36, VIOLET + ICE * 0.4, 0.04)
    scene.specks(200, scene.spot(640, 300, 400, 320), ICE, 0.12)


def ct_gear(scene):
    scene.glow(900, 240, 620, 420, BLUE + TEAL * 0.3, 0.04)
    scene.add(halftone(scene, np.full_like(scene.x, 0.36), 22), ICE, 0.02)
    rifle = path(RIFLE)
    pistol = path("M6 0H122V24H72Q72 46 46 44L38 82H6L18 28L0 20Z")
    grenade = rect(0, 14, 30, 62, 7) + rect(8, 0, 14, 16, 2) + line("M22 3Q38 8 37 50", width=3)
    rails = (rect(700, y, 580, 7) for y in (150, 330, 510))
    scene.silhouette(scene.mask(*rails), ICE, 0.015)
    gear = scene.mask(placed(760, 140, 1.1, rifle), placed(760, 320, 1.1, rifle), placed(780, 500, 1.1, pistol),
                      *(placed(x, 496, 1.1, grenade) for x in (1000, 1070, 1140)), softness=0.7)
    scene.darken(blur(np.roll(gear, 16, 0), 9), 0.5)
    scene.silhouette(gear, ICE, 0.08)
    scene.add(gear, BLUE, 0.006)
    for x in (840, 1120):
        scene.beam(x, -30, 0, ICE, 0.025, 0.45, 300)
    scene.glow(0, 760, 460, 280, ORANGE, 0.02)


def ct_team(scene):
    scene.glow(640, 330, 640, 260, BLUE + TEAL * 0.4, 0.075)
    for degrees in range(-60, 61, 24):
        scene.beam(640, 560, 180 + degrees, ICE, 0.035, 0.08, 600)
    places = line_up(scene, operator(), ICE)
    visors = (placed(x, y, scale, path("M-27 -8H27L24 6H7L0 1L-7 6H-24Z")) for x, y, scale in places)
    scene.neon(scene.mask(*visors), BLUE + TEAL, 0.02)


def players(scene):
    scene.glow(640, 340, 680, 260, BLUE, 0.06)
    scene.add(halftone(scene, scene.spot(640, 300, 620, 260)), BLUE, 0.06)
    scene.glow(640, 380, 240, 200, ORANGE, 0.07)
    for x in range(140, WIDTH, 250):
        scene.beam(x, -20, (640 - x) / 40, BLUE + ICE * 0.5, 0.035)
    line_up(scene, gamer(), ORANGE + 0.1)


def head_to_head(scene):
    for x, edge, color, strength in ((60, 0, BLUE, 0.085), (1220, WIDTH, ORANGE, 0.055)):
        scene.glow(x, 380, 400, 340, color, strength)
        scene.add(halftone(scene, scene.spot(edge, 360, 340, 340)), color, strength * 0.7)
        inward = 1 if x < 640 else -1
        for step in range(3):
            tip = edge + inward * (330 + 70 * step)
            chevron = line(f"M{tip - inward * 230} 60L{tip} 350L{tip - inward * 200} 600", width=2.5)
            scene.neon(scene.mask(chevron) * scene.spot(tip, 350, 600, 240), color, strength * 2 / (1 + step) ** 1.5)
        scene.beam(edge + inward * 90, -20, inward * 38, color, strength * 0.7)
    floor(scene, 600, ICE, 0.012)


def shield(scene):
    def crest(*parts):
        return scene.mask(placed(640 - 310, 70, 3.1, *parts))

    scene.glow(640, 300, 620, 420, BLUE, 0.05)
    scene.add(honeycomb(scene) * scene.spot(640, 360, 620, 420), BLUE + ICE, 0.009)
    scene.darken(crest(path(SHIELD)), 0.6)
    scene.neon(crest(line(SHIELD, width=0.9)) * scene.spot(640, 100, 600, 520), BLUE + ICE * 0.4, 0.1)
    scene.add(crest(path(SHORT_BLADE + LONG_BLADE)) * scene.spot(640, 200, 500, 380), BLUE + ICE * 0.3, 0.018)
    scene.glow(640, 800, 460, 180, ORANGE, 0.035)
    scene.specks(160, scene.spot(640, 680, 600, 240), ORANGE, 0.3)


def station(scene):
    """A row of players' desks."""
    scene.glow(640, 380, 760, 260, BLUE, 0.05)
    slats = scene.mask(*(rect(x, 90, 2, 470) for x in range(31, WIDTH, 64)))
    scene.neon(slats * scene.spot(640, 300, 700, 170), BLUE, 0.05)
    for x in range(128, WIDTH, 256):
        scene.beam(x, 60, 0, ICE, 0.022, 0.3, 260)
        scene.silhouette(scene.mask(rect(x - 88, 396, 176, 104, 5), rect(x - 7, 500, 14, 28)), ICE, 0.04)
        scene.neon(scene.mask(rect(x - 83, 401, 166, 92, 2)) * scene.spot(x + 40, 400, 150, 110), BLUE + TEAL * 0.3, 0.02)
    scene.silhouette(scene.mask(rect(0, 526, WIDTH, 130)), ICE, 0.02)
    scene.neon(scene.mask(rect(0, 540, WIDTH, 2)), ORANGE, 0.22)
    chair = path("M-22 0H22Q30 0 32 12L36 46Q56 54 56 72L48 170H66V186H8V230H-8V186H-66V170H-48L-56 72Q-56 54 -36 46"
                 "L-32 12Q-30 0 -22 0ZM-22 46h16v9h-16ZM6 46h16v9h-16Z", fill_rule="evenodd")
    floor(scene, 656, BLUE, 0.02)
    scene.silhouette(scene.mask(*(placed(x, 456, 1, chair) for x in range(128, WIDTH, 256)), softness=0.8), ICE, 0.05)


def stage(scene):
    scene.glow(640, 380, 700, 300, BLUE, 0.045)
    stands(scene, 330)
    wall = scene.mask(path("M400 190H880L850 500H430Z"))
    scene.darken(wall, 0.8)
    scene.add(wall * halftone(scene, 0.4 + 0.6 * scene.spot(640, 360, 260, 200), 8), BLUE, 0.13)
    mark = scene.mask(placed(442, 140, 1.9, path(SHORT_BLADE + LONG_BLADE)))
    scene.add(mark * halftone(scene, wall * 1.5, 8), BLUE + ICE, 0.04)
    wings = "".join(f"M{640 + side * (256 + 34 * step)} {190 + 44 * step}L{640 + side * (226 + 38 * step)} 500"
                    for side in (-1, 1) for step in range(3))
    scene.neon(scene.mask(line(wings, width=3)), ORANGE, 0.2)
    scene.darken(scene.mask(rect(0, 504, WIDTH, 40), softness=2), 0.7)
    scene.neon(scene.mask(line("M300 506H980M250 530H1030", width=2)), BLUE + ICE, 0.07)
    floor(scene, 540, BLUE, 0.02)
    truss(scene, 96)
    for lamp, x in enumerate(range(80, WIDTH, 160)):
        color = ORANGE if lamp in (1, 6) else BLUE + ICE * 0.5
        scene.beam(x, 104, (640 - x) / (16 if lamp % 2 == (x > 640) else 44), color, 0.05, 0.07)
    scene.glow(640, 650, 700, 60, BLUE, 0.04)
    for y, size, strength in ((664, 0.8, 0.07), (716, 1.4, 0.05), (790, 2.1, 0.045), (878, 2.9, 0.04)):
        crowd(scene, y, size, BLUE, strength)


STILL_SCENES = [background_clear, dark_blue, skins_background, standard_two_colored]
SCROLLING_SCENES = [background_standard, ct_gear, ct_team, head_to_head, players, shield, station, stage]


def make():
    with Folder("Backgrounds", density=1) as folder:
        folder.directory.mkdir(exist_ok=True)
        for height, painters in ((STILL, STILL_SCENES), (SCROLLING, SCROLLING_SCENES)):
            for seed, paint in enumerate(painters):
                scene = Scene(height, seed)
                paint(scene)
                file = folder.directory / f"{paint.__name__}.png"
                scene.picture().save(file)
                subprocess.run(["pngquant", "--force", "--speed=1", "--strip", "--output", file, file], check=True)
