#pragma once

// Shows where the strongholds are, each by a cell that floats over it, or waits at the border without covering another.

#include "ui/UIComponent.h"

namespace varno {

class StrongholdFloatCell;

class StrongholdPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/StrongholdPanel";
    enum class EWidget { Pool, EnterPos, RightEnd };

    void OnLateFrame() override;

private:
    bool Init() override;
    void KeepApart(float side, float lowest);

    std::vector<Ref<StrongholdFloatCell>> cells;
};

} // namespace varno
