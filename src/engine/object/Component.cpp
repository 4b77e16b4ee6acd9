/*
 * Turns the switches of a component into its callbacks, and passes its timed work on to Routines
 * and Calls. Settle compares what should be shown with `shown` and acts only on a difference, so
 * calling it once too often does no harm.
 */
#include "engine/object/Component.h"

#include "engine/object/Objects.h"
#include "engine/time/Calls.h"
#include "engine/time/Routine.h"

namespace engine {

// Names itself as its base, which ClassFor turns into no base at all; this ends every chain.
DESCRIBE(Component, Component) { fields("enabled", &Component::Enabled, &Component::SetEnabled); }

GameObject& Component::Object() const {
    if (!object) ThrowNullAccess(typeid(GameObject));
    return *object;
}

void Component::SetEnabled(bool on) {
    if (on == enabled) return;
    enabled = on;
    Settle();
}

void Component::Settle() {
    if (doomed) return;
    if (!created && object->ActiveInTree()) {
        // Set before the callback, so that a Settle from inside OnCreated doesn't create it again.
        // On an inactive object this waits: both flags stay false until the object first becomes
        // active.
        created = true;
        Objects::Guard(this, "OnCreated", [&] { OnCreated(); });
    }
    // The callback may have hidden or destroyed it.
    const bool show = created && enabled && object->ActiveInTree() && !doomed;
    if (show == shown) return;
    // Also set first: if OnShown disables the component, the inner Settle sees it as shown and
    // hides it properly.
    shown = show;
    if (show) {
        Objects::Join(*this);
        Objects::Guard(this, "OnShown", [&] { OnShown(); });
    } else {
        Objects::Leave(*this);
        Objects::Guard(this, "OnHidden", [&] { OnHidden(); });
    }
}

void Component::Destroy() { Objects::Doom(*this); }

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(*this, std::move(routine)); }
void Component::StopRoutine(const RoutineHandle& handle) { Routines::Stop(handle); }
void Component::StopRoutines() { Routines::Stop(*this); }

CallId Component::CallLater(float seconds, std::function<void()> call) {
    return Calls::Add(*this, seconds, {}, std::move(call));
}
CallId Component::CallEvery(float firstAfter, float period, std::function<void()> call) {
    // A negative period counts as 0.
    return Calls::Add(*this, firstAfter, std::max(0.0f, period), std::move(call));
}
void Component::CancelCall(CallId call) { Calls::Cancel(*this, call); }
void Component::CancelCalls() { Calls::Cancel(*this); }

} // namespace engine
