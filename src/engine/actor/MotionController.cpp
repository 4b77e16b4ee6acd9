/*
 * Keeps what the legs and arms are doing as flags and countdown timers, which the calls from
 * outside merely set. Once a frame the stick becomes a velocity and a move for the actor, the
 * flags and timers are boiled down to one phase for each layer, and then the timers run down. The
 * phases are ranked, so motions may overlap and the highest shows. When the actor has carried out
 * its move it calls back, and the grounding goes to the animator before the listeners hear of it.
 */
#include "engine/actor/MotionController.h"

#include "engine/actor/ActorController.h"
#include "engine/animation/Animator.h"
#include "engine/base/Faults.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace engine {

DESCRIBE(MotionController, Component) {
    fields("walkSpeed", &MotionController::walkSpeed);
    fields("runSpeed", &MotionController::runSpeed);
    fields("slideSpeed", &MotionController::slideSpeed);
    fields("defaultToRun", &MotionController::defaultToRun);
    fields("acceleration", &MotionController::acceleration);
    fields("turnSpeed", &MotionController::turnSpeed);
}

namespace {

// As long as their clips; and longer than the time between two snapshots, or others would miss them.
constexpr float strikeSeconds = 0.9f, recoilSeconds = 0.25f, equipSeconds = 0.8f, usualReloadSeconds = 1.8f;

struct LayerParameters {
    int32_t phase, form, parameter;
};
constexpr LayerParameters bodyParameters{AnimatorHash("L0MotionPhase"), AnimatorHash("L0MotionForm"),
                                         AnimatorHash("L0MotionParameter")};
constexpr LayerParameters armsParameters{AnimatorHash("L1MotionPhase"), AnimatorHash("L1MotionForm"),
                                         AnimatorHash("L1MotionParameter")};

} // namespace

void MotionController::OnCreated() {
    actor = Object().Get<ActorController>();
    animator = Object().Get<Animator>();
    // Added once and kept while this is hidden, which is why OnActorUpdated asks Shown() itself.
    if (actor) actor->afterUpdate.Add({this, &MotionController::OnActorUpdated});
}

void MotionController::OnHidden() {
    EndMotions();
    velocity = {};
}

bool MotionController::Activate(std::string_view name, int32_t parameter, int32_t form) {
    // Ahead of the check for down, so that one who kneels can still fall.
    if (name == "Destroy") {
        SetDeathFlag(true);
        // After SetDeathFlag, which clears it whenever the flag changes.
        destroyed = true;
        body = {form, parameter};
        return true;
    }
    if (down) return false;
    if (name == "Melee") {
        // Without another phase between two strikes, nobody would see the second begin.
        if (striking > 0 || PosedBody() == Body::Strikes) return false;
        striking = strikeSeconds;
        body = {form, parameter};
        return true;
    }
    if (name == "Attack") {
        Attack(form, true);
    } else if (name == "Charge") {
        Charge(form);
    } else if (name == "Reload") {
        Reload(form, usualReloadSeconds);
    } else if (name == "Equip") {
        Equip();
    } else {
        Faults::Report("'{}' has no motion '{}'", Object().Name(), name);
        return false;
    }
    // Last, because Attack, Charge and Reload go through SetAiming, which sets the parameter back
    // to 0.
    arms = {form, parameter};
    return true;
}

void MotionController::SetAiming(bool on, int32_t form) {
    aiming = on;
    charging = false;
    arms = {form};
}

// Aiming stays on, so when the 0.25 seconds of recoil are over ArmsPhase falls from Fire to Aim.
// Without firing it shows Aim at once.
void MotionController::Attack(int32_t form, bool firing) {
    SetAiming(true, form);
    reloading = equipping = 0;
    recoiling = firing ? recoilSeconds : 0;
}

void MotionController::Charge(int32_t form) {
    Attack(form, false);
    // After Attack, whose SetAiming has just ended any charge.
    charging = true;
}

// Passes on aiming as it is, to take the form and end a charge. Equipping runs on and ranks
// higher: a reload of 1.8 seconds begun together with an Equip of 0.8 is seen for the last second
// only.
void MotionController::Reload(int32_t form, float seconds) {
    SetAiming(aiming, form);
    reloading = seconds;
}

void MotionController::Equip() {
    charging = false;
    reloading = 0;
    equipping = equipSeconds;
}

void MotionController::SetDeathFlag(bool on) {
    // A repeated call changes nothing, so that a flag set again after "Destroy" doesn't turn the
    // fallen one into one that kneels.
    if (std::exchange(down, on) == on) return;
    destroyed = false;
    EndMotions();
}

// Aiming is left alone: the arms hold while it is down and aim again when it gets up.
void MotionController::EndMotions() {
    slides = charging = false;
    slideDirection.reset();
    striking = recoiling = reloading = equipping = 0;
}

void MotionController::OnFrame() {
    // The timers stand still too, so a motion that was under way goes on from there later.
    if (!moves) return;
    const float deltaTime = Time::Delta();
    if (actor) Walk(deltaTime);
    // First, so that even the shortest motion is seen in the longest frame.
    if (animator) WritePhases();
    for (float* left : {&striking, &recoiling, &reloading, &equipping}) *left = std::max(0.0f, *left - deltaTime);
}

void MotionController::Walk(float deltaTime) {
    // From its right, which stays level however steeply it looks down.
    const Vec3 right = Normalize(ProjectOnPlane((camera ? *camera : Object()).Right(), Up));
    const Vec3 ahead = glm::cross(right, Up);
    // A full diagonal of length 1.41 is cut to 1, while a stick pushed halfway still gives half
    // the speed.
    const Vec3 stick = input ? ClampLength(right * input->MovementX() + ahead * input->MovementY(), 1) : Vec3(0);
    const bool pushed = glm::length(stick) > 0.01f;

    // Forgotten as soon as the slide is over, so that the next one chooses its direction afresh.
    if (down || !slides) {
        slideDirection.reset();
    } else if (!slideDirection) {
        slideDirection = pushed ? Normalize(stick) : ahead;
    }
    if (slideDirection) {
        velocity = *slideDirection * slideSpeed;
    } else {
        const float speed = defaultToRun ? runSpeed : walkSpeed;
        // Who strikes or is down brakes instead of stopping dead: from 6 metres a second, at an
        // acceleration of 30, that takes 0.2 seconds. A slide doesn't come here and keeps its
        // speed through a strike.
        const Vec3 wanted = pushed && !down && striking <= 0 ? stick * speed : Vec3(0);
        // A slide ends at once, so that it is as long as its speed and time say.
        velocity = MoveTowards(ClampLength(velocity, std::max(runSpeed, walkSpeed)), wanted, acceleration * deltaTime);
    }
    actor->Move(velocity * deltaTime);
    // Standing idle it keeps its heading, so the camera can look at it from all around.
    if (camera && !down && (pushed || slideDirection || striking > 0)) {
        actor->SetYaw(RotateTowards(Object().Rotation(), LookRotation(ahead), turnSpeed * deltaTime));
    }
}

void MotionController::OnActorUpdated() {
    constexpr int32_t isGrounded = AnimatorHash("IsGrounded");
    if (!Shown()) return;
    // Where others place the body, the parameter is left as it was.
    if (moves && animator && !actor->useTransformPosition) animator->SetBool(isGrounded, actor->IsGrounded());
    afterUpdate();
}

// Being down hides the rest, and a strike hides the slide during which it is made.
MotionController::Body MotionController::BodyPhase() const {
    if (down) return destroyed ? Body::Destroyed : Body::Kneels;
    if (striking > 0) return Body::Strikes;
    return slides ? Body::Slides : Body::Moves;
}

MotionController::Arms MotionController::ArmsPhase() const {
    if (down) return Arms::Hold;
    if (equipping > 0) return Arms::Equip;
    if (reloading > 0) return Arms::Reload;
    if (charging) return Arms::Charge;
    if (recoiling > 0) return Arms::Fire;
    return aiming ? Arms::Aim : Arms::Hold;
}

void MotionController::WritePhases() const {
    const auto write = [this](const LayerParameters& names, auto phase, const Layer& layer) {
        animator->SetInt(names.phase, static_cast<int32_t>(phase));
        animator->SetInt(names.form, std::clamp(layer.form, 0, 3));
        animator->SetInt(names.parameter, layer.parameter);
    };
    // Relies on the order of the enum: moving and sliding come before Strikes and get zeros, so
    // the form of an old strike doesn't linger.
    write(bodyParameters, BodyPhase(), BodyPhase() >= Body::Strikes ? body : Layer{});
    write(armsParameters, ArmsPhase(), arms);
}

MotionController::Body MotionController::PosedBody() const {
    // Without an animator, or in a state that isn't listed, it counts as moving. During a fade the
    // state that is coming counts, not the one that is leaving.
    switch (animator ? animator->PlayingOn(0).state : 0) {
    case AnimatorHash("Base.Slide"):
        return Body::Slides;
    case AnimatorHash("Base.Melee"):
        return Body::Strikes;
    case AnimatorHash("Base.Destroy"):
        return Body::Destroyed;
    case AnimatorHash("Base.Kneel"):
        return Body::Kneels;
    default:
        return Body::Moves;
    }
}

MotionController::Arms MotionController::PosedArms() const {
    switch (animator ? animator->PlayingOn(1).state : 0) {
    case AnimatorHash("UpperBody.Aim"):
        return Arms::Aim;
    case AnimatorHash("UpperBody.Fire"):
        return Arms::Fire;
    case AnimatorHash("UpperBody.Charge"):
        return Arms::Charge;
    case AnimatorHash("UpperBody.Reload"):
        return Arms::Reload;
    case AnimatorHash("UpperBody.Equip"):
        return Arms::Equip;
    default:
        return Arms::Hold;
    }
}

} // namespace engine
