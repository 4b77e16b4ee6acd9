// The panels of a match: when they step back, which controls they show, and the report of what is wrong.
#include "battle/BattleEvents.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "core/events/EventManager.h"
#include "hud/HudEvents.h"
#include "hud/panel/BattleSupportPanel.h"
#include "protocol/FlatMessage.h"

#include "support/InMatch.h"

#include "varno_channels_generated.h"
#include "varno_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

struct Panels : InMatch {
    // The cast is unchecked: the host's activity must really be a JovBasePlayerActivity.
    static JovBasePlayerActivity& Activity() { return static_cast<JovBasePlayerActivity&>(Host().entityActivity()); }
};

TEST_F(Panels, TheControlsFollowWhatHeDoes) {
    BoardThePlane();
    Play("expect no JumpBtn \n expect no ParaRushBtn");
    // The controls take turns. Touching ParrachuteBtn brings ParaRushBtn in its place, and once he
    // is down JumpBtn replaces that one, for which the script waits up to 40 seconds.
    Play("let the jump begin over 1500 1560 \n touch ParrachuteBtn/Btn \n wait until ParaRushBtn");
    Play("expect no ParrachuteBtn/Btn \n expect no JumpBtn");
    Play("wait until touchable JumpBtn within 40 \n expect no ParaRushBtn \n expect no StandBtn");
    Play("touch CrouchBtn \n wait until StandBtn \n expect no CrouchBtn");
    // Called straight on the activity, so no damage or server is needed. Of the controls named
    // here, EyeBtn alone is left.
    Activity().Dying();
    Play("wait until no JumpBtn \n expect no StandBtn \n expect no GrovelBtn \n expect EyeBtn");
}

TEST_F(Panels, TheMainOneStepsBackUntilAllReasonsAreGoneOrHeWatches) {
    BoardThePlane();
    Land();
    EventManager& bus = EventManager::instance();
    const int32_t host = Host().entityUid;
    // The steps build on each other, so their order matters. The death of another, host + 1,
    // changes nothing. Then the open panel and his own death are two reasons at once: closing the
    // panel leaves one, and his rebirth clears it. Watching a teammate shows the panel although
    // nothing took the settlement back.
    const struct {
        std::function<void()> step;
        bool shown;
    } story[] = {{[&] { bus.BroadCast(EventID::Actor_Dead, host + 1); }, true},
                 {[&] { bus.BroadCast(EventID::BattleInfoPanel_Opened); }, false},
                 {[&] { bus.BroadCast(EventID::Actor_Dead, host); }, false},
                 {[&] { bus.BroadCast(EventID::BattleInfoPanel_Closed); }, false},
                 {[&] { bus.BroadCast(EventID::Actor_Reborn, host); }, true},
                 {[&] { bus.BroadCast(EventID::Settlement_Ready); }, false},
                 {[&] { bus.BroadCast(EventID::Watch_Next_Teammate); }, true}};
    for (const auto& [step, shown] : story) {
        step();
        Play(shown ? "expect NormalRoot/HelpBtn" : "expect no NormalRoot/HelpBtn");
    }
}

struct Reports : InMatch {
    struct Report {
        int32_t reason = 0;
        bool hasPlace = false;
        std::string words;
        bool operator==(const Report&) const = default;
    };

    void SetUp() override {
        InMatch::SetUp();
        // The channel carries several commands, told apart by CmdType. The report is a buffer
        // inside the command's data, hence the second GetRoot. Its text is copied into heard,
        // because the views point into the message's bytes.
        Practice::Server().On(fb::VarnoChannel::E_CMD4, [this](practice::Client&, const std::string& bytes) {
            const auto* command = flatbuffers::GetRoot<fb::CMD4Data>(bytes.data());
            if (command->CmdType() != static_cast<int8_t>(fb::CMD4Type::FightErrorReport)) return;
            const auto* report = flatbuffers::GetRoot<fb::CMD4_FightErrorReport_Data>(command->CmdData()->data());
            // The exact place is not foreseeable, so a report counts as having one when X is not
            // zero.
            heard.push_back({report->Error(), report->X() != 0, report->Text()->str()});
        });
        BoardThePlane();
        Land();
        Play("touch NormalRoot/HelpBtn");
    }
    // The words go between the script's own quotes, so they must not contain a double quote.
    static void Write(const std::string& words) { Play("touch InputField \n type \"" + words + "\" \n strike enter"); }

    std::vector<Report> heard;
};

TEST_F(Reports, NeedAReasonAndWordsWhereWordsArePromised) {
    Play("touch BattleSupportBox/MailBtn \n touch SupportCard/CloseBtn \n touch FAQSBtn \n touch SupportCard/CloseBtn");
    Play("touch SubmitBtn \n expect \"Please tick what is wrong.\" \n touch \"OK\"");
    Play("touch Reason10 \n touch SubmitBtn \n expect \"Please write down what is wrong.\" \n touch \"OK\"");
    // Neither refused attempt may have reached the server, which the messages on the screen alone
    // would not show.
    EXPECT_THAT(heard, testing::IsEmpty());

    Write("a wall is missing");
    Play("touch SubmitBtn \n expect \"Thank you!*\"");
    EXPECT_THAT(heard, testing::ElementsAre(Report{10, true, "a wall is missing"}));
}

TEST_F(Reports, CarryPlaceAndWordsOnceAndThenPauseForAMinute) {
    Play("touch Reason2 \n touch Reason10 \n touch ToggleEnd");
    Write("stuck");
    Play("touch SubmitBtn \n touch \"OK\" \n expect no SubmitBtn");
    // Three touches lead to two reports: 2 carries place and words, 11 goes without either, and
    // none is sent for 10.
    EXPECT_THAT(heard, testing::ElementsAre(Report{2, true, "stuck"}, Report{11, false, ""}));

    Play("touch NormalRoot/HelpBtn \n expect SubmitBtn is disabled");
    // Moves the panel's own clock on by the whole minute, so the test need not wait for it.
    FindScreen<BattleSupportPanel>()->UpdateFloat(60);
    Play("expect SubmitBtn is enabled");
}

} // namespace
} // namespace varno
