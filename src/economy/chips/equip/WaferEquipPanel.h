#pragma once

// The screen on which chips are put on a page: the slots, what they add up to, and the chips that are left. The page
// goes to the server as a whole when the player leaves it.

#include "ui/SavingPanel.h"

namespace varno {

class WaferEquipContext;

class WaferEquipPanel final : public SavingPanel {
public:
    enum class EWidget { SlotGroup, ItemList, TitanComboBox, PageComboBox, StatisticRoot, AllUnEquipBtn, GacyaBtn };

    void Close() override;

private:
    void Save() override;
    bool Init() override;
    void RegisterListener() override;
    void OnAllUnEquipClicked();

    Shared<WaferEquipContext> context;
};

} // namespace varno
