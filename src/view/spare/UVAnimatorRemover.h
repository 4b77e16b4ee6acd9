#pragma once

#include "core/time/Scheduler.h"

namespace varno {

// Gives a sprite sheet back to the pool after one round of its UVTextureAnimator.
class UVAnimatorRemover final : public Component {
public:
    void DestroySelf();

    void OnShown() override;
    void OnHidden() override;

private:
    ScheduledEvent removal = 0;
};

} // namespace varno
