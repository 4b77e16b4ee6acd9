"""What chests and the roll sound like."""
from .notices import notes
from .synth import *

LOBBY_SOUNDS = {
    "Lobby/tick": lambda: once(struck(tone(0.04, 1320)), 0.18),
    "Lobby/prize": lambda: once(notes(523, 659, 784, 1047, apart=0.08, seconds=0.6), 0.45),
    "Lobby/chest": lambda: once(mix((1, struck(tone(0.2, (150, 90)))), (0.4, struck(band(noise(0.08), 900))),
                                    (0.5, later(0.12, notes(659, 988)))), 0.5),
}
