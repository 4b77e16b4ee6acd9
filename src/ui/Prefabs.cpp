/*
 * Finds templates by path with the extension removed, so that callers may pass either form.
 */
#include "ui/Prefabs.h"

#include "data/FileSystem.h"
#include "engine/scene/Templates.h"

namespace varno {

Ref<const GameObject> FindPrefab(std::string_view fullPathInResources) {
    return Templates::Find(FileSystem::EraseExtension(fullPathInResources));
}

} // namespace varno
