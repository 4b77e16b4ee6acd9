#include "net/session/CheckPing.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace {

using Zones = InLobby;

TEST_F(Zones, AChosenZoneOutlastsTheNextMeasurement) {
    Play(R"(touch ServerRoot
            wait 2
            touch "Asia Pacific"
            touch changeBtn)");
    EXPECT_EQ(CheckPing::instance().meFastZone, pb::US);
    Play("touch ChooseSeverPanel/CloseBtn \n touch ServerRoot \n wait 2");
    EXPECT_EQ(CheckPing::instance().meFastZone, pb::US);
}

TEST_F(Zones, TheZonesAreAskedForEachSecondUntilTheyCome) {
    int32_t asked = 0;
    Practice::Server().On(fb::VarnoChannel::E_FETCH_ZONE_STATUS, [&asked](practice::Client&, const std::string&) {
        if (++asked == 3) Account().player.Tell(Account().player->zoneStatus);
    });
    Play("touch ServerRoot \n wait 6 \n expect \"Central Europe\"");
    EXPECT_EQ(asked, 3);
}

} // namespace
