#pragma once

#include "core/Engine.h"

#include <functional>

namespace varno {

class UIComponent;

// What rooms above add to every screen.
struct UIHooks {
    // The panel has its place in back navigation from now on.
    std::function<void(UIComponent& panel)> AddComonReturn = [](UIComponent&) {};
    // The sound of a confirmed question.
    std::function<void()> PlayOkSound = [] {};
    // Titan chips are drawn by their own widget, on top of an image, instead of having a sprite.
    std::function<void(GameObject& image, int32_t rid)> ShowChipIcon = [](GameObject&, int32_t) {};
    std::function<void(GameObject& image)> HideChipIcon = [](GameObject&) {};
};

inline UIHooks& TheUIHooks() {
    static auto* hooks = new UIHooks;
    return *hooks;
}

} // namespace varno
