#pragma once

#include "core/Engine.h"
#include "engine/model/Palette.h"

namespace varno {

// A value of a material that pulses between two numbers, once in `lastTime` seconds.
struct JovEffectArgs {
    Paint color;
    float min = 0;
    float max = 0;
    float lastTime = 0;

    static void Describe(Fields<JovEffectArgs>& fields) {
        fields("color", &JovEffectArgs::color);
        fields("min", &JovEffectArgs::min);
        fields("max", &JovEffectArgs::max);
        fields("lastTime", &JovEffectArgs::lastTime);
    }
};

} // namespace varno
