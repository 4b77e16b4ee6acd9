/*
 * Chooses a footstep clip for a point on the ground. Init loads the clips of each surface into a
 * map by name; GetFootstep then asks SurfaceAt for the name and draws from that list. Terrain is
 * judged by its strongest texture at the point, looked up in registeredTextures, while any other
 * collider counts as builtSurface.
 */
#include "view/sound/footsteps/SurfaceManager.h"

#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/time/Random.h"

#include <algorithm>

namespace varno {

DESCRIBE(SurfaceManager, Component) {
    fields("definedSurfaces", &SurfaceManager::definedSurfaces);
    fields("registeredTextures", &SurfaceManager::registeredTextures);
    fields("builtSurface", &SurfaceManager::builtSurface);
}

void SurfaceManager::SurfaceDefinition::Describe(Fields<SurfaceDefinition>& fields) {
    fields("name", &SurfaceDefinition::name);
    fields("footsteps", &SurfaceDefinition::footsteps);
}

void SurfaceManager::RegisteredMaterial::Describe(Fields<RegisteredMaterial>& fields) {
    fields("textureName", &RegisteredMaterial::textureName);
    fields("surface", &RegisteredMaterial::surface);
}

namespace {

std::string_view MainTextureAt(const TerrainCollider& terrain, Vec3 position) {
    const Vec3 inside = position - terrain.Origin();
    // Turns a share of the terrain's width into a cell index. With 64 cells, 0.5 gives 32; a share
    // of 1 would give 64, one past the end, so it is held at 63. Points outside the terrain fall
    // to its border cells.
    const auto cell = [](float share, int32_t count) {
        return std::min(static_cast<int32_t>(Clamp01(share) * static_cast<float>(count)), count - 1);
    };
    const std::span<const float> weights =
        terrain.TextureWeights(cell(inside.x / terrain.extent.x, terrain.textureColumns),
                               cell(inside.z / terrain.extent.y, terrain.textureRows));
    // The first of equal weights wins. The test against the size guards the name list in case it
    // is shorter than the weights.
    const auto heaviest = static_cast<size_t>(std::ranges::max_element(weights) - weights.begin());
    return heaviest < terrain.textures.size() ? terrain.textures[heaviest] : std::string_view();
}

} // namespace

void SurfaceManager::Init() {
    for (const SurfaceDefinition& surface : definedSurfaces) {
        // Definitions that share a name add their clips to one list.
        auto& loaded = clips[surface.name];
        for (const std::string& path : surface.footsteps)
            loaded.push_back(ResourceManager::instance().GetAudioClip(path));
    }
}

Shared<AudioClip> SurfaceManager::GetFootstep(const Collider& groundCollider, Vec3 worldPosition) {
    const auto surface = clips.find(SurfaceAt(groundCollider, worldPosition));
    if (surface == clips.end() || surface->second.empty()) return {};
    std::vector<Shared<AudioClip>>& steps = surface->second;
    // Swaps a random later clip to the front, so the one just played cannot be drawn next. From a,
    // b, c a draw of 2 gives c, b, a and plays c; the next draw is between b and a. Hence the
    // order of the list changes with each call.
    if (steps.size() > 1) std::swap(steps[0], steps[Random::Shared().Int(1, static_cast<int32_t>(steps.size()))]);
    return steps[0];
}

std::string_view SurfaceManager::SurfaceAt(const Collider& ground, Vec3 position) const {
    const auto* terrain = dynamic_cast<const TerrainCollider*>(&ground);
    if (!terrain) return builtSurface;
    // The texture name must match exactly. A texture that is not registered is logged and has no
    // sound.
    const auto found =
        std::ranges::find(registeredTextures, MainTextureAt(*terrain, position), &RegisteredMaterial::textureName);
    if (found != registeredTextures.end()) return found->surface;
    Log::Info("Can't Get Sound Surface Index: {}", ground.Object().Name());
    return {};
}

} // namespace varno
