#pragma once

// Which friends have written what the player has not read. It outlives the lobby's screens: friends write during a
// match too.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"

#include <set>

namespace varno {

class UnreadFriends final : public Singleton<UnreadFriends> {
public:
    bool Contains(int32_t uid) const { return uids.contains(uid); }
    void Add(int32_t uid) { uids.insert(uid); }
    void Remove(int32_t uid) { uids.erase(uid); }
    void Clear() { uids.clear(); }

private:
    void Init() override;
    void OnLine();

    std::set<int32_t> uids;
    Subscriptions subscriptions;
};

} // namespace varno
