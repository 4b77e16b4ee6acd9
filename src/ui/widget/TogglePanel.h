#pragma once

#include "ui/motion/MoveAnimation.h"
#include "ui/widget/ToggleCell.h"

namespace varno {

// A tab of the upgrade screens, which slides a little to the right while it is selected.
class TogglePanel : public ToggleCell {
public:
    enum class EWidget { NotSelect, HasSelect };

    void SetSelected(bool isSelect) override;

protected:
    void SetUIObject() override;
    void OnCellClicked(UIEvent* e) override;

private:
    Ref<GameObject> notSelect;
    Ref<GameObject> hasSelect;
    Ref<MoveAnimation> anima;
};

} // namespace varno
