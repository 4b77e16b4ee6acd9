#pragma once

#include "engine/ui/control/Slider.h"
#include "ui/UIComponent.h"

namespace varno {

// The Slider of its object, for a value between two bounds of which either may be the higher one.
class ReversableSlider : public UIComponent {
public:
    float Value() const { return ValueAt(slider->Value()); }
    // Stays within the bounds. Between equal ones the slider stands at its beginning.
    void SetValue(float to);
    // The slider stays where it is: the value is another one then.
    void SetRange(float min, float max);

    // Whenever the slider moves, whoever moves it: the value, and where it stands from 0 to 1.
    Delegate<float> OnValueChanged;
    Delegate<float> OnPercentageChanged;

    void Close() override;

protected:
    bool Init() override;
    virtual void OnSliderValueChanged(float position);

    float ValueAt(float position) const { return minValue + (maxValue - minValue) * position; }

    Ref<Slider> slider;

private:
    float minValue = 0;
    float maxValue = 1;
};

} // namespace varno
