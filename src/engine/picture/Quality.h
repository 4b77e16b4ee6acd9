#pragma once

// How fine the picture is to be.

#include <cstdint>

namespace engine {

struct Quality {
    // Below 1, stand-ins take over and things vanish nearer to the camera.
    float lodBias = 1;
    // Only kept: the world has no textures, and a corner hangs on one bone.
    bool anisotropicFiltering = true;
    int32_t boneWeights = 4;
    int32_t textureLimit = 0;
};

inline Quality& TheQuality() {
    static Quality quality;
    return quality;
}

} // namespace engine
