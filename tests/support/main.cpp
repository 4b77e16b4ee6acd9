#include "engine/base/Faults.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>
#include <vector>

// Programs that test the lower rooms have no packed content.
namespace varno {
[[gnu::weak]] void InstallData(); // see data/Install.h
} // namespace varno

namespace {
struct FaultsFail : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        for (const std::string& fault : engine::Faults::TakeAtEnd()) ADD_FAILURE() << "fault: " << fault;
    }
};

// Every case runs in a process of its own, and none finds what a player or another case keeps on this machine.
struct OwnUserData {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("varno-test-" + std::to_string(getpid()));
    OwnUserData() {
        std::filesystem::remove_all(folder);
        setenv("XDG_DATA_HOME", folder.c_str(), 1);
    }
    ~OwnUserData() { std::filesystem::remove_all(folder); }
};
} // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FaultsFail);
    OwnUserData userData;
    if (varno::InstallData && !GTEST_FLAG_GET(list_tests)) varno::InstallData();
    return RUN_ALL_TESTS();
}
