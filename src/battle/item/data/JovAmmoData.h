#pragma once

#include "battle/item/data/ItemData.h"
#include "protocol/Messages.h"

namespace varno {

class JovAmmoData final : public ItemData {
public:
    fb::BulletType meAmmoType{};
    // Cartridges in a box.
    int32_t miMaxClip = 0;

    void Read(const fbs::Bullet& row);
};

} // namespace varno
