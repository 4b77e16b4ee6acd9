/*
 * Checks the offer of a supply before a titan match and the money paid for videos. The supply
 * tests go from the lobby's buttons through AdvNoSupplyPanel or AdvSupplyPanel into the search for
 * a match, and the server's terms are changed in Account() and told. The video tests set the type
 * of reward, play the video and compare the money that the client then holds.
 */
#include "core/events/EventManager.h"
#include "economy/spare/AdvNoSupplyProcessClip.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "support/InLobby.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

using SupplyOffer = InLobby;

TEST_F(SupplyOffer, HasNoVideoWhenTheServerGivesNothingForOne) {
    // Changes a copy of the terms and puts it back whole before telling it.
    pb::AdvDataDTO terms = *Account().adverts->advData;
    terms.set_supplytoggle(false);
    Account().adverts->advData = terms;
    Account().adverts.Tell();
    Play(R"(wait 5
            touch TitanBtn
            expect no BtnFree
            touch BtnBuy
            wait until AdvSupplyPanel
            expect no BtnFree)");
}

TEST_F(SupplyOffer, StartsTheModeThatItWasAskedFor) {
    // Solo is asked for first and its panel closed, so a mode left over from it would show as the
    // wrong search.
    Play(R"(touch VarNoBtn
            touch SoloBtn
            touch AdvNoSupplyPanel/Close
            touch QuadraBtn
            touch BtnBuy
            wait until touchable AdvSupplyPanel/BtnFight
            touch AdvSupplyPanel/BtnFight
            wait until MatchRoot/Quadra
            touch MatchRoot/CancelBtn
            expect SoloBtn/Supply
            touch 50%,50%
            expect VarNoBtn/Supply)");
    Account().player->advSupplyRId = 0;
    Account().player.Tell();
    Play(R"(wait until VarNoBtn/NoSupply
            expect no AdvSupplyPanel)");
}

TEST_F(SupplyOffer, AsALobbyStepIsForTheTitanModeThatTheLobbyHas) {
    SequenceProcess process;
    process.Register<AdvNoSupplyProcessClip>();
    // The step hears of one titan mode while the lobby offers another, and the search must be for
    // the lobby's.
    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, pb::TITAN_STRONGHOLD);
    process.Start();
    Play(R"(touch "Start without"
            wait until MatchRoot/Robot)");
    EXPECT_EQ(Account().search->fightMode, pb::TITAN_TEAM);
}

TEST_F(SupplyOffer, NamesTheSupplyAndHowManyThereAre) {
    for (const auto& [rid, name] : {std::pair(56003, "Rook*1"), {56002, "First-aid kit*2"}}) {
        Account().player->advSupplyRId = rid;
        Account().player.Tell();
        Play("touch VarNoBtn \n wait until touchable SoloBtn/Supply \n touch SoloBtn/Supply");
        // The last two touches lead back to the lobby, where the next round starts.
        Play(std::string("expect \"") + name + "\" in AdvSupplyPanel \n touch AdvSupplyPanel/Close \n touch 50%,50%");
    }
}

TEST_F(SupplyOffer, EndsWhenOneThatWasAskedForBeforeHasCome) {
    // The slow messages let the second panel open before the supply asked for in the first has
    // come. When it arrives, the panel without a supply must give way.
    Play(R"(wait 3
            let messages take 0.5
            touch TitanBtn/NoSupply
            touch "Draw a boost"
            touch TitanBtn
            expect AdvNoSupplyPanel
            wait until AdvSupplyPanel
            expect no AdvNoSupplyPanel)");
}

using Video = InLobby;

TEST_F(Video, PaysItsMoneyButNotAgainAtOnce) {
    // Sets the type of reward directly, as no panel is opened that would do it.
    const auto watch = [](pb::AdvRewardType type) {
        Play("wait 5");
        AdmobCtrl::instance().advGetType = type;
        AdmobCtrl::instance().PlayRewardVideo();
        Play("wait until SkipBtn \n wait until no SkipBtn \n wait 0.5");
    };
    // Worked out before the first video, because the reward changes cash2.
    const int32_t paid = Account().player->cash2 + Account().adverts->advData->count();
    watch(pb::ADV_REWARD_NONE);
    EXPECT_EQ(Models().PlayerPM()->cash2, paid);
    // The second video ends in a notice, and the money stays at the same sum.
    watch(pb::ADV_REWARD_NONE);
    Play("touch \"OK\"");
    EXPECT_EQ(Models().PlayerPM()->cash2, paid);

    // A reward of another kind is paid in spite of the wait: 70 more, after which the field reads
    // -1 for used up.
    Account().player->advFightRewardCash2 = 70;
    watch(pb::ADV_TITAN_FIGHT_END_REWARD);
    EXPECT_EQ(Models().PlayerPM()->cash2, paid + 70);
    EXPECT_EQ(Models().PlayerPM()->advFightRewardCash2, -1);
}

} // namespace
} // namespace varno
