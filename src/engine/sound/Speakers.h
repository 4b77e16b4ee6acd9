#pragma once

// Where sounds become audible. Until it is opened, and where there is no sound card, the game plays on in silence.

#include "engine/math/Math.h"
#include "engine/sound/AudioClip.h"

#include <span>

namespace engine {

class Speakers {
public:
    // False, and a log line, when there are none.
    static bool Open();
    static void Close();

    // In place of speakers, for whoever wants to listen to the mix: Record gives the next so many seconds of it, as
    // pairs of left and right.
    static bool OpenRecorder();
    static std::vector<Vec2> Record(float seconds);

    struct Sound {
        // The same in every frame of one playing.
        uint64_t number = 0;
        Shared<AudioClip> clip;
        float seconds = 0;
        bool loop = false;
        float loudness = 0;
        float pitch = 1;
        // As the listener has it; zero is from everywhere.
        Vec3 from;
    };
    // All that is to be heard now, of which the loudest get a voice. It changes their order.
    static void Play(std::span<Sound> sounds);
    // This one is over by the game's clock, but may be heard to its end: the clock is ahead by as long as the frame in
    // which it began had lasted by then, and a click that opens a screen is shorter than that.
    static void PlayOut(uint64_t number);
    static constexpr size_t voices = 64;
};

} // namespace engine
