#pragma once

// The time that the running level-up has left, in words and as a bar. For whoever shows it, once a frame.

#include "core/Engine.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Slider.h"

namespace varno {

class UpgradeClock {
public:
    UpgradeClock() = default;
    UpgradeClock(const Ref<Text>& time, const Ref<Slider>& bar) : time(time), bar(bar) {}

    // True when the time is another than at the last call.
    bool Show();

private:
    Ref<Text> time;
    Ref<Slider> bar;
    int32_t shownSeconds = -1;
};

} // namespace varno
