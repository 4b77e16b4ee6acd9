#pragma once

// The end of a match for the host. His result stops the game and, after a moment to take it in, opens its window. The
// window is completed when two more words have come: the team's final rank, and what a video would add to the silver.

#include "core/events/Subscriptions.h"

#include <initializer_list>
#include <string_view>

namespace varno {

class SettlementPanel;

class SettlementSystem final : public Trackable {
public:
    // Around each battle.
    void Init();
    void Uninit();
    void UpdateLogic(float deltaTime);

private:
    static constexpr float delayShowTime = 3;
    static constexpr std::string_view winPath = "Exporter/UI/Settlement/Prefabs/WinLogoPanel",
                                      losePath = "Exporter/UI/Settlement/Prefabs/LoseLogoPanel";

    void FindMissedResult();
    void OnResultUpdate();
    void OnTitanResultUpdate();
    void OnAmendUpdate();
    void OnAdvRewardUpdate();
    void EndTheGame(std::initializer_list<std::string_view> windowsThatStay);
    void TryFinalSettle();

    // The models have come anew, or the battle begins with those of one who was away.
    bool mayHaveMissed = false;
    bool isStart = false;
    float curTime = 0;
    // While it waits to be completed.
    Ref<SettlementPanel> settlementPanel;
    int32_t teamRank = -1;
    int32_t amendCoin = 0;
    int32_t amendExp = 0;
    bool receiveAdv = false;
    // The server sends a newcomer to the lobby once.
    bool needShowAgainBtn = true;
    Subscriptions subscriptions;
};

} // namespace varno
