#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/UserFiles.h"
#include "engine/platform/WebPage.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace engine {
namespace {

namespace fs = std::filesystem;

// A folder that is gone after the case, with nothing in it yet.
struct Folder {
    fs::path path = fs::temp_directory_path() / ("varno-files-" + std::to_string(getpid()));
    Folder() { UserFiles::SetFolder(path); }
    ~Folder() { fs::remove_all(path); }
    size_t FileCount() const {
        return fs::exists(path) ? static_cast<size_t>(std::distance(fs::directory_iterator(path), {})) : 0;
    }
};

TEST(UserFiles, HaveAFolderWithoutAHomeAndWithoutATemporaryOne) {
    unsetenv("XDG_DATA_HOME");
    unsetenv("HOME");
    setenv("TMPDIR", "/no/such/folder", 1);
    EXPECT_EQ(UserFiles::Folder(), "/tmp/varno");
}

TEST(Preferences, OutliveTheProgramOnceFlushed) {
    Folder folder;
    EXPECT_EQ(Preferences::GetInt("Quality", 3), 3);
    Preferences::SetInt("Quality", -2147483647 - 1);
    Preferences::SetFloat("Speed", 0.1f);
    Preferences::SetFloat("Whole", 5);
    Preferences::SetString("Name", "Zoë \"\n{0}");
    Preferences::SetString("", "");
    Preferences::Flush();
    Preferences::SetInt("Late", 1);
    Preferences::Reload();

    EXPECT_EQ(Preferences::GetInt("Quality"), -2147483647 - 1);
    EXPECT_EQ(Preferences::GetFloat("Speed"), 0.1f);
    EXPECT_EQ(Preferences::GetFloat("Whole"), 5) << "stays a float";
    EXPECT_EQ(Preferences::GetString("Name"), "Zoë \"\n{0}");
    EXPECT_TRUE(Preferences::Has(""));
    EXPECT_FALSE(Preferences::Has("Late"));
    EXPECT_EQ(Preferences::GetInt("Speed", 7), 7) << "of another kind";
    EXPECT_EQ(Preferences::GetString("Quality", "none"), "none");

    Preferences::Delete("Quality");
    Preferences::FlushBeside();
    Preferences::SetInt("Next", 4);
    Preferences::FlushBeside();
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("Quality"));
    EXPECT_EQ(Preferences::GetInt("Next"), 4);
    EXPECT_TRUE(Preferences::Has("Speed"));

    Preferences::DeleteAll();
    Loop::Pause(true);
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("Speed"));
}

TEST(Preferences, AreOnlyWrittenWhenSomethingChanged) {
    Folder folder;
    Preferences::Flush();
    Preferences::Delete("nothing");
    Preferences::DeleteAll();
    Preferences::Flush();
    EXPECT_EQ(folder.FileCount(), 0u);
    Preferences::SetInt("Quality", 1);
    Preferences::Flush();
    EXPECT_EQ(folder.FileCount(), 1u) << "and nothing else is left behind";
    fs::remove_all(folder.path);
    Preferences::SetInt("Quality", 1);
    Preferences::Flush();
    EXPECT_EQ(folder.FileCount(), 0u);
}

TEST(Preferences, StartFreshWhenTheirFileIsDamaged) {
    Folder folder;
    fs::create_directories(folder.path);
    for (const char* damage : {"", "{\"Quality\": 1", "[1, 2]", "\xFF\x00\x01"}) {
        std::ofstream(folder.path / "preferences.json") << damage;
        LogCapture log;
        Preferences::Reload();
        EXPECT_EQ(Preferences::GetInt("Quality", 3), 3);
        EXPECT_EQ(log.Count(Log::Level::Warning), 1u);
        EXPECT_TRUE(fs::exists(folder.path / "preferences.json.damaged"));
    }
    // What is merely strange costs its own key only.
    std::ofstream(folder.path / "preferences.json") << R"({"Big": 99999999999, "List": [1], "None": null, "Good": 2})";
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("Big") || Preferences::Has("List") || Preferences::Has("None"));
    EXPECT_EQ(Preferences::GetInt("Good"), 2);
}

TEST(Preferences, TryAgainWhenTheDiskRefuses) {
    Folder folder;
    std::ofstream(folder.path) << "a file where the folder should be";
    LogCapture log;
    Preferences::SetInt("Quality", 1);
    Preferences::FlushBeside();
    Preferences::Flush();
    EXPECT_EQ(log.Count(Log::Level::Warning), 1u);
    fs::remove(folder.path);
    Preferences::Flush();
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Quality"), 1);
}

TEST(Device, KeepsItsId) {
    Folder folder;
    LogCapture log;
    const std::string id = ThisDevice().uniqueId;
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(UserFiles::Read("device"), id);
    Preferences::SetInt("Quality", 1);
    Preferences::DeleteAll();
    Preferences::Flush();
    EXPECT_EQ(UserFiles::Read("device"), id) << "a guest who resets the settings keeps the account";
    EXPECT_TRUE(log.Lines().empty());

    EXPECT_FALSE(ThisDevice().model.empty());
    EXPECT_GT(ThisDevice().memory, 0);
    EXPECT_GT(ThisDevice().cores, 0);
    ThisDevice().network();
}

struct KeptDevice : testing::TestWithParam<std::string> {};

TEST_P(KeptDevice, TakesWhatIsAnIdAndPutsAsideWhatIsNone) {
    Folder folder;
    UserFiles::Write("device", GetParam());
    LogCapture log;
    const std::string id = ThisDevice().uniqueId;
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(id.find_first_not_of("0123456789abcdef"), id.npos);
    const bool isId = GetParam().starts_with("0123456789");
    EXPECT_EQ(GetParam().starts_with(id), isId);
    EXPECT_EQ(fs::exists(folder.path / "device.damaged"), !isId);
    EXPECT_EQ(UserFiles::Read("device"), isId ? GetParam() : id);
    EXPECT_TRUE(ThisDevice().keepsId);
}

INSTANTIATE_TEST_SUITE_P(, KeptDevice,
                         testing::Values("0123456789abcdef0123456789abcdef\r\n", std::string(32, '\0'), "",
                                         "012345\n789abcdef0123456789abcdef0"));

TEST(Device, KnowsThatItKeepsNothing) {
    Folder folder;
    std::ofstream(folder.path) << "a file where the folder should be";
    LogCapture log;
    EXPECT_EQ(ThisDevice().uniqueId.size(), 32u);
    EXPECT_FALSE(ThisDevice().keepsId);
}

TEST(WebPage, OpensNothingButPagesAndTheStore) {
    std::vector<std::string> opened;
    WebPage::SetOpener([&](const std::string& address) { opened.push_back(address); });
    const std::vector<std::string> good = {"http://a.example/?x=1", "HTTPS://a.example", "market://details?id=a"};
    for (const std::string& address : good) EXPECT_TRUE(WebPage::Open(address));
    LogCapture log;
    const std::vector<std::string> bad = {"",          "http:",   "file:///etc/passwd", "javascript://%0Aalert(1)",
                                          "$(reboot)", "-option", " http://a.example",  "mailto:a@a.example"};
    for (const std::string& address : bad) EXPECT_FALSE(WebPage::Open(address)) << address;
    EXPECT_EQ(opened, good);
    EXPECT_EQ(log.Count(Log::Level::Warning), bad.size());
}

} // namespace
} // namespace engine
