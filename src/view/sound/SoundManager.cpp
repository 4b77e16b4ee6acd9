/*
 * Plays clips through pools of channels: one pool for music and one for screens, both made in
 * Init, and one for each emitting object, made by PoolOf when it first sounds. A play call picks
 * its pool and hands the settings to PlayOn, which takes a channel and starts it. The group
 * commands go through TellAll and TellEmitters, which reach only the emitter pools still listed in
 * soundsAudio. What Clear has dropped from that map is therefore out of reach of StopAll until it
 * sounds again.
 */
#include "view/sound/SoundManager.h"

#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"

namespace varno {

DESCRIBE(SoundManager, Component) {}

namespace {

using AudioType = AudioComponent::AudioType;

bool IsThere(const Shared<AudioClip>& clip) {
    if (!clip) Faults::Report("Sound Manager: Audio clip is null, cannot play music");
    return clip != nullptr;
}

// Without a clip the channel is free again in the next frame.
AudioComponent& PlayOn(AudioComponentPool& pool, const AudioComponent::Settings& settings) {
    // The answer is not used: a null clip is logged, yet a channel is taken and its id goes back
    // to the caller. PlaySoundEx differs, as it checks first and gives up.
    IsThere(settings.clip);
    AudioComponent& channel = pool.GetAudioComponent();
    channel.Create(settings);
    return channel;
}

} // namespace

void SoundManager::Init() {
    // Two channels leave room for the new music while the old one fades out.
    musicAudio = &MakePool("music", 2);
    UISoundsAudio = &MakePool("uisound", 10);
    const auto sample = ResourceManager::instance().GetPrefab("Exporter/Common/UISound/soundTemplate");
    if (sample) mAudioCurve = sample->Get<AudioSource>()->curve;
}

AudioComponentPool& SoundManager::MakePool(std::string name, int32_t channels) {
    AudioComponentPool& pool = GameObject::Create(std::move(name), &Object()).Add<AudioComponentPool>();
    pool.Create(channels);
    return pool;
}

// The channel count matters only when the emitter is not yet listed. If PlaySound came first with
// 32, a later PlaySoundEx gets that same pool and its 128 is ignored.
AudioComponentPool& SoundManager::PoolOf(GameObject& emitter, int32_t channels) {
    if (const Ref<AudioComponentPool>* known = soundsAudio.Find(emitter.InstanceId()); known && *known) return **known;
    // Bullets and grenades come and go by the thousand.
    for (const auto& [id, pool] : soundsAudio) {
        if (!pool) soundsAudio.Remove(id);
    }
    // An emitter dropped by Clear may still carry its pool, which is then taken up again rather
    // than added twice.
    const Ref<AudioComponentPool> pool = emitter.GetOrAdd<AudioComponentPool>();
    pool->Create(channels);
    soundsAudio[emitter.InstanceId()] = pool;
    return *pool;
}

// Multiplies the volume of the kind by the overall one: music at 0.5 under an overall 0.8 gives
// 0.4. Any type besides Music and Sound counts as a screen sound.
float SoundManager::VolumeOf(AudioType type) {
    if (type == AudioType::Music) return globalMusicVolume * globalVolume;
    return (type == AudioType::Sound ? globalSoundsVolume : globalUISoundsVolume) * globalVolume;
}

Ref<AudioComponent> SoundManager::PlaySoundEx(const Shared<AudioClip>& clip, float volume, bool loop, bool linear,
                                              const Ref<GameObject>& sourceTransform) {
    if (!IsThere(clip)) return {};
    if (!sourceTransform) {
        Faults::Report("Sound Manager: sourceTransform is null!!");
        return {};
    }
    return &PlayOn(PoolOf(*sourceTransform, 128), {AudioType::Sound, clip, volume, loop, linear});
}

int32_t SoundManager::PlaySound(const Shared<AudioClip>& clip, float volume, bool loop, bool linear,
                                GameObject& sourceTransform) {
    return PlayOn(PoolOf(sourceTransform, 32), {AudioType::Sound, clip, volume, loop, linear}).audioID;
}

int32_t SoundManager::PlayUISound(const Shared<AudioClip>& clip, float volume, bool loop) {
    return PlayOn(*UISoundsAudio, {AudioType::UISound, clip, volume, loop}).audioID;
}

int32_t SoundManager::PlayMusic(const Shared<AudioClip>& clip, float volume, bool loop, float fadeInSeconds,
                                float fadeOutSeconds) {
    StopAllMusic();
    return PlayOn(*musicAudio, {AudioType::Music, clip, volume, loop, false, fadeInSeconds, fadeOutSeconds}).audioID;
}

// Looks up without creating, so asking about a silent object adds no pool. An unknown emitter and
// one whose pool is gone both give null.
Ref<AudioComponent> SoundManager::GetSoundAudio(const Ref<GameObject>& trm, int32_t audioID) const {
    const Ref<AudioComponentPool>* pool = trm ? soundsAudio.Find(trm->InstanceId()) : nullptr;
    return pool && *pool ? (*pool)->GetAudio(audioID) : nullptr;
}

void SoundManager::TellEmitters(void (AudioComponentPool::*call)()) {
    for (const auto& [id, pool] : soundsAudio) {
        if (pool) (*pool.*call)();
    }
}

void SoundManager::TellAll(void (AudioComponentPool::*call)()) {
    (*musicAudio.*call)();
    TellEmitters(call);
    (*UISoundsAudio.*call)();
}

} // namespace varno
