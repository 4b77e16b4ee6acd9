#pragma once

#include "engine/object/Component.h"
#include "engine/ui/Sprites.h"

namespace engine {

// A sprite that stands in the world, on no canvas.
class SpriteRenderer : public Component {
public:
    Shared<Sprite> sprite;
};

} // namespace engine
