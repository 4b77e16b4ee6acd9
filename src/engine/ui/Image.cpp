#include "engine/ui/Image.h"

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

void Image::SetFillAmount(float to) { SetProperty(fillAmount, Clamp01(to)); }

float Image::PixelsPerUnit() const { return 1; }

void Image::SetNativeSize() {
    if (!ShownSprite()) return;
    Rect().SetAnchors(Rect().AnchorMin(), Rect().AnchorMin());
    Rect().SetSizeDelta(Vec2(ShownSprite()->width, ShownSprite()->height) / PixelsPerUnit());
    MarkAll();
}

SizeWish Image::Wish(Axis axis) const {
    const Shared<engine::Sprite>& shown = ShownSprite();
    if (!shown) return {0, 0, -1};
    return {0, (axis == Axis::Horizontal ? shown->width : shown->height) / PixelsPerUnit(), -1};
}

Shared<Texture> Image::ShownTexture() const { return ShownSprite() ? ShownSprite()->texture : nullptr; }

void Image::BuildMesh(engine::Mesh& to) {
    const Area area = Rect().Local();
    const Vec4 uv = ShownSprite() ? ShownSprite()->OuterUv() : Vec4(0);
    const std::array<uint8_t, 4> color = ToBytes(Color());
    to.AddQuad({Vertex{{area.x, area.y, 0}, color, {uv.x, uv.y}, {}},
                Vertex{{area.x, area.Top(), 0}, color, {uv.x, uv.w}, {}},
                Vertex{{area.Right(), area.Top(), 0}, color, {uv.z, uv.w}, {}},
                Vertex{{area.Right(), area.y, 0}, color, {uv.z, uv.y}, {}}});
}

} // namespace engine
