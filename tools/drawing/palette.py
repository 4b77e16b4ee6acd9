"""The colours of all icons: those of the screens, and what things are made of."""
WHITE, PALE, MIST, SLATE, NIGHT = "#F4F7FC", "#C9D5EA", "#8FA3C8", "#55678C", "#33415C"
BLUE, SKY, TEAL, GREEN = "#3D7DFF", "#7FB0FF", "#3FC1C9", "#4CD3A5"
GOLD, ORANGE, RED, VIOLET = "#FFC857", "#F28C45", "#F0606A", "#A07CF5"
WOOD, LEATHER, SAND, OLIVE = "#A9713F", "#8A5A3B", "#E3C794", "#7F8F55"
GREY, DARK = "#7C8798", "#3E4656"

RARITY = {1: GREEN, 2: BLUE, 3: VIOLET, 4: GOLD}
