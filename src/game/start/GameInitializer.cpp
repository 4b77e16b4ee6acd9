/*
 * Brings the game up in two stages. When the component is created it sets up the process and the
 * object pools; from the first frame on, a routine waits for the static tables, creates the
 * managers and then broadcasts GameInitialized. The tables have to come before the managers,
 * because their creation includes copying tuning values out of them.
 */
#include "game/start/GameInitializer.h"

#include "core/events/EventManager.h"
#include "core/pool/SharedBuffer.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "core/system/Deployment.h"
#include "core/system/SystemUtility.h"
#include "core/time/Scheduler.h"
#include "data/JovLocalizationMgr.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/platform/Screen.h"
#include "game/GameHooks.h"
#include "game/clock/JovAsyncClient.h"
#include "game/clock/JovClientFrame.h"
#include "game/commands/JovClientEvent.h"
#include "game/start/PrepareStaticData.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/JovVersion.h"
#include "net/session/LoginModel.h"
#include "services/AdjustCtrl.h"
#include "services/Analytics.h"
#include "services/AppflyerCtrl.h"
#include "services/ElvaAIHelper.h"
#include "services/FacebookCtrl.h"
#include "services/outside/CrashReportService.h"
#include "ui/UIWindowManager.h"
#include "view/sound/CommonUISound.h"
#include "view/sound/SoundManager.h"

namespace varno {

DESCRIBE(GameInitializer, Component) {}

void GameInitializer::OnCreated() {
    // The flag is static and is cleared in the same step as it is read. A second GameInitializer
    // in the same process therefore skips SetUpProcess, but still runs Prepare.
    if (std::exchange(mbFirstStart, false)) SetUpProcess();
    Prepare();
    TheScreen().keepAwake = true;
}

void GameInitializer::OnFirstFrame() { StartRoutine(Start()); }

// The asset manifest is read by now: this very scene was found through it.
void GameInitializer::SetUpProcess() {
    Time::SetTargetFrameRate(30);
    // Crash reporting is started ahead of the outside services below, so it is already on while
    // they are created.
    CrashReportService& crashReports = CrashReportService::Get();
    crashReports.SetDebugMode(true);
    crashReports.Start(Deployment::Get("crashReportAppId"));
    crashReports.CatchUncaughtExceptions();
    SystemUtility::SetResolution(SystemUtility::AutoCheckQuality());
    FacebookCtrl::CreateInstance();
    AppflyerCtrl::CreateInstance();
    AdjustCtrl::CreateInstance();
    Analytics::Start();
    ElvaAIHelper::CreateInstance();
}

// So that the first battle does not ask for them one by one.
void GameInitializer::Prepare() {
    SmartReferencePool::CreatePool<SharedBuffer>(128, 16);
    SmartReferencePool::CreatePool<Packet>(512, 16);
    SmartReferencePool::CreatePool<JovClientFrame>(1024, 1024);
    SmartReferencePool::CreatePool<JovClientEvent>(128, 16);
}

Routine GameInitializer::Start() {
    // The wait below looks once a frame whether the tables are ready. Nothing after it may move
    // up, since both the summary and CreateManagers read what was loaded.
    StaticDataManager::instance().Init();
    while (!StaticDataManager::instance().IsInitialized()) co_await EndOfFrame();
    const StaticDataManager::Summary& data = StaticDataManager::instance().Loaded();
    Log::Info("{} tables with {} rows, read in {:.1f} ms", data.files, data.rows, data.milliseconds);
    CreateManagers();
    // On somebody who outlives this scene.
    Scheduler::instance().StartRoutine(ResourceManager::instance().LoadResidentAssetBundles());
    // Sent after all managers are created, so listeners can use them. The resident bundles are not
    // awaited and may still be loading at this point.
    EventManager::instance().BroadCast(EventID::GameInitialized);
}

// In the order in which they build on each other.
void GameInitializer::CreateManagers() {
    JovLocalizationMgr::CreateInstance();
    JovVersion::CreateInstance();
    // Needs the static tables, for which Start has waited.
    JovUtility::PrepareStaticData();
    JovLobbyClient::CreateInstance();
    JovAsyncClient::CreateInstance();
    LoginModel::CreateInstance();
    EventManager::CreateInstance();
    SettingManager::CreateInstance();
    GameSettings::CreateInstance();
    UIWindowManager::CreateInstance();
    Hooks<GameHooks>().CreateVipSystem();
    SoundManager::CreateInstance();
    CommonUISound::CreateInstance();
    UISpriteUtility::PrepareOnGameInitialize();
}

} // namespace varno
