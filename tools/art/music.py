"""assets/sounds/music.ogg: a calm loop of 24 bars in D minor, about a minute.

Notes, echoes and reverberation that run past the end are added to the start, so the loop has no seam.
"""

import subprocess

import numpy as np

from kit import ASSETS

RATE = 44100
BEAT = 60 / 90
BAR = 4 * BEAT
BARS = 24
LENGTH = round(BARS * BAR * RATE)

# Two bars each: the bass and the pad's voices, as MIDI notes.
D_MINOR, B_FLAT = (38, (57, 62, 64, 65)), (34, (57, 58, 62, 65))
F_MAJOR, C_MAJOR, G_MINOR = (41, (57, 60, 65, 67)), (36, (55, 60, 62, 64)), (31, (57, 58, 62, 67))
CHORDS = [D_MINOR, B_FLAT, F_MAJOR, C_MAJOR] * 2 + [G_MINOR, B_FLAT, D_MINOR, C_MAJOR]
# (beat, note), counted from the ninth bar.
MELODY = [(0, 81), (3, 77), (4, 76), (6, 74), (8, 77), (11, 74), (12, 72), (14, 74), (16, 72), (19, 77), (20, 79),
          (22, 81), (24, 79), (28, 76), (32, 82), (35, 81), (36, 79), (40, 77), (43, 79), (44, 81), (48, 74)]

noise = np.random.default_rng(7)


def pitch(note):
    return 440 * 2 ** ((note - 69) / 12)


def times(seconds):
    return np.arange(round(seconds * RATE)) / RATE


def swell(t, attack, release):
    return np.sin(np.pi / 2 * np.minimum(t / attack, (t[-1] - t) / release).clip(0, 1)) ** 2


def wave(frequency, t, phase=0):
    return np.sin(2 * np.pi * frequency * t + phase)


def pad(note, cents):
    t = times(2 * BAR + 2)
    root = pitch(note + cents / 100)
    partials = (wave(root * n, t, noise.uniform(0, 7)) / n / (1 + (root * n / 1100) ** 3) for n in range(1, 10))
    return sum(partials) * swell(t, 2, 2)


def bass(note, seconds):
    t = times(seconds)
    partials = (wave(pitch(note) * n, t) / n ** 1.7 for n in range(1, 5))
    return sum(partials) * np.exp(-t * 0.9) * swell(t, 0.02, 0.15)


def pluck(note):
    t = times(1.2)
    return sum(wave(pitch(note) * n, t) / n * np.exp(-t * (3 + 3 * n)) for n in range(1, 7)) * swell(t, 0.004, 0.1)


def bell(note):
    t = times(4)
    return wave(pitch(note), t, 1.1 * np.exp(-t * 3) * wave(pitch(note) * 2, t)) * np.exp(-t * 1.3) * swell(t, 0.01, 0.5)


def kick():
    t = times(0.45)
    return wave(48, t, -16 * np.exp(-t * 32)) * np.exp(-t * 10) * swell(t, 0.003, 0.05)


def band(samples, low, high):
    frequency = np.fft.rfftfreq(len(samples), 1 / RATE) + 1e-6
    return np.fft.irfft(np.fft.rfft(samples) / (1 + (low / frequency) ** 4) / (1 + (frequency / high) ** 4), len(samples))


def brush(low, high, decay):
    t = times(0.3)
    return band(noise.normal(size=len(t)), low, high) * np.exp(-t * decay) * swell(t, 0.003, 0.05)


def play(track, start, sound, gain, pan=0):
    at = (round(start * RATE) + np.arange(len(sound))) % LENGTH
    angle = (pan + 1) * np.pi / 4
    track[:, at] += gain * np.outer((np.cos(angle), np.sin(angle)), sound)


def echo(track):
    """Dotted eighths that change sides."""
    delay = round(0.75 * BEAT * RATE)
    return sum(0.4 ** n * np.roll(track, (n, n * delay), (0, 1)) for n in range(5))


def hall(track):
    t = times(4)
    responses = np.array([band(noise.normal(size=len(t)), 180, 3800) * np.exp(-t * 1.9) for _ in range(2)])
    responses /= np.linalg.norm(responses, axis=1, keepdims=True)
    return track + 0.6 * np.fft.irfft(np.fft.rfft(track) * np.fft.rfft(responses, LENGTH), LENGTH)


def compose():
    pads, notes, rhythm = np.zeros((3, 2, LENGTH))
    for bar in range(BARS):
        start = bar * BAR
        root, voices = CHORDS[bar // 2]
        if bar % 2 == 0:
            for voice in voices:
                for side in (-1, 1):
                    play(pads, start - 1, pad(voice, 6 * side), 0.05, 0.7 * side)
        play(rhythm, start, bass(root, 2.5 * BEAT), 0.2)
        play(rhythm, start + 2.5 * BEAT, bass(root, 1.5 * BEAT), 0.14)
        intensity = 0.75 - 0.25 * np.cos(2 * np.pi * bar / BARS)
        for eighth, voice in enumerate((0, 2, 3, 1, 2, 0, 3, 2)):
            accent = 1 if eighth % 3 == 0 else 0.6
            play(notes, start + eighth * BEAT / 2, pluck(voices[voice]), 0.11 * accent * intensity, eighth % 2 * 0.8 - 0.4)
        if 4 <= bar < BARS - 2:
            play(rhythm, start, kick(), 0.3)
            play(rhythm, start + 2.5 * BEAT, kick(), 0.2)
            play(pads, start + 2 * BEAT, brush(900, 3500, 26), 0.11)
            for beat in range(4):
                play(rhythm, start + (beat + 0.5) * BEAT, brush(6000, 11000, 55), 0.035, 0.3)
    for beat, note in MELODY:
        play(notes, 8 * BAR + beat * BEAT, bell(note), 0.1)
    return hall(pads + echo(notes)) + rhythm


def make():
    music = compose()
    samples = (music.T / np.abs(music).max() * 0.75 * 32767).astype("<i2")
    file = ASSETS / "sounds/music.ogg"
    file.parent.mkdir(exist_ok=True)
    subprocess.run(["oggenc", "--quiet", "--raw", "--quality", "3", "--serial", "1", "-o", file, "-"],
                   input=samples.tobytes(), check=True)
