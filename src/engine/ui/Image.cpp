/*
 * Keeps an image's sprite and settings and works out which part of the texture is drawn. Another
 * sprite marks everything, since texture and wished size may differ, while the drawing settings
 * mark the mesh alone. BuildMesh takes the part from ShownPart and hands it to one of the four Add
 * methods. SetNativeSize and Wish read their size from the same part, so they agree with the
 * drawing when colours fill only half of the sprite.
 */
#include "engine/ui/Image.h"

#include <glm/common.hpp>

namespace engine {

DESCRIBE(Image, Graphic) {
    fields("sprite", &Image::Sprite, &Image::SetSprite);
    fields("drawnAs", &Image::DrawnAs, &Image::SetDrawnAs);
    fields("keepAspect", &Image::KeepAspect, &Image::SetKeepAspect);
    fields("fillCenter", &Image::FillCenter, &Image::SetFillCenter);
    fields("filledBy", &Image::FilledBy, &Image::SetFilledBy);
    fields("fillAmount", &Image::FillAmount, &Image::SetFillAmount);
    fields("fillOrigin", &Image::FillOrigin, &Image::SetFillOrigin);
    fields("fillClockwise", &Image::FillClockwise, &Image::SetFillClockwise);
}

void Image::SetSprite(Shared<engine::Sprite> to) {
    if (to == sprite) return;
    sprite = std::move(to);
    MarkAll();
}

void Image::SetOverrideSprite(Shared<engine::Sprite> to) {
    if (to == overrideSprite) return;
    overrideSprite = std::move(to);
    MarkAll();
}

// Clamped before it is compared, so setting 1.5 on a full image marks nothing.
void Image::SetFillAmount(float to) { SetProperty(fillAmount, Clamp01(to)); }

float Image::PixelsPerUnit() const {
    // Sprites are made for canvases on which 100 pixels are as many units.
    const float pixels = ShownSprite() ? ShownSprite()->pixelsPerUnit / 100 : 1;
    // Callers divide by this, so zero, negative and NaN become 1. A sprite with 200 pixels per
    // unit gives 2: 64 pixels take up 32 units.
    return pixels > 0 ? pixels : 1;
}

void Image::SetNativeSize() {
    if (!ShownSprite()) return;
    Rect().SetAnchors(Rect().AnchorMin(), Rect().AnchorMin());
    Rect().SetSizeDelta(ShownPart().size / PixelsPerUnit());
    MarkAll();
}

SizeWish Image::Wish(Axis axis) const {
    if (!ShownSprite()) return {0, 0, -1};
    const Vec2 size = ShownPart().size;
    // A minimum of 0 lets a layout shrink the picture. The flexible -1 never gets out of
    // Layout::WishOf, which raises it to 0.
    return {0, (axis == Axis::Horizontal ? size.x : size.y) / PixelsPerUnit(), -1};
}

Shared<Texture> Image::ShownTexture() const { return ShownSprite() ? ShownSprite()->texture : nullptr; }

Image::Part Image::ShownPart() const {
    const engine::Sprite& shown = *ShownSprite();
    const Vec4 outer = shown.OuterUv();
    // Borders are measured from the whole picture's edges.
    const Vec4 border = glm::max(shown.border - shown.trim, 0.0f);
    // Texture coordinates per pixel; an empty texture area counts as one pixel, which avoids
    // dividing by zero.
    const Vec2 pixel = Vec2(outer.z - outer.x, outer.w - outer.y) / glm::max(shown.textureArea.Size(), 1.0f);
    const Vec4 inner{outer.x + border.x * pixel.x, outer.y + border.y * pixel.y, outer.z - border.z * pixel.x,
                     outer.w - border.w * pixel.y};
    Part part{{shown.width, shown.height}, shown.trim, shown.border, outer, inner, {}};
    const engine::Sprite::Alpha alpha = AlphaOfSprite();
    if (alpha == engine::Sprite::Alpha::Within) return part;

    // Edges are ordered left, bottom, right, top, so the opposite edge is two further on. With
    // outer edges at 0.2 and 0.6 half is 0.2: the colours end at 0.4, and second coordinates lie
    // 0.2 beyond the first.
    const int low = alpha == engine::Sprite::Alpha::Beside ? 0 : 1, high = low + 2;
    const float half = (outer[high] - outer[low]) / 2;
    part.size[low] /= 2;
    part.outer[high] -= half;
    part.inner[high] -= half;
    part.secondUv[low] = half;
    return part;
}

Shared<Texture> Image::ShownCover() const {
    return ShownSprite() && AlphaOfSprite() != engine::Sprite::Alpha::Within ? ShownTexture() : nullptr;
}

void Image::BuildMesh(engine::Mesh& to) {
    if (!ShownSprite()) return to.AddQuad(Rect().Local(), Vec4(0), ToBytes(Color()));
    const Part part = ShownPart();
    switch (type) {
    case Type::Simple:
        return AddSimple(to, part, keepAspect);
    case Type::Sliced:
        return AddSliced(to, part);
    case Type::Tiled:
        return AddTiled(to, part);
    case Type::Filled:
        return AddFilled(to, part);
    }
}

} // namespace engine
