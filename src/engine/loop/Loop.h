#pragma once

// One rendered frame after another, each driven from outside: the game feeds it real time, a test any time it likes.

#include "engine/base/Delegate.h"

namespace engine {

class Loop {
public:
    // Runs one frame that comes so many real seconds after the last.
    static void Frame(double seconds);

    // Places in the frame where later parts of the engine do their work, in the order in which they come.
    struct Stages {
        Delegate<> network;   // finished network work is delivered
        Delegate<> events;    // pointer and keys
        Delegate<> animators; // after the frame callbacks, routines, calls in time and tweens
        Delegate<> actors;    // actor controllers, before the late callbacks
        Delegate<> picture;   // the frame is drawn
    };
    static Stages& At();

    // Tells the game; pausing stops nothing by itself, the system does.
    static void Pause(bool paused);
    static void Focus(bool focused);
    // Asks the program to end after this frame. The quit callbacks run inside.
    static void Quit();
    static bool Quitting();
};

} // namespace engine
