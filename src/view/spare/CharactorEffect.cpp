/*
 * Hangs pooled effects on the backpack point of a figure. The functions of CharactorEffectMgr find
 * the figure of an entity, put a CharactorEffect on it if it has none, and pass the call on.
 * PlayEffect makes the copy under a common root and answers its name, by which RemoveEffect can
 * find it and return it to the pool before its time is up.
 */
#include "view/spare/CharactorEffect.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/objects/AutoDestroy.h"
#include "engine/particles/ParticleSystem.h"
#include "view/effects/PooledEffect.h"

namespace varno {

DESCRIBE(CharactorEffect, Component) {}

namespace {

Ref<CharactorEffect> EffectsOfFigure(const JovAbstractPlayer& entity) {
    const Ref<JovEntityHandler>& handler = entity.entityHandler();
    return handler && handler->ActorModel() ? handler->ActorModel()->GetOrAdd<CharactorEffect>() : nullptr;
}

} // namespace

std::string CharactorEffect::PlayEffect(const GameObject* effect) {
    constexpr float seconds = 2;
    const Ref<JovEntityHandler> handler = Object().GetAbove<JovEntityHandler>();
    const auto back = handler ? handler->GetAttachPointFromInventory(JovEntityHandler::EBodyPart::Backpack) : nullptr;
    if (!effect || !back) return {};
    // Made once, at the first effect, and kept: RemoveEffect searches only the children of this
    // root.
    if (!meffectRoot) meffectRoot = &GameObject::Create("effectAttach", back.Get());

    GameObject& copy = ObjectPool::Instantiate(*effect, back->Position(), back->Rotation(), meffectRoot.Get());
    if (const auto particles = copy.GetBelow<ParticleSystem>()) particles->Play();
    // A copy from the pool may already carry an AutoDestroy from its last use, so the time is set
    // anew rather than a second one added.
    copy.GetOrAdd<AutoDestroy>()->SetTime(seconds);
    return copy.Name();
}

void CharactorEffect::RemoveEffect(std::string_view targetName) const {
    if (const Ref<GameObject> copy = meffectRoot ? meffectRoot->Child(targetName) : nullptr) ReturnEffect(*copy);
}

// Two kinds of failure are kept apart: no value means there is no figure, an empty string means
// the figure is there but nothing was played.
std::optional<std::string> CharactorEffectMgr::PlayCharactorEffect(const JovAbstractPlayer& entity,
                                                                   const GameObject* effect) {
    const Ref<CharactorEffect> effects = EffectsOfFigure(entity);
    return effects ? std::optional(effects->PlayEffect(effect)) : std::nullopt;
}

std::optional<std::string> CharactorEffectMgr::PlayCharactorEffect(const JovAbstractPlayer& entity,
                                                                   BattlePrefabPreload::E_PREFAB_ID id) {
    // If there is no template for the id, a null pointer goes on and PlayEffect answers an empty
    // name. The temporary owner of the template lives until the call is over.
    return PlayCharactorEffect(entity, BattlePrefabPreload::instance().GetPrefab(id).get());
}

void CharactorEffectMgr::RemoveCharactorEffect(const JovAbstractPlayer& entity, std::string_view name) {
    if (const Ref<CharactorEffect> effects = EffectsOfFigure(entity)) effects->RemoveEffect(name);
}

} // namespace varno
