/*
 * Checks the screen center and small helpers for signs, list access and maps searched by value.
 */
#include "core/values/CommonExtension.h"
#include "core/values/GlobalDefine.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(GlobalDefine, TheCenterFollowsTheScreen) {
    TheScreen().size = {800, 450};
    EXPECT_EQ(GlobalDefine::ScreenCenter(), Vec2(400, 225));
}

TEST(CommonExtension, HelpsWithSignsListsAndMaps) {
    EXPECT_EQ(WithSign(-3, true), 3);
    EXPECT_EQ(WithSign(3, false), -3);
    // Zero keeps the sign too, as -0.0, which a plain comparison with 0 would not show.
    EXPECT_TRUE(std::signbit(WithSign(0, false)));

    std::vector<int> list{7};
    EXPECT_EQ(*TryGetValue(list, 0), 7);
    EXPECT_FALSE(TryGetValue(list, 1));
    EXPECT_FALSE(TryGetValue(list, -1));

    OrderedMap<int, std::string> map{{3, "a"}, {1, "b"}, {2, "b"}};
    // Entries are searched in insertion order; RemoveValue likewise takes out just the first
    // match.
    EXPECT_EQ(*TryGetKey(map, "b"), 1);
    RemoveValue(map, "b");
    EXPECT_EQ(*TryGetKey(map, "b"), 2);
    RemoveValue(map, "none");
    EXPECT_EQ(map.Count(), 2u);
}
