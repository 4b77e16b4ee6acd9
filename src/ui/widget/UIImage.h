#pragma once

// Shows one half of its sprite, and reads from the other half how solid each point is. Icons come that way, because a
// phone keeps pictures without alpha in a third of the memory.

#include "data/ItemResInfo.h"
#include "engine/ui/Image.h"

namespace varno {

class UIImage final : public engine::Image {
public:
    // Where the two halves lie. None is an ordinary sprite.
    ImageAlphaTexLayout AlphaTexLayout() const { return alphaTexLayout; }
    void SetAlphaTexLayout(ImageAlphaTexLayout to);

protected:
    // Nothing without a sprite: an icon that is not known yet must not be a white box.
    void BuildMesh(engine::Mesh& to) override;
    bool AlphaFromSecondUv() const override { return alphaTexLayout != ImageAlphaTexLayout::None; }
    Part ShownPart() const override;

private:
    ImageAlphaTexLayout alphaTexLayout = ImageAlphaTexLayout::None;
};

} // namespace varno
