/*
 * Fills the item data of a grenade from its table row, and loads sounds and explosion ahead of the
 * throw. Precache reads the row that Read has kept, so Read comes first.
 */
#include "battle/projectile/grenade/JovGrenadeData.h"

#include "core/pool/ObjectPool.h"
#include "data/UISpriteUtility.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "battle_generated.h"

namespace varno {

void JovGrenadeData::Read(const fbs::Grenade& row) {
    mRawData = &row;
    ReadNames(row.Rid(), row.Title(), row.Overview());
    msPrefabName = TextOf(row.Prefab());
    mfWeight = row.Weight();
    mIcon = UISpriteUtility::GetSprite(TextOf(row.SmallIcon()));
    mBigIcon = UISpriteUtility::GetSprite(TextOf(row.BigIcon()));
    mNotifyIcon = UISpriteUtility::GetSprite(TextOf(row.UseWeaponIcon()));

    constexpr int32_t fragInRows = 11; // the others follow it
    const int32_t type = row.GrenadeType() - fragInRows;
    // 11 becomes 0, a frag grenade, 12 flash and 13 smoke; 10 or 14 fall outside and give the
    // unknown type, for which JovBaseGrenade::Create makes nothing.
    grenadeT = type >= E_FRAG_GRENADE && type <= E_SMOKE_GRENADE ? static_cast<E_TYPE>(type) : E_UNKNOWN_GRENADE;
}

void JovGrenadeData::Precache() {
    constexpr int32_t explosionsAtOnce = 3;
    ItemData::Precache();
    for (const int32_t sound : {mRawData->CollisionSound(), mRawData->BoomSound()}) {
        // An id of 0 or below means no sound.
        if (sound > 0) BattleSoundClipPreload::instance().GetAudioClip(sound);
    }
    if (LoadPrefab(mPrefabExplode, TextOf(mRawData->ExplodeEfx()))) {
        ObjectPool::Reserve(*mPrefabExplode, explosionsAtOnce);
    }
}

} // namespace varno
