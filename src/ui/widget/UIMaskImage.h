#pragma once

#include "engine/ui/Image.h"

namespace varno {

// An image whose second texture coordinates run from (0, 0) to (1, 1) over what is drawn, wherever the sprite lies in
// its texture. A mask can be laid over it that way.
class UIMaskImage final : public engine::Image {
protected:
    void BuildMesh(engine::Mesh& to) override;
    bool AlphaFromSecondUv() const override { return false; }
};

} // namespace varno
