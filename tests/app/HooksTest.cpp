#include "core/Hooks.h"

#include "app/Install.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace varno;

// Hooks whose room is not built yet. Who fills one takes it out.
const std::vector<std::string_view> waitingHooks = {
    "AddWaferAttrInfo",   //
    "AddWaferStaticInfo", //
    "CreateDailyTime",    //
    "DestroyDailyTime",   //
    "HideChipIcon",       //
    "InitUpgradeQueue",   //
    "SendAdvUpgrade",     //
    "ShowChipIcon",       //
    "UpdateDailyTime",    //
};

TEST(Hooks, AllAreFilledButThoseStillWaiting) {
    InstallRooms();
    const std::vector<std::string_view> unfilled = HookBase::Unfilled();
    for (std::string_view name : unfilled) {
        EXPECT_EQ(std::ranges::count(waitingHooks, name), 1) << "nobody fills " << name;
    }
    for (std::string_view name : waitingHooks) {
        EXPECT_EQ(std::ranges::count(unfilled, name), 1) << name << " waits no longer: take it off the list";
    }
}

} // namespace
