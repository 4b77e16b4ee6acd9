#pragma once

// What stands between those who know what is to be seen and whoever draws it: a plain list, in drawing order. Tests
// read it, the renderer turns it into triangles on a screen.

#include "engine/ui/Mesh.h"
#include "engine/ui/Sprite.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <memory>

namespace engine {

struct DrawItem {
    // Kept by its graphic until that changes; `version` grows with every change.
    std::shared_ptr<const Mesh> mesh;
    uint32_t version = 0;
    glm::mat4 toWorld{1};
    // None draws plain colour.
    Shared<Texture> texture;
    // By its brightness at the second texture coordinate, how solid each point is on top of all else. None is solid.
    Shared<Texture> cover;
    // For a texture whose alpha is a second picture in it, while the cover is busy with a mask: the way there.
    Vec2 toAlpha{0};
    // Group alpha, on top of the colours of the vertices.
    float alpha = 1;
    // Index into `masks`; -1 is not masked.
    int32_t mask = -1;
    // Which object this is, for tests and printed trees.
    int32_t objectId = 0;
};

// Shows what lies inside the mesh and inside the mask above it, by the mesh's alpha where it has a texture.
struct DrawMask {
    DrawItem shape;
    int32_t above = -1;
};

struct DrawList {
    std::vector<DrawItem> items;
    std::vector<DrawMask> masks;

    void Clear() {
        items.clear();
        masks.clear();
    }
};

} // namespace engine
