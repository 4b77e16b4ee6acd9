#pragma once

// The health and the shield of the player's titan, and its fuel where that counts.

#include "ui/UIComponent.h"

namespace engine {
class Image;
}

namespace varno {

class BattleTitanHpWidget final : public UIComponent {
public:
    enum class EWidget { HpBarImage, EpBarImage, RecoverNotify, OilBarImage };

    void OnFrame() override;

private:
    bool Init() override;

    Ref<Image> hpBarImage, shieldBarImage, oilBarImage;
};

} // namespace varno
