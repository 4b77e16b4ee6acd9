#pragma once

// The letters of all the game's languages: how wide they are, the same on every machine and at every size, and their
// pictures, which are drawn into one texture as they are needed. Lengths are parts of the font size.

#include "engine/ui/Sprite.h"

namespace engine {

class Font {
public:
    // A line's letters reach so far above and below the line that they stand on.
    static constexpr float above = 0.93f;
    static constexpr float below = 0.24f;

    static float Advance(char32_t letter, bool bold);

    // Around the place where the letter begins on its line, and in the texture.
    struct Picture {
        Area box;
        Vec4 uv{0};
    };
    // For letters of about this many pixels.
    static const Picture& Draw(char32_t letter, bool bold, float pixels);
    // Once it is full a larger one takes its place, and whoever shows letters has to draw them again.
    static const Shared<Texture>& Letters();
};

} // namespace engine
