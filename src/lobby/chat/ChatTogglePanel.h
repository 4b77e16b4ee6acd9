// Chooses the channel of the chat bar. It shows the chosen one, and in a team an arrow that unfolds the other.
#pragma once

#include "lobby/chat/BubbleComponent.h"
#include "ui/UIBase.h"

namespace varno {

class ChatTogglePanel final : public UIBase<ChatTogglePanel> {
public:
    enum class EWidget { FriendBtn, TeamBtn, WorldBtn, UpBtn, DownBtn };

    BubbleType type = BubbleType::Friend;
    // There is a team, or none any more.
    void SetTeamActive(bool isActive);

private:
    void SetUIObject() override;
    void Select(BubbleType to);
    void ShowButtons(bool isUnfolded);
};

} // namespace varno
