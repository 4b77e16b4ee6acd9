#include "view/camera/CameraUtility.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerHandle.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/scene/Templates.h"
#include "engine/time/Time.h"

#include <utility>

namespace varno::CameraUtility {

namespace {

constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
constexpr float secondsToGlideBack = 0.5f;
constexpr float secondsOfACachedHit = 0.5f;

struct CameraInfo {
    // When it was last pulled in, and how near.
    float startTime = 0;
    float startDistance = 0;
    ECameraStateType cameraStateType = ECameraStateType::Count;
    // How far it has risen over a roof and moved away from a wall, and the frame in which that was found.
    float height = 0, aside = 0;
    int32_t frame = 0;
};

struct RaycastHitCache {
    float until = -1;
    std::optional<Hit> hit;
};

// Both by the instance id of what the camera follows.
OrderedMap<int32_t, CameraInfo> cameraInfoMap;
OrderedMap<int32_t, RaycastHitCache> cameraHitCacheMap;

template<class List> auto ReadRecords(std::string_view path) {
    const Shared<const GameObject> asset = Templates::Find(path);
    return asset ? asset->Get<List>()->m_items : decltype(List::m_items)();
}

template<class T> const T* RecordAt(const std::vector<T>& records, auto type) {
    const auto index = static_cast<size_t>(type);
    return index < records.size() ? &records[index] : nullptr;
}

Vec3 PlaceBeforeWalls(Vec3 pivot, Vec3 way, ECameraStateType state, CameraInfo& info) {
    float length = glm::length(way);
    if (info.cameraStateType != state) {
        info.cameraStateType = ECameraStateType::Count;
    } else {
        length = Lerp(info.startDistance, length, (Time::Now() - info.startTime) / secondsToGlideBack);
    }
    auto wall = Physics::CastSphere(pivot, CollisionRadius, way, length, obstacles, false);
    // The sphere passes through what it touches from the start: a wall at his back, the ground that he lies on.
    if (auto touched = Physics::CastRay(pivot, way, wall ? wall->distance : length, obstacles, false)) wall = touched;
    if (!wall) return pivot + Normalize(way) * length;
    info.startTime = Time::Now();
    info.startDistance = wall->distance;
    info.cameraStateType = state;
    return wall->point + wall->normal * CollisionRadius;
}

// How far it can move that way without meeting anything. What it touches already does not hold it.
float Room(Vec3 place, Vec3 way, float most) {
    constexpr float radius = 0.9f * CollisionRadius;
    if (most <= 0) return 0;
    const auto wall = Physics::CastSphere(place, radius, way, most, obstacles, false);
    return wall ? wall->distance : most;
}

// A titan's camera is as high as roofs and walls, and one right below it would fill half of the picture. So it rises
// until a ball would rest on them.
float HeightOverRoofs(Vec3 pivot, Vec3 place) {
    constexpr float berth = 1.5f, highest = 3;
    const float room = Room(place, Up, highest);
    const auto roof = Physics::CastSphere(place + Up * room, berth, -Up, room, obstacles, false);
    if (!roof) return 0;
    const Vec3 way = place + Up * (room - roof->distance) - pivot;
    const float length = glm::length(way);
    return Room(pivot, way, length) < length ? 0 : room - roof->distance;
}

// It looks past his right shoulder, and a wall close to that side would fill half of the picture, or stand before what
// he aims at. So it moves behind him until it keeps its distance from all that is there, from his shoulder back.
float WayFromWall(Vec3 pivot, Quat rotation, Vec3 offset) {
    // The ball is thinner than a titan: it passes through what it touches from the start, as walls that he walks along.
    constexpr float berth = 2.5f, radius = 1.5f;
    if (offset.x <= 0) return 0;
    const Vec3 back = rotation * -Forward * Room(pivot, rotation * -Forward, -offset.z);
    float room = offset.x + berth - radius;
    for (const float part : {0.0f, 0.5f, 1.0f}) {
        const auto wall = Physics::CastSphere(pivot + back * part, radius, rotation * Right, room, obstacles, false);
        if (wall) room = wall->distance;
    }
    return std::min(offset.x, offset.x + berth - radius - room);
}

Vec3 Place(const GameObject& target, Quat rotation, ECameraStateType state, Vec3 offset, CameraInfo& info) {
    const Vec3 base = target.Position();
    Vec3 pivot = base + Up * offset.y;
    if (const auto ceiling = Physics::CastRay(base, pivot - base, std::abs(offset.y), obstacles, false)) {
        pivot = ceiling->point + ceiling->normal * CollisionRadius;
    }

    using enum ECameraStateType;
    if (state != TitanNormal && state != TitanNormal2 && state != TitanWatch) {
        return PlaceBeforeWalls(pivot, rotation * Vec3(offset.x, 0, offset.z), state, info);
    }
    constexpr float metresPerSecond = 5;
    const bool isNew = std::exchange(info.frame, Time::FrameCount()) != Time::FrameCount();
    const float step = metresPerSecond * Time::Delta();
    if (isNew) info.aside = MoveTowards(info.aside, WayFromWall(pivot, rotation, offset), step);
    const float side = std::max(0.0f, offset.x - info.aside);
    const Vec3 place = PlaceBeforeWalls(pivot, rotation * Vec3(side, 0, offset.z), state, info);
    if (isNew) info.height = MoveTowards(info.height, HeightOverRoofs(pivot, place), step);
    return place + Up * Room(place, Up, info.height);
}

// From his head on, or a view from above would pass over whoever stands at arm's length.
std::optional<Hit> CastPast(Line ray, Vec3 head) {
    const float behind = std::max(0.0f, glm::dot(head - ray.origin, ray.direction));
    auto hit = Physics::CastRay(ray.origin + ray.direction * behind, ray.direction, DefaultHitDistance - behind,
                                LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit));
    if (hit) hit->distance += behind;
    return hit;
}

} // namespace

const CameraState* GetState(ECameraStateType type) {
    static const auto states = ReadRecords<CameraStateInventory>("CameraStates");
    return RecordAt(states, type);
}

const CameraLimitRange* GetLimit(ECameraLimitType type) {
    static const auto limits = ReadRecords<CameraLimitInventory>("CameraLimits");
    return RecordAt(limits, type);
}

Vec3 GetCameraPosition(const Ref<GameObject>& attachTarget, Quat rotation, ECameraStateType stateType,
                       Vec3 cameraOffset) {
    if (!attachTarget) return Vec3(0);
    return Place(*attachTarget, rotation, stateType, cameraOffset, cameraInfoMap[attachTarget->InstanceId()]);
}

Vec3 BeforeWalls(Vec3 seen, Vec3 camera) {
    const Vec3 way = camera - seen;
    const auto wall = Physics::CastSphere(seen, CollisionRadius, way, glm::length(way), obstacles, false);
    return wall ? wall->point + wall->normal * CollisionRadius : camera;
}

Line GetRay(const Ref<GameObject>& attachTarget, Quat rotation, ECameraStateType cameraState) {
    const CameraState* state = GetState(cameraState);
    if (!attachTarget || !state) return {Vec3(0), rotation * Forward};
    // On a copy: asking must not disturb the camera's glide.
    const CameraInfo* known = cameraInfoMap.Find(attachTarget->InstanceId());
    CameraInfo info = known ? *known : CameraInfo();
    return {Place(*attachTarget, rotation, cameraState, state->m_CameraOffset, info), rotation * Forward};
}

std::optional<Hit> GetHit(Line ray, const JovAbstractPlayer& entity) {
    const Ref<JovEntityWrapper>& body = entity.playerController();
    if (!body || !body->cameraAttachRoot) return {};
    const Vec3 head = body->cameraAttachRoot->Position();
    if (entity.Owner && entity.Owner->isHost) return CastPast(ray, head);

    RaycastHitCache& cache = cameraHitCacheMap[body->cameraAttachRoot->InstanceId()];
    if (Time::Now() > cache.until) {
        cache = {Time::Now() + secondsOfACachedHit, CastPast(ray, head)};
    }
    return cache.hit;
}

Vec3 GetHitPoint(const JovAbstractPlayer& entity, Quat rotation, ECameraStateType cameraState) {
    const Ref<JovEntityWrapper>& body = entity.playerController();
    const Line ray = GetRay(body ? body->cameraAttachRoot : nullptr, rotation, cameraState);
    const std::optional<Hit> hit = GetHit(ray, entity);
    return hit ? hit->point : ray.origin + ray.direction * DefaultHitDistance;
}

void ClearOnBattleEnd() {
    cameraInfoMap.Clear();
    cameraHitCacheMap.Clear();
}

} // namespace varno::CameraUtility
