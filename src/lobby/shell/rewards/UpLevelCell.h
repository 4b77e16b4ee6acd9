#pragma once

#include "ui/UICell.h"
#include "ui/widget/LocalReward.h"

namespace varno {

// A reward in a list: its icon, and under it its name and how many.
class UpLevelCell : public UICellTemp {
public:
    enum class EWidget { Image, Text };

    void SetCell(const ListItem& item) override;
};

} // namespace varno
