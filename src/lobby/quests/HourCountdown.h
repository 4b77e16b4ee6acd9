// The time until something comes again, in two texts: whole hours, and "mm:ss". They are written once a second.
#pragma once

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

class HourCountdown {
public:
    void Bind(const Ref<Text>& hours, const Ref<Text>& rest);
    void Set(double seconds);
    bool Runs() const { return leftSeconds > 0; }
    // True in the frame in which it runs out.
    bool Advance(float deltaTime);

private:
    void Show();

    Ref<Text> hourText, timeText;
    double leftSeconds = 0;
    int32_t lastSeconds = -1;
};

} // namespace varno
