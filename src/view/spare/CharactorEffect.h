#pragma once

// Short effects on the back of a person's figure. They go by themselves after two seconds.
//
//     const auto name = CharactorEffectMgr::PlayCharactorEffect(pilot, BattlePrefabPreload::E_SKILL_SPEED);

#include "engine/object/GameObject.h"
#include "game/loading/BattlePrefabPreload.h"

#include <optional>

namespace varno {

class JovAbstractPlayer;

class CharactorEffect final : public Component {
public:
    // Answers the name to remove it by; an empty one when there is no template, or no back to hang it on.
    std::string PlayEffect(const GameObject* effect);
    void RemoveEffect(std::string_view targetName) const;

private:
    Ref<GameObject> meffectRoot;
};

// The same by the entity. None for one without a figure.
namespace CharactorEffectMgr {
std::optional<std::string> PlayCharactorEffect(const JovAbstractPlayer& entity, const GameObject* effect);
std::optional<std::string> PlayCharactorEffect(const JovAbstractPlayer& entity, BattlePrefabPreload::E_PREFAB_ID id);
void RemoveCharactorEffect(const JovAbstractPlayer& entity, std::string_view name);
} // namespace CharactorEffectMgr

} // namespace varno
