#pragma once

#include "ui/UIBase.h"

namespace varno {

class ShopChestItemContainerPanel;

// The offers, and beside them all about the chosen one.
class ChestFrameComponent final : public UIBase<ChestFrameComponent> {
public:
    enum class EWidget { chestFrame, chestItem, buyBtn, Description, OpenTime, Details, Empty };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RefressDescrip();
    void OnOffersChanged();
    void BuyItem();

    Ref<ShopChestItemContainerPanel> chestItem;
};

} // namespace varno
