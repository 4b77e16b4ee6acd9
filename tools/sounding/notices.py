"""What the notices of a match sound like: short, and softer than a shot."""
from .synth import *


def notes(*pitches, apart=0.09, seconds=0.3):
    return mix(*((1, later(n * apart, struck(tone(seconds, pitch), 0.004))) for n, pitch in enumerate(pitches)))


def horns(*pitches, seconds):
    """A chord."""
    return low(struck(mix(*((1, tone(seconds, pitch, saw)) for pitch in pitches)), 0.03), 1800)


def cadence(*chords, apart):
    """The last one rings out."""
    lengths = [2.5 * apart] * (len(chords) - 1) + [2.4]
    return mix(*((1, later(n * apart, horns(*chord, seconds=lengths[n]))) for n, chord in enumerate(chords)))


NOTICE_SOUNDS = {
    "Notices/defeat": lambda: once(cadence((220, 330, 440), (208, 247, 330), (147, 220, 294, 349), apart=0.38), 0.5),
    "Notices/pay": lambda: once(notes(1568, 2093, 1760, 2349, 2637, apart=0.055, seconds=0.35), 0.35),
    "Notices/victory": lambda: once(cadence((262, 392), (330, 523), (392, 659), (262, 523, 659, 784), apart=0.17), 0.6),
    "Notices/kill": lambda: once(notes(784, 1175, 1568, apart=0.06, seconds=0.4), 0.5),
    "Notices/picked": lambda: once(mix((1, notes(520, 700, apart=0.04, seconds=0.1)), (0.4, struck(band(noise(0.08), 2500)))), 0.3),
    "Notices/team": lambda: once(notes(988, 1319), 0.4),
    "Notices/wrong": lambda: once(low(struck(tone(0.22, (190, 160), saw), 0.01), 900), 0.35),
    "Notices/zone": lambda: once(notes(587, 440, apart=0.22, seconds=0.7), 0.5),
}
