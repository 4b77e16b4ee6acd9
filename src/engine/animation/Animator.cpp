/*
 * Plays a controller's layers of states on the bones of one figure. Begin looks the controller up,
 * binds its bones and resets the parameters; after that Advance runs once a frame. It measures how
 * the object has moved, and then each layer in turn chooses a state, moves its time on, samples
 * the clip and blends its own bones into one shared pose, over what earlier layers left. Only then
 * are the triggers cleared, the bones set and the clip's events sent. Turns in the pose are
 * relative to the whole figure, not to the parent bone, until Apply converts them.
 */
#include "engine/animation/Animator.h"

#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <cmath>

namespace engine {

DESCRIBE(Animator, Component) {
    fields("controller", &Animator::Controller, &Animator::SetController);
    fields("culling", &Animator::culling);
    fields("presets", &Animator::presets);
}

void Animator::Preset::Describe(Fields<Preset>& fields) {
    fields("name", &Preset::name);
    fields("value", &Preset::value);
}

namespace {

constexpr Quat unturned{1, 0, 0, 0};
// Whoever is faster, in metres a second, was put elsewhere and has taken no steps.
constexpr float fastestStep = 80;

// The part of the remaining gap to close in this frame, whatever the frame rate: with both times
// equal it is 1 - 1/e, about 0.63, and two frames of half the length come to the same.
float DampedPart(float dampTime, float frameTime) { return dampTime > 0 ? 1 - std::exp(-frameTime / dampTime) : 1; }

GameObject* FindBone(const GameObject& above, const std::string& name) {
    for (GameObject* child : above.Children()) {
        if (child->Name() == name) return child;
        // A rider's bones have the same names.
        if (child->Get<Animator>()) continue;
        if (GameObject* found = FindBone(*child, name)) return found;
    }
    return nullptr;
}

} // namespace

void Animator::SetController(std::string name) {
    controllerName = std::move(name);
    // While hidden it only notes the name, since OnShown begins anyway.
    if (Shown()) Begin();
}

void Animator::OnShown() {
    Begin();
    Loop::At().animators.Add({this, &Animator::OnStage});
}

void Animator::OnHidden() { Loop::At().animators.Remove({this, &Animator::OnStage}); }

// Without a controller it reports nothing, and the callers find values empty. Read then gives 0
// and Write does nothing.
size_t Animator::IndexOf(int32_t name) const {
    const size_t index = controller ? controller->ParameterOf(name) : AnimatorController::none;
    if (controller && index == AnimatorController::none) {
        Faults::Report("'{}' has no parameter whose name has the AnimatorHash {}", controllerName, name);
    }
    return index;
}

double Animator::Read(int32_t name) const {
    const size_t index = IndexOf(name);
    return index < values.size() ? values[index] : 0;
}

void Animator::Write(int32_t name, double value) {
    const size_t index = IndexOf(name);
    // A NaN let in here would survive the damping in SetFloat, which starts from the old value.
    if (index < values.size() && std::isfinite(value)) values[index] = value;
}

int32_t Animator::Int(int32_t name) const {
    // Clamped first, because casting a double that doesn't fit an int32_t is undefined.
    return static_cast<int32_t>(std::clamp<double>(Read(name), INT32_MIN, INT32_MAX));
}

void Animator::SetFloat(int32_t name, float value, float dampTime, float frameTime) {
    Write(name, Lerp(Float(name), value, DampedPart(dampTime, frameTime)));
}

Animator::Playing Animator::PlayingOn(int32_t index) const {
    // A negative index becomes a huge one by the cast and is turned away as well.
    if (static_cast<size_t>(index) >= layers.size()) return {};
    const Layer& layer = layers[static_cast<size_t>(index)];
    if (!layer.state) return {};
    const bool fading = layer.faded < 1;
    return {layer.state->hash, InverseLerp(0, layer.state->clip.length, layer.time), fading ? layer.leaving : 0,
            fading ? layer.faded : 0};
}

void Animator::Begin() {
    // Bind reads home from where this bone stands, so the last pose's move has to be taken back
    // first, or it would add up with each new start.
    if (!bones.empty() && bones[0].object) bones[0].object->SetLocalPosition(home);
    bones.clear();
    layers.clear();
    values.clear();
    due.clear();
    controller = {};
    if (!controllerName.empty()) controller = AnimatorController::Find(controllerName);
    if (!controller) return;

    Bind();
    // In the controller's order, so that one index serves both lists. The presets come after, as
    // Write needs the values to be there.
    for (const AnimatorController::Parameter& parameter : controller->parameters) values.push_back(parameter.first);
    for (const Preset& preset : presets) Write(AnimatorHash(preset.name), preset.value);
    pose = sampled = {std::vector(bones.size(), unturned), {}};
    layers.assign(controller->layers.size(), {.last = pose, .left = pose});
    due.reserve(8);
    lastPlace.reset();
    velocity = {};
}

void Animator::Bind() {
    for (const std::string& name : controller->bones) {
        Bone bone{FindBone(Object(), name)};
        if (!bone.object) Faults::Report("'{}' lacks the bone '{}' of '{}'", Object().Name(), name, controllerName);
        for (size_t above = 0; bone.object && above < bones.size(); ++above) {
            // Only bones bound so far are looked through, so a parent has to be listed before its
            // children.
            if (bones[above].object.Get() == bone.object->Parent().Get()) bone.parent = above;
        }
        // A missing bone keeps its place in the list, or the indices of the tracks and layers
        // would no longer match.
        bones.push_back(bone);
    }
    if (bones[0].object) home = bones[0].object->LocalPosition();
}

void Animator::OnStage() {
    if (Shown() && !Doomed()) Advance(Time::Delta());
}

void Animator::Advance(float seconds) {
    if (!controller) return;
    Measure(seconds);
    std::ranges::fill(pose.turns, unturned);
    pose.move = {};
    for (size_t i = 0; i < layers.size(); ++i) {
        Choose(layers[i], controller->layers[i]);
        Run(layers[i], seconds);
        Sample(layers[i]);
        Blend(layers[i], controller->layers[i].bones);
    }
    // Not before the last layer has chosen, so that one trigger can start a state on several
    // layers.
    for (size_t i = 0; i < values.size(); ++i) {
        if (controller->parameters[i].trigger) values[i] = 0;
    }
    Apply();
    TellEvents();
}

void Animator::Measure(float seconds) {
    if (seconds <= 0) return;
    const Vec3 place = Object().Position();
    Vec3 now = Object().DirectionToLocal(place - lastPlace.value_or(place)) / seconds;
    now.y = 0;
    lastPlace = place;
    // After a jump to another place the old velocity stands, so the legs don't race for a moment.
    if (glm::length(now) < fastestStep) velocity = Lerp(velocity, now, DampedPart(0.06f, seconds));

    const float speed = glm::length(velocity);
    // 0 is ahead and 90 to the right. Almost at rest the direction is mere noise.
    float heading = speed > 0.1f ? std::atan2(velocity.x, velocity.z) * RadiansToDegrees : 0;
    // Legs can't point behind: there they stride backwards. The margin keeps them from wavering between the two.
    backwards = std::abs(heading) > (backwards ? 100 : 115);
    // What is left is the angle from straight back: 30 degrees for a heading of 150.
    if (backwards) heading = DeltaAngle(180, heading);
    double& shown = values[AnimatorController::headingParameter];
    shown += (heading - shown) * DampedPart(0.08f, seconds);
    values[AnimatorController::speedParameter] = speed;
}

bool Animator::Fired(size_t trigger) const { return trigger != AnimatorController::none && values[trigger] != 0; }

bool Animator::Fits(const State& state, const Layer& layer) const {
    for (const AnimatorController::Condition& condition : state.when) {
        const double value = values[condition.parameter];
        // Each condition says which sides of its value will do: "at least 1" is ifEqual and
        // ifAbove with the value 1.
        if (!(value < condition.value   ? condition.ifBelow
              : value > condition.value ? condition.ifAbove
                                        : condition.ifEqual))
            return false;
    }
    if ((state.on == AnimatorController::none && state.after.empty()) || Fired(state.on)) return true;
    // A state begun by a trigger or after another holds on by itself, until its other trigger
    // fires or a clip that doesn't loop has ended.
    if (&state == layer.state) return !Fired(state.until) && (state.clip.loop || layer.time < state.clip.length);
    return layer.state && std::ranges::find(state.after, layer.state->hash) != state.after.end();
}

void Animator::Choose(Layer& layer, const AnimatorController::Layer& written) const {
    // The last state always fits.
    const State& next = *std::ranges::find_if(written.states, [&](const State& state) { return Fits(state, layer); });
    const State* const last = std::exchange(layer.state, &next);
    // A trigger that fires again restarts the state that is already playing.
    if (&next == last && !Fired(next.on)) return;

    // Who changes from one gait to another stays on the same foot.
    const bool inStep = last && last->clip.stride > 0 && next.clip.stride > 0;
    // Halfway through a clip of 1 second it goes on halfway through one of 1.2, at 0.6.
    layer.time = inStep ? layer.time / last->clip.length * next.clip.length : 0;
    layer.leaving = last ? last->hash : 0;
    // Without a fade it is complete at once, which also keeps Run from dividing by a fade of 0.
    layer.faded = last && next.fade > 0 ? 0 : 1;
    // What the layer showed last, even in the middle of a fade, so that an interrupted fade
    // doesn't jump.
    layer.left = layer.last;
}

void Animator::Run(Layer& layer, float seconds) {
    const State& state = *layer.state;
    const Clip& clip = state.clip;
    if (layer.faded < 1) layer.faded += seconds / state.fade;

    float step = seconds * state.rate;
    if (state.speed != AnimatorController::none) step *= std::max(0.0f, static_cast<float>(values[state.speed]));
    // Steps follow the ground covered: at 3 metres a second a clip of 1 second with a stride of
    // 1.5 plays twice as fast.
    if (clip.stride > 0) step *= glm::length(velocity) / clip.stride * clip.length * (backwards ? -1.0f : 1.0f);
    const float to = layer.time + step;
    // Played backwards, a clip tells no events.
    if (step > 0) clip.EventsBetween(layer.time, to, [&](const Clip::Event& event) { due.push_back(&event); });
    layer.time = clip.loop ? Repeat(to, clip.length) : std::min(to, clip.length);
}

void Animator::Sample(const Layer& layer) {
    const State& state = *layer.state;
    // Bones for which the clip has no track keep what the earlier layers gave them.
    sampled = pose;
    for (size_t i = 0; i < state.boneOfTrack.size(); ++i) {
        const Clip::Track& track = state.clip.tracks[i];
        if (!track.turns.empty()) sampled.turns[state.boneOfTrack[i]] = state.clip.TurnAt(track, layer.time);
        if (!track.moves.empty()) sampled.move = state.clip.MoveAt(track, layer.time);
    }
    for (const AnimatorController::Turn& turn : state.turns) {
        const float degrees = std::clamp(static_cast<float>(values[turn.by]), -turn.most, turn.most);
        if (std::abs(degrees) < 0.01f) continue;
        // Most bones of a turn have the same share as the one before.
        Quat by = unturned;
        float byShare = 0;
        for (const auto& [bone, share] : turn.shares) {
            if (std::exchange(byShare, share) != share) by = FromAxisAngle(turn.axis, degrees * share);
            // From the left, so it turns about the figure's axes. A bone doesn't inherit its
            // parent's turn here, so its share is all that it gets.
            sampled.turns[bone] = by * sampled.turns[bone];
        }
    }
}

void Animator::Blend(Layer& layer, const std::vector<size_t>& owned) {
    const bool fading = layer.faded < 1;
    for (const size_t bone : owned) {
        pose.turns[bone] =
            fading ? Lerp(layer.left.turns[bone], sampled.turns[bone], layer.faded) : sampled.turns[bone];
        if (bone == 0) pose.move = fading ? Lerp(layer.left.move, sampled.move, layer.faded) : sampled.move;
    }
    layer.last = pose;
}

void Animator::Apply() const {
    if (bones[0].object) bones[0].object->SetLocalPosition(home + pose.move);
    for (size_t i = 0; i < bones.size(); ++i) {
        const auto& [object, parent] = bones[i];
        if (!object) continue;
        const bool top = parent == AnimatorController::none;
        // Takes the parent's turn out again: under a parent turned by 30 degrees, a bone at 50
        // around the same axis gets 20.
        object->SetLocalRotation(top ? pose.turns[i] : glm::conjugate(pose.turns[parent]) * pose.turns[i]);
    }
}

void Animator::TellEvents() {
    if (due.empty()) return;
    // Whoever is told may change the controller, which empties the list.
    const Shared<const AnimatorController> held = controller;
    // By index, with the size read anew each time, since a call may empty the list.
    for (size_t i = 0; i < due.size(); ++i) Object().Send(due[i]->call, due[i]->with);
    due.clear();
}

} // namespace engine
