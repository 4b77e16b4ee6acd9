#pragma once

// A chip that could be fed to another, marked while it is chosen for that.

#include "ui/UICell.h"

namespace varno {

class WaferInfo;
class WaferView;

class WaferComposeRightCell final : public UICell {
public:
    void SetCell(const ListItem& item) override;
    void OnRecycle() override { SetCell({}); }

private:
    bool Init() override;
    void ShowChoice();

    Ref<WaferView> view;
    Shared<WaferInfo> info;
};

} // namespace varno
