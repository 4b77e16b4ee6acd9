#pragma once

#include "data/resource/ResourceGroupInfo_t.h"

#include <unordered_map>

namespace varno {

// The list of all resources that were packed for the game, in groups. Says which group has a resource, and where.
class ResourceManifest_t {
public:
    static constexpr std::string_view s_resourceGroupInfoSetFileName = "ManifestInfo.bytes";

    ResourceManifest_t();

    // False when the file is missing or damaged. All groups before the damage are kept.
    bool Load(const std::string& path);
    // False when there is too much in here or the file can't be written.
    bool Save(const std::string& path) const;
    // The same without the file, and not scrambled. What was in here goes before it is filled again.
    void Read(ByteReader& from);
    void Write(ByteWriter& to) const;

    void AddResourceGroupInfo(std::unique_ptr<ResourceGroupInfo_t> group);
    // To be called once all groups are there.
    void CreateResourceMap();

    // Null when there is none. The key is a path without extension, in lower case. Of several groups that have it, one
    // that is loaded.
    ResourceGroupInfo_t* GetResourceInGroup(const std::string& resourceKey) const;
    ResourceGroupInfo_t* GetResourceGroupInfo(std::string_view name) const;

    // Releases each bundle once. Nothing is in here afterwards.
    void Dispose();

    std::string m_version;
    std::string m_publish;
    std::string m_pakPath;
    int64_t m_timeStamp = 0; // local, in steps of 100 nanoseconds since the year 1

    using Groups = std::vector<ResourceGroupInfo_t*>;
    OrderedMap<std::string, std::unique_ptr<ResourceGroupInfo_t>> m_resourceGroupInfosAll;
    std::unordered_map<int32_t, Groups> m_resourceGroupTagMap;
    std::unordered_map<std::string, Groups> m_resourceMap;
};

} // namespace varno
