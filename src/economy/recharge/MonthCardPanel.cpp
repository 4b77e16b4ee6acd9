/*
 * Sells the month card and its renewal through the store, hands out the waiting gold and shows how
 * long the card and the renewal still run. SetUIObject looks up both rows once; opening fills in
 * texts and model, and UpdateUI then follows two fields of the player model to switch the buttons.
 * The server's time starts two local clocks, which ShowTimes reads about once a second. isBuy
 * lasts from the buy button until the card arrives, so that the notice comes once.
 */
#include "economy/recharge/MonthCardPanel.h"

#include "core/events/EventManager.h"
#include "core/text/NumberText.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "economy/money/MonthCard.h"
#include "economy/showroom/ModelStage.h"
#include "engine/ui/Rectangle.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/MoneyRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "services/outside/StoreService.h"
#include "ui/UIWindowManager.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(MonthCardPanel, UIComponent) {}

namespace {

namespace CardTexts {
constexpr int32_t timeLeft = 70050;
constexpr int32_t gold = 70055;
constexpr int32_t price = 70060;
constexpr int32_t renewalPrice = 70061;
constexpr int32_t moreSilver = 70171;
constexpr int32_t moreExperience = 19543;
constexpr int32_t bought = 30056;
} // namespace CardTexts

std::string PerCent(float fraction) { return NumberText(fraction * 100) + "%"; }

void BuyCardInStore(Row<fbs::Mvp> card, std::string_view analyticsName) {
    StoreService::Get().Purchase(std::string(TextOf(card->GoogleID())));
    EventManager::instance().BroadCast(EventID::TFX_CLICK_MEMBER_UI);
    Analytics::Event(analyticsName);
}

} // namespace

void MonthCardPanel::SetUIObject() {
    mvpReal = MonthCard::OnOffer();
    // The card's own row names its renewal.
    mvpDiscount = StaticDataManager::instance().getMvp(mvpReal->RelevanceID());
    stage = AddWidget<ModelStage>(EWidget::RewardObj);
    OnClick(EWidget::ReturnBtn, &MonthCardPanel::ClickReturn);
    // Only asks. The button goes away when UpdateUI finds mvpRewardCount down to 0.
    OnClick(EWidget::GetBtn, [] { MvpReward(); });
    OnClick(EWidget::BuyBtn, &MonthCardPanel::ClickBuy);
    OnClick(EWidget::RenewBtn, [this] { BuyCardInStore(mvpDiscount, "MonthCard2"); });
    SetActive(false);
}

void MonthCardPanel::RegisterListener() {
    Listen(openedBy, &MonthCardPanel::PanelOpen);
    Listen(EventID::MonthCardPanelOpenEx, &MonthCardPanel::PanelOpenEx);
    Follow(ProxyModelIndex::PlayerPM_mvpDiscountRemainTime, &MonthCardPanel::UpdateUI);
    Listen(ProxyModelIndex::PlayerPM_mvpRewardCount, &MonthCardPanel::UpdateUI);
}

void MonthCardPanel::PanelOpen() {
    // A panel that is already showing is just repainted; the fetch belongs to the step from closed
    // to open.
    if (!IsActive()) {
        if (bReturnCache) SetPanelType(PanelType::TertiaryPanel);
        MvpFetch();
    }
    SetActive(true);
    RefressPanelUI();
}

void MonthCardPanel::PanelOpenEx() {
    // Cleared before PanelOpen, which reads it. Opened this way, the panel does not set its panel
    // type, and ClickReturn closes it without going through ReturnPanelContainer.
    bReturnCache = false;
    // The results of a match are plain windows.
    m_window->SetCamera(UIWindowManager::instance().m_uiCamera);
    PanelOpen();
}

void MonthCardPanel::RefressPanelUI() {
    constexpr float modelScale = 0.69f;
    const auto text = [this](EWidget widget) { return Widget<LocalizationText>(widget); };
    text(EWidget::PriceReal)->Format(CardTexts::price, {mvpReal->RealMoney()});
    if (mvpDiscount) text(EWidget::PriceDiscount)->Format(CardTexts::renewalPrice, {mvpDiscount->RealMoney()});
    text(EWidget::GoldGetDesc)
        ->Format(CardTexts::gold, {mvpReal->RealMoney(), mvpReal->Gold(), mvpReal->GoldDay(), mvpReal->LengthOfTime()});
    text(EWidget::BuffOneDesc)->Format(CardTexts::moreSilver, {PerCent(mvpReal->EverySilver())});
    text(EWidget::BuffTwoDesc)->Format(CardTexts::moreExperience, {PerCent(mvpReal->EveryExp())});
    stage->Show(ResourceManager::instance().GetPrefab(TextOf(mvpReal->Model())), modelScale);
    // Forgets a purchase begun before this opening. It has to come before UpdateUI, which would
    // otherwise announce it.
    isBuy = false;
    UpdateUI();
}

void MonthCardPanel::UpdateUI() {
    const int32_t daysWaiting = Models().PlayerPM()->mvpRewardCount;
    for (const EWidget part : {EWidget::GetBtn, EWidget::GoldNum, EWidget::GetDiscText})
        Widget(part)->SetActive(daysWaiting > 0);
    // The gold of all waiting days together: 50 a day over 3 days shows as X150.
    Widget<Text>(EWidget::GoldNum)->SetString(FormatText("X{0}", mvpReal->GoldDay() * daysWaiting));

    // Buying and renewing exclude each other: while time remains, even if only days for renewal,
    // the panel offers the renewal.
    const int32_t total = Models().PlayerPM()->mvpDiscountRemainTime;
    for (const EWidget part : {EWidget::RenewBtn, EWidget::Line, EWidget::PriceDiscount})
        Widget(part)->SetActive(total > 0);
    Widget(EWidget::BuyBtn)->SetActive(total <= 0);
    // Measures the price as it stands, which is why RefressPanelUI sets that text before it calls
    // UpdateUI.
    Widget<Rectangle>(EWidget::Line)->SetWidth(Widget<Text>(EWidget::PriceReal)->PreferredWidth() + 10);

    // UpdateUI also runs when only the reward count changes. Starting the clocks again from the
    // same total would then give back time that has already passed.
    if (total != timeReal) StartClocks(total);
    ShowTimes();
    // Not before the card is there: he may have said no in the store.
    if (total > 0 && std::exchange(isBuy, false))
        EventManager::instance().BroadCast(EventID::LobbyIdNotify, CardTexts::bought);
}

// One clock gets the whole time with the days for renewal, the other only the card's own share.
// timeReal remembers the total for the comparison in UpdateUI.
void MonthCardPanel::StartClocks(int32_t total) {
    timeReal = total;
    timeDataDiscount.SetRemainTime(total);
    timeDataGet.SetRemainTime(MonthCard::GetRemainTime(total, mvpReal));
}

void MonthCardPanel::ShowTimes() {
    // Asks for timeReal too, so that no time is shown to a player without a card, whatever the
    // clocks hold.
    const auto runs = [this](const LocalTime& clock) { return timeReal > 0 && clock.GetRemainTime() > TimeSpan(); };
    Widget(EWidget::TimeContain)->SetActive(runs(timeDataDiscount));
    Widget<Text>(EWidget::RenewTime)->SetString(timeDataDiscount.GetRemainTimeFormatWithDays());

    const Ref<LocalizationText> remainTime = Widget<LocalizationText>(EWidget::RemainTime);
    remainTime->Object().SetActive(runs(timeDataGet));
    // The id goes in first, because the next statement reads the label back and joins it with the
    // time.
    remainTime->SetId(CardTexts::timeLeft);
    remainTime->Format("{0}:{1}",
                       {std::string(remainTime->LocalizationStr()), timeDataGet.GetRemainTimeFormatWithDays()});
}

void MonthCardPanel::OnFrame() {
    timeChange += Time::Delta();
    if (timeChange < 1) return;
    // What exceeds the second is dropped. That only shifts the next redraw, since the time shown
    // comes from the clocks and not from timeChange.
    timeChange = 0;
    ShowTimes();
}

void MonthCardPanel::ClickReturn() {
    if (bReturnCache) ReturnPanelContainer::Return(*this);
    SetActive(false);
}

void MonthCardPanel::ClickBuy() {
    // Set before the store is called, so that a card that arrives at once is still announced.
    isBuy = true;
    BuyCardInStore(mvpReal, "MonthCard1");
}

} // namespace varno
