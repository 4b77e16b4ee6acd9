#include "game/Install.h"

namespace varno {

void InstallGame() {}

} // namespace varno
