/*
 * Asks each renderer on the camera's layers to add its pieces, then sorts them into drawing order.
 * What Fill() sets first, such as the eye, the share and the time left, is what renderers and the
 * Add methods rely on during Show(). Meshes for quads are kept from one picture to the next and
 * handed out again after Clear().
 */
#include "engine/picture/SceneList.h"

#include "engine/object/Objects.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Quality.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Thinned.h"

#include <algorithm>

namespace engine {

void SceneList::Fill(const Camera& through, bool toBeComplete) {
    Clear();
    complete = toBeComplete;
    timeLeft = std::chrono::milliseconds(2);
    // Becomes the version of all quads, which tells new contents from old ones in a mesh that is
    // used again.
    ++fills;
    camera = &through;
    frustum = Frustum(through);
    eye = through.Object().Position();
    // With a view of 10 degrees and a lodBias of 0.5 this is 0.2 / 0.5 = 0.4: what is 100 away
    // seems 40 away. Without perspective everything seems to be at 0.
    seeming = (through.orthographic ? 0 : std::min(through.fieldOfView / 50, 1.0f)) / TheQuality().lodBias;
    for (Renderer* renderer : Renderer::All()) {
        if (!(through.layerMask >> renderer->Object().Layer() & 1)) continue;
        share = Thinned::ShareOf(renderer->Object());
        Objects::Guard(renderer, "Show", [&] { renderer->Show(*this); });
    }
    // Near things first, so that what they hide is not painted; what shows others through it comes after them.
    std::ranges::sort(pieces, {}, [](const Piece& piece) {
        return std::tuple(piece.pass, piece.pass == Pass::SeeThrough ? -piece.distance : piece.distance, piece.number);
    });
}

void SceneList::Clear() {
    pieces.clear();
    places.clear();
    quadsUsed = 0;
    // Its mesh may be handed to someone else next time.
    spots = nullptr;
}

void SceneList::AddFacets(Pass pass, const std::shared_ptr<const Mesh>& mesh, std::span<const glm::mat4> toWorld,
                          float distance, const Look& look) {
    // A distance that is not a number would break the order that sorting needs.
    if (!mesh || mesh->triangles.empty() || std::isnan(distance)) return;
    pieces.push_back({.pass = pass,
                      .distance = distance,
                      .mesh = mesh,
                      .firstPlace = places.size(),
                      .placeCount = toWorld.size(),
                      .look = look,
                      .share = share,
                      .number = pieces.size()});
    places.insert(places.end(), toWorld.begin(), toWorld.end());
}

Mesh& SceneList::Quads(Vec3 at, const Shared<Texture>& texture, Blend blend) {
    if (quadsUsed == quads.size()) quads.push_back(std::make_shared<Mesh>());
    // The meshes stand on the heap, so references to them, `spots` among them, outlast the growth
    // of the vector.
    const std::shared_ptr<Mesh>& mesh = quads[quadsUsed++];
    mesh->Clear();
    pieces.push_back({.pass = Pass::SeeThrough,
                      .distance = std::fmin(glm::distance(at, eye), 1e9f),
                      .mesh = mesh,
                      .version = fills,
                      .texture = texture,
                      .blend = blend,
                      .number = pieces.size()});
    return *mesh;
}

void SceneList::AddShadowSpot(Vec3 center, Vec3 normal, float radius, float strength) {
    // All spots are one piece, behind whatever else is see-through.
    if (!spots) spots = &Quads(Vec3(1e9f));
    constexpr uint32_t sides = 10;
    const auto dark = ToBytes({0.05f, 0.07f, 0.14f, 0.38f * strength}), clear = ToBytes({0.05f, 0.07f, 0.14f, 0});
    const Quat tilt = FromToRotation(Up, normal);
    const auto first = static_cast<uint32_t>(spots->vertices.size());
    // Lifted a little, or it would flicker against the ground.
    center += normal * 0.04f;
    for (uint32_t i = 0; i < sides; ++i) {
        const float angle = static_cast<float>(i) / sides * 2 * Pi;
        const Vec3 out = tilt * Vec3(std::sin(angle), 0, std::cos(angle)) * radius;
        // Two corners for each side: dark at 0.7 of the radius, clear at 1.2, so the edge fades
        // between them.
        spots->vertices.insert(spots->vertices.end(), {{.position = center + out * 0.7f, .color = dark},
                                                       {.position = center + out * 1.2f, .color = clear}});
        // The last side closes the ring: for i = 9, `next` is `first` again.
        const uint32_t here = first + 2 * i, next = first + 2 * ((i + 1) % sides);
        spots->triangles.insert(spots->triangles.end(), {here, here + 1, next + 1, next + 1, next, here});
        // A fan from the first corner fills the middle. Sides 0 and 9 touch that corner, so 8
        // triangles do for 10 sides.
        if (i > 0 && i + 1 < sides) spots->triangles.insert(spots->triangles.end(), {first, here, next});
    }
}

} // namespace engine
