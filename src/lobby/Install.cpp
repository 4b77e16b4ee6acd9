#include "lobby/Install.h"

#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/UIHooks.h"

namespace varno {

void InstallLobby() { Hooks<UIHooks>().AddComonReturn = ReturnPanelContainer::AddComonReturn; }

} // namespace varno
