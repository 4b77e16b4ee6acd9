// What the figures of people do with their arms.
#include "battle/handler/JovEntityHandler.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/item/JovWeaponBaseView.h"
#include "engine/animation/Animator.h"

#include "support/Armed.h"

#include "varno_protocol_generated.h"

namespace varno {
namespace {

struct Figures : Armed {
    // A state's name begins with its layer: Base is looked up on layer 0, the rest on layer 1. The
    // two can so be asked for separately.
    static bool Does(std::string_view state) {
        const auto& animator = Host().entityHandler()->ActorModel()->Get<engine::Animator>();
        return animator->PlayingOn(state.starts_with("Base") ? 0 : 1).state == engine::AnimatorHash(state);
    }
};

TEST_F(Figures, StopBandagingWhenTheyAreDisturbed) {
    // The injury gives him something to bandage, and three bandages are enough for both rounds of
    // the loop.
    Draw(rifle, "give the player 3 of 15001 \n hurt the player by 60");
    for (const auto disturbance : {"touch ProgressBar/CancelBtn", "touch ShootBtn"}) {
        Play("strike h \n wait 1");
        EXPECT_TRUE(Does("UpperBody.Aid") && Does("Base.Kneel"));
        Play(std::string(disturbance) + "\n wait 1 \n expect no ProgressBar");
        EXPECT_FALSE(Does("UpperBody.Aid") || Does("Base.Kneel")) << disturbance;
    }
}

TEST_F(Figures, HaveNoWeaponInHandsThatHoldTheLinesOrTheWheel) {
    JovAbstractPlayer& other = Summon(practice::Stage::Role::Dummy, 6);
    practice::Fighter& told = *Referee().fighters.Find(other.entityUid);
    const auto isInHands = [](const JovAbstractPlayer& person) {
        const Ref<JovWeaponBaseView>& weapon = person.WeaponModule().GetWeapon(1)->GetView();
        // The view hangs under the right hand itself while the weapon is held; anywhere else
        // counts as not in hand, shown or not.
        return weapon->Object().Parent() == person.entityAttachPoint().GetAttachPoint(E_RIGHTHAND);
    };
    EXPECT_TRUE(isInHands(other));
    Referee().SetState(told, fb::PlayerState::PLAYER_ST_PARACHUTING);
    // The state is set on the referee's side, and the wait gives it time to reach the figure.
    Play("wait 0.3");
    EXPECT_FALSE(isInHands(other));
    Referee().SetState(told, fb::PlayerState::PLAYER_ST_SWIM);
    Play("wait 0.3");
    EXPECT_FALSE(isInHands(other));
    Referee().SetState(told, fb::PlayerState::PLAYER_ST_STAND);
    Play("wait 0.3");
    EXPECT_TRUE(isInHands(other));

    Draw(rifle);
    EXPECT_TRUE(isInHands(Host()));
    Play("let vehicle 17001 stand 2 ahead \n wait until touchable DriveBtn \n touch DriveBtn");
    Play("wait until the player has seat 0 \n wait 0.2");
    EXPECT_FALSE(isInHands(Host()));
}

TEST_F(Figures, CarryALongGunBelowTheirHeads) {
    Draw(sniper);
    Draw(rifle);
    // With the second weapon in his hands the first hangs on his back, which is where it can stick
    // out above him.
    Play("strike 2 \n wait 1.5");
    const Ref<JovWeaponBaseView>& onTheBack = Weapons().GetWeapon(1)->GetView();
    for (const auto posture : {"strike c", "strike z"}) {
        Play(std::string(posture) + "\n wait 1");
        const Ref<GameObject> head =
            Host().entityHandler()->GetAttachPointFromInventory(JovEntityHandler::EBodyPart::HeadMid);
        // Measured at the muzzle, which must stay 0.2 metres below the middle of the head in both
        // postures.
        EXPECT_LT(onTheBack->mMuzzlePoint->Position().y, head->Position().y - 0.2f) << posture;
    }
}

TEST_F(Figures, HaveTheNextGrenadeInHandOnceTheArmIsDown) {
    Play("give the player 3 of 19003 \n wait 0.5 \n strike g \n wait 1.5");
    const auto isSeen = [] {
        const Ref<GameObject> hand = Host().entityAttachPoint().GetAttachPoint(E_RIGHTHAND);
        // Something active under the hand counts, whichever grenade it belongs to.
        return std::ranges::any_of(hand->Children(), [](const auto& each) { return each->Active(); });
    };
    EXPECT_TRUE(isSeen());
    // The throw comes with the release: 0.1 seconds later the hand is empty, and 0.6 more bring
    // the next of the three.
    Play("hold mouse-left for 0.5 \n wait 0.1");
    EXPECT_TRUE(Does("UpperBody.Throw"));
    EXPECT_FALSE(isSeen());
    Play("wait 0.6");
    EXPECT_TRUE(isSeen());
}

} // namespace
} // namespace varno
