#pragma once

// Who touches whom. Each physics step finds the contacts as they are; this remembers them and tells the game when one
// begins or ends.

#include "engine/physics/ContactReceiver.h"

#include <compare>
#include <memory_resource>
#include <set>
#include <vector>

namespace engine {

class GameObject;

class Contacts {
public:
    // While a step is worked out.
    void Clear() { found.clear(); }
    void Add(Collider& one, Collider& other);
    bool Touched(Collider& one, Collider& other) const { return touching.contains(Pair(one, other)); }

    // What began and ended since the last time, in the order in which the colliders came into being.
    void Tell();
    // Ends all contacts of a collider that leaves the world.
    void End(Collider& of);

private:
    struct Pair {
        Pair(Collider& one, Collider& other);
        std::strong_ordering operator<=>(const Pair& other) const;
        bool operator==(const Pair& other) const { return (*this <=> other) == 0; }
        Collider* first;
        Collider* second;
        bool trigger;
    };
    void Tell(const Pair& pair, bool begins) const;

    // Those that the game knows of, and those that the last step found.
    // Walkers brush against something all the time: what that needs is kept for the next one.
    std::pmr::unsynchronized_pool_resource memory;
    std::pmr::set<Pair> touching{&memory};
    std::vector<Pair> ended, begun;
    std::vector<Pair> found;
};

} // namespace engine
