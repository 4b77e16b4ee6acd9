#pragma once

// At the best quality, other players cast shadows only while the camera sees them. It looks once a second.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class Renderer;
}

namespace varno {

class JovPlayerInCamera final : public Component {
public:
    // Before its first frame: the figure of the person at this phone is left alone.
    void SetLocal() { bLocal = true; }

    void OnFirstFrame() override;

private:
    bool CheckInCamera() const;
    void UpdateShadowCast();

    std::vector<Ref<Renderer>> meshRenderers;
    bool bLocal = false;
};

} // namespace varno
