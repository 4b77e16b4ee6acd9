#pragma once

#include "engine/ui/Sprite.h"

#include <string>

namespace varno::pack {

// Makes two pictures without alpha of a PNG file, in one file of twice its width or height: the colours to the left or
// below, and what was their alpha as brightness in the other half. Throws std::runtime_error when it is no PNG.
std::string SplitAlpha(const std::string& png, engine::Sprite::Alpha to);

} // namespace varno::pack
