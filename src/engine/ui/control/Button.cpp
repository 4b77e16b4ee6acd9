#include "engine/ui/control/Button.h"

#include "engine/object/Class.h"

namespace engine {

DESCRIBE(Button, Control) {}

} // namespace engine
