/*
 * Reads a file of placed things, sorts them by square and kind into groves, and draws each grove
 * as one merged mesh. OnCreated does the lasting work: it finds the models, then Plant gives each
 * grove its colliders, center and radius, by which Show and Cast skip whole groves. Show picks one
 * shape for the grove, asks FindInTheWay whose leaves block the view, and has Merge build the mesh
 * again when either answer differs or no mesh is left. Things stay in this object's own space;
 * Show and Cast apply ToWorld.
 */
#include "engine/land/Scatter.h"

#include "engine/base/Numbers.h"
#include "engine/land/Shadows.h"
#include "engine/model/Facets.h"
#include "engine/picture/Camera.h"
#include "engine/picture/SceneList.h"
#include "engine/platform/BinaryFile.h"
#include "engine/scene/Templates.h"

#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <array>

namespace engine {

DESCRIBE(Scatter, Renderer) {
    fields("file", &Scatter::file);
    fields("kinds", &Scatter::kinds);
}

glm::mat4 Scatter::Thing::Place() const {
    // A yaw of 64 is a quarter turn, and a scale of 96 makes the thing one and a half times as
    // large. The scale applies first, so it does not shift the position.
    const glm::mat4 turned = glm::rotate(glm::translate(glm::mat4(1), position), yaw / 128.0f * Pi, Up);
    return glm::scale(turned, Vec3(scale / 64.0f));
}

void Scatter::OnCreated() {
    std::vector<Ref<Model>> models;
    for (const std::string& kind : kinds) {
        // templates, models and bare get an entry for every kind, even an unusable one, since a
        // thing's kind is the index into them.
        const Shared<const GameObject>& found = templates.emplace_back(Templates::Find(kind));
        const Ref<Model> model = found ? found->Get<Model>() : nullptr;
        models.push_back(model && model->solids && model->solids->bones.empty() ? model : nullptr);
        std::vector<Solid> firm = models.back() ? models.back()->solids->solids : std::vector<Solid>();
        std::erase_if(firm, [](const Solid& solid) { return !solid.solid; });
        bare.emplace_back(std::move(firm));
        if (found && !models.back()) Faults::Report("'{}' can't be scattered: it needs a model without bones", kind);
    }
    constexpr float side = 100;
    std::map<std::tuple<int32_t, int32_t, uint8_t>, Grove> squares;
    for (const Thing& thing : ReadThings()) {
        if (!models[thing.kind]) continue;
        // The kind is part of the key, so that a grove has a single model and one shape fits all
        // of it.
        Grove& grove = squares[{ToInteger(thing.position.x / side), ToInteger(thing.position.z / side), thing.kind}];
        grove.model = models[thing.kind];
        grove.things.push_back(thing);
    }
    for (auto& [square, grove] : squares) Plant(groves.emplace_back(std::move(grove)));
}

std::vector<Scatter::Thing> Scatter::ReadThings() const {
    std::vector<Thing> things;
    const bool read = ReadBinaryFile(file, [&](ByteReader& bytes) {
        for (auto left = bytes.Read<uint32_t>(); left > 0 && !bytes.Failed(); --left) {
            Thing& thing = things.emplace_back(Vec3{ReadMetres(bytes), ReadMetres(bytes), ReadMetres(bytes)});
            bytes.ReadTo(thing.kind, thing.yaw, thing.scale, thing.brightness);
            // A kind beyond the list would index past the end in OnCreated, and a scale of 0 would
            // leave Place without an inverse for FindInTheWay. One such thing discards the whole
            // file.
            if (thing.kind >= kinds.size() || thing.scale == 0) bytes.Fail();
        }
    });
    if (!read) things.clear();
    return things;
}

void Scatter::Plant(Grove& grove) {
    const Model& model = *grove.model;
    GameObject& object = GameObject::Create(model.Object().Name(), &Object());
    object.SetLayer(model.Object().Layer());
    // Colliders that wake up with their shape are placed only once.
    object.SetActive(false);
    for (const Thing& thing : grove.things) {
        model.AddColliders(object, thing.Place());
        grove.center += thing.position / static_cast<float>(grove.things.size());
    }
    object.SetActive(true);
    // The farthest that the shape gets from its own origin, however it is turned. A reach of 3 at
    // scale 128 adds 6 to the thing's distance from the center.
    const float reach = glm::length(model.solids->center) + model.solids->radius;
    // A second pass, because the center is complete only after the first.
    for (const Thing& thing : grove.things) {
        grove.radius = std::max(grove.radius, glm::distance(thing.position, grove.center) + reach * thing.scale / 64);
    }
}

void Scatter::Show(SceneList& list) {
    const glm::mat4& toWorld = Object().ToWorld();
    for (Grove& grove : groves) {
        const Vec3 center = toWorld * Vec4(grove.center, 1);
        const float distance = glm::distance(center, list.Eye());
        const Shape* shape = grove.model->ShapeAt(list.Seeming(distance - grove.radius / 2));
        if (!shape) {
            grove.mesh = nullptr;
        } else if (list.Sees(center, grove.radius)) {
            std::vector<bool> inTheWay = FindInTheWay(grove, list.Viewer());
            const bool isSame = inTheWay == grove.withoutLeaves && shape == grove.merged;
            if (!isSame || !grove.mesh) {
                grove.merged = shape;
                // Merge reads withoutLeaves, so it has to be stored first.
                grove.withoutLeaves = std::move(inTheWay);
                grove.mesh = std::make_shared<Mesh>(Merge(grove, *shape));
            }
            list.AddFacets(SceneList::Pass::Opaque, grove.mesh, {&toWorld, 1}, distance,
                           grove.model->ShownMaterial().ToLook());
        }
    }
}

void Scatter::Cast(Shadows& shadows) const {
    for (const Grove& grove : groves) {
        if (!grove.model->castsShadows || !shadows.Reach(Object().PointToWorld(grove.center), grove.radius)) continue;
        for (const Thing& thing : grove.things) shadows.Add(*grove.model, Object().ToWorld() * thing.Place());
    }
}

std::vector<bool> Scatter::FindInTheWay(const Grove& grove, const Camera& camera) const {
    constexpr float shareOfTheWay = 0.8f, berth = 1.25f;
    if (!followed) return {};
    const Vec3 eye = Object().PointToLocal(camera.Object().Position());
    // With the followed place 10 away, only the first 8 are tested, so leaves right around it
    // stay.
    const Vec3 way = (Object().PointToLocal(*followed) - eye) * shareOfTheWay;
    const float clearance = glm::length(way);
    if (glm::distance(eye, grove.center) > grove.radius + clearance) return {};
    const Vec3 ahead = Object().DirectionToLocal(camera.Object().Forward()) * clearance;

    const auto isInTheWay = [&](const Thing& thing, const Solid& solid) {
        if (solid.solid) return false;
        // As the ball that it nearly is, and that ball as one of radius 1.
        const glm::mat4 ball =
            glm::scale(glm::translate(thing.Place(), solid.at) * glm::mat4_cast(solid.turn), solid.size / 2.0f * berth);
        const glm::mat4 toBall = glm::inverse(ball);
        const Vec3 from = toBall * Vec4(eye, 1);
        return std::ranges::any_of(std::array{way, ahead}, [&](const Vec3& line) {
            const Vec3 along = toBall * Vec4(line, 0);
            // In this space the ball has radius 1 around the origin. The line's nearest point,
            // held between its two ends, is inside when it is less than 1 away.
            const float nearest = std::clamp(-glm::dot(from, along) / glm::dot(along, along), 0.0f, 1.0f);
            return glm::length(from + along * nearest) < 1;
        });
    };
    const Shape& shape = *grove.model->solids;
    const float reach = clearance + glm::length(shape.center) + shape.radius;
    std::vector<bool> found;
    for (size_t i = 0; i < grove.things.size(); ++i) {
        const Thing& thing = grove.things[i];
        if (glm::distance(eye, thing.position) > reach * std::max(1.0f, thing.scale / 64.0f)) continue;
        if (std::ranges::none_of(shape.solids, [&](const Solid& solid) { return isInTheWay(thing, solid); })) continue;
        // Sized only once something is found, so an empty result means that nothing is in the way,
        // as Merge and the comparison in Show expect.
        found.resize(grove.things.size());
        found[i] = true;
    }
    return found;
}

Mesh Scatter::Merge(const Grove& grove, const Shape& shape) const {
    Mesh mesh;
    for (size_t number = 0; number < grove.things.size(); ++number) {
        const Thing& thing = grove.things[number];
        const bool isBare = !grove.withoutLeaves.empty() && grove.withoutLeaves[number];
        const Mesh& part = *(isBare ? bare[thing.kind] : shape).opaque;
        const glm::mat4 place = thing.Place();
        const auto first = static_cast<uint32_t>(mesh.vertices.size());
        for (Vertex corner : part.vertices) {
            corner.position = place * Vec4(corner.position, 1);
            facets::SetNormal(corner, glm::mat3(place) * facets::NormalOf(corner));
            for (uint8_t& channel : std::span(corner.color).first(3)) {
                // A channel of 200 at brightness 192 would become 300 and is held at 255.
                channel = static_cast<uint8_t>(std::min(channel * thing.brightness / 128, 255));
            }
            mesh.vertices.push_back(corner);
        }
        // The part's indices start at 0, so they move up by what is already there: after 100
        // vertices, index 5 becomes 105.
        for (const uint32_t index : part.triangles) mesh.triangles.push_back(first + index);
    }
    return mesh;
}

} // namespace engine
