#pragma once

// The result of a battle royale. In a team it first shows only what the host has earned, and lets him watch the others;
// the rank comes with FinalSettle.

#include "data/Row.h"
#include "data/Tables.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"

#include <optional>

namespace varno {

class BattlePlayerInfoWidgetGroup;
class SettlementComplainPanel;

class SettlementPanel final : public UIBase<SettlementPanel> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Settlement/Prefabs/SettlementPanel";
    enum class EWidget {
        RankRoot,
        CurRankText,
        MaxRankText,
        TitleText,
        KillRoot,
        KillNumText,
        CauseRoot,
        ReturnBtn,
        WatchBtn,
        SilverCountText,
        LimitText,
        TeamRoot,
        PlayerFlag,
        PlayerNameText,
        AliveTimeText,
        CauseTextRoot,
        CauseText,
        ComplainPanel,
        ComplainBtn,
        MemberList,
        ExpCountText
    };

    // Of the scene's result.
    void ShowResult();
    // Each call adds its amounts.
    void FinalSettle(int32_t teamRank, int32_t extraSilver, int32_t extraExp);

    void OnShown() override;
    void OnFrame() override;

private:
    static constexpr int32_t winTextId = 19056, loseTextId = 19055, continueTextId = 18089;

    void SetUIObject() override;
    void RegisterListener() override;
    void ReturnToLobby();
    void Watch();
    void SettleIfTeamIsDead();

    void ShowNumber(EWidget text, int32_t number);
    void ShowCause(const pb::FightResultDTO& result);
    void ShowTeam();
    void ShowWeeklyLimit();
    void ShowEarnings();
    void OfferDoubleReward();

    Ref<GameObject> watchBtn;
    Ref<BattlePlayerInfoWidgetGroup> memberList;
    Ref<SettlementComplainPanel> complainPanel;

    bool isWin = false;
    bool isFinished = false;
    int32_t cachedRank = 0;
    int32_t killerId = 0;
    int32_t teamCount = 1;
    // The teams that the invented players still make up.
    std::optional<int32_t> fakeCount;

    Row<fbs::Mvp> mvp;
    bool isLimited = false;
    int32_t cachedExp = 0;
    // All the silver; that without the month card's share; what a video adds.
    int32_t cachedCash2 = 0;
    int32_t outerCoin = 0;
    int32_t cachedCash2UpReward = 0;
    bool hadGetAdvDoubleReward = false;
};

} // namespace varno
