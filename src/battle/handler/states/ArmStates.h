#pragma once

// What the arms of a figure may be doing, from the lowest rank to the highest.

#include "battle/handler/JovEntityState.h"

#include <optional>

namespace varno {

class JovBaseHotWeapon;

class JovIdleState final : public JovEntityState {
public:
    JovIdleState() : JovEntityState({.track = Arms}) {}
};

// The host looks down his sights or through his scope. While he reloads or changes weapons the camera goes back.
class JovScopeState final : public JovEntityState {
public:
    JovScopeState() : JovEntityState({.track = Arms, .separatePause = true}) {}

private:
    bool CanStartState() const override;
    bool CanStopState() const override { return !CanStartState(); }
    bool CanIgnoreSuperior(const JovEntityState& superior) const override;
    void OnPauseState() override { StopScope(); }
    void OnStopState() override { StopScope(); }
    void OnUpdate(float deltaTime) override;
    void RefreshScope();
    void StopScope();

    Ref<JovBaseHotWeapon> cachedWeapon;
};

class JovAimState final : public JovEntityState {
public:
    JovAimState() : JovEntityState({.track = Arms, .separatePause = true}) {}

private:
    bool CanStartState() const override;
    bool CanStopState() const override { return !CanStartState(); }
    bool CanIgnoreSuperior(const JovEntityState& superior) const override;
};

// From his first shot on.
class JovAttackState final : public JovEntityState {
public:
    JovAttackState() : JovEntityState({.track = Arms, .autoStart = false}) {}
};

class JovReloadState final : public JovEntityState {
public:
    enum class Manner { ShellByShell, Pistol, Magazine };

    JovReloadState() : JovEntityState({.track = Arms, .autoStart = false}) {}
    void Init() override;
    // Fits the animation to a reload of so many seconds.
    void Play(Manner manner, float duration);

private:
    void OnWeaponReload(int32_t ownerUid, int32_t weaponUid);
    float TimeMagazine(float duration);
    bool CanStopState() const override;
    void OnUpdate(float deltaTime) override;
    void OnStopState() override;

    std::optional<float> curTime; // until the closing part
    float secondsLeft = 0;
};

} // namespace varno
