#pragma once

// What the chips of the open page add up to.

#include "economy/chips/equip/WaferEquipBaseWidget.h"
#include "economy/chips/face/WaferAttrLines.h"

namespace varno {

class WaferStatisticWidget final : public WaferEquipBaseWidget {
public:
    enum class EWidget { Pool, Empty };

    void OnShown() override { UpdateWidget(); }

private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpdateContext() override { UpdateWidget(); }
    void OnPageChanged(const Shared<WaferPageInfo>& page);
    void UpdateWidget();

    WaferAttrLines lines;
};

} // namespace varno
