/*
 * Writes a small tree of files into a temporary folder, makes its inner folder the content folder,
 * and checks what can be read by name. A text comes back byte for byte, while names that are no
 * file inside that folder give no value at all. The folder has to be set before the first read.
 */
#include "engine/platform/Content.h"

#include <gtest/gtest.h>

#include <fstream>

namespace engine {
namespace {

namespace fs = std::filesystem;

TEST(Content, IsReadWholeAndOnlyFromItsFolder) {
    const fs::path above = fs::path(testing::TempDir()) / ("content" + std::to_string(getpid()));
    fs::create_directories(above / "inside/deeper");
    std::ofstream(above / "secret") << "not for the game";
    // The length of 12 is given because the text holds a zero byte, at which a plain literal would
    // end.
    std::ofstream(above / "inside/deeper/text", std::ios::binary) << std::string("two\r\nlines\0.", 12);
    std::ofstream(above / "inside/empty");
    Content::SetFolder(above / "inside");

    EXPECT_EQ(Content::ReadText("deeper/text"), std::string("two\r\nlines\0.", 12));
    // An empty file is a found text of no length, unlike a missing one.
    EXPECT_EQ(Content::ReadText("empty"), "");
    const std::string absolute = (above / "secret").string();
    for (const char* name : {"", "missing", "deeper", "../secret", "deeper/../../secret", absolute.c_str()}) {
        EXPECT_FALSE(Content::ReadText(name)) << name;
    }
    fs::remove_all(above);
}

} // namespace
} // namespace engine
