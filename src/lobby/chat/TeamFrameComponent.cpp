/*
 * Shows the members of the team and the lines that came while it lasted. Lines enter by
 * UpdateTeamChat, the player's own by SendTeamBubble, and each TeamMateChange refills the list.
 * The unread mark isn't kept here but broadcast as RecieveTeamMessage, which the chat bar listens
 * to.
 */
#include "lobby/chat/TeamFrameComponent.h"

#include "core/events/EventManager.h"
#include "hud/talk/ChatText.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/BubbleComponent.h"
#include "lobby/friends/FriendComponent.h"
#include "ui/UICell.h"
#include "ui/list/UIGridAdapter.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

class TeamLeftCell final : public UICellTemp {
public:
    enum class EWidget { Friend };

    void SetCell(const ListItem& item) override { view->Refress(*item.Record<TeamPlayer>(), FriendState::None); }

private:
    void SetUIObject() override { view = AddWidget<FriendComponent>(EWidget::Friend); }

    Ref<FriendComponent> view;
};

DESCRIBE(TeamLeftCell, UICellTemp) {}

void MarkTeamUnread(bool isUnread) { EventManager::instance().BroadCast(EventID::RecieveTeamMessage, isUnread); }

} // namespace

DESCRIBE(TeamFrameComponent, UIComponent) {}

void TeamFrameComponent::SetUIObject() {
    members = AddGrid<TeamLeftCell>(EWidget::GridContain);
    bubble = AddWidget<BubbleComponent>(EWidget::BubbleContain);
    RefressBubbleUI();
}

void TeamFrameComponent::RegisterListener() {
    Listen(EventID::SendTeamBubble, [this](const std::string& text) { bubble->SetRightBubble(text); });
    Listen(EventID::TeamMateChange, &TeamFrameComponent::RefressBubbleUI);
}

// Also when he comes back to the chat from a screen over it.
void TeamFrameComponent::OnShown() {
    if (IsInitialized()) MarkTeamUnread(false);
}

void TeamFrameComponent::UpdateTeamChat(const pb::ChatDTO& chat) {
    bubble->SetLeftBubble(BubbleType::Team, chat.fromwhouid(), ChatText::GetTeamMessage(chat.msg()), chat.fromwho());
    // The line is drawn in either case, but it is unread only if the tab is out of sight.
    if (!Object().ActiveInTree()) MarkTeamUnread(true);
}

void TeamFrameComponent::RefressBubbleUI() {
    const TeamMateContainer& team = TeamMateContainer::GetInstance();
    // A player alone is shown an empty list.
    members->Refresh(team.IsSoloTeam() ? TeamMateContainer::Players() : *team.GetAllElement());
    // While the link was away he may have gone from one to another.
    const int32_t now = team.TeamUid();
    // Members who come and go within one team leave the conversation alone. As shownTeam starts at
    // noTeam, a first call without a team stops here too.
    if (std::exchange(shownTeam, now) == now) return;
    bubble->ResetAllMessage();
    // The unread lines went with the old conversation, so their mark goes as well.
    MarkTeamUnread(false);
}

} // namespace varno
