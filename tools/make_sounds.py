#!/usr/bin/env python3
"""Makes the sounds of content/sounds out of noise, tones and envelopes.

Run it after changing a recipe, and commit the files. With words it makes only those that have one of them in their
path: tools/make_sounds.py shot door
"""
import pathlib
import random
import sys

from sounding.recipes import SOUNDS
from sounding.synth import save

FOLDER = pathlib.Path(__file__).parent.parent / "content" / "sounds"

if __name__ == "__main__":
    for name, recipe in SOUNDS.items():
        if not sys.argv[1:] or any(word in name for word in sys.argv[1:]):
            random.seed(name)
            save(FOLDER / f"{name}.wav", recipe())
