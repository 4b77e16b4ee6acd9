#pragma once

// Thousands of trees and rocks that never move, merged by the square that they stand in. Each kind is a template with
// a Model at its top, whose colliders, stand-in and distances hold. The file, little-endian:
//
//     u32 count; each: f32 x, y, z, u8 kind, u8 yaw (256 is a full turn), u8 scale (64 is 1), u8 brightness (128 is 1)

#include "engine/model/Model.h"

namespace engine {

class Camera;

class Scatter : public Renderer {
public:
    std::string file;
    std::vector<std::string> kinds;

    // So far ahead of the camera nothing that one walks through may stand before its eye: a bush there would fill half
    // the picture.
    static inline float clearance = 0;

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
        std::vector<bool> leftOut; // of the mesh, by thing
    };
    std::vector<Thing> ReadThings() const;
    void Plant(Grove& grove);
    std::vector<bool> FindInTheWay(const Grove& grove, const Camera& camera) const;
    static Mesh Merge(const Grove& grove, const Shape& shape);

    std::vector<Shared<const GameObject>> templates;
    std::vector<Grove> groves;
};

} // namespace engine
