#pragma once

// Any other person, and every bot. He follows the server's snapshots, unless he is a bot that was handed to this
// device.

#include "battle/entity/JovAbstractPlayer.h"

namespace varno {

class JovRemotePlayerActivity;

class JovRemotePlayer final : public JovAbstractPlayer {
public:
    SyncEntityState syncState() const override { return _syncState; }
    void SetSyncState(SyncEntityState state) override;
    EPlayerState playerState() const override { return m_entityState; }
    void SetPlayerState(EPlayerState state) override;

    JovRemotePlayerActivity& activity() const;
    // Also while he is in the plane.
    void Tick(float deltaTime) override;
    void FrameTick(float deltaTime) override;

private:
    Ref<JovEntityWrapper> CreateEntityWrapper() override;
    std::unique_ptr<JovAbstractEntityDataSheet> CreateDataSheet() override;
    std::unique_ptr<JovAbstractActivity> CreateActivity() override;
    std::unique_ptr<JovAbstractEntityTargeting> CreateTargeting() override;

    SyncEntityState _syncState = e_Unname_Entity;
    EPlayerState m_entityState = E_PLAYER_ST_NONE;
};

} // namespace varno
