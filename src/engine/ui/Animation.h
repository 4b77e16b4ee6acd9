#pragma once

// Fades, scales and moves its object when the game says so, as written in its template. In the end the object stays as
// the last key has it.
//
//     - GroupAlpha
//     - Animation:
//         clip:
//           - { alpha: 0, scale: 1.5 }
//           - { at: 0.2 }
//           - { at: 1 }
//           - { at: 1.4, alpha: 0, move: [0, 40] }

#include "engine/time/Tween.h"
#include "engine/ui/UIElement.h"

namespace engine {

class Animation final : public UIElement {
public:
    // From each key to the next one everything changes evenly.
    struct Key {
        float at = 0;    // seconds from the beginning
        float alpha = 1; // of the GroupAlpha beside it, if there is one
        float scale = 1;
        Vec2 move; // from where the game has put it

        static void Describe(Fields<Key>& fields);
    };
    std::vector<Key> clip;

    float Length() const { return clip.empty() ? 0 : clip.back().at; }
    // From the beginning.
    void Play();
    // Ends by itself, or when the object is hidden.
    bool Playing() const { return bool(tween); }

    void OnHidden() override;

private:
    void Show(float at);

    Ref<Tween> tween;
    Vec2 home, moved, written;
};

} // namespace engine
