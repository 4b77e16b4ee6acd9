/*
 * Carries a reload from the tap or the empty magazine to the arrival of the rounds. Weapon_Reload
 * starts a countdown with text and fill; when it runs out, the button waits for more ammo in the
 * model, repeats the request at intervals and at last gives up. Listeners end the count early
 * through StopCount, the one way back to Idle. A subclass says whose weapon it is and reports
 * changes of the model through ResetAmmo, UpdateAmmo and CheckAmmo.
 */
#include "hud/controls/BattleBaseReloadBtn.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "hud/status/Ammunition.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleBaseReloadBtn, UIComponent) {}

bool BattleBaseReloadBtn::Init() {
    cdText = Widget<Text>(EWidget::CdText);
    fillImage = Widget<Image>(EWidget::FillImage);
    fillBg = Widget<Image>(EWidget::FillBg);
    // A tap during a count sends nothing. The tap does not start the count either: that waits for
    // Weapon_Reload.
    OnClick(EWidget::Btn, [this] {
        if (state == State::Idle) SendReload();
    });
    StopCount();
    return true;
}

void BattleBaseReloadBtn::RegisterListener() {
    Listen(EventID::Weapon_Reload, [this](int32_t uid, int32_t weaponUid) {
        if (uid == OwnerUid() && weaponUid == ActiveMagazine().weaponUid) StartCount();
    });
    // It has broken off a reload shell by shell, which must not be asked for again.
    Listen(EventID::Weapon_Shoot, [this](int32_t uid, int32_t) {
        if (uid == OwnerUid() && state != State::Idle) StopCount();
    });
    // The owner may be named as the pilot or as the titan. The pending wish is dropped too, or it
    // would fire for the weapon held before the change.
    Listen(EventID::Actor_Titan_DriveState_Update, [this](int32_t pilot, int32_t titan, bool) {
        if (pilot != OwnerUid() && titan != OwnerUid()) return;
        isStartReload = false;
        StopCount();
    });
    // It may have been filled while the link was away, or another is in the hands.
    Listen(ProxyModelIndex::FightScenePM, &BattleBaseReloadBtn::UpdateAmmo);
}

// The reloading flag lives in InputHandler and outlasts this widget, so closing in the middle of a
// reload must clear it.
void BattleBaseReloadBtn::Close() {
    if (InputHandler::HasInstance()) InputHandler::instance().SetReloading(Weapon(), false);
    UIComponent::Close();
}

Ref<JovAbstractPlayer> BattleBaseReloadBtn::Owner() const { return JovEntityManager::instance().GetEntity(OwnerUid()); }

// ---- The magazine

bool BattleBaseReloadBtn::IsOfActiveWeapon(const ProxyModelUpdateEvent& change) const {
    // The second cursor holds the weapon slot. A change that names no slot does not count as one
    // of the active weapon.
    return change.IsOf(OwnerUid()) && change.curs.size() > 1 && change.curs[1] == ActiveMagazine().slot;
}

void BattleBaseReloadBtn::ResetAmmo(bool needCheck) {
    StopCount();
    if (needCheck) CheckAmmo();
}

void BattleBaseReloadBtn::UpdateAmmo() {
    const Magazine magazine = ActiveMagazine();
    // Compares before CheckAmmo overwrites the remembered values. From 0 to 30 rounds ends the
    // count, from 30 to 29 does not.
    if (curAmmo < magazine.ammo || curWeaponUid != magazine.weaponUid) StopCount();
    CheckAmmo();
}

void BattleBaseReloadBtn::CheckAmmo() {
    const Magazine magazine = ActiveMagazine();
    curAmmo = magazine.ammo;
    curWeaponUid = magazine.weaponUid;
    // A wish that outlived the empty magazine would reload the full one after its first shot.
    if (curAmmo > 0)
        isStartReload = false;
    else if (ReserveAmmo(Owner(), magazine.slot) > 0)
        isStartReload = true;
}

// ---- Asking the server

bool BattleBaseReloadBtn::SendReload() {
    // True only if a firearm is in hand, allows a reload and accepts it. Otherwise UpdateFloat
    // keeps the wish and tries again in the next frame.
    JovBaseHotWeapon* firearm = FirearmInHand(Owner());
    return firearm && firearm->CanReload() && firearm->Reload();
}

void BattleBaseReloadBtn::ResendReload() {
    if (const Ref<JovAbstractPlayer> owner = Owner()) {
        JovCommoncmdExtend::SendReloadWeapon(*owner, owner->WeaponModule().GetCurrentWeaponSlotIndex());
    }
}

// ---- The wait

void BattleBaseReloadBtn::StartCount() {
    const JovBaseHotWeapon* firearm = FirearmInHand(Owner());
    state = State::CountingDown;
    // Without a firearm the duration is 0, so the next update with time in it goes straight on to
    // the wait.
    curTime = totalTime = firearm ? firearm->GetReloadDuration() : 0;
    fillImage->SetEnabled(true);
    fillBg->SetEnabled(true);
    InputHandler::instance().SetReloading(Weapon(), true);
    EventManager::instance().BroadCast(EventID::Battle_ReloadBtn_Start, totalTime);
}

void BattleBaseReloadBtn::StopCount() {
    state = State::Idle;
    curAmmo = ActiveMagazine().ammo;
    curWeaponUid = ActiveMagazine().weaponUid;
    cdText->SetString("");
    fillImage->SetEnabled(false);
    fillBg->SetEnabled(false);
    InputHandler::instance().SetReloading(Weapon(), false);
    EventManager::instance().BroadCast(EventID::Battle_ReloadBtn_Stop);
}

void BattleBaseReloadBtn::UpdateFloat(float deltaTime) {
    if (state == State::CountingDown) CountDown(deltaTime);
    if (isStartReload && SendReload()) isStartReload = false;
    if (state == State::WaitingForServer) WaitForServer(deltaTime);
}

void BattleBaseReloadBtn::CountDown(float deltaTime) {
    curTime -= deltaTime;
    // Rounded up, so 1.2 seconds show as 2. The floor of 0 keeps a long last frame from showing a
    // negative number.
    cdText->SetString(NumericStringManager::GetNumber(ToInteger(std::ceil(std::max(curTime, 0.0f)))));
    fillImage->SetFillAmount(Fraction(curTime, totalTime));
    if (curTime >= 0) return;
    state = State::WaitingForServer;
    curTime = ResendWaitTime;
    curResendCount = 0;
}

void BattleBaseReloadBtn::WaitForServer(float deltaTime) {
    curTime -= deltaTime;
    if (curTime >= 0) return;
    curTime = ResendWaitTime;
    // With a wait of 1 second and 3 resends, requests go out after about 1, 2 and 3 seconds, and
    // the fourth expiry gives up and frees the button.
    if (++curResendCount <= ResendCount)
        ResendReload();
    else
        StopCount();
}

} // namespace varno
