"""Writes a site: its scene, the files of its land, and its ground points."""
import json
import struct

from .building import GROUND
from .land import SEA, TEXTURES
from .paint import patch_file
from .thing import NOTICE, save, written


def position(point, y):
    return point[0], y, point[1]


def group(name, children, **more):
    head = [f"- name: {name}"] + [f"  {key}: {value}" for key, value in more.items()]
    return head + ["  children:"] + [f"    - {written(child)}" for child in children] if children else []


def surroundings(site):
    land, folder = site.land, f"maps/{site.name}"
    names, colours, tufts = zip(*TEXTURES)
    collider = {"extent": (land.extent,) * 2, "heightFile": f"{folder}/heights.bin", "textures": names,
                "textureFile": f"{folder}/textures.bin"}
    kinds = list(dict.fromkeys(each.thing for each in site.scattered))

    save(f"{folder}/heights.bin", land.height_file())
    save(f"{folder}/textures.bin", land.texture_file())
    save(f"{folder}/patches.bin", patch_file(site.paint.patches(), land.corner))
    save(f"{folder}/woods.bin", struct.pack("<I", len(site.scattered)) + b"".join(
        struct.pack("<3f4B", *(round(part * 64) / 64 for part in position(each.point, each.y)),
                    kinds.index(each.thing), round(each.yaw * 256 / 360) % 256, round(each.scale * 64),
                    round(each.brightness * 128)) for each in site.scattered))
    return [
        "- { name: Sun, rotation: [46, 50, 0], components: [Light] }",
        "- { name: Sky, components: [Sky: { fogDensity: 0.0005 }] }",
        *[f"- {{ name: Sea, position: [0, {SEA}, 0], components: [Water] }}"] * site.has_sea,
        "- name: Land # on the default layer, the only one on which a falling titan looks for ground",
        f"  position: [{land.corner}, 0, {land.corner}]",
        "  components:",
        f"    - TerrainCollider: {written(collider)}",
        f"    - Terrain: {written({'colors': colours, 'tufts': tufts, 'patchFile': f'{folder}/patches.bin'})}",
        "- name: Woods",
        "  components:",
        f"    - Scatter: {written({'file': f'{folder}/woods.bin', 'kinds': [kind.path for kind in kinds]})}",
    ]


def first_door(house):
    """The uid of the first door of the house with that number; the others follow."""
    return house * 10 + 1


def things(site, scenery=False, **model):
    """With fields for the Model of each house. The doors of mere scenery never open."""
    houses, props = [], []
    for each in site.placed:
        entry = {"use": each.thing.path}
        if each.thing.doors:
            entry["name"] = f"{each.thing.name} {len(houses) + 1}"
        entry.update(position=position(each.point, each.y), rotation=(0, each.yaw, 0))
        fields = dict(model) if each.thing.doors else {}
        if each.tint and each.thing.tint not in (None, each.tint):
            fields["tint"] = each.tint
        if fields:
            entry["components"] = [{"Model": fields}]
        if each.thing.doors and not scenery:
            entry.setdefault("components", []).append({"JovHouseWrapper": {"firstDoor": first_door(len(houses) + 1)}})
        (houses if each.thing.doors else props).append(entry)
    return group("Houses", houses) + group("Props", props)


def border(site):
    """Positions beyond the map can't be sent to a server. Low enough for the plane to pass."""
    middle, long = site.size / 2, site.size + 8
    sides = [((edge, 30, middle), (4, 60, long)) for edge in (-1, site.size + 1)]
    sides += [(center[::-1], size[::-1]) for center, size in sides]
    return ["- name: Border", "  components:"] + [f"    - BoxCollider: {written({'center': center, 'size': size})}"
                                                  for center, size in sides]


def markers(site):
    def marker(name, point):
        return {"name": name, "position": position(point, site.land.height(point))}

    def stronghold(uid, point, radius):
        fields = {"meType": "E_STRONGHOLD", "miUid": uid, "mfRadius": radius}
        return {**marker(f"Stronghold {uid}", point), "components": [{"FunctionalPoint": fields}]}
    context = {"MapName": site.name, "m_sceneSize": (site.size,) * 2}
    places = [{"id": uid, "itemSpawnTrm": f"Item {uid}", "pos": position(point, site.land.height(point))}
              for uid, point in site.supplies.items()]
    ways = {"extent": (site.size,) * 2}
    if site.titan_mode:
        ways.update(whole=True)
        context.update(m_mode="E_GAME_MODE_TITAN", m_gameplayMode="E_GAMEPLAY_MODE_STRONGHOLD", m_itemSpawnRoot="Items")
    return [
        "- { name: Quality, components: [SceneQuality: { mTerrain: Land, mLight: Sun }] }",
        f"- {{ name: Ways, components: [Navigation: {written(ways)}] }}",
        "- name: Items",
        f"  components: [ItemSpawnManager: {written({'mItemCtx': places})}]",
        *group("Items", [marker(f"Item {uid}", point) for uid, point in site.supplies.items()])[1:],
        "- name: Context",
        f"  components: [SceneContextWrapper: {written(context)}]",
        *group("Context", [stronghold(uid, *circle) for uid, circle in site.strongholds.items()])[1:],
    ]


def rounded(value):
    """All numbers in it to centimetres."""
    if isinstance(value, (list, tuple)):
        return [rounded(each) for each in value]
    return round(value, 2) + 0 if isinstance(value, (int, float)) else value


def ground_points(site):
    def at(point, y=None):
        return [round(part, 2) for part in position(point, site.land.height(point) if y is None else y)]
    houses = [each for each in site.placed if each.thing.doors]
    floors = {each.thing.name: each.thing.ground_floor() for each in houses}
    lists = {
        "places": [{"name": name, "position": at(point), "radius": radius} for name, point, radius in site.places],
        "strongholds": [{"uid": uid, "position": at(point), "radius": radius}
                        for uid, (point, radius) in site.strongholds.items()],
        "supplies": [{"uid": uid, "position": at(point)} for uid, point in site.supplies.items()],
        "outlines": [[round(part, 1) for corner in corners for part in corner] for _, corners, _ in site.outlines()],
        "floors": [{key: rounded(value) for key, value in floor.items()} for floor in floors.values()],
        "houses": [[each.thing.name, *at(each.point, each.y + GROUND), rounded(each.yaw), first_door(number)]
                   for number, each in enumerate(houses, 1)],
        **{kind: [at(each.point, each.y) + [round(each.yaw)] for each in spots] for kind, spots in site.spots.items()},
    }
    parts = [f'"corner": {site.land.corner}, "extent": {site.land.extent}']
    parts += [f'"{key}": [' + ",".join("\n  " + json.dumps(row) for row in rows) + "]" for key, rows in lists.items()]
    return f"// {NOTICE} A spot is [x, y, z, yaw], an outline [x, z, x, z, ...].\n{{\n" + ",\n".join(parts) + "\n}\n"


def write_map(site):
    lines = [f"# {NOTICE}"] + surroundings(site) + border(site) + markers(site) + things(site)
    save(f"scenes/{site.name}.yaml", "\n".join(lines) + "\n")
    save(f"maps/{site.name}/ground.json", ground_points(site))


def write_view(site, path, camera):
    """As a template, to stand behind a screen."""
    lines = [f"- {written(camera)}"] + surroundings(site) + things(site, scenery=True, farFrom=250)
    save(f"templates/{path}.yaml", f"# {NOTICE}\nchildren:\n" + "".join(f"  {line}\n" for line in lines))
