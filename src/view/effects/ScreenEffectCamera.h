#pragma once

// What the player gets in his own eyes when he is hit: blood, the warning glow of his titan, a flash grenade's white.
//
//     ScreenEffectCamera::instance().Fade(ScreenFader::E_WHITE, seconds);

#include "core/MonoSingleton.h"
#include "view/effects/ScreenFader.h"

namespace varno {

class DelayHide;

class ScreenEffectCamera final : public MonoSingleton<ScreenEffectCamera> {
public:
    void Fade(ScreenFader::E_FadeType ee, float time);
    // For half a second from the last call.
    void PlayTitanBlood();
    // One more splash, somewhere around the middle of the screen.
    void PlayBloodEffect();

private:
    void Init() override;
    void UnInit() override;

    Ref<DelayHide> mTitanBloodG;
    Ref<ScreenFader> mScreenFade;
};

} // namespace varno
