#pragma once

// The base of everything that gives an object behaviour. A class overrides the callbacks it needs, in its public
// part; those it leaves alone cost nothing. Each class has a description in its own .cpp (see Class.h).
//
// Order of a component's life: OnCreated (inside the call that adds it, or when its object first becomes active),
// OnShown, OnFirstFrame, then steps and frames, OnHidden, OnDestroyed.

#include "engine/base/Ref.h"

#include <array>
#include <cstdint>
#include <functional>

namespace engine {

class Class;
class GameObject;
class Routine;
struct StartedRoutine;

// False once the routine is over.
using RoutineHandle = Ref<StartedRoutine>;

// Names one delayed or repeating call of a component.
using CallId = int32_t;

class Component : public Trackable {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    virtual ~Component() = default;

    // Once, before all others.
    virtual void OnCreated() {}
    // Active in the tree and enabled, or no longer so.
    virtual void OnShown() {}
    virtual void OnHidden() {}
    // Once, before the first step or frame.
    virtual void OnFirstFrame() {}
    // Every physics step, every rendered frame, and after all frames of the others.
    virtual void OnStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    // At the end of the frame in which it was given up.
    virtual void OnDestroyed() {}
    // Of the application.
    virtual void OnPaused(bool paused) {}
    virtual void OnFocused(bool focused) {}
    virtual void OnQuit() {}

    GameObject& Object() const;
    const Class& GetClass() const { return *describedBy; }
    int32_t InstanceId() const { return id; }

    // The component's own switch; it is shown only while its object is active in the tree too.
    bool Enabled() const { return enabled; }
    void SetEnabled(bool on);
    bool Shown() const { return shown; }

    // Destroys this component alone, at the end of the frame. Its object stays.
    void Destroy();
    bool Doomed() const { return doomed; }

    // Work in time. All of it ends with the component and goes on while it is hidden.
    // A routine runs up to its first wait inside the call, and one that stops itself up to its next (see Routine.h).
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(const RoutineHandle& handle);
    void StopRoutines();
    // Scaled seconds. Calls that were due are made in the order in which they were asked for. At most one a frame of a
    // repeating call, however short its period.
    CallId CallLater(float seconds, std::function<void()> call);
    CallId CallEvery(float firstAfter, float period, std::function<void()> call);
    void CancelCall(CallId call);
    void CancelCalls();

private:
    friend class GameObject;
    friend class Objects;
    friend class Routines;
    friend class Calls;

    // Brings `shown` in line with the switches above it, with the callbacks that belong to it.
    void Settle();

    GameObject* object = nullptr;
    const Class* describedBy = nullptr;
    int32_t id = 0;
    bool enabled = true;
    bool created = false;
    bool shown = false;
    bool queued = false;  // waits for its first frame
    bool started = false; // had its first frame
    bool doomed = false;
    bool hasRoutines = false;
    bool hasCalls = false;
    // Where it stands in the lists of those who are called every step, frame and late frame.
    std::array<int32_t, 3> places{-1, -1, -1};
};

} // namespace engine
