/*
 * Turns a camera's clip matrix into six planes around its eye and tests balls against them.
 */
#include "engine/picture/Frustum.h"

#include "engine/picture/Camera.h"

#include <algorithm>

namespace engine {

Frustum::Frustum(const Camera& camera) : eye(camera.Object().Position()) {
    const glm::mat4 rows = glm::transpose(camera.FromEyeToClip());
    const Vec3 forward = camera.Object().Forward();
    planes = {rows[3] + rows[0], rows[3] - rows[0],          rows[3] + rows[1],
              rows[3] - rows[1], {forward, -camera.nearest}, {-forward, camera.farthest}};
    // With normals of length 1, the dot product in Sees is a distance that can be compared with
    // the radius.
    for (Vec4& plane : planes) plane /= glm::length(Vec3(plane));
}

bool Frustum::Sees(Vec3 center, float radius) const {
    const Vec4 seen(center - eye, 1);
    return std::ranges::all_of(planes, [&](const Vec4& plane) { return glm::dot(plane, seen) >= -radius; });
}

} // namespace engine
