#include "battle/handler/states/EquipStates.h"

#include "battle/handler/JovAnimEventNotifier.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "battle/weapon/JovWeaponModule.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(JovEquipState, JovEntityState) {}
DESCRIBE(JovUnequipState, JovEntityState) {}

namespace {

// A grenade takes none.
float DeployTimeOf(const Ref<JovBaseCombatWeapon>& weapon) {
    return weapon && weapon->WeaponData() ? weapon->WeaponData()->mfDeploy : 0;
}

} // namespace

// ---- Drawing

void JovEquipState::Init() {
    JovEntityState::Init();
    subscriptions.Listen(EventID::Actor_CurWeapon_Pick, this, [this](int32_t uid) {
        if (IsOwn(uid)) Refresh();
    });
    subscriptions.Listen(EventID::Actor_CurWeapon_Changed, this, [this](int32_t uid) {
        if (IsOwn(uid)) OnActorWeaponChanged();
    });
    subscriptions.Listen(EventID::Actor_AnimEvent_Notified, this, [this](int32_t uid, EAnimEventID id) {
        if (IsOwn(uid) && id == EAnimEventID::Equip) StopState();
    });
}

void JovEquipState::OnActorWeaponChanged() {
    if (Weapons().GetCurrentWeapon()) return SetWillStart(true);
    animatorHandler->Set(JovAnimatorHandler::WeaponState, 0);
}

void JovEquipState::OnStartState() { DelayStop(4 * DeployTimeOf(Weapons().GetCurrentWeapon())); }

void JovEquipState::Refresh() const {
    if (!entityHandler->NeedsBothHands()) Weapons().Deploy();
    animatorHandler->Set(JovAnimatorHandler::WeaponState,
                         JovWeaponModule::GetWeaponAnimValue(Weapons().GetCurrentWeapon()));
}

// ---- Putting away

void JovUnequipState::Init() {
    JovEntityState::Init();
    subscriptions.Listen(EventID::Actor_CurWeapon_Changed, this, [this](int32_t uid) {
        if (IsOwn(uid)) OnActorWeaponChanged();
    });
    subscriptions.Listen(EventID::Actor_AnimEvent_Notified, this, [this](int32_t uid, EAnimEventID id) {
        if (IsOwn(uid) && id == EAnimEventID::UnEquip) StopState();
    });
}

void JovUnequipState::OnActorWeaponChanged() {
    // That of a change which this one overtakes.
    Refresh();
    cachedWeapon = Weapons().GetLastWeapon();
    if (cachedWeapon) SetWillStart(true);
    if (auto* firearm = dynamic_cast<JovBaseHotWeapon*>(cachedWeapon.Get())) firearm->StopScope();
}

void JovUnequipState::OnStartState() { DelayStop(2 * DeployTimeOf(cachedWeapon)); }

// In a seat the arms have no animation for it.
bool JovUnequipState::CanStopState() const {
    const JovBasePlayerActivity* rider = JovBasePlayerActivity::Of(entityHandler->Master());
    return rider && rider->IsSteer();
}

void JovUnequipState::Refresh() {
    const int32_t slot = Weapons().GetWeaponSlotIndex(std::exchange(cachedWeapon, nullptr));
    if (slot != Weapons().GetCurrentWeaponSlotIndex()) Weapons().Holster(slot);
}

} // namespace varno
