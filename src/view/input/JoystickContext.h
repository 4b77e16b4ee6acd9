#pragma once

#include "engine/math/Math.h"

namespace varno {

enum class EInputState { Up, Down, Count };
// Each press and each release of a short tap counts one up.
enum class EClickProcess { None, FirstClickDown, FirstClickUp, SecondClickDown, SecondClickUp };

// What a thumb does to a stick. Lent to the listeners of the stick's events; all lengths are pixels of the picture.
struct JoystickContext {
    int32_t triggerId = 0;
    bool isValid = false;    // this press has left the dead zone; still so while its release is told
    bool isCanceled = false; // it was not the thumb that let go
    float distance = 0;
    float rate = 0; // the distance in radii; above 1 outside the ring
    float radius = 0;
    engine::Vec2 direction{};
    engine::Vec2 delta{};   // since the last event
    engine::Vec2 moveVec{}; // since the press
    engine::Vec2 screenPos{};
    EInputState state = EInputState::Up;
    EClickProcess clickProcess = EClickProcess::None;
};

} // namespace varno
