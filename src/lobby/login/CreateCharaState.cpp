/*
 * Sets the game stage and loads the scene for making a character, opens the choice of language
 * once that scene is there, and closes all windows on leaving, so that none is carried into the
 * next state.
 */
#include "lobby/login/CreateCharaState.h"

#include "core/values/GameStage.h"
#include "lobby/login/LanguageChoosePanel.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

namespace varno {

void CreateCharaState::OnEnter() {
    SetGameStage(EGameStage::E_GAME_STAGE_CHARACTER_CREATION);
    LoadScene("CreateCharaScene");
}

void CreateCharaState::OnSceneLoaded() { OpenScreen<LanguageChoosePanel>(); }

void CreateCharaState::OnExit() {
    SceneState::OnExit();
    UIWindowManager::instance().CloseAllWindow();
}

} // namespace varno
