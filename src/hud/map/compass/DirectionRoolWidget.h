#pragma once

// The compass: a strip of headings that slides behind its window, with the safe zone, the team's marks and the sounds
// of enemies in their directions.

#include "hud/map/compass/DirectionRoolContext.h"
#include "ui/UIComponent.h"

namespace varno {

class SimpleObjPool;

class DirectionRoolWidget final : public UIComponent {
public:
    enum class EWidget { DirPool, DegreePool, SignalRoot, Mask, LeftSide, RightSide, SoundRoot };

    void OnFrame() override;

private:
    static constexpr int32_t DeltaDegree = 15, CellCountPerDir = 3;
    static constexpr float ShowDegRange = 180;

    bool Init() override;
    void OnEndOfInit() override;
    void AddCells();

    DirectionRoolContext context;
    Ref<SimpleObjPool> dirPool, degPool;
    float unitsPerDegree = 0;
    float preEulerY = 360;
};

} // namespace varno
