"""assets/sounds/shots: seven kinds of shot, each twice as its shooter hears it and twice from across a yard.

A shot is a crack of bright noise, a blast of dark noise, a falling thump, the action's clacks, and the walls' answer.
"""

import collections
import subprocess

import numpy as np

from kit import ASSETS

RATE = 44100
# Strength of the crack; the blast's highest pitch and its seconds; the thump's pitch; seconds of echo; times of clacks;
# how loud it is in a clip, in LUFS, for its shooter and for the others. The music has -21, and a burst some 6 more than
# a single shot.
Shot = collections.namedtuple("Shot", "crack pitch blast thump echo clacks own others")
SHOTS = {
    "pistol": Shot(0.9, 2600, 0.028, 170, 0.10, (0.05,), -21.5, -26.5),
    "magnum": Shot(1.0, 1700, 0.06, 105, 0.2, (0.08,), -20.5, -25.5),
    "silenced": Shot(0.12, 1100, 0.018, 230, 0.03, (0.012, 0.06), -25, -31),
    "smg": Shot(0.7, 3200, 0.02, 190, 0.07, (0.035,), -21.5, -26.5),
    "rifle": Shot(1.1, 2100, 0.04, 125, 0.14, (0.055,), -21.5, -26),
    "shotgun": Shot(0.6, 1300, 0.09, 80, 0.2, (0.42, 0.58), -20.5, -25.5),
    "sniper": Shot(1.4, 1500, 0.08, 68, 0.32, (0.62, 0.72, 0.92), -20.5, -25.5),
}
# The game plays other people's shots at a quarter of their file's volume.
OTHERS_DECIBELS = 20 * np.log10(0.25)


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


def loudness(sound):
    """Of its loudest 400 ms, in LUFS (ITU-R BS.1770), as meters show it for a file with one channel."""
    turn = np.exp(-2j * np.pi * np.fft.rfftfreq(2 * len(sound), 1 / RATE) / 48000)
    head = np.polyval((1.19839281085285, -2.69169618940638, 1.53512485958697), turn)
    head /= np.polyval((0.73248077421585, -1.69065929318241, 1), turn)
    rumble = np.polyval((1, -2, 1), turn) / np.polyval((0.99007225036621, -1.99004745483398, 1), turn)
    heard = np.fft.irfft(np.fft.rfft(sound, 2 * len(sound)) * head * rumble)
    window = round(0.4 * RATE)
    energy = np.cumsum(np.pad(heard**2, (window, 0)))
    return -0.691 + 10 * np.log10((energy[window:] - energy[:-window]).max() / window)


def levelled(sound, wanted):
    """As loud as wanted. Peaks that find no room are rounded off."""
    quiet, loud = 0, 100 / np.abs(sound).max()
    for _ in range(30):
        gain = (quiet + loud) / 2
        result = 0.95 * np.tanh(gain * sound)
        quiet, loud = (gain, loud) if loudness(result) < wanted else (quiet, gain)
    return result


def make():
    folder = ASSETS / "sounds/shots"
    folder.mkdir(parents=True, exist_ok=True)
    random = np.random.default_rng(11)
    for kind, shot in SHOTS.items():
        for take in ("own-1", "own-2", "near-1", "near-2"):
            is_own = take.startswith("own")
            sound = fired(shot, random, is_own)
            sound *= np.minimum(np.linspace(12, 0, len(sound)), 1)
            sound = levelled(sound, shot.own if is_own else shot.others - OTHERS_DECIBELS)
            samples = (sound * 32767).astype("<i2")
            subprocess.run(["oggenc", "--quiet", "--raw", "--raw-chan", "1", "--quality", "2", "--serial", "1", "-o",
                            folder / f"{kind}-{take}.ogg", "-"], input=samples.tobytes(), check=True)
