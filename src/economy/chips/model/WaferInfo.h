#pragma once

// A chip that the player owns. It may sit on any number of pages at once, but only once on each.

#include "core/events/ListenedValue.h"
#include "economy/chips/model/WaferStaticInfo.h"
#include "ui/ListItem.h"

#include <set>

namespace varno {

struct WaferPageId {
    auto operator<=>(const WaferPageId&) const = default;
    int32_t titanUid = 0;
    int32_t pageUid = 0;
};

class WaferInfo final : public ListRecord {
public:
    WaferInfo(int32_t uid, const WaferStaticInfo& kind, int32_t exp) : uid(uid), staticInfo(kind) { UpdateExp(exp); }

    EWaferType Type() const { return staticInfo.type; }
    int32_t Quality() const { return staticInfo.quality; }
    int32_t LimitId() const { return staticInfo.limitId; }

    int32_t Exp() const { return exp; }
    void UpdateExp(int32_t to);
    int32_t Level() const { return levelInfo.Value() ? levelInfo.Value()->level : 0; }
    bool HasNextLevel() const { return levelInfo.Value() && !levelInfo.Value()->IsLastLevel(); }
    float ComposeExp() const { return staticInfo.CalcComposeExp(exp); }

    // For the slots, which keep this in step with what they hold.
    void Equip(WaferPageId page) { pages.insert(page); }
    void UnEquip(WaferPageId page) { pages.erase(page); }
    bool IsUsed(WaferPageId page) const { return pages.contains(page); }
    int32_t EquipedCount() const { return static_cast<int32_t>(pages.size()); }

    // Whether a comes first: the best for equipping, the least loss for feeding.
    static bool SortUnEquip(const Shared<WaferInfo>& a, const Shared<WaferInfo>& b);
    static bool SortCompose(const Shared<WaferInfo>& a, const Shared<WaferInfo>& b);

    const int32_t uid;
    const WaferStaticInfo& staticInfo;
    // Null while its experience reaches no level. It does nothing for a page then.
    ListenedValue<const WaferLevelInfo*> levelInfo;
    // It is chosen to be fed to another.
    ListenedValue<bool> isSelectedInUnComposedList{false};

private:
    int32_t exp = 0;
    std::set<WaferPageId> pages;
};

} // namespace varno
