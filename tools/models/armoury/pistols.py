"""The four pistols."""
from armoury.parts import Weapon, area, chequering, ribs, silencer, slots, studs, trigger
from machined import bar, moulded, pin, plate, turned
from paint import between

UNDER_THE_GRIP = (-8, -36)


def _sights(back, front, y):
    return [
        plate("black", 17, 0.8, (back, y - 2), (back + 1, y + 6), (back + 7, y + 6), (back + 13, y - 2)),
        plate("black", 4, 0.6, (front - 11, y - 2), (front - 8, y + 5), (front - 2, y + 5), (front, y - 2)),
    ]


def _hammer(z, y):
    return plate(
        "black", 8, 1, (z + 6, y), (z + 8, y + 16), (z - 4, y + 23), (z - 11, y + 19), (z - 3, y + 10), (z - 3, y)
    )


def glock():
    grooves = [(22, 4), (15, -5), (17, -15), (9, -24), (11, -34), (3, -43), (4, -56)]
    parts = [
        plate("steel", 26, 3, (-42, 47), (-41, 74), (146, 74), (148, 47)),
        plate("polymer", 28, 2.5, (-46, 47), (147, 47), (146, 34), (138, 29), (-30, 29), (-48, 41)),
        moulded("polymer", 31, 5, (26, 36), *grooves, (-58, -56), (-50, -22, 18), (-25, 24, 11), (-42, 39)),
        plate("black", 30, 1.5, (5, -55), (9, -64), (-48, -64), (-50, -55)),
        turned("black", 62, (140, 7), (150, 7), (150.5, 4.5), (146, 4)),
        bar("chrome", 17, 1, (32, 64), (62, 74.6), x=-5),
        bar("black", 31, 0.8, (-8, 14), (41, 46)),
        bar("black", 30, 0.8, (52, 58), (35, 44)),
        bar("black", 33, 0.8, (8, 18), (8, 17)),
        *_sights(-38, 143, 74),
        *trigger(22, 31, 56),
    ]

    def relief(z, y):
        return (
            -0.7 * slots(z, y, (-36, 0), (50, 71), 5.2)
            - 0.8 * area(z, y, (90, 142), (36, 39))
            - studs(z, y, [(38, 38), (-22, 34)], 1.8)
            + chequering(z, y, (-30, 4), (-46, 6), 3.6, 0.33)
        )

    return Weapon(parts, relief, muzzle=(150, 62), left_hand=UNDER_THE_GRIP)


def usp_s():
    parts = [
        plate("steel", 29, 4.5, (-42, 47), (-36, 77), (146, 77), (149, 47)),
        plate("polymer", 27, 2, (-54, 40), (-42, 48), (147, 48), (145, 31), (-30, 28)),
        moulded("polymer", 32, 5, (27, 36), (20, 0), (6, -62), (-52, -62), (-27, 22, 12), (-46, 40)),
        plate("black", 30, 1.5, (7, -60), (16, -72), (-46, -70), (-48, -60)),
        turned("chrome", 63, (145, 8), (160, 8)),
        *silencer(63, 155, 322, 18),
        bar("chrome", 18, 1, (30, 66), (63, 77.6), x=-6),
        bar("black", 34, 1, (6, 48), (39, 45)),
        plate("black", 35, 1, (-32, 37), (-32, 46), (-22, 46), (-6, 42), (-6, 37)),
        _hammer(-44, 48),
        *_sights(-32, 143, 77),
        *trigger(22, 31),
    ]

    def relief(z, y):
        return (
            -0.7 * slots(z - y * 0.2, y, (-44, -6), (50, 69), 6)
            - 0.8 * area(z, y, (92, 142), (37, 40))
            - 0.6 * slots(z, y, (172, 192), (40, 86), 5)
            - 0.6 * slots(z, y, (296, 308), (40, 86), 5)
            + chequering(z, y, (-28, 12), (-52, 8), 4, 0.26)
        )

    return Weapon(parts, relief, muzzle=(322, 63), left_hand=UNDER_THE_GRIP)


def p250():
    parts = [
        plate("chrome", 25, 5, (-38, 50), (-30, 80), (118, 80), (128, 70), (128, 50)),
        plate("chrome", 29, 1.5, (-41, 46), (-36, 65), (112, 65), (128, 56), (128, 46)),
        plate("tan", 28, 2.5, (-56, 42), (-42, 47), (126, 47), (122, 27), (84, 27), (80, 30), (-34, 30)),
        moulded("tan", 34, 6, (28, 36), (18, 4, 10), (10, -44), (-54, -48), (-48, -10, 20), (-26, 24, 10), (-48, 39)),
        plate("black", 31, 2, (10, -42), (22, -60), (-8, -58), (-48, -55), (-50, -45)),
        moulded("rubber", 36, 1.2, (8, 6, 5), (2, -36, 5), (-42, -38, 5), (-26, 8, 5)),
        turned("black", 65, (120, 7), (131, 7), (131.5, 4.5), (127, 4)),
        bar("black", 16, 1, (26, 58), (67, 80.6), x=-5),
        plate("black", 33, 1, (40, 34), (40, 43), (62, 43), (66, 38), (62, 34)),
        bar("black", 36, 1, (-16, 6), (39, 45)),
        pin("black", 15, 15, 4.5, 37),
        _hammer(-42, 48),
        *_sights(-26, 117, 80),
        *trigger(22, 32, 58),
    ]

    def relief(z, y):
        leaning = z - y * 0.25
        return (
            -0.7 * (slots(leaning, y, (-48, -12), (48, 63), 5) + slots(leaning, y, (70, 92), (48, 63), 5))
            - slots(z, y, (90, 120), (26, 34), 10)
            + chequering(z, y, (-28, 6), (-35, 5), 3.4, 0.25)
        )

    return Weapon(parts, relief, muzzle=(131, 65), left_hand=UNDER_THE_GRIP)


def deagle():
    parts = [
        plate("chrome", 31, 2.5, (-46, 48), (-38, 80), (70, 80), (76, 62), (212, 62), (212, 48)),
        plate("chrome", 27, 6, (66, 52), (66, 84), (218, 84), (218, 52)),
        turned("black", 71, (200, 7.5), (220, 7.5), (220.5, 5.5), (218.5, 5)),
        bar("chrome", 14, 1, (80, 196), (82, 87)),
        plate(
            "steel",
            27,
            2,
            (-62, 40),
            (-46, 49),
            (208, 49),
            (200, 32),
            (28, 30),
            (10, -66),
            (-50, -66),
            (-28, 16),
            (-36, 32),
        ),
        plate("polymer", 35, 5, (22, 26), (20, -2), (9, -60), (-54, -60), (-46, -20), (-31, 14), (-31, 26)),
        plate("black", 30, 1.5, (14, -65), (16, -73), (-50, -73), (-52, -65)),
        plate("black", 5, 0.8, (192, 84), (204, 94), (212, 94), (212, 84)),
        bar("black", 18, 1, (-34, -22), (78, 88)),
        plate("black", 8, 1, (-42, 52), (-38, 68), (-52, 76), (-59, 72), (-50, 62), (-50, 52)),
        plate("black", 37, 1, (-32, 66), (-32, 75), (-22, 75), (-6, 70), (-6, 66)),
        bar("black", 33, 1, (6, 48), (38, 44)),
        *trigger(22, 31),
    ]

    def relief(z, y):
        slanted = z - y * 0.25
        return (
            -0.7 * ribs(slanted, 5.5) * between(slanted, -50, 4, 0.5) * between(y, 51, 64, 0.5)
            - 0.8 * area(z, y, (96, 200), (70, 73))
            + 0.6 * studs(z, y, [(66, 39), (-36, 41)])
            + studs(z, y, [(-12, -14)], 5)
            + 0.3 * ribs(z + y, 4) * ribs(z - y, 4) * between(z - y * 0.24, -28, 10, 1) * between(y, -50, 16, 1)
        )

    return Weapon(parts, relief, muzzle=(220, 71), left_hand=UNDER_THE_GRIP)
