#pragma once

// Stands on top of an effect that is played once, and gives it back to the pool when it is over.
//
//     ObjectPool::Instantiate(*explosion, place, {}).GetOrAdd<ParticleRemover>();

#include "core/time/Scheduler.h"
#include "view/effects/ParticleObject.h"

namespace varno {

class ParticleRemover final : public ParticleObject {
public:
    // When the lifetime of the particles on this very object is over, half a second before it goes back. It holds for
    // one use.
    Callback<> mOnRemoveCallback;

    void DestroySelf();

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

private:
    void NotifyCallback() { mOnRemoveCallback(); }

    float maxLifeTime = 0;
    ScheduledEvent notice = 0, removal = 0;
};

} // namespace varno
