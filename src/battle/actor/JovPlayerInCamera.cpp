/*
 * Switches the shadows of a player's renderers by whether his position is on the screen.
 * OnFirstFrame decides once if this is done at all, collects the renderers and starts the repeated
 * check, so later changes of quality or renderers go unnoticed here.
 */
#include "battle/actor/JovPlayerInCamera.h"

#include "core/settings/GameSettings.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Renderer.h"
#include "engine/time/Random.h"

namespace varno {

DESCRIBE(JovPlayerInCamera, Component) {}

void JovPlayerInCamera::OnFirstFrame() {
    if (bLocal || GameSettings::instance().Quality() != EQuality::High) return;
    meshRenderers = Object().GetAllBelow<Renderer>();
    // Not all players in the same frame.
    if (!meshRenderers.empty()) CallEvery(Random::Shared().Float(), 1, [this] { UpdateShadowCast(); });
}

bool JovPlayerInCamera::CheckInCamera() const {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return false;
    // Only the object's origin is tested, not its outline. A point behind the camera can also land
    // within the pixels, hence the test of z.
    const Vec3 point = camera->WorldToScreen(Object().Position());
    return point.z > 0 && camera->Pixels().Contains(Vec2(point));
}

void JovPlayerInCamera::UpdateShadowCast() {
    const bool seen = CheckInCamera();
    for (const Ref<Renderer>& renderer : meshRenderers) {
        if (renderer) renderer->castsShadows = seen;
    }
}

} // namespace varno
