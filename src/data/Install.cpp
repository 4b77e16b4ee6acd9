/*
 * Makes Content fetch its files through ResourceManager, then has ResourceManager load the asset
 * manifest, in that order.
 */
#include "data/Install.h"

#include "data/resource/ResourceManager.h"
#include "engine/platform/Content.h"

namespace varno {

void InstallData() {
    Content::SetSource([](std::string_view file) { return ResourceManager::instance().ReadFile(file); });
    ResourceManager::instance().LoadAssetManifest();
}

} // namespace varno
