#pragma once

// Shows where the strongholds are, each by a cell that floats over it.

#include "ui/UIComponent.h"

namespace varno {

class StrongholdPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/StrongholdPanel";
    enum class EWidget { Pool, EnterPos };

private:
    bool Init() override;
};

} // namespace varno
