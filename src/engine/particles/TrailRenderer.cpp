/*
 * Notes from time to time where the object was, and draws a band from its present place back
 * through these steps to where it was `time` seconds ago.
 */
#include "engine/particles/TrailRenderer.h"

#include "engine/time/Time.h"

namespace engine {

DESCRIBE(TrailRenderer, Ribbon) { fields("time", &TrailRenderer::time); }

void TrailRenderer::OnHidden() {
    Ribbon::OnHidden();
    Clear();
}

void TrailRenderer::OnLateFrame() {
    const double now = Time::ExactNow();
    // One that is too old stays: the trail ends somewhere on the way to it.
    while (steps.size() > 1 && steps[1].at <= now - time) steps.erase(steps.begin());
    // This spacing keeps the steps within the reserved room: with a `time` of 0.5, a new one waits
    // for more than 1/60 second.
    if (steps.empty() || now - steps.back().at > time / (mostSteps - 2)) steps.push_back({Object().Position(), now});
}

void TrailRenderer::Show(SceneList& list) {
    if (time <= 0) return;
    std::vector<Knot>& knots = NoKnots();
    knots.push_back({Object().Position(), 0});
    for (auto step = steps.rbegin(); step != steps.rend(); ++step) {
        const Knot last = knots.back();
        const auto along = static_cast<float>((Time::ExactNow() - step->at) / time);
        // A step older than `time` is pulled in to where the trail ends: between 0.9 and 1.1 that
        // is halfway.
        const Vec3 place = along > 1 ? Lerp(last.place, step->place, InverseLerp(last.along, along, 1)) : step->place;
        if (glm::distance(place, last.place) > 0.01f) knots.push_back({place, along});
    }
    ShowKnots(list, knots);
}

} // namespace engine
