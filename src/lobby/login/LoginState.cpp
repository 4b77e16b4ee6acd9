#include "lobby/login/LoginState.h"

#include "core/values/GameStage.h"
#include "engine/platform/Device.h"
#include "lobby/chat/MissedTeamLines.h"
#include "lobby/friends/UnreadFriends.h"
#include "lobby/login/LoginPanel.h"
#include "lobby/login/NoticePanel.h"
#include "net/session/JovReconnection.h"
#include "net/session/SessionTexts.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"
#include "ui/window/MessageBox.h"

namespace varno {

void LoginState::OnEnter() {
    SetGameStage(EGameStage::E_GAME_STAGE_LOGIN);
    JovReconnection::instance().Reset();
    // Another player may log in.
    UnreadFriends::instance().Clear();
    MissedTeamLines::instance().Take();
    LoadScene("LoginScene");
}

void LoginState::OnSceneLoaded() {
    OpenScreen<LoginPanel>();
    if (!AutoLogin) OpenScreen<NoticePanel>();
    // Said once, before he has made a character that he could not find again.
    if (!std::exchange(engine::ThisDevice().keepsId, true)) MessageBox::Tell(SessionText::AccountIsNotKept);
}

void LoginState::OnExit() {
    SceneState::OnExit();
    UIWindowManager::instance().CloseAllWindow();
}

} // namespace varno
