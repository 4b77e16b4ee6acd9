#pragma once

// Lets the AudioSource of its object sound as the motor of the Chassis there: higher with the throttle and the wheels,
// and lower again with each gear.

#include "engine/object/GameObject.h"

namespace engine {

class AudioSource;
class Chassis;

class MotorSound final : public Component {
public:
    bool running = false;
    float volume = 1;
    float idlePitch = 0.7f;
    float topPitch = 1.9f;

    void OnCreated() override;
    void OnFrame() override;
    void OnHidden() override;

private:
    Ref<AudioSource> source;
    Ref<Chassis> chassis;
    // From 0, idling, to 1.
    float revs = 0;
};

} // namespace engine
