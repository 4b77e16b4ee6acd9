/*
 * Keeps a list of the routes that are shown, and finds the nearest by measuring to every waypoint.
 */
#include "battle/bots/PatrolRoute.h"

namespace varno {

DESCRIBE(PatrolRoute, Component) {}

namespace {

std::vector<Ref<PatrolRoute>> shownRoutes;

} // namespace

void PatrolRoute::OnShown() { shownRoutes.push_back(this); }

void PatrolRoute::OnHidden() {
    std::erase_if(shownRoutes, [this](const Ref<PatrolRoute>& each) { return !each || each.Get() == this; });
}

std::vector<Vec3> PatrolRoute::GetRoute() const {
    std::vector<Vec3> route;
    for (const auto& waypoint : Object().Children()) route.push_back(waypoint->Position());
    return route;
}

Ref<PatrolRoute> PatrolRoute::Near(Vec3 place, float within) {
    Ref<PatrolRoute> nearest;
    for (const Ref<PatrolRoute>& each : shownRoutes) {
        for (const Vec3& waypoint : each->GetRoute()) {
            if (glm::distance(place, waypoint) >= within) continue;
            // The limit shrinks with each find: from 50, a waypoint at 30 rules out a later one at
            // 40. A route without children is never chosen, so the result has a waypoint to walk
            // to.
            within = glm::distance(place, waypoint);
            nearest = each;
        }
    }
    return nearest;
}

} // namespace varno
