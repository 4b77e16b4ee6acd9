/*
 * Shows one chip, or one kind of chip, on a card that opens and closes on broadcast events.
 * ShowChip and ShowKind set the selection and the view first and then call Show, which derives the
 * buttons from the selection. The buttons act on the selected chip and page and close the card
 * through Hide, which drops the chip. Whatever needs the chip therefore has to run before Hide.
 */
#include "economy/chips/tips/WaferTipWidget.h"

#include "core/events/StatisticsEvents.h"
#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferPageInfo.h"
#include "economy/chips/tips/TipPlace.h"
#include "engine/ui/Layout.h"
#include "lobby/LobbyEvents.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(WaferTipWidget, UIComponent) {}

namespace {
// Gap between the card and the pressed widget's pivot, used only sideways.
constexpr float tipSpace = 10;
}

bool WaferTipWidget::Init() {
    view = AddWidget<WaferView>(EWidget::Cell);
    tipTrans = Widget<Rectangle>(EWidget::Tip);
    OnClick(EWidget::ComposeBtn, &WaferTipWidget::OnComposeClicked);
    OnClick(EWidget::EquipBtn, &WaferTipWidget::OnEquipClicked);
    OnClick(EWidget::UnEquipBtn, &WaferTipWidget::OnUnEquipClicked);
    UIEventListener::Get(&Object())->SetEvent(UIEventType::PointerClick, this, [this](UIEvent*) { Hide(); });
    // The card keeps its touches to itself.
    UIEventListener::Get(&tipTrans->Object());
    return true;
}

void WaferTipWidget::RegisterListener() {
    Listen(EventID::WaferInfoTip_Show, &WaferTipWidget::ShowChip);
    Listen(EventID::WaferSlotInfoTip_Show,
           [this](const Shared<WaferEquipSlotInfo>& slot, const Shared<WaferPageInfo>& page) {
               ShowChip(slot->waferInfo.Value(), page);
           });
    Listen(EventID::WaferGacyaInfoTip_Show, &WaferTipWidget::ShowKind);
    Listen(EventID::WaferTip_Hide, &WaferTipWidget::Hide);
    // Closes the card when its own chip goes away, so that no button acts on a chip that was
    // removed.
    Listen(EventID::Wafer_Removed, [this](int32_t uid) {
        if (selectedWaferInfo && selectedWaferInfo->uid == uid) Hide();
    });
}

void WaferTipWidget::ShowChip(const Shared<WaferInfo>& chip, const Shared<WaferPageInfo>& page) {
    // An empty slot arrives here with a null chip; the card then stays as it was.
    if (!chip || !page) return;
    selectedWaferInfo = chip;
    selectedPageInfo = page;
    view->SetInfo(chip);
    Show();
    // ShowKind may have moved the card, so it goes back to its anchor.
    tipTrans->SetAnchoredPosition({});
}

void WaferTipWidget::ShowKind(const WaferStaticInfo* kind, UIEvent* press) {
    // Without a chip, Show never looks at the page, which may still be null or left from an
    // earlier chip.
    selectedWaferInfo = nullptr;
    view->SetInfo(*kind);
    Show();
    // The size depends on what the view now shows, and the placement below needs the new one.
    Layout::RebuildNow(*tipTrans);
    const Vec2 corner = TipPlace::PointOf(*press->m_widget, *tipTrans);
    // For a card of 200 by 100 the pivot goes 110 to the left and 50 down from the widget. With a
    // centred pivot, its upper right corner is then 10 to the left of that point. MoveTo pulls it
    // back in where it would leave the parent.
    TipPlace::MoveTo(*tipTrans, corner - tipTrans->Size() / 2.0f - Vec2(tipSpace, 0));
}

void WaferTipWidget::Show() {
    const Shared<WaferInfo>& chip = selectedWaferInfo;
    const Shared<WaferPageInfo>& page = selectedPageInfo;
    // The chip is tested first, because the page is only certain to be there along with one.
    const bool isOnPage = chip && chip->IsUsed(page->id);
    // For a chip that is limited, pressing the button says why it will not go.
    Widget(EWidget::EquipBtn)->SetActive(chip && !isOnPage && (page->IsLimited(chip) || page->CanEquip(chip)));
    Widget(EWidget::UnEquipBtn)->SetActive(isOnPage);
    Widget(EWidget::ComposeBtn)->SetActive(chip && chip->HasNextLevel());
    SetActive(true);
}

void WaferTipWidget::Hide() {
    selectedWaferInfo = nullptr;
    view->SetInfo(nullptr);
    SetActive(false);
}

void WaferTipWidget::OnComposeClicked() {
    EventManager::instance().BroadCast(EventID::TFX_CLICK_LEVELUP_TITAN_CHIP);
    // The event carries the chip, so it goes out before Hide clears it.
    EventManager::instance().BroadCast(EventID::WaferCompose_Ready, selectedWaferInfo);
    Hide();
}

void WaferTipWidget::OnEquipClicked() {
    // If the page refuses the chip, the card stays open and no event is sent.
    if (!selectedPageInfo->Equip(selectedWaferInfo)) return;
    EventManager::instance().BroadCast(EventID::WaferPanel_EquipSlot_Selected, Shared<WaferEquipSlotInfo>());
    Hide();
}

void WaferTipWidget::OnUnEquipClicked() {
    selectedPageInfo->UnEquip(selectedWaferInfo);
    // Sent with an empty slot, as after equipping.
    EventManager::instance().BroadCast(EventID::WaferPanel_EquipSlot_Selected, Shared<WaferEquipSlotInfo>());
    Hide();
}

} // namespace varno
