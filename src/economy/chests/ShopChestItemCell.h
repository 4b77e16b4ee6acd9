#pragma once

#include "ui/UICell.h"

namespace varno {

// Something out of a chest, with its count if that is known.
class ShopChestItemCell final : public UICellTemp {
public:
    enum class EWidget { ItemImg, NumText };

    void SetCell(const ListItem& item) override;
};

} // namespace varno
