#pragma once

// Brings what the fingers do to the objects they touch; PointerEvent.h says to whom.

#include "engine/math/Math.h"

namespace engine {

class Pointers {
public:
    // Fingers from this number on are keys that press what is on the screen. They never touch twice by mistake.
    static constexpr int32_t FirstKey = 1000;

    // A touch there would be taken for the second half of a double touch, and click nothing: who means it waits.
    static bool WouldBeDropped(Vec2 place);
    // The player has left the game: what he holds ends, interrupted.
    static void Interrupt();

private:
    friend class Loop;
    friend class Objects;

    // The touches of this frame.
    static void Run();
    // Ends what fingers do to objects that are shown no more.
    static void LetGoOfHidden();
};

} // namespace engine
