// The program: loads the first scene and runs frame after frame, in real time or as fast as it can.
#include "core/EventManager.h"
#include "core/ObjectPool.h"
#include "core/Scheduler.h"
#include "core/SystemUtility.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <thread>

namespace varno {
namespace {

constexpr const char* firstScene = "FallingCrates";

struct Options {
    // Ends after so many frames, each as long as it should be, without waiting for the clock. 0 is no end.
    int32_t frames = 0;

    bool Read(int count, char** arguments) {
        for (int i = 1; i < count; ++i) {
            const std::string_view option = arguments[i];
            // Nothing is drawn yet, with or without a display.
            if (option == "--headless") continue;
            if (option != "--frames" || ++i == count) return false;
            const char* end = arguments[i] + std::strlen(arguments[i]);
            if (std::from_chars(arguments[i], end, frames).ptr != end || frames <= 0) return false;
        }
        return true;
    }
};

// Says how long each frame took, and keeps the next from coming too early.
class Pace {
public:
    double Wait() {
        // A late frame is not caught up with.
        due = std::max(due + std::chrono::nanoseconds(1'000'000'000 / Time::TargetFrameRate()), Clock::now());
        std::this_thread::sleep_until(due);
        const Clock::time_point before = std::exchange(last, Clock::now());
        return std::chrono::duration<double>(last - before).count();
    }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last = Clock::now(), due = last;
};

template<class... Managers> void Create() {
    (..., (Managers::CreateInstance(), Log::Info("{} is there", TypeName(typeid(Managers)))));
}

volatile std::sig_atomic_t interrupted = 0;

int Run(const Options& options) {
    // In the order in which they build on each other.
    Create<EventManager, SettingManager>();
    SystemUtility::AutoCheckQuality();
    Create<GameSettings, ObjectPool, Scheduler>();

    Scenes::Load(firstScene);
    Loop::Frame(0);
    if (Objects::RunningScene().Name() != firstScene) return 1;

    std::signal(SIGINT, [](int) { interrupted = 1; });
    std::signal(SIGTERM, [](int) { interrupted = 1; });
    // The clock of a fast run stays in step with its frames.
    if (!options.frames) Time::SetClock({.utcTicks = Time::DeviceUtcTicks});
    Pace pace;
    while (!interrupted && !Loop::Quitting() && Time::FrameCount() != options.frames) {
        Loop::Frame(options.frames ? 1.0 / Time::TargetFrameRate() : pace.Wait());
    }
    Loop::Quit();
    return 0;
}

} // namespace
} // namespace varno

int main(int count, char** arguments) {
    varno::Options options;
    if (options.Read(count, arguments)) return varno::Run(options);
    std::fprintf(stderr, "usage: varno [--frames N] [--headless]\n");
    return 2;
}
