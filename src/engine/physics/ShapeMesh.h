#pragma once

// What the shapes of colliders look like, as triangles, for the .cpp files of this folder.

#include "engine/ui/Mesh.h"

class btCollisionShape;

namespace engine {

Mesh MeshOf(const btCollisionShape& shape);

} // namespace engine
