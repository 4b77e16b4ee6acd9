#pragma once

// On a camera: while that is below the sea, the sky is gone and all is lost in green water.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <optional>

namespace varno {

class UnderWaterEffect final : public Component {
public:
    Color underwaterColor{0.23f, 0.6f, 0.6f, 0.6f};

    // Once: a second one would take the water for the scene's own air.
    static void AddToMainCamera();

    void OnFirstFrame() override;
    // When the camera has its place for this frame.
    void OnLateFrame() override;

private:
    struct Air {
        Color background, fogColor;
        bool fog = false;
        float fogDensity = 0;
        bool openSky = false;
    };

    Air CurrentAir() const;
    void SetAir(const Air& air);

    float underwaterLevel = 0;
    // What it was above, for as long as the camera is below.
    std::optional<Air> defaultAir;
};

} // namespace varno
