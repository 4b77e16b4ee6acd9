/*
 * Points the file system at the streaming assets, loads the asset manifest and then lets two
 * buttons fetch a scene and a prefab through the ResourceManager.
 */
#include "data/FileSystem.h"
#include "data/resource/ResourceManager.h"
#include "engine/object/Class.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/control/Button.h"

namespace varno {
namespace {

// Two buttons for developers, to see whether a scene and a template come out of their bundles:
// ./run --samples --scene Resources
class TestResourceLoad : public Component {
public:
    void OnFirstFrame() override {
        // Comes before LoadAssetManifest, so that the path is already set when the manifest is
        // loaded.
        FileSystem::s_ifsExtractPath = FileSystem::GetStreamingAssetsPath();
        ResourceManager::instance().LoadAssetManifest();
        changeScene->clicked.Add(this, [this] {
            // The scene is entered only if the ResourceManager finds it; otherwise the click does
            // nothing more.
            if (ResourceManager::instance().GetScene("Scene/" + scene)) Scenes::LoadBeside(scene);
        });
        loadPrefab->clicked.Add(this, [this] {
            const Shared<Resource_t> resource =
                ResourceManager::instance().GetAsset(prefab, EContentType::Prefab, eResourceType::E_Prefab, false);
            // The content is a variant: anything but a GameObject is passed over without a clone.
            if (const auto* found = std::get_if<Shared<const GameObject>>(&resource->m_content)) (*found)->Clone();
        });
    }

    std::string scene, prefab;
    Ref<Button> changeScene, loadPrefab;
};
DESCRIBE(TestResourceLoad, Component) {
    fields("scene", &TestResourceLoad::scene);
    fields("prefab", &TestResourceLoad::prefab);
    fields("changeScene", &TestResourceLoad::changeScene);
    fields("loadPrefab", &TestResourceLoad::loadPrefab);
}

} // namespace
} // namespace varno
