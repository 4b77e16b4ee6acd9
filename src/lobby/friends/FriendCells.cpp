/*
 * Fills the rows of the friends' window and turns their buttons into requests. A friend's row
 * keeps the whole entry, because its controls are worked out again on every frame from the entry
 * and the team; a row of somebody who asks keeps only his uid.
 */
#include "lobby/friends/FriendCells.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/time/Time.h"
#include "lobby/friends/FriendComponent.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/friends/FriendTexts.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/FriendRequests.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(FriendAllOrDeleteCell, UICellTemp) {}
DESCRIBE(FriendAddCell, UICellTemp) {}

void FriendAllOrDeleteCell::SetUIObject() {
    view = AddWidget<FriendComponent>(EWidget::Friend);
    OnClick(EWidget::Invite, [this] { FriendRootPanel::InviteToTeam(entry->GetUniqueID()); });
    OnClick(EWidget::Delete, &FriendAllOrDeleteCell::DeleteFriend);
}

void FriendAllOrDeleteCell::SetCell(const ListItem& item) {
    entry = item.Record<varno::Friend>();
    view->Refress(*entry);
    ShowControls();
}

// A note runs out by the clock and the team changes without the row being filled again, so the
// controls are checked each frame. A row not filled yet has no entry.
void FriendAllOrDeleteCell::OnFrame() {
    if (entry) ShowControls();
}

// Invite and its text exclude each other. Being in the team goes before a timed note: with a note
// until 100 the text stands at 99, and at 100 the button is back. While friends are being deleted
// neither is shown, and a team mate has no Delete button.
void FriendAllOrDeleteCell::ShowControls() {
    const bool inTeam = TeamMateContainer::GetInstance().HasSameRidInContainer(entry->GetUniqueID());
    const bool deletes = entry->friendOpera == FriendOperation::Delete;
    const bool invites = !deletes && (entry->state == FriendState::online || entry->state == FriendState::bussy);
    const int32_t note = inTeam ? FriendTexts::inTeam : Time::Now() < entry->note.until ? entry->note.textId : 0;
    Widget(EWidget::Delete)->SetActive(deletes && !inTeam);
    Widget(EWidget::Invite)->SetActive(invites && note == 0);
    const Ref<LocalizationText> inviteText = Widget<LocalizationText>(EWidget::InviteText);
    inviteText->Object().SetActive(invites && note != 0);
    // As this runs each frame, the text is set only when its id changes.
    if (inviteText->Id() != note) inviteText->SetId(note);
}

// The cell may show somebody else by the time of the answer.
void FriendAllOrDeleteCell::DeleteFriend() {
    MessageBox::Show(MessageBox::notice, FriendTexts::reallyDelete, EMsgBtnType::Yes,
                     {this, [uid = entry->GetUniqueID()] { RemoveFriend(uid); }}, EMsgBtnType::No, {});
}

void FriendAddCell::SetUIObject() {
    view = AddWidget<FriendComponent>(EWidget::Friend);
    OnClick(EWidget::Refuse, [this] { RemoveInvitation(uid); });
    OnClick(EWidget::Confirm, [this] {
        AddFriend(uid);
        EventManager::instance().BroadCast(EventID::EVT_ADD_FRIEND_FROM_OTHERS_REQUEST);
    });
}

void FriendAddCell::SetCell(const ListItem& item) {
    const Shared<varno::Friend> request = item.Record<varno::Friend>();
    uid = request->GetUniqueID();
    view->Refress(*request);
}

} // namespace varno
