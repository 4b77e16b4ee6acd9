/*
 * Checks three pieces behind the game's motions: the cache that turns layer, group and state into
 * an animator hash, the pool that lends out play contexts, and the pickup state. The tests have no
 * common fixture; each sets up what it needs.
 */
#include "battle/spare/JovPickupState.h"
#include "battle/spare/JovPlayAnimContext.h"
#include "engine/animation/AnimatorController.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

TEST(SpareMotions, AreFoundByLayerGroupAndName) {
    using Layer = EAnimLayer1;
    using Group = EAnimLayer2;
    using State = EAnimLayer3;
    int32_t known = 0;
    for (int32_t layer = 0; layer < int32_t(Layer::Count); ++layer) {
        for (int32_t group = 0; group < int32_t(Group::Count); ++group) {
            for (int32_t state = 0; state < int32_t(State::Count); ++state)
                known += AnimatorHashCache::GetAnimHash(Layer(layer), Group(group), State(state)) != -1;
        }
    }
    // The cache answers -1 for a combination without a motion, so a motion added or lost changes
    // this count.
    EXPECT_EQ(known, 45);
    EXPECT_EQ(AnimatorHashCache::GetAnimHash(Layer::UpperBody, Group::SniperRifle, State::Unequip),
              AnimatorHash("UpperBody.SniperRifle.Unequip"));
    EXPECT_EQ(AnimatorHashCache::GetAnimHash(Layer::Base, Group::SniperRifle, State::Unequip), -1);
}

TEST(SpareMotions, GoBackToThePoolAsTheyCame) {
    auto* motion = SmartReferencePool::Fetch<JovPlayAnimContext>(1);
    motion->animLayer2 = EAnimLayer2::Swim;
    motion->playLength = 2;
    // The checks below read through the same pointer after the release, which relies on the pool
    // keeping the object.
    PoolHandleExtension::Release(motion);
    EXPECT_EQ(motion->animLayer2, EAnimLayer2::Movement);
    EXPECT_EQ(motion->playLength, -1);
}

TEST(SpareMotions, PickingUpEndsAsSoonAsItBegins) {
    LogCapture log;
    auto& pickup = GameObject::Create("pilot").Add<JovPickupState>();
    // Stop comes back with or without the wish; only the log tells whether a pickup took place.
    EXPECT_EQ(pickup.UpdateState(0.1f, nullptr), JovEntityState::ESubState::Stop);
    EXPECT_FALSE(log.Contains("PickUp")) << "not without a wish";
    pickup.SetWillStart(true);
    EXPECT_EQ(pickup.UpdateState(0.1f, nullptr), JovEntityState::ESubState::Stop);
    EXPECT_TRUE(log.Contains("PickUp"));
}

} // namespace
