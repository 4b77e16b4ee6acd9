/*
 * Answers with the strength of the Bloom beside a camera, or 0 where it is missing or disabled.
 */
#include "engine/picture/Bloom.h"

#include "engine/picture/Camera.h"

namespace engine {

DESCRIBE(Bloom, Component) { fields("strength", &Bloom::strength); }

float Bloom::Of(const Camera& camera) {
    const Ref<Bloom> bloom = camera.Object().Get<Bloom>();
    return bloom && bloom->Enabled() ? bloom->strength : 0;
}

} // namespace engine
