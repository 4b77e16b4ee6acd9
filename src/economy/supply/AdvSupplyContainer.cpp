/*
 * Turns rows of the advertisement table into supplies that the screens can show. Held makes the
 * single one that a player owns, while InitContainer builds the two lists of what may be drawn.
 * Both go through SupplyOf, which copies id and quality and lets SetAdvSuplly find name and icon
 * in the table that the supply type points to.
 */
#include "economy/supply/AdvSupplyContainer.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"

#include "battle_generated.h"
#include "economy_generated.h"

namespace varno {

namespace {

Shared<AdvSupply> SupplyOf(Row<fbs::AdvertisementSupply> row, int32_t num) {
    const auto supply = MakeShared<AdvSupply>();
    supply->SetUniqueID(row->Rid());
    // The count comes from the caller: the row's own count for a held supply, 0 for one that is
    // merely listed.
    supply->num = num;
    supply->quality = row->Quality();
    AdvSupplyContainer::SetAdvSuplly(row, *supply);
    return supply;
}

} // namespace

Shared<AdvSupply> AdvSupplyContainer::Held(int32_t rid) {
    const Row row = StaticDataManager::instance().getAdvertisement(rid);
    return row ? SupplyOf(row, row->Count()) : nullptr;
}

void AdvSupplyContainer::SetAdvSuplly(Row<fbs::AdvertisementSupply> row, AdvSupply& adv) {
    const StaticDataManager& data = StaticDataManager::instance();
    // Name and icon are set together, so a lookup that fails leaves both as they were.
    const auto set = [&adv](int32_t nameId, std::string_view icon) {
        adv.nameId = nameId;
        adv.sprite = UISpriteUtility::GetSprite(icon);
    };
    switch (AdvSupplyType(row->SupplyType())) {
    case AdvSupplyType::shinguards:
        if (const Row equipment = data.GetEquipment(row->SupplyID()))
            set(equipment->Title(), TextOf(equipment->Icon()));
        break;
    case AdvSupplyType::medicine:
        if (const Row item = data.GetSupply(row->SupplyID()); item->Art())
            set(item->Title(), TextOf(item->Art()->Icon()));
        break;
    // Both weapon types are looked up in the same way.
    case AdvSupplyType::weaponLeft:
    case AdvSupplyType::weaponRight:
        if (const auto firearm = data.TryGetFirearmInfo(row->SupplyID())) set(firearm->nameId, firearm->icon);
        break;
    // A buff has no item behind it; name and icon stand in the row itself.
    case AdvSupplyType::Buff:
        set(row->Title(), TextOf(row->BuffIcon()));
        break;
    }
}

void AdvSupplyContainer::InitContainer() {
    // New lists instead of additions to the old ones, so that a second call does not double the
    // entries.
    elementList = MakeShared<std::vector<Shared<AdvSupply>>>();
    titanSupplyList = MakeShared<std::vector<Shared<AdvSupply>>>();
    for (const auto& [rid, row] : StaticDataManager::instance().getAdvertisementMap()) {
        // A row without weight is left out of the lists, though Held still finds it by its rid.
        if (row->Weight() <= 0) continue;
        // Type 11 goes to the elements, type 12 to the titan list, and another type to neither.
        if (AdvType(row->Type()) == AdvType::Varno) AddElement(SupplyOf(row, 0));
        if (AdvType(row->Type()) == AdvType::Titan) titanSupplyList->push_back(SupplyOf(row, 0));
    }
}

} // namespace varno
