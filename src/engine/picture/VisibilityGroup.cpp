/*
 * Lists the enabled groups, tests each one's ball against its camera in UpdateAll, and calls
 * changed when the answer differs from the last. SetEnabled only adds to the list; UpdateAll alone
 * takes groups out, before it walks the list.
 */
#include "engine/picture/VisibilityGroup.h"

#include "engine/object/Objects.h"
#include "engine/picture/Frustum.h"

namespace engine {

namespace {
std::vector<Ref<VisibilityGroup>>& ListedGroups() {
    static auto* groups = new std::vector<Ref<VisibilityGroup>>;
    return *groups;
}
} // namespace

void VisibilityGroup::SetSphere(Vec3 newCenter, float newRadius) {
    center = newCenter;
    radius = newRadius;
}

void VisibilityGroup::SetEnabled(bool on) {
    enabled = on;
    if (!on) visible = false;
    if (on && !std::exchange(listed, true)) ListedGroups().emplace_back(this);
}

void VisibilityGroup::UpdateAll() {
    std::vector<Ref<VisibilityGroup>>& groups = ListedGroups();
    // The assignment also clears listed for a disabled group, so that SetEnabled can list it
    // again.
    std::erase_if(groups,
                  [](const Ref<VisibilityGroup>& group) { return !group || !(group->listed = group->enabled); });
    const Camera* measured = nullptr;
    Frustum frustum;
    // Whoever is told may enable further ones.
    for (size_t i = 0; i < groups.size(); ++i) {
        VisibilityGroup* group = groups[i].Get();
        if (!group || !group->enabled) continue;
        const Camera* camera = group->camera.Get();
        // Groups in a row with the same camera share one frustum.
        if (camera && camera != std::exchange(measured, camera)) frustum = Frustum(*camera);
        const bool seen = camera && camera->Shown() && frustum.Sees(group->center, group->radius);
        // Stored before the call, so that Visible already gives the new answer inside the
        // callback.
        if (seen == std::exchange(group->visible, seen)) continue;
        Objects::Guard(nullptr, "visibility", [&] { group->changed(seen); });
    }
}

} // namespace engine
