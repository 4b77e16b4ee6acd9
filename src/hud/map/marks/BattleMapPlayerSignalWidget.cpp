/*
 * Keeps a map from id to mark: FetchMark takes a copy from the pool, ReleaseMark gives it back,
 * and the scale is kept for marks fetched later. The player widget fills the map from the camp's
 * members in Init and swaps marks when a substitution is announced. CatchUp compares the map with
 * the member list and mends the difference.
 */
#include "hud/map/marks/BattleMapPlayerSignalWidget.h"

#include "game/utility/Fighters.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattleMapBaseSignalWidget, UIComponent) {}
DESCRIBE(BattleMapPlayerSignalWidget, BattleMapBaseSignalWidget) {}

void BattleMapBaseSignalWidget::Initialize(const Ref<UIWindow>& window, SimpleObjPool::InitCall onInit) {
    // Stored before the base call, so that it is there when Init comes to InitPool.
    OnInit = std::move(onInit);
    UIComponent::Initialize(window);
}

void BattleMapBaseSignalWidget::SetScale(float to) {
    scale = to;
    for (const auto& [id, mark] : markMap) mark->SetScale(scale);
}

void BattleMapBaseSignalWidget::InitPool(int32_t capacity) {
    pool = Widget<SimpleObjPool>(Object());
    pool->Init(capacity, OnInit);
}

BattleMapBaseSignalMark& BattleMapBaseSignalWidget::FetchMark(int32_t id) {
    // An unknown id gets an empty entry here, filled from the pool; a known one keeps its mark.
    Ref<BattleMapBaseSignalMark>& mark = markMap[id];
    if (!mark) mark = pool->FetchComponent<BattleMapBaseSignalMark>();
    mark->SetScale(scale);
    return *mark;
}

void BattleMapBaseSignalWidget::ReleaseMark(int32_t id) {
    const Ref<BattleMapBaseSignalMark>* mark = markMap.Find(id);
    // OnSubstituteTrigger relies on this, as it also passes players who have no mark here.
    if (!mark) return;
    (*mark)->Forget();
    pool->Release(&(*mark)->Object());
    // The entry goes last, since mark points into it.
    markMap.Remove(id);
}

// ---- For players

void BattleMapPlayerSignalWidget::Initialize(const Ref<UIWindow>& window, SimpleObjPool::InitCall onInit,
                                             ECampType camp) {
    campType = camp;
    BattleMapBaseSignalWidget::Initialize(window, std::move(onInit));
}

bool BattleMapPlayerSignalWidget::Init() {
    std::vector<int32_t> list;
    const std::span<const int32_t> members = JovUtility::GetTeamMemberIdList(campType, list);
    InitPool(static_cast<int32_t>(members.size()));
    for (const int32_t uid : members) AddPlayer(uid);
    return true;
}

void BattleMapPlayerSignalWidget::RegisterListener() {
    Listen(ProxyModelIndex::TitanScenePM_substituteTrigger, &BattleMapPlayerSignalWidget::OnSubstituteTrigger);
    // The word who has taken whose place is lost with a link. Either of these may come first.
    for (const auto model : {ProxyModelIndex::TitanScenePM, ProxyModelIndex::FightScenePM}) {
        Listen(model, &BattleMapPlayerSignalWidget::CatchUp);
    }
}

void BattleMapPlayerSignalWidget::OnSubstituteTrigger() {
    for (const pb::SubstituteData& change : Models().TitanScenePM()->substituteTrigger->substitutes()) {
        const int32_t newcomer = change.playertoadd();
        // The lists of the teams may come after this, so one who replaces a member counts as one.
        const bool isOfCamp = campType == ECampType::Both || markMap.Find(change.playertoreplace()) ||
                              JovUtility::IsHostTeam(newcomer) == (campType == ECampType::Host);
        // Must follow the test above, which looks for this very mark: if 12 takes the place of 7,
        // he counts as one of the camp because 7 still has a mark.
        ReleaseMark(change.playertoreplace());
        // A newcomer without a record is skipped; CatchUp can add him later, once he is listed and
        // has one.
        if (isOfCamp && JovUtility::GetPlayerPm(newcomer)) AddPlayer(newcomer);
    }
}

void BattleMapPlayerSignalWidget::CatchUp() {
    std::vector<int32_t> list;
    const std::span<const int32_t> members = JovUtility::GetTeamMemberIdList(campType, list);
    for (const auto& [uid, mark] : markMap) {
        if (std::ranges::find(members, uid) == members.end()) ReleaseMark(uid);
    }
    for (const int32_t uid : members) {
        // Players who already have a mark are left alone, because Set would reset it.
        if (!markMap.Find(uid) && JovUtility::GetPlayerPm(uid)) AddPlayer(uid);
    }
}

void BattleMapPlayerSignalWidget::AddPlayer(int32_t uid) { FetchMark(uid).Set(uid, JovUtility::GetPlaceInTeam(uid)); }

} // namespace varno
