#pragma once

#include "protocol/Messages.h"
#include "ui/UIBase.h"

namespace varno {

// The button that buys a supply for gold, on both offers.
class AbvBuyComponent final : public UIBase<AbvBuyComponent> {
public:
    enum class EWidget { Desc, Num };

    // The offer hides when the player has paid.
    void fressUI(pb::FightMode mode, UIComponent& offer);

private:
    void SetUIObject() override { OnClick(Object(), &AbvBuyComponent::ClickBuy); }
    void ClickBuy();
    void Buy();

    pb::FightMode fightMode{};
    Ref<UIComponent> comp;
};

} // namespace varno
