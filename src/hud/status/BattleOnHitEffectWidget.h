#pragma once

// A red arc around the middle of the screen, on the side from which the host has just been hit.

#include "ui/UIComponent.h"

namespace engine {
class Tween;
}

namespace varno {

class UIImage;

class BattleOnHitEffectWidget final : public UIComponent {
private:
    bool Init() override;
    void RegisterListener() override;
    void OnReceiveHit();
    void PlayEfx();
    void SetAlpha(float alpha);
    void OnCompleteFade();

    Ref<UIImage> mHitEffectImg;
    Ref<Tween> mHitTweener;
};

} // namespace varno
