#pragma once

// The loop's time and the clocks behind it. Everything in the game that asks for time asks here, so a test owns it.

#include <chrono>
#include <cstdint>
#include <functional>

namespace engine {

class Time {
public:
    // Seconds since the last frame: scaled, real, and scaled but smoothed over a few frames.
    static float Delta();
    static float RealDelta();
    static float SmoothDelta();
    // Length of one physics step.
    static float Step();
    static void SetStep(float seconds);
    // 0 stops physics steps and everything that waits in scaled time.
    static float Scale();
    static void SetScale(float scale);

    // Seconds since the start.
    static float Now();
    static double RealNow();
    static int32_t FrameCount();

    static int32_t TargetFrameRate();
    static void SetTargetFrameRate(int32_t frames);

    // Never jumps, whatever happens to the wall clock.
    static int64_t Milliseconds();
    // Ticks of 100 ns since 1970, and the offset from UTC that is valid at such an instant.
    static int64_t UtcTicks();
    static std::chrono::seconds ZoneOffset(int64_t utcTicks);

    static constexpr int64_t TicksPerSecond = 10'000'000;

    // The wall clock and the time zone of the device, until a test sets its own. Without a clock of its own, a test
    // that drives the loop finds that UTC runs with it.
    struct Clock {
        std::function<int64_t()> utcTicks;
        std::function<std::chrono::seconds(int64_t utcTicks)> zoneOffset;
    };
    static void SetClock(Clock clock);

private:
    friend class Loop;
    static void Advance(double realSeconds);
    // Takes one step's length from the time that the physics still has to catch up with; false when less is left.
    static bool TakeStep();
};

} // namespace engine
