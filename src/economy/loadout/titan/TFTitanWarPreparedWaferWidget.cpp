/*
 * Fills a pool of slot widgets, for an owned titan with the chips of its active page, for another
 * with its bare slots. SetTitan files the id as uid or rid, and SetPage rebuilds the widget from
 * that. SetPage also subscribes to the choice of page and the page's name, so later changes are
 * drawn without a new call from the panel.
 */
#include "economy/loadout/titan/TFTitanWarPreparedWaferWidget.h"

#include "core/events/EventManager.h"
#include "economy/chips/WaferPanel.h"
#include "economy/chips/equip/WaferEquipSlot.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/ui/Text.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>

namespace varno {

DESCRIBE(TFTitanWarPreparedWaferWidget, UIComponent) {}

bool TFTitanWarPreparedWaferWidget::Init() {
    slotPool = Widget<SimpleObjPool>(EWidget::SlotPool);
    slotPool->InitWith<WaferEquipSlot>(m_window);
    for (GameObject* button : Widget(EWidget::SetRoot)->Children()) {
        OnClick(*button, &TFTitanWarPreparedWaferWidget::OnSetBtnClicked);
    }
    return true;
}

// The loadout may hear of a new titan before the chips do.
void TFTitanWarPreparedWaferWidget::RegisterListener() {
    Listen(EventID::WaferTitan_Added, [this](int32_t uid) {
        if (uid == titanUid) SetTitan(uid, true);
    });
}

void TFTitanWarPreparedWaferWidget::SetTitan(int32_t titanId, bool isUid) {
    titanUid = isUid ? titanId : 0;
    titanRid = isUid ? 0 : titanId;
    // This may be null even for an owned titan. titanUid is kept, so that WaferTitan_Added can be
    // matched to it and call SetTitan again.
    titanInfo = isUid ? WaferModel::instance().GetTitanInfo(titanId) : nullptr;
    SetPage();
}

void TFTitanWarPreparedWaferWidget::SetPage() {
    // Old subscriptions go first, or a former titan would still redraw this widget and repeated
    // runs would pile them up.
    watched.Clear();
    slotPool->ReleaseAll();
    Widget(EWidget::SetRoot)->SetActive(titanInfo != nullptr);
    // Subscribed before the page is tested, so a titan without an active page is redrawn once it
    // gets one.
    if (titanInfo) watched.Listen(titanInfo->activePage, this, &TFTitanWarPreparedWaferWidget::SetPage);
    const Shared<WaferPageInfo> page = titanInfo ? titanInfo->activePage.Value() : nullptr;
    if (!page) return ShowLayout();

    // The copy of page in the lambda keeps the page alive for as long as the subscription holds
    // it.
    const auto showName = [this, page] { Widget<Text>(EWidget::Title)->SetString(page->DisplayName()); };
    showName();
    watched.Listen(page->name, this, showName);
    std::vector<Shared<WaferEquipSlotInfo>> slots;
    for (const EWaferType type : waferTypes) {
        std::ranges::copy(page->GetGroupInfo(type).SlotList(), std::back_inserter(slots));
    }
    // The slots were gathered type by type; sorting them together sets the order in which widgets
    // are fetched.
    std::ranges::sort(slots, WaferEquipSlotInfo::Sort);
    for (const auto& slot : slots) slotPool->FetchComponent<WaferEquipSlot>()->SetSlotInfo(slot);
}

void TFTitanWarPreparedWaferWidget::ShowLayout() {
    Widget<Text>(EWidget::Title)->SetString(WaferUtility::WaferPageDefaultName);
    // titanRid is 0 for an owned titan, which then gets the title and no slots.
    const WaferTitanStaticInfo* layout = titanRid ? WaferUtility::TryGetTitanStaticInfo(titanRid) : nullptr;
    if (!layout) return;
    std::vector<WaferSlotStaticInfo> slots;
    for (const EWaferType type : waferTypes) std::ranges::copy(layout->Slots(type), std::back_inserter(slots));
    std::ranges::sort(slots, WaferSlotStaticInfo::Sort);
    for (const auto& slot : slots) slotPool->FetchComponent<WaferEquipSlot>()->SetSlotStaticInfo(slot);
}

void TFTitanWarPreparedWaferWidget::OnSetBtnClicked() { WaferPanel::Open(PanelType::TertiaryPanel, true, titanInfo); }

} // namespace varno
