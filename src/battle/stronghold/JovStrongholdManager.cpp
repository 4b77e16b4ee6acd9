/*
 * Keeps a StrongholdContext for each spawned point, by uid, and turns changes of the titan scene's
 * model into broadcasts. Init subscribes to the single fields and to the scene as a whole, and
 * both ways end in TellProgress and TellOwner. Progress is told straight from the record, but a
 * change of owner passes through the context, which remembers the last state and so holds back
 * repeats. The static queries also work when there is no manager, and then give an empty result.
 */
#include "battle/stronghold/JovStrongholdManager.h"

#include "core/events/EventManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/object/GameObject.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/scene/FunctionalPoint.h"

#include <algorithm>

namespace varno {

namespace {

void TellProgress(const StrongHoldPM& record, int32_t team) {
    const float progress = team == E_ST_TEAM_A ? record.currentTeamAProgress : record.currentTeamBProgress;
    EventManager::instance().BroadCast(EventID::StrongholdState_Changed, record.uid, team, progress);
}

void TellScore(int32_t team, int32_t score) {
    EventManager::instance().BroadCast(EventID::StrongholdTeamScore_Changed, team, score);
}

} // namespace

void JovStrongholdManager::Init() {
    m_cachedStrongHoldPrefab = ResourceManager::instance().GetPrefab("Exporter/Common/other/zhandian");
    // The first cursor is the uid of the stronghold that changed. A change without one, or for a
    // record that is no longer there, is dropped, so the callbacks can rely on a record.
    const auto listen = [this](ProxyModelIndex::Id field, auto tell) {
        subscriptions.Listen(field, this, [tell](const ProxyModelUpdateEvent& change) {
            const auto record =
                change.curs.empty() ? nullptr : Models().TitanScenePM()->strongHolds.Get(change.curs[0]);
            if (record) tell(*record);
        });
    };
    listen(ProxyModelIndex::TitanScenePM_strongHolds_status, [this](const StrongHoldPM& record) { TellOwner(record); });
    listen(ProxyModelIndex::TitanScenePM_strongHolds_currentTeamAProgress,
           [](const StrongHoldPM& record) { TellProgress(record, E_ST_TEAM_A); });
    listen(ProxyModelIndex::TitanScenePM_strongHolds_currentTeamBProgress,
           [](const StrongHoldPM& record) { TellProgress(record, E_ST_TEAM_B); });
    subscriptions.Listen(ProxyModelIndex::TitanScenePM, this, &JovStrongholdManager::OnWholeScene);
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_teamAOccupyScore, this,
                         [] { TellScore(E_ST_TEAM_A, Models().TitanScenePM()->teamAOccupyScore); });
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_teamBOccupyScore, this,
                         [] { TellScore(E_ST_TEAM_B, Models().TitanScenePM()->teamBOccupyScore); });
}

void JovStrongholdManager::UnInit() {
    // The beacons must go back to their pool here, since a context does not do it when it is
    // destroyed.
    for (const auto& [uid, stronghold] : m_strongholdTable) stronghold->Release();
    m_strongholdTable.Clear();
    subscriptions.Clear();
}

void JovStrongholdManager::SpawnStrongHoldPoint(const FunctionalPoint& point) {
    // Checked before the context is made, because its constructor already takes a beacon from the
    // pool.
    if (!m_cachedStrongHoldPrefab || m_strongholdTable.Contains(point.miUid)) return;
    m_strongholdTable.Add(point.miUid, MakeShared<StrongholdContext>(*m_cachedStrongHoldPrefab, point));
}

Shared<StrongholdContext> JovStrongholdManager::TryGetValue(int32_t uid) const {
    const Shared<StrongholdContext>* found = m_strongholdTable.Find(uid);
    return found ? *found : nullptr;
}

Vec3 JovStrongholdManager::GetPosition(int32_t uid) const {
    const Shared<StrongholdContext> stronghold = TryGetValue(uid);
    return stronghold ? stronghold->location() : Vec3(0);
}

std::vector<int32_t> JovStrongholdManager::GetSortedIdList() {
    if (!HasInstance()) return {};
    std::vector<int32_t> uids;
    for (const auto& [uid, stronghold] : instance().m_strongholdTable) uids.push_back(uid);
    // Sorting makes a stronghold's place independent of the order in which the points were
    // spawned.
    std::ranges::sort(uids);
    return uids;
}

Shared<StrongholdContext> JovStrongholdManager::ToTake(Vec3 from, int32_t teamIndex, int32_t pilotUid) {
    if (!HasInstance()) return {};
    const auto& table = instance().m_strongholdTable;
    Shared<StrongholdContext> best;
    float least = 0;
    for (int32_t index = 0; const auto& [uid, stronghold] : table) {
        // With three strongholds the pilot with uid 7 gets index 7 % 3 = 1, the second of the
        // table. The index has to advance before the line below can skip a stronghold, or the
        // shares would shift with every capture. An empty table never gets as far as the division.
        const bool isHis = index++ == pilotUid % static_cast<int32_t>(table.Count());
        if (stronghold->state() == teamIndex) continue;
        if (stronghold->IsNear(from)) return stronghold;
        // His own share counts as distance 0 and so beats the others, but it is not returned at
        // once: a later stronghold that he stands in still goes first. If his team holds his share
        // already, it was skipped above and the nearest of the rest wins.
        const float distance = isHis ? 0 : glm::distance(from, stronghold->location());
        // On equal distances the earlier one stays.
        if (best && distance >= least) continue;
        best = stronghold;
        least = distance;
    }
    return best;
}

// After a lost link.
void JovStrongholdManager::OnWholeScene() {
    for (const auto& [uid, record] : Models().TitanScenePM()->strongHolds) {
        // One team's progress is told for each stronghold: B's if it has any, otherwise A's, even
        // when that is zero.
        TellProgress(*record, record->currentTeamBProgress > 0 ? E_ST_TEAM_B : E_ST_TEAM_A);
        TellOwner(*record);
    }
}

void JovStrongholdManager::TellOwner(const StrongHoldPM& record) const {
    const Shared<StrongholdContext> stronghold = TryGetValue(record.uid);
    // SetState has to run even if nobody listens, since it also updates the beacon. Its answer is
    // true for the first call and for a real change, so a repeated status makes no second event.
    if (!stronghold || !stronghold->SetState(static_cast<EStrongholdState>(record.status))) return;
    EventManager::instance().BroadCast(EventID::StrongholdOccupationState_Changed, record.uid, record.status);
}

} // namespace varno
