"""Plays the game without a window and saves a scene's frames."""

import functools
import re
import subprocess
from dataclasses import dataclass, field
from pathlib import Path

FPS = 30
ROOT = Path(__file__).resolve().parents[2]
GAME = ROOT / "build/release/vexa"
MAPS = ["Cache", "Dust2", "Inferno", "Mirage", "Nuke", "Overpass", "Train"]
# A clip's fight takes a little longer or shorter each time.
SPARE_SECONDS = 2


@dataclass
class Scene:
    """What --show opens, and the script that sets it up."""
    template: str
    setup: str = ""


def highlight(map_name, area, seed):
    choice = "tap nextMap; " * MAPS.index(map_name) + "tap nextArea; " * "AMB".index(area)
    return Scene("Clips/DemoRunner", f"{choice}tap seed; type {seed}; key return; hide controls")


@dataclass
class Shot:
    """`start` counts from the scene's setup, and the times of `acts` from the shot's start. With a `fall` (in seconds
    from the shot's start) it begins up to two seconds later, so that the next to be shot falls just then."""
    scene: Scene
    start: float
    seconds: float
    title: str = ""
    zoom: tuple = (1, 1.05)
    focus: tuple = (0.5, 0.5)
    flash: bool = False
    is_end_card: bool = False
    acts: dict = field(default_factory=dict)
    fall: float = 0

    def take(self, folder):
        length = round(self.seconds * FPS)
        files = [folder / f"{number}.png" for number in range(length + (SPARE_SECONDS * FPS if self.fall else 0))]
        acts = {round(time * FPS): act for time, act in self.acts.items()}
        script = [self.scene.setup, f"wait {self.start}"]
        for number, file in enumerate(files):
            script += [f"picture {file}", "tree Cast" if self.fall else "", acts.get(number, "wait 1 frames")]
        printed = subprocess.run([GAME, "--show", self.scene.template, "--do", "\n".join(script)],
                                 stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True, check=True).stdout
        if not self.fall:
            return Take(self, files, [])
        trees = re.split(r"^Cast\n", printed, flags=re.MULTILINE)[1:]
        first = next_fall(trees, round(self.fall * FPS)) - round(self.fall * FPS)
        return Take(self, files[first:first + length], gunshots(trees[first:first + length]))


@dataclass
class Take:
    shot: Shot
    files: list
    gunshots: list


def next_fall(trees, earliest):
    """The first frame from `earliest` on in which one more of the cast lies on the ground."""
    fallen = [len(re.findall(r"^  Soldier$", tree, re.MULTILINE)) for tree in trees]
    for number in range(earliest, earliest + SPARE_SECONDS * FPS):
        if fallen[number] > fallen[number - 1]:
            return number
    raise RuntimeError("nobody falls in time")


def gunshots(trees):
    """(seconds, the weapon's sound, whether the viewpoint fired) for each muzzle flash that begins in the trees."""
    found, before = [], set()
    for number, tree in enumerate(trees):
        # Only the viewpoint's weapon is followed by gloves.
        flashes = set(re.findall(r"(\w+)\(Clone\)(?:\n.*){4}\n +muzzleFlashes \d\n.*\n +leftHand\n +(gloves)?", tree))
        found += [(number / FPS, sound_of(weapon), bool(gloves)) for weapon, gloves in sorted(flashes - before)]
        before = flashes
    return found


@functools.cache
def sound_of(weapon):
    return re.search(r"Weapons/Sounds/(\w+)", (ROOT / f"assets/Clips/Weapons/{weapon}.xml").read_text())[1]
