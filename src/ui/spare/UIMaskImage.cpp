#include "ui/spare/UIMaskImage.h"

#include "core/Engine.h"

namespace varno {

DESCRIBE(UIMaskImage, Image) { fields("mask", &UIMaskImage::Mask, &UIMaskImage::SetMask); }

void UIMaskImage::SetMask(Shared<engine::Sprite> to) {
    mask = std::move(to);
    MarkMaterial();
}

Shared<Texture> UIMaskImage::ShownCover() const {
    if (!IsMasked()) return Image::ShownCover();
    return mask ? mask->texture : nullptr;
}

// The mask has taken the second coordinates, by which other images find the alpha of a sprite that has it apart.
Vec2 UIMaskImage::ShownToAlpha() const { return IsMasked() ? ShownPart().secondUv : Vec2(0); }

void UIMaskImage::BuildMesh(engine::Mesh& to) {
    Image::BuildMesh(to);
    if (!IsMasked()) return;
    constexpr Vec2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (size_t i = 0; i < to.vertices.size(); ++i) to.vertices[i].uv1 = corners[i];
}

} // namespace varno
