#pragma once

#include "data/resource/Asset.h"
#include "engine/time/Routine.h"

namespace varno {

enum class eResourceState { E_Unload, E_Loading, E_Loaded };

// What the caller calls a resource, so that cached ones can be removed by type.
enum class eResourceType { E_BattleScene, E_Numeric, E_Sound, E_UIForm, E_Prefab, E_UI3DImage, E_UISprite, E_Scene };

// An asset that is asked for by its path. Keeps it alive until Unload. ResourceManager::GetAsset makes one and loads
// it.
class Resource_t : public Trackable {
public:
    Resource_t(std::string key, std::string_view fullPathInResources, EContentType contentType,
               eResourceType resourceType, bool unloadBelongedAssetBundleAfterLoaded)
        : m_key(std::move(key)), m_fullPathInResources(fullPathInResources), m_resourceType(resourceType),
          m_contentType(contentType), m_unloadBelongedAssetBundleAfterLoaded(unloadBelongedAssetBundleAfterLoaded) {}

    // Stays without content when there is no such asset, and unloaded when its bundle can't be loaded.
    void Load();
    // In the next frame, which `cb` is told. Nothing comes of it when the resource is gone by then.
    Routine LoadAsync(Callback<Resource_t> cb = {});
    // Who holds the content as well keeps it.
    void Unload();

    std::string m_key;                 // the path without extension, in lower case
    std::string m_fullPathInResources; // as it was asked for
    eResourceType m_resourceType;
    EContentType m_contentType;
    eResourceState m_state = eResourceState::E_Unload;
    Asset m_content;
    bool m_unloadBelongedAssetBundleAfterLoaded; // needs it no more once the content is there
};

} // namespace varno
