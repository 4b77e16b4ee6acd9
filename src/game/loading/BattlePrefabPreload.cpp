/*
 * Loads the templates of the battle effects into a map by id, and has the pool make copies of some
 * ahead. GetPrefab only reads this map, while GetZevavPrefab fills a second one, by path, as
 * effects are asked for.
 */
#include "game/loading/BattlePrefabPreload.h"

#include "core/pool/ObjectPool.h"
#include "data/resource/ResourceManager.h"

namespace varno {

void BattlePrefabPreload::Preload() {
    static constexpr struct {
        E_PREFAB_ID id;
        const char* name;
        int32_t copies = 0; // made ahead
    } effects[] = {
        {E_EXPLOSION, "explosion", 5},      {E_SWIMWATER, "Swim"},
        {E_HITBLOOD, "hitblood"},           {E_BLOODDIR, "blooddirection"},
        {E_SMOKEDIR, "smokedirection"},     {E_CAMERA_BLOOD, "bloodEffect"},
        {E_AIRDROP_SMOKE, "red_smoke"},     {E_CAR_SPARKLE, "car_Sparkle", 5},
        {E_CAR_BURNING, "car_fire"},        {E_SKILL_HP, "jiaxue"},
        {E_SKILL_ATK, "jiagong"},           {E_SKILL_SPEED, "jiasu"},
        {E_SKILL_SOUND, "jiaxiaoyin"},      {E_MOTO_BURNING, "motoFire"},
        {E_TITAN_DROP, "taitandrop"},       {E_TITAN_BLOOD_EFFECT, "TitanBloodScreenEffect"},
        {E_SHOT_TRACER, "shot_tracer", 16}, {E_TITAN_STEP, "titan_step"},
    };
    ResourceManager& resources = ResourceManager::instance();
    for (const auto& [id, name, copies] : effects) {
        const Shared<const GameObject> effect = resources.GetPrefab(std::string("Exporter/Common/Effect/") + name);
        // A template that could not be loaded is stored as null, so GetPrefab answers the same for
        // it as for an id that is not in the table, such as E_SKILL_POISON.
        mPrefabMap[id] = effect;
        if (effect && copies > 0) ObjectPool::Reserve(*effect, copies);
    }
}

Shared<const GameObject> BattlePrefabPreload::GetPrefab(E_PREFAB_ID id) const {
    return mPrefabMap.Contains(id) ? mPrefabMap.At(id) : nullptr;
}

Shared<const GameObject> BattlePrefabPreload::GetZevavPrefab(const std::string& path) {
    if (path.empty()) return {};
    if (mZevavPrefabMap.Contains(path)) return mZevavPrefabMap.At(path);
    const Shared<const GameObject> effect = ResourceManager::instance().GetPrefab(path);
    // Only what was found is kept, so a path that failed is tried again at the next call.
    if (effect) mZevavPrefabMap[path] = effect;
    return effect;
}

} // namespace varno
