/*
 * Turns a shop row and the server's offer into an item with its prices, title, description and
 * icon, and words the bonuses it gives. Adapt lets TakeRow set the common fields and prices first,
 * then finds the look in the table for the item's type. Prices come from the row and then from the
 * offer, and the later one wins. GetDescripetion and SetItemNum need an item whose type and rid
 * are already set.
 */
#include "economy/shop/model/ShopItemBase.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/shop/ShopTexts.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <fmt/format.h>

namespace varno {

namespace {

std::string_view ShopText(int32_t id) { return StaticDataManager::instance().GetLocalizationText(id); }

std::string BonusLine(int32_t textId, int32_t bonus) {
    // A bonus of 5 gives the text followed by +5 and a line break; 0 or less gives an empty
    // string, by which WithFootnote knows that there is nothing to explain.
    return bonus > 0 ? fmt::format("{}<color=#FFB82AFF><b>+{}</b></color>\n", ShopText(textId), bonus) : "";
}

std::string WithFootnote(const std::string& bonuses) {
    return bonuses.empty() ? "" : fmt::format("{}<size=26>({})</size>", bonuses, ShopText(ShopTexts::bestCounts));
}

} // namespace

void ShopItemBase::Adapt(const fbs::ShopItem& row, const pb::ShopItemDTO* itemDto) {
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t rid = row.ItemID();
    // Must come first, since it sets the type by which the branches below choose.
    TakeRow(row, rid, row.ShopItemType(), itemDto);

    const auto lookLike = [this](auto info) {
        SetLook(info->Title(), info->Overview(), TextOf(Row(info->Art())->Icon()));
    };
    if (type == EShopItemType::ParachuteBackground) {
        lookLike(data.parachuteBaseInfoMap.Get(rid));
    } else if (type == EShopItemType::ParachutePattern) {
        lookLike(data.parachuteInfoMap.Get(rid));
    } else if (type == EShopItemType::Hat) {
        const Row hat = data.getHatInfo(rid);
        lookLike(hat);
        hasMessage = hat->CashLimitAdd() > 0 || hat->CashRewardAdd() > 0;
    } else if (type == EShopItemType::BackPack) {
        const Row backpack = data.getBackPackInfo(rid);
        lookLike(backpack);
        hasMessage = backpack->SpaceAdd() > 0;
    }
}

void ShopItemBase::SetLook(int32_t title, int32_t description, std::string_view iconPath) {
    titleId = title;
    descId = description;
    // An empty path leaves the sprite as it was.
    if (!iconPath.empty()) sprite = UISpriteUtility::GetSprite(iconPath);
}

void ShopItemBase::SetPrice(int32_t cashType, int32_t price) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    if (cashType == config->Cash1RId()) cash1 = price;
    if (cashType == config->Cash2RId()) cash2 = price;
}

void ShopItemBase::SetCash(const pb::ShopItemDTO* itemDto) {
    if (!itemDto) return;
    cashDtoList.clear();
    for (const pb::CashDTO& cash : itemDto->cash()) {
        // A count below 0 is kept out of the ways to pay but still goes to SetPrice: a row price
        // of 100 and an offer of -1 leave -1, which marks that money as not accepted. Money that
        // the offer does not name keeps the row's price.
        if (cash.count() >= 0) cashDtoList.push_back(MakeShared<pb::CashDTO>(cash));
        SetPrice(cash.cashtype(), cash.count());
    }
}

std::string ShopItemBase::GetDescripetion(const ShopItemBase& item) {
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t rid = item.GetUniqueID();
    switch (item.type) {
    case EShopItemType::Skill:
    case EShopItemType::SkillPassive: {
        const Row skill = data.getSkill(rid);
        if (!skill) return "";
        // A Cd of 12500 gives CD:12S, as the division drops the rest; with 0 the line is left out.
        const std::string cooldown = skill->Cd() > 0 ? fmt::format("CD:{}S\n", skill->Cd() / 1000) : "";
        return fmt::format("{}\n{}{}", ShopText(skill->Title()), cooldown, ShopText(skill->Describe()));
    }
    case EShopItemType::BackPack:
        return WithFootnote(BonusLine(ShopTexts::moreSpace, data.getBackPackInfo(rid)->SpaceAdd()));
    case EShopItemType::Hat: {
        const Row hat = data.getHatInfo(rid);
        return WithFootnote(BonusLine(ShopTexts::moreSilver, hat->CashRewardAdd()) +
                            BonusLine(ShopTexts::higherSilverLimit, hat->CashLimitAdd()));
    }
    default:
        return "";
    }
}

void ShopItemBase::SetItemNum(ShopItemBase& item) {
    if (item.type != EShopItemType::Hat && item.type != EShopItemType::BackPack) {
        item.count = 1;
        return;
    }
    const PlayerPM& player = *Models().PlayerPM();
    const auto& owned = item.type == EShopItemType::Hat ? player.ownedHat : player.ownedBackpack;
    // A thing that the player's map does not hold keeps its count, which is 0 on a new item.
    if (const int32_t* held = owned.Find(item.GetUniqueID())) item.count = *held;
}

} // namespace varno
