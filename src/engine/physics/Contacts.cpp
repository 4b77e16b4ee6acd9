/*
 * Compares the pairs that the last step found with those that the game knows of, and tells the
 * receivers the difference. Add collects, Tell reports first what ended and then what began, and
 * End closes the contacts of a single collider at once. The set of known pairs is changed before
 * anybody is called, so a receiver that hides or ends something finds it up to date.
 */
#include "engine/physics/Contacts.h"

#include "engine/object/Objects.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"

#include <algorithm>

#include <array>
#include <memory_resource>

namespace engine {

namespace {

struct Event {
    std::string_view name;
    void (ContactReceiver::*call)(Collider&);
};
// Picked by [trigger][begins]: a trigger pair that begins is events[1][1], OnTriggerBegin.
constexpr Event events[2][2] = {
    {{"OnCollisionEnd", &ContactReceiver::OnCollisionEnd}, {"OnCollisionBegin", &ContactReceiver::OnCollisionBegin}},
    {{"OnTriggerEnd", &ContactReceiver::OnTriggerEnd}, {"OnTriggerBegin", &ContactReceiver::OnTriggerBegin}}};

void TellObject(const GameObject& object, const Event& event, Collider& other) {
    // They may add components to their object.
    for (size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (component.Doomed()) continue;
        if (auto* receiver = dynamic_cast<ContactReceiver*>(&component)) {
            Objects::Guard(&component, event.name, [&] { (receiver->*event.call)(other); });
        }
    }
}

} // namespace

Contacts::Pair::Pair(Collider& one, Collider& other)
    : first(&one), second(&other), trigger(one.Trigger() || other.Trigger()) {
    // The lower id goes first, so 7 with 3 and 3 with 7 make the same pair.
    if (first->InstanceId() > second->InstanceId()) std::swap(first, second);
}

std::strong_ordering Contacts::Pair::operator<=>(const Pair& other) const {
    if (first != other.first) return first->InstanceId() <=> other.first->InstanceId();
    if (second != other.second) return second->InstanceId() <=> other.second->InstanceId();
    // A pair whose trigger state has changed counts as another one: it ends as a collision and
    // begins as a trigger.
    return trigger <=> other.trigger;
}

void Contacts::Add(Collider& one, Collider& other) { found.emplace_back(one, other); }

void Contacts::Tell() {
    // set_difference needs both sides in the same order; the set has it already.
    std::ranges::sort(found);
    ended.clear();
    begun.clear();
    std::ranges::set_difference(touching, found, std::back_inserter(ended));
    std::ranges::set_difference(found, touching, std::back_inserter(begun));
    // What is called here may hide colliders, which ends their contacts on the spot.
    for (const Pair& pair : ended) {
        // Erasing tells whether the pair was still there, so an end that a receiver caused
        // meanwhile isn't told twice.
        if (touching.erase(pair)) Tell(pair, false);
    }
    for (const Pair& pair : begun) {
        const auto gone = [](const Collider* each) { return !each->Shown() || each->Doomed(); };
        if (gone(pair.first) || gone(pair.second)) continue;
        touching.insert(pair);
        Tell(pair, true);
    }
}

void Contacts::End(Collider& of) {
    // Whoever is told may end another one meanwhile, so the list is this call's own.
    std::array<std::byte, 1024> room;
    std::pmr::monotonic_buffer_resource memory(room.data(), room.size());
    std::pmr::vector<Pair> own(&memory);
    for (const Pair& pair : touching) {
        if (pair.first == &of || pair.second == &of) own.push_back(pair);
    }
    for (const Pair& pair : own) {
        if (touching.erase(pair)) Tell(pair, false);
    }
}

void Contacts::Tell(const Pair& pair, bool begins) const {
    const Event& event = events[pair.trigger][begins];
    for (auto [own, other] : {std::pair(pair.first, pair.second), std::pair(pair.second, pair.first)}) {
        // The one side may have hidden the other.
        if (begins && !touching.contains(pair)) return;
        TellObject(own->Object(), event, *other);
        const Ref<RigidBody> body = own->Body();
        if (!body) continue;
        // What it lay on may be gone.
        if (!begins) body->Wake();
        // A body on the collider's own object was told just above.
        if (&body->Object() != &own->Object()) TellObject(body->Object(), event, *other);
    }
}

} // namespace engine
