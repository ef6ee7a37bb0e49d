"""The staff's portraits: busts on a clear ground, and their heads in a circle.

A person is a few traits; the parts they name are in portrait/, whose pen.py tells how a new one is drawn.
"""

import subprocess
from dataclasses import dataclass
from typing import Callable

import numpy as np
from PIL import Image, ImageChops, ImageFilter

from kit import ASSETS, COLOR, Folder, circle, down, group, mix, render, save, soft
from portrait import clothes, extras, face, hair
from portrait.pen import INK, Pen

SIZE, ROUND_SIZE = 512, 160
EYES_AT = (262, 200)


@dataclass
class Person:
    skin: str
    eyes: str
    hair_color: str
    hair: Callable
    outfit: Callable
    backdrop: str  # of the round picture
    mouth: Callable = face.smile
    beard: Callable = None  # lies under the mouth
    moustache: Callable = None  # lies over it
    extras: tuple = ()
    brows: str = ""  # their colour, where it isn't the hair's
    lips: str = ""
    lashes: bool = False
    age: float = 0.3  # 0 to 1
    # Half widths, and the chin's distance from the eyes.
    jaw: float = 64
    chin: float = 26
    neck: float = 46
    nose: float = 17
    shoulders: float = 214
    length: float = 120
    eye_height: float = 1
    brow_width: float = 8
    brow_lift: float = 2  # of the far one
    # Towards the right, where the words stand.
    turn: float = 13
    tilt: float = 0


STAFF = {
    "coach": Person(
        skin="#B9774E", eyes="#6B3A1C", hair_color="#261A1E", hair=hair.curls, beard=hair.full_beard, mouth=face.grin,
        outfit=clothes.track_jacket("#24407E"), extras=(extras.headset,), backdrop=COLOR["accent"],
        jaw=69, chin=30, neck=51, nose=20, shoulders=228, brow_width=10, eye_height=0.92, tilt=-3),
    "sports-director": Person(
        skin="#F3C3A2", eyes="#2F9A78", hair_color="#B4452A", hair=hair.bob, lips="#D2475A", lashes=True,
        outfit=clothes.blazer("#1C7C96", top="#F1EEF2"), extras=(extras.earring,), backdrop=COLOR["info"], age=0,
        jaw=58, chin=19, neck=34, nose=13.5, shoulders=190, length=113, eye_height=1.12, brow_width=6, brow_lift=4, tilt=4),
    "finance": Person(
        skin="#E8B48E", eyes="#4A7FB8", hair_color="#CDD2DE", brows="#B9BDCB", hair=hair.swept, moustache=hair.moustache,
        outfit=clothes.suit("#3C4560", tie="#1FA878"), extras=(extras.glasses,), backdrop=COLOR["cash"], age=1,
        jaw=63, chin=24, neck=44, nose=18, length=123, eye_height=0.95, brow_width=9, brow_lift=5, tilt=1),
    "president": Person(
        skin="#8A5638", eyes="#4A2814", hair_color="#A9ADBA", brows="#8E92A0", hair=hair.bald, beard=hair.full_beard,
        outfit=clothes.suit("#1D2238", tie=COLOR["accent"]), backdrop=COLOR["gold"], age=0.9,
        jaw=70, chin=31, neck=52, nose=21, shoulders=230, length=121, eye_height=0.9, brow_width=10, tilt=-1),
    "assistant": Person(
        skin="#EFC7A0", eyes="#3A2418", hair_color="#23202E", hair=hair.crop, outfit=clothes.blazer("#4A3C8C", top="#20263C"),
        extras=(extras.headset,), backdrop=COLOR["rarity-rare"], age=0.05, jaw=61, chin=22, neck=42, nose=15, shoulders=206,
        length=117, eye_height=0.86, tilt=3),
    "physio": Person(
        skin="#F5CDB2", eyes="#3F86C8", hair_color="#D9A64E", brows="#A87A34", hair=hair.ponytail, lips="#D86A70", lashes=True,
        mouth=face.grin, outfit=clothes.track_jacket("#DDE5F0", trim="#1FA878"), backdrop=COLOR["win"], age=0.05,
        jaw=59, chin=20, neck=37, nose=13.5, shoulders=198, length=116, eye_height=1.08, brow_width=6, tilt=-4),
    "arena-manager": Person(
        skin="#E6A888", eyes="#4E7A44", hair_color="#8E4422", hair=hair.swept, beard=hair.full_beard, mouth=face.grin,
        outfit=clothes.blazer("#39424F", top="#C8362E", lanyard=COLOR["warning"]), backdrop=COLOR["alert"], age=0.6,
        jaw=72, chin=33, neck=54, nose=20, shoulders=234, eye_height=0.9, brow_width=11, tilt=2),
    "academy-coach": Person(
        skin="#C98E60", eyes="#5A3418", hair_color="#3C2620", hair=hair.crop, moustache=hair.moustache,
        outfit=clothes.track_jacket("#146A7A", trim=COLOR["warning"]), backdrop=COLOR["youth"], age=0.55,
        jaw=66, chin=27, neck=48, nose=19, shoulders=220, length=122, brow_width=10, brow_lift=5, tilt=-2),
    "secretary": Person(
        skin="#A96C48", eyes="#4A2814", hair_color="#2A1C26", hair=hair.bun, lips="#A8324E", lashes=True,
        outfit=clothes.blazer("#9A2F55", top="#F6EEE2", lanyard=COLOR["info"]), extras=(extras.glasses, extras.earring),
        backdrop=COLOR["credits"], age=0.2, jaw=58, chin=19, neck=34, nose=15, shoulders=188, length=114, eye_height=1.1,
        brow_width=6, brow_lift=4, tilt=3),
}


def drawing(person):
    pen = Pen(person.turn)
    style = person.hair(pen, person.hair_color)
    behind_the_neck, over_the_neck = person.outfit(person.shoulders)

    def tilted(*parts):
        return group(*parts, transform=f"translate(0 120) rotate({person.tilt}) scale(1.07) translate(0 -120)")

    head = [face.ears(person, person.turn), face.head(pen, person, style.outline),
            person.beard(pen, person) if person.beard else "", *person.mouth(pen, person),
            person.moustache(pen, person) if person.moustache else "", *face.nose(pen, person, face.Skin(person.skin)),
            style.front, *(part for extra in person.extras for part in extra(pen))]
    return group(tilted(style.back), behind_the_neck, face.neck(person), over_the_neck, tilted(*head),
                 transform=f"translate({EYES_AT[0]} {EYES_AT[1]}) scale(1.04)")


def stage_lit(picture):
    """Adds the arena's lights from behind, cold on the left and warm on the right, and a line around it all."""
    scale = picture.width // SIZE
    cover = picture.getchannel("A")
    inside = cover.filter(ImageFilter.MinFilter(2 * scale + 1))
    pixels = np.array(picture, float)
    for color, x, y, strength in (("#7CC4FF", 6, 2, 0.8), ("#FFC48A", -4, 2, 0.6)):
        # Moved without wrapping round, and with the lower edge continued: the bust is only cut there.
        moved = inside.transform(inside.size, Image.AFFINE, (1, 0, -x * scale, 0, 1, -y * scale))
        rim = ImageChops.subtract(inside, moved.filter(ImageFilter.GaussianBlur(scale * 0.8)))
        share = np.array(rim, float)[..., None] / 255 * strength
        light = np.array(Image.new("RGB", (1, 1), color), float)
        pixels[..., :3] += (light - pixels[..., :3]) * share
    ground = Image.new("RGBA", picture.size, INK)
    ground.putalpha(cover.filter(ImageFilter.MaxFilter(2 * scale + 1)))
    return Image.alpha_composite(ground, Image.fromarray(pixels.astype(np.uint8)))


def bust(person):
    """Twice as large as it is stored."""
    return stage_lit(render(SIZE, SIZE, drawing(person), density=2))


def medallion(picture, color):
    """The head in a circle, as large as `picture`."""
    backdrop = render(100, 100, circle(50, 50, 50, down(mix(color, COLOR["glass"], 0.55), COLOR["glass"])) +
                      circle(50, 44, 50, soft(color, 0.9)), density=picture.width / 100)
    x, y, reach = (length * picture.width / SIZE for length in (EYES_AT[0] + 2, EYES_AT[1] + 4, 200))
    head = picture.resize(picture.size, Image.LANCZOS, box=(x - reach, y - reach, x + reach, y + reach))
    whole = Image.alpha_composite(backdrop, head)
    whole.putalpha(backdrop.getchannel("A"))
    return whole


def store(picture, size, file):
    save(picture.resize((size, size), Image.LANCZOS), file)
    subprocess.run(["pngquant", "--force", "--quality=80-98", "--speed=1", "--output", file, file], check=True)


def make_people(folder, people):
    """Writes <folder>/<name> and <folder>/<name>-round for each."""
    with Folder(folder, density=1):
        for name, person in people.items():
            picture = bust(person)
            store(picture, SIZE, ASSETS / folder / f"{name}.png")
            store(medallion(picture, person.backdrop), ROUND_SIZE, ASSETS / folder / f"{name}-round.png")


def make():
    make_people("Staff", STAFF)
    save(Image.new("RGBA", (4, 4)), ASSETS / "Staff/clear.png")
