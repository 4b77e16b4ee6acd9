#pragma once

#include "ui/UICell.h"

namespace varno {

class ShopItemBase;
class ShopMoneyContain;

// A thing in the shop's list. Touching it shows it, and equips it if it is the player's.
class ShopItemCell final : public UICell {
public:
    // A template may leave out the last three.
    enum class EWidget {
        IconImage,
        IconImageAlpha,
        CountText,
        EquipObj,
        CountRoot,
        Highlight,
        NewObj,
        LockObj,
        HatImg,
        MoneyRect,
        AdvGet,
        AttemptContain,
        AttemptText
    };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnItemSelected(const Shared<ShopItemBase>& item);
    void OnItemEquiped(const Shared<ShopItemBase>& item);
    void OnItemOwned();
    void OnClicked();

    Shared<ShopItemBase> info;
    Ref<ShopMoneyContain> contain;
};

} // namespace varno
