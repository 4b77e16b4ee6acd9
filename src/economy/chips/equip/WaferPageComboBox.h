#pragma once

// Chooses among the pages of the titan. The one that is chosen is the one that goes into a match.

#include "economy/chips/equip/WaferEquipBaseWidget.h"

namespace varno {

class UIComboBox;

class WaferPageComboBox final : public WaferEquipBaseWidget {
public:
    enum class EWidget { ComboBox, RenameBtn };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpdateContext() override;
    void OnPicked(int32_t index);

    Ref<UIComboBox> comboBox;
    std::vector<int32_t> pageIdList;
};

} // namespace varno
