#pragma once

// A thing in the shop, made of its row there and the server's offer. Its unique id is the rid of the thing itself.
// As it stands it is a hat, a backpack or a part of a parachute.

#include "data/Row.h"
#include "data/Tables.h"
#include "economy/money/ButtonResonType.h"
#include "economy/shop/model/EShopItemType.h"
#include "engine/ui/Sprite.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateForCell.h"

#include <string>

namespace varno {

class ShopItemBase : public TemplateForCell {
public:
    // What the server does not list has no offer.
    void Adapt(const fbs::ShopItem& row, const pb::ShopItemDTO* itemDto);

    // What a skill does, or what a hat or backpack adds. Empty for the rest.
    static std::string GetDescripetion(const ShopItemBase& item);
    static void SetItemNum(ShopItemBase& item);

    int32_t ShopId = 0;
    int32_t titleId = 0;
    int32_t descId = 0;
    EShopItemType type = EShopItemType::None;
    int32_t count = 0;
    Shared<Sprite> sprite;
    bool isOwned = false;
    bool isEquiped = false;
    int32_t sort = 0;
    // In gold and in silver. Below 0 that money does not buy it.
    int32_t cash1 = 0;
    int32_t cash2 = 0;
    // There is more to say of it than its name.
    bool hasMessage = false;
    int32_t reasonID = 0;
    ButtonResonType buttonType = ButtonResonType::Normal;
    // The ways to pay that the server offers.
    std::vector<Shared<const pb::CashDTO>> cashDtoList;

protected:
    // What the rows of all four tables have alike.
    template<class ShopRow>
    void TakeRow(const ShopRow& row, int32_t itemRid, int32_t shopType, const pb::ShopItemDTO* itemDto) {
        SetUniqueID(itemRid);
        ShopId = row.Rid();
        type = EShopItemType(shopType);
        sort = row.Sort();
        reasonID = row.Text();
        buttonType = ButtonResonType(row.GetType());
        for (const auto* price : Each(row.Cash())) SetPrice(price->CashType(), price->Count());
        SetCash(itemDto);
    }
    void SetLook(int32_t title, int32_t description, std::string_view iconPath);

private:
    void SetPrice(int32_t cashType, int32_t price);
    void SetCash(const pb::ShopItemDTO* itemDto);
};

} // namespace varno
