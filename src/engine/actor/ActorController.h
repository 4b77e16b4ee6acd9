#pragma once

// Lets a figure walk, fall and jump among the colliders. Its object stands at its feet. Moves add up and are carried
// out once a frame, after the animators and before the late callbacks; all that it tells is of that update.
//
//     actor.RelativeMove(Vec3(stick.x, 0, stick.y) * speed * Time::Delta());
//     if (jumps && actor.IsGrounded()) actor.AddImpulse(Up * 4.5f);
//
// It brings its own collider and body, which nothing but itself moves.

#include "engine/base/Delegate.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Clearance.h"

namespace engine {

class CapsuleCollider;
class RigidBody;

class ActorController final : public Component {
public:
    enum Posture : int32_t { Standing = 1, Crouching = 2, InTheAir = 4, Prone = 8, Swimming = 16, Seated = 32 };
    struct Shape {
        // The postures that it is for.
        int32_t mask = 0;
        float radius = 0.35f;
        // From the feet to the top of the head; of one that lies, its length.
        float height = 1.8f;
        bool lies = false;
        static void Describe(Fields<Shape>& fields);
    };
    // The first that has the posture counts, or else the first of all. Unless the template says otherwise, a person's.
    std::vector<Shape> shapes = {
        {Standing | InTheAir}, {Crouching | Seated | Swimming, 0.35f, 1.25f}, {Prone, 0.25f, 1.6f, true}};
    float stepHeight = 0.35f;
    // Degrees.
    float slopeLimit = 50;
    float forceGroundingDistance = 0.4f;
    float mass = 1;
    // For those who swim: how deep the feet hang under the surface, and how quickly they get there.
    static constexpr float DepthAfloat = 1.4f;
    float overlapRadius = DepthAfloat;
    float stepDownSpeed = 6;

    int32_t bodyShapeMask = Standing;
    bool gravity = true;
    // It follows ground that drops away, down stairs and slopes.
    bool forceGrounding = true;
    // It leans with the ground.
    bool orientToGround = false;
    // Unlike the component's switch, this one leaves it solid and lets the notifications go on.
    bool moves = true;
    // Others put it in its place: a seat, or the server.
    bool useTransformPosition = false;
    bool useTransformRotation = false;
    // It goes through what is on these layers.
    uint32_t passedLayers = 0;
    // It is taken along when this moves.
    void SetGroundPlatform(const Ref<GameObject>& to);

    void Move(Vec3 way) { wanted += way; }
    // x is to its right, z ahead.
    void RelativeMove(Vec3 way) { Move(Heading() * way); }
    void AddImpulse(Vec3 impulse) { pending += impulse; }
    // At once, whatever lies between, and with no speed left.
    void SetPosition(Vec3 position);
    // At once. Only the turn around the upright axis counts.
    void SetYaw(Quat rotation);
    void Turn(float degrees) { SetYaw(FromEuler(0, degrees, 0) * Heading()); }

    float Radius() const { return ShapeOf(bodyShapeMask).radius; }
    bool IsGrounded() const { return grounded; }
    Vec3 GroundNormal() const { return groundNormal; }
    float GroundSlope() const { return Angle(groundNormal, Up); }
    Vec3 Velocity() const { return velocity; }
    // What gravity and impulses have built up. On the ground its y is just below 0.
    Vec3 AccumulatedVelocity() const { return accumulated; }
    bool HasPendingImpulse() const { return pending != Vec3(0); }

    // Whether it would be stuck there, in that posture and so much thicker or thinner.
    bool TestOverlap(Vec3 position, Quat rotation, float radiusScale, int32_t mask) const;
    // Straight down. The largest float when there is none.
    float GroundDistance(Vec3 from) const;
    void IgnoreCollision(Collider& other, bool ignored = true);

    // In each update, in this order: those who still turn the body, then the camera that follows it.
    Delegate<> afterUpdate;
    Delegate<> afterUpdateLast;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;
    void OnStep() override;

private:
    static void UpdateAll();
    void Update(float deltaTime);
    Vec3 TakeWay(float deltaTime);
    void Walk(Vec3 way);
    void Lean(float deltaTime);
    void FitCollider();

    Clearance World() const;
    Quat Heading() const;
    const Shape& ShapeOf(int32_t mask) const;
    float StepHeightOf(const Shape& shape) const {
        return std::min(stepHeight, shape.lies ? shape.radius : shape.height / 3);
    }
    Clearance::Capsule CapsuleOf(const Shape& shape, Vec3 ahead) const;

    Ref<CapsuleCollider> collider;
    Ref<RigidBody> body;
    const Shape* fitted = nullptr;
    Ref<GameObject> platform;
    Vec3 platformWasAt;
    Vec3 wasAt;

    Vec3 wanted;
    Vec3 pending;
    Vec3 accumulated;
    Vec3 velocity;
    bool grounded = false;
    Vec3 groundNormal = Up;
    bool listed = false;
};

} // namespace engine
