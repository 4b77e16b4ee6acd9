#pragma once

// Moves everybody but the host: after the server's snapshots, or, for a bot that this device runs, as his body goes.

#include "battle/movement/Glide.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "protocol/EntityStates.h"

namespace engine {
class ActorController;
}

namespace varno {

class JovRemotePlayerActivity final : public JovBasePlayerActivity {
public:
    explicit JovRemotePlayerActivity(JovAbstractPlayer& masterEntity) : JovBasePlayerActivity(masterEntity) {}

    Vec3 viewDir() const override;
    Vec3 shootDir() const override { return viewDir(); }
    Vec3 currentVelocity() const override;
    bool isGrounded() const override;

    bool ProcessEvent(JovClientEvent& e) override;
    void FrameTick(float deltaTime) override;
    void Suicide() override;

    void SetInitalSnapShot(bool inital) override { _initalSnapShot = inital; }
    void SaveSnapshot(JovSnapShotData& args) override;
    void LoadSnapshot(const JovSnapShotData& args) override;

private:
    // None unless this device moves him.
    JovEntityWrapper* SupervisedBody() const;
    void FrameTick_Supervised(float deltaTime);
    void FallOrSwim(ActorController& body, float deltaTime);
    void FrameTick_TrustedByClient(float deltaTime);
    void TakeSnapshot(const JovSnapShotData& snapshot);
    void TakeState(int32_t state);
    void OnSeated(ActionPoint& seat) override;
    void OnGotOut(ActionPoint& seat) override;

    int32_t lastFrame = -1;
    bool _initalSnapShot = true;
    Glide glide;
    Quat _toRot{1, 0, 0, 0};
    Vec3 _toViewDir = Forward;
    EPlayerState m_playerStateSave = E_PLAYER_ST_STAND; // of a bot, before he fell
};

} // namespace varno
