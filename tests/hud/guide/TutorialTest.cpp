// The ways through the tutorials that their journey does not take.
#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"

#include "support/InMatch.h"

namespace varno {
namespace {

struct Tutorial : InMatch {
    static void EnterTheRange() {
        // Leaves the player on the range with the first lesson ready to be touched, which the
        // tests rely on.
        Play("touch GuideBtn \n touch SurGuide \n wait until touchable FirstGuide within 30");
    }
};

TEST_F(Tutorial, TheOverlayObeysItsEvents) {
    EnterTheRange();
    EventManager& events = EventManager::instance();
    // Mask and area read their number bit by bit, from the lowest. 0b10 shows LeftHalf without
    // RightHalf, and 0b110 shows LookHint and TurnHint without WalkHint.
    events.BroadCast(EventID::GuideByMask, 0b10);
    events.BroadCast(EventID::GuideByArea, 0b110);
    // Arrow and circle take a position instead, starting at 0, and -1 takes the arrow away.
    events.BroadCast(EventID::GuideByArrow, 0);
    events.BroadCast(EventID::GuideByCircle, 0);
    Play("expect LeftHalf \n expect no RightHalf \n expect no WalkHint \n expect LookHint \n expect TurnHint");
    Play("expect AtTheList \n expect AroundFire \n expect no AroundCall");
    events.BroadCast(EventID::GuideByArrow, -1);
    Play("expect no AtTheList");

    events.BroadCast(EventID::GuideByTextBox, 923820, 1, true);
    Play("expect TextBox2/ClickRoot \n expect no TextBox");
    // The reset clears the hints, the circle and the text box, but the mask stays: LeftHalf is
    // still expected.
    events.BroadCast(EventID::GuideReset);
    Play("expect LeftHalf \n expect no FirstGuide \n expect no LookHint \n expect no AroundFire \n expect no TextBox2");
    // Its time has stopped, or the script would go on.
    Play("wait 6 \n expect no WalkHint");
}

TEST_F(Tutorial, NobodyGetsStuckOnTheRange) {
    EnterTheRange();
    // A touch on the screen is no step, so the hint to walk must stay.
    Play("touch FirstGuide \n wait 6 \n expect WalkHint \n touch 50%,85% \n expect WalkHint");
    // Damage of 500 is five times his full health, yet he must be back at 100 and able to go on
    // after the link was cut.
    Play("hurt the player by 500 \n give the player 13001 \n wait until the player has 60 of 11004");
    Play("expect the player's health is 100 \n cut the link of the match \n wait 8 \n hold w \n wait until LookHint");
    Play("let go w \n strike escape \n touch Leave/ReturnBtn \n touch \"OK\" \n wait until touchable GuideBtn");
    // Leaving midway does not count as completing the guide, and still the next ordinary match
    // must not open it.
    EXPECT_FALSE(SettingManager::instance().GetBool(ESettingType::SurviveGuideComplete));
    BoardThePlane();
    EXPECT_FALSE(FindScreen(EScreen::FirstGuidePanel));
}

TEST_F(Tutorial, ItWaitsForAPlayerWhomTheServerDoesNotName) {
    EnterTheRange();
    auto& players = Models().FightScenePM()->remotePlayers;
    const int32_t uid = JovUtility::GetHostPlayerId();
    // Holds the player while he is out of the list, so the same object can be put back.
    const Shared<RemoteFightPlayerPM> host = players.Get(uid);
    players.Remove(uid);
    // Exactly one frame runs without the host in the list, and the guide must wait through it.
    engine::Loop::Frame(1.0 / 30);
    players.Add(uid, host);
    Play("touch FirstGuide \n wait 6 \n expect WalkHint");
}

TEST_F(Tutorial, ARefusedWishIsForgotten) {
    // The closed queue refuses the titan guide. If that wish were kept, the ordinary match that
    // follows would open the guide's panel.
    Play("let the queue close \n touch GuideBtn \n touch TitanGuide \n touch \"OK\" \n expect no WaitingPanel");
    Play("let the queue open \n play tests/journeys/steps/into-the-arena.play");
    EXPECT_FALSE(FindScreen(EScreen::FirstGuidePanel));
}

TEST_F(Tutorial, ATitanMatchMayEndBeforeItsLesson) {
    // The score of 100 ends the match while the guide is still pointing, and the lesson must not
    // open over the result.
    Play("touch GuideBtn \n touch TitanGuide \n wait until AroundCall within 60 \n let the player score 100");
    Play("wait until WinLogoPanel \n expect no BattleGuidePanel");
}

} // namespace
} // namespace varno
