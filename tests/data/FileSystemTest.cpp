/*
 * Checks path handling, byte masking, digests, encryption and file operations. The first tests
 * work on memory alone; the later ones use a temporary folder that the fixture makes and removes.
 * That fixture also collects what the failure callback and the log receive, so the tests can tell
 * an operation that fails quietly from one that is reported. Missing files, empty files and
 * impossible paths are answered differently, and callers depend on which is which.
 */
#include "data/FileSystem.h"

#include "core/Engine.h"
#include "engine/base/Log.h"
#include "support/Hex.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <set>

using namespace varno;

TEST(FileSystem, PathsAreCutAndJoined) {
    EXPECT_EQ(FileSystem::CombinePath("a", "b"), "a/b");
    // At most one slash is dropped on each side of the joint, which is why //b keeps one of its
    // own and gives a//b. An empty second part still leaves the slash after the first.
    EXPECT_EQ(FileSystem::CombinePath("a/", "/b"), "a/b");
    EXPECT_EQ(FileSystem::CombinePath("", "b"), "b");
    EXPECT_EQ(FileSystem::CombinePath("a", ""), "a/");
    EXPECT_EQ(FileSystem::CombinePath("a", "//b"), "a//b");
    const std::string_view parts[] = {"a", "b", "/c"};
    EXPECT_EQ(FileSystem::CombinePaths(parts), "a/b/c");
    EXPECT_EQ(FileSystem::CombinePaths({parts, 1}), "a/");
    EXPECT_EQ(FileSystem::CombinePaths({}), "");

    EXPECT_EQ(FileSystem::GetFullName("a/b/c.flat"), "c.flat");
    // A slash at the very start does not count as the end of a directory.
    EXPECT_EQ(FileSystem::GetFullName("/name"), "/name");
    EXPECT_EQ(FileSystem::GetFullName("dir/"), "");
    EXPECT_EQ(FileSystem::GetFullDirectory("a/b/c.flat"), "a/b");

    EXPECT_EQ(FileSystem::EraseExtension("c.flat"), "c");
    EXPECT_EQ(FileSystem::EraseExtension(".hidden"), ".hidden");
    // The cut is at the last dot of the whole path, even one in a directory name. A dot at the
    // very start does not count.
    EXPECT_EQ(FileSystem::EraseExtension("dir.old/file"), "dir");
    EXPECT_EQ(FileSystem::GetExtension("a/b.bytes"), ".bytes");
    EXPECT_EQ(FileSystem::GetExtension("file."), "");
    EXPECT_EQ(FileSystem::GetExtension(".hidden"), "");
}

TEST(FileSystem, TheMaskRepeatsAndComesOffAgain) {
    uint8_t data[20] = {1, 2, 3};
    FileSystem::EasyCrypt(data);
    EXPECT_NE(data[0], 1);
    // The mask is 16 bytes long and applied with XOR, so bytes 0 and 16 meet the same mask byte.
    // They held 1 and 0 and still differ by exactly that 1. Applying the mask twice gives the data
    // back.
    EXPECT_EQ(data[16], data[0] ^ 1);
    FileSystem::EasyCrypt(data);
    EXPECT_EQ(data[0], 1);
    EXPECT_EQ(data[19], 0);
}

TEST(FileSystem, ScrambledBytesComeBack) {
    std::set<uint8_t> scrambled;
    // The counter is an int because a uint8_t would wrap from 255 to 0 and never end the loop.
    for (int byte = 0; byte < 256; ++byte) {
        const uint8_t encoded = FileSystem::Encode(static_cast<uint8_t>(byte));
        EXPECT_EQ(FileSystem::Decode(encoded), byte);
        scrambled.insert(encoded);
    }
    // 256 different results mean that no two bytes share a code; otherwise Decode could not
    // restore both.
    EXPECT_EQ(scrambled.size(), 256u);
    EXPECT_NE(FileSystem::Encode('!'), '!');
}

TEST(FileSystem, DigestsAndCiphersAreThePublishedOnes) {
    EXPECT_EQ(FileSystem::GetMD5("abc"), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(FileSystem::GetMD5(""), "D41D8CD98F00B204E9800998ECF8427E");

    // Made with the openssl command.
    const std::span<const uint8_t> bytes = AsBytes("sixteen letters!more");
    const std::string_view key = "0123456789abcdef", vector = "fedcba9876543210";
    const std::vector<uint8_t> encrypted = FileSystem::AESEncrypt(bytes, key, vector).value();
    EXPECT_EQ(ToHex(encrypted), "F2 88 E6 BE D7 FD BE BB D3 4B 34 BD 14 9C 9B D8 "
                                "E3 BC 12 DF D3 99 F7 E9 A4 D8 28 0D C7 C6 6F B6");
    EXPECT_THAT(FileSystem::AESDecrypt(encrypted, key, vector).value(), testing::ElementsAreArray(bytes));

    // A wrong key, a length that is not a multiple of 16, an empty key, a short vector and empty
    // input all give an empty result and do not throw.
    EXPECT_FALSE(FileSystem::AESDecrypt(encrypted, "another key here", vector));
    EXPECT_FALSE(FileSystem::AESDecrypt(std::span(encrypted).first(20), key, vector));
    EXPECT_FALSE(FileSystem::AESEncrypt(bytes, "", vector));
    EXPECT_FALSE(FileSystem::AESEncrypt(bytes, key, "short"));
    EXPECT_FALSE(FileSystem::AESEncrypt({}, key, vector));
}

namespace {

class Files : public testing::Test {
protected:
    Files() {
        std::filesystem::create_directory(folder);
        // The callback is static and shared by all file operations, so each fixture installs its
        // own.
        FileSystem::s_delegateOnOperateFileFail = [this](const std::string& path,
                                                         FileSystem::eFileOperation operation) {
            failures.emplace_back(path, operation);
        };
    }
    ~Files() override { std::filesystem::remove_all(folder); }

    // The process id keeps test processes that run at the same time out of each other's folder.
    // Members are initialized before the constructor's body, which already needs this path.
    const std::string folder = testing::TempDir() + "file_system_" + std::to_string(getpid()) + "/";
    std::vector<std::pair<std::string, FileSystem::eFileOperation>> failures;
    LogCapture log;
};

} // namespace

TEST_F(Files, WriteReadAndDelete) {
    const std::vector<uint8_t> data = {1, 2, 3, 4, 5};
    const std::string file = folder + "a/b.bin";
    ASSERT_TRUE(FileSystem::CreateDirectory(folder + "a/c"));
    ASSERT_TRUE(FileSystem::WriteFile(file, data));
    EXPECT_EQ(FileSystem::ReadFile(file), data);
    EXPECT_EQ(FileSystem::GetFileLength(file), 5);
    EXPECT_EQ(FileSystem::GetFileMd5(file), FileSystem::GetMD5(data));
    EXPECT_EQ(FileSystem::GetFileMd5(folder + "none"), "");

    // The 3 is an offset into the data and the 2 a length: 4 and 5 land at the start of the file,
    // which is not shortened. Offset 4 with length 2 would reach past the five bytes and throws.
    ASSERT_TRUE(FileSystem::WriteFile(file, data, 3, 2));
    EXPECT_EQ(FileSystem::ReadFile(file), std::vector<uint8_t>({4, 5, 3, 4, 5})) << "the rest of the file stays";
    EXPECT_THROW(FileSystem::WriteFile(file, data, 4, 2), GameError);

    FileSystem::CopyFile(file, folder + "a/copy.txt");
    const std::string filters[] = {".txt", "/c"};
    // The first list names file endings and the second directory endings. What matches is removed,
    // so copy.txt and a/c go while b.bin stays. Without lists everything goes.
    EXPECT_TRUE(FileSystem::ClearDirectory(folder + "a", {filters, 1}, {filters + 1, 1}));
    EXPECT_FALSE(FileSystem::IsFileExist(folder + "a/copy.txt"));
    EXPECT_FALSE(FileSystem::IsDirectoryExist(folder + "a/c"));
    EXPECT_TRUE(FileSystem::IsFileExist(file));
    EXPECT_TRUE(FileSystem::ClearDirectory(folder));
    EXPECT_FALSE(FileSystem::IsFileExist(file));
    EXPECT_FALSE(FileSystem::ClearDirectory(folder + "none"));

    // What is not there needs no deleting and reads as nothing, without a word.
    EXPECT_TRUE(FileSystem::DeleteFile(file) && FileSystem::DeleteDirectory(folder + "a"));
    EXPECT_FALSE(FileSystem::ReadFile(file));
    EXPECT_EQ(FileSystem::GetFileLength(file), 0);
    EXPECT_TRUE(failures.empty() && log.Lines().empty());
}

TEST_F(Files, FailuresAreReported) {
    using enum FileSystem::eFileOperation;
    EXPECT_FALSE(FileSystem::WriteFile(folder + "none/file", std::vector<uint8_t>{1}));
    EXPECT_TRUE(FileSystem::WriteFile(folder + "empty", {}));
    // Writing nothing succeeds, but reading the empty file back counts as a failure, so a caller
    // never gets an empty buffer.
    EXPECT_FALSE(FileSystem::ReadFile(folder + "empty")) << "an empty file is a failure to read";
    // A directory cannot be made below something that is a file.
    EXPECT_FALSE(FileSystem::CreateDirectory(folder + "empty/a"));
    // CopyFile throws and does not go through the failure callback, which is why it is absent from
    // the list below.
    EXPECT_THROW(FileSystem::CopyFile(folder + "none", folder + "b"), std::filesystem::filesystem_error);
    EXPECT_THAT(failures, testing::ElementsAre(testing::Pair(folder + "none/file", E_WriteFile),
                                               testing::Pair(folder + "empty", E_ReadFile),
                                               testing::Pair(folder + "empty/a", E_CreateDirectory)));
    // Three failures reached the callback, but the empty file is not logged here.
    EXPECT_EQ(log.Count(Log::Level::Error), 2u) << "whoever wanted the empty file says what it was for";
}
