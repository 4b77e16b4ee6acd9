"""A sound is a list of samples. Times are seconds, pitches hertz; a pair (from, to) glides over the whole sound."""
import math
import random
import struct
import wave

RATE = 22050


def glide(pitch, count):
    first, last = pitch if isinstance(pitch, tuple) else (pitch, pitch)
    return [first * (last / first) ** (i / count) for i in range(count)]


def noise(seconds):
    return [random.uniform(-1, 1) for _ in range(round(seconds * RATE))]


def sine(turns):
    return math.sin(2 * math.pi * turns)


def saw(turns):
    return 2 * (turns % 1) - 1


def tone(seconds, pitch, shape=sine):
    turns, samples = 0, []
    for hertz in glide(pitch, round(seconds * RATE)):
        samples.append(shape(turns))
        turns += hertz / RATE
    return samples


def filtered(sound, pitch, sharpness):
    """For each sample, what lies below the pitch and what lies around it."""
    below = around = 0
    for sample, hertz in zip(sound, glide(pitch, len(sound))):
        step = math.tan(math.pi * hertz / RATE)
        above = (sample - (1 / sharpness + step) * around - below) / (1 + step / sharpness + step * step)
        band = step * above + around
        low = step * band + below
        around, below = step * above + band, step * band + low
        yield low, band


def low(sound, pitch):
    return [below for below, _ in filtered(sound, pitch, 0.7)]


def band(sound, pitch, sharpness=2):
    return [around for _, around in filtered(sound, pitch, sharpness)]


def struck(sound, rise=0.001):
    """Dies away over its length."""
    return [sample * min(i / (rise * RATE), 1) * math.exp(-6 * i / len(sound)) for i, sample in enumerate(sound)]


def swell(sound, peak=0.5):
    """Loudest at that part of its length."""
    top = peak * len(sound)
    return [sample * min(i / top, (len(sound) - i) / (len(sound) - top)) ** 1.5 for i, sample in enumerate(sound)]


def trembling(sound, hertz, depth):
    return [sample * (1 - depth * (0.5 + 0.5 * sine(hertz * i / RATE))) for i, sample in enumerate(sound)]


def level(sound, loudness=1):
    peak = max(map(abs, sound))
    return [sample * loudness / peak for sample in sound]


def driven(sound, by):
    return [math.tanh(sample * by) for sample in level(sound)]


def later(seconds, sound):
    return [0] * round(seconds * RATE) + sound


def mix(*parts):
    """Of pairs (loudness, sound)."""
    samples = [0] * max(len(sound) for _, sound in parts)
    for loudness, sound in parts:
        for i, sample in enumerate(level(sound, loudness)):
            samples[i] += sample
    return samples


def once(sound, loudness=0.9):
    """Ends without a click."""
    return level([sample * min((len(sound) - i) / 200, 1) for i, sample in enumerate(sound)], loudness)


def looping(sound, loudness=0.7, overlap=0.5):
    """Its end is faded into its beginning."""
    count = round(overlap * RATE)
    seam = [sound[i] * math.sqrt(i / count) + sound[i - count] * math.sqrt(1 - i / count) for i in range(count)]
    return level(seam + sound[count:-count], loudness)


def save(path, sound):
    path.parent.mkdir(parents=True, exist_ok=True)
    with wave.open(str(path), "wb") as file:
        file.setparams((1, 2, RATE, 0, "NONE", ""))
        file.writeframes(struct.pack(f"<{len(sound)}h", *(round(32767 * sample) for sample in sound)))
