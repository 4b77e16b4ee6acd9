#pragma once

// Buttons and axes by what they mean; content/input.yaml says which keys work them. A name that does not stand there
// is never pressed, and its axis is 0.
//
//     if (NamedInput::WentDown("Jump")) ...

#include <string_view>

namespace engine {

class NamedInput {
public:
    static bool WentDown(std::string_view name);
    static bool WentUp(std::string_view name);
    static bool Held(std::string_view name);
    // 1 while it is held, -1 while a key against it is, 0 for both or neither.
    static float Axis(std::string_view name);
};

} // namespace engine
