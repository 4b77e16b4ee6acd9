#pragma once

// Opens the backpack. Its ring shows how full that is.

#include "engine/ui/Image.h"
#include "ui/UIComponent.h"

namespace varno {

class BattlePackBtn final : public UIComponent {
public:
    enum class EWidget { Circle };

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateWeight();
    void SetBagPercentage(float ratio);

    Ref<Image> circleImage;
};

} // namespace varno
