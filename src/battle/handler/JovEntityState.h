#pragma once

// One thing that the body or the arms of a figure may be doing. Each says by itself when it can start and stop.
// Within a track, one that stands later in the template "ActorRoot" pauses those before it; when none runs, the first
// does.

#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"

namespace varno {

class JovAbstractWeaponSystem;
class JovAnimatorHandler;
class JovEntityHandler;

class JovEntityState : public Component {
public:
    enum class ESubState { Stop, Pause, Start };
    enum Track { Body, Arms, TrackCount };

    virtual void Init();

    ESubState State() const { return state; }
    Track TrackIndex() const { return traits.track; }

    // The wish holds until it can start. One that runs or pauses does not hear it.
    void SetWillStart(bool will);
    void StartState();
    void StopState();
    // Stops it, and forgets a wish to start.
    void Withdraw();
    void PauseState();
    void ResumeState();
    void DelayStop(float delay);
    // One frame, under the highest state of its track that runs, if any does.
    ESubState UpdateState(float deltaTime, const JovEntityState* superior);

protected:
    struct Traits {
        Track track = Body;
        bool autoStart = true;
        // Otherwise a pause is told as a stop, and its end as a start.
        bool separatePause = false;
    };
    explicit JovEntityState(const Traits& traits) : traits(traits) {}

    virtual bool CanStartState() const { return true; }
    virtual bool CanStopState() const { return false; }
    virtual bool CanResumeState() const { return true; }
    virtual bool CanIgnoreSuperior(const JovEntityState& superior) const { return false; }
    virtual void OnStartState() {}
    virtual void OnStopState() {}
    virtual void OnPauseState() {}
    virtual void OnResumeState() {}
    // Whether it runs or not.
    virtual void OnUpdate(float deltaTime) {}

    bool IsOwn(int32_t uid) const;
    JovAbstractWeaponSystem& Weapons() const;

    Ref<JovEntityHandler> entityHandler;
    Ref<JovAnimatorHandler> animatorHandler;
    Subscriptions subscriptions;

private:
    void ChangeSubState(const JovEntityState* superior);
    void UpdateDelay(float deltaTime);

    const Traits traits;
    ESubState state = ESubState::Stop;
    bool willStart = false;
    float delayStopTime = 0;
};

} // namespace varno
