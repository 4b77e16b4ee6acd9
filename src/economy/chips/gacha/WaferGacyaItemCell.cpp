/*
 * Fills a cell from a prize and times the finger on it. OnDown starts the count, OnFrame runs it
 * down and asks for the tip, and OnUp stops it and takes the tip away. A heldRid other than 0
 * means that the count is running, and a curTime below 0 that it has run out.
 */
#include "economy/chips/gacha/WaferGacyaItemCell.h"

#include "core/text/NumericStringManager.h"
#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEventListener.h"
#include "ui/widget/ItemIcon.h"

namespace varno {

DESCRIBE(WaferGacyaItemCell, UICell) {}

namespace {
constexpr float holdTimeForTip = 0.5f;
}

bool WaferGacyaItemCell::Init() {
    const Ref<UIEventListener> listener = UIEventListener::Get(&Object());
    listener->SetEvent(UIEventType::PointerDown, this, &WaferGacyaItemCell::OnDown);
    listener->SetEvent(UIEventType::PointerUp, this, &WaferGacyaItemCell::OnUp);
    return true;
}

void WaferGacyaItemCell::SetCell(const ListItem& item) {
    info = item.Record<WaferGacyaItemInfo>();
    const bool isCash = info->resType == EItemResType::Cash;
    Widget<Image>(EWidget::Bg)->SetColor(WaferUtility::GetQualityColor(info->quality));
    Widget(EWidget::CountRoot)->SetActive(isCash);
    Widget(EWidget::NameRoot)->SetActive(!isCash);
    Widget<Text>(EWidget::CountRoot)->SetString(NumericStringManager::GetNumber(info->count));
    Widget<LocalizationText>(EWidget::NameRoot)->SetId(info->nameId);
    SetSpriteByItemRid(Widget<UIImage>(EWidget::Icon), info->id);
}

void WaferGacyaItemCell::OnDown(UIEvent*) {
    curTime = holdTimeForTip;
    // For anything but a chip the 0 keeps the count from running, so curTime stays at 0.5 and OnUp
    // has nothing to hide.
    heldRid = info->resType == EItemResType::TitanChip ? info->id : 0;
}

void WaferGacyaItemCell::OnFrame() {
    if (!heldRid) return;
    curTime -= Time::Delta();
    // With frames of 0.25 seconds the second one leaves exactly 0, and only the third asks for the
    // tip.
    if (curTime >= 0) return;
    // The exchange ends the count, so one press brings one tip at most.
    if (const WaferStaticInfo* kind = WaferUtility::TryGetWaferStaticInfo(std::exchange(heldRid, 0))) {
        UIEvent press;
        press.m_widget = &Object();
        EventManager::instance().BroadCast(EventID::WaferGacyaInfoTip_Show, kind, &press);
    }
}

void WaferGacyaItemCell::OnUp(UIEvent*) {
    heldRid = 0;
    if (curTime < 0) EventManager::instance().BroadCast(EventID::WaferTip_Hide);
}

} // namespace varno
