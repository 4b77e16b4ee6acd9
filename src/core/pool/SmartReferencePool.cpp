/*
 * Fills a pool with records and ties each to its handle and slot, which Release needs.
 */
#include "core/pool/SmartReferencePool.h"

#include "engine/base/Faults.h"

#include <algorithm>

namespace varno {

// At least 1, or Fetch would find no free slot after growing.
SmartReferencePool::PoolHandle::PoolHandle(Builder build, int32_t size, int32_t allocGran)
    : build(build), allocGran(std::max(allocGran, 1)) {
    Grow(size);
}

void SmartReferencePool::PoolHandle::Grow(int32_t count) {
    // The first new slot: with 32 in use, Fetch goes on at index 32.
    fetchIndex = slots.size();
    for (int32_t i = 0; i < count; ++i) {
        Slot slot{build()};
        slot.object->handle = this;
        slot.object->index = slots.size();
        slots.push_back(std::move(slot));
    }
}

void PoolHandleExtension::LogStranger(const AbstractSmartObj& object) {
    Faults::Report("PoolHandle: target object is {} type:{}",
                   object.handle ? "given back twice" : "not initialized from SmartReferencePool",
                   TypeName(typeid(object)));
}

} // namespace varno
