#pragma once

// Chooses the titan whose pages are shown.

#include "economy/chips/equip/WaferEquipBaseWidget.h"

namespace varno {

class UIComboBox;

class WaferTitanComboBox final : public WaferEquipBaseWidget {
private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpdateContext() override;
    void OnPicked(int32_t index);

    Ref<UIComboBox> comboBox;
    std::vector<Shared<WaferTitanInfo>> titans;
};

} // namespace varno
