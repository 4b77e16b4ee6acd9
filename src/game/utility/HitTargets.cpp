/*
 * Turns colliders that a shot or blast has touched into entries of a target list. Both forms of
 * CollectTarget find the owner in their own way, then pass him through CanBeHit and AddHit, so the
 * same filters hold for each. Body parts are told by the tags of the colliders.
 */
#include "game/utility/HitTargets.h"

#include "battle/actor/JovCollider.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/physics/Collider.h"
#include "game/utility/Teams.h"
#include "protocol/Quantisers.h"

#include <algorithm>
#include <array>

namespace varno::JovUtility {

namespace {

// By EBodyPart.
constexpr std::array<std::string_view, 8> bodyPartTags{"bodypart_Head",   "bodypart_L_Arm", "bodypart_R_Arm",
                                                       "bodypart_Body",   "bodypart_L_Leg", "bodypart_R_Leg",
                                                       "bodypart_L_Foot", "bodypart_R_Foot"};

bool CanBeHit(const JovAbstractPlayer& entity, const TargetList& targets, std::span<const int32_t> filterUIds,
              int32_t filterTeamIndex) {
    const int32_t uid = entity.entityUid;
    if (std::ranges::find(filterUIds, uid) != filterUIds.end()) return false;
    // A negative index turns the team filter off. GetPlayerTeamIndex gives -1 outside of titan
    // matches, so without the first test a filter of -1 would spare everybody there.
    if (filterTeamIndex >= 0 && filterTeamIndex == GetPlayerTeamIndex(uid)) return false;
    // One entry for each body: the first collider that is collected decides the part and offset,
    // and further ones of the same uid are dropped.
    if (std::ranges::any_of(targets, [uid](const auto& hit) { return hit->targetUId == uid; })) return false;
    // The vehicle state is asked as well as the player state, as the same entity type stands for
    // both.
    return entity.playerState() != E_PLAYER_ST_DEAD && entity.playerState() != E_PLAYER_ST_REBORN &&
           entity.vehicleState() != E_VEHICLE_ST_DSTROYED;
}

JovTargetContext* AddHit(TargetList& targets, int32_t uid, const GameObject& part, Vec3 feet) {
    // The lists are pooled: each grows once, and not again with every larger blast.
    constexpr size_t usualTargets = 8;
    targets.reserve(usualTargets);
    JovTargetContext* hit = targets.emplace_back(SmartReferencePool::Fetch<JovTargetContext>()).get();
    hit->targetUId = uid;
    // Kept relative to the feet and packed into 32 bits, so it has a meaning only together with
    // the target's own position.
    hit->hitOffset = compressed_32bit_delta_postion().VectorToI32(part.Position() - feet, 0);
    hit->hitPart = getBodyPart(part.Tag());
    return hit;
}

} // namespace

// Returns the new entry, which the list holds, or null if nobody was added. The offset is measured
// from the wrapper's foot position.
JovTargetContext* CollectTarget(TargetList& targets, const Ref<Collider>& collider, std::span<const int32_t> filterUIds,
                                int32_t filterTeamIndex) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(collider);
    const Ref<JovEntityWrapper> body = player ? player->entityWrapper() : nullptr;
    if (!body || !CanBeHit(*player->playerEntity(), targets, filterUIds, filterTeamIndex)) return nullptr;
    return AddHit(targets, player->uid(), collider->Object(), body->footPosition());
}

void CollectTarget(TargetList& targets, const Ref<JovCollider>& collider, std::span<const int32_t> filterUIds,
                   int32_t filterTeamIndex) {
    const JovAbstractPlayer* entity = collider ? collider->Entity().Get() : nullptr;
    if (!entity || !entity->cachedTrans() || !CanBeHit(*entity, targets, filterUIds, filterTeamIndex)) return;
    // Here the entity's transform serves as the feet, as no wrapper is at hand.
    AddHit(targets, entity->entityUid, collider->Object(), entity->cachedTrans()->Position());
}

uint8_t getBodyPart(std::string_view tag) {
    const auto found = std::ranges::find(bodyPartTags, tag);
    // An unknown tag counts as the left arm, so the result alone does not show a miss;
    // isValidBodyPart does. Otherwise the place in the table is the part's number, bodypart_Body
    // being 3, so the table must keep the order of the enum.
    if (found == bodyPartTags.end()) return static_cast<uint8_t>(EBodyPart::Arm_L);
    return static_cast<uint8_t>(found - bodyPartTags.begin());
}

bool isValidBodyPart(std::string_view tag) { return std::ranges::find(bodyPartTags, tag) != bodyPartTags.end(); }

Ref<GameObject> GetNearestHitTrans(Vec3 origin, int32_t targetUId) {
    constexpr float reach = 9999;
    Ref<GameObject> aim;
    for (const Ref<Collider>& part : JovPlayerManager::instance().GetPlayerCollides(targetUId)) {
        if (part && (!aim || glm::distance(part->Object().Position(), origin) < reach)) aim = &part->Object();
    }
    return aim;
}

} // namespace varno::JovUtility
