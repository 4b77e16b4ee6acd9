/*
 * Lends channels to sounds and takes them back. A channel in use is listed in mPlayingAudio, a
 * free one in mAudioPool, and it changes lists in GetAudioComponent and RecycleAudio. New channels
 * are made on demand up to miMaxCount, which must be at least 1.
 */
#include "view/sound/AudioComponentPool.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace varno {

DESCRIBE(AudioComponentPool, Component) {}

AudioComponent& AudioComponentPool::GetAudioComponent() {
    // Whoever clears out the emitter's children takes the channels along.
    if (!mAudioComponentAttach) {
        // Both lists still name channels of the lost child, so they are emptied before a new child
        // is made.
        mAudioPool.clear();
        mPlayingAudio.clear();
        mAudioComponentAttach = &GameObject::Create("audioAttach", &Object());
    }
    if (mAudioPool.empty() && mPlayingAudio.size() >= miMaxCount) {
        Log::Warning("Audio Pool should enlarge, otherwise new sound will override the earliest play one!!");
        return *mPlayingAudio.front();
    }
    // MakeChannel does not touch mAudioPool, so the next line pops only when the channel came from
    // there.
    AudioComponent& channel = mAudioPool.empty() ? MakeChannel() : *mAudioPool.back();
    if (!mAudioPool.empty()) mAudioPool.pop_back();
    channel.SetEnabled(true);
    channel.audioID = audioCounter++;
    mPlayingAudio.push_back(&channel);
    return channel;
}

AudioComponent& AudioComponentPool::MakeChannel() {
    AudioComponent& channel = mAudioComponentAttach->Add<AudioComponent>();
    channel.pool = this;
    return channel;
}

void AudioComponentPool::RecycleAudio(AudioComponent& aud) {
    aud.SetEnabled(false);
    // Only a channel that was listed as playing becomes free, so a second call cannot list it
    // twice.
    if (std::erase(mPlayingAudio, &aud)) mAudioPool.push_back(&aud);
}

Ref<AudioComponent> AudioComponentPool::GetAudio(int32_t uid) const {
    // Free channels keep their last id, but they are not searched.
    const auto found =
        std::ranges::find_if(mPlayingAudio, [uid](const auto& channel) { return channel && channel->audioID == uid; });
    return found == mPlayingAudio.end() ? nullptr : *found;
}

// This only begins the fades. The channels leave the list later, from their own OnFrame, so the
// loop does not change what it walks over.
void AudioComponentPool::Stop() {
    for (const Ref<AudioComponent>& channel : mPlayingAudio) {
        if (channel) channel->Stop();
    }
}

void AudioComponentPool::Pause() {
    for (const Ref<AudioComponent>& channel : mPlayingAudio) {
        if (channel) channel->Pause();
    }
}

void AudioComponentPool::Resume() {
    for (const Ref<AudioComponent>& channel : mPlayingAudio) {
        if (channel) channel->Resume();
    }
}

void AudioComponentPool::OnDestroyed() {
    // The child hangs on the emitter's object and would outlive this component if that alone were
    // removed.
    if (mAudioComponentAttach) mAudioComponentAttach->Destroy();
}

} // namespace varno
