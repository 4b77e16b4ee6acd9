"""The colours of content/palette.yaml, for what is painted by numbers: the ground and the pictures of the maps."""
import pathlib
import re

from drawing.picture import mix, rgb

CONTENT = pathlib.Path(__file__).parents[2] / "content"
PALETTE = dict(re.findall(r'^(\w+): "(#\w+)"', (CONTENT / "palette.yaml").read_text(), re.MULTILINE))


def colour(name):
    return rgb(PALETTE.get(name, name)) if isinstance(name, str) else name


def blend(a, b, share):
    return tuple(round(part) for part in mix(colour(a), colour(b), share))
