/*
 * Shows one slot and keeps it in step with its slotInfo: a change of waferInfo redraws the chip, a
 * change of isLocked the lock. A touch on an open slot goes out as WaferPanel_EquipSlot_Selected
 * and comes back through the listener of each slot, so that the touched one lights up and the
 * others go dark without knowing of one another. WaferEquip_Change_ComboType follows, with the
 * type of the slot.
 */
#include "economy/chips/equip/WaferEquipSlot.h"

#include "core/text/NumericStringManager.h"
#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferSlotGroupInfo.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferEquipSlot, UIComponent) {}

namespace {
constexpr int32_t slotLockedText = 70254;
}

bool WaferEquipSlot::Init() {
    // The view has to exist before SetSlotInfo(nullptr), which draws through it at once.
    view = AddWidget<WaferView>(EWidget::WaferView);
    SetSlotInfo(nullptr);
    OnClick(Object(), &WaferEquipSlot::OnClicked);
    return true;
}

void WaferEquipSlot::RegisterListener() {
    Listen(EventID::WaferPanel_EquipSlot_Selected,
           [this](const Shared<WaferEquipSlotInfo>& slot) { view->SetHighlighted(slot && slot == slotInfo); });
}

void WaferEquipSlot::SetSlotInfo(const Shared<WaferEquipSlotInfo>& slot) {
    // The former slot is let go before slotInfo is replaced. Otherwise its changes would go on
    // redrawing this widget.
    if (slotInfo) {
        StopListening(slotInfo->waferInfo);
        StopListening(slotInfo->isLocked);
    }
    slotInfo = slot;
    if (slotInfo) {
        Listen(slotInfo->waferInfo, &WaferEquipSlot::ShowChip);
        Listen(slotInfo->isLocked, &WaferEquipSlot::ShowLock);
        ShowLayout(slotInfo->staticInfo);
    }
    ShowChip();
    ShowLock();
}

void WaferEquipSlot::SetSlotStaticInfo(const WaferSlotStaticInfo& layout) {
    // This comes first because its ShowLock turns the lock off. It also leaves slotInfo null,
    // which is what makes OnClicked return early.
    SetSlotInfo(nullptr);
    ShowLayout(layout);
    Widget(EWidget::LockedObj)->SetActive(true);
}

void WaferEquipSlot::Fit(const GameObject& placeholder) {
    Object().SetPosition(placeholder.Position());
    Object().SetLocalScale(placeholder.LocalScale());
}

void WaferEquipSlot::ShowLayout(const WaferSlotStaticInfo& layout) {
    Widget<Image>(EWidget::BgImage)->SetSprite(WaferUtility::GetTypeSlotSprite(layout.waferType));
    Widget<Text>(EWidget::LimitText)->SetString(NumericStringManager::GetNumber(layout.unlockLevel));
}

// WaferView::SetInfo takes the highlight away, so a new chip in the chosen slot also ends its
// highlight until the next selection.
void WaferEquipSlot::ShowChip() { view->SetInfo(slotInfo ? slotInfo->waferInfo.Value() : nullptr); }

void WaferEquipSlot::ShowLock() { Widget(EWidget::LockedObj)->SetActive(slotInfo && slotInfo->isLocked.Value()); }

void WaferEquipSlot::OnClicked() {
    if (!slotInfo) return;
    EventManager& events = EventManager::instance();
    if (slotInfo->isLocked.Value()) return events.BroadCast(EventID::LobbyIdNotify, slotLockedText);
    events.BroadCast(EventID::WaferPanel_EquipSlot_Selected, slotInfo);
    events.BroadCast(EventID::WaferEquip_Change_ComboType, slotInfo->Type());
}

} // namespace varno
