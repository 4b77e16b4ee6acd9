/*
 * Hands its points to the ribbon as knots, each with its share of the way from 0 to 1.
 */
#include "engine/particles/LineRenderer.h"

namespace engine {

DESCRIBE(LineRenderer, Ribbon) {
    fields("points", &LineRenderer::points);
    fields("inWorld", &LineRenderer::inWorld);
}

void LineRenderer::Show(SceneList& list) {
    if (points.size() < 2) return;
    std::vector<Knot>& knots = NoKnots();
    for (const Vec3& point : points) {
        // Goes by count, not length: three points get 0, 0.5 and 1.
        const float along = static_cast<float>(knots.size()) / static_cast<float>(points.size() - 1);
        knots.push_back({inWorld ? point : Object().PointToWorld(point), along});
    }
    ShowKnots(list, knots);
}

} // namespace engine
