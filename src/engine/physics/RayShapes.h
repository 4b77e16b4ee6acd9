#pragma once

// Where a ray enters a box, a ball or a capsule, exactly. Bullet only feels its way there: one ray in two hundred hits
// a box that it passes, and now and then one goes through. The middle of a swept sphere is such a ray too, against a
// shape grown by the radius. For the .cpp files of this folder.

#include <btBulletCollisionCommon.h>

namespace engine {

struct RayEntry {
    float distance = 0;
    btVector3 normal{0, 0, 0};
};

// Seen from the shape. False for a ray that starts inside, passes by or leads away.
bool EnterBox(const btVector3& from, const btVector3& way, const btVector3& halfSize, RayEntry& entry);
bool EnterBall(const btVector3& from, const btVector3& way, float radius, RayEntry& entry);
// Along y, between the middles of its ends.
bool EnterCapsule(const btVector3& from, const btVector3& way, float radius, float halfLength, RayEntry& entry);
// All that lies within the radius of a box.
bool EnterRoundedBox(const btVector3& from, const btVector3& way, const btVector3& halfSize, float radius,
                     RayEntry& entry);

} // namespace engine
