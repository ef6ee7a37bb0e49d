"""The exceptional and legendary skins, each drawn for one weapon. The shader adds shade and wear."""
import numpy as np

from armoury.easel import curl, leaf, lightning, moved, star
from paint import gradient
from shapes import arc, step


def _peaks(along, period):
    """From 0 up to 1 and down again."""
    return 1 - np.abs(along / period % 1 * 2 - 1)


def first_light(easel):
    """The sun rises over mountain ridges."""
    distance, angle = easel.polar(128, 50)
    easel.paint(gradient(distance / 400, "FFA828", "F87420", "E8442C", "C02858", "6A2488"))
    easel.paint(
        "FFD860",
        0.55 * easel.line((_peaks(angle, np.pi / 11) - 1) * distance * 0.14, distance * 0.14) * step(520, 60, distance),
    )
    easel.inlay("FFF6C8", lambda grown: easel.below(distance - 36 - grown), "FFC030", 5)
    for seed, (colour, height, rise) in enumerate([("C03468", 30, 30), ("8A2888", 6, 36), ("4A2898", -44, 44)]):
        ridge = (
            height
            + rise * _peaks(easel.z + seed * 47, 118 - seed * 14) * (0.5 + easel.clouds(90, seed=seed))
            + 5 * _peaks(easel.z, 23)
        )
        ridge -= step(-60, -280, easel.z) * 26
        easel.paint("FFD070", easel.below(easel.y - ridge - 1.8))
        easel.paint(gradient((ridge - easel.y) / 90, colour, "302070"), easel.below(easel.y - ridge))
    bird = [(-1, 0.3), (-0.45, 0.5), (0, 0.1), (0.45, 0.5), (1, 0.3), (0.45, 0.26), (0, -0.2), (-0.45, 0.26)]
    flock = [((290, 68), 15), ((326, 60), 11), ((280, 100), 10), ((316, 102), 12), ((-10, 94), 10)]
    easel.paint("2C1A54", easel.shapes([moved(bird, at, size, 10) for at, size in flock]))
    easel.paint(
        "FFF2C0", easel.shapes([star(at, easel.random.uniform(3, 7)) for at in easel.scattered(260) if at[1] < -24])
    )


def spearpoint(easel):
    """A golden spear with a crimson pennant lies along ivory."""
    easel.paint(gradient(easel.clouds(60, 3, stretch=3), "C8BE9C", "F0EAD4"))
    easel.paint(gradient((easel.y + 70) / 90, "5A0C18", "B81E2C"), easel.below(easel.y - 14 - 9 * np.sin(easel.z / 34)))
    easel.paint(easel.gold(50), easel.line(easel.y - 14 - 9 * np.sin(easel.z / 34), 4) * (easel.z < 40))
    key = [(0, 0), (0, 20), (20, 20), (20, 7), (9, 7), (9, 13)], [(0, 0), (27, 0)]
    easel.paint(
        easel.gold(50),
        easel.shapes(strokes=[moved(line, (z, -28)) for z in range(-300, -90, 27) for line in key], width=3),
    )
    easel.paint("8C1220", easel.below(100 - easel.z + (easel.y - 40) * 0.9) * easel.made_of("olive"))
    head = [(190, 44), (236, 38), (268, 25), (300, 33), (448, 44), (300, 55), (268, 63), (236, 50)]
    easel.inlay(easel.gold(40), lambda grown: easel.shapes([head], [[(-300, 44), (220, 44)]], 8, grown), "3A2408")
    easel.paint("7A4A0C", 0.6 * easel.shapes([[(190, 44), *head[1:5]]]))
    steel = easel.made_of("steel")
    easel.paint("E6DFC6", steel)
    bands = _peaks(easel.z + np.abs(easel.y - np.where(easel.y > 104, 134, 72)) * 1.2, 120)
    easel.paint(easel.gold(40), steel * step(0.58, 0.6, bands))
    easel.paint("A81A28", steel * step(0.7, 0.72, bands))


def laurel_edge(easel):
    """A golden branch on emerald; the handle is ivory."""
    easel.paint(
        gradient(0.6 * easel.clouds(16, 3, stretch=2) + (easel.z - 60) / 420, "032A20", "06603C", "18A858", "A8E86C")
    )
    stem = arc((66, -6), (150, 2), (226, 1), 12)
    leaves = [leaf(at, 23 - index, 4 + side * 30) for index, at in enumerate(stem) for side in (1, -1)]
    easel.inlay(easel.gold(22), lambda grown: easel.shapes(leaves, [stem], 1.4, grown), "04281C", 0.6)
    easel.paint(gradient(easel.clouds(5, 2, stretch=6), "D8CEB0", "FAF4E0"), easel.made_of("olive"))
    easel.paint(easel.gold(22), easel.made_of("steel"))


def parade_dress(easel):
    """White, with gold braid and a regiment's ribbon."""
    easel.paint("E4E2DC")
    easel.paint(easel.gold(40), easel.made_of("tan"))
    easel.paint("16245C", easel.made_of("polymer"))
    easel.paint(easel.gold(30), easel.made_of("polymer") * easel.shapes([star((38, 0), 19, 8, 0.5)]))
    easel.paint("C01C30", easel.made_of("polymer") * easel.below(easel.polar(38, 0)[0] - 6))
    cuff = easel.z < -11
    easel.paint("16245C", cuff)
    easel.paint(easel.gold(30), cuff * easel.line(easel.z + 25, 20))
    easel.paint("C01C30", cuff * easel.line(easel.z + 25, 13))
    tendrils = [curl((48, 46), 9, 200), curl((70, 66), 7, 220, -1), curl((28, 32), 6, 240, -1)]
    easel.paint(easel.gold(30), easel.made_of("cloth") * easel.shapes(strokes=tendrils, width=1.8))


def hall_of_mirrors(easel):
    """Shards that each catch another light."""
    own, crack, offset = easel.cells(230, slant=0.7, stretch=1.7)
    glint = np.sin(own * 50) * offset[:, 0] + np.cos(own * 50) * offset[:, 1]
    easel.paint(gradient(own * 0.9 + glint / 55, "1C2470", "3C5CD8", "58C4F0", "E8FAFF", "F0A8E8", "8458E0"))
    easel.paint("FFFFFF", 0.4 * easel.line(glint - 5, 3))
    easel.paint("141838", easel.line(crack, 3.4))
    easel.paint("FFFFFF", easel.line(crack, 1.2))
    easel.paint(
        "FFFFFF", easel.shapes([star(at, easel.random.uniform(9, 18), waist=0.16) for at in easel.scattered(46)])
    )


def sleeper(easel):
    """A crescent moon over rolling clouds."""
    moon = easel.polar(-214, 50)[0]
    easel.paint(gradient((easel.y + 20) / 160 - 0.4 * step(130, 0, moon), "3C78D8", "24409C", "141C5C"))
    easel.paint("FFF0B8", easel.shapes([star(at, easel.random.uniform(2.5, 8)) for at in easel.scattered(330)]))
    easel.paint(
        gradient(moon / 40, "FFFBE0", "FFD860"), easel.below(np.maximum(moon - 38, 31 - easel.polar(-197, 59)[0]))
    )
    for layer, (colour, height, size) in enumerate(
        [("6C8CE8", 44, 56), ("A8B8F8", 20, 44), ("E4E4FF", -12, 50), ("F8C8E8", -52, 40)]
    ):
        along = (easel.z + layer * 19) % size - size / 2
        floor = height - step(-40, -200, easel.z) * 44 + step(160, 220, easel.z) * 16
        puff = np.hypot(along, easel.y - floor + size * 0.3) - size * 0.6
        covered = np.maximum(easel.below(puff), easel.y < floor - size * 0.2)
        easel.paint("18205C", easel.below(puff - 1.6))
        easel.paint(gradient((floor + 14 - easel.y) / 60, colour, "5060C8"), covered)
        easel.paint("FFFFFF", 0.5 * easel.line(puff + 7, 1.5) * (easel.y > floor - 4))


def masquerade(easel):
    """Harlequin's diamonds that melt into a blade of evening colours."""
    easel.paint(gradient((easel.z - 60 - easel.y) / 130, "4418A8", "B42CD8", "FF48A0", "FFC040"))
    u, v = easel.z / 17 + easel.y / 10, easel.z / 17 - easel.y / 10
    dark = (np.floor(u) + np.floor(v)) % 2
    fading = step(176, 70, easel.z)
    easel.paint(
        "1C0C40", dark * step(-0.04, 0.04, fading * 0.56 - np.maximum(np.abs(u % 1 - 0.5), np.abs(v % 1 - 0.5)))
    )
    easel.paint(np.where(dark[:, None], (0.1, 0.75, 0.72), (0.42, 0.1, 0.7)), easel.made_of("slate"))
    easel.paint(
        easel.gold(20),
        np.maximum(easel.line((u + 0.5) % 1 * 8 - 4, 0.7), easel.line((v + 0.5) % 1 * 8 - 4, 0.7))
        * step(130, 90, easel.z),
    )
    easel.paint(easel.gold(24), easel.made_of("steel"))
    easel.paint(
        "6A1CB0",
        easel.made_of("steel") * easel.shapes([star((44, side * 10.4), 9, waist=0.4, degrees=0) for side in (1, -1)]),
    )


def no_prints(easel):
    """One huge glowing fingerprint."""
    whorl = np.hypot((easel.z - 56) / 1.4, easel.y) + 13 * easel.clouds(36, 2)
    ridges = easel.line(whorl % 6 - 3, 2.3) * step(0.2, 0.26, easel.clouds(7, seed=3))
    easel.paint("142438")
    easel.paint(gradient((easel.z + 84) / 260, "6A3CF0", "18A0F0", "20F0C0", "C8FFE8"), ridges)
    easel.paint(gradient((easel.z + 84) / 260, "5A30D8", "18A0E0", "20E0B8", "B8FFE0"), easel.made_of("scales"))
    easel.paint("0C3040", easel.made_of("scales") * ridges * 0.14)


def solar_wind(easel):
    """A sun in the stock, whose flares stream to the muzzle."""
    distance, angle = easel.polar(-236, 42)
    lanes = easel.y + 16 * np.sin(easel.z / 52) + 0.1 * easel.z
    heat = (
        1.02 - (easel.z + 236) / 1150 + 0.95 * (easel.clouds(11, stretch=16, seed=2) - 0.62) + 0.14 * np.sin(lanes / 7)
    )
    bands = sum(step(edge - 0.012, edge + 0.012, heat) for edge in (0.22, 0.4, 0.58, 0.78, 0.98)) / 5
    easel.paint(
        gradient(bands * 0.85 + np.clip(heat, 0, 1) * 0.15, "140C34", "4A1478", "C81E64", "F85818", "FFA81C", "FFE468")
    )
    easel.paint(
        "FFFFFF", easel.shapes([star(at, easel.random.uniform(3, 7)) for at in easel.scattered(300)]) * (heat < 0.4)
    )
    rays = distance - 54 - 30 * _peaks(angle + distance / 150, np.pi / 7) ** 1.5
    easel.paint("6A1040", easel.below(rays - 4))
    easel.paint(gradient((distance - 40) / 44, "FFD030", "F85818"), easel.below(rays))
    easel.paint("6A1040", easel.line(distance - 44, 3))
    easel.paint(gradient(distance / 42, "FFFFFF", "FFF8C8", "FFD030"), easel.below(distance - 42))


def impact_winter(easel):
    """A burning comet strikes the ice."""
    own, crack, offset = easel.cells(260, slant=0.9, stretch=2)
    easel.paint(
        gradient(
            own * 0.55 + offset[:, 1] / 60 + step(-200, 420, easel.z) * 0.55, "0C2060", "2064C8", "68C4F4", "F0FAFF"
        )
    )
    easel.paint("F4FCFF", easel.line(crack, 1.3) * 0.9)
    distance, angle = easel.polar(-226, 6)
    easel.paint("0A1030", 0.92 * step(150, 60, distance))
    ahead = easel.z + 226
    off_course = np.abs(easel.y - 6 - 42 * step(-60, 260, ahead))
    heat = (
        1
        - off_course / np.interp(ahead, (0, 240, 620), (44, 17, 3))
        + 0.7 * (easel.clouds(5, stretch=14) - 0.5)
        - ahead / 1500
    )
    tail = step(0, 0.05, heat) * (ahead > 0)
    fire = ("C81E3C", "FF6A14", "FFC838", "FFFBE0")
    easel.paint("0A1030", step(-0.3, -0.24, heat) * (ahead > 0))
    easel.paint(gradient(heat, *fire), tail)
    easel.paint(
        gradient(1.25 - distance / 38, *fire), easel.below(distance - 44) * np.maximum(1 - tail, step(40, 28, distance))
    )
    easel.paint(
        "BCE8FF",
        easel.line(distance - 56, 3) * (np.abs(angle) > 1.2) + easel.line(distance - 68, 1.6) * (np.abs(angle) > 1.7),
    )


def molten_core(easel):
    """Black crust that breaks open towards the white-hot point."""
    own, crack, _ = easel.cells(150)
    molten = step(30, 150, easel.z - easel.y * 0.4)
    heat = (
        np.exp(-crack / (0.7 + 6 * molten**2)) * (0.8 + 0.2 * molten)
        + 0.24 * (easel.clouds(4, 2) - 0.5)
        + 0.16 * molten
    )
    easel.paint(gradient(heat, "18121A", "30181C", "A01810", "FF5A0C", "FFB828", "FFF8C8"))
    easel.paint("4A4048", 0.4 * own * step(0.25, 0.1, heat))


def stormcaller(easel):
    """Lightning runs from the wrist into each finger."""
    easel.paint(gradient(easel.clouds(26, 4), "10184C", "24309C", "5058D8"))
    easel.paint(gradient((easel.z + 40) / 200, "1848C8", "28A0F8", "A8F0FF"), easel.made_of("tan"))
    tips = [(170, 45), (182, 13), (172, -20), (146, -50), (100, 82)]
    bolts = [line for tip in tips for line in lightning(easel.random, (-6, 0), tip, 1)]
    easel.glow("38B4FF", bolts, 9)
    easel.paint("F0FCFF", easel.shapes(strokes=bolts, width=1.3))
    flash = [(1, 0.12), (-0.1, 0.5), (0.06, 0.1), (-1, -0.12), (0.1, -0.5), (-0.06, -0.1)]
    easel.inlay("FFE23C", lambda grown: easel.shapes([moved(flash, (36, 0), 23, 8)], grown=grown), "080C24")


def most_wanted(easel):
    """Engraved gold over a blued frame, with a marshal's star."""
    slide = easel.made_of("chrome")
    easel.paint(gradient(easel.clouds(14, 3), "1C2448", "34448C", "5C3C80"))
    easel.paint(easel.gold(60), slide)
    vine = [curl((z, 66 + 3 * hand), 10.5, 180 + 50 * hand, hand) for z, hand in zip(range(78, 214, 21), [1, -1] * 4)]
    vine += [curl((z, 70), 6, 180 + 50 * hand, hand) for z, hand in zip(range(-28, 20, 13), [1, -1] * 2)]
    leaves = [leaf(line[index], 8, degrees) for line in vine[:7] for index, degrees in ((-1, 150), (-1, 215), (36, 20))]
    easel.paint("4A2406", slide * easel.shapes(leaves, vine, 1.2))
    easel.paint("4A2406", slide * (easel.line(easel.y - 52, 0.9) + easel.line(easel.y - 81, 0.9)))
    grip = easel.made_of("polymer") * (easel.z - easel.y * 0.2 < 19)
    easel.paint(gradient(easel.clouds(9, 3, stretch=0.3), "C8BC9C", "F8F0DC"), grip)
    easel.inlay(
        easel.gold(20), lambda grown: grip * easel.shapes([star((-13, -16), 18, 5, 0.45)], grown=grown), "4A2406", 1
    )
    frame = [curl((z, 39.5), 5.6, 180 + 50 * hand, hand) for z, hand in zip(range(-34, 200, 12), [1, -1] * 10)]
    easel.paint(easel.gold(60), easel.made_of("steel") * easel.shapes(strokes=frame, width=1))
    badge = easel.polar(42, 64)[0]
    easel.paint("4A2406", slide * easel.below(badge - 15))
    easel.paint("8C1420", slide * easel.below(badge - 13.5))
    easel.paint("FFF4D0", slide * easel.shapes([star((42, 64), 12.5, 5, 0.45)]))


def outlaw_king(easel):
    """A crowned skull sprayed on violet, with running paint and a gold chain."""
    easel.paint(gradient(easel.clouds(70, 3) + (easel.y - 40) / 420, "3C1078", "6C1CC8", "B040F0"))
    slashes = _peaks(easel.z - easel.y * 0.8 + 26 * easel.clouds(30, 2, seed=4), 74)
    easel.paint("220C3C", step(0.68, 0.71, slashes))
    easel.paint("28F0D0", step(0.6, 0.62, slashes) * step(0.69, 0.67, slashes))
    drips = [[(z, 24), (z, -easel.random.uniform(0, 90))] for z in range(106, 200, 13)]
    ends = [star(line[1], 5.4, 8, 1) for line in drips]
    easel.paint(
        easel.gold(70), easel.made_of("magazine") * np.maximum(easel.shapes(ends, drips, 7), easel.below(10 - easel.y))
    )
    for index, at in enumerate(arc((-150, 60), (60, 40), (370, 72), 34)):
        link = np.hypot(np.maximum(np.abs(easel.z - at[0]) - 5, 0), easel.y - at[1]) - (6 if index % 2 else 0)
        easel.paint("12061E", easel.line(link, 7.5))
        easel.paint(gradient((easel.y - at[1] + 9) / 18, "B07414", "F6CE52", "FFF0A8"), easel.line(link, 4.4))

    def drawn(*outlines):
        return lambda grown: easel.shapes([moved(outline, (-222, 18), 1, 8) for outline in outlines], grown=grown)

    half = [(0, 26), (18, 24), (27, 12), (28, -6), (24, -15), (15, -19), (14, -33), (0, -35)]
    easel.inlay("F4F0E8", drawn(half + [(-z, y) for z, y in half[::-1]]), "12061E", 4)
    eyes = [[(side * z, y) for z, y in ((4, 0), (22, 8), (21, -6), (12, -10), (5, -7))] for side in (1, -1)]
    teeth = [[(z - 0.9, -24), (z + 0.9, -24), (z + 0.9, -35), (z - 0.9, -35)] for z in (-7, 0, 7)]
    easel.paint("12061E", drawn(*eyes, *teeth, [(0, -10), (4, -19), (-4, -19)])(0))
    easel.inlay(
        easel.gold(40), drawn([(-25, 16), (-33, 44), (-15, 31), (0, 48), (15, 31), (33, 44), (25, 16)]), "12061E", 2.5
    )


def gold_tooth(easel):
    """A blade of polished gold grows out of a grinning jaw."""
    easel.paint(easel.gold(46))
    vine = [
        curl(at, 9 - index * 1.1, 170 - index * 14, 1 - index % 2 * 2)
        for index, at in enumerate(arc((62, 7), (108, 4), (130, -26), 6))
    ]
    easel.paint("7A4408", 0.85 * easel.shapes(strokes=vine, width=0.8))
    handle = easel.made_of("polymer")
    easel.paint(gradient(easel.clouds(9, 3), "0C0C12", "2A2A36"), handle)
    gape = easel.y - 8 + (easel.z - 20) ** 2 * 0.003
    lips = np.abs(gape) - np.interp(easel.z, (-52, -10, 50), (0, 7.5, 11))
    easel.paint(easel.gold(30), handle * easel.below(lips - 1.3))
    easel.paint("9C0C20", handle * easel.below(lips))
    fangs = easel.below(-lips - 10 * _peaks(easel.z + (gape > 0) * 5.5, 11)) * easel.below(lips)
    easel.paint("FAF6EA", handle * fangs)
    easel.paint("FFC828", handle * fangs * (gape > 0) * (np.abs(easel.z - 22) < 5.5))


def red_handed(easel):
    """Dipped in red, which runs down over white."""
    easel.paint(gradient(easel.clouds(20, 3), "C8C8D0", "ECECF0"))
    easel.paint("1A1820", easel.made_of("scales"))
    lane, across = np.divmod(easel.y + 200, 9)
    runs = np.random.RandomState(4).uniform(-34, 56, 60)[lane.astype(int)]
    drip = np.hypot(across - 4.5, np.minimum(easel.z - runs, 0)) - 2.7
    flood = 66 + 4 * np.cos(across / 9 * 2 * np.pi) - easel.z
    spots = easel.shapes([star(at, easel.random.uniform(0.8, 3), 6, 1) for at in easel.scattered(170)])
    wet = np.maximum(easel.below(np.minimum(drip, flood)), spots)
    easel.paint(gradient((easel.z + 40) / 200, "8C0614", "D00C20", "E81828"), wet)
    easel.paint(gradient((easel.z + 40) / 200, "B00A1C", "FF4038", "FF7858"), wet * easel.made_of("scales"))


# By weapon, under the names that the server's catalogue gives their pictures.
ARTWORKS = {
    "ak47": {"ak47_15_diff": first_light, "ak47_70_diff": outlaw_king},
    "awp": {"awp_16_diff": spearpoint, "awp_52_diff": impact_winter},
    "bayonet": {"bayo_17_diff": laurel_edge},
    "butterfly": {"butt_35_diff": masquerade},
    "deagle": {"deag_69_diff": most_wanted},
    "elite": {"elite_18_diff": parade_dress, "elite_54_diff": stormcaller},
    "karambit": {"kara_53_diff": molten_core, "kara_71_diff": gold_tooth},
    "m4a1-s": {"m4a1s_34_diff": sleeper, "m4a1s_51_diff": solar_wind},
    "m4a4": {"m4a4_33_diff": hall_of_mirrors},
    "viper": {"viper_36_diff": no_prints, "viper_72_diff": red_handed},
}
