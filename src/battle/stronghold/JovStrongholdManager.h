#pragma once

// The strongholds of a match, which has this only in that mode. It turns what the server says of them into events.

#include "battle/stronghold/StrongholdContext.h"
#include "core/Singleton.h"
#include "core/events/Subscriptions.h"

namespace varno {

struct StrongHoldPM;

class JovStrongholdManager final : public Singleton<JovStrongholdManager> {
public:
    // One that is known already stays as it is.
    void SpawnStrongHoldPoint(const FunctionalPoint& point);

    // None for an unknown uid.
    Shared<StrongholdContext> TryGetValue(int32_t uid) const;
    // Zero for an unknown uid.
    Vec3 GetPosition(int32_t uid) const;
    // A stronghold's place in it gives its letter. Empty in the other modes.
    static std::vector<int32_t> GetSortedIdList();

    // The middle of the nearest that this team does not hold, if there is one.
    static std::optional<Vec3> NearestToTake(Vec3 from, int32_t teamIndex);

private:
    void Init() override;
    void UnInit() override;
    void OnWholeScene();
    void TellOwner(const StrongHoldPM& record) const;

    OrderedMap<int32_t, Shared<StrongholdContext>> m_strongholdTable;
    Shared<const GameObject> m_cachedStrongHoldPrefab;
    Subscriptions subscriptions;
};

} // namespace varno
