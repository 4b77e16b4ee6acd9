/*
 * While running, it blends speed, place within a gear and throttle into revs each frame, and sets
 * the pitch and volume of the source from them.
 */
#include "engine/wheels/MotorSound.h"

#include "engine/sound/AudioSource.h"
#include "engine/time/Time.h"
#include "engine/wheels/Chassis.h"

namespace engine {

DESCRIBE(MotorSound, Component) {
    fields("running", &MotorSound::running);
    fields("idlePitch", &MotorSound::idlePitch);
    fields("topPitch", &MotorSound::topPitch);
}

void MotorSound::OnCreated() {
    source = Object().GetOrAdd<AudioSource>();
    chassis = Object().Get<Chassis>();
}

void MotorSound::OnFrame() {
    if (!running) return source->Stop();
    if (!source->Playing()) source->Play();
    // Not a whole number, so that the top speed lies within the last gear.
    constexpr float gears = 2.9f;
    const float pace = Clamp01(std::abs(chassis->Speed()) / chassis->topSpeed);
    // The gear's share falls back to 0 at each whole number. At top speed 2.9 leaves 0.9, so full
    // throttle gives 0.4 + 0.405 + 0.15 = 0.955.
    const float wanted = 0.4f * pace + 0.45f * Repeat(pace * gears, 1) + 0.15f * std::abs(chassis->Throttle());
    // Two a second at most, so a gear change slides down instead of jumping.
    revs = MoveTowards(revs, wanted, 2 * Time::Delta());
    source->pitch = Lerp(idlePitch, topPitch, revs);
    source->volume = volume * Lerp(0.45f, 0.9f, revs);
}

void MotorSound::OnHidden() {
    if (source) source->Stop();
}

} // namespace engine
