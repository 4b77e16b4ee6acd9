/*
 * Shows one pack of gold and sells it. SetCell keeps the pack, and ShowGold writes its amount,
 * then and at each change of the purchase record, so that the bonus goes once the pack has been
 * bought. Buy selects the pack, tells the listeners and only then turns to the store.
 */
#include "economy/recharge/RechargeCellPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "services/outside/StoreService.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(RechargeCellPanel, UICellTemp) {}

void RechargeCellPanel::SetUIObject() {
    OnClick(Object(), &RechargeCellPanel::Buy);
    OnClick(EWidget::Btn, &RechargeCellPanel::Buy);
}

void RechargeCellPanel::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_rechargeRecord, &RechargeCellPanel::ShowGold);
}

void RechargeCellPanel::SetCell(const ListItem& item) {
    recharge = item.Record<Recharge>();
    ShowGold();
    Widget<Text>(EWidget::Cost)->SetString(recharge->MoneyStr());
    if (recharge->icon) Widget<Image>(EWidget::Icon)->SetSprite(recharge->icon);
}

void RechargeCellPanel::ShowGold() {
    // The record may change before SetCell has given this cell a pack.
    if (!recharge) return;
    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::Diamond);
    text->SetId(recharge->diamond);
    const int32_t rate = StaticDataManager::instance().GetGameConfig()->FirstRechargeRate();
    // The rate counts the pack itself, hence the minus one: at a rate of 2, a pack of 60 shows
    // (+60).
    text->Format(recharge->WasBought() ? "{0} X {1}" : "{0} X {1}\n(+{2})",
                 {std::string(text->LocalizationStr()), recharge->diamondNum, recharge->diamondNum * (rate - 1)});
}

void RechargeCellPanel::Buy() {
    constexpr int32_t packsThatAnalyticsKnows = 3;
    RechargeContainer& offers = RechargeContainer::GetInstance();
    offers.SetSelectedElement(recharge);
    EventManager::instance().BroadCast(EventID::CommonSelected, offers.GetAllElement());
    StoreService::Get().Purchase(recharge->LocalMoneyID);

    if (recharge->WasBought()) return;
    // The index starts at 0, so the first three packs send FirstCharge1 to FirstCharge3, and later
    // ones send nothing.
    if (recharge->index < packsThatAnalyticsKnows) Analytics::Event(FormatText("FirstCharge{0}", recharge->index + 1));
    EventManager::instance().BroadCast(EventID::TFX_CLICK_1TH_RECHARGE_UI);
}

} // namespace varno
