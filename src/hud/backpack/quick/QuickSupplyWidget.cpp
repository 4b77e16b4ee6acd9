/*
 * Keeps one kind of supply ready and uses it on a touch. Both sorts of cell broadcast themselves
 * when touched, but with different events: those in the grid choose a kind and use it, the
 * selected one only uses it. The choice lives in selectedRid, which RefreshPanel checks against
 * the backpack each time.
 */
#include "hud/backpack/quick/QuickSupplyWidget.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

DESCRIBE(QuickSupplyItemCell, QuickItemCell) {}

void QuickSupplyItemCell::OnClicked() { EventManager::instance().BroadCast(eventId, this); }

void QuickSupplyItemCell::StartHint() {
    // The low-health hint can be asked for at every change of health, so a tween already held is
    // left to run on.
    if (cachedTweener) return;
    cachedTweener = Tween::Start(0, 1, 1.5f, {this, &QuickSupplyItemCell::Pulse}, {.backAndForth = true});
}

void QuickSupplyItemCell::StopHint() {
    if (cachedTweener) cachedTweener->End();
    // The tween may end at any shade, so the background is set back to no red.
    Pulse(0);
}

void QuickSupplyItemCell::Pulse(float redness) { bgImage->SetColor({redness, 0, 0, 0.5f}); }

DESCRIBE(QuickSupplyWidget, QuickItemBar) {}

bool QuickSupplyWidget::Init() {
    selectedCell = AddWidget<QuickSupplyItemCell>(EWidget::SelectedCell);
    selectedCell->eventId = EventID::QuickSupply_Used;
    gridAdapter = AddGrid<QuickSupplyItemCell>(EWidget::GridAdapter);
    return QuickItemBar::Init();
}

void QuickSupplyWidget::RegisterListener() {
    QuickItemBar::RegisterListener();
    Listen(EventID::QuickSupply_Selected, &QuickSupplyWidget::OnSupplySeleceted);
    Listen(EventID::QuickSupply_Used, &QuickSupplyWidget::OnSupplyUsed);
    Listen(EventID::Actor_Hp_Update, &QuickSupplyWidget::OnActorHpUpdate);
    Listen(EventID::Actor_MaxHp_Update, &QuickSupplyWidget::OnActorHpUpdate);
}

void QuickSupplyWidget::RefreshPanel() {
    Infos others = Carried(ItemDataManager::E_SUPPLY);
    Shared<QuickItemInfo> selected = TakeOut(others, selectedRid);
    // When the chosen kind is used up, the first one left takes its place: with 7 gone and 4 and 9
    // carried in that order, 4 is ready next.
    if (!selected && !others.empty()) selected = TakeOut(others, others.front()->rid);
    selectedRid = selected ? selected->rid : 0;
    Show(selected, std::move(others), EHideFlagType::HasSelectedQuickSupport);
}

void QuickSupplyWidget::OnSupplySeleceted(const Ref<QuickSupplyItemCell>& cell) {
    // Set before the refresh, which looks for this rid.
    selectedRid = cell->Rid();
    RefreshPanel();
    OnSupplyUsed();
    Fold();
}

void QuickSupplyWidget::OnSupplyUsed() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (host && selectedRid > 0) JovCommoncmd::SendUseItem(*host, selectedRid, -1);
}

void QuickSupplyWidget::OnActorHpUpdate(int32_t uid, int32_t) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || uid != host->entityUid) return;
    // With a MaxHp of 100 the hint runs at 50 and stops at 51.
    if (host->entityData().Hp > host->entityData().MaxHp / 2)
        selectedCell->StopHint();
    else
        selectedCell->StartHint();
}

} // namespace varno
