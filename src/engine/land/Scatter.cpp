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

namespace engine {

DESCRIBE(Scatter, Renderer) {
    fields("file", &Scatter::file);
    fields("kinds", &Scatter::kinds);
}

glm::mat4 Scatter::Thing::Place() const {
    const glm::mat4 turned = glm::rotate(glm::translate(glm::mat4(1), position), yaw / 128.0f * Pi, Up);
    return glm::scale(turned, Vec3(scale / 64.0f));
}

void Scatter::OnCreated() {
    std::vector<Ref<Model>> models;
    for (const std::string& kind : kinds) {
        const Shared<const GameObject>& found = templates.emplace_back(Templates::Find(kind));
        const Ref<Model> model = found ? found->Get<Model>() : nullptr;
        models.push_back(model && model->solids && model->solids->bones.empty() ? model : nullptr);
        if (found && !models.back()) Faults::Report("'{}' can't be scattered: it needs a model without bones", kind);
    }
    constexpr float side = 100;
    std::map<std::tuple<int32_t, int32_t, uint8_t>, Grove> squares;
    for (const Thing& thing : ReadThings()) {
        if (!models[thing.kind]) continue;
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
    const float reach = glm::length(model.solids->center) + model.solids->radius;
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
            const bool isSame = inTheWay == grove.leftOut && shape == grove.merged;
            if (!isSame || !grove.mesh) {
                grove.merged = shape;
                grove.leftOut = std::move(inTheWay);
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

// Empty when none is.
std::vector<bool> Scatter::FindInTheWay(const Grove& grove, const Camera& camera) const {
    const Shape& solids = *grove.model->solids;
    // What stops people and shots must be seen: they take cover behind trunks and rocks.
    if (std::ranges::any_of(solids.solids, &Solid::solid)) return {};
    const Vec3 eye = Object().PointToLocal(camera.Object().Position());
    if (clearance <= 0 || glm::distance(eye, grove.center) > grove.radius + clearance) return {};
    const Vec3 forward = Object().DirectionToLocal(camera.Object().Forward());
    std::vector<bool> inTheWay;
    for (const Thing& thing : grove.things) {
        const Vec3 middle = thing.Place() * Vec4(solids.center, 1);
        const Vec3 nearest = eye + forward * std::clamp(glm::dot(middle - eye, forward), 0.0f, clearance);
        inTheWay.push_back(glm::distance(middle, nearest) < solids.radius * static_cast<float>(thing.scale) / 64);
    }
    return std::ranges::count(inTheWay, true) > 0 ? inTheWay : std::vector<bool>();
}

Mesh Scatter::Merge(const Grove& grove, const Shape& shape) {
    Mesh mesh;
    for (size_t number = 0; number < grove.things.size(); ++number) {
        if (!grove.leftOut.empty() && grove.leftOut[number]) continue;
        const Thing& thing = grove.things[number];
        const glm::mat4 place = thing.Place();
        const auto first = static_cast<uint32_t>(mesh.vertices.size());
        for (Vertex corner : shape.opaque->vertices) {
            corner.position = place * Vec4(corner.position, 1);
            facets::SetNormal(corner, glm::mat3(place) * facets::NormalOf(corner));
            for (uint8_t& channel : std::span(corner.color).first(3)) {
                channel = static_cast<uint8_t>(std::min(channel * thing.brightness / 128, 255));
            }
            mesh.vertices.push_back(corner);
        }
        for (const uint32_t index : shape.opaque->triangles) mesh.triangles.push_back(first + index);
    }
    return mesh;
}

} // namespace engine
