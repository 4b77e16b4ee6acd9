#include "hud/strongholds/StrongholdPanel.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "hud/strongholds/StrongholdFloatCell.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(StrongholdPanel, UIComponent) {}

bool StrongholdPanel::Init() {
    const Vec2 enterPos = Widget<Rectangle>(EWidget::EnterPos)->AnchoredPosition();
    const Ref<SimpleObjPool> pool = Widget<SimpleObjPool>(EWidget::Pool);
    pool->Init(0, [this](GameObject& copy) -> Ref<Component> { return AddWidget<StrongholdFloatCell>(copy); });
    for (int32_t index = 0; const int32_t uid : JovStrongholdManager::GetSortedIdList()) {
        pool->FetchComponent<StrongholdFloatCell>()->Set(uid, index++, enterPos);
    }
    return true;
}

} // namespace varno
