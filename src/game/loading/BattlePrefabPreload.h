#pragma once

// The templates of a battle's effects, loaded before it begins and kept until it ends.
//
//     if (const auto blood = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_HITBLOOD)) ...

#include "core/Singleton.h"

#include <string>

namespace engine {
class GameObject;
}

namespace varno {

class BattlePrefabPreload final : public Singleton<BattlePrefabPreload> {
public:
    enum E_PREFAB_ID : int32_t {
        E_EXPLOSION,
        E_SWIMWATER,
        E_HITBLOOD,
        E_BLOODDIR,
        E_SMOKEDIR,
        E_CAMERA_BLOOD,
        E_AIRDROP_SMOKE,
        E_CAR_SPARKLE,
        E_CAR_BURNING,
        E_SKILL_HP,
        E_SKILL_ATK,
        E_SKILL_SPEED,
        E_SKILL_SOUND,
        E_SKILL_POISON,
        E_MOTO_BURNING,
        E_TITAN_DROP,
        E_TITAN_SKILL1_1,
        E_TITAN_SKILL2_1,
        E_TITAN_BLOOD_EFFECT,
        E_DOT_EFFECT,
        E_SHOT_TRACER,
        E_TITAN_STEP
    };

    void Preload();
    // Never loads. None for what is not there.
    Shared<const GameObject> GetPrefab(E_PREFAB_ID id) const;
    // For effects that the static data names. Loaded when it is first asked for.
    Shared<const GameObject> GetZevavPrefab(const std::string& path);

private:
    OrderedMap<int32_t, Shared<const GameObject>> mPrefabMap;
    OrderedMap<std::string, Shared<const GameObject>> mZevavPrefabMap;
};

} // namespace varno
