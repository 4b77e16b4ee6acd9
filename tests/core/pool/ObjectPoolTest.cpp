/*
 * Follows copies of one original through the pool: Instantiate lends a free copy or makes one,
 * Destroy takes it back, switches it off and hangs it under the pool's own object. Reserve makes
 * free copies ahead, and ReleaseAll lets go of those there are. The tests compare addresses to
 * tell a reused copy from a new one, and let time run where objects end later.
 */
#include "core/pool/ObjectPool.h"
#include "core/objects/AutoDestroy.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

struct ObjectPoolTest : testing::Test {
    // The original that is copied; the fixture made it loose and so has to delete it itself.
    GameObject& flash = Objects::MakeLoose("flash");
    ~ObjectPoolTest() override { Objects::DeleteLoose(flash); }

    GameObject& Instantiate(GameObject* parent = nullptr) {
        return ObjectPool::Instantiate(flash, {1, 2, 3}, FromEuler(0, 90, 0), parent);
    }
};

TEST_F(ObjectPoolTest, HandsOutTheCopyThatWasGivenBackLast) {
    GameObject& muzzle = GameObject::Create("muzzle");
    muzzle.SetPosition({5, 5, 5});
    flash.SetLocalScale({2, 2, 2});
    GameObject& first = Instantiate();
    GameObject& second = Instantiate();
    EXPECT_NE(&first, &second);
    EXPECT_TRUE(ObjectPool::SpawnedWithPool(first));
    EXPECT_EQ(ObjectPool::OriginalInstanceID(first), flash.InstanceId());

    ObjectPool::Destroy(first);
    ObjectPool::Destroy(second);
    EXPECT_FALSE(second.Active());
    EXPECT_EQ(second.Parent(), &ObjectPool::instance().Object());
    // A copy rests at scale 1 and gets the original's scale of 2 again when it is lent.
    EXPECT_EQ(second.LocalScale(), Vec3(1));

    // The copies come back in reverse order: second was given back last and leaves first. The
    // position is meant in the world, so it is (1, 2, 3) even below a parent at (5, 5, 5).
    EXPECT_EQ(&Instantiate(&muzzle), &second);
    EXPECT_TRUE(second.ActiveInTree());
    EXPECT_EQ(second.Parent(), &muzzle);
    EXPECT_EQ(second.Position(), Vec3(1, 2, 3));
    EXPECT_NEAR(second.Euler().y, 90, 0.01f);
    EXPECT_EQ(second.Scale(), Vec3(2)) << "as large as a new one";
    EXPECT_EQ(&Instantiate(), &first);
}

TEST_F(ObjectPoolTest, CopiesInUseEndWithTheirSceneAndFreeOnesDoNot) {
    ObjectPool::Reserve(flash, 1);
    // The first call takes the reserved copy, the other two find none free and make theirs.
    // Reserved or not, a copy in use belongs to the running scene and ends with it.
    const Ref<GameObject> usedAgain = &Instantiate(), made = &Instantiate(), free = &Instantiate();
    ObjectPool::Destroy(*free);
    Scene& left = Objects::RunningScene();
    Objects::SetRunningScene(Objects::AddScene("next"));
    Objects::RemoveScene(left);
    EXPECT_FALSE(made);
    EXPECT_FALSE(usedAgain);
    EXPECT_EQ(&Instantiate(), free);
}

TEST_F(ObjectPoolTest, RefusesWhatItDidNotHandOut) {
    Faults::Expect("Unable to pool");
    Faults::Expect("Unable to get the original instance ID of stranger");
    LogCapture log;
    GameObject& stranger = GameObject::Create("stranger");
    ObjectPool::Destroy(stranger);
    EXPECT_TRUE(log.Contains("Unable to pool stranger"));
    EXPECT_TRUE(stranger.Active());
    EXPECT_EQ(ObjectPool::OriginalInstanceID(stranger), -1);

    GameObject& copy = Instantiate();
    ObjectPool::Destroy(copy);
    // The two errors stem from the stranger, one for each call; giving back the copy properly adds
    // none.
    EXPECT_EQ(log.Count(Log::Level::Error), 2u);
    ObjectPool::Destroy(copy);
    EXPECT_EQ(log.Count(Log::Level::Error), 3u);
    // Given back twice, the copy must still be lent once only, or two users would share it.
    EXPECT_EQ(&Instantiate(), &copy);
    EXPECT_NE(&Instantiate(), &copy);
}

TEST_F(ObjectPoolTest, MakesCopiesAheadOfTheBattle) {
    const auto free = [] { return ObjectPool::instance().Object().ChildCount(); };
    // Reserve names how many free copies there should be, not how many to add: 5 after 5 stays 5,
    // 8 adds three, and 2 takes none away.
    for (const auto& [wanted, expected] : {std::pair(5, 5), {5, 5}, {8, 8}, {2, 8}}) {
        ObjectPool::Reserve(flash, wanted);
        EXPECT_EQ(free(), expected);
    }
    Instantiate();
    EXPECT_EQ(free(), 7);
}

TEST_F(ObjectPoolTest, SkipsCopiesThatWereDestroyedMeanwhile) {
    Ref<GameObject> kept = &Instantiate();
    Ref<GameObject> lost = &Instantiate();
    Ref<GameObject> doomed = &Instantiate();
    for (const auto& copy : {kept, lost, doomed}) ObjectPool::Destroy(*copy);
    lost->Destroy();
    // After these frames lost is gone altogether, while doomed, destroyed below, still exists and
    // is only marked. Both were given back after kept and would be next in turn, so the pool has
    // to pass over both kinds.
    RunFor(0.1);
    doomed->Destroy();
    EXPECT_EQ(&Instantiate(), kept);
    lost = &Instantiate();
    lost->Destroy();
    RunFor(0.1);
    ObjectPool::Reserve(flash, 1);
    EXPECT_FALSE(Instantiate().Doomed());
}

TEST_F(ObjectPoolTest, ForgetsItsCopiesAfterTheBattleAndDestroysThemLater) {
    Faults::Expect("Unable to pool flash");
    Ref<GameObject> used = &Instantiate();
    Ref<GameObject> free = &Instantiate();
    ObjectPool::Destroy(*free);
    ObjectPool::ReleaseAll();
    Ref<GameObject> next = &Instantiate();
    // The pool no longer knows the free copy, so it makes a new one, which the delayed end does
    // not touch.
    EXPECT_NE(next, free);
    // Old copies last five seconds more: they are there at 4.9 and gone at 5.1. In between, giving
    // one back is an error, as the pool has forgotten it.
    RunFor(4.9);
    EXPECT_TRUE(used && free);
    LogCapture log;
    ObjectPool::Destroy(*used);
    EXPECT_EQ(log.Count(Log::Level::Error), 1u);
    RunFor(0.2);
    EXPECT_FALSE(used || free);
    EXPECT_TRUE(next);
}

TEST_F(ObjectPoolTest, EffectsGoBackByThemselves) {
    GameObject& copy = Instantiate();
    auto& life = copy.Add<AutoDestroy>();
    // The time is good for one use: the copy goes back after two seconds, and once lent again it
    // stays, even for five.
    life.SetTime(2);
    RunFor(1.9);
    EXPECT_TRUE(copy.Active());
    RunFor(0.3);
    EXPECT_FALSE(copy.Active());
    EXPECT_EQ(&Instantiate(), &copy);
    RunFor(5);
    EXPECT_TRUE(copy.Active()) << "until its user sets the time again";

    Ref<GameObject> smoke = &GameObject::Create("smoke");
    // Without the pool the object is destroyed outright instead of being given back.
    smoke->Add<AutoDestroy>().useObjPool = false;
    RunFor(0.2);
    EXPECT_FALSE(smoke);
}

} // namespace
} // namespace varno
