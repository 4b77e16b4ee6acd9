/*
 * Checks the bytes of three small protocol frames and lets a component that tests itself run for a
 * single frame, judging it by the number of lines it logs.
 */
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "net/spare/ProtocolHelper.h"
#include "net/spare/TestMagicData.h"
#include "support/Frames.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre;

TEST(ProtocolHelper, WritesItsFramesOrNothing) {
    // Nine bytes are just enough for the echo of "ä": seven in front and two of UTF-8. The eight
    // letters of "too long" would need fifteen.
    std::array<uint8_t, 9> buffer{};
    const auto written = [&](size_t length) { return std::span(buffer).first(length); };
    EXPECT_THAT(written(ProtocolHelper::Pack_Login_Req("", buffer)), ElementsAre(135, 1, 0, 0, 0, 0, 0));
    // The number goes out with its lowest byte first.
    EXPECT_THAT(written(ProtocolHelper::Pack_Login_Ack(0x01020304, buffer)), ElementsAre(135, 2, 0, 4, 3, 2, 1));
    EXPECT_THAT(written(ProtocolHelper::Pack_Echo("ä", buffer)), ElementsAre(135, 3, 0, 2, 0, 0, 0, 0xC3, 0xA4));
    EXPECT_THROW(ProtocolHelper::Pack_Echo("too long", buffer), GameError);
}

TEST(TestMagicData, EveryRoundHolds) {
    const LogCapture log;
    GameObject::Create("probe").Add<TestMagicData>();
    Loop::Frame(0);
    EXPECT_EQ(log.Lines().size(), 10'000u);
}

} // namespace
} // namespace varno
