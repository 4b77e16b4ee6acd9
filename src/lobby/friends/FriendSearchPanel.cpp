/*
 * Looks up a player by the typed number and, once the player has confirmed, sends the request.
 * Search checks the number and asks the server, and the event QueryAFriend has SetSeachResult draw
 * what was found. The result itself is held in FriendContainer, so the panel shows or hides its
 * view by whether one is there.
 */
#include "lobby/friends/FriendSearchPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/text/TextParts.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/InputField.h"
#include "lobby/friends/FriendComponent.h"
#include "lobby/friends/FriendTexts.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/FriendRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(FriendSearchPanel, UIComponent) {}

void FriendSearchPanel::SetUIObject() {
    view = AddWidget<FriendComponent>(EWidget::Friend);
    Widget<Text>(EWidget::PlayerID)->SetString("ID:" + std::to_string(Models().PlayerPM()->uid));
    OnClick(EWidget::SearchBtn, &FriendSearchPanel::Search);
    OnClick(EWidget::Add, &FriendSearchPanel::AskToAdd);
    SetSeachResult();
}

void FriendSearchPanel::RegisterListener() { Listen(EventID::QueryAFriend, &FriendSearchPanel::SetSeachResult); }

void FriendSearchPanel::Search() {
    const std::string& typed = Widget<engine::InputField>(EWidget::InputField)->Text();
    if (typed.empty()) return;
    // When no number can be read, the player is told that there is nobody of that kind. Friends
    // and the player's own number are sorted out next, so the server is asked only about others.
    const std::optional<int32_t> SearchID = ReadInteger<int32_t>(typed);
    if (!SearchID)
        MessageBox::Tell(SessionText::NoSuchPlayer);
    else if (FriendContainer::GetInstance().HasSameRidInContainer(*SearchID))
        MessageBox::Tell(FriendTexts::friendAlready);
    else if (*SearchID == Models().PlayerPM()->uid)
        MessageBox::Tell(FriendTexts::ownNumber);
    else
        QueryPlayerByUId(*SearchID);
}

void FriendSearchPanel::AskToAdd() {
    // The uid is copied before the box opens, so the request goes to the player who was shown,
    // even if another result has taken his place by the time of the answer.
    const int32_t shown = FriendContainer::GetInstance().GetSearchResult()->GetUniqueID();
    MessageBox::Show(MessageBox::notice, SessionText::FriendRequestSent, EMsgBtnType::Confirm,
                     {this, [this, shown] { SendRequestTo(shown); }});
}

void FriendSearchPanel::SendRequestTo(int32_t uid) {
    AddInvitation(uid);
    FriendContainer::GetInstance().ClearSearchResult();
    EventManager::instance().BroadCast(EventID::EVT_ADD_FRINED_THROUGH_SEARCH);
    // Clearing the result raises no event, so the view has to be redrawn from here; it then finds
    // none and hides.
    SetSeachResult();
}

void FriendSearchPanel::SetSeachResult() {
    const Shared<varno::Friend>& found = FriendContainer::GetInstance().GetSearchResult();
    Widget(EWidget::Contain)->SetActive(found != nullptr);
    if (found) view->Refress(*found);
}

} // namespace varno
