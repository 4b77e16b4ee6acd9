/*
 * Checks the client's list of friends against the records of the lobby. A test changes the records
 * through Set, which the client doesn't notice, and Told then sends them, lets the lobby run and
 * returns the uids in the list's order. So several changes can go out at once, and order, counts,
 * chosen friend and events are compared after each telling.
 */
#include "lobby/friends/FriendContainer.h"
#include "lobby/LobbyEvents.h"
#include "lobby/match/BareLobby.h"
#include "net/session/requests/FriendRequests.h"

namespace varno {
namespace {

using testing::ElementsAre;

struct FriendList : BareLobby {
    static FriendContainer& List() { return FriendContainer::GetInstance(); }

    void Set(int32_t uid, FriendState state) {
        pb::SNSFriendStatusDTO status;
        status.set_status(static_cast<int32_t>(state));
        // A reference to the slot in the map, so a new record is stored by the assignment below.
        // An existing one only gets another status.
        Shared<SNSFriendPM>& record = Me().friends->friends[uid];
        if (!record) record = MakeShared<SNSFriendPM>(SNSFriendPM{.uid = uid});
        record->status = status;
    }
    std::vector<int32_t> Told() {
        Me().friends.Tell();
        // Gives the client time to receive the records and build its list.
        RunOnline(0.3);
        std::vector<int32_t> uids;
        for (const Shared<Friend>& entry : *List().GetAllElement()) uids.push_back(entry->GetUniqueID());
        return uids;
    }
};

TEST_F(FriendList, IsInOrderOfPresenceAndKeepsTheChosenChat) {
    Me().friends->friends.Clear();
    Set(40, FriendState::online);
    Set(30, FriendState::online);
    Set(10, FriendState::bussy);
    Set(20, FriendState::offline);
    EXPECT_THAT(Told(), ElementsAre(30, 40, 10, 20));
    // The busy friend counts as online: 30, 40 and 10. Friends of equal presence stand in the
    // order of their uids.
    EXPECT_EQ(List().GetOnlineNum(), 3);

    List().SetSelectedElement(List().GetElementByRid(10));
    Set(30, FriendState::offline);
    EXPECT_THAT(Told(), ElementsAre(40, 10, 20, 30));
    EXPECT_EQ(List().GetOnlineNum(), 2);

    FetchSNSData();
    Told();
    // Compared with a fresh lookup, because the list may hold another object for the same friend
    // by now.
    EXPECT_EQ(List().GetSelectedElement(), List().GetElementByRid(10)) << "the new entry of the same friend";
    EXPECT_EQ(List().AddFriendListCount(), static_cast<int32_t>(Me().friends->invitation.Count()));

    Me().friends->friends.Remove(10);
    Told();
    // With the chosen friend gone, the choice goes to the first of the list.
    EXPECT_EQ(List().GetSelectedElement()->GetUniqueID(), 40);
}

TEST_F(FriendList, IsBuiltOnceHoweverManyComeAtATime) {
    // Gets changes from before out of the way, so that the handlers below count only what the test
    // does.
    Told();
    int32_t told = 0;
    subscriptions.Listen(EventID::FriendDataChange, this, [&] { ++told; });
    subscriptions.Listen(EventID::InvitationDataChange, this, [&] { ++told; });
    for (int32_t uid = 2000; uid < 3000; ++uid) {
        Set(uid, FriendState::online);
        Me().friends->invitation[uid] = MakeShared<SNSInvitationPM>(SNSInvitationPM{.uid = uid});
    }
    EXPECT_GT(Told().size(), 1000);
    // One event for a thousand friends and one for a thousand invitations.
    EXPECT_EQ(told, 2);
    for (int32_t uid = 2000; uid < 3000; ++uid) Set(uid, FriendState::offline);
    Told();
    // Only the friends have changed this time, so just one event is added.
    EXPECT_EQ(told, 3);
    EXPECT_EQ(List().GetElementByRid(2999)->state, FriendState::offline);
}

} // namespace
} // namespace varno
