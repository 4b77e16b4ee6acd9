/*
 * Draws a sprite whose transparency may lie in its other half. The layout set here is only a
 * fallback for AlphaOfSprite.
 */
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

Sprite::Alpha UIImage::AlphaOfSprite() const {
    // Any answer but Within comes from the sprite itself and wins over alphaTexLayout.
    if (const Sprite::Alpha known = Image::AlphaOfSprite(); known != Sprite::Alpha::Within) return known;
    if (alphaTexLayout == ImageAlphaTexLayout::None) return Sprite::Alpha::Within;
    return alphaTexLayout == ImageAlphaTexLayout::Horizonatal ? Sprite::Alpha::Beside : Sprite::Alpha::Above;
}

} // namespace varno
