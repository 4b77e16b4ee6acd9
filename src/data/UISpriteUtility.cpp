/*
 * Finds the small pictures for screens and caches them for different spans: flags for the run,
 * item icons for a stay in the lobby, death causes and buffs for a battle. A path from game data
 * or a fixed table leads to a template, and the sprite is taken from its renderer. Flags, death
 * causes and buffs are filled by their Prepare call and afterwards only looked up, so asking
 * earlier gives null. Item icons are fetched at the first request instead.
 */
#include "data/UISpriteUtility.h"

#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/picture/SpriteRenderer.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "engine/base/Faults.h"
#include "titan_generated.h"

#include <unordered_map>

namespace varno::UISpriteUtility {

namespace {

constexpr int32_t defaultNationId = 35050;

constexpr std::pair<EDeadCause, std::string_view> deadCausePaths[] = {
    {EDeadCause::VehicleHit, "Exporter/UI/Bag/Icon/Message/Car_Kill"},
    {EDeadCause::VehicleExplo, "Exporter/UI/Bag/Icon/Message/Car_Boom"},
    {EDeadCause::TitanHit, "Exporter/UI/Bag/Icon/Message/Titan_Foot"},
    {EDeadCause::TitanSkill, "Exporter/UI/Bag/Icon/Message/Titan_Kill"},
};

struct Caches {
    std::unordered_map<int32_t, Shared<Sprite>> nations;
    std::unordered_map<int32_t, SpriteHodler*> items;
    std::unordered_map<EDeadCause, Shared<Sprite>> deadCauses;
    std::unordered_map<int32_t, Shared<Sprite>> buffs;
};
// Made at the first use and not deleted, so no destructor runs on the maps and their sprites while
// the program ends.
Caches& TheCaches() {
    static auto* caches = new Caches;
    return *caches;
}

// Looks up without inserting. Null means either that the key is unknown or that its picture was
// null when stored.
template<class Key> Shared<Sprite> Find(const std::unordered_map<Key, Shared<Sprite>>& sprites, Key key) {
    const auto found = sprites.find(key);
    return found == sprites.end() ? nullptr : found->second;
}

} // namespace

Shared<Sprite> GetSprite(std::string_view path) {
    const Shared<const GameObject> shown = ResourceManager::instance().GetPrefab(path);
    const Ref<SpriteRenderer> renderer = shown ? shown->Get<SpriteRenderer>() : nullptr;
    const Shared<Sprite> sprite = renderer ? renderer->sprite : nullptr;
    // Only a template that was found but has no sprite is noted here; one that was not found just
    // gives null.
    if (shown && !sprite) Faults::Note(fmt::format("the template '{}' has no sprite", path));
    return sprite;
}

void PrepareOnGameInitialize() {
    for (const auto& [rid, country] : StaticDataManager::instance().GetCountryMap()) {
        // A rid that is already there keeps its first sprite, although GetSprite runs again for
        // it.
        TheCaches().nations.try_emplace(rid, GetSprite(TextOf(country->Icon())));
    }
}

Shared<Sprite> GetNationSprite(int32_t rid) {
    const auto& nations = TheCaches().nations;
    // The default is chosen when the rid has no entry in the map, not when its stored sprite is
    // null.
    return Find(nations, nations.contains(rid) ? rid : defaultNationId);
}

// ---- Items

void SpriteHodler::OnRelease() {
    // A holder that is out of use must not keep the picture alive.
    sprite = {};
    resInfo = nullptr;
}

void PrepareOnLobbyEnter() {}

void CleanOnLobbyExit() {
    // The map is emptied before the first holder is released, so no lookup can find a holder that
    // has gone back.
    for (const auto& [rid, holder] : std::exchange(TheCaches().items, {})) PoolHandleExtension::Release(holder);
}

Shared<Sprite> GetItemSprite(int32_t rid) {
    const SpriteHodler* holder = GetItemSpriteHodler(rid);
    return holder ? holder->sprite : nullptr;
}

const SpriteHodler* GetItemSpriteHodler(int32_t rid) {
    auto& items = TheCaches().items;
    if (const auto found = items.find(rid); found != items.end()) return found->second;
    const ItemResInfo* info = StaticDataManager::instance().TryGetItemResInfo(rid);
    if (!info) return nullptr;
    auto* holder = SmartReferencePool::Fetch<SpriteHodler>(32, 4);
    holder->resInfo = info;
    holder->sprite = info->GetSprite();
    // Stored even when the sprite is null, so a missing icon is not searched for again until the
    // lobby is left.
    return items[rid] = holder;
}

Shared<Sprite> GetTitanSprtie(int32_t rid) {
    // The icon path is not in the titan's own row but in the one that Res() leads to.
    return GetSprite(TextOf(Row(StaticDataManager::instance().GetTFTitan(rid)->Res())->Icon()));
}

Shared<Sprite> GetAmmorSprtie(int32_t rid) {
    return GetSprite(TextOf(Row(StaticDataManager::instance().TryGetTFEquiped(rid)->Art())->Icon()));
}

// ---- Battles

void PrepareOnBattleEnter() {
    for (const auto& [cause, path] : deadCausePaths) TheCaches().deadCauses[cause] = GetSprite(path);
    const StaticDataManager& data = StaticDataManager::instance();
    for (const auto& [id, buff] : data.GetBuffWrapInfoMap()) {
        // A buff without art gets no entry, and GetBuffSprite then gives null for it.
        if (const auto art = data.GetBuffArtInfo(buff->Art())) {
            TheCaches().buffs[id] = GetSprite(TextOf(art->IconNormal()));
        }
    }
}

void CleanOnBattleExit() {
    TheCaches().deadCauses.clear();
    TheCaches().buffs.clear();
}

Shared<Sprite> GetDeadCauseSprite(EDeadCause cause) { return Find(TheCaches().deadCauses, cause); }

Shared<Sprite> GetBuffSprite(int32_t buffId) { return Find(TheCaches().buffs, buffId); }

} // namespace varno::UISpriteUtility

namespace varno {

Shared<Sprite> ItemResInfo::GetSprite() const {
    // The function, where one is set, decides alone: if it gives null, iconPath is not tried.
    return GetSpriteByRid ? GetSpriteByRid(id) : UISpriteUtility::GetSprite(iconPath);
}

} // namespace varno
