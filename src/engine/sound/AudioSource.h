#pragma once

// Plays one sound at a time, from its object's place or from everywhere. It keeps time by the engine's clock, so that
// the game goes the same way with speakers and without.
//
//     source.clip = AudioClip::Find("Battle/wind");
//     source.Play();

#include "engine/base/Delegate.h"
#include "engine/object/GameObject.h"
#include "engine/sound/AudioClip.h"

namespace engine {

// Written as its name in content/sounds.
template<> struct FieldValue<Shared<AudioClip>> : PlainValue<Shared<AudioClip>> {
    static void Read(const Value& from, Shared<AudioClip>& to, References&);
};

class AudioSource final : public Component {
public:
    enum class RollOff { Linear, Curve };

    // Counts from the next Play on.
    Shared<AudioClip> clip;
    bool loop = false;
    float volume = 1;
    // 2 is twice as fast and an octave higher.
    float pitch = 1;
    bool playsWhenShown = false;

    // It has a place: it is at its loudest within the one distance, and silent beyond the other.
    bool spatial = true;
    float minDistance = 1;
    float maxDistance = 500;
    RollOff rollOff = RollOff::Linear;
    // Points of [part of the way between the two distances, loudness], from 0 to 1.
    std::vector<Vec2> curve;

    // From the beginning. A source that is hidden or has no clip stays silent, and to be hidden stops it.
    void Play();
    void Stop();
    void Pause() { paused = Playing(); }
    void Resume() { paused = false; }
    // Also while it is paused.
    bool Playing() const { return playing != nullptr; }

    // How loud it is for the listener, from 0 to 1.
    float Loudness() const;

    // Once a frame, when all have their places.
    static void UpdateAll();
    // Told of each sound in the first frame in which it can be heard.
    static Delegate<const AudioClip*>& Heard();

    void OnShown() override;
    void OnHidden() override { Stop(); }

private:
    void Advance();
    float FallingOff(float distance) const;

    Shared<AudioClip> playing;
    // Tells one playing from the next.
    uint64_t number = 0;
    double seconds = 0;
    bool paused = false;
    bool justBegun = false;
    bool heard = false;
};

} // namespace engine
