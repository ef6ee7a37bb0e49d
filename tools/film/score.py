"""The film's sound: the game's tune at 120 beats a minute, a blow at each flash, and the takes' gunshots."""

import subprocess
import wave

import numpy as np

import music
from kit import ASSETS
from music import B_FLAT, C_MAJOR, D_MINOR, F_MAJOR, G_MINOR, RATE, band, noise, pitch, swell, times

BEAT = 0.5
BAR = 4 * BEAT
CHORDS = [D_MINOR, D_MINOR, B_FLAT, F_MAJOR, G_MINOR, C_MAJOR] + [D_MINOR, B_FLAT, F_MAJOR, C_MAJOR, B_FLAT, C_MAJOR]


def saw(note, seconds, brightness, decay):
    t = times(seconds)
    partials = (music.wave(pitch(note) * n * detune, t) / n / (1 + (pitch(note) * n / brightness) ** 2)
                for n in range(1, 14) for detune in (0.996, 1.004))
    return sum(partials) * np.exp(-t * decay) * swell(t, 0.005, 0.04)


def blow():
    t = times(3)
    boom = music.wave(40, t, -30 * np.exp(-t * 14)) * np.exp(-t * 2.2)
    return (boom + 0.35 * band(noise.normal(size=len(t)), 2500, 11000) * np.exp(-t * 2.8)) * swell(t, 0.002, 0.5)


def riser(seconds):
    t = times(seconds)
    return band(noise.normal(size=len(t)), 1200, 7000) * (t / seconds) ** 3 * swell(t, 0.01, 0.01)


def gunshot(name):
    command = ["ffmpeg", "-v", "error", "-i", ASSETS / f"sounds/shots/{name}.ogg", "-f", "f32le", "-ac", "1",
               "-ar", str(RATE), "-"]
    return np.frombuffer(subprocess.run(command, stdout=subprocess.PIPE, check=True).stdout, "<f4")


def play_bar(wet, dry, number, drive, until):
    """`drive` is 0 before the drop and 1 from then on."""
    def play(track, beat, sound, gain, pan=0):
        if number * BAR + beat * BEAT < until:
            music.play(track, number * BAR + beat * BEAT, sound, gain, pan)

    root, voices = CHORDS[number]
    for index, voice in enumerate(voices):
        play(wet, 0, saw(voice, min(BAR, until - number * BAR), 900 + 1600 * drive, 0.3), 0.035, index / 2 - 0.75)
    for sixteenth in range(16):
        beat = sixteenth / 4
        play(wet, beat, music.pluck(voices[(0, 2, 3, 1)[sixteenth % 4]] + 12), 0.05, sixteenth % 2 * 0.8 - 0.4)
        if sixteenth % 4 == 0 and (drive or number >= 1):
            play(dry, beat, music.kick(), 0.35 + 0.25 * drive)
        if sixteenth % 4 == 2 or drive and sixteenth % 4:
            play(dry, beat, saw(root, BEAT / 4, 500, 6), 0.2)
            play(dry, beat, music.brush(6000, 11000, 60), 0.05, 0.3)
        if sixteenth % 8 == 4 and (drive or number >= 2):
            play(wet, beat, music.brush(900, 5000, 22), 0.3)


def compose(takes):
    wet, dry = np.zeros((2, 2, music.LENGTH))
    starts = np.cumsum([0] + [take.shot.seconds for take in takes])
    flashes = [start for start, take in zip(starts, takes) if take.shot.flash]
    opening, drop, *_, end_card = flashes

    for number in range(int(np.ceil(end_card / BAR))):
        play_bar(wet, dry, number, number * BAR >= drop, end_card)
    for beat, note in music.MELODY:
        if (start := drop + beat * BEAT / 2) < end_card:
            music.play(wet, start, music.bell(note), 0.12)
    for start in flashes:
        if start > opening:
            music.play(wet, start - 1.5, riser(1.5), 0.22)
        music.play(dry, start, blow(), 0.55)
    for note in (38, 50, 57, 62, 66, 69, 74):
        music.play(wet, end_card, saw(note, 4, 2000, 0.8), 0.06)

    for start, take in zip(starts, takes):
        for number, (time, sound, is_own) in enumerate(take.gunshots):
            name = f"{sound}-{'own' if is_own else 'near'}-{number % 2 + 1}"
            music.play(dry, start + time, gunshot(name), 1.4 if is_own else 0.35)
    length = times(starts[-1])
    return (music.hall(wet) + dry)[:, :len(length)] * swell(length, 0.01, 1)


def write(file, takes):
    sound = compose(takes)
    # The blows and gunshots are rounded off, so that they don't leave the music too quiet.
    sound = 0.75 * np.tanh(1.6 * sound / np.abs(sound).max())
    with wave.open(str(file), "wb") as output:
        output.setparams((2, 2, RATE, 0, "NONE", ""))
        output.writeframes((sound.T * 32767).astype("<i2").tobytes())
