#include "lobby/Install.h"

namespace varno {

void InstallLobby() {}

} // namespace varno
