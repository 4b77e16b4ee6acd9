#pragma once

// A value between two others, set by moving a handle.

#include "engine/ui/control/HandleControl.h"

namespace engine {

class Slider final : public HandleControl {
public:
    // Stays within the range. Whatever changes it, a new range too, calls whoever listens.
    float Value() const { return value; }
    void SetValue(float to);
    Delegate<float> changed;

    float Minimum() const { return minimum; }
    float Maximum() const { return maximum; }
    void SetMinimum(float to);
    void SetMaximum(float to);
    void SetWholeNumbers(bool to);

    // Reaches from the beginning of its parent to the value.
    Ref<Rectangle> fill;

    std::string Look() const override;
    void OnCreated() override { SetValue(value); }

    static void Describe(Fields<Slider>& fields);

protected:
    float Way() const override { return InverseLerp(minimum, maximum, value); }
    void SetWay(float to) override { SetValue(Lerp(minimum, maximum, to)); }
    void Show() override;

private:
    float value = 0;
    float minimum = 0;
    float maximum = 1;
    bool wholeNumbers = false;
};

} // namespace engine
