/*
 * Follows a smoke grenade from the hand to its effect, and a grenade item from the hand to the
 * ground and back into stock. The tests judge by what the physics finds near a place on a given
 * layer, so they notice a collider that is missing as well as one that was left behind.
 */
#include "battle/projectile/grenade/JovBaseGrenade.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Physics.h"

#include "support/InMatch.h"

namespace varno {
namespace {

struct Grenades : InMatch {
    static constexpr int32_t smoke = 19003;

    void SetUp() override {
        InMatch::SetUp();
        BoardThePlane();
        Land();
    }
    static bool IsNear(const char* layer, Vec3 place, float radius) {
        return !Physics::FindInSphere(place, radius, Layers::Mask({layer})).empty();
    }
};

TEST_F(Grenades, SmokeBlocksALockForItsTime) {
    Play("give the player 19003 \n wait 0.5 \n strike g \n wait 1.5 \n hold mouse-left for 0.5 \n wait 1");
    const Vec3 here = Host().cachedTrans()->Position();
    // Thrown but not yet burst: nothing may block a lock before the smoke is there.
    EXPECT_FALSE(IsNear("BlockLock", here, 40));
    Play("wait until heard \"Battle/smoke\" \n wait 1");
    EXPECT_TRUE(IsNear("BlockLock", here, 40));
    Play("wait 15");
    EXPECT_FALSE(IsNear("BlockLock", here, 40));
}

TEST_F(Grenades, OneThatWasInAHandCanBeFoundOnTheGroundThoughItsModelWasLost) {
    ItemDataManager& items = ItemDataManager::instance();
    const Vec3 place(100, 400, 100);
    for (const bool modelIsLost : {false, true}) {
        const Ref<ItemEntity> grenade = items.GetFromRecycleRid(smoke);
        grenade->PickUp(Host());
        EXPECT_EQ(grenade->mWrapper->Object().Parent(), Host().entityAttachPoint().GetAttachPoint(E_RIGHTHAND));
        if (modelIsLost) grenade->mWrapper->Object().Destroy();
        Play("wait 0.1");
        grenade->Drop(place);
        // Drop alone does not make it something to pick up; that comes with the next call, which
        // gives it a uid and a place.
        EXPECT_FALSE(IsNear("PickableItem", place, 1));

        // The same item must come back from the stock rather than a new one. In the second round
        // its model was destroyed, so it needs another to be found.
        EXPECT_EQ(items.GetFromRecycleRid(smoke, 777, 1, place), grenade);
        EXPECT_TRUE(IsNear("PickableItem", place, 1));
        EXPECT_EQ(grenade->mWrapper->uid, 777);
        // Given back so that the next round and later users find the stock as it was.
        items.RecycleRid(grenade);
    }
}

} // namespace
} // namespace varno
