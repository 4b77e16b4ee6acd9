// The bus finds listeners by number and trusts the id for their arguments: two ids of one number would corrupt memory.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <string>

namespace {

TEST(EventIds, NoneIsDeclaredTwice) {
    const std::regex declaration(R"(^\s*BUS_EVENT\((\d+), (\w+))");
    std::map<int, std::string> byNumber{{0, "None"}};
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        if (!entry.is_regular_file()) continue;
        std::ifstream in(entry.path());
        for (std::string line; std::getline(in, line);) {
            std::smatch match;
            if (line.find("BUS_EVENT") == line.npos || !std::regex_search(line, match, declaration)) continue;
            const auto [first, isNew] = byNumber.emplace(std::stoi(match[1]), match[2]);
            EXPECT_TRUE(isNew) << match[2] << " has the number of " << first->second;
            EXPECT_TRUE(names.insert(match[2]).second) << match[2] << " is declared twice";
        }
    }
    EXPECT_TRUE(names.contains("Battle_Start") && names.contains("TeamMateChange"));
}

} // namespace
