"""assets/Clips/Particles and Sprites: a puff of smoke, a tongue of fire, the crosshair, and the enemies' faces."""

from kit import *


def puff():
    """Billows that are lit from above, and thin out to the rim."""
    random = np.random.default_rng(4)
    billows = []
    for _ in range(34):
        angle, distance = random.uniform(0, 2 * np.pi), 33 * np.sqrt(random.uniform())
        x, y = 64 + distance * np.cos(angle), 64 + distance * np.sin(angle)
        light = 1.02 - 0.26 * y / 100
        billows.append(
            (y, circle(x, y, 23 - distance / 4, down(grey(min(light + 0.05, 1)), grey(light - 0.1)), opacity=0.8))
        )
    return blurred(5.5, *(billow for _, billow in sorted(billows)))


def flame():
    outline = "M34 4C24 22 40 28 28 42C24 36 22 34 21 28C6 50 6 86 32 90"
    outline += "C58 88 60 58 48 38C47 44 46 46 43 48C48 30 38 20 34 4Z"
    return blurred(2, path(outline, down(("#F03C0A", 0.6), "#FF7A14", "#FF9A20", ("#FF7A14", 0.3)))) + blurred(
        3, placed(13, 32, 0.6, path(outline, down("#FFC840", "#FFF2B0")))
    )


def crosshair():
    arms = "M24 7V18M24 30V41M7 24H18M30 24H41"
    return line(arms, "#000", 5, opacity=0.7) + line(arms, COLOR["win"], 2.4)


INK = "#11161F"


def defender():
    """A helmet with goggles over a dark mask."""
    return "".join([
        path("M15 32H49V44C49 54 40 61 32 61C24 61 15 54 15 44Z", down("#3A4C66", "#222D3F")),
        path("M8 34C6 14 18 4 32 4C46 4 58 14 56 34L55 45H49L47 27H17L15 45H9Z", down("#8CC4FF", "#3474C8")),
        path("M27 4.5H37V17H27Z", "#24508C"),
        line("M10 25Q32 17 54 25", "#24508C", 3),
        path("M13 29Q32 23 51 29V38Q44 44 37 41L32 37L27 41Q20 44 13 38Z", INK),
        path("M16 31Q32 26 48 31V36.5Q43 40.5 38 38.3L32 33.6L26 38.3Q21 40.5 16 36.5Z", down("#E4F6FF", "#58B4F0")),
        line("M27 48V54M32 47V56M37 48V54", INK, 2),
    ])


def attacker():
    """A knitted cap, hard eyes, and a scarf over the nose."""
    return "".join([
        path("M13 22H51V44H13Z", "#D9A070"),
        path("M11 24C11 10 20 4 32 4C44 4 53 10 53 24Z", down("#7A6248", "#54412E")),
        path("M10 18Q32 14 54 18V27Q32 23 10 27Z", "#9A7C58"),
        path("M18 31L28 33.5L27 36.5H20ZM46 31L36 33.5L37 36.5H44Z", "#FFF"),
        circle(24, 34.4, 2, INK),
        circle(40, 34.4, 2, INK),
        line("M17 29.5L29 33M47 29.5L35 33", INK, 2.4),
        path("M10 38Q22 42 32 37Q42 42 54 38C53 50 42 56 32 63C22 56 11 50 10 38Z", down("#FFC04A", "#D9771A")),
        line("M18 46Q32 52 46 46M25 53Q32 56 39 53", "#A85410", 1.8),
    ])


def skull():
    bone = "M32 5C17 5 9 15 9 28C9 37 13 42 19 45V55Q19 59 23 59H41Q45 59 45 55V45C51 42 55 37 55 28C55 15 47 5 32 5Z"
    return "".join([
        path(bone, down("#FFFFFF", "#C9D1DE")),
        path("M16 27L29 31Q29 39 22 39Q15 38 16 27ZM48 27L35 31Q35 39 42 39Q49 38 48 27ZM32 38L36 46H28Z", INK),
        line("M26 52V58M32 52V58M38 52V58", INK, 2),
    ])


def make():
    with Folder("Clips/Sprites") as sprites:
        sprites.add("crosshair", 48, 48, crosshair())
        for face in (defender, attacker, skull):
            sprites.add(face.__name__, 64, 64, face())
    with Folder("Clips/Particles", density=1) as particles:
        particles.add("puff", 128, 128, puff())
        particles.add("flame", 64, 96, flame())
