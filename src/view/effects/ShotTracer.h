#pragma once

// The streak of a shot that has in truth arrived at once. It shows the shooter where he has hit, and the one who is
// shot at where from.
//
//     ShotTracer::Fly(muzzle, hit.point);

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class LineRenderer;
}

namespace varno {

class ShotTracer final : public Component {
public:
    float speed = 300; // metres a second
    float length = 14;

    // A copy from the pool, which goes back by itself.
    static void Fly(Vec3 from, Vec3 to);

    void OnCreated() override;
    void OnLateFrame() override;

private:
    Ref<LineRenderer> line;
    float way = 0;
    float flown = 0; // by its tail
    bool seen = false;
};

} // namespace varno
