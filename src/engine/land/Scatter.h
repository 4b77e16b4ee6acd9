#pragma once

// Thousands of trees and rocks that never move, merged by the square that they stand in. Each kind is a template with
// a Model at its top, whose colliders, stand-in and distances hold. The file, little-endian:
//
//     u32 count; each: f32 x, y, z, u8 kind, u8 yaw (256 is a full turn), u8 scale (64 is 1), u8 brightness (128 is 1)

#include "engine/model/Model.h"

#include <optional>

namespace engine {

class Camera;

class Scatter : public Renderer {
public:
    std::string file;
    std::vector<std::string> kinds;

    // What the camera follows. Leaves between them, or as near before its eye, would fill half the picture, so they are
    // left out. What stops people and shots stays: they take cover behind trunks and rocks.
    static inline std::optional<Vec3> followed;

    void OnCreated() override;
    void Show(SceneList& list) override;
    void Cast(Shadows& shadows) const override;

private:
    struct Thing {
        Vec3 position{0};
        uint8_t kind = 0, yaw = 0, scale = 0, brightness = 0;
        glm::mat4 Place() const;
    };
    // All of one kind in one square.
    struct Grove {
        Ref<Model> model;
        std::vector<Thing> things;
        Vec3 center{0};
        float radius = 0;
        // The mesh is made when it is first seen, and anew for the stand-in.
        const Shape* merged = nullptr;
        std::shared_ptr<const Mesh> mesh;
        std::vector<bool> withoutLeaves; // by thing; empty when none is
    };
    std::vector<Thing> ReadThings() const;
    void Plant(Grove& grove);
    std::vector<bool> FindInTheWay(const Grove& grove, const Camera& camera) const;
    Mesh Merge(const Grove& grove, const Shape& shape) const;

    std::vector<Shared<const GameObject>> templates;
    std::vector<Shape> bare; // of each kind, without what one walks through
    std::vector<Grove> groves;
};

} // namespace engine
