// Match after match in one process. `tools/endure.sh matches` asks for a hundred.
#include "engine/base/LogRecord.h"
#include "services/outside/StandIns.h"

#include "support/Census.h"
#include "support/InMatch.h"

#include <gmock/gmock.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>

namespace varno {
namespace {

struct ManyMatches : InMatch {
    // With a new level the lobby would have more to show.
    static void StayANovice() { Account().player->exp = 0; }

    static bool Holds(const std::string& fact) {
        std::istringstream script("wait until " + fact + " within 2");
        return !engine::Script::Run(script, "the test");
    }

    static void PlayBattleRoyale(const std::string& mode) {
        StayANovice();
        Play("queue the player for " + mode + R"(
              wait until touchable ParrachuteBtn/Btn within 60
              play tests/journeys/steps/land.play
              give the player 13001
              let a marksman stand 8 ahead
              wait 2
              touch ShootBtn for 0.5
              kill the player
              wait until touchable SettlementPanel/ReturnBtn
              touch SettlementPanel/ReturnBtn
              wait until touchable QuadraBtn within 20)");
    }
    static void PlayTitanMatch(const std::string& mode) {
        StayANovice();
        Play("queue the player for " + mode + R"(
              wait until touchable BattleInfo/Btn within 60
              let the bots hunt
              fill the titan energy
              wait 1
              touch TitanRoot/TitanBtn
              wait until touchable CameraBtn
              wait 2
              let the time left be 1
              wait until TitanSettlementPanel within 20)");
        // A reward comes first, until he has earned all that he may.
        if (Holds("BattleRewardPop")) Play("touch BattleRewardPop/Close");
        Play("touch TitanSettlementPanel/ReturnBtn \n wait until touchable VarNoBtn within 30");
    }
    // One of each family, in so many modes by turns.
    static void PlayPair(int32_t number, int32_t modes) {
        PlayBattleRoyale(std::array{"squad", "solo", "duo"}.at(number % modes));
        PlayTitanMatch(std::array{"strongholds", "titan teams", "titan solo"}.at(number % modes));
    }

    // Without what is kept only for tests.
    static int64_t KilobytesInUse() {
        engine::LogRecord::ForgetLines();
        StandIns::Record().clear();
        Client().heard = std::vector<practice::Message>();
        return static_cast<int64_t>(__sanitizer_get_current_allocated_bytes() / 1024);
    }
};

TEST_F(ManyMatches, LeaveMemoryObjectsAndListenersFlat) {
    const char* wish = std::getenv("VARNO_MATCHES");
    const int32_t pairs = wish ? std::stoi(wish) / 2 : 2;
    const int32_t modes = wish ? 3 : 1;
    std::optional<Census> first;
    int64_t firstKilobytes = 0;
    for (int32_t played = 1; played <= pairs && !HasFailure(); ++played) {
        PlayPair(played, modes);
        const Census census = Census::Take();
        const int64_t kilobytes = KilobytesInUse();
        fmt::print("after {} matches: {} KB, {} objects, {} listeners\n", 2 * played, kilobytes, census.Sum("objects"),
                   census.Sum("listeners"));
        // Until then each mode has brought what stays.
        if (played == modes) first = census, firstKilobytes = kilobytes;
        if (!first) continue;
        // Lists and pools keep the room that their fullest moment took, also that of the places where sounds come from.
        const std::string soundPlaces = "objects in SoundManagerEx";
        EXPECT_THAT(census.GrowthSince(*first), testing::Each(testing::StartsWith(soundPlaces)));
        EXPECT_LT(census.Sum(soundPlaces), 32u);
        constexpr int64_t leeway = 1024;
        EXPECT_LT(kilobytes - firstKilobytes, leeway);
    }
}

} // namespace
} // namespace varno

#endif
