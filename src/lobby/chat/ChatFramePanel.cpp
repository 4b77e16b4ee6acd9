/*
 * Joins the friend and team conversations in one window with a single input field. TakeLine passes
 * a received line to the frame of its channel, while SendMessage sends the typed text to the
 * server and announces it by events. The active frame decides where a message goes, so OpenFrame
 * never leaves both of them active. Other events keep the team tab and the red points up to date.
 */
#include "lobby/chat/ChatFramePanel.h"

#include "core/events/EventManager.h"
#include "engine/platform/Input.h"
#include "engine/time/Time.h"
#include "engine/ui/control/InputField.h"
#include "engine/ui/control/Toggle.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/ChatPersonShow.h"
#include "lobby/chat/FriendFrameComponent.h"
#include "lobby/chat/TeamFrameComponent.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/ChatRequests.h"
#include "ui/window/MessageBox.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {
constexpr int32_t nothingTypedTextId = 19251, noTeamTextId = 18196;
} // namespace

DESCRIBE(ChatFramePanel, UIComponent) {}

void ChatFramePanel::SetUIObject() {
    friendFrame = AddWidget<FriendFrameComponent>(EWidget::FriendFrame);
    teamFrame = AddWidget<TeamFrameComponent>(EWidget::TeamFrame);
    AddWidget<ChatPersonShow>(EWidget::ChatPerson);
    OnClick(EWidget::FriendToggle, [this] { OpenFrame(BubbleType::Friend); });
    OnClick(EWidget::TeamToggle, [this] { OpenFrame(BubbleType::Team); });
    OnClick(EWidget::SendBtn, &ChatFramePanel::SendMessage);
    // What he had begun to write was for nobody else.
    Listen(friendFrame->selectedIsGone, [this] {
        // Cleared only while the friend frame is open; otherwise the text may be meant for the
        // team.
        if (friendFrame->Object().Active()) Widget<engine::InputField>(EWidget::InputField)->SetText("");
    });
    // An edit alone does not send, Enter must have gone down too. Empty text is ignored here, so
    // Enter in an empty field does not bring up the message box that the button does.
    Listen(Widget<engine::InputField>(EWidget::InputField)->edited, [this](const std::string& typed) {
        if (Input::WentDown(Key::Enter) && !typed.empty()) SendMessage();
    });
    OnClick(EWidget::CloseBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
}

void ChatFramePanel::RegisterListener() {
    Listen(openedBy, &ChatFramePanel::OpenChatPanel);
    Listen(EventID::TeamMateChange, &ChatFramePanel::SetTeamToggle);
    Listen(EventID::CountRecieveFriendChat, &ChatFramePanel::CountFriend);
    Listen(EventID::FriendDataChange, &ChatFramePanel::CountFriend);
    Listen(EventID::RecieveTeamMessage, [this](bool isUnread) { Widget(EWidget::TeamRedPoint)->SetActive(isUnread); });
}

// Lines of other channels are dropped.
void ChatFramePanel::TakeLine(const pb::ChatDTO& chat) {
    if (chat.chattype() == pb::FRIEND) friendFrame->UpdateFriendChat(chat);
    if (chat.chattype() == pb::TEAM) teamFrame->UpdateTeamChat(chat);
}

// The pause between messages runs out only through this call.
void ChatFramePanel::OnFrame() { pause.Advance(Time::Delta()); }

void ChatFramePanel::OpenChatPanel(BubbleType type) {
    SetPanelType(PanelType::FullScreenPanel);
    // Before the panel is shown: the tab that comes with it counts as read.
    OpenFrame(type);
    SetActive(true);
    // The tab and the red point are also set at opening, from what the containers hold by then.
    SetTeamToggle();
    CountFriend();
}

// The person card is hidden as well, as it belongs to a bubble of the frame that was open.
void ChatFramePanel::OpenFrame(BubbleType type) {
    friendFrame->SetActive(type == BubbleType::Friend);
    teamFrame->SetActive(type == BubbleType::Team);
    Widget<engine::Toggle>(EWidget::FriendToggle)->SetOn(type == BubbleType::Friend);
    Widget<engine::Toggle>(EWidget::TeamToggle)->SetOn(type == BubbleType::Team);
    Widget<ChatPersonShow>(EWidget::ChatPerson)->SetActive(false);
}

// Only the tab is hidden. A team frame that is open stays so when the team is gone, which is why
// SendToTeam asks for the team again.
void ChatFramePanel::SetTeamToggle() {
    Widget(EWidget::TeamToggle)->SetActive(!TeamMateContainer::GetInstance().IsSoloTeam());
}

void ChatFramePanel::CountFriend() {
    Widget(EWidget::FriendRedPoint)->SetActive(!FriendContainer::GetInstance().isAllNotRedPoint());
}

void ChatFramePanel::SendMessage() {
    // During the pause nothing is sent and the typed text stays in the field.
    if (!pause.canChat()) return;
    const Ref<engine::InputField> input = Widget<engine::InputField>(EWidget::InputField);
    // The test for emptiness comes after Tidy, so it also catches text of which Tidy leaves
    // nothing.
    const std::string message = ChatText::Tidy(input->Text());
    if (message.empty()) {
        MessageBox::Tell(nothingTypedTextId);
        return;
    }
    if (friendFrame->Object().Active()) SendToFriend(message);
    if (teamFrame->Object().Active()) SendToTeam(message);
    pause.Begin();
    input->SetText("");
}

void ChatFramePanel::SendToFriend(const std::string& message) {
    // 0 means that no friend is selected.
    if (friendFrame->SelectedUid() == 0) return;
    ChatLobby(pb::FRIEND, message, friendFrame->SelectedUid());
    // Both events go out at once, without waiting for an answer from the server.
    EventManager::instance().BroadCast(EventID::SendPlayerBubble, message);
    EventManager::instance().BroadCast(EventID::IChatTipShow, pb::FRIEND, message);
}

void ChatFramePanel::SendToTeam(const std::string& message) {
    EventManager& events = EventManager::instance();
    // Without a team nothing is sent; the notice goes out by the same event as a line of the
    // player's own.
    if (TeamMateContainer::GetInstance().IsSoloTeam())
        return events.BroadCast(EventID::SendTeamBubble, ChatText::Localized(noTeamTextId));
    ChatLobby(pb::TEAM, message);
    events.BroadCast(EventID::SendTeamBubble, message);
    events.BroadCast(EventID::IChatTipShow, pb::TEAM, message);
}

} // namespace varno
