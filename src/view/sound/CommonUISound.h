#pragma once

// The click of the buttons, and the player's ears outside a battle.

#include "core/MonoSingleton.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioListener.h"

namespace varno {

class CommonUISound final : public MonoSingleton<CommonUISound> {
public:
    enum E_AUDIO_CLIP_ID { E_OK };

    // Buttons do this by themselves.
    void Play(E_AUDIO_CLIP_ID id);
    // A battle has its own.
    void SetAudioListenerEnable(bool bEnable) { mAudioListener->SetEnabled(bEnable); }

private:
    void Init() override;

    Shared<AudioClip> okClip;
    Ref<AudioListener> mAudioListener;
};

} // namespace varno
