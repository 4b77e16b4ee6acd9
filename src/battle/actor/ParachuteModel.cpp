/*
 * Builds parachutes and dresses their canopy from the static data, the cloth by one rid and the
 * pattern by another. CreateParachute clones the template, adds a ParachuteModel, and calls Init
 * before SetParachute. That order is needed: Init finds the material, and without it the setters
 * do nothing.
 */
#include "battle/actor/ParachuteModel.h"

#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/picture/Renderer.h"

#include "economy_generated.h"

namespace varno {

namespace {

// Of a table of cloths or of patterns.
template<class Table> Shared<Texture> CanopyTexture(const Table& table, int32_t rid, int32_t defaultRid) {
    // The default's turn comes when the wanted rid has no path or its texture doesn't load. If
    // both fail, the result is null.
    for (int32_t each : {rid, defaultRid}) {
        const std::string_view path = TextOf(Row(table.Get(each)->Art())->Prefeb());
        if (path.empty()) continue;
        if (Shared<Texture> texture = ResourceManager::instance().GetTexture(path)) return texture;
    }
    return {};
}

Color CanopyColor(const fbs::ColorFB* color, Color otherwise) {
    // Bytes become fractions, so 51 gives 0.2 and 255 gives 1. Alpha is 1 whenever the row has a
    // colour.
    return color ? Color{color->R() / 255.0f, color->G() / 255.0f, color->B() / 255.0f, 1} : otherwise;
}

} // namespace

DESCRIBE(ParachuteModel, Component) {}

void ParachuteModel::Init() {
    // The name must match the child in the template. If it isn't found, mat stays empty.
    const Ref<GameObject> canopy = Object().Child("jiangluosan_B1104");
    if (const Ref<Renderer> renderer = canopy ? canopy->Get<Renderer>() : nullptr) mat = renderer->OwnMaterial();
}

void ParachuteModel::SetParachute(int32_t baseRid, int32_t decalRid) {
    SetParachuteBase(baseRid);
    SetParachuteDecal(decalRid);
}

void ParachuteModel::SetParachuteBase(int32_t baseRid) {
    if (!mat) return;
    const auto& cloths = StaticDataManager::instance().parachuteBaseInfoMap;
    const Row art(cloths.Get(baseRid)->Art());
    // The texture may fall back to the default cloth, but tiling and colours are still read from
    // the row of baseRid.
    mat->SetTexture(Material::mainTexture, CanopyTexture(cloths, baseRid, defaultBaseRid));
    // Written even without a row, so that the tiling of the cloth before doesn't stay on the
    // material.
    mat->SetTextureScale(Material::mainTexture, art ? Vec2(art->TileX(), art->TileY()) : Vec2(1));
    mat->SetColor(Material::color, CanopyColor(art->MainColor(), {1, 1, 1, 1}));
    mat->SetColor("_ReflectColor", CanopyColor(art->ReflColor(), {0, 0, 0, 1}));

    const std::string_view reflection = TextOf(art->ReflectcubePath());
    // Without a path the material keeps the cube that it has.
    if (reflection.empty()) return;
    if (Shared<Texture> cube = ResourceManager::instance().GetTexture(reflection)) mat->SetTexture("_Cube", cube);
}

void ParachuteModel::SetParachuteDecal(int32_t decalRid) {
    const auto& patterns = StaticDataManager::instance().parachuteInfoMap;
    if (mat) mat->SetTexture("_DecalTex", CanopyTexture(patterns, decalRid, defaultDecalRid));
}

Ref<ParachuteModel> ParachuteFactory::CreateParachute(int32_t baseRid, int32_t decalRid) {
    // Loaded at the first call and kept for the next ones. After a failure it is tried again at
    // the next call.
    if (!mPrefab) mPrefab = ResourceManager::instance().GetPrefab(msParachutePrefab);
    if (!mPrefab) {
        Log::Error("the template '{}' is missing", msParachutePrefab);
        return {};
    }
    ParachuteModel& parachute = mPrefab->Clone().Add<ParachuteModel>();
    parachute.Init();
    parachute.SetParachute(baseRid, decalRid);
    return &parachute;
}

} // namespace varno
