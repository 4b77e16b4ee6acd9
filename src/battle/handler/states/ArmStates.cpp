#include "battle/handler/states/ArmStates.h"

#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(JovIdleState, JovEntityState) {}
DESCRIBE(JovScopeState, JovEntityState) {}
DESCRIBE(JovAimState, JovEntityState) {}
DESCRIBE(JovAttackState, JovEntityState) {}
DESCRIBE(JovReloadState, JovEntityState) {}

// ---- Aiming and shooting

bool JovScopeState::CanStartState() const {
    return entityHandler->IsHost() && (entityHandler->IsAiming() || entityHandler->IsOpenScope());
}

bool JovScopeState::CanIgnoreSuperior(const JovEntityState& superior) const {
    return dynamic_cast<const JovAimState*>(&superior) || dynamic_cast<const JovAttackState*>(&superior);
}

void JovScopeState::OnUpdate(float) {
    if (State() == ESubState::Start) RefreshScope();
}

// The weapon and its sight may change under his eye, and one that is still being drawn cannot be looked through.
void JovScopeState::RefreshScope() {
    JovBaseHotWeapon* firearm = Weapons().GetCurrentFirearm();
    const bool scopes = entityHandler->IsOpenScope();
    const ECameraStateType wanted = scopes ? ECameraStateType::HumanScope : ECameraStateType::HumanAim;
    const bool lacksSight = scopes && firearm && firearm->HasSight() && !firearm->IsScope();
    const bool isShown = CameraSystem::instance().CameraStateType() == wanted;
    if (firearm && cachedWeapon == firearm && isShown && !lacksSight) return;

    StopScope();
    if (!firearm || !firearm->CanReload() || JovUtility::GetHostActionPointer()) return;
    cachedWeapon = firearm;
    if (scopes) firearm->Scope();
    CameraSystem::instance().ChangeState(wanted);
}

void JovScopeState::StopScope() {
    if (const Ref<JovBaseHotWeapon> firearm = std::exchange(cachedWeapon, nullptr)) firearm->StopScope();
    // Death, a seat and a lost link end the aim too, and have moved the camera already.
    CameraSystem& camera = CameraSystem::instance();
    const ECameraStateType shown = camera.CameraStateType();
    if (shown == ECameraStateType::HumanAim || shown == ECameraStateType::HumanScope) {
        camera.ChangeState(ECameraStateType::HumanNormal);
    }
}

bool JovAimState::CanStartState() const { return entityHandler->IsAim(); }

bool JovAimState::CanIgnoreSuperior(const JovEntityState& superior) const {
    return dynamic_cast<const JovAttackState*>(&superior);
}

// ---- Reloading

void JovReloadState::Init() {
    JovEntityState::Init();
    subscriptions.Listen(EventID::Weapon_Reload, this, &JovReloadState::OnWeaponReload);
}

void JovReloadState::OnWeaponReload(int32_t ownerUid, int32_t weaponUid) {
    const JovBaseHotWeapon* firearm = IsOwn(ownerUid) ? Weapons().GetCurrentFirearm() : nullptr;
    if (!firearm || firearm->Uid() != weaponUid) return;
    const EWeaponActionType action = firearm->WeaponData()->mActionType;
    const bool twoHanded = action == EWeaponActionType::Long || action == EWeaponActionType::Sub;
    const Manner withMagazine = twoHanded ? Manner::Magazine : Manner::Pistol;
    Play(firearm->ReloadSingly() ? Manner::ShellByShell : withMagazine, firearm->GetReloadDuration());
}

// Of anybody else's reload only the beginning is told.
bool JovReloadState::CanStopState() const {
    const JovBaseHotWeapon* firearm = Weapons().GetCurrentFirearm();
    return firearm && firearm->islocal() ? !firearm->IsReloading() : secondsLeft <= 0;
}

void JovReloadState::Play(Manner manner, float duration) {
    constexpr float shellSeconds = 0.533f / 1.2f;
    float speed = 1;
    if (manner == Manner::Magazine) speed = TimeMagazine(duration);
    if (manner == Manner::ShellByShell && duration > 0) speed = shellSeconds / duration;
    secondsLeft = duration;
    SetWillStart(true);
    animatorHandler->Set(JovAnimatorHandler::IsReloadSingly, manner == Manner::ShellByShell);
    animatorHandler->Set(JovAnimatorHandler::ReloadSpeed, speed);
    animatorHandler->Fire(JovAnimatorHandler::Reload);
}

// A long reload waits between the opening and the closing part; a short one hurries through both.
float JovReloadState::TimeMagazine(float duration) {
    struct AnimLength {
        float startTime, endTime;
    };
    constexpr AnimLength manReload{0.833f, 1.5f}, womanReload{1, 2.167f};
    const auto [opening, closing] = animatorHandler->isMan() ? manReload : womanReload;
    const bool hurries = duration < opening + closing;
    curTime = hurries ? opening : duration - closing;
    return hurries && duration > 0 ? (opening + closing) / duration : 1;
}

void JovReloadState::OnUpdate(float deltaTime) {
    secondsLeft -= deltaTime;
    if (curTime && (*curTime -= deltaTime) < 0) animatorHandler->Fire(JovAnimatorHandler::EndReload);
}

void JovReloadState::OnStopState() {
    curTime.reset();
    animatorHandler->Fire(JovAnimatorHandler::EndReload);
}

} // namespace varno
