#include "lobby/login/LoginState.h"

#include "core/values/GameStage.h"
#include "lobby/login/LoginPanel.h"
#include "lobby/login/NoticePanel.h"
#include "net/session/JovReconnection.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

namespace varno {

void LoginState::OnEnter() {
    SetGameStage(EGameStage::E_GAME_STAGE_LOGIN);
    JovReconnection::instance().Reset();
    LoadScene("LoginScene");
}

void LoginState::OnSceneLoaded() {
    OpenScreen<LoginPanel>();
    if (!AutoLogin) OpenScreen<NoticePanel>();
}

void LoginState::OnExit() {
    SceneState::OnExit();
    UIWindowManager::instance().CloseAllWindow();
}

} // namespace varno
