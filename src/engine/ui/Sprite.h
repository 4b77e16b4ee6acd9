#pragma once

// A part of a texture, shown as one picture. Sprites are compared by identity and shared by whoever shows them.

#include "engine/base/Shared.h"
#include "engine/math/Math.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

struct Texture {
    std::string name;
    int32_t width = 0;
    int32_t height = 0;
    // RGBA, the lowest row first. The renderer uploads it at first use, and again when `version` has grown.
    std::vector<uint8_t> pixels;
    uint32_t version = 0;
    bool smooth = true;
    // Made for the very pixels that show it, like letters: it is laid on whole ones. All others may be shown far
    // smaller.
    bool exact = false;
};

struct Area {
    float x = 0, y = 0, width = 0, height = 0;
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 point) const { return point.x >= x && point.x < Right() && point.y >= y && point.y < Top(); }
    bool operator==(const Area&) const = default;
};

struct Sprite {
    // Phones keep pictures without alpha in a third of the memory. So a sprite may be two of one size: the colours in
    // the left or the lower half, and in the other one, by its brightness, how solid each point is.
    enum class Alpha { Within, Beside, Above };

    std::string name;
    Shared<Texture> texture;
    // Where it lies in its texture, in texels; smaller than the picture when transparent edges were cut off.
    Area textureArea;
    // The picture's full size in pixels.
    float width = 0;
    float height = 0;
    // Left, bottom, right, top: the edges that were cut off, and the borders that keep their size when it is sliced.
    Vec4 trim{0};
    Vec4 border{0};
    float pixelsPerUnit = 100;
    Alpha alpha = Alpha::Within;

    // Left, bottom, right, top of `textureArea` in texture coordinates.
    Vec4 OuterUv() const;
};

} // namespace engine
