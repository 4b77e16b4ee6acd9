/*
 * Checks which titan is offered for a trial, and how that offer behaves as a step on the way back
 * to the lobby. The first test calls the choice alone with a table of titans. The others go
 * through a SequenceProcess, where the step may hold up what follows, and through the trial page
 * with its video.
 */
#include "core/events/EventManager.h"
#include "economy/shop/model/TitanItem.h"
#include "economy/shop/titans/TitanTrialOffer.h"
#include "economy/spare/TitanAdvGetProcessClip.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "support/InLobby.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

// The titan of the last match is offered if it has a video but no try left. If it has neither, the
// shop is suggested, provided another titan has a try. After the default titan or no match, a
// titan with a try comes before one with only a video, and the default one is not offered. An
// unknown last titan, such as 9, gives nothing.
TEST(TitanTrialOffer, FollowsTheLastMatchThenTriesThenVideos) {
    using enum TitanTrialOffer::FreeBtnType;
    struct Held {
        int32_t tries = 0, videos = 0;
    };
    // Titan 1 is the default one. All weigh 0, so that of two the later is drawn.
    const struct {
        Held titans[3];
        std::optional<int32_t> last;
        // 0 stands for no offer, so a row that ends after the last match expects none.
        int32_t offered = 0;
        TitanTrialOffer::FreeBtnType button = AdvGet;
    } cases[] = {
        {{{}, {0, 1}, {1, 1}}, 2, 2, AdvGet},
        {{{}, {}, {1, 0}}, 2, 2, GotoShop},
        {{{}, {1, 1}, {0, 1}}, 2},
        {{{}, {}, {0, 1}}, 2},
        {{{}, {0, 1}, {0, 1}}, 9},
        {{{}, {1, 0}, {0, 1}}, 1, 2, EquipTitan},
        {{{}, {0, 1}, {0, 1}}, {}, 3, AdvGet},
        {{{1, 1}, {}, {}}, {}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        std::vector<Shared<TitanItem>> titans;
        for (const Held& held : each.titans) {
            titans.push_back(MakeShared<TitanItem>());
            // The size is taken after the push, so the ids run from 1 to 3.
            titans.back()->SetUniqueID(static_cast<int32_t>(titans.size()));
            titans.back()->freeAttemptCount = held.tries;
            titans.back()->freeAdvCount = held.videos;
        }
        const auto offer = TitanTrialOffer::Choose(titans, 1, each.last);
        EXPECT_EQ(offer ? offer->titan->GetUniqueID() : 0, each.offered);
        EXPECT_EQ(offer ? offer->btnType : AdvGet, each.button);
    }
}

using TitanTrial = InLobby;

TEST_F(TitanTrial, AsALobbyStepHoldsUpTheNextOnlyAfterATitanMatchAndOnce) {
    // Comes second in the process, so its count goes up only when the titan step has let go.
    struct Counting final : BaseProcessClip {
        explicit Counting(int& runs) : runs(runs) {}
        bool CanStart() override { return true; }
        void OnStartClip() override { ++runs; }
        int& runs;
    };
    int runs = 0;
    SequenceProcess process;
    process.Register<TitanAdvGetProcessClip>();
    process.Register<Counting>(runs);

    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, pb::SOLO);
    process.Start();
    EXPECT_EQ(runs, 1);

    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, pb::TITAN_STRONGHOLD);
    process.Start();
    EXPECT_EQ(runs, 1);
    Play("wait 0.5 \n touch TitanAdvGetPop/close");
    EXPECT_EQ(runs, 2);

    // The mode was used up by the start before, so without a new broadcast nothing is held up.
    process.Start();
    EXPECT_EQ(runs, 3);

    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, pb::TITAN_TEAM);
    process.Start();
    // Going back to the root must release the process just as closing the panel does, or the count
    // would stay at 3.
    ReturnPanelContainer::ForceReturnToRoot();
    EXPECT_EQ(runs, 4);
}

TEST_F(TitanTrial, DrawsNoChipWithItsVideo) {
    // The chip page is visited first, since a reward left set there would be counted when the
    // trial's video ends.
    Play(R"(touch ChipBtn
            touch ReturnBtn
            touch OutfitBtn
            touch TrialBtn
            wait 5
            touch BtnFree
            wait until SkipBtn
            wait until no SkipBtn
            wait 1)");
    EXPECT_EQ(Account().pilot->advRollChipCount, 0);
}

} // namespace
} // namespace varno
