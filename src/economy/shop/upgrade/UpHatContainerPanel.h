#pragma once

// The four bonuses of a hat level, or what the next one adds to them.

#include "data/Outfit.h"
#include "ui/UIBase.h"

namespace varno {

class UpHatContainerPanel final : public UIBase<UpHatContainerPanel> {
public:
    enum class EWidget { silverGet, silverGetLimit, expGet, expGetLimit };

    void RefressPanel(const std::optional<UpHatInfo>& info);
};

} // namespace varno
