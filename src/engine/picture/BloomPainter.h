#pragma once

// Spreads the light of what glows over a picture (see Bloom.h). The ScenePainter has given that an alpha of 0.96, which
// nobody sees. All is done in a picture so small that a processor needs 2 to 3 ms for it.

#include "engine/picture/Shader.h"
#include "engine/ui/Sprite.h"

#include <array>

namespace engine {

class BloomPainter {
public:
    BloomPainter();
    BloomPainter(const BloomPainter&) = delete;
    ~BloomPainter();

    // Takes the light of a part of a texture, all of which measures 1 by 1, and adds it to the framebuffer, at the
    // viewport that is set.
    void Draw(uint32_t texture, Area part, uint32_t framebuffer, float strength);

private:
    struct Small {
        uint32_t texture = 0;
        uint32_t framebuffer = 0;
    };

    Shader gather, blur, add;
    int32_t gatheredPart, blurredWay, addedStrength;
    std::array<Small, 2> smalls;
};

} // namespace engine
