#pragma once

#include "ui/motion/MoveAnimation.h"
#include "ui/widget/ToggleCell.h"

namespace varno {

// A tab of the upgrade screens, which slides a little to the right while it is selected.
class TogglePanel : public ToggleCell {
public:
    enum class EWidget { NotSelect, HasSelect };

    void SetSelected(bool isSelect) override;

    // A tab that is sent back before it has arrived ends in another place: its group waits for it.
    Ref<MoveAnimation> anima;

protected:
    void SetUIObject() override;
    void OnCellClicked(UIEvent* e) override;

private:
    Ref<GameObject> notSelect;
    Ref<GameObject> hasSelect;
};

} // namespace varno
