/*
 * Fills the data of equipment from its row, which names the model and the icon itself, without an
 * art row in between.
 */
#include "battle/item/data/JovEquipmentDataBase.h"

#include "data/UISpriteUtility.h"

#include "battle_generated.h"

namespace varno {

void JovEquipmentDataBase::Read(const fbs::Equipment& row) {
    ReadNames(row.Rid(), row.Title(), row.Overview());
    msPrefabName = TextOf(row.ArtResource());
    mIcon = UISpriteUtility::GetSprite(TextOf(row.Icon()));
    mfWeight = row.Weight();
    meEquipmentType = static_cast<fb::EquipmentType>(row.EquipmentSlotType());
    miLv = row.Level();
}

} // namespace varno
