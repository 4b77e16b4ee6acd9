#pragma once

// A pilot whom the player can be. They differ in looks alone: level and health are the player's.

#include "economy/loadout/items/TFItemBase.h"
#include "protocol/ProxyModelIndex.h"

namespace varno {

// The pieces that earn a pilot.
struct ItemChipTask {
    Shared<Sprite> sprite;
    int32_t nowNum = 0;
    int32_t maxNum = 0;
};

class TFPolit final : public TFItemBase {
public:
    using TFItemBase::TFItemBase;

    // The rid of the pilot who comes with the player's month card while that runs, or -1.
    static int32_t GetMonthCard();
    // All whom the player can be today: those that the server lists, the one whom everybody has, those whose pieces he
    // has all, and that one. Every screen asks here, and anew when one of these fields changes.
    static std::vector<int32_t> OwnedAgents();
    static constexpr std::array ownedFields = {ProxyModelIndex::PlayerPM_agents, ProxyModelIndex::PilotPM_chips,
                                               ProxyModelIndex::PlayerPM_mvpDiscountRemainTime};

    void Adapt(const pb::TFxShopItemDTO& offer);
    void Adapt(int32_t ownedRid, bool hasInit);

    Shared<Sprite> bigSprite() const { return UISpriteUtility::GetSprite(bigIconPath); }

    int32_t HP = 0;
    std::string_view bigIconPath;
    std::optional<ItemChipTask> chip;

private:
    void SetAgent(int32_t agentRid);
    void SetChip();
};

} // namespace varno
