#include <gtest/gtest.h>

#include <string>
#include <vector>

// See core/EventManager.h. Programs that test the rooms below have no event bus.
namespace varno {
[[gnu::weak]] std::vector<std::string> TakeMixedEvents();
}

namespace {
struct MixedEventsFail : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        for (const std::string& event : varno::TakeMixedEvents())
            ADD_FAILURE() << "an event with two lists of arguments: " << event;
    }
};
} // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    if (varno::TakeMixedEvents) testing::UnitTest::GetInstance()->listeners().Append(new MixedEventsFail);
    return RUN_ALL_TESTS();
}
