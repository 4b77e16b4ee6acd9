#pragma once

// Brings what the fingers do to the objects they touch; PointerEvent.h says to whom.

namespace engine {

class Pointers {
private:
    friend class Loop;
    friend class Objects;

    // The touches of this frame.
    static void Run();
    // Ends what fingers do to objects that are shown no more.
    static void LetGoOfHidden();
};

} // namespace engine
