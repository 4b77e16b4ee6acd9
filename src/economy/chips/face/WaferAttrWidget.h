#pragma once

// Lists what a level of a chip does, or how another level would differ from it. Its object has the pool of the lines.

#include "economy/chips/face/WaferAttrLines.h"
#include "ui/UIComponent.h"

namespace varno {

struct WaferLevelInfo;

class WaferAttrWidget final : public UIComponent {
public:
    // By itself. None empties the list.
    void SetOriginLevel(const WaferLevelInfo* level);
    void SetTargetLevel(const WaferLevelInfo* level);

    // Both before the first level.
    void SetLimitCount(int32_t count) { lines.limitCount = count; }
    void SetShowTaskDesc(bool to) { showTaskDesc = to; }

    void OnShown() override { UpdateWidget(); }

private:
    bool Init() override;
    void UpdateWidget();
    void ShowComparison();

    WaferAttrLines lines;
    const WaferLevelInfo* originLevelInfo = nullptr;
    const WaferLevelInfo* targetLevelInfo = nullptr;
    bool showTaskDesc = true;
};

} // namespace varno
