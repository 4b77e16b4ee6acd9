#pragma once

// What the ground of a map sounds like. The map's loader brings it along (the template FootstepDatabase).

#include "core/MonoSingleton.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioClip.h"

namespace varno {

class SurfaceManager final : public MonoSingleton<SurfaceManager> {
public:
    struct SurfaceDefinition {
        std::vector<std::string> footsteps;
        static void Describe(Fields<SurfaceDefinition>& fields);
    };
    struct RegisteredMaterial {
        std::string textureName; // of the terrain
        int32_t surfaceIndex = 0;
        static void Describe(Fields<RegisteredMaterial>& fields);
    };
    // The surface of all that is not terrain: floors, roofs, stairs.
    static constexpr int32_t builtSurface = 1;

    std::vector<SurfaceDefinition> definedSurfaces;
    std::vector<RegisteredMaterial> registeredTextures;

    // Never the same twice in a row, if the surface has several. None where the ground is unknown.
    Shared<AudioClip> GetFootstep(const Collider& groundCollider, Vec3 worldPosition);

private:
    void Init() override;
    int32_t GetSurfaceIndex(const Collider& ground, Vec3 position) const;

    // By surface. The first was heard last.
    std::vector<std::vector<Shared<AudioClip>>> clips;
};

} // namespace varno
