/*
 * Ties the login states and the privacy panel to the game's general code. The panel is created
 * when the hook is called, not here.
 */
#include "lobby/login/InstallLogin.h"

#include "game/GameHooks.h"
#include "lobby/login/CreateCharaState.h"
#include "lobby/login/LoginState.h"
#include "lobby/login/PrivacyPanel.h"

namespace varno {

void InstallLogin() {
    EStateType::LoginState.SetClass<LoginState>();
    EStateType::CreateCharaState.SetClass<CreateCharaState>();
    Hooks<GameHooks>().OpenPrivacyPanel = [] { PrivacyPanel::OpenPravicyCheck(CreateScreen<PrivacyPanel>()); };
}

} // namespace varno
