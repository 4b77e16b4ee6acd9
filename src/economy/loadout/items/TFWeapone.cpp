/*
 * Fills a weapon from the pilots' or the titans' firearm table, for a shop offer or for an owned
 * record. SetWeapone picks the table by the rid and hands the row to SetLevelAttr, which notes the
 * slot the weapon fits and builds the list of figures for its level. UpdateCantUse later compares
 * that slot with the one being filled.
 */
#include "economy/loadout/items/TFWeapone.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/items/LevelRows.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void TFWeapone::Adapt(const pb::TFxShopItemDTO& offer) {
    SetLevelUnlock(offer.rid());
    SetWeapone();
    SetCash(offer);
}

void TFWeapone::Own(int32_t ownedRid, int32_t ownedLevel, bool isInit) {
    // Set before SetWeapone, since the figures are read from the row nearest to this level.
    level = ownedLevel;
    if (!isInit) SetLevelUnlock(ownedRid);
    SetWeapone();
    state = EBtnState::HasGet;
}

template<class Firearm> void TFWeapone::SetLevelAttr(Row<Firearm> row) {
    SlotType = row->FirearmSlotType();
    levelLimit = LevelCount(row);
    const Row now = NearestLevelRow(row, level);
    if (!now) return;

    const Row ids = StaticDataManager::instance().getTFxTitanConfig();
    // The attribute id depends on who carries the weapon, not on the table it came from. The last
    // argument follows from the column's type: an integer column marks the figure as whole, a
    // float column does not.
    const auto add = [this](int32_t label, auto value, int32_t ofTitans, int32_t ofPilots) {
        const int32_t attribute = itemType == ItemType::TitanWeapone ? ofTitans : ofPilots;
        attrList.push_back(
            MakeShared<TFDescBase>(label, static_cast<float>(value), attribute, std::is_integral_v<decltype(value)>));
    };
    // Emptied once a level row is found, so without one the earlier figures stay.
    attrList.clear();
    add(LoadoutTexts::damage, now->Damage(), ids->TitanFirearmAttributeDamageEnum(),
        ids->PilotFirearmAttributeDamageEnum());
    add(LoadoutTexts::timeBetweenShots, now->TimeBetweenShots(), ids->TitanFirearmAttributeTimeBetweenShotsEnum(),
        ids->PilotFirearmAttributeTimeBetweenShotsEnum());
    // Read from the weapon's own row and not from the level's, so range is the same at each level.
    add(LoadoutTexts::range, row->Range(), 0, 0);
    // What overheats has no magazine.
    if (now->AmmoPerMag() == 0) return;
    add(LoadoutTexts::magazine, now->AmmoPerMag(), ids->TitanFirearmAttributeAmmoPerMagEnum(),
        ids->PilotFirearmAttributeAmmoPerMagEnum());
    add(LoadoutTexts::ReloadTimeOf(row->ReloadMethod()), now->ReloadTime(), ids->TitanFirearmAttributeReloadTimeEnum(),
        ids->PilotFirearmAttributeReloadTimeEnum());
}

void TFWeapone::SetWeapone() {
    const StaticDataManager& data = StaticDataManager::instance();
    // Integer division drops the last three digits: a rid of 12034 gives 12, which is compared
    // with the two kinds in the configuration.
    const int32_t kind = rid / 1000;
    if (kind == data.getTFxTitanConfig()->ItemTypeTfPilotFirearm()) {
        const Row row = data.TryGetTFPilotFirearm(rid);
        if (!row->Art()) return;
        iconPath = TextOf(row->Art()->Weaponicon());
        title = row->Title();
        Desc = row->Overview();
        SetLevelAttr(row);
    } else if (kind == data.getTFxTitanConfig()->ItemTypeTfTitanFirearm()) {
        const Row row = data.GetTFTitanFirearm(rid);
        if (!row->Res()) return;
        iconPath = TextOf(row->Res()->Weaponicon());
        title = row->Res()->Title();
        Desc = row->Res()->Overview();
        SetLevelAttr(row);
    }
}

void TFWeapone::UpdateCantUse(int32_t slot) {
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    const int32_t either = itemType == ItemType::TitanWeapone ? config->TitanFirearmSlotTypeAllSlot()
                                                              : config->PilotFirearmSlotTypeAllSlot();
    // The slot counts from 0 and SlotType from 1: for slot 1 a SlotType of 2 fits, and so does the
    // configured value for either.
    CantUse = SlotType != slot + 1 && SlotType != either;
}

} // namespace varno
