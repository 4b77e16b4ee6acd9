/*
 * Checks that GLog writes nothing before its channel is enabled or after Destroy, so of five
 * messages two arrive, the red one wrapped in a color tag.
 */
#include "core/spare/GLog.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;
using engine::LogCapture;

TEST(GLog, IsSilentUntilSwitchedOn) {
    LogCapture log;
    GLog::Red("unseen");
    GLog::Error("unseen");
    GLog::EnableChannel(GLogChannel::GLC_Default, true);
    GLog::Red("seen");
    GLog::Error("seen");
    GLog::Destroy();
    GLog::Warning("unseen");
    ASSERT_EQ(log.Lines().size(), 2u);
    EXPECT_EQ(log.Lines()[0].text, "<color=red>seen</color>");
    EXPECT_EQ(log.Lines()[1].level, engine::Log::Level::Error);
}
