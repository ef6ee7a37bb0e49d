"""assets/Icons: the white icons, 48 units square."""

import re

from kit import *

# Our name, or our name=the package's name. Things are solid; signs are bold strokes.
SOLID = """
home=house shop=shopping-cart-simple help=question settings=gear-six admin=wrench exit=sign-out sound-on=speaker-high
sound-off=speaker-x language=translate help-center=lifebuoy team=users-three organization=buildings players=users
player=user add-player=user-plus youth=student staff=identification-badge talents=tree-structure
trade-offers=handshake transfer=user-switch trophy ladder=ranking medal crown map=map-trifold
map-select=map-pin-area cards=cards-three skins=paint-brush-household inventory=backpack trade-up=stack-plus
offers=tag collections=squares-four lock=lock-key clock timer calendar=calendar-dots warning info success=check-circle
no-connection=wifi-slash mail=envelope-simple mail-open=envelope-simple-open chat=chat-circle-dots gift star heart
fire bolt=lightning shield shield-star flag globe=globe-hemisphere-west eye edit=pencil-simple delete=trash
pin=push-pin play pause fast-forward skip=skip-forward video=video-camera stream=broadcast skull bomb
swords=sword target training=barbell speed=sneaker-move brain headset gamepad=game-controller chart=chart-bar wallet
coins scout=binoculars contract=scroll palette shirt=t-shirt dice=dice-five sparkle tip=lightbulb like=thumbs-up
mood=smiley ticket account=user-circle
"""
STROKED = """
back=arrow-left forward=arrow-right up=arrow-up down=arrow-down chevron-left=caret-left chevron-right=caret-right
chevron-up=caret-up chevron-down=caret-down level-up=caret-double-up menu=list close=x check plus minus
search=magnifying-glass undo=arrow-counter-clockwise swap=arrows-left-right shuffle link=arrow-square-out crosshair
ban=prohibit trend-up trend-down drag=dots-six-vertical list=list-bullets
"""


def glyph(name, weight="fill"):
    """The paths of an icon of the package, 256 units square, without a colour of their own."""
    source = (PACKAGES / f"@phosphor-icons/core/assets/{weight}/{name}-{weight}.svg").read_text()
    return re.search(r"<svg[^>]*>(.*)</svg>", source, re.DOTALL).group(1)


def make():
    with Folder("Icons") as icons:
        for names, weight in ((SOLID, "fill"), (STROKED, "bold")):
            for entry in names.split():
                name, _, source = entry.partition("=")
                icons.add(name, 48, 48, group(glyph(source or name, weight), fill=WHITE, transform="scale(0.1875)"))
