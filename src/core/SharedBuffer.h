#pragma once

#include "core/SmartReferencePool.h"

namespace varno {

// Room for the bytes of a packet. Who needs more than there is puts a larger one in its place, and there it stays.
// It still holds what its last user wrote.
class SharedBuffer final : public AbstractSmartObj {
public:
    std::vector<uint8_t> buffer = std::vector<uint8_t>(4096);

    void OnRelease() override {}
};

} // namespace varno
