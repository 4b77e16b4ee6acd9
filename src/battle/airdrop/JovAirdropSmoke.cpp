/*
 * Clones a smoke object once, hidden, then reuses it: Play moves and shows it, Stop ends its loop
 * and hides it by a delayed call, whose id both share so that either can cancel it.
 */
#include "battle/airdrop/JovAirdropSmoke.h"

#include "core/system/SystemUtility.h"
#include "engine/particles/ParticleSystem.h"
#include "game/loading/BattlePrefabPreload.h"

namespace varno {

DESCRIBE(JovAirdropSmoke, Component) {}

Ref<JovAirdropSmoke> JovAirdropSmoke::Create() {
    const auto prefab = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_AIRDROP_SMOKE);
    if (!prefab) return {};
    GameObject& object = prefab->Clone();
    JovAirdropSmoke& smoke = object.Add<JovAirdropSmoke>();
    smoke.mParticle = object.GetBelow<engine::ParticleSystem>();
    object.SetActive(false);
    return &smoke;
}

void JovAirdropSmoke::Play(Vec3 pos) {
    if (!mParticle) return;
    // The end of the smoke before would hide this one.
    CancelCall(deActive);
    Object().SetPosition(SystemUtility::RandomCircle(pos, 1));
    Object().SetActive(true);
    mParticle->loop = true;
    mParticle->Play();
}

void JovAirdropSmoke::Stop() {
    if (!mParticle || !mParticle->Playing()) return;
    mParticle->loop = false;
    CancelCall(deActive);
    // Particles born just before the loop ended can still live this long, so hiding the object
    // sooner would cut them off.
    deActive = CallLater(mParticle->StartLifetime(), [this] { Object().SetActive(false); });
}

} // namespace varno
