#pragma once

// The tabs over a titan's pages. Touching the open one again leads back to the first. What was chosen goes out as
// TitanDescShowReally.

#include "ui/widget/ToggleGroup.h"

namespace varno {

class TitanToggleCell final : public ToggleCell {
public:
    enum class EWidget { Choose, NotChoose };

    void SetSelected(bool isSelect) override;

private:
    void SetUIObject() override { SetSelected(false); }
    void OnCellClicked(UIEvent*) override;
};

class TitanDescToggleGroup final : public ToggleGroup<TitanToggleCell, TitanDescToggleGroup> {
public:
    void SetSelected(int32_t index) override;
    // Only shows it as chosen.
    void Mark(int32_t index);

private:
    void SetEventID() override { id = EventID::TitanDescShowToggle; }

    int32_t selectIndex = 0;
};

} // namespace varno
