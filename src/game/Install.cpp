#include "game/Install.h"

#include "game/states/GameManager.h"
#include "net/session/SessionHooks.h"
#include "ui/UIHooks.h"
#include "view/sound/CommonUISound.h"

namespace varno {

void InstallGame() {
    Hooks<UIHooks>().PlayOkSound = [] { CommonUISound::instance().Play(CommonUISound::E_OK); };
    Hooks<SessionHooks>().ChangeState = [](const StateType& state) { GameManager::instance().ChangeState(state); };
}

} // namespace varno
