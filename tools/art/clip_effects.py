"""assets/Clips/Particles and Sprites: a puff of smoke, a tongue of fire, and the crosshair."""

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


def make():
    with Folder("Clips/Sprites") as sprites:
        sprites.add("crosshair", 48, 48, crosshair())
    with Folder("Clips/Particles", density=1) as particles:
        particles.add("puff", 128, 128, puff())
        particles.add("flame", 64, 96, flame())
