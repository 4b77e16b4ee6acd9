#pragma once

// The bar along the bottom of the lobby. A member of a team says here that the leader may start.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ChatRoot;
class LocalizationText;

class LeaveTheTeam final : public UIBase<LeaveTheTeam> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::leaveTheTeamPath;
    // The last two are swapped: TitanPreparedRoot is the way to the pilot, AgentPreparedRoot that to the titan.
    enum class EWidget {
        LeaderLeave,
        Ready,
        ReadyText,
        TeamRoot,
        ChatRoot,
        NoSupplyImg,
        SupplyImg,
        ServerChange,
        TitanPreparedRoot,
        AgentPreparedRoot
    };

    WindowKind KindOfWindow() const override { return WindowKind::Below; }

    static void ClickTitanPrepared();
    static void ClickAgentPrepared();

    // There is a team, and it is in the lobby.
    static bool LeaveBtnShow();
    // Asks the player first.
    static void LeaveTeam();
    static void LeaveReally();

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel();
    void ClosePanel();
    void FressText();
    void LeaderSupplyChange();
    void ReadyOn();

    Ref<GameObject> readyBtn;
    Ref<LocalizationText> readyText;
    Ref<GameObject> teamRoot;
    Ref<ChatRoot> chatRoot;
    bool ready = false; // as it is shown
};

} // namespace varno
