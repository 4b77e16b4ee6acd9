#pragma once

#include "battle/item/data/ItemData.h"

namespace varno {

// A kind of hand grenade. How it flies and explodes is read from its row by the JovBaseBulletData.
class JovGrenadeData final : public ItemData {
public:
    enum E_TYPE { E_UNKNOWN_GRENADE = -1, E_FRAG_GRENADE, E_FLASH_GRENADE, E_SMOKE_GRENADE };

    void Read(const fbs::Grenade& row);
    // With its sounds, and a few explosions ready in the pool.
    void Precache() override;

    Row<fbs::Grenade> mRawData;
    E_TYPE grenadeT = E_UNKNOWN_GRENADE;

private:
    Shared<const GameObject> mPrefabExplode;
};

} // namespace varno
