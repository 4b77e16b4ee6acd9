#pragma once

#include "economy/shop/model/ShopItemBase.h"

namespace varno {

// A titan in the shop, with all that its pages show. Scores are fractions of the full scale.
class TitanItem final : public ShopItemBase {
public:
    void Adapt(const fbs::ShopTitan& row, const pb::ShopItemDTO* itemDto);
    static void SetAdvMessage(TitanItem& shopTitan);

    // Trials that a video earns, and those that the player holds.
    int32_t freeAdvCount = 0;
    int32_t freeAttemptCount = 0;
    // Its chance to be the one that is offered for a trial.
    int32_t weight = 0;
    int32_t HitPoint = 0;
    int32_t SkillTitle = 0;
    int32_t SkillDesc = 0;
    Shared<Sprite> SkillSprite;
    float attack = 0;
    float defend = 0;
    float protect = 0;
    float speed = 0;
    int32_t WeaponTitle = 0;
    float shootSpeed = 0;
    float fillSpeed = 0;
    float weaponAttack = 0;
    int32_t weaponDesc = 0;
};

} // namespace varno
