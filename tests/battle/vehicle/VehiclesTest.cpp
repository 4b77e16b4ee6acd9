// Vehicles in the whole game, against the practice server. The plain ride is the journey drive.play.
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/JovVehicle.h"
#include "battle/vehicle/VehicleController.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/model/Model.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/states/GameManager.h"
#include "game/utility/Fighters.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/vehicles/Seats.h"
#include "protocol/Quantisers.h"
#include "support/Armed.h"
#include "view/camera/CameraSystem.h"

namespace {

using namespace varno;

TEST(DriverInputs, TravelAsTheirSignsWithTheSpinOfTheWheels) {
    const int32_t word = DriverInputs{.steer = -0.3f, .throttle = 0.1f, .handbrake = 1}.Pack(0);
    EXPECT_EQ(word, 0b10'00'10'01 | 127 << 8);
    EXPECT_EQ(DriverInputs::Unpack(word), (DriverInputs{-1, 1, 0, 1}));
    EXPECT_NEAR(DriverInputs::WheelRateIn(DriverInputs().Pack(-20)), -20, 0.4f);
    // A rate beyond the range is clamped to its end, here 50, instead of wrapping round in its
    // byte.
    EXPECT_NEAR(DriverInputs::WheelRateIn(DriverInputs().Pack(900)), 50, 0.4f);
    // A large negative rate must leave no sign bits above the sixteen that are used.
    EXPECT_EQ(DriverInputs().Pack(-900) >> 16, 0);
}

// Ties the two sides of one vehicle together: told is the server's vehicle, while Entity() and
// Body() look up what this device has made of it by the same uid. Both follow told, so a test has
// to park something, or set told itself, before it calls them.
struct Riding : Armed {
    static constexpr int32_t car = 17001, hauler = 17002;

    void Park(int32_t rid = car, float metresAhead = 2.9f) {
        told = &practice::Stage(Referee()).Park(rid, metresAhead);
        Play("wait 1");
    }
    // Parks the vehicle and gets in at the wheel. The hauler is parked a little farther off than
    // the car. UpBtn is there for the driver alone, so waiting for it also proves that he has the
    // wheel.
    void TakeTheWheel(int32_t rid = car) {
        Park(rid, rid == car ? 2.9f : 3.3f);
        Play("touch DriveBtn \n wait until touchable UpBtn");
    }
    JovVehicle& Entity() const { return *JovVehicle::Of(Players().GetPlayer(told->Uid())); }
    // The cast is to a reference, so a controller of another type throws here instead of giving a
    // null pointer.
    VehicleController& Body() const { return dynamic_cast<VehicleController&>(*Entity().playerController()); }
    // Puts up an obstacle whose offset and rotation are taken from the vehicle as it stands now, x
    // to its right and z ahead. It is placed once, so park the vehicle first.
    GameObject& Block(Vec3 offset, Vec3 size) const {
        GameObject& block = GameObject::Create("Block");
        block.SetPosition(Body().Object().PointToWorld(offset));
        block.SetRotation(Body().Object().Rotation());
        block.Add<BoxCollider>().SetSize(size);
        return block;
    }

    practice::Vehicle* told = nullptr;
};

// One vehicle is moved from spot to spot and the free space round it is probed, so a bad spot
// shows up here with its coordinates and not as a stuck vehicle in a match.
TEST_F(Riding, EveryPlaceAlongTheRoadsHasRoomForTheLargest) {
    const uint32_t landscape = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
    told = &Referee().The<practice::Vehicles>().all.begin()->value;
    for (const practice::Ground::Spot& road : Referee().ground.vehicles) {
        Referee().The<practice::Vehicles>().ParkBeside(*told, road);
        const auto placeOf = [&](Vec3 offset) { return told->Position() + told->Rotation() * offset; };
        // Three spheres of radius 1.1 in a row cover 2.7 metres to the front and to the back, from
        // 0.3 to 2.5 metres above the ground, so that the ground itself does not count as an
        // obstacle.
        for (const float ahead : {-1.6f, 0.0f, 1.6f}) {
            EXPECT_TRUE(Physics::FindInSphere(placeOf({0, 1.4f, ahead}), 1.1f, landscape, false).empty())
                << road.position.x << " " << road.position.z;
        }
        // The ray starts one metre above the vehicle's position, so a distance of about 1 means
        // that it stands on the ground, neither sunk in nor floating.
        EXPECT_NEAR(Physics::CastRay(placeOf(Up), -Up, 5, landscape, false).value_or(Hit()).distance, 1, 0.2f);
    }
}

TEST_F(Riding, WhoLeavesTheWheelLetsGoOfTheThrottleAndTheButtons) {
    int32_t heard = 0;
    Subscriptions subscriptions;
    subscriptions.Listen(EventID::BattleSoundSource_Car, this, [&](int32_t uid, float, float) { heard = uid; });
    TakeTheWheel(hauler);
    // The first finger stays on UpBtn while a second one changes the seat, so the button vanishes
    // under a finger that never let go. The throttle must end all the same and leave only the
    // handbrake on.
    Play("press UpBtn \n wait 1 \n touch ChangeBtn with 2 \n wait until no UpBtn \n wait 2");
    EXPECT_EQ(heard, told->Uid());
    EXPECT_EQ(Body().Inputs(), DriverInputs{.handbrake = 1});
    EXPECT_NEAR(Body().speed(), 0, 0.1f);

    // Three more changes lead him round to the wheel again. The earlier press must not come back
    // to life there, hence the second look at the speed.
    Play("release \n touch ChangeBtn \n wait 0.2 \n touch ChangeBtn \n wait 0.2 \n touch ChangeBtn \n wait 2");
    EXPECT_TRUE(JovUtility::GetHostActionPointer()->Steers());
    EXPECT_NEAR(Body().speed(), 0, 0.1f);
}

TEST_F(Riding, AMotorcyclesForkTurnsWithItsFrontWheel) {
    Park(17003, 2);
    Play("touch DriveBtn \n wait until touchable UpBtn \n hold a \n wait 0.5");
    const GameObject& bike = Body().Object();
    // Euler angles may come as 0 to 360, so DeltaAngle makes them signed: 330 becomes -30. The
    // assertion after it makes sure that the wheel has really turned, as parts that all stay at 0
    // would agree too.
    const float wheel = DeltaAngle(0, bike.Child("WheelF")->LocalEuler().y);
    ASSERT_LT(wheel, -10);
    for (const char* part : {"SteeringHandlebar", "Fender"}) {
        EXPECT_NEAR(DeltaAngle(0, bike.Child(part)->LocalEuler().y), wheel, 3) << part;
    }
}

TEST_F(Riding, ACarThatLiesOnItsRoofStaysThereWithALostLink) {
    TakeTheWheel();
    // Lifted before it is turned over, so that it falls onto its roof instead of starting inside
    // the ground. The height is taken once it has come to rest.
    Body().Object().SetPosition(Body().Object().Position() + Up * 2.0f);
    Body().Object().SetRotation(FromEuler(Vec3(0, 0, 180)));
    Play("wait 2");
    const float height = Body().Object().Position().y;
    // Also if it becomes this device's only with the new link.
    for (const SyncEntityState before : {e_Local_Entity, e_Remote_Entity}) {
        // Both starting states must end as local once the link is cut, and the change of hands
        // must not set the car upright or lift it.
        Entity().SetSyncState(before);
        Play("cut the link of the match \n wait 2");
        EXPECT_NEAR(Body().Object().Position().y, height, 0.1f) << before;
        EXPECT_EQ(Entity().syncState(), e_Local_Entity);
    }
}

TEST_F(Riding, TheBrakeWorksWhileTheThrottleIsStillHeld) {
    TakeTheWheel();
    // The key w is never let go. The speed below zero shows that s outweighs it, and the speed
    // after s is released shows that w still counts.
    Play("hold w \n wait 1.5 \n hold s \n wait 2");
    EXPECT_LT(Body().speed(), 0);
    Play("let go s \n wait 2");
    EXPECT_GT(Body().speed(), 1);
}

TEST_F(Riding, ItDoesNotDriveOnBehindTheBackpack) {
    TakeTheWheel();
    // The key is let go only after the driving buttons have gone, so the release falls in the time
    // when the backpack covers them.
    Play("hold w \n wait 1.5 \n touch PackBtn \n wait until no UpBtn \n let go w \n wait 4");
    EXPECT_NEAR(Body().speed(), 0, 0.1f);
}

TEST_F(Riding, AThumbThatWasOnTheStickDoesNotWalkOnAfterTheRide) {
    Park();
    // The key w goes down on foot and comes up in the car, so walking never sees its release
    // directly. The place is marked a second after he gets out, so that the step out of the car is
    // not counted as walking.
    Play("hold w \n wait 0.3 \n strike f \n wait until touchable UpBtn \n let go w \n strike f");
    Play("wait until touchable JumpBtn \n wait 1 \n mark the place \n wait 1 \n expect no the player is farther than "
         "0.3");
}

TEST_F(Riding, HeGetsOutWhereThereIsRoomAndOtherwiseStays) {
    TakeTheWheel();
    // The walls reach from 1.1 to 2.5 metres on either side and are 3 metres high; the lid begins
    // at 2.5 metres. Together they leave no place beside the car or on top of it.
    GameObject& right = Block({1.8f, 1.5f, 0}, {1.4f, 3, 6});
    Block({-1.8f, 1.5f, 0}, {1.4f, 3, 6});
    Block({0, 3.2f, 0}, {5, 1.4f, 6});
    Play("wait 0.2 \n touch GetOffBtn \n wait 1 \n expect the player has seat 0");

    // Not even when the server lets him out; and the car is still no obstacle to him.
    Body().SteerPoint()->OnExit();
    Play("wait 1");
    ASSERT_TRUE(JovUtility::GetHostVehicle());
    // If he and the car collided while he sits inside it, they would push each other and the car
    // would start to move.
    EXPECT_NEAR(glm::length(Body().localVelocity()), 0, 0.1f);

    // With the right wall gone there is one side left, so he must come out at a positive x in the
    // car's own space.
    right.Destroy();
    Play("wait 0.2 \n touch GetOffBtn \n wait until touchable JumpBtn");
    EXPECT_GT(Body().Object().PointToLocal(Host().cachedTrans()->Position()).x, 1.3f);
}

TEST_F(Riding, ItGoesAsFarInEachFrameThoughTheStepsOfThePhysicsDoNotFit) {
    TakeTheWheel();
    Play("hold w \n wait 3");
    Vec3 place = Body().footPosition();
    for (int32_t frame = 0; frame < 12; ++frame) {
        // The first call returns the function that runs a frame and the second runs it.
        engine::Play::Frame()();
        // The exchange hands back the last place and stores the new one, so each round measures
        // the way of a single frame. Divided by the frame's time it must match the speed; a body
        // drawn only at physics steps would jump ahead in some frames and stand still in others.
        const float way = glm::distance(std::exchange(place, Body().footPosition()), Body().footPosition());
        EXPECT_NEAR(way / Time::Delta(), Body().speed(), 0.5f);
    }
}

TEST_F(Riding, AWallAtSpeedHurtsCarAndDriver) {
    TakeTheWheel();
    // The wall is 2 metres thick, so its near face is 34 metres ahead, which leaves the car a
    // run-up.
    Block({0, 0, 35}, {20, 12, 2});
    Play("hold w \n wait until the player's health is less than 100 \n expect the player has seat 0");
    EXPECT_LT(told->record->hp, told->record->max_hp);
}

TEST_F(Riding, AnEmptyTankStopsIt) {
    TakeTheWheel();
    told->fuel = 0.01f;
    Play("hold w for 20");
    EXPECT_EQ(told->record->gasAmount, 0);
    EXPECT_EQ(Body().Inputs().throttle, 0);
}

TEST_F(Riding, ACarThatIsShotAtBurnsExplodesAndTakesNobodyAnyMore) {
    Park(car, 12);
    Draw(rifle);
    CameraSystem& camera = CameraSystem::instance();
    // The camera swings round him as it turns.
    for (int32_t round = 0; round < 3; ++round) {
        const Vec3 toCar = Body().Object().Position() + Up * 0.8f - camera.CameraTrans()->Position();
        camera.InputCamera(ToEuler(LookRotation(toCar)) - camera.EulerAngles(), false);
        Play("wait 0.2");
    }
    // A fifth of the health is where the fire is expected, so one hit from here is enough to see
    // it.
    told->record->hp = told->record->max_hp / 5;
    Play("wait 0.5 \n touch ShootBtn \n wait 1");
    // Kept in a reference because the same fire is checked again after the explosion, when it has
    // to be out.
    const Ref<GameObject> fire = &Body().Object().GetBelow<ParticleSystem>()->Object();
    EXPECT_TRUE(fire->Active());

    told->record->hp = 1;
    Play("touch ShootBtn \n wait until heard \"Battle/explosion\"");
    EXPECT_FALSE(fire->Active());
    EXPECT_LT(Body().Object().Get<Model>()->Tint().r, 0.5f);
    // Walking up to the wreck brings him near enough for the buttons, which makes their absence
    // mean something.
    Play("hold w for 3 \n expect no DriveBtn \n expect no GetOnBtn");
}

TEST_F(Riding, ABotShootsTheDriverWhoFallsOutOfHisSeat) {
    TakeTheWheel();
    // Hurt beforehand so that the bot needs only a few hits.
    Play("hurt the player by 90 \n let a bot stand 15 ahead \n wait until the player is dead within 60 \n wait 1");
    EXPECT_FALSE(Body().Steer());
    EXPECT_EQ(Host().cachedTrans()->Parent(), nullptr);
    EXPECT_EQ(told->record->driverUId, 0);
    EXPECT_EQ(CameraSystem::instance().CameraStateType(), ECameraStateType::HumanDead);
}

TEST_F(Riding, HeIsStillAtTheWheelAfterALostLinkAndAfterARejoin) {
    TakeTheWheel();
    // The drive backwards after the wait proves more than a seat: his inputs still move the car.
    // The last wait lets it roll out, so that its place can be compared after the rejoin.
    Play("hold w for 1.5 \n cut the link of the match \n wait 12 \n mark the place \n hold s for 2");
    Play("expect the player is farther than 3 \n strike escape \n wait 4");
    const Vec3 place = Body().Object().Position();

    GameManager::instance().ChangeState(EStateType::LobbyState);
    Play("wait until \"Yes\" within 15 \n touch \"Yes\" \n wait until touchable UpBtn within 30 \n wait 2");
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), place), 2);
    EXPECT_EQ(CameraSystem::instance().AttachedTarget(), Body().cameraAttachRoot);
    Play("expect no JumpBtn \n mark the place \n hold w for 2 \n expect the player is farther than 3");
}

TEST_F(Riding, APassengerGoesWhereTheSnapshotsOfAnotherDriverSay) {
    Park();
    practice::Fighter& driver = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 5);
    // With the dummy at the wheel the player is offered GetOnBtn in place of DriveBtn, and the
    // driver owns the vehicle, so this device treats it as remote.
    Referee().The<practice::Seats>().Board(driver, *told, 0);
    Play("wait 1 \n expect no DriveBtn \n touch GetOnBtn \n wait until touchable GetOffBtn \n expect no UpBtn");
    EXPECT_EQ(Entity().syncState(), e_Remote_Entity);
    EXPECT_EQ(Players().GetPlayer(told->Uid())->ownerUId(), driver.Uid());

    // The server moves the vehicle 20 metres on and turns it. The player is never moved himself,
    // so he can only be near it if he is carried along.
    const Vec3 there = told->Position() + told->Rotation() * Forward * 20.0f;
    Referee().The<practice::Vehicles>().Park(*told, there, 90);
    Play("wait 1");
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), told->Position()), 1.5f);

    // A seat that the server takes away is an empty one, even where this device sees no room to get out.
    for (const float side : {-1.8f, 1.8f}) Block({side, 1.5f, 0}, {1.4f, 3, 6});
    Block({0, 3.2f, 0}, {5, 1.4f, 6});
    Play("wait 0.2");
    const Shared<FightVehicleSeatPM> seat = told->record->passengers.Get(0);
    told->record->passengers.Remove(0);
    // The record is changed by hand here, so the news of it has to be sent as well.
    Referee().The<practice::Vehicles>().Tell(*told);
    Play("wait 0.5");
    EXPECT_FALSE(Body().Steer());
}

struct RidingInASquad : Riding {
    // Calls InMatch::SetUp directly and passes over the one of Armed, because the squad has to be
    // formed on the way into the plane, before the landing.
    void SetUp() override {
        InMatch::SetUp();
        Play("let matches have 0 items \n play tests/journeys/steps/into-the-plane-as-squad.play");
        Land();
    }
};

TEST_F(RidingInASquad, MatesGetInAndOutWithHim) {
    practice::Stage stage(Referee());
    Play("let mate 1 stand 8 ahead \n let mate 2 stand -5 ahead");
    // Only mate 2 is handed to the bots, so the two mates are not run in the same way.
    Referee().The<practice::Bots>().HandOver(stage.Mate(2));
    TakeTheWheel();
    Play("wait 2 \n mark the place \n hold w for 3 \n wait 5 \n expect the player is farther than 20");
    const auto bodyOf = [&](int32_t mate) { return Players().GetPlayer(stage.Mate(mate).Uid())->entityWrapper(); };
    for (const int32_t mate : {1, 2}) {
        ASSERT_TRUE(bodyOf(mate)->actionPointer);
        EXPECT_LT(glm::distance(bodyOf(mate)->footPosition(), Body().footPosition()), 2);
        EXPECT_EQ(stage.Mate(mate).record->hp, 100);
    }

    Play("strike f \n wait 1.5");
    for (const int32_t mate : {1, 2}) {
        EXPECT_FALSE(bodyOf(mate)->actionPointer);
        // Between 1.2 and 6.8 metres: out of the car, but still beside it.
        EXPECT_NEAR(glm::distance(bodyOf(mate)->footPosition(), Body().footPosition()), 4, 2.8f);
    }
}

} // namespace
