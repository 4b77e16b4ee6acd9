/*
 * Exercises entities from spawn to removal, then their weapon slots and bodies, mostly through a
 * Dummy that writes down the calls reaching it. The entity manager is one shared instance, and the
 * tests count its entities and use the same uids again, so each relies on starting without those
 * of the one before. Where physics or destruction is involved, some frames have to run before the
 * result can be seen.
 */
#include "battle/entity/Dummy.h"

#include "battle/actor/JovCollider.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "engine/actor/ActorController.h"
#include "engine/base/Faults.h"
#include "engine/physics/Physics.h"
#include "protocol/Snapshot.h"

#include "support/Frames.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

JovEntityManager& Entities() { return JovEntityManager::instance(); }

// Something solid at the height of a chest, north of the origin.
bool WayIsBlocked() { return Physics::CastRay({0, 1, 0}, Forward, 10, Layers::All, false).has_value(); }

TEST(Entities, AreSpawnedOnceForAUidAndToldWhere) {
    const Ref<Dummy> first = Dummy::Spawn(7, {1, 2, 3}, Right);
    // The one event is the spawn itself, which also carries the position checked next.
    EXPECT_EQ(first->Asked(), "event ");
    EXPECT_EQ(first->spawnedAt, Vec3(1, 2, 3));
    EXPECT_NEAR(first->entityActivity().entityForward().x, 1, 0.001f);

    // The uid is taken, so the first entity comes back: no new event, and the new position is
    // ignored.
    EXPECT_EQ(Dummy::Spawn(7, {9, 9, 9}), first);
    EXPECT_EQ(first->Asked(), "");
    EXPECT_EQ(first->cachedTrans()->Position(), Vec3(1, 2, 3));

    // The fault is announced before the call that raises it. The failed spawn must leave neither
    // an entity nor an event still out of its pool.
    Faults::Expect("no usable template 'Nothing'");
    EXPECT_FALSE(Entities().SpawnEX<Dummy>("Nothing", 8, {}, Forward));
    EXPECT_EQ(Entities().Count(), 1u);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovClientEvent>(), 0);
}

TEST(Entities, TakeTheirWholeBodyAlongWhenTheyAreRemoved) {
    const Ref<Dummy> dummy = Dummy::Spawn(7, {0, 0, 5});
    // The second body stands 50 to the side, out of the ray's way, so only the first can block it.
    const Ref<GameObject> body = dummy->cachedTrans(), other = Dummy::Spawn(8, {50, 0, 0})->cachedTrans();
    RunFor(0.2);
    ASSERT_TRUE(WayIsBlocked());

    Entities().RemoveEntity(7);
    // Removing a uid that is already gone does nothing.
    Entities().RemoveEntity(7);
    // The entity is gone at once, its body only after the next frames.
    EXPECT_FALSE(dummy);
    RunFor(0.1);
    EXPECT_FALSE(body);
    EXPECT_FALSE(WayIsBlocked());

    Entities().RemoveAllEntities();
    RunFor(0.1);
    EXPECT_FALSE(other);
    EXPECT_EQ(Entities().Count(), 0u);
}

TEST(Entities, AreTickedOnlyInTheGameAndAwake) {
    const Ref<Dummy> dummy = Dummy::Spawn(7);
    const auto round = [&] {
        // Drops what was written earlier, so that the result holds this round alone.
        dummy->Asked();
        Entities().Tick(0.03f);
        Entities().FrameTick(0.03f);
        Entities().ProcessEvent(*JovClientEvent::New(e_event_entity_jump));
        return dummy->Asked();
    };
    // Events arrive even outside the game; the ticks wait for the state set below.
    EXPECT_EQ(round(), "event ");
    dummy->gameState = E_PLAYER_GS_IN_GAME;
    EXPECT_EQ(round(), "tick frame event ");
    dummy->SetInAOI(false);
    EXPECT_EQ(round(), "event ");
}

TEST(Entities, AreInNobodysWayAsleepAndBeginAfreshWhenTheyWake) {
    const Ref<Dummy> dummy = Dummy::Spawn(7, {0, 0, 5});
    dummy->SetInAOI(false);
    RunFor(0.2);
    EXPECT_FALSE(WayIsBlocked());
    // The child is named after the uid, here 7.
    EXPECT_FALSE(dummy->cachedTrans()->Child("7")->Active());
    for (const Ref<JovCollider>& volume : dummy->Colliders()) EXPECT_FALSE(volume->Object().Active());

    dummy->Asked();
    dummy->SetInAOI(true);
    // The second call changes nothing, so "afresh " is written only once.
    dummy->SetInAOI(true);
    RunFor(0.2);
    EXPECT_EQ(dummy->Asked(), "afresh ");
    EXPECT_TRUE(WayIsBlocked());
    EXPECT_TRUE(dummy->cachedTrans()->Child("7")->Active());
}

TEST(Entities, PassOnTheEventsThatTheyDoNotTakeThemselves) {
    struct Taker final : IClientTickable {
        // The count is above zero after the increment, so the event is reported as taken.
        bool ProcessEvent(JovClientEvent&) override { return ++taken; }
        int32_t taken = 0;
    } first, second;
    const Ref<Dummy> dummy = Dummy::Spawn(7);
    dummy->Asked();

    const Lent<JovClientEvent> mute = JovClientEvent::New(e_event_entity_mute);
    mute->Set(EntityFlagArgs::flag, true);
    EXPECT_TRUE(dummy->ProcessEvent(*mute));
    EXPECT_TRUE(dummy->isMute());
    EXPECT_FALSE(dummy->isReduceRecoil());
    // The entity took this event itself, and its activity never heard of it.
    EXPECT_EQ(dummy->Asked(), "");

    const Lent<JovClientEvent> jump = JovClientEvent::New(e_event_entity_jump);
    EXPECT_FALSE(dummy->ProcessEvent(*jump));
    dummy->AddOwnedObject(first);
    dummy->AddOwnedObject(second);
    // The first taker ends the round, so the second gets its turn only after the first is removed.
    // That is why both end at 1.
    EXPECT_TRUE(dummy->ProcessEvent(*jump));
    dummy->RemoveOwnedObject(first);
    EXPECT_TRUE(dummy->ProcessEvent(*jump));
    EXPECT_EQ(first.taken, 1);
    EXPECT_EQ(second.taken, 1);
}

TEST(Entities, NeitherShootNorMoveWhenTheyAreDead) {
    const Ref<Dummy> dummy = Dummy::Spawn(7);
    // The dying still aim and load snapshots, the dead do neither. The words follow the three
    // calls below: a shot by direction, a shot by ray, a snapshot.
    for (const auto& [state, expected] : {std::pair(E_PLAYER_ST_DYING, "aim ray load "), {E_PLAYER_ST_DEAD, ""}}) {
        dummy->state = state;
        dummy->Asked();
        dummy->entityActivity().Shoot(Forward);
        dummy->entityActivity().Shoot(JovShootRay());
        dummy->LoadSnapshot({});
        EXPECT_EQ(dummy->Asked(), expected);
    }
}

TEST(Entities, StayWhereTheyAreUntilTheyAreInTheGame) {
    const Ref<Dummy> dummy = Dummy::Spawn(7);
    dummy->entityActivity().SetEntityPosition({1, 2, 3});
    // Before the game the position is refused without a complaint; the same call works once the
    // state is set.
    EXPECT_EQ(dummy->Body().footPosition(), Vec3(0));
    dummy->gameState = E_PLAYER_GS_IN_GAME;
    dummy->entityActivity().SetEntityPosition({1, 2, 3});
    EXPECT_EQ(dummy->Body().footPosition(), Vec3(1, 2, 3));
}

TEST(WeaponSlots, OfAPersonAreFiveAndRememberTheLastInUse) {
    JovAbstractWeaponSystem& weapons = Dummy::Spawn(7)->WeaponModule();
    std::string free;
    for (int32_t slot = -1; slot <= 5; ++slot) free += weapons.IsSlotAvaiable(slot) ? 'y' : '-';
    // The string begins at slot -1, so slots 1, 2 and 4 are available, while 0, 3 and both ends
    // out of range are not.
    EXPECT_EQ(free, "--yy-y-");

    EXPECT_TRUE(weapons.ChangeWeapon(2));
    // Slot 3 can be changed to although it was not available above.
    EXPECT_TRUE(weapons.ChangeWeapon(3));
    // The slot in hand and those out of range are refused, and a refusal must leave both the
    // current and the last slot as they were.
    for (int32_t slot : {3, -1, 5}) EXPECT_FALSE(weapons.ChangeWeapon(slot));
    EXPECT_EQ(weapons.GetCurrentWeaponSlotIndex(), 3);
    EXPECT_EQ(weapons.GetLastWeaponSlotIndex(), 2);
}

TEST(Bodies, FallOnlyWhileThisClientMovesThem) {
    const Ref<Dummy> dummy = Dummy::Spawn(7, {0, 100, 0});
    RunFor(1);
    EXPECT_EQ(dummy->Body().footPosition().y, 100);
    EXPECT_FALSE(dummy->Body().IsAIController());

    // Sets the Dummy's own answer and tells the body the same in one go, as the two have to agree.
    dummy->Body().InitialSync(dummy->sync = e_Local_Entity);
    RunFor(1);
    // A free fall of one second is nearly 5 metres, so 97 leaves some room for the start.
    EXPECT_LT(dummy->Body().footPosition().y, 97);
    EXPECT_TRUE(dummy->Body().IsAIController());
}

TEST(Bodies, FaceTheirViewWithoutTilting) {
    ActorEntityWrapper& body = Dummy::Spawn(7)->Body();
    // The first view loses its slope and leaves Right. The second points straight down and has no
    // direction on the ground, so the body must keep the one from before.
    for (Vec3 view : {Vec3(1, -1, 0), Vec3(0, -1, 0)}) {
        body.SetView(view);
        EXPECT_LT(glm::distance(body.Object().Forward(), Right), 0.001f);
    }
}

TEST(Bodies, CallTheCameraOnceTheyHaveMoved) {
    struct Follower : Trackable {
        void Follow(const Ref<GameObject>& point) { height = point->Position().y; }
        float height = 0;
        Subscriptions subscriptions;
    } camera;
    camera.subscriptions.Listen(EventID::Request_Camera_Update, &camera, &Follower::Follow);
    const Ref<Dummy> dummy = Dummy::Spawn(7, {0, 100, 0});
    dummy->sync = e_Local_Entity;
    RunFor(1);
    // The heights are equal only if the last request came after the last move; a request before it
    // would leave the camera a step behind the falling body.
    EXPECT_EQ(camera.height, dummy->Body().cameraAttachRoot->Position().y);
}

TEST(Bodies, CarryTheirOuterLockAtTheHeightOfTheirPosture) {
    const Ref<Dummy> dummy = Dummy::Spawn(7);
    for (const auto [state, height] : {std::pair(E_PLAYER_ST_CROUCH, 0.8f),
                                       {E_PLAYER_ST_FALLING, 0.8f},
                                       {E_PLAYER_ST_GROVEL, 0.25f},
                                       {E_PLAYER_ST_STAND, 1.4f}}) {
        dummy->state = state;
        RunFor(0.1);
        // The Dummy stands at height 0, so the height in the world is the one above its feet.
        EXPECT_EQ(dummy->Colliders()[1]->Object().Position().y, height);
    }
}

} // namespace
