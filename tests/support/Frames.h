#pragma once

#include "engine/loop/Loop.h"

#include <cmath>

// Lets so many seconds of the game pass, in frames of this length.
inline void RunFor(double seconds, double frame = 0.1) {
    for (auto frames = std::lround(seconds / frame); frames > 0; --frames) engine::Loop::Frame(frame);
}
