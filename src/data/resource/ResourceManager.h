#pragma once

#include "core/Singleton.h"
#include "data/resource/ResourceManifest_t.h"
#include "data/resource/Resource_t.h"

#include <initializer_list>
#include <unordered_map>

namespace varno {

// Loads everything that the game shows by its path, "Effects/spark", with or without extension, in capitals or not.
// The asset manifest knows the bundle that it lies in, which is loaded when it is first needed. What the manifest does
// not list is looked for among the files that are built into the game.
class ResourceManager final : public Singleton<ResourceManager> {
public:
    // A battle runs and has loaded all that it knew of. Set by the battle.
    static inline bool isBattleState = false;

    void LoadAssetManifest();
    std::string_view publishVer() const;
    std::string_view version() const;

    // ---- Assets

    // None, without a word, when there is no such template.
    Shared<const GameObject> GetPrefab(std::string_view fullPathInResources, bool needCache = false);
    Shared<Texture> GetTexture(std::string_view fullPathInResources);
    Shared<AudioClip> GetAudioClip(std::string_view fullPathInResources);

    // Never empty, though its content may be. Cached ones are never read again, whatever their type. The bundle that it
    // came from can be released at once.
    Shared<Resource_t> GetAsset(std::string_view fullPathInResources, EContentType resourceContentType,
                                eResourceType resourceType, bool needCached,
                                bool unloadBelongedAssetBundleAfterLoaded = false);
    // Loads the bundle of "Scene/NAME", so that Scenes::Load(NAME) is quick. Empty only for an empty path.
    Shared<Resource_t> GetScene(std::string_view fullPathInResources, bool needCached = false,
                                bool unloadBelongedAssetBundleAfterLoaded = false);

    // By the path without extension, in lower case.
    const std::unordered_map<std::string, Shared<Resource_t>>& GetCachedAssetMap() const { return m_cachedAssetMap; }
    bool CheckCachedAsset(std::string_view fullPathInResources) const;
    void RemoveCachedAsset(std::string_view fullPathInResources);
    void RemoveCachedAssets(eResourceType resourceType, bool clearImmediately);
    void RemoveCachedAssets(std::initializer_list<eResourceType> resourceTypes);
    void RemoveAllCachedAssets();

    // Frees what nobody holds any more: at the next CustomUpdate, or now.
    void UnloadUnusedAssets();
    void ExecuteUnloadUnusedAssets();
    // Once a frame.
    void CustomUpdate();

    // ---- Groups and their bundles

    // Null when there is none. They live until the next LoadAssetManifest.
    ResourceGroupInfo_t* GetResourceGroupInfo(std::string_view fullPathInIFS) const;
    ResourceGroupInfo_t* GetResourceInGroup(std::string_view fullPathInResources) const;

    // Only if it is not loaded yet. None is fine, here and below.
    void LoadAssetBundle(ResourceGroupInfo_t* assetGroupInfo);
    void LoadAssetBundle(std::string_view fullPathInIFS) { LoadAssetBundle(GetResourceGroupInfo(fullPathInIFS)); }
    // Into the cache, and releases the bundle.
    void LoadAllAssetInGroup(const ResourceGroupInfo_t* assetGroupInfo, eResourceType resourceType);
    void LoadAllAssetInGroup(std::string_view fullPathInIFS, eResourceType resourceType) {
        LoadAllAssetInGroup(GetResourceGroupInfo(fullPathInIFS), resourceType);
    }
    void UnloadBelongedAssetbundle(std::string_view fullPathInResources, bool unloadTrue);
    void UnloadAssetBundlesByTag(ResourceGroupInfo_t::E_TAG_TYPE tag);
    // All from which nothing is cached.
    void UnloadUnusedAssetBundles();
    std::string GetAssetBundleInfoString() const;
    // Battles call it once they have released what they can: the place to look at what is still there.
    void Profile() {}

    // One bundle a frame, then the shaders, one collection a frame.
    Routine LoadResidentAssetBundles();

    // A packed file of content/, for the engine.
    std::optional<std::string> ReadFile(std::string_view file);

private:
    void Init() override;

    ResourceGroupInfo_t* FindGroup(const std::string& key) const;
    Routine WarmUpShader();

    std::unique_ptr<AssetBundle> builtIn;
    std::unique_ptr<ResourceManifest_t> m_assetPackerInfoSet;
    std::unordered_map<std::string, Shared<Resource_t>> m_cachedAssetMap;
    bool m_clearUnusedAssets = false;
};

} // namespace varno
