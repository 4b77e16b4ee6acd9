// The bar at the bottom of the lobby with the last line of one channel. A touch on it opens the chat.
#pragma once

#include "lobby/chat/BubbleComponent.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"

#include <array>

namespace varno {

class ChatTogglePanel;

// The phrases that one touch sends to the team.
class LobbyQuickChatPanel final : public UIBase<LobbyQuickChatPanel> {
public:
    enum class EWidget { close, Grid };

private:
    void SetUIObject() override;
    void RegisterListener() override;
};

class ChatRoot final : public UIBase<ChatRoot> {
public:
    enum class EWidget { TalkContent, ToggleChat, BubbleBtn, TalkMessageText, QuickPanel, RedPoint };

    // The team's bar opens, or closes.
    void SetBubbleBtnActive(bool isActive);

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OnTeamChange();
    void TalkPanelOpen();
    void TakeLine(const pb::ChatDTO& chat);
    void SetLine(pb::ChatType type, const std::string& name, const std::string& message);
    void SetMessageToggle();
    void ShowRedPoint();

    Ref<ChatTogglePanel> toggle;
    Ref<LobbyQuickChatPanel> chatQuick;
    // By BubbleType.
    std::array<std::string, 3> lastStr;
    int32_t shownTeam = 0;
    bool teamRedPoint = false;
};

} // namespace varno
