#include "view/effects/ParticleRemover.h"

#include "engine/particles/ParticleSystem.h"
#include "view/effects/PooledEffect.h"

namespace varno {

DESCRIBE(ParticleRemover, ParticleObject) {}

void ParticleRemover::OnCreated() {
    ParticleObject::OnCreated();
    if (const Ref<ParticleSystem> system = Object().Get<ParticleSystem>()) maxLifeTime = system->StartLifetime();
}

void ParticleRemover::OnShown() {
    constexpr float grace = 0.5f;
    ParticleObject::OnShown();
    // In this order the notice comes first, even where one long frame brings both.
    removal = Scheduler::Schedule(maxLifeTime + grace, {this, &ParticleRemover::DestroySelf});
    notice = Scheduler::Schedule(maxLifeTime, {this, &ParticleRemover::NotifyCallback});
}

void ParticleRemover::OnHidden() {
    ParticleObject::OnHidden();
    // Or they would hit whoever gets this copy next.
    if (Scheduler::HasInstance()) {
        Scheduler::Cancel(removal);
        Scheduler::Cancel(notice);
    }
    // Hidden only with what it hangs under, it is still in use, and begins anew when that is shown.
    if (!Object().Active()) mOnRemoveCallback = {};
}

void ParticleRemover::DestroySelf() {
    if (Object().ActiveInTree()) ReturnEffect(Object());
}

} // namespace varno
