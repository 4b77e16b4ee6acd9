/*
 * Packs the version from the static data into one integer, from which the text and the comparisons
 * are derived.
 */
#include "net/session/JovVersion.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"

#include <fmt/core.h>

namespace varno {

namespace {
int32_t VersionToken(int32_t major, int32_t minor, int32_t revision) {
    // 1.4.12 becomes 65536 + 1024 + 12 = 66572. The masks keep a part from spilling into its
    // neighbour, so 256 counts as 0.
    return (major & 0xff) << 16 | (minor & 0xff) << 8 | (revision & 0xff);
}
} // namespace

void JovVersion::Init() {
    const Row version = StaticDataManager::instance().GetGameConfig()->VersionInfo();
    token = VersionToken(version->Major(), version->Minor(), version->Revision());
}

std::string JovVersion::GetString() const { return fmt::format("{}.{}.{}", getMajor(), getMinor(), getRevision()); }

bool JovVersion::VersionCompare(int32_t major, int32_t minor, int32_t revision) const {
    return token >= VersionToken(major, minor, revision);
}

} // namespace varno
