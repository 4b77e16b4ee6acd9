#pragma once

// The kinds of projectiles, by the number that the static data gives them.

#include "core/Engine.h"

#include <cstdint>

namespace varno {
class JovBulletPrototype;
} // namespace varno

namespace varno::JovUtility {

// The prototype of a kinetic (0), a thrown (1) or a guided (2) projectile; none for other numbers.
Shared<JovBulletPrototype> CreateBulletBehClass(int32_t classID);

} // namespace varno::JovUtility
