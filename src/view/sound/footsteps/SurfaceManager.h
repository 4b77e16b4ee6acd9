#pragma once

// What the ground of a map sounds like. The map's loader brings it along (the template FootstepDatabase). The packer
// (tools/pack/Surfaces.h) sees to it that no surface is without a sound.

#include "core/MonoSingleton.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioClip.h"

#include <map>

namespace varno {

class SurfaceManager final : public MonoSingleton<SurfaceManager> {
public:
    struct SurfaceDefinition {
        std::string name;
        std::vector<std::string> footsteps;
        static void Describe(Fields<SurfaceDefinition>& fields);
    };
    struct RegisteredMaterial {
        std::string textureName; // of the terrain
        std::string surface;
        static void Describe(Fields<RegisteredMaterial>& fields);
    };

    std::vector<SurfaceDefinition> definedSurfaces;
    std::vector<RegisteredMaterial> registeredTextures;
    std::string builtSurface; // of all that is not terrain: floors, roofs, stairs

    // Never the same twice in a row, if the surface has several. None where the ground is unknown.
    Shared<AudioClip> GetFootstep(const Collider& groundCollider, Vec3 worldPosition);

private:
    void Init() override;
    std::string_view SurfaceAt(const Collider& ground, Vec3 position) const;

    // By the name of the surface. The first was heard last.
    std::map<std::string, std::vector<Shared<AudioClip>>, std::less<>> clips;
};

} // namespace varno
