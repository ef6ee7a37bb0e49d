"""assets/sounds/shots: seven kinds of shot, each twice as its shooter hears it and twice from across a yard.

A shot is a crack of bright noise, a blast of dark noise, a falling thump, the action's clacks, and the walls' answer.
"""

import collections
import subprocess

import numpy as np

from kit import ASSETS

RATE = 44100
# Strength of the crack; the blast's highest pitch and its seconds; the thump's pitch; seconds of echo; times of clacks.
Shot = collections.namedtuple("Shot", "crack pitch blast thump echo clacks")
SHOTS = {
    "pistol": Shot(0.9, 2600, 0.028, 170, 0.10, (0.05,)),
    "magnum": Shot(1.0, 1700, 0.06, 105, 0.2, (0.08,)),
    "silenced": Shot(0.12, 1100, 0.018, 230, 0.03, (0.012, 0.06)),
    "smg": Shot(0.7, 3200, 0.02, 190, 0.07, (0.035,)),
    "rifle": Shot(1.1, 2100, 0.04, 125, 0.14, (0.055,)),
    "shotgun": Shot(0.6, 1300, 0.09, 80, 0.2, (0.42, 0.58)),
    "sniper": Shot(1.4, 1500, 0.08, 68, 0.32, (0.62, 0.72, 0.92)),
}


def filtered(samples, low, high):
    pitches = np.maximum(np.fft.rfftfreq(len(samples), 1 / RATE), 1)
    gain = 1 / np.sqrt((1 + (low / pitches) ** 4) * (1 + (pitches / high) ** 4))
    return np.fft.irfft(np.fft.rfft(samples) * gain, len(samples))


def fired(shot, random, is_own):
    time = np.arange(round((max(shot.echo * 5, shot.clacks[-1]) + 0.1) * RATE)) / RATE
    tune = random.uniform(0.92, 1.08)

    def burst(low, high, seconds, start=0):
        noise = filtered(random.standard_normal(len(time)), low * tune, high * tune)
        return noise / noise.std() * np.exp(-np.abs(time - start) / seconds) * (time >= start)

    falling = 2 * np.pi * shot.thump * tune * (time * 0.5 + 0.03 * (1 - np.exp(-time / 0.02)))
    sound = shot.crack * burst(2500, 12000, 0.006) + 0.8 * burst(120, shot.pitch, shot.blast)
    sound = np.tanh(sound + 1.3 * np.sin(falling) * np.exp(-time / (shot.blast * 1.4)))
    sound += (0.09 if is_own else 0.2) * burst(90, 1000, shot.echo, start=0.03)
    if not is_own:
        return filtered(sound, 140, 2400)
    return sound + sum(0.13 * burst(1500, 5000, 0.009, start) for start in shot.clacks)


def make():
    folder = ASSETS / "sounds/shots"
    folder.mkdir(parents=True, exist_ok=True)
    random = np.random.default_rng(11)
    for kind, shot in SHOTS.items():
        for take in ("own-1", "own-2", "near-1", "near-2"):
            sound = fired(shot, random, take.startswith("own"))
            sound *= np.minimum(np.linspace(12, 0, len(sound)), 1) / np.abs(sound).max()
            samples = (sound * (0.4 if kind == "silenced" else 0.7) * 32767).astype("<i2")
            subprocess.run(["oggenc", "--quiet", "--raw", "--raw-chan", "1", "--quality", "2", "--serial", "1", "-o",
                            folder / f"{kind}-{take}.ogg", "-"], input=samples.tobytes(), check=True)
