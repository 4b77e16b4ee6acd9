#pragma once

// How the zone's wall looks: an upright, see-through ring that thins out towards the sky. Lines rise on it nearby,
// since a plain veil does not tell how far away it is.

#include "core/Engine.h"
#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"

namespace engine {
struct Mesh;
}

namespace varno {

class DamageAreaEffect final : public engine::Renderer {
public:
    // In the object's own measures.
    static constexpr float ownRadius = 8;

    engine::Paint veil, lines;
    // Above the object, in its own measures: where it begins to thin out, and where it ends.
    Vec2 heights{1, 3};

    void Show(engine::SceneList& list) override;

private:
    // Between two places at its foot.
    void ShowVeil(engine::SceneList& list, engine::Mesh& mesh, Vec3 left, Vec3 right) const;
    void ShowLines(engine::SceneList& list, engine::Mesh& mesh, Vec3 left, Vec3 right) const;
};

} // namespace varno
