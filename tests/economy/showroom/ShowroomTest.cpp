/*
 * Checks the two places where models are shown: the hangar, which follows what the server tells
 * about titan and pilot, and the preview, which is driven through the static calls of
 * ShopDisplayCamera. In both, models are kept and used again, so the tests look at which ones are
 * visible and how far they have turned. The preview has to be made active before anything is put
 * into it.
 */
#include "battle/actor/JovAvatarPlayer.h"
#include "economy/Outfitted.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "economy/showroom/TFLobby3DBackground.h"
#include "economy/showroom/TitanShowComponent.h"
#include "engine/object/Objects.h"

namespace varno {
namespace {

using Showroom = Outfitted;

TEST_F(Showroom, TheHangarFollowsTheServerAndUsesItsModelsAgain) {
    const Ref<TFLobby3DBackground> hangar = Objects::Find<TFLobby3DBackground>();
    const int32_t anvil = Account().pilot->activeTitan;
    for (const int32_t uid : {anvil + 1, anvil, anvil + 1, anvil}) {
        Account().pilot->activeTitan = uid;
        Tell();
        Play(uid == anvil ? "expect the hangar shows starfall" : "expect the hangar shows pile_driver");
    }
    // Four changes between two titans leave two models, so going back to one does not build it
    // anew.
    EXPECT_EQ(hangar->mTitanRoot->ChildCount(), 2);

    // Unheard, and then sent whole.
    ActiveTitan().firearmSlot2 = ActiveTitan().firearmSlot1 = 0;
    // With everything set to 0 the hangar must fall back on default models and not keep the old
    // ones or stay empty. Nothing is told here, so the change arrives after the cut.
    Account().pilot->bodySlot = Account().pilot->firearmSlot1 = 0;
    Account().player->equipAgent = 0;
    Account().player->gender = 1;
    Play(R"(cut the link
            wait until the hangar shows ines_show within 20
            expect the hangar shows cannon
            expect the hangar shows wasp
            expect no the hangar shows starfall
            expect no the hangar shows rook
            expect no the hangar shows Vest)");
}

TEST_F(Showroom, TheCameraGoesToThePilotAndModelsTurnOnlyWhereTheyAreSeen) {
    const Ref<TFLobby3DBackground> hangar = Objects::Find<TFLobby3DBackground>();
    const GameObject &camera = hangar->mTitanCamera->Object(), &titan = hangar->mTitanRoot->ChildAt(0);
    // Taken before the first touch, as the place to which the camera has to return.
    const Vec3 home = camera.Position();
    Play("touch TitanPreparedRoot \n wait 1");
    EXPECT_LT(glm::distance(camera.Position(), hangar->mPilotCamera->Object().Position()), 0.01f);
    // The same drag is made twice. While the recommendation covers the titan it must do nothing,
    // and once that is closed it turns him.
    Play("touch retBtn \n touch Recommended \n wait 1 \n drag 54%,62% by 100,0");
    EXPECT_LT(glm::distance(camera.Position(), home), 0.01f);
    EXPECT_NEAR(titan.LocalRotation().y, 0, 1e-4);
    Play("touch CLOSE_BTN \n drag 54%,62% by 100,0");
    EXPECT_GT(std::abs(titan.LocalRotation().y), 0.05f);
}

TEST_F(Showroom, ThePreviewShowsOneModelWhichFollowsADragAndCoasts) {
    ShopDisplayCamera::SetActive(true);
    const Ref<JovAvatarPlayer> pilot = ShopDisplayCamera::SetObj(41001);
    EXPECT_TRUE(pilot->GetWeared(JovAvatarPlayer::E_HAT));
    // Neither an unknown id nor titan 0 may clear the stage: the pilot shown before stays.
    EXPECT_FALSE(ShopDisplayCamera::SetObj(41999));
    ShopDisplayCamera::SetTitanObj(0);
    EXPECT_TRUE(pilot->Object().ActiveInTree());

    // Brings the angle into -180 to 180, so that 330 reads as -30.
    const auto yaw = [&] { return std::remainder(pilot->Object().LocalEuler().y, 360.0f); };
    ShopDisplayCamera::HandleDown();
    for (int32_t i = 0; i < 5; ++i) {
        // Five frames of 6 across give 30 degrees against the drag. The 40 along the other axis
        // must not tilt him, which the check of Up makes sure of.
        ShopDisplayCamera::Input({6, 40});
        engine::Play::Frame()();
    }
    EXPECT_NEAR(yaw(), -30, 0.01);
    // 6 degrees in the three frames since the middle sample are 60 a second, which take 10 degrees to stop.
    ShopDisplayCamera::HandleUp();
    Play("wait 1");
    EXPECT_NEAR(yaw(), -40, 1.5);
    EXPECT_NEAR(pilot->Object().Up().y, 1, 1e-4);

    ShopDisplayCamera::SetParachute(37002, 38032);
    // The parachute only hides the pilot. The same object comes back with SetAvatar, facing front
    // again.
    EXPECT_FALSE(pilot->Object().ActiveInTree());
    ShopDisplayCamera::SetAvatar(40001, true);
    EXPECT_TRUE(pilot->Object().ActiveInTree());
    EXPECT_NEAR(yaw(), 0, 0.01);
}

TEST_F(Showroom, ATitanOnShowFiresForTwoSecondsButNotWhileItArrives) {
    ShopDisplayCamera::SetActive(true);
    EXPECT_FALSE(ShopDisplayCamera::GetTitanNotUseDic(71002));
    ShopDisplayCamera::SetTitanObj(71002);
    const Ref<TitanShowComponent> titan = ShopDisplayCamera::GetTitanNotUseDic(71002);
    const auto firesAfter = [&](const char* seconds) {
        Play(std::string("wait ") + seconds);
        return titan->Object().GetBelow<ParticleSystem>()->Playing();
    };
    titan->PlaySelectAnima();
    // Asked for while the titan is still arriving, the shot is dropped and not put off: neither
    // after 1 second nor after 2.2 does he fire.
    titan->PlayShootAnima();
    EXPECT_FALSE(firesAfter("1"));
    EXPECT_FALSE(firesAfter("1.2"));
    titan->PlayShootAnima();
    Play("wait 0.3");
    // The second call does not prolong the first. He still fires at 1.8 seconds and has stopped at
    // 2.1, though two seconds from this call would last until 2.3.
    titan->PlayShootAnima();
    EXPECT_TRUE(firesAfter("1.5"));
    EXPECT_FALSE(firesAfter("0.3"));
}

} // namespace

} // namespace varno
