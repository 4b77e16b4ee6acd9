/*
 * Keeps the list of things within reach in step with the player's JovColliderCollector, and lends
 * the pick-up key to one of its rows. OnFrame notices new checks by the collector, and the
 * listeners notice changes in the server's records; both lead to Refresh, which builds the list
 * when unfolded and only writes the count when folded. Each rebuild makes new PickItemInfo
 * entries, so their worth to the player is judged afresh.
 */
#include "hud/backpack/nearby/PickItemWidget.h"

#include "battle/item/ItemSpawnWrapper.h"
#include "battle/pick/JovColliderCollector.h"
#include "engine/ui/Layout.h"
#include "game/utility/FightMode.h"
#include "game/utility/Teams.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/nearby/PickItemCell.h"
#include "hud/backpack/nearby/PickItemInfo.h"
#include "hud/controls/DesktopFingers.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/list/UIScrollGrid.h"

#include <algorithm>

namespace varno {

DESCRIBE(PickItemWidget, UIComponent) {}

bool PickItemWidget::Init() {
    rootObj = Widget(EWidget::Root);
    bgTrans = Widget<Rectangle>(EWidget::BgRectTrans);
    countText = Widget<Text>(EWidget::ItemCount);
    gridAdapter = AddGrid<PickItemCell>(EWidget::Grid, 30);
    OnClick(EWidget::OpenBtn, [this] { ChangePanelState(EPanelState::UnFold); });
    OnClick(EWidget::CloseBtn, [this] { ChangePanelState(EPanelState::Fold); });
    if (!JovUtility::IsVarnoMode() || !JovUtility::IsTeamMode())
        Widget<Rectangle>(EWidget::Root)->SetWidth(NormalWidth);
    rootObj->SetActive(false);
    // Comes last, because it ends in Refresh, which uses the widgets and the grid set up above.
    // The root is hidden just before, so it appears here only if there is something to list.
    ChangePanelState(EPanelState::UnFold);
    return true;
}

void PickItemWidget::RegisterListener() {
    for (const ProxyModelIndex::Id field :
         {ProxyModelIndex::FightScenePM_spawnParcels_items, ProxyModelIndex::FightScenePM_spawnParcels_items_count,
          ProxyModelIndex::FightPlayerPM_backpack_items, ProxyModelIndex::FightPlayerPM_backpack_items_count,
          ProxyModelIndex::FightScenePM_spawnItems, ProxyModelIndex::FightScenePM_spawnItems_count}) {
        Listen(field, &PickItemWidget::OnPackItemUpdate);
    }
}

void PickItemWidget::ChangePanelState(EPanelState state) {
    panelState = state;
    const bool unfolded = state == EPanelState::UnFold;
    Widget(EWidget::OpenBtn)->SetActive(!unfolded);
    for (const EWidget part : {EWidget::CloseBtn, EWidget::ScrollView, EWidget::BgRectTrans})
        Widget(part)->SetActive(unfolded);
    Refresh();
}

void PickItemWidget::OnFrame() {
    const Ref<JovColliderCollector> collector = Belongings::Collector();
    if (!collector) return;
    if (collector->itemList.empty()) return rootObj->SetActive(false);
    // The exchange stores the new check time and hands back the old one, so the list is rebuilt
    // once for each change of the time and not in every frame.
    if (std::exchange(cachedCheckTime, collector->curCheckTime) != collector->curCheckTime) Refresh();
}

void PickItemWidget::OnPackItemUpdate() {
    // Changes that arrive while the list is folded can be passed over, since unfolding refreshes
    // it anyway.
    if (panelState == EPanelState::UnFold && rootObj->Active()) Refresh();
}

void PickItemWidget::Refresh() {
    const Ref<JovColliderCollector> collector = Belongings::Collector();
    if (!collector) return;
    if (panelState == EPanelState::UnFold)
        RefreshItemList(*collector);
    else
        countText->SetString(std::to_string(collector->itemList.size()));
}

void PickItemWidget::RefreshItemList(const JovColliderCollector& collector) {
    constexpr float margin = 4, greatestHeight = 230;
    std::vector<Shared<PickItemInfo>> infos;
    for (const ItemInReach& item : Belongings::ListInReach(collector)) infos.push_back(MakeShared<PickItemInfo>(item));
    // ListInReach leaves some things out, so the list can be empty although the collector's own is
    // not.
    rootObj->SetActive(!infos.empty());
    if (infos.empty()) return;
    // With both hands full he would exchange two guns for ever, and never get at what lies behind them.
    const auto gain = std::ranges::find_if(infos, &PickItemInfo::isGain, &Shared<PickItemInfo>::operator*);
    // The key goes to the first entry that is a gain: with no, no, yes it is entry 2. If there is
    // none it is entry 0. This must be worked out before infos is moved into the grid.
    const auto forKey = gain != infos.end() ? static_cast<int32_t>(gain - infos.begin()) : 0;
    gridAdapter->Refresh(std::move(infos));
    Rectangle& grid = *gridAdapter->Object().Get<Rectangle>();
    // The height below and the row's position in LendToKey are read at once, so the layout can't
    // wait for its usual turn.
    Layout::RebuildNow(grid);
    // A grid 100 high gives a background of 104; one of 300 is held at 230.
    bgTrans->SetHeight(std::min(grid.Height() + margin, greatestHeight));
    LendToKey(forKey);
}

void PickItemWidget::LendToKey(int32_t entry) {
    const Ref<UICell> cell = gridAdapter->GetChildByIndex(entry);
    if (!cell) return;
    // The one mark moves from row to row. False is passed so that it takes its place relative to
    // the new row.
    Widget(EWidget::KeyMark)->SetParent(&cell->Object(), false);
    // A captured mouse can't scroll to it.
    if (!DesktopFingers::PlayedLast()) return;
    const Area row = cell->Object().Get<Rectangle>()->Local();
    // Turns the row's local y, which falls going down the list, into a distance down from the top.
    const float middle = -cell->Object().LocalPosition().y;
    UIScrollGrid& list = *Widget<UIScrollGrid>(EWidget::ScrollView);
    const float scrolled = list.content->AnchoredPosition().y;
    // Scrolls just as far as needed to bring the whole row into view, and not at all if it is
    // there already. With middle 300, row.y -20, Top() 20 and a view 200 high, the bounds are 120
    // and 280: a list at 0 moves to 120, one at 150 stays. The bounds are in order as long as the
    // row is no taller than the view.
    list.SetContentAnchoredPosition(
        glm::clamp(scrolled, middle - row.y - list.ViewRect().Height(), middle - row.Top()));
}

} // namespace varno
