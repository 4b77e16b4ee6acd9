/*
 * Turns an item's prices and buttonType into the buttons under it. SetPrice stores the item and
 * decides what is visible; the clicks then work from that stored item, sending the chosen price
 * out as an event, starting a reward video or going where buttonType leads. For an item on trial,
 * OnFrame checks about once a second whether a video is still to be had.
 */
#include "economy/shop/price/ShopPriceWidget.h"

#include "core/events/StatisticsEvents.h"
#include "economy/money/PriceTag.h"
#include "economy/shop/model/TitanItem.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "services/AdmobCtrl.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ShopPriceWidget, UIComponent) {}

bool ShopPriceWidget::Init() {
    OnClick(EWidget::GotoShop, &ShopPriceWidget::ClickGotoUpGrade);
    OnClick(EWidget::SilverRoot, [this] { ClickBuyUseCash(0); });
    OnClick(EWidget::GoldRoot, [this] { ClickBuyUseCash(1); });
    return true;
}

void ShopPriceWidget::SetPrice(const Shared<ShopItemBase>& item) {
    using enum ButtonResonType;
    info = item;
    const auto& prices = item->cashDtoList;
    const auto show = [this](const pb::CashDTO& price, EWidget icon, EWidget text) {
        PriceTag::Show(Widget<Image>(icon), Widget<Text>(text), price.cashtype(), price.count());
    };
    if (prices.size() > 0) show(*prices[0], EWidget::SilverImage, EWidget::SilverText);
    if (prices.size() > 1) show(*prices[1], EWidget::GoldImage, EWidget::GoldText);

    // One price of 0 counts as free. An empty list does not, so it shows no price and, unless
    // there is a trial, no way elsewhere either.
    const bool isFree = prices.size() == 1 && prices[0]->count() == 0;
    Widget(EWidget::SilverRoot)->SetActive(!prices.empty() && !isFree);
    Widget(EWidget::GoldRoot)->SetActive(prices.size() > 1);

    const auto way = item->buttonType;
    Widget<LocalizationText>(EWidget::ReasonText)->SetId(item->reasonID);
    Widget<LocalizationText>(EWidget::UnableText)->SetId(item->reasonID);
    Widget(EWidget::UnableText)->SetActive(isFree && way == NoButtonWithText);
    Widget(EWidget::RedPoint)->SetActive(way == Attempt);
    Widget(EWidget::GotoShop)
        ->SetActive(way == Attempt ? HasTrialVideo() : isFree && way != Normal && way != NoButtonWithText);

    // A video takes some seconds to load.
    if (way == Attempt) AdmobCtrl::instance();
}

void ShopPriceWidget::OnFrame() {
    if (!info || info->buttonType != ButtonResonType::Attempt) return;
    // Time adds up over the frames and restarts from 0, so the rest is dropped: 1.02 becomes 0,
    // not 0.02.
    timeUpdate += Time::Delta();
    if (timeUpdate < 1) return;
    timeUpdate = 0;
    Widget(EWidget::GotoShop)->SetActive(HasTrialVideo());
}

// A missing item and one that is not a titan both give false, as the cast then yields null.
bool ShopPriceWidget::HasTrialVideo() const {
    const auto* titan = dynamic_cast<const TitanItem*>(info.get());
    return titan && titan->freeAdvCount > 0;
}

void ShopPriceWidget::ClickBuyUseCash(size_t index) {
    if (!info || index >= info->cashDtoList.size()) return;
    // The event carries a bare pointer into the item's list, so a listener must not hold on to it
    // longer than the price lives.
    EventManager::instance().BroadCast(EventID::ShopPanel_CashType_Selected, info->cashDtoList[index].get());
}

void ShopPriceWidget::ClickGotoUpGrade() {
    if (!info) return;
    if (info->buttonType == ButtonResonType::Attempt && HasTrialVideo()) {
        EventManager::instance().BroadCast(EventID::EVT_CLICK_TRAIL_BY_ADV);
        // The kind of reward is set before the video starts, because PlayRewardVideo takes no
        // argument for it.
        AdmobCtrl::instance().advGetType = pb::ADV_FREETITAN_TICKET;
        AdmobCtrl::instance().PlayRewardVideo();
    } else {
        GoThere(info->buttonType);
    }
}

} // namespace varno
