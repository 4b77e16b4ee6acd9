#pragma once

// The wall at the poison's edge. It follows the server's stages by itself, and tells the telemetry of the first three.

#include "battle/zone/AreaShapeEx.h"
#include "core/events/Subscriptions.h"
#include "core/time/JovStopWatch.h"
#include "engine/object/GameObject.h"

namespace varno {

enum class EFirstCircleState { E_FC_NOT_SPAWNED, E_FC_WAIT_SHRINKING, E_FC_SHRINKING, E_FC_NA };

class JovDamageArea final : public Component {
public:
    // All that the models say of it.
    void ForceSync();
    // A first stage that no server has set. The maps are told of it too.
    void SetAreaFromLocalDTO(const pb::SafeZoneStepDTO& record, float speed, float safeRadius, float poisonRadius);

    // By the world's x and z. Nobody is before the first stage.
    bool IsExposedInDamageArea(Vec2 position) const { return mAreaEx.stage > 0 && !edge.Contains(position); }
    // Of the battle's wall; E_FC_NA without one.
    static EFirstCircleState getFirstCircleState();

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnStep() override;

private:
    void OnRecvSafeAreaStep();
    void OnRecvSafeAreaStart();
    void OnRecvSafeAreaSync();

    void StartShrinking();
    void MoveFromNowOn();
    void EndShrinking();
    void PlaceWall(float progress);

    Ref<GameObject> m_damageAreaEft;
    AreaShapeEx mAreaEx;
    AreaCircle edge;
    EFirstCircleState m_fcState = EFirstCircleState::E_FC_NOT_SPAWNED;
    JovStopWatch m_timer; // runs while the wall moves
    Subscriptions subscriptions;
};

} // namespace varno
