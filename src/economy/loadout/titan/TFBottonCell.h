#pragma once

// One dot for each titan, under the one that is shown.

#include "ui/UICell.h"

namespace varno {

class TFBottonCell final : public UICellTemp {
public:
    enum class EWidget { Select, NoSelect };

    void SetCell(const ListItem& item) override;
};

} // namespace varno
