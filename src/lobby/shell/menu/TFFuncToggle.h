#pragma once

#include "ui/widget/ToggleGroup.h"

namespace varno {

// A tab of the lobby's menu, and the column of them.
class TFFuncToggle final : public ToggleCell {
public:
    enum class EWidget { Choose, NotChoose };

    void SetSelected(bool isSelect) override;

private:
    void OnCellClicked(UIEvent* e) override;
};

class TFFuncToggleGroup final : public ToggleGroup<TFFuncToggle, TFFuncToggleGroup> {
    void SetEventID() override { id = EventID::TfFuncSelect; }
    // Which page comes first is the opener's to say.
    void SetUIObject() override;
};

} // namespace varno
