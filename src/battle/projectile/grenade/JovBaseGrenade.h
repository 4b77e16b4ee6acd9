#pragma once

// A hand grenade as an item: on the ground, or in the hand of who is about to throw it. What flies is a projectile of
// the JovFakeGrenadeLauncher, and this one is put aside then. All but smoke leave nothing behind.

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovGrenadeData;

class JovBaseGrenade : public LootEntity {
public:
    // Of the class for its type. None for a type that is not known.
    static std::unique_ptr<JovBaseGrenade> Create(int32_t uid, JovGrenadeData& data, Vec3 position);

    JovGrenadeData& GrenadeData() const { return *m_data; }
    bool IsHanded() const { return handed; }

    bool ProcessEvent(JovClientEvent& e) override { return false; }
    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void OnUse(int32_t uid, Vec3 pos) override;
    void PickUp(JovAbstractPlayer& player) override;
    // For so long nobody sees yet that it is in his hand.
    void ShowLater(float seconds);
    // Out of the hand, but still his.
    void Hide();
    // It is put aside: what lies on the ground is for the server to say.
    void Drop(Vec3 offset) override;
    void UnUse() override;

    // A projectile made of it has gone off there, on this device or another.
    virtual void Explode(Vec3 point) {}

private:
    void SetLook(bool inHand) const;

    JovGrenadeData* m_data = nullptr;
    bool handed = false;
};

} // namespace varno
