#include "engine/time/Routine.h"
#include "engine/time/Calls.h"
namespace engine {
void Routines::Stop(Component&) {}
void Calls::Cancel(Component&) {}
} // namespace engine
