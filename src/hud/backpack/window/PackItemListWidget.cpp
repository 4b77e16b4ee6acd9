/*
 * Turns the backpack's item model into a sorted list of cells, and shows the load as two numbers
 * and a bar. A change to the items or to their counts rebuilds the whole list from the model. The
 * weight takes another path: it is asked for by an event, and each of two answering events brings
 * one figure, which is shown beside the last known value of the other.
 */
#include "hud/backpack/window/PackItemListWidget.h"

#include "core/events/EventManager.h"
#include "core/values/Fraction.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/window/PackItemCell.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"

#include <algorithm>

namespace varno {

DESCRIBE(PackItemListWidget, UIComponent) {}

bool PackItemListWidget::Init() {
    gridAdapter = AddGrid<PackItemCell>(EWidget::Grid);
    curWeightText = Widget<Text>(EWidget::CurWeight);
    maxWeightText = Widget<Text>(EWidget::MaxWeight);
    weightFillImage = Widget<Image>(EWidget::WeightFillImage);
    emptyText = Widget(EWidget::EmptyText);
    RefreshPanel();
    return true;
}

void PackItemListWidget::RegisterListener() {
    Listen(EventID::Pack_CurWeightChanged, [this](float load) { ShowWeight(load, maxWeight); });
    Listen(EventID::Pack_MaxWeightChanged, [this](float load) { ShowWeight(curWeight, load); });
    Follow(ProxyModelIndex::FightPlayerPM_backpack_items, &PackItemListWidget::RefreshPanel);
    Follow(ProxyModelIndex::FightPlayerPM_backpack_items_count, &PackItemListWidget::RefreshPanel);
}

void PackItemListWidget::OnEndOfInit() { EventManager::instance().BroadCast(EventID::Pack_Weight_RequestUpdate); }

void PackItemListWidget::RefreshPanel() {
    std::vector<Shared<PackItemCellInfo>> infos;
    for (const auto& [uid, item] : Models().FightPlayerPM()->backpack->items) {
        // An entry with a count below 1 gets no cell, so a backpack of nothing but such entries
        // shows the empty text.
        if (item->count < 1) continue;
        PackItemCellInfo& info = *infos.emplace_back(MakeShared<PackItemCellInfo>());
        info.rid = item->rid;
        info.count = item->count;
    }
    // The order depends on the rid alone and the sort is not stable, so two stacks of one rid may
    // change places.
    std::ranges::sort(infos, Belongings::ListedBefore, [](const auto& info) { return info->rid; });
    // Asked before the move below, after which infos can no longer be relied on.
    emptyText->SetActive(infos.empty());
    gridAdapter->Refresh(std::move(infos));
}

void PackItemListWidget::ShowWeight(float cur, float max) {
    curWeight = cur;
    maxWeight = max;
    // The texts round up while the bar takes the exact values: a load of 10.2 reads 11.
    curWeightText->SetString(std::to_string(ToInteger(std::ceil(cur))));
    maxWeightText->SetString(std::to_string(ToInteger(std::ceil(max))));
    weightFillImage->SetFillAmount(Fraction(cur, max));
}

} // namespace varno
