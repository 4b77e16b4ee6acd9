/*
 * Brings the singletons of the game to life one after another, logs each one and the amount of
 * data read, and ends by starting the load of the resident asset bundles.
 */
#include "samples/src/Managers.h"

#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "core/system/SystemUtility.h"
#include "core/time/Scheduler.h"
#include "data/JovLocalizationMgr.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"

namespace varno {

namespace {
// The fold over the comma runs from left to right, so the order of the template arguments is the
// order of creation.
template<class... Managers> void CreateEach() {
    (..., (Managers::CreateInstance(), Log::Info("{} is there", TypeName(typeid(Managers)))));
}
} // namespace

void CreateManagers() {
    // In the order in which they build on each other.
    CreateEach<EventManager, SettingManager>();
    SystemUtility::AutoCheckQuality();
    CreateEach<GameSettings, ObjectPool, Scheduler, StaticDataManager, JovLocalizationMgr>();
    const StaticDataManager::Summary& data = StaticDataManager::instance().Loaded();
    Log::Info("{} tables with {} rows, read in {:.1f} ms, and {} texts", data.files, data.rows, data.milliseconds,
              JovLocalizationMgr::instance().Count());
    UISpriteUtility::PrepareOnGameInitialize();
    // The routine is handed to the Scheduler, which must exist by now.
    Routines::Start(Scheduler::instance(), ResourceManager::instance().LoadResidentAssetBundles());
}

} // namespace varno
