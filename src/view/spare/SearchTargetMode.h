#pragma once

// Finds somebody who stands close in front of the player, of whatever team: the object of his first collider, or none.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class SearchTargetMode {
public:
    float validAngle = 30;
    float validDist = 10;

    Ref<GameObject> SearchNearestDistTarget() const { return Search(false); }
    Ref<GameObject> SearchNearestAngleTarget() const { return Search(true); }

private:
    Ref<GameObject> Search(bool byAngle) const;
};

} // namespace varno
