#pragma once
#include "engine/object/Component.h"
namespace engine {
class Calls {
public:
    static void Cancel(Component& owner);
};
} // namespace engine
