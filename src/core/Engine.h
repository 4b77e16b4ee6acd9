#pragma once

// The game calls the engine's types by their short names: Ref, Component, Vec3. Where the game has a type of the same
// name, it is the game's that is meant. The engine's small tools come with this header; its larger ones
// ("engine/object/GameObject.h" and so on) are included by those who use them.

#include "engine/base/Delegate.h"
#include "engine/base/Numbers.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"
#include "engine/base/Retire.h"
#include "engine/base/Shared.h"

namespace varno {
using namespace engine;
}
