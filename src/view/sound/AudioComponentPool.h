#pragma once

// The channels of one emitter. They stand on a child of its object, and are used again and again.

#include "view/sound/AudioComponent.h"

namespace varno {

class AudioComponentPool final : public Component {
public:
    void Create(int32_t iMaxs) { miMaxCount = static_cast<size_t>(iMaxs); }

    // A full pool gives the first of those that play.
    AudioComponent& GetAudioComponent();
    void RecycleAudio(AudioComponent& aud);
    // None when no channel plays under that id.
    Ref<AudioComponent> GetAudio(int32_t uid) const;

    void Stop();
    void Pause();
    void Resume();

    void OnDestroyed() override;

private:
    AudioComponent& MakeChannel();

    static inline int32_t audioCounter = 0;

    std::vector<Ref<AudioComponent>> mAudioPool;
    std::vector<Ref<AudioComponent>> mPlayingAudio;
    size_t miMaxCount = 1;
    Ref<GameObject> mAudioComponentAttach;
};

} // namespace varno
