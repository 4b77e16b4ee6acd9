// What is mounted on a firearm, and the look through its sight.

#include "battle/weapon/JovBaseHotWeapon.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/accessory/JovWeaponSightCtrl.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "view/camera/JovWeaponCamera.h"
#include "view/crosshair/JovCrosshairCtrl.h"

#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

// They are part of its model, and have none of their own.
void JovBaseHotWeapon::BuildInAccessories() {
    builtIn.clear();
    for (const auto& [type, data] : mWeaponData->mFixedComponentData) {
        JovWeaponComponentBase& component = *builtIn.emplace_back(std::make_unique<JovWeaponComponentBase>());
        component.miRid = data->miRid;
        component.mWeaponComponentData = data;
        SetWeaponComponent(type, &component);
    }
}

Ref<JovWeaponComponentBase> JovBaseHotWeapon::GetWeaponComponent(fb::FirearmsAccessoriesType type) const {
    const Ref<JovWeaponComponentBase>* component = mWeaponComponent.Find(type);
    return component ? *component : nullptr;
}

bool JovBaseHotWeapon::HasWeaponComponent(int32_t rid) const {
    for (const auto& [type, component] : mWeaponComponent) {
        if (component && component->Rid() == rid) return true;
    }
    return false;
}

bool JovBaseHotWeapon::HasSight() const { return GetWeaponComponent(fb::FirearmsAccessoriesType::SIGHT) != nullptr; }

int32_t JovBaseHotWeapon::Magnification() const {
    const Ref<JovWeaponComponentBase> sight = GetWeaponComponent(fb::FirearmsAccessoriesType::SIGHT);
    return sight ? sight->mWeaponComponentData->mbAimRate : 0;
}

void JovBaseHotWeapon::SetWeaponComponent(fb::FirearmsAccessoriesType type,
                                          const Ref<JovWeaponComponentBase>& component) {
    if (type == fb::FirearmsAccessoriesType::SIGHT) StopScope();
    mWeaponComponent[type] = component;
    mWeaponAttr->SetDirty(true);
}

void JovBaseHotWeapon::AttachComponent(JovWeaponComponentBase& component) {
    SetWeaponComponent(component.mWeaponComponentData->meType, &component);
    component.Attach(*this);
}

Ref<JovWeaponComponentBase> JovBaseHotWeapon::UnAttachComponent(fb::FirearmsAccessoriesType type) {
    const Ref<JovWeaponComponentBase> component = GetWeaponComponent(type);
    if (!component || mWeaponData->mFixedComponentData.Contains(type)) return {};
    component->UnAttach();
    SetWeaponComponent(type, {});
    return component;
}

void JovBaseHotWeapon::UnAttachComponentAll() {
    for (const auto& [type, component] : mWeaponComponent) UnAttachComponent(type);
}

void JovBaseHotWeapon::SetWeaponVisible(bool visible) {
    for (const auto& [type, component] : mWeaponComponent) {
        if (component && component->mWeaponComponentData->mbShow) component->SetVisible(visible);
    }
    JovBaseCombatWeapon::SetWeaponVisible(visible);
}

// ---- The sight

void JovBaseHotWeapon::Scope() {
    const Ref<JovWeaponComponentBase> sight = GetWeaponComponent(fb::FirearmsAccessoriesType::SIGHT);
    if (!sight || !mOwner || !CanReload() || mbScope) return;
    mbScope = true;
    mWeaponCamera =
        JovWeaponSightCtrl::instance().GetWeaponCamera(*sight->mWeaponComponentData, mOwner->cachedTrans().Get());
    if (mWeaponCamera) {
        JovCrosshairCtrl::instance().SetVisible(false);
        mWeaponCamera->Toogle(true);
    }
    if (mOwner->IsLocalPlayer()) EventManager::instance().BroadCast(EventID::EVT_OPEN_SCOPE);
}

void JovBaseHotWeapon::StopScope() {
    if (!std::exchange(mbScope, false)) return;
    if (const Ref<JovWeaponCamera> camera = std::exchange(mWeaponCamera, nullptr)) camera->Toogle(false);
    if (JovCrosshairCtrl::HasInstance()) JovCrosshairCtrl::instance().SetVisible(true);
}

} // namespace varno
