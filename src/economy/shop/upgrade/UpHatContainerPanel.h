#pragma once

// The four bonuses of a hat level, or what the next one adds to them.

#include "ui/UIBase.h"

#include <optional>

namespace varno {

struct UpHatInfo {
    int32_t coinReward = 0;
    int32_t coinLimitPlus = 0;
    int32_t expReward = 0;
    int32_t expLimitPlus = 0;
};

class UpHatContainerPanel final : public UIBase<UpHatContainerPanel> {
public:
    enum class EWidget { silverGet, silverGetLimit, expGet, expGetLimit };

    void RefressPanel(const std::optional<UpHatInfo>& info);
};

} // namespace varno
