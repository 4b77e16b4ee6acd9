#pragma once

// One of the points that the teams fight for: where it is, who holds it, and the beacon that shows both.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "game/utility/Teams.h"

namespace engine {
class GameObject;
}

namespace varno {

class FunctionalPoint;
class GameObjectInventory;
class JovTeamMaterialSwitch;

// The index of the team that holds it.
enum EStrongholdState : int32_t { E_ST_NETURAL = -1, E_ST_TEAM_A, E_ST_TEAM_B };

// The team with that index, as the host sees it. Both stands for nobody.
ECampType AdaptCampType(int32_t teamIndex);

class StrongholdContext final {
public:
    StrongholdContext(const GameObject& beacon, const FunctionalPoint& point);
    // Gives the beacon back to its pool.
    void Release();

    Vec3 location() const { return m_location; }
    EStrongholdState state() const { return m_state; }
    // At any height.
    bool IsNear(Vec3 position) const;

    // The capture that was under way when the map was loaded.
    int32_t TeamIndex() const { return m_teamIndex; }
    float Progress() const { return m_progress; }

    // False when it is as it was.
    bool SetState(EStrongholdState to);
    void SetLightColor(ECampType camp) const;

private:
    void SetProgress(int32_t teamIndex, float progress);

    float m_radius = 0;
    Vec3 m_location{0};
    Ref<GameObject> m_model;
    Ref<JovTeamMaterialSwitch> m_materialSwitch;
    // By ECampType.
    Ref<GameObjectInventory> m_stateInventory;
    EStrongholdState m_state = E_ST_NETURAL;
    bool m_firstSetState = true;
    float m_progress = 0;
    int32_t m_teamIndex = E_ST_NETURAL;
};

} // namespace varno
