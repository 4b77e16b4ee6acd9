#pragma once

// Fills with the player's titan energy, says when that is enough, and calls the titan.

#include "ui/UIComponent.h"

namespace engine {
class Image;
}

namespace varno {

class BattleTitanBtn final : public UIComponent {
public:
    enum class EWidget { Btn, Fill, ActiveObj };

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateTitanEnergy();
    void OnClicked() const;

    Ref<Image> fillImage;
    Ref<GameObject> activeObj;
    int32_t maxEnergy = 0;
    bool canClick = false;
};

} // namespace varno
