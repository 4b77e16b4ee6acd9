/*
 * Collects the entities that pass the tests of sight and side, sorts them, cuts the list to the
 * limit and stores it under pickedTargets in the caller's values. OnInitialize turns the arguments
 * into thresholds and a sorted list of priorities, and Apply uses them on the players as they are
 * at that moment. The stored list holds references, so a reader has to expect that some have gone
 * empty.
 */
#include "battle/flow/nodes/ZevavTargetPick.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/object/GameObject.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightScenePM.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace varno {

namespace {

// A vehicle is on its driver's side.
int32_t SideOf(int32_t uid) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(uid);
    // A uid without a player handle stands for itself.
    return player ? player->ownerUId() : uid;
}

float HitPointsOf(const JovAbstractPlayer& entity) {
    // No record counts as 0 hit points, which puts the entity first under E_STG_LESS_HP.
    const auto of = [](const auto& record) { return record ? static_cast<float>(record->hp) : 0; };
    return entity.IsVehicle() ? of(JovUtility::GetVehiclePm(entity.entityUid))
                              : of(JovUtility::GetPlayerPm(entity.entityUid));
}

} // namespace

void ZevavTargetPick::OnInitialize() {
    m_maxRadius = Args().GetParam("radius", m_maxRadius);
    m_minRadius = Args().GetParam("minRadius", m_minRadius);
    if (const float* angle = Args().TryGetParam<float>("detectAngle")) {
        // Kept as a cosine to compare with a dot product. The angle is to either side: 30 gives
        // about 0.866 and a cone of 60 degrees in all.
        m_detectAngleCos = std::cos(*angle * DegreesToRadians);
    }
    targetLimit = Args().GetParam("targetLimit", targetLimit);
    targetMode = static_cast<ETargetEnum>(Args().GetParam<int32_t>("targetMode", targetMode));
    targetStg = static_cast<ETargetStrategyEnum>(Args().GetParam<int32_t>("targetStg", targetStg));

    constexpr std::pair<const char*, EEntityType> priorities[] = {{"priorityHuman", E_ENT_TYPE_PLAYER},
                                                                  {"priorityTitan", E_ENT_TYPE_TITAN},
                                                                  {"priorityVehicle", E_ENT_TYPE_VEHICLE}};
    for (const auto& [key, type] : priorities) {
        // Kinds without an argument stay off the list, and PlaceOfKind puts them behind the listed
        // ones.
        if (const int32_t* priority = Args().TryGetParam<int32_t>(key)) m_priorityList.push_back({*priority, type});
    }
    std::ranges::sort(m_priorityList, std::greater(), &tagEntityPriority::priority);
}

void ZevavTargetPick::Apply() {
    ZevavTargets targets;
    if (const Ref<GameObject> root = source().GetCachedTransform()) {
        JovPlayerManager::instance().Foreach([&](const JovPlayerHandle& player) {
            const Ref<JovAbstractPlayer>& entity = player.playerEntity();
            if (entity && IsInSight(*entity, *root) && IsOnWantedSide(*entity)) targets.push_back(entity);
        });
        // Kind goes before rank, and the uid settles ties, so that equal candidates keep a fixed
        // order.
        std::ranges::sort(targets, {}, [&](const auto& entity) {
            return std::tuple(PlaceOfKind(*entity), Rank(*entity, root->Position()), entity->entityUid);
        });
        // A limit below 1 keeps everyone; with a limit of 3, five candidates lose the last two.
        if (targetLimit >= 1 && std::ssize(targets) > targetLimit) targets.resize(static_cast<size_t>(targetLimit));
    }
    // Stored even when empty, so that the finds of an earlier pick do not linger.
    source().Params().SetParam(pickedTargets, std::move(targets));
}

bool ZevavTargetPick::IsInSight(const JovAbstractPlayer& entity, const GameObject& from) const {
    if (!entity.cachedTrans() || entity.isSleep()) return false;
    if (!entity.IsVehicle() && entity.playerState() == E_PLAYER_ST_DEAD) return false;
    const Vec3 way = entity.cachedTrans()->Position() - from.Position();
    // The way is flattened before its angle is taken, while the distance below includes the
    // height.
    if (glm::dot(Normalize(Vec3(way.x, 0, way.z)), from.Forward()) < m_detectAngleCos) return false;
    return glm::length(way) >= m_minRadius && glm::length(way) <= m_maxRadius;
}

bool ZevavTargetPick::IsOnWantedSide(const JovAbstractPlayer& entity) const {
    if (targetMode == E_TGT_SELF) return entity.entityUid == source().GetUid();
    if (targetMode != E_TGT_ENEMIES && targetMode != E_TGT_ALLIANCE) return true;
    // Both sides go through SideOf, so that a vehicle is judged by its owner.
    const std::span<const int32_t> team = JovUtility::GetTeamMemberIdList(SideOf(source().GetUid()));
    const bool isMate = std::ranges::count(team, SideOf(entity.entityUid)) > 0;
    // With an empty team list everyone passes. Otherwise mates pass for E_TGT_ALLIANCE and the
    // others for E_TGT_ENEMIES.
    return team.empty() || isMate == (targetMode == E_TGT_ALLIANCE);
}

float ZevavTargetPick::Rank(const JovAbstractPlayer& entity, Vec3 from) const {
    if (targetStg == E_STG_LESS_HP) return HitPointsOf(entity);
    const float distance = glm::distance(entity.cachedTrans()->Position(), from);
    // The sort is ascending, so the farthest needs a minus: distances 10 and 40 become -10 and
    // -40, and 40 comes first.
    return targetStg == E_STG_NEAREST ? distance : targetStg == E_STG_FAREST ? -distance : 0;
}

// Only where some have to be left out does it matter what they are.
ptrdiff_t ZevavTargetPick::PlaceOfKind(const JovAbstractPlayer& entity) const {
    if (targetLimit < 1) return 0;
    // A kind that is not listed gets the size of the list. With titan 2 and human 1, titans get 0,
    // humans 1 and vehicles 2.
    return std::ranges::find(m_priorityList, entity.entityType(), &tagEntityPriority::type) - m_priorityList.begin();
}

} // namespace varno
