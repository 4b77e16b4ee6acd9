#include "battle/handler/JovEntityState.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"

namespace varno {

DESCRIBE(JovEntityState, Component) {}

void JovEntityState::Init() {
    entityHandler = Object().Get<JovEntityHandler>();
    animatorHandler = Object().Get<JovAnimatorHandler>();
}

bool JovEntityState::IsOwn(int32_t uid) const { return uid == entityHandler->MasterUid(); }
JovAbstractWeaponSystem& JovEntityState::Weapons() const { return entityHandler->Master()->WeaponModule(); }

void JovEntityState::SetWillStart(bool will) {
    if (state == ESubState::Stop) willStart = will;
}

void JovEntityState::StartState() {
    state = ESubState::Start;
    delayStopTime = 0;
    OnStartState();
}

void JovEntityState::StopState() {
    state = ESubState::Stop;
    delayStopTime = 0;
    OnStopState();
}

void JovEntityState::Withdraw() {
    willStart = false;
    StopState();
}

void JovEntityState::PauseState() {
    state = ESubState::Pause;
    traits.separatePause ? OnPauseState() : OnStopState();
}

void JovEntityState::ResumeState() {
    state = ESubState::Start;
    traits.separatePause ? OnResumeState() : OnStartState();
}

void JovEntityState::DelayStop(float delay) {
    if (delay <= 0) return StopState();
    delayStopTime = delay;
}

JovEntityState::ESubState JovEntityState::UpdateState(float deltaTime, const JovEntityState* superior) {
    ChangeSubState(superior);
    UpdateDelay(deltaTime);
    OnUpdate(deltaTime);
    return state;
}

void JovEntityState::ChangeSubState(const JovEntityState* superior) {
    const auto mayRun = [&] { return !superior || CanIgnoreSuperior(*superior); };
    if (state == ESubState::Stop) {
        if (!(traits.autoStart || willStart) || !CanStartState()) return;
        willStart = false;
        mayRun() ? StartState() : PauseState();
    } else if (CanStopState()) {
        StopState();
    } else if (state == ESubState::Pause) {
        if (superior ? mayRun() : CanResumeState()) ResumeState();
    } else if (!mayRun()) {
        PauseState();
    }
}

void JovEntityState::UpdateDelay(float deltaTime) {
    if (delayStopTime <= 0) return;
    delayStopTime -= deltaTime;
    if (delayStopTime <= 0) StopState();
}

} // namespace varno
