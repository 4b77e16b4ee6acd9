#pragma once

// What a graphic looks like, as triangles in the local units of its rectangle. Readable without any display.

#include "engine/math/Math.h"
#include "engine/ui/Sprite.h"

#include <array>
#include <cstdint>
#include <vector>

namespace engine {

struct Vertex {
    Vec3 position;
    // Red, green, blue, alpha.
    std::array<uint8_t, 4> color{255, 255, 255, 255};
    // Into the texture; the second one into the part of it that holds the alpha, where a material takes it from there.
    Vec2 uv0;
    Vec2 uv1;
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> triangles;

    void Clear() {
        vertices.clear();
        triangles.clear();
    }
    // An upright rectangle with one colour. `uv` is left, bottom, right, top.
    void AddQuad(const Area& area, Vec4 uv, const std::array<uint8_t, 4>& color, Vec2 secondUvOffset = {}) {
        const auto corner = [&](float x, float y, float u, float v) {
            return Vertex{{x, y, 0}, color, {u, v}, Vec2(u, v) + secondUvOffset};
        };
        AddQuad({corner(area.x, area.y, uv.x, uv.y), corner(area.x, area.Top(), uv.x, uv.w),
                 corner(area.Right(), area.Top(), uv.z, uv.w), corner(area.Right(), area.y, uv.z, uv.y)});
    }
    // Corners in the order lower left, upper left, upper right, lower right.
    void AddQuad(const std::array<Vertex, 4>& corners) {
        auto first = static_cast<uint32_t>(vertices.size());
        vertices.insert(vertices.end(), corners.begin(), corners.end());
        for (uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) triangles.push_back(first + corner);
    }
};

// Channels beyond 0..1 are clamped only here, where they are drawn.
std::array<uint8_t, 4> ToBytes(Color color);

} // namespace engine
