/*
 * Fetches the content of one resource from the bundle or the folder of its group. Load finds the
 * group through ResourceManager, loads its bundle if necessary, reads the content and then
 * releases the bundle if that was asked for. LoadAsync does the same one frame later.
 */
#include "data/resource/Resource_t.h"

#include "data/FileSystem.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"

namespace varno {

// Groups that are no bundle have a folder of files.
static Asset ReadLooseFile(const ResourceGroupInfo_t& group, const std::string& key) {
    for (const ResourceInfo_t& info : group.m_resourceInfos) {
        // Only the comparison ignores case; the file is opened with the name as the manifest
        // spells it.
        if (FileSystem::LowerCase(info.m_pathName) != key) continue;
        const std::string file = FileSystem::CombinePath(group.m_pathInIFS, info.m_pathName + info.m_extension);
        std::optional<std::vector<uint8_t>> bytes = FileSystem::ReadFile(FileSystem::PackedPath(file));
        if (!bytes) return {};
        return MakeShared<BytesObject>(
            BytesObject{std::string(FileSystem::GetFullName(info.m_pathName)), std::move(*bytes)});
    }
    return {};
}

void Resource_t::Load() {
    ResourceGroupInfo_t* group = ResourceManager::instance().GetResourceInGroup(m_fullPathInResources);
    if (group && group->IsAssetBundleUnLoad()) group->LoadAssetBundle();
    // A group that is still unloaded here has failed, so state and content stay as they are.
    // Without a group the asset is still asked for, and the state is E_Loaded even if nothing is
    // found.
    if (!group || !group->IsAssetBundleUnLoad()) {
        m_state = eResourceState::E_Loaded;
        if (group && !group->m_isAssetBundle) {
            m_content = ReadLooseFile(*group, m_key);
        } else if (m_resourceType != eResourceType::E_Scene) {
            m_content = ReadAsset(FileSystem::EraseExtension(m_fullPathInResources), m_contentType);
        }
    }
    // Index 0 is the empty alternative.
    if (m_contentType == EContentType::Prefab && m_content.index() == 0) {
        Faults::Note(fmt::format("there is no usable template '{}'", m_fullPathInResources));
    }
    if (group && m_unloadBelongedAssetBundleAfterLoaded) group->UnloadAssetBundle(false, false);
}

Routine Resource_t::LoadAsync(Callback<Resource_t> cb) {
    co_await NextFrame();
    Load();
    cb(*this);
}

void Resource_t::Unload() {
    m_content = {};
    m_state = eResourceState::E_Unload;
}

} // namespace varno
