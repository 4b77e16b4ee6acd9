#pragma once

// Questions to the world of colliders, and its few rules. Answers count all moves made so far in this frame. What is
// hidden or given up is not found, and nobody finds what they start inside of: a muzzle never hits its own barrel.
//
//     if (std::optional<Hit> hit = Physics::CastRay(muzzle, aim, range, Layers::Mask({"Default", "Terrain"}))) ...

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"

#include <optional>

namespace engine {

struct Hit {
    Ref<Collider> collider;
    Vec3 point{};
    // Away from the surface.
    Vec3 normal{};
    // How far the ray, or the middle of the shape, has come.
    float distance = 0;
};

class Physics {
public:
    // Directions may have any length. Longer ways than this one are cut.
    static constexpr float Endless = 10000;

    // The first hit, or with ...All the first one of each collider on the way, nearest first.
    static std::optional<Hit> CastRay(Vec3 from, Vec3 direction, float length = Endless, uint32_t layers = Layers::All,
                                      bool triggers = true);
    static std::vector<Hit> CastRayAll(Vec3 from, Vec3 direction, float length = Endless, uint32_t layers = Layers::All,
                                       bool triggers = true);
    // Into a list that keeps its room.
    static void CastRayAll(std::vector<Hit>& hits, Vec3 from, Vec3 direction, float length, uint32_t layers);
    static std::optional<Hit> CastSphere(Vec3 from, float radius, Vec3 direction, float length = Endless,
                                         uint32_t layers = Layers::All, bool triggers = true);
    static std::vector<Hit> CastSphereAll(Vec3 from, float radius, Vec3 direction, float length = Endless,
                                          uint32_t layers = Layers::All, bool triggers = true);
    static void CastSphereAll(std::vector<Hit>& hits, Vec3 from, float radius, Vec3 direction, float length,
                              uint32_t layers);
    // From the middle of one half sphere to that of the other.
    static std::optional<Hit> CastCapsule(Vec3 bottom, Vec3 top, float radius, Vec3 direction, float length = Endless,
                                          uint32_t layers = Layers::All, bool triggers = true);

    // All that reach into a sphere, in the order in which they came into being.
    static std::vector<Ref<Collider>> FindInSphere(Vec3 center, float radius, uint32_t layers = Layers::All,
                                                   bool triggers = true);
    static void FindInSphere(std::vector<Ref<Collider>>& inside, Vec3 center, float radius, uint32_t layers,
                             bool triggers = true);

    // All that are shown, in no order, for whoever draws them.
    static void ListColliders(std::vector<const Collider*>& into);

    // From now on the two pass through each other, or no longer.
    static void Ignore(Collider& one, Collider& other, bool ignored = true);

    static Vec3 Gravity();

private:
    friend class Loop;
    static void Step();
    static void TellContacts();
};

} // namespace engine
