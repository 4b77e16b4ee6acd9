// Holds the floors of the house: a room includes only rooms that stand before it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <string>

namespace {

namespace fs = std::filesystem;

// Rooms on one floor may include each other. The same list, with what lives in each, is in docs/architecture.md.
const std::map<std::string, int> floors = {
    {"engine", 0},    {"core", 1},       {"protocol", 2},    {"data", 3},     {"ui", 4},    {"net/link", 5},
    {"net/spare", 6}, {"proxymodel", 7}, {"net/session", 8}, {"services", 9}, {"game", 10}, {"battle", 10},
    {"view", 10},     {"hud", 11},       {"lobby", 12},      {"economy", 12}, {"app", 13},
};

// Takes the first folder of the path as the room. Under "net" the second folder belongs to the
// name, so "net/link/Socket.h" gives "net/link". A file lying directly in "net", an unknown folder
// or a bare header such as "string" gives an empty string.
std::string RoomOf(const std::string& path) {
    size_t first = path.find('/');
    if (first == std::string::npos) return "";
    std::string room = path.substr(0, first);
    if (room == "net") room = path.substr(0, path.find('/', first + 1));
    return floors.contains(room) ? room : "";
}

TEST(Floors, RoomsIncludeOnlyWhatStandsBelow) {
    const std::regex include(R"rx(^\s*#\s*include\s*["<]([^">]+))rx");
    int read = 0;
    for (const auto& entry : fs::recursive_directory_iterator("src")) {
        std::string extension = entry.path().extension();
        if (extension != ".cpp" && extension != ".h") continue;
        std::string file = fs::relative(entry.path(), "src").generic_string();
        std::string room = RoomOf(file);
        // Stops the test at once, because floors.at would throw on an empty room further down.
        ASSERT_FALSE(room.empty()) << file << " stands in no room of the house";
        std::ifstream in(entry.path());
        int number = 0;
        for (std::string line; std::getline(in, line);) {
            ++number;
            std::smatch match;
            if (!std::regex_search(line, match, include)) continue;
            EXPECT_FALSE(match.str(1).starts_with("samples/")) << file << ":" << number << " leans on the samples";
            std::string used = RoomOf(match[1]);
            // An empty room here means a library header or one named without its folder, and
            // neither is judged.
            if (used.empty() || used == room) continue;
            // Equal floors pass: "game" may include "battle", both 10, but "view" at 10 may not
            // include "hud" at 11.
            EXPECT_LE(floors.at(used), floors.at(room)) << file << ":" << number << " includes " << match[1];
        }
        ++read;
    }
    // Without this, a tree with no sources would pass.
    EXPECT_GT(read, 0);
}

} // namespace
