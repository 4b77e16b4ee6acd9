/*
 * Converts between the screen, the world and clip space, and keeps a shared list of the cameras
 * that are shown. Reach, half of what is seen at a distance, underlies both the conversions of
 * points and the projection, so that what is drawn and what is pointed at agree. Distances are
 * measured along the view, not along the ray.
 */
#include "engine/picture/Camera.h"

#include "engine/platform/Screen.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

DESCRIBE(Camera, Component) {
    fields("fieldOfView", &Camera::fieldOfView);
    fields("orthographic", &Camera::orthographic);
    fields("orthographicSize", &Camera::orthographicSize);
    fields("nearest", &Camera::nearest);
    fields("farthest", &Camera::farthest);
    fields("depth", &Camera::depth);
    fields("viewport", &Camera::viewport);
    fields("layerMask", &Camera::layerMask);
    fields("clears", &Camera::clears);
    fields("background", &Camera::background);
    fields("showsColliders", &Camera::showsColliders);
}

void FieldValue<Area>::Read(const Value& from, Area& to, References& references) {
    Vec4 numbers;
    FieldValue<Vec4>::Read(from, numbers, references);
    to = {numbers.x, numbers.y, numbers.z, numbers.w};
}

namespace {
std::vector<Camera*>& Cameras() {
    static auto* cameras = new std::vector<Camera*>;
    return *cameras;
}
} // namespace

void Camera::OnShown() { Cameras().push_back(this); }

void Camera::OnHidden() { std::erase(Cameras(), this); }

bool Camera::DrawsBefore(const Camera& other) const {
    // The id decides between equal depths; otherwise their order could change from one sort to the
    // next.
    return std::pair(depth, InstanceId()) < std::pair(other.depth, other.InstanceId());
}

// Sorts anew at each call, as depths may have changed. The span holds only until a camera is shown
// or hidden.
std::span<Camera* const> Camera::All() {
    std::ranges::sort(Cameras(), [](const Camera* a, const Camera* b) { return a->DrawsBefore(*b); });
    return Cameras();
}

Ref<Camera> Camera::Main() {
    const std::span<Camera* const> all = All();
    for (Camera* camera : all) {
        if (camera->Object().Tag() == "MainCamera") return camera;
    }
    // Without a tagged camera, the one drawn first counts.
    return all.empty() ? nullptr : all.front();
}

Area Camera::Pixels() const {
    const Vec2 screen{TheScreen().size.width, TheScreen().size.height};
    // Both edges are clamped, not the size: a viewport from 0.5 with width 1 on 1920 pixels goes
    // from 960 to 1920.
    const Vec2 low = glm::clamp(Vec2(viewport.x, viewport.y), 0.0f, 1.0f) * screen;
    const Vec2 high = glm::clamp(Vec2(viewport.Right(), viewport.Top()), 0.0f, 1.0f) * screen;
    // At least one pixel, since Reach and the conversions divide by the size.
    const Vec2 size = glm::max(high - low, 1.0f);
    return {low.x, low.y, size.x, size.y};
}

Vec2 Camera::Reach(float distance) const {
    const Vec2 size = Pixels().Size();
    // The field of view is the vertical one: 60 degrees at distance 10 reach 5.77 up and, at 16:9,
    // 10.26 sideways.
    const float up = orthographic ? orthographicSize : std::tan(fieldOfView * DegreesToRadians / 2) * distance;
    return {up * size.x / size.y, up};
}

Line Camera::ScreenToRay(Vec2 screenPoint) const {
    const Vec3 origin = ScreenToWorld(Vec3(screenPoint, nearest));
    return {origin, orthographic ? Object().Forward() : Normalize(origin - Object().Position())};
}

Vec3 Camera::ScreenToWorld(Vec3 screenPoint) const {
    const Area pixels = Pixels();
    // From -1 to 1 across the picture: x = 1440 of 1920 gives 0.5.
    const Vec2 fromCenter = (Vec2(screenPoint) - pixels.Center()) / pixels.Size() * 2.0f;
    const Vec3 seen{fromCenter * Reach(screenPoint.z), screenPoint.z};
    return Object().Position() + Object().DirectionToWorld(seen);
}

Vec3 Camera::WorldToScreen(Vec3 worldPoint) const {
    const Area pixels = Pixels();
    // Undoes ScreenToWorld. Behind a perspective camera Reach is negative and the point comes out
    // mirrored, so callers have to look at the sign of z.
    const Vec3 seen = Object().DirectionToLocal(worldPoint - Object().Position());
    // What is level with the camera lies far outside the picture, on its own side.
    const Vec2 fromCenter = Vec2(seen) / Reach(seen.z == 0 ? 1e-6f : seen.z);
    return {pixels.Center() + fromCenter * pixels.Size() / 2.0f, seen.z};
}

glm::mat4 Camera::View() const {
    return glm::mat4_cast(glm::inverse(Object().Rotation())) * glm::translate(glm::mat4(1), -Object().Position());
}

// Leaves out the move that View makes: for points given relative to the camera's position.
glm::mat4 Camera::FromEyeToClip() const { return Projection() * glm::mat4_cast(glm::inverse(Object().Rotation())); }

glm::mat4 Camera::Projection() const {
    // Any distance would do: the orthographic reach ignores it, and of the other only the ratio is
    // used.
    const Vec2 reach = Reach(1);
    if (orthographic) return glm::orthoLH_NO(-reach.x, reach.x, -reach.y, reach.y, nearest, farthest);
    return glm::perspectiveLH_NO(fieldOfView * DegreesToRadians, reach.x / reach.y, nearest, farthest);
}

} // namespace engine
