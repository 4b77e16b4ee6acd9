#pragma once

// Shows the cells of a sprite sheet one after the other, on the renderer of its object. It begins with row 1, which is
// the top one: row 0 lies at the bottom and comes last.

#include "core/Engine.h"
#include "engine/object/Component.h"

#include <optional>

namespace engine {
class Renderer;
}

namespace varno {

class UVTextureAnimator final : public Component {
public:
    int32_t Rows = 4;
    int32_t Columns = 4;
    float Fps = 20;
    // Otherwise the renderer is switched off at the last cell.
    bool IsLoop = true;
    float StartDelay = 0;

    // From the first cell.
    void PlayEx();
    // Of one round, and a second at least.
    float Time() const;

    void OnShown() override { PlayEx(); }
    void OnFrame() override;

private:
    void DrawFrame();

    Ref<Renderer> currentRenderer;
    // Frames drawn since it began, and when the next is due: never once it is over.
    int32_t allCount = 0;
    std::optional<double> nextFrameAt;
};

} // namespace varno
