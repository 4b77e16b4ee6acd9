/*
 * Fills the row once, at Init, with a cell for each stronghold id, and hides it if there are none.
 */
#include "hud/strongholds/BattleStrongholdWidget.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "hud/strongholds/BattleStrongholdCell.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(BattleStrongholdWidget, UIComponent) {}

bool BattleStrongholdWidget::Init() {
    const std::vector<int32_t> uids = JovStrongholdManager::GetSortedIdList();
    const Ref<SimpleObjPool> group = Widget<SimpleObjPool>(EWidget::Group);
    group->Object().SetActive(!uids.empty());
    group->Init(0, [this](GameObject& copy) -> Ref<Component> { return AddWidget<BattleStrongholdCell>(copy); });
    // StrongholdPanel numbers the same sorted list from 0 too, which gives a stronghold the same
    // letter in both places.
    for (int32_t index = 0; const int32_t uid : uids) group->FetchComponent<BattleStrongholdCell>()->Set(uid, index++);
    return true;
}

} // namespace varno
