/*
 * Turns gold into the silver that a purchase lacks, then tries that purchase again. OpenExchange
 * keeps the whole price and the callback, ShowPrice works out the gold, and ClickConfirm sends the
 * request and raises sendExchange. That flag tells silver asked for here from silver that came
 * some other way.
 */
#include "economy/money/ExchangePanel.h"

#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/GoldPrices.h"
#include "economy/money/PriceTag.h"
#include "net/session/requests/MoneyRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ExchangePanel, UIComponent) {}

void ExchangePanel::SetUIObject() {
    OnClick(EWidget::BtnConfirm, &ExchangePanel::ClickConfirm);
    OnClick(EWidget::BtnCancel, &ExchangePanel::ClickCancel);
    OnClick(EWidget::Close, &ExchangePanel::ClickCancel);
    SetActive(false);
}

void ExchangePanel::RegisterListener() {
    Listen(openedBy, &ExchangePanel::OpenExchange);
    Listen(ProxyModelIndex::PlayerPM_cash2, &ExchangePanel::Cash2Update);
    Listen(ProxyModelIndex::PlayerPM, &ExchangePanel::OnReceivePlayerPm);
    // It was refused. Silver that comes later has come for something else.
    Listen(EventID::MsgBox_MessageListener_Opened, &ExchangePanel::StopWaiting);
}

void ExchangePanel::OpenExchange(int32_t silver, const Callback<>& purchase) {
    StopWaiting();
    sucess = purchase;
    needSilver = silver;
    ShowPrice();
    SetActive(true);
}

void ExchangePanel::ShowPrice() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    const int32_t rate = JovUtility::GetExchangeRateDTO().cash1exchangetocash2rate();
    const int32_t lacking = needSilver - player->cash2;
    // Rounds up in whole numbers: at a rate of 10, a lack of 25 gives 2 + 1 = 3 gold, which brings
    // 30 silver. Testing the rate first also avoids a division by zero.
    needGold = rate > 0 ? lacking / rate + (lacking % rate > 0 ? 1 : 0) : 0;

    Widget<Text>(EWidget::Silver)->SetString(std::to_string(int64_t{needGold} * rate));
    PriceTag::ShowPayable(Widget<Text>(EWidget::Gold), needGold, player->cash1);
    Widget(EWidget::BtnConfirm)->SetActive(needGold > 0);
}

void ExchangePanel::ClickConfirm() {
    if (Models().PlayerPM()->cash1 < needGold) {
        ClickCancel();
        return CashCheckTools::OfferRecharge();
    }
    Cash1ExchangeCash2(needGold);
    WaitingPanel::TryOpen(WaitingID::ExchangeSend);
    sendExchange = true;
}

void ExchangePanel::ClickCancel() {
    StopWaiting();
    sucess = {};
    SetActive(false);
}

void ExchangePanel::Cash2Update() {
    // Taken before ClickCancel, which clears both the flag and the callback. Without a request
    // under way it stays empty, and the panel merely closes.
    const Callback<> purchase = sendExchange ? sucess : Callback<>();
    ClickCancel();
    // Goes through the check once more, so if the silver still falls short the panel opens again
    // for the same price.
    if (purchase)
        CashCheckTools::CheckCash(StaticDataManager::instance().GetGameConfig()->Cash2RId(), needSilver, purchase);
}

// The link was lost, and with it the request or its answer. Nothing is bought on a guess.
void ExchangePanel::OnReceivePlayerPm() {
    if (!IsActive()) return;
    if (Models().PlayerPM()->cash2 >= needSilver) return ClickCancel();
    StopWaiting();
    ShowPrice();
}

void ExchangePanel::StopWaiting() {
    // Clears the flag while testing it, so a second call leaves the waiting panel alone.
    if (std::exchange(sendExchange, false)) WaitingPanel::TryClose(WaitingID::ExchangeSend);
}

} // namespace varno
