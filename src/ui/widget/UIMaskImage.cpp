/*
 * Adds a second set of texture coordinates to the mesh that Image has built.
 */
#include "ui/widget/UIMaskImage.h"

#include "core/Engine.h"

namespace varno {

DESCRIBE(UIMaskImage, Image) {}

void UIMaskImage::BuildMesh(engine::Mesh& to) {
    Image::BuildMesh(to);
    // The table below has four corners, which fits only the Simple type.
    if (!ShownSprite() || DrawnAs() != Type::Simple) return;
    constexpr Vec2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (size_t i = 0; i < to.vertices.size(); ++i) to.vertices[i].uv1 = corners[i];
}

} // namespace varno
