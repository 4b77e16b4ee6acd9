#pragma once

// Turns while the game waits for a server. Whoever waits opens it with a reason of its own and closes it with the same;
// it is there as long as anybody waits, but no longer than ten seconds after the last one began.

#include "ui/UIBase.h"

namespace varno {

// The reasons to wait. One that the server may answer with an error belongs to the list in MessageListener.cpp too,
// which ends the wait then.
enum class WaitingID {
    Login,
    LobbyReconnection,
    BattleReconnection,
    WaitingPanel,
    Recarge,
    EnterLoading,
    WaitFightServerRedirect,
    WaitFightScenePM,
    WaitMatchConfirm,
    RedirectBattleServer,
    MatchGiveup,
    Match,
    WaitShopPay,
    WaitChestPay,
    WaitSignReward,
    WaitReceiveQuest,
    WaitReceiveDailyReward,
    WaitReceiveWeeklyReward,
    WaitRankData,
    WaferCompose,
    PreparedBuy,
    ExchangeSend,
    UpgradeSend,
    UpgradeFinish,
    UpgradeSpeed,
    Count
};

class WaitingPanel final : public SingleWindow<WaitingPanel> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/WaitingPanel";
    enum class EWidget { ChrysanthemumRoot, DebugText };
    static constexpr float totalWaitInterval = 10; // seconds

    static void TryOpen(WaitingID id);
    static void TryClose(WaitingID id);
    // Without a reason: only ForceClose and the time end it.
    static void ForceOpen();
    static void ForceClose();

    void SetActive(bool isActive) override;
    void OnFrame() override;

protected:
    bool Init() override;

private:
    std::vector<WaitingID> waitingStack;
    float appearTime = 0;
};

} // namespace varno
