#pragma once

// What the shapes of colliders look like, as triangles, for the .cpp files of this folder.

#include "engine/ui/Mesh.h"

class btCollisionShape;

namespace engine {

// Corners of round shapes have their normal in place of a colour, with 0 to 1 for -1 to 1. Where the alpha is 0 there
// is none: the triangles are flat.
Mesh MeshOf(const btCollisionShape& shape);

} // namespace engine
