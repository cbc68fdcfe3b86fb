#!/usr/bin/python3
"""Measures sounds: check.py <wave files>. Needs python3-scipy; `opusdec` of opus-tools makes waves of music.

A good effect has its strongest tone in the scale (glides and crumbling excepted), below 12 % between 2 and 5 kHz,
and silent first and last samples. A loop has none; its seam must be a step like all others.
"""
import sys
import wave

import numpy as np
from scipy.signal import lfilter

TONES = "C C# D D# E F F# G G# A A# B".split()
SCALE = {"D", "E", "F#", "A", "B"}
MUSIC_SECONDS = 10


def read(path):
    with wave.open(path) as file:
        samples = np.frombuffer(file.readframes(file.getnframes()), "<i2").reshape(-1, 2) / 32768
        return samples, file.getframerate()


def decibels(value):
    return 20 * np.log10(max(value, 1e-5))


def loudness(sound, rate):
    """LUFS of the loudest 0.2 s of an effect, or the loudest 3 s of music."""
    head = lfilter([1.53512485958697, -2.69169618940638, 1.19839281085285],
                   [1, -1.69065929318241, 0.73248077421585], sound, axis=0)
    weighted = lfilter([1, -2, 1], [1, -1.99004745483398, 0.99007225036621], head, axis=0)
    window = int(rate * (3 if len(sound) > MUSIC_SECONDS * rate else 0.2))
    power = np.cumsum(np.pad((weighted ** 2).sum(1), (window, window)))
    return -0.691 + 10 * np.log10((power[window:] - power[:-window]).max() / window)


def strongest_tone(sound, rate):
    """Of the loudest fifth of a second, with its distance from the pure tone in cents; "?" outside the scale."""
    middle, window, size = sound.mean(1), rate // 5, 1 << 19
    start = int(np.argmax(np.convolve(middle ** 2, np.ones(window), "valid"))) if len(middle) > window else 0
    part = middle[start:start + window]
    spectrum = np.abs(np.fft.rfft(part * np.hanning(len(part)), size))
    lowest = 1000
    note = 69 + 12 * np.log2((np.argmax(spectrum[lowest:]) + lowest) * rate / size / 440)
    tone = TONES[round(note) % 12]
    return f"{tone}{round(note) // 12 - 1}{(note - round(note)) * 100:+.0f}{'' if tone in SCALE else ' ?'}"


def shares(sound, rate):
    """Percent of the power below 200 Hz, up to 2 kHz, up to 5 kHz and above."""
    power = np.abs(np.fft.rfft(sound.mean(1))) ** 2
    hertz = np.fft.rfftfreq(len(sound), 1 / rate)
    edges = [0, 200, 2000, 5000, rate]
    return [100 * power[(hertz >= low) & (hertz < high)].sum() / power.sum() for low, high in zip(edges, edges[1:])]


print(f"{'sound':18}{'s':>7}{'LUFS':>7}{'peak':>7}{'first':>7}{'last':>7}{'<200':>7}{'<2k':>7}{'<5k':>7}{'>5k':>7}  strongest")
for path in sys.argv[1:]:
    sound, rate = read(path)
    numbers = [loudness(sound, rate), decibels(np.abs(sound).max()), decibels(np.abs(sound[0]).max()),
               decibels(np.abs(sound[-1]).max()), *shares(sound, rate)]
    name = path.split("/")[-1].removesuffix(".wav")
    print(f"{name:18}{len(sound) / rate:7.2f}" + "".join(f"{number:7.1f}" for number in numbers)
          + "  " + strongest_tone(sound, rate))
    if np.abs(sound[-1]).max() > 0:
        steps = np.abs(np.diff(sound, axis=0)).max(1)
        print(f"{'':18}   loop: step at the seam {np.abs(sound[0] - sound[-1]).max():.4f}, others up to {steps.max():.4f}")
