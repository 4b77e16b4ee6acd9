/*
 * Keeps the last line of the friend, team and world channels as finished text and shows the one
 * whose channel the toggle has chosen. Lines come from updates of the chat model, from those
 * missed during a match and from a tip event; TakeLine sorts them, hands team and friend lines to
 * the chat screen too, and SetLine stores the text. Changes of channel or team redraw the bar
 * through SetMessageToggle, changes of unread marks through ShowRedPoint. SetUIObject has to run
 * before RegisterListener, which already takes lines that need the toggle.
 */
#include "lobby/chat/ChatRoot.h"

#include "engine/ui/Text.h"
#include "hud/talk/QuickChatCell.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/ChatFramePanel.h"
#include "lobby/chat/ChatTogglePanel.h"
#include "lobby/chat/MissedTeamLines.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/team/TeamMateContainer.h"
#include "protocol/models/ChatPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/list/UIGridAdapter.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// Ties a message type to its slot in lastStr and to the text that frames it. SetLine stores
// nothing for a type that has no row here.
constexpr struct {
    pb::ChatType type;
    BubbleType channel;
    int32_t formatId;
} chatChannels[] = {
    {pb::FRIEND, BubbleType::Friend, ChatText::friendLine},
    {pb::TEAM, BubbleType::Team, ChatText::teamLine},
    {pb::WORLD, BubbleType::World, ChatText::worldLine},
};

} // namespace

DESCRIBE(LobbyQuickChatPanel, UIComponent) {}
DESCRIBE(ChatRoot, UIComponent) {}

void LobbyQuickChatPanel::SetUIObject() {
    AddGrid<QuickChatCell>(EWidget::Grid)->Refresh(QuickChatCell::PhrasesOf(QuickChatCell::Place::Lobby));
    OnClick(EWidget::close, [this] { SetActive(false); });
    SetActive(false);
}

void LobbyQuickChatPanel::RegisterListener() {
    Listen(EventID::CloseQuickChat, [this] { SetActive(false); });
}

void ChatRoot::SetUIObject() {
    OnClick(EWidget::TalkContent, &ChatRoot::TalkPanelOpen);
    toggle = AddWidget<ChatTogglePanel>(EWidget::ToggleChat);
    chatQuick = AddWidget<LobbyQuickChatPanel>(EWidget::QuickPanel);
    OnClick(EWidget::BubbleBtn, [this] {
        // The phrase may be the first line of the chat, which has to be there to keep it.
        CreateScreen<ChatFramePanel>();
        chatQuick->SetActive(true);
    });
    // The team he is in already is noted, so the first TeamMateChange clears the team's line only
    // if the team is another.
    shownTeam = TeamMateContainer::GetInstance().TeamUid();
    SetMessageToggle();
    ShowRedPoint();
}

void ChatRoot::RegisterListener() {
    Listen(EventID::TeamMateChange, &ChatRoot::OnTeamChange);
    Listen(EventID::CountRecieveFriendChat, &ChatRoot::ShowRedPoint);
    // One who had written may be no friend any more.
    Listen(EventID::FriendDataChange, &ChatRoot::ShowRedPoint);
    // This event alone carries the team's mark, so it is kept in a field. The friends' mark is
    // worked out afresh in ShowRedPoint.
    Listen(EventID::RecieveTeamMessage, [this](bool isUnread) {
        teamRedPoint = isUnread;
        ShowRedPoint();
    });
    // These lines go under the player's own nickname and straight to SetLine, so the chat screen
    // isn't given them here.
    Listen(EventID::IChatTipShow, [this](pb::ChatType type, const std::string& message) {
        SetLine(type, Models().PlayerPM()->nickname, message);
    });
    Listen(EventID::ChangeChatToggle, &ChatRoot::SetMessageToggle);
    Listen(ProxyModelIndex::ChatPM_chatLobby, [this] { TakeLine(*Models().ChatPM()->chatLobby); });
    Listen(ProxyModelIndex::ChatPM, [this](const ProxyModelUpdateEvent& wholeModel) {
        if (ChatText::BringsNewLine(wholeModel, &ChatPM::chatLobby)) TakeLine(*Models().ChatPM()->chatLobby);
    });
    // Take empties the store, so no line is handed over twice. They come in the order of arrival:
    // of two missed lines the second is left in the bar, while the chat screen is given both.
    for (const Shared<const pb::ChatDTO>& line : MissedTeamLines::instance().Take()) TakeLine(*line);
}

// While the link was away he may have gone from one to another.
void ChatRoot::OnTeamChange() {
    const int32_t now = TeamMateContainer::GetInstance().TeamUid();
    // The exchange stores the new team and returns the old one. From team 5 to 7 the line is
    // dropped; when only a member of team 5 changes, it stays.
    if (std::exchange(shownTeam, now) != now) {
        lastStr[static_cast<size_t>(BubbleType::Team)].clear();
        SetMessageToggle();
    }
    if (now == TeamPlayer::noTeam) toggle->SetTeamActive(false);
}

// Closing only hides the phrases. The way back to the friends' channel is taken in OnTeamChange.
void ChatRoot::SetBubbleBtnActive(bool isActive) {
    if (isActive) return toggle->SetTeamActive(true);
    chatQuick->SetActive(false);
}

void ChatRoot::TalkPanelOpen() { OpenScreen<ChatFramePanel>(toggle->type); }

void ChatRoot::TakeLine(const pb::ChatDTO& chat) {
    if (chat.chattype() == pb::WORLD) return SetLine(pb::WORLD, chat.fromwho().nickname(), chat.msg());
    if (chat.chattype() != pb::TEAM && chat.chattype() != pb::FRIEND) return;
    // Nobody could read what a team has written that is no more.
    if (chat.chattype() == pb::TEAM && TeamMateContainer::GetInstance().IsSoloTeam()) return;
    // The screen is needed even while nobody looks at it, since it gets the conversation and the
    // bar holds just one line.
    CreateScreen<ChatFramePanel>()->TakeLine(chat);

    if (chat.chattype() == pb::TEAM) {
        // The name in the team's list goes first; the one sent with the message serves when the
        // sender isn't in the list.
        const Shared<TeamPlayer> sender = TeamMateContainer::GetInstance().GetElementByRid(chat.fromwhouid());
        SetLine(pb::TEAM, sender ? sender->name : chat.fromwho().nickname(), ChatText::GetTeamMessage(chat.msg()));
    } else if (const Shared<Friend> sender = FriendContainer::GetInstance().GetElementByRid(chat.fromwhouid())) {
        // A line from somebody who is not in the list of friends has gone to the chat screen but
        // leaves the bar as it was.
        SetLine(pb::FRIEND, sender->name, chat.msg());
    }
}

// Each channel has its own slot, so a team line that comes while the friends' channel is chosen is
// stored unseen and appears when the toggle goes to the team.
void ChatRoot::SetLine(pb::ChatType type, const std::string& name, const std::string& message) {
    for (const auto& each : chatChannels) {
        if (each.type != type) continue;
        lastStr[static_cast<size_t>(each.channel)] = ChatText::Line(ChatText::Localized(each.formatId), name, message);
    }
    SetMessageToggle();
}

void ChatRoot::SetMessageToggle() {
    Widget<Text>(EWidget::TalkMessageText)->SetString(lastStr[static_cast<size_t>(toggle->type)]);
    // The phrases go to the team, so their button is there only on the team's channel.
    Widget(EWidget::BubbleBtn)->SetActive(toggle->type == BubbleType::Team);
}

void ChatRoot::ShowRedPoint() {
    Widget(EWidget::RedPoint)->SetActive(teamRedPoint || !FriendContainer::GetInstance().isAllNotRedPoint());
}

} // namespace varno
