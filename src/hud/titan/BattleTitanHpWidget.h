#pragma once

// The health, the shield and the fuel of the player's titan.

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
