/*
 * Keeps two timelines for the loop. Advance moves them once a frame: real time by all that has
 * passed, game time by a capped and scaled part of it. The same part is added to `behind`, from
 * which TakeStep draws physics steps until too little is left. Calendar time comes from a
 * replaceable clock, which by default runs on the loop's real time.
 */
#include "engine/time/Time.h"

#include "engine/base/Numbers.h"

#include <algorithm>
#include <ctime>

namespace engine {

namespace {

int64_t LoopTicks() {
    const int64_t passed = ToInteger<int64_t>(Time::RealNow() * Time::TicksPerSecond);
    // Set once, at the first call; later changes of the device's clock have no effect. First asked
    // at 2 s, it lies 20,000,000 ticks before the device's time, and at 5 s the result is
    // 30,000,000 ticks further on.
    static const int64_t start = Time::DeviceUtcTicks() - passed;
    return start + passed;
}

std::chrono::seconds DeviceZone(int64_t utcTicks) {
    std::time_t seconds = static_cast<std::time_t>(utcTicks / Time::TicksPerSecond);
    std::tm local{};
    // Includes daylight saving time at that instant; UTC when the conversion fails.
    return std::chrono::seconds(localtime_r(&seconds, &local) ? local.tm_gmtoff : 0);
}

struct State {
    // After a long halt the game goes on where it was instead of running after the clock.
    static constexpr double longestFrame = 1.0 / 3;

    double delta = 0, realDelta = 0, smoothDelta = 0;
    double scale = 1, step = 0.02;
    double now = 0, realNow = 0;
    // Game time that physics has not yet stepped through.
    double behind = 0;
    int32_t frames = 0;
    int32_t targetFrameRate = 60;
    Time::Clock clock{LoopTicks, DeviceZone};
};

State& TheTime() {
    static auto* state = new State;
    return *state;
}

} // namespace

float Time::Delta() { return static_cast<float>(TheTime().delta); }
float Time::RealDelta() { return static_cast<float>(TheTime().realDelta); }
float Time::SmoothDelta() { return static_cast<float>(TheTime().smoothDelta); }
float Time::Step() { return static_cast<float>(TheTime().step); }
// With a step of 0, TakeStep would return true without end.
void Time::SetStep(float seconds) { TheTime().step = std::max(0.001f, seconds); }
float Time::Scale() { return static_cast<float>(TheTime().scale); }
void Time::SetScale(float scale) { TheTime().scale = std::max(0.0f, scale); }
float Time::Now() { return static_cast<float>(TheTime().now); }
double Time::RealNow() { return TheTime().realNow; }
double Time::ExactNow() { return TheTime().now; }
int32_t Time::FrameCount() { return TheTime().frames; }
int32_t Time::TargetFrameRate() { return TheTime().targetFrameRate; }
void Time::SetTargetFrameRate(int32_t frames) { TheTime().targetFrameRate = std::clamp(frames, 1, 240); }

int64_t Time::Milliseconds() { return ToInteger<int64_t>(std::round(RealNow() * 1000)); }
int64_t Time::UtcTicks() { return TheTime().clock.utcTicks(); }
std::chrono::seconds Time::ZoneOffset(int64_t utcTicks) { return TheTime().clock.zoneOffset(utcTicks); }

int64_t Time::DeviceUtcTicks() {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TicksPerSecond>>;
    return std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch()).count();
}

void Time::SetClock(Clock clock) {
    // A function left empty falls back to the default, so an empty Clock restores both.
    TheTime().clock = {clock.utcTicks ? std::move(clock.utcTicks) : LoopTicks,
                       clock.zoneOffset ? std::move(clock.zoneOffset) : DeviceZone};
}

void Time::Advance(double realSeconds) {
    State& state = TheTime();
    state.realDelta = std::max(0.0, realSeconds);
    state.realNow += state.realDelta;
    // The cap comes before the scale: after a halt of 2 s at scale 1 the game moves on by 1/3 s,
    // which is 16 steps of 0.02 s with a rest of about 0.013 s.
    state.delta = std::min(state.realDelta, State::longestFrame) * state.scale;
    // The first frame has nothing to smooth with; later ones move a fifth of the way, so 0.016
    // followed by 0.036 gives 0.020. `frames` must therefore be counted up afterwards.
    state.smoothDelta = state.frames == 0 ? state.delta : state.smoothDelta + (state.delta - state.smoothDelta) * 0.2;
    state.now += state.delta;
    state.behind += state.delta;
    ++state.frames;
}

bool Time::TakeStep() {
    State& state = TheTime();
    // A frame of exactly one step must not lose it to rounding.
    if (state.scale == 0 || state.behind < state.step - 1e-9) return false;
    // The tolerance above can let a step through that is a hair too long, which would leave a
    // negative rest.
    state.behind = std::max(0.0, state.behind - state.step);
    return true;
}

} // namespace engine
