#pragma once

// Asks how many of a stack to drop. It suggests all of it, and of ammunition one box.

#include "engine/ui/Text.h"
#include "engine/ui/control/Slider.h"
#include "ui/UIComponent.h"

namespace varno {

class PackBaseCell;
struct PackItemCellInfo;

class PackDropWidget final : public UIComponent {
public:
    enum class EWidget { CountSlider, CurCountText, MaxCountText, ConfirmBtn, CancelBtn };

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnCountSliderChanged(float value);
    void OnConfirmBtnClicked();
    // None unless the selected cell is one of the backpack's list.
    PackItemCellInfo* Stack() const;

    Ref<Slider> countSlider;
    Ref<Text> curCountText, maxCountText;
    Ref<PackBaseCell> selectedCell;
    int32_t curCount = 0;
};

} // namespace varno
