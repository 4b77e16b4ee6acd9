/*
 * Fills a parcel's data from its row and publishes the rids of two special kinds.
 */
#include "battle/item/data/JovPackageData.h"

#include "data/UISpriteUtility.h"

#include "battle_generated.h"

namespace varno {

void JovPackageData::Read(const fbs::Package& row) {
    ReadNames(row.Rid(), row.Title(), row.Overview());
    msPrefabName = TextOf(row.Path());
    mIcon = UISpriteUtility::GetSprite(TextOf(row.Icon()));

    constexpr int32_t leftByTheDead = 11, fromTheAir = 12;
    // The rid is static, so the last row of this type wins.
    if (row.PackageType() == leftByTheDead) mPackageRid = miRid;
    if (row.PackageType() == fromTheAir) {
        mePackageType = E_AIRSUPPLY;
        mAirDropRid = miRid;
    }
}

} // namespace varno
