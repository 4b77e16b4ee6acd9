#pragma once

#include "practice/Model.h"
#include "protocol/models/All.h"

namespace practice {

// All that the server keeps for one player, to be mirrored by the player's client. It outlives the connection.
struct Account {
    // What the player is and has.
    Model<PlayerPM> player;
    Model<PilotPM> pilot;
    Model<LevelUpStationPM> levelUpStation;

    // The lobby.
    Model<TeamPM> team;
    Model<SNSDataPM> friends;
    Model<ChatPM> chat;
    Model<MailDataPM> mail;
    Model<LeaderboardSystemPM> leaderboards;
    Model<ShopPM> shop;
    Model<TFxShopPM> titanShops;
    Model<ChestPM> chests;
    Model<AdvPM> adverts;
    Model<GameSystemPM> announcements;

    // The match: what is looked for, and what only he gets to know of the one that runs.
    Model<MatchScenePM> search;
    Model<FightPlayerPM> fightPlayer;

    // How the last request went.
    Model<duskmoray::GameSystemPM> result;

    // What no client is shown.
    int64_t levelUpEnd = 0;                                       // UTC ticks
    OrderedMap<int32_t, Whole<pb::ChatHistoryDTO>> conversations; // by friend
    int32_t lastDay = 0;                                          // on which he was here, since 1970
    int32_t monthCardEnd = 0;                                     // the first day without it
    int32_t monthCardPaid = 0;                                    // the first day whose gold is not put aside yet
    int32_t weeklyEarnExp = 0;                                    // in matches
    int32_t lastUid = 60'000'000;

    // For something that he comes to own. It is no rid, and no other thing of his has had it.
    int32_t NewUid() { return ++lastUid; }
    // Until then it is empty.
    bool HasCharacter() { return !player->nickname.empty(); }
    // The models above, in their order.
    std::vector<ModelBase*> Models();
};

// With a character, and something of everything. In samples/.
std::shared_ptr<Account> SampleAccount(int32_t userId);

} // namespace practice
