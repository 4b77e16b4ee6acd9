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
};

inline UIHooks& TheUIHooks() {
    static auto* hooks = new UIHooks;
    return *hooks;
}

} // namespace varno
