#pragma once

// The frame around the hangar, and the root of the lobby's way back: the match buttons, the team, and the buttons that
// lead to the other screens. A feature joins it with a line in SetUIObject.

#include "protocol/Messages.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class MatchRootPanel;
class TeamPlayerComponent;

class LobbyPanelNew final : public UIBase<LobbyPanelNew> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::lobbyPanelNewsPath;
    enum class EWidget {
        StatisticsBtn,
        Mode,
        BG,
        SDKBindBtn,
        EventBtn,
        AdvBtn,
        FirstChargeBtn,
        MonthCardBtn,
        ServerRoot,
        TeamList,
        ChipBtn,
        ChestBtn,
        ActivityBtn,
        ChallengeBtn,
        Recommended,
        ProcessPanel,
        TeamBtn,
        OutfitBtn,
        GuideBtn
    };

    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;
    void Close() override;

    // The player's last match is still running: the next link to a battle server goes back to it.
    static void MarkReconnection();

    static void OnChipBtnClicked();

    // As if the button were pressed, with all its checks, whether it is shown or not.
    void ForceFightTitan();
    void ForceFightVarNoSolo();
    void ForceFightVarNoQuadra();
    // The same from any screen of the lobby, which is left for it.
    static void JumpToLobbyAndFightTitan();
    static void JumpToLobbyAndFightVarNo(pb::FightMode mode);

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ToggleRecommendedUI(bool bOpen);
    void ClickChallenge();
    void UpdateChallengeStart();
    void UpDateFirstCharge();
    void ClickServerChange();
    void OnStatisticsBtnClicked();
    void BGClick();
    void TeamInvitate();
    void OnReceiveGameSystemStatus();
    void OnErrorMsgBoxOpened(int32_t code);

    Ref<MatchRootPanel> matchRoot;
    Ref<TeamPlayerComponent> teamPlayer;
};

} // namespace varno
