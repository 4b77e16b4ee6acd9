/*
 * Loads the button's click and adds the listener in Init. Play ignores its id, as there is one
 * clip, and does nothing if that is missing.
 */
#include "view/sound/CommonUISound.h"

#include "data/resource/ResourceManager.h"
#include "view/sound/SoundManager.h"

namespace varno {

DESCRIBE(CommonUISound, Component) {}

void CommonUISound::Init() {
    okClip = ResourceManager::instance().GetAudioClip("Exporter/Common/UISound/button");
    mAudioListener = &Object().Add<AudioListener>();
}

void CommonUISound::Play(E_AUDIO_CLIP_ID) {
    if (okClip) SoundManager::instance().PlayUISound(okClip);
}

} // namespace varno
