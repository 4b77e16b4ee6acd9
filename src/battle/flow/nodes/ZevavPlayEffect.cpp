/*
 * Spawns a pooled effect at the next place of its caller at each Apply. The prefab is fetched once
 * in OnInitialize, and without one nothing is shown.
 */
#include "battle/flow/nodes/ZevavPlayEffect.h"

#include "engine/particles/ParticleSystem.h"
#include "game/loading/BattlePrefabPreload.h"
#include "view/effects/ParticleRemover.h"
#include "view/effects/PooledEffect.h"

namespace varno {

void ZevavPlayEffect::OnInitialize() {
    ZevavBindableActor::OnInitialize();
    bindable = Args().GetParam("bindable", true);
    prefab = BattlePrefabPreload::instance().GetZevavPrefab(Args().GetParam("pathName", std::string()));
}

void ZevavPlayEffect::Apply() {
    if (!prefab) return;
    GameObject& effect = ObjectPool::Instantiate(*prefab, Vec3(0), Quat(1, 0, 0, 0));
    if (effect.Get<ParticleSystem>()) effect.GetOrAdd<ParticleRemover>();
    // Looked up after the line above may have added a remover: what has none is kept in lasting,
    // for OnReset to return.
    if (!effect.Get<ParticleRemover>()) lasting.emplace_back(&effect);
    Bind(effect, bindable);
}

void ZevavPlayEffect::OnReset() {
    ZevavBindableActor::OnReset();
    for (const Ref<GameObject>& effect : lasting) {
        // The reference may have gone empty if the effect went away with its parent.
        if (effect) ReturnEffect(*effect);
    }
    lasting.clear();
}

} // namespace varno
