/*
 * Leads a roll from WaferGacya_Start to its end: the start event sets the strip going, the
 * server's update tells it where to stop, and OnFrame moves it and notices the landing. Whether
 * the strip rolls and whether gainItemList is empty together make up the state of the roll, which
 * Waits reads. EndRoll closes a roll, landed or not: it shows the money again, brings back the
 * buttons and lists what the strip could not show.
 */
#include "economy/chips/gacha/WaferGacyaHandleWidget.h"

#include "economy/chips/gacha/WaferGacyaItemCell.h"
#include "economy/chips/gacha/WaferGacyaSelectBtn.h"
#include "economy/money/MoneyTopPanel.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEventListener.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

DESCRIBE(WaferGacyaHandleWidget, UIComponent) {}

namespace {

constexpr float rollPatience = 10; // seconds
constexpr int32_t noAnswerText = 927044;

// Goods that are not in the pool are left out.
WaferGacyaItems EntriesFor(const pb::GoodsExchangePackDTO& pack, const WaferGacyaItems& pool) {
    // The order of the pack is kept, and goods that occur twice give the same entry twice.
    WaferGacyaItems entries;
    for (const pb::GoodsExchangeDTO& goods : pack.goods()) {
        const auto entry = std::ranges::find_if(pool, [&](const auto& each) { return each->IsSameItem(goods); });
        if (entry != pool.end()) entries.push_back(*entry);
    }
    return entries;
}

WaferGacyaItems BothPools() {
    // Silver goes first, so goods that match an entry in both pools are taken for the silver one.
    WaferGacyaItems both = WaferGacyaContext::Get().silverInfo.libSortInfoList;
    std::ranges::copy(WaferGacyaContext::Get().goldInfo.libSortInfoList, std::back_inserter(both));
    return both;
}

void ListGain(WaferGacyaItems gain) {
    if (gain.empty()) return;
    EventManager::instance().BroadCast(EventID::WaferGainDialog_Show, MakeShared<WaferGacyaItems>(std::move(gain)));
}

} // namespace

bool WaferGacyaHandleWidget::Init() {
    btns = {AddWidget<WaferGacyaSelectBtn>(EWidget::GacyaBtn1), AddWidget<WaferGacyaSelectBtn>(EWidget::GacyaBtn2)};
    gridAdapter = AddGrid<WaferGacyaItemCell>(EWidget::Grid);
    const Ref<UIGrid> grid = Widget<UIGrid>(EWidget::Grid);
    strip = WaferRollStrip({Widget<Rectangle>(EWidget::Mask)->Width(), grid->CellSize().x, grid->Spacing().x});
    UIEventListener::Get(Widget(EWidget::TouchMask))->SetEvent(UIEventType::PointerClick, this, [this](UIEvent*) {
        strip.Hurry();
    });
    return true;
}

void WaferGacyaHandleWidget::RegisterListener() {
    Listen(EventID::WaferGacya_Ready_Gacya, &WaferGacyaHandleWidget::OnReady);
    Listen(EventID::WaferGacya_Start, &WaferGacyaHandleWidget::OnGacyaStart);
    Listen(ProxyModelIndex::PilotPM_rollChipsRewardsTrigger, &WaferGacyaHandleWidget::OnRollChipsUpdate);
    Listen(EventID::MsgBox_MessageListener_Opened, [this] {
        // Once the prize is known, a message box no longer breaks off the roll.
        if (Waits()) EndRoll(false);
    });
}

void WaferGacyaHandleWidget::SetActive(bool isActive) {
    // If the prize is known but the strip has not reached it yet, EndRoll still lists it.
    if (!isActive && strip.IsRolling()) EndRoll(false);
    UIComponent::SetActive(isActive);
}

void WaferGacyaHandleWidget::OnHidden() { MoneyTopPanel::Reveal(); }

void WaferGacyaHandleWidget::OnReady() {
    if (strip.IsRolling()) return;
    strip.Drift();
    Widget(EWidget::Winner)->SetActive(false);
}

void WaferGacyaHandleWidget::OnGacyaStart(const Shared<WaferGacyaSelectBtnInfo>& button) {
    EventManager::instance().BroadCast(EventID::WaferPanel_TopWidget_Changed, Ref<UIComponent>(this));
    groupInfo = button->groupInfo;
    Widget<LocalizationText>(EWidget::Title)->SetId(groupInfo->nameId);
    for (size_t i = 0; i < btns.size(); ++i) btns[i]->SetInfo(groupInfo->btnInfoList[i]);
    Widget(EWidget::Winner)->SetActive(false);

    // With a prize left over from the last roll, Waits would be false from the start and the
    // answer would go straight to the dialog.
    gainItemList.clear();
    waited = 0;
    MoneyTopPanel::KeepSecret(button->costId, button->costCount);
    strip.Start(groupInfo->libSortInfoList);
    gridAdapter->Refresh(strip.Entries());
    ShowButtons();
}

void WaferGacyaHandleWidget::OnRollChipsUpdate(const ProxyModelUpdateEvent& event) {
    const Shared<const pb::GoodsExchangePackDTO> pack = event.attachData.Get<pb::GoodsExchangePackDTO>();
    if (!pack) return;
    // An answer that no roll waits for may belong to either pool, so both are searched.
    if (!Waits()) return ListGain(EntriesFor(*pack, BothPools()));
    gainItemList = EntriesFor(*pack, groupInfo->libSortInfoList);
    if (gainItemList.empty()) return EndRoll(false);
    // The strip can land on one prize only; when there are more, EndRoll lists them all.
    strip.StopOn(gainItemList.front());
}

void WaferGacyaHandleWidget::OnFrame() {
    // Taken before the move, so that the frame in which the strip comes to rest is noticed, and
    // only that one.
    const bool rolled = strip.IsRolling();
    MoveStrip();
    if (rolled && !strip.IsRolling()) return EndRoll(true);
    if (!Waits()) return;
    waited += Time::RealDelta();
    if (waited < rollPatience) return;
    EndRoll(false);
    EventManager::instance().BroadCast(EventID::LobbyIdNotify, noAnswerText);
}

void WaferGacyaHandleWidget::MoveStrip() {
    if (strip.Process() == WaferRollStrip::ERollProcess::None) return;
    // New entries and the jump back by a cell have to reach the grid in the same frame, or the row
    // would be seen to leap.
    if (strip.Step(Time::Delta())) gridAdapter->Refresh(strip.Entries());
    const Ref<Rectangle> gridRect = Widget<Rectangle>(EWidget::Grid);
    gridRect->SetAnchoredPosition({strip.X(), gridRect->AnchoredPosition().y});
}

// A single prize is listed only if the roll was broken off; ten prizes are listed either way.
void WaferGacyaHandleWidget::EndRoll(bool hasLanded) {
    MoneyTopPanel::Reveal();
    // This has to come before ShowButtons, which asks the strip whether it still rolls.
    if (!hasLanded) strip.Drift();
    ShowButtons();
    Widget(EWidget::Winner)->SetActive(hasLanded);
    // A single prize needs no list when the strip shows it.
    if (!hasLanded || gainItemList.size() > 1) ListGain(std::exchange(gainItemList, {}));
}

void WaferGacyaHandleWidget::ShowButtons() {
    Widget(EWidget::TouchMask)->SetActive(strip.IsRolling());
    for (const Ref<WaferGacyaSelectBtn>& button : btns) button->SetActive(!strip.IsRolling());
}

} // namespace varno
