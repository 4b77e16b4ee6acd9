#pragma once

#include "core/objects/Inventory.h"
#include "ui/widget/ReversableSlider.h"

namespace varno {

// A slider with a row of marks, the first one where it begins and the last one where it ends. The mark nearest to its
// value is shown.
class SlidableToggle final : public ReversableSlider {
public:
    void SetValue(float to);
    // Which mark that is; -1 before the first value.
    int32_t Pos() const { return curPos; }

    // Told of the value whenever the slider moves.
    void SetToggleChangedDelegate(const Callback<float>& callback) { OnToggleChanged = callback; }

    void Close() override;

protected:
    bool Init() override;
    void OnSliderValueChanged(float position) override;

private:
    void ShowMark(float position);

    Callback<float> OnToggleChanged;
    Ref<GameObjectInventory> inventory;
    int32_t curPos = -1;
};

} // namespace varno
