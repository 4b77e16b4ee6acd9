/*
 * Interrupts a player's boarding of a titan in several ways and checks that screen, camera and
 * controls come back. Summon stops partway through the boarding, while the screen is hidden; a
 * script then ends it, and ExpectToWalk looks at what is left. Two further cases cover a titan
 * that falls without word from the server and the effects played around its pilot. Actions go
 * through Play scripts, and results are read from the client's objects or the practice match.
 */
#include "InTitan.h"

#include "battle/titan/JovSequence.h"
#include "ui/UIWindowManager.h"
#include "view/camera/CameraSystem.h"
#include "view/spare/CharactorEffect.h"

#include "battle/handler/JovEntityHandler.h"

namespace varno {
namespace {

struct TitanBoarding : InTitan {
    static bool ScreenIsThere() { return UIWindowManager::instance().m_uiRoot->Active(); }
    // The text is joined into the script as the seconds to wait. The ASSERT leaves just this
    // helper when it fails, so the calling case still runs on.
    static void Summon(const std::string& secondsIntoIt) {
        Play("put the player into a titan \n wait " + secondsIntoIt);
        ASSERT_FALSE(ScreenIsThere());
    }
    static void ExpectToWalk(ECameraStateType camera) {
        EXPECT_TRUE(ScreenIsThere());
        EXPECT_EQ(CameraSystem::instance().CameraStateType(), camera);
        Play("mark the place \n hold w for 1.5 \n expect the player is farther than 3");
    }
};

TEST_F(TitanBoarding, TheScreenComesBackHoweverItEnds) {
    Play("play tests/journeys/steps/into-the-arena.play");
    // Before he is seated, and after.
    for (const std::string moment : {"0.5", "2"}) {
        SCOPED_TRACE(moment);
        Summon(moment);
        Play("hurt the titan by 90000 \n wait 0.7");
        ExpectToWalk(ECameraStateType::HumanNormal);

        Summon(moment);
        Play("kill the player \n wait 0.4");
        EXPECT_TRUE(ScreenIsThere());
        // The button must first be seen to go. Otherwise the one from before the death could
        // satisfy the second wait at once.
        Play("wait until no touchable JumpBtn \n wait until touchable JumpBtn within 20 \n wait 1");
        ExpectToWalk(ECameraStateType::HumanNormal);

        Summon(moment);
        Play("cut the link of the match \n wait 8");
        // After a cut link he ends up seated, hence the titan camera. The titan is then wrecked
        // and the player killed and reborn, so that the next round begins on foot.
        ExpectToWalk(ECameraStateType::TitanNormal);
        Play("hurt the titan by 90000 \n wait until touchable JumpBtn \n kill the player \n wait 1 \n"
             "wait until touchable JumpBtn within 20");
    }
    // The match ends in the middle of a boarding; the panels can be found and touched only if the
    // screen has returned.
    Summon("0.5");
    Play("let the player score 999 \n wait until WinLogoPanel \n wait until touchable BattleRewardPop/Close");
}

TEST_F(TitanBoarding, OneFromTheSkyFallsByItselfThoughTheServerTellsNoStepOfIt) {
    LandWith(gun, launcher);
    // Strips this titan's entries from what the server sends, so the fall has to be worked out on
    // the client. It is set before the titan is called, so that no early position gets through.
    Referee().listing.Add(&Titans(), [](z_SyncSnapShot& snapshot) {
        std::erase_if(snapshot.Snapshots, [](const z_ServerSnapShot& told) { return told.Uid == Titan().Uid(); });
    });
    Play("let a titan fall 5 ahead over 12 \n wait 1");
    const Ref<GameObject> body = Weapons().master().cachedTrans();
    const float ground = Referee().ground.HeightAt(body->Position().x, body->Position().z), start = ground + 200;
    EXPECT_LT(body->Position().y, start - 3);
    Play("wait 2");
    // Three seconds have passed by now. Free fall at 9.8 gives 0.5 * 9.8 * 9 = 44.1, and after one
    // second 4.9, which clears the 3 asked above. The 200 are used up before the eighth second.
    EXPECT_NEAR(body->Position().y, start - 44, 8);
    Play("wait 5");
    EXPECT_NEAR(body->Position().y, ground, 0.2f);

    // The server says when it has landed, and it stays where it is then.
    Play("wait 5");
    EXPECT_LT(glm::distance(body->Position(), Titan().Position()), 0.1f);
    Play("hold w \n wait until touchable DriveBtn \n let go w \n touch DriveBtn \n wait until touchable LeaveBtn");
    Play("wait 1 \n mark the place \n hold w for 2 \n expect the player is farther than 5");
}

TEST_F(TitanBoarding, ABangLeavesThePilotWhereItStoodAndEffectsOnHisBackGoAgain) {
    LandWith(gun, launcher);
    GetIn();
    Play("wait 1");
    JovSequence::instance().PlaySpawnExplosion(Host(), Weapons().master(), true);
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), Titan().Position()), 0.5f);
    EXPECT_TRUE(Host().cachedTrans()->ActiveInTree());

    const auto play = [] {
        return CharactorEffectMgr::PlayCharactorEffect(Host(), BattlePrefabPreload::E_CAR_BURNING);
    };
    const auto onHisBack = [] {
        const auto back = Host().entityHandler()->GetAttachPointFromInventory(JovEntityHandler::EBodyPart::Backpack);
        return back->Child("effectAttach")->Children().size();
    };
    // Two effects are played and one is taken away by the name that play returned. An unknown name
    // removes nothing, so one is left, and it goes by itself within 2.5 seconds.
    play();
    CharactorEffectMgr::RemoveCharactorEffect(Host(), play().value());
    CharactorEffectMgr::RemoveCharactorEffect(Host(), "nothing");
    EXPECT_EQ(onHisBack(), 1u);
    Play("wait 2.5");
    EXPECT_EQ(onHisBack(), 0u);
    // A missing prefab yields an empty name, while a body that cannot carry the effect yields no
    // value at all. Comparing with "" would fail for the latter.
    EXPECT_EQ(CharactorEffectMgr::PlayCharactorEffect(Host(), nullptr), "");
    EXPECT_FALSE(CharactorEffectMgr::PlayCharactorEffect(Weapons().master(), BattlePrefabPreload::E_CAR_BURNING));
}

} // namespace
} // namespace varno
