"""What is painted on walls, floors, posters and screens, as arrays of colours. Sizes are in metres."""

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont
from scipy import ndimage

from export import ASSETS
from model import rgb

PIXELS = 128  # a metre, a little more than the camera shows of the back wall
FINE = 4  # pictures are drawn this much larger
FONTS = "/usr/share/fonts/truetype/roboto/unhinted/"
BOLD, SLANTED = FONTS + "RobotoCondensed-Bold.ttf", FONTS + "RobotoTTF/Roboto-BlackItalic.ttf"
ORANGE, CYAN, PINK, VIOLET, LIME, GOLD, NAVY = "FF7A1A", "2FD8FF", "FF3D9A", "8A5CFF", "8CF04A", "FFC53A", "141B33"


def _grain(shape, across, down, seed=0):
    field = ndimage.gaussian_filter(np.random.default_rng(seed).normal(size=shape), (down, across))
    return ((field - field.mean()) / field.std())[..., None]


def _metres(size, pixels):
    return np.meshgrid(np.arange(int(size[0] * pixels[0])) / pixels[0], np.arange(int(size[1] * pixels[1]))[::-1] / pixels[1])


def courses(size, unit, colors, joint, gap=0.014, stagger=0.5, streaks=(2, 2), pixels=(PIXELS, PIXELS), seed=0):
    """Bricks, boards or tiles: rows of units, each in a mix of two colours."""
    x, y = _metres(size, pixels)
    row, up = np.divmod(y, unit[1])
    column, along = np.divmod(x + row * stagger * unit[0], unit[0])
    share = np.random.default_rng(seed).random((97, 97))[row.astype(int) % 97, column.astype(int) % 97][..., None]
    face = (rgb(colors[0]) * share + rgb(colors[1]) * (1 - share)) * (1 + 0.03 * _grain(x.shape, *streaks, seed))
    inside = np.minimum(
        np.clip((np.minimum(up, unit[1] - up) - gap / 2) * pixels[1] + 0.6, 0, 1),
        np.clip((np.minimum(along, unit[0] - along) - gap / 2) * pixels[0] + 0.6, 0, 1),
    )[..., None]
    return (face * inside + rgb(joint) * (1 - inside)) * (1 + 0.03 * _grain(x.shape, 30, 24, seed + 1))


def wood(size, color, seed=0):
    shape = int(size[1] * 70) + 2, int(size[0] * 70) + 2
    return rgb(color) * (1 + 0.06 * _grain(shape, 14, 0.7, seed))


class Sheet:
    """Places are shares of the sheet, from its upper left; sizes of letters and lines are shares of its height."""

    def __init__(self, size, top, bottom=None, pixels=PIXELS):
        self.size = int(size[0] * pixels) * FINE, int(size[1] * pixels) * FINE
        share = np.linspace(0, 1, self.size[1])[:, None, None] * np.ones((1, self.size[0], 1))
        self.image = Image.fromarray(np.uint8(255 * (rgb(top) * (1 - share) + rgb(bottom or top) * share)))
        self.draw = ImageDraw.Draw(self.image, "RGBA")

    def _points(self, points):
        return [tuple(point) for point in np.reshape(points, (-1, 2)) * self.size]

    def box(self, left, top, right, bottom, color):
        self.draw.rectangle(self._points([left, top, right, bottom]), "#" + color)
        return self

    def shape(self, points, color):
        self.draw.polygon(self._points(points), "#" + color)
        return self

    def line(self, points, color, width=0.02):
        self.draw.line(self._points(points), "#" + color, max(int(width * self.size[1]), 1), joint="curve")
        return self

    def dot(self, x, y, radius, color, ring=0):
        middle, radius = np.multiply((x, y), self.size), radius * self.size[1]
        look = {"outline": "#" + color, "width": int(ring * self.size[1])} if ring else {"fill": "#" + color}
        self.draw.ellipse([*(middle - radius), *(middle + radius)], **look)
        return self

    def rays(self, x, y, color, count=12):
        for angle in np.arange(count) * 2 * np.pi / count:
            self.shape(
                [(x, y)] + [(x + 2 * np.cos(edge), y + 2 * np.sin(edge)) for edge in (angle, angle + np.pi / count)], color
            )
        return self

    def text(self, x, y, words, height, color, font=BOLD, halo=None):
        place, font = self._points([x, y])[0], ImageFont.truetype(font, int(height * self.size[1]))
        if halo:
            mask = Image.new("L", self.size)
            ImageDraw.Draw(mask).text(place, words, 255, font, anchor="mm", stroke_width=font.size // 14)
            self.image.paste("#" + halo, mask=mask.filter(ImageFilter.GaussianBlur(font.size / 9)))
        self.draw.text(place, words, "#" + color, font, anchor="mm")
        return self

    def paste(self, path, x, y, height):
        picture = Image.open(ASSETS / f"{path}.png").convert("RGBA")
        picture = picture.resize(
            (int(height * self.size[1] * picture.width / picture.height), int(height * self.size[1])), Image.LANCZOS
        )
        self.image.paste(
            picture, (int(x * self.size[0] - picture.width / 2), int(y * self.size[1] - picture.height / 2)), picture
        )
        return self

    def done(self):
        return np.asarray(self.image.reduce(FINE), float) / 255


def rug(size, colors):
    sheet = Sheet(size, colors[0], pixels=60)
    for ring, inset in enumerate((0.05, 0.08, 0.16, 0.18)):
        side = inset * size[1] / size[0]
        sheet.box(side, inset, 1 - side, 1 - inset, colors[(1, 0, 2, 0)[ring]])
    for x in np.linspace(0.16, 0.84, 7):
        for reach, color in ((1, colors[1]), (0.7, colors[2]), (0.35, colors[0])):
            sheet.shape(
                [(x - 0.052 * reach, 0.5), (x, 0.5 - 0.27 * reach), (x + 0.052 * reach, 0.5), (x, 0.5 + 0.27 * reach)], color
            )
    picture = sheet.done()
    return picture * (1 + 0.04 * _grain(picture.shape[:2], 0.6, 0.6))


def skyline(size, seed, highest=0.2, sky=("10163F", "D2588A")):
    sheet, random = Sheet(size, *sky), np.random.default_rng(seed)
    for x, y in random.random((40, 2)) * (1, 0.4):
        sheet.dot(x, y, 0.0025, "FFFFFFB0")
    for layer, color in enumerate(("4A3878", "2A2558", "141735")):
        x = -0.05
        while x < 1:
            width, top = random.uniform(0.16, 0.34) / size[0], highest + 0.17 * layer + random.uniform(0, 0.33)
            sheet.box(x, top, x + width, 1.3, color).line(
                [x + width / 2, top, x + width / 2, top - random.choice([0, 0, 0.07])], color, 0.006
            )
            light = random.choice(["FFD58A", "FFD58A", "8FDCFF", "FF9AC8"]) + ("60", "A0", "F0")[layer]
            for left in np.arange(x + 0.025 / size[0], x + width - 0.04 / size[0], 0.05 / size[0]):
                for up in np.arange(top + 0.02, 1, 0.06 / size[1]):
                    if random.random() < 0.42:
                        sheet.box(left, up, left + 0.024 / size[0], up + 0.026 / size[1], light)
            x += width + random.uniform(0, 0.08) / size[0]
    return sheet.done()


def match_screen(size, pixels=PIXELS):
    """A round as its player sees it."""
    sheet = Sheet(size, "4FA8F0", "E8F2FF", pixels).box(0, 0.6, 1, 1, "C9A36A")
    sheet.shape([0, 0.05, 0.36, 0.3, 0.36, 0.62, 0, 0.9], "B9814A").shape([1, 0, 0.68, 0.28, 0.68, 0.62, 1, 0.92], "E3B878")
    sheet.box(0.36, 0.36, 0.68, 0.62, "D19C5E").box(0.47, 0.44, 0.57, 0.62, "4A3220").box(0.22, 0.55, 0.36, 0.76, "6F7F4A")
    sheet.box(0.505, 0.51, 0.535, 0.65, "20283C").dot(0.52, 0.49, 0.026, "20283C").dot(0.52, 0.5, 0.07, LIME, 0.012)
    sheet.shape([0.6, 0.66, 0.64, 0.64, 0.95, 0.95, 0.9, 1, 0.72, 1], "1C2030").dot(0.1, 0.18, 0.13, "101828D0").dot(
        0.08, 0.2, 0.02, CYAN
    )
    return (
        sheet.box(0.36, 0, 0.5, 0.13, "2F7BFF").box(0.5, 0, 0.64, 0.13, ORANGE).text(0.5, 0.065, "12  9", 0.13, "FFFFFF").done()
    )


def radar_screen(size, pixels=PIXELS):
    sheet = Sheet(size, "0E1E3E", "0A1226", pixels).paste("Maps/plan_mirage", 0.3, 0.5, 0.98)
    sheet.line([0.15, 0.8, 0.24, 0.52, 0.4, 0.3], ORANGE, 0.025).dot(0.4, 0.3, 0.07, ORANGE, 0.018)
    for row, share in enumerate((0.9, 0.62, 0.78, 0.45, 0.7)):
        sheet.box(0.64, 0.14 + row * 0.155, 0.96, 0.22 + row * 0.155, "FFFFFF20")
        sheet.box(0.64, 0.14 + row * 0.155, 0.64 + 0.32 * share, 0.22 + row * 0.155, (CYAN, ORANGE)[row % 2])
    return sheet.done()


def stream_screen(size, pixels=PIXELS):
    sheet = Sheet(size, "4A25A8", "1A1240", pixels).box(0.72, 0, 1, 1, "120C28")
    sheet.line([(0.05 + 0.088 * step, 0.88 - 0.06 * step - 0.12 * (step % 2)) for step in range(8)], CYAN, 0.03)
    for row in range(8):
        sheet.dot(0.76, 0.1 + row * 0.115, 0.028, (PINK, LIME, GOLD)[row % 3])
        sheet.box(0.8, 0.08 + row * 0.115, 0.87 + 0.03 * (row * 7 % 4), 0.12 + row * 0.115, "C8C4E8")
    return sheet.box(0.05, 0.08, 0.3, 0.28, "F0304A").text(0.175, 0.18, "LIVE", 0.18, "FFFFFF").done()


SCREENS = {"match": match_screen, "radar": radar_screen, "stream": stream_screen}


def keyboard(is_lit):
    sheet = Sheet((0.42, 0.15), "14161E" if is_lit else "A8A290", pixels=130)
    for row in range(4):
        for column in range(12):
            color = (CYAN, VIOLET, PINK, ORANGE)[(column + row) // 4] if is_lit else "E4DFCF"
            sheet.box(0.03 + column * 0.079, 0.08 + row * 0.22, 0.09 + column * 0.079, 0.25 + row * 0.22, color)
    return sheet.done()


def goods(size, ground, rows, columns, bottles, seed=0):
    """Shelves of bottles or of bags, as seen through a door."""
    sheet, random = Sheet(size, *ground), np.random.default_rng(seed)
    for row in range(rows):
        floor, height = (row + 0.92) / rows, 0.72 / rows
        for column in range(columns):
            if not column % 2 or not bottles:
                color = random.choice(["F0303C", ORANGE, "38B84A", "2F7BFF", GOLD, VIOLET, PINK])
            x, half = (column + 0.5) / columns, 0.36 / columns
            sheet.box(x - half, floor - height * (0.68 if bottles else 1), x + half, floor, color)
            sheet.box(x - half / 2.5, floor - height, x + half / 2.5, floor, color).box(
                x - half, floor - height * 0.45, x + half, floor - height * 0.25, "FFFFFFD0"
            )
        sheet.box(0, floor, 1, floor + 0.08 / rows, "39425A")
    return sheet.done()


def team_photo(size, ground, shirt, count=5):
    sheet = Sheet(size, *ground)
    for index in range(count):
        x, y = (index + 0.7) / (count + 0.4), 0.42 + 0.07 * (index % 2)
        sheet.dot(x, y + 0.36, 0.22, shirt).box(x - 0.07, y + 0.3, x + 0.07, 1, shirt).dot(
            x, y - 0.04, 0.125, ("30241C", "C08A3A")[index % 3 == 1]
        )
        sheet.dot(x, y + 0.01, 0.11, ("F0C09A", "B57A52", "E0A880")[index % 3])
    return sheet.done()


def sign(size, words, color, ground="0C0E1A", height=0.7):
    return Sheet(size, ground).text(0.5, 0.5, words, height, "FFFFFF", SLANTED, halo=color).done()
