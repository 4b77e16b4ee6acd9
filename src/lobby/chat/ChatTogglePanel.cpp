/*
 * Holds the channel that the chat bar shows and tells the bar by ChangeChatToggle when one is
 * selected. Folded, it shows the chosen button alone; unfolded, both.
 */
#include "lobby/chat/ChatTogglePanel.h"

#include "core/events/EventManager.h"
#include "lobby/team/TeamMateContainer.h"

namespace varno {

DESCRIBE(ChatTogglePanel, UIComponent) {}

void ChatTogglePanel::SetUIObject() {
    OnClick(EWidget::FriendBtn, [this] { Select(BubbleType::Friend); });
    OnClick(EWidget::TeamBtn, [this] { Select(BubbleType::Team); });
    OnClick(EWidget::UpBtn, [this] { ShowButtons(true); });
    // Folding by this arrow selects the team, whatever was chosen before.
    OnClick(EWidget::DownBtn, [this] { Select(BubbleType::Team); });
    Select(BubbleType::Friend);
}

void ChatTogglePanel::SetTeamActive(bool isActive) {
    if (!isActive) return Select(BubbleType::Friend);
    // Who is choosing a channel goes on, whoever joins meanwhile.
    if (!Widget(EWidget::DownBtn)->Active()) ShowButtons(false);
}

// The type is set first, because ShowButtons reads it and listeners to the event may too.
void ChatTogglePanel::Select(BubbleType to) {
    type = to;
    // The last of the column stands in the bar.
    Widget(type == BubbleType::Team ? EWidget::TeamBtn : EWidget::FriendBtn)->MoveLast();
    ShowButtons(false);
    EventManager::instance().BroadCast(EventID::ChangeChatToggle, type);
}

// For instance, folded in a team with Friend chosen, FriendBtn and UpBtn are visible.
void ChatTogglePanel::ShowButtons(bool isUnfolded) {
    Widget(EWidget::FriendBtn)->SetActive(isUnfolded || type == BubbleType::Friend);
    Widget(EWidget::TeamBtn)->SetActive(isUnfolded || type == BubbleType::Team);
    Widget(EWidget::UpBtn)->SetActive(!isUnfolded && !TeamMateContainer::GetInstance().IsSoloTeam());
    Widget(EWidget::DownBtn)->SetActive(isUnfolded);
}

} // namespace varno
