#include "engine/ui/control/Slider.h"

#include "engine/base/Numbers.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

DESCRIBE(Slider, HandleControl) { Slider::Describe(fields); }

void Slider::Describe(Fields<Slider>& fields) {
    fields("value", &Slider::value);
    fields("minimum", &Slider::minimum);
    fields("maximum", &Slider::maximum);
    fields("wholeNumbers", &Slider::wholeNumbers);
    fields("fill", &Slider::fill);
}

void Slider::SetValue(float to) {
    if (wholeNumbers) to = RoundHalfEven(to);
    // NaN is the minimum.
    to = std::min(std::max(minimum, to), maximum);
    const bool same = to == value;
    value = to;
    Show();
    if (!same) changed(to);
}

void Slider::SetMinimum(float to) {
    minimum = to;
    SetValue(value);
}

void Slider::SetMaximum(float to) {
    maximum = to;
    SetValue(value);
}

void Slider::SetWholeNumbers(bool to) {
    wholeNumbers = to;
    SetValue(value);
}

void Slider::Show() {
    HandleControl::Show();
    if (fill) Stretch(*fill, 0, Way());
}

std::string Slider::Look() const { return fmt::format("{:.3g}", value); }

} // namespace engine
