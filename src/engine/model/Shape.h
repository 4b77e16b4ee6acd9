#pragma once

// A list of solids, merged into meshes once when its template is read. All copies of the template share it.

#include "engine/base/Shared.h"
#include "engine/model/Solid.h"
#include "engine/ui/Mesh.h"

namespace engine {

struct Shape {
    explicit Shape(std::vector<Solid> all);

    // The mirrored ones too.
    std::vector<Solid> solids;
    // Bone 1 of the meshes is the first.
    std::vector<std::string> bones;
    std::shared_ptr<const Mesh> opaque, seeThrough;
    // A ball around all corners, as if no bone had a place of its own.
    Vec3 center{0};
    float radius = 0;

private:
    int32_t MarksOf(const Solid& solid);
    void Measure();
};

template<> struct FieldValue<Shared<const Shape>> : PlainValue<Shared<const Shape>> {
    static void Read(const Value& from, Shared<const Shape>& to, References&);
};

} // namespace engine
