"""What the notices of a match sound like: short, and softer than a shot."""
from .synth import *


def notes(*pitches, apart=0.09, seconds=0.3):
    return mix(*((1, later(n * apart, struck(tone(seconds, pitch), 0.004))) for n, pitch in enumerate(pitches)))


NOTICE_SOUNDS = {
    "Notices/kill": lambda: once(notes(784, 1175, 1568, apart=0.06, seconds=0.4), 0.5),
    "Notices/picked": lambda: once(mix((1, notes(520, 700, apart=0.04, seconds=0.1)), (0.4, struck(band(noise(0.08), 2500)))), 0.3),
    "Notices/team": lambda: once(notes(988, 1319), 0.4),
    "Notices/wrong": lambda: once(low(struck(tone(0.22, (190, 160), saw), 0.01), 900), 0.35),
    "Notices/zone": lambda: once(notes(587, 440, apart=0.22, seconds=0.7), 0.5),
}
