// The lobby's chat. It is made for the first line and collects all that are written, shown or not. OpenChatPanel shows
// it.
#pragma once

#include "hud/talk/ChatText.h"
#include "lobby/chat/BubbleComponent.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class FriendFrameComponent;
class TeamFrameComponent;

class ChatFramePanel final : public UIBase<ChatFramePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ChatPanelPath;
    static constexpr Event openedBy = EventID::OpenChatPanel;
    // There is no chat with the whole world: its widgets stay hidden.
    enum class EWidget {
        CloseBtn,
        WorldToggle,
        FriendToggle,
        TeamToggle,
        InputField,
        SendBtn,
        WorldFrame,
        TeamFrame,
        FriendFrame,
        WorldRedPoint,
        FriendRedPoint,
        TeamRedPoint,
        ChatPerson
    };

    // That somebody else has written.
    void TakeLine(const pb::ChatDTO& chat);
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenChatPanel(BubbleType type);
    void OpenFrame(BubbleType type);
    void SetTeamToggle();
    void CountFriend();
    void SendMessage();
    void SendToFriend(const std::string& message);
    void SendToTeam(const std::string& message);

    Ref<FriendFrameComponent> friendFrame;
    Ref<TeamFrameComponent> teamFrame;
    ChatPause pause;
};

} // namespace varno
