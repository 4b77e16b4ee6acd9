#include "lobby/match/LobbyPanelNew.h"

#include "core/events/EventManager.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "economy/adverts/LobbyAdvBtn.h"
#include "economy/chests/ChestRoot.h"
#include "economy/chests/ChestShopPanel.h"
#include "economy/chests/ShopChestContainer.h"
#include "economy/chips/WaferPanel.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/levelup/TFProcessUpgradePanel.h"
#include "economy/levelup/TFRecommendedPanel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/money/MonthCardRoot.h"
#include "economy/roll/LobbyGacyaBtn.h"
#include "economy/shop/upgrade/UpGradeGatePanel.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/boards/LobbyStatisticsPanel.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/guide/GuideBtn.h"
#include "lobby/match/BattleHandOver.h"
#include "lobby/match/MatchBtn.h"
#include "lobby/match/MatchRootPanel.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "lobby/quests/challenge/ChallengeTaskPanel.h"
#include "lobby/quests/daily/EventBtn.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/menu/TFFunctionRoot.h"
#include "lobby/shell/rewards/FirstChargePanel.h"
#include "lobby/team/InvitateMatePanel.h"
#include "lobby/team/PlayerMainDisplay.h"
#include "lobby/team/TeamPlayerComponent.h"
#include "lobby/zones/ServerChangePanel.h"
#include "net/session/JovReconnection.h"
#include "net/session/requests/TeamRequests.h"
#include "protocol/models/GameSystemPM.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/touch/UIEventListener.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(LobbyPanelNew, UIComponent) {}

namespace {

// None when the player can't start a match now, and has been told so.
Ref<LobbyPanelNew> BackToLobby() {
    if (FriendRootPanel::MatchCheckMessageShow()) return nullptr;
    ReturnPanelContainer::ForceReturnToRoot();
    return FindScreen<LobbyPanelNew>();
}

} // namespace

void LobbyPanelNew::SetUIObject() {
    FriendContainer::GetInstance().InitContainer();
    AddWidget<varno::EventBtn>(EWidget::EventBtn);
    AddWidget<LobbyAdvBtn>(EWidget::AdvBtn);
    AddWidget<varno::GuideBtn>(EWidget::GuideBtn);
    OnClick(EWidget::TeamBtn, [] { OpenScreen<PlayerMainDisplay>()->SetPanelType(PanelType::SecondaryPanel); });
    OnClick(EWidget::OutfitBtn, [] {
        if (!FriendRootPanel::MatchCheckMessageShow()) OpenScreen<UpGradeGatePanel>();
    });
    OnClick(EWidget::StatisticsBtn, &LobbyPanelNew::OnStatisticsBtnClicked);
    OnClick(EWidget::ServerRoot, &LobbyPanelNew::ClickServerChange);
    Widget(EWidget::ServerRoot)->SetActive(Models().PlayerPM()->zoneSelectToggle);
    OnClick(EWidget::ChallengeBtn, &LobbyPanelNew::ClickChallenge);
    UpdateChallengeStart();
    matchRoot = AddWidget<MatchRootPanel>(EWidget::Mode);
    AddWidget<TFFunctionRoot>(EWidget::SDKBindBtn);
    OnClick(EWidget::FirstChargeBtn, [] { OpenScreen<FirstChargePanel>(); });
    UpDateFirstCharge();
    AddWidget<MonthCardRoot>(EWidget::MonthCardBtn);
    teamPlayer = AddWidget<TeamPlayerComponent>(EWidget::TeamList);
    AddWidget<BattleHandOver>(Object());
    AddWidget<TFRecommendedPanel>(EWidget::Recommended)->InitData();
    AddWidget<TFProcessUpgradePanel>(EWidget::ProcessPanel);
    ToggleRecommendedUI(!TFUpgradeQueueManager::instance().IsUpgrading());
    OnClick(EWidget::ChipBtn, &OnChipBtnClicked);
    ShopChestContainer::GetInstance().InitContainer();
    AddWidget<ChestRoot>(EWidget::ChestBtn);
    OnClick(EWidget::ChestBtn, [] { OpenScreen<ChestShopPanel>(); });
    AddWidget<LobbyGacyaBtn>(EWidget::ActivityBtn)->ShowRunningActivity();
    // The hangar is no button: it neither darkens nor sounds.
    UIEventListener::Get(Widget(EWidget::BG))->SetEvent(UIEventType::PointerClick, this, [this](UIEvent*) {
        BGClick();
    });
    EventManager::instance().BroadCast(EventID::LevelPanelInit);
}

void LobbyPanelNew::RegisterListener() {
    Listen(EventID::GetTeamInvitate, &LobbyPanelNew::TeamInvitate);
    Listen(EventID::TF_RECEIVE_UPGRADE_START, [this] { ToggleRecommendedUI(false); });
    Listen(EventID::TF_RECEIVE_UPGRADE_FINISH, [this] { ToggleRecommendedUI(true); });
    Listen(EventID::ChallengeDaysUpdate, &LobbyPanelNew::UpdateChallengeStart);
    Listen(ProxyModelIndex::PlayerPM_challengeStartTimeSecond, &LobbyPanelNew::UpdateChallengeStart);
    Listen(ProxyModelIndex::PlayerPM_challengeCurrentActive, &LobbyPanelNew::UpdateChallengeStart);
    Follow(ProxyModelIndex::PlayerPM_rechargeRecord, &LobbyPanelNew::UpDateFirstCharge);
    Listen(EventID::Lobby_Reconnected, [] { FetchTeamStatus(); });
    // Other screens have such a button too, but it is one click.
    Listen(EventID::Watch_Adv_In_Task, [this] { Widget<LobbyAdvBtn>(EWidget::AdvBtn)->OnClickedInTask(); });
    Listen(EventID::MsgBox_MessageListener_Opened, &LobbyPanelNew::OnErrorMsgBoxOpened);
    Listen(duskmoray::ProxyModelIndex::GameSystemPM_status, &LobbyPanelNew::OnReceiveGameSystemStatus);
}

void LobbyPanelNew::SetActive(bool isActive) {
    SetActiveSafely(teamPlayer, isActive);
    if (!isActive) EventManager::instance().BroadCast(EventID::FriendPanelClose);
    UIComponent::SetActive(isActive);
}

void LobbyPanelNew::Close() {
    UIComponent::Close();
    FriendContainer::GetInstance().ClearConitainer();
    ShopChestContainer::GetInstance().ClearConitainer();
}

void LobbyPanelNew::ToggleRecommendedUI(bool bOpen) {
    const Ref<TFRecommendedPanel> recommended = Widget<TFRecommendedPanel>(EWidget::Recommended);
    const Ref<TFProcessUpgradePanel> process = Widget<TFProcessUpgradePanel>(EWidget::ProcessPanel);
    recommended->SetActive(bOpen);
    process->SetActive(!bOpen);
    bOpen ? recommended->InitData() : process->InitData();
}

void LobbyPanelNew::OnChipBtnClicked() {
    if (JovUtility::CheckAndWarnMatching()) return;
    const Shared<WaferTitanInfo> titan = WaferModel::instance().GetTitanInfo(Models().PilotPM()->activeTitan);
    WaferPanel::Open(PanelType::SecondaryPanel, false, titan);
}

void LobbyPanelNew::ClickChallenge() { OpenScreen<ChallengeTaskPanel>(); }

void LobbyPanelNew::UpdateChallengeStart() {
    Widget(EWidget::ChallengeBtn)->SetActive(ChallengeTaskFaced::GetInstance().IsWorthALook());
}

void LobbyPanelNew::UpDateFirstCharge() {
    Widget(EWidget::FirstChargeBtn)->SetActive(Models().PlayerPM()->rechargeRecord->empty());
}

void LobbyPanelNew::ClickServerChange() {
    if (FriendRootPanel::MatchCheckMessageShow()) return;
    OpenScreen<ServerChangePanel>();
}

void LobbyPanelNew::OnStatisticsBtnClicked() {
    if (!JovUtility::CheckAndWarnMatching()) OpenScreen<LobbyStatisticsPanel>();
}

void LobbyPanelNew::BGClick() {
    matchRoot->setInitState(true);
    EventManager::instance().BroadCast(EventID::FriendPanelClose);
}

void LobbyPanelNew::TeamInvitate() { OpenScreen<InvitateMatePanel>(); }

// The two codes that MessageListener leaves alone.
void LobbyPanelNew::OnReceiveGameSystemStatus() {
    const int32_t code = ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM()->status;
    const StaticDataManager& data = StaticDataManager::instance();
    const Row codes = data.GetGameConfig()->ErrorMapping();
    if (code != codes->FightIsNotLasted() && code != codes->TeammateBattle()) return;

    JovReconnection::instance().ResetAsyncClient();
    OnErrorMsgBoxOpened(code);
    if (const Row<fbs::ErrorInfo> error = data.errorInfoMap.Get(code)) {
        MessageBox::Tell(error->TextId());
    }
}

void LobbyPanelNew::OnErrorMsgBoxOpened(int32_t code) {
    const Row codes = StaticDataManager::instance().GetGameConfig()->ErrorMapping();
    const int32_t refusals[] = {codes->MatchFailed(), codes->MatchOff(),         codes->Team2Close(),
                                codes->Team4Close(),  codes->OnlinePlayerLess(), codes->TeammateBattle()};
    if (std::ranges::count(refusals, code) > 0) WaitingPanel::TryClose(WaitingID::RedirectBattleServer);
}

void LobbyPanelNew::MarkReconnection() { BattleHandOver::MarkReconnection(); }

void LobbyPanelNew::ForceFightTitan() { matchRoot->titanBtn->OnClicked(); }
void LobbyPanelNew::ForceFightVarNoSolo() { matchRoot->soloBtn->OnClicked(); }
void LobbyPanelNew::ForceFightVarNoQuadra() { matchRoot->quadraBtn->OnClicked(); }

void LobbyPanelNew::JumpToLobbyAndFightTitan() {
    const Ref<LobbyPanelNew> lobby = BackToLobby();
    if (!lobby) return;
    lobby->ForceFightTitan();
    EventManager::instance().BroadCast(EventID::PreparedCameraReset);
}

void LobbyPanelNew::JumpToLobbyAndFightVarNo(pb::FightMode mode) {
    const Ref<LobbyPanelNew> lobby = BackToLobby();
    if (lobby && mode == pb::TEAM_4) lobby->ForceFightVarNoQuadra();
    if (lobby && mode == pb::SOLO) lobby->ForceFightVarNoSolo();
}

} // namespace varno
