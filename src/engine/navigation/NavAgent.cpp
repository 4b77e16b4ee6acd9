#include "engine/navigation/NavAgent.h"

#include "engine/actor/ActorController.h"
#include "engine/base/Faults.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

namespace engine {

DESCRIBE(NavAgent, Component) {
    fields("size", &NavAgent::size);
    fields("speed", &NavAgent::speed);
    fields("turnSpeed", &NavAgent::turnSpeed);
}

void NavAgent::OnShown() {
    actor = Object().Get<ActorController>();
    if (!actor) return Faults::Report("the agent '{}' has no actor controller to walk with", Object().Name());
    actor->passedLayers |= NavMesh::DoorLayers();
}

void NavAgent::OnHidden() {
    if (actor) actor->passedLayers &= ~NavMesh::DoorLayers();
    Stop();
}

NavMesh* NavAgent::Ways() const {
    const Ref<Navigation> navigation = Navigation::Active();
    return navigation ? &navigation->MeshFor(size) : nullptr;
}

std::optional<Vec3> NavAgent::NearestPoint(Vec3 to, float within) const {
    return Ways() ? Ways()->NearestPoint(to, within) : std::nullopt;
}

std::optional<Vec3> NavAgent::RandomPoint(Vec3 around, float within) const {
    return Ways() ? Ways()->RandomPoint(around, within) : std::nullopt;
}

void NavAgent::SetDestination(Vec3 place) {
    if (!destination || glm::distance(place, plannedTo) > 1) planIn = 0;
    destination = place;
}

void NavAgent::Stop() {
    destination.reset();
    heldUp = swerving = 0;
}

void NavAgent::OnFrame() {
    NavMesh* ways = Ways();
    const float deltaTime = Time::Delta();
    if (!ways || !actor || deltaTime <= 0) return;
    ways->WantAround(Object().Position());
    if (!destination) return;

    planIn -= deltaTime;
    if (planIn <= 0) Plan(*ways);
    const Vec3 stride = NextStride(std::max(speed, 0.0f) * deltaTime);
    if (stride != Vec3(0)) {
        actor->Move(AroundOthers(stride, deltaTime));
        actor->SetYaw(RotateTowards(Object().Rotation(), LookRotation(stride), turnSpeed * deltaTime));
    } else if (nextCorner == corners.size() && (way == NavMesh::Way::Whole || way == NavMesh::Way::Nearest)) {
        Stop();
    }
}

// Again and again: it is pushed off its way, and new tiles show better ones.
void NavAgent::Plan(const NavMesh& ways) {
    plannedTo = *destination;
    way = ways.FindWay(Object().Position(), plannedTo, corners, swims);
    nextCorner = 0;
    // The tile under its feet comes within a few frames.
    const float patience = way == NavMesh::Way::Whole ? 3 : way == NavMesh::Way::None ? 0.2f : 1;
    // Uneven, so that a crowd does not plan in one frame.
    planIn = Random::Shared().Float(0.4f, 0.6f) * patience;
}

Vec3 NavAgent::NextStride(float length) {
    // A corner may lie a little nearer to its wall than the actor gets.
    const float nearEnough = actor->Radius() / 3;
    for (; nextCorner < corners.size(); ++nextCorner) {
        const Vec3 ahead = ProjectOnPlane(corners[nextCorner] - Object().Position(), Up);
        if (glm::length(ahead) > nearEnough) return ClampLength(ahead, length);
    }
    return {};
}

// The ways know nothing of other actors or of cars. Who is held up steps aside for a moment.
Vec3 NavAgent::AroundOthers(Vec3 stride, float deltaTime) {
    constexpr float patience = 0.25f;
    if (swerving > 0) {
        swerving -= deltaTime;
        planIn = swerving;
        return FromEuler(0, swerveDegrees, 0) * stride;
    }
    const bool getsOn = glm::dot(actor->Velocity() * deltaTime, stride) > 0.25f * glm::dot(stride, stride);
    heldUp = getsOn ? 0 : heldUp + deltaTime;
    if (heldUp > patience) {
        heldUp = 0;
        swerving = Random::Shared().Float(0.2f, 0.8f);
        // Mostly to the right, so that two who meet pass each other.
        swerveDegrees = Random::Shared().Float() < 0.75f ? 85 : -85;
    }
    return stride;
}

} // namespace engine
