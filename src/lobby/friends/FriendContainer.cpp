/*
 * Turns the social records of the model into the lists of friends and of requests, and tells the
 * lobby by events when they change. A change of the friends rebuilds all entries, a change of
 * status only updates those that exist, and both then sort the list and broadcast
 * FriendDataChange. Operation, notes and selection are not in the records, so a rebuild carries
 * them over. Invitations to a team pass through to TeamMateContainer.
 */
#include "lobby/friends/FriendContainer.h"

#include "core/events/StatisticsEvents.h"
#include "lobby/LobbyEvents.h"
#include "lobby/friends/UnreadFriends.h"
#include "lobby/team/TeamMateContainer.h"
#include "protocol/models/SNSDataPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

// Friends and requests start from this as well; only SNSFriendUpdate then adds state, operation
// and note.
Shared<Friend> Friend::Stranger(int32_t uid, const pb::PlayerPortraitDTO& portrait) {
    const auto entry = MakeShared<Friend>();
    entry->SetUniqueID(uid);
    entry->SetPortrait(portrait);
    return entry;
}

bool Friend::hasRedPoint() const { return UnreadFriends::instance().Contains(GetUniqueID()); }

void FriendContainer::InitContainer() {
    elementList = MakeShared<Friends>();
    ClearAllAddFriendList();
    // A second call without ClearConitainer between would otherwise leave the earlier
    // subscriptions beside the new ones.
    subscriptions.Clear();
    subscriptions.Follow(ProxyModelIndex::SNSDataPM_friends, this, [this] { rebuildFriends.Ask(); });
    subscriptions.Follow(ProxyModelIndex::SNSDataPM_invitation, this, [this] { rebuildRequests.Ask(); });
    subscriptions.Listen(ProxyModelIndex::SNSDataPM_friends_status, this, [this] { updateStatus.Ask(); });
    subscriptions.Listen(ProxyModelIndex::TeamPM_teamInvitationTrigger, this, &FriendContainer::TeamInvitate);
}

void FriendContainer::ClearConitainer() {
    subscriptions.Clear();
    ClearAllAddFriendList();
    TemplateForContainer::ClearConitainer();
}

void FriendContainer::InitFriendAndInvitaData() {
    SNSFriendUpdate();
    SNSInvitationUpdate();
}

void FriendContainer::TellFriends() const {
    // Those who listen may count on a list.
    EventManager::instance().BroadCast(EventID::FriendDataChange, elementList ? elementList : MakeShared<Friends>());
}

void FriendContainer::SNSFriendUpdate() {
    if (!elementList) elementList = MakeShared<Friends>();
    // The entries are made anew, so the old ones are held by uid until their notes are copied.
    // Without that a running note would vanish from the friend's row at the next update.
    OrderedMap<int32_t, Shared<Friend>> before;
    for (const Shared<Friend>& entry : *elementList) before.Add(entry->GetUniqueID(), entry);
    ClearAllElement();
    for (const auto& [uid, record] : Models().SNSDataPM()->friends) {
        const Shared<Friend> entry = Friend::Stranger(record->uid, *record->data);
        entry->state = FriendState(record->status->status());
        // The operation chosen for the window holds for new entries too, so a rebuild doesn't end
        // the deleting.
        entry->friendOpera = firop;
        if (const Shared<Friend>* old = before.Find(uid)) entry->note = (*old)->note;
        AddElement(entry);
    }
    // Sorting comes before the selection, which may fall back to the first of the list, and
    // listeners are told only when both are settled.
    SortContainer();
    SetChatSelect();
    TellFriends();
}

// The entries stay the same objects, so the selection and notes need no care here. A friend
// without a record keeps his last state.
void FriendContainer::SNSFriendStatusUpdate() {
    if (GetAllElementCount() == 0) return;
    for (const Shared<Friend>& entry : *elementList) {
        const Shared<SNSFriendPM> record = Models().SNSDataPM()->friends.Get(entry->GetUniqueID());
        if (record) entry->state = FriendState(record->status->status());
    }
    SortContainer();
    TellFriends();
}

void FriendContainer::SNSInvitationUpdate() {
    ClearAllAddFriendList();
    for (const auto& [uid, record] : Models().SNSDataPM()->invitation) {
        AddFriendInAddFriendList(Friend::Stranger(record->uid, *record->data));
        // This goes out once for each request, while InvitationDataChange follows once with the
        // full list.
        EventManager::instance().BroadCast(EventID::EVT_ADD_FRIEND_REQUEST);
    }
    EventManager::instance().BroadCast(EventID::InvitationDataChange, addFriendList);
}

void FriendContainer::TeamInvitate(const ProxyModelUpdateEvent& event) {
    const auto invitation = event.attachData.Get<pb::TeamInvitationDTO>();
    if (!invitation) return;
    const auto inviter = MakeShared<TeamPlayer>();
    inviter->SetUniqueID(invitation->whoinviteyou());
    inviter->SetPortrait(invitation->portrait());
    inviter->teamID = invitation->teamuid();
    TeamMateContainer::GetInstance().SetInvateMate(inviter);
}

// After a rebuild the selected entry is an old object, so its uid is looked up again. If that
// friend is gone, or nobody was selected, the first one is taken.
void FriendContainer::SetChatSelect() {
    if (GetAllElementCount() == 0) return;
    const Shared<Friend> same = selectedElement ? GetElementByRid(selectedElement->GetUniqueID()) : nullptr;
    selectedElement = same ? same : elementList->front();
    EventManager::instance().BroadCast(EventID::FriendChatSelect, selectedElement);
}

void FriendContainer::SetSelectedElement(const Shared<Friend>& element) {
    selectedElement = element;
    // The whole list is announced, since the rows show which friend is selected.
    TellFriends();
}

// Gives -1, 0 or 1, by state first and then by uid, so friends of equal state keep a fixed order:
// uids 7 and 9 give 0 - 1 = -1, and 7 comes first.
int32_t FriendContainer::GetComparer(const Friend& t1, const Friend& t2) const {
    const auto place = [](const Friend& entry) {
        // A state that we don't know comes last, even one below 0.
        return std::pair(static_cast<uint32_t>(entry.state), entry.GetUniqueID());
    };
    return (place(t1) > place(t2)) - (place(t1) < place(t2));
}

void FriendContainer::SetAllElementOperation(FriendOperation operation) {
    // Kept even when there is no list yet, as SNSFriendUpdate gives it to the entries it makes.
    firop = operation;
    if (!elementList) return;
    for (const Shared<Friend>& entry : *elementList) entry->friendOpera = operation;
}

// No list counts as nothing unread.
bool FriendContainer::isAllNotRedPoint() const {
    return !elementList || std::ranges::none_of(*elementList, &Friend::hasRedPoint);
}

int32_t FriendContainer::GetOnlineNum() const {
    // Whoever isn't offline counts, so a friend who is bussy does too.
    const auto isThere = [](const auto& entry) { return entry->state != FriendState::offline; };
    return elementList ? static_cast<int32_t>(std::ranges::count_if(*elementList, isThere)) : 0;
}

void FriendContainer::SetSearchFriend(const Shared<Friend>& found) {
    // With None the row shows no mark of state for the one found.
    found->state = FriendState::None;
    searchFriend = found;
    EventManager::instance().BroadCast(EventID::QueryAFriend);
}

} // namespace varno
