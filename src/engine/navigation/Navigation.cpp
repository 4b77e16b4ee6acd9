#include "engine/navigation/Navigation.h"

#include "engine/actor/ActorController.h"
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace engine {

DESCRIBE(Navigation, Component) {
    fields("extent", &Navigation::extent);
    fields("whole", &Navigation::whole);
}

namespace {

// As their actor controllers are, but a step lower: heights are rounded.
constexpr std::array<NavMesh::Size, 2> walkerSizes{{
    {.radius = 0.35f,
     .height = 1.8f,
     .stepHeight = 0.3f,
     .cellsAlongTile = 136,
     .depthAfloat = ActorController::DepthAfloat},
    {.radius = 1.7f, .height = 6.6f, .stepHeight = 0.8f, .cellsAlongTile = 56},
}};

Navigation* shownNavigation = nullptr;

} // namespace

Ref<Navigation> Navigation::Active() { return shownNavigation; }

void Navigation::OnShown() { shownNavigation = this; }

void Navigation::OnHidden() {
    if (shownNavigation == this) shownNavigation = nullptr;
}

NavMesh& Navigation::MeshFor(Size size) {
    const auto index = static_cast<size_t>(size);
    std::unique_ptr<NavMesh>& mesh = meshes.at(index);
    if (!mesh) {
        const Vec3 corner = Object().Position();
        mesh = std::make_unique<NavMesh>(walkerSizes.at(index), Vec2(corner.x, corner.z), extent);
    }
    return *mesh;
}

// By now all colliders of the scene stand.
void Navigation::OnFirstFrame() {
    // Even an empty mesh takes a while to make, and the first bot must not wait for it.
    for (const Size size : {Size::Person, Size::Titan}) {
        NavMesh& mesh = MeshFor(size);
        if (whole) mesh.BuildAll();
    }
}

void Navigation::OnLateFrame() {
    for (const std::unique_ptr<NavMesh>& mesh : meshes) {
        if (!mesh) continue;
        mesh->AddFinished();
        mesh->DropUnwanted();
    }
    // The sizes take turns at being asked first.
    const auto first = static_cast<size_t>(Time::FrameCount());
    for (size_t i = 0; i < meshes.size(); ++i) {
        const std::unique_ptr<NavMesh>& mesh = meshes[(first + i) % meshes.size()];
        if (mesh && mesh->BeginWanted()) return;
    }
}

} // namespace engine
