#include "engine/picture/SpriteRenderer.h"

#include "engine/object/Class.h"

namespace engine {

DESCRIBE(SpriteRenderer, Component) { fields("sprite", &SpriteRenderer::sprite); }

} // namespace engine
