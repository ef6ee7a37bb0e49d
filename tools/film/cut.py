"""Lays camera moves, titles and the end card over the takes."""

import functools

from PIL import Image, ImageEnhance, ImageFilter, ImageFont

import brand
import kit
from shooting import FPS

SIZE = WIDTH, HEIGHT = 854, 480
FADE_SECONDS = 0.5
TITLE_SIZE = 44
FONT = ImageFont.truetype("RobotoCondensed-Bold.ttf", TITLE_SIZE)


def ease_out(share):
    return 1 - (1 - min(max(share, 0), 1)) ** 3


def drawn(*parts):
    return kit.render(WIDTH, HEIGHT, "".join(parts), 1)


@functools.cache
def title_plates(title):
    """Two slanted plates in the lower left: a dark one with the first words, an orange one with the last."""
    plates, left = [], 130
    for words, ground in zip(title.split("|"), (kit.COLOR["ground"], brand.FLAME)):
        width = FONT.getlength(words) + 36
        plates.append(drawn(kit.group(kit.rect(left, 384, width, 60, 0, ground, opacity=0.94),
                                      kit.text(left + width / 2, 430, TITLE_SIZE, words), transform="skewX(-12)")))
        left += width + 4
    return plates


@functools.cache
def end_card():
    glow = kit.ellipse(WIDTH / 2, 220, 430, 250, kit.soft("#3566D6", 0.6))
    return (drawn(glow, kit.placed(WIDTH / 2 - 70, 56, 0.7, brand.emblem()),
                  kit.placed(WIDTH / 2 - 214, 200, 1, brand.wordmark())),
            drawn(kit.text(WIDTH / 2, 400, 30, "YOU ARE THE BOSS NOW", letter_spacing=5)))


def lay(frame, layer, alpha=1, right=0, scale=1):
    if scale != 1:
        layer = enlarged(layer, scale, (0.5, 0.5))
    frame.paste(layer.convert("RGB"), (round(right), 0), layer.getchannel("A").point(lambda value: value * alpha))


def enlarged(picture, zoom, focus):
    """The film's frame, cut from the picture so that the point `focus` (shares of its sides) stays where it is."""
    width, height = picture.width / zoom, picture.height / zoom
    left, top = (picture.width - width) * focus[0], (picture.height - height) * focus[1]
    return picture.resize(SIZE, Image.LANCZOS, (left, top, left + width, top + height))


def edited(shot, picture, time):
    near, far = shot.zoom
    frame = enlarged(picture, near + (far - near) * time / shot.seconds, shot.focus)
    if shot.is_end_card:
        frame = ImageEnhance.Brightness(frame.filter(ImageFilter.GaussianBlur(7))).enhance(0.35)
        name, line = end_card()
        lay(frame, name, scale=1.5 - 0.5 * ease_out(time / 0.4))
        lay(frame, line, alpha=ease_out((time - 0.75) / 0.5))
    for order, plate in enumerate(title_plates(shot.title) if shot.title else []):
        arrived = ease_out((time - 0.1 - 0.1 * order) / 0.25)
        left = ease_out((time - shot.seconds + 0.2) / 0.2)
        lay(frame, plate, alpha=arrived * (1 - left), right=-160 * (1 - arrived) + 60 * left + 4 * time)
    if shot.flash:
        frame = Image.blend(frame, Image.new("RGB", SIZE, "#FFE9D2"), 0.7 * (1 - ease_out(time / 0.3)))
    return frame


def frames(takes):
    stills = [(take.shot, file, number / FPS) for take in takes for number, file in enumerate(take.files)]
    for number, (shot, file, time) in enumerate(stills):
        light = (len(stills) - 1 - number) / FPS / FADE_SECONDS
        frame = edited(shot, Image.open(file).convert("RGB"), time)
        yield frame if light >= 1 else ImageEnhance.Brightness(frame).enhance(light)
