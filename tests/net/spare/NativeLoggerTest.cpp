#include "net/spare/NativeLogger.h"

#include "engine/base/Errors.h"
#include "libraries/StandIns.h"
#include "net/spare/NativeLibrary.h"

#include <gmock/gmock.h>

#include <filesystem>

#include <unistd.h>

namespace varno {
namespace {

using engine::GameError;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(NativeLibrary, SaysWhatIsMissing) {
    EXPECT_THAT([] { NativeLibrary("nowhere").Call("begin"); },
                ThrowsMessage<GameError>(HasSubstr("libnowhere.so cannot be loaded")));
    EXPECT_THAT([] { NativeLibrary("recorder").Call("rec_rewind"); },
                ThrowsMessage<GameError>(HasSubstr("has no entry point rec_rewind")));
}

TEST(NativeLogger, MakesTheFolderAndHandsThePathOnAsItIs) {
    // The process number keeps test runs that go on at the same time out of each other's folder.
    const std::string folder = testing::TempDir() + "recorded" + std::to_string(getpid());
    // The empty path is turned down before the recorder is asked to create anything, while
    // "forbidden" gets as far as the recorder.
    EXPECT_FALSE(NativeLogger::Create(""));
    EXPECT_FALSE(NativeLogger::Create("forbidden"));
    const auto logger = NativeLogger::Create(folder + "\\logs\\match");
    ASSERT_TRUE(logger);
    logger->Log("one");
    logger->Log("");
    logger->Close();
    logger->Log("too late");
    logger->LogSeq(1);
    // The empty text and both calls after Close leave no trace here.
    EXPECT_THAT(RecorderCalls(), ElementsAre("initialize", "create forbidden", "create " + folder + "\\logs\\match",
                                             "data one", "close 3"));
    // Two entries, the folder and `logs`: backslashes separate folders when these are made, though
    // the recorder gets the path unchanged.
    EXPECT_EQ(std::filesystem::remove_all(folder), 2u);
}

TEST(NativeLogger, ValuesKeepTheirTypesAndARecordAlwaysEnds) {
    NativeLogger logger("match");
    RecorderCalls().clear();
    // The empty text and the nameless priority 99 write nothing, so sixteen values give fourteen
    // entries. A bool goes out as a byte, and the quaternion's first argument comes last in its
    // text.
    logger.LogSeq(uint8_t{7}, true, "", int8_t{-1}, int16_t{-2}, uint16_t{65535}, -3, 4u, int64_t{-1} << 40,
                  uint64_t{1} << 63, 0.5f, engine::Vec3(1, 2, 3), engine::Quat(1, 0, 0, 0),
                  PacketPriority::HIGH_PRIORITY, PacketPriority(99), std::string("text"));
    EXPECT_THAT(RecorderCalls(),
                ElementsAre("begin", "byte 7", "byte 1", "sbyte -1", "short -2", "ushort 65535", "int -3", "uint 4",
                            "long -1099511627776", "ulong 9223372036854775808", "string 0.5", "string (1,2,3)",
                            "string (0,0,0,1)", "string HIGH_PRIORITY", "string text", "end"));

    RecorderCalls().clear();
    // The text one character over the limit throws and the 2 after it is not written, but the
    // record that was begun is still closed.
    EXPECT_THROW(logger.LogSeq(1, std::string(NativeLogger::longestText + 1, 'x'), 2), GameError);
    EXPECT_THAT(RecorderCalls(), ElementsAre("begin", "int 1", "end"));
}

} // namespace
} // namespace varno
