/*
 * Hooks the results of a battle into the game's life cycle and adds two HUD classes to those that
 * UIWindow initialises by itself. The hooks share one SettlementSystem, which lives as long as the
 * program and is set up and torn down through them.
 */
#include "hud/Install.h"

#include "game/GameHooks.h"
#include "hud/layout/BattleUISetLoader.h"
#include "hud/panel/HidableWidget.h"
#include "hud/results/PlayerStatManager.h"
#include "hud/results/SettlementSystem.h"
#include "ui/UIWindow.h"

#include <algorithm>

namespace varno {

namespace {

void InstallResults() {
    static SettlementSystem settlementSystem;
    Hooks<GameHooks>().InitResults = [] {
        PlayerStatManager::CreateInstance();
        settlementSystem.Init();
    };
    Hooks<GameHooks>().UpdateResults = [](float deltaTime) { settlementSystem.UpdateLogic(deltaTime); };
    Hooks<GameHooks>().UninitResults = [] {
        // Torn down in the reverse order of InitResults, so the PlayerStatManager outlives the
        // settlement system's Uninit.
        settlementSystem.Uninit();
        PlayerStatManager::DestroyInstance();
    };
}

} // namespace

void InstallHud() {
    InstallResults();
    std::vector<const Class*>& types = UIWindow::AutoInitTypes();
    for (const Class* type : {&Class::Of<HidableWidget>(), &Class::Of<BattleUISetLoader>()}) {
        // The list is shared, so a class already in it is not added again when InstallHud runs
        // twice.
        if (std::ranges::find(types, type) == types.end()) types.push_back(type);
    }
}

} // namespace varno
