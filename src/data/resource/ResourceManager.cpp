/*
 * Hands out assets by path and decides how long they and their bundles stay. A request looks in
 * the cache under the path in lower case without extension, and otherwise makes a resource and
 * loads it. The manifest says which group a path belongs to; ReadFile uses that to load the bundle
 * on demand and falls back on the built-in files. Clearing runs in a fixed order: resources leave
 * the cache, then bundles without cached resources are unloaded, and unused assets are freed at
 * the next CustomUpdate. Before a manifest is loaded, group lookups give null.
 */
#include "data/resource/ResourceManager.h"

#include "core/system/CVersion.h"
#include "data/FileSystem.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Assets.h"

#include <algorithm>

namespace varno {

namespace {

// The path without extension, in lower case. Valid until the next call, so that who asks for a cached asset needs no
// memory.
const std::string& KeyOf(std::string_view path) {
    // One string serves every call and keeps its memory. "UI/Bag.prefab" and "ui/bag" both become
    // "ui/bag".
    static auto* key = new std::string;
    key->assign(FileSystem::EraseExtension(path));
    for (char& letter : *key) letter = FileSystem::LowerCase(letter);
    return *key;
}

EContentType GetAssetContentType(std::string_view extension) {
    const std::string lower = FileSystem::LowerCase(extension);
    if (lower == ".prefab") return EContentType::Prefab;
    if (lower == ".bytes" || lower == ".xml") return EContentType::Text;
    if (lower == ".asset") return EContentType::Data;
    // Any other extension, such as ".png", leaves the kind open; ReadAsset then tries all rows
    // whose prefix fits.
    return EContentType::Any;
}

// Null when nothing was loaded or when the content is of another kind. The resource itself must
// not be null, which GetAsset ensures.
template<class T> Shared<T> ContentOf(const Shared<Resource_t>& resource) {
    const Shared<T>* content = std::get_if<Shared<T>>(&resource->m_content);
    return content ? *content : nullptr;
}

} // namespace

void ResourceManager::Init() {
    builtIn = AssetBundle::LoadFromFile(FileSystem::PackedPath("BuiltIn.bundle"));
    // The game goes on without them; ReadFile then has only the bundles of the groups.
    if (!builtIn) Faults::Report("the files that are built into the game are missing");
}

void ResourceManager::LoadAssetManifest() {
    // Pointers to groups of the old manifest end with it, so code that waits across frames must
    // look its groups up again.
    if (m_assetPackerInfoSet) m_assetPackerInfoSet->Dispose();
    const std::string path = FileSystem::PackedPath(ResourceManifest_t::s_resourceGroupInfoSetFileName);
    Log::Info("{}", path);
    m_assetPackerInfoSet = std::make_unique<ResourceManifest_t>();
    const bool whole = m_assetPackerInfoSet->Load(path);
    // Done for a damaged manifest as well, so that the groups that could be read are usable.
    m_assetPackerInfoSet->CreateResourceMap();
    CVersion::SetUsedResourceVersion(m_assetPackerInfoSet->m_version);
    if (whole) {
        Log::Warning(" Successs to Load AssetGroupInfoSet {}", path);
    } else {
        Faults::Report("{} is missing or damaged: only {} groups can be used", path,
                       m_assetPackerInfoSet->m_resourceGroupInfosAll.Count());
    }
}

std::string_view ResourceManager::publishVer() const {
    // The view points into the manifest and is good only until the next one is loaded.
    return m_assetPackerInfoSet ? m_assetPackerInfoSet->m_publish : std::string_view();
}

std::string_view ResourceManager::version() const {
    return m_assetPackerInfoSet ? m_assetPackerInfoSet->m_version : std::string_view();
}

// ---- Assets

Shared<const GameObject> ResourceManager::GetPrefab(std::string_view fullPathInResources, bool needCache) {
    return ContentOf<const GameObject>(
        GetAsset(fullPathInResources, EContentType::Prefab, eResourceType::E_Prefab, needCache));
}

Shared<Texture> ResourceManager::GetTexture(std::string_view fullPathInResources) {
    // Not added to the cache, though an entry that is already there is still used.
    const Shared<Texture> texture =
        ContentOf<Texture>(GetAsset(fullPathInResources, EContentType::Texture, eResourceType::E_UI3DImage, false));
    if (!texture) Faults::Report("Content is not Texture2D!!!: {}", fullPathInResources);
    return texture;
}

Shared<AudioClip> ResourceManager::GetAudioClip(std::string_view fullPathInResources) {
    const Shared<AudioClip> clip =
        ContentOf<AudioClip>(GetAsset(fullPathInResources, EContentType::AudioClip, eResourceType::E_Sound, false));
    if (!clip) Faults::Report("Content is not AudioClip!!!: {}", fullPathInResources);
    return clip;
}

Shared<Resource_t> ResourceManager::GetAsset(std::string_view fullPathInResources, EContentType resourceContentType,
                                             eResourceType resourceType, bool needCached,
                                             bool unloadBelongedAssetBundleAfterLoaded) {
    const std::string& key = KeyOf(fullPathInResources);
    // The content type is no part of the key: a cached entry is returned whatever type is asked
    // for, and ContentOf then gives null if it doesn't fit.
    if (const auto cached = m_cachedAssetMap.find(key); cached != m_cachedAssetMap.end()) {
        // The latest request decides under which type RemoveCachedAssets will find it.
        cached->second->m_resourceType = resourceType;
        return cached->second;
    }
    auto resource = MakeShared<Resource_t>(key, fullPathInResources, resourceContentType, resourceType,
                                           unloadBelongedAssetBundleAfterLoaded);
    // An empty path gives a resource without content, not null, and it never gets into the cache.
    if (fullPathInResources.empty()) return resource;
    resource->Load();
    // Uses the resource's own key, because `key` refers to the shared string of KeyOf, which any
    // lookup made during Load() would have overwritten.
    if (needCached) m_cachedAssetMap[resource->m_key] = resource;
    return resource;
}

Shared<Resource_t> ResourceManager::GetScene(std::string_view fullPathInResources, bool needCached,
                                             bool unloadBelongedAssetBundleAfterLoaded) {
    // Unlike GetAsset, an empty path gives null here.
    if (fullPathInResources.empty()) {
        Faults::Report("path is Empty!!");
        return {};
    }
    return GetAsset(fullPathInResources, EContentType::Any, eResourceType::E_Scene, needCached,
                    unloadBelongedAssetBundleAfterLoaded);
}

bool ResourceManager::CheckCachedAsset(std::string_view fullPathInResources) const {
    return m_cachedAssetMap.contains(KeyOf(fullPathInResources));
}

void ResourceManager::RemoveCachedAsset(std::string_view fullPathInResources) {
    const auto cached = m_cachedAssetMap.find(KeyOf(fullPathInResources));
    if (cached == m_cachedAssetMap.end()) return;
    // Whoever still holds the resource keeps the object, but it has been unloaded.
    cached->second->Unload();
    m_cachedAssetMap.erase(cached);
}

void ResourceManager::RemoveCachedAssets(eResourceType resourceType, bool clearImmediately) {
    std::erase_if(m_cachedAssetMap, [&](const auto& entry) {
        if (entry.second->m_resourceType != resourceType) return false;
        entry.second->Unload();
        return true;
    });
    // Without this the bundles stay as they are, which lets the caller remove several types first
    // and clean up once.
    if (!clearImmediately) return;
    UnloadUnusedAssetBundles();
    UnloadUnusedAssets();
}

void ResourceManager::RemoveCachedAssets(std::initializer_list<eResourceType> resourceTypes) {
    for (eResourceType type : resourceTypes) RemoveCachedAssets(type, false);
    // Once for all types together: each pass takes one off the count of every bundle it finds
    // unused, so a pass for each type could count too far down.
    UnloadUnusedAssetBundles();
    UnloadUnusedAssets();
}

void ResourceManager::RemoveAllCachedAssets() {
    for (const auto& [key, resource] : m_cachedAssetMap) resource->Unload();
    m_cachedAssetMap.clear();
    // The empty list removes nothing more and just runs the two clean-ups.
    RemoveCachedAssets({});
}

// Only sets a mark. However many ask within a frame, CustomUpdate frees once.
void ResourceManager::UnloadUnusedAssets() { m_clearUnusedAssets = true; }

void ResourceManager::ExecuteUnloadUnusedAssets() { Assets::FreeUnused(); }

void ResourceManager::CustomUpdate() {
    // The mark is taken back before the work, so a request that arrives during it is kept for the
    // next update.
    if (std::exchange(m_clearUnusedAssets, false)) ExecuteUnloadUnusedAssets();
}

// ---- Groups and their bundles

ResourceGroupInfo_t* ResourceManager::GetResourceGroupInfo(std::string_view fullPathInIFS) const {
    return m_assetPackerInfoSet ? m_assetPackerInfoSet->GetResourceGroupInfo(fullPathInIFS) : nullptr;
}

ResourceGroupInfo_t* ResourceManager::GetResourceInGroup(std::string_view fullPathInResources) const {
    return FindGroup(KeyOf(fullPathInResources));
}

// Expects a finished key, in lower case and without extension; GetResourceInGroup makes one from a
// path.
ResourceGroupInfo_t* ResourceManager::FindGroup(const std::string& key) const {
    return m_assetPackerInfoSet ? m_assetPackerInfoSet->GetResourceInGroup(key) : nullptr;
}

void ResourceManager::LoadAssetBundle(ResourceGroupInfo_t* assetGroupInfo) {
    // A bundle that is loaded already is left alone, so repeated calls don't raise its count.
    if (assetGroupInfo && assetGroupInfo->IsAssetBundleUnLoad()) assetGroupInfo->LoadAssetBundle();
}

void ResourceManager::LoadAllAssetInGroup(const ResourceGroupInfo_t* assetGroupInfo, eResourceType resourceType) {
    if (!assetGroupInfo) return;
    for (const ResourceInfo_t& info : assetGroupInfo->m_resourceInfos) {
        // Only the last resource asks for the bundle to be unloaded afterwards, since those before
        // it still need it open. With three resources the flags are false, false, true.
        const bool isLast = &info == &assetGroupInfo->m_resourceInfos.back();
        GetAsset(info.m_pathName + info.m_extension, GetAssetContentType(info.m_extension), resourceType, true, isLast);
    }
}

void ResourceManager::UnloadBelongedAssetbundle(std::string_view fullPathInResources, bool unloadTrue) {
    ResourceGroupInfo_t* group = GetResourceInGroup(fullPathInResources);
    // Not forced, so resident and permanent bundles stay.
    if (group && group->IsAssetBundleLoaded()) group->UnloadAssetBundle(unloadTrue, false);
}

void ResourceManager::UnloadAssetBundlesByTag(ResourceGroupInfo_t::E_TAG_TYPE tag) {
    if (!m_assetPackerInfoSet) return;
    const auto groups = m_assetPackerInfoSet->m_resourceGroupTagMap.find(tag);
    if (groups == m_assetPackerInfoSet->m_resourceGroupTagMap.end()) return;
    for (ResourceGroupInfo_t* group : groups->second) group->UnloadAssetBundle(false, false);
}

// Unused means that none of the group's resources is in the cache. With "UI/Bag" and "UI/Shop" in
// a group, a cached "ui/shop" is enough to keep the bundle. An asset that somebody holds outside
// the cache doesn't count, and a group with an empty list is always unused.
void ResourceManager::UnloadUnusedAssetBundles() {
    if (!m_assetPackerInfoSet) return;
    const auto isCached = [this](const ResourceInfo_t& info) {
        // m_pathName has no extension, so lower case alone gives the same key as KeyOf.
        return m_cachedAssetMap.contains(FileSystem::LowerCase(info.m_pathName));
    };
    for (const auto& [name, group] : m_assetPackerInfoSet->m_resourceGroupInfosAll) {
        if (group->IsAssetBundleLoaded() && std::ranges::none_of(group->m_resourceInfos, isCached)) {
            group->UnloadAssetBundle(false, false);
        }
    }
}

std::string ResourceManager::GetAssetBundleInfoString() const {
    std::string names;
    if (!m_assetPackerInfoSet) return names;
    for (const auto& [name, group] : m_assetPackerInfoSet->m_resourceGroupInfosAll) {
        if (group->IsAssetBundleLoaded()) names += FileSystem::GetFullName(name);
    }
    return names;
}

Routine ResourceManager::LoadResidentAssetBundles() {
    if (!m_assetPackerInfoSet) co_return;
    // By name, since another manifest may come meanwhile.
    std::vector<std::string> residents;
    for (const auto& [name, group] : m_assetPackerInfoSet->m_resourceGroupInfosAll) {
        if (group->IsResident()) residents.push_back(name);
    }
    for (const std::string& name : residents) {
        ResourceGroupInfo_t* group = GetResourceGroupInfo(name);
        // Tested anew for each name: during the frames between, the group may have vanished or
        // been loaded by someone else.
        if (!group || !group->IsAssetBundleUnLoad()) continue;
        group->LoadAssetBundle();
        // One bundle a frame, so that the loading is spread out.
        co_await NextFrame();
    }
    co_await WarmUpShader();
}

Routine ResourceManager::WarmUpShader() {
    const ResourceGroupInfo_t* group = GetResourceGroupInfo("AssetBundle/shaderlist.bundle");
    if (!group || !group->IsAssetBundleLoaded()) co_return;
    std::vector<Shared<ShaderCollection>> collections;
    // Everything is collected before the first wait. Afterwards only the collections are used,
    // which are held here, so it doesn't matter if the group or its bundle goes meanwhile.
    for (const std::string& file : group->m_assetBundle->AllFiles()) {
        const Asset asset = ReadAsset(NameOfFile(file).path, EContentType::Shaders);
        // Files in the bundle that are no shader collections yield nothing and are passed over.
        if (const auto* shaders = std::get_if<Shared<ShaderCollection>>(&asset)) collections.push_back(*shaders);
    }
    for (const Shared<ShaderCollection>& shaders : collections) {
        // Marked before the wait, so a second run in the meantime skips it. Collections that are
        // already marked cost no frame.
        if (std::exchange(shaders->warmedUp, true)) continue;
        Log::Info("Warm Up Shader Variants: {}", shaders->name);
        co_await NextFrame();
    }
}

std::optional<std::string> ResourceManager::ReadFile(std::string_view file) {
    // The file name is turned into the game's path first: "templates/Effects/spark.yaml" is looked
    // up as "effects/spark". KeyOf isn't used, as the extension is already gone.
    ResourceGroupInfo_t* group = FindGroup(FileSystem::LowerCase(NameOfFile(file).path));
    if (group && group->IsAssetBundleUnLoad()) group->LoadAssetBundle();
    if (group && group->m_assetBundle) {
        // If the bundle couldn't be loaded or lacks the file, the built-in files get their turn.
        if (std::optional<std::string> text = group->m_assetBundle->ReadText(file)) return text;
    }
    return builtIn ? builtIn->ReadText(file) : std::nullopt;
}

} // namespace varno
