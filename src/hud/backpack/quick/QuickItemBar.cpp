/*
 * Keeps a quick bar in step with the backpack and folds or unfolds its list. A change to the
 * backpack's items or counts runs the subclass's RefreshPanel, which can gather stacks with
 * Carried, split off the ready one with TakeOut and hand both to Show. Unfolding also puts up the
 * ExceptTouchPanel, with Fold as its callback.
 */
#include "hud/backpack/quick/QuickItemBar.h"

#include "core/events/EventManager.h"
#include "engine/ui/Layout.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/ExceptTouchPanel.h"

#include <algorithm>

namespace varno {

DESCRIBE(QuickItemBar, UIComponent) {}

// Fold and RefreshPanel may use gridAdapter, which this class never assigns, so a subclass sets it
// before calling here.
bool QuickItemBar::Init() {
    OnClick(EWidget::OpenBtn, [this] { UpdateState(EState::Unfold); });
    OnClick(EWidget::CloseBtn, &QuickItemBar::Fold);
    Fold();
    RefreshPanel();
    return true;
}

void QuickItemBar::RegisterListener() {
    Follow(ProxyModelIndex::FightPlayerPM_backpack_items, &QuickItemBar::RefreshPanel);
    Follow(ProxyModelIndex::FightPlayerPM_backpack_items_count, &QuickItemBar::RefreshPanel);
}

void QuickItemBar::Close() {
    // At the end of the program it may have gone first.
    if (ExceptTouchPanel::instance && !ExceptTouchPanel::instance->Doomed()) ExceptTouchPanel::Hide();
    UIComponent::Close();
}

QuickItemBar::Infos QuickItemBar::Carried(ItemDataManager::E_TYPE kind) {
    Infos infos;
    for (const auto& [uid, item] : Models().FightPlayerPM()->backpack->items) {
        if (item->count > 0 && ItemDataManager::instance().GetItemTypeFromRid(item->rid) == kind)
            infos.push_back(MakeShared<QuickItemInfo>(item->rid, item->count));
    }
    return infos;
}

Shared<QuickItemInfo> QuickItemBar::TakeOut(Infos& infos, int32_t rid) {
    const auto found = std::ranges::find_if(infos, [rid](const auto& info) { return info->rid == rid; });
    if (found == infos.end()) return nullptr;
    // Held by a pointer of its own, because erase ends the life of the element that found refers
    // to.
    const Shared<QuickItemInfo> info = *found;
    infos.erase(found);
    return info;
}

void QuickItemBar::Show(const Shared<QuickItemInfo>& selected, Infos others, EHideFlagType flag) {
    // Asked now, since others is moved into the grid below.
    const bool hasOthers = !others.empty();
    Widget<QuickItemCell>(EWidget::SelectedCell)->SetCell(selected);
    // The highest rid comes first: 3, 9, 5 are listed as 9, 5, 3.
    std::ranges::sort(others, std::greater(), [](const auto& info) { return info->rid; });
    gridAdapter->Refresh(std::move(others));
    Widget(EWidget::BtnRoot)->SetActive(hasOthers);
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, flag, selected || hasOthers);
}

void QuickItemBar::UpdateState(EState state) {
    const bool unfolded = state == EState::Unfold;
    Widget(EWidget::OpenBtn)->SetActive(!unfolded);
    Widget(EWidget::CloseBtn)->SetActive(unfolded);
    gridAdapter->SetActive(unfolded);
    if (!unfolded) return;
    std::vector<Ref<Rectangle>> exceptList;
    for (const EWidget part : {EWidget::GridAdapter, EWidget::OpenBtn, EWidget::CloseBtn, EWidget::SelectedCell})
        exceptList.push_back(Widget<Rectangle>(part));
    // The front one is the grid, only just made active. Its layout is rebuilt before the panel
    // gets its rectangle.
    Layout::RebuildNow(*exceptList.front());
    ExceptTouchPanel::Show(std::move(exceptList), {this, &QuickItemBar::Fold});
}

} // namespace varno
