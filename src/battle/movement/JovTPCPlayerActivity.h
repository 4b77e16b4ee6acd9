#pragma once

// Moves the player at this device: on foot, in the air, under the parachute and in the water. It asks no server first.
// The controls' events arrive once a game frame and set speeds; the body moves by these in every rendered frame.

#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/movement/ParachuteFlight.h"
#include "protocol/EntityStates.h"

namespace engine {
class ActorController;
}

namespace varno {

class JovTPCPlayerActivity final : public JovBasePlayerActivity {
public:
    explicit JovTPCPlayerActivity(JovAbstractPlayer& masterEntity);

    bool ProcessEvent(JovClientEvent& e) override;
    void FrameTick(float deltaTime) override;
    void Release() override { StopWindSE(); }

    Vec3 shootDir() const override;
    // As he wants to go, and as he really rises or falls.
    Vec3 animVelocity() const;
    Vec3 currentVelocity() const override;
    bool isGrounded() const override;
    // The water is too deep to stand in.
    bool isSwim() const;

    void Move(Vec2 dir) override;
    // The camera turns the body itself, without waiting for a game frame.
    void LookAt(Vec3 forward) override;
    // Under the parachute this turns the body too.
    void Parachute2LookAt(Vec3 forward);
    void Jump();
    void ApplyMotion() override;
    void Suicide() override;
    void Reborn() override;

    void SaveSnapshot(JovSnapShotData& args) override;
    void LoadSnapshot(const JovSnapShotData& args) override;

private:
    void ChangeTo(EPlayerState state);
    void Place(Vec3 position);

    void UpdateOnFoot(EPlayerState state, float deltaTime);
    void UpdateAirborne(EPlayerState state);
    void ReportFall();
    void Stride(float forwardShare, float deltaTime);

    void SwimMove(Vec2 dir);
    void UpdateSwim(float deltaTime);

    void OnSeated(ActionPoint& seat) override;
    void OnGotOut(ActionPoint& seat) override;
    void UpdateInSeat();

    void BeginParachute();
    void UpdateParachute2(float deltaTime);
    void Land(EPlayerState state);
    void StopWindSE();

    Ref<ActorController> _Controller;
    bool _inital = true;
    EPlayerState _lastPlayerState = E_PLAYER_ST_DEAD;   // in the frame before
    EPlayerState m_playerStateSave = E_PLAYER_ST_STAND; // in which a fall ends
    Vec3 _fallPosition{0};                              // its highest point
    ParachuteFlight flight;
    std::optional<int32_t> miWindSE_ID;
};

} // namespace varno
