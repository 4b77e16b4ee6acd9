/*
 * Turns the asset manifest from its scrambled file into tables that say which group holds a
 * resource, and back. Load unscrambles the bytes and hands them to Read, which adds the groups one
 * by one; Save goes the other way through Write. The group table owns the groups, while the maps
 * by tag and by resource only point into it. Lookups by resource find nothing until
 * CreateResourceMap has run after reading.
 */
#include "data/resource/ResourceManifest_t.h"

#include "core/bytes/MemorySystem.h"
#include "data/FileSystem.h"
#include "engine/base/Faults.h"
#include "engine/time/Time.h"

namespace varno {

using namespace MemorySystem;

static constexpr std::string_view s_header = "!!PQ";

ResourceManifest_t::ResourceManifest_t() {
    // The steps of 100 nanoseconds from the year 1 to 1970. The zone offset comes in seconds, so
    // one hour east adds 3600 * TicksPerSecond.
    constexpr int64_t yearsTo1970 = 621'355'968'000'000'000;
    const int64_t now = Time::UtcTicks();
    m_timeStamp = yearsTo1970 + now + Time::ZoneOffset(now).count() * Time::TicksPerSecond;
}

// The file is scrambled byte by byte.

bool ResourceManifest_t::Load(const std::string& path) {
    // A missing file goes on as an empty buffer and fails at the header, just like a damaged one.
    std::vector<uint8_t> bytes = FileSystem::ReadFile(path).value_or(std::vector<uint8_t>());
    for (uint8_t& byte : bytes) byte = FileSystem::Decode(byte);
    ByteReader from(bytes);
    Read(from);
    return !from.Failed();
}

bool ResourceManifest_t::Save(const std::string& path) const {
    // The buffer is also the limit: a manifest of more than 16,000,000 bytes fails before the file
    // is touched.
    std::vector<uint8_t> bytes(16'000'000);
    ByteWriter to(bytes);
    Write(to);
    if (to.Failed()) return false;
    bytes.resize(to.Position());
    for (uint8_t& byte : bytes) byte = FileSystem::Encode(byte);
    return FileSystem::WriteFile(path, bytes);
}

void ResourceManifest_t::Read(ByteReader& from) {
    // Even when the header turns out wrong, the former groups are gone.
    Dispose();
    if (ReadString(from) != s_header) {
        Faults::Report("Error Manifest Head!!!");
        return from.Fail();
    }
    m_timeStamp = ReadLong(from);
    m_publish = ReadString(from);
    m_version = ReadString(from);
    m_pakPath = ReadString(from);
    // A count of zero or less reads no group. One that breaks off midway is dropped before it gets
    // into a table.
    for (int16_t left = ReadShort(from); left > 0; --left) {
        auto group = std::make_unique<ResourceGroupInfo_t>();
        group->Read(from);
        if (from.Failed()) return;
        AddResourceGroupInfo(std::move(group));
    }
}

void ResourceManifest_t::Write(ByteWriter& to) const {
    WriteString(s_header, to);
    WriteDateTime(m_timeStamp, to);
    WriteString(m_publish, to);
    WriteString(m_version, to);
    WriteString(m_pakPath, to);
    WriteCount(m_resourceGroupInfosAll.Count(), to);
    for (const auto& [name, group] : m_resourceGroupInfosAll) group->Write(to);
}

void ResourceManifest_t::AddResourceGroupInfo(std::unique_ptr<ResourceGroupInfo_t> group) {
    // Taken before the group is moved away. Only a group with a new path goes on to the tag map,
    // so that the map points to nothing that the table does not own.
    ResourceGroupInfo_t* added = group.get();
    if (m_resourceGroupInfosAll.Add(added->m_pathInIFS, std::move(group))) {
        m_resourceGroupTagMap[added->m_tag].push_back(added);
    } else {
        Faults::Report("the asset manifest has the group {} twice", added->m_pathInIFS);
    }
}

void ResourceManifest_t::CreateResourceMap() {
    for (const auto& [name, group] : m_resourceGroupInfosAll) {
        for (const ResourceInfo_t& info : group->m_resourceInfos) {
            // Adds to what is there, so a second run without Dispose would list each group twice.
            // "Effects/Spark" in two groups becomes one key, "effects/spark", with both.
            m_resourceMap[FileSystem::LowerCase(info.m_pathName)].push_back(group.get());
        }
    }
}

ResourceGroupInfo_t* ResourceManifest_t::GetResourceInGroup(const std::string& resourceKey) const {
    const auto found = m_resourceMap.find(resourceKey);
    if (found == m_resourceMap.end()) return nullptr;
    // A loaded group goes first, which saves loading a second bundle for the same resource.
    // Otherwise the first one listed will do; a list is only made to put a group into it, so
    // front() exists.
    for (ResourceGroupInfo_t* group : found->second) {
        if (group->IsAssetBundleLoaded()) return group;
    }
    return found->second.front();
}

ResourceGroupInfo_t* ResourceManifest_t::GetResourceGroupInfo(std::string_view name) const {
    const auto* group = m_resourceGroupInfosAll.Find(name);
    return group ? group->get() : nullptr;
}

void ResourceManifest_t::Dispose() {
    for (const auto& [name, group] : m_resourceGroupInfosAll) {
        if (group->IsAssetBundleLoaded()) group->UnloadAssetBundle(false, false);
    }
    // The maps go before the groups that they point to. Pointers that the lookups gave out are
    // dead after this.
    m_resourceMap.clear();
    m_resourceGroupTagMap.clear();
    m_resourceGroupInfosAll.Clear();
}

} // namespace varno
