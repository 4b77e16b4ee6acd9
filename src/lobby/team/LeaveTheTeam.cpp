/*
 * Events open and close the team part and its chat bubble, while the supply picture is kept up
 * separately. The ready button works on the state that was last drawn, and that is read from
 * TeamMateContainer when the panel is opened. Leaving goes through a question first and sends its
 * request only from LeaveReally.
 */
#include "lobby/team/LeaveTheTeam.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/GameStage.h"
#include "economy/loadout/pilot/TFAgentWarPreparedPanel.h"
#include "economy/loadout/titan/TFTitanWarPreparedPanel.h"
#include "economy/supply/SupplyBadge.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/ChatRoot.h"
#include "lobby/match/MatchTexts.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/TeamRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(LeaveTheTeam, UIComponent) {}

void LeaveTheTeam::SetUIObject() {
    readyBtn = Widget(EWidget::Ready);
    readyText = Widget<LocalizationText>(EWidget::ReadyText);
    teamRoot = Widget(EWidget::TeamRoot);
    chatRoot = AddWidget<ChatRoot>(EWidget::ChatRoot);
    OnClick(EWidget::Ready, &LeaveTheTeam::ReadyOn);
    OnClick(EWidget::TitanPreparedRoot, &ClickTitanPrepared);
    OnClick(EWidget::AgentPreparedRoot, &ClickAgentPrepared);
    // Draws the supply once at set-up, before any change of team or supply has been reported.
    LeaderSupplyChange();
}

void LeaveTheTeam::ClickTitanPrepared() {
    OpenScreen<TFAgentWarPreparedPanel>();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_PILOT_READY_UI);
}

void LeaveTheTeam::ClickAgentPrepared() {
    OpenScreen<TFTitanWarPreparedPanel>();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_TITAN_READY_UI);
}

void LeaveTheTeam::RegisterListener() {
    Listen(EventID::OpenLeaveTeamPane, &LeaveTheTeam::OpenPanel);
    Listen(EventID::CloseLeaveTeamPane, &LeaveTheTeam::ClosePanel);
    // Only the supply is redrawn here. The ready button and its text are renewed in OpenPanel, so
    // a change of readiness shows after another OpenLeaveTeamPane.
    Listen(EventID::TeamMateChange, &LeaveTheTeam::LeaderSupplyChange);
    Follow(ProxyModelIndex::PlayerPM_advSupplyRId, &LeaveTheTeam::LeaderSupplyChange);
    // A return to the login stage closes the team part without a separate close event.
    Listen(EventID::GameStage_Changed, [this](EGameStage stage) {
        if (stage == EGameStage::E_GAME_STAGE_LOGIN) ClosePanel();
    });
}

void LeaveTheTeam::OpenPanel() {
    teamRoot->SetActive(true);
    chatRoot->SetBubbleBtnActive(true);
    FressText();
}

void LeaveTheTeam::ClosePanel() {
    teamRoot->SetActive(false);
    chatRoot->SetBubbleBtnActive(false);
}

void LeaveTheTeam::FressText() {
    const TeamMateContainer& team = TeamMateContainer::GetInstance();
    // The button is for members only: a leader does not get it, nor does a player who is alone or
    // outside the lobby.
    readyBtn->SetActive(!team.IsPlayerLeader() && LeaveBtnShow());
    // Without a player in the team data this counts as not ready. The text names what a touch will
    // do: once ready, it offers to take that back.
    ready = team.GetPlayer() && team.GetPlayer()->isReady;
    readyText->SetId(ready ? MatchTexts::notReadyAfterAll : MatchTexts::ready);
}

// A leader sees his supply on the match buttons.
void LeaveTheTeam::LeaderSupplyChange() {
    const Ref<Image> supplyImg = Widget<Image>(EWidget::SupplyImg);
    const Ref<GameObject> noSupplyImg = Widget(EWidget::NoSupplyImg);
    // For a leader both pictures go off, the one for having no supply as well. For others
    // ShowSupplyBadge is given both.
    if (TeamMateContainer::GetInstance().IsPlayerLeader()) {
        supplyImg->Object().SetActive(false);
        noSupplyImg->SetActive(false);
    } else {
        ShowSupplyBadge(AdvSupplyContainer::Held(Models().PlayerPM()->advSupplyRId), *supplyImg, *noSupplyImg);
    }
}

// Goes by the state on display and not by the current team data, so a touch does what the label
// says.
void LeaveTheTeam::ReadyOn() { ready ? TeamReadyCancel() : TeamReady(); }

bool LeaveTheTeam::LeaveBtnShow() {
    return !TeamMateContainer::GetInstance().IsSoloTeam() && JovUtility::IsPlayerInLobby();
}

void LeaveTheTeam::LeaveTeam() {
    // Only Yes has a callback; No leaves the team as it is.
    MessageBox::Show(MessageBox::notice, MatchTexts::reallyLeave, EMsgBtnType::Yes, &LeaveReally, EMsgBtnType::No, {});
}

void LeaveTheTeam::LeaveReally() {
    // The leader may have started while the question was open.
    if (!JovUtility::IsPlayerQueued()) varno::LeaveTeam();
}

} // namespace varno
