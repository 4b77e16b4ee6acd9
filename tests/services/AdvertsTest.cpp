#include "services/AdmobCtrl.h"

#include "core/events/EventManager.h"
#include "engine/play/Play.h"
#include "engine/time/Time.h"
#include "services/outside/AdvertService.h"
#include "services/outside/VideoCard.h"

#include "services/Reports.h"
#include "support/Frames.h"
#include "support/Windows.h"

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using testing::ElementsAre;

struct Adverts : testing::Test, Trackable, TestWindows {
    Adverts() {
        EventManager::instance().RegisterListener(EventID::WaferGacya_AdvEnd, this, [this] { ++rewards; });
        ads.advGetType = pb::ADV_FREETITAN_TICKET;
    }
    void WaitForVideo() {
        for (int32_t i = 0; i < 6000 && !ads.IsRewardVideoReady(); ++i) RunFor(0.1);
    }
    // In seconds.
    static double WaitForFailure() {
        // Each look empties the whole record, so other reports that arrive while this waits are
        // gone afterwards.
        const double from = Time::RealNow();
        while (TakeReports("analytics: AdFailLoad").empty() && Time::RealNow() < from + 600) RunFor(0.25, 0.25);
        return Time::RealNow() - from;
    }

    AdvertStandIn& service = AdvertService::Use();
    AdmobCtrl& ads = AdmobCtrl::instance();
    int32_t rewards = 0;
};

TEST_F(Adverts, AVideoPlaysAsSoonAsItIsOfferedAndPaysAtItsEnd) {
    WaitForVideo();
    ads.PlayRewardVideo();
    RunFor(4.5);
    EXPECT_EQ(rewards, 0);
    RunFor(1);
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(FindScreen<VideoCard>());
    EXPECT_THAT(TakeReports("analytics: "), ElementsAre("AdPlayRewardVideo", "AdRewardWaferGacya", "AdClose"));
    EXPECT_TRUE(ads.IsRewardVideoReady()) << "the next one was loaded meanwhile";
}

TEST_F(Adverts, OneThatIsMissingOrSkippedPaysNothing) {
    ads.PlayRewardVideo();
    WaitForVideo();
    ads.PlayRewardVideo();
    RunFor(1);
    Play::Click("VideoCard/SkipBtn");
    RunFor(6);
    EXPECT_EQ(rewards, 0);
    EXPECT_THAT(TakeReports("analytics: "), ElementsAre("AdNotReady", "AdPlayRewardVideo", "AdClose"));
}

TEST_F(Adverts, FailedLoadsAreRepeatedEverMoreRarelyUntilOneSucceeds) {
    service.failsToLoad = true;
    // This failure only marks the start, as each later wait is measured from the failure before
    // it. The delays are 5 times the square of the attempt: 5, 20, 45, up to 500 for the tenth,
    // where they stay instead of reaching 605.
    WaitForFailure();
    // Two polls come on top of each delay.
    for (const int32_t delay : {5, 20, 45, 80, 125, 180, 245, 320, 405, 500, 500}) {
        EXPECT_NEAR(WaitForFailure(), delay + 2, 1);
    }
    service.failsToLoad = false;
    WaitForVideo();
    // Set while a video is ready, so that the load after it fails. The delay of 5 then shows that
    // a success resets the count.
    service.failsToLoad = true;
    ads.PlayRewardVideo();
    WaitForFailure();
    EXPECT_NEAR(WaitForFailure(), 5 + 2, 1);
}

} // namespace
