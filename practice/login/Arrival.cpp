/*
 * Answers the client's requests for single pieces of its account: game status, zone status,
 * adverts and reward mail. The handlers read nothing from the payload and change nothing; each
 * tells a field again through the model that holds it.
 */
#include "practice/Account.h"
#include "practice/Lessons.h"

#include "varno_channels_generated.h"

namespace practice {

void LearnArrival(GameServer& server) {
    server.On(fb::VarnoChannel::E_FETCH_PLAYER_GAME_STATUS, [&server](Client& client, const std::string&) {
        auto& player = server.AccountOf(client).player;
        player.Tell(player->status);
    });
    server.On(fb::VarnoChannel::E_FETCH_ZONE_STATUS, [&server](Client& client, const std::string&) {
        auto& player = server.AccountOf(client).player;
        player.Tell(player->zoneStatus);
    });
    server.On(fb::VarnoChannel::E_FETCH_ADV_DATA, [&server](Client& client, const std::string&) {
        auto& adverts = server.AccountOf(client).adverts;
        adverts.Tell(adverts->advData);
    });
    // One request, two answers: the mail data and the mails not yet gained are told separately.
    server.On(fb::VarnoChannel::E_FETCH_REWARD_MAIL_DATA, [&server](Client& client, const std::string&) {
        auto& mail = server.AccountOf(client).mail;
        mail.Tell(mail->rewardMailData);
        mail.Tell(mail->notGainedRewardMails);
    });
}

} // namespace practice
