/*
 * Loads the town on entry, clones one character into it once the scene is there, and closes all
 * windows on exit.
 */
#include "game/spare/LocalBattleState.h"

#include "core/Engine.h"
#include "engine/scene/Templates.h"
#include "ui/UIWindowManager.h"

namespace varno {

void LocalBattleState::OnEnter() { LoadScene("varno_town"); }
void LocalBattleState::OnSceneLoaded() { Templates::Clone("Exporter/Common/Character/Survival_03"); }

void LocalBattleState::OnExit() {
    SceneState::OnExit();
    UIWindowManager::instance().CloseAllWindow();
}

} // namespace varno
