#pragma once

// What one camera sees of the world, as a plain list in drawing order. Renderers fill it, tests read it, the
// ScenePainter draws it. Smoke, tracers and the like are see-through quads, made anew for every picture:
//
//     void Puff::Show(SceneList& list) {
//         if (list.Sees(place, size)) FillWithPlaces(list.Quads(place, texture));
//     }

#include "engine/picture/Frustum.h"
#include "engine/picture/Material.h"
#include "engine/ui/Mesh.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <chrono>

namespace engine {

class SceneList {
public:
    // In the order in which they are drawn. Paint lies flat on what is opaque; shade darkens both, once however many
    // overlap; the sea gives way to all that is level with it; the sky fills what is left.
    enum class Pass { Opaque, Paint, Sea, Shade, Sky, SeeThrough };
    enum class Blend { Cover, Add };

    struct Piece {
        Pass pass = Pass::Opaque;
        float distance = 0;
        std::shared_ptr<const Mesh> mesh;
        uint32_t version = 0;
        // Facets: where in `places` their object and their bones stand. Quads have none: they stand in the world.
        size_t firstPlace = 0;
        size_t placeCount = 0;
        Look look;
        float share = 1; // of its pixels, see Thinned.h
        Shared<Texture> texture;
        Blend blend = Blend::Cover;
        // Among equals, what was added first is drawn first.
        size_t number = 0;
    };

    // Asks all renderers.
    void Fill(const Camera& through, bool toBeComplete = true);
    // Lets go of what it has listed.
    void Clear();
    std::vector<Piece> pieces;
    std::vector<glm::mat4> places;

    const Camera& Viewer() const { return *camera; }
    Vec3 Eye() const { return eye; }
    bool Sees(Vec3 center, float radius) const { return frustum.Sees(center, radius); }
    // How far away something seems, for the choice of detail: less through a sight, more at a low quality.
    float Seeming(float distance) const { return distance * seeming; }
    // Whether all that is seen is to be at its best. Otherwise a few milliseconds of a picture are for what looks
    // better than what there is, or may soon be seen.
    bool IsComplete() const { return complete; }
    // Does such work, or returns false when it has to wait for the next picture. What must be there at once is done
    // anyhow, and the others wait the longer.
    template<class Work> bool MakeInTime(const Work& work, bool atOnce) {
        if (timeLeft.count() <= 0 && !atOnce) return false;
        const auto begin = std::chrono::steady_clock::now();
        work();
        timeLeft -= std::chrono::steady_clock::now() - begin;
        return true;
    }

    // See Facets.h. One place for the object, then one for each bone.
    void AddFacets(Pass pass, const std::shared_ptr<const Mesh>& mesh, std::span<const glm::mat4> toWorld,
                   float distance, const Look& look = {});
    // An empty mesh, to be filled with places in the world: unlit, seen from both sides, drawn in the order of its
    // triangles. `at` decides what else it covers.
    Mesh& Quads(Vec3 at, const Shared<Texture>& texture = {}, Blend blend = Blend::Cover);
    void AddShadowSpot(Vec3 center, Vec3 normal, float radius, float strength);

private:
    const Camera* camera = nullptr;
    Frustum frustum;
    Vec3 eye{0};
    float seeming = 1;
    float share = 1; // of what is being asked
    bool complete = true;
    std::chrono::duration<double, std::milli> timeLeft{};
    // Used again for every picture.
    std::vector<std::shared_ptr<Mesh>> quads;
    size_t quadsUsed = 0;
    uint32_t fills = 0;
    Mesh* spots = nullptr;
};

} // namespace engine
