/*
 * Plays one sound at a time through an audio source that is made on first use and then kept.
 * Changes of volume go through FadeTo, which notes start, target and length, and Fade, which works
 * out the volume of the moment and multiplies it by that of the sound's type. OnFrame drives the
 * fade and gives the channel back once the source has fallen silent.
 */
#include "view/sound/AudioComponent.h"

#include "engine/time/Time.h"
#include "view/sound/AudioComponentPool.h"
#include "view/sound/SoundManager.h"

namespace varno {

DESCRIBE(AudioComponent, Component) {}

void AudioComponent::Create(const Settings& with) {
    settings = with;
    if (!audioSource) {
        audioSource = &Object().Add<AudioSource>();
        audioSource->curve = SoundManager::instance().mAudioCurve;
    }
    audioSource->clip = settings.clip;
    audioSource->loop = settings.loop;
    audioSource->spatial = settings.audioType == AudioType::Sound;
    audioSource->rollOff = settings.linear ? AudioSource::RollOff::Linear : AudioSource::RollOff::Curve;
    // Not those of the sound before.
    audioSource->pitch = 1;
    audioSource->minDistance = 1;
    audioSource->maxDistance = 500;
    volume = 0;
    Play();
}

void AudioComponent::Play(float toVolume) {
    stopping = false;
    audioSource->Play();
    FadeTo(toVolume, settings.fadeInSeconds);
    // A shot must not lose its first frame.
    Fade(0);
}

void AudioComponent::Stop() {
    stopping = true;
    FadeTo(0, settings.fadeOutSeconds);
}

// Compared with the target and not with the present volume, which may be halfway through a fade.
void AudioComponent::SetVolume(float to) {
    SetVolume(to, to > targetVolume ? settings.fadeInSeconds : settings.fadeOutSeconds);
}

void AudioComponent::SetVolume(float to, float fadeSeconds, float startVolume) {
    volume = startVolume;
    FadeTo(Clamp01(to), fadeSeconds);
}

// Starts from the present volume, so a fade that breaks off another one makes no jump.
void AudioComponent::FadeTo(float to, float seconds) {
    onFadeStartVolume = volume;
    targetVolume = to;
    fadeLength = seconds;
    fadeInterpolater = 0;
}

void AudioComponent::Fade(float deltaTime) {
    fadeInterpolater += deltaTime;
    const bool over = fadeInterpolater >= fadeLength;
    // From 0 to 0.8 in 2 seconds, half a second gives 0.2. A length of 0 is over at once, so there
    // is no division by it.
    volume = over ? targetVolume : Lerp(onFadeStartVolume, targetVolume, fadeInterpolater / fadeLength);
    audioSource->volume = volume * SoundManager::VolumeOf(settings.audioType);
}

void AudioComponent::OnFrame() {
    if (!audioSource) return;
    Fade(Time::Delta());
    // The exact comparison holds because a finished fade copies its target.
    if (stopping && volume == 0) audioSource->Stop();
    if (!audioSource->Playing()) pool->RecycleAudio(*this);
}

} // namespace varno
