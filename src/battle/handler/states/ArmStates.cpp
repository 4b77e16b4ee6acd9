#include "battle/handler/states/ArmStates.h"

#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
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

// Death ends the aim too, and has a camera of its own.
void JovScopeState::StopScope() const {
    if (!entityHandler->IsDead()) CameraSystem::instance().ChangeState(ECameraStateType::HumanNormal);
}

bool JovAimState::CanStartState() const { return entityHandler->IsAim(); }

bool JovAimState::CanIgnoreSuperior(const JovEntityState& superior) const {
    return dynamic_cast<const JovAttackState*>(&superior);
}

void JovAttackState::Init() {
    JovEntityState::Init();
    subscriptions.Listen(EventID::Actor_Attack, this, [this](int32_t uid) {
        if (uid == entityHandler->MasterUid()) SetWillStart(true);
    });
}

// ---- Reloading

void JovReloadState::Play(Manner manner, float duration) {
    constexpr float shellSeconds = 0.533f / 1.2f;
    float speed = 1;
    if (manner == Manner::Magazine) speed = TimeMagazine(duration);
    if (manner == Manner::ShellByShell && duration > 0) speed = shellSeconds / duration;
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
    if (curTime && (*curTime -= deltaTime) < 0) animatorHandler->Fire(JovAnimatorHandler::EndReload);
}

void JovReloadState::OnStopState() {
    curTime.reset();
    animatorHandler->Fire(JovAnimatorHandler::EndReload);
}

} // namespace varno
