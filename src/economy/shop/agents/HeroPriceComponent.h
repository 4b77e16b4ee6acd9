#pragma once

// What can be done with an agent: buy him for silver or gold, or send him into the next match.

#include "ui/UIBase.h"

namespace varno {

struct HeroInfo;

class HeroPriceComponent final : public UIBase<HeroPriceComponent> {
public:
    enum class EWidget { BuyBtnSiliver, EquipedBtn, EquipedText, BuyBtnGold, SiliverNum, GoldNum };

    void RefressUI(const Shared<HeroInfo>& hero);

private:
    void SetUIObject() override;
    void ClickBuy(bool forGold);
    void ClickEquip();

    Shared<HeroInfo> info;
};

} // namespace varno
