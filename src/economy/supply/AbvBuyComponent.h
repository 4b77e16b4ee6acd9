#pragma once

#include "ui/UIBase.h"

namespace varno {

// The button that buys a supply for gold, on both offers.
class AbvBuyComponent final : public UIBase<AbvBuyComponent> {
public:
    enum class EWidget { Desc, Num };

    // The offer hides when the player has paid.
    void fressUI(int32_t mode, UIComponent& offer);

private:
    void SetUIObject() override { OnClick(Object(), &AbvBuyComponent::ClickBuy); }
    void ClickBuy();
    void Buy();

    int32_t fightMode = 0;
    Ref<UIComponent> comp;
};

} // namespace varno
