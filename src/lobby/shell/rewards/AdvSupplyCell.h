#pragma once

#include "lobby/shell/rewards/UpLevelCell.h"

namespace varno {

// Any LocalReward, on the colour of its quality.
class AdvSupplyCell final : public UpLevelCell {
public:
    enum class EWidget { Image, Text, Bg };

    void SetCell(const ListItem& item) override;
};

} // namespace varno
