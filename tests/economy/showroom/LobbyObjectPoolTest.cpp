/*
 * Takes handles out of the pool and gives them back in awkward orders: twice, after the object has
 * died, and after the pool was cleared. A released object is only switched off, and the next get
 * for the same key hands it out again.
 */
#include "economy/showroom/LobbyObjectPool.h"

#include "app/Install.h"
#include "engine/base/Faults.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(LobbyObjectPool, TakesBackOnlyItsOwnLivingObjectsAndEachOnce) {
    InstallRooms();
    LobbyObjectPool& pool = LobbyObjectPool::instance();
    const auto get = [&] { return pool.GetGameObject(7, "Widgets/Box"); };
    const auto release = [&](Shared<LobbyObjectPool::GHandle> handle) { pool.ReleaseGameObject(handle); };
    engine::Faults::Expect("No/Such/Thing");
    EXPECT_FALSE(pool.GetGameObject(7, "No/Such/Thing"));

    const auto first = get(), second = get();
    EXPECT_EQ(first->uid, 100000);
    EXPECT_NE(first->obj, second->obj);

    release(first);
    // If the second release counted, the two gets below would share one handle.
    release(first);
    EXPECT_FALSE(first->obj->Active());
    EXPECT_EQ(get(), first);
    EXPECT_TRUE(first->obj->Active());
    EXPECT_NE(get(), first);

    release(second);
    second->obj->Destroy();
    // Lets the destruction take place before the pool is asked again.
    RunFor(0.1);
    EXPECT_TRUE(get()->obj);

    pool.Clear();
    get();
    // Clear made the pool forget this handle, so it stays active and is not handed out.
    release(first);
    EXPECT_TRUE(first->obj->Active());
    EXPECT_NE(get(), first);
}

} // namespace
} // namespace varno
