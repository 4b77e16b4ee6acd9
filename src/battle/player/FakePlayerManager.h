#pragma once

// The players who are only a number in the server's scene. They have names, and die one after the other at set times;
// the scene's uid decides both, so everybody in a match reads the same notices.

#include "core/MonoSingleton.h"
#include "engine/time/Random.h"
#include "protocol/Messages.h"

#include <string>
#include <vector>

namespace varno {

struct FakePlayer {
    int32_t miId = 0;
    std::string msName;
    int32_t miNation = 0;
};

// The death of one of them.
struct BroadCastCtx {
    float mfTime = 0;        // seconds of the match
    int32_t miAttackId = -1; // the last one has nobody to kill him
    int32_t miTargetId = 0;
    pb::KillByType miKillType{};
};

class FakePlayerManager final : public MonoSingleton<FakePlayerManager> {
public:
    // While the match loads, when it starts, and when it is left.
    void InitFake();
    void StartFake();
    void StopFake() { CancelCalls(); }

    // Null for an id that names nobody.
    FakePlayer* GetPlayer(int32_t id);

    // Those who still live.
    int32_t miRemain = 0;

private:
    void InventPlayers(Random& random);
    void PlanDeaths(Random& random);
    BroadCastCtx* DueDeath();
    void CountDeath();
    void UpdateBroadCast();

    std::vector<FakePlayer> mFakePlayerList;
    std::vector<BroadCastCtx> mBroadCastList; // in the order of time; the last miRemain are still to come
    float mfTick = 0;
};

} // namespace varno
