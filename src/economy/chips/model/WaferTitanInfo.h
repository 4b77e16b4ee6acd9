#pragma once

// The chip pages of a titan that the player owns, and which of them it takes into a match.

#include "economy/chips/model/UnansweredChanges.h"
#include "economy/chips/model/WaferPageInfo.h"

namespace varno {

struct PilotTitanPM;

class WaferTitanInfo final : public Trackable {
public:
    WaferTitanInfo(const PilotTitanPM& titan, const WaferTitanStaticInfo& layout);
    // Takes over what the server has.
    void Load(const PilotTitanPM& titan);
    // The titan is no more, whoever may still hold it.
    void UnInit();

    int32_t Uid() const { return uid; }
    int32_t Rid() const { return rid; }

    // None when it has no such page.
    Shared<WaferPageInfo> GetPageInfo(int32_t pageUid) const;
    const OrderedMap<int32_t, Shared<WaferPageInfo>>& GetPageEnumerator() const { return pageMap; }
    void SetPageActive(int32_t pageUid);

    // What the server says. For a page that the titan does not have, its first one stands in.
    void UpdateActivePage(int32_t pageUid);
    void SetLevel(int32_t level);

    const WaferTitanStaticInfo& staticInfo;
    // None only while it has no pages. The server is told of each change, even of its own.
    ListenedValue<Shared<WaferPageInfo>> activePage{nullptr};

private:
    const int32_t uid;
    const int32_t rid;
    OrderedMap<int32_t, Shared<WaferPageInfo>> pageMap;
    UnansweredChanges<int32_t> unansweredPicks;
    Subscriptions subscriptions;
};

} // namespace varno
