#pragma once

// One channel of a pool: it plays a sound, fades it, and goes back to the pool when it has ended. Then it plays for
// somebody else, so who keeps a channel keeps its audioID with it and compares.

#include "core/Engine.h"
#include "engine/sound/AudioSource.h"

namespace varno {

class AudioComponentPool;

class AudioComponent final : public Component {
public:
    enum class AudioType { Music, Sound, UISound };

    struct Settings {
        AudioType audioType = AudioType::Sound;
        Shared<AudioClip> clip;
        float volume = 1;
        bool loop = false;
        // Of a Sound, the only kind that has a place: it falls off evenly, not by the manager's curve.
        bool linear = false;
        float fadeInSeconds = 0;
        float fadeOutSeconds = 0;
    };
    // Begins anew with this.
    void Create(const Settings& with);

    void Play() { Play(settings.volume); }
    void Play(float toVolume);
    // Fades out first.
    void Stop();
    void Pause() { audioSource->Pause(); }
    void Resume() { audioSource->Resume(); }

    void SetVolume(float to);
    void SetVolume(float to, float fadeSeconds) { SetVolume(to, fadeSeconds, volume); }
    void SetVolume(float to, float fadeSeconds, float startVolume);
    void Set3DMaxDistance(float max) { audioSource->maxDistance = max; }
    void Set3DMinDistance(float min) { audioSource->minDistance = min; }

    const Shared<AudioClip>& clip() const { return settings.clip; }
    bool playing() const { return audioSource && audioSource->Playing(); }
    int32_t audioID = 0;
    Ref<AudioSource> audioSource;

    void OnFrame() override;

private:
    friend AudioComponentPool;
    void FadeTo(float to, float seconds);
    void Fade(float deltaTime);

    Ref<AudioComponentPool> pool;
    Settings settings;
    float volume = 0;
    float onFadeStartVolume = 0;
    float targetVolume = 0;
    float fadeLength = 0;
    float fadeInterpolater = 0;
    bool stopping = false;
};

} // namespace varno
