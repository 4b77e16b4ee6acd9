#pragma once

// The way that its object has come in the last moments. It starts at the object.
//
//     - TrailRenderer: { time: 0.2, width: [0.1, 0], startColor: gold, endColor: "#F28C4500" }

#include "engine/particles/Ribbon.h"

namespace engine {

class TrailRenderer : public Ribbon {
public:
    // Seconds.
    float time = 0.5f;

    // For who puts the object somewhere else.
    void Clear() { steps.clear(); }

    void OnCreated() override { steps.reserve(mostSteps); }
    void OnHidden() override;
    void OnLateFrame() override;
    void Show(SceneList& list) override;

private:
    static constexpr size_t mostSteps = 32;
    struct Step {
        Vec3 place{0};
        double at = 0;
    };
    // The oldest first.
    std::vector<Step> steps;
};

} // namespace engine
