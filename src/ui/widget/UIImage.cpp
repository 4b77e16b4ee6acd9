#include "ui/widget/UIImage.h"

#include "core/Engine.h"

namespace varno {

DESCRIBE(UIImage, Image) { fields("alphaTexLayout", &UIImage::AlphaTexLayout, &UIImage::SetAlphaTexLayout); }

void UIImage::SetAlphaTexLayout(ImageAlphaTexLayout to) {
    if (to == alphaTexLayout) return;
    alphaTexLayout = to;
    MarkAll();
}

void UIImage::BuildMesh(engine::Mesh& to) {
    if (ShownSprite()) Image::BuildMesh(to);
}

Image::Part UIImage::ShownPart() const {
    Part part = Image::ShownPart();
    if (alphaTexLayout == ImageAlphaTexLayout::None) return part;
    // The picture is the left or the lower half.
    const int low = alphaTexLayout == ImageAlphaTexLayout::Horizonatal ? 0 : 1, high = low + 2;
    const float half = (part.outer[high] - part.outer[low]) / 2;
    part.size[low] /= 2;
    part.outer[high] -= half;
    part.inner[high] -= half;
    part.secondUv[low] = half;
    return part;
}

} // namespace varno
