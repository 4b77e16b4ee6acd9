/*
 * Fills a chest's record from its static row and sets its counts to zero, so needCompose starts
 * true only where maxChipCount is not above zero.
 */
#include "economy/roll/GacyaEventInfo.h"

#include "economy_generated.h"

namespace varno {

void GacyaEventInfo::Adapt(Row<fbs::ActivityChestInfo> row) {
    chest = row;
    iconPath = TextOf(row->Itemicon());
    maxExceptCount = row->ExcludeNum();
    maxChipCount = row->DebrisNum();
    curChipCount.SetValue(0);
    needCompose.SetValue(curChipCount.Value() >= maxChipCount);
    curExceptCount.SetValue(0);
}

} // namespace varno
