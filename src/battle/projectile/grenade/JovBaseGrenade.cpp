/*
 * Takes a grenade item from its spawn through the hand to its recycling. Being handed and having a
 * game object are separate states: the object can be gone while the item remains, so the methods
 * check mObj before they touch it. SetLook switches layer, collider and material together, and has
 * to run again whenever the item changes between ground and hand.
 */
#include "battle/projectile/grenade/JovBaseGrenade.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "battle/item/JovMaterialChange.h"
#include "battle/projectile/grenade/JovGrenadeData.h"
#include "battle/projectile/grenade/JovSmokeGrenade.h"
#include "engine/object/GameObject.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"

namespace varno {

std::unique_ptr<JovBaseGrenade> JovBaseGrenade::Create(int32_t uid, JovGrenadeData& data, Vec3 position) {
    if (data.grenadeT == JovGrenadeData::E_UNKNOWN_GRENADE) return nullptr;
    std::unique_ptr<JovBaseGrenade> grenade = data.grenadeT == JovGrenadeData::E_SMOKE_GRENADE
                                                  ? std::make_unique<JovSmokeGrenade>()
                                                  : std::make_unique<JovBaseGrenade>();
    grenade->Spawn(uid, data, position);
    return grenade;
}

void JovBaseGrenade::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    // Kept because PickUp may have to spawn the model again from it. Item data of another kind
    // makes this cast throw std::bad_cast.
    m_data = &dynamic_cast<JovGrenadeData&>(itemData);
    m_data->Precache();
    miRid = m_data->miRid;
    miUid = uid;
    LootEntity::Spawn(uid, itemData, pos);
    SetLook(false);
}

void JovBaseGrenade::OnUse(int32_t uid, Vec3 pos) {
    LootEntity::OnUse(uid, pos);
    SetLook(false);
}

void JovBaseGrenade::PickUp(JovAbstractPlayer& player) {
    ItemEntity::PickUp(player);
    handed = true;
    // It may have gone with the figure that held it.
    if (!mObj) Spawn(miUid, *m_data, Vec3(0));
    if (!mObj) return;
    // Has to follow the Spawn above, which ends with the look of the ground.
    SetLook(true);
    const Ref<GameObject> hand = player.entityAttachPoint().GetAttachPoint(E_RIGHTHAND);
    mObj->SetParent(hand.Get(), false);
    // Its model stands on its origin, and the palm is about its middle.
    mObj->SetLocalPosition({0, -0.09f, 0.07f});
    mObj->SetLocalEuler(Vec3(0));
    // Without a right hand there is no parent, and the grenade would show near the world's origin,
    // so it is hidden.
    mObj->SetActive(static_cast<bool>(hand));
}

void JovBaseGrenade::ShowLater(float seconds) {
    // One that is hidden already, as for want of a hand, must not be brought out by the timer.
    if (!mObj || !mObj->Active()) return;
    mObj->SetActive(false);
    mWrapper->CallLater(seconds, [self = Ref(this)] {
        // Hide may have come during the wait; then handed is false and the grenade stays out of
        // sight.
        if (self && self->handed && self->mObj) self->mObj->SetActive(true);
    });
}

void JovBaseGrenade::Hide() {
    handed = false;
    if (mObj) mObj->SetActive(false);
}

void JovBaseGrenade::Drop(Vec3 offset) {
    ItemEntity::Drop(offset);
    ItemDataManager::instance().RecycleRid(this);
}

void JovBaseGrenade::UnUse() {
    Hide();
    if (!mObj) return;
    // Taken off the hand, so that it no longer moves or ends with the figure.
    mObj->SetParent(nullptr, false);
    mObj->SetLocalEuler(Vec3(0));
}

// Its template is also that of the projectile, so its collider is solid there.
void JovBaseGrenade::SetLook(bool inHand) const {
    if (!mObj) return;
    mObj->SetLayer(Layers::Find(inHand ? "Grenade" : "PickableItem"), true);
    if (const Ref<Collider> collider = mObj->Get<Collider>()) {
        collider->SetTrigger(true);
        // In the hand it takes no part in collisions at all; on the ground it is a trigger.
        collider->SetEnabled(!inHand);
    }
    if (const Ref<JovMaterialChange> look = mObj->Get<JovMaterialChange>()) {
        look->ChangeMaterial(inHand ? JovMaterialChange::E_ONHAND : JovMaterialChange::E_ONGROUND);
    }
}

} // namespace varno
