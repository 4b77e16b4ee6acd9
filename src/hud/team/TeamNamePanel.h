#pragma once

// The names over the heads of the host's team mates, seen through walls and from afar.

#include "ui/UIComponent.h"

namespace varno {

class TeamNamePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/TeamNamePanel";

private:
    bool Init() override;
};

} // namespace varno
