/*
 * Runs one frame of the program in a fixed order: the network, as many physics steps as are due,
 * input and events, the objects' frames, the picture, and last the clearing away. Each part works
 * on what the earlier ones have left. Objects made on the way get their first frame before the
 * next large part begins.
 */
#include "engine/loop/Loop.h"

#include "engine/base/Retire.h"
#include "engine/net/Network.h"
#include "engine/object/Objects.h"
#include "engine/physics/Physics.h"
#include "engine/picture/VisibilityGroup.h"
#include "engine/platform/Input.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Calls.h"
#include "engine/time/Routine.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/InputField.h"
#include "engine/ui/pointer/Pointers.h"

namespace engine {

namespace {
bool quitting = false;

// What fails in one stage must not keep the others from their work.
void Run(const Delegate<>& stage, std::string_view name) {
    Objects::Guard(nullptr, name, [&] { stage(); });
}
} // namespace

Loop::Stages& Loop::At() {
    // Never deleted, so that the stages can still be reached while other static objects are torn
    // down.
    static auto* stages = new Stages;
    return *stages;
}

void Loop::Frame(double seconds) {
    Time::Advance(seconds);
    Network::Deliver();
    Run(At().network, "network");

    // A frame may hold no step or several, depending on the time gone by.
    while (Time::TakeStep()) {
        Objects::RunFirstFrames();
        Objects::RunSteps();
        // What the steps have created may touch something at once.
        Objects::RunFirstFrames();
        Physics::Step();
        Physics::TellContacts();
    }

    Input::NextFrame();
    Objects::RunFirstFrames();
    Objects::Guard(nullptr, "pointers", [] { Pointers::Run(); });
    Objects::Guard(nullptr, "typing", [] { InputField::RunOpen(); });
    Run(At().events, "events");
    Objects::RunFirstFrames();
    Objects::RunFrames();
    Routines::Run();
    Calls::Run();
    Tween::Run();
    Run(At().animators, "animators");

    Objects::RunFirstFrames();
    Run(At().actors, "actors");
    Objects::RunLateFrames();
    VisibilityGroup::UpdateAll();
    Objects::Guard(nullptr, "sound", [] { AudioSource::UpdateAll(); });

    Objects::Guard(nullptr, "canvases", [] { Canvas::UpdateAll(); });
    Run(At().picture, "picture");
    Routines::RunAtEndOfFrame();

    // Only now, with the picture made and the routines done, does anything go away. A change of
    // scene comes last, so it never happens in the midst of the objects' work.
    Objects::DestroyDoomed();
    FreeRetired();
    Scenes::CarryOut();
}

void Loop::Pause(bool paused) {
    Objects::TellPaused(paused);
    // Phones end paused programs without another word.
    if (paused) Preferences::Flush();
}

void Loop::Focus(bool focused) { Objects::TellFocused(focused); }

void Loop::Quit() {
    // Set before the objects are told, so that they find Quitting true, and a Quit called from one
    // of them returns at once.
    if (std::exchange(quitting, true)) return;
    Objects::TellQuit();
    Preferences::Flush();
}

bool Loop::Quitting() { return quitting; }

} // namespace engine
