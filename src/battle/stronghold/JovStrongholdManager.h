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

    // For a bot, of those that his team does not hold: the one that he stands in, else the one that falls to him by his
    // uid, so that a team spreads out, else the nearest.
    static Shared<StrongholdContext> ToTake(Vec3 from, int32_t teamIndex, int32_t pilotUid);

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
