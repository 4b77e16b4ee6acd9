#pragma once

#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"
#include "engine/ui/Sprites.h"

namespace engine {

// A sprite that stands in the world, on no canvas: along its object's x and y, as large as its pixelsPerUnit say.
class SpriteRenderer : public Renderer {
public:
    Shared<Sprite> sprite;
    Paint color;
    // The point of it that lies on the object, as fractions.
    Vec2 pivot{0.5f};
    // Of sprites in one place, the higher covers the lower.
    int32_t order = 0;

    void Show(SceneList& list) override;
};

} // namespace engine
