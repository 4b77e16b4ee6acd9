#pragma once

// The red smoke beside the latest air drop. A battle has one, which goes with its map.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

namespace engine {
class ParticleSystem;
}

namespace varno {

class JovAirdropSmoke final : public Component {
public:
    // Hidden. None without its template.
    static Ref<JovAirdropSmoke> Create();

    void Play(Vec3 pos);
    // What is in the air fades away.
    void Stop();

private:
    Ref<engine::ParticleSystem> mParticle;
    engine::CallId deActive = 0;
};

} // namespace varno
