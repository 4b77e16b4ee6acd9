#pragma once

#include "economy/shop/model/EShopItemType.h"
#include "ui/UIComponent.h"

#include <array>

namespace varno {

class MoveAnimation;

// One of the shop's tabs. The chosen one stands out to the right.
class ShopTypeCell final : public UIComponent {
public:
    enum class EWidget { CurCountText, MaxCountText, NotSelect, HasSelect };
    // By tab.
    static constexpr std::array typeLists = {
        EShopItemType::Titan,        EShopItemType::Hat,   EShopItemType::BackPack,        EShopItemType::Skill,
        EShopItemType::SkillPassive, EShopItemType::Agent, EShopItemType::ParachutePattern};

    void Click();
    void SetCount(int32_t owned, int32_t all);
    void SetChosen(bool isChosen);
    bool IsSliding() const;

    int32_t index = 0;

private:
    bool Init() override;

    Ref<MoveAnimation> anima;
};

} // namespace varno
