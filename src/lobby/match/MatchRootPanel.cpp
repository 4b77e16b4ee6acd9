/*
 * Turns a press on a mode button into one request to the server. ReallyMatchStart keeps the mode
 * in fightMode and checks team and ping; StartMatch, called at once or from the message box, reads
 * the mode back, checks the player's status and sends. A sent request locks canClick until OnFrame
 * has counted the cool-down off.
 */
#include "lobby/match/MatchRootPanel.h"

#include "core/events/EventManager.h"
#include "economy/supply/VarnoMatchRoot.h"
#include "engine/time/Time.h"
#include "game/utility/FightMode.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/match/MatchBtn.h"
#include "lobby/match/MatchTexts.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/CheckPing.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/requests/MatchRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(MatchRootPanel, UIComponent) {}

void MatchRootPanel::SetUIObject() {
    // First, so that it hears of the supply from the buttons.
    VarnoBtn = AddWidget<VarnoMatchRoot>(EWidget::VarNoBtn);
    OnClick(EWidget::VarNoBtn, [this] { setInitState(false); });
    soloBtn = AddWidget<MatchBtn>(EWidget::SoloBtn, pb::SOLO);
    quadraBtn = AddWidget<MatchBtn>(EWidget::QuadraBtn, pb::TEAM_4);
    titanBtn = AddWidget<MatchBtn>(EWidget::TitanBtn, pb::TITAN_TEAM);
    containerBtn = Widget(EWidget::BtnContainer);
    // Who comes from a battle royale may want another.
    setInitState(!JovUtility::IsVarnoMode());
}

void MatchRootPanel::RegisterListener() {
    Listen(EventID::CanStartMatch, &MatchRootPanel::CheckStartMatch);
    Listen(EventID::ReallyMatchStart, &MatchRootPanel::ReallyMatchStart);
    Follow(ProxyModelIndex::PlayerPM_status, &MatchRootPanel::OnStatusUpdate);
}

// titanBtn is not touched here, folded or not.
void MatchRootPanel::setInitState(bool folded) {
    VarnoBtn->SetActive(folded);
    soloBtn->SetActive(!folded);
    quadraBtn->SetActive(!folded);
}

void MatchRootPanel::OnStatusUpdate() {
    // Ends the wait that StartMatch began, whatever the new status is.
    WaitingPanel::TryClose(WaitingID::RedirectBattleServer);
    CheckStartMatch();
}

void MatchRootPanel::CheckStartMatch() {
    const TeamMateContainer& team = TeamMateContainer::GetInstance();
    containerBtn->SetActive(!JovUtility::IsPlayerQueued() && !JovUtility::IsPlayerInFight() && team.IsCanStartMatch());
    soloBtn->SetForbid(!team.IsSoloTeam());
    titanBtn->SetForbid(!team.IsSoloTeam());
}

void MatchRootPanel::ReallyMatchStart(pb::FightMode mode) {
    // Kept in a member because the Yes of the message box calls StartMatch later, without a mode.
    fightMode = mode;
    const TeamMateContainer& team = TeamMateContainer::GetInstance();
    if (!team.IsSoloTeam() && !team.IsAllTeamMateReady()) {
        MessageBox::Tell(MatchTexts::teamNotReady);
    } else if (JovLobbyClient::instance().ping() >= slowPing) {
        // A ping of exactly 200 already asks; 199 goes straight to StartMatch.
        MessageBox::Show(MessageBox::notice, MatchTexts::slowLink, EMsgBtnType::Yes,
                         {this, &MatchRootPanel::StartMatch}, EMsgBtnType::No, {});
    } else {
        StartMatch();
    }
}

void MatchRootPanel::StartMatch() {
    // The status is read after the message box, so a change while the box stood open still counts.
    if (!canClick || JovUtility::IsPlayerQueued()) return;
    EventManager& events = EventManager::instance();
    // A player in a running fight goes back to it instead of queueing; this way sets neither the
    // lock nor the waiting panel.
    if (JovUtility::IsPlayerInFight()) return events.BroadCast(EventID::OnReconnection_Request);

    IWantFight(CheckPing::instance().meFastZone, fightMode);
    events.BroadCast(EventID::LobbyPanel_StartMatch, fightMode);
    Funnel::MatchAsked();
    canClick = false;
    curTime = ClickCoolDown;
    WaitingPanel::TryOpen(WaitingID::RedirectBattleServer);
    events.BroadCast(EventID::FriendPanelClose);
}

void MatchRootPanel::OnFrame() {
    if (canClick) return;
    curTime -= Time::Delta();
    // Strictly below zero: with frames of 0.25 s the fourth brings curTime to 0, and only the
    // fifth unlocks the buttons.
    canClick = curTime < 0;
}

} // namespace varno
