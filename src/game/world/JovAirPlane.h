#pragma once

// The plane that carries the player over the island, with the camera in tow. He leaves it when he likes, or is thrown
// out at the last moment; either way it is the server that says where he then hangs in the air.

#include "core/events/Subscriptions.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

namespace varno {

class AudioComponent;
class JovAbstractPlayer;

class JovAirPlane final : public Component {
public:
    // In a straight line, and only once.
    void Fly(Vec3 fromPos, Vec3 toPos, Vec3 forceParachutePoint, float duration);
    // He will jump with his face to this point of the ground.
    void EnableAutoParachute(bool enable, Vec3 targetPos);

    void OnCreated() override;
    void OnStep() override;
    void OnFrame() override;
    void OnDestroyed() override { StopEngine(); }

private:
    enum class EState { E_STATE_NONE, E_STATE_FLY };

    void FlyOn();
    Vec3 PositionAt(float seconds) const { return m_fromPos + m_moveDir * m_velocity * seconds; }
    void EndFlight();
    void DisableMesh();
    void StopEngine();

    void OnLocalPlayerSpawn();
    void FindMissedJump();
    void LeaveAt(Vec3 position);
    Vec3 JumpPosition(Vec3 spawnPoint) const;
    void TurnToJump(JovAbstractPlayer& player, Vec3 position) const;

    EState m_state = EState::E_STATE_NONE;
    bool m_isEnd = false;
    Vec3 m_fromPos{0};
    Vec3 m_moveDir{0};
    float m_velocity = 0;
    float m_ticks = 0; // seconds flown, by physics steps
    float m_duration = 0;
    float secondsSeen = 0; // the same by frames
    Vec3 m_forceParachutePos{0};
    Ref<AudioComponent> mAudio;
    bool autoParachute = false;
    Vec3 autoParachuteTarget{0};
    Subscriptions subscriptions;
};

} // namespace varno
