#pragma once

// The version of this client, as the static data says it.

#include "core/Singleton.h"

#include <string>

namespace varno {

class JovVersion final : public Singleton<JovVersion> {
public:
    // "1.4.12"
    std::string GetString() const;
    // One number that grows with the version: a byte for each part.
    int32_t getVersionToken() const { return token; }
    uint8_t getMajor() const { return static_cast<uint8_t>(token >> 16); }
    uint8_t getMinor() const { return static_cast<uint8_t>(token >> 8); }
    uint8_t getRevision() const { return static_cast<uint8_t>(token); }

    // This client is at least that new. Of each part only the lowest byte counts.
    bool VersionCompare(int32_t major, int32_t minor, int32_t revision) const;
    // It is exactly that one.
    bool VersionCompare(int32_t otherToken) const { return token == otherToken; }

private:
    void Init() override;

    int32_t token = 0;
};

} // namespace varno
