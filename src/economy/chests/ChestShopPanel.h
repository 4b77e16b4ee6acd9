#pragma once

// The page of the chests: the offers, the shelf of timed ones, and their pop-ups. It only shows; see
// ShopChestContainer.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ChestShopPanel final : public UIBase<ChestShopPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ShopChestPanelPath;
    static constexpr Event openedBy = EventID::ChestShopPanelOpen;
    enum class EWidget { returnBtn, chestList, chestFrame, unlockPop, timeChestBuy, goldChestBuy, ChestItemGet };

    void SetActive(bool isActive) override;
    void Close() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenChestShop();
    void ReturnBtnClick();

    std::vector<Ref<UIComponent>> pops;
};

} // namespace varno
