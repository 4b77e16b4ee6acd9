/*
 * Maps the type of a daily or challenge task to a screen, an event or a match. The loadout routes
 * go through OpenFromRoot, which returns to the root, opens the page and hands it over, so that
 * the route can press a button on it. Valid types without a case of their own end in a titan
 * match, so a new type that needs another place must get its own case.
 */
#include "lobby/quests/TaskRoutes.h"

#include "core/events/EventManager.h"
#include "economy/levelup/TFRecommendedPanel.h"
#include "economy/loadout/pilot/TFAgentWarPreparedPanel.h"
#include "economy/loadout/titan/TFTitanWarPreparedPanel.h"
#include "economy/recharge/RechargePanel.h"
#include "lobby/match/LobbyPanelNew.h"
#include "lobby/quests/daily/EventBtn.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/team/LeaveTheTeam.h"
#include "ui/window/MessageBox.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// None when it has not opened: the player is in the queue, say.
template<class Page> Ref<Page> OpenFromRoot(void (*open)()) {
    // Comes first, so that the page opens from the root and not on top of the screen that the task
    // was pressed on.
    ReturnPanelContainer::ForceReturnToRoot();
    open();
    // The openers return nothing, so the page is looked for on top; if something else is there the
    // cast gives null, which callers must test before they use the page.
    return dynamic_cast<Page*>(ReturnPanelContainer::GetTopUIComponent().Get());
}

Ref<TFTitanWarPreparedPanel> OpenTitanLoadout() {
    return OpenFromRoot<TFTitanWarPreparedPanel>(LeaveTheTeam::ClickAgentPrepared);
}

Ref<TFAgentWarPreparedPanel> OpenPilotLoadout() {
    return OpenFromRoot<TFAgentWarPreparedPanel>(LeaveTheTeam::ClickTitanPrepared);
}

} // namespace

void GoToTask(pb::DailyTaskType type) {
    constexpr int32_t comeBackTomorrow = 70065, allAtHighestLevel = 923614;
    EventManager& events = EventManager::instance();
    switch (type) {
    case pb::DAILYTASK_LOGIN:
        MessageBox::Tell(comeBackTomorrow);
        return;
    case pb::DAILYTASK_ANY_LEVLEUP:
        // With nothing recommended there is no upgrade to lead to, so the player gets a notice
        // instead.
        if (!TFRecommendedPanel::Recommended()) return events.BroadCast(EventID::LobbyIdNotify, allAtHighestLevel);
        return events.BroadCast(EventID::TF_Task_UPGRADE_CLICK);
    case pb::DAILYTASK_BUY_TITAN_CHIP_CHEST:
        // Sent before the chip button's action; the challenge task for the same chest returns to
        // the root instead.
        events.BroadCast(EventID::EventPanel_Closed);
        return LobbyPanelNew::OnChipBtnClicked();
    case pb::DAILYTASK_WATCH_ADV:
        return events.BroadCast(EventID::Watch_Adv_In_Task);
    // Both tasks are played alone, in VarNo; daily tasks not listed here fall to the titan match
    // below.
    case pb::DAILYTASK_VARNO_KILL_PERSON_PER_MATCH:
    case pb::DAILYTASK_VARNO_WIN:
        return LobbyPanelNew::JumpToLobbyAndFightVarNo(pb::SOLO);
    default:
        return LobbyPanelNew::JumpToLobbyAndFightTitan();
    }
}

// The challenge GoToTask asks this too, so a press on such a task does nothing.
bool LeadsNowhere(pb::ChallengeTaskType type) {
    return type == pb::CHALLENGE_TASK_LOGIN || type == pb::CHALLENGE_TASK_CONSUME_CASH1;
}

void GoToTask(pb::ChallengeTaskType type) {
    // Without this test, none, an unknown number or a task that leads nowhere would reach the
    // default below and start a titan match.
    if (type == pb::CHALLENGE_TASK_NONE || !pb::ChallengeTaskType_IsValid(type) || LeadsNowhere(type)) return;
    switch (type) {
    case pb::CHALLENGE_TASK_DAILYTASK_END:
        ReturnPanelContainer::ForceReturnToRoot();
        return EventBtn::OnEventBtnClicked();
    case pb::CHALLENGE_TASK_TITAN_LEVEL_REACH:
        // The page itself is the goal, so the result is not needed.
        OpenTitanLoadout();
        return;
    case pb::CHALLENGE_TASK_PILOT_FIREARM_LEVEL_REACH:
        // If the page has not opened, the press on its button is left out and nothing more
        // happens.
        if (const auto pilot = OpenPilotLoadout()) pilot->ClickMainWeapone();
        return;
    case pb::CHALLENGE_TASK_TITAN_FIREARM_LEVEL_REACH:
        if (const auto titan = OpenTitanLoadout()) titan->ClickMainWeapone();
        return;
    case pb::CHALLENGE_TASK_PILOT_EQUPIMENT_LEVEL_REACH:
        if (const auto pilot = OpenPilotLoadout()) pilot->ClickArmor();
        return;
    case pb::CHALLENGE_TASK_BUY_TITAN_CHIP_CHEST:
        ReturnPanelContainer::ForceReturnToRoot();
        return LobbyPanelNew::OnChipBtnClicked();
    case pb::CHALLENGE_TASK_TITAN_CHIP_LEVELUP:
    case pb::CHALLENGE_TASK_TITAN_CHIP_LEVEL_REACH:
        if (const auto titan = OpenTitanLoadout()) titan->ClickChips();
        return;
    case pb::CHALLENGE_TASK_WATCH_ADV:
        return EventManager::instance().BroadCast(EventID::Watch_Adv_In_Task);
    case pb::CHALLENGE_TASK_RECHARGE:
    case pb::CHALLENGE_TASK_RECHARGE_GAIN_CASH1:
        // Opened from where the player is, without the return to the root that the loadout routes
        // begin with.
        OpenScreen<RechargePanel>();
        return;
    default:
        return LobbyPanelNew::JumpToLobbyAndFightTitan();
    }
}

} // namespace varno
