#pragma once

// An accessory: on the ground, or mounted on a firearm. One without a model works all the same.

#include "battle/item/ItemEntity.h"

namespace varno {

class JovBaseHotWeapon;
class JovWeaponComponentBaseView;
class JovWeaponComponentData;

class JovWeaponComponentBase final : public ItemEntity {
public:
    Ref<JovAbstractPlayer> mOwner;
    JovWeaponComponentData* mWeaponComponentData = nullptr;
    Ref<JovWeaponComponentBaseView> mView;

    void Attach(JovBaseHotWeapon& weapon);
    void UnAttach();
    // Its firearm was.
    void DropWithWeapon();
    void PickUpWithWeapon();
    void SetVisible(bool visible);

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void Drop(Vec3 offset) override;
    void PickUp(JovAbstractPlayer& player) override;
    void Remove() override;
    void UnUse() override;
    void OnUse(int32_t uid, Vec3 pos) override;

    // ---- Not needed at the moment

    Ref<JovBaseHotWeapon> mOwnerWeapon;
    bool mbAttach = false;
};

} // namespace varno
