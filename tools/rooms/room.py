"""A room: its shell, and the upgrades that its levels bring."""

import furniture
import hangings
import living
import stations
from model import Paint, Piece

# x, z and the turn away from the viewer. They are the same in every room, as the camera is.
SEATS = [(-2.9, -0.2, -20), (-1.48, 0.2, -10), (0, 0.33, 0), (1.48, 0.2, 10), (2.9, -0.2, 20)]
NEAREST = -4.2  # no window shape shows the floor nearer than this

AT_EVERY_SEAT = {
    "Desks": stations.desk,
    "Chairs": stations.chair,
    "Computers": stations.computer,
    "Monitors": stations.monitor,
    "MousePads": stations.mouse_pad,
    "FloatingMonitors": stations.floating_monitors,
}
ON_DESKS = ("Computers", "Monitors", "MousePads", "FloatingMonitors")
PLACED = {
    "TeamPoster": hangings.team_poster,
    "TeamNameBanner": hangings.team_name_banner,
    "SponsorPoster": hangings.sponsor_poster,
    "PictureFrame": hangings.picture_frame,
    "Presentation": hangings.presentation,
    "Plant_A": living.floor_plant,
    "Plant_B": living.hanging_plant,
    "Plant_C": living.cactus,
    "Aquarium": living.aquarium,
    "Mascot": living.mascot,
    "Snacks": furniture.snacks,
    "Beverages": furniture.beverages,
    "Coffee": furniture.coffee,
    "Couch": furniture.couch,
    "VornixStorage": furniture.vornix_storage,
    "Barrier": furniture.barrier,
    "TrainingEquipment": furniture.training_equipment,
    "LoungeAreaLamp": furniture.lounge_lamp,
    "LoungeAreaVRSet": furniture.vr_set,
    "BetterLighting": furniture.better_lighting,
}


def category(upgrade):
    return upgrade.rsplit("_", 1)[0]


class Room:
    """`mood` is the colour of the light from above and of that from below, `people_light` that of the key light and the two
    rims. `levels` has the upgrades of each level, the first being what the room comes with. `places` has x, y, z and a turn
    for each category, or for a single upgrade."""

    def __init__(self, name, key, mood, people_light, levels=None, places=None, poses=(), last_level=None, shelf=None):
        self.name, self.key, self.mood, self.poses, self.last_level, self.shelf = name, key, mood, poses, last_level, shelf
        self.levels = {level: names.split() for level, names in (levels or {}).items()}
        self.shell, self.people_light = Piece("shell"), people_light
        self.upgrades = {name: self._built(name, places) for names in self.levels.values() for name in names}

    @staticmethod
    def _built(name, places):
        piece, kind, version = Piece(name), category(name), int(name[-2:])
        if kind in PLACED:
            with piece.at(*places.get(name, places[kind])):
                PLACED[kind](piece, version)
            return piece
        for seat, (x, z, yaw) in enumerate(SEATS):
            with piece.at(x, 0, z, yaw):
                AT_EVERY_SEAT[kind](piece, version, seat)
        return piece

    def shown_at(self, level):
        return list({category(name): name for each, names in self.levels.items() if each <= level for name in names}.values())

    def support_of(self, name):
        """The desks that an upgrade stands on when it comes, or none."""
        if category(name) not in ON_DESKS:
            return None
        level = next(level for level, names in self.levels.items() if name in names)
        return next(self.upgrades[shown] for shown in self.shown_at(level) if category(shown) == "Desks")

    def enclose(self, half_width, back, height, floor, wall, sides, ceiling, gloss=0.15):
        """`floor`, `wall` and `sides` make a picture from a size and the pixels a metre."""
        p, depth, middle = self.shell, back - NEAREST, (back + NEAREST) / 2
        width = 2 * half_width
        p.mat(
            (0, 0, middle),
            (width, depth),
            Paint(picture=floor((width, depth), (120, 56)), gloss=gloss, receives=True, density=20),
        )
        p.panel(
            (0, height / 2, back),
            (width, height),
            Paint(picture=wall((width, height), (120, 120)), gloss=0.02, receives=True, density=24),
        )
        for side in (-1, 1):
            with p.at(side * half_width, height / 2, middle, yaw=90 * side):
                p.panel((0, 0, 0), (depth, height), Paint(picture=sides((depth, height), (44, 100)), gloss=0.02, receives=True))
        with p.at(0, height, middle, pitch=-90):
            p.panel((0, 0, 0), (width, depth), Paint(ceiling, gloss=0, density=8))

    def raise_floor(self, half_width, front, back, height, top, edge):
        """A raised floor behind the team, with steps in its middle."""
        size = 2 * half_width, back - front
        self.shell.box(
            (0, 0, (front + back) / 2),
            (size[0], height, size[1]),
            edge,
            front=Paint(edge, receives=True),
            top=Paint(picture=top(size, (110, 40)), receives=True, density=20),
        )
        self.shell.box((0, 0, front - 0.15), (1.8, height / 2, 0.3), edge)
