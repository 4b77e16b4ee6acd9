/*
 * Plays the sounds of the moment on a fixed set of OpenAL voices, or mixes them into memory for a
 * recorder. Open and OpenRecorder close what was there and build a Mixer on a device; until then,
 * and when that fails, `mixer` is null, so Play and PlayOut do nothing. Play takes the whole list
 * each time and compares it by number with the voices: missing sounds fall silent, known ones are
 * adjusted and new ones begin. PlayOut has to come before the Play that leaves the number out, or
 * that Play cuts the sound off.
 */
#include "engine/sound/Speakers.h"

#include "engine/base/Log.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <array>
#include <utility>

namespace engine {

namespace {

constexpr int32_t recordedPerSecond = 44'100;

class Mixer {
public:
    Mixer(ALCdevice* device, ALCcontext* context) : device(device), context(context) {
        // The al calls below act on the current context, so this comes first.
        alcMakeContextCurrent(context);
        // The sources say themselves how loud they are.
        alDistanceModel(AL_NONE);
        // Leaves room for several loud sounds at once.
        alListenerf(AL_GAIN, 0.7f);
        for (Voice& voice : voices) {
            alGenSources(1, &voice.source);
            alSourcei(voice.source, AL_SOURCE_RELATIVE, AL_TRUE);
        }
    }
    ~Mixer() {
        // Sources go before buffers, since OpenAL refuses to delete a buffer that a source still
        // uses. The context must not be current when it is destroyed, and the device can close
        // only after its context.
        for (Voice& voice : voices) alDeleteSources(1, &voice.source);
        for (Buffer& buffer : buffers) alDeleteBuffers(1, &buffer.id);
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    void Play(std::span<const Speakers::Sound> sounds) {
        // Voices are released before new sounds begin, so that a full set can be exchanged in one
        // call. A voice with number 0 is passed over, which lets a sound that plays out go on.
        for (Voice& voice : voices) {
            const bool stays = std::ranges::count(sounds, voice.number, &Speakers::Sound::number) > 0;
            if (voice.number && !stays) Silence(voice);
        }
        for (const Speakers::Sound& sound : sounds) {
            if (Voice* voice = VoiceOf(sound.number)) {
                Adjust(*voice, sound);
            } else {
                Begin(FreeVoice(), sound);
            }
        }
    }

    void PlayOut(uint64_t number) {
        Voice* voice = VoiceOf(number);
        if (!voice) return;
        // Without this a looping sound would never reach its end. The voice keeps its clip, so the
        // buffer is not refilled while it is still heard.
        alSourcei(voice->source, AL_LOOPING, AL_FALSE);
        voice->number = 0;
    }

    ALCdevice* const device;

private:
    struct Voice {
        ALuint source = 0;
        uint64_t number = 0; // 0 is free, though it may still be playing out
        Shared<AudioClip> clip;
    };
    struct Buffer {
        ALuint id = 0;
        std::weak_ptr<AudioClip> clip;
    };

    Voice* VoiceOf(uint64_t number) {
        const auto found = std::ranges::find(voices, number, &Voice::number);
        return found == voices.end() ? nullptr : &*found;
    }

    // One that is playing out only when there is no other.
    Voice& FreeVoice() {
        const auto quiet = std::ranges::find_if(voices, [](const Voice& voice) {
            if (voice.number) return false;
            ALint state = 0;
            alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
            return state != AL_PLAYING;
        });
        // VoiceOf(0) finds a voice here because the list holds at most as many sounds as there are
        // voices, and Play has released those not in the list. Sound numbers must therefore not be
        // 0.
        return quiet == voices.end() ? *VoiceOf(0) : *quiet;
    }

    void Begin(Voice& voice, const Speakers::Sound& sound) {
        // Detaches the old buffer and lets go of the old clip before BufferOf looks for a buffer
        // to refill: OpenAL does not refill one that is attached to a source.
        Silence(voice);
        voice.number = sound.number;
        voice.clip = sound.clip;
        alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(BufferOf(sound.clip)));
        Adjust(voice, sound);
        // The offset refers to the attached buffer, so it follows AL_BUFFER. Adjust leaves it
        // alone: a sound that already has a voice runs on by itself and is not moved to `seconds`
        // again.
        alSourcef(voice.source, AL_SEC_OFFSET, sound.seconds);
        alSourcePlay(voice.source);
    }

    static void Adjust(const Voice& voice, const Speakers::Sound& sound) {
        alSourcei(voice.source, AL_LOOPING, sound.loop);
        alSourcef(voice.source, AL_GAIN, sound.loudness);
        alSourcef(voice.source, AL_PITCH, sound.pitch);
        // The library looks along -z.
        alSource3f(voice.source, AL_POSITION, sound.from.x, sound.from.y, -sound.from.z);
    }

    static void Silence(Voice& voice) {
        alSourceStop(voice.source);
        alSourcei(voice.source, AL_BUFFER, 0);
        voice = {.source = voice.source};
    }

    // A voice holds its clip, so the buffer of a clip that is gone is free for the next.
    ALuint BufferOf(const Shared<AudioClip>& clip) {
        auto buffer = std::ranges::find_if(buffers, [&](const Buffer& each) { return each.clip.lock() == clip; });
        if (buffer != buffers.end()) return buffer->id;
        buffer = std::ranges::find_if(buffers, [](const Buffer& each) { return each.clip.expired(); });
        if (buffer == buffers.end()) {
            buffer = buffers.emplace(buffers.end());
            alGenBuffers(1, &buffer->id);
        }
        buffer->clip = clip;
        // The size is in bytes over both channels: one second of stereo at 44,100 is 88,200
        // samples, or 176,400 bytes.
        alBufferData(buffer->id, clip->channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, clip->samples.data(),
                     static_cast<ALsizei>(clip->samples.size() * sizeof(int16_t)), clip->samplesPerSecond);
        return buffer->id;
    }

    ALCcontext* const context;
    std::array<Voice, Speakers::voices> voices;
    std::vector<Buffer> buffers;
};

Mixer* mixer = nullptr;

// Takes over the device: the Mixer closes it later, or it is closed here when no context can be
// made.
bool MixOn(ALCdevice* device, const ALCint* settings) {
    ALCcontext* context = device ? alcCreateContext(device, settings) : nullptr;
    if (context) {
        mixer = new Mixer(device, context);
    } else {
        if (device) alcCloseDevice(device);
        Log::Warning("There is no sound card: the game is silent");
    }
    return context != nullptr;
}

} // namespace

bool Speakers::Open() {
    Close();
    return MixOn(alcOpenDevice(nullptr), nullptr);
}

bool Speakers::OpenRecorder() {
    Close();
    // Pairs of name and value, ended by 0. Stereo floats make one frame of the mix the two floats
    // that Record stores in a Vec2.
    constexpr ALCint settings[] = {ALC_FORMAT_CHANNELS_SOFT,
                                   ALC_STEREO_SOFT,
                                   ALC_FORMAT_TYPE_SOFT,
                                   ALC_FLOAT_SOFT,
                                   ALC_FREQUENCY,
                                   recordedPerSecond,
                                   0};
    return MixOn(alcLoopbackOpenDeviceSOFT(nullptr), settings);
}

void Speakers::Close() { delete std::exchange(mixer, nullptr); }

std::vector<Vec2> Speakers::Record(float seconds) {
    // One element for each stereo frame, the unit in which the renderer counts too: 0.5 s gives
    // 22,050 pairs.
    std::vector<Vec2> mix(static_cast<size_t>(seconds * recordedPerSecond));
    if (mixer) alcRenderSamplesSOFT(mixer->device, mix.data(), static_cast<ALCsizei>(mix.size()));
    return mix;
}

void Speakers::Play(std::span<Sound> sounds) {
    if (!mixer) return;
    // A partial sort is enough, as the order within the chosen 64 does not matter. The negated
    // loudness puts loud sounds first: at loudness 0.8, number 5 comes before number 9.
    if (sounds.size() > voices) {
        // Among equals the older ones, so that they do not take turns.
        std::ranges::nth_element(sounds, sounds.begin() + voices, {},
                                 [](const Sound& sound) { return std::pair(-sound.loudness, sound.number); });
        sounds = sounds.first(voices);
    }
    mixer->Play(sounds);
}

void Speakers::PlayOut(uint64_t number) {
    if (mixer) mixer->PlayOut(number);
}

} // namespace engine
