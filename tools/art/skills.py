"""assets/Icons/skills: the white icons of skills, roles, gear, and what a tactic card asks for, 48 units square."""

from icons import glyph
from kit import *

FROM_PACKAGE = {
    "skill_icon_control": "mouse", "skill_icon_reflexes": "lightning", "skill_icon_communication": "headset",
    "skill_icon_morale": "hand-fist", "skill_icon_calling": "megaphone", "skill_icon_movement": "person-simple-run",
    "skill_icon_gamesense": "brain", "skill_icon_charisma": "smiley-wink", "skill_icon_enthusiasm": "fire",
    "skill_icon_channel_meta": "presentation-chart", "role_leader": "crown", "role_streamer": "monitor-play",
}
CUT = "#000"


def stencil(*parts):
    """White where the parts are; black parts cut holes."""
    return masked("".join(parts), rect(0, 0, 48, 48))


def gun(outline, *cuts):
    """A gun 60 long, muzzle right, laid along the diagonal so that it fills the square."""
    return stencil(placed(24, 24, 0.96, path(outline), *cuts, turn=-38))


def rifle():
    return gun("M-28 -3L-15 -3.5L-13 -6H5V-7H17L19 -4.5H24V-8H26V-4.5H30V-2H17V0.5H6Q6 8 12 13L6.5 17Q-0.5 10 -1 2H-3V5"
               "H-8L-10 11H-15L-12 1.5L-27 7Z", rect(-7.5, 1.5, 3, 2, 0, CUT), rect(5.5, -8, 1, 9, 0, CUT))


def submachine_gun():
    return gun("M-26 -7H-11V-8H-8V-11H-5V-8H14V-11H17V-8H20V-5.5H26V-2H20V1H9L12 17L6 18L3 3H1V6H-5L-7 14H-13L-10 1V-1"
               "L-22 6H-26Z", path("M-22.5 -4H-13L-22.5 2Z", CUT), rect(-4, 2, 3.2, 2.3, 0, CUT),
               *(rect(x, -5, 3, 2, 1, CUT) for x in (9, 14)))


def sniper_rifle():
    return gun("M-28 -1H-19L-17 0.5L-14 -2.5H-9V-5.5H-12L-16 -4.5V-11L-12 -10H2L8 -11.5V-4L2 -5.5H0V-2.5H26V-3.5H31V1"
               "H26V0H12V3L2 4V9H-4V4.5H-9L-11 10H-17L-20 7.5L-27 10Z", ellipse(-16, 4.5, 2.6, 1.8, CUT),
               rect(-6.5, -5.5, 4, 3, 0, CUT))


def fuse():
    """A grenade's head, lever and ring."""
    return (rect(19, 4, 10, 8, 1.5) + line("M28 6H32Q39 14 39.5 28", WHITE, 3)
            + circle(13.5, 8.5, 4, "none", stroke=WHITE, stroke_width=2))


def fragmentation():
    return stencil(ellipse(22, 29.5, 13.5, 16), fuse(),
                   line("M6 24H36M6 34H36M19 15Q14 30 19 46M25 15Q30 30 25 46", CUT, 1.8))


def canister(mark):
    return stencil(rect(12, 13.5, 23, 32, 3.5), fuse(), mark)


def fire_bottle():
    flame = path("M31 1Q39 5 40 10Q42 8 42 6Q48 14 43 20Q38 24 33 20Q36 16 32 13Q28 11 27 12Q26 8 30 6Q32 4 31 1Z")
    bottle = placed(19, 29, 1, path("M-3.5 -20H3.5V-10Q8.5 -7 8.5 -2V15Q8.5 18 5.5 18H-5.5Q-8.5 18 -8.5 15V-2Q-8.5 -7 -3.5 -10Z",
                                    stroke=CUT, stroke_width=3, paint_order="stroke"), rect(-5.5, 1, 11, 9, 1, CUT),
                                    turn=36)
    return stencil(flame, bottle)


def pliers():
    half = path("M-1 -23Q-9 -19 -8 -8L-5 -3Q-13 8 -12 22H-7Q-7 10 0 2V-7Q-3 -9 -1 -23Z")
    return stencil(placed(24, 23, 0.96, half, group(half, transform="scale(-1 1)"), circle(0, -3, 5.5),
                          circle(0, -3, 2, CUT), turn=35))


def helmet():
    return stencil(path("M4 29Q3 7 24 7Q41 7 42 23L46 26V29H30L26 35H6Z"), line("M5 23.5H41", CUT, 2),
                   line("M20 34L27 43H35L37 29", WHITE, 3))


def vest():
    return stencil(path("M11 4H18Q24 14 30 4H37Q37 16 42 20V42Q24 47 6 42V20Q11 16 11 4Z"), line("M6 27H42", CUT, 2),
                   line("M18 27V45M30 27V45", CUT, 2))


def unknown_weapon():
    """A cartridge in a ring."""
    return (circle(24, 24, 19, "none", stroke=WHITE, stroke_width=4)
            + stencil(placed(24, 24, 1, path("M0 -14Q5 -9 5 -2V13H-5V-2Q-5 -9 0 -14Z"), rect(-6, -2, 12, 1.8, 0, CUT),
                             turn=45)))


def reticle(*parts):
    return "".join(group(*parts, transform=f"rotate({angle} 24 24)") for angle in range(0, 360, 90))


def drawn():
    cloud = circle(19, 31, 3.8, CUT) + circle(24, 27.5, 4.8, CUT) + circle(28, 31, 3.8, CUT) + rect(19, 30, 9, 4.8, 0,
                                                                                                    CUT)
    round_of_three = (path(f"M{x} {top}q4.5 5 4 12l1.5 4V38h-11V{top + 16}l1.5 -4q-0.5 -7 4 -12Z") + rect(x - 5.5, 40,
                                                                                                          11, 3.5, 1)
                      + rect(x - 6, top + 11, 12, 1.6, 0, CUT) for x, top in ((10, 9), (24, 3), (38, 9)))
    return {
        "skill_icon_crosshair_positioning": reticle(rect(21.75, 3, 4.5, 13, 1), line("M8 15V8H15", WHITE, 3))
        + circle(24, 24, 3.4),
        "skill_icon_grenades": fragmentation(),
        "role_rifler": stencil(*round_of_three),
        "role_sniper": circle(24, 24, 17, "none", stroke=WHITE, stroke_width=4.5)
        + reticle(path("M21.5 1H26.5V11L24 19L21.5 11Z"))
        + circle(24, 24, 2.4),
        "role_support": stencil(path("M24 3Q32 8 42 8V23Q42 38 24 45Q6 38 6 23V8Q16 8 24 3Z"),
                                path("M21 13h6v7h7v6h-7v7h-6v-7h-7v-6h7Z", CUT)),
        "weapon_icon_ak47": rifle(),
        "weapon_icon_ump": submachine_gun(),
        "weapon_icon_awp": sniper_rifle(),
        "weapon_icon_he": fragmentation(),
        "weapon_icon_smo": canister(cloud),
        "weapon_icon_fla": canister(path("M23.5 18L26 27L33 29.5L26 32L23.5 41L21 32L14 29.5L21 27Z", CUT)),
        "weapon_icon_mol": fire_bottle(),
        "weapon_icon_def": pliers(),
        "armour_icon_hel": helmet(),
        "armour_icon_kev": vest(),
        "bg_t": unknown_weapon(),
    }


def make():
    with Folder("Icons/skills") as icons:
        for name, source in FROM_PACKAGE.items():
            icons.add(name, 48, 48, group(glyph(source), fill=WHITE, transform="scale(0.1875)"))
        for name, drawing in drawn().items():
            icons.add(name, 48, 48, drawing)
