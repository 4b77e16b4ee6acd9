/*
 * Answers the questions that every person's entity is asked with constants where the host is
 * concerned: local, in the area of interest, worth a snapshot. His posture is a plain field that
 * SetPlayerState writes.
 */
#pragma once

// The person at this device. He is moved here, the server is told, and he never sleeps.

#include "battle/entity/JovAbstractPlayer.h"

namespace varno {

class JovTPCPlayerActivity;

class JovLocalPlayer final : public JovAbstractPlayer {
public:
    bool IsLocalPlayer() const override { return true; }
    bool NeedSaveSnapshot() const override { return true; }
    SyncEntityState syncState() const override { return e_Local_Entity; }
    EPlayerState playerState() const override { return m_entityState; }
    void SetPlayerState(EPlayerState state) override { m_entityState = state; }
    bool InAOI() const override { return true; }
    // Ignored on purpose of InAOI, which is constant: the manager may call this for everybody
    // without sorting out the host first.
    void SetInAOI(bool inside) override {}

    JovTPCPlayerActivity& activity() const;
    void FrameTick(float deltaTime) override;

private:
    Ref<JovEntityWrapper> CreateEntityWrapper() override;
    std::unique_ptr<JovAbstractEntityDataSheet> CreateDataSheet() override;
    std::unique_ptr<JovAbstractActivity> CreateActivity() override;
    std::unique_ptr<JovAbstractEntityTargeting> CreateTargeting() override;

    EPlayerState m_entityState = E_PLAYER_ST_NONE;
};

} // namespace varno
