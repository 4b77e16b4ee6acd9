/*
 * Picks a posture from water and keys, moves the actor by it, then drives the footsteps, animator
 * and camera. The order in OnFrame matters: Go, Tread and Show read the posture that ChoosePosture
 * leaves, and Show reads the air time that Tread has just counted.
 */
#include "samples/src/island/Rambler.h"

#include "engine/land/Water.h"
#include "engine/platform/NamedInput.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(Rambler, Component) { fields("camera", &Rambler::camera); }

namespace {

struct Gait {
    ActorController::Posture shape;
    float speed, eyes;
    std::string_view still, moving;
};
// Indexed by the number of a Posture, so the rows must keep the order of that enum.
constexpr Gait gaits[] = {
    {ActorController::Standing, 2.4f, 1.6f, "Standing", "Walking"},
    {ActorController::Crouching, 1.6f, 1.1f, "Crouching", "Sneaking"},
    {ActorController::Prone, 0.8f, 0.6f, "Lying", "Crawling"},
    {ActorController::Swimming, 2.2f, 1.8f, "Treading water", "Swimming"},
};
constexpr float runningSpeed = 6.2f, jumpingSpeed = 4.5f;

} // namespace

std::string_view Rambler::Doing() const {
    if (inTheAir > 0) return "In the air";
    if (runs) return "Running";
    const Gait& gait = gaits[int32_t(posture)];
    return glm::length(velocity) > 0.2f ? gait.moving : gait.still;
}

void Rambler::OnCreated() {
    actor = Object().Get<ActorController>();
    animator = Object().Get<Animator>();
    feet = Object().Get<AudioSource>();
}

void Rambler::OnShown() {
    // The figure may have been elsewhere while this was switched off, so no old posture or speed
    // is carried on.
    posture = Posture::Standing;
    velocity = {};
}

void Rambler::OnFrame() {
    ChoosePosture();
    Go();
    Tread();
    Show();
}

void Rambler::ChoosePosture() {
    if (const std::optional<float> floating = FloatingHeight()) {
        posture = Posture::Swimming;
        // Goes only a share of the way to the floating height. The clamp keeps a long frame from
        // overshooting it.
        return actor->Move(Up * (*floating - Object().Position().y) * Clamp01(actor->stepDownSpeed * Time::Delta()));
    }
    if (posture == Posture::Swimming) posture = Posture::Standing;
    if (!actor->IsGrounded()) return;
    if (NamedInput::WentDown("Crouch")) Take(posture == Posture::Crouching ? Posture::Standing : Posture::Crouching);
    if (NamedInput::WentDown("Grovel")) Take(posture == Posture::Lying ? Posture::Standing : Posture::Lying);
    if (!NamedInput::WentDown("Jump")) return;
    // From a crouch or from lying, the jump key only stands the figure up. A second press leaps.
    if (posture != Posture::Standing) return Take(Posture::Standing);
    actor->AddImpulse(Up * jumpingSpeed);
}

void Rambler::Take(Posture wanted) {
    // Where the wanted shape would overlap something the old posture stays, as under a low
    // ceiling.
    if (!actor->TestOverlap(Object().Position(), Object().Rotation(), 0.9f, gaits[int32_t(wanted)].shape))
        posture = wanted;
}

// Of the feet, when it is in water too deep to stand in.
std::optional<float> Rambler::FloatingHeight() const {
    const Ref<Water> sea = Water::Active();
    if (!sea) return {};
    const Vec3 place = Object().Position();
    const float height = sea->Object().Position().y - actor->overlapRadius;
    // With the sea at 10 and a radius of 0.4 the height is 9.6: feet below 9.65 float over ground
    // at 9, but not over ground at 9.7.
    const bool floats = place.y < height + 0.05f && place.y - actor->GroundDistance(place) < height;
    return floats ? std::optional(height) : std::nullopt;
}

void Rambler::Go() {
    const Vec3 keys(NamedInput::Axis("Horizontal"), 0, NamedInput::Axis("Vertical"));
    const Vec3 way = FromEuler(0, camera->yaw, 0) * Normalize(keys);
    runs = posture == Posture::Standing && way != Vec3(0) && NamedInput::Held("Sprint");
    // At 30 a second, a run of 6.2 is reached from rest in about 0.2 s.
    velocity = MoveTowards(velocity, way * (runs ? runningSpeed : gaits[int32_t(posture)].speed), 30 * Time::Delta());

    actor->bodyShapeMask = gaits[int32_t(posture)].shape;
    actor->gravity = actor->forceGrounding = posture != Posture::Swimming;
    actor->orientToGround = posture == Posture::Lying;
    actor->Move(velocity * Time::Delta());
    if (way == Vec3(0)) return;
    // Covers Lying and Swimming, which come last in the enum. Tread compares in the same way.
    const float degreesPerSecond = posture >= Posture::Lying ? 200 : 720;
    const float missing = SignedAngle(ProjectOnPlane(Object().Forward(), Up), way, Up);
    actor->Turn(MoveTowards(0, missing, degreesPerSecond * Time::Delta()));
}

void Rambler::Tread() {
    const bool flies = !actor->IsGrounded() && posture != Posture::Swimming;
    // Must be asked before the next line sets the air time back to 0. Falls of up to 0.3 s make no
    // landing sound.
    const bool lands = !flies && inTheAir > 0.3f;
    inTheAir = flies ? inTheAir + Time::Delta() : 0;
    if (flies || posture >= Posture::Lying) return;
    // Counts the way covered, not time: walking at 2.4 m/s, 0.675 m makes a step about every 0.28
    // s.
    sinceStep += glm::length(actor->Velocity()) * Time::Delta();
    // Half a stride of its clip.
    if (!lands && sinceStep < (runs ? 1.8f : 0.675f)) return;
    sinceStep = 0;
    feet->clip = AudioClip::Find(lands ? "Battle/land" : "Battle/footstep");
    feet->volume = lands || runs ? 0.8f : 0.4f;
    // Alternates between two pitches, so that the steps do not all sound alike.
    feet->pitch = feet->pitch > 1 ? 0.95f : 1.05f;
    feet->Play();
}

void Rambler::Show() {
    animator->SetInt(AnimatorHash("PostureState"), int32_t(posture));
    animator->SetBool(AnimatorHash("IsGrounded"), inTheAir == 0);
    animator->SetBool(AnimatorHash("IsSprint"), runs);
    animator->SetFloat(AnimatorHash("VelocityY"), actor->Velocity().y);
    camera->height = gaits[int32_t(posture)].eyes;
    camera->distance = 4;
}

} // namespace varno
