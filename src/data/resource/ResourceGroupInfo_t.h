#pragma once

#include "core/Engine.h"
#include "data/resource/AssetBundle.h"
#include "data/resource/Resource_t.h"
#include "engine/base/Bytes.h"

namespace varno {

// What stands in a group's flags.
enum eResourceFlag : int32_t {
    E_KeepInResources = 1,
    E_UnCompress = 2,
    E_Resident = 4,
    E_EncryptBundle = 8,
    E_UnCompleteAsset = 16,
    E_InExtraIfs = 32,
    E_PermanentAfterLoad = 64,
};

// A resource as the asset manifest lists it.
struct ResourceInfo_t {
    std::string m_pathName; // without extension, as the game asks for it
    std::string m_extension;
    int32_t m_flags = 0;
    bool operator==(const ResourceInfo_t&) const = default;
};

// Resources that lie together: the files of an asset bundle, or loose ones. Counts who needs the bundle and unloads it
// when nobody does; what was made out of it lives on for as long as somebody holds it.
class ResourceGroupInfo_t {
public:
    // So that a battle, say, can release all its effects at once.
    enum E_TAG_TYPE : int32_t {
        E_DEFAULT,
        E_SCENE,
        E_HERO,
        E_UI,
        E_GAMEDATA,
        E_ACTION,
        E_ACTION_INFO,
        E_TXT,
        E_TEXTURE,
        E_BT,
        E_SHADER,
        E_EFFECT,
        E_SOUND,
        E_FONT,
        E_AUTO_SHARED,
        E_WEAPON,
        E_GEM,
        E_ILLEGAL
    };

    void Read(ByteReader& from);
    void Write(ByteWriter& to) const;

    void AddResourceInfo(ResourceInfo_t info) { m_resourceInfos.push_back(std::move(info)); }
    // With its extension; capitals count.
    bool AlreadyContainResourcePath(std::string_view fullPath) const;

    bool HasFlag(eResourceFlag flag) const { return (m_flags & flag) != 0; }
    void SetFlag(eResourceFlag flag) { m_flags |= flag; }
    bool IsKeepInResources() const { return HasFlag(E_KeepInResources); }
    bool IsUnCompress() const { return HasFlag(E_UnCompress); }
    bool IsCompleteAssets() const { return !HasFlag(E_UnCompleteAsset); }
    bool IsEncryptBundle() const { return HasFlag(E_EncryptBundle); }
    // These two stay loaded until they are forced to go. Neither can be said of a group that needs others.
    bool IsResident() const { return m_dependencies.empty() && HasFlag(E_Resident); }
    bool IsPermanentAfterLoad() const { return m_dependencies.empty() && HasFlag(E_PermanentAfterLoad); }

    bool IsAssetBundleLoaded() const { return m_isAssetBundle && m_assetBundleState == eResourceState::E_Loaded; }
    bool IsAssetBundleInLoading() const { return m_isAssetBundle && m_assetBundleState == eResourceState::E_Loading; }
    bool IsAssetBundleUnLoad() const { return m_isAssetBundle && m_assetBundleState == eResourceState::E_Unload; }

    // Loads the bundle, after those that it needs, or counts one more who needs it.
    void LoadAssetBundle();
    // The same for one that another needs: nothing that it needs itself is loaded.
    void LoadAssetBundleDependency();
    // One less needs it. `unloadTrue`: when it goes, the next who asks for something in it gets a new object.
    void UnloadAssetBundle(bool unloadTrue, bool force);
    void UnloadAssetBundle(bool force) { UnloadAssetBundle(false, force); }

    bool m_isAssetBundle = false;
    eResourceState m_assetBundleState = eResourceState::E_Unload;
    std::unique_ptr<AssetBundle> m_assetBundle;
    std::string m_pathInIFS; // its file below the extract path, and its name
    int32_t m_tag = E_DEFAULT;
    std::vector<ResourceInfo_t> m_resourceInfos;
    int32_t m_flags = 0;
    int32_t miRefCnt = 0;
    std::vector<std::string> m_dependencies; // names of other groups

private:
    void LoadAssetBundleInternal();
    std::unique_ptr<AssetBundle> TryToLoad(const std::string& path) const;
    void Release(bool unloadTrue);
};

} // namespace varno
