#pragma once

// A chip that could go on the open page.

#include "ui/UICell.h"

namespace varno {

class WaferInfo;
class WaferView;

class WaferEquipRightCell final : public UICell {
public:
    // It stands in for the attributes of chips that have none.
    enum class EWidget { TipText };

    void SetCell(const ListItem& item) override;
    void OnRecycle() override { SetCell({}); }

private:
    bool Init() override;
    void OnClicked();

    Ref<WaferView> view;
    Shared<WaferInfo> info;
};

} // namespace varno
