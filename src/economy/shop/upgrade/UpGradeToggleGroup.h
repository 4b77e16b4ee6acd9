#pragma once

// The sliding tabs of the UpGradePanel. A choice that they accept goes out as UpGradeSelectedNext.

#include "ui/widget/ToggleGroup.h"
#include "ui/widget/TogglePanel.h"

namespace varno {

class UpGradeToggleGroup final : public ToggleGroup<TogglePanel, UpGradeToggleGroup> {
public:
    void SetSelected(int32_t index) override { TrySelect(index); }
    // False when it is selected already, or while a tab slides.
    bool TrySelect(int32_t index);

private:
    void SetEventID() override { id = EventID::UpGradeSelected; }
    bool isAllAnimaEnd() const;
};

} // namespace varno
