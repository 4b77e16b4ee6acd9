#include "services/Install.h"

namespace varno {

void InstallServices() {}

} // namespace varno
