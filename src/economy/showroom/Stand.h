#pragma once

// Putting a model on show.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

// At that object's place, facing its way and at its scale.
void StandOn(GameObject& model, GameObject& place);
// The box by which a finger turns a figure (ui/motion/ModelRotate.h), unless it has one.
void GiveGrip(GameObject& model, float width, float height);

} // namespace varno
