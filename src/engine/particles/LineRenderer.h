#pragma once

// A beam, or the path of a throw.
//
//     - LineRenderer: { points: [[0, 0, 0], [0, 0, 5]], width: [0.2, 0.2], startColor: white, endColor: red }

#include "engine/particles/Ribbon.h"

namespace engine {

class LineRenderer : public Ribbon {
public:
    // In the object's own measures, or else in the world.
    std::vector<Vec3> points;
    bool inWorld = false;

    void Show(SceneList& list) override;
};

} // namespace engine
