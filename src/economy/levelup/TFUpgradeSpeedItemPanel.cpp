/*
 * Lists the player's items that can shorten the running level-up, proposes an amount and sends the
 * request to use them. InitData fills the window, then AutoFindSuitableSpeedItem rebuilds the
 * cells and selects the first item through SpeedItemClick, which sets the slider. The slider holds
 * the amount, and the texts and the request read it from there. After a request a waiting screen
 * stays up until the owned items change or the level-up finishes. A change of items rebuilds the
 * list one frame later, and a finish closes the panel.
 */
#include "economy/levelup/TFUpgradeSpeedItemPanel.h"

#include "core/events/EventManager.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/TFCommonItemCell.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/LevelUpRequests.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIStaticDataPath.h"
#include "ui/UIWindowManager.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/SimpleObjPool.h"
#include "ui/window/WaitingPanel.h"

#include "titan_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(TFUpgradeSpeedItemPanel, UIComponent) {}

void TFUpgradeSpeedItemPanel::Open() {
    const auto panel = UIWindowManager::instance().OpenWindow<TFUpgradeSpeedItemPanel>(
        TFUpgradeQueueManager::instance().IsOfWeapon() ? UIStaticDataPath::TFPropaccelerationPanelPath
                                                       : UIStaticDataPath::TFTitanPropaccelerationPanelPath);
    // Done at each opening, since the level-up and the owned items may differ from the last time.
    if (panel) panel->InitData();
}

std::vector<TFUpgradeSpeedItemPanel::SpeedItemCtx> TFUpgradeSpeedItemPanel::SpeedItemsFor(int32_t slotKind) {
    std::vector<SpeedItemCtx> items;
    for (const auto& [rid, count] : Models().PilotPM()->accItems) {
        const Row row = StaticDataManager::instance().GetTFAccItem(rid);
        // Type 0 fits every kind of slot. For slot kind 2, items of type 2 and 0 pass and those of
        // type 3 are left out, as are items without a row or with none owned.
        if (!row || count < 1 || (row->AccelerateType() != slotKind && row->AccelerateType() != 0)) continue;
        items.push_back({rid, count, row->AccTimeSecond(), row->Title()});
    }
    // The rid settles equal times, which keeps the order fixed: 60 seconds with rid 7 comes before
    // 60 with rid 9, and both before 300 with rid 2.
    std::ranges::sort(items, {}, [](const SpeedItemCtx& item) { return std::pair(item.time, item.rid); });
    return items;
}

bool TFUpgradeSpeedItemPanel::Init() {
    clock = {Widget<Text>(EWidget::REMAINTIME_TEXT), Widget<Slider>(EWidget::REMAINTIME_PROCESS)};
    mSpeedTimeSlider = Widget<Slider>(EWidget::SPEEDTIME_SLIDER);
    // The value is a number of items, so it must not rest between two of them.
    mSpeedTimeSlider->SetWholeNumbers(true);
    mObjectPool = Widget<SimpleObjPool>(EWidget::SPEEDITEMPANEL_ROOT);
    // The callback turns a pooled object into a cell and binds its click. The handler reads
    // miParam at the time of the click, because a reused cell gets a new index with each rebuild.
    mObjectPool->Init(5, [this](GameObject& object) {
        const Ref<TFCommonItemCell> cell = AddWidget<TFCommonItemCell>(object);
        OnClick(object, [this, cell] {
            // A click on the item already chosen is ignored, or it would throw away the amount the
            // player has set.
            if (mSpeedItemCtxList.at(cell->miParam).rid != chosen.rid) SpeedItemClick(cell->miParam);
        });
        return cell;
    });
    // No upper check here: the limit is the slider's maximum, set in SpeedItemClick.
    OnClick(EWidget::SPEEDTIME_ADD, [this] { mSpeedTimeSlider->SetValue(mSpeedTimeSlider->Value() + 1); });
    OnClick(EWidget::SPEEDTIME_MINUS, [this] {
        // Stops at 1: from 2 it goes to 1, and from 1 it stays.
        if (speedItemCount() > 1) mSpeedTimeSlider->SetValue(mSpeedTimeSlider->Value() - 1);
    });
    OnClick(EWidget::SPEEDUP_BTN, &TFUpgradeSpeedItemPanel::OnSpeedBtnClicked);
    OnClick(EWidget::CANCEL_BTN, &TFUpgradeSpeedItemPanel::OnReturnBtnClicked);
    OnClick(EWidget::CLOSE_BTN, &TFUpgradeSpeedItemPanel::OnReturnBtnClicked);
    return true;
}

void TFUpgradeSpeedItemPanel::RegisterListener() {
    // Reaches into the slider, so Init must have fetched it before.
    Listen(mSpeedTimeSlider->changed, &TFUpgradeSpeedItemPanel::RefreshSpeedItemSlider);
    Follow(ProxyModelIndex::PilotPM_accItems, &TFUpgradeSpeedItemPanel::OnRecieveSpeedItem);
    Listen(EventID::TF_RECEIVE_UPGRADE_FINISH, &TFUpgradeSpeedItemPanel::RecieveFinish);
}

void TFUpgradeSpeedItemPanel::InitData() {
    const TFUpgradeQueueManager::TFUpgradeCtx& item = TFUpgradeQueueManager::instance().mUpgradeCtx;
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(item.miNameId);
    Widget(EWidget::LV_TEXT)->Child("Lv1")->Get<Text>()->SetString(LevelText(item.miLv));
    Widget(EWidget::LV_TEXT)->Child("Lv2")->Get<Text>()->SetString(LevelText(item.miLv + 1));
    SetSpriteByItemRid(Widget<UIImage>(EWidget::IMG_ICON), item.miRid);
    clock.Show();
    AutoFindSuitableSpeedItem();
    SetPanelType(PanelType::TertiaryPanel);
}

void TFUpgradeSpeedItemPanel::AutoFindSuitableSpeedItem() {
    mSpeedItemCtxList = SpeedItemsFor(TFUpgradeQueueManager::instance().miType);
    // The old cells go back to the pool before new ones are fetched, so they can be used again.
    mObjectPool->ReleaseAll();
    mSpeedItemCells.clear();
    for (const SpeedItemCtx& item : mSpeedItemCtxList) {
        const Ref<TFCommonItemCell> cell = mObjectPool->FetchComponent<TFCommonItemCell>();
        // The size before the push is the cell's position, the same as its item's in
        // mSpeedItemCtxList. Clicks and focus rely on the two lists staying in step.
        cell->miParam = mSpeedItemCells.size();
        cell->InitData(item.title, item.count, item.rid);
        mSpeedItemCells.push_back(cell);
    }
    Widget(EWidget::SPEEDUP_BTN)->SetActive(!mSpeedItemCtxList.empty());
    Widget(EWidget::Empty)->SetActive(mSpeedItemCtxList.empty());
    // Also right for an empty list: index 0 is then out of range and the choice is cleared.
    SpeedItemClick(0);
}

// As many as it takes to end the level-up, if he has them.
void TFUpgradeSpeedItemPanel::SpeedItemClick(size_t index) {
    // Past the end, the choice becomes an empty item with rid 0 and time 0, which leads to an
    // amount of 0 and blank texts below.
    chosen = index < mSpeedItemCtxList.size() ? mSpeedItemCtxList[index] : SpeedItemCtx();
    for (const Ref<TFCommonItemCell>& cell : mSpeedItemCells) cell->SetFocus(cell->miParam == index);
    const double remain = TFUpgradeQueueManager::instance().GetRemainTime();
    // Rounded up, so that the last item covers the rest. With 250 seconds left and 60 per item,
    // 4.17 becomes 5; if he owns 3, it is 3. The test for a time above 0 keeps the division from
    // dividing by zero.
    const int32_t most = chosen.time > 0 ? std::min(ToInteger(std::ceil(remain / chosen.time)), chosen.count) : 0;
    mSpeedTimeSlider->SetMaximum(static_cast<float>(most));
    mSpeedTimeSlider->SetValue(static_cast<float>(most));
    // Called directly as well, because two items can lead to the same amount: the slider's value
    // then stays, but the time saved does not.
    RefreshSpeedItemSlider();
}

void TFUpgradeSpeedItemPanel::RefreshSpeedItemSlider() {
    const int32_t count = speedItemCount();
    Widget<Text>(EWidget::SPEEDTIME_COUNT)->SetString(chosen.rid ? std::to_string(count) : "");
    // The full time of the items, even where it exceeds what is left: 5 items of 60 seconds show
    // 300 with 250 remaining.
    Widget<Text>(EWidget::SPEEDTIME_TEXT)->SetString(chosen.rid ? JovUtility::TimeFormat(chosen.time * count) : "");
}

void TFUpgradeSpeedItemPanel::OnSpeedBtnClicked() {
    // With nothing chosen the amount is 0, and neither the request nor the waiting screen may
    // start.
    if (speedItemCount() < 1) return;
    ItemAccLevelUp(chosen.rid, speedItemCount());
    WaitingPanel::TryOpen(WaitingID::UpgradeSpeed);
}

void TFUpgradeSpeedItemPanel::OnRecieveSpeedItem() {
    WaitingPanel::TryClose(WaitingID::UpgradeSpeed);
    // A hidden panel need not rebuild, as InitData does so at the next opening.
    if (IsActive()) StartRoutine(FindAgainNextFrame());
}

// By then the shorter time has come too.
Routine TFUpgradeSpeedItemPanel::FindAgainNextFrame() {
    co_await NextFrame();
    AutoFindSuitableSpeedItem();
}

void TFUpgradeSpeedItemPanel::RecieveFinish() {
    // A finish can arrive while the request is still waited for, so the waiting screen is taken
    // down here too.
    WaitingPanel::TryClose(WaitingID::UpgradeSpeed);
    OnReturnBtnClicked();
}

void TFUpgradeSpeedItemPanel::OnReturnBtnClicked() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
