/*
 * Fills the parts of an account that the lobby shows: team, friends, chat, mail, leaderboards,
 * shops and adverts. AddLobby assigns most of them whole, writing messages as protobuf text and
 * records through ByKey. It takes the player's uid, name, nation and equipment from
 * account.player, which must be filled before.
 */
#include "practice/samples/Samples.h"

#include "practice/Words.h"
#include "practice/lobby/Chests.h"
#include "practice/lobby/Loadout.h"
#include "practice/lobby/Shop.h"

namespace practice {

namespace {

const char* const ines = "zone: 15 nation: 35002 nickname: 'Ines' gender: 1";
const char* const marlo = "zone: 15 nation: 35001 nickname: 'Marlo'";

pb::ChatDTO FirstLine() {
    // The parsed message is copied out, so that the line can still be changed. The sender's uid
    // 901 is the key of the friend in AddLobby, and both show the same nickname.
    pb::ChatDTO line = *Text<pb::ChatDTO>("chatType: WORLD fromWhoUId: 901 fromWho { nickname: 'Ines' }");
    line.set_msg(Worded(Words::SearchForATeam));
    return line;
}

pb::RewardMailsDTO FirstMails() {
    // The adjacent literals join into one text, and each mails block adds an element to the
    // repeated field, in this order.
    pb::RewardMailsDTO all = *Text<pb::RewardMailsDTO>(
        "mails { uid: 1 rid: 32001 attach { goods { rid: 36002 count: 500 } } effectTime: 3 overdueTime: 10080 }"
        "mails { uid: 2 rid: 32002 isTemplate: true"
        " attach { goods { rid: 36001 count: 50 } goods { rid: 75001 count: 2 } } }"
        "mails { uid: 3 rid: 32003 effectTime: 3000 }");
    // The place is an index from 0 and not a uid: place 2 is the mail with uid 3. The mail at
    // place 1, marked as a template, gets neither title nor content.
    const auto write = [&](int32_t place, Words title, Words content) {
        all.mutable_mails(place)->set_title(Worded(title));
        all.mutable_mails(place)->set_content(Worded(content));
    };
    write(0, Words::WelcomeTitle, Words::Welcome);
    write(2, Words::NewsTitle, Words::News);
    return all;
}

} // namespace

void AddLobby(Account& account) {
    const PlayerPM& player = *account.player.operator->();
    pb::TeamMemberDTO self;
    self.mutable_portrait()->set_nickname(player.nickname);
    self.mutable_portrait()->set_nation(player.nation);
    // The player is both the leader and the only member, so the two uids must agree.
    account.team = TeamPM{
        .uid = -1,
        .leader = player.uid,
        .member =
            ByKey<TeamMemberPM>({{player.uid, self, false, player.equipHat, player.equipBackpack, player.equipAgent}}),
    };
    account.friends = SNSDataPM{
        .friends = ByKey<SNSFriendPM>({{901, pb::SNSFriendStatusDTO(), Text<pb::PlayerPortraitDTO>(ines)}}),
        .invitation = ByKey<SNSInvitationPM>({{902, Text<pb::PlayerPortraitDTO>(marlo)}}),
    };
    account.chat = ChatPM{.chatLobby = FirstLine()};
    // These numbers are kept in step by hand: one mail and one unread, and the uids 1, 2 and 3
    // that FirstMails gives its mails.
    account.mail = MailDataPM{
        .mails = ByKey<MailPM>({{1, 0, Text<pb::MailDTO>("rid: 32001 isTemplate: true")}}),
        .unread = 1,
        .rewardMailDataMD5 = Text<pb::RewardMails_MD5_DTO>("md5: '1'"),
        .rewardMailData = FirstMails(),
        .notGainedRewardMails = Text<pb::NotGainRewardMailsDTO>("notGainRewardMails: [1, 2, 3]"),
    };
    // Nobody hears of a board that is added later. Its rows come when they are asked for.
    for (int32_t type = pb::LeaderboardType_SOLO_WIN; type <= pb::LeaderboardType_TITAN_SCORE; ++type) {
        // Each type has ten keys to itself: type 2 starts from 20 and type 3 from 30, so boards do
        // not collide while sections stay below ten.
        const int32_t key = type * 10 + pb::Section1;
        account.leaderboards->leaderboards[key] =
            MakeShared<LeaderboardPM>(key, Text<pb::Leaderboard_MD5_DTO>("md5: '1'"));
    }

    account.shop = ShopPM{
        .rechargeDataMD5 = Text<pb::RechargeItems_MD5_DTO>("md5: '1'"),
        .rechargeData = Text<pb::RechargeItemsDTO>(
            "items { rid: 31001 gameMoney { cashType: 36001 count: 100 } realMoney: 0.99 }"
            "items { rid: 31002 gameMoney { cashType: 36001 count: 600 } realMoney: 4.99 }"
            "items { rid: 31003 gameMoney { cashType: 36001 count: 1300 } realMoney: 9.99 }"),
    };
    // The assignment above replaces the shop whole, so whatever these calls add to it has to come
    // after.
    StockTitanShops(account);
    StockShop(account);
    StockChests(account);
    account.adverts = AdvPM{
        .advData = Text<pb::AdvDataDTO>(
            "toggle: true interval: 60 cashType: 36002 count: 50 dailyLimit: 5 supplyToggle: true"),
    };
}

} // namespace practice
