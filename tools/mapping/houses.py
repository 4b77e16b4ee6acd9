"""The houses that one can enter. Each has stairs to a roof, and its loot lies where one can walk."""
from .building import GROUND, STOREY, WALL, Building, arch, around, door, level, windows
from .thing import TINT

BY_WALL = WALL + 0.75  # the middle of a flight of stairs along a wall


def cottage(name, walls, frames="plaster"):
    """Two rooms, and a shed behind them over which one gets onto the roof."""
    house, xs, zs = Building(name, (14, 16), walls, frames=frames, shutters=True), (-5, 5), (-0.5, 6)
    house.footing(xs, zs, 4.4)
    house.storey(xs, zs, GROUND, windows(-3, 3) + door(0), arch(-1) + windows(3.2), windows(2.8), windows(2.8))
    house.partition(90, 1.6, (-0.26, 5.76), GROUND, 3.8)
    house.gable_roof(xs, zs, level(1), "x")
    house.chimney(3, 3.6, (4, 6.2))
    house.trim((-1.3, 1.3), (2.75, 2.87), (6, 7.2), TINT)

    shed = (-3.4, 1.6), (-7, -0.5)
    house.footing(*shed, 3.3)
    house.storey(*shed, GROUND, None, door(-1), (), windows(-3.8), colour="timber")
    house.floor(shed[0], (-7, -0.26), level(1), "felt")
    house.outer_stairs(-4.15, -2.9, level(1), colour="timber")
    house.table(-3.6, GROUND, 1)
    house.bed(4.1, GROUND, 0.9)
    house.crate(-2.5, GROUND, -3)
    house.loot = [(-2.8, GROUND, 4), (3, GROUND, 4), (0, GROUND, -3.6), (-0.8, level(1), -4.5)]


def town_house(name, walls):
    """Two storeys under a gable, and a terrace on the roof of the kitchen."""
    house, xs, zs = Building(name, (10, 15), walls, shutters=True), (-4.2, 4.2), (-2.5, 6.5)
    house.footing(xs, zs, 7.8)
    house.storey(xs, zs, GROUND, windows(-1.6) + door(2), arch(1.6), (), windows(2))
    house.storey(xs, zs, level(1), windows(-2, 2), door(1.6), windows(-1.2), windows(2))
    house.floor(xs, zs, level(1), hole=house.stairs((-4.2 + BY_WALL, 4.6), GROUND, 180))
    house.gable_roof(xs, zs, level(2), slope=38)
    house.chimney(2, 0, (7, 9.6))
    house.trim((-4.28, 4.28), around(level(1), 0.22), (6.5, 6.58), "plaster")
    house.trim(around(0, 0.8), (7.2, 8), (-2.54, 6.54), "pane")

    kitchen = xs, (-6.8, -2.5)
    house.footing(*kitchen, 4)
    house.storey(*kitchen, GROUND, None, windows(-2) + door(1.6))
    house.flat_roof(xs, (-6.8, -2.26), level(1), open_side="front")
    house.table(-2.4, GROUND, -4.6)
    house.bed(3.3, level(1), 4.9)
    house.loot = [(0.4, GROUND, 2.4), (0, GROUND, -4.4), (0.2, level(1), 3), (-1.6, level(1), -4.6)]


def shop():
    house, xs, zs = Building("Shop", (16, 13), "ochre"), (-6, 6), (-4.5, 4.5)
    house.footing(xs, zs, 4.2, "paving")
    house.storey(xs, zs, GROUND, windows(-3.5, 3.5, width=3) + door(0), windows(2) + door(-3.5), windows(1.5))
    house.partition(0, -1.2, (-5.76, 5.76), GROUND, 3.6)
    house.flat_roof(xs, zs, level(1), right=house.outer_stairs(6.75, -1.4, level(1), 180))
    for stripe in range(7):
        house.add("wedge", (1.6, 0.55, 1.5), (1.6 * stripe - 4.8, 2.98, 5.25), "plaster" if stripe % 2 else TINT,
                  solid=False, turn=(0, 180, 0))
    house.box((-2.2, 2.2), (level(1) + 0.85, level(1) + 1.7), (4.3, 4.5), "plaster")
    house.box((-4.6, -1.4), (GROUND, 1.15), (0.4, 1.2), "timber")
    house.box((-3.6, -2), (level(1), level(1) + 1.1), (-2.4, -1.2), "steel")
    house.crate(5, GROUND, -3.6)
    house.loot = [(2.6, GROUND, 2), (-3.2, GROUND, 2.8), (0, GROUND, -2.8), (1, level(1), 0)]


def flats(name, walls):
    """Three storeys. The stairs change sides, so that who goes up has to cross each of them."""
    house, xs, zs = Building(name, (15, 12), walls), (-6.5, 6.5), (-4.8, 4.8)
    house.footing(xs, zs, 10.6)
    for storey in range(3):
        y, side, wide = level(storey), -1 if storey % 2 else 1, windows(-3.4, 3.4, width=2.2)
        house.storey(xs, zs, y, wide + (windows(0) if storey else door(0)), wide if storey else door(-3.4),
                     windows(0) if side > 0 else (), windows(0) if side < 0 else ())
        hole = house.stairs((side * (6.5 - BY_WALL), side * 2.4), y, 180 if side > 0 else 0, colour="concrete")
        if storey < 2:
            house.floor(xs, zs, level(storey + 1), hole=hole)
            house.trim((-6.56, 6.56), around(level(storey + 1), 0.3), (4.8, 4.9), TINT)
            house.partition(90, -1.6 * side, (-4.56, 4.56), y, 0)
        else:
            house.flat_roof(xs, zs, level(3), hole)
        house.loot += [(1.5 * side, y, 2), (-3.2 * side, y, -1)]
    house.box((-1.6, 1.6), (2.7, 2.86), (4.8, 6), TINT)
    house.round(-3.6, -2, 2, (level(3), level(3) + 2), "steel")
    house.loot.append((0, level(3), 1))


def villa():
    """The upper storey stands back, and leaves a terrace over the front door."""
    house, xs, zs = Building("Villa", (16, 15), "plaster", frames="timber", shutters=True), (-6.5, 6.5), (-6, 6)
    upper = (-6, 1.5)
    house.footing(xs, zs, 4)
    house.fills(xs, upper, 7.4)
    house.storey(xs, zs, GROUND, windows(-3.8, 3.8, width=2) + door(0), door(4.6), windows(2.8), windows(-2, 3))
    house.partition(0, 0, (-6.26, 6.26), GROUND, 2.6)
    house.storey(xs, upper, level(1), windows(-3.8, 3.8) + door(0), windows(3.8), windows(-1.6), windows(-2))
    house.floor(xs, (-6, 1.74), level(1), hole=house.stairs((-4.4, -6 + BY_WALL), GROUND, 90))
    house.flat_roof(xs, (1.26, 6), level(1), open_side="back")
    house.hip_roof(xs, upper, level(2), 2.2, (0.45, 0))
    house.chimney(-3.4, -3, (7, 9.2))
    house.table(-3.6, GROUND, 2.6)
    house.bed(5.5, level(1), -4.6)
    house.loot = [(3, GROUND, 3), (-2, GROUND, -2), (-2, level(1), -1.4), (3, level(1), -2), (-3, level(1), 3.8)]


def barn():
    """A gate that a car fits through, and a hayloft."""
    house, xs, zs = Building("Barn", (14, 19), "barn"), (-5.5, 5.5), (-8, 8)
    house.footing(xs, zs, 7.6, "dirt")
    house.storey(xs, zs, GROUND, arch(0, 4.4, 3), door(0), windows(4), windows(-4, 4))
    house.storey(xs, zs, level(1), windows(0, width=2), windows(0, width=2), height=2.8)
    house.gable_roof(xs, zs, level(1) + 2.8, slope=30)
    house.floor(xs, (-8, -0.76), level(1))
    house.stairs((-5.5 + BY_WALL, 3.8), GROUND, 180)
    for side in (-1, 1):
        house.trim(around(side * 3.4, 2.2), (0.2, 3.1), (8, 8.1), "bark")
        house.beam((side * 2.4, 0.3, 8.1), (side * 4.4, 3, 8.1), 0.16, "plaster", solid=False)
        house.trim(around(side * 5.42, 0.26), (0, 6.1), (7.8, 8.06), "plaster")
    house.box((3, 5.2), (GROUND, 1.3), (0, 2.6), "hay")
    house.box((2.6, 5.2), (level(1), level(1) + 1.1), (-7.6, -6), "hay")
    house.loot = [(0, GROUND, 3), (2.6, GROUND, -4.6), (0, level(1), -4.4)]


def warehouse():
    """A hall with an office, whose gates let a titan in."""
    house, xs, zs, top = Building("Warehouse", (23, 31), "sheet", "slateRoof", "rust"), (-9, 9), (-14, 14), level(2.5)
    house.footing(xs, zs, top + 0.8, "concrete")
    house.storey(xs, zs, GROUND, arch(-2, 7, 7) + door(6), arch(-2, 7, 7), windows(-7, 0, 7, width=3), door(10),
                 height=2.5 * STOREY)
    house.flat_roof(xs, zs, top, right=house.outer_stairs(9.75, -6, top, 180, "concrete"))
    house.wall(270, 3.6, (7, 13.76), GROUND, windows(10.4, width=3), colour="plaster")
    house.wall(180, 7, (3.84, 8.76), GROUND, door(5.4), colour="plaster")
    house.floor((3.6, 9), (7, 14), level(1), "felt")
    house.stairs((9 - BY_WALL, 2.2), GROUND, 0, colour="rust")
    for x in (-9.06, 9):
        house.trim((x, x + 0.06), (5.4, 6.6), (-12, 12), "pane", far=True)
    for z in (-7, 0, 7):
        house.box((-4, 1), (top, top + 1.1), around(z, 2.4), "glass", "taper", top=(1, 0))
    for x, z, side in ((-7.4, -10, 2), (-7.6, -7.6, 1.2), (5, -9, 2), (6.8, -5, 1.2), (-7, 4, 2), (3.4, -1, 1.2)):
        house.crate(x, GROUND, z, side)
    house.loot = [(-2, GROUND, -5), (-4, GROUND, 8), (6, GROUND, -11.8), (6.2, GROUND, 11), (6, level(1), 10.5),
                  (5, top, 3)]


def barracks():
    house, xs, zs = Building("Barracks", (22, 12), "khaki", "olive", "concrete"), (-9, 9), (-4, 4)
    house.footing(xs, zs, 4.2, "concrete")
    house.storey(xs, zs, GROUND, windows(-6.5, -3, 3, 6.5) + door(0), windows(-5, 5), door(0))
    for x in (-1.8, 2):
        house.partition(90, x, (-3.76, 3.76), GROUND, 1.4)
    house.flat_roof(xs, zs, level(1), right=house.outer_stairs(9.75, -1, level(1), 180, "concrete"))
    for x in (-6.8, -3.6, 3.8, 7):
        house.bed(x, GROUND, -2.7)
    house.round(-6, -1.5, 0.12, (level(1), level(1) + 4.5), "dark", sides=4, solid=False)
    house.loot = [(-5, GROUND, 1), (5.4, GROUND, 1), (0, GROUND, -2), (0, level(1), 0)]


def church():
    house, xs, zs = Building("Church", (14, 28), "limestone", "slateRoof", "stone"), (-5.5, 5.5), (-13, 6)
    tall = [each._replace(top=4.6) for each in windows(-9, -3.5, 2)]
    house.footing(xs, zs, 8.5, "paving")
    house.storey(xs, zs, GROUND, arch(0, 2.4, 3), door(3), tall, tall, height=6)
    house.gable_roof(xs, zs, GROUND + 6, slope=42)
    tower = (-3, 3), (6, 12)
    house.footing(*tower, 22, "paving")
    house.storey(*tower, GROUND, door(0), None, height=6)
    house.box(tower[0], (GROUND + 6, 19), tower[1], "limestone", far=True)
    house.hip_roof(*tower, 19, 10, eaves=0.4)
    house.trim((-3.2, 3.2), (14.4, 14.8), (5.8, 12.2), "stone")
    house.trim((-0.8, 0.8), (15.4, 18), (5.95, 12.05), "pane", far=True)
    house.trim((-3.05, 3.05), (15.4, 18), (8.2, 9.8), "pane", far=True)
    house.add("cylinder", (2.4, 0.2, 2.4), (0, 11.6, 12), "white", solid=False, sides=12, turn=(90, 0, 0))
    for hand in ((0, 12.6, 12.12), (0.6, 11.3, 12.12)):
        house.beam((0, 11.6, 12.12), hand, 0.12, "black", solid=False)
    for x in (-2.9, 2.9):
        for z in (-6, -3, 0):
            house.box(around(x, 3), (GROUND, 0.95), around(z, 0.5), "timber")
    house.box((-1.2, 1.2), (GROUND, 1.2), (-11.4, -10.4), "stone")
    house.loot = [(0, GROUND, -8.6), (0, GROUND, 2.6), (-3.6, GROUND, -10)]


def make():
    cottage("Cottage", "plaster", "timber")
    cottage("YellowCottage", "ochre")
    cottage("Cabin", "logs", "bark")
    town_house("TownHouse", "cream")
    town_house("RoseHouse", "rose")
    town_house("BlueHouse", "duckEgg")
    flats("Flats", "cream")
    flats("BrickFlats", "brick")
    for house in (shop, villa, barn, warehouse, barracks, church):
        house()
