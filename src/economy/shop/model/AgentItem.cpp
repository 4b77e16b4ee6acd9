/*
 * Fills a shop item for an agent: TakeRow sets what the kinds share, then his art, if there is
 * any, gives title, description and icon.
 */
#include "economy/shop/model/AgentItem.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"

namespace varno {

void AgentItem::Adapt(const fbs::ShopAgent& row, const pb::ShopItemDTO* itemDto) {
    TakeRow(row, row.AgentID(), row.ShopAgentType(), itemDto);
    const Row art = StaticDataManager::instance().getAgent(row.AgentID())->Art();
    if (!art) return;
    SetLook(art->Title(), art->Describe(), TextOf(art->IconL()));
    hasMessage = true;
}

} // namespace varno
