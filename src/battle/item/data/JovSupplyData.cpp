/*
 * Fills the data of a supply from its row, with the model's path and the icon taken from its art
 * row.
 */
#include "battle/item/data/JovSupplyData.h"

#include "data/UISpriteUtility.h"

#include "battle_generated.h"

namespace varno {

void JovSupplyData::Read(const fbs::Supply& row) {
    ReadNames(row.Rid(), row.Title(), row.Overview());
    msPrefabName = TextOf(Row(row.Art())->Prefeb());
    mIcon = UISpriteUtility::GetSprite(TextOf(Row(row.Art())->Icon()));
    mfWeight = row.Weight();
    mfHpPlusTo = row.HpPlusTo();
    mfUseLimit = row.UseHpLimit();
    miHpPlus = row.HpPlus();
    miScorePlus = row.TitanScorePlus();
    mfUseTime = row.UseTime();
    // Any use type other than 1 leaves this off.
    mbAutoUse = row.UseType() == 1;
}

} // namespace varno
