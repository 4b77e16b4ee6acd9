#pragma once

// Shows one half of its sprite, and reads from the other half how solid each point is. Icons come that way.

#include "data/ItemResInfo.h"
#include "engine/ui/Image.h"

namespace varno {

class UIImage final : public engine::Image {
public:
    // Where the two halves lie, if the sprite does not know it itself. None is an ordinary sprite.
    ImageAlphaTexLayout AlphaTexLayout() const { return alphaTexLayout; }
    void SetAlphaTexLayout(ImageAlphaTexLayout to);

protected:
    // Nothing without a sprite: an icon that is not known yet must not be a white box.
    void BuildMesh(engine::Mesh& to) override;
    Sprite::Alpha AlphaOfSprite() const override;

private:
    ImageAlphaTexLayout alphaTexLayout = ImageAlphaTexLayout::None;
};

} // namespace varno
