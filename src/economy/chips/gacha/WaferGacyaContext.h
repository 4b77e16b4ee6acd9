#pragma once

// The two pools from which chips are rolled, for silver and for gold: what is in them, and what a roll costs.

#include "core/events/Event.h"
#include "data/ItemResInfo.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

struct WaferGacyaSelectGroupInfo;

// One thing that can be won.
struct WaferGacyaItemInfo : ListRecord {
    bool IsSameItem(const pb::GoodsExchangeDTO& goods) const;

    int32_t id = 0;
    int32_t count = 0;
    int32_t quality = 0;
    int32_t nameId = 0;
    EItemResType resType{};
};
using WaferGacyaItems = std::vector<Shared<WaferGacyaItemInfo>>;

// One way to roll.
struct WaferGacyaSelectBtnInfo {
    int32_t textId = 0;
    pb::RollTitanChipType type{};
    const WaferGacyaSelectGroupInfo* groupInfo = nullptr;
    int32_t costId = 0; // the rid of the money
    int32_t costCount = 0;
    Event<> logEventId;
};

struct WaferGacyaSelectGroupInfo {
    int32_t nameId = 0;
    WaferGacyaItems libSortInfoList;                          // the best first
    ElementList<WaferGacyaItemInfo> libItemInfoList;          // as the table has them
    std::vector<Shared<WaferGacyaSelectBtnInfo>> btnInfoList; // one roll, and many
};

class WaferGacyaContext {
public:
    // Made from the static data when it is first asked for, and kept for the whole run.
    static const WaferGacyaContext& Get();
    WaferGacyaContext(const WaferGacyaContext&) = delete;
    WaferGacyaContext& operator=(const WaferGacyaContext&) = delete;

    WaferGacyaSelectGroupInfo silverInfo;
    WaferGacyaSelectGroupInfo goldInfo;
    // From the silver pool, for watching a video.
    Shared<WaferGacyaSelectBtnInfo> advBtnInfo;

private:
    WaferGacyaContext();
};

} // namespace varno
