// The lobby's frame at work: its steps, its top bar and its pop-ups.
#include "support/Allocations.h"
#include "support/InLobby.h"

#include "core/events/EventManager.h"
#include "engine/platform/Device.h"
#include "game/states/GameManager.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/process/LobbyClips.h"
#include "lobby/shell/rewards/FirstChargePanel.h"
#include "lobby/shell/topbar/WifiPanel.h"
#include "lobby/spare/RewardGetPanel.h"
#include "practice/lobby/Levels.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/LocalReward.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {
namespace {

// Both limits are inclusive: 100 is still High and 200 still Mid. As this is checked while
// compiling, StateOf has to remain constexpr.
static_assert(WifiPanel::StateOf(100) == WifiPanel::EWidget::High &&
              WifiPanel::StateOf(200) == WifiPanel::EWidget::Mid && WifiPanel::StateOf(201) == WifiPanel::EWidget::Low);

// Tests here move the player out of the lobby and back, change his account on the server, and look
// at what the lobby shows or sends in answer.
struct Lobby : InLobby {
    static EventManager& Bus() { return EventManager::instance(); }

    // As far as the lobby can tell, there is a match between these two.
    static void Leave() {
        // Static, because the state machine is still in this state after Leave has returned.
        static StateType elsewhere("Elsewhere");
        elsewhere.SetClass<State>();
        GameManager::instance().stateMachine.ChangeState(elsewhere);
        Bus().BroadCast(EventID::LevelPanelUnLocked);
        Play("wait 0.2 \n expect no LobbyTopPanelNew");
    }
    static void ComeBack() {
        GameManager::instance().stateMachine.ChangeState(EStateType::LobbyState);
        // The top bar is there before the pop-ups that wait for the lobby, so a little more time
        // is given to them.
        Play("wait until LobbyTopPanelNew \n wait 0.2");
    }

    // The experience is set to 0 too, so that what a test gives afterwards counts from the
    // beginning of the level.
    static void SetLevel(int32_t level) {
        Account().player->level = level;
        Account().player->exp = 0;
        Account().player.Tell();
        Play("wait 0.2");
    }
    // Unless told otherwise, a message runs once and is meant for the lobby as well as for a
    // fight. The params fill the numbered places in the text.
    static void Announce(const std::string& text, int32_t priority, std::vector<std::string> params = {},
                         pb::MarqueePopupType where = pb::BOTH, int32_t count = 1) {
        pb::MarqueeDTO message;
        message.set_content(text);
        message.set_priority(priority);
        message.set_popuptype(where);
        message.set_popupcount(count);
        message.mutable_params()->Add(params.begin(), params.end());
        Account().announcements.Tell(&GameSystemPM::marqueeTrigger, true, message);
    }
    // Counts everything since the client connected. Where earlier messages are possible, compare
    // with a count taken before.
    static int64_t Heard(fb::VarnoChannel channel) {
        return std::ranges::count_if(Client().heard, [&](const practice::Message& each) {
            return each.channel == static_cast<uint16_t>(channel);
        });
    }
};

TEST_F(Lobby, WhatHappenedInAMatchIsToldAfterwardsOneThingAtATime) {
    SetLevel(3);
    Leave();
    // Enough to pass level 4 on the way. One panel for level 5 is expected, and not one for each
    // level.
    practice::GainExperience(Account(), 600 + 800);
    Account().pilot->newPlayer2thTitanFightTrigger = true;
    Account().pilot.Tell();
    Play("wait 0.5 \n expect no upLevelPanel");

    ComeBack();
    // Both pieces of news have waited for the lobby. The guide for the weapon must hold back until
    // the panel for the level is closed.
    Play(R"(expect "Level 5!"
            expect "Silver*900" in Reward
            expect UnlockedContain
            expect no FirstGainWeaponGuide
            touch upLevelPanel/Next
            touch FirstGainWeaponGuide/ReturnBtn)");

    // A second return shows that what has been told is not kept for another time.
    Leave();
    ComeBack();
    Play("expect no upLevelPanel \n expect no FirstGainWeaponGuide");
    // Nothing is held back any more. Nor does it stay behind when the lobby goes.
    Play("give experience 1000 \n wait until \"Level 6!\" \n expect no UnlockedContain");
    // The panel for level 6 is still open here and has to go with the lobby.
    Leave();
    Play("expect no upLevelPanel");
}

TEST_F(Lobby, AWeaponThatCameWhileTheLinkWasAwayIsShownToo) {
    Leave();
    // Set while he is away, so the lobby learns of it only from the model when it comes back.
    Account().pilot->newPlayer2thTitanFightTrigger = true;
    Account().pilot.ShowQuietlyTo(Client());
    Play("wait 0.5");
    // The model keeps the word.
    Account().pilot.ShowTo(Client());
    ComeBack();
    Play("touch FirstGainWeaponGuide/ReturnBtn");
    // The same word once more, after the guide was seen. It must not be taken for news.
    Account().pilot.ShowTo(Client());
    Leave();
    ComeBack();
    Play("expect no FirstGainWeaponGuide");
}

TEST_F(Lobby, WhoSignsInToAnOlderAccountHearsNothingOfItsWeapons) {
    std::string& device = engine::ThisDevice().uniqueId;
    // A copy, because device refers to the string that is overwritten below. It is needed to get
    // back to the first account and to leave the device as it was.
    const std::string own = device;
    Account().pilot->newPlayer2thTitanFightTrigger = true;

    // Who he is may be told before what he owns.
    Leave();
    *Models().PilotPM() = {};
    // The client's model was emptied just before, so this is the first that it hears of the
    // weapon. A first record is a state of things and not an event.
    Account().pilot.ShowQuietlyTo(Client());
    Play("wait 0.5");
    ComeBack();
    Play("expect no FirstGainWeaponGuide");

    device = "of somebody else";
    // The login goes by the id of the device. A new id therefore leads through the creation of a
    // new player, Kim, and the old id afterwards back to the first account with its weapon.
    Play(R"(let the game start anew
            play tests/journeys/steps/log-in.play
            wait until touchable LanguageChoose/BtnSelect
            touch LanguageChoose/BtnSelect
            touch NameInput
            type "Kim"
            touch CreateBtn
            touch ChooseCountry/BtnSelect
            wait until "Kim" in LobbyTopPanelNew within 20)");
    device = own;
    Play(R"(let the game start anew
            play tests/journeys/steps/log-in.play
            wait until LobbyTopPanelNew within 20
            wait 2
            expect no FirstGainWeaponGuide)");
}

TEST_F(Lobby, ARematchQueuesThePlayerOnArrival) {
    Leave();
    // There is no lobby to hear this now, so the wish has to be kept until the player arrives.
    Bus().BroadCast(EventID::Rematch_Request, pb::TITAN_TEAM);
    ComeBack();
    Play("wait 0.5");
    // Exactly one: a wish that was not cleared when it was used would queue him twice.
    EXPECT_EQ(Heard(fb::VarnoChannel::E_I_WANT_FIGHT), 1);
}

TEST_F(Lobby, TheFirstSkillIsEquippedUnasked) {
    // No skill and the lowest level, so that the experience given next unlocks the first one.
    Account().player->equipSkill = 0;
    SetLevel(1);
    Play("give experience 600 \n wait 0.5");
    // This is the client's own model, so the server's answer has come back as well.
    EXPECT_EQ(Models().PlayerPM()->equipSkill, 30001);
    EXPECT_EQ(Heard(fb::VarnoChannel::TF_SWITCH_SKILL), 1);
}

TEST_F(Lobby, TheFirstSkillIsEquippedThoughTheLinkIsLost) {
    Account().player->equipSkill = 0;
    SetLevel(1);
    // With a delay of half a second the request is still under way when the link is cut, and is
    // lost with it. The delay then goes back to 0, and the 6 seconds leave room to connect and to
    // ask again.
    Play(R"(let messages take 0.5
            give experience 600
            wait until upLevelPanel
            cut the link
            let messages take 0
            wait 6)");
    // Read from the server's account, since the client's model could be ahead of what has really
    // arrived there.
    EXPECT_EQ(Account().player->equipSkill, 30001);
}

TEST_F(Lobby, GoodsAreListedUnlessThereAreNone) {
    pb::GoodsExchangePackDTO pack;
    // The trigger fires, but with an empty pack, and must not open an empty dialog.
    Account().player.Tell(&PlayerPM::signGetItemTrigger, true, pack);
    Play("wait 0.5 \n expect no GetItemDialog");

    pack.add_goods()->set_rid(36001);
    pack.mutable_goods(0)->set_count(25);
    // A rid that stands for no goods. The gold beside it must still be listed.
    pack.add_goods()->set_rid(-4);
    // Another trigger than the one above, which has to end in the same dialog.
    Account().player.Tell(&PlayerPM::dailyTaskGetItemTrigger, true, pack);
    Play(R"(wait until "25" in GetItemDialog
            expect "Gold" in GetItemDialog
            touch GetItemDialog/ConfirmBtn
            expect no GetItemDialog)");
}

TEST_F(Lobby, PopUpsThatOthersOpenHaveTheirWayBack) {
    RewardGetPanel::OpenWithOneReward(923503, 923500, RewardOfItem(36002, 3));
    Play("wait 0.1 \n expect \"Silver*3\" \n touch RewardGetPanel/Confirm \n expect no RewardGetPanel");

    OpenScreen<FirstChargePanel>();
    // The lobby's root and the new panel. After closing, the root alone may remain; a panel that
    // only hid itself would still be counted.
    EXPECT_EQ(ReturnPanelContainer::GetUIComponentStack().size(), 2u);
    Play("wait 0.1 \n touch FirstChargePanel/CloseBtn");
    EXPECT_EQ(ReturnPanelContainer::GetUIComponentStack().size(), 1u);

    // Runs this one clip by itself, without the others of the lobby's sequence. The process has to
    // live until the panel is closed, so it is a local of the whole test.
    SequenceProcess process;
    process.Register<GuideRequestProcessClip>();
    process.Start();
    Play("wait 0.1 \n touch GuideRequestPanel/SkipBtn \n expect no "
         "GuideRequestPanel");

    // The notice has no button to close it and must be gone by itself after the 3 seconds.
    Bus().BroadCast(EventID::LobbyIdNotify, 923503);
    Play("wait until \"You received\" in LobbyNotifyPanel \n wait 3 \n expect no LobbyNotifyPanel/Notice*");
}

TEST_F(Lobby, MailsAreFetchedAgainWhenTheirDigestChanges) {
    // Returns the count of fetches after the digest has been told, so two calls in a row show
    // whether the second caused one.
    const auto tell = [](const std::string& digest) {
        pb::RewardMails_MD5_DTO record;
        record.set_md5(digest);
        Account().mail->rewardMailDataMD5 = record;
        Account().mail.Tell(Account().mail->rewardMailDataMD5);
        Play("wait 0.3");
        return Heard(fb::VarnoChannel::E_FETCH_REWARD_MAIL_DATA);
    };
    // Whether the first digest causes a fetch is left open. The count starts after it: the same
    // digest adds nothing, and a new one adds one.
    const int64_t before = tell("a");
    EXPECT_EQ(tell("a"), before);
    EXPECT_EQ(tell("b"), before + 1);
}

TEST_F(Lobby, TheMarqueeRunsByRankAndDropsWhatIsNotForHere) {
    Announce("first", 0);
    // A senseless count must neither keep the message from running nor make it run on and on.
    Announce("low", 1, {}, pb::OUT_FIGHT, INT32_MIN);
    Announce("{0} won {1}", 3, {"A", "B"});
    // This one lacks a param, the next has an impossible place in its text, and the third is for a
    // fight. All have rank 9, so any that was not dropped would run before those expected below.
    Announce("{0} won {1}", 9, {"A"});
    Announce("{0,999999999}", 9, {"A"});
    Announce("in a fight", 9, {}, pb::IN_FIGHT);
    Announce("second of its rank", 3);
    // "first" starts at once because nothing else is running. Then rank 3 goes before rank 1, and
    // within rank 3 the earlier message goes first, though "low" was announced before both.
    Play(R"(wait until "first" in Marquee
            wait until "A won B" in Marquee within 18
            wait until "second of its rank" in Marquee within 18
            wait until "low" in Marquee within 20
            wait until no Marquee within 18)");

    // With 100 runs it is sure to be still running when the player leaves. The marquee must not
    // outlast the lobby.
    Announce("again and again", 0, {}, pb::OUT_FIGHT, 100);
    Play("wait until Marquee");
    Leave();
    Play("expect no Marquee");
    ComeBack();

    pb::MarqueeDTO winners;
    winners.set_istemplate(true);
    winners.set_rid(33004);
    // Here the text comes from a template and the params fill it. The fourth is no number, and the
    // second name must then stay away while the first is shown.
    for (const char* param : {"Ann", "35001", "Bob", "x", "Cid"}) winners.add_params(param);
    Account().announcements.Tell(&GameSystemPM::marqueeTrigger, true, winners);
    Play(R"(wait until "Ann" in Marquee
            expect "Winning duo:" in Marquee
            expect no Marquee/Name2)");
}

#if __has_feature(address_sanitizer)
// Compares two records, frame by frame: how often memory was asked for and whether a message came
// in. Frames with a message nearby are left out; in the others the count must be 0.
TEST_F(Lobby, AFrameInWhichNothingIsSentOrHeardAsksForNoMemory) {
    // Lets what follows the arrival in the lobby die down before the counting starts.
    Play("wait 5");

    // The clocks are compared each second, and what is written in one frame is read in the next.
    constexpr size_t frames = 300, around = 2;
    std::vector<int32_t> asked(frames);
    std::vector<bool> talks(frames);
    for (size_t frame = 0; frame < frames; ++frame) {
        // Taken before the network settles, so that what arrives there is put down to this frame.
        const size_t heard = Client().heard.size();
        engine::Network::Settle();
        // Only the frame itself is measured, not the work of the network or of this loop.
        asked[frame] = AllocationsOf([] { engine::Loop::Frame(1.0 / 30); });
        talks[frame] = Client().heard.size() != heard;
    }

    int32_t idle = 0;
    // Leaves out the first two frames and the last two, for which the window below would reach
    // beyond the record: it goes from 2 to 297.
    for (size_t frame = around; frame + around < frames; ++frame) {
        const auto near = talks.begin() + static_cast<ptrdiff_t>(frame - around);
        // The window covers five frames. For frame 10 it is 8 to 12, and a message in any one of
        // them excuses frame 10.
        if (std::count(near, near + 2 * around + 1, true) > 0) continue;
        ++idle;
        EXPECT_EQ(asked[frame], 0) << "in frame " << frame;
    }
    // Without this the test would also pass if messages came so often that hardly a frame was
    // checked. More than half of the 300 have to be idle.
    EXPECT_GT(idle, 150);
}
#endif

} // namespace
} // namespace varno
