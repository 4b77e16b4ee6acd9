#pragma once
#include "engine/object/Component.h"
namespace engine {
class Routine {};
class RoutineHandle {};
class Routines {
public:
    static void Stop(Component& owner);
};
} // namespace engine
