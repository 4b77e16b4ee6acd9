#pragma once

// All that is heard goes through here: music, the sounds of screens, and sounds that come from an object.
//
//     SoundManager::instance().PlaySoundEx(clip, 0.8f, false, false, &door)->Set3DMaxDistance(25);
//
// The sounds of the table `Sound` are played by their id, with SoundManagerEx.

#include "core/MonoSingleton.h"
#include "view/sound/AudioComponentPool.h"

namespace varno {

class SoundManager final : public MonoSingleton<SoundManager> {
public:
    static inline float globalVolume = 1;
    static inline float globalMusicVolume = 1;
    static inline float globalSoundsVolume = 1;
    static inline float globalUISoundsVolume = 1;
    static float VolumeOf(AudioComponent::AudioType type);

    // None, and a log line, without clip or emitter.
    Ref<AudioComponent> PlaySoundEx(const Shared<AudioClip>& clip, float volume, bool loop, bool linear,
                                    const Ref<GameObject>& sourceTransform);
    // These answer the id of their channel.
    int32_t PlayUISound(const Shared<AudioClip>& clip, float volume = 1, bool loop = false);
    // The music before it fades out.
    int32_t PlayMusic(const Shared<AudioClip>& clip, float volume = 1, bool loop = false, float fadeInSeconds = 1,
                      float fadeOutSeconds = 1);

    // None when it has ended.
    Ref<AudioComponent> GetSoundAudio(const Ref<GameObject>& trm, int32_t audioID) const;
    Ref<AudioComponent> GetUISoundAudio(int32_t audioID) const { return UISoundsAudio->GetAudio(audioID); }

    void StopAll() { TellAll(&AudioComponentPool::Stop); }
    void StopAllMusic() { musicAudio->Stop(); }

    // Forgets the emitters.
    void Clear() { soundsAudio.Clear(); }
    size_t EmitterCount() const { return soundsAudio.Count(); }

    // How sounds fall off with their distance.
    std::vector<Vec2> mAudioCurve;

    // ---- Not needed at the moment

    int32_t PlaySound(const Shared<AudioClip>& clip, float volume, bool loop, bool linear, GameObject& sourceTransform);
    Ref<AudioComponent> GetMusicAudio(int32_t audioID) const { return musicAudio->GetAudio(audioID); }
    void StopAllSounds() { TellEmitters(&AudioComponentPool::Stop); }
    void StopAllUISounds() { UISoundsAudio->Stop(); }
    void PauseAll() { TellAll(&AudioComponentPool::Pause); }
    void PauseAllMusic() { musicAudio->Pause(); }
    void PauseAllSounds() { TellEmitters(&AudioComponentPool::Pause); }
    void PauseAllUISounds() { UISoundsAudio->Pause(); }
    void ResumeAll() { TellAll(&AudioComponentPool::Resume); }
    void ResumeAllMusic() { musicAudio->Resume(); }
    void ResumeAllSounds() { TellEmitters(&AudioComponentPool::Resume); }
    void ResumeAllUISounds() { UISoundsAudio->Resume(); }

private:
    void Init() override;
    AudioComponentPool& MakePool(std::string name, int32_t channels);
    AudioComponentPool& PoolOf(GameObject& emitter, int32_t channels);
    void TellEmitters(void (AudioComponentPool::*call)());
    void TellAll(void (AudioComponentPool::*call)());

    Ref<AudioComponentPool> musicAudio;
    Ref<AudioComponentPool> UISoundsAudio;
    // By the instance id of the emitter.
    OrderedMap<int32_t, Ref<AudioComponentPool>> soundsAudio;
};

} // namespace varno
