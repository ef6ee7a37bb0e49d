"""Plays the game without a window and saves a scene's frames."""

import re
import subprocess
from dataclasses import dataclass, field
from pathlib import Path

FPS = 30
GAME = Path(__file__).resolve().parents[2] / "build/release/vexa"
MAPS = ["Cache", "Dust2", "Inferno", "Mirage", "Nuke", "Overpass", "Train"]


@dataclass
class Scene:
    """What --show opens, and the script that sets it up. `gun` is what the viewpoint's shots sound like."""
    template: str
    setup: str = ""
    gun: str = ""


def highlight(map_name, area, seed, gun):
    choice = "tap nextMap; " * MAPS.index(map_name) + "tap nextArea; " * "AMB".index(area)
    return Scene("Clips/DemoRunner", f"{choice}tap seed; type {seed}; key return; hide controls", gun)


@dataclass
class Shot:
    """`start` counts from the scene's setup, and the times of `acts` from the shot's start."""
    scene: Scene
    start: float
    seconds: float
    title: str = ""
    zoom: tuple = (1, 1.05)
    focus: tuple = (0.5, 0.5)
    flash: bool = False
    is_end_card: bool = False
    acts: dict = field(default_factory=dict)

    def take(self, folder):
        files = [folder / f"{number}.png" for number in range(round(self.seconds * FPS))]
        acts = {round(time * FPS): act for time, act in self.acts.items()}
        script = [self.scene.setup, f"wait {self.start}"]
        for number, file in enumerate(files):
            script += [f"picture {file}", "tree" if self.scene.gun else "", acts.get(number, "wait 1 frames")]
        printed = subprocess.run([GAME, "--show", self.scene.template, "--do", "\n".join(script)],
                                 stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True, check=True).stdout
        return Take(self, files, gunshots(printed))


@dataclass
class Take:
    shot: Shot
    files: list
    gunshots: list


def gunshots(trees):
    """(seconds, whether the viewpoint fired) for each muzzle flash that begins in the frames' printed trees."""
    found, before = [], set()
    for number, tree in enumerate(re.split(r"^ *DemoRunner.*$", trees, flags=re.MULTILINE)[1:]):
        # Only the viewpoint's weapon is followed by gloves.
        flashes = {"gloves" in after for after in re.findall(r"muzzleFlashes \d(?=((?:.*\n){5}))", tree)}
        found += [(number / FPS, is_own) for is_own in flashes - before]
        before = flashes
    return found
