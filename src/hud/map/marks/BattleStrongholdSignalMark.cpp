/*
 * Draws a cell for each stronghold. The widget makes the marks once, in Init, and numbers them in
 * the sorted order of the ids; each mark then places itself late in the frame.
 */
#include "hud/map/marks/BattleStrongholdSignalMark.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "hud/map/MapGeometry.h"
#include "hud/strongholds/BattleStrongholdCell.h"

namespace varno {

DESCRIBE(BattleStrongholdSignalMark, BattleMapBaseSignalMark) {}
DESCRIBE(BattleMapStrongholdSignalWidget, BattleMapBaseSignalWidget) {}

bool BattleStrongholdSignalMark::Init() {
    cell = AddWidget<BattleStrongholdCell>(Object());
    return true;
}

void BattleStrongholdSignalMark::OnIdUpdate() {
    // Read only when the id is set; later frames reuse it. The base's OnIdUpdate is not called,
    // for it would hide the mark.
    posScale = LandFractionOf(JovStrongholdManager::instance().GetPosition(*id));
    cell->Set(*id, index);
}

void BattleStrongholdSignalMark::OnLateFrame() { sheet.Is(EMapType::BigMap) ? PlaceOnLand() : PlaceInSight(); }

bool BattleMapStrongholdSignalWidget::Init() {
    const std::vector<int32_t> uids = JovStrongholdManager::GetSortedIdList();
    InitPool(static_cast<int32_t>(uids.size()));
    for (int32_t index = 0; const int32_t uid : uids) FetchMark(uid).Set(uid, index++);
    return true;
}

} // namespace varno
