#pragma once

// The chips that are not on the open page, the best first: all that fit a slot, or those of one type.

#include "core/time/OnceAFrame.h"
#include "economy/chips/equip/WaferEquipBaseWidget.h"

namespace varno {

class UIComboBox;
enum class EWaferType : int32_t;

class WaferUnEquipedList final : public WaferEquipBaseWidget {
public:
    enum class EWidget { Grid, TypeComboBox, Scroll, Empty };

    void OnShown() override { ShowFromTop(); }

private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpdateContext() override { ShowFromTop(); }
    void OnComboTypeChanged(EWaferType type);
    void ShowFromTop();
    void RefreshGrid();

    // Many chips may come or go at a time.
    OnceAFrame refresh{this, &WaferUnEquipedList::RefreshGrid};
    Ref<UIComboBox> typeComboBox;
    Ref<UIGridAdapter> gridAdapter;
};

} // namespace varno
