#include "view/camera/CameraUtility.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerHandle.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/scene/Templates.h"
#include "engine/time/Time.h"

namespace varno::CameraUtility {

namespace {

constexpr float secondsToGlideBack = 0.5f;
constexpr float secondsOfACachedHit = 0.5f;

// When a camera was last pulled in, and how near.
struct CameraInfo {
    float startTime = 0;
    float startDistance = 0;
    ECameraStateType cameraStateType = ECameraStateType::Count;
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

Vec3 Place(const GameObject& target, Quat rotation, ECameraStateType state, Vec3 offset, CameraInfo& info) {
    constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
    const Vec3 base = target.Position();
    Vec3 pivot = base + Up * offset.y;
    if (const auto ceiling = Physics::CastRay(base, pivot - base, std::abs(offset.y), obstacles, false)) {
        pivot = ceiling->point + ceiling->normal * CollisionRadius;
    }

    const Vec3 way = rotation * Vec3(offset.x, 0, offset.z);
    float length = glm::length(way);
    if (info.cameraStateType != state) info = {};
    if (info.cameraStateType == state) {
        length = Lerp(info.startDistance, length, (Time::Now() - info.startTime) / secondsToGlideBack);
    }
    auto wall = Physics::CastSphere(pivot, CollisionRadius, way, length, obstacles, false);
    // The sphere passes through what it touches from the start: a wall at his back, the ground that he lies on.
    if (auto touched = Physics::CastRay(pivot, way, wall ? wall->distance : length, obstacles, false)) wall = touched;
    if (!wall) return pivot + Normalize(way) * length;
    info = {Time::Now(), wall->distance, state};
    return wall->point + wall->normal * CollisionRadius;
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
    constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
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
