#pragma once

// A filled polygon with a frame. Each value has an axis of its own, the first one upwards and the others clockwise, and
// moves a corner along it: 0 is the middle, 1 half the rectangle's height away from it.

#include "engine/ui/Graphic.h"

namespace varno {

class RadarChartGraphic final : public engine::Graphic {
public:
    // On which side of the polygon's edges the frame lies.
    enum class EFrameType { Both, Outer, Inner };

    // Who changes any of this calls MarkAll.
    std::vector<float> values;
    EFrameType framType = EFrameType::Both;
    engine::Color frameColor{0, 0, 0, 1};
    // On each side.
    float frameThickness = 2;

    void OnShown() override;

protected:
    void BuildMesh(engine::Mesh& to) override;

private:
    // From a corner to where the frame's outer edges meet.
    engine::Vec2 ToFrame(size_t corner) const;

    // For each corner, where the fill ends and where the frame does. Kept for their memory.
    std::vector<engine::Vec2> corners;
    std::vector<engine::Vec2> innerPointList;
    std::vector<engine::Vec2> outerPointList;
};

} // namespace varno
