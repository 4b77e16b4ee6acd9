#pragma once

#include "core/pool/SmartReferencePool.h"

#include <bit>

namespace varno {

// Room for the bytes of a packet. Who needs more than there is puts a larger one in its place, and there it stays.
// It still holds what its last user wrote.
class SharedBuffer final : public AbstractSmartObj {
public:
    std::vector<uint8_t> buffer = std::vector<uint8_t>(4096);

    void OnRelease() override {}
};

namespace JovUtility {

// One with room for so many bytes at least.
inline SharedBuffer* FetchSharedBuffer(size_t size) {
    SharedBuffer* shared = SmartReferencePool::Fetch<SharedBuffer>();
    if (shared->buffer.size() < size) shared->buffer.resize(std::bit_ceil(size));
    return shared;
}

} // namespace JovUtility

} // namespace varno
