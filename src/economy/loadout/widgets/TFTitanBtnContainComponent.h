#pragma once

// What the player can do with the item that a screen shows: nothing yet, buy it, or equip it and level it up. It only
// asks. The answer reaches it when the screen shows the item again.

#include "economy/levelup/UpgradeClock.h"
#include "economy/loadout/items/TFBasePilot.h"
#include "ui/UIBase.h"

namespace varno {

class TFTitanBtnContainComponent final : public UIBase<TFTitanBtnContainComponent> {
public:
    enum class EWidget {
        LevelLock,
        BuyContain,
        GetContain,
        UpLevelBtn,
        LevelLockText,
        BuyBtnOne,
        BuyOnePrice,
        BuyOneDiscount,
        BuyBtnTwo,
        BuyTwoPrice,
        BuyTwoDiscount,
        upGradeBtn,
        upGradeText,
        equipedBtn,
        equipedText,
        expSlider,
        timeText,
        LevelMax,
        BuyOneSprite,
        BuyTwoSprite,
        GotoBtn,
        NoBtnContain,
        BtnText,
        NoBtnText,
        OtherSlot
    };

    // Into whose slot a weapon goes. 0 is the main one.
    void SetOwePilot(const Shared<TFBasePilot>& owner, int32_t slotType);
    void SetBtnContain(const Shared<TFItemBase>& item);

    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ShowPrices();
    void SetCantBuy();
    void ShowOwned();
    bool IsInOtherSlot() const;
    void UpdateUpgrade();

    void ClickBuy(size_t index);
    void BuyShopItem(TFItemSuper::ItemType kind, int32_t rid, int32_t cashType);
    void EquipWhileBuy();
    void ClickEquiped();
    void ClickUpGrade();

    Shared<TFItemBase> itemBase;
    Shared<TFBasePilot> basePilot;
    int32_t sloteType = 0;
    UpgradeClock clock;
    float nowTime = 0;
    // What was asked for and has not come yet.
    int32_t orderedRid = 0;
};

} // namespace varno
