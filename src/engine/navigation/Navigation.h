#pragma once

// The ways of a map, for people and for titans. Its object stands at the map's corner with the lowest x and z.
//
//     - { name: Ways, components: [Navigation: { extent: [160, 160], whole: true }] }
//
// An arena is built whole, before its first frame. An island would take minutes: each frame begins one tile, near
// the agents.

#include "engine/navigation/NavMesh.h"
#include "engine/object/Component.h"

#include <array>

namespace engine {

class Navigation final : public Component {
public:
    Vec2 extent{100, 100};
    bool whole = false;

    // None where a scene has no ways.
    static Ref<Navigation> Active();

    enum class Size { Person, Titan };
    NavMesh& MeshFor(Size size);

    void OnShown() override;
    void OnHidden() override;
    void OnFirstFrame() override;
    void OnLateFrame() override;

private:
    std::array<std::unique_ptr<NavMesh>, 2> meshes;
};

} // namespace engine
