// Steps of a script that take pictures of the world:
//
//     show Maps/Barn 10 0 5 90     a template, at a place and with a yaw if they are given
//     look 0 2 -8 0 1 0            from where, at what; without numbers at the template shown last, from its front
#include "core/Engine.h"
#include "engine/model/Model.h"
#include "engine/picture/Camera.h"
#include "engine/play/Script.h"
#include "engine/scene/Templates.h"

namespace varno {
namespace {

Ref<GameObject> shownLast;
Ref<Camera> studioCamera;

Vec3 ReadPlace(Words& words) { return {words.SignedNumber(), words.SignedNumber(), words.SignedNumber()}; }

void ShowTemplate(Words& words) {
    shownLast = Templates::Clone(words.Name());
    if (!words.Empty()) shownLast->SetPosition(ReadPlace(words));
    if (!words.Empty()) shownLast->SetEuler({0, words.SignedNumber(), 0});
}

// Of all its corners, with the bones as they stand.
std::pair<Vec3, Vec3> BoxAround(const GameObject& top) {
    Vec3 lowest(1e9f), highest(-1e9f);
    for (const Ref<Model>& model : top.GetAllBelow<Model>(false)) {
        if (!model->solids) continue;
        for (const Solid& solid : model->solids->solids) {
            for (const Vec3& corner : solid.Corners()) {
                const Vec3 place = model->BoneOf(solid).PointToWorld(corner);
                lowest = glm::min(lowest, place);
                highest = glm::max(highest, place);
            }
        }
    }
    if (lowest.x > highest.x) throw GameError("'" + top.Name() + "' has no model to look at");
    return {lowest, highest};
}

void LookAround(Words& words) {
    if (!studioCamera) {
        studioCamera = &GameObject::Create("StudioCamera").Add<Camera>();
        studioCamera->depth = 1;
    }
    GameObject& camera = studioCamera->Object();
    const bool frames = words.Empty();
    studioCamera->fieldOfView = frames ? 30 : 60;
    studioCamera->nearest = frames ? 0.1f : 0.3f;
    if (!frames) {
        camera.SetPosition(ReadPlace(words));
        return camera.LookAt(ReadPlace(words));
    }
    const auto [lowest, highest] = BoxAround(*shownLast);
    // A weapon has its grip at the origin, and would lie half in the floor.
    const Vec3 lift = Up * std::max(-lowest.y, 0.0f), middle = (lowest + highest) / 2.0f + lift;
    shownLast->Move(lift, false);
    camera.SetPosition(middle + Normalize(Vec3(0.7f, 0.35f, 1)) * glm::distance(lowest, highest) * 1.9f);
    camera.LookAt(middle);
}

[[maybe_unused]] const bool studioStepsAdded = [] {
    Script::AddStep("show", ShowTemplate);
    Script::AddStep("look", LookAround);
    return true;
}();

} // namespace
} // namespace varno
