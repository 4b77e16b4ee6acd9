/*
 * Turns mouse travel into yaw and pitch in OnFrame, and places the camera in OnLateFrame from
 * where its target stands by then. Yaw is shared: the mouse, DriftTowards and the script step in
 * Outing all write it, and the late frame reads the result.
 */
#include "samples/src/island/FollowCamera.h"

#include "engine/land/Water.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Input.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

DESCRIBE(FollowCamera, Component) {
    fields("target", &FollowCamera::target);
    fields("yaw", &FollowCamera::yaw);
}

void FollowCamera::DriftTowards(float heading) {
    // Held back for 1.5 seconds after the last mouse movement, so that the drift does not pull
    // against the hand. At 0.02 s a frame the share is 0.06.
    if (secondsSinceMouse > 1.5f) yaw = LerpAngle(yaw, heading, 3 * Time::Delta());
}

void FollowCamera::OnFrame() {
    if (Input::WentDown(Key::Escape)) Input::CaptureMouse(false);
    if (!Input::Touches().empty()) Input::CaptureMouse(true);

    constexpr float degreesPerPixel = 0.15f;
    const Vec2 turn = Input::MouseTravel() * degreesPerPixel;
    yaw += turn.x;
    pitch = std::clamp(pitch - turn.y, -35.0f, 75.0f);
    secondsSinceMouse = turn == Vec2(0) ? secondsSinceMouse + Time::Delta() : 0;
}

void FollowCamera::OnLateFrame() {
    static const uint32_t walls = Layers::Mask({"Default", "Terrain", "Door"});
    const float softly = 6 * Time::Delta();
    heightNow = Lerp(heightNow, height, softly);
    distanceNow = Lerp(distanceNow, distance, softly);

    const Quat view = FromEuler(pitch, yaw, 0);
    const Vec3 seen = target->Position() + Up * heightNow, back = view * -Forward;
    // A wall shortens the distance at once, while the Lerp above lets it grow back softly.
    if (const auto wall = Physics::CastSphere(seen, 0.2f, back, distanceNow, walls, false))
        distanceNow = wall->distance;
    Vec3 place = seen + back * distanceNow;
    if (const Ref<Water> sea = Water::Active()) place.y = std::max(place.y, sea->Object().Position().y + 0.3f);
    Object().SetPosition(place);
    Object().SetRotation(view);
}

void FollowCamera::OnHidden() { Input::CaptureMouse(false); }

} // namespace varno
