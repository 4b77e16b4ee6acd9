/*
 * Covers the screen with one black or white image and lets its alpha fall from 1 to 0. Fade shows
 * the image and starts a tween that drives SetAlpha and finishes with Hide.
 */
#include "view/effects/ScreenFader.h"

#include "engine/ui/Image.h"

namespace varno {

DESCRIBE(ScreenFader, UIComponent) {}

bool ScreenFader::Init() {
    mFadeImg = Object().Child("Bg")->Get<Image>();
    Hide();
    return true;
}

void ScreenFader::Fade(E_FadeType ee, float time) {
    constexpr float hold = 0.3f;
    mFadeImg->Object().SetActive(true);
    mFadeImg->SetColor(ee == E_WHITE ? Color{1, 1, 1} : Color{0, 0, 0});
    if (mTweener) mTweener->End();
    // The hold comes on top of time, so 2 seconds end after 2.3. Halfway through the easing the
    // alpha is still 0.875.
    mTweener = Tween::Start(1, 0, time, {this, &ScreenFader::SetAlpha},
                            {.ease = Ease::CubicIn, .delay = hold, .then = {this, &ScreenFader::Hide}});
}

void ScreenFader::SetAlpha(float alpha) {
    Color color = mFadeImg->Color();
    color.a = alpha;
    mFadeImg->SetColor(color);
}

void ScreenFader::Hide() { mFadeImg->Object().SetActive(false); }

} // namespace varno
