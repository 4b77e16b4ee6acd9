#pragma once

// An object in a canvas of which the player sees something, itself or below it. Good until the next frame.

#include "engine/ui/Graphic.h"

#include <vector>

namespace engine {

class Canvas;
class Control;

struct Sight {
    // From back to front, each before its children. What is hidden is left out: switched off, transparent, beyond the
    // screen or cut off by a mask.
    static std::vector<Sight> All();
    // Whether something opaque lies over all that one of them shows and carries. Costs more than the list itself when
    // it is asked of everything.
    static bool IsCovered(const std::vector<Sight>& all, size_t index);

    GameObject* object = nullptr;
    const Canvas* canvas = nullptr;
    // Below its canvas.
    int32_t depth = 0;
    // In pixels; and what screen and masks leave of it.
    Area area{}, visible{};
    // Neither, when it only carries others.
    const Graphic* drawn = nullptr;
    const Control* control = nullptr;
};

} // namespace engine
