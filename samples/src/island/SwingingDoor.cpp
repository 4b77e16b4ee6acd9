/*
 * Finds the door leaf nearest to the feet and toggles its wanted angle, with a sound. OnFrame then
 * turns the leaf there step by step.
 */
#include "samples/src/island/SwingingDoor.h"

#include "engine/physics/Physics.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

DESCRIBE(SwingingDoor, Component) {}

bool SwingingDoor::UseFrom(Vec3 feet) {
    constexpr float reach = 1.5f;
    const std::vector<Ref<Collider>> leaves = Physics::FindInSphere(feet + Up, reach, Layers::Mask({"Door"}));
    if (leaves.empty()) return false;
    const auto distance = [&](const Ref<Collider>& leaf) { return glm::distance(leaf->WorldBounds().Center(), feet); };
    // Nearest by the centre of its bounds. The component sits on the collider's parent, which is
    // what turns.
    std::ranges::min(leaves, {}, distance)->Object().Parent()->GetOrAdd<SwingingDoor>()->Use(feet);
    return true;
}

void SwingingDoor::Use(Vec3 from) {
    const bool opens = wanted == 0;
    // Feet at x 1.4 give -95 degrees, feet at -0.9 give 95. At 240 degrees a second that takes
    // about 0.4 s.
    wanted = opens ? std::copysign(95.0f, -Object().Parent()->PointToLocal(from).x) : 0;
    AudioSource& sound = *Object().GetOrAdd<AudioSource>();
    sound.clip = AudioClip::Find(opens ? "Battle/door_open" : "Battle/door_close");
    sound.maxDistance = 30;
    sound.Play();
}

void SwingingDoor::OnFrame() {
    if (angle == wanted) return;
    angle = MoveTowards(angle, wanted, 240 * Time::Delta());
    Object().SetLocalEuler({0, angle, 0});
}

} // namespace varno
