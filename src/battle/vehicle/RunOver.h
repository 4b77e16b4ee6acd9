#pragma once

// Whom a car or a titan has run into since the last frame. The device that moves it tells the server, which does the
// harm.

#include "core/Engine.h"

#include <cstdint>
#include <vector>

namespace engine {
class Collider;
}

namespace varno {

class JovEntityWrapper;

class RunOver {
public:
    // Whose body that is. None for things, and for those who ride.
    static Ref<JovEntityWrapper> FindBody(const Collider& touched);

    explicit RunOver(const JovEntityWrapper& body) : own(body) {}
    // Each counts once, and the body itself never.
    void Add(const JovEntityWrapper& hit);
    // If it is faster than that; else they have only touched. Either way it begins anew.
    void Tell(float harmlessSpeed);
    void Forget() { hitUids.clear(); }

private:
    const JovEntityWrapper& own;
    std::vector<int32_t> hitUids;
};

} // namespace varno
