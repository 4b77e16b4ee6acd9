#pragma once

#include "engine/net/Network.h"
#include "support/Frames.h"

// Like RunFor, with both ends of every link in this process: what one has written in a frame, the other hears in the
// next.
inline void RunOnline(double seconds, double frame = 0.1) {
    for (auto frames = std::lround(seconds / frame); frames > 0; --frames) {
        engine::Network::Settle();
        engine::Loop::Frame(frame);
    }
}
