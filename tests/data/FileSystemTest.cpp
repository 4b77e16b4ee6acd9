#include "data/FileSystem.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(FileSystem, PathsAreCutAndJoined) {
    EXPECT_EQ(FileSystem::CombinePath("a", "b"), "a/b");
    EXPECT_EQ(FileSystem::CombinePath("a/", "/b"), "a/b");
    EXPECT_EQ(FileSystem::CombinePath("", "b"), "b");
    EXPECT_EQ(FileSystem::CombinePath("a", ""), "a/");
    EXPECT_EQ(FileSystem::CombinePath("a", "//b"), "a//b");
    const std::string_view parts[] = {"a", "b", "/c"};
    EXPECT_EQ(FileSystem::CombinePaths(parts), "a/b/c");
    EXPECT_EQ(FileSystem::CombinePaths({parts, 1}), "a/");
    EXPECT_EQ(FileSystem::CombinePaths({}), "");

    EXPECT_EQ(FileSystem::GetFullName("a/b/c.flat"), "c.flat");
    EXPECT_EQ(FileSystem::GetFullName("/name"), "/name");
    EXPECT_EQ(FileSystem::GetFullName("dir/"), "");
    EXPECT_EQ(FileSystem::GetFullDirectory("a/b/c.flat"), "a/b");

    EXPECT_EQ(FileSystem::EraseExtension("c.flat"), "c");
    EXPECT_EQ(FileSystem::EraseExtension(".hidden"), ".hidden");
    EXPECT_EQ(FileSystem::EraseExtension("dir.old/file"), "dir");
    EXPECT_EQ(FileSystem::GetExtension("a/b.bytes"), ".bytes");
    EXPECT_EQ(FileSystem::GetExtension("file."), "");
    EXPECT_EQ(FileSystem::GetExtension(".hidden"), "");
}

TEST(FileSystem, TheMaskRepeatsAndComesOffAgain) {
    uint8_t data[20] = {1, 2, 3};
    FileSystem::EasyCrypt(data);
    EXPECT_NE(data[0], 1);
    EXPECT_EQ(data[16], data[0] ^ 1);
    FileSystem::EasyCrypt(data);
    EXPECT_EQ(data[0], 1);
    EXPECT_EQ(data[19], 0);
}
