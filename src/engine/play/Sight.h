#pragma once

// An object in a canvas of which the player sees something, itself or below it. Good until the next frame.

#include "engine/ui/Graphic.h"

#include <vector>

namespace engine {

class Control;

struct Sight {
    // From back to front, each before its children. What is hidden is left out: switched off, transparent, beyond the
    // screen or cut off by a mask.
    static std::vector<Sight> All();

    GameObject* object = nullptr;
    // Below its canvas.
    int32_t depth = 0;
    // In pixels.
    Area area{};
    // Neither, when it only carries others.
    const Graphic* drawn = nullptr;
    const Control* control = nullptr;
};

} // namespace engine
