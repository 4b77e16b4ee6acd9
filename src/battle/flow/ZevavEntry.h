#pragma once

// One flow with its nodes. It waits for its start time, then runs its timeline, and is used again afterwards.

#include "battle/flow/ZevavFunctionalNode.h"

#include <memory>

namespace varno {

class ZevavEntry final : public AbstractZevavNode {
public:
    // These two throw a ZevavArgumentError. A node of a kind that is not known is left out.
    void LoadData(const fbs::ZevavFlow& row);
    void Play(IZevavCaller& caller, int32_t channel, int32_t injectorRId);
    void Tick(float deltaTime);
    // After each run, be it over or not.
    void Reset();

    bool isPlaying() const { return m_state != E_STATE_NONE; }
    // From Play to Reset.
    IZevavCaller& source() const;
    SyncEntityState syncState() const { return m_syncState; }
    int32_t channel() const { return m_channel; }

private:
    enum EState { E_STATE_NONE, E_STATE_DELAY_START, E_STATE_LAUNCHED };

    void Inject(int32_t injectorRId);

    std::vector<std::unique_ptr<ZevavFunctionalNode>> m_children;
    IZevavCaller* m_source = nullptr; // it stops its flows before it goes
    std::shared_ptr<void> keptAlive;
    SyncEntityState m_syncState = e_Unname_Entity;
    int32_t m_channel = -1;
    EState m_state = E_STATE_NONE;
    float m_elapsedTime = 0;
};

} // namespace varno
