#pragma once

// The strip along the top of the lobby, which stays while other panels come and go below it. Most of what it shows is
// the work of the widgets that it hosts. It also keeps the list of mails fresh.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

#include <optional>
#include <string>

namespace varno {

class LobbyTopPanelNew final : public UIBase<LobbyTopPanelNew> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::lobbyTopPanelNewPath;
    enum class EWidget {
        NameText,
        ChooseFlagBtn,
        MatchRoot,
        MailBtn,
        MoneyContain,
        RechargeAdd,
        WifiRoot,
        FriendBtn,
        LeftTop,
        TouchMask
    };

private:
    void SetUIObject() override;
    void RegisterListener() override;

    void UpdateFlag();
    void UpdateMailsMD5();
    void ChangeHeadShot(bool canSee);

    void OnChooseFlagBtnClicked();
    void OnMailBtnClicked();
    void OpenRechargePanel();

    std::optional<std::string> mailsCachedMD5;
};

} // namespace varno
