/*
 * Shows the friends with their unread marks and the conversation with the selected one. The
 * selection itself belongs to FriendContainer; selectedUid is this tab's copy, brought up to date
 * by FriendSelect, which empties the bubbles and asks for the history. A touch on a row travels as
 * ClearFriendPoint to ClearRedPoint, which selects the friend in the container, and the
 * container's FriendDataChange leads back through FriendNumChange to FriendSelect. New lines enter
 * by UpdateFriendChat, which draws them or reports them as unread.
 */
#include "lobby/chat/FriendFrameComponent.h"

#include "core/events/EventManager.h"
#include "core/text/FormatText.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/BubbleComponent.h"
#include "lobby/friends/FriendComponent.h"
#include "lobby/friends/UnreadFriends.h"
#include "net/session/requests/ChatRequests.h"
#include "protocol/models/ChatPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UICell.h"
#include "ui/list/UIGridAdapter.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

class FriendLeftCell final : public UICellTemp {
public:
    enum class EWidget { Friend, select, RedPoint };

    void SetCell(const ListItem& item) override {
        const Shared<varno::Friend> entry = item.Record<varno::Friend>();
        uid = entry->GetUniqueID();
        view->Refress(*entry);
        Widget(EWidget::select)->SetActive(FriendContainer::GetInstance().IsSelectedElement(*entry));
        Widget(EWidget::RedPoint)->SetActive(entry->hasRedPoint());
    }

private:
    void SetUIObject() override { view = AddWidget<FriendComponent>(EWidget::Friend); }
    // The row changes nothing itself: ClearRedPoint answers this event by taking off the mark and
    // selecting the friend.
    void OnCellClicked(UIEvent*) override { EventManager::instance().BroadCast(EventID::ClearFriendPoint, uid); }

    Ref<FriendComponent> view;
    int32_t uid = 0;
};

DESCRIBE(FriendLeftCell, UICellTemp) {}

} // namespace

DESCRIBE(FriendFrameComponent, UIComponent) {}

void FriendFrameComponent::SetUIObject() {
    grid = AddGrid<FriendLeftCell>(EWidget::GridContain);
    bubble = AddWidget<BubbleComponent>(EWidget::BubbleContain);
    // The list may have been filled before this tab was made, so it is read once without waiting
    // for an event.
    FriendNumChange();
}

void FriendFrameComponent::RegisterListener() {
    Listen(EventID::SendPlayerBubble, [this](const std::string& text) { bubble->SetRightBubble(text); });
    Listen(EventID::FriendChatSelect, [this](const Shared<Friend>& entry) { FriendSelect(entry->GetUniqueID()); });
    Listen(EventID::FriendDataChange, &FriendFrameComponent::FriendNumChange);
    Listen(EventID::RecieveFriendMessage, &FriendFrameComponent::RecieveMessage);
    Listen(EventID::ClearFriendPoint, &FriendFrameComponent::ClearRedPoint);
    Listen(ProxyModelIndex::ChatPM_chatHistory, &FriendFrameComponent::GetHistoryChat);
    // What he wrote while the link was away is nowhere else.
    Listen(EventID::Lobby_Reconnected, [this] {
        if (selectedUid != 0) ChatHistory(selectedUid);
    });
}

// Also when he comes back to the chat from a screen over it.
void FriendFrameComponent::OnShown() {
    // Showing the tab counts as reading the selected conversation. Before the setup is done there
    // are no widgets to refresh, hence the check.
    if (IsInitialized()) EventManager::instance().BroadCast(EventID::ClearFriendPoint, selectedUid);
}

void FriendFrameComponent::FriendNumChange() {
    const FriendContainer& friends = FriendContainer::GetInstance();
    grid->Refresh(friends.GetAllElement());
    Widget<Text>(EWidget::NumText)
        ->SetString(FormatText("{0}/{1}", friends.GetOnlineNum(), friends.GetAllElementCount()));
    Widget(EWidget::NoFriend)->SetActive(friends.GetAllElementCount() == 0);
    // With nobody selected the uid is 0, which empties the bubbles and fetches nothing.
    FriendSelect(friends.HasSelectedElement() ? friends.GetSelectedElement()->GetUniqueID() : 0);
}

// FriendDataChange also comes when only a status changed, so the same uid returns early; otherwise
// each such event would wipe the conversation and fetch it again. The previous friend is looked up
// in the list to tell a mere change of selection from a friend who is gone.
void FriendFrameComponent::FriendSelect(int32_t uid) {
    const int32_t before = std::exchange(selectedUid, uid);
    if (before == uid) return;
    if (before != 0 && !FriendContainer::GetInstance().GetElementByRid(before)) selectedIsGone();
    bubble->ResetAllMessage();
    if (uid != 0) ChatHistory(uid);
}

void FriendFrameComponent::GetHistoryChat() {
    const pb::ChatHistoryDTO& history = *Models().ChatPM()->chatHistory;
    bubble->ResetAllMessage();
    // The answer may arrive after another friend was selected, and must not be drawn under his
    // name.
    if (history.fromwhouid() != selectedUid) return;
    // Sorting pairs of time and index puts the oldest first and keeps the server's order among
    // equal times: times 20, 10, 10 give the indices 1, 2, 0.
    std::vector<std::pair<int32_t, int32_t>> byTime;
    for (int32_t i = 0; i < history.messages_size(); ++i) byTime.emplace_back(history.messages(i).time(), i);
    std::ranges::sort(byTime);
    for (const auto& [time, i] : byTime) {
        const pb::ChatMessageDTO& message = history.messages(i);
        // Whatever the selected friend didn't write is the player's own and goes to the right.
        if (message.fromwhouid() == selectedUid)
            bubble->SetLeftBubble(BubbleType::Friend, selectedUid, message.msg(), {});
        else
            bubble->SetRightBubble(message.msg());
    }
}

// A line for the selected friend is drawn even while the tab is hidden, and then marked unread as
// well. A line from anybody else is only marked; his conversation is fetched when he is selected.
void FriendFrameComponent::UpdateFriendChat(const pb::ChatDTO& chat) {
    const int32_t sender = chat.fromwhouid();
    if (sender == selectedUid) bubble->SetLeftBubble(BubbleType::Friend, sender, chat.msg(), chat.fromwho());
    // A closed chat shows nobody anything, whichever tab it was left on.
    if (sender != selectedUid || !Object().ActiveInTree())
        EventManager::instance().BroadCast(EventID::RecieveFriendMessage, sender);
}

// After a lost link the line of a new friend may come before the word that he is one.
void FriendFrameComponent::RecieveMessage(int32_t uid) {
    UnreadFriends::instance().Add(uid);
    // The rows ask hasRedPoint when they are filled, so the grid is refreshed after the uid was
    // added.
    grid->Refresh();
    EventManager::instance().BroadCast(EventID::CountRecieveFriendChat);
}

// He is read, so he is selected too.
void FriendFrameComponent::ClearRedPoint(int32_t uid) {
    const Shared<Friend> entry = FriendContainer::GetInstance().GetElementByRid(uid);
    if (!entry) return;
    // The mark goes before the selection, because SetSelectedElement broadcasts FriendDataChange
    // and the rows are refilled on it. The count event comes last, for the red point on the bar.
    UnreadFriends::instance().Remove(uid);
    FriendContainer::GetInstance().SetSelectedElement(entry);
    EventManager::instance().BroadCast(EventID::CountRecieveFriendChat);
}

} // namespace varno
