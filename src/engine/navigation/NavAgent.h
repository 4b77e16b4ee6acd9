#pragma once

// Walks the ActorController of its object to a place, along the ways of the map's Navigation.
//
//     agent.speed = runSpeed;
//     agent.SetDestination(enemy.Position());
//     if (agent.Arrived()) agent.SetDestination(agent.RandomPoint(post, 10).value_or(post));
//
// While it is on, its actor goes through the leaves of doors. Bots open them, but must not stand before one meanwhile.

#include "engine/navigation/Navigation.h"

namespace engine {

class ActorController;

class NavAgent final : public Component {
public:
    Navigation::Size size = Navigation::Size::Person;
    float speed = 4;
    // Degrees a second towards where it goes. 0 for one who looks elsewhere, and is turned by others.
    float turnSpeed = 540;
    // Its ways may lead through deep water. One who can't, or shouldn't, gets out of it.
    bool swims = false;

    // It goes as near as it can. Cheap enough for every frame.
    void SetDestination(Vec3 place);
    void Stop();
    // At the end of its way, or stopped.
    bool Arrived() const { return !destination; }

    // On a large map only the surroundings of agents are known.
    std::optional<Vec3> NearestPoint(Vec3 to, float within) const;
    // One that can be walked to from there.
    std::optional<Vec3> RandomPoint(Vec3 around, float within) const;

    void OnShown() override;
    void OnHidden() override;
    void OnFrame() override;

private:
    NavMesh* Ways() const;
    void Plan(const NavMesh& ways);
    // Level, and as long as this frame allows.
    Vec3 NextStride(float length);
    Vec3 AroundOthers(Vec3 stride, float deltaTime);

    Ref<ActorController> actor;
    std::optional<Vec3> destination;

    NavMesh::Way way = NavMesh::Way::None;
    std::vector<Vec3> corners;
    size_t nextCorner = 0;
    Vec3 plannedTo{};
    float planIn = 0;

    // Seconds.
    float heldUp = 0, swerving = 0;
    float swerveDegrees = 0;
};

} // namespace engine
