#pragma once

#include "engine/base/Shared.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A sound, ready to be played.
struct AudioClip {
    std::string name;
    int32_t channels = 0;
    int32_t samplesPerSecond = 0;
    // Those of all channels for one moment, then for the next.
    std::vector<int16_t> samples;

    // In seconds.
    float Length() const {
        return static_cast<float>(samples.size()) / static_cast<float>(channels * samplesPerSecond);
    }

    // None when the file is no WAV of plain 16-bit samples.
    static Shared<AudioClip> ReadWav(std::string_view file, std::string name);
    // That of content/sounds/NAME.wav. None when there is no such file; a damaged one is a fault too.
    static Shared<AudioClip> Find(const std::string& name);
};

} // namespace engine
