#include "practice/lobby/Friends.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/lobby/MadeUpPlayers.h"

#include "protocol/ParseMessage.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

void AddFriend(Account& account, Account& other) {
    const int32_t uid = other.player->uid;
    account.friends->invitation.Remove(uid);
    account.friends->friends[uid] = MakeShared<SNSFriendPM>(SNSFriendPM{.uid = uid, .data = PortraitOf(other)});
    account.friends.Tell();
}

void AskToBeFriends(Account& asker, Account& asked) {
    const int32_t uid = asker.player->uid;
    if (&asker == &asked || asked.friends->friends.Get(uid)) return;
    if (IsMadeUp(asked)) {
        AddFriend(asker, asked);
        AddFriend(asked, asker);
    } else {
        asked.friends->invitation[uid] = MakeShared<SNSInvitationPM>(SNSInvitationPM{uid, PortraitOf(asker)});
        asked.friends.Tell();
    }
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
    server.On(E_ADD_INVITATION, [&](Client& client, Payload payload) {
        pb::AddInvitationParam param;
        Account* asked = ParseMessage(payload, param) ? server.FindPlayer(param.playeruid()) : nullptr;
        if (asked) AskToBeFriends(server.AccountOf(client), *asked);
    });
}

} // namespace practice
