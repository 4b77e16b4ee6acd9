/*
 * Hands functions of lobby and economy to the hook tables of game, HUD, session, adverts, static
 * data and UI, which can then call them without including these headers. The lambdas look their
 * singleton up at the time of the call, so filling a hook here doesn't need the object behind it
 * yet. A hook has to be filled before its first use.
 */
#include "lobby/Install.h"

#include "data/StaticDataManager.h"
#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferUtility.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/money/MonthCard.h"
#include "economy/money/VipSystem.h"
#include "economy/recharge/MonthCardPanel.h"
#include "game/GameHooks.h"
#include "hud/HudHooks.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/login/InstallLogin.h"
#include "lobby/quests/DailyTimeSystem.h"
#include "lobby/shell/LobbyState.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/SessionHooks.h"
#include "net/session/requests/LevelUpRequests.h"
#include "net/session/requests/TeamRequests.h"
#include "services/AdmobCtrl.h"
#include "ui/UIHooks.h"

namespace varno {

void InstallLobby() {
    EStateType::LobbyState.SetClass<LobbyState>();
    InstallLogin();
    Hooks<GameHooks>().IsSoloTeam = [] { return TeamMateContainer::GetInstance().IsSoloTeam(); };
    Hooks<GameHooks>().PutTeamAside = [] {
        TeamMateContainer& team = TeamMateContainer::GetInstance();
        // Only a member who isn't the leader takes his readiness back. Both questions are put to
        // the container, so this has to come before it is cleared.
        if (team.IsHostPlayerInTeam() && !team.IsPlayerLeader()) TeamReadyCancel();
        team.ClearConitainer();
    };
    Hooks<GameHooks>().CreateDailyTime = DailyTimeSystem::CreateInstance;
    Hooks<GameHooks>().DestroyDailyTime = DailyTimeSystem::DestroyInstance;
    Hooks<GameHooks>().UpdateDailyTime = [](float deltaTime) { DailyTimeSystem::instance().UpdateLogic(deltaTime); };
    Hooks<GameHooks>().CreateVipSystem = VipSystem::CreateInstance;
    Hooks<GameHooks>().UpdateVipSystem = [](float deltaTime) {
        // A call without an instance is skipped. UpdateDailyTime has no such test and relies on
        // being called between CreateDailyTime and DestroyDailyTime.
        if (VipSystem::HasInstance()) VipSystem::instance().Update(deltaTime);
    };
    Hooks<HudHooks>().getMvp = MonthCard::getMvp;
    // The return type is written out so that the reference to MonthCardPanel becomes one to
    // UIComponent, and the HUD needn't know the panel's class.
    Hooks<HudHooks>().CreateMonthCardPanel = []() -> Ref<UIComponent> { return CreateScreen<MonthCardPanel>(); };
    // The session passes plain protocol data; the Friend record is made here, as a stranger, so
    // that the session doesn't depend on that type.
    Hooks<SessionHooks>().SetSearchFriend = [](int32_t uid, const pb::PlayerPortraitDTO& portrait) {
        FriendContainer::GetInstance().SetSearchFriend(Friend::Stranger(uid, portrait));
    };
    Hooks<SessionHooks>().InitUpgradeQueue = [] { TFUpgradeQueueManager::instance().InitData(); };
    Hooks<AdvertHooks>().SendAdvUpgrade = AdvLevelUp;
    Hooks<SessionHooks>().ReturnPanel = ReturnPanelContainer::Return;
    Hooks<StaticDataHooks>().AddWaferAttrInfo = WaferUtility::AddWaferAttrInfo;
    Hooks<StaticDataHooks>().AddWaferStaticInfo = WaferUtility::AddWaferStaticInfo;
    Hooks<UIHooks>().ShowChipIcon = WaferView::ShowIcon;
    Hooks<UIHooks>().HideChipIcon = WaferView::HideIcon;
    Hooks<UIHooks>().AddComonReturn = ReturnPanelContainer::AddComonReturn;
}

} // namespace varno
