#include "game/Install.h"

#include "game/states/GameManager.h"
#include "net/session/SessionHooks.h"

namespace varno {

void InstallGame() {
    Hooks<SessionHooks>().ChangeState = [](const StateType& state) { GameManager::instance().ChangeState(state); };
}

} // namespace varno
