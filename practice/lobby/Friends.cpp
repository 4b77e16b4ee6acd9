/*
 * Keeps the friend lists and invitations of the accounts and answers requests about them. An
 * invitation is stored with the player who is asked, under the uid of the asker; accepting it
 * turns it into two friend records, one on either side, so adding and dropping come in pairs of
 * calls. Handlers change the model first and then call Tell. Presence is not worked out on
 * request: ShowPresence compares it with what the records hold when the server is stirred.
 */
#include "practice/lobby/Friends.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/lobby/MadeUpPlayers.h"

#include "practice/lobby/Queue.h"
#include "protocol/ParseMessage.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

// Makes one side of a friendship, so callers run it twice with the accounts swapped. The
// invitation goes too, which clears both when two players had asked each other. The status keeps
// its default until ShowPresence fills it.
void AddFriend(Account& account, Account& other) {
    const int32_t uid = other.player->uid;
    account.friends->invitation.Remove(uid);
    account.friends->friends[uid] = MakeShared<SNSFriendPM>(SNSFriendPM{.uid = uid, .data = PortraitOf(other)});
    account.friends.Tell();
}

void AskToBeFriends(Account& asker, Account& asked) {
    const int32_t uid = asker.player->uid;
    if (&asker == &asked || asked.friends->friends.Get(uid)) return;
    // A made-up player is not asked: both sides become friends at once.
    if (IsMadeUp(asked)) {
        AddFriend(asker, asked);
        AddFriend(asked, asker);
    } else {
        // Kept by the asker's uid, so asking again replaces the old invitation instead of adding a
        // second.
        asked.friends->invitation[uid] = MakeShared<SNSInvitationPM>(SNSInvitationPM{uid, PortraitOf(asker)});
        asked.friends.Tell();
    }
}

void AcceptFriend(Account& account, Account& asker) {
    // AddFriend removes the invitation, so accepting a second time stops here.
    if (!account.friends->invitation.Contains(asker.player->uid)) return;
    AddFriend(account, asker);
    AddFriend(asker, account);
}

void DropFriend(Account& account, Account& other) {
    account.friends->friends.Remove(other.player->uid);
    account.friends.Tell();
}

void AnswerSearch(GameServer& server, Client& client, const std::string& payload) {
    pb::QueryPlayerByUIdParam param;
    if (!ParseMessage(payload, param)) return;
    Account* found = server.FindPlayer(param.playeruid());
    pb::QueryPlayerByUIdAck reply;
    // A uid of -1 says that nobody was found, and the portrait stays unset.
    reply.set_playeruid(found ? param.playeruid() : -1);
    if (found) *reply.mutable_portrait() = PortraitOf(*found);
    client.Send(fb::VarnoChannel::E_QUERY_PLAYER_BY_UID, reply);
}

fb::PlayerSNSStatus PresenceOf(GameServer& server, Account& account) {
    // A made-up player counts as present without a connection.
    if (!server.IsConnected(account.player->uid) && !IsMadeUp(account)) return fb::PlayerSNSStatus::OFFLINE;
    return IsInLobby(account) ? fb::PlayerSNSStatus::ONLINE : fb::PlayerSNSStatus::BUSY;
}

void ShowPresence(GameServer& server) {
    for (const auto& [userId, account] : server.Accounts()) {
        for (const auto& [uid, record] : account->friends->friends) {
            Account* other = server.FindPlayer(uid);
            if (!other) continue;
            pb::SNSFriendStatusDTO status;
            status.set_status(static_cast<int32_t>(PresenceOf(server, *other)));
            // Without this test every stir would send the lists again, changed or not.
            if (status.status() == record->status->status()) continue;
            record->status = status;
            account->friends.Tell();
        }
    }
}

// For the requests that name another player, and are ignored when there is none.
template<class Param>
void OnRequestAbout(GameServer& server, ChannelId channel, void (*answer)(Account&, Account& other)) {
    // The server is captured by reference and must outlive its handlers. A plain function pointer
    // is copied in, so the lambdas given for it cannot capture anything.
    OnRequest<Param>(server, channel, [&server, answer](Account& account, const Param& param) {
        if (Account* other = server.FindPlayer(param.playeruid())) answer(account, *other);
    });
}

} // namespace

pb::PlayerPortraitDTO PortraitOf(Account& account) {
    pb::PlayerPortraitDTO portrait;
    portrait.set_zone(account.player->zone);
    portrait.set_nation(account.player->nation);
    portrait.set_nickname(account.player->nickname);
    portrait.set_gender(account.player->gender);
    return portrait;
}

void LearnFriends(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_FETCH_SNS_DATA, [&](Client& client, Payload) { server.AccountOf(client).friends.ShowTo(client); });
    server.On(E_QUERY_PLAYER_BY_UID, [&](Client& client, Payload payload) { AnswerSearch(server, client, payload); });
    OnRequestAbout<pb::AddInvitationParam>(server, E_ADD_INVITATION, AskToBeFriends);
    OnRequestAbout<pb::AddFriendParam>(server, E_ADD_FRIEND, AcceptFriend);
    // Declining touches one side: the asker is not told.
    OnRequestAbout<pb::RemoveInvitationParam>(server, E_REMOVE_INVITATION, [](Account& account, Account& asker) {
        account.friends->invitation.Remove(asker.player->uid);
        account.friends.Tell();
    });
    OnRequestAbout<pb::RemoveFriendParam>(server, E_REMOVE_FRIEND, [](Account& account, Account& other) {
        DropFriend(account, other);
        DropFriend(other, account);
    });
    server.stirred.Add(&server, [&server] { ShowPresence(server); });
}

} // namespace practice
