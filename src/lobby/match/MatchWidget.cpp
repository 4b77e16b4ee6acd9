/*
 * Follows the player's status to show the search and run its clock. A change goes through
 * OnStatusUpdate to UpdatePlayerStatus, which shows or hides the widget and starts the clock, and
 * then the game's stage is set. isStartCount has two uses: it lets OnFrame count, and it remembers
 * whether the last update found the player queued.
 */
#include "lobby/match/MatchWidget.h"

#include "core/text/NumericStringManager.h"
#include "core/values/GameStage.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "engine/base/Numbers.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/LobbyEvents.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/MatchScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(MatchWidget, UIComponent) {}

bool MatchWidget::Init() {
    curTimeText = Widget<Text>(EWidget::CurTimeText);
    OnClick(EWidget::CancelBtn, [] { CancelMatch(); });
    ChangeImgForMatch(Models().MatchScenePM()->fightMode);
    // The player may already be queued when the widget is built, so the status is read once
    // without waiting for a change.
    UpdatePlayerStatus();
    return true;
}

void MatchWidget::RegisterListener() {
    Listen(EventID::LobbyPanel_StartMatch, [this](pb::FightMode mode) { ChangeImgForMatch(mode); });
    Listen(EventID::LobbyPanel_StopMatch, &MatchWidget::OnForceStopMatch);
    // The lead may pass to the player in the queue.
    Listen(EventID::TeamMateChange, &MatchWidget::ShowCancelBtn);
    Follow(ProxyModelIndex::PlayerPM_status, &MatchWidget::OnStatusUpdate);
    Follow(ProxyModelIndex::MatchScenePM_fightMode, [this] {
        // A leader has chosen it, and knows.
        if (!TeamMateContainer::GetInstance().IsPlayerLeader()) ChangeImgForMatch(Models().MatchScenePM()->fightMode);
    });
}

void MatchWidget::OnStatusUpdate() {
    UpdatePlayerStatus();
    // In a match neither branch applies, and the stage is left as it is.
    if (JovUtility::IsPlayerInLobby()) {
        SetGameStage(EGameStage::E_GAME_STAGE_LOBBY);
    } else if (JovUtility::IsPlayerQueued() && g_gameStage() != EGameStage::E_GAME_STAGE_MATCH) {
        SetGameStage(EGameStage::E_GAME_STAGE_MATCH);
    }
}

void MatchWidget::UpdatePlayerStatus() {
    const bool queued = JovUtility::IsPlayerQueued();
    SetActive(queued);
    ShowCancelBtn();
    // The server repeats the status, which must not set the clock back.
    if (queued && !isStartCount) StartCount();
    // Set after the test above, which needs the old value: two updates in a row that say queued
    // start the clock once.
    isStartCount = queued;
}

void MatchWidget::ShowCancelBtn() {
    Widget(EWidget::CancelBtn)
        ->SetActive(JovUtility::IsPlayerQueued() && TeamMateContainer::GetInstance().IsCanStartMatch());
}

void MatchWidget::StartCount() {
    curTime = 0;
    curTimeText->SetString(NumericStringManager::GetTime(0));
    // The expected time is written here alone, once for each start.
    Widget<Text>(EWidget::ForTimeText)->SetString(NumericStringManager::GetTime(Models().MatchScenePM()->countdown));
}

void MatchWidget::OnFrame() {
    if (!isStartCount) return;
    const auto lastTime = ToInteger<int32_t>(curTime);
    curTime += Time::Delta();
    const auto seconds = ToInteger<int32_t>(curTime);
    // The text is set only when the whole second has changed, not on every frame.
    if (seconds != lastTime) curTimeText->SetString(NumericStringManager::GetTime(seconds));
}

void MatchWidget::ChangeImgForMatch(int32_t mode) {
    Widget(EWidget::Solo)->SetActive(mode == pb::SOLO);
    Widget(EWidget::Double)->SetActive(mode == pb::TEAM_2);
    Widget(EWidget::Quadra)->SetActive(mode == pb::TEAM_4);
    Widget(EWidget::Robot)->SetActive(AdvSupplyPanel::IsTitanModel(mode));
}

void MatchWidget::OnForceStopMatch() {
    // Cleared without waiting for the server; the next update that says queued shows the widget
    // again, with the clock at zero.
    isStartCount = false;
    SetActive(false);
    TeamMateContainer::GetInstance().SetTeamMate();
    FetchPlayerGameStatus();
}

} // namespace varno
