"""Which icon shows what: the path that the game asks for, and the motif. One line here is a new icon."""
from dataclasses import dataclass

from . import figures, signs, things, weapons
from .palette import *
from .shapes import *
from .signs import badge, marked, of_pilot, sign, small, tile
from .things import coin


@dataclass
class Icon:
    motif: list
    width: int = 128
    height: int = 128
    white: bool = False  # a silhouette, to be tinted


def gray(motif):
    def faded(colour):
        shade = round(sum(int(colour[i:i + 2], 16) for i in (1, 3, 5)) / 3 * 0.8)
        return f"#{shade:02x}{shade:02x}{shade:02x}"
    return [(faded(colour), shape) for colour, shape in motif]


ICONS = {
    "Icons/Cash/gold": coin(GOLD),
    "Icons/Cash/silver": coin(MIST, signs.BOLT),
    "Icons/Cash/experience": [(VIOLET, regular(50, 50, 45, 6)), (WHITE, small(signs.FAST, 0, 0, 0.6))],
    "Icons/Cash/hat_chip": [(GREEN, regular(50, 50, 45, 8, 22.5)),
                            *[(WHITE, small(s, 0, -2, 0.55)) for _, s in things.cap()[:2]]],
    "Icons/Cash/backpack_chip": [(ORANGE, regular(50, 50, 45, 8, 22.5)),
                                 (WHITE, small(union(box(24, 20, 76, 88, 14), ring(50, 16, 12, 6)), 0, 0, 0.55)),
                                 (ORANGE, box(41, 54, 59, 62, 2))],
    "Icons/Recharge/1": coin(GOLD, x=-15, y=-13, scale=0.66) + coin(GOLD, x=15, y=13, scale=0.66),
    "Icons/Recharge/2": things.coins(GOLD, 3, 4),
    "Icons/Recharge/3": things.coins(GOLD, 4, 6, 5),

    "Chests/tin": things.chest(GREY, PALE),
    "Chests/brass": things.chest("#C98A3A", GOLD, PALE),
    "Chests/quartermaster": things.chest(OLIVE, DARK),
    "Chests/challenge_1": things.chest(BLUE, SKY),
    "Chests/challenge_2": things.chest(VIOLET, GOLD, WHITE),
    "Chests/challenge_3": things.chest(TEAL, PALE),
    "Chests/challenge_4": things.chest(RED, PALE, GOLD),
    "Chests/challenge_5": things.chest(GOLD, WHITE, RED),
    "Chests/daily": things.chest(WOOD, SAND),
    "Chests/hat_chips": things.chest(GREEN, PALE, WHITE),
    "Chests/backpack_chips": things.chest(ORANGE, PALE, WHITE),
    "Chests/strongbox": things.chest(SLATE, GOLD, RED),
    "Chests/sunken": things.chest("#2F8F8B", "#6FD0B8"),
    "Chests/sunken_piece": things.piece(things.chest("#2F8F8B", GOLD), TEAL),
    "Icons/Chests/task": things.chest(RED, GOLD, WHITE),
    "Icons/Packages/air_drop": things.dropped_crate(),
    "Icons/Packages/belongings": things.duffel(),

    "Icons/SignIn/1": coin(MIST, signs.BOLT, -15, -13, 0.66) + coin(MIST, signs.BOLT, 15, 13, 0.66),
    "Icons/SignIn/2": things.wrench(GREEN, (77, 62)),
    "Icons/SignIn/3": things.coins(MIST, 3, 4),
    "Icons/SignIn/4": [(RED, regular(50, 50, 44, 6)), (WHITE, small(signs.SWORD, scale=0.6))],
    "Icons/SignIn/5": things.coins(GOLD, 2, 3),
    "Icons/SignIn/6": things.wrench(BLUE, (80, 70)),
    "Icons/SignIn/7": things.coins(GOLD, 4, 6, 5),

    "Icons/Ammo/shells": things.shells(),
    "Icons/Ammo/9mm": things.rounds(58, 20, ORANGE),
    "Icons/Ammo/45": things.rounds(56, 28, RED, 2),
    "Icons/Ammo/556": things.rounds(76, 15, GREEN, 4),
    "Icons/Ammo/762": things.rounds(80, 20, BLUE),
    "Icons/Ammo/300": things.rounds(82, 26, VIOLET, 2),

    "Icons/Accessories/14001": things.barrel_end(MIST, (34, 48, 62, 76)),
    "Icons/Accessories/14002": things.barrel_end(GREY, ()),
    "Icons/Accessories/14003": things.scope(60, SKY),
    "Icons/Accessories/14004": things.stock(),
    "Icons/Accessories/14005": things.scope(86, RED),
    "Icons/Accessories/14006": things.magazine(),
    "Icons/Accessories/14007": things.grip(),

    "Icons/Equipment/helmet_1": things.helmet(OLIVE),
    "Icons/Equipment/helmet_2": things.helmet(BLUE, SKY),
    "Icons/Equipment/helmet_3": things.helmet(VIOLET, GOLD, True),
    "Icons/Equipment/vest_1": things.vest(OLIVE),
    "Icons/Equipment/vest_2": things.vest(BLUE, 1),
    "Icons/Equipment/vest_3": things.vest(VIOLET, 2),
    "Icons/Equipment/legs_1": things.leg_guards(),
    "Icons/Equipment/boots_1": things.boots(),

    "Icons/Supplies/bandage": things.bandage(),
    "Icons/Supplies/medkit": things.medical_kit(),
    "Icons/Supplies/drink": things.can(GREEN, signs.BOLT),
    "Icons/Supplies/energy": things.cell(BLUE, signs.BOLT),
    "Icons/Supplies/repair": things.cell(ORANGE, signs.WRENCH),
    "Icons/Supplies/score": [(GOLD, regular(50, 50, 44, 6)), (ORANGE, regular(50, 50, 31, 6)),
                             (WHITE, small(signs.STAR, scale=0.5))],
    "Icons/Items/fuel": things.fuel(),
    "Icons/Items/75001": things.wrench(GREEN, (77, 62)),
    "Icons/Items/75002": things.wrench(BLUE, (80, 70)),
    "Icons/Items/75003": things.crew(),
    "Icons/Items/titan_parts": things.parts(),

    "Icons/Wear/field_cap": things.cap(),
    "Icons/Wear/woolly_hat": things.woolly_hat(),
    "Icons/Wear/captain": things.captains_hat(),
    "Icons/Wear/satchel": things.satchel(),
    "Icons/Wear/day_pack": things.backpack(BLUE, SLATE),
    "Icons/Wear/expedition": things.backpack(OLIVE, LEATHER, ORANGE),
    "Icons/Parachutes/cloth_37001": things.cloth(SKY, BLUE),
    "Icons/Parachutes/cloth_37002": things.cloth(SAND, WOOD),
    "Icons/Parachutes/pattern_38001": things.parachute(WHITE, RED),
    "Icons/Parachutes/pattern_38032": things.parachute(ORANGE),

    "Icons/Skills/30001": tile(signs.FAST, BLUE),
    "Icons/Skills/30002": tile(signs.HEART, BLUE),
    "Icons/Skills/30003": tile(signs.SHIELD, BLUE),
    "Icons/Skills/30005": tile(signs.TARGET, BLUE),
    "Icons/Skills/30101": tile(signs.FEATHER, "#2B9A76"),
    "Icons/Skills/30201": tile(signs.MISSILES, "#D96B2B"),
    "Icons/Skills/30202": tile(signs.BOLT, "#D96B2B"),

    "Icons/TitanChips/73001": sign(signs.SWORD),
    "Icons/TitanChips/73002": marked(signs.ROUND, signs.FAST, GOLD),
    "Icons/TitanChips/73003": sign(signs.SHIELD),
    "Icons/TitanChips/73004": [(MIST, small(signs.SHIELD, 14, -8, 0.82)), (WHITE, small(signs.SHIELD, -12, 8, 0.82))],
    "Icons/TitanChips/73005": sign(signs.STAR),
    "Icons/TitanChips/73006": sign(signs.SKULL),
    "Icons/TitanChips/73007": sign(signs.MAGAZINE),
    "Icons/TitanChips/73008": sign(signs.FAST),
    "Icons/TitanChips/73009": sign(signs.BURST),

    "UI/Battle/lock_frame": Icon([(WHITE, moved(line(5, 6, 30, 6, 6, 30, 6), angle=90 * i)) for i in range(4)],
                                 white=True),
}

# ---- What killed somebody

titan = [(WHITE, moved(shape, 30)) for _, shape in figures.anvil()]
CAUSES = {
    "Car_Kill": things.struck_by(things.car(), signs.BURST),
    "Car_Boom": things.struck_by(things.car(), signs.FLAME),
    "Titan_Foot": things.struck_by(titan, signs.BURST, y=20),
    "Titan_Kill": things.struck_by(titan, signs.BOLT, y=0, size=0.8),
}
ICONS |= {f"Exporter/UI/Bag/Icon/Message/{name}": Icon(motif, 192, 96, white=True) for name, motif in CAUSES.items()}
ICONS["Icons/Vehicles/crash"] = ICONS["Exporter/UI/Bag/Icon/Message/Car_Kill"]
ICONS["Icons/Vehicles/explosion"] = ICONS["Exporter/UI/Bag/Icon/Message/Car_Boom"]

# ---- The ground, the frame and the empty slot of titan chips

CHIP = box(8, 8, 92, 92, 14)
for letter, colour in {"R": "#D9434F", "B": BLUE, "Y": "#E0A52E", "G": "#2B9A76"}.items():
    ICONS[f"Exporter/UI/ChipIcon/prefab/Chip{letter}"] = [(colour, CHIP)]
    ICONS[f"Exporter/UI/ChipIcon/prefab/ChipN{letter.lower()}"] = [(colour, CHIP), (NIGHT, grown(CHIP, -6)),
                                                                   (colour, small(signs.PLUS, scale=0.3))]
    if letter in "RB":  # for two attributes
        ICONS[f"Exporter/UI/ChipIcon/prefab/Chip{letter}p"] = [(colour, CHIP), (NIGHT, line(3, 14, 86, 86, 14))]
for level, colour in RARITY.items():
    ICONS[f"Exporter/UI/ChipIcon/prefab/ChipLv{level}"] = [(colour, cut(grown(CHIP, 4), grown(CHIP, -3)))]

# ---- Attributes of titans; from 21 on those of their pilots

ATTRIBUTES = {
    1: sign(signs.HEART, RED), 2: sign(signs.SHIELD, SKY), 3: marked(signs.SHIELD, signs.PLUS, GREEN, SKY),
    4: marked(signs.SHIELD, signs.STAR, GOLD, SKY), 5: sign(signs.FAST, GREEN), 6: sign(signs.DROP, RED),
    7: sign(signs.BOLT, GOLD), 8: sign(signs.FLAME, ORANGE), 9: sign(signs.SLOW, VIOLET),
    10: marked(signs.SHIELD, signs.FLAME, ORANGE, SKY), 11: marked(signs.SHIELD, signs.BOLT, GOLD, SKY),
    12: sign(signs.ROUND, GOLD), 13: marked(signs.ROUND, signs.FAST, GREEN, GOLD), 14: sign(signs.TURNING, GREEN),
    15: sign(signs.MAGAZINE, GOLD), 16: marked(signs.ROUND, signs.CLOCK, WHITE, GOLD), 17: sign(signs.GAUGE, RED),
    18: sign(signs.SNOW, SKY), 19: sign(signs.TARGET, RED), 20: sign(signs.BURST, ORANGE),
    29: sign(signs.HOURGLASS, SKY), 30: sign(signs.SPARK, GOLD),
}
OF_PILOTS = {21: 1, 22: 5, 23: 6, 24: 12, 25: 13, 26: 14, 27: 15, 28: 19}
ICONS |= {f"Icons/Attributes/{rid}": motif for rid, motif in ATTRIBUTES.items()}
ICONS |= {f"Icons/Attributes/{rid}": of_pilot(ATTRIBUTES[same]) for rid, same in OF_PILOTS.items()}

for name, shape, colour in (("repair", signs.PLUS, GREEN), ("speed", signs.FAST, BLUE),
                            ("armour", signs.SHIELD, ORANGE), ("steady", signs.TARGET, VIOLET),
                            ("quiet", signs.FEATHER, TEAL), ("barrage", signs.MISSILES, RED)):
    ICONS |= {f"Icons/Buffs/{name}": badge(shape, colour), f"Icons/Buffs/{name}_gray": gray(badge(shape, colour))}

# ---- What is shown in several sizes

for name in ("marlo", "ines", "quill", "sable"):
    pilot = getattr(figures, name)()
    ICONS |= {f"Icons/Agents/{name}": pilot, f"Icons/Agents/{name}_large": Icon(pilot, 256, 256)}
ICONS["Icons/Items/sable_piece"] = things.piece(figures.sable(), VIOLET)

for name in ("anvil", "kestrel", "harrow"):
    titan = getattr(figures, name)()
    ICONS |= {f"Icons/Titans/{name}": Icon(titan, 256, 256), f"Icons/Titans/{name}_small": Icon(titan, 96, 96)}

WEAPONS = {
    "Weapons/rook": weapons.rifle(), "Weapons/longwatch": weapons.sniper(), "Weapons/gatecrasher": weapons.shotgun(),
    "Weapons/wasp": weapons.submachine_gun(), "Weapons/keeper": weapons.pistol(),
    "TitanWeapons/cannon": weapons.cannon(), "TitanWeapons/pile_driver": weapons.pile_driver(),
    "TitanWeapons/starfall": weapons.rockets(), "TitanWeapons/furnace": weapons.flamethrower(),
    "TitanWeapons/long_lance": weapons.lance(), "TitanWeapons/paperboy": weapons.mortar(),
    "TitanWeapons/lighthouse": weapons.beam(), "TitanWeapons/tin_opener": weapons.launcher(),
}
SHORT = {"Weapons/wasp": 0.7, "Weapons/keeper": 0.85}
for name, weapon in WEAPONS.items():
    ICONS |= {f"Icons/{name}": weapons.slanted(weapon, SHORT.get(name, 0.57)), f"Icons/{name}_large": Icon(weapon, 256),
              f"Icons/{name}_outline": Icon(weapon, 192, 96, white=True)}

for name in ("frag", "flash", "smoke"):
    grenade = things.grenade(name)
    ICONS |= {f"Icons/Grenades/{name}": grenade, f"Icons/Grenades/{name}_large": Icon(grenade, 192, 192),
              f"Icons/Grenades/{name}_outline": Icon(grenade, 96, 96, white=True)}

ICONS |= {f"{path}_small": Icon(motif, 64, 64) for path, motif in ICONS.items() if path.startswith("Icons/TitanChips/")}

ICONS = {path: icon if isinstance(icon, Icon) else Icon(icon) for path, icon in ICONS.items()}

# Those that a template shows by itself, as the sprite "Pictures/Titan".
PICTURES = {
    "Chest": Icon(things.chest(BLUE, GOLD)),
    "Trunk": Icon(things.chest(VIOLET, GOLD, WHITE)),
    "Silver": ICONS["Icons/Cash/silver"],
    "Man": Icon(figures.marlo()),
    "Woman": Icon(figures.ines()),
    "Titan": Icon(figures.anvil(), 256, 256),
    "Parachute": Icon(things.parachute(WHITE, RED), 256, 256),
}
