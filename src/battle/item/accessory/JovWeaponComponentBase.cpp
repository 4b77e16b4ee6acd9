/*
 * Moves an accessory between the ground and a firearm and keeps its model in step. Spawn stores
 * the data and makes or reuses the model, so it has to come before Attach, which hangs the model
 * on the firearm's mount. UnAttach takes it off and hides it, and OnUse lays it out to be picked
 * up again.
 */
#include "battle/item/accessory/JovWeaponComponentBase.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/item/accessory/JovWeaponComponentBaseView.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/weapon/JovBaseHotWeapon.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

// Types other than these two have no mount, so Attach hides their models.
Ref<GameObject> MountFor(fb::FirearmsAccessoriesType type, const Ref<JovWeaponBaseView>& firearm) {
    if (firearm && type == fb::FirearmsAccessoriesType::MUZZLE) return firearm->mSliencer;
    if (firearm && type == fb::FirearmsAccessoriesType::SIGHT) return firearm->mScope;
    return {};
}

} // namespace

void JovWeaponComponentBase::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    // Throws std::bad_cast for data of another kind, before anything here has changed.
    mWeaponComponentData = &dynamic_cast<JovWeaponComponentData&>(itemData);
    itemData.Precache();
    if (mView) {
        mView->Object().SetPosition(pos);
        // A reused model may still be hidden by UnAttach.
        SetVisible(true);
    } else if (itemData.GetModelPrefab()) {
        mView = itemData.GetModelPrefab()->Clone({.position = pos}).GetOrAdd<JovWeaponComponentBaseView>();
    }
    if (mView) Wrap(mView->Object(), uid);
}

// ---- On a firearm

void JovWeaponComponentBase::Attach(JovBaseHotWeapon& weapon) {
    // Set before the model is looked at, so that an accessory without one is attached too.
    mOwnerWeapon = &weapon;
    mbAttach = true;
    if (!mView) return;
    mView->SetCollsion(false);
    mView->ChangeLayer(true);
    const Ref<GameObject> mount = MountFor(mWeaponComponentData->meType, weapon.GetView());
    SetVisible(mWeaponComponentData->mbShow && mount);
    // Without a mount, or with mbShow off, the model has just been hidden and stays where it was.
    // Past this line there is a mount.
    if (!mView->Object().Active()) return;

    // From now on it is shown and hidden with the firearm.
    GameObject& model = mView->Object();
    model.SetParent(mount.Get(), false);
    model.SetLocalPosition({});
    model.SetLocalRotation({1, 0, 0, 0});
    // Undoes the enlargement that OnUse gives to a model on the ground.
    model.SetLocalScale(mWeaponComponentData->GetModelPrefab()->LocalScale());
    mView->ChangeMaterial(JovMaterialChange::E_ONHAND);
}

void JovWeaponComponentBase::UnAttach() {
    mOwnerWeapon = nullptr;
    mbAttach = false;
    SetVisible(false);
    // Otherwise it would stay part of the firearm's model and share its fate.
    if (mView) mView->Object().SetParent(nullptr);
}

void JovWeaponComponentBase::DropWithWeapon() {
    if (!mView) return;
    mView->ChangeMaterial(JovMaterialChange::E_ONGROUND);
    // Unlike in OnUse, collision stays off, because the accessory still hangs on its firearm.
    mView->SetCollsion(false);
}

void JovWeaponComponentBase::PickUpWithWeapon() {
    if (!mView) return;
    mView->ChangeMaterial(JovMaterialChange::E_ONHAND);
    mView->SetCollsion(false);
}

void JovWeaponComponentBase::SetVisible(bool visible) {
    if (mView) mView->Object().SetActive(visible);
}

// ---- By itself

void JovWeaponComponentBase::Drop(Vec3 offset) {
    if (mView) mView->Object().SetPosition(offset);
    ItemEntity::Drop(offset);
}

void JovWeaponComponentBase::PickUp(JovAbstractPlayer& player) {
    mOwner = &player;
    ItemEntity::PickUp(player);
}

void JovWeaponComponentBase::Remove() {
    if (mView) mView->Remove();
    ItemEntity::Remove();
}

void JovWeaponComponentBase::UnUse() { UnAttach(); }

void JovWeaponComponentBase::OnUse(int32_t uid, Vec3 pos) {
    // Its model may have gone with the body of who carried it.
    if (mWeaponComponentData) Spawn(uid, *mWeaponComponentData, pos);
    if (mView) {
        mView->ChangeMaterial(JovMaterialChange::E_ONGROUND);
        mView->SetCollsion(true);
        mView->ChangeLayer(false);
        mView->Object().SetRotation({1, 0, 0, 0});
        constexpr float largerThanLife = 2.2f; // or nobody would find it
        // Reckoned from the template's scale, not the current one, so that a second drop gives 2.2
        // times again and not 4.84.
        mView->Object().SetLocalScale(mWeaponComponentData->GetModelPrefab()->LocalScale() * largerThanLife);
    }
    ItemEntity::OnUse(uid, pos);
}

} // namespace varno
