#pragma once

#include "economy/chests/ChestPrice.h"
#include "ui/UIBase.h"

namespace varno {

struct ListChest;

// Asks whether to pay for a chest: for an offer, or for a timed one that is not to be waited for.
class GoldChestBuyPop final : public UIBase<GoldChestBuyPop> {
public:
    enum class EWidget {
        close,
        confirm,
        cancel,
        siliver,
        gold,
        siliverText,
        goldText,
        chestImg,
        confirmtext,
        GridItem
    };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPop();
    void OpenPopAndSetData(const Shared<ListChest>& chest);
    void ClickConfirm();
    void ClickCancel();

    ChestPrice price;
    Shared<ListChest> shopchest;
};

} // namespace varno
