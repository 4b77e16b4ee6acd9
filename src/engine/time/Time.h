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
    // Now() without rounding. An instant to wait for is set a hair early, since a sum of frame times is never even:
    // ten frames of 0.1 s end a wait of 1 s.
    static double ExactNow();
    static constexpr float Slack = 1e-4f;
    static int32_t FrameCount();

    static int32_t TargetFrameRate();
    static void SetTargetFrameRate(int32_t frames);

    // Never jumps, whatever happens to the wall clock.
    static int64_t Milliseconds();
    // Ticks of 100 ns since 1970, and the offset from UTC that is valid at such an instant.
    static int64_t UtcTicks();
    static std::chrono::seconds ZoneOffset(int64_t utcTicks);

    static constexpr int64_t TicksPerSecond = 10'000'000;

    // Unless set, the zone is the device's, and UTC begins as the device's and then runs with the loop: a test that
    // drives the loop moves the clock too. The game sets DeviceUtcTicks, which go on while the phone sleeps.
    struct Clock {
        std::function<int64_t()> utcTicks;
        std::function<std::chrono::seconds(int64_t utcTicks)> zoneOffset;
    };
    static void SetClock(Clock clock);
    static int64_t DeviceUtcTicks();

private:
    friend class Loop;
    static void Advance(double realSeconds);
    // Takes one step's length from the time that the physics still has to catch up with; false when less is left.
    static bool TakeStep();
};

} // namespace engine
