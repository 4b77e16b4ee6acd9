/*
 * Fills a piece of armour from a shop offer or from the player's record, and either way reads its
 * static row for the icon, the texts and the figures. The level has to be set before that reading,
 * since it chooses the row of figures.
 */
#include "economy/loadout/items/TFEquipment.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/items/LevelRows.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void TFEquipment::Adapt(const pb::TFxShopItemDTO& offer) {
    SetLevelUnlock(offer.rid());
    SetWeapone();
    SetCash(offer);
}

void TFEquipment::Adapt(const PilotEquipmentPM& record, bool isInit) {
    level = record.level;
    if (!isInit) SetLevelUnlock(record.rid);
    SetWeapone();
    // The unique id must be the record's uid by now, since the slot is compared with it.
    isEquiped = Models().PilotPM()->bodySlot == GetUniqueID();
    // Comes after SetLevelUnlock, which would put BuyIt or Locked in its place.
    state = EBtnState::HasGet;
}

void TFEquipment::SetWeapone() {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row row = data.TryGetTFEquiped(rid);
    if (!row->Art()) return;
    iconPath = TextOf(row->Art()->Icon());
    title = row->Title();
    levelLimit = LevelCount(row);
    SlotType = row->SlotType();
    Desc = row->Overview();

    attrList.clear();
    // With five level rows, a piece at level 7 shows the figures of level 5. Effects without a
    // value give no line.
    for (const fbs::TFxAttributeEffectData* effect : Each(NearestLevelRow(row, level)->Effect())) {
        if (!effect->Value()) continue;
        attrList.push_back(MakeShared<TFDescBase>(effect->TaxtRid(), effect->Value()->Value(),
                                                  data.getTFxTitanConfig()->PilotAttributeHpEnum(), false));
    }
}

} // namespace varno
