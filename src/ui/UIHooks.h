#pragma once

#include "core/Engine.h"
#include "core/Hooks.h"

namespace engine {
class GameObject;
}

namespace varno {

class UIComponent;

// What rooms above add to every screen.
struct UIHooks {
    // The panel has its place in back navigation from now on.
    Hook<void(UIComponent& panel)> AddComonReturn{"AddComonReturn"};
    // The sound of every clicked button.
    Hook<void()> PlayOkSound{"PlayOkSound"};
    // Titan chips are drawn by their own widget, on top of an image, instead of having a sprite.
    Hook<void(GameObject& image, int32_t rid)> ShowChipIcon{"ShowChipIcon"};
    Hook<void(GameObject& image)> HideChipIcon{"HideChipIcon"};
};

} // namespace varno
