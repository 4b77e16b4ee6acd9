#!/usr/bin/env python3
"""Writes the templates of all that moves or is carried, the hangar, and the clips of content/animation.

Run it after changing something in modelling/, look at the result (tools/look.sh Characters/marlo /tmp/marlo.png), and
commit the files. What the game adds to a model by hand stands in templates that `use` these.
"""
import pathlib

from drawing import picture
from modelling import hangar, loot, pilot_clips, pilots, projectiles, titan_clips, titans, vehicles, weapons
from modelling.writing import block

CONTENT = pathlib.Path(__file__).parent.parent / "content"


def write(path, module, written):
    file = CONTENT / f"{path}.yaml"
    file.parent.mkdir(parents=True, exist_ok=True)
    source = module.__name__.replace(".", "/")
    file.write_text(f"# Made by tools/build_models.py from tools/{source}.py.\n" + "\n".join(block(written)) + "\n")


if __name__ == "__main__":
    for module in (pilots, titans, weapons, vehicles, loot, projectiles, hangar):
        for path, template in module.TEMPLATES.items():
            write(f"templates/{path}", module, template)
    write("animation/PilotClips", pilot_clips, pilot_clips.CLIPS)
    write("animation/TitanClips", titan_clips, titan_clips.CLIPS)
    for path, color_at in vehicles.CLOTHS.items():
        file = CONTENT / "textures" / f"{path}.png"
        file.parent.mkdir(parents=True, exist_ok=True)
        picture.save(file, 32, 32, [color_at(x, y) for y in range(32) for x in range(32)])
