"""assets/Icons: the white icons, 48 units square."""

import re

from kit import *

# Our name, or our name=the package's name. Things are solid; signs are bold strokes.
SOLID = """
home=house shop=shopping-cart-simple help=question settings=gear-six admin=wrench exit=sign-out
sound-on=speaker-high sound-off=speaker-x music=music-notes language=translate help-center=lifebuoy
team=users-three organization=buildings players=users player=user add-player=user-plus youth=student
staff=identification-badge talents=tree-structure trade-offers=handshake transfer=user-switch
tournaments=trophy trophy ladder=ranking medal crown tactics=strategy map=map-trifold map-select=map-pin-area
cards=cards-three skins=paint-brush-household inventory=backpack trade-up=stack-plus offers=tag
collections=squares-four lock=lock-key unlock=lock-key-open clock timer calendar=calendar-dots
warning info error=warning-octagon success=check-circle no-connection=wifi-slash server=hard-drives
mail=envelope-simple mail-open=envelope-simple-open bell chat=chat-circle-dots news=newspaper gift
star heart fire bolt=lightning shield shield-star flag globe=globe-hemisphere-west eye eye-off=eye-slash
edit=pencil-simple delete=trash copy share=share-network filter=funnel save=floppy-disk pin=push-pin
play pause stop fast-forward rewind skip=skip-forward video=video-camera camera stream=broadcast
skull bomb knife swords=sword target training=barbell speed=sneaker-move brain headset gamepad=game-controller
monitor chart=chart-bar wallet coins auction=gavel scout=binoculars contract=scroll palette shirt=t-shirt
dice=dice-five sparkle tap=hand-tap tip=lightbulb like=thumbs-up dislike=thumbs-down mood=smiley sleep=moon
ticket account=user-circle triangle-up=caret-up triangle-down=caret-down
"""
STROKED = """
back=arrow-left forward=arrow-right up=arrow-up down=arrow-down chevron-left=caret-left chevron-right=caret-right
chevron-up=caret-up chevron-down=caret-down level-up=caret-double-up menu=list more=dots-three close=x check plus minus
search=magnifying-glass reload=arrow-clockwise undo=arrow-counter-clockwise swap=arrows-left-right shuffle
sort=sort-ascending expand=arrows-out-simple shrink=arrows-in-simple link=arrow-square-out download=download-simple
crosshair ban=prohibit trend-up trend-down star-empty=star drag=dots-six-vertical list=list-bullets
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
