#pragma once

#include "engine/ui/Image.h"

namespace varno {

// An image with a mask over it: of the picture only that is seen where the mask is bright. The mask covers what is
// drawn, wherever the sprite lies in its texture. The other ways to draw than the simple one know no masks.
class UIMaskImage final : public engine::Image {
public:
    const engine::Shared<engine::Sprite>& Mask() const { return mask; }
    void SetMask(engine::Shared<engine::Sprite> to);

protected:
    void BuildMesh(engine::Mesh& to) override;
    engine::Shared<engine::Texture> ShownCover() const override;
    engine::Vec2 ShownToAlpha() const override;

private:
    bool IsMasked() const { return ShownSprite() && DrawnAs() == Type::Simple; }

    engine::Shared<engine::Sprite> mask;
};

} // namespace varno
