/*
 * Stores what the manifest says about a group of resources and loads and unloads the bundle that
 * holds them. Needed groups are named, not pointed to, and are looked up in ResourceManager at
 * each load and unload. A bundle's count starts with its first successful load; when it falls to
 * zero, the bundle is closed and can be loaded again. Groups that are no bundles pass through
 * loading and unloading untouched.
 */
#include "data/resource/ResourceGroupInfo_t.h"

#include "core/bytes/MemorySystem.h"
#include "core/system/CVersion.h"
#include "core/system/Deployment.h"
#include "data/FileSystem.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Assets.h"

#include <algorithm>
#include <unordered_set>

namespace varno {

using namespace MemorySystem;

// Must take the fields in the order in which Write puts them. The load state and the count are not
// part of it and stay as they are.
void ResourceGroupInfo_t::Read(ByteReader& from) {
    m_isAssetBundle = ReadByte(from) != 0;
    m_pathInIFS = ReadString(from);
    m_tag = ReadInt(from);
    m_flags = ReadInt(from);
    m_resourceInfos.clear();
    // A negative count gives an empty list. The test for failure stops a damaged count from adding
    // thousands of empty entries; the last entry may be incomplete, so the caller has to check
    // `from` afterwards.
    for (int16_t left = ReadShort(from); left > 0 && !from.Failed(); --left) {
        ResourceInfo_t& info = m_resourceInfos.emplace_back();
        info.m_pathName = ReadString(from);
        info.m_extension = ReadString(from);
        info.m_flags = ReadInt(from);
    }
    m_dependencies.clear();
    for (int16_t left = ReadShort(from); left > 0 && !from.Failed(); --left) m_dependencies.push_back(ReadString(from));
}

void ResourceGroupInfo_t::Write(ByteWriter& to) const {
    WriteByte(m_isAssetBundle, to);
    WriteString(m_pathInIFS, to);
    WriteInt(m_tag, to);
    WriteInt(m_flags, to);
    WriteCount(m_resourceInfos.size(), to);
    for (const ResourceInfo_t& info : m_resourceInfos) {
        WriteString(info.m_pathName, to);
        WriteString(info.m_extension, to);
        WriteInt(info.m_flags, to);
    }
    WriteCount(m_dependencies.size(), to);
    for (const std::string& name : m_dependencies) WriteString(name, to);
}

bool ResourceGroupInfo_t::AlreadyContainResourcePath(std::string_view fullPath) const {
    return std::ranges::any_of(
        m_resourceInfos, [&](const ResourceInfo_t& info) { return info.m_pathName + info.m_extension == fullPath; });
}

void ResourceGroupInfo_t::LoadAssetBundle() {
    if (!m_isAssetBundle) return;
    // A call counts once for this group: here if the bundle is loaded already, otherwise in
    // LoadAssetBundleInternal.
    if (IsAssetBundleLoaded()) ++miRefCnt;
    for (const std::string& name : m_dependencies) {
        ResourceGroupInfo_t* needed = ResourceManager::instance().GetResourceGroupInfo(name);
        if (needed && needed->IsAssetBundleUnLoad()) needed->LoadAssetBundleDependency();
    }
    if (IsAssetBundleUnLoad()) LoadAssetBundleInternal();
}

// Since it doesn't go on to its own dependencies, two groups that need each other can't call each
// other without end.
void ResourceGroupInfo_t::LoadAssetBundleDependency() {
    if (IsAssetBundleLoaded()) {
        ++miRefCnt;
    } else if (IsAssetBundleUnLoad()) {
        LoadAssetBundleInternal();
    }
}

void ResourceGroupInfo_t::LoadAssetBundleInternal() {
    const std::string path = FileSystem::PackedPath(m_pathInIFS);
    if (ResourceManager::isBattleState) Log::Info("Load AssetBundle in Battle: {}", path);
    // Up to three tries, each failure with its own warning; the loop ends as soon as a bundle is
    // there.
    for (int count = 1; count <= 3 && !m_assetBundle; ++count) {
        m_assetBundle = TryToLoad(path);
        if (!m_assetBundle) Log::Warning("Create AssetBundle {} Error! Try Count = {}", path, count);
    }
    if (m_assetBundle) {
        // Counted only after success. After three failures the state is still E_Unload, so a later
        // request starts over.
        ++miRefCnt;
        m_assetBundleState = eResourceState::E_Loaded;
        return;
    }
    FileSystem::s_delegateOnOperateFileFail(path, FileSystem::eFileOperation::E_ReadFile);
    Faults::Report("Load AssetBundle {} Error!!! App version = {}, Build = {}, Reversion = {}, Resource version = {}, "
                   "File md5 = {}",
                   path, CVersion::GetAppVersion(), CVersion::GetBuildNumber(), CVersion::GetRevisonNumber(),
                   CVersion::GetUsedResourceVersion(), FileSystem::GetFileMd5(path));
}

// A plain bundle stays on disk and is read piece by piece; an encrypted one has to be read and
// decrypted whole, and then lives in memory. Null makes LoadAssetBundleInternal try again.
std::unique_ptr<AssetBundle> ResourceGroupInfo_t::TryToLoad(const std::string& path) const {
    if (!IsEncryptBundle()) return AssetBundle::LoadFromFile(path);
    const std::optional<std::vector<uint8_t>> file = FileSystem::ReadFile(path);
    if (!file) return nullptr;
    const std::optional<std::vector<uint8_t>> bytes = FileSystem::AESDecrypt(*file, Deployment::Get("bundleKey"));
    if (bytes) return AssetBundle::LoadFromMemory(*bytes);
    Faults::Report("AES Error: {}", path);
    return nullptr;
}

void ResourceGroupInfo_t::UnloadAssetBundle(bool unloadTrue, bool force) {
    // Each group once, however many ways lead to it: they may even need each other in a circle.
    std::unordered_set<const ResourceGroupInfo_t*> reached{this};
    for (std::vector waiting{this}; !waiting.empty();) {
        ResourceGroupInfo_t& group = *waiting.back();
        waiting.pop_back();
        // `force` only overrides the two flags that keep a bundle loaded. It doesn't skip the
        // count: a bundle with a count of 2 goes down to 1 and stays.
        if (!group.m_isAssetBundle || (!force && (group.IsResident() || group.IsPermanentAfterLoad()))) continue;
        if (group.IsAssetBundleLoaded() && --group.miRefCnt == 0) group.Release(unloadTrue);
        for (const std::string& name : group.m_dependencies) {
            ResourceGroupInfo_t* needed = ResourceManager::instance().GetResourceGroupInfo(name);
            if (needed && reached.insert(needed).second) waiting.push_back(needed);
        }
    }
}

void ResourceGroupInfo_t::Release(bool unloadTrue) {
    if (unloadTrue) {
        // Has to come before the reset, as the bundle itself supplies the names. Without
        // `unloadTrue`, what Assets knows of these files remains, and a later request can still
        // find the old objects.
        for (const std::string& file : m_assetBundle->AllFiles()) Assets::Forget(file);
    }
    m_assetBundle.reset();
    m_assetBundleState = eResourceState::E_Unload;
}

} // namespace varno
