#pragma once

// How smoothly a battle runs on this device. Frame rate and ping are sampled once a second, and their averages go to
// analytics and to the battle's server after 1, 3 and 5 minutes, and when the result has come.

#include "core/MonoSingleton.h"

namespace varno {

class UserStatData final : public MonoSingleton<UserStatData> {
public:
    void Begin();
    // The last report.
    void Upload();

    // The HUD measures it.
    static inline int32_t sfFPS = 0;

private:
    // A sample of 0 means that nothing was measured yet.
    struct Samples {
        void Add(int32_t sample) {
            if (sample < 1) return;
            sum += sample;
            ++count;
        }
        int32_t Average() const { return static_cast<int32_t>(sum / count); }
        int64_t sum = 0;
        int32_t count = 0;
    };

    void AddPingAndFps();
    void GAUpload(int32_t minutes) const;

    Samples fps, ping;
};

} // namespace varno
